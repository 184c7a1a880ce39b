/*
 * Builds the evening stage from boards at different depths: a greater z lies farther from the
 * hall, so the town at 3.3 stands behind the gate at 2.7, and the lanterns and side pieces stand
 * in front of both. The models are described in static fields and in Lantern, and Build places
 * them on the Scenery it is given. Town and gate are only put there, while what goes through
 * Changing or Aside gets a list of looks whose order is the order of the taps.
 */
using static Mabbo.ZindlesStagePlay.Carpentry;

namespace Mabbo.ZindlesStagePlay;

/// <summary>The evening of the new year: a golden gate under a full moon, and lanterns that change their colours.</summary>
internal static class LanternStage
{
    private const uint roof = 0x1F8F7E, gold = 0xFFC94A, red = 0xE23B33;

    private static readonly Model town = new("Evening town", kit =>
    {
        kit.Paint(0xFFE9B0, .3f, .85f).At(3.4f, 6.5f, .9f).Ball(1.45f, 1.45f, .2f, 10);
        kit.Hill(0x7A2458, -8, .6f, 8, 3.3f).Hill(0x651D52, 8.5f, .5f, 8, 2.9f);
        for (int i = 0; i < 9; i++)
        {
            // i * 7 % 3 runs 0, 1, 2 and starts again, so the houses are 1.2, 1.65 and 2.1 high in
            // turn, from x = -11.5 to 11.7.
            float x = -11.5f + i * 2.9f, high = 1.2f + i * 7 % 3 * .45f;
            kit.Sawn(i % 2 == 0 ? 0x8E2C5Cu : 0xA23A5Cu, Outline.RoundRect(2.0f, high, .1f), x, high / 2, .25f).Sawn(0x4E174A, Roof(1.45f), x, high - .05f, .15f);
            foreach (int side in new[] { -1, 1 }) kit.Sawn(gold, Outline.RoundRect(.34f, .4f, .08f), x + side * .45f, high - .5f, .12f, glow: .8f);
        }
    });

    private static readonly Model gate = new("Golden gate", kit =>
    {
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(red, .45f).At(side * 2.9f, 0, 0).Cylinder(.34f, 4.6f, .08f, 14).Paint(gold).At(side * 2.9f, 0, 0).Cylinder(.46f, .4f, .1f, 14).At(side * 2.9f, 3.9f, 0).Cylinder(.42f, .24f, .08f, 14);
            kit.Paint(red, .45f).At(side * 4.3f, 0, .1f).Cylinder(.26f, 3.6f, .07f, 12).Sawn(roof, Roof(1.15f), side * 4.3f, 3.5f, .05f);
        }
        kit.Sawn(red, Outline.RoundRect(6.8f, .5f, .12f), 0, 4.35f, 0).Sawn(gold, Outline.RoundRect(2.0f, .9f, .16f), 0, 4.0f, -.2f).Sawn(red, Outline.Heart(.3f), 0, 4.0f, -.34f);
        // Roof makes a ridge half as wide as its eaves and 1 high: 4.1 gives a ridge from -2.05 to
        // 2.05 at 5.6, which the gold beam, 4.4 wide, covers.
        kit.Sawn(roof, Roof(4.1f), 0, 4.6f, -.1f).Sawn(gold, Outline.RoundRect(4.4f, .2f, .09f), 0, 5.62f, -.12f);
    });

    /// <summary>Its corners turn up.</summary>
    private static Vector2[] Roof(float half) =>
        Outline.Fillet([new(-half, .25f), new(-half * .6f, 0), new(half * .6f, 0), new(half, .25f), new(half * .62f, .5f), new(half * .5f, 1),
            new(-half * .5f, 1), new(-half * .62f, .5f)], .1f, 2, closed: true);

    /// <summary>
    /// The model is shared by colour, so anything else the lambda comes to depend on has to go into
    /// the key too.
    /// </summary>
    private static Model Lantern(uint colour) => Model.Shared("Big lantern", colour, kit =>
    {
        kit.Strings(.06f, from: .6f);
        kit.Paint(colour, .4f, .55f).At(0, 0, 0).Ball(.78f, .62f, .6f, 6);
        for (int i = -1; i <= 1; i++) kit.Paint(Palette.Mix(colour, gold, .45f), .4f, .5f).At(i * .36f, 0, -.1f).Ball(.16f, .61f, .55f, 4);
        kit.Paint(gold).At(0, .6f, 0).Drum(.32f, .18f, .06f, 14).At(0, -.6f, 0).Drum(.32f, .18f, .06f, 14).At(0, -1.05f, 0).Box(.12f, .8f, .12f, .05f);
    });

    private static readonly Model drum = new("Festive drum", kit =>
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Bark).At(side * .8f, .55f, 0, roll: side * 14).Box(.2f, 1.3f, .2f, .08f);
        kit.Paint(red, .45f).At(0, 1.85f, 0).Ball(1.35f, 1.15f, .6f, 7).Paint(Palette.Cream, .3f).At(0, 1.85f, -.42f).Ball(.98f, .86f, .26f, 7);
        // Ten studs, 36 degrees apart, on an oval of 1.05 by .93, just outside the cream skin of
        // .98 by .86.
        for (int i = 0; i < 10; i++) kit.Paint(gold).At(1.05f * MathF.Cos(i * MathF.Tau / 10), 1.85f + .93f * MathF.Sin(i * MathF.Tau / 10), -.42f).Ball(.09f, 3);
    });

    public static void Build(Scenery scenery)
    {
        scenery.Wall(0x2C1458, 0x8E2360, 0xF27B45);
        scenery.Put(town, z: 3.3f);
        scenery.Put(gate, z: 2.7f);
        uint[] colours = [red, gold, Palette.Pink];
        // The lanterns hang at x = -7.2, -2.4, 2.4 and 7.2, the outer two lower. Each starts its
        // round of colours one further on: red, gold, pink, and red again for the fourth.
        for (int i = 0; i < 4; i++)
            scenery.Changing("Lantern on a string", -7.2f + i * 4.8f, i % 3 == 0 ? 5.6f
                : 6.9f, 2, [.. Enumerable.Range(i, 3).Select(turn => Lantern(colours[turn % 3]))]);
        scenery.Aside(ScreenEdges.Left, "Plum tree", 5, 2, Card(Plants.Tree(Palette.Sunflower, 0xE66C9A, Palette.Pink, 0xFFC4D6), .62f),
            Card(Plants.Reeds(), 2), Card(Plants.Tree(Palette.Tangerine), .62f));
        scenery.Aside(ScreenEdges.Right, "Festive drum", 5.6f, 1.9f, drum, Card(Toys.Dinosaur(red), 1.7f, turned: 90), Card(Toys.Present(), 1.8f));
    }
}
