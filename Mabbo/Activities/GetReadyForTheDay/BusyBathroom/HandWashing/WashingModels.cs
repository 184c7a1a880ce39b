/*
 * Describes the shapes and printed pictures of the washing close-up, from the hands, water and
 * soap to the towel and the wall. A model is a lambda that sets a paint on the kit, moves with At
 * and adds rounded shapes there. Models that vary by side or seed go through Model.Shared with
 * that number, while the others are static fields. Random numbers come from fixed or given seeds,
 * so the same seed gives the same shape; adding or reordering a draw changes what is drawn after
 * it.
 */
using SkiaSharp;

namespace Mabbo.GetReadyForTheDay;

/// <summary>What is seen in the close-up of the hands, a palm being 2.5 wide. All of it looks along +z.</summary>
internal static class WashingModels
{
    /// <summary>
    /// Half the width, height and depth of the palm. Hand builds the palm from them and Drops
    /// places its drops by them, so both follow a change here.
    /// </summary>
    private const float palmX = 1.25f, palmY = 1.3f, palmZ = .62f;

    /// <summary>A plump paw with rosy pads.</summary>
    /// <param name="thumb">The side of its thumb: -1 for -x, 1 for +x.</param>
    public static Model Hand(int thumb) => Model.Shared("Hand", thumb, kit =>
    {
        // Maps x from -2.4 to 2.4 and y from -2.3 to 2.5 onto 0 to 1, so a picture covers the hand
        // once, from thumb to fingertips. The lower end of the wrist runs slightly below 0. A
        // longer finger would need a larger range.
        kit.Printed((place, _) => new((place.X + 2.4f) / 4.8f, (place.Y + 2.3f) / 4.8f));
        kit.Paint(Palette.Honey, .45f).At(0, 0, 0).Ball(palmX, palmY, palmZ, 8)
            .At(0, 0, 0).Tube([new(0, -.6f, -.05f), new(0, -2.4f, -.05f)], .78f, 20);
        Vector3[] tips = [new(-.86f, 1.72f, .10f), new(0, 2.05f, .12f), new(.86f, 1.72f, .10f)];
        // A finger starts inside the palm, which hides the joint, and thins from .46 to .41 at its
        // tip. The rosy pad sits .30 forward with a depth of .16, so it stands out .05 beyond the
        // fur.
        foreach (var tip in tips)
            kit.Paint(Palette.Honey, .45f).At(0, 0, 0).Tube(ModelKit.Curve(new(tip.X * .66f, .6f, 0), new(tip.X * .9f, 1.2f, -.02f), tip), t => .46f - .05f * t, 16, 4)
                .Paint(Palette.Rose, .6f).At(tip + new Vector3(0, .04f, .30f)).Ball(.25f, .29f, .16f, 4);
        // The side only flips x: 1 puts the thumb's end at 1.78 and -1 at -1.78. The rest of the
        // hand is symmetrical, so the two are mirror images.
        Vector3 end = new(thumb * 1.78f, .52f, .18f);
        kit.Paint(Palette.Honey, .45f).At(0, 0, 0).Tube(ModelKit.Curve(new(thumb * .7f, -.45f, .05f), new(thumb * 1.45f, -.25f, .1f), end), t => .47f - .07f * t, 16, 4)
            .Paint(Palette.Rose, .6f).At(end + new Vector3(0, 0, .29f)).Ball(.23f, .23f, .14f, 4);
        // Reaches to .46 + .26 = .72, a tenth in front of the palm at .62.
        kit.Paint(Palette.Rose, .6f).At(0, -.18f, .46f).Ball(.74f, .60f, .26f, 6);
    });

    /// <summary>In the colour of whoever washes.</summary>
    public static readonly Model Sleeve = new("Sleeve", kit => kit.Paint(Palette.White, .3f).Tinted()
        .At(0, 0, 0).Lathe(28, new(1.25f, -7), new(1.12f, -2.6f), new(1.02f, -2.2f), new(.7f, -2.15f))
        .At(0, -2.2f, 0).Tube(ModelKit.Ring(.98f, .86f), .26f, 12, 0));

    /// <summary>Drops on the front of a palm.</summary>
    public static Model Drops(int seed) => Model.Shared("Drops", seed, kit =>
    {
        const int count = 12;
        var dice = new Random(seed);
        for (int i = 0; i < count; i++)
        {
            // A turn of 2.4 radians from drop to drop, close to the golden angle, keeps them out
            // of rows, and the square root spreads them evenly over the area. The distance runs
            // from about .17 for the first to .80 for the last; it has to stay below 1, or the
            // root that gives the depth below has no result.
            float turn = (i + seed * .37f) * 2.4f, away = .82f * MathF.Sqrt((i + .5f) / count), wide = .10f + .08f * dice.NextSingle();
            kit.Paint(0xD8F5FF, 1).At(away * palmX * MathF.Cos(turn), away * palmY * MathF.Sin(turn), palmZ * MathF.Sqrt(1 - away * away) + .1f).Ball(wide, wide * 1.25f, .11f, 4);
        }
    });

    /// <summary>What painting leaves on a hand. It is printed on the fur, all over.</summary>
    public static readonly Picture FingerPaint = new(512, 512, canvas =>
    {
        var dice = new Random(11);
        using var paint = new SKPaint { IsAntialias = true };
        // The added top byte makes the colours opaque, since SKColor reads its alpha there. The
        // numbers are how many blobs there are and the largest half width.
        foreach (var (colour, count, largest) in new[] { (0xFF000000 | Palette.Sky, 16, 34), (0xFF000000 | Palette.Berry, 16, 32), (0xFF000000 | Palette.Leaf, 14, 30) })
        {
            paint.Color = new(colour);
            for (int i = 0; i < count; i++)
            {
                // Blobs are .35 to 1 times the largest size. The farthest reach is 190 plus about
                // 41 from the centre at 262, or 493, so none is cut off by the picture's edge at
                // 512.
                float turn = dice.NextSingle() * MathF.Tau, away = 190 * MathF.Sqrt(dice.NextSingle()), wide = largest * (.35f + .65f * dice.NextSingle());
                canvas.DrawOval(256 + away * MathF.Cos(turn), 262 + away * MathF.Sin(turn), wide, wide * (.7f + .5f * dice.NextSingle()), paint);
            }
        }
    })
    { Name = "paint on a hand" };

    /// <summary>A dollop of foam, one wide.</summary>
    public static Model Foam(int seed) => Model.Shared("Dollop of foam", seed, kit =>
    {
        var dice = new Random(seed);
        kit.Paint(0xF6FCFF, .8f, .08f).At(0, 0, 0).Ball(.34f, 5);
        // Six steps of 1.05 radians make almost exactly one full turn, so the puffs form a ring
        // around the middle ball. The seed turns the ring, and puffs 2 and 5 are bluer.
        for (int i = 0; i < 6; i++)
        {
            var way = Outline.Angle(i * 1.05f + seed) * .28f;
            kit.Paint(i % 3 == 2 ? 0xD3EEFFu : 0xF6FCFFu, .8f, .08f).At(way.X, way.Y, .08f + .12f * dice.NextSingle()).Ball(.15f + .10f * dice.NextSingle(), 4);
        }
    });

    /// <summary>Water from the tap down to the hands, with bright strands.</summary>
    public static readonly Model Jet = new("Jet of water", kit => kit.Paint(0x8ADCF5, 1).Printed((place, _) => new(place.Y * .32f, MathF.Atan2(place.X, place.Z) / MathF.Tau * 2))
        .At(0, 0, 0).Lathe(26, [.. Enumerable.Range(0, 15).Select(i => i / 14f).Select(t => new Vector2(.42f + .20f * (1 - t) * (1 - t) + .03f * MathF.Sin(t * 22), -4.2f + 4.2f * t))]));

    /// <summary>Where the water meets the hands: it spreads, and leaps up all around.</summary>
    public static readonly Model Crown = new("Crown of water", kit =>
    {
        kit.Paint(0x9BE3F8, 1).At(0, 0, 0).Ball(1.0f, .30f, .5f, 6);
        for (int i = 0; i < 9; i++)
        {
            // Nine spouts stand evenly around. The fraction of i * .618 makes neighbours differ in
            // height: .46, then about .58, then about .51.
            float turn = i * MathF.Tau / 9, high = .46f + .2f * (i * .618f % 1);
            // The ring is about twice as wide as it is deep, like the ball in its middle.
            Vector3 foot = new(.62f * MathF.Sin(turn), .05f, .32f * MathF.Cos(turn)), tip = new(1.22f * MathF.Sin(turn), high, .62f * MathF.Cos(turn));
            // The middle point lies far out but low, so a spout first runs outwards and then
            // rises. A loose drop hangs just beyond its tip.
            kit.Paint(0x9BE3F8, 1).At(0, 0, 0).Tube(ModelKit.Curve(foot, new(tip.X * .92f, high * .3f, tip.Z * .92f), tip, 6), t => .2f - .11f * t, 8, 2)
                .Paint(0xD8F5FF, 1).At(tip.X * 1.04f, high + .1f, tip.Z * 1.04f).Ball(.115f, 3);
        }
    });

    /// <summary>
    /// The bar at 96 is 40 long and ends 8 pixels past the right edge. Its copy at 96 - 128 = -32
    /// shows those 8 at the left, so the picture repeats without a seam.
    /// </summary>
    public static readonly Picture Strands = new(128, 64, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(255, 255, 255, 190) };
        // It runs on beyond its edge.
        foreach (var (x, y, length) in new[] { (10, 8, 46), (70, 20, 40), (30, 34, 50), (96, 46, 40), (96 - 128, 46, 40), (60, 58, 30) })
            canvas.DrawRoundRect(x, y, length, 5, 2.5f, 2.5f, paint);
    })
    { Name = "strands of water" };

    /// <summary>The bottle without its pump.</summary>
    public static readonly Model SoapBottle = new("Soap bottle", kit =>
    {
        // The outline is given as radius and height. It begins and ends at radius 0, which closes
        // the bottle below and above.
        kit.Paint(Palette.Teal, .8f).At(0, 0, 0).Lathe(36, Outline.Fillet([new(0, -1.5f), new(1.0f, -1.5f), new(1.05f, .5f), new(.42f, 1.05f), new(.42f, 1.25f), new(0, 1.25f)], .3f, 5, closed: false))
            .Paint(Palette.White, .7f).At(0, 1.2f, 0).Drum(.46f, .24f, .06f, 28, 2)
            .At(0, -.5f, .98f).Extrude(Outline.Oval(.62f, .62f, 32), .16f, .06f, 2);
        foreach (var (x, y, size) in new[] { (-.16f, -.6f, .27f), (.2f, -.36f, .18f), (.16f, -.74f, .12f) }) kit.Paint(Palette.Sky, .9f).At(x, y, 1.04f).Ball(size, size, .12f, 4);
    });

    /// <summary>
    /// Its origin is not the bottle's: raised by 1.5, as in the step's icon, the stem begins at
    /// 1.0, inside the neck that ends at 1.25.
    /// </summary>
    public static readonly Model SoapPump = new("Soap pump", kit => kit.Paint(Palette.White, .7f)
        .At(0, 0, 0).Tube([new(0, -.5f, 0), new(0, .3f, 0)], .16f, 14)
        .At(0, .42f, 0).Drum(.5f, .34f, .14f, 28, 3)
        .At(0, 0, 0).Tube([new(0, .42f, 0), new(1.0f, .42f, .2f), new(1.15f, .2f, .24f)], .17f, 14));

    /// <summary>The handle of a tap, with a drop on it.</summary>
    public static readonly Model TapHandle = new("Tap handle", kit =>
    {
        kit.Paint(Palette.Silver, .95f);
        for (int i = 0; i < 3; i++)
        {
            // The arms stand a third of a turn apart, at 90, 210 and 330 degrees.
            var end = Outline.Angle((i / 3f + .25f) * MathF.Tau) * 1.05f;
            kit.At(0, 0, 0).Tube([new(0, 0, .2f), new(end, .2f)], .3f, 16, 4).At(end.X, end.Y, .2f).Ball(.38f, 6);
        }
        // The silver set before the loop still holds for the hub; only the drop changes the paint.
        kit.At(0, 0, .2f).Ball(.66f, .66f, .5f, 7).Paint(Palette.Sky, .9f).At(0, 0, .52f).Ball(.44f, .44f, .26f, 6);
    });

    /// <summary>A thick soft towel, folded twice.</summary>
    public static readonly Model Towel = new("Towel", kit =>
    {
        // Two darker layers, each a little farther down, aside and back, show at the edges as the
        // folds.
        kit.Paint(Palette.Salmon, .1f).At(.08f, -.13f, -.34f).Box(3.1f, 2.5f, .42f, .2f, 5).At(.15f, -.26f, -.68f).Box(3.1f, 2.5f, .42f, .2f, 5);
        // The upper edge of the next stripe. The five heights add up to 2.5, the height of the
        // layers behind, so the stripes run from 1.25 to -1.25.
        float y = 1.25f;
        foreach (var (colour, high) in new[] { (Palette.Coral, 1.25f), (Palette.White, .2f), (Palette.Coral, .2f), (Palette.White, .2f),
            (Palette.Coral, .65f) })
        {
            // The extra .06 lets neighbouring stripes overlap, so no gap opens between their
            // rounded edges.
            kit.Paint(colour, .1f).At(0, y - high / 2, 0).Box(3.1f, high + .06f, .44f, .1f, 3);
            y -= high;
        }
        kit.Paint(Palette.Sunflower, .3f).At(0, .62f, .2f).Extrude(Outline.Petals(6, .2f, .42f), .14f, .05f).Paint(Palette.White, .3f).At(0, .62f, .27f).Ball(.13f, .13f, .08f, 4);
    });

    /// <summary>
    /// Matches the tiles of Washbasin: 20 * 1.3 = 26 across and 11 * 1.3 = 14.3 up. Change them
    /// together.
    /// </summary>
    public static readonly Vector2 WallSize = new(26, 14.3f);

    /// <summary>Tiles, the rim of the basin below and the tap above, seen by whoever washes. As wide as the widest screens.</summary>
    public static readonly Model Washbasin = new("Washbasin", kit =>
    {
        const int across = 20, up = 11;
        const float tile = 1.3f;
        kit.Paint(0xB5DDF2, .3f).At(0, 0, -.4f).Box(WallSize.X, WallSize.Y, .4f, .02f);
        uint[] accents = [0xFFD97A, 0xFF9C8C, 0x8FDDD3, 0xFFC0D2];
        // Rows count from below and are centred on 0. Row 7, at a height of 2.6, takes the four
        // accent colours in turn, while the others alternate two blues. Tiles are .07 smaller than
        // their places, which leaves the wall behind visible as joints.
        for (int row = 0; row < up; row++)
            for (int x = 0; x < across; x++)
                kit.Paint(row == 7 ? accents[x % 4] : (x + row) % 2 == 0 ? 0xD9F1FBu : 0xCBE9F8u, .7f).At((x + .5f - across / 2f) * tile, (row + .5f - up / 2f) * tile, -.14f).Box(tile - .07f, tile - .07f, .2f, .08f, 2);
        // One looks down into the basin.
        kit.Paint(Palette.White, .85f).At(0, -4.6f, .3f).Extrude(Outline.RoundRect(15, 4.6f, 2.1f, 12), .6f, .25f, 5)
            .Paint(0xDDF1F7, .8f).At(0, -4.75f, .5f).Extrude(Outline.RoundRect(13.6f, 3.5f, 1.6f, 12), .5f, .2f, 4)
            .Paint(0xA5E0F3, 1).At(0, -4.9f, .62f).Extrude(Outline.RoundRect(12.8f, 2.8f, 1.3f, 12), .4f, .1f, 3);
        kit.Paint(Palette.Silver, .95f).At(0, 4.75f, .2f).Ball(1.1f, 1.0f, .4f, 8).At(0, 0, 0).Tube([new(0, 4.8f, .3f), new(0, 4.8f, 1.2f), new(0, 4.5f, 1.7f), new(0, 3.9f, 1.8f), new(0, 3.4f, 1.8f)], .52f, 24, 3)
            .At(0, 3.42f, 1.8f).Drum(.62f, .34f, .1f, 28, 3);
    });

    public static readonly Model Drop = new("Drop", kit => kit.Paint(0xA9E6FA, 1).At(0, 0, 0).Ball(.5f, 3));
    /// <summary>
    /// Brings no paint of its own but is tinted, so one model serves for different colours.
    /// </summary>
    public static readonly Model PaintDrop = new("Drop of paint", kit => kit.Tinted().Ball(.5f, 3));
    public static readonly Model Bubble = new("Little bubble", kit => kit.Paint(0xF4FBFF, .9f, .1f).At(0, 0, 0).Ball(.5f, 4));
}
