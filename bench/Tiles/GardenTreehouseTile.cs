/*
 * Builds a house on a tree trunk, with a ladder, plants and leaves around it and one figure above
 * and one below. Treehouse and ladder are separate models with their own origins, which Fill
 * brings together.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A house in a tree: Tobble cheers above, Zindle waves below.</summary>
public sealed class GardenTreehouseTile : PlaysetTile
{
    protected override Mood Mood => Moods.Garden;

    private static readonly Model treehouse = new("Treehouse", kit =>
    {
        // The trunk's outline as radius and height: 1.1 wide at the foot, .68 at the waist and .8
        // under the floor.
        kit.Paint(Palette.Wood).At(0, 0, 0).Lathe(22, new(1.1f, 0), new(.80f, .4f), new(.68f, 1.1f), new(.80f, 2.0f));
        // Five planks of .72 lie .74 apart, which leaves a gap of .02 between them.
        for (int i = 0; i < 5; i++) kit.Paint(i % 2 == 0 ? Palette.Sand : Palette.Wood).At((i - 2) * .74f, 2.05f, .1f).Box(.72f, .28f, 2.5f, .1f, 2);
        kit.Paint(Palette.Butter).At(0, 3.2f, -1).Box(3.1f, 2.1f, .25f, .08f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White).At(side * 1.5f, 3.15f, 1).Box(.3f, 2.1f, .3f, .1f, 2);
        kit.Paint(Palette.Teal).At(0, 2.62f, 1.15f).Box(2.9f, .72f, .24f, .1f, 2).Group(0, 2.62f, 1.3f, 0, () => kit.Blossom(Palette.Sunflower, .15f));
        // The roll has the opposite sign to the side, so both halves slope down and outwards; the
        // bar after them covers the seam at the ridge.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(side < 0 ? Palette.Salmon : Palette.Coral).At(side * .92f, 4.55f, .1f, roll: -side * 28.6f).Box(2.3f, .34f, 2.9f, .14f, 3);
        kit.Paint(Palette.Coral).At(0, 5.05f, .1f).Box(.5f, .34f, 3, .15f, 3);
    });

    private static readonly Model ladder = new("Ladder", kit =>
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Sunflower).At(side * .38f, 1.05f, 0, pitch: -11).Box(.15f, 2.4f, .15f, .07f, 2);
        // Each rung is .5 higher and .1 further back, a slope of about 11 degrees that matches the
        // pitch of the rails.
        for (int i = 0; i < 4; i++) kit.At(0, .35f + i * .5f, .14f - i * .1f).Box(.8f, .14f, .14f, .06f, 2);
    });

    protected override void Fill()
    {
        Ground(Palette.Lawn);
        Behind(new Model("Leaves", kit =>
        {
            // The leaf ball with positive x gets one green and the two with negative x the other.
            foreach (var (x, y, z, size) in new[] { (.9f, 4.4f, 4.7f, 1.6f), (-3.5f, 4.1f, 4.5f, 1.6f), (-1.3f, 5.4f, 4.9f, 1.9f) })
                kit.Paint(x > 0 ? Palette.Leaf : Palette.Fern, .35f).At(x, y, -z).Ball(size, size * .95f, size * .9f, 7);
        }), 0, 0);
        Behind(Plants.Bush(), 3.2f, -.4f, scale: .7f);
        Behind(Plants.Sunflower(2.7f), -3, 1.2f);
        Behind(Plants.Flower(), -2.9f, -1.9f);
        Behind(Plants.Flower(Palette.Pink), 1.9f, -2.1f);
        Show(treehouse, 1.2f, 1.5f);
        Show(ladder, -.25f, -.2f);
        // The height 1.42 is below the floor at 2.05, so he stands partly sunk behind the parapet,
        // whose upper edge is at 2.98.
        Pose(Hobbins.Tobble, "Cheer", .8f, 1.2f, 1.3f, y: 1.42f);
        Pose(Hobbins.Zindle, "Wave", .9f, -1.75f, -1.3f, yaw: 164);
    }
}
