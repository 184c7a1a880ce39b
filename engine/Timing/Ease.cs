/*
 * Maps the elapsed share of a movement, 0 to 1, to the share of the way covered, which may leave
 * that range in between. The In shapes are written as formulas, and Mirror and Both derive the Out
 * and InOut ones from them; only Bounce is written in its Out form. Static fields are filled from
 * top to bottom and copied into the derived shapes, so a source must stand above what uses it, or
 * its empty default would be captured.
 */
namespace Diorama;

/// <summary>How a movement spends its time. Where none is named, it starts swiftly and settles: out-quad.</summary>
public readonly struct Ease
{
    /// <summary>
    /// Null in a default Ease, for which At falls back to out-quad: .5 gives .75.
    /// </summary>
    private readonly Func<float, float>? shape;

    public Ease(Func<float, float> shape) => this.shape = shape;

    public static implicit operator Ease(Func<float, float> shape) => new(shape);
    public static implicit operator Ease(Curve curve) => new(t => curve.At(t * curve.Length));

    public float At(float t) => shape == null ? t * (2 - t) : shape(t);

    public static readonly Ease Linear = new(t => t);

    public static readonly Ease InSine = new(t => 1 - MathF.Cos(t * MathF.PI / 2));
    public static readonly Ease InQuad = Power(2), InCubic = Power(3), InQuart = Power(4);
    public static readonly Ease InExpo = new(t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)));
    public static readonly Ease InCirc = new(t => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)));
    public static readonly Ease InBack = InBackBy(1.70158f);
    public static readonly Ease InElastic = InElasticBy();
    public static readonly Ease InBounce = Mirror(new(Bounce));

    public static readonly Ease OutSine = Mirror(InSine), OutQuad = Mirror(InQuad), OutCubic = Mirror(InCubic), OutQuart = Mirror(InQuart);
    public static readonly Ease OutExpo = Mirror(InExpo), OutCirc = Mirror(InCirc), OutBack = Mirror(InBack), OutElastic = Mirror(InElastic);
    public static readonly Ease OutBounce = new(Bounce);

    public static readonly Ease InOutSine = Both(InSine), InOutQuad = Both(InQuad), InOutCubic = Both(InCubic), InOutQuart = Both(InQuart);
    public static readonly Ease InOutExpo = Both(InExpo), InOutCirc = Both(InCirc), InOutBack = Both(InBackBy(1.70158f * 1.525f));
    public static readonly Ease InOutElastic = Both(InElasticBy(period: .45f)), InOutBounce = Both(InBounce);

    /// <summary>
    /// Runs below 0 until t passes overshoot / (overshoot + 1), about .63 for 1.70158.
    /// </summary>
    public static Ease InBackBy(float overshoot) => new(t => t * t * ((overshoot + 1) * t - overshoot));
    public static Ease OutBackBy(float overshoot) => Mirror(InBackBy(overshoot));
    public static Ease InElasticBy(float amplitude = 1, float period = .3f) => new(t =>
    {
        if (t is <= 0 or >= 1) return t <= 0 ? 0 : 1;
        // The shift makes the wave reach exactly 1 at t = 1; an amplitude below 1 would give Asin
        // no answer.
        float a = MathF.Max(1, amplitude), shift = period / MathF.Tau * MathF.Asin(1 / a);
        return -a * MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - shift) * MathF.Tau / period);
    });
    public static Ease OutElasticBy(float amplitude = 1, float period = .3f) => Mirror(InElasticBy(amplitude, period));

    /// <summary>Goes there and back this many times, ending where the last half leads.</summary>
    public static Ease Flash(int times) => new(t =>
    {
        float phase = t * times;
        // With 3 times, t = .5 is phase 1.5, halfway back; odd counts end at 1, even ones at 0.
        int half = Math.Min((int)phase, times - 1);
        return half % 2 == 0 ? phase - half : 1 - (phase - half);
    });

    private static Ease Power(float power) => new(t => MathF.Pow(t, power));
    private static Ease Mirror(Ease ease) => new(t => 1 - ease.At(1 - t));
    /// <summary>
    /// InQuad gives .125 at .25 and .875 at .75.
    /// </summary>
    private static Ease Both(Ease ease) => new(t => t < .5f ? ease.At(t * 2) / 2 : 1 - ease.At(2 - t * 2) / 2);

    private static float Bounce(float t)
    {
        const float steepness = 7.5625f;
        if (t < 1 / 2.75f) return steepness * t * t;
        // The assignment runs first, so both factors are the distance from this arc's lowest
        // point, .75.
        if (t < 2 / 2.75f) return steepness * (t -= 1.5f / 2.75f) * t + .75f;
        if (t < 2.5f / 2.75f) return steepness * (t -= 2.25f / 2.75f) * t + .9375f;
        return steepness * (t -= 2.625f / 2.75f) * t + .984375f;
    }
}
