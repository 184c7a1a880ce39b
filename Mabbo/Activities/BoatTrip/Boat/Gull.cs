/*
 * Builds a bird from a body and two hinged wings and moves it in two ways that take turns.
 * Template hangs everything visible under group, so the bird can rise while the gull's own
 * Transform stays put. HandleTap starts a timed flight; as long as that runs, Update leaves the
 * bird alone. Both pose the wings through Beat.
 */
namespace Mabbo.BoatTrip;

/// <summary>Sits on a post and looks about. A tap makes it flutter up and cry; then it sits down again.</summary>
public class Gull : AbstractTappable
{
    private static readonly Model body = new("Gull", kit =>
    {
        kit.Paint(Palette.White).At(0, .42f, 0, pitch: -14).Ball(.30f, .29f, .46f, 6).At(0, .86f, .26f).Ball(.25f, .24f, .25f, 6);
        kit.Paint(0xB9C3DC).At(0, .40f, -.48f, pitch: 8).Ball(.16f, .07f, .26f, 4);
        kit.Paint(Palette.Tangerine).At(0, .82f, .54f).Ball(.08f, .07f, .17f, 3);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Cocoa).At(side * .16f, .92f, .44f).Ball(.04f, .055f, .03f, 3).Paint(Palette.Tangerine).At(side * .11f, 0, .04f).Cylinder(.035f, .2f, .01f, 7).At(side * .11f, .02f, .1f).Ball(.08f, .025f, .12f, 2);
    });

    private static readonly Model wing = new("Gull's wing", kit => kit.Paint(0xB9C3DC).At(.02f, -.02f, -.06f, yaw: 10).Ball(.12f, .26f, .42f, 5).Paint(Palette.Navy).At(.02f, -.08f, -.42f).Ball(.08f, .13f, .16f, 3));

    public static readonly Template<Gull> Template = new("Gull", (gull, parts) =>
    {
        gull.group = parts.Spot("Bird");
        parts.Add(body, under: gull.group);
        gull.wings = [parts.Spot("Right wing", new(.26f, .5f, -.02f), under: gull.group), parts.Spot("Left wing", new(-.26f, .5f, -.02f), under: gull.group)];
        foreach (var joint in gull.wings) parts.Add(wing, under: joint);
        parts.TouchBox(new(0, .6f, 0), new(1.1f, 1.4f, 1.2f));
    });

    private const float flightTime = 1.7f, height = 1.5f, beats = 9, spread = 74;

    public Transform group;
    /// <summary>The right one, then the left one.</summary>
    public Transform[] wings = [];

    private Routine? flight;

    protected override void HandleTap()
    {
        if (flight is { IsRunning: true }) return;
        Sounds.Play(SFX.bot_ambience_seagulls_oneshot_01, Transform);
        StartRoutine(ref flight, Utils.DoActionForDuration(flightTime, t =>
        {
            // With t from 0 to 1 the path is a loop that closes: at .25 the bird is .9 to the side
            // and about 1.06 up, at .5 in the middle and 1.5 up, at 1 back on its post. It must
            // end at zero, as Update sets only the angles.
            float up = MathF.Sin(MathF.PI * t), turn = t * MathF.Tau;
            group.LocalPosition = new(.9f * MathF.Sin(turn), height * up, 0);
            Beat(up * (spread + 34 * MathF.Sin(turn * beats)));
        }));
    }

    // It looks to all sides, and shakes its wings now and then.
    protected override void Update()
    {
        if (flight is { IsRunning: true }) return;
        // The place shifts the clock, so gulls at different X don't move in step.
        float now = Time.Now + Transform.Position.X;
        group.LocalEulerAngles = new(0, 26 * MathF.Sin(now * .9f) * MathF.Sin(now * .37f), 0);
        // Only the tip of the slow sine passes .93, about a second in every eight, and the shake
        // stays below .07 * 260 = 18.2 degrees.
        Beat(MathF.Max(0, MathF.Sin(now * .8f) - .93f) * 260 * MathF.Abs(MathF.Sin(now * 18)));
    }

    /// <summary>
    /// The joints mirror each other, so opposite signs lift both wings outward.
    /// </summary>
    private void Beat(float degrees) => (wings[0].LocalEulerAngles, wings[1].LocalEulerAngles) = (new(0, 0, degrees), new(0, 0, -degrees));
}
