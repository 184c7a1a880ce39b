namespace Mabbo.ZindlesStagePlay;

/// <summary>How each world is lit. The warm lamps at the edge of the stage shine in all of them, and hall and curtain take part.</summary>
internal static class StageLight
{
    /// <summary>From the hall, high up: on the painted wall the shadows lie behind their owners, not as stains beside them.</summary>
    private static readonly Mood house = Moods.Room with { Sun = new(-.24f, .46f, -.8f), Beam = null, Corners = .45f };

    public static readonly Mood Summer = WithFootlights(house with { Key = new(.96f, .86f, .68f) });

    public static readonly Mood Sea =
        WithFootlights(house with { Key = new(.92f, .86f, .74f), Above = new(.60f, .74f, .84f), MirrorHigh = new(.70f, .94f, 1) });

    /// <summary>Violet night; the pumpkin and the moon shine.</summary>
    public static readonly Mood Spooky = WithFootlights(house with
    {
        Key = new(.26f, .20f, .50f), Below = new(.26f, .15f, .36f), Above = new(.17f, .13f, .44f), Fill = new(.44f, .29f, .28f),
            MirrorLow = new(.80f, .42f, .36f), MirrorHigh = new(.46f, .40f, .95f), Corners = .65f,
        Lamps = [new(new(6.8f, 1.3f, 1.2f), new(1.7f, .78f, .22f), Reach: 2.6f, Halo: 2.6f, Flicker: .07f),
            new(new(-3.6f, 6.4f, 3), new(.8f, .72f, .55f), Reach: 3, Halo: 3.2f)],
    }, strength: .9f);

    public static readonly Mood Frost =
        WithFootlights(house with { Key = new(.90f, .86f, .80f), Below = new(.70f, .66f, .76f), Above = new(.56f, .66f, .86f),
            MirrorHigh = new(.66f, .86f, 1) });

    /// <summary>A warm evening among lanterns.</summary>
    public static readonly Mood Lanterns = WithFootlights(house with
    {
        Key = new(.52f, .34f, .34f), Below = new(.50f, .26f, .26f), Above = new(.34f, .20f, .40f), Fill = new(.44f, .30f, .24f),
            MirrorLow = new(1, .56f, .34f), MirrorHigh = new(.80f, .50f, .74f), Corners = .55f,
        Lamps = [.. new[] { -5.4f, 0, 5.4f }.Select(x => new Lamp(new(x, 6.2f, 2), new(1.1f, .52f, .20f), Reach: 2.6f, Halo: 1.9f))],
    });

    public static readonly Mood Kitchen = WithFootlights(house with { Key = new(.94f, .82f, .64f), Below = new(.88f, .72f, .60f) });

    private static Mood WithFootlights(Mood mood, float strength = .55f) => mood with
    {
        Lamps = [.. mood.Lamps,
            .. new[] { -6f, 0, 6 }.Select(x => new Lamp(new(x, .4f, Playhouse.FRONT - .2f), new Vector3(.62f, .40f, .16f) * strength, Reach: 3.4f))],
    };
}
