/*
 * Shapes the remedies out of simple solids, for the stickers and, smaller, for the shelves of the
 * cabinet. Each model is a recipe that draws into whatever kit it is given, so MedicineCabinet can
 * build it inside a group of its own. Paint and place stay set on the kit until they are changed,
 * which makes the order of the calls matter. Details are laid in front of one another along z,
 * each a little further out than what it lies on. Both kinds of plaster share Strip.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>What lies in a medicine cabinet, each around its middle and flat enough for a sticker. They look along +z.</summary>
public static class Remedies
{
    public enum Print { Heart, Star, Dots }

    // Whole remedies of it would not be seen on the white tray.
    private const uint gauze = 0xFFF4E2;

    /// <summary>
    /// Colour and print are the key as well as the look. Whatever else should change a plaster has
    /// to join the key, or two different ones could not be told apart.
    /// </summary>
    public static Model Plaster(uint colour, Print print) => Model.Shared("Plaster", (colour, print), kit => kit.Group(ModelKit.PlaceOf(default, roll: 18), () => Strip(kit, colour, print)));

    /// <summary>For a very big ouch.</summary>
    public static readonly Model CrossedPlasters = new("Crossed plasters", kit =>
    {
        // The lower strip needs no print, as the upper one covers its middle. That one lies .2
        // further forward, the thickness of a strip, so the two do not run through each other.
        kit.Group(ModelKit.PlaceOf(default, roll: 45), () => Strip(kit, Palette.Sunflower, print: null));
        kit.Group(ModelKit.PlaceOf(new(0, 0, .2f), roll: -45), () => Strip(kit, Palette.Pink, Print.Heart));
    });

    public static readonly Model Thermometer = new("Thermometer", kit => kit.Group(ModelKit.PlaceOf(default, roll: 38), () =>
    {
        kit.Paint(Palette.White, .7f).At(0, .25f, 0).Capsule(.3f, 2.5f, 7).Paint(Palette.Teal, .7f).At(0, 1.5f, 0).Drum(.33f, .5f, .12f, 24, 4);
        kit.Paint(Palette.Mix(Palette.Sky, Palette.White, .55f), .9f).At(0, .25f, .16f).Capsule(.17f, 1.9f, 6);
        kit.Paint(Palette.Coral, .9f).At(0, -.15f, .27f).Capsule(.09f, 1.4f, 5).At(0, -1.05f, .05f).Ball(.36f, 7);
        // Five marks from y = -.4 up to .88, in steps of .32. Even ones are .2 wide and odd ones
        // .13, so long and short take turns, beginning and ending with a long one.
        for (int i = 0; i < 5; i++) kit.Paint(Palette.Navy, .4f).At(-.17f, -.4f + i * .32f, .28f).Box(i % 2 == 0 ? .2f : .13f, .05f, .04f, .02f);
    }));

    /// <summary>Raspberry syrup with a heart on its label.</summary>
    public static readonly Model Medicine = new("Medicine", kit =>
    {
        // The profile begins and ends on the axis, at x = 0, and so needs no closing line. It is
        // 1.9 high and starts at -1.1, which puts the middle of bottle and cap together near zero.
        kit.Paint(Palette.Berry, .9f).At(0, -1.1f, 0).Lathe(32, Outline.Fillet([new(0, 0), new(.72f, 0), new(.72f, 1.3f), new(.3f, 1.62f), new(.3f, 1.9f), new(0, 1.9f)], .14f, 5, closed: false));
        kit.Paint(Palette.White, .6f).At(0, .72f, 0).Drum(.4f, .42f, .1f, 28, 4);
        // The label's face reaches .62 + .14 = .76, just beyond the bottle's radius of .72;
        // further back it would sink into the glass.
        kit.Paint(gauze, .3f).At(0, -.48f, .62f).Extrude(Outline.RoundRect(1.0f, .86f, .14f, 4), .28f, .05f, 3).Paint(Palette.Coral, .6f).At(0, -.5f, .78f).Extrude(Outline.Heart(.24f), .12f, .05f, 3);
    });

    public static readonly Model BandageRoll = new("Bandage roll", kit =>
    {
        kit.Paint(0xF8CD9A, .2f).At(.5f, -.78f, -.06f, roll: -6).Box(1.9f, .14f, .8f, .06f, 3);
        // No Paint here: the roll takes the colour of its loose end from the line before. At sets
        // the place afresh, without that end's tilt.
        kit.At(0, 0, 0).Extrude(Outline.Circle(.88f, 44), .9f, .1f, 4);
        // A spiral on the front face, which is at .9 / 2 = .45. While t goes from 0 to 1 the
        // radius shrinks from .78 to .16, and 21 radians make about three and a third turns.
        kit.Paint(0xE2A874, .2f).At(0, 0, 0).Tube(ModelKit.Path(60, t => new((.78f - .62f * t) * MathF.Cos(t * 21), (.78f - .62f * t) * MathF.Sin(t * 21), .45f)), .03f, 6);
        kit.Paint(Palette.Coral, .7f).At(0, 0, .42f).Extrude(Outline.Heart(.2f), .14f, .05f, 3);
    });

    public static readonly Model EyePatch = new("Eye patch", kit =>
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Navy, .3f).At(0, 0, 0).Tube(ModelKit.Curve(new(side * .5f, .3f, -.04f), new(side * 1.1f, .75f, -.06f), new(side * 1.6f, .5f, -.1f), 8), .07f, 8);
        // An oval with a flatter top: it rises to .55 but hangs down to -.85. Where the halves
        // meet the sine is 0, so both heights give 0 and the edge has no step.
        kit.Paint(Palette.Navy, .5f).At(0, 0, 0).Extrude(Outline.Around(40, a => new(.85f * MathF.Cos(a), (MathF.Sin(a) > 0 ? .55f : .85f) * MathF.Sin(a))), .26f, .12f, 5);
        kit.Paint(Palette.Sunflower, .7f).At(0, -.1f, .14f).Extrude(Outline.Star(.42f), .12f, .05f, 3);
    });

    /// <summary>For a leg, painted by friends.</summary>
    public static readonly Model Cast = new("Cast", kit =>
    {
        // Down the leg, round the heel and along the foot, while the radius narrows from .5 to
        // .42.
        kit.Paint(0xFFB3C8, .3f).At(0, 0, 0).Tube([new(-.35f, 1.1f, 0), new(-.35f, .2f, 0), new(-.33f, -.45f, 0), new(-.1f, -.75f, 0), new(.35f, -.8f, 0), new(.75f, -.8f, 0)], t => .5f - .08f * t, 22, 5);
        kit.Paint(0xF58FAE, .2f);
        // At .515 the rings are slightly wider than the tube, whose radius is at most .5, so they
        // show as edges of the bandage.
        foreach (float y in new[] { .85f, .42f, -.02f }) kit.At(-.35f, y, 0, roll: 12).Drum(.515f, .05f, .02f, 30);
        kit.Paint(Palette.Coral, .5f).At(-.35f, .62f, .48f).Extrude(Outline.Heart(.18f), .08f, .03f, 2).Paint(Palette.Sky, .5f).At(-.3f, .18f, .46f).Extrude(Outline.Star(.2f), .08f, .03f, 2);
        kit.Paint(Palette.Sunflower, .5f).At(.3f, -.72f, .42f).Extrude(Outline.Petals(5, .1f, .2f), .08f, .03f, 2);
    });

    /// <summary>
    /// The box is 2 high, so p.Y + 1 runs from 0 at the opening to 2 at the fold. Depth is
    /// multiplied by 1.1 there and by 0 here, width by .85 and 1.17: the tube ends in a flat, broad
    /// edge.
    /// </summary>
    public static readonly Model Cream = new("Cream", kit => kit.Group(ModelKit.PlaceOf(default, roll: -35), () =>
    {
        // Flat where it is folded, round where it opens.
        kit.Paint(Palette.Teal, .7f).At(0, 0, 0).Deform(p => p with { Z = p.Z * (1.1f - .55f * (p.Y + 1)), X = p.X * (.85f + .16f * (p.Y + 1)) }, () => kit.Box(1.2f, 2, .8f, .2f, 5));
        kit.Paint(Palette.White, .5f).At(0, 1.02f, 0).Box(1.5f, .22f, .14f, .06f, 3).At(0, -1.2f, 0).Drum(.3f, .42f, .08f, 24, 3);
        // The front leans back by .44 over a height of 2, about 12 degrees; the pitch lays the
        // flower along it.
        kit.Paint(gauze, .4f).At(0, -.05f, .36f, pitch: 14).Extrude(Outline.Petals(6, .28f, .5f), .12f, .04f, 3).Paint(Palette.Sunflower, .6f).At(0, -.05f, .44f).Ball(.16f, .16f, .08f, 5);
    }));

    public static readonly Model Spray = new("Spray", kit =>
    {
        kit.Paint(Palette.Lavender, .8f).At(0, -1.15f, 0).Lathe(30, Outline.Fillet([new(0, 0), new(.6f, 0), new(.6f, 1.2f), new(.25f, 1.5f), new(0, 1.5f)], .14f, 5, closed: false));
        kit.Paint(Palette.White, .6f).At(0, .44f, 0).Drum(.27f, .3f, .06f, 20, 3).At(-.1f, .72f, 0).Box(.85f, .34f, .42f, .15f, 4);
        kit.Paint(Palette.Coral, .7f).At(-.58f, .72f, 0).Ball(.13f, 5);
        // The drops leave the nozzle at x = -.58 and fan out to the left.
        foreach (var (x, y, size) in new[] { (-.95f, .78f, .12f), (-1.22f, .98f, .1f), (-1.22f, .6f, .1f), (-1.5f, .8f, .13f) }) kit.Paint(Palette.Sky, .9f).At(x, y, 0).Ball(size, 5);
        kit.Paint(gauze, .4f).At(0, -.55f, .5f).Extrude(Outline.Circle(.36f, 24), .26f, .05f, 3).Paint(Palette.Teal, .6f).At(0, -.55f, .64f).Extrude(Outline.Star(.24f), .08f, .03f, 2);
    });

    /// <summary>
    /// Draws one plaster lying flat around the middle; turning and moving it is left to the
    /// caller's group. It leaves the kit's paint white.
    /// </summary>
    private static void Strip(ModelKit kit, uint colour, Print? print)
    {
        kit.Paint(colour, .5f).At(0, 0, 0).Extrude(Outline.RoundRect(2.5f, .86f, .42f, 8), .2f, .08f, 4);
        kit.Paint(Palette.Mix(colour, Palette.White, .45f), .4f).At(0, 0, .07f).Extrude(Outline.RoundRect(.86f, .7f, .12f, 4), .16f, .05f, 3);
        kit.Paint(Palette.Mix(colour, Palette.Cocoa, .18f), .2f);
        // Three holes, mirrored by side, make six. All lie beyond the pad, which ends at .43.
        foreach (int side in new[] { -1, 1 })
            foreach (var (x, y) in new[] { (.66f, .16f), (.66f, -.16f), (.92f, 0f) }) kit.At(side * x, y, .1f).Ball(.055f, .055f, .02f, 3);
        kit.Paint(Palette.White, .6f);
        // Without a print no case matches, and the pad stays plain.
        switch (print)
        {
            case Print.Heart: kit.At(0, -.02f, .16f).Extrude(Outline.Heart(.2f), .1f, .04f, 2); break;
            case Print.Star: kit.At(0, 0, .16f).Extrude(Outline.Star(.25f), .1f, .04f, 2); break;
            case Print.Dots:
                foreach (var (x, y) in new[] { (-.2f, .14f), (.2f, .14f), (0f, 0f), (-.2f, -.16f), (.2f, -.16f) }) kit.At(x, y, .16f).Ball(.08f, .08f, .04f, 3);
                break;
        }
    }
}
