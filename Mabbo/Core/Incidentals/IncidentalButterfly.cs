/*
 * Runs a butterfly as a chain of routines started through one field, flying. Enter starts FlyIn to
 * the target, which passes on to FlyAbout; after each round ChooseNext waits and picks another
 * FlyAbout or Settle. Once settled it stays until a tap sends it back to FlyAbout or Exit starts
 * FlyAway, which hides it and lets Enter work again. The routines move the outer Transform,
 * LateUpdate turns the billboard within it, and the clips move the wings. The target must be set
 * before Enter.
 */
using Mabbo.Audio;

namespace Mabbo.Incidentals;

/// <summary>Flutters in from beside the picture, dances about a point, settles now and then, and flies up when it is tapped.</summary>
public class IncidentalButterfly : AbstractTappable, IEnterIncidental
{
    private static readonly Model body = new("Butterfly", kit =>
    {
        kit.Paint(Palette.Cocoa).At(0, 0, 0).Tube([new(0, -.34f, 0), new(0, 0, -.03f), new(0, .26f, 0)], t => .07f + .03f * MathF.Sin(t * MathF.PI), 8).At(0, .34f, -.02f).Ball(.13f, 4);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa).At(0, 0, 0).Tube(ModelKit.Curve(new(side * .05f, .42f, 0), new(side * .08f, .62f, 0), new(side * .22f, .66f, 0)), .022f, 6).At(side * .23f, .66f, 0).Ball(.045f, 2)
                .Paint(Palette.White).At(side * .05f, .36f, .1f).Ball(.04f, 2);
    });

    /// <summary>Quick wings in the air, slow ones at rest, and a somersault for whoever taps it.</summary>
    private static readonly Repertoire movements = Movements();

    /// <summary>A butterfly as large as a hand. The set gives it the point about which it flies, and places to settle.</summary>
    public static Template<IncidentalButterfly> Of(uint colour, uint spots = Palette.White, string sound = SFX.emb_swish_small) =>
        new("Butterfly", (butterfly, parts) =>
    {
        butterfly.group = parts.Spot("Body");
        butterfly.billboard = parts.Spot("Look", under: butterfly.group);
        var look = parts.Spot("Wings", under: butterfly.billboard);
        parts.Add(body, under: look);
        // The body is child 0 and the wings follow as 1 and 2, side -1 first. Flap reaches them by
        // these numbers, so the order must stay.
        foreach (int side in new[] { -1, 1 }) parts.Add(Wing(colour, spots, side), under: look);
        butterfly.animator = look.Add<Animator>();
        butterfly.animator.Repertoire = movements;
        butterfly.audioPlayer = parts.With<AudioPlayer>();
        butterfly.audioPlayer.oneshotSFX = sound;
        butterfly.group.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.7f, true));
    });

    private const float offset = 1.2f;
    private const float wander = .6f, arc = .12f, restlessness = .75f, secondsAcross = 14;
    /// <summary>Across the picture it shows its face: there a hair's breadth would turn it round and round.</summary>
    private const float away = .1f;

    /// <summary>
    /// These names must match the "when" and "on" of the clips in Movements.
    /// </summary>
    private static readonly int flyingSpeed = Animator.Id("FlyingSpeed"), toIdle = Animator.Id("ToIdle"), tap = Animator.Id("Tap");

    public Animator animator;
    /// <summary>Seen only while it is in the scene.</summary>
    public Transform group;
    public Transform billboard;
    /// <summary>The point about which it flutters.</summary>
    public Transform target;
    /// <summary>So far to the side it flutters on from there, and back again.</summary>
    public float roaming;
    /// <summary>Where it may settle.</summary>
    public List<Transform> landingTargets = [];
    public AudioPlayer audioPlayer;

    private Camera mainCam = null!;
    private Routine? flying;
    private bool isLanded, isFacingLeft;

    public event Action? OnIncidentalLanded;

    /// <summary>
    /// Stays true through FlyAway, so an Enter before it has left the picture does nothing.
    /// </summary>
    public bool IsActive { get; private set; }

    protected override void Start()
    {
        mainCam = Camera.Main;
        // Enter may have come before Start; then the group must stay visible.
        if (!IsActive) group.Active = false;
    }

    protected override void LateUpdate()
    {
        isFacingLeft = group.Forward.Z > away;
        // A world rotation, so the heading that Fly gives the outer Transform does not turn the
        // look edge-on. It faces +z only on a clear heading that way: a forward Z of .05 still
        // leaves it facing -z.
        billboard.Rotation = Motion.LookRotation(isFacingLeft ? Vector3.UnitZ : -Vector3.UnitZ, billboard.Up);
    }

    // Hidden with its scene, it begins anew.
    protected override void OnDisable() => (IsActive, isLanded, group.Active) = (false, false, false);

    public void Enter()
    {
        if (IsActive) return;
        IsActive = true;
        // FlyIn asks for the edge of the picture at once, perhaps before Start has found the
        // camera.
        mainCam ??= Camera.Main;
        group.Active = true;
        StartRoutine(ref flying, FlyIn());
    }

    public void Exit()
    {
        if (!IsActive) return;
        // Taking off it is no longer settled: a tap on its way does not call it back.
        isLanded = false;
        StartRoutine(ref flying, FlyAway());
    }

    protected override void HandleTap()
    {
        animator.Trigger(tap);
        audioPlayer.PlayAudio3D();
        // In flight a tap brings only somersault and sound, and the routine goes on.
        if (!isLanded) return;
        isLanded = false;
        StartRoutine(ref flying, FlyAbout());
    }

    private IEnumerator FlyIn()
    {
        Vector3 start = BesideThePicture(), goal = target.Position;
        // The distance serves as seconds, so 8 units take 8 s. Height eases out while x and z ease
        // in and out: at half time it is half way across but has done about 71 % of its climb,
        // which bends the path.
        return Fly(start, goal, Vector3.Distance(start, goal), t =>
        {
            float along = Easing.Sinusoidal.InOut(t);
            return new(Motion.Lerp(start.X, goal.X, along), Motion.Lerp(start.Y, goal.Y, Easing.Sinusoidal.Out(t)), Motion.Lerp(start.Z, goal.Z, along));
        }, then: () => StartRoutine(ref flying, FlyAbout()));
    }

    private IEnumerator FlyAway()
    {
        Vector3 start = Transform.Position, goal = BesideThePicture();
        return Fly(start, goal, Vector3.Distance(start, goal), t => Vector3.Lerp(start, goal, Easing.Sinusoidal.In(t)),
            then: () => (IsActive, group.Active) = (false, false));
    }

    private IEnumerator FlyAbout()
    {
        // The middle drifts from the target to the full roaming in 14 s and back in the next 14;
        // at 21 s it is half way, returning.
        var middle = target.Position.Add(x: roaming * Motion.PingPong(Time.Now / secondsAcross, 1));
        Vector3 start = Transform.Position, goal = middle + new Vector3(Dice.InCircle() * wander, 0);
        return Fly(start, goal, TimeFor(start, goal), Arc(start, goal), then: ChooseNext, isLevel: true);
    }

    private IEnumerator Settle()
    {
        // Its place may have gone since it chose to rest.
        if (landingTargets.Count == 0)
        {
            StartRoutine(ref flying, FlyAbout());
            yield break;
        }
        Vector3 start = Transform.Position, goal = Dice.Pick(landingTargets).Position;
        animator.Set(flyingSpeed, 1);
        var way = Arc(start, goal);
        yield return Utils.DoActionForDuration(TimeFor(start, goal), t => Transform.Position = way(t));
        // Set only on arrival, so a tap on the way does not break off the landing. Nothing follows
        // this routine, so it rests until a tap or Exit.
        isLanded = true;
        OnIncidentalLanded?.Invoke();
        animator.Set(flyingSpeed, 0);
        animator.Trigger(toIdle);
    }

    private void ChooseNext()
    {
        // A throw of .8 leads to Settle if there is a place, one of .75 or less to another round.
        // Until then it hovers, as FlyingSpeed stays 1.
        if (Dice.Value <= restlessness || landingTargets.Count == 0)
            StartRoutine(ref flying, Utils.DoAfter(Dice.Range(2, 7), () => StartRoutine(ref flying, FlyAbout())));
        else StartRoutine(ref flying, Utils.DoAfter(Dice.Range(2, 5), () => StartRoutine(ref flying, Settle())));
    }

    /// <summary>It looks where it is going.</summary>
    private IEnumerator Fly(Vector3 start, Vector3 goal, float seconds, Func<float, Vector3> way, Action then, bool isLevel = false)
    {
        animator.Set(flyingSpeed, 1);
        var previous = start;
        yield return Utils.DoActionForDuration(seconds, t =>
        {
            // It looks from its last position to the goal. Within .001 of it (1e-6 squared) no
            // useful direction is left, and the old rotation stays.
            var ahead = goal - previous;
            if (isLevel) ahead.Y = 0;
            previous = way(t);
            Transform.SetPlace(previous, ahead.LengthSquared() > 1e-6f ? Motion.LookRotation(ahead) : Transform.Rotation);
        });
        then();
    }

    /// <summary>
    /// The extra height is 0 at both ends and .12 half way, so the flight starts and ends exactly
    /// on the given points.
    /// </summary>
    private static Func<float, Vector3> Arc(Vector3 start, Vector3 goal) =>
        t => Vector3.Lerp(start, goal, Easing.Sinusoidal.InOut(t)) + new Vector3(0, MathF.Sin(MathF.PI * t) * arc, 0);

    /// <summary>
    /// A distance of 1 takes 2.5 s; below .56 it stays at 1.4 s, and from 1.6 on at 4 s.
    /// </summary>
    private static float TimeFor(Vector3 start, Vector3 goal) => Math.Clamp(2.5f * Vector3.Distance(start, goal), 1.4f, 4);

    private Vector3 BesideThePicture() => Dice.Value >= .5f
        ? Utils.ScreenLeftPosition(mainCam, Transform) - new Vector3(offset, 0, 0)
        : Utils.ScreenRightPosition(mainCam, Transform) + new Vector3(offset, 0, 0);

    /// <summary>
    /// Drawn to one side of x 0, which is the hinge about which Flap turns it. The key holds each
    /// value that the drawing uses; a further one would have to join it.
    /// </summary>
    private static Model Wing(uint colour, uint spots, int side) => Model.Shared("Butterfly wing", (colour, spots, side), kit =>
    {
        kit.Paint(colour, .5f).At(side * .42f, .24f, 0, roll: side * 24).Extrude(Outline.Oval(.40f, .33f, 20), .07f, .03f)
            .At(side * .32f, -.22f, 0, roll: side * -24).Extrude(Outline.Oval(.29f, .25f, 18), .07f, .03f);
        kit.Paint(spots, .5f).At(side * .50f, .28f, 0).Extrude(Outline.Circle(.14f, 14), .10f, .03f).At(side * .36f, -.24f, 0).Extrude(Outline.Circle(.09f, 12), .10f, .03f);
    });

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        all.Add(new Clip("Flying", .28f, (look, t) => Flap(look, 34 + 34 * MathF.Sin(t * MathF.Tau), .06f * MathF.Cos(t * MathF.Tau)), when: "FlyingSpeed",
            loops: true));
        all.Add(new Clip("Resting", 2.4f, (look, t) => Flap(look, 36 + 30 * MathF.Sin(t * MathF.Tau)), loops: true));
        all.Add(new Clip("Settling", .5f, (look, t) => Flap(look, 30 * (1 - t)), on: "ToIdle"));
        all.Add(new Clip("Tapped", .9f,
            (look, t) => Flap(look, 34 + 34 * MathF.Sin(t * 5 * MathF.Tau), .5f * MathF.Sin(t * MathF.PI), 360 * Easing.Sinusoidal.InOut(t)), on: "Tap"));
        return all;

        // Opposite signs make the wings mirror each other. Clips that give no rise or turn write
        // 0, which puts the look back in place after a tap.
        static void Flap(Transform look, float open, float rise = 0, float turn = 0)
        {
            (look.LocalPosition, look.LocalEulerAngles) = (new(0, rise, 0), new(0, 0, turn));
            (look.Children[1].LocalEulerAngles, look.Children[2].LocalEulerAngles) = (new(0, -open, 0), new(0, open, 0));
        }
    }
}
