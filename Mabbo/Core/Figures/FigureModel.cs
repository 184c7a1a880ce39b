using static System.Numerics.Matrix4x4;

namespace Mabbo;

/// <summary>The rigid parts of a toy figure, by their numbers in its mesh. What not everyone has comes first, so that all meshes count alike.</summary>
public enum BodyPart { EarLeft, EarRight, Tail, Trim, Skirt, Hair, Hips, Torso, Head, ArmLeft, ArmRight, HandLeft, HandRight, LegLeft, LegRight,
    FootLeft, FootRight }

/// <summary>Builds the mesh of a figure, each part around its own joint. It looks along +z, its right hand is at +x.</summary>
internal static class FigureModel
{
    private const int sides = 22;

    /// <summary>Where the hair stands on the head.</summary>
    public static readonly Vector3 HairRoot = new(0, 1.18f, .06f);

    /// <summary>How deep a body is for its width.</summary>
    public const float Flatness = .84f;

    /// <summary>The egg that a head is, as seen from the neck.</summary>
    public static readonly Vector3 HeadMiddle = new(0, .64f, 0), HeadRadii = new(.78f, .66f, .66f);

    public static Mesh Build(Figure figure)
    {
        var kit = new ModelKit { Roundness = figure.IsSeenNear ? 2.5f : 1 };
        Head(kit, figure);
        kit.Roundness = 1;
        Torso(kit, figure);
        Hips(kit, figure);
        foreach (int side in new[] { 1, -1 }) Limbs(kit, figure, side);
        return kit.Finish(figure.Name);
    }

    /// <summary>The colour of a part as a whole, which can be changed in play.</summary>
    public static uint? ColourOf(Figure figure, BodyPart part) => part switch
    {
        BodyPart.ArmLeft or BodyPart.ArmRight or BodyPart.LegLeft or BodyPart.LegRight or BodyPart.FootLeft
            or BodyPart.FootRight when figure.Clothes == Clothes.Swimwear => figure.Fur,
        BodyPart.Torso or BodyPart.ArmLeft or BodyPart.ArmRight => figure.Top,
        BodyPart.Hips => figure.Bottom,
        BodyPart.LegLeft or BodyPart.LegRight => figure.Clothes == Clothes.Coat ? figure.Trim : figure.Bottom,
        BodyPart.FootLeft or BodyPart.FootRight => figure.Boots,
        BodyPart.Head or BodyPart.HandLeft or BodyPart.HandRight or BodyPart.EarLeft or BodyPart.EarRight => figure.Fur,
        _ => null,
    };

    private static void Head(ModelKit kit, Figure figure)
    {
        kit.OnPart((int)BodyPart.Head).Paint(figure.Fur, .4f).At(0, 0, 0).Tinted().Printed(FacePrint).Deform(Cheeks, () => kit.Ball(HeadRadii.X, HeadRadii.Y, HeadRadii.Z, 7));
        kit.Tinted(false).Printed(null);
        figure.Head(kit);
        kit.Printed(Front(1.2f, 1.2f, -.6f));
        if (figure.Hair is { } hair) kit.OnPart((int)BodyPart.Hair).Group(CreateTranslation(-HairRoot), () => hair(kit.Paint(Palette.Chestnut)));
        if (figure.Ear is { } ear)
        {
            kit.OnPart((int)BodyPart.EarRight).Group(Identity, () => ear(kit));
            kit.OnPart((int)BodyPart.EarLeft).Group(CreateScale(-1, 1, 1), () => ear(kit));
        }
    }

    private static void Torso(ModelKit kit, Figure figure)
    {
        float height = figure.Size.Torso, girth = figure.Size.Girth;
        kit.OnPart((int)BodyPart.Torso).At(0, 0, 0).Paint(figure.Top).Tinted().Printed(Front(1.1f * girth, height));
        Band(kit, figure, 0, height);
        // It lies so close that nobody sees its shadow.
        Trim(kit.Tinted(false).OnPart((int)BodyPart.Trim).AsDetail(), figure);
        kit.AsDetail(false);
    }

    /// <summary>What a figure wears over its shirt.</summary>
    public static void Trim(ModelKit kit, Figure figure)
    {
        float height = figure.Size.Torso, girth = figure.Size.Girth;
        kit.At(0, 0, 0);
        switch (figure.Clothes)
        {
            case Clothes.Dungarees or Clothes.Pinafore: Bib(kit, figure); break;
            case Clothes.Jumper:
                kit.Paint(figure.Trim);
                Band(kit, figure, height * .36f, height * .50f, .012f);
                break;
            case Clothes.Coat: Coat(kit, figure); break;
            case Clothes.Shirt: Buttons(kit, figure, height * .82f, 3); break;
            case Clothes.Swimwear when figure.Top != figure.Fur:
                // A hem in the middle, like a little skirt.
                kit.Paint(figure.Trim);
                Band(kit, figure, height * .10f, height * .24f, .03f);
                break;
            case Clothes.Swimwear:
                // So high that one sees his trunks when he sits, too.
                kit.Paint(figure.Bottom);
                Band(kit, figure, 0, height * .24f, .014f);
                break;
            case Clothes.Romper:
                Buttons(kit, figure, height * .70f, 2);
                // A soft collar.
                kit.Paint(figure.Trim).At(0, height - .05f, 0, yaw: 180).Tube(ModelKit.Ring(.30f * girth, .27f * girth, 0, 20), .07f, 8, 0);
                break;
        }
    }

    private static void Bib(ModelKit kit, Figure figure)
    {
        float height = figure.Size.Torso, girth = figure.Size.Girth, waist = height * .42f;
        kit.Paint(figure.Bottom);
        Band(kit, figure, 0, waist, .014f);
        kit.Deform(p => new(p.X, p.Y, p.Z + Depth(figure, p.X, p.Y)),
            () => kit.At(0, height * .52f, 0).Extrude(Outline.RoundRect(.48f * girth, height * .5f, .07f), .10f, .04f));
        kit.Group(CreateTranslation(0, height * .48f, Depth(figure, 0, height * .48f) + .06f), () => kit.Blossom(figure.Trim, .07f));
        foreach (int side in new[] { 1, -1 })
        {
            float x = side * .17f * girth, y = height * .70f;
            kit.Paint(figure.Bottom).At(0, 0, 0).Tube([.. Enumerable.Range(0, 9).Select(i => Strap(i / 8f))], .055f, 5, 1);
            kit.Paint(Palette.White).At(x, y, Depth(figure, x, y) + .05f).Ball(.05f, .05f, .035f, 2);

            // From the bib over the shoulder and down the back.
            Vector3 Strap(float along)
            {
                float end = along < .5f ? y : waist, turn = along * MathF.PI;
                float up = end + (height - .01f - end) * MathF.Sin(turn);
                return new(side * (.20f + .03f * along) * girth, up, Depth(figure, x, end) * MathF.Cos(turn));
            }
        }
    }

    /// <summary>A stethoscope.</summary>
    private static void Coat(ModelKit kit, Figure figure)
    {
        float top = figure.Size.Torso;
        Vector3 On(float x, float y) => new(x, y, Depth(figure, x, y) + .03f);
        kit.Paint(Palette.Navy).At(0, 0, 0);
        foreach (int side in new[] { 1, -1 })
            kit.Tube(ModelKit.Curve(On(side * .26f, top - .02f) - new Vector3(0, 0, .10f), On(side * .26f, top * .62f), On(0, top * .52f), 8), .035f, 8, 1);
        kit.Tube([On(0, top * .52f), On(-.02f, top * .36f), On(-.10f, top * .26f)], .035f, 8, 1);
        kit.Paint(Palette.Silver).At(On(-.10f, top * .22f)).Extrude(Outline.Circle(.10f, 16), .09f, .03f);
    }

    private static void Buttons(ModelKit kit, Figure figure, float from, int count)
    {
        kit.Paint(figure.Trim);
        for (int i = 0; i < count; i++)
        {
            float y = from - i * .2f * figure.Size.Torso;
            kit.At(0, y, Depth(figure, 0, y)).Ball(.055f, .055f, .04f, 2);
        }
    }

    private static void Hips(ModelKit kit, Figure figure)
    {
        float girth = figure.Size.Girth, top = Radius(figure, 0);
        var trousers = Outline.Fillet([new(0, -.16f), new(.49f * girth, -.16f), new(top - .016f, Measures.HipHeight - .02f)], .16f, 4, closed: false);
        // The last point reaches into the torso, so that no gap opens when it bends.
        kit.OnPart((int)BodyPart.Hips).At(0, 0, 0).Paint(figure.Bottom).Tinted().Printed(Front(1.1f * girth, .5f, -.2f))
            .Deform(Oval, () => kit.Lathe(sides, [.. trousers, new(top * .88f, Measures.HipHeight + .10f)]));
        kit.Tinted(false);
        if (figure.Clothes is Clothes.Pinafore or Clothes.Coat) Skirt(kit.OnPart((int)BodyPart.Skirt), figure, figure.Bottom);
        if (figure.Tail is { } tail) kit.OnPart((int)BodyPart.Tail).Printed(Front(2, 1.6f, -.6f)).At(0, 0, 0).Group(Identity, () => tail(kit.Paint(figure.Fur, .3f)));
    }

    public static void Skirt(ModelKit kit, Figure figure, uint colour, float flare = 0)
    {
        float girth = figure.Size.Girth, top = Radius(figure, 0);
        kit.At(0, 0, 0).Paint(colour).Deform(Oval, () => kit.Lathe(sides,
            new((.52f + flare) * girth, -.29f), new((.60f + flare) * girth, -.30f), new((.625f + flare) * girth, -.26f),
            new(top + .014f + flare * .2f, Measures.HipHeight), new(top, Measures.HipHeight + .02f)));
    }

    private static void Limbs(ModelKit kit, Figure figure, int side)
    {
        var (size, girth) = (figure.Size, figure.Size.Girth);
        bool right = side > 0;
        Vector3 wrist = size.Wrist * new Vector3(side, 1, 1);
        kit.OnPart((int)(right ? BodyPart.ArmRight : BodyPart.ArmLeft)).At(0, 0, 0).Paint(figure.Top).Tinted().Printed(Front(.6f, .7f, -.6f))
            .Tube([new(0, 0, 0), wrist * .5f + new Vector3(side * .03f, 0, -.01f), wrist * .92f], t => .15f - .015f * t, 10, 3);
        kit.OnPart((int)(right ? BodyPart.HandRight : BodyPart.HandLeft)).Paint(figure.Fur, .3f).Tinted().Printed(Front(.5f, .5f, -.35f))
            .At(CreateRotationY(MathF.PI / 2) * CreateTranslation(0, -.11f, .02f)).Extrude(Grip(), .20f, .06f);

        float foot = .245f * girth, ankle = size.Ankle;
        // Thinner below, so that it stays in its boot when the foot turns.
        kit.OnPart((int)(right ? BodyPart.LegRight : BodyPart.LegLeft)).Paint(figure.Clothes == Clothes.Coat ? figure.Trim : figure.Bottom).Tinted().Printed(Front(.6f, .8f, -.7f))
            .At(0, 0, 0).Tube([new(0, 0, 0), new(0, size.LegRadius + .04f - size.Leg, 0)], t => size.LegRadius * (1 - .24f * t), 12, 2);
        float cuff = MathF.Min(.40f, size.Leg * .62f);
        kit.OnPart((int)(right ? BodyPart.FootRight : BodyPart.FootLeft)).Paint(figure.Boots).Tinted().Printed(Front(.7f, .7f, -ankle - .05f)).At(0, -ankle, 0);
        // Bare paws have no cuffs.
        if (figure.Clothes != Clothes.Swimwear) kit.Lathe(14, Outline.Fillet([new(foot * .92f, .1f), new(foot * .92f, cuff), new(foot * 1.06f, cuff), new(foot * 1.06f, cuff + .10f), new(0, cuff + .10f)], .03f, 1, closed: false));
        kit.At(0, .15f - ankle, .10f).Box(2 * foot, .30f, .68f * girth, .145f, 3);
        kit.Tinted(false).Printed(null);
    }

    /// <summary>An open ring: the hand closes around bars, sticks and balloon strings.</summary>
    private static Vector2[] Grip()
    {
        const int steps = 8;
        var arc = Enumerable.Range(0, steps + 1).Select(i => Outline.Angle(-.25f * MathF.PI + 1.62f * MathF.PI * i / steps)).ToArray();
        return [.. arc.Select(a => a * .19f), .. arc.Reverse().Select(a => a * .075f)];
    }

    /// <summary>A ring of the torso; the topmost one is closed.</summary>
    private static void Band(ModelKit kit, Figure figure, float from, float to, float thicker = 0)
    {
        float top = figure.Size.Torso;
        int steps = to - from > top * .6f ? 10 : 5;
        var profile = Enumerable.Range(0, steps + 1).Select(i => from + (to - from) * i / steps).Select(y =>
        {
            float shoulder = MathF.Max(0, (y - top + .16f) / .16f);
            return new Vector2(Radius(figure, y) * MathF.Sqrt(1 - .55f * shoulder * shoulder) + thicker, y);
        });
        if (to == top) profile = profile.Append(new(0, to));
        else if (thicker > 0) profile = profile.Append(new(Radius(figure, to) - .01f, to + .01f));
        kit.At(0, 0, 0).Deform(Oval, () => kit.Lathe(sides, [.. profile]));
    }

    /// <summary>Half the width of the torso: a pear, and for large people a belly.</summary>
    private static float Radius(Figure figure, float y)
    {
        float t = y / figure.Size.Torso;
        float belly = MathF.Max(0, figure.Size.Girth - 1.2f) * .7f * MathF.Sin(MathF.PI * Math.Clamp(t * 1.15f, 0, 1));
        return figure.Size.Girth * (.50f + belly - .15f * t * t);
    }

    /// <summary>How far a body reaches at a height above the waist; nothing above the shoulders.</summary>
    public static float RadiusAt(Figure figure, float y) => y > figure.Size.Torso - .05f ? 0 : y > 0 ? Radius(figure, y) : .50f * figure.Size.Girth;

    /// <summary>How far the front of the torso stands out at a place.</summary>
    internal static float Depth(Figure figure, float x, float y)
    {
        float radius = Radius(figure, y);
        return Flatness * MathF.Sqrt(MathF.Max(.01f, radius * radius - x * x));
    }

    /// <summary>Projects the printed face from the front; for everything that belongs to the face. The viewer's left is +x.
    /// The back of the head lies above the print, where nothing is drawn.</summary>
    internal static Vector2 FacePrint(Vector3 position, Vector3 normal) => normal.Z < 0
        ? new(position.X > 0 ? 0 : 1, 1)
        : new(.5f - position.X / 1.44f, .5f + (position.Y - .62f) / 1.44f);

    /// <summary>Projects a print from the front onto a part of this size.</summary>
    private static Func<Vector3, Vector3, Vector2> Front(float width, float height, float bottom = 0) =>
        (position, _) => new(.5f - position.X / width, (position.Y - bottom) / height);

    internal static Vector3 Oval(Vector3 p) => new(p.X, p.Y, p.Z * Flatness);

    /// <summary>Round cheeks, and a small snout that grows out of the face.</summary>
    private static Vector3 Cheeks(Vector3 p)
    {
        float low = MathF.Exp(-MathF.Pow((p.Y + .20f) / .30f, 2));
        float snout = p.Z > 0 ? MathF.Exp(-(p.X * p.X / .055f + (p.Y + .20f) * (p.Y + .20f) / .035f)) : 0;
        return new(p.X * (1 + .12f * low), p.Y + HeadMiddle.Y, p.Z * (1 + .02f * low) + .13f * snout);
    }
}

/// <summary>Meshes of figures, built once each; any thread may ask first.</summary>
internal static class Meshes
{
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Figure, Lazy<Mesh>> shelf = new(ReferenceEqualityComparer.Instance);

    public static Mesh Of(Figure figure) => shelf.GetOrAdd(figure, static one => new(() => FigureModel.Build(one))).Value;
}
