/*
 * Counts the baby's joy in four steps and shows each as a heart that swells and rises. GrowHeart
 * moves the count on, tells its listeners, plays the sound and runs a sequence; EndGrowth then
 * hides the heart again and, on the fourth step, sets off the rain. HeartSize outlasts each
 * showing, while isGrowing bars a second one meanwhile.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's happiness: a heart that rises over it, larger each time, and bursts into a rain of hearts the fourth time.</summary>
public sealed class EntertainingMimbiHeartController : Component
{
    /// <summary>
    /// Must equal the number of steps, because HeartSize is used as an index into them.
    /// </summary>
    private const int HEART_MAX_SIZE = 4;
    private static readonly Vector3 asleep = new(0, 1.5f, 0), awake = new(0, 2.05f, 0);
    // The first one is the last step: it bursts.
    private static readonly (string Sound, float Size)[] steps =
        [(SFX.vyb_heart_level04, 1), (SFX.vyb_heart_level01, .33f), (SFX.vyb_heart_level02, .66f), (SFX.vyb_heart_level03, .8f)];

    private static readonly Model heart = new("Heart", kit => kit.Paint(Palette.Berry, .9f, .18f).At(0, 0, 0).Extrude(Outline.Heart(1.05f), .62f, .28f, 5));

    public static readonly Template<EntertainingMimbiHeartController> Template = new("Heart of happiness", (controller, parts) =>
    {
        controller.heartTransform = parts.Spot("Heart", asleep);
        parts.Add(heart, under: controller.heartTransform);
        // Invisible until it first grows; EndGrowth brings it back to this state.
        controller.heartTransform.LocalScale = Vector3.Zero;
        controller.heartGrowParticles = parts.Add(LoveHearts.Template, awake);
        controller.heartConfetti = parts.Add(SceneEffects.Confetti, awake);
        var burst = controller.heartBurstParticles = parts.Add<ParticleSystem>("Rain of hearts", awake);
        (burst.Mesh, burst.Colours) = (LoveHearts.Heart.Mesh, [Palette.Berry, Palette.Pink, Palette.Coral, Palette.White]);
        burst.PlaysAtOnce = false;
        burst.Loops = false;
        burst.Duration = .3f;
        burst.RateOverTime = 0;
        burst.Bursts = [(0, 40)];
        burst.Source = Source.Ball;
        burst.Reach = new(.7f);
        burst.Angle = 180;
        burst.Speed = (2.5f, 8);
        burst.Size = (.4f, .75f);
        burst.Lifetime = (1.6f, 2.8f);
        burst.Gravity = 2.6f;
        burst.Drag = .6f;
        burst.Turn = (-25, 25);
        burst.Spin = (-60, 60);
    });

    public Transform heartTransform;
    public ParticleSystem heartBurstParticles, heartConfetti, heartGrowParticles;

    private bool isGrowing;

    public event Action? OnHeartGrow, OnHeartBurst;

    /// <summary>0 to 3; 0 is the one that bursts.</summary>
    public int HeartSize { get; set; }

    /// <summary>One heart at a time.</summary>
    public void GrowHeart()
    {
        if (isGrowing) return;
        isGrowing = true;
        // Runs 1, 2, 3, 0 and round again, so the fourth call gives 0, the burst. It changes
        // before OnHeartGrow is raised, and listeners read the new size.
        HeartSize = (HeartSize + 1) % HEART_MAX_SIZE;
        OnHeartGrow?.Invoke();

        var (sound, size) = steps[HeartSize];
        bool bursts = HeartSize == 0;
        this.PlayFlat(sound);
        if (!bursts) heartGrowParticles.Play();
        // Swells for 1.25 s while it rises, shrinks slowly, then jumps up a little. At step 1 the
        // scale goes .33, .231, .355 in 2.25 s; the burst goes 1, .75, 1.05 in 2.4 s.
        new Sequence(this)
            .Append(heartTransform.ScaleTo(size, 1.25f, Ease.OutExpo))
            .Join(heartTransform.LocalMoveTo(awake, .75f, Ease.Linear))
            .Append(heartTransform.ScaleTo(size * (bursts ? .75f : .7f), bursts ? 1 : .9f, Ease.Linear))
            .Append(heartTransform.ScaleTo(size * (bursts ? 1.05f : 1.075f), bursts ? .15f : .1f, Ease.Linear))
            .OnComplete(() => EndGrowth(bursts));
    }

    private void EndGrowth(bool bursts)
    {
        (heartTransform.LocalScale, heartTransform.LocalPosition) = (Vector3.Zero, asleep);
        if (bursts)
        {
            heartBurstParticles.Play();
            heartConfetti.Play();
            OnHeartBurst?.Invoke();
            this.PlayFlat(SFX.vyb_heart_rain);
        }
        // Released last: a listener to OnHeartBurst that calls GrowHeart at once is still turned
        // away.
        isGrowing = false;
    }
}
