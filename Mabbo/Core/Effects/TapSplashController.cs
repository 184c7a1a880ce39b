/*
 * Turns taps on any of the listed waters into medium splashes of slightly varied size, at the
 * point of the finger.
 */
namespace Mabbo.Effects;

/// <summary>Water that splashes wherever it is tapped: a pond, a bath.</summary>
public sealed class TapSplashController : SplashController
{
    public List<MabboTouchInput> tappables = [];

    protected override void Awake()
    {
        // First, as it makes the pool that SplashAt draws from.
        base.Awake();
        foreach (var water in tappables) water.OnTouch += HandleTouch;
    }

    private void HandleTouch(Finger? finger, float value, MabboTouchInputType kind)
    {
        if (kind == MabboTouchInputType.Tap && finger != null) SplashAt(finger.Point, Dice.Range(.8f, 1), nameof(SplashSoundGroup.sfx_emb_water_splash_medium));
    }
}
