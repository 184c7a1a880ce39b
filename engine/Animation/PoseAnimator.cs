using System.Runtime.InteropServices;

namespace Diorama;

/// <summary>
/// An animator whose clips are poses: plain functions of time. It glides from one clip into the next, carrying the swing of the limbs along,
/// so that nothing snaps; then it lays its layers over the pose, each on its own limbs. Loose limbs swing a little too far and settle.
/// </summary>
/// <typeparam name="TPose">A struct of nothing but floats.</typeparam>
/// <typeparam name="TClip">Its clips are all of this kind.</typeparam>
public abstract class PoseAnimator<TPose, TClip> : Animator where TPose : unmanaged where TClip : Clip
{
    private const float blendSeconds = .26f, weightPerSecond = 6, stiffness = 900, damping = 33;

    private TPose pose, before, beforeThat, gap, swing, settling, settlingSpeed;
    private float blend = blendSeconds;
    private bool isChanging, hasPose;
    private float[] weights = [];

    protected abstract TPose PoseOf(TClip clip, float t);

    /// <summary>Which of the pose's values a layer covers: 1 for those that it does.</summary>
    protected abstract TPose MaskOf(TClip layer);

    /// <summary>How strong a layer is at this moment, on top of its weight.</summary>
    protected virtual float StrengthOf(TClip layer) => 1;

    /// <summary>A layer that adds to what lies below it, instead of covering it.</summary>
    protected virtual bool Adds(TClip layer) => false;

    /// <summary>1 for those of the pose's values that overshoot before they rest.</summary>
    protected virtual TPose Loose => default;

    /// <summary>Puts the thing into its pose.</summary>
    protected abstract void Show(TPose pose);

    /// <summary>The way from one pose to another; full turns can be left out of it.</summary>
    protected virtual void Shorten(ref TPose way) { }

    protected override void HandleChange(int layer) => isChanging |= layer == 0;

    protected override void Move(Clip any, int layer, float t, float weight)
    {
        var clip = (TClip)any;
        if (layer == 0)
        {
            pose = PoseOf(clip, t);
            Glide(clip, t);
            return;
        }
        if (layer >= weights.Length) Array.Resize(ref weights, layer + 1);
        ref float shown = ref weights[layer];
        shown = Motion.MoveTowards(shown, weight * StrengthOf(clip), weightPerSecond * Time.StepSeconds);
        if (shown > 0) Lay(PoseOf(clip, t), MaskOf(clip), shown * shown * (3 - 2 * shown), Adds(clip));
    }

    protected override void Finish()
    {
        if (!hasPose) return;
        Settle();
        Show(pose);
    }

    /// <summary>What was shown and what the new clip wants lie apart: the gap closes smoothly while the new clip already plays.</summary>
    private void Glide(TClip clip, float t)
    {
        Span<float> now = Floats(ref pose), last = Floats(ref before), older = Floats(ref beforeThat), apart = Floats(ref gap), speed = Floats(ref swing);
        if (isChanging && hasPose)
        {
            var next = PoseOf(clip, MathF.Min(1, t + Time.StepSeconds / clip.Length));
            var coming = Floats(ref next);
            for (int i = 0; i < now.Length; i++) apart[i] = last[i] - now[i];
            Shorten(ref gap);
            for (int i = 0; i < now.Length; i++)
            {
                float most = MathF.Abs(apart[i]) * 8;
                speed[i] = Math.Clamp((last[i] - older[i] - (coming[i] - now[i])) / Time.StepSeconds, -most, most);
            }
            blend = 0;
        }
        isChanging = false;
        if (blend < blendSeconds)
        {
            float u = blend / blendSeconds, rest = (1 - u) * (1 - u), near = (1 + 2 * u) * rest, along = u * rest * blendSeconds;
            for (int i = 0; i < now.Length; i++) now[i] += apart[i] * near + speed[i] * along;
            blend += Time.StepSeconds;
        }
        if (!hasPose) before = settling = pose;
        beforeThat = before;
        before = pose;
        hasPose = true;
    }

    private void Settle()
    {
        var mask = Loose;
        Span<float> wanted = Floats(ref pose), now = Floats(ref settling), speeds = Floats(ref settlingSpeed), isLoose = Floats(ref mask);
        for (int i = 0; i < now.Length; i++)
        {
            if (isLoose[i] == 0) continue;
            speeds[i] += ((wanted[i] - now[i]) * stiffness - speeds[i] * damping) * Time.StepSeconds;
            wanted[i] = now[i] += speeds[i] * Time.StepSeconds;
        }
    }

    private void Lay(TPose over, TPose mask, float weight, bool adds)
    {
        Span<float> now = Floats(ref pose), other = Floats(ref over), covers = Floats(ref mask);
        for (int i = 0; i < now.Length; i++) now[i] += (adds ? other[i] : other[i] - now[i]) * covers[i] * weight;
    }

    private static Span<float> Floats(ref TPose pose) => MemoryMarshal.Cast<TPose, float>(MemoryMarshal.CreateSpan(ref pose, 1));
}
