namespace Diorama;

/// <summary>Named layers, at most 32. Cameras and rays choose among them with a mask.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Interface = 1;

    /// <summary>What stands here is seen by the player before all buttons and panels: confetti, a sticker on its way from the tray.</summary>
    public const int OverInterface = 2;
    public const int All = -1;

    private static readonly List<string> names = ["Default", "Interface", "OverInterface"];

    /// <summary>The number of a layer; a new name takes the next free one.</summary>
    public static int Named(string name)
    {
        lock (names)
        {
            int layer = names.IndexOf(name);
            if (layer >= 0) return layer;
            if (names.Count == 32) throw new InvalidOperationException($"No layer left for \"{name}\"");
            names.Add(name);
            return names.Count - 1;
        }
    }

    public static int Mask(params ReadOnlySpan<string> layers)
    {
        int mask = 0;
        foreach (string name in layers) mask |= 1 << Named(name);
        return mask;
    }
}
