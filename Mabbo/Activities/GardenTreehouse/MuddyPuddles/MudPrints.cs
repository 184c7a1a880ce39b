using SkiaSharp;

namespace Mabbo.GardenTreehouse;

/// <summary>Splashes of mud for clothes and cheeks, from a few spots to mud all over. White: each child tints its own.</summary>
public static class MudPrints
{
    private const int size = 128;

    /// <summary>One picture serves all parts of the body, so that a child is still drawn at once.</summary>
    public static readonly List<MuddyPuddleHobbin.MuddyTextures> Levels =
    [
        .. new[] { Paint(spots: 11, largest: 9, soaked: .06f), Paint(spots: 20, largest: 14, soaked: .22f), Paint(spots: 30, largest: 19, soaked: .40f) }
            .Select(picture => new MuddyPuddleHobbin.MuddyTextures(picture, picture, picture, picture, picture)),
    ];

    private static Picture Paint(int spots, float largest, float soaked) => new(size, size, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        for (int i = 0; i < spots; i++)
        {
            float x = size * (i * .618f % 1), y = size * (.08f + .92f * MathF.Sqrt(i * .7549f % 1)), radius = largest * (.35f + .65f * (i * .382f % 1));
            canvas.DrawOval(x, y, radius, radius * .85f, paint);
            canvas.DrawCircle(x + radius * .8f, y + radius * .7f, radius * .4f, paint);
        }
        // The lower edge is soaked, in waves.
        float top = size * (1 - soaked);
        canvas.DrawRect(0, top, size, size, paint);
        for (int i = 0; i < 8; i++) canvas.DrawCircle(size * (i + .5f) / 8, top + 2, size * (.05f + .04f * (i * .618f % 1)), paint);
    })
    { Name = "mud print" };
}
