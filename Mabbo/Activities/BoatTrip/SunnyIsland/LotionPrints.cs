using SkiaSharp;

namespace Mabbo.BoatTrip;

/// <summary>
/// Sunscreen on fur, from none to all over. One picture serves the whole body, so that a figure is still drawn at once: the faces lie on
/// it as on their own sheet, in four rows of four, and beside them what is for the rest of the body.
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

    /// <summary>Swipes on cheeks, forehead, chin and temples, in the order in which they come; eyes and mouth stay free.</summary>
    private static readonly (float X, float Y, float Width, float Height, float Turn)[] swipes =
        [(0, .12f, .13f, .15f, 0), (-.60f, .30f, .17f, .10f, 24), (.60f, .30f, .17f, .10f, -24), (0, -.50f, .34f, .12f, 0), (-.42f, -.55f, .22f, .11f, -14),
            (.42f, -.55f, .22f, .11f, 14), (0, .80f, .26f, .09f, 0), (-.82f, -.1f, .09f, .3f, 0), (.82f, -.1f, .09f, .3f, 0)];

    private static Picture Paint(int level) => new((int)width * cell, cells * cell, canvas =>
    {
        using var cream = new SKPaint { IsAntialias = true, Color = SKColors.White };
        for (int i = 0; i < cells * cells; i++)
        {
            canvas.Save();
            canvas.Translate((i % cells + .5f) * cell, (i / cells + .5f) * cell);
            canvas.Scale(cell / 2f);
            // Already the first ones are seen from afar.
            foreach (var (x, y, w, h, turn) in swipes.Take(level == 0 ? 0 : 2 + 2 * level)) Swipe(x, y, w, h, turn);
            canvas.Restore();
        }
        canvas.ClipRect(SKRect.Create(cells * cell, 0, cell, cells * cell));
        // Zigzags as a small hand leaves them; in the end they meet.
        for (int i = 0; i < level * 5; i++)
        {
            float y = (i * .618f + .3f) % 1 * cells * cell, x = cells * cell + (i * .382f + .2f) % 1 * cell;
            canvas.DrawOval(x, y, 16 + 11 * level, 9 + 7 * level, cream);
        }

        void Swipe(float x, float y, float w, float h, float turn)
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.DrawRoundRect(-w, -h, 2 * w, 2 * h, MathF.Min(w, h), MathF.Min(w, h), cream);
            canvas.DrawCircle(w * .7f, h * .7f, h * .5f, cream);
            canvas.Restore();
        }
    })
    { Name = $"sunscreen {level}" };
}
