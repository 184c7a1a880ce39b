/*
 * Brings one occupant and one BedState together: a new state or a new occupant runs through
 * UpdateTottleState, which turns the bed's state into a state of the figure. Of builds the parts,
 * and Awake listens to the attach point, whose attach and detach events then set and clear
 * Occupant. A tap on the occupant, or a call of TapOccupant, makes it jump, leave or stir in its
 * sleep, as the state demands. Feet that touch the trigger box are counted, so that a landing on
 * both gives one sound, one bounce and one OnJumpImpact.
 */
using Mabbo.Audio;
using static Mabbo.Tottle.States.JumpInPlaceState;

namespace Mabbo.GetReadyForTheDay;

/// <summary>A bed decides what somebody does in it: sleep, sit, jump, or stand ready to leave. It bounces with whoever jumps.</summary>
public sealed class WakeUpBed : Component
{
    public static Template<WakeUpBed> Of(uint frame) => new("Bed", (bed, parts) =>
    {
        bed.group = parts.Spot("Frame");
        parts.Add(Furniture.Bed(frame), under: bed.group);
        bed.attachPoint = parts.Add<AttachPoint>("Place in the bed", lying);
        bed.attachPoint.Transform.LocalEulerAngles = new(onPillow, 0, 0);
        bed.attachPoint.snapDistance = .16f;
        bed.occupantInSight = parts.Spot("Whoever is in the bed", new(0, 2.2f, 1));
        bed.occupantInSight.Add<StaysInSight>(occupant => occupant.half = 1.2f);
        bed.detachJumpTarget = parts.Spot("Beside the bed", new(0, 0, 4.6f));
        bed.sleepingEffect = parts.Add(SceneEffects.Dream, new(.5f, 2.6f, -.2f));
        bed.sleepingEffect.PlaysAtOnce = false;
        bed.jumpSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.rfd_bed_jumping);
        bed.jumpSoundTrigger = parts.TouchBox(new(0, 1.2f, 1), new(2.7f, .3f, 4));
    });

    public enum BedState { Sleep = 0, Sit = 1, Jump = 2, Exit = 3 }

    private const float onPillow = 28;
    private const float jumpOffSeconds = .33f, getUpSeconds = .25f;
    /// <summary>Under the blanket with the head on the pillow; and up on the mattress.</summary>
    private static readonly Vector3 lying = new(0, .95f, .95f), up = new(0, 1.18f, .75f);

    public BedState bedState;
    /// <summary>What is seen of it.</summary>
    public Transform group;
    public AttachPoint attachPoint;
    public Transform detachJumpTarget;
    public Curve jumpOffCurve = Utils.JumpCurve;
    /// <summary>Nobody stays before somebody in the bed: he would seem to stand on that one's head.</summary>
    public Transform occupantInSight;
    public ParticleSystem sleepingEffect;
    public AudioPlayer jumpSFX;
    /// <summary>Feels feet that land on the mattress.</summary>
    public Collider jumpSoundTrigger;

    /// <summary>
    /// Feet now on the mattress, counted up on enter and down on exit; only the change between none
    /// and one is acted upon.
    /// </summary>
    private int feetDown;

    public event Action<MabboTottle>? OnAttached;
    public event Action<MabboTottle>? OnDetached;
    public event Action<MabboTottle>? OnJump;
    public event Action<MabboTottle>? OnJumpImpact;

    public MabboTottle? Occupant { get; private set; }

    protected override void Awake()
    {
        jumpSoundTrigger.Enabled = occupantInSight.Active = false;
        attachPoint.OnItemAttached += HandleAttached;
        attachPoint.OnItemDetached += HandleDetached;
    }

    public void AttachTottle(MabboTottle tottle) => tottle.AttachToPoint(attachPoint);

    /// <summary>
    /// An empty bed keeps the state too, and HandleAttached applies it to the next occupant. Any
    /// state but Sleep also raises the attach point from lying to up.
    /// </summary>
    public void SetBedState(BedState newState)
    {
        bedState = newState;
        if (newState != BedState.Sleep) GetUp();
        if (Occupant != null) UpdateTottleState(Occupant);
    }

    public void UpdateTottleState(MabboTottle tottle)
    {
        attachPoint.shouldTriggerSit = bedState == BedState.Sit && !tottle.IsHoldingProp;
        if (bedState == BedState.Sleep)
        {
            // Sleep waits until the figure is idle, and returns before the foot trigger is
            // switched on below.
            tottle.WhenIdle(() => tottle.TrySetState(new SleepingState(sleepingEffect)));
            return;
        }
        jumpSoundTrigger.Enabled = true;
        // A fright ends the dream at once: nothing snores on over open eyes.
        sleepingEffect.Clear();
        // Jump waits for the figure to be idle. Sit tries the startle, which leads to idle, and
        // goes straight to idle if that is refused; Exit skips the startle.
        if (bedState == BedState.Jump) tottle.WhenIdle(() => Jump(tottle));
        // In the child's hand it stays there until it is let go.
        else if (!tottle.IsDragging && (bedState == BedState.Exit || !tottle.TrySetState(new WakeUpStartledState(new IdleState()))))
            tottle.TrySetState(new IdleState());
    }

    public void Jump(MabboTottle tottle)
    {
        if (tottle.TrySetState(new JumpInPlaceState(new IdleState(), (JumpSize)Dice.Range(0, 3)))) OnJump?.Invoke(tottle);
    }

    /// <returns>False if it cannot jump now; then it stays in the bed.</returns>
    public bool JumpOff(MabboTottle tottle, Action? onComplete = null)
    {
        // JumpTo can refuse, so it comes before Detach: after a refusal the figure is still
        // attached and still the Occupant.
        if (!tottle.JumpTo(detachJumpTarget, jumpOffSeconds, jumpOffCurve, doOnComplete: onComplete)) return false;
        tottle.Detach();
        return true;
    }

    private void HandleAttached(IAttachable item, AttachPoint point)
    {
        if (item is not MabboTottle tottle) return;
        Occupant = tottle;
        occupantInSight.Active = true;
        tottle.OnTap += HandleTottleTap;
        // Sit is for whoever lay here when the state was set; somebody put in later jumps instead.
        // This must come before UpdateTottleState, which reads bedState.
        if (bedState == BedState.Sit) bedState = BedState.Jump;
        UpdateTottleState(tottle);
        OnAttached?.Invoke(tottle);
    }

    private void HandleDetached(IAttachable item, AttachPoint point)
    {
        if (item is not MabboTottle tottle) return;
        jumpSoundTrigger.Enabled = occupantInSight.Active = false;
        // Once Occupant is null no exit passes IsFoot, so a foot still counted here would stay
        // counted and swallow the next occupant's landing.
        feetDown = 0;
        tottle.OnTap -= HandleTottleTap;
        // Cleared before OnDetached, so that listeners already find the bed empty.
        Occupant = null;
        OnDetached?.Invoke(tottle);
    }

    private void HandleTottleTap(ITouchable touchable) => TapOccupant();

    public void TapOccupant()
    {
        if (Occupant is not { } tottle) return;
        if (bedState == BedState.Sit) SetBedState(BedState.Jump);
        // Read only after the change above, so a tap in Sit lands in the Jump case, and of the
        // named states just Sleep reaches the default.
        switch (bedState)
        {
            case BedState.Exit: JumpOff(tottle); break;
            case BedState.Jump: Jump(tottle); break;
            default:
                var asleep = new SleepingState(sleepingEffect);
                tottle.TrySetState(Dice.Value > .5f ? new SleepingLaughState(asleep) : new SleepingSnortState(asleep));
                break;
        }
    }

    private void GetUp()
    {
        // Already up, so later state changes start no new movement.
        if (attachPoint.Transform.LocalPosition == up) return;
        attachPoint.LocalMoveTo(up, getUpSeconds);
        attachPoint.LocalRotateTo(Vector3.Zero, getUpSeconds);
    }

    /// <summary>
    /// In an empty bed nothing is a foot, which is why the handlers may use Occupant without a
    /// check of their own.
    /// </summary>
    private bool IsFoot(Collider other) => Occupant != null && other is SphereCollider { IsTrigger: true } && other.Transform.IsBelow(Occupant);

    /// <summary>Both feet land together, and count once.</summary>
    protected override void HandleTriggerEnter(Collider other)
    {
        // The first foot finds 0 and goes on, the second finds 1 and returns; the count is then 2.
        if (!IsFoot(other) || feetDown++ > 0) return;
        OnJumpImpact?.Invoke(Occupant!);
        jumpSFX.PlayAudio3D();
        group.PunchScale(new(0, -.15f, 0), seconds: .25f, vibrato: 1, elasticity: .1f);
    }

    protected override void HandleTriggerExit(Collider other)
    {
        // Of two feet the first to leave makes it 1 and returns, the second makes it 0 and the bed
        // springs back. An exit without an enter gives -1, which is set back to 0 so that the next
        // landing still counts.
        if (!IsFoot(other) || --feetDown > 0) return;
        feetDown = 0;
        group.PunchPosition(new(0, .075f, 0), seconds: .33f, vibrato: 2, elasticity: .1f);
        group.ShakeRotation(new(2), seconds: .15f, vibrato: 5);
    }
}
