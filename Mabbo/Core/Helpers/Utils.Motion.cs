namespace Mabbo;

// Curves and swings that movements are shaped with.
public static partial class Utils
{
    private static Curve? jumpCurve;

    /// <summary>Half a wave: how high a figure is while it jumps. Everybody shares this one.</summary>
    public static Curve JumpCurve => jumpCurve ??= AnimationCurveSin(10, 1);

    /// <summary>A smooth curve through this many parts of a wave.</summary>
    public static Curve AnimationCurveSin(int iterations, float frequency = 2, float amplitude = 1) =>
        new([.. Enumerable.Range(0, iterations + 1).Select(i => i / (float)iterations).Select(time => (time, Sin(time, frequency, amplitude)))]);

    public static float Sin(float t, float frequency = 2, float amplitude = 1) => MathF.Sin(t * MathF.PI * frequency) * amplitude;
    public static float Cos(float t, float frequency = 2, float amplitude = 1) => MathF.Cos(t * MathF.PI * frequency) * amplitude;
}
