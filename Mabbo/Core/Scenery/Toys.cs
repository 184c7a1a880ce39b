/*
 * Builds toys and props as models, each assembled by a builder that chains calls on a ModelKit.
 * Fixed designs are static fields; those with a choice of colour or size are methods, which pass
 * Model.Shared a name, the builder and a key holding every parameter the builder captures. Paint
 * sets the colour and At the place for the shapes that follow, so the order of a chain matters and
 * a shape may rely on an earlier Paint. Some builders work along x and turn the result by -90
 * degrees to face +z.
 */
namespace Mabbo;

/// <summary>Things to hold, ride and play with. Each is built around the point where it is held or stands and looks along +z.</summary>
public static class Toys
{
    /// <summary>
    /// These must stay const: bear is the default for Teddy's fur, and a default has to be a
    /// compile-time constant.
    /// </summary>
    private const uint bear = 0xC98B52, dark = 0x4A4560, ink = 0x3B3557;

    /// <summary>Held at its sound hole; the neck points along -x, to the viewer's right.</summary>
    public static readonly Model Guitar = new("Guitar", kit =>
    {
        // The exponential pinches the outline by up to 22 percent around cos a = -.18, which makes
        // the waist: half the height there is about .26, against .34 at cos a = .6 and .27 at cos
        // a = -.6.
        Vector2[] body = Outline.Around(32, a => new Vector2(.56f * MathF.Cos(a), MathF.Sin(a) * (.35f + .10f * MathF.Cos(a) * MathF.Cos(a) + .07f * MathF.Cos(a))) * (1 - .22f * MathF.Exp(-MathF.Pow((MathF.Cos(a) + .18f) / .26f, 2))));
        kit.Paint(Palette.Tangerine).At(0, 0, 0).Extrude(body, .24f, .07f);
        kit.Paint(Palette.Cocoa).At(-.10f, 0, .12f).Extrude(Outline.Circle(.13f, 16), .04f, .01f, 1).At(.28f, 0, .14f).Box(.07f, .26f, .05f, .02f);
        // The neck spans x from -1.335 to -.385 and so runs into the body, which ends near -.56;
        // the head starts at -1.28 and overlaps the neck in turn.
        kit.Paint(Palette.Chestnut).At(-.86f, 0, .08f).Box(.95f, .12f, .10f, .04f).At(-1.42f, 0, .08f).Box(.28f, .22f, .11f, .05f, 2);
    });

    public static readonly Model Stick = new("Stick", kit => kit.Paint(Palette.Bark, .3f).At(0, 0, 0)
        .Tube([new(0, -.5f, 0), new(.03f, .1f, 0), new(-.02f, .75f, 0)], t => .10f - .02f * t, 8).Tube([new(.02f, .2f, 0), new(.24f, .48f, .03f)], .06f, 7));

    /// <summary>A soft cloud with a face.</summary>
    public static readonly Model RainCloud = new("Rain cloud", kit =>
    {
        // Painted once for all seven puffs, as the loop only moves the place.
        kit.Paint(0xAEB6DC, .35f);
        foreach (var (x, y, r) in new[] { (1.35f, 0f, .62f), (.62f, .34f, .82f), (-.35f, .48f, .92f), (-1.2f, .1f, .70f), (0, -.12f, .74f), (-.7f, -.14f, .68f), (.7f, -.14f, .66f) })
            kit.At(x, y, 0).Ball(r, r * .92f, r * .8f, 5);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(ink).At(side * .34f, .12f, .82f).Ball(.085f, .12f, .05f, 3).Paint(Palette.Rose, .2f).At(side * .62f, -.08f, .74f).Ball(.13f, .08f, .04f, 3);
        // The middle point lies .13 below both ends, so the mouth smiles.
        kit.Paint(ink).At(0, -.06f, .86f).Tube(ModelKit.Curve(new(-.13f, 0, 0), new(0, -.13f, .03f), new(.13f, 0, 0)), .032f, 6, 2);
    });

    /// <summary>A white cloud of plastic balls, to hang in the sky.</summary>
    public static Model Cloud(uint colour = Palette.White) => Model.Shared("Cloud", colour, kit =>
    {
        foreach (var (x, y, r) in new[] { (-1.5f, 0f, .7f), (-.6f, .4f, .95f), (.5f, .5f, 1.05f), (1.45f, .1f, .75f), (0, -.1f, .85f) })
            kit.Paint(colour, .25f).At(x, y, 0).Ball(r, r * .92f, r * .7f, 6);
    });

    /// <summary>A sled that rides along +z; its seat is .5 above the ground.</summary>
    public static Model Sled(uint colour = Palette.Coral) => Model.Shared("Sled", colour, kit =>
    {
        // Runs from back to front, then curls up and back on itself (z falls from 1.62 to 1.20).
        // At its lowest, y = .09 with a radius of .10 puts the underside at the ground. x stays 0
        // because At moves each runner sideways.
        Vector3[] runner = [new(0, .12f, -1.35f), new(0, .09f, -.5f), new(0, .09f, .8f), new(0, .16f, 1.25f), new(0, .45f, 1.62f), new(0, .80f, 1.58f), new(0, .88f, 1.32f), new(0, .74f, 1.20f)];
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Sunflower).At(side * .52f, 0, 0).Tube(runner, .10f);
            // Struts reach from .08 to .44, so they start inside the runner and end inside the
            // seat boards, which begin at .37. They keep the runner's paint.
            foreach (float z in new[] { -.9f, .5f }) kit.At(side * .52f, .26f, z).Box(.14f, .36f, .20f, .05f);
        }
        for (int i = -1; i <= 1; i++) kit.Paint(i == 0 ? Palette.Mix(colour, Palette.White, .2f) : colour).At(i * .42f, .44f, -.15f).Box(.40f, .14f, 2.5f, .06f, 2);
        // The roll lays the 1.2 high box along x, where it joins both runners at their sixth
        // point.
        kit.Paint(Palette.Sunflower).At(0, .80f, 1.58f, roll: 90).Box(.16f, 1.2f, .16f, .075f, 2);
    });

    public static readonly Model Snowman = new("Snowman", kit =>
    {
        // The balls reach up to 2.0 and down to 1.59, so head and body overlap and leave no gap.
        kit.Paint(Palette.Snow, .3f).At(0, .95f, 0).Ball(1.15f, 1.05f, 1.1f, 6).At(0, 2.35f, 0).Ball(.82f, .76f, .8f, 5);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa).At(side * .27f, 2.55f, .72f).Ball(.085f, .11f, .06f, 3)
                .Paint(Palette.Bark, .3f).At(0, 0, 0).Tube([new(side * .9f, 1.3f, 0), new(side * 1.55f, 1.75f, .1f), new(side * 1.95f, 2.2f, .1f)], .075f, 7)
                .Tube([new(side * 1.6f, 1.8f, .1f), new(side * 2.0f, 1.75f, .1f)], .055f, 6);
        // The upper button sits slightly further back, .02 in z, to follow the curve of the belly.
        kit.Paint(Palette.Cocoa).At(0, 1.25f, 1.08f).Ball(.09f, .09f, .06f, 3).At(0, .85f, 1.10f).Ball(.09f, .09f, .06f, 3);
        kit.Paint(Palette.Tangerine).At(0, 2.34f, .74f).Tube([new(0, 0, 0), new(-.03f, -.02f, .62f)], t => .13f - .10f * t, 9, 2);
        // The scarf goes round at y = 1.76, where head and body meet, and covers the seam.
        kit.Paint(Palette.Coral, .25f).At(0, 0, 0).Tube(ModelKit.Ring(.64f, .62f, 1.76f), .17f, 8, 0).Tube([new(-.35f, 1.75f, .62f), new(-.46f, 1.35f, .98f), new(-.48f, .95f, 1.08f)], .16f, 8, 2);
        // Brim and crown share the roll of 7 degrees; the crown's extra -.01 in x keeps it on the
        // tilted axis as it rises by .10.
        kit.Paint(Palette.Navy).At(-.06f, 2.98f, 0, roll: 7).Cylinder(.74f, .14f, .06f, 20, 2).At(-.07f, 3.08f, 0, roll: 7).Cylinder(.50f, .72f, .09f, 20, 2);
    });

    /// <summary>A ramp that climbs along +z, with coloured rails.</summary>
    public static Model Ramp(float width, float length, float height, uint colour = Palette.Ice) => Model.Shared("Ramp", (width, length, height, colour), kit => kit.Group(0, 0, 0, -90, () =>
    {
        // Squaring t makes the climb start flat and steepen: with a height of 2, y is .08 at the
        // foot, .58 halfway and 2.08 at the end.
        Vector3[] top = ModelKit.Path(8, t => new(length * (t - .5f), height * t * t + .08f, 0));
        // The top is reversed so that the outline runs along the bottom and back over the top
        // without crossing itself. It lies .04 below the path that the rails follow.
        Vector2[] side = [new(-length / 2, -.3f), new(length / 2, -.3f), .. top.Reverse().Select(p => new Vector2(p.X, p.Y - .04f))];
        kit.Paint(colour, .6f).At(0, 0, 0).Extrude(side, width, .08f);
        foreach (int edge in new[] { -1, 1 }) kit.Paint(Palette.Berry).At(0, 0, edge * width / 2).Tube(top, .13f, 8);
    }));

    /// <summary>A canoe along x with two benches at x = 1.15 and -1.15, .42 above the water.</summary>
    public static Model Canoe(uint hull = Palette.Coral, uint rim = Palette.Sunflower, uint inside = Palette.Sand) => Model.Shared("Canoe", (hull, rim, inside), kit =>
    {
        // Vector3.Max works on each component: .27 lifts the low part of the hull to a flat floor,
        // while -9 is too low to affect x or z. The factor .94 keeps this skin inside the outer
        // one.
        kit.Paint(inside, .3f).At(0, 0, 0).Deform(p => Vector3.Max(Hull(p.X, p.Z * .94f), new(-9, .27f, -9)), () => kit.Sheet(1.96f, 2, .15f));
        // The same surface again, with the sheet turned over so that its face points outwards.
        kit.Paint(hull).Deform(p => Hull(p.X, p.Z), () => kit.At(0, 0, 0, pitch: 180).Sheet(1.96f, 2, .15f));
        // A side of -1 or 1 is the upper edge of the hull, so the rim follows the skin's edge if
        // Hull changes.
        foreach (int side in new[] { -1, 1 }) kit.Paint(rim).At(0, 0, 0).Tube(ModelKit.Path(24, t => Hull(1.97f * t - .985f, side)), .10f, 8);
        foreach (float x in new[] { -1.15f, 1.15f }) kit.Paint(Palette.Wood, .35f).At(x, .34f, 0).Box(.72f, .14f, 1.6f, .06f);
        kit.Foam(0, 0, 2.95f, .92f);

        // Maps t, from bow to stern, and s, from one edge over the keel to the other, both from -1
        // to 1, to a point of the hull.
        static Vector3 Hull(float t, float s)
        {
            // The fifth power leaves the middle nearly level and lifts the ends: top goes from .56
            // to 1.18, keel from -.30 to .45.
            float rise = MathF.Pow(MathF.Abs(t), 5), top = .56f + .62f * rise, keel = -.30f + .75f * rise;
            // Half the width, .98 in the middle and 0 at both tips. Max is needed because a
            // negative base with the power .7 gives NaN, should t pass 1.
            float half = .98f * MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(t), 2.6f)), .7f);
            // With t = 0 and s = .5 this gives y = -.14 and z = .69: far out but still low, hence
            // a broad, flat bottom.
            return new(3.3f * t, keel + (top - keel) * MathF.Pow(MathF.Abs(s), 2.4f), half * MathF.Sin(s * MathF.PI / 2));
        }
    });

    /// <summary>Held at the middle of its shaft; the blade is below.</summary>
    public static readonly Model Paddle = new("Paddle", kit => kit
        .Paint(Palette.Wood, .35f).At(0, 0, 0).Tube([new(0, 1.0f, 0), new(0, -1.1f, 0)], .065f, 8).At(0, 1.05f, 0).Box(.34f, .13f, .13f, .06f, 2)
        .Paint(Palette.Sunflower).At(0, -1.45f, 0).Extrude(Outline.RoundRect(.44f, .95f, .2f, 4), .10f, .04f));

    /// <summary>A bath duck that swims along +z.</summary>
    public static Model Duck(uint colour = Palette.Sunflower) => Model.Shared("Duck", colour, kit => kit.Group(0, 0, 0, -90, () =>
    {
        // Only the rear half is bent upwards, by the square of x, so the bend starts smoothly at 0
        // and lifts the tail tip at -.66 by .24.
        kit.Paint(colour, .4f).At(0, .26f, 0).Deform(p => p + new Vector3(0, p.X < 0 ? p.X * p.X * .55f : 0, 0), () => kit.Ball(.66f, .40f, .46f, 5));
        kit.At(.40f, .88f, 0).Ball(.36f, .34f, .34f, 4);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(colour, .4f).At(-.12f, .36f, side * .42f, roll: 14).Ball(.34f, .20f, .10f, 3).Paint(Palette.Cocoa).At(.58f, .98f, side * .22f).Ball(.05f, .07f, .05f, 2);
        kit.Paint(Palette.Tangerine).At(.78f, .82f, 0).Ball(.20f, .07f, .17f, 3);
    }));

    /// <summary>Hangs from its top.</summary>
    public static readonly Model Beehive = new("Beehive", kit =>
    {
        for (int i = 0; i < 4; i++)
        {
            // Gives radii of about .42, .49, .49 and .40 from top to bottom, the bulge of a hive.
            // Layers are .27 apart but .38 high, so they overlap.
            float radius = .34f + .16f * MathF.Sin(.5f + i * .75f);
            kit.Paint(i % 2 == 0 ? Palette.Sunflower : 0xF2A92E, .35f).At(0, -.25f - i * .27f, 0).Ball(radius, .19f, radius, 3);
        }
        kit.Paint(Palette.Cocoa).At(0, -.82f, .42f).Ball(.13f, .13f, .08f, 3).Paint(Palette.Bark).At(0, 0, 0).Tube([new(0, -.1f, 0), new(0, .35f, 0)], .05f, 6);
    });

    /// <summary>A sitting teddy bear.</summary>
    public static Model Teddy(uint fur = bear, uint bow = Palette.Coral) => Model.Shared("Teddy", (fur, bow), kit =>
    {
        kit.Paint(fur, .15f).At(0, .42f, 0).Ball(.40f, .42f, .36f, 5).At(0, 1.05f, .02f).Ball(.38f, .34f, .33f, 5);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(fur, .15f).At(side * .30f, 1.34f, 0).Ball(.15f, .15f, .09f, 4).At(side * .40f, .52f, .18f).Ball(.13f, .26f, .14f, 4).At(side * .26f, .14f, .38f).Ball(.16f, .15f, .28f, 4);
            kit.Paint(Palette.Cream, .15f).At(side * .26f, .14f, .64f).Ball(.11f, .10f, .05f, 3).Paint(Palette.Cocoa).At(side * .14f, 1.12f, .33f).Ball(.045f, .055f, .03f, 2);
            // The roll changes sign with the side, so the two halves of the bow tilt as mirror
            // images.
            kit.Paint(bow, .3f).At(side * .12f, .76f, .34f, roll: -side * 29).Ball(.13f, .08f, .06f, 3);
        }
        kit.Paint(Palette.Cream, .15f).At(0, .95f, .28f).Ball(.17f, .13f, .12f, 4).Paint(Palette.Cocoa).At(0, 1.00f, .39f).Ball(.06f, .04f, .03f, 2);
    });

    /// <summary>A toy dinosaur that looks along +z.</summary>
    public static Model Dinosaur(uint skin = Palette.Teal) => Model.Shared("Dinosaur", skin, kit => kit.Group(0, 0, 0, -90, () =>
    {
        // From tail to neck. The sine takes the radius from .13 at the tail through .42 near the
        // middle to .19 at the neck.
        kit.Paint(skin, .4f).At(0, 0, 0).Tube([new(-1.0f, .30f, 0), new(-.55f, .42f, 0), new(0, .62f, 0), new(.36f, .95f, 0), new(.52f, 1.35f, 0)],
            t => .08f + .34f * MathF.Sin(MathF.PI * MathF.Min(1, .05f + .85f * t)), 12, 3);
        kit.At(.66f, 1.48f, 0).Ball(.34f, .25f, .25f, 4);
        // The spikes follow the back as it steepens, at heights of about .72, .78, .94, 1.10 and
        // 1.48.
        for (int i = 0; i < 5; i++) kit.Paint(Palette.Tangerine).At(-.72f + i * .27f, .60f + i * i * .055f + (i < 3 ? .12f : 0), 0).Ball(.12f, .15f, .07f, 3);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(skin, .4f).At(-.08f, 0, side * .24f).Cylinder(.16f, .5f, .06f, 10).At(.30f, 0, side * .24f).Cylinder(.15f, .6f, .06f, 10)
                .Paint(Palette.Cocoa).At(.76f, 1.56f, side * .21f).Ball(.05f, .07f, .04f, 2);
    }));

    public static Model Boombox(uint colour = Palette.Berry) => Model.Shared("Boombox", colour, kit =>
    {
        kit.Paint(colour).At(0, .62f, 0).Extrude(Outline.RoundRect(2.3f, 1.15f, .26f, 4), .6f, .1f);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(dark, .4f).At(side * .68f, .56f, .30f).Extrude(Outline.Circle(.38f, 22), .1f, .04f).Paint(Palette.Sunflower).At(side * .68f, .56f, .36f).Extrude(Outline.Circle(.16f, 16), .1f, .04f);
        // The last Paint is for the buttons in the loop below, which sets no colour itself.
        kit.Paint(Palette.White).At(0, .70f, .31f).Box(.46f, .34f, .08f, .03f).Paint(Palette.Sky);
        for (int i = -1; i <= 1; i++) kit.At(i * .16f, .36f, .32f).Ball(.055f, .055f, .04f, 2);
        kit.Paint(Palette.Sunflower).At(0, 0, 0).Tube([new(-.8f, 1.15f, 0), new(-.75f, 1.5f, 0), new(.75f, 1.5f, 0), new(.8f, 1.15f, 0)], .08f, 8);
    });

    /// <summary>A ball with stripes that meet at its poles.</summary>
    public static Model Ball(float radius = .7f, uint colour = Palette.Coral, uint stripe = Palette.White) => Model.Shared("Ball", (radius, colour, stripe), kit =>
    {
        // Cuts the turn into six sectors of 60 degrees in alternating colours. Adding 1 keeps the
        // number positive for the remainder, and .01 moves points on a border clearly into one
        // sector: 0 degrees gives 6, colour; 90 degrees gives 7, stripe. Points near the poles get
        // a cap instead.
        kit.Dye = p => p.Y > radius * 1.86f || p.Y < radius * .14f ? Palette.Sunflower : (int)MathF.Floor((MathF.Atan2(p.Z, p.X) / MathF.Tau + 1) * 6 + .01f) % 2 == 0 ? colour : stripe;
        kit.Paint(colour).At(0, radius, 0).Lathe(48, [.. Enumerable.Range(0, 17).Select(i => radius * Outline.Angle(MathF.PI * (i / 16f - .5f)))]);
        // Dye belongs to the kit, so it is cleared once the ball is made.
        kit.Dye = null;
    });

    /// <summary>A watering can, held by its handle at the back; the spout points along +z.</summary>
    public static Model WateringCan(uint colour = Palette.Sky) => Model.Shared("Watering can", colour, kit =>
    {
        kit.Paint(colour).At(0, -.5f, .7f).Cylinder(.5f, .85f, .1f, 22, 2).At(0, 0, 0).Tube([new(0, -.35f, 1.1f), new(0, .1f, 1.6f), new(0, .35f, 1.85f)], .11f, 10);
        // The pitch matches the last stretch of the spout, which rises .25 over .25.
        kit.Paint(Palette.Sunflower).At(0, .40f, 1.9f, pitch: 45).Drum(.24f, .12f, .05f, 18);
        kit.Paint(colour).At(0, 0, 0).Tube([new(0, .3f, .45f), new(0, .55f, .1f), new(0, .3f, -.1f), new(0, -.25f, .22f)], .08f, 8);
    });

    public static Model Bucket(uint colour = Palette.Coral) => Model.Shared("Bucket", colour, kit => kit
        .Paint(colour).At(0, 0, 0).Lathe(22, new(0, 0), new(.42f, .01f), new(.46f, .06f), new(.6f, .95f), new(.66f, 1f), new(.6f, 1.04f), new(.54f, .95f), new(.42f, .2f), new(0, .2f))
        .Paint(Palette.White).At(0, .95f, 0).Tube(ModelKit.Path(10, t => new(.6f * MathF.Cos(t * MathF.PI), .62f * MathF.Sin(t * MathF.PI), 0)), .05f, 7, 1));
}
