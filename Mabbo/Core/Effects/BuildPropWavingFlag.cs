/*
 * A tap makes spinGroup swing about its upright axis and settle again within 2.4 seconds, provided
 * the prop is attached.
 */
namespace Mabbo.Effects;

/// <summary>A flag that waves when its placed brick is tapped.</summary>
public class BuildPropWavingFlag : Component
{
    private const float rotationDuration = 2.4f, distance = 90;

    public Transform spinGroup;

    private BaseProp prop = null!;

    protected override void Awake()
    {
        prop = Get<BaseProp>()!;
        prop.OnTap += HandleTap;
    }

    protected override void OnDestroy()
    {
        Tween.KillAll(spinGroup);
    }

    protected virtual void HandleTap(ITouchable touchable) => WaveFlag();

    protected virtual void WaveFlag()
    {
        if (!prop.IsAttached) return;
        PlaySound();
        // A punch returns to the rotation it started from, so a second tap must first clear the
        // old swing, or the flag would stay askew.
        Tween.KillAll(spinGroup);
        spinGroup.LocalRotation = Quaternion.Identity;
        spinGroup.PunchRotation(new(0, -distance, 0), rotationDuration, vibrato: 2);
    }

    protected virtual void PlaySound() { }
}
