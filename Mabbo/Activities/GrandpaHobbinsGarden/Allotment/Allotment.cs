namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>
/// Grandpa's vegetable garden, in which all its scenes stand: beds, beans and sunflowers before a white fence, his greenhouse and his shed
/// behind it.
/// </summary>
/// <example><code>
/// set.Light(Allotment.Light);
/// Allotment.Behind(set);                              // from z = 4 on
/// set.Place(Allotment.Ground(set, (new(0, -2), new(21, 9)))); // last
/// </code></example>
public static class Allotment
{
    private const float fence = 6.2f;

    /// <summary>A sunny afternoon; clouds hang in the set.</summary>
    public static Mood Light { get; } = Moods.Garden with { Backdrop = Sky.Clear };

    /// <summary>All that stands behind the play. Everything there answers a finger.</summary>
    /// <param name="hasGreenhouse">Off for a scene that has one of its own.</param>
    /// <param name="hasBeds">The rows of vegetables before the fence, from z = 4 on.</param>
    /// <param name="sky">How high the clouds hang: lower where one looks down more.</param>
    public static void Behind(SetBuilder set, bool hasGreenhouse = true, bool hasBeds = true, float sky = 7.6f)
    {
        foreach (var (x, y, size) in new[] { (-12.5f, 0, .9f), (-1.5f, .6f, .8f), (9.5f, 0, 1) })
            set.Place(DriftingCloud.Template, new(x, sky + y, 16), yaw: 180, scale: size);
        set.Place(Buildings.Fence(56), new(22.4f, 0, fence), yaw: 180);
        if (hasGreenhouse) set.Place(TappableTree.Of(GardenThings.Greenhouse, lean: 3, seconds: 1.8f, isPlant: false), new(-6.6f, 0, 9), yaw: 172);
        set.Place(TappableTree.Of(Buildings.Shed(), lean: 4, seconds: 1.8f, isPlant: false), new(7.2f, 0, 8.2f), yaw: 188, scale: 1.25f);
        set.Place(TappableTree.Of(Plants.Tree()), new(13.4f, 0, 7.4f), yaw: 180, scale: 1.1f);
        set.Place(TappableTree.Of(Plants.Tree()), new(-14, 0, 7.8f), yaw: 180, scale: 1.05f);
        if (!hasBeds) return;
        if (hasGreenhouse) Beds(set, beans: -7.3f, waterButt: 11.2f);
        // Where the children build a greenhouse one of them often stands before the usual place, and would wear the water butt as a hat.
        else Beds(set, beans: -5.8f, waterButt: 13.2f);
    }

    /// <summary>The lawn. Placed last, because no stud grows where something stands.</summary>
    /// <param name="lanes">Ovals without studs: their middles and their sizes.</param>
    public static Model Ground(SetBuilder set, params (Vector2 Middle, Vector2 Size)[] lanes) => GardenLawn.Around(set, lanes);

    private static void Beds(SetBuilder set, float beans, float waterButt)
    {
        foreach (var (x, z, look) in new[] { (-9.3f, 4.5f, GardenThings.Cabbages), (-2.4f, 4.8f, GardenThings.CarrotTops),
            (6.2f, 4.7f, GardenThings.Lettuces) })
            set.Place(TappableBush.Of(look), new(x, 0, z), yaw: 180);
        set.Place(TappableTree.Of(GardenThings.Beans, lean: 9, seconds: 1.6f), new(beans, 0, 4.8f), yaw: 180);
        foreach (var (x, z, height) in new[] { (2.6f, 5.4f, 3.3f), (3.5f, 5.6f, 2.7f), (12.6f, 4.6f, 2.8f) })
            set.Place(TappableTree.Of(Plants.Sunflower(height), lean: 8), new(x, 0, z), yaw: 180);
        // Lower than the children before it, who would seem to wear it.
        set.Place(WaterButt.Template, new(waterButt, 0, 4.4f), yaw: 180, scale: .68f);
    }
}
