namespace Mabbo.GetReadyForTheDay;

/// <summary>A child in the morning: fast asleep, startled awake, and never tired of exercise as long as there is music.</summary>
public class WakeUpTottle : MabboTottle
{
    /// <summary>Where it is carried about: before the beds.</summary>
    internal const float FLOOR_DEPTH = -1.9f;

    private const float hat = .8f;

    private static readonly int isDancing = Animator.Id("IsDancing");

    private bool readyForExercise;

    private bool IsFree => !IsDragging && !IsInAir;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        body.AddFeelers();
    }

    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(Transform.Position with { Z = FLOOR_DEPTH });

    protected override void Awake()
    {
        base.Awake();
        OnPropHeld += HandleHeld;
        OnPropReleased += HandleReleased;
    }

    /// <summary>Right before the night light it would wear a mushroom for a hat.</summary>
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && (IsAttached || MathF.Abs(Utils.InSightLine(Scene.Origin + Bedroom.NightLight, place.Z).X - place.X) > hat);

    public void SetReadyForExercise(bool value) => readyForExercise = value;

    public bool Exercise() => readyForExercise && TrySetState(Dice.Value switch
    {
        <= .33f => new StarJumpState(new IdleState()),
        < .66f => new ReachForSkyState(new IdleState()),
        _ => new TouchToesState(new IdleState()),
    });

    public void Stand() => animator.IsSitting = false;

    protected override void HandleTap()
    {
        if (readyForExercise && !IsAttached)
        {
            if (IsIdle) Exercise();
        }
        else if (!IsSitting && Dice.Value <= .4f) Laugh();
        else WaveAt();
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        FreakingState or LaughingState or WavingState => IsIdle && !IsSitting && !IsDragging && CurrentState is not SleepingState,
        SleepingSnortState or SleepingLaughState => true,
        DancingIdleState => !animator.GetBool(isDancing),
        IdleState or SleepingState or FallAsleepState or JumpingState => true,
        OpenCurtainsState or JumpInPlaceState or DefaultSeekState or SeekState or JumpSpinState => IsFree,
        WakeUpStartledState => CurrentState is SleepingState,
        _ => base.CanEnterState(state),
    };

    // What it holds is a part of it.
    private void HandleHeld(MabboTottle tottle, IAttachable item, PropHoldPoint hand) => (item as BaseProp)?.OnTap += HandleHeldTap;
    private void HandleReleased(MabboTottle tottle, IAttachable item, PropHoldPoint hand) => (item as BaseProp)?.OnTap -= HandleHeldTap;
    private void HandleHeldTap(ITouchable touchable) => HandleTap();
}

/// <summary>Mummy or Daddy, on a visit.</summary>
public class WakeUpParent : HandyTottle
{
    /// <summary>The children have toys in their arms.</summary>
    private const float aroundToys = 1.7f;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        passingRoom = aroundToys;
        body.AddFeelers();
    }
}
