/*
 * Runs the boat at the quay from its first bounce to its way out of the picture. A tap or a
 * passenger calls one of the bounce methods, which move only the inner pivot; Exit casts off,
 * starts the wake, books the change of scene and lets DriveOff move the whole boat step by step.
 * SetResetElement has to be called before the play, so that ResetElement can bring back the first
 * place and undo everything that Exit began. The template does not set mooring or textureScroller:
 * whoever sets up the scene must do so before Exit or ResetElement.
 */
namespace Mabbo.BoatTrip;

/// <summary>The boat at the quay. It bounces when it is tapped or somebody jumps aboard; when it is full, it drives off to the right.</summary>
public class SetSailBoat : AbstractTappable, IResetable
{
    /// <summary>A part of the wake, and how dense it is at full speed.</summary>
    public record ParticleGroup(ParticleSystem PSystem, float rateOverTime);

    public static readonly Template<SetSailBoat> Template = new("Boat", (boat, parts) =>
    {
        // The animator sits on the hull and the bounce moves a part below it, so both can go on at
        // once without overwriting each other's position.
        var hull = parts.Spot("Hull");
        boat.animator = hull.Add<BoatAnimator>();
        boat.tappablePivot = parts.Spot("Bounces", under: hull);
        parts.Add(TripBoat.Hull, under: boat.tappablePivot);
        parts.TouchBox(TripBoat.Aboard(.3f, 1.6f, 0), new(2.2f, 3.2f, 9.6f));
        boat.rearParticleSystems = [new(parts.Add(BoatSpray.Wake, TripBoat.Aboard(-4.6f, .1f, 0)), 16)];
        boat.boostParticleSystems =
            [.. new[] { -1, 1 }.Select(side => new ParticleGroup(parts.Add(BoatSpray.Bow, TripBoat.Aboard(4.3f, .3f, side * .7f)), 22))];
        boat.characterSpalshParticleSystem = parts.Add(BoatSpray.Ring, TripBoat.Aboard(.4f, .1f, -1.7f));
        boat.tapSpalshParticleSystem = parts.Add(BoatSpray.Ring, TripBoat.Aboard(-1.5f, .1f, -1.7f));
    });

    /// <summary>
    /// The ends of the deck along the boat's own z, as IsUnder measures them.
    /// </summary>
    private const float stern = -4.6f, bow = 5.5f;
    private const float bounceTime = .6f, bounceHeight = .65f, castingOff = .35f, transitionDelay = 3, topSpeed = 3;
    /// <summary>
    /// The same .1 that DriveOff adds to its speed, so the sea does not jump when the boat sets
    /// off.
    /// </summary>
    private static readonly Vector2 idleWater = new(.1f, 0);

    public Animator animator;
    /// <summary>The part that bounces.</summary>
    public Transform tappablePivot;
    /// <summary>The sea, which runs past as fast as the boat drives.</summary>
    public TextureScroller textureScroller;
    /// <summary>The rope that holds it; somebody casts it off.</summary>
    public Transform mooring;
    /// <summary>
    /// Each system keeps its full rate beside it, because the live rate is set to 0 on a reset and
    /// grows from 0 while driving off.
    /// </summary>
    public List<ParticleGroup> rearParticleSystems = [], boostParticleSystems = [];
    public ParticleSystem characterSpalshParticleSystem, tapSpalshParticleSystem;
    /// <summary>Down into the water, up out of it, and to rest.</summary>
    public Curve bounceCurve = new((0, 0), (.18f, -.5f), (.48f, .42f), (.75f, -.14f), (1, 0));

    private readonly int isDriving = Animator.Id("IsDriving");
    private readonly int boostLayer = 1;
    /// <summary>
    /// Read once in Start. Bounces are measured from it, so it must be the place at rest.
    /// </summary>
    private Vector3 baseTappablePivotPosition;
    /// <summary>
    /// Lets Exit act once until the next reset; a second call would book the change of scene twice.
    /// </summary>
    private bool isExiting;
    private Routine? bounce;
    /// <summary>
    /// Null until SetResetElement is called; a reset then leaves the boat where it is.
    /// </summary>
    private Remembered? atFirst;

    protected override void Start()
    {
        baseTappablePivotPosition = tappablePivot.LocalPosition;
        animator.Set(isDriving, false);
        animator.SetLayerWeight(boostLayer, 0);
    }

    // A full boat sails instead.
    protected override void HandleTap()
    {
        // With no scene at all the pattern also matches, so the boat still bounces.
        if (SetSailSceneController.Instance is not { IsFullyLoaded: true }) BounceTap();
    }

    /// <summary>What falls from the finger falls on the deck.</summary>
    public bool IsUnder(Finger finger)
    {
        var place = Transform.Position;
        // A finger that misses the plane gives false. The point is compared in the boat's own
        // space, so the test still holds when the boat is moved or turned.
        return finger.TryGetPointOn(GeometryClasses.PlaneFacingViewer(place), ref place)
            && Transform.ToLocal(place) is { Y: > TripBoat.Deck, Z: > stern and < bow };
    }

    public void BounceTap() => Bounce(tapSpalshParticleSystem);
    public void BounceCharacter() => Bounce(characterSpalshParticleSystem);
    // Waits for its first user.
    public void CharacterSplash() => BounceCharacter();

    public void Exit()
    {
        if (isExiting) return;
        isExiting = true;
        IsTappable = false;
        // The rope slips back to its bollard.
        mooring.ScaleTo(0, castingOff, Ease.InQuad);
        foreach (var group in rearParticleSystems) Play(group, group.rateOverTime);
        // Counts from now and does not wait for the boat to be out of sight.
        StartRoutine(Utils.DoAfter(transitionDelay, () => SetSailSceneController.Instance?.AutomaticTransition()));
        StartRoutine(DriveOff());
    }

    public void SetParticleSystem(ParticleSystem system, float rate) => system.RateOverTime = rate;

    public void SetResetElement() => atFirst = new(Transform);

    public void ResetElement()
    {
        isExiting = false;
        // Must come before the values are put back: a running DriveOff would go on moving the
        // boat, and the booked change of scene would still happen.
        StopAllRoutines();
        tappablePivot.LocalPosition = baseTappablePivotPosition;
        foreach (var group in rearParticleSystems.Concat(boostParticleSystems))
        {
            SetParticleSystem(group.PSystem, 0);
            group.PSystem.Stop();
        }
        atFirst?.Restore();
        IsTouchable = IsTappable = true;
        // Stopped first, or a rope that is still slipping away would go on shrinking after its
        // size is restored.
        Tween.KillAll(mooring);
        mooring.LocalScale = Vector3.One;
        animator.SetLayerWeight(boostLayer, 0);
        animator.Set(isDriving, false);
        textureScroller.SetScrollSpeed(idleWater);
    }

    private void Bounce(ParticleSystem splash)
    {
        splash.Play();
        Sounds.Play(SFX.bot_boat_bounce, Transform);
        // The place is always set from the rest position and never added up, so bounces cannot
        // drift. The curve ends at 0, back at rest; its lowest point is -.5 * .65 = -.33, after
        // about .11 seconds.
        StartRoutine(ref bounce,
            Utils.DoActionForDuration(bounceTime,
                t => tappablePivot.LocalPosition = baseTappablePivotPosition + Vector3.UnitY * (bounceCurve.At(t) * bounceHeight)));
    }

    private void Play(ParticleGroup group, float rate)
    {
        SetParticleSystem(group.PSystem, rate);
        group.PSystem.Play();
    }

    private IEnumerator DriveOff()
    {
        // Worked out once, before the boat turns and moves, so the goal stays fixed during the
        // drive.
        float end = Utils.RightOfPicture(Transform, Transform.Position).X;
        Vector3 start = Transform.EulerAngles, target = new(0, 90, 0);
        animator.Set(isDriving, true);
        // Started with a rate of 0; the loop below lets the spray at the bow grow with the drive.
        foreach (var group in boostParticleSystems) Play(group, 0);
        for (float elapsed = 0; Transform.Position.X < end; elapsed += Time.StepSeconds)
        {
            // t reaches 1 after two seconds, and by then the turn is done. After one second t is
            // .5 and the speed 1 - cos(45°) = .29: the boat makes .88 units a second and the sea
            // scrolls at .39.
            float t = elapsed * .5f, speed = Easing.Sinusoidal.In(t);
            Transform.EulerAngles = Vector3.Lerp(start, target, Math.Clamp(t, 0, 1));
            animator.SetLayerWeight(boostLayer, t);
            // Along the world's x and not the boat's own axis, so it heads for the right edge even
            // while it is still turning.
            Transform.Position += Vector3.UnitX * (topSpeed * speed * Time.StepSeconds);
            textureScroller.SetScrollSpeed(new(speed + .1f, 0));
            foreach (var group in boostParticleSystems) SetParticleSystem(group.PSystem, t * group.rateOverTime);
            yield return Wait.NextStep;
        }
    }
}
