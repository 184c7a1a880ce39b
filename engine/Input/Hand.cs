namespace Diorama;

/// <summary>
/// A hand that is played by a script or a test, at the pace of a real one and by the road of a real touch.
/// Its movements are routines and go on while the game's time stands still.
/// </summary>
public sealed class Hand(int finger = InputFeed.MOUSE)
{
    public Vector2 Point { get; private set; } = Screen.Size / 2;
    public bool IsDown { get; private set; }

    public void Press(Vector2 point)
    {
        if (IsDown) Lift();
        (Point, IsDown) = (point, true);
        InputFeed.Down(point, finger);
    }

    public void Lift()
    {
        if (!IsDown) return;
        IsDown = false;
        InputFeed.Up(Point, finger);
    }

    public IEnumerator Tap(Vector2 point) => Hold(point, .1f);

    public IEnumerator Hold(Vector2 point, float seconds)
    {
        Press(point);
        for (int i = 0; i < Steps(seconds); i++) yield return Wait.Tick;
        Lift();
        yield return Wait.Tick;
    }

    /// <summary>Slides to a point that may itself move meanwhile.</summary>
    public IEnumerator MoveTo(Func<Vector2> target, float seconds)
    {
        var from = Point;
        int steps = Steps(seconds);
        for (int i = 1; i <= steps; i++)
        {
            Point = Vector2.Lerp(from, target(), i / (float)steps);
            InputFeed.Move(Point, finger);
            yield return Wait.Tick;
        }
    }

    public IEnumerator Drag(Vector2 from, Func<Vector2> to, float seconds)
    {
        Press(from);
        yield return Wait.Tick;
        yield return MoveTo(to, seconds);
        yield return Wait.Tick;
        Lift();
        yield return Wait.Tick;
    }

    /// <summary>A short quick stroke.</summary>
    public IEnumerator Swipe(Vector2 from, Vector2 direction) => Drag(from, () => from + direction * 350, .12f);

    private static int Steps(float seconds) => Math.Max(1, (int)MathF.Round(seconds * 60));
}
