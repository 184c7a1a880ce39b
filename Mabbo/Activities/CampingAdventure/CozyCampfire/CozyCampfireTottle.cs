namespace Mabbo.CampingAdventure;

/// <summary>Somebody at the fire: sits down, runs for cover, and plays the guitar.</summary>
public class CozyCampfireTottle : HandyTottle
{
    private const float jumpDuration = .35f, jumpHeight = .6f, hotRadius = 1.75f;
    private static readonly Vector3 neckInHand = new(0, -.62f, .1f);

    /// <summary>In its hands the guitar sounds.</summary>
    public CozyCampfireGuitarPlayingHoldPoint guitarPlayingHoldPoint;
    /// <summary>It carries the guitar by its neck.</summary>
    public AttachPoint guitarNotPlayingAttachPoint;
    public CozyCampfire campfire;
    /// <summary>Its place in the scene.</summary>
    public Transform seekTarget;

    /// <summary>The seat to which it is on its way.</summary>
    public AttachPoint? chosenSeat;
    /// <summary>What the scene wants of it: the next wish takes the place of the last.</summary>
    public Routine? plan;

    /// <summary>In the child's hand, falling or in a leap: on its own feet it goes around the fire.</summary>
    public bool HangsAt(Vector3 place, float within) =>
        Transform.IsActive && !IsAttached && (IsDragging || IsInAir) && (Transform.Position - place).XZ().Length() < within;
    public bool IsHoldingGuitar => HeldProps.FirstOrDefault() is CozyCampfireGuitar;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        guitarPlayingHoldPoint = body.BothHands.Add("Guitar to play").Add<CozyCampfireGuitarPlayingHoldPoint>();
        guitarPlayingHoldPoint.holdPosition = HoldPosition.BothHands;
        guitarPlayingHoldPoint.Transform.LocalEulerAngles = new(0, 0, -14);
        guitarNotPlayingAttachPoint = body.RightHand.Add("Carried guitar").Add<AttachPoint>();
        (guitarNotPlayingAttachPoint.Transform.LocalPosition, guitarNotPlayingAttachPoint.Transform.LocalEulerAngles) = (neckInHand, new(0, 0, -90));
    }

    /// <summary>Not in the firewood either, nor behind the flames, which would lick at its legs.</summary>
    public override bool CanStandAt(Vector3 place) => base.CanStandAt(place) && !campfire.stickController.IsStickAt(place) && !campfire.IsBefore(place);

    /// <summary>Out of the stump it steps; out of the fire it hops, below.</summary>
    public override bool IsWithinSomething(Vector3 place) => !CanStandAt(place);

    /// <summary>Whoever is put into the fire hops out again at once.</summary>
    protected override void Update()
    {
        base.Update();
        if (IsDragging || IsAttached || IsInAir || CurrentState is JumpingState or FallingState or AbstractWalkingState) return;
        if ((Transform.Position - campfire.Transform.Position).XZ().Length() < hotRadius) TrySetState(new HopOutState());
    }

    protected override void AddPropHolderComponents() => propHolderFactory.AddPropHolderComponent(new CozyCampfireGuitarHolder());

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        JumpingState => !IsDragging,
        WavingState or SittingWavingState or WavingHoldingState => IsIdle && !IsDragging,
        LaughingState => IsIdle && !IsDragging && !IsHoldingTwoHandedProp,
        // These are danced on one's feet.
        CheerHoldingState or CelebratingHoldingState => IsIdle && !IsSitting && !IsDragging,
        _ => base.CanEnterState(state),
    };

    /// <summary>Comes to its place.</summary>
    public IEnumerator ReturnToScreen(bool run, bool turnToCamera)
    {
        Transform.Active = true;
        yield return this.SeekWithBuilder(seekTarget).SetStoppingDistance(.1f).DoRun(run).AsErrand();
        if (turnToCamera) yield return this.TurnToWithBuilder(Camera.Main);
    }

    public void AttachGuitar(CozyCampfireGuitar guitar)
    {
        guitar.Detach();
        guitar.AttachToPoint(guitarNotPlayingAttachPoint);
    }

    /// <summary>Off the seat, a fright, and away. Whoever has the guitar thinks of that first.</summary>
    public IEnumerator FreakOutAndRun(Transform hideTransform, float stoppingDistance)
    {
        if (IsSitting) yield return JumpFromAttachPoint();
        if (!IsHoldingGuitar) yield return this.FreakWithBuilder();
        yield return this.SeekWithBuilder(hideTransform).SetStoppingDistance(stoppingDistance).DoRun(true).AsErrand();
    }

    /// <summary>Onto the ground before its seat.</summary>
    public IEnumerator JumpFromAttachPoint()
    {
        bool hasEnded = false;
        var ground = Transform.Position + Transform.Forward;
        if (!JumpTo(ground with { Y = GroundLevel }, jumpDuration, Utils.JumpCurve, jumpHeight, doAlways: () => hasEnded = true)) yield break;
        Detach();
        yield return Wait.Until(() => hasEnded);
    }
}
