using Mabbo.Props.AddOns;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>
/// One of the family at nap time: rocks the cradle, fetches the baby, brings it its bottle. What takes more than a moment is a story: it waits
/// until the figure has time, and ends where a child breaks it off.
/// </summary>
public sealed class NaptimeTottle : HandyTottle
{
    public enum TottleNames { Tobble = 0, DaddyHobbin = 1, Zindle = 2 }

    private const float near = .5f, nearCradle = 2.7f, lookSeconds = 2, loveSeconds = 3;
    /// <summary>Higher than this the baby is in its cradle or in somebody's arms.</summary>
    private const float aboveFloor = .7f, besideCradle = 2.2f;
    private const float jumpSeconds = .35f, jumpHeight = .6f;
    private static readonly Vector3 tail = new(.7f, 0, 1.1f);

    public NaptimeMimbiTottle mimbi;
    public NaptimeMimbiWrapperProp mimbiWrapperProp;
    public NaptimeCradle cradle;
    public ParticleSystem loveParticles;
    /// <summary>Where it stands to look into the cradle.</summary>
    public Transform cribStandingTransform;
    /// <summary>The way to the other side of the cradle leads behind it: nobody hides the baby.</summary>
    public Transform behindCradleTransform;
    /// <summary>Whoever looks over there sees the baby, and one sees his face.</summary>
    public Transform cradleViewTransform;
    public TottleNames figName = TottleNames.Zindle;

    public TottleNames TottleName => figName;
    public bool IsHoldingMimbi => HeldProps.Any(item => item is NaptimeMimbiWrapperProp);
    public bool IsHoldingBottle => HeldProps.Any(item => item is NaptimeBottle);
    public bool IsAtCradle => IsIdle && !IsDragging && Vector2.Distance(Transform.Position.XZ(), cribStandingTransform.Position.XZ()) <= near + .1f;

    private bool IsBesideCradle => IsAtCradle || Vector3.Distance(cradle.Transform.Position, Transform.Position) < nearCradle;
    private bool IsMimbiTurnedRound => mimbiWrapperProp.AttachPoint is PropHoldPoint hand && hand.TryGetTarget<NaptimeTottle>(out var holder)
        && holder != this && holder.CurrentState is TurnToObjectState;
    private bool IsMimbiTaken => mimbiWrapperProp.AttachPoint is NaptimeCribAttachPoint || mimbiWrapperProp.IsDragging;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        body.AddFeelers();
        loveParticles = LoveHearts.Template.Furnish(body.Crown.Add("Hearts"));
    }

    // Beside the chest of drawers its tail needs room, too.
    public override bool IsWithinSomething(Vector3 place) => base.IsWithinSomething(place) || base.IsWithinSomething(place + tail);
    public override bool CanStandAt(Vector3 place) => base.CanStandAt(place) && !base.IsWithinSomething(place + tail);

    /// <summary>While somebody turns round with the baby, it only passes by: whoever fled from it would walk before it all the way to the cradle.</summary>
    public override bool StepAside(Vector3 place) => !IsMimbiTurnedRound && base.StepAside(place);

    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(new(0, 0, Transform.Scene.Origin.Z + NapTimeSet.FRONT));

    protected override void AddPropHolderComponents() => propHolderFactory.AddPropHolderComponent(new NaptimeBottleHolder());

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        JumpingState => !IsDragging,
        WavingState => IsIdle && !IsDragging,
        // Who is still on the way would stay right before the baby.
        AmazedState or ExcitedIdleState => CurrentState is not AbstractWalkingState && !IsSitting && !IsAttached && !IsDragging && !IsInAir && !IsHoldingProp,
        _ => base.CanEnterState(state),
    };

    protected override void HandleTap()
    {
        if (CurrentState is NaptimeSleepingState) WakeUpStartled();
        else if (cradle.IsMimbiInCrib && IsBesideCradle) StartRoutine(RockCradle());
        else base.HandleTap();
    }

    public void WakeUpStartled() => WhenIdle(() => TrySetState(new WakeUpStartledState(new IdleState())));

    /// <summary>At once, whatever it was about to do.</summary>
    public void FreakOut()
    {
        ClearWhenIdleActions();
        if (!IsIdle && !IsDragging && !IsInAir) TrySetState(new IdleState());
        WhenIdle(() => Freak(doOnComplete: () => WhenIdle(() => TurnTo(Camera.Main))));
    }

    public void ExcitedWaiting(Action? doOnComplete = null) => WhenIdle(() => TrySetState(new NaptimeExcitedWaitingState(new IdleState(), doOnComplete)));

    /// <summary>Whoever sits or holds something only says so.</summary>
    public void Amazed(Action sittingAudioCallback, Action? onAmazedAnimationComplete = null)
    {
        if (IsSitting || IsHoldingProp) sittingAudioCallback();
        else TrySetState(new AmazedState(new IdleState(), onAmazedAnimationComplete));
    }

    /// <summary>A lullaby makes everybody sleepy.</summary>
    public void BoomboxReaction() => WhenIdle(() => TrySetState(new NaptimeYawnState(new IdleState(), doOnComplete: () =>
    {
        if (IsSitting) WhenIdle(() => TrySetState(new NaptimeSleepingState()));
    })));

    public void LoveStareAt(Transform targetTransform)
    {
        SetTemporaryObjectOfInterest(targetTransform, loveSeconds, overrideCurrent: true);
        loveParticles.Play();
        Sounds.Play(SFX.vyb_hearts, loveParticles);
    }

    public IEnumerator JumpFromAttachPoint()
    {
        var (target, seat) = (FindLanding(), AttachPoint);
        bool hasLanded = false;
        Detach();
        if (JumpTo(target, jumpSeconds, Utils.JumpCurve, jumpHeight, doAlways: () => hasLanded = true)) yield return Wait.Until(() => hasLanded);
        else AttachToPoint(seat);
    }

    /// <summary>Afterwards <see cref="IsAtCradle"/> tells whether it got there.</summary>
    public IEnumerator SeekCradle(bool doRun = false, Func<bool>? cancelCondition = null)
    {
        yield return GetUp();
        var unless = cancelCondition ?? (() => false);
        bool isOnOtherSide = (Transform.Position.X - cradle.Transform.Position.X) * (cribStandingTransform.Position.X - cradle.Transform.Position.X) < 0;
        if (isOnOtherSide) yield return this.SeekWithBuilder(behindCradleTransform).SetStoppingDistance(near).DoRun(doRun).SetCancelCondition(unless);
        yield return this.SeekWithBuilder(cribStandingTransform).SetStoppingDistance(near).DoRun(doRun).SetCancelCondition(unless);
        bool hasTurned = false;
        if (IsAtCradle && TurnExactlyTo(cradleViewTransform, doAlways: () => hasTurned = true)) yield return Wait.Until(() => hasTurned);
    }

    public IEnumerator LookAtMimbiInCrib(Func<bool> cancelCondition, Action doOnComplete)
    {
        yield return SeekCradle(doRun: true, cancelCondition);
        if (!IsAtCradle || cancelCondition()) yield break;
        SetTemporaryObjectOfInterest(mimbi, lookSeconds, overrideCurrent: true);
        PushExpression(HumanExpression.Happy, lookSeconds, overwritePreviousExpressions: true);
        doOnComplete();
    }

    /// <summary>Afterwards <see cref="IsHoldingMimbi"/> tells whether it has the baby.</summary>
    public IEnumerator PickUpMimbi()
    {
        yield return GetUp();
        if (IsHoldingMimbi) yield break;
        foreach (var held in HeldProps.OfType<BaseProp>()) held.Release();
        var way = this.SeekWithBuilder(mimbi).SetStoppingDistance(mimbiWrapperProp.Transform.Position.Y > aboveFloor ? besideCradle : 1)
            .SetCancelCondition(() => IsMimbiTaken);
        yield return way;
        if (way.IsComplete && !IsMimbiTaken) TryPickUp(mimbiWrapperProp);
    }

    public IEnumerator PutMimbiToCrib()
    {
        yield return SeekCradle();
        if (IsAtCradle && IsHoldingMimbi && cradle.SittingAttachPoint.IsAvailable)
            mimbiWrapperProp.ThrowToAttachPoint(cradle.SittingAttachPoint, arcMultiplier: .3f);
    }

    public IEnumerator FreakOutAndRun(Transform seekTransform, float stoppingDistance, Func<bool> cancelCondition, Action doOnComplete)
    {
        yield return GetUp();
        yield return this.FreakWithBuilder();
        yield return Wait.Until(() => IsIdle);
        var way = this.SeekWithBuilder(seekTransform).SetStoppingDistance(stoppingDistance).DoRun(true).SetCancelCondition(cancelCondition);
        yield return way;
        if (!way.IsComplete) yield break;
        doOnComplete();
        yield return this.TurnToWithBuilder(Camera.Main);
    }

    /// <summary>Brings the baby what it holds.</summary>
    public bool TrySeekAndGivePropToMimbi()
    {
        if (mimbi.IsHoldingProp || !IsHoldingProp) return false;
        if (cradle.IsMimbiInCrib)
        {
            StartRoutine(GivePropFromBesideCradle());
            return true;
        }
        float distance = mimbiWrapperProp.Transform.Position.Y > aboveFloor ? besideCradle : 1.5f;
        return Seek(mimbi, distance, doOnComplete: () => WhenIdle(TryGivePropToMimbi), cancelCondition: () => !IsHoldingProp);
    }

    /// <summary>Nearer to the baby the back of the cradle would hide half a face.</summary>
    private IEnumerator GivePropFromBesideCradle()
    {
        yield return SeekCradle(cancelCondition: () => !IsHoldingProp);
        if (IsAtCradle) TryGivePropToMimbi();
    }

    private void TryGivePropToMimbi()
    {
        if (!mimbi.IsIdle || mimbi.IsHoldingProp || HeldProps.FirstOrDefault() is not BaseProp prop
            || mimbi.GetHoldPointFor(prop, onlyIfAvailable: false) is not { } hand) return;
        prop.TryHopToAttachPoint(hand, height: 0, duration: .33f, onComplete: () => WhenIdle(() => TurnTo(Camera.Main)));
    }

    private IEnumerator RockCradle()
    {
        yield return SeekCradle();
        if (IsAtCradle) cradle.ForceTap();
    }

    /// <summary>Has time, and both feet on the ground.</summary>
    private IEnumerator GetUp()
    {
        yield return Wait.Until(() => IsIdle && !IsDragging);
        if (IsAttached) yield return JumpFromAttachPoint();
        yield return Wait.Until(() => IsIdle && !IsDragging);
    }
}

/// <summary>Whoever holds the bottle brings it to the baby when he, or the bottle, is tapped.</summary>
public sealed class NaptimeBottleHolder : DefaultPropHolder
{
    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject is NaptimeBottle;
    public override void HandlePropHeld() => prop?.OnTap += HandlePropTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandlePropTap;
    public override bool DidPerformTapReaction() => TryGivePropToMimbi();

    private void HandlePropTap(ITouchable touchable) => TryGivePropToMimbi();
    private bool TryGivePropToMimbi() => tottle is NaptimeTottle member && member.TrySeekAndGivePropToMimbi();
}
