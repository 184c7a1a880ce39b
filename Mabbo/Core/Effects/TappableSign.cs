/*
 * Each tap plays a sound and starts a routine that swings the sign around Z in a sine wave, whose
 * reach shrinks linearly to nothing over rotationDuration.
 */
namespace Mabbo.Effects;

/// <summary>A signpost that wobbles when it is tapped.</summary>
public abstract class TappableSign : AbstractTappable
{
    public float rotationDuration = 2.4f, speed = 6;
    /// <summary>In degrees.</summary>
    public float distance = 20;
    public string soundGroup = SFX.emb_sign_post_wobble;

    private Vector3 startingRotation;
    private Routine? wiggleRoutine;

    /// <summary>It stands on the place around which it wobbles.</summary>
    protected static Template<T> Of<T>(Model look, Vector2 size) where T : TappableSign, new() => look.As<T>((_, parts) =>
        parts.TouchBox(new(0, size.Y / 2, -.1f), new(size, .8f)));

    public void PlaySound() => Sounds.Play(soundGroup, Transform);

    protected override void HandleTap()
    {
        // Wiggle takes only X and Y from this and replaces Z, so the tilt of a wobble still
        // running does not add up.
        startingRotation = Transform.LocalEulerAngles;
        StartRoutine(ref wiggleRoutine, Wiggle());
        PlaySound();
    }

    private IEnumerator Wiggle()
    {
        for (float time = 0; time <= rotationDuration; time += Time.StepSeconds)
        {
            float fading = 1 - MathF.Min(1, time / rotationDuration);
            // The sine takes radians: at speed 6 one swing to and fro lasts about 1.05 s, and near
            // .26 s the sign leans 20 * .89, about 17.8 degrees.
            Transform.LocalEulerAngles = startingRotation with { Z = distance * MathF.Sin(time * speed) * fading };
            yield return Wait.NextStep;
        }
        Transform.LocalEulerAngles = Vector3.Zero;
    }
}
