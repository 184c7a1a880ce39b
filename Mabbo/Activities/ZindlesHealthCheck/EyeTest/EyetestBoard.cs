namespace Mabbo.ZindlesHealthCheck;

/// <summary>The board of the eye chart: a small one hangs from the ceiling, and its photograph comes down before the child.</summary>
public static class EyetestBoard
{
    /// <summary>In studs; a stud of it is 100 units of the screen.</summary>
    public const float Width = 7.7f, Height = 8.1f;
    /// <summary>Of the one between doctor and patient.</summary>
    public const float SMALLNESS = .37f;
    /// <summary>As long as they are seen.</summary>
    private const float shortRopes = 1.8f, longRopes = 8;

    private static Model Board(float ropes) => Model.Shared("Board of the eye chart", ropes, kit =>
    {
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Cream, .2f).At(0, 0, 0).Tube([new(side * Width * .36f, Height / 2, 0), new(side * Width * .36f, Height / 2 + ropes, 0)], .06f, 8);
            foreach (int end in new[] { -1, 1 }) kit.Paint(Palette.Coral, .7f).At(side * (Width / 2 + .16f), end * Height / 2, .1f).Ball(.3f, 6);
        }
        kit.Paint(Palette.White, .5f).At(0, 0, 0).Extrude(Outline.RoundRect(Width, Height, .5f, 8), .3f, .12f, 5);
        kit.Paint(0x35B5C4, .35f).At(0, 0, .06f).Extrude(Outline.RoundRect(Width - .55f, Height - .75f, .4f, 8), .28f, .05f, 3);
        // Only to be felt: the pictures are what one looks at.
        kit.Paint(0x45BFCD, .35f);
        foreach (int side in new[] { -1, 1 })
            foreach (var (x, y, size) in new[] { (2.75f, 3.0f, .34f), (2.0f, 3.25f, .17f), (3.05f, 2.2f, .2f), (2.35f, 2.45f, .12f) }) kit.At(side * x, y, .2f).Extrude(Outline.Star(size), .08f, .03f, 2);
        foreach (int end in new[] { -1, 1 }) kit.Paint(Palette.Wood, .6f).At(0, end * Height / 2, .1f, roll: 90).Capsule(.21f, Width + .3f, 6);
    });

    /// <summary>The camera of the photographer looks down on things: it lies back for him.</summary>
    public static readonly Snapshot Photo =
        Snapshot.CutOut("ZindlesHealthCheck/eyetest/board", set => set.Place(Board(shortRopes), yaw: 180).LocalEulerAngles = new(-13, 180, 0), 1024);

    /// <summary>Its back at z = 0.</summary>
    public static readonly Model Hung = new("Eye chart", kit => kit.Group(ModelKit.PlaceOf(new(0, 0, .15f * SMALLNESS), scale: SMALLNESS), () => Board(longRopes).Build(kit)));
}
