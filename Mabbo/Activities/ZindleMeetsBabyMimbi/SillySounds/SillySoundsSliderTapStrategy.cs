using Mabbo.Touchables;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Each tap lets the slider glide on: to the middle, to the top, to the bottom.</summary>
public class SillySoundsSliderTapStrategy : AbstractTappingStrategy
{
    private const float glideSeconds = .2f;

    /// <summary>Parts of the screen, 0 to 1.</summary>
    public float viewPortUpperBound = 1, viewPortLowerBound;
    /// <summary>Up and down; else from side to side.</summary>
    public bool isVertical = true;
    public string[] audioIds = [SFX.vyb_soundboard_fader_reach_bot, SFX.vyb_soundboard_fader_reach_mid, SFX.vyb_soundboard_fader_reach_top];

    private int tapCount = 1;
    private Routine? glide;

    /// <summary>Where it glides: 0, .5 or 1.</summary>
    public event Action<float>? OnTap;

    public override void Execute()
    {
        Sounds.Play(SFX.vyb_soundboard_fader_touch);
        int stop = tapCount++ % 3;
        float lower = BoundAt(viewPortLowerBound), place = lower + stop * .5f * (BoundAt(viewPortUpperBound) - lower);
        StartRoutine(ref glide, GlideTo(isVertical ? Transform.Position with { Y = place } : Transform.Position with { X = place }, audioIds[stop]));
        OnTap?.Invoke(stop * .5f);
    }

    /// <summary>A finger that takes hold of it is stronger.</summary>
    public void StopGliding() => StopRoutine(ref glide);

    private float BoundAt(float bound)
    {
        var camera = Camera.Main;
        var point = camera.ViewportToWorld(new(bound, bound, Transform.Position.Z - camera.Transform.Position.Z));
        return isVertical ? point.Y : point.X;
    }

    private IEnumerator GlideTo(Vector3 target, string arrival)
    {
        var start = Transform.Position;
        for (float elapsed = 0; elapsed < glideSeconds;)
        {
            elapsed += Time.StepSeconds;
            Transform.Position = Vector3.Lerp(start, target, Math.Clamp(elapsed / glideSeconds, 0, 1));
            yield return Wait.NextStep;
        }
        Sounds.Play(arrival);
        Transform.Position = target;
    }
}
