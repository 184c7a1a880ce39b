/*
 * Lays out a garden with a house at the back and a mud puddle in front. The lawn model leaves room
 * for the puddle, the house and the stepping stones, whose positions come from the same array that
 * Build uses to place them. Two figures jump in the puddle, each with a splash linked to it, while
 * two others wave. Mood is not overridden, so the one from Exhibit applies.
 */
namespace Mabbo.Scratch;

/// <summary>The sunny garden with which the look was found.</summary>
public sealed class GardenExhibit : Exhibit
{
    /// <summary>
    /// Used twice: to place the stones and to keep the lawn's test false around them.
    /// </summary>
    private static readonly (float X, float Z)[] steps = [(-3.7f, 1.0f), (-4.5f, -.6f), (-4.3f, -2.3f)];

    private static readonly Model lawn = new("Lawn", kit => kit
        .Paint(Palette.Lawn, .2f).Lawn(44, 28, (x, z) => z < 9 && x * x / 49 + (z + 4.4f) * (z + 4.4f) / 16 > 1
            && !(x is > -10 and < -1 && z > 2) && steps.All(s => Vector2.Distance(new(s.X, s.Z), new(x, z)) > 1.1f))
        .Hills(Palette.Leaf, 0x7CCB58)
        .Patch(.3f, -3.6f, 8, 3.8f, 0xB07A4E, .13f).Patch(.3f, -3.6f, 7.4f, 3.3f, Palette.Mud, .16f)
        .Paint(Palette.Mud, .75f).At(-1.4f, .155f, -3.4f).Rings(1.5f).At(2, .155f, -3.8f).Rings(1.2f));

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.45f, 0));
        set.Place(lawn);
        set.Place(Plants.SmallTree(Palette.Fern), new(3.0f, 1.6f, 12));
        set.Place(Plants.SmallTree(Palette.Leaf), new(4.7f, 1.9f, 12), scale: .8f);
        set.Place(Plants.SmallTree(Palette.Fern), new(7.8f, 2.0f, 12.5f), scale: .9f);
        set.Place(Buildings.House(), new(-5.7f, 0, 5.5f), yaw: 180);
        // The panes are a model of their own and must share the house's position and yaw.
        set.Place(Buildings.HousePanes(lit: false), new(-5.7f, 0, 5.5f), yaw: 180);
        foreach (var (x, z) in steps) set.Place(Stones.Step(), new(x, 0, z));
        set.Place(Plants.Tree(), new(9.6f, 0, 5), yaw: 180);
        set.Place(Buildings.Fence(15), new(11.1f, 0, 5.6f), yaw: 180);
        set.Place(Plants.Bush(), new(2.1f, 0, 4.4f), yaw: 180);
        set.Place(Plants.Bush(Palette.Leaf, Palette.Coral), new(-8.8f, 0, .6f), yaw: 180, scale: .9f);
        set.Place(Plants.Sunflower(3.6f), new(-.5f, 0, 3.5f), yaw: 180);
        set.Place(Plants.Sunflower(2.7f), new(.5f, 0, 4.0f), yaw: 180);
        foreach (var (x, z, colour) in new[] { (-6.5f, -3.5f, Palette.White), (-5.5f, -4.5f, Palette.Pink), (5.5f, -4.5f, Palette.White),
            (6.5f, -3.5f, Palette.Tangerine), (7.5f, -4.5f, Palette.Pink) })
            set.Place(Plants.Flower(colour), new(x, 0, z), yaw: 180);
        foreach (var (x, z) in new[] { (-4.6f, -5.6f), (-5.9f, -2.2f), (5.0f, -2.6f), (4.3f, -6.1f), (-1.6f, -6.3f), (6.2f, -5.6f) })
            set.Place(Plants.Grass(), new(x, 0, z), yaw: 180);

        // C# evaluates the left side first, so the figure is made before its splash is placed and
        // assigned. The x and z repeat the centre of a ring in the lawn model; Tobble's pair does
        // the same.
        set.Extra(Hobbins.Zindle, new(-1.4f, .1f, -3.4f), 168, "Jump-In-Place-Large").splash =
            set.Place(SceneEffects.Splash(Palette.Mud), new(-1.4f, .2f, -3.4f));
        set.Extra(Hobbins.Tobble, new(2, .1f, -3.8f), 192, "Jump-In-Place-Medium").splash = set.Place(SceneEffects.Splash(Palette.Mud), new(2, .2f, -3.8f));
        // These two stand on top of the lawn's studs, unlike the jumpers, who are in the mud.
        set.Extra(Hobbins.Mummy, new(4.7f, Bricks.StudHeight, .9f), 196, "Waving");
        set.Extra(Hobbins.Daddy, new(7.5f, Bricks.StudHeight, 1.2f), 200, "Waving");
    }
}
