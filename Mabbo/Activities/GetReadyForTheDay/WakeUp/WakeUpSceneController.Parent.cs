namespace Mabbo.GetReadyForTheDay;

// Mummy or Daddy: says good morning, opens the curtains, and comes again whenever they are shut.
public sealed partial class WakeUpSceneController
{
    private const float near = .33f, outOfSight = 1.25f, roundBeds = 1.25f;
    /// <summary>From the grip on the curtains until they open.</summary>
    private const float pull = .75f;
    private const float patience = 6;

    private MabboTottle parent;
    private bool hasParentSaidHello;
    /// <summary>What the parent is about, or what it waits for.</summary>
    private Routine? parentVisit;

    private bool IsDaddy => parent == daddyHobbin;
    /// <summary>Near by, where the edge of the picture cuts off no wave or laugh, and whoever is in bed is seen, too.</summary>
    private Vector3 InSight => parent.Get<TottleManners>()!.FindInSight(Utils.InsidePicture(parent, parent.Transform.Position));
    private bool IsInSight => Vector3.Distance(InSight, parent.Transform.Position) <= near;

    private WakeUpBed? TryGetParentBed() => Children.Select(child => child.bed).FirstOrDefault(bed => bed.Occupant == parent);

    private void ParentOpenCurtains() => StartRoutine(ref parentVisit, hasParentSaidHello ? SeeToCurtains() : SayHello());
    private void ParentOpenCurtainsAfter(float seconds) => StartRoutine(ref parentVisit, Utils.DoAfter(seconds, ParentOpenCurtains));

    private void ParentSeesCurtains(bool areOpen)
    {
        if (areOpen || !parent.IsVisible)
        {
            ParentOpenCurtains();
            return;
        }
        ParentOpenCurtainsAfter(patience);
        if (hasParentSaidHello) ClearThroat();
    }

    private IEnumerator SayHello()
    {
        yield return Wait.Until(() => parent.IsIdle);
        bool isInBed = TryGetParentBed() != null;
        if (!isInBed)
        {
            if (!parent.IsVisible || !IsInSight) yield return Walk(parentHelloPoint, near);
            yield return parent.TurnToWithBuilder(Camera.Main);
        }
        hasParentSaidHello = true;
        // Whatever ends the wave, nobody goes without a good morning.
        yield return parent.WaveAtWithBuilder().DoAlways(() => { if (!isInBed) SayGoodMorning(); });
        ParentOpenCurtains();
    }

    private void SayGoodMorning() => parent.Say(IsDaddy ? VO.rem_daddyhobbin_catchphrase_goodmorning : VO.rem_mummyhobbin_catchphrase_goodmorning);

    private IEnumerator SeeToCurtains()
    {
        yield return Wait.Until(() => parent.IsIdle);
        if (TryGetParentBed() is { } bed)
        {
            // With something in its arms it stays where it is, and tries again.
            if (bed.JumpOff(parent, ParentOpenCurtains)) yield break;
            ParentOpenCurtainsAfter(patience);
            yield break;
        }
        if (curtains.IsOpen)
        {
            yield return Walk(parentHelloPoint, roundBeds, () => !curtains.IsOpen);
            if (curtains.IsOpen) yield return Walk(parentOffscreenPoint, near, () => !curtains.IsOpen);
            yield break;
        }
        yield return Walk(parentHelloPoint, roundBeds, () => curtains.IsOpen);
        curtains.StandBeside(Children.Select(child => child.tottle.Transform.Position));
        var way = Walk(curtains.StandPoint, near, () => curtains.IsOpen);
        yield return way;
        if (!way.IsComplete) yield break;
        yield return parent.TurnToWithBuilder(curtains);
        if (parent.TrySetState(new OpenCurtainsState(new IdleState()))) StartRoutine(Utils.DoAfter(pull, curtains.OpenByHand));
        else ParentOpenCurtainsAfter(patience);
    }

    private Errand Walk(Transform to, float stoppingDistance, Func<bool>? unless = null) =>
        parent.SeekWithBuilder(to).SetStoppingDistance(stoppingDistance).SetCancelCondition(unless ?? (() => false)).AsErrand();

    private void HandleParentTap(ITouchable touchable)
    {
        parent.IsTapHandled = parent.CurrentState is AbstractWalkingState or StepAsideState && !IsInSight;
        ParentTapped();
    }

    /// <summary>Whoever is called stops where one sees all of him, looks and waves, waits between the beds, and sees to the curtains later.</summary>
    private void ParentTapped()
    {
        bool wasWalking = parent.CurrentState is AbstractWalkingState or StepAsideState;
        StartRoutine(ref parentVisit, AnswerAndGoOn(wasWalking));
    }

    private IEnumerator AnswerAndGoOn(bool wasWalking)
    {
        if (wasWalking && parent.TrySetState(new StepAsideState(InSight)))
        {
            yield return Wait.While(() => parent.CurrentState is StepAsideState);
            yield return parent.TurnToWithBuilder(Camera.Main);
            yield return parent.WaveAtWithBuilder();
        }
        if (!parent.IsAttached)
        {
            // Before a bed one would see neither the child nor its clothes.
            yield return Walk(parentHelloPoint, near);
            yield return parent.TurnToWithBuilder(Camera.Main);
        }
        yield return Wait.Seconds(Dice.Range(4, patience));
        ParentOpenCurtains();
    }

    private void ParentAttached(IAttachable item, AttachPoint point) => ParentOpenCurtainsAfter(Dice.Range(4, patience));

    private void ParentDragBegin(ITouchable touchable, Finger finger) => StopRoutine(ref parentVisit);

    private void ParentDragEnd(ITouchable touchable, Finger finger)
    {
        if (parent.IsAttached) return;
        if (curtains.IsOpen) ParentOpenCurtainsAfter(patience);
        else ParentOpenCurtains();
    }

    private void HandleParentVisibilityChanged(MabboTottle tottle, bool isVisible)
    {
        if (!isVisible) ParentDropToys();
        else if (hasParentSaidHello && IsActiveScene && !Camera.Main.IsTravelling) ClearThroat();
    }

    private void ParentDropToys()
    {
        foreach (var toy in parent.HeldProps.OfType<BaseProp>()) toy.Release();
    }

    private void ClearThroat() => Sounds.Play(IsDaddy ? VO.rem_daddyhobbin_attention_ehem : VO.rem_mummyhobbin_attention_ehem, parent);
}
