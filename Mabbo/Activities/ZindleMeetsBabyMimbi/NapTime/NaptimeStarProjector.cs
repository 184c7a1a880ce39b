/*
 * Lets a tap switch the stars on the wall on and off. Template builds the lamp but leaves stars
 * and curtains to be set from outside, and stars must be there before Start, which already hides
 * and scales them. TurnOnProjector and TurnOffProjector go through Shine, the only writer of
 * isTurnedOn, and raise their events last, so listeners such as the scene's light read the new
 * state. The sound loops depend on visibility as well as on the switch.
 */
using Mabbo.Audio;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A lamp that fills the dark room with stars. Whoever switches it on by day draws the curtains too.</summary>
public sealed class NaptimeStarProjector : BaseProp, INaptimeInteractable, IVisibilityChangeHandler
{
    private const uint starlight = 0xFFF0A8;

    /// <summary>
    /// Static fields are initialised in the order they stand, so projection has to come before
    /// Stars, which takes its value from it.
    /// </summary>
    private static readonly Model
        brick = new("Star projector", kit =>
        {
            kit.Paint(Palette.Navy, .6f).At(0, .28f, 0).Box(1.5f, .56f, 1.2f, .16f, 3);
            foreach (int side in new[] { -1, 1 }) kit.At(side * .5f, .56f, .32f).Cylinder(.17f, .12f, .04f, 16);
            kit.Paint(Palette.Sunflower, .5f).At(0, .28f, .6f).Extrude(Outline.Star(.2f), .1f, .04f, 1);
        }),
        dome = new("Dome", kit => kit.Paint(0xB9C6F4, .9f).At(0, .56f, -.05f).Ball(.5f, .5f, .5f, 7).Paint(Palette.Butter, .6f).At(0, 1.18f, -.05f).Extrude(Outline.Star(.3f), .2f, .08f, 2)),
        shiningDome = new("Shining dome", kit => kit.Paint(0xCFE0FF, .9f, glow: .75f).At(0, .56f, -.05f).Ball(.5f, .5f, .5f, 7)
            .Paint(starlight, .6f, glow: .95f).At(0, 1.18f, -.05f).Extrude(Outline.Star(.3f), .2f, .08f, 2)),
        spark = new("Spark", kit => kit.Paint(Palette.White, .4f, glow: 1).Tinted().At(0, 0, 0).Extrude(Outline.Star(.5f), .15f, .05f, 1)),
        // Around the middle of the wall, one unit wide to each side.
        projection = new("Projected stars", kit =>
        {
            // A sunflower spiral: each star is turned from the last by the golden angle in
            // radians, and the square root keeps the outer ones from thinning out. The radius runs
            // from about .22 for the first to about 1.02 for the last, which leaves the middle
            // free.
            for (int i = 0; i < 110; i++)
            {
                float far = .16f + .86f * MathF.Sqrt((i + .5f) / 110), size = .018f + .024f * (i * .618f % 1);
                var at = far * Outline.Angle(i * 2.39996f);
                // The test for 5 comes first, so star 35 gets the first colour although 7 divides
                // it too.
                kit.Paint(i % 5 == 0 ? 0xBFD4FFu : i % 7 == 0 ? 0xFFC8DCu : starlight, .3f, glow: 1).At(at.X, at.Y, 0, roll: i * 47).Extrude(Outline.Star(size), .004f, .0015f, 1);
            }
        });

    public static readonly Template<NaptimeStarProjector> Template = new("Star projector", (projector, parts) =>
    {
        var look = parts.Spot("Look");
        parts.With<InHand>(held => (held.look, held.place) = (look, new(0, -.6f, .1f)));
        // The brick reports visibility because Shine never hides it, unlike the two domes.
        projector.visibilityRenderer = parts.Add(brick, under: look).Get<Renderer>()!;
        (projector.darkDome, projector.lightDome) = (parts.Add(dome, under: look), parts.Add(shiningDome, under: look));
        // On both sides they rise past the face of whoever holds it.
        projector.glowParticleSystem = Rise("Glow", side: -1, rate: 1.2f, size: (.2f, .34f), speed: (.7f, 1.1f));
        projector.sparklesParticleSystem = Rise("Sparkles", side: 1, rate: 3, size: (.08f, .16f), speed: (1.2f, 2.2f));
        (projector.holdPosition, projector.dragRotation, projector.draggingPlane) = (HoldPosition.BothHands, new(0, 180, 0), new(0, 0, NapTimeSet.FRONT));
        parts.TouchBox(new(0, .75f, 0), new(1.6f, 1.7f, 1.2f));
        foreach (string loop in new[] { SFX.vyb_starlight_projection_loop_01, SFX.vyb_starlight_projection_loop_02 })
            projector.audioLoops.Add(parts.With<AudioPlayer>(player => player.oneshotSFX = loop));

        // Builds one fountain beside the lamp; side is -1 or 1 and mirrors both start and slant.
        // For side 1 it starts at (.8, .9, 0) and rises along about (.45, .89, 0).
        ParticleSystem Rise(string name, int side, float rate, Spread size, Spread speed)
        {
            var stars = parts.Add<ParticleSystem>(name, new(side * .8f, .9f, 0), under: look);
            stars.Direction = Vector3.Normalize(new(side * .5f, 1, 0));
            stars.Mesh = spark.Mesh;
            stars.Colours = [starlight, 0xBFD4FF, 0xFFC8DC];
            // Stays still until TurnOnProjector plays it.
            stars.PlaysAtOnce = false;
            stars.RateOverTime = rate;
            stars.Size = size;
            stars.Speed = speed;
            stars.Angle = 12;
            stars.Lifetime = (1.6f, 2.6f);
            stars.Spin = (-60, 60);
            stars.Drag = .3f;
            stars.SizeOverLife = new Curve((0, 0), (.2f, 1), (.7f, 1), (1, 0));
            return stars;
        }
    });

    /// <summary>What it throws onto the wall: it belongs to the room.</summary>
    public static readonly Model Stars = projection;

    /// <summary>
    /// narrow and wide are the screen aspects between which SetStarsScale blends; turnSpeed is in
    /// degrees per second, one round in 150 seconds.
    /// </summary>
    private const float narrow = 1.3f, wide = 2.3f, turnSpeed = 2.4f;

    public ParticleSystem glowParticleSystem, sparklesParticleSystem;
    public Transform stars;
    public Transform darkDome, lightDome;
    public NaptimeCurtains curtains;
    public Renderer visibilityRenderer;
    public List<AudioPlayer> audioLoops = [];
    /// <summary>How large the stars are on a narrow and on a wide screen.</summary>
    public Vector3 scaleA = new(10, 10, 5), scaleB = new(14, 14, 5);

    private bool isTurnedOn;

    public event Action? OnTapReactionStarted;
    public event Action? OnTapReactionCancelled;

    public bool IsTurnedOn => isTurnedOn;
    public bool CanBeUsed => !isTurnedOn;

    protected override void Start()
    {
        base.Start();
        Shine(false);
        SetStarsScale();
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
    }

    protected override void Update()
    {
        if (isTurnedOn) stars.LocalEulerAngles = stars.LocalEulerAngles with { Z = stars.LocalEulerAngles.Z + turnSpeed * Time.StepSeconds };
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        if (isTurnedOn) TurnOffProjector();
        else TurnOnProjector();
        Sounds.Play(SFX.emb_brick_click, this);
    }

    /// <summary>
    /// Raises OnTapReactionCancelled even if the lamp was off already.
    /// </summary>
    public void Reset()
    {
        TurnOffProjector();
        if (IsAttached) Release();
    }

    public void TimeOut()
    {
        this.PlayFlat(SFX.emb_prompt);
        this.Wobble();
    }

    /// <summary>
    /// On coming back into view the loops resume only if the lamp is still on.
    /// </summary>
    public void HandleVisibilityChanged(bool isVisible) => PlayLoops(isVisible && isTurnedOn);

    private void TurnOnProjector()
    {
        if (curtains.IsOpen) curtains.ToggleCurtains(false);
        // The screen's shape may have changed since Start.
        SetStarsScale();
        Shine(true);
        PlayLoops(true);
        glowParticleSystem.Play();
        sparklesParticleSystem.Play();
        OnTapReactionStarted?.Invoke();
    }

    private void TurnOffProjector()
    {
        PlayLoops(false);
        Shine(false);
        glowParticleSystem.Stop(clear: true);
        sparklesParticleSystem.Stop(clear: true);
        OnTapReactionCancelled?.Invoke();
    }

    private void Shine(bool value)
    {
        isTurnedOn = value;
        stars.Active = lightDome.Active = value;
        darkDome.Active = !value;
    }

    /// <summary>
    /// Stopping is unconditional; starting needs a shown lamp and passes over a loop that is
    /// already playing, so repeated calls do not start it twice.
    /// </summary>
    private void PlayLoops(bool value)
    {
        foreach (var loop in audioLoops)
        {
            if (!value) loop.StopAudio2D();
            else if (this.IsShown && !loop.IsPlaying2D()) loop.PlayAudio2D();
        }
    }

    /// <summary>
    /// An aspect of 1.8 lies halfway, (1.8 - 1.3) / 1 = .5, and gives (12, 12, 5) with the default
    /// scales; beyond either end the clamp holds the nearer scale.
    /// </summary>
    private void SetStarsScale() => stars.LocalScale = Vector3.Lerp(scaleA, scaleB, Math.Clamp((Screen.Aspect - narrow) / (wide - narrow), 0, 1));
}
