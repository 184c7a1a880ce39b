namespace Mabbo.GetReadyForTheDay;

/// <summary>The children's room: lilac walls with stars that shine at night, a window in the middle, and a low chest before it.</summary>
public static class Bedroom
{
    public const float ROD_HEIGHT = 6.55f, CHEST_HEIGHT = 1.24f;
    public static readonly Opening Pane = new(-2, 4, 2, 4);
    public static readonly Vector3 NightLight = new(-1, CHEST_HEIGHT, 3.9f);

    public static readonly Model Room = new("Room", kit =>
    {
        kit.Room(Rooms.Decor.Nursery, Pane).RoomWindow(Pane).CurtainRod(0, ROD_HEIGHT + .1f, 5.8f);
        kit.Paint(Palette.White).At(0, CHEST_HEIGHT / 2, 4).Box(3.6f, CHEST_HEIGHT, 1.5f, .14f, 2);
        foreach (var (x, y, size) in new[] { (-4.1f, 6.5f, .3f), (-5.3f, 5.3f, .4f), (-7.0f, 7.0f, .3f), (6.1f, 6.9f, .32f), (6.9f, 4.9f, .38f),
            (-3.7f, 4.5f, .24f), (4.3f, 5.6f, .42f), (3.6f, 7.2f, .26f) })
            kit.Paint(0xFFE9A0, .3f, .8f).At(x, y, Rooms.Back - .04f, roll: x * 57).Extrude(Outline.Star(size), .12f, .05f, 1);
    });

    public static Mood Morning => Moods.Morning(Pane);

    /// <summary>Warm enough to see every face, and brightest where there is something to touch.</summary>
    public static Mood Night(Vector3? toTouch = null)
    {
        var night = Moods.Night(Pane, NightLight + new Vector3(0, 1.1f, -1.1f), toTouch ?? default) with { Fill = new(.32f, .24f, .24f), Corners = .6f };
        return toTouch == null ? night with { Lamps = [night.Lamps[0]] } : night;
    }
}
