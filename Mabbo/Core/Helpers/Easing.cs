/*
 * Offers families of curves, each as In (slow start), Out (slow end) and InOut. Most InOut forms
 * go through Both, which squeezes In into the first half and Out into the second. The functions
 * keep no state, so they can be passed along as delegates.
 */
namespace Mabbo;

/// <summary>How progress from 0 to 1 is bent, told as plain functions. Nothing is clamped.</summary>
public static class Easing
{
    public static float Linear(float k) => k;

    public static class Quadratic
    {
        public static float In(float k) => k * k;
        public static float Out(float k) => k * (2 - k);
        /// <summary>
        /// At k = .75 this is half of Out(.5) = .75, plus .5: .875.
        /// </summary>
        public static float InOut(float k) => Both(k, In, Out);
    }

    public static class Cubic
    {
        public static float In(float k) => k * k * k;
        /// <summary>
        /// The decrement comes first, so all three factors are k - 1: for k = .5 that gives -.125 +
        /// 1 = .875.
        /// </summary>
        public static float Out(float k) => --k * k * k + 1;
        public static float InOut(float k) => Both(k, In, Out);
    }

    public static class Quartic
    {
        public static float In(float k) => k * k * k * k;
        public static float Out(float k) => 1 - --k * k * k * k;
        public static float InOut(float k) => Both(k, In, Out);
    }

    public static class Quintic
    {
        public static float In(float k) => k * k * k * k * k;
        public static float Out(float k) => --k * k * k * k * k + 1;
        public static float InOut(float k) => Both(k, In, Out);
    }

    public static class Sinusoidal
    {
        public static float In(float k) => 1 - MathF.Cos(k * MathF.PI / 2);
        public static float Out(float k) => MathF.Sin(k * MathF.PI / 2);
        /// <summary>
        /// One cosine covers both halves, so Both is not needed.
        /// </summary>
        public static float InOut(float k) => .5f * (1 - MathF.Cos(MathF.PI * k));
    }

    public static class Exponential
    {
        /// <summary>
        /// The power alone would give about .001 at 0; the exact test makes the curve start at 0.
        /// Out does the same for its end at 1.
        /// </summary>
        public static float In(float k) => k == 0 ? 0 : MathF.Pow(2, 10 * (k - 1));
        public static float Out(float k) => k == 1 ? 1 : 1 - MathF.Pow(2, -10 * k);
        public static float InOut(float k) => Both(k, In, Out);
    }

    public static class Circular
    {
        /// <summary>
        /// Beyond 1 the root is of a negative number and the result is NaN.
        /// </summary>
        public static float In(float k) => 1 - MathF.Sqrt(1 - k * k);
        public static float Out(float k) => MathF.Sqrt(1 - --k * k);
        public static float InOut(float k) => Both(k, In, Out);
    }

    public static class Elastic
    {
        public static float In(float k) => k is 0 or 1 ? k : Rise(k - 1);
        public static float Out(float k) => k is 0 or 1 ? k : Settle(k);

        // Its ends miss 0 and 1 by a hair.
        public static float InOut(float k) => k < .5f ? .5f * Rise(2 * k - 1) : .5f * (Settle(2 * k - 1) + 1);

        /// <summary>
        /// The sine has a period of .4, and the shift of .1 is a quarter of it, so Rise reaches 1
        /// at w = 0 and Settle begins at 0.
        /// </summary>
        private static float Rise(float w) => -MathF.Pow(2, 10 * w) * MathF.Sin((w - .1f) * MathF.Tau / .4f);
        private static float Settle(float k) => MathF.Pow(2, -10 * k) * MathF.Sin((k - .1f) * MathF.Tau / .4f) + 1;
    }

    public static class Back
    {
        /// <summary>
        /// How strongly the curve swings past its ends: with s, In(.5) is about -.09. InOut takes
        /// the larger s2, as Both halves each swing.
        /// </summary>
        public const float s = 1.70158f, s2 = 2.5949095f;

        public static float In(float k) => In(k, s);
        public static float In(float k, float overShoot) => k * k * ((overShoot + 1) * k - overShoot);
        public static float Out(float k) => Out(k, s);
        public static float Out(float k, float overShoot) => 1 - In(1 - k, overShoot);
        public static float InOut(float k) => Both(k, t => In(t, s2), t => Out(t, s2));
    }

    public static class Bounce
    {
        public static float In(float k) => 1 - Out(1 - k);
        public static float InOut(float k) => Both(k, In, Out);

        /// <summary>
        /// Four pieces of one parabola, each shifted and raised so that neighbours meet at 1; the
        /// last also ends there.
        /// </summary>
        public static float Out(float k) => k switch
        {
            < 1 / 2.75f => Arc(k, 0, 0),
            < 2 / 2.75f => Arc(k, 1.5f, .75f),
            < 2.5f / 2.75f => Arc(k, 2.25f, .9375f),
            _ => Arc(k, 2.625f, .984375f),
        };

        /// <summary>
        /// 7.5625 is 2.75 squared, so the first arc climbs from 0 to exactly 1 at k = 1 / 2.75.
        /// </summary>
        private static float Arc(float k, float middle, float lowest) => 7.5625f * (k - middle / 2.75f) * (k - middle / 2.75f) + lowest;
    }

    /// <summary>The first half the one way, the second half the other.</summary>
    private static float Both(float k, Func<float, float> first, Func<float, float> second) =>
        k < .5f ? .5f * first(2 * k) : .5f * second(2 * k - 1) + .5f;
}
