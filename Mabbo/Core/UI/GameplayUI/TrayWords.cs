namespace Mabbo.UI;

/// <summary>How all trays at the edge of the screen move, and what a finger on them means.</summary>
internal static class TrayWords
{
    private const float swoop = 100;

    /// <summary>A tray comes or goes: it swoops a little below the straight way.</summary>
    public static IEnumerator Swoop(this RectTransform tray, Vector2 from, Vector2 to, float seconds, Action? callback) =>
        Utils.DoActionForDuration(seconds, t =>
    {
        float way = Easing.Quadratic.Out(t);
        tray.AnchoredPosition = Vector2.Lerp(from, to, way) - new Vector2(0, swoop * MathF.Sin(MathF.PI * way));
    }, callback);

    /// <summary>Whether a finger on one of its items pulls that out. Across the direction that leads out, it scrolls until it leaves the tray.</summary>
    /// <param name="way">How far it has come, in units of the canvas.</param>
    /// <param name="threshold">How far it must come before it is clear what it wants.</param>
    /// <param name="scrolls">What is known of this touch; kept by the caller.</param>
    public static bool PullsOut(this ScrollView view, Finger finger, Vector2 way, Vector2 outwards, float threshold, RectTransform area, ref bool scrolls)
    {
        // When the scene is left, the tray slides away from under the finger, with all that is in it.
        if (!view.Scene.FeelsFingers) return false;
        if (!scrolls && way.Length() > threshold)
        {
            float angle = MathF.Acos(Math.Clamp(Vector2.Dot(way.Normalised(), outwards), -1, 1)) * Motion.RadiansToDegrees;
            if (angle < 45) return true;
            scrolls = angle is > 45 and < 135;
        }
        // Pulled past the tray or its end, the item comes out after all.
        return !area.Contains(Vector2.Clamp(finger.Position, Vector2.One, Screen.Size - Vector2.One)) || view.Place.X is < -.5f or > 1.5f;
    }
}
