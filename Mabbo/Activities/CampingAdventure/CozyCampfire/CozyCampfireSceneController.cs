namespace Mabbo.CampingAdventure;

/// <summary>
/// The children look for sticks and feed the fire. With the last one the parents come, and whoever gets the guitar plays it. Rain
/// sends everybody home and puts the fire out, and the hunt begins anew.
/// </summary>
public sealed partial class CozyCampfireSceneController : AbstractSceneController<CozyCampfireSceneController>
{
    private const float jumpDuration = .4f, fetchDistance = 1.5f, standsAbout = 3;
    private const float incidentalsPause = 30, incidentalsStay = 10;

    public CozyCampfireCollectingTottle tobble, zindle;
    public CozyCampfireTottle mummy, daddy;
    /// <summary>Whoever comes first in it is the first to be asked.</summary>
    public List<CozyCampfireTottle> tottles = [];
    public List<AttachPoint> sittingAttachPoints = [];
    public CozyCampfire campfire;
    public CozyCampfireCollectSticksController sticksController;
    public CozyCampfireSky sky;
    public CozyCampfireGuitar guitar;
    /// <summary>Beside the picture.</summary>
    public Transform hideTransformLeft, hideTransformRight;
    /// <summary>Where the guitar leans by the fire.</summary>
    public Transform guitarOriginTransform;
    /// <summary>While the rain cloud is about.</summary>
    public Picture rainSkyColor;
    public List<CozyCampfireFlyingIncidentals> incidentals = [];

    private bool invitationPlayed, parentsInScene, rainStarted;
    private Routine? incidentalsRoutine;

    private CozyCampfireCollectingTottle[] Children => [zindle, tobble];
    private CozyCampfireTottle[] Parents => [daddy, mummy];

    protected override void Listen()
    {
        sticksController.OnAllSticksCollected += HandleAllSticksCollected;
        sticksController.OnStickCollected += HandleOnStickCollected;
        sky.OnRainStarted += HandleRainStarted;
        sky.OnRainStopped += HandleRainStopped;
        guitar.OnStartPlaying += HandleOnStartPlaying;
        guitar.OnSongFinished += HandleOnSongFinished;
        guitar.OnDetached += HandleGuitarDetached;
        campfire.OnTap += HandleOnCampfireTap;
        foreach (var child in Children) child.OnTap += HandleTottleTap;
        foreach (var tottle in tottles) tottle.OnDragEnd += HandleTottleDragEnd;
        AddTimeoutHandlers([.. tottles, guitar, sky.Cloud, campfire, .. sticksController.AllSticks]);
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        sky.TransitionIn();
        if (!invitationPlayed) PrepareInvitation();
        // The child left in the middle of a shower.
        if (rainStarted) HandleRainStopped();
        incidentalsRoutine ??= StartRoutine(IncidentalsRoutine());
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        sky.TransitionInComplete();
        PlaceHideTransforms();
        if (!invitationPlayed) InvitationToPlay();
        if (sticksController.IsInProgress || rainStarted) return;
        // The last stick may have been in the air as the child left.
        if (!parentsInScene) HandleAllSticksCollected();
        sky.Cloud.FlyAcross();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        sky.TransitionOut();
        // Nobody hears the end of the song.
        foreach (var player in tottles.Where(tottle => tottle.CurrentState is PlayingGuitarState)) StopPlaying(player);
    }

    private void HandleOnStickCollected()
    {
        // The last stick ends the hunt and has a celebration of its own.
        if (sticksController.IsInProgress && IsActiveScene) TottlesCheer();
    }

    /// <summary>The parents come to the fire, and Mummy brings the guitar.</summary>
    [Quillamar.DebugWindow.ShowInDebugWindow]
    private void HandleAllSticksCollected()
    {
        if (!IsActiveScene) return;
        ResetTimeout();
        parentsInScene = invitationPlayed = true;
        foreach (var child in Children)
        {
            child.Transform.Active = child.IsTouchable = true;
            Plan(child, CelebrateAndSit(child));
        }
        bool isGuitarHere = guitar.Transform.IsActive;
        foreach (var parent in Parents)
        {
            // Whoever has not left in the rain keeps his seat.
            if (!parent.Transform.IsActive) HideTottleOffScreen(parent);
            parent.Transform.Active = parent.IsTouchable = true;
        }
        guitar.Transform.Active = guitar.IsTouchable = true;
        sky.ChangeSkyColor(duration: 3, rainSkyColor);
        if (!isGuitarHere) mummy.AttachGuitar(guitar);
        else if (guitar.AttachPoint is not (null or PropHoldPoint)) guitar.Release();
        Plan(mummy, isGuitarHere ? SitTottleOnChair(mummy) : BringGuitar());
        Plan(daddy, SitTottleOnChair(daddy));
    }

    private IEnumerator CelebrateAndSit(CozyCampfireTottle child)
    {
        yield return Wait.Seconds(Dice.Range(0, .25f));
        // It has just thrown the last stick, or is still glad about the one before: this joy waits for it, and looks at the child.
        var joy = child.CelebrateWithBuilder();
        do
        {
            yield return Wait.Until(() => child.IsIdle);
            if (!child.IsSitting) yield return child.TurnToWithBuilder(Camera.Main);
            yield return joy;
        }
        while (joy.IsRefused);
        yield return SitTottleOnChair(child);
    }

    private IEnumerator BringGuitar()
    {
        // Whoever still rejoices where she has to pass sets out for his seat first.
        yield return Wait.While(() => Array.Exists(Children, child => child is { IsSitting: false, IsDragging: false, chosenSeat: null, plan.IsRunning: true }));
        yield return mummy.SeekWithBuilder(guitarOriginTransform).AsErrand();
        if (guitar.AttachPoint == mummy.guitarNotPlayingAttachPoint) guitar.Release();
        yield return SitTottleOnChair(mummy);
    }

    private IEnumerator SitTottleOnChair(CozyCampfireTottle tottle)
    {
        while (!tottle.IsSitting)
        {
            var free = sittingAttachPoints.Where(seat => seat.IsAvailable && !tottles.Exists(other => other != tottle && other.chosenSeat == seat));
            tottle.chosenSeat = free.MinBy(seat => Vector3.DistanceSquared(seat.Transform.Position, tottle.seekTarget.Position));
            if (tottle.chosenSeat is not { } seat) yield break;
            yield return tottle.SeekWithBuilder(seat).SetStoppingDistance(fetchDistance).SetCancelCondition(() => tottle.IsAttached).AsErrand();
            // The child may be putting him onto another one.
            yield return Wait.Until(() => tottle.IsIdle);
            if (!tottle.IsAttached) yield return tottle.JumpToPointWithBuilder(seat, jumpDuration, Utils.JumpCurve);
            tottle.chosenSeat = null;
        }
    }

    /// <summary>When all sit around the fire, nobody stands in the light for long.</summary>
    private void HandleTottleDragEnd(ITouchable touchable, Finger finger)
    {
        if (parentsInScene && touchable is CozyCampfireTottle { plan: not { IsRunning: true } } tottle) Plan(tottle, SitDownAgain(tottle));
    }

    private IEnumerator SitDownAgain(CozyCampfireTottle tottle)
    {
        yield return Wait.Seconds(standsAbout);
        yield return Wait.Until(() => tottle.IsIdle);
        yield return SitTottleOnChair(tottle);
    }

    /// <summary>It fetches the nearest stick.</summary>
    private void HandleTottleTap(ITouchable touchable)
    {
        if (touchable is not CozyCampfireCollectingTottle { IsHoldingProp: false } child
            || sticksController.FindNearest(child.Transform.Position) is not { } stick) return;
        child.IsTapHandled = true;
        Plan(child, FetchStick(child, stick));
    }

    private static IEnumerator FetchStick(CozyCampfireCollectingTottle child, CozyCampfireStick stick)
    {
        // First it laughs or waves at whoever has tapped it.
        yield return Wait.NextStep;
        while (!child.IsIdle) yield return Wait.NextStep;
        if (child.IsSitting) yield return child.JumpFromAttachPoint();
        var way = child.SeekWithBuilder(stick).SetStoppingDistance(fetchDistance).SetCancelCondition(() => !stick.IsWaiting);
        yield return way;
        if (!way.IsComplete || !stick.IsWaiting || !child.TryPickUp(stick)) yield break;
        child.WhenIdle(child.ShowFind);
    }

    private void HandleOnCampfireTap(ITouchable touchable) =>
        Children.Where(child => child.IsHoldingStick).MinBy(child => Vector3.DistanceSquared(child.Transform.Position, Transform.Position))?.ThrowHeldLog();

    public override void HandleTimeOut()
    {
        if (!IsActiveScene) return;
        if (sticksController.IsInProgress)
        {
            if (!sticksController.TimeOut()) Children.FirstOrDefault(child => child.NumPropsHeld == 1)?.WaveAt();
        }
        else if (Dice.Value < .6f && guitar is { IsDragging: false, IsAttached: false })
        {
            this.PlayFlat(SFX.emb_prompt);
            guitar.Wobble();
        }
        else if (sky.Cloud.IsVisible) sky.Cloud.Wobble();
    }

    /// <summary>Small guests of the night.</summary>
    private IEnumerator IncidentalsRoutine()
    {
        while (true)
        {
            yield return Wait.Seconds(incidentalsPause);
            if (!IsActiveScene || incidentals.RandomElement() is not { } guest) continue;
            guest.Enter();
            StartRoutine(Utils.DoAfter(incidentalsStay, guest.Exit));
        }
    }

    private void Plan(CozyCampfireTottle tottle, IEnumerator steps)
    {
        tottle.chosenSeat = null;
        StartRoutine(ref tottle.plan, steps);
    }

    private void PlaceHideTransforms()
    {
        hideTransformLeft.Position = Utils.LeftOfPicture(daddy.Transform, hideTransformLeft.Position);
        hideTransformRight.Position = Utils.RightOfPicture(daddy.Transform, hideTransformRight.Position);
    }

    private void HideTottleOffScreen(CozyCampfireTottle tottle)
    {
        PlaceHideTransforms();
        tottle.Detach();
        tottle.Transform.Position = (tottle.seekTarget.Position.X > Scene.Origin.X ? hideTransformRight : hideTransformLeft).Position;
    }
}
