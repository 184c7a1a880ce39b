namespace Mabbo.Effects;

/// <summary>The moon in the sky of a whole playset: it goes along when the camera travels, and bounces when it is tapped.</summary>
public sealed class SpriteMoon2022 : AbstractTappable
{
    public sealed record AudioVarriables(AudioSource ASource, string MoonClip);

    public static readonly Template<SpriteMoon2022> Template = new("Moon", (moon, parts) =>
    {
        var body = parts.Spot("Body");
        parts.Add(NightSky.SleepyMoon, yaw: 180, under: body);
        moon.animator = body.Add<Animator>();
        moon.animator.Repertoire.Add(new("Bouncing", animationDuration, Bounce, on: "Bounce"));
        moon.audioVarriables = new(parts.With<AudioSource>(), "sfx_emb_sun");
        parts.With<SphereCollider>(ball => ball.Radius = 1.4f);
    });

    private const float animationDuration = 2.4f;

    private static readonly int bounceTrigger = Animator.Id("Bounce");

    public Animator animator;
    public AudioVarriables audioVarriables;

    private bool isAnimating;
    private Vector3 baseCameraOffset, basePosition;

    /// <summary>While the pictures of two scenes pass by, each is looked at from a place of its own.</summary>
    private Vector3 Eye => Camera.Main.ViewOf(Scene).Position;

    protected override void Start()
    {
        basePosition = Transform.Position;
        baseCameraOffset = basePosition - Eye;
    }

    protected override void LateUpdate() => Transform.Position = (Eye + baseCameraOffset) with { Y = basePosition.Y };

    // A bounce that was hidden is over.
    protected override void OnDisable() => isAnimating = false;

    protected override void HandleTap()
    {
        if (isAnimating) return;
        isAnimating = true;
        animator.Trigger(bounceTrigger);
        audioVarriables.ASource.PlayOneShot(audioVarriables.MoonClip);
        StartRoutine(Utils.DoAfter(animationDuration, () => isAnimating = false));
    }

    /// <summary>Three hops, each lower than the one before, with a nod of the cap.</summary>
    private static void Bounce(Transform body, float t)
    {
        float hop = MathF.Abs(MathF.Sin(t * 3 * MathF.PI)) * (1 - t) * (1 - t), squash = MathF.Cos(t * 6 * MathF.PI) * (1 - t) * MathF.Min(1, t * 8);
        body.LocalPosition = new(0, 1.1f * hop, 0);
        body.LocalScale = new(1 + .09f * squash, 1 - .11f * squash, 1);
        body.LocalEulerAngles = new(0, 0, 14 * MathF.Sin(t * 4 * MathF.PI) * (1 - t));
    }
}
