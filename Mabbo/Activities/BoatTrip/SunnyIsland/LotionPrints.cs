using SkiaSharp;

namespace Mabbo.BoatTrip;

/// <summary>
/// Sunscreen on fur, from none to all over. One picture serves the whole body, so that a figure is still drawn at once: the faces lie on
/// it as on their own sheet, in four rows of four, and beside them what is for the rest of the body. Where a child has rubbed it on, the face has its own.
/// </summary>
public static class LotionPrints
{
    private const int cell = 128, cells = 4, count = 5;
    private const float width = cells + 1;

    /// <summary>Which part of a picture a renderer shows.</summary>
    public static readonly Vector2 FaceSize = new(1 / width, 1f / cells), BodySize = new(1 / width, 1), OnBody = new(cells / width, 0);

    /// <summary>Where the same expression lies as on the sheet of faces.</summary>
    public static Vector2 OnFace(Vector2 offset) => offset * new Vector2(cells / width, 1);

    public static readonly List<SunnyIslandTottle.LotionTextures> Levels =
        [.. Enumerable.Range(0, count).Select(Paint)
            .Select(picture => new SunnyIslandTottle.LotionTextures(picture, picture, picture, picture, picture, picture, picture, picture))];

    /// <summary>Where the face is in a portrait: the middle of it above the lower edge, and half of it, as parts of the portrait's width.</summary>
    private const float faceMiddle = .245f, faceHalf = .3f;

    public static Picture EmptyFace => new((int)width * cell, cells * cell) { Name = "sunscreen as it was rubbed on" };

    /// <summary>What the child has rubbed onto a portrait is in the same place on each expression.</summary>
    public static void CopyOntoFace(Picture portrait, Picture face) => portrait.Show(painted => face.Paint(canvas =>
    {
        canvas.Clear();
        for (int i = 0; i < cells * cells; i++)
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(i % cells * cell, i / cells * cell, cell, cell));
            canvas.Translate((i % cells + .5f) * cell, (i / cells + .5f) * cell);
            canvas.Scale(cell / (2 * faceHalf * painted.Width));
            canvas.DrawBitmap(painted, -painted.Width / 2f, faceMiddle * painted.Width - painted.Height, new SKSamplingOptions(SKFilterMode.Linear));
            canvas.Restore();
        }
    }));

    private static Picture Paint(int level) => new((int)width * cell, cells * cell, canvas =>
    {
        using var cream = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.ClipRect(SKRect.Create(cells * cell, 0, cell, cells * cell));
        if (level == count - 1) canvas.Clear(SKColors.White);
        // Zigzags as a small hand leaves them.
        for (int i = 0; i < level * 5; i++)
        {
            float y = (i * .618f + .3f) % 1 * cells * cell, x = cells * cell + (i * .382f + .2f) % 1 * cell;
            canvas.DrawOval(x, y, 16 + 11 * level, 9 + 7 * level, cream);
        }
    })
    { Name = $"sunscreen {level}" };
}
