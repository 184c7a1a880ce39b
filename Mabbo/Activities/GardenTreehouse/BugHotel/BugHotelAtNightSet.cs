namespace Mabbo.GardenTreehouse;

/// <summary>The hotel when the guests have put their lights on. It is only photographed, for the background that the child can choose.</summary>
public sealed class BugHotelAtNightSet : BugHotelSet
{
    protected override Mood Mood => new()
    {
        Key = new(.28f, .30f, .52f), Below = new(.17f, .16f, .34f), Above = new(.12f, .18f, .46f), Fill = new(.50f, .37f, .28f),
        MirrorLow = new(.40f, .40f, .70f), MirrorHigh = new(.40f, .52f, 1), Haze = new(.22f, .27f, .52f, .3f), Corners = .3f, Backdrop = Sky.Night,
        // One in each room, and the coloured lights shine on the front.
        Lamps = [.. BugHotelHouse.Rooms.Select(room => new Lamp(room with { Z = .2f }, new(2.6f, 1.5f, .6f), Reach: 1.8f)),
            new(new(0, 7, -2.6f), new(1.1f, .8f, .5f), Reach: 5)],
    };

    protected override void Play(SetBuilder set)
    {
        set.Place(NightSky.Moon, new(8.2f, 8.9f, 9), yaw: 180, scale: 1.1f);
        foreach (int side in new[] { -1, 1 }) set.Place(FairLights.String(2.75f, 4, .3f), new(side * 2.32f, 7, -.75f), yaw: 180);
        foreach (var (x, y) in new[] { (-8.6f, 8.8f), (-6.2f, 7.4f), (5.2f, 9.4f), (10.4f, 7.2f), (-11.5f, 7.0f) })
            set.Place(NightSky.Star(), new(x, y, 9), yaw: 180, scale: .22f);
    }
}
