using System.Diagnostics;

namespace Diorama;

/// <summary>What the last picture asked of the machine; all zero without a window.</summary>
public static class PictureCost
{
    public static int Calls => Stage?.Cost.Calls ?? 0;
    public static int Triangles => Stage?.Cost.Triangles ?? 0;

    /// <summary>The graphics card, or what draws in its place.</summary>
    public static string Card => Stage?.CardName ?? "none";

    /// <summary>Draws each thing with a call of its own, to see what drawing them together saves.</summary>
    public static bool DrawsOneByOne
    {
        get => CastList.DrawsOneByOne;
        set => CastList.DrawsOneByOne = value;
    }

    private static readonly List<(string Part, float Milliseconds)> parts = [];
    private static long lap;

    /// <summary>How long each part of the last picture took, the steps before it included. Some parts come more than once.</summary>
    public static IReadOnlyList<(string Part, float Milliseconds)> Parts => parts;

    internal static void Begin()
    {
        parts.Clear();
        lap = Stopwatch.GetTimestamp();
    }

    /// <summary>A part of the picture has ended.</summary>
    internal static void Tell(string part)
    {
        long now = Stopwatch.GetTimestamp();
        parts.Add((part, (now - lap) * 1000f / Stopwatch.Frequency));
        lap = now;
    }

    private static Stage? Stage => Game.IsOpen ? Game.Current.FindModule<Stage>() : null;
}
