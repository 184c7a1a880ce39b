/*
 * Adds static members to Tween that compute a value from the time passed and keep no state. The
 * longer forms divide t by d, bend that share with Easing, scale it by c and add b. The short ones
 * take the share ready-made and return the bent share itself. Nothing here clamps t, so callers
 * keep it between 0 and d, and d must not be 0.
 */
namespace Mabbo;

/// <summary>
/// The same bends for movements that keep their own time, said to <see cref="Tween"/>: t of d seconds have passed on the way from b by c.
/// </summary>
public static class TweenFormulas
{
    extension(Tween)
    {
        // c is the way to go, not the value at the end: from 10 to 14 is b 10 and c 4, and after 1
        // of 2 seconds this gives 12.
        public static float Linear(float t, float b, float c, float d) => b + c * (t / d);
        public static float QuadIn(float t, float b, float c, float d) => b + c * Easing.Quadratic.In(t / d);
        public static float QuadOut(float t, float b, float c, float d) => b + c * Easing.Quadratic.Out(t / d);
        public static float QuadInOut(float t, float b, float c, float d) => b + c * Easing.Quadratic.InOut(t / d);
        public static float CubicIn(float t, float b, float c, float d) => b + c * Easing.Cubic.In(t / d);
        public static float CubicOut(float t, float b, float c, float d) => b + c * Easing.Cubic.Out(t / d);
        public static float BounceOut(float t, float b, float c, float d) => b + c * Easing.Bounce.Out(t / d);
        public static float BackIn(float t, float b, float c, float d, float overshoot = Easing.Back.s) => b + c * Easing.Back.In(t / d, overshoot);
        public static float BackOut(float t, float b, float c, float d, float overshoot = Easing.Back.s) => b + c * Easing.Back.Out(t / d, overshoot);

        // One factor scales all three parts of c, so the movement stays on the straight line
        // through b along c.
        public static Vector3 Linear(float t, Vector3 b, Vector3 c, float d) => b + c * (t / d);
        public static Vector3 QuadIn(float t, Vector3 b, Vector3 c, float d) => b + c * Easing.Quadratic.In(t / d);
        public static Vector3 QuadOut(float t, Vector3 b, Vector3 c, float d) => b + c * Easing.Quadratic.Out(t / d);
        public static Vector3 QuadInOut(float t, Vector3 b, Vector3 c, float d) => b + c * Easing.Quadratic.InOut(t / d);
        public static Vector3 CubicIn(float t, Vector3 b, Vector3 c, float d) => b + c * Easing.Cubic.In(t / d);
        public static Vector3 CubicOut(float t, Vector3 b, Vector3 c, float d) => b + c * Easing.Cubic.Out(t / d);
        public static Vector3 BounceOut(float t, Vector3 b, Vector3 c, float d) => b + c * Easing.Bounce.Out(t / d);

        /// <summary>Quick at both ends, slow in the middle.</summary>
        public static float EaseMiddle(float t, float b, float c, float d)
        {
            float x = t / d;
            // The factors add up to 1, so x = 1 lands on b + c, and x = .5 gives half the way. The
            // slope is 2.5 at both ends and about .44 in the middle: a quarter of the time already
            // covers about .36 of the way.
            return b + c * x * (2.5f + x * (-6 + x * (9 + x * (-7.5f + x * 3))));
        }

        // From here on the caller divides by the duration beforehand and scales the result; the
        // number of arguments tells this BounceOut from those above.
        public static float BounceOut(float normalizedTime) => Easing.Bounce.Out(normalizedTime);
        public static float BackOut(float normalizedTime, float overshoot) => Easing.Back.Out(normalizedTime, overshoot);
        public static float ElasticIn(float normalizedTime) => Easing.Elastic.In(normalizedTime);
        public static float ElasticOut(float normalizedTime) => Easing.Elastic.Out(normalizedTime);
        public static float ElasticInOut(float normalizedTime) => Easing.Elastic.InOut(normalizedTime);
        public static float CubicInOut(float normalizedTime) => Easing.Cubic.InOut(normalizedTime);
    }
}
