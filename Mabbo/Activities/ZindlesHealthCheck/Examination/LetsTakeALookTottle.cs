using R3;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Somebody in the practice: can be weighed and measured, and weighs more with something in the hands.</summary>
public partial class LetsTakeALookTottle : MabboTottle, IMeasurable, IWeighable
{
    private const float jumpTime = .4f, tiltChance = .35f;
    /// <summary>Small fingers aim at somebody, not at his hand.</summary>
    private const float handReach = .14f;
    private const float halfScales = 1.2f, girth = 1;

    public AuscultationController auscultationController;
    public Transform scales;
    /// <summary>What it weighs by itself.</summary>
    public float tottleMass = .5f;
    /// <summary>How far it reaches on the height chart.</summary>
    public float tottleSize = 1;
    /// <summary>The scales go on bouncing under grown-ups.</summary>
    public bool isAdult = true;

    private readonly ReactiveProperty<float> mass = new(0);

    public bool IsAdult => isAdult;
    public ReadOnlyReactiveProperty<float> Mass => mass;
    public virtual float Height => tottleSize;
    public PouringTarget? PouringTarget => InChildren<PouringTarget>();

    /// <summary>Answers taps while it sits or stands on something.</summary>
    public AbstractTappingStrategy? AttachedTappingStrategy { get; set; }

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        StethoscopeInteractionTarget.AddTo(body.Torso, new(0, .55f * body.Figure.Size.Torso, .4f));
        skinMaterials = [.. new[] { BodyPart.Head, BodyPart.EarLeft, BodyPart.EarRight, BodyPart.HandLeft, BodyPart.HandRight }.Select(body.Plastic)
            .OfType<VantroPlasticMaterial>()];
        foreach (var hand in AllInChildren<PropHoldPoint>()) hand.snapDistance = handReach;
    }

    protected override void Awake()
    {
        base.Awake();
        FeelWeight();
    }

    protected override void HandleTap()
    {
        if (IsAttached && AttachedTappingStrategy.Exists()) AttachedTappingStrategy.Execute();
        else base.HandleTap();
    }

    /// <summary>A teddy that is being examined makes room for whoever is put there.</summary>
    protected override void HandleLettingGo(Finger finger)
    {
        if (!IsAttached && finger.FindPlaceFor(Transform.Position, AttachPoints) is { } place)
            foreach (var point in place.Group?.GroupAttachPoints ?? [place]) (point.Attached as BaseProp)?.Release();
        base.HandleLettingGo(finger);
    }

    /// <summary>What is measured there would be in whoever stands there, too.</summary>
    protected override bool IsTaken(Vector3 place) => AttachPoints.Any(point => point is HeightChartAttachPoint { Group: { } chart }
        && Vector2.Distance(point.Transform.Position.XZ(), place.XZ()) < girth && chart.GroupAttachPoints.Any(other => other.Attached is BaseProp));

    /// <summary>Whoever has the scales before its legs seems to stand in them. It may land there, rather than in somebody, and then steps out.</summary>
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && (CurrentState is DraggingState or FallingState || !IsBehindScales(place));

    private bool IsBehindScales(Vector3 place) => scales.Position is var middle && middle.Z < place.Z
        && MathF.Abs(middle.X - Utils.InSightLine(place, middle.Z).X) < halfScales;

    public override bool CanHoldProp(BaseProp prop) =>
        prop is not MedicineBottleAdjustedBaseProp { syringeAttachPoint.IsAvailable: false } && base.CanHoldProp(prop);

    public override void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        base.HandlePropHeld(item, point);
        FeelWeight();
    }

    public override void HandlePropReleased(IAttachable item, PropHoldPoint point)
    {
        base.HandlePropReleased(item, point);
        FeelWeight();
    }

    // Weighed anew each time: what it holds may have become heavier meanwhile.
    private void FeelWeight() => mass.Value = tottleMass + HeldProps.OfType<IWeighable>().Sum(prop => prop.Mass.CurrentValue);

    public virtual void StartWeighing(Action<float> onTapAction)
    {
        AttachedTappingStrategy = Transform.Add<ScalesAttachPoint.ScalesTappingStrategy>(strategy => strategy.Init(this, mass.Value, onTapAction));
        if (Dice.Value < tiltChance) WhenIdle(() => TrySetState(new LoseBalanceState(new IdleState())));
        else WhenIdle(() => Laugh());
    }

    public virtual void StopWeighing()
    {
        AttachedTappingStrategy?.Destroy();
        AttachedTappingStrategy = null;
    }

    public virtual void HandleMeasured() => Cheer();

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        JumpingState => !IsDragging && !IsInAir,
        JumpInPlaceState => CurrentState is not JumpInPlaceState,
        AmazedState => !IsSitting && base.CanEnterState(state),
        FreakingState or LaughingState or WavingState => IsIdle && !IsDragging,
        // With a teddy in one arm there is still one to wave.
        SittingWavingState => IsIdle && IsSitting && !IsDragging && !IsHoldingTwoHandedProp,
        _ => base.CanEnterState(state),
    };

    /// <summary>Jumps down from wherever it sits, or is about to sit. Whoever cannot is still attached afterwards.</summary>
    protected IEnumerator GetDown()
    {
        // What it has come for waits for the same moment, and comes first: else the medicine would fly after it through half the room.
        do
        {
            bool hasTime = false;
            WhenIdle(() => hasTime = true);
            yield return Wait.Until(() => hasTime);
        }
        while (!IsIdle);
        if (!IsAttached) yield break;
        bool hasLanded = false;
        var (place, height) = GetJumpTargetAndHeight();
        if (JumpTo(place, jumpTime, Utils.JumpCurve, height, doAlways: () => hasLanded = true))
        {
            Detach();
            yield return Wait.Until(() => hasLanded);
        }
        place.Destroy();
    }

    /// <summary>The ground before it. Whoever jumps there removes the place afterwards.</summary>
    public (Transform Target, float Height) GetJumpTargetAndHeight() =>
        (Scene.Create($"{Name} Jump Target", Transform.Position with { Y = GroundLevel } + Transform.Forward), 1);
}

/// <summary>Lets the stations call somebody over, but not away from an examination.</summary>
public class LetsTakeALookTapPlayTottle : TapPlayTottleBehaviour
{
    public override bool IsActionableState => Transform.IsActive && base.IsActionableState
        && !(Tottle is LetsTakeALookTottle tottle && tottle.auscultationController.IsExamining(tottle));
}
