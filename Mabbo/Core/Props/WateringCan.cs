namespace Mabbo.Props;

/// <summary>Held over a plant or a friend, it tips and rains on them.</summary>
public class WateringCan : HoveringProp<PouringTarget>, ITimeOutHandler
{
    /// <summary>Stands on the ground .5 above it.</summary>
    public static readonly Template<WateringCan> Template = new("Watering can", (can, parts) =>
    {
        can.wateringGroup = parts.Spot("Tips");
        parts.Add(Toys.WateringCan(), under: can.wateringGroup);
        can.waterStreams.AddRange(AddJets(parts, can.wateringGroup));
        (can.groundLevel, can.dragRotation, can.roomOnGround) = (.5f, new(0, 90, 0), new(1.1f));
        parts.TouchBox(new(0, 0, .85f), new(1.3f, 1.3f, 2.7f));
    });

    /// <summary>Three jets from the rose of <see cref="Toys.WateringCan"/>.</summary>
    /// <param name="tips">What the can itself hangs on.</param>
    public static IReadOnlyList<WaterStream> AddJets(Parts parts, Transform tips) => [.. new[] { 0, -1, 1 }.Select(side =>
    {
        var nozzle = parts.Spot("Nozzle", new(side * .1f, .46f, 1.96f), under: tips);
        nozzle.LocalEulerAngles = new(-22, side * 7, 0);
        var stream = parts.Add(WaterStream.Template);
        stream.startPosition = nozzle;
        return stream;
    })];

    private const float bufferRange = .2f, swingsPerSecond = 1.5f, flowingDown = 0, watchingTime = 5;
    /// <summary>In degrees: how far a hand turns it, and in a second.</summary>
    private const float farthestTurn = 40, turningSpeed = 100;
    /// <summary>Carried, its spout points past the right side of whoever has it: straight from the front nobody would know it.</summary>
    private const float carriedAside = 50;

    public List<WaterStream> waterStreams = [];
    /// <summary>What rocks.</summary>
    public Transform wateringGroup;
    public PouringTarget[] pouringWaterTargets = [];

    private Routine? wateringCoroutine, timeoutCoroutine;
    private float turnInHand;

    public virtual bool IsPouring { get; set; }
    public virtual PouringTarget? CurrentPouringTarget { get => CurrentTarget; set => CurrentTarget = value; }

    protected virtual string pouringSFX => "sfx_emb_wateringcan_loop";
    protected virtual string pickUpSFX => "sfx_emb_wateringcan_pickup";

    protected override IReadOnlyList<PouringTarget> Targets => pouringWaterTargets;
    protected override float BelowYOffset => .14f;

    /// <summary>In somebody's hand it has to lean over first, in the child's to turn to its target: until then its water would fly far past.</summary>
    protected virtual bool CanFlow =>
        IsHeld ? waterStreams is [var stream, ..] && stream.startPosition.Forward.Y < flowingDown : this.IsAimedAt(CurrentPouringTarget);

    protected override void Start()
    {
        base.Start();
        OnAttached += HandleOnAttached;
        foreach (var stream in waterStreams) stream.OnStreamHit += HandleHitByHoseWater;
    }

    protected override void LateUpdate()
    {
        if (IsHeld) TurnInHand();
        SetWaterStreamState(IsPouring && CanFlow);
        foreach (var stream in waterStreams) stream.UpdateStream();
    }

    /// <summary>Whoever looks at the plant has the can beside him: straight ahead it would water what lies beside the plant.</summary>
    private void TurnInHand()
    {
        var hand = wateringGroup.Parent!.Rotation;
        float wanted = carriedAside;
        if (IsPouring && CurrentPouringTarget.Exists())
        {
            Vector3 ahead = Vector3.Transform(Vector3.UnitZ, hand) with { Y = 0 }, way = CurrentPouringTarget.Transform.Position - wateringGroup.Position;
            wanted = Math.Clamp(Motion.SignedAngle(ahead, way with { Y = 0 }, Vector3.UnitY), -farthestTurn, farthestTurn);
        }
        turnInHand = Motion.MoveTowards(turnInHand, wanted, turningSpeed * Time.StepSeconds);
        wateringGroup.LocalRotation = Quaternion.Inverse(hand) * Motion.Yaw(turnInHand) * hand;
    }

    protected override void HandleTap()
    {
        StopRoutine(ref timeoutCoroutine);
        Sounds.Play(pickUpSFX, Transform);
        if (!IsHeld) this.Wobble();
    }

    protected override void HandleDragBegin(Finger finger)
    {
        StopRoutine(ref timeoutCoroutine);
        Sounds.Play(pickUpSFX, Transform);
        base.HandleDragBegin(finger);
    }

    protected override void StartUse()
    {
        if (!IsPouring) StartRoutine(ref wateringCoroutine, WateringCoroutine());
    }

    protected override void EndUse() => ResetWateringCan(this, AttachPoint!);

    protected virtual void HandleOnAttached(IAttachable item, AttachPoint point) => ResetWateringCan(item, point);

    public virtual void SetCurrentPouringTarget(PouringTarget? target) => CurrentPouringTarget = target;

    /// <summary>Whoever holds it waters that, and looks on.</summary>
    public void Water(MabboTottle gardener, PouringTarget target)
    {
        if (!gardener.TryUse(this, new WateringState(new IdleState(), doAlways: StopPouring))) return;
        gardener.SetTemporaryObjectOfInterest(target, watchingTime, overrideCurrent: true);
        StartPouring(target);
    }

    /// <summary>Somebody else waters with it.</summary>
    public virtual void StartPouring(PouringTarget? target)
    {
        CurrentPouringTarget = target;
        IsTouchable = false;
        IsPouring = true;
        PlayPouring();
    }

    public virtual void StopPouring()
    {
        IsTouchable = true;
        IsPouring = false;
        Sounds.Stop(pouringSFX, Transform);
    }

    public virtual void ResetWateringCan(IAttachable item, AttachPoint point)
    {
        StopRoutine(ref timeoutCoroutine);
        if (IsPouring) Sounds.Stop(pouringSFX, Transform);
        IsPouring = false;
        (wateringGroup.LocalRotation, turnInHand) = (Quaternion.Identity, 0);
        CurrentPouringTarget = null;
    }

    public virtual void HandleTimeOut()
    {
        if (!IsHeld && IsTouchable) StartRoutine(ref timeoutCoroutine, PouringWords.Invite(this));
    }

    protected virtual IEnumerator WateringCoroutine()
    {
        IsPouring = true;
        PlayPouring();
        for (float time = 0; IsPouring; time += Time.StepSeconds * swingsPerSecond)
        {
            wateringGroup.LocalRotation = PouringWords.Rocking(time);
            yield return Wait.NextStep;
        }
        Sounds.Stop(pouringSFX, Transform);
        wateringGroup.LocalRotation = Quaternion.Identity;
    }

    protected virtual void SetWaterStreamState(bool isActive)
    {
        foreach (var stream in waterStreams) stream.SetActive(isActive);
    }

    protected virtual void HandleHitByHoseWater(Transform hit)
    {
        if (hit.Get<PouringTarget>() is { } target && Vector3.Distance(Transform.Position, hit.Position) - bufferRange <= target.TargetOffset)
            target.GetWet(Transform);
    }

    private void PlayPouring()
    {
        if (!Sounds.IsPlaying(pouringSFX)) Sounds.Play(pouringSFX, Transform);
    }
}
