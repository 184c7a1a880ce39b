using Mabbo.Outfits;

namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// The family takes turns: one of them comes in and needs the toilet badly, washes its hands, brushes its teeth, is proud of it, and the
/// next one is already at the door.
/// </summary>
public sealed partial class BathroomController : AbstractSceneController<BathroomController>
{
    public enum BathroomActivity { Toilet = 0, HandWashing = 1, TeethBrushing = 2 }

    private const float atSink = .15f;

    public HandWashingActivity handWashingActivity;
    public BrushingTeethActivity brushingTeethActivity;
    /// <summary>Everybody.</summary>
    public List<BusyBathroomTottle> tottles = [];
    public BathroomSink sink;
    public BathroomToothBrushCup toothBrushCup;
    public BusyBathroomSoap soap;
    public BathroomToilet toilet;
    public BusyBathroomTottle zindleTottle, tobbleTottle;
    /// <summary>Whoever waits for his turn stands here, unseen.</summary>
    public Transform queueTransform;
    /// <summary>Over here the next one makes way for whoever leaves.</summary>
    public Transform passingTransform;
    public string tapSound = SFX.emb_clickselect;

    /// <summary>Whose turn it is.</summary>
    public BusyBathroomTottle CurrentTottle { get; private set; } = null!;

    private ITouchable[] Touchables => [.. tottles, sink, toothBrushCup, soap, toilet];

    protected override void Listen()
    {
        AddTimeoutHandlers(Touchables);
        toothBrushCup.OnTap += HandleToothBrushCupOnTap;
        sink.OnTap += HandleSinkOnTap;
        sink.SinkAttachPoint.OnTapAction += HandleSinkActivity;
        sink.SinkAttachPoint.OnItemDetached += HandleOnSinkDetach;
        soap.OnTap += HandleSoapOnTap;
        toilet.OnTap += HandleToiletTapped;
        toilet.OnFinishedUsing += HandleFinishedUsingToilet;
        foreach (var tottle in tottles) tottle.OnTap += HandleTottleTapped;
        handWashingActivity.OnActivityFinished += HandleHandwashingFinished;
        brushingTeethActivity.OnActivityFinished += HandleTeethBrushingFinished;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        // The children wear what they have chosen in their bedroom.
        foreach (var tottle in tottles) tottle.Get<TottleOutfitComponent>()?.GetDressed();
        if (CurrentTottle == null) ChooseWhoIsFirst();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        queueTransform.Position = Utils.ScreenRightPosition(Camera.Main, queueTransform) + Vector3.UnitX * beyondEdge;
        toilet.HandleTransitionInComplete();
        // Whoever is still on the way dances when he is there.
        if (toilet.ToiletAttachPoint.IsAvailable && currentActivity == BathroomActivity.Toilet && CurrentTottle.IsIdle)
            CurrentTottle.NeedingToUseToiletAnimation();
        ResetTimeout();
    }

    public override void HandleTransitionAway()
    {
        // What was already celebrated counts.
        WhenOutOfSight(() =>
        {
            if (handWashingActivity.Transform.Active) handWashingActivity.Hide();
            if (brushingTeethActivity.Transform.Active) brushingTeethActivity.Hide();
        });
        sink.StopWaterStream();
        toilet.HandleTransitionAway();
        base.HandleTransitionAway();
    }

    public override void HandleTimeOut()
    {
        if (handWashingActivity.Transform.IsActive) handWashingActivity.Prompt();
        else if (brushingTeethActivity.Transform.IsActive) brushingTeethActivity.Prompt();
        // At the sink one sees nobody hop.
        else if (currentActivity == BathroomActivity.Toilet && CurrentTottle.AttachPoint == sink.SinkAttachPoint) ComeToToilet(CurrentTottle);
        else if (currentActivity == BathroomActivity.Toilet) CurrentTottle.NeedingToUseToiletAnimation();
        else if (currentActivity == BathroomActivity.HandWashing) soap.Wobble();
        else toothBrushCup.Wobble();
    }

    /// <summary>Whoever sits on the toilet, or is on the way there, goes nowhere else.</summary>
    private void CurrentFigSeekAttachPoint(AttachPoint point, bool jump)
    {
        if (!toilet.ToiletAttachPoint.IsAvailable) return;
        var tottle = CurrentTottle;
        // Neither its dance for the toilet nor another way keeps it. Whoever has just jumped off lands first.
        if (!tottle.IsInAir) tottle.TrySetState(new IdleState());
        tottle.Detach();
        tottle.WhenIdle(() =>
        {
            if (jump) tottle.SeekAndJumpToAttachPoint(point);
            else tottle.SeekAttachPoint(point, atSink);
        });
    }

    // It reacts to a tap itself, unless it was waiting for one.
    private void HandleTottleTapped(ITouchable touchable)
    {
        if (touchable is not BusyBathroomTottle { IsAttached: false } tottle || tottle != CurrentTottle) return;
        if (currentFigFirstTap || tottle.IsNeedingToiletAnimationPlaying) SendToToilet();
    }

    private void HandleToiletTapped(ITouchable touchable) => SendToToilet();

    private void SendToToilet()
    {
        // Whoever is called again on the way simply goes on.
        if (!toilet.ToiletAttachPoint.IsAvailable) return;
        currentFigFirstTap = false;
        CurrentFigSeekAttachPoint(toilet.ToiletAttachPoint, jump: true);
    }

    private void HandleSinkOnTap(ITouchable touchable) => GoToSinkOr(OpenWashingHandsPanel);
    private void HandleSoapOnTap(ITouchable touchable) => GoToSinkOr(OpenWashingHandsPanel);
    private void HandleToothBrushCupOnTap(ITouchable touchable) => GoToSinkOr(OpenTeethBrushingPanel);

    private void GoToSinkOr(Action open)
    {
        this.PlayFlat(tapSound);
        if (sink.SinkAttachPoint.IsAvailable) CurrentFigSeekAttachPoint(sink.SinkAttachPoint, jump: false);
        else open();
    }

    private void HandleSinkActivity(ITouchable touchable)
    {
        (touchable as MabboTottle)?.IsTapHandled = true;
        if (currentActivity == BathroomActivity.TeethBrushing) OpenTeethBrushingPanel();
        else OpenWashingHandsPanel();
    }

    /// <summary>What has just become clean is shown first: a finger that still taps confetti does not begin all over again.</summary>
    private bool IsProudOf(BathroomActivity washing) => CurrentTottle.CurrentState is CelebratingState && activityCompleted.Contains(washing);

    private void OpenWashingHandsPanel()
    {
        if (IsProudOf(BathroomActivity.HandWashing)) return;
        GetReadyForCloseUp();
        handWashingActivity.Reveal(CurrentTottle.tottleName, CurrentTottle.AreHandsDirty);
        CurrentTottle.AreHandsDirty = true;
    }

    private void OpenTeethBrushingPanel()
    {
        if (IsProudOf(BathroomActivity.TeethBrushing)) return;
        GetReadyForCloseUp();
        brushingTeethActivity.Reveal(CurrentTottle.tottleName);
    }

    private void GetReadyForCloseUp()
    {
        ResetTimeout();
        // What a finger still holds would lie behind it.
        CurrentTottle.CancelDrag();
        sink.StopWaterStream();
    }

    private void HandleOnSinkDetach(IAttachable item, AttachPoint point)
    {
        if (item is BusyBathroomTottle { Head.ObjectOfInterest: not null }) CurrentTottle.Head.LookAround();
    }
}
