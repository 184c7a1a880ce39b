/*
 * Builds the birthday picture around a two-tiered cake made of simple shapes. The cake model is
 * built from Tier, a ring of berries and three candles whose flames come from Flame; balloons and
 * presents are made to order by colour. Fill then lays the ground and places everything, with a
 * cheering figure on either side. Flame is also used by the camp fire of CampingAdventureTile, so
 * a change to its curve shows there too.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A cake as tall as a child, balloons and presents.</summary>
public sealed class BirthdayPartyTile : PlaysetTile
{
    protected override Mood Mood => Moods.Garden with { Backdrop = new Sky(400, 0xFFD9E4, 0xFFE9D6, 0xFFF6DE).Glow(840, 260, 420, 0xFFFFFF, 90) };

    private static readonly Model cake = new("Birthday cake", kit =>
    {
        kit.Paint(Palette.Teal).At(0, 0, 0).Cylinder(1.65f, .35f, .15f, 40, 3);
        // Each tier starts where the one below ends: .35 is the height of the plate, and .35 + .85
        // gives the 1.2 of the second.
        Tier(kit, .35f, 1.35f, .85f, Palette.Butter, Palette.Berry);
        Tier(kit, 1.2f, .95f, .75f, Palette.White, Palette.Pink);
        for (int i = 0; i < 9; i++)
        {
            // Radius 1.14 lies on the ledge between the upper tier's icing, .95 + .07, and the
            // lower tier's edge at 1.35.
            var spot = 1.14f * Outline.Angle(i * MathF.Tau / 9 + .3f);
            kit.Paint(Palette.Coral).At(spot.X, 1.3f, spot.Y).Ball(.14f);
        }
        for (int i = -1; i <= 1; i++)
        {
            float z = i == 0 ? .25f : 0;
            // The candles stand at 1.2 + .75 = 1.95, the top of the upper sponge, and end at 2.7;
            // their flames begin at 2.66 to leave no gap.
            kit.Paint(i == 0 ? Palette.Coral : Palette.Sky).At(i * .45f, 1.95f, z).Cylinder(.1f, .75f, .04f, 14);
            kit.Paint(Palette.Sunflower, glow: .55f).At(i * .45f, 2.66f, z).Lathe(12, Flame(.13f, .42f));
        }
    });

    private static void Tier(ModelKit kit, float y, float radius, float height, uint sponge, uint icing)
    {
        kit.Paint(sponge).At(0, y, 0).Cylinder(radius, height, .08f, 40, 3);
        kit.Paint(icing).At(0, y + height - .2f, 0).Cylinder(radius + .07f, .27f, .13f, 40, 4);
        for (int i = 0; i < 12; i++)
        {
            // Twelve drops of icing run down the side; i % 2 hangs every second one .1 lower.
            var spot = (radius + .01f) * Outline.Angle(i * MathF.Tau / 12);
            kit.At(spot.X, y + height - .22f - i % 2 * .1f, spot.Y).Ball(radius * .2f, .24f, radius * .14f);
        }
    }

    /// <summary>
    /// Thirteen points of radius and height from the foot up, to be turned on a lathe. The sine
    /// closes the shape at both ends, and the power .55 moves the belly down: the widest point is a
    /// quarter of the way up, at about 1.17 times the given radius.
    /// </summary>
    public static Vector2[] Flame(float radius, float height) =>
        [.. Enumerable.Range(0, 13).Select(i => i / 12f).Select(t => new Vector2(radius * 1.25f * MathF.Sin(MathF.PI * MathF.Pow(t, .55f)) * (1 - .25f * t), height * t))];

    /// <summary>
    /// The hand is where the string ends, measured from the balloon's middle, so it must change
    /// when the balloon or its holder moves. It belongs to the key because the shape depends on it.
    /// </summary>
    private static Model Balloon(uint colour, Vector3 hand) => Model.Shared("Balloon", (colour, hand), kit => kit
        .Paint(colour, .6f).At(0, 0, 0).Ball(.6f, .72f, .6f, 7).At(0, -.76f, 0).Ball(.1f, .08f, .1f, 3)
        .Paint(Palette.White).At(0, 0, 0).Tube(ModelKit.Curve(new(0, -.8f, 0), hand * .6f + new Vector3(.2f, 0, 0), hand, 8), .025f, 5, 1));

    public static Model Present(uint paper, uint ribbon) => Model.Shared("Present", (paper, ribbon), kit =>
    {
        kit.Paint(paper).At(0, .5f, 0).Box(1.1f, 1, 1.1f, .1f, 2);
        // Both bands are .04 larger than the box in height and length, so they stand out by .02
        // and don't flicker in its faces.
        kit.Paint(ribbon).At(0, .5f, 0).Box(.24f, 1.04f, 1.14f, .06f, 2).Box(1.14f, 1.04f, .24f, .06f, 2);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .22f, 1.17f, 0, roll: side * 28).Ball(.27f, .15f, .17f);
    });

    protected override void Fill()
    {
        Ground(0xF7A8C4, smoothFrom: 1.5f);
        Behind(Buildings.Bunting(10, 10, 1.3f), 0, 2.4f, y: 4.9f);
        Show(cake, 0, 0);
        Show(Balloon(Palette.Coral, new(-.55f, -2.95f, .4f)), -2.75f, .8f, y: 4.55f);
        Show(Balloon(Palette.Sunflower, new(.45f, -3.35f, .8f)), -1.75f, 1.2f, y: 4.95f);
        Show(Balloon(Palette.Teal, new(.45f, -3.15f, .5f)), 2.85f, .9f, y: 4.75f);
        Show(Present(Palette.Sky, Palette.White), -.95f, -2.3f, yaw: 163, scale: .95f);
        Show(Present(Palette.Lavender, Palette.Sunflower), 1.15f, -2.2f, yaw: 200, scale: .75f);
        Pose(Hobbins.Zindle, "Cheer", .8f, -2.2f, -.2f, yaw: 164);
        Pose(Friends.Lomira, "Cheer", .8f, 2.2f, -.4f, yaw: 196);
    }
}
