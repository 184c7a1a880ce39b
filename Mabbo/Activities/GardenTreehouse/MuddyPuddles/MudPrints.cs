using SkiaSharp;

namespace Mabbo.GardenTreehouse;

/// <summary>
/// Splashes of mud for clothes and cheeks, from a few spots to mud all over. White: each child tints its own. One picture serves the
/// whole body, so that a child is still drawn at once: its left half is for clothes, its right half for the face.
/// </summary>
public static class MudPrints
{
    private const int size = 128;

    /// <summary>Which part of a picture a renderer shows.</summary>
    public static readonly Vector2 Half = new(.5f, 1), OnClothes = Vector2.Zero, OnFace = new(.5f, 0);

    public static readonly List<MuddyPuddleHobbin.MuddyTextures> Levels =
    [
        .. new[] { Paint(spots: 9, largest: 9, soaked: .08f, onFace: 3), Paint(spots: 18, largest: 13, soaked: .24f, onFace: 5),
            Paint(spots: 26, largest: 18, soaked: .42f, onFace: 8) }
            .Select(picture => new MuddyPuddleHobbin.MuddyTextures(picture, picture, picture, picture, picture)),
    ];

    /// <summary>Forehead, cheeks and chin; eyes and mouth stay clean, so that one still sees how glad it is.</summary>
    private static readonly (float X, float Y, float Radius)[] faceSpots =
        [(.20f, .62f, 9), (.74f, .20f, 8), (.84f, .66f, 7), (.34f, .14f, 6), (.12f, .40f, 6), (.88f, .38f, 7), (.28f, .84f, 6), (.70f, .86f, 7)];

    private static Picture Paint(int spots, float largest, float soaked, int onFace) => new(size * 2, size, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.Save();
        canvas.ClipRect(SKRect.Create(size, size));
        for (int i = 0; i < spots; i++)
            Spot(size * (i * .618f % 1), size * (.08f + .92f * MathF.Sqrt(i * .7549f % 1)), largest * (.35f + .65f * (i * .382f % 1)));
        // The lower edge is soaked, in waves.
        float top = size * (1 - soaked);
        canvas.DrawRect(0, top, size, size, paint);
        for (int i = 0; i < 8; i++) canvas.DrawCircle(size * (i + .5f) / 8, top + 2, size * (.05f + .04f * (i * .618f % 1)), paint);
        canvas.Restore();
        foreach (var (x, y, radius) in faceSpots[..onFace]) Spot(size * (1 + x), size * y, radius);

        void Spot(float x, float y, float radius)
        {
            canvas.DrawOval(x, y, radius, radius * .85f, paint);
            canvas.DrawCircle(x + radius * .8f, y + radius * .7f, radius * .4f, paint);
            canvas.DrawCircle(x - radius * 1.2f, y - radius * .5f, radius * .25f, paint);
        }
    })
    { Name = "mud print" };
}
