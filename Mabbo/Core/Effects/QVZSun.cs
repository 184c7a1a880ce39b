using Mabbo.Audio;
using Mabbo.UI;

namespace Mabbo.Effects;

/// <summary>The sun in the sky: a tap makes it laugh, and its rays dance.</summary>
public sealed class QVZSun : AbstractTappable
{
    /// <summary>Four units wide.</summary>
    public static readonly Template<QVZSun> Template = new("Sun", (sun, parts) =>
    {
        sun.spriteFrames = [.. Enumerable.Range(0, 4).Select(frame => new Sprite(Pieces.Picture($"sun-{frame}"), dotsPerUnit: 105))];
        sun.sunRaySprite = parts.With<SpriteRenderer>(renderer => renderer.OtherPictures = [.. sun.spriteFrames.Select(frame => frame.Picture)]);
        sun.tapSFX = parts.With<AudioPlayer>(player => player.oneshotSFX = "sfx_emb_sun");
        parts.With<SphereCollider>(ball => ball.Radius = 1.8f);
    });

    private const float frameDelay = .125f;

    public SpriteRenderer sunRaySprite;
    /// <summary>The first one is the sun at rest.</summary>
    public List<Sprite> spriteFrames = [];
    public AudioPlayer tapSFX;

    private Routine? animating;

    protected override void Start() => Rest();

    // What the child did not see to its end does not go on later.
    protected override void OnApplicationFocus(bool hasFocus)
    {
        if (!hasFocus) Rest();
    }

    protected override void OnDisable() => Rest();

    protected override void HandleTap()
    {
        IsTappable = false;
        tapSFX.PlayAudio2D();
        Transform.BlendPunchScale(new(.14f), seconds: .8f, vibrato: 5);
        StartRoutine(ref animating, AnimateRays());
    }

    private IEnumerator AnimateRays()
    {
        for (int frame = 1; frame < 2 * spriteFrames.Count; frame++)
        {
            sunRaySprite.Sprite = spriteFrames[frame % spriteFrames.Count];
            yield return Wait.Seconds(frameDelay);
        }
        Rest();
    }

    private void Rest()
    {
        StopRoutine(ref animating);
        IsTappable = true;
        sunRaySprite.Sprite = spriteFrames[0];
    }
}
