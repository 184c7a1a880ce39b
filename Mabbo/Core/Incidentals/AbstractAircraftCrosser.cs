/*
 * Gives a screen crosser a pilot, a turning propeller and a trick for taps. Furnish hangs hull,
 * seat and propeller under one inner look. The base class decides when to cross and calls
 * StartAppearance, which wakes the craft, starts the propeller and the wave, and then hands over
 * to the base, whose routine moves the outer Transform. The clips move only the look, so a
 * somersault adds to the flight instead of interrupting it.
 */
namespace Mabbo.Incidentals;

/// <summary>A little aircraft with somebody at its controls, who waves to the child and loops the loop when he is tapped.</summary>
public abstract class AbstractAircraftCrosser : AbstractScreenCrosser
{
    /// <summary>
    /// Both the clip and RestFromTaps last this long, so taps count again as the somersault ends.
    /// </summary>
    private const float trick = 2.55f;
    private static readonly int loopTheLoop = Animator.Id("LoopTheLoop");

    /// <summary>The pilot.</summary>
    public MabboTottle tottle;
    public Animator animator;
    public AttachPoint attachPoint;
    public Transform propeller;
    /// <summary>Degrees a second.</summary>
    public float propellerSpeed = 1080;

    private Routine? spinning;

    public event Action? OnLoopTheLoop;

    /// <summary>What both have in common: the hull with its pilot hangs in a look that can turn somersaults. They fly along their own +z.</summary>
    protected static void Furnish(AbstractAircraftCrosser craft, Parts parts, Model hull, Figure pilot, Vector3 seat, Model propeller, Vector3 hub, float pitch)
    {
        var look = parts.Spot("Look");
        // The base class hangs its visibility watcher on this renderer in Awake, so it must be set
        // by then.
        craft.visibiltyRenderer = parts.Add(hull, under: look).Get<MeshRenderer>()!;
        craft.attachPoint = parts.Add<AttachPoint>("Seat", seat, under: look);
        craft.attachPoint.BecomeSeat();
        craft.tottle = parts.Add(pilot.As<MabboTottle>((somebody, _) =>
        {
            somebody.Get<MeshRenderer>()!.ContactShade = 0;
            // Fingers mean the aircraft.
            somebody.Get<CapsuleCollider>()!.Enabled = false;
        }), scale: .8f, under: craft.attachPoint);
        craft.attachPoint.attachedItem = craft.tottle;
        // The tilt sits on the mast, so the propeller can spin about its own z without losing it.
        var mast = parts.Spot("Mast", hub, under: look);
        mast.LocalEulerAngles = new(pitch, 0, 0);
        craft.propeller = parts.Add(propeller, under: mast);
        craft.animator = look.Add<Animator>();
        craft.animator.Repertoire = movements;
        parts.TouchBox(new(0, 1.1f, 0), new(2.2f, 3, 4.6f));
    }

    protected override void StartAppearance(Vector3 start, Vector3 end)
    {
        // The base asks again, but without this check a refused crossing would still wake the
        // craft.
        if (!ShouldCrossScreen()) return;
        Transform.Active = true;
        IsTappable = true;
        StartRoutine(ref spinning, SpinPropellerRoutine());
        attachPoint.Attach(tottle);
        tottle.SetTemporaryObjectOfInterest(mainCam, timeToCrossScreen * .6f, overrideCurrent: true);
        StartRoutine(Utils.DoAfter(timeToCrossScreen * .15f, () => tottle.WaveAt(mainCam)));
        base.StartAppearance(start, end);
    }

    protected virtual IEnumerator SpinPropellerRoutine()
    {
        // Ends once the craft is hidden, so it needs Transform.Active set beforehand and a new
        // start for each crossing.
        while (Transform.IsActive)
        {
            propeller.LocalRotation *= Motion.Euler(0, 0, propellerSpeed * Time.StepSeconds);
            yield return Wait.NextStep;
        }
    }

    protected override void HandleTap()
    {
        RestFromTaps(trick);
        animator.Trigger(loopTheLoop);
        tottle.Celebrate();
        OnLoopTheLoop?.Invoke();
    }

    protected override void PlayLoop() { }
    protected override void StopLoop() { }

    private static readonly Repertoire movements = Movements();

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        all.Add(new Clip("Cruising", 3.2f,
            (look, t) => Show(look, new(0, .16f * Beat.Swing(t), 0), 3 * Beat.Swing(t, late: .2f), 4 * Beat.Swing(t, late: .1f)), loops: true));
        all.Add(new Clip("Looping the loop", trick, (look, t) =>
        {
            // It dips, runs up, and goes once around a wheel in the air.
            float turn = Easing.Sinusoidal.InOut(Beat.Rise(t, .12f, .88f)), dip = Beat.Stay(t, 0, .08f, .12f, .22f), angle = turn * MathF.Tau;
            // A wheel of radius 1.7: with the dip over, half a turn gives height 3.4, z 0 and
            // pitch -180, upside down at the top. A whole turn is back at height 0, with -360
            // looking like 0.
            Show(look, new(0, 1.7f * (1 - MathF.Cos(angle)) - .35f * dip, 1.7f * MathF.Sin(angle)), -360 * turn + 12 * dip, 0);
        }, on: "LoopTheLoop"));
        return all;

        static void Show(Transform look, Vector3 at, float pitch, float roll) => (look.LocalPosition, look.LocalEulerAngles) = (at, new(pitch, 0, roll));
    }
}
