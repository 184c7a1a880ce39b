/*
 * Shapes plump vegetables, each from a recipe that a ModelKit carries out. A recipe sets up the
 * body first, mostly as one Lathe profile of (radius, height) points turned about the upright
 * axis, then adds leaves or a stalk, and gives the front its Face. Tuft makes the leaves where
 * several vegetables want the same kind. The kit keeps its paint, place and dye from one call to
 * the next, so the order of the calls matters.
 */
namespace Mabbo.KitchenFun;

/// <summary>Plump vegetables with a face. Each stands on its place, looks along +z and is <see cref="Height"/> high without its leaves.</summary>
public static class Vegetables
{
    /// <summary>
    /// Tuft roots its leaves by this. The profiles hold their own numbers and end only near it, the
    /// tomato at 1.06 and the onion at 1.3, so a change here moves leaves but reshapes no body.
    /// </summary>
    public const float Height = 1.2f;

    public static readonly Model Carrot = new("Carrot", kit =>
    {
        kit.Paint(Palette.Tangerine).At(0, 0, 0).Lathe(26, new(0, 0), new(.26f, 0), new(.36f, .07f), new(.42f, .24f), new(.50f, .52f), new(.57f, .85f), new(.55f, 1.06f), new(.40f, 1.18f), new(0, 1.2f));
        // Two grooves, half sunk in the skin. The first lies at (.35, .235), .42 from the axis,
        // which is about the body's radius at that height, and its yaw of 56 is the direction of
        // that spot, so it lies flat against the round side.
        kit.Paint(0xF07F22, .4f).At(.35f, .26f, .235f, yaw: 56, roll: -8).Box(.26f, .04f, .06f, .018f).At(-.455f, .44f, .145f, yaw: -72, roll: 8).Box(.22f, .04f, .06f, .018f);
        Tuft(kit, 6, .62f, .09f);
        // The radius has to fit the profile at the height of the eyes: .76 lies between .50 at .52
        // and .57 at .85, so about .55. If the profile changes, this must follow, or the face
        // sinks in or floats.
        Face(kit, .76f, .55f);
    });

    public static readonly Model Tomato = new("Tomato", kit =>
    {
        kit.Paint(Palette.Coral, .65f).At(0, 0, 0).Lathe(28, new(0, .05f), new(.26f, 0), new(.52f, .12f), new(.68f, .38f), new(.70f, .64f), new(.60f, .94f), new(.36f, 1.12f), new(.12f, 1.1f), new(0, 1.06f));
        // Bends the leaves down over the shoulder, more the farther out: the middle stays, while a
        // point .42 from the axis sinks by .55 * .1764, about .10.
        kit.Paint(Palette.Fern, .4f).At(0, 0, 0).Deform(p => p - new Vector3(0, .55f * p.XZ().LengthSquared(), 0), () =>
        {
            // Three long leaves, each lying across the middle at 30, 90 and 150 degrees, make a
            // star of six points.
            for (int i = 0; i < 3; i++) kit.At(0, 1.14f, 0, yaw: i * 60 + 30).Ball(.10f, .04f, .42f, 4);
        });
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube([new(0, 1.1f, 0), new(.05f, 1.4f, 0)], .07f, 8);
        Face(kit, .62f, .70f);
    });

    public static readonly Model Corn = new("Corn", kit =>
    {
        kit.Paint(Palette.Sunflower).At(0, 0, 0).Lathe(24, new(0, .02f), new(.34f, .06f), new(.48f, .35f), new(.50f, .75f), new(.40f, 1.08f), new(.22f, 1.2f), new(0, 1.22f));
        kit.AsDetail().Paint(Palette.Butter, .6f);
        // Kernels stand 30 degrees apart, and the face looks out at 90. Only 5 to 10 are laid,
        // from 150 to 300 degrees, so none gets under the face: 6 in each of 3 rows.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 12; i++)
                if (i is > 4 and < 11) kit.At(ModelKit.PlaceOf(new(MathF.Cos(i * MathF.Tau / 12) * .46f, .58f + row * .2f, MathF.Sin(i * MathF.Tau / 12) * .46f))).Ball(.10f, .085f, .10f, 3);
        kit.AsDetail(false).Paint(Palette.Leaf, .4f);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .40f, .42f, -.08f, roll: side * -16).Ball(.17f, .52f, .44f, 6);
        kit.Paint(Palette.Leaf, .4f).At(0, .36f, -.30f).Ball(.44f, .46f, .26f, 6);
        kit.Paint(Palette.Honey, .2f);
        for (int i = -1; i <= 1; i++) kit.At(0, 0, 0).Tube(ModelKit.Curve(new(0, 1.15f, 0), new(i * .05f, 1.42f, 0), new(i * .22f, 1.50f, .04f)), .045f, 7);
        Face(kit, .74f, .50f);
    });

    public static readonly Model Beetroot = new("Beetroot", kit =>
    {
        kit.Paint(Palette.Berry, .55f).At(0, 0, 0).Lathe(26, new(0, 0), new(.12f, .04f), new(.24f, .14f), new(.52f, .32f), new(.66f, .62f), new(.60f, .92f), new(.36f, 1.14f), new(0, 1.2f));
        for (int i = 0; i < 4; i++)
        {
            float turn = i * 90 + 45;
            // One stalk with its leaf is written leaning to +z, and the group turns it to 45, 135,
            // 225 and 315 degrees, so none leans straight over the face.
            kit.Group(0, 1.1f, 0, turn, () => kit.Paint(Palette.Pink).At(0, 0, 0).Tube(ModelKit.Curve(default, new(0, .3f, .05f), new(0, .48f, .20f)), .055f, 7).Paint(Palette.Fern, .4f).At(0, .62f, .26f, pitch: 20).Ball(.17f, .26f, .06f, 5));
        }
        Face(kit, .66f, .65f);
    });

    public static readonly Model Pumpkin = new("Pumpkin", kit =>
    {
        for (int i = 0; i < 9; i++)
        {
            // The quarter turn brings the first rib to the front, under the face, whose radius of
            // .72 is the .36 of the ring plus the .36 of a rib.
            var way = Outline.Angle(i * MathF.Tau / 9 + MathF.PI / 2);
            kit.Paint(i % 2 == 0 ? Palette.Tangerine : 0xFFA64C, .55f).At(way.X * .36f, .56f, way.Y * .36f).Ball(.36f, .56f, .36f, 6);
        }
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube(ModelKit.Curve(new(0, 1.0f, 0), new(0, 1.3f, 0), new(.2f, 1.42f, 0)), t => .12f - .03f * t, 9);
        kit.Paint(Palette.Leaf, .4f).At(-.22f, 1.16f, .05f, roll: 18).Ball(.24f, .04f, .17f, 4);
        Face(kit, .60f, .72f);
    });

    public static readonly Model Onion = new("Onion", kit =>
    {
        kit.Paint(Palette.Butter, .6f).Dye = p => Palette.Mix(0xF6C06A, Palette.Butter, p.Y);
        kit.At(0, 0, 0).Lathe(26, new(0, .05f), new(.22f, 0), new(.48f, .16f), new(.64f, .44f), new(.60f, .74f), new(.38f, .98f), new(.16f, 1.12f), new(.10f, 1.26f), new(0, 1.3f));
        // The dye stays on the kit until it is taken off, and would colour the leaves and the face
        // as well.
        kit.Dye = null;
        Tuft(kit, 3, .44f, .06f);
        Face(kit, .56f, .63f);
    });

    public static readonly Model Aubergine = new("Aubergine", kit =>
    {
        kit.Paint(0x8E6BD8, .7f).At(0, 0, 0).Lathe(26, new(0, .02f), new(.34f, .05f), new(.60f, .28f), new(.64f, .54f), new(.52f, .84f), new(.38f, 1.06f), new(.22f, 1.2f), new(0, 1.22f));
        // The cap is measured from 1.06, so its rim of .42 lies at 1.0, where the body is about as
        // wide. Above that it is the wider of the two and covers the top.
        kit.Paint(Palette.Leaf, .4f).At(0, 1.06f, 0).Lathe(20, new(.42f, -.06f), new(.40f, .06f), new(.22f, .2f), new(0, .24f)).At(0, 0, 0).Tube(ModelKit.Curve(new(0, 1.2f, 0), new(0, 1.45f, 0), new(-.14f, 1.52f, 0)), .075f, 8);
        Face(kit, .52f, .64f);
    });

    public static readonly Model Radish = new("Radish", kit =>
    {
        // White up to .22, then blending to full pink at .47, as (.47 - .22) * 4 = 1. The weight
        // is not clamped here: at the root it is -.88.
        kit.Paint(Palette.Pink, .6f).Dye = p => Palette.Mix(Palette.White, Palette.Pink, (p.Y - .22f) * 4);
        kit.At(0, 0, 0).Lathe(26, new(0, 0), new(.10f, .05f), new(.22f, .18f), new(.50f, .36f), new(.63f, .66f), new(.56f, .96f), new(.34f, 1.15f), new(0, 1.2f));
        kit.Dye = null;
        Tuft(kit, 5, .56f, .10f);
        Face(kit, .72f, .62f);
    });

    public static readonly Model Turnip = new("Turnip", kit =>
    {
        // Here the blend runs from .62 to .87, so the lower half stays white.
        kit.Paint(Palette.Lavender, .55f).Dye = p => Palette.Mix(Palette.White, Palette.Lavender, (p.Y - .62f) * 4);
        kit.At(0, 0, 0).Lathe(28, new(0, 0), new(.14f, .04f), new(.40f, .16f), new(.66f, .44f), new(.70f, .70f), new(.54f, 1.0f), new(.30f, 1.16f), new(0, 1.2f));
        kit.Dye = null;
        Tuft(kit, 5, .5f, .11f);
        Face(kit, .58f, .70f);
    });

    /// <summary>Leaves that fall apart like a fountain.</summary>
    private static void Tuft(ModelKit kit, int leaves, float length, float thickness)
    {
        // Each leaf is drawn leaning to +z and turned by its share of the circle, 60 degrees apart
        // for six. The root lies at 1.14, a little inside the usual top, so no gap shows. A leaf
        // of thickness .10 starts at .055, swells to .125 at five eighths of its length and ends
        // at about .096.
        for (int i = 0; i < leaves; i++)
            kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).Group(0, Height - .06f, 0, i * 360f / leaves,
                () => kit.At(0, 0, 0).Tube(ModelKit.Curve(default, new(0, length * .8f, .04f), new(0, length, length * .52f)), t => thickness * (.55f + .7f * MathF.Sin(t * MathF.PI * .8f)), 8));
    }

    /// <summary>Tall dark eyes with a spark, wide apart, on a round front.</summary>
    /// <param name="radius">Of the body at the height of the eyes.</param>
    private static void Face(ModelKit kit, float y, float radius)
    {
        foreach (int side in new[] { -1, 1 })
        {
            // The spark is moved by +.025 on both sides, not mirrored, so both eyes seem to catch
            // the same light.
            kit.Paint(Palette.Cocoa, .9f).At(On(side * .19f, y)).Ball(.075f, .125f, .035f, 5).Paint(Palette.White, .9f).At(On(side * .19f + .025f, y + .05f, .03f)).Ball(.028f, .035f, .014f, 3);
            kit.Paint(Palette.Rose, .3f).At(On(side * .34f, y - .13f, -.005f)).Ball(.075f, .045f, .03f, 4);
        }
        kit.Paint(Palette.Cocoa, .6f).At(0, 0, 0).Tube([On(-.10f, y - .12f, .01f), On(-.05f, y - .17f, .015f), On(0, y - .185f, .015f), On(.05f, y - .17f, .015f), On(.10f, y - .12f, .01f)], .024f, 7);

        // Finds the skin at x on a circle of the given radius: x = .19 with .55 gives z = .516.
        // The same radius serves for eyes, cheeks and mouth. Max keeps the root from becoming NaN
        // where x lies beyond the radius.
        Vector3 On(float x, float height, float above = 0) => new(x, height, MathF.Sqrt(MathF.Max(0, radius * radius - x * x)) + above);
    }
}
