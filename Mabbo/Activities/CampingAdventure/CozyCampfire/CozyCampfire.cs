namespace Mabbo.CampingAdventure;

/// <summary>The fire in the middle of the camp: each stick makes it larger, a tap makes it blaze, and it ducks below whoever hangs over it.</summary>
public class CozyCampfire : AbstractTappable
{
    /// <summary>What flies up when a stick falls into the flames.</summary>
    private static readonly Template<ParticleSystem> sparkle = new("Burnt stick", (sparks, parts) =>
    {
        SceneEffects.Sparks.Begin(sparks, parts);
        sparks.PlaysAtOnce = false;
        sparks.Loops = false;
        sparks.RateOverTime = 0;
        sparks.Bursts = [(0, 26)];
        sparks.Speed = (2.6f, 5.4f);
        sparks.Angle = 46;
        sparks.Gravity = 3;
        sparks.Lifetime = (.7f, 1.5f);
    });

    public static readonly Template<CozyCampfire> Template = new("Campfire", (fire, parts) =>
    {
        for (int i = 0; i < 10; i++)
        {
            var a = Outline.Angle(i * MathF.Tau / 10);
            parts.Add(Stones.Rock(.5f + .1f * (i % 2)), new(a.X * 1.45f, .05f, a.Y * 1.15f), yaw: i * 77);
        }
        for (int i = 0; i < 4; i++) parts.Add(Stones.Log(1.5f, .17f), new(0, .05f, 0), yaw: i * 90 + 29);
        fire.fireTransform = parts.Spot("Flame", new(0, .25f, 0));
        parts.Add(SceneEffects.Fire, yaw: 180, under: fire.fireTransform);
        fire.smokeParticleSystem = parts.Add(SceneEffects.Smoke(), new(.1f, 0, .3f));
        fire.sparksParticleSystem = parts.Add(SceneEffects.Sparks, new(0, .7f, 0));
        fire.disappearStickParticleSystem = parts.Add(sparkle, new(0, .8f, -.2f));
        parts.TouchBox(new(0, 1.1f, 0), new(3, 2.4f, 2.2f));
    });

    private const float fireDuration = 1.5f, fireScaleIncrement = .2f, growing = 2;
    private const float embers = 1.5f, glowing = 5, blazing = 26, smoking = 9;
    private const float blazeSize = .35f, blazeTime = .9f;
    /// <summary>Out of the flames, near the tip of the largest.</summary>
    private const float smokeHeight = 2;
    /// <summary>So near its flames would lick at somebody's tail; so much of them goes out of his way, and so quickly.</summary>
    private const float tailsLength = 2.3f, ducked = .85f, ducking = .25f;
    private const int musicLayers = 5;
    /// <summary>Who stands in there seems to stand in the fire.</summary>
    private const float besideFlames = 1.5f, behindFlames = 5;

    public ParticleSystem smokeParticleSystem, sparksParticleSystem, disappearStickParticleSystem;
    /// <summary>Its size is that of the fire.</summary>
    public Transform fireTransform;
    public CozyCampfireCollectSticksController stickController;
    public List<CozyCampfireTottle> family = [];
    public float maximumFireSize = 1;

    private float currentFireLevel, size, blaze, duck;
    private int currentMusicLayer;
    private Routine? flameScale, blazes;

    /// <summary>It burns higher, or has gone out.</summary>
    public event Action<float>? OnFireChanged;

    public bool HasFire { get; private set; }
    public float CurrentFireLevel => currentFireLevel;
    public bool IsBefore(Vector3 place) => place - Transform.Position is var way && MathF.Abs(way.X) < besideFlames && way.Z is > 0 and < behindFlames;

    protected override void Start()
    {
        (smokeParticleSystem.RateOverTime, sparksParticleSystem.RateOverTime) = (0, embers);
        stickController.OnStickCollected += HandleOnStickCollected;
        ShowFlame();
    }

    protected override void Update()
    {
        float wanted = 0;
        foreach (var one in family)
            if (one.HangsAt(Transform.Position, tailsLength)) wanted = ducked;
        if (duck == wanted) return;
        duck = Motion.MoveTowards(duck, wanted, Time.StepSeconds / ducking);
        ShowFlame();
    }

    private void HandleOnStickCollected() => AddFuel();

    protected override void HandleTap()
    {
        if (HasFire) StartRoutine(ref blazes, Blaze());
    }

    public void AddFuel()
    {
        disappearStickParticleSystem.Play();
        // The cap is read before the stick goes in: a fire just below it flares over once.
        currentFireLevel = currentFireLevel < maximumFireSize ? currentFireLevel + fireScaleIncrement : maximumFireSize;
        if (!Sounds.IsPlaying(SFX.rem_campfire_burning_loop, Transform)) Sounds.Play(SFX.rem_campfire_burning_loop, Transform);
        IncreaseMusicLayer();
        StartFireAnimation(currentFireLevel);
    }

    public void StartFireAnimation(float fireScale)
    {
        HasFire = true;
        sparksParticleSystem.RateOverTime = glowing;
        StartRoutine(ref flameScale, FlameScale(fireScale));
        OnFireChanged?.Invoke(currentFireLevel);
    }

    /// <summary>The rain puts it out.</summary>
    public void StopFireAnimation()
    {
        Sounds.Stop(SFX.rem_campfire_burning_loop, Transform);
        (currentMusicLayer, currentFireLevel) = (0, 0);
        if (HasFire) StartRoutine(ref blazes, Hiss());
        HasFire = false;
        sparksParticleSystem.RateOverTime = 0;
        StartRoutine(ref flameScale, FlameScale(0));
        OnFireChanged?.Invoke(0);
    }

    /// <summary>The more it burns, the fuller is the music.</summary>
    public void IncreaseMusicLayer()
    {
        if (!GlobalAudio.ShouldPlayBackgroundMusic) return;
        currentMusicLayer = Math.Min(currentMusicLayer + 1, musicLayers);
        Sounds.Announce($"campfire_flame_level_0{currentMusicLayer}", Transform);
    }

    private IEnumerator FlameScale(float target)
    {
        float start = size;
        return Utils.DoActionForDuration(growing, t =>
        {
            size = Motion.Lerp(start, target, t);
            ShowFlame();
        });
    }

    private IEnumerator Blaze()
    {
        Sounds.Play(SFX.rem_campfire_fire_blaze, Transform);
        (smokeParticleSystem.RateOverTime, sparksParticleSystem.RateOverTime) = (smoking, blazing);
        yield return Utils.DoActionForDuration(blazeTime, t =>
        {
            blaze = blazeSize * MathF.Sin(MathF.PI * Easing.Sinusoidal.Out(t));
            ShowFlame();
        });
        yield return Wait.Seconds(fireDuration - blazeTime);
        (smokeParticleSystem.RateOverTime, sparksParticleSystem.RateOverTime) = (0, glowing);
    }

    private IEnumerator Hiss()
    {
        blaze = 0;
        smokeParticleSystem.RateOverTime = smoking;
        yield return Wait.Seconds(fireDuration * 2);
        smokeParticleSystem.RateOverTime = 0;
    }

    private void ShowFlame()
    {
        // A small flame is already as wide as the wood.
        float left = size * (1 - duck), width = MathF.Sqrt(left), height = left * (1 + blaze);
        fireTransform.LocalScale = new Vector3(width * (1 + blaze / 3), height, width);
        fireTransform.Active = size > 0;
        var smoke = smokeParticleSystem.Transform;
        smoke.LocalPosition = smoke.LocalPosition with { Y = fireTransform.LocalPosition.Y + smokeHeight * height };
    }
}
