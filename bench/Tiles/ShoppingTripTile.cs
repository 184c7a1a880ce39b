/*
 * Stages a shopping scene from two static models, a shop front and a loaded trolley. Build in the
 * base class calls Fill once camera and light are set; Fill keeps ground, shop and bush inside the
 * frame and lets trolley and figures lean out. In both models paint and position stay in force
 * until they are set again, so the order of the calls decides the colours.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A trolley piled high, pushed past a shop with a striped awning.</summary>
public sealed class ShoppingTripTile : PlaysetTile
{
    protected override Mood Mood => Moods.Garden;

    private static readonly Model shop = new("Shop", kit =>
    {
        kit.Paint(Palette.Butter).At(0, 2.3f, 0).Box(6.4f, 4.6f, 1, .15f, 2);
        kit.Paint(Palette.Sky, .9f).At(0, 2, .5f).Extrude(Outline.RoundRect(4.8f, 2.2f, .25f), .12f, .04f);
        // Nine stripes, .74 apart and .72 wide, run from x = -2.96 to 2.96 and cover 6.64, a
        // little more than the wall's 6.4. The odd count gives both ends the same colour.
        for (int i = 0; i < 9; i++) kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White).At((i - 4) * .74f, 3.75f, .95f, pitch: 28).Box(.72f, .22f, 1.5f, .1f, 3);
        kit.Paint(Palette.Teal).At(0, 4.9f, .3f).Box(3.4f, .9f, .5f, .2f, 3);
        kit.Group(0, 4.9f, .6f, 0, () => kit.Paint(Palette.Coral).At(-.8f, 0, 0).Ball(.28f).At(0, 0, 0).Paint(Palette.Sunflower).Ball(.28f).At(.8f, 0, 0).Paint(Palette.White).Ball(.28f));
    });

    private static readonly Model trolley = new("Trolley", kit =>
    {
        for (int i = 0; i < 5; i++) kit.Paint(Palette.Teal).At((i - 2) * .52f, 1.5f, .62f).Box(.12f, 1.1f, .12f, .05f).At((i - 2) * .52f, 1.5f, -.62f).Box(.12f, 1.1f, .12f, .05f);
        // No paint is set here: the rails take the teal that the bars before them left behind.
        foreach (float y in new[] { .98f, 2.05f }) kit.At(0, y, .62f).Box(2.4f, .16f, .16f, .07f, 2).At(0, y, -.62f).Box(2.4f, .16f, .16f, .07f, 2).At(1.15f, y, 0).Box(.16f, .16f, 1.3f, .07f, 2).At(-1.15f, y, 0).Box(.16f, .16f, 1.3f, .07f, 2);
        kit.Paint(Palette.Sunflower).At(0, .9f, 0).Box(2.3f, .14f, 1.2f, .06f).At(1.6f, 2.35f, 0).Box(.2f, .2f, 1.5f, .1f, 3);
        // The two arms join the end of the upper rail (x = 1.15, y = 2.05) to the handle (1.6,
        // 2.35) and keep its yellow. The handle is 1.5 long, so it reaches past them at z = .62 on
        // either side.
        foreach (int side in new[] { -1, 1 }) kit.At(0, 0, 0).Tube([new(1.15f, 2.05f, side * .62f), new(1.6f, 2.35f, side * .62f)], .08f, 8);
        foreach (int side in new[] { -1, 1 })
            foreach (int end in new[] { -1, 1 }) kit.Paint(Palette.Coral).At(end * .95f, .3f, side * .55f, pitch: 90).Drum(.28f, .2f, .07f, 18, 2);
        kit.Paint(Palette.Tangerine).At(-.55f, 2.2f, .1f).Ball(.5f, 5).Paint(Palette.Leaf).At(.1f, 2.3f, -.1f).Ball(.42f, .6f, .42f, 5).Paint(Palette.Berry).At(.65f, 2.1f, .15f).Ball(.36f, 5);
        kit.Paint(Palette.White).At(-.05f, 2.1f, .35f).Cylinder(.24f, .9f, .08f).Paint(Palette.Sky).At(-.05f, 2.9f, .35f).Cylinder(.15f, .25f, .06f);
        kit.Paint(Palette.Wood).At(.35f, 2.5f, -.1f, roll: -25).Capsule(.17f, 1.5f);
    });

    protected override void Fill()
    {
        // Studs need z > 9 or |x| > 3 here. The default of 0 would also stud the back, where the
        // shop stands at z = 2.6.
        Ground(0xD9CDE8, smoothFrom: 9);
        Behind(shop, 0, 2.6f);
        Behind(Plants.Bush(Palette.Fern, Palette.Coral), -3.4f, .8f, scale: .6f);
        // The turn brings the handle from x = 1.6 in the model to about .9 - 1.58 = -.68 on the
        // set, on the side of Mummy, who stands at -1.6.
        Show(trolley, .9f, -.6f, yaw: 190);
        Pose(Hobbins.Mummy, "Wave", .9f, -1.6f, .1f, yaw: 166);
        Pose(Hobbins.Zindle, "Cheer", .8f, 2.75f, .5f, yaw: 198);
    }
}
