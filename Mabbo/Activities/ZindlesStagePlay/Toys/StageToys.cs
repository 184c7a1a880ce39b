/*
 * Puts together the chest of each stage as a list of ToyPlaces, each with its toys and a limit.
 * Every stage list begins with Actors and ends with Bricks, with its own toys between them. The
 * lists are properties and are built anew at each reading, so a caller should keep the one it got.
 * All is a separate list, which the exhibit also reads: a new toy has to be entered there as well
 * as in its stage.
 */
using static Mabbo.BuildingBrick;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ZindlesStagePlay;

/// <summary>A place in the chest: toys that take turns, and how many of them may be on the stage at once.</summary>
public sealed record ToyPlace(int Most, params Spawnable[] Turns)
{
    /// <summary>
    /// Only the two places from Actors set this.
    /// </summary>
    public bool IsForFigures { get; init; }
}

/// <summary>What lies in the chest for each stage, from left to right: first who plays, then what the play is about, then what it can be built of.</summary>
public static class StageToys
{
    /// <summary>
    /// Brick picks from these by index and wraps round at the end, so their order decides which
    /// colour a kind of brick shows first.
    /// </summary>
    private static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Sky, Palette.Lavender];

    /// <summary>All that need a picture.</summary>
    internal static readonly IReadOnlyList<StageToy> All =
    [
        GardenToys.Sunflower, GardenToys.Pinwheel, GardenToys.AppleTree, GardenToys.Mound, GardenToys.WateringCan, GardenToys.Shovel, GardenToys.Fork,
        GardenToys.Seedbox, GardenToys.Chick, GardenToys.Egg, GardenToys.ChocolateEgg,
        OceanToys.Whale, OceanToys.Turtle, OceanToys.Starfish, OceanToys.Ring, OceanToys.Bucket, OceanToys.Flippers, OceanToys.Sunscreen, OceanToys.Palm,
        HalloweenToys.Pumpkin, HalloweenToys.Ghost, HalloweenToys.Bat, HalloweenToys.Moon, HalloweenToys.Cauldron, HalloweenToys.Dinosaur,
        WinterToys.Snowman, WinterToys.Fir, WinterToys.Present, WinterToys.Heap, WinterToys.Penguin,
        LanternToys.Lantern, LanternToys.Dragon, LanternToys.Cracker, LanternToys.Gong,
        KitchenToys.Oven, KitchenToys.Mixer, KitchenToys.Bowl, KitchenToys.Sink, KitchenToys.Flour, KitchenToys.Cupcake,
        PlayroomToys.Teddy, PlayroomToys.Book, PlayroomToys.Paint, .. PlayroomToys.Numbers, .. PlayroomToys.Balloons,
    ];

    /// <summary>
    /// Static fields are set in the order in which they are written, so this has to stay below All,
    /// which it reads.
    /// </summary>
    private static readonly IReadOnlyList<Snapshot> portraits = [.. All.Select(toy => toy.Portrait)];

    public static IReadOnlyList<ToyPlace> Garden =>
    [
        .. Actors, Toy(GardenToys.Sunflower), Toy(GardenToys.WateringCan), Toy(GardenToys.Mound), Toy(GardenToys.Chick), Toy(GardenToys.AppleTree, 2),
        Toy(GardenToys.Pinwheel), Toy(GardenToys.Shovel), Toy(GardenToys.Fork), Toy(GardenToys.Seedbox),
        Toy(GardenToys.Egg), Toy(GardenToys.ChocolateEgg, 2), Balloons, .. Bricks,
    ];

    public static IReadOnlyList<ToyPlace> Ocean =>
    [
        .. Actors, Toy(OceanToys.Whale), Toy(OceanToys.Ring), Toy(OceanToys.Starfish, 2), Toy(OceanToys.Palm, 2), Toy(OceanToys.Turtle, 2),
        Toy(OceanToys.Flippers, 2), Toy(OceanToys.Bucket), Toy(OceanToys.Sunscreen), Balloons, Numbers, .. Bricks,
    ];

    public static IReadOnlyList<ToyPlace> Halloween =>
    [
        .. Actors, Toy(HalloweenToys.Ghost, 2), Toy(HalloweenToys.Pumpkin, 2), Toy(HalloweenToys.Bat, 2), Toy(HalloweenToys.Cauldron), Toy(HalloweenToys.Moon),
        Toy(HalloweenToys.Dinosaur), Toy(PlayroomToys.Teddy), Door, Balloons, .. Bricks,
    ];

    public static IReadOnlyList<ToyPlace> Winter =>
    [
        .. Actors, Toy(WinterToys.Snowman, 2), Toy(WinterToys.Penguin, 2), Toy(WinterToys.Fir, 3), Toy(WinterToys.Present, 3), Toy(WinterToys.Heap, 2),
        Toy(PlayroomToys.Book), Balloons, .. Bricks,
    ];

    public static IReadOnlyList<ToyPlace> LunarNewYear =>
    [
        .. Actors, Toy(LanternToys.Dragon), Toy(LanternToys.Lantern, 3), Toy(LanternToys.Cracker, 2), Toy(LanternToys.Gong), Toy(GardenToys.Pinwheel),
        Toy(PlayroomToys.Paint), Balloons, Numbers, .. Bricks,
    ];

    public static IReadOnlyList<ToyPlace> Kitchen =>
    [
        .. Actors, Toy(KitchenToys.Mixer), Toy(KitchenToys.Bowl), Toy(KitchenToys.Oven), Toy(KitchenToys.Sink), Toy(KitchenToys.Cupcake, 3),
        Toy(KitchenToys.Flour), Toy(PlayroomToys.Teddy), Door, Balloons, Numbers, .. Bricks,
    ];

    /// <summary>
    /// Family and guests have a place and a limit of three each, so one group does not use up the
    /// other's room.
    /// </summary>
    private static IEnumerable<ToyPlace> Actors =>
        [new(3, [.. StageActors.Family]) { IsForFigures = true }, new(3, [.. StageActors.Guests]) { IsForFigures = true }];
    /// <summary>
    /// The limit of four counts for the whole place, not for each balloon in it.
    /// </summary>
    private static ToyPlace Balloons => new(4, [.. PlayroomToys.Balloons]);
    private static ToyPlace Numbers => new(10, [.. PlayroomToys.Numbers]);
    private static ToyPlace Door => new(2, [.. StageBricks.Openings]);

    /// <summary>
    /// The second number is the colour a kind begins with. Both small roofs begin at 2, so that the
    /// left and the right one come in the same order of colours and can match.
    /// </summary>
    private static IEnumerable<ToyPlace> Bricks =>
    [
        Brick(Four, 0), Brick(Two, 1), Brick(colour => SmallRoof(colour, isLeft: true), 2), Brick(colour => SmallRoof(colour, isLeft: false), 2),
        Brick(Arch, 3), Brick(One, 4), Brick(Turret, 1),
    ];

    /// <summary>
    /// The toy becomes a Spawnable by StageToy's implicit conversion, and is the only turn of its
    /// place.
    /// </summary>
    private static ToyPlace Toy(StageToy toy, int most = 1) => new(most, toy);

    /// <summary>
    /// Gives one turn for each colour, beginning at first and wrapping round. Arch with first 3
    /// runs through 3, 4, 5, 6, 7, which become 3, 4, 0, 1, 2: Sky, Lavender, Coral, Sunflower,
    /// Teal.
    /// </summary>
    private static ToyPlace Brick(Func<uint, BuildingBrick> kind, int first) =>
        new(12, [.. Enumerable.Range(first, colours.Length).Select(turn => kind(colours[turn % colours.Length]))
            .Select(brick => new Spawnable(brick.OnStage(), brick.Picture))]);
}
