using Mabbo.Incidentals;

namespace Mabbo.GardenTreehouse;

/// <summary>Night over the hotel: a light burns in each room, the moon is up, and a moth flies to the coloured bulbs. All that answers by day still does.</summary>
public class BugHotelNight : Component
{
    private const float falls = .75f, lightSwitches = .15f;
    /// <summary>So far from the edge of any picture the moon is beside the tray.</summary>
    private const float beside = 2.45f;
    /// <summary>From a room's floor to its lamp.</summary>
    private static readonly Vector3 toLamp = new(0, 1.5f, -.4f);

    private static readonly Mood darkness = new()
    {
        // The moon stands so high that it shines on no wall inside.
        Sun = new(-.35f, .84f, -.42f),
        Key = new(.28f, .30f, .52f), Below = new(.17f, .16f, .34f), Above = new(.12f, .18f, .46f), Fill = new(.50f, .37f, .28f),
        MirrorLow = new(.40f, .40f, .70f), MirrorHigh = new(.40f, .52f, 1), Haze = new(.22f, .27f, .52f, .3f), Corners = .3f, Glow = .4f, Backdrop = Sky.Night,
    };

    public BugHotelRoom[] rooms = [];
    /// <summary>The one behind the door never sleeps.</summary>
    public Vector3 hall;
    public Transform[] seenAtNight = [];
    public Transform moon;
    public IncidentalButterfly moth;

    private Mood daylight = null!;

    public bool IsNight { get; private set; }

    /// <summary>So each night begins.</summary>
    public Mood AllLit => field ??= Lit();

    protected override void Awake()
    {
        daylight = Scene.Mood;
        foreach (var room in rooms) room.OnLightSwitched += HandleOnLightSwitched;
    }

    protected override void Start() => Show(false);

    public void Show(bool night)
    {
        IsNight = night;
        foreach (var room in rooms) (room.IsNight, room.IsLit) = (night, true);
        foreach (var thing in seenAtNight) thing.Active = night;
        if (night) moon.Position = moon.Position with { X = Utils.ScreenLeftPosition(Camera.Main, moon).X + beside };
        if (night) moth.Enter();
        Scene.Dissolve(night ? AllLit : daylight, falls);
    }

    private void HandleOnLightSwitched() => Scene.Dissolve(rooms.All(room => room.IsLit) ? AllLit : Lit(), lightSwitches);

    private Mood Lit() => darkness with
    {
        Lamps =
        [
            .. rooms.Where(room => room.IsLit).Select(room => room.Transform.Position - Scene.Origin).Append(hall)
                .Select(floor => new Lamp(floor + toLamp, new(4, 2.5f, 1.1f), Reach: 1.35f)),
            // The coloured bulbs shine on the front.
            new(new(0, 7, -2.6f), new(1.1f, .8f, .5f), Reach: 5),
        ],
    };
}
