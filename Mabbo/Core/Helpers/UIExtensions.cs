namespace Mabbo;

/// <summary>What is seen of an interface picture, and where on a canvas a finger is.</summary>
public static class UIExtensions
{
    /// <summary>0 to 4; the right and the upper border of the screen no longer belong to it.</summary>
    public static int NumCornersVisible(this RectTransform rect)
    {
        int count = 0;
        for (int i = 0; i < 4; i++)
        {
            var corner = rect.ToScreen(rect.Area.At(new(i & 1, i >> 1)));
            if (corner.X >= 0 && corner.X < Screen.Width && corner.Y >= 0 && corner.Y < Screen.Height) count++;
        }
        return count;
    }

    // Waits for its first user.
    public static bool IsFullyVisible(this RectTransform rect) => rect.NumCornersVisible() == 4;
    public static bool IsPartiallyVisible(this RectTransform rect) => rect.NumCornersVisible() > 0;

    /// <summary>Measured from the middle of the canvas.</summary>
    public static Vector2 ScreenToCanvasPoint(this Canvas canvas, Vector2 screenPoint) => canvas.ViewportToCanvasPoint(screenPoint / Screen.Size);
    public static Vector2 ViewportToCanvasPoint(this Canvas canvas, Vector2 viewportPoint) => (viewportPoint - new Vector2(.5f)) * canvas.Rect.Size;

    // Waits for its first user.
    /// <summary>The text as it stands, line by line.</summary>
    public static string[] SplitLines(this Text text) => text.Lines;
}
