namespace Mabbo.CampingAdventure;

/// <summary>The evening over the camp: it grows darker while there is singing, the fire lights it, and the cloud brings rain.</summary>
public class CozyCampfireSky : Component
{
    private const float transitionInDuration = .75f, skyChangeDuration = 3, rainTime = 10, fireChange = .4f;
    /// <summary>Small hands tap again and again: all who sit here get away before it is dry.</summary>
    private const float shortestRain = 5;
    /// <summary>The old light fades with all who moved in it: any longer, and one would see them twice.</summary>
    private const float longestFade = .6f;
    /// <summary>What the embers give, and what a full fire does.</summary>
    private const float leastLight = .72f;

    public static readonly Template<ParticleSystem> Rain = new("Rain", (rain, parts) =>
    {
        SceneEffects.Rain(13, 4).Begin(rain, parts);
        rain.PlaysAtOnce = false;
        rain.RateOverTime = 230;
        rain.Lifetime = 1.15f;
        rain.Speed = 7;
        rain.Size = (.2f, .36f);
    });

    /// <summary>The light of the scene with a full fire.</summary>
    public Mood light;
    /// <summary>The sky of the scene.</summary>
    public Picture eveningSkyColor;
    public CozyCampfireRainCloud rainCloud;
    public ParticleSystem rainParticleSystem;
    public CozyCampfireCollectSticksController collectSticksController;
    public CozyCampfire campfire;

    private Picture skyColor;
    /// <summary>The sky and the fire that light the scene now.</summary>
    private (Picture Sky, float Fire) shown;
    private Routine? pendingRainStop;
    private float rainBegan;

    public event Action? OnRainStarted;
    public event Action? OnRainStopped;

    public CozyCampfireRainCloud Cloud => rainCloud;

    protected override void Awake()
    {
        shown = (skyColor = eveningSkyColor, 0);
        campfire.OnFireChanged += HandleOnFireChanged;
        rainCloud.OnTap += HandleRainCloudOnTap;
        collectSticksController.OnAllSticksCollected += HandleOnAllSticksCollected;
    }

    public void TransitionIn()
    {
        pendingRainStop?.Stop();
        ChangeSkyColor(transitionInDuration, eveningSkyColor);
    }

    public void TransitionInComplete() => rainCloud.SetUp();

    /// <summary>The shower ends unheard.</summary>
    public void TransitionOut()
    {
        Sounds.Stop(SFX.cmp_rain_loop);
        rainParticleSystem.Stop();
        pendingRainStop?.Stop();
    }

    public void ChangeSkyColor(float duration, Picture color)
    {
        skyColor = color;
        Light(campfire.CurrentFireLevel, MathF.Min(duration, longestFade));
    }

    public void HandleTimeOut() => rainCloud.Wobble();

    private void HandleOnFireChanged(float level) => Light(level, fireChange);

    private void Light(float fire, float seconds)
    {
        if (shown == (skyColor, fire)) return;
        shown = (skyColor, fire);
        Scene.Dissolve(Lit(light with { Backdrop = skyColor }, fire), seconds);
    }

    private void HandleOnAllSticksCollected()
    {
        if (rainCloud.sceneCheckObject.IsActiveScene) rainCloud.FlyAcross();
    }

    private void HandleRainCloudOnTap(ITouchable touchable)
    {
        if (rainParticleSystem.IsPlaying)
        {
            if (Time.Now - rainBegan < shortestRain) return;
            pendingRainStop?.Stop();
            StopRain();
            return;
        }
        rainBegan = Time.Now;
        rainParticleSystem.Play();
        OnRainStarted?.Invoke();
        this.PlayFlat(SFX.cmp_brick_cloud_rain);
        this.PlayFlat(SFX.cmp_rain_loop);
        StartRoutine(ref pendingRainStop, Utils.DoAfter(rainTime, StopRain));
    }

    private void StopRain()
    {
        rainParticleSystem.Stop();
        Sounds.FadeOut(SFX.cmp_rain_loop, seconds: .6f);
        OnRainStopped?.Invoke();
        ChangeSkyColor(skyChangeDuration, eveningSkyColor);
    }

    /// <summary>The fire is the brightest light; lanterns do not flicker and shine as they are.</summary>
    public static Mood Lit(Mood light, float fire) => light with
    {
        Lamps = [.. light.Lamps.Select(lamp => lamp.Flicker == 0 ? lamp
            : lamp with { Colour = lamp.Colour * Motion.Lerp(leastLight, 1, fire), Halo = lamp.Halo * Motion.Lerp(.5f, 1, fire) })],
    };
}
