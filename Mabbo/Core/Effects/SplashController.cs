namespace Mabbo.Effects;

/// <summary>A few splashes that take turns wherever something hits the water.</summary>
public class SplashController : Component
{
    /// <summary>The names of the sounds.</summary>
    public enum SplashSoundGroup
    {
        sfx_emb_water_splash_verySmall,
        sfx_emb_water_splash_small,
        sfx_emb_water_splash_medium,
        sfx_emb_water_splash_big,
        sfx_emb_water_splash_veryBig,
    }

    public ITemplate<Splash> splashTemplate;
    public int poolSize = 5;

    private SplashPool splashes = null!;

    public event Action? OnSplash;

    protected override void Awake() => splashes = new(this, splashTemplate, poolSize);

    public void SplashAt(Vector3 splashPos, float magnitude, string splashSound)
    {
        Sounds.Play(splashSound, splashes.Show(splashPos, magnitude));
        OnSplash?.Invoke();
    }
}
