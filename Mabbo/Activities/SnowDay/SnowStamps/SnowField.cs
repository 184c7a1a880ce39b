namespace Mabbo.SnowDay;

/// <summary>The snow itself: soft waves in the middle, studs all around.</summary>
internal static class SnowField
{
    public static readonly Model Ground = new("Snow from above", kit =>
    {
        kit.Paint(Palette.Snow, .15f).Deform(p => p with { Z = -.10f - .09f * Waves(p.X, p.Y) }, () =>
            kit.At(Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 5.5f, 0)).Sheet(32, 14, .5f));
    });

    private static float Waves(float x, float y) => 1 + MathF.Sin(x * .55f + y * .35f) * .6f + MathF.Sin(x * .21f - y * .62f + 1) * .4f;
}
