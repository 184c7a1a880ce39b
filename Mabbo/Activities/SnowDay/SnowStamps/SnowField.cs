namespace Mabbo.SnowDay;

/// <summary>The snow itself, and the studded bank around three of its sides. Built towards the child, from the middle of the lower edge.</summary>
internal static class SnowField
{
    /// <summary>Half the width of the open snow, and where it begins above the lower edge of the picture.</summary>
    public const float HalfWidth = 8.05f, Low = 1.05f;

    private const uint shaded = 0xD2DFF3, ice = 0xB9DDF5;
    private const float bank = .42f;

    /// <summary>Soft waves, which the light from the side brings out.</summary>
    public static readonly Model Ground = new("Snow from above", kit => kit.Paint(shaded, .12f).Deform(p => p with { Z = -.07f - .13f * Waves(p.X, p.Y) }, () =>
        kit.At(Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 5.5f, 0)).Sheet(29, 15, .4f)));

    public static readonly Model Bank = new("Studded bank", kit =>
    {
        const float far = 15, top = 15, below = -3;
        Vector2[] shape = Outline.Fillet([new(-far, below), new(far, below), new(far, top), new(HalfWidth, top), new(HalfWidth, Low), new(-HalfWidth, Low),
            new(-HalfWidth, top), new(-far, top)], 1.5f, 10, closed: true);
        kit.Paint(ice, .5f).At(0, 0, bank / 2 - .25f).Extrude(shape, bank + .5f, .16f, 5);
        for (float y = .42f; y < 12; y += 1.05f)
            for (int side = -1; side <= 1; side += 2)
                for (int column = 0; column < 5; column++) Stud(side * (HalfWidth + .72f + column * 1.05f), y);
        for (int i = -7; i <= 7; i++) Stud(i * 1.05f, .42f);

        // Where the wind has left some.
        kit.Paint(Palette.Snow, .15f);
        foreach (var (x, y, wide,
            high) in new[] { (-9.3f, 8.7f, 1.5f, 1.1f), (-8.9f, 1.6f, 1.1f, 1.5f), (-9.9f, 2.9f, 1.2f, 1f), (-5.2f, .15f, 1.7f, .7f), (-3.9f, -.1f, 1.2f, .6f),
                (4.6f, .1f, 1.9f, .75f), (9.2f, 1.2f, 1.3f, 1.2f), (9.4f, 8.4f, 1.2f, 1.4f), (10.4f, 6.9f, 1.4f, 1.1f), (-10.9f, 6.2f, 1.3f, 1.2f) })
            kit.At(x, y, bank + .1f).Ball(wide, high, .62f, 9);

        void Stud(float x, float y) => kit.At(x, y, bank + .08f).Extrude(Outline.Circle(.31f, 24), .3f, .08f, 3);
    });

    private static float Waves(float x, float y) => 1 + MathF.Sin(x * .95f + y * .6f) * .55f + MathF.Sin(x * .4f - y * 1.1f + 1) * .45f;
}
