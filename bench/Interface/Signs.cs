/*
 * Builds the small models that stand on caps. Most methods only return an action; nothing is
 * modelled until a caller such as Plastic.RoundButton runs it with a kit, whereas Cog models at
 * once. Signs are drawn around the origin at about unit size and then scaled, in most cases by
 * Flat. In a product of matrices the left one acts first, so the order decides whether a shift is
 * scaled or turned as well.
 */
using System.Numerics;
using Diorama;
using static System.Numerics.Matrix4x4;

namespace Mabbo.Bench.Interface;

/// <summary>What stands on caps: little models, not symbols that have to be learnt.</summary>
public static class Signs
{
    private const uint milk = Plastic.MILK;

    public static Action<ModelKit> Arrow(float size, float turn, uint colour = milk) => kit =>
    {
        // Unturned, the arrow points to the right. The turn is in degrees and counter-clockwise,
        // so -90 makes it point down.
        var shape = Outline.Fillet([new(-.44f, -.17f), new(0, -.17f), new(0, -.43f), new(.48f, 0), new(0, .43f), new(0, .17f), new(-.44f, .17f)], .08f, 4, closed: true);
        kit.Paint(colour).At(Flat(size) * CreateRotationZ(turn * MathF.PI / 180)).Extrude(shape, .18f, .05f, 3);
    };

    public static Action<ModelKit> Triangle(float size) => kit =>
        kit.Paint(milk).At(Flat(size)).Extrude(Outline.Fillet([new(-.30f, -.44f), new(.48f, 0), new(-.30f, .44f)], .14f, 5, closed: true), .18f, .05f, 3);

    public static Action<ModelKit> Pause(float size) => kit =>
    {
        // The shift comes before the scaling, so the gap grows with the sign: .48 between the
        // centres less .27 of bar leaves .21 of the size.
        foreach (float x in new[] { -.24f, .24f }) kit.Paint(milk).At(CreateTranslation(x, 0, 0) * Flat(size)).Extrude(Outline.RoundRect(.27f, .9f, .12f, 5), .18f, .05f, 3);
    };

    /// <summary>Two arrowheads, one after the other.</summary>
    public static Action<ModelKit> Leap(float size, float turn) => kit =>
    {
        // Shifted before they are turned, the heads follow each other along the way they point.
        // Each is .5 long, so the second begins at .04, where the first one ends.
        foreach (float x in new[] { -.46f, .04f })
            kit.Paint(milk).At(CreateTranslation(x, 0, 0) * CreateRotationZ(turn * MathF.PI / 180) * Flat(size)).Extrude(Outline.Fillet([new(0, -.38f), new(.5f, 0), new(0, .38f)], .09f, 4, closed: true), .18f, .05f, 3);
    };

    /// <summary>Crossed or single: close, plus and minus.</summary>
    public static Action<ModelKit> Bars(float size, params float[] turns) => kit =>
    {
        // One bar for each turn, in degrees: 0 gives a minus, 0 and 90 a plus, 45 and -45 a cross.
        foreach (float turn in turns) kit.Paint(milk).At(Flat(size) * CreateRotationZ(turn * MathF.PI / 180)).Box(.78f, .22f, .18f, .08f, 3);
    };

    /// <summary>The Hobbins' house, the way back to the menu.</summary>
    public static Action<ModelKit> House(float size) => kit => kit.Group(Flat(size) * CreateTranslation(0, -.04f * size, 0), () =>
    {
        kit.Paint(milk).At(0, -.17f, 0).Extrude(Outline.RoundRect(.66f, .50f, .06f), .26f, .05f);
        kit.Paint(Palette.Teal).At(0, -.24f, .10f).Extrude(Outline.Fillet([new(-.11f, -.17f), new(.11f, -.17f), new(.11f, .14f), new(-.11f, .14f)], .10f, 4, closed: true), .12f, .03f);
        kit.Paint(Palette.Coral).At(.22f, .30f, -.02f).Box(.14f, .34f, .14f, .04f, 2);
        // The roof has no paint of its own and takes the chimney's coral, so it must follow the
        // chimney directly.
        kit.At(0, .21f, .04f).Extrude(Outline.Fillet([new(-.52f, -.16f), new(.52f, -.16f), new(0, .34f)], .08f, 4, closed: true), .36f, .07f);
    });

    /// <summary>A toy vacuum cleaner: it swallows everything on the board.</summary>
    public static Action<ModelKit> Hoover(float size) => kit => kit.Group(CreateScale(size) * CreateTranslation(0, -.06f * size, .1f), () =>
    {
        // Handle, body and the light patch share this tilt of -.42 radians, about 24 degrees to
        // the right. The patch is moved forward before the tilt, so it stays in place on the body;
        // the foot remains level.
        var lean = CreateRotationZ(-.42f) * CreateTranslation(0, -.04f, .12f);
        kit.Paint(milk).At(lean).Tube([new(0, .20f, 0), new(0, .48f, 0), new(-.07f, .55f, 0), new(-.20f, .53f, 0)], .055f, 12, 2);
        kit.Paint(Palette.Coral).At(lean).Ball(.22f, .34f, .20f, 8);
        kit.Paint(Palette.Butter).At(CreateTranslation(0, .02f, .15f) * lean).Ball(.10f, .17f, .09f, 6);
        kit.Paint(Palette.Sunflower).At(-.10f, -.40f, .18f).Box(.72f, .22f, .34f, .10f, 4);
        kit.Paint(milk).At(-.30f, -.39f, .35f).Ball(.05f, .05f, .03f).At(.10f, -.39f, .35f).Ball(.05f, .05f, .03f);
    });

    /// <summary>A little painting: another background for the sticker board.</summary>
    public static Action<ModelKit> Painting(float size) => kit => kit.Group(Flat(size), () =>
    {
        kit.Paint(milk).At(0, 0, 0).Extrude(Outline.RoundRect(.96f, .76f, .14f, 5), .2f, .06f, 3);
        kit.Paint(Palette.Sky).At(0, 0, .06f).Extrude(Outline.RoundRect(.76f, .56f, .08f, 4), .14f, .02f);
        // The hill's outline runs along the bottom to the right and then back along the crest to
        // the left, so that it does not cross itself. Nine points .095 apart span exactly the .76
        // of the sky, and the wave keeps between .02 and .26, above the bottom edge.
        kit.Paint(Palette.Leaf).At(0, -.28f, .08f).Extrude([new(-.38f, 0), new(.38f, 0), .. Enumerable.Range(0, 9).Select(i => new Vector2(.38f - i * .095f, .14f + .12f * MathF.Sin(i * .8f)))], .14f, .02f);
        kit.Paint(Palette.Sunflower).At(.18f, .12f, .14f).Ball(.09f, .09f, .06f, 5);
    });

    public static Action<ModelKit> Bell(float size) => kit => kit.Group(CreateScale(size) * CreateTranslation(0, 0, .05f), () =>
    {
        // Half a profile, from the middle of the rim up to the top, is turned around the axis.
        // Both ends lie on the axis, so the outline can stay open.
        kit.Paint(milk).At(0, -.26f, 0).Lathe(28, Outline.Fillet([new(0, 0), new(.42f, 0), new(.30f, .14f), new(.25f, .46f), new(0, .66f)], .09f, 4, closed: false));
        kit.At(0, .42f, 0).Ball(.08f, 4).At(0, -.31f, .05f).Ball(.11f, .10f, .11f, 5);
    });

    /// <summary>Four little bricks: more apps.</summary>
    public static Action<ModelKit> Bricks(float size) => kit =>
    {
        // The remainder of i picks the column and the whole division the row: brick 0 is at the
        // lower left, brick 3 at the upper right. Centres .46 apart and bricks .40 wide leave a
        // gap of .06. The shift follows the scaling and so has to contain the size itself.
        for (int i = 0; i < 4; i++)
            kit.Paint(milk).At(Flat(size) * CreateTranslation(size * (i % 2 - .5f) * .46f, size * (i / 2 - .5f) * .46f, 0)).Extrude(Outline.RoundRect(.40f, .40f, .10f, 4), .2f, .06f, 3);
    };

    public static Action<ModelKit> Padlock(float size) => kit =>
    {
        // The hoop is a whole ring. Its lower half lies within the outline of the body, which
        // stands farther forward, so that only the bow shows.
        kit.Paint(milk).At(Flat(size) * CreateTranslation(0, .10f * size, 0)).Hoop(Outline.RoundRect(.38f, .52f, .19f, 8), .055f);
        kit.Paint(milk).At(Flat(size) * CreateTranslation(0, -.14f * size, .04f)).Extrude(Outline.RoundRect(.66f, .48f, .11f, 5), .22f, .07f, 4);
        kit.Paint(Plastic.ADULT).At(Flat(size) * CreateTranslation(0, -.14f * size, .10f)).Extrude(Outline.RoundRect(.10f, .20f, .05f, 4), .14f, .02f);
    };

    public static void Cog(ModelKit kit, float x, float y, float radius, int teeth, uint colour, float turn = 0, uint hole = milk)
    {
        // One sine wave makes one tooth, with eight points to draw it. Three times the sine,
        // clamped, gives flat tips and steep flanks: at radius 1 the edge goes between 1.16 and
        // .84. Here the turn is in radians; PI / teeth puts teeth where the gaps were.
        var outline = Outline.Around(teeth * 8, a => (radius + radius * .16f * Math.Clamp(3 * MathF.Sin(teeth * (a + turn)), -1, 1)) * Outline.Angle(a));
        kit.Paint(colour, .5f).At(x, y, .08f).Extrude(outline, .26f, radius * .1f, 3);
        // The hole is not cut out: it is a disc in another colour, set farther forward.
        kit.Paint(hole, .5f).At(x, y, .18f).Extrude(Outline.Circle(radius * .36f, 24), .16f, radius * .08f, 3);
    }

    /// <summary>
    /// Depth stays unscaled, so large and small signs are equally thick.
    /// </summary>
    private static Matrix4x4 Flat(float size) => CreateScale(size, size, 1);
}
