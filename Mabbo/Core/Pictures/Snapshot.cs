namespace Mabbo;

/// <summary>
/// A picture of what stands on our stages: a scene for a jigsaw, a sticker, what lies on a tray. A playset names it in a static field of any of
/// its classes; the workbench's command "snapshots" photographs it into the game's data, and in play the field gives it back.
/// </summary>
public sealed class Snapshot
{
    /// <summary>What is photographed has moved for so long, unless the picture says otherwise.</summary>
    public const float SETTLING_SECONDS = 2;

    private Snapshot(string name, int width, int height) => (Name, Width, Height) = (name, width, height);

    /// <summary>With its playset in front: "GardenTreehouse/sunflower".</summary>
    public string Name { get; }

    /// <summary>In dots. A cut-out fits into them.</summary>
    public int Width { get; }
    public int Height { get; }

    /// <summary>The scene of which this is a picture; null if it is a cut-out.</summary>
    public Type? Set { get; private init; }

    /// <summary>Puts up what is photographed, where it is no scene of the game.</summary>
    public Action<SetBuilder>? Recipe { get; private init; }

    /// <summary>How many seconds the scene plays first.</summary>
    public float After { get; private init; } = SETTLING_SECONDS;

    /// <summary>From where, seen from the middle of the scene; null for its own camera.</summary>
    public Viewpoint? From { get; private init; }

    /// <summary>It has the white rim of a sticker.</summary>
    public bool IsSticker { get; private init; }

    public string File => $"pictures/{Name}.webp";
    public Picture Picture => Picture.Load(File);

    /// <summary>A whole scene, or what another camera sees of it.</summary>
    public static Snapshot Scene<T>(string name, int width = 1024, int height = 1024, float after = SETTLING_SECONDS, Viewpoint? from = null)
        where T : SceneSet, new() =>
        new(name, width, height) { Set = typeof(T), After = after, From = from };

    /// <summary>What a camera sees of things that are put up only for this picture, with ground and sky.</summary>
    public static Snapshot View(string name, Action<SetBuilder> recipe, Viewpoint from, int width, int height, float after = SETTLING_SECONDS) =>
        new(name, width, height) { Recipe = recipe, From = from, After = after };

    /// <summary>One thing without ground or sky.</summary>
    /// <param name="size">Of its longer side, in dots.</param>
    public static Snapshot CutOut(string name, ITemplate<object> thing, int size = 512, float yaw = 160) =>
        CutOut(name, set => set.Place(thing, yaw: yaw), size);

    /// <summary>Several things, or a figure in the middle of a movement, without ground or sky.</summary>
    public static Snapshot CutOut(string name, Action<SetBuilder> recipe, int size = 512) => new(name, size, size) { Recipe = recipe };

    /// <summary>The same, cut out of paper with a white rim.</summary>
    public static Snapshot Sticker(string name, Action<SetBuilder> recipe, int size = 384) => new(name, size, size) { Recipe = recipe, IsSticker = true };

    public static Snapshot Sticker(string name, ITemplate<object> thing, int size = 384, float yaw = 160) =>
        Sticker(name, set => set.Place(thing, yaw: yaw), size);
}
