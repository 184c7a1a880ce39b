namespace Mabbo.GardenTreehouse;

/// <summary>The garden after the rain: three small puddles in a row before the house, and a large one in front.</summary>
public sealed class MuddyPuddlesSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.45f, 0));
        set.Light(Moods.Garden);
        Plant(set);

        set.Place(PuddleScenery.Puddle(2.9f, 1.6f, seed: 1), new(-4.9f, 0, -.4f));
        set.Place(PuddleScenery.Puddle(2.9f, 1.6f, seed: 2.6f), new(.3f, 0, .3f));
        set.Place(PuddleScenery.Puddle(2.9f, 1.6f, seed: 4.1f), new(5.4f, 0, -.4f));
        set.Place(PuddleScenery.Puddle(8.2f, 3.2f), new(.2f, 0, -4.3f));
    }

    private static void Plant(SetBuilder set)
    {
        set.Place(PuddleScenery.Lawn);
        set.Place(Buildings.House(), new(-6.2f, 0, 5.6f), yaw: 180);
        set.Place(Buildings.HousePanes(lit: true), new(-6.2f, 0, 5.6f), yaw: 180);
        foreach (var (x, z) in new[] { (-4.1f, 2.0f), (-3.2f, 1.2f) }) set.Place(Stones.Step(.62f), new(x, 0, z));

        set.Place(Plants.SmallTree(Palette.Fern), new(3.0f, 1.6f, 12));
        set.Place(Plants.SmallTree(Palette.Leaf), new(4.7f, 1.9f, 12), scale: .8f);
        set.Place(Plants.SmallTree(Palette.Fern), new(7.8f, 2.0f, 12.5f), scale: .9f);
        set.Place(Plants.Tree(), new(9.8f, 0, 4.6f), yaw: 180);
        set.Place(Buildings.Fence(24), new(17.6f, 0, 5.6f), yaw: 180);
        set.Place(Buildings.Fence(10), new(-10.8f, 0, 5.6f), yaw: 180);
        set.Place(Plants.Bush(), new(3.4f, 0, 4.3f), yaw: 180);
        set.Place(Plants.Bush(Palette.Leaf, Palette.Coral), new(-10.0f, 0, 1.4f), yaw: 180, scale: .9f);
        set.Place(Plants.Sunflower(3.6f), new(-.7f, 0, 3.9f), yaw: 180);
        set.Place(Plants.Sunflower(2.7f), new(.3f, 0, 4.4f), yaw: 180);
        foreach (var (x, z, colour) in new[] { (-8.0f, -3.2f, Palette.White), (-6.6f, -4.9f, Palette.Pink), (6.6f, -5.0f, Palette.White), (8.2f, -3.2f, Palette.Tangerine), (9.2f, -1.6f, Palette.Pink), (-11.4f, -1.4f, Palette.Tangerine) })
            set.Place(Plants.Flower(colour), new(x, 0, z), yaw: 180);
        foreach (var (x, z) in new[] { (-5.4f, -6.2f), (-7.6f, -1.4f), (7.4f, .6f), (5.2f, -6.5f), (-2.6f, -1.5f), (2.9f, -1.6f), (7.2f, -6.2f) })
            set.Place(Plants.Grass(), new(x, 0, z), yaw: 180);
    }
}
