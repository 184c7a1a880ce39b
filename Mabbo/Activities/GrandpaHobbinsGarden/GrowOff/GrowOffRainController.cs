/*
 * Turns a press of the button into one shower. Rain sets off sound, particles, clouds and the
 * pressed picture, and a delayed StopRaining undoes them after the particle system's duration.
 * While isRaining is set, another press only clicks and raises OnButtonPressed.
 */
using Mabbo.UI;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A button that brings clouds and rain over the whole garden.</summary>
public class GrowOffRainController : Component
{
    public Button rainButton;
    /// <summary>It rains as long as this lasts.</summary>
    public ParticleSystem rainParticleSystem;
    public Picture rainPressedSprite, rainButtonSprite;
    public List<GrowOffCloud> clouds = [];

    private bool isRaining;

    public event Action? OnButtonPressed;
    public event Action? OnRainStarted;
    public event Action? OnRainPerformed;

    public bool IsRaining => isRaining;

    protected override void Start() => rainButton.OnClick += Rain;

    public void Rain()
    {
        this.PlayFlat(SFX.tqw_weather_ui_ontap);
        OnButtonPressed?.Invoke();
        if (isRaining) return;
        // Set before OnRainStarted, because ShowRainbow listens to that event and reads IsRaining
        // at once.
        isRaining = true;
        OnRainStarted?.Invoke();
        PlayRainSoundLoop();
        rainParticleSystem.Play();
        foreach (var cloud in clouds) cloud.ShowCloud();
        rainButton.Shows(rainPressedSprite);
        StartRoutine(Utils.DoAfter(rainParticleSystem.Duration, StopRaining));
    }

    public void StopRaining()
    {
        StopRainSoundLoop();
        rainButton.Shows(rainButtonSprite);
        // Cleared before OnRainPerformed, so whoever hears of the end already finds IsRaining
        // false and a new shower possible.
        isRaining = false;
        foreach (var cloud in clouds) cloud.HideCloud();
        OnRainPerformed?.Invoke();
    }

    public void PlayRainSoundLoop() => this.PlayFlat(SFX.tqw_rain_loop);
    public void StopRainSoundLoop() => Sounds.Stop(SFX.tqw_rain_loop);

    public void WobbleButton() => rainButton.Invites();
}
