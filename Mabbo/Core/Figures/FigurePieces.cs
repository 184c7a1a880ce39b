using static System.Numerics.Matrix4x4;

namespace Mabbo;

/// <summary>Ears, hair, glasses and hats that figures share.</summary>
public static class FigurePieces
{
    public static readonly Vector3 HobbinEarRoot = new(.54f, .93f, -.08f);

    /// <summary>A rose button; leaves the paint ready for the hair.</summary>
    public static ModelKit HobbinNose(this ModelKit kit) => kit.Paint(Palette.Rose).At(0, .50f, .76f).Ball(.10f, .08f, .08f, 3).Paint(Palette.Chestnut);

    /// <summary>A large cupped ear, around its root.</summary>
    public static ModelKit HobbinEar(this ModelKit kit, uint fur)
    {
        var ear = CreateRotationX(MathF.PI / 2) * CreateRotationY(.35f) * CreateRotationZ(-.85f) * CreateTranslation(.23f, .12f, 0);
        kit.Paint(fur, .3f).Tinted().At(ear).Lathe(24, new(0, -.12f), new(.28f, -.10f), new(.39f, -.02f), new(.39f, .07f), new(.34f, .10f), new(.29f, .06f));
        return kit.Paint(Palette.Peach, .3f).Lathe(24, new(.30f, .075f), new(.20f, .015f), new(0, -.01f));
    }

    public static ModelKit RoundEar(this ModelKit kit, uint fur, float size) => kit
        .Paint(fur, .3f).Tinted().At(.05f, .08f, 0).Ball(size, size, size * .55f, 4)
        .Paint(Palette.Peach, .3f).At(.05f, .07f, size * .34f).Ball(size * .62f, size * .62f, size * .32f, 3);

    public static ModelKit PointedEar(this ModelKit kit, uint fur, float width, float height, float lean)
    {
        var ear = CreateRotationZ(-lean * Motion.DegreesToRadians);
        Vector2[] shape = Outline.Fillet([new(-width / 2, -.12f), new(width / 2, -.12f), new(0, height)], .16f, 4, closed: true);
        kit.Paint(fur, .3f).Tinted().At(ear).Extrude(shape, .20f, .08f, 3);
        return kit.Paint(Palette.Peach, .3f).At(CreateScale(.62f) * CreateTranslation(0, .02f, .075f) * ear).Extrude(shape, .12f, .04f);
    }

    /// <summary>A bushy tail that curls up on the figure's left, where the viewer sees it.</summary>
    public static ModelKit HobbinTail(this ModelKit kit, float size = 1) => kit.Paint(Palette.Fur, .3f).At(CreateScale(size)).Tube(
        ModelKit.Curve(new(-.05f, .02f, 0), new(-1.02f, -.55f, -.54f), new(-1.18f, 1.0f, -.26f), 15),
        t => (.09f + .19f * MathF.Sin(3 * MathF.Pow(t, 1.4f))) * (1 + .16f * MathF.Abs(MathF.Sin(4.5f * MathF.PI * t))), 10);

    /// <summary>One plump lock of hair, from its root on the head to its tip.</summary>
    public static ModelKit Lock(this ModelKit kit, Vector3 root, Vector3 middle, Vector3 tip, float thickness) =>
        kit.At(0, 0, 0).Tube(ModelKit.Curve(root, middle, tip), t => thickness * (.75f + 1.1f * t * (1 - t) - .55f * t * t), 8, 2);

    /// <summary>Half a ball that bulges away from a middle: clouds of wool and cream are made of them.</summary>
    public static ModelKit Puff(this ModelKit kit, Vector3 at, Vector3 middle, float radius) =>
        kit.At(CreateFromQuaternion(Motion.Between(Vector3.UnitY, at - middle)) * CreateTranslation(at)).Lathe(10, [.. Enumerable.Range(-1, 6).Select(i => radius * Outline.Angle(i * MathF.PI / 8))]);

    public static ModelKit Moustache(this ModelKit kit, uint colour)
    {
        kit.Paint(colour, .3f);
        foreach (int side in new[] { 1, -1 }) kit.Lock(new(side * .03f, .44f, .76f), new(side * .18f, .46f, .78f), new(side * .32f, .36f, .66f), .075f);
        return kit;
    }

    public static ModelKit Glasses(this ModelKit kit, uint colour)
    {
        kit.Paint(colour);
        foreach (int side in new[] { 1, -1 }) kit.At(side * .29f, .655f, .70f).Tube(ModelKit.Path(16, t => .17f * new Vector3(Outline.Angle(t * MathF.Tau), 0)), .022f, 5, 0);
        return kit.At(0, 0, 0).Tube(ModelKit.Curve(new(-.12f, .67f, .72f), new(0, .72f, .78f), new(.12f, .67f, .72f), 4), .02f, 6, 0);
    }

    /// <summary>A flat cap. Its peak is raised, else it frowns.</summary>
    public static ModelKit Cap(this ModelKit kit, uint colour)
    {
        var top = CreateRotationX(.10f) * CreateTranslation(0, .99f, -.02f);
        kit.Paint(colour, .25f).At(CreateScale(1.12f, 1, 1.04f) * top).Lathe(24, Outline.Fillet([new(.60f, -.06f), new(.77f, .16f), new(.62f, .46f), new(0, .54f)], .13f, 3, closed: false));
        kit.At(CreateTranslation(0, .57f, 0) * top).Ball(.09f, 2);
        return kit.At(CreateScale(.60f, .06f, .34f) * CreateRotationX(-.25f) * CreateTranslation(0, .10f, .66f) * top).Ball(1, 3);
    }

    /// <summary>A sun hat with a wide brim; for hair that is out of sight.</summary>
    public static ModelKit StrawHat(this ModelKit kit, uint straw, uint ribbon)
    {
        kit.Paint(straw, .3f).At(0, 1.04f, -.08f, pitch: -12).Lathe(24, Outline.Fillet([new(.54f, .02f), new(1.0f, -.03f), new(.98f, .05f), new(.60f, .10f), new(.50f, .46f), new(0, .50f)], .07f, 2, closed: false));
        return kit.Paint(ribbon).Lathe(24, new(.615f, .09f), new(.58f, .22f));
    }

    /// <summary>A bobble hat; for hair that is out of sight.</summary>
    public static ModelKit WoolHat(this ModelKit kit, uint wool, uint stripe)
    {
        var hat = CreateRotationX(-.22f) * CreateTranslation(0, 1.02f, -.06f);
        kit.Paint(wool, .25f).At(hat).Lathe(22, new(.62f, .02f), new(.60f, .22f), new(.46f, .44f), new(.22f, .58f), new(0, .61f));
        kit.Paint(stripe, .25f).Lathe(22, Outline.Fillet([new(.58f, 0), new(.72f, -.02f), new(.70f, .22f), new(.56f, .22f)], .08f, 2, closed: false));
        return kit.At(CreateTranslation(0, .72f, 0) * hat).Ball(.20f, 3);
    }

    /// <summary>Dressed for winter; the voice stays the same. Make it once and keep it: each call builds a body of its own.</summary>
    public static Figure InWool(this Figure figure, uint wool, uint stripe) => figure with
    {
        Hair = null,
        Head = kit =>
        {
            figure.Head(kit);
            kit.WoolHat(wool, stripe);
            kit.Paint(wool, .25f).At(0, -.04f, 0).Tube(ModelKit.Ring(.40f, .38f, 0, 18), .13f, 8, 0).Tube([new(-.2f, 0, .36f), new(-.28f, -.34f, .50f), new(-.28f, -.6f, .48f)], .12f, 8, 2);
        },
    };
}
