namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's room: lilac walls with little clouds and stars, white woodwork, a pink rug, and morning light through the window.</summary>
public static class Nursery
{
    /// <summary>Where the curtains hang.</summary>
    public const float ROD_HEIGHT = 6.55f;
    /// <summary>A window in the left part of the wall leaves the middle calm.</summary>
    public static readonly Opening Window = new(-7, 4, 2, 4);

    private const uint cloud = 0xE4E7FC, star = 0xFFE9A0;

    /// <summary>Walls, floor and window; without a window one more piece of calm wall.</summary>
    public static Model Room(Opening? window = null) => Model.Shared("Nursery", window.GetValueOrDefault(), kit =>
    {
        kit.Room(Rooms.Decor.Nursery, window is { } pane ? [pane] : []);
        if (window is { } hole) kit.RoomWindow(hole).CurtainRod(hole.Middle.X, ROD_HEIGHT + .1f, hole.Width + 1.8f);
        foreach (var (x, y, size) in new[] { (-10.6f, 6.3f, .9f), (-1.2f, 6.6f, 1f), (6.9f, 6.9f, .9f), (11.6f, 5.9f, 1f) })
        {
            if (window is { } w && MathF.Abs(x - w.Middle.X) < w.Width / 2f + 1.2f) continue;
            kit.Paint(cloud, .3f).At(x, y, Rooms.Back - .02f, scale: size);
            foreach (var (dx, dy, radius) in new[] { (-.55f, -.06f, .3f), (-.12f, .12f, .44f), (.38f, .02f, .36f), (.7f, -.1f, .24f) })
                kit.At(x + dx * size, y + dy * size, Rooms.Back - .02f).Ball(radius * size, radius * size * .85f, .06f, 4);
        }
        foreach (var (x, y, size) in new[] { (-9.2f, 7.3f, .24f), (-1.9f, 4.6f, .26f), (1.2f, 7.4f, .22f), (5.4f, 7.4f, .26f), (9.9f, 7.0f, .28f),
            (8.2f, 5.6f, .2f) })
            if (window is not { } w || MathF.Abs(x - w.Middle.X) > w.Width / 2f + .8f)
                kit.Paint(star, .3f, .8f).At(x, y, Rooms.Back - .04f, roll: x * 57).Extrude(Outline.Star(size), .12f, .05f, 1);
    });

    /// <summary>The rug on which the baby plays.</summary>
    public static Model Rug(float radius = 3) => Rooms.Rug(radius, Palette.Pink, Palette.White, Palette.Pink, Palette.Butter);

    /// <summary>Soft daylight. Without a window in the picture the sun comes from beside it.</summary>
    public static Mood Day(Opening? window = null) => (window is { } pane ? Moods.Morning(pane) : Moods.Room with { Glow = 0 }) with { Corners = .2f };

    /// <summary>The curtains are drawn: blue dusk in which every face is still read. A lamp or two make it warm.</summary>
    public static Mood Dusk(Opening window, params Lamp[] lamps) => Moods.Night(window, default, default) with
    {
        Key = new(.24f, .24f, .44f), Fill = new(.54f, .40f, .36f), Corners = .5f, Lamps = lamps,
    };
}
