namespace Mabbo.ZindlesHealthCheck;

/// <summary>What stands and hangs in the practice. Each stands on its place and looks along +z: turn it by 180 to face the viewer.</summary>
public static class PracticeFurniture
{
    /// <summary>How high one sits on the couch.</summary>
    public const float CouchTop = 1.3f;

    /// <summary>The couch along x, around its middle, with a roll for the head at -x.</summary>
    public static Model Couch(float width = 4.6f) => Model.Shared("Couch", width, kit =>
    {
        kit.Paint(Palette.White).At(0, .68f, 0).Box(width - .2f, .4f, 1.7f, .15f, 3);
        foreach (int side in new[] { -1, 1 })
            foreach (int depth in new[] { -1, 1 }) kit.At(side * (width / 2 - .6f), 0, depth * .55f).Cylinder(.17f, .6f, .05f, 14);
        kit.Paint(Palette.Berry, .6f).At(0, 1.05f, 0).Box(width, .5f, 1.95f, .22f, 5);
        kit.At(.55f - width / 2, 1.42f, 0, roll: -12).Box(1.0f, .42f, 1.6f, .2f, 5);
    });

    /// <summary>A chart of shapes, its back at z = 0: a star, two hearts and so on, smaller from row to row.</summary>
    public static readonly Model ShapeChart = new("Shape chart", kit =>
    {
        kit.Paint(Palette.White).At(0, 0, .08f).Extrude(Outline.RoundRect(2.4f, 3.1f, .16f), .16f, .06f);
        kit.Paint(Palette.Wood).At(0, 1.52f, .10f).Box(2.6f, .2f, .26f, .09f, 2);
        Shape(0, .95f, Palette.Coral, Outline.Star(.42f));
        Shape(-.42f, .1f, Palette.Sky, Outline.Heart(.28f));
        Shape(.42f, .1f, Palette.Teal, Outline.Star(.32f));
        Shape(-.72f, -.72f, Palette.Lavender, Outline.Circle(.22f));
        Shape(0, -.72f, Palette.Berry, Outline.Heart(.2f));
        Shape(.72f, -.72f, Palette.Sky, Outline.Star(.24f));

        void Shape(float x, float y, uint colour, Vector2[] outline) => kit.Paint(colour).At(x, y, .17f).Extrude(outline, .1f, .04f, 2);
    });

    /// <summary>A plant in a round pot.</summary>
    public static Model PottedPlant(uint pot = Palette.Coral) => Model.Shared("Potted plant", pot, kit =>
    {
        kit.Paint(pot).At(0, 0, 0).Lathe(24, Outline.Fillet([new(0, 0), new(.42f, 0), new(.58f, .78f), new(.64f, .78f), new(.64f, .98f), new(.5f, .98f), new(.46f, .84f), new(0, .84f)], .06f, 3, closed: false));
        for (int i = 0; i < 9; i++)
        {
            bool isInner = i >= 6;
            float high = isInner ? 2.9f : 2.1f, wide = isInner ? .5f : 1.15f;
            kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .5f).At(Matrix4x4.CreateScale(1, 1, .5f) * ModelKit.PlaceOf(new(0, .8f, 0), yaw: i * (isInner ? 120 : 60) + (isInner ? 30 : 0)))
                .Tube(ModelKit.Curve(Vector3.Zero, new(wide * .3f, high * .8f, 0), new(wide, high - .9f, 0), 8), t => .05f + .27f * MathF.Sin(MathF.PI * MathF.Min(1, t * .95f)), 8, 2);
        }
    });

    /// <summary>The same, and it rustles at a tap.</summary>
    public static Template<RockingThing> Plant(uint pot) => RockingThing.Of(PottedPlant(pot), SFX.emb_bush_rustle_tap, lean: 6);
}
