using static Mabbo.BuildingBrick;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ZindlesStagePlay;

/// <summary>A place in the chest: toys that take turns, and how many of them may be on the stage at once.</summary>
public sealed record ToyPlace(int Most, params Spawnable[] Turns)
{
    public bool IsForFigures { get; init; }
}

/// <summary>What lies in the chest for each stage, from left to right.</summary>
public static class StageToys
{
    private static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Sky, Palette.Lavender];

    public static IReadOnlyList<ToyPlace> Garden => Bricks;
    public static IReadOnlyList<ToyPlace> Ocean => Bricks;
    public static IReadOnlyList<ToyPlace> Halloween => Bricks;
    public static IReadOnlyList<ToyPlace> Winter => Bricks;
    public static IReadOnlyList<ToyPlace> LunarNewYear => Bricks;
    public static IReadOnlyList<ToyPlace> Kitchen => Bricks;

    /// <summary>Good for any play.</summary>
    private static IReadOnlyList<ToyPlace> Bricks =>
    [
        Brick(Four, 0), Brick(Two, 1), Brick(colour => SmallRoof(colour, isLeft: true), 2), Brick(colour => SmallRoof(colour, isLeft: false), 2), Brick(Arch, 3), Brick(One, 4), Brick(Turret, 1),
    ];

    private static ToyPlace Brick(Func<uint, BuildingBrick> kind, int first) =>
        new(12, [.. Enumerable.Range(first, colours.Length).Select(turn => kind(colours[turn % colours.Length])).Select(brick => new Spawnable(brick.Template, brick.Picture))]);
}
