/*
 * Puts a night scene together from one large board, the hills with house, stars and fence, and
 * from pieces that change at a tap. The static models hold the shapes, and Build sets them in
 * depth: hills at 3.2, the side pieces nearer to the hall at 2.4 and 2.1. Whatever should shine
 * takes the same colour, shine, so windows, eyes and the pumpkin's face change together.
 */
using static Mabbo.ZindlesStagePlay.Carpentry;

namespace Mabbo.ZindlesStagePlay;

/// <summary>A little shudder: a crooked house on a hill, a sleepy moon and a pumpkin that glows.</summary>
internal static class SpookyStage
{
    private const uint night = 0x3A2A78, wood = 0x4A3560, shine = 0xFFC04A;

    /// <summary>
    /// Star i stands at x = -12.5 + 1.95 * i, so the missing 4 and 5 would be at -4.7 and -2.75, on
    /// both sides of the moon at -3.6. If Build moves the moon, other numbers have to be left out.
    /// </summary>
    private static readonly Model hills = new("Night hills", kit =>
    {
        // None where the moon hangs.
        foreach (int i in Enumerable.Range(0, 14).Except([4, 5])) kit.Relief(NightSky.Star(), -12.5f + i * 1.95f, 5.2f + i * 5 % 4 * .95f, .8f, size: .13f + .05f * (i % 3));
        kit.Hill(0x4B3691, -7, .5f, 9, 2.9f).Hill(night, 6.5f, .3f, 8, 3.2f);
        // Everything in the group is measured from the house, so walls, roofs and windows lean by
        // the same 4 degrees and stay together.
        kit.Group(ModelKit.PlaceOf(new(4.6f, 2.7f, .2f), roll: 4), () =>
        {
            kit.Sawn(wood, [new(-1.25f, -.6f), new(1.2f, -.6f), new(1.3f, 1.7f), new(-1.15f, 1.7f)], 0, 0, 0).Sawn(0x2C1F55, [new(-1.6f, 0), new(1.65f, 0), new(.35f, 1.5f)], 0, 1.65f, -.06f);
            kit.Sawn(wood, [new(-.5f, 0), new(.5f, 0), new(.56f, 3.1f), new(-.44f, 3.1f)], 1.5f, -.4f, .05f).Sawn(0x2C1F55, [new(-.8f, 0), new(.8f, 0), new(.1f, 1.6f)], 1.55f, 2.65f, -.02f);
            foreach (var (x, y) in new[] { (-.55f, 1.0f), (.45f, 1.05f), (1.55f, 1.9f), (.3f, 2.25f) }) kit.Sawn(shine, Buildings.Arch(.2f, .26f), x, y, -.12f, glow: .85f);
            kit.Sawn(0x2C1F55, Buildings.Arch(.28f, .55f), -.1f, -.55f, -.12f);
        });
        kit.Hill(0x2C1F5E, -1.5f, -.1f, 7.5f, 1.15f).Hill(0x33256B, 11, 0, 5, 1.7f).Hill(0x33256B, -12, 0, 5, 1.9f);
        // i * 7 % 5 runs 0, 2, 4, 1, 3, which tilts the boards by -6, 0, 6, -3 and 3 degrees
        // before it repeats. The twenty reach from x = -12.4 to 12.3.
        for (int i = 0; i < 20; i++) kit.Sawn(i % 2 == 0 ? wood : 0x584070, Outline.Fillet([new(-.2f, 0), new(.2f, 0), new(.2f, 1.0f), new(0, 1.35f), new(-.2f, 1.0f)], .06f, 1, closed: true), -12.4f + i * 1.3f, 0, -.5f, roll: i * 7 % 5 * 3 - 6);
    });

    private static readonly Model tree = new("Bare tree", kit =>
    {
        // Each tube gets thinner towards its end, the trunk from .5 to .1. The branches begin
        // inside the wood they grow from, otherwise a gap would show at the fork.
        kit.Paint(wood, .3f).At(0, 0, 0).Tube([new(0, -.2f, 0), new(.1f, 1.6f, 0), new(-.1f, 3.1f, 0), new(.4f, 4.4f, 0), new(1.3f, 5.2f, 0)], t => .5f - .40f * t, 10, 2)
            .Tube([new(0, 2.5f, 0), new(-.9f, 3.4f, 0), new(-1.1f, 4.6f, 0)], t => .28f - .2f * t, 8, 2).Tube([new(-.8f, 3.3f, 0), new(-1.7f, 3.7f, 0)], t => .17f - .1f * t, 7, 2).Tube([new(.2f, 3.9f, 0), new(1.4f, 3.8f, 0), new(1.8f, 4.3f, 0)], t => .2f - .13f * t, 7, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(shine, .5f, .9f).At(side * .17f + .02f, 2.1f, -.45f).Ball(.13f, .16f, .08f, 4);
    });

    private static readonly Model bush = new("Bush with eyes", kit =>
    {
        // Green enough for the night behind it.
        kit.Hill(0x458E4A, -1.05f, 0, 1, 1.6f).Hill(0x458E4A, 1.1f, 0, .95f, 1.45f).Hill(0x5BAA4E, 0, -.08f, 1.2f, 2.2f);
        foreach (var (x, y) in new[] { (-1.45f, .85f), (.05f, 1.45f), (1.5f, .7f) })
            foreach (int side in new[] { -1, 1 }) kit.Paint(shine, .5f, .9f).At(x + side * .17f, y, -.23f).Ball(.11f, .15f, .06f, 3);
    });

    /// <summary>It laughs with light.</summary>
    private static readonly Model pumpkin = new("Laughing pumpkin", kit =>
    {
        // The ribs are wider than their distance of .52, so they overlap, and the outer ones lie
        // farther back. Comparing with 0 also works left of the middle, where -1 % 2 is -1.
        for (int i = -2; i <= 2; i++) kit.Paint(i % 2 == 0 ? Palette.Tangerine : 0xF0802A, .45f).At(i * .52f, 1.15f, .1f * MathF.Abs(i)).Ball(.72f, 1.15f, .5f, 5);
        kit.Paint(Palette.Fern).At(.05f, 2.4f, 0, roll: -12).Cylinder(.16f, .5f, .06f, 10);
        foreach (int side in new[] { -1, 1 }) kit.Sawn(shine, Outline.Fillet([new(-.3f, 0), new(.3f, 0), new(0, .46f)], .07f, 2, closed: true), side * .58f, 1.35f, -.48f, glow: 1);
        kit.Sawn(shine, [new(-.85f, .25f), new(-.45f, -.15f), new(0, -.27f), new(.45f, -.15f), new(.85f, .25f), new(.3f, .05f), new(0, .15f), new(-.3f, .05f)], 0, .72f, -.48f, glow: 1);
    });

    private static readonly Model ghost = new("Friendly ghost", kit =>
    {
        // The hem goes from x = -1 to 1 in quarter waves of height 0, .16, 0, -.16, three whole
        // waves in all. The half circle round (0, 1.7) then leads back, and the straight sides
        // come from joining the two runs.
        Vector2[] sheet = [.. Enumerable.Range(0, 13).Select(i => new Vector2(-1 + i / 6f, .16f * MathF.Sin(i * MathF.PI / 2))), .. Enumerable.Range(0, 13)
            .Select(i => new Vector2(0, 1.7f) + Outline.Angle(MathF.PI * i / 12))];
        kit.Sawn(0xEDE8FF, sheet, 0, .4f, 0, glow: .35f);
        kit.Group(ModelKit.PlaceOf(new(0, 2.2f, 0), yaw: 180), () => kit.AddFace(.14f, size: 3.2f, FaceMood.Laughing));
    });

    public static void Build(Scenery scenery)
    {
        scenery.Wall(0x2A1D66, 0x6A3A9C, 0xF0824A);
        scenery.Put(hills, z: 3.2f);
        // StageLight.Spooky has a lamp at (-3.6, 6.4, 3), just in front of this place, so moon and
        // lamp have to be moved together.
        scenery.Changing("Moon on strings", -3.6f, 6.3f, 3.3f, Card(NightSky.SleepyMoon, 1.25f, strings: .8f), Card(NightSky.Moon, 1.4f, strings: .8f, from: 1),
            Card(Toys.SkyStar(FaceMood.Laughing), 2.6f, strings: .8f));
        scenery.Aside(ScreenEdges.Left, "Bare tree", 5.6f, 2.4f, tree, bush, Card(Plants.Toadstool(Palette.Lavender), 2.4f));
        scenery.Aside(ScreenEdges.Right, "Pumpkin", 5.9f, 2.1f, pumpkin, ghost, Card(Toys.Teddy(), 1.5f));
    }
}
