namespace Mabbo.GetReadyForTheDay;

/// <summary>The syrup bottle. A tap sends it over a plate with food, where it pours three times; held there by a finger it pours on.</summary>
public class BreakfastTimeMapleSyrup : BaseProp
{
    private const float shakeSeconds = .5f;
    private const int maxStepCount = 3;
    /// <summary>How near a plate on the screen, as a part of its height.</summary>
    private const float overPlate = .17f;

    public static readonly Template<BreakfastTimeMapleSyrup> Template = new("Syrup", (syrup, parts) =>
    {
        syrup.group = parts.Spot("Shakes");
        var bottle = parts.Spot("Held", under: syrup.group);
        parts.Add(Foods.Syrup, under: bottle);
        syrup.syrupParticleSystem = parts.Add(BreakfastEffects.Syrup, new(0, 1.25f, 0), under: bottle);
        // By its neck: one sees the hand.
        parts.With<InHand>(hand => (hand.look, hand.place, hand.size) = (bottle, new(0, -.84f, -.12f), .85f));
        (syrup.holdPosition, syrup.armLiftAmount, syrup.dragRotation) = (HoldPosition.RightHand, .6f, new(0, 180, 0));
        parts.TouchBox(new(0, .65f, 0), new(1.1f, 1.5f, .9f));
        BreakfastTimeAttachedShadow.Under(syrup);
    });

    /// <summary>What shakes.</summary>
    public Transform group;
    public ParticleSystem syrupParticleSystem;
    public List<BreakfastTimePlateAttachPoint> plateAttachPoints = [];

    private Routine? pouring, autoPouring;
    private bool isPouring;
    private int stepCount;

    /// <summary>It has shaken once.</summary>
    public event Action? OnPourSyrup;

    protected override void HandleTap()
    {
        base.HandleTap();
        if (AttachPoint is PropHoldPoint) return;
        Sounds.Play(SFX.rfd_bottle_syrup_ontap, Transform);
        if (GetTargetAttachPoint() is { } target) this.TryHopToAttachPoint(target, onComplete: StepCountStopPouring);
        else if (!isPouring) group.PunchRotation(new(0, 0, 12), shakeSeconds, vibrato: 6);
    }

    /// <summary>It pours from beside a plate, but a child holds it over the food. Whoever stands there with a hand that is nearer gets it.</summary>
    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among)
    {
        float reach = AttachPoint.CalculateScreenSnapDistance(overPlate);
        var hand = base.FindPlace(finger, target, [.. among.Where(place => place is not BreakfastTimePouringAttachPoint)]);
        var below = plateAttachPoints.Where(plate => among.Contains(plate.SyrupAttachPoint) && DistanceTo(plate) < reach).MinBy(DistanceTo);
        return below == null || hand != null && DistanceTo(hand) < DistanceTo(below) ? hand : below.SyrupAttachPoint;

        float DistanceTo(AttachPoint place) => Vector2.Distance(finger.Position, Camera.Main.WorldToScreen(place.Transform.Position).XY());
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        // Let go there in haste, it has not poured yet.
        if (isPouring && stepCount == 0) StepCountStopPouring();
        else EndPouring();
    }

    private void EndPouring()
    {
        StopPouring();
        if (AttachPoint is BreakfastTimePouringAttachPoint) Release();
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (point is BreakfastTimePouringAttachPoint) StartPouring();
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        if (point is BreakfastTimePouringAttachPoint) StopPouring();
    }

    public void StartPouring()
    {
        if (this.IsShown) Sounds.Play(SFX.rfd_bottle_syrup_pouring_loop, Transform);
        (stepCount, isPouring) = (0, true);
        StartRoutine(ref pouring, Pour());
    }

    private IEnumerator Pour()
    {
        while (true)
        {
            syrupParticleSystem.Play();
            group.PunchRotation(new(0, 0, -10), shakeSeconds, vibrato: 4, elasticity: .8f);
            group.PunchPosition(new(0, .2f, 0), shakeSeconds, vibrato: 4, elasticity: .8f);
            yield return Wait.Seconds(shakeSeconds);
            stepCount++;
            OnPourSyrup?.Invoke();
        }
    }

    public void StopPouring()
    {
        if (!isPouring) return;
        isPouring = false;
        // On its way home it stands upright again.
        syrupParticleSystem.Stop();
        Sounds.Stop(SFX.rfd_bottle_syrup_pouring_loop, Transform);
        StopRoutine(ref pouring);
        Tween.KillAll(group);
        (group.LocalPosition, group.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Above food if there is any, else above any plate.</summary>
    public AttachPoint? GetTargetAttachPoint() =>
        plateAttachPoints.Where(plate => plate.Attached != null && plate.SyrupAttachPoint.IsAvailable).RandomElement()?.SyrupAttachPoint
        ?? attachPoints.Where(point => point is BreakfastTimePouringAttachPoint { IsAvailable: true }).RandomElement();

    public void StepCountStopPouring() => StartRoutine(ref autoPouring, PourThreeTimes());

    private IEnumerator PourThreeTimes()
    {
        if (!isPouring) StartPouring();
        yield return Wait.Until(() => stepCount >= maxStepCount || !isPouring);
        if (!IsDragging) EndPouring();
    }

    public void SquirtSyrup(float delay) => StartRoutine(Utils.DoAfter(delay, () =>
    {
        if (AttachPoint is not PropHoldPoint) return;
        syrupParticleSystem.Stop();
        syrupParticleSystem.Play();
        Sounds.Play(SFX.rfd_bottle_syrup_ontap, Transform);
    }));
}

/// <summary>Here the bottle hangs upside down and pours.</summary>
public class BreakfastTimePouringAttachPoint : AttachPoint;

/// <summary>A tap on the bottle, or on whoever holds it, is answered with a hop and a squirt.</summary>
public class BreakfastTimeMapleSyrupHolder : AbstractPropHolder
{
    private const float hopSeconds = .25f, untilSquirt = .4f;

    private BreakfastTimeMapleSyrup? syrupBottle;

    /// <summary>A new hop on the spot.</summary>
    protected virtual ITottleState HoppingState => new HoppingState(new IdleState(), target: null, hopSeconds);

    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject is BreakfastTimeMapleSyrup;

    public override void Init(IAttachable heldObject, MabboTottle character)
    {
        base.Init(heldObject, character);
        syrupBottle = heldObject as BreakfastTimeMapleSyrup;
        if (syrupBottle == null) Log.Error("[DefaultFoodHolder] No BreakfastTimeMapleSyrup found in passed BaseProp!", about: heldObject);
    }

    public override void HandlePropHeld() => prop?.OnTap += HandleFoodTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandleFoodTap;

    public override bool DidPerformTapReaction()
    {
        if (!SetThrowingState()) return false;
        syrupBottle?.SquirtSyrup(untilSquirt);
        return true;
    }

    protected virtual void HandleFoodTap(ITouchable touchable) => DidPerformTapReaction();
    protected virtual bool SetThrowingState() => TryEnter(HoppingState);
}
