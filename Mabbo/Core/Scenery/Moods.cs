namespace Mabbo;

/// <summary>The light of the different kinds of scenes. Take the nearest one and change it with <c>with</c>.</summary>
public static class Moods
{
    /// <summary>A sunny day.</summary>
    public static Mood Garden { get; } = new() { Backdrop = Sky.Day };

    /// <summary>The garden's sun with a cool gleam from the water.</summary>
    public static Mood River { get; } = new() { Below = new(.60f, .60f, .60f), MirrorHigh = new(.66f, .92f, 1), Backdrop = Sky.Day };

    /// <summary>Clear cold sun; snow throws pale blue light back from below.</summary>
    public static Mood Snow { get; } = new()
    {
        Key = new(1.10f, 1.00f, .84f), Below = new(.68f, .65f, .74f), Above = new(.46f, .56f, .78f), Fill = new(.20f, .17f, .15f),
        MirrorLow = new(.95f, .93f, .95f), MirrorHigh = new(.66f, .86f, 1), Haze = new(.82f, .92f, 1, .35f), Backdrop = Sky.Winter,
    };

    /// <summary>Blue evening; the fire is the brightest light and the only warm one.</summary>
    /// <param name="fire">The middle of the flames.</param>
    public static Mood Campfire(Vector3 fire) => new()
    {
        Key = new(.13f, .15f, .36f), Below = new(.15f, .12f, .25f), Above = new(.09f, .14f, .38f), Fill = new(.40f, .24f, .17f),
        MirrorLow = new(.70f, .36f, .40f), MirrorHigh = new(.34f, .42f, .85f), Haze = new(.22f, .27f, .52f, .45f), Corners = .5f,
        Lamps = [new(fire, new(3.2f, 1.45f, .54f), Reach: 5.2f, Halo: 4.6f, Flicker: .06f)], Backdrop = Sky.Dusk,
    };

    /// <summary>A bright room: soft warm light from the open side, and the sun draws a window on the floor.</summary>
    public static Mood Room { get; } = new()
    {
        Sun = new(-.55f, .42f, -.72f), Key = new(.86f, .76f, .62f), Below = new(.86f, .68f, .56f), Above = new(.66f, .67f, .74f), Fill = new(.34f, .28f, .23f),
        MirrorHigh = new(1, .96f, .88f), Corners = .25f, Backdrop = Sky.Outside,
        Beam = new(new(-12, 5.6f, -5.2f), 3.6f, 3.6f, new(.75f, -.55f, .15f), new(2.3f, 1.6f, .9f)),
    };

    /// <summary>The same sun from a window in the back wall; what shines by itself is off.</summary>
    public static Mood Morning(Opening window) => Room with
    {
        Glow = 0, Beam = new(window.Middle, window.Width, window.Height, new(-.16f, -.52f, -.84f), new(2.3f, 1.6f, .9f)),
    };

    /// <summary>
    /// Deep blue but readable: a small warm light shows the faces, another one what to touch, and the moon shines through a gap in the
    /// curtains.
    /// </summary>
    public static Mood Night(Opening window, Vector3 nightLight, Vector3 toTouch) => new()
    {
        Key = new(.17f, .18f, .38f), Below = new(.12f, .14f, .38f), Above = new(.06f, .12f, .45f), Fill = new(.17f, .14f, .20f),
        MirrorLow = new(.30f, .34f, .70f), MirrorHigh = new(.40f, .52f, 1), Corners = .7f, Backdrop = Sky.Night,
        Lamps = [new(nightLight, new(1.8f, .95f, .44f), Reach: 6, Halo: 2.4f), new(toTouch, new(1.3f, .95f, .60f), Reach: 1.5f, Halo: 1.9f)],
        Beam = new(window.Middle, .5f, window.Height, new(0, -.5f, -.86f), new(.5f, .95f, 2.2f), Panes: false),
    };
}
