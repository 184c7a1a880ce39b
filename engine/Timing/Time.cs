namespace Diorama;

/// <summary>The game's clock. It moves in steps, sixty to the second, whatever the monitor does.</summary>
public static class Time
{
    /// <summary>What one step counts: with the nearest float to 1/60 a loop that adds up one second would take 61.</summary>
    public const float StepSeconds = 0.016667f;

    /// <summary>Steps since the game began.</summary>
    public static long Step { get; internal set; }

    /// <summary>Sixtieths of a second since the game began; they go on while time stands still.</summary>
    public static long RealStep { get; internal set; }

    public static float Now => (float)(Step * (double)StepSeconds);
    public static float RealNow => (float)(RealStep * (double)StepSeconds);

    /// <summary>
    /// How many steps run in a sixtieth of a second. Their length never changes; at 0 only fingers, keys, interface and unscaled motion go on.
    /// </summary>
    public static float Scale { get; set; } = 1;

    internal static void Reset()
    {
        Step = RealStep = 0;
        Scale = 1;
    }
}
