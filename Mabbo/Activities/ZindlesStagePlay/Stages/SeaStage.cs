/*
 * Layers the sea from back to front, with a smaller z nearer to the hall: horizon, high waves,
 * boat, then two lower rows of waves that cover its foot. Build places the boards and hands the
 * moving ones to Rocking, which swings each round the place where it started. Rocking writes
 * position, and where asked angle and width, afresh from the clock in each Update, so nothing adds
 * up over time.
 */
using static Mabbo.ZindlesStagePlay.Carpentry;

namespace Mabbo.ZindlesStagePlay;

/// <summary>The sea as toy theatres make it: rows of wooden waves that rock to and fro, with a boat between them.</summary>
internal static class SeaStage
{
    private static Model Waves(uint colour, float height) => Model.Shared("Wooden waves", (colour, height), kit => kit.Sawn(colour, Bumps(19, height, .34f, 26), 0, 0, 0, gloss: .6f));

    private static readonly Model horizon = new("Horizon", kit =>
    {
        kit.Sawn(0x7FD3E8, [new(-19, 0), new(19, 0), new(19, 2.9f), new(-19, 2.9f)], 0, 0, 0, gloss: .5f);
        kit.Hill(0xA7D98B, 8.2f, .2f, 4.2f, 4.0f).Relief(Plants.Palm(), 7.2f, 3.5f, .2f, size: .42f).Relief(Plants.Palm(3.4f), 9.2f, 3.6f, .2f, size: .40f);
        kit.Relief(Toys.Cloud(), -1.2f, 7.2f, .3f, size: .7f, depth: .3f).Relief(Toys.Cloud(), 5, 6.4f, .3f, size: .5f, depth: .3f);
    });

    private static readonly Model lighthouse = new("Lighthouse", kit =>
    {
        kit.Sawn(Palette.Stone, Bumps(1.5f, .25f, .3f, 3), 0, 0, -.1f);
        // Each block is as wide at its top as the next at its foot: the first narrows from .98 to
        // .89, where the second begins. They are .86 high but only .85 apart, so no gap shows.
        for (int i = 0; i < 5; i++)
        {
            float low = .98f - i * .09f;
            kit.Sawn(i % 2 == 0 ? Palette.White : Palette.Coral, [new(-low, 0), new(low, 0), new(low - .09f, .86f), new(-low + .09f, .86f)], 0, .35f + i * .85f, 0);
        }
        kit.Sawn(Palette.Navy, Outline.RoundRect(1.5f, .22f, .1f), 0, 4.68f, -.05f).Sawn(Palette.Butter, Outline.RoundRect(.8f, .8f, .12f), 0, 5.15f, 0, glow: .7f);
        kit.Sawn(Palette.Coral, [new(-.66f, 0), new(.66f, 0), new(0, .7f)], 0, 5.5f, -.02f);
    });

    private static readonly Model castle = new("Sandcastle", kit =>
    {
        foreach (var (x, height) in new[] { (-1.1f, 2.0f), (1.1f, 2.0f), (0, 2.9f) })
        {
            // The middle tower stands .1 farther back, because its foot, .62 to each side, reaches
            // behind those of the towers at -1.1 and 1.1.
            kit.Sawn(Palette.Sand, [new(-.62f, 0), new(.62f, 0), new(.52f, height), new(-.52f, height)], x, 0, x == 0 ? .1f : 0);
            for (int i = -1; i <= 1; i++) kit.Sawn(Palette.Sand, Outline.RoundRect(.28f, .34f, .06f), x + i * .36f, height + .1f, x == 0 ? .1f : 0);
        }
        kit.Sawn(0xC98F55, Buildings.Arch(.3f, .5f), 0, 0, -.08f).Relief(Buildings.Flag(), 0, 3.1f, .1f, size: .6f);
    });

    public static void Build(Scenery scenery)
    {
        scenery.Wall(0x4DB6EE, 0xA6E2F8, 0xFFE9C7);
        scenery.Put(horizon, z: 3.9f);
        scenery.Put(Waves(0x55C3E0, 1.9f), z: 3.5f).Add<Rocking>(row => (row.way, row.seconds) = (.7f, 5));
        // Sailing past, it never stays hidden behind somebody who stands still.
        var boat = scenery.Changing("Boat on the waves", -6.6f, .95f, 3.1f, Card(Toys.SailingBoat, .62f, turned: 90), Card(Toys.Duck(), 1.5f, turned: 90),
            Card(Toys.Canoe(), .65f, y: .55f));
        Scenery.KeepTo(ScreenEdges.Left, 6.2f, boat);
        // Rocking takes its home from where the boat is at Start and sets the position from it
        // afterwards, so the distance from the edge has to be applied by then.
        boat.Transform.Add<Rocking>(row => (row.way, row.seconds, row.roll, row.turns) = (2.2f, 20, 4, true));
        // A negative way starts the row in the other direction, and the unequal seconds keep the
        // rows from swinging in step.
        scenery.Put(Waves(0x38AFD6, 1.15f), z: 2.75f).Add<Rocking>(row => (row.way, row.seconds) = (-.6f, 4.3f));
        scenery.Put(Waves(0x2797C9, .45f), z: 2.35f).Add<Rocking>(row => (row.way, row.seconds) = (.5f, 3.7f));
        scenery.Aside(ScreenEdges.Right, "On the beach", 4.8f, 1.9f, lighthouse, castle, Card(Plants.Palm(), .95f));
        scenery.Changing("Sea sun", -7.2f, 6.3f, 3.6f, Card(Toys.Star(), 2.2f, strings: .8f), Card(Toys.Cloud(), .8f, strings: 1),
            Card(Toys.RainCloud, .85f, strings: 1));
    }
}

/// <summary>Scenery that a stagehand pushes gently to and fro.</summary>
public sealed class Rocking : Component
{
    /// <summary>
    /// A full swing there and back takes seconds, which divides the time and so must not be 0. The
    /// offset reaches way on either side, and roll is in degrees.
    /// </summary>
    public float way = .6f, seconds = 5, roll;
    /// <summary>At each end it turns to where it goes next.</summary>
    public bool turns;

    private Vector3 home;

    protected override void Start() => home = Transform.LocalPosition;

    protected override void Update()
    {
        // The cosine is the direction of the sine: with 20 seconds the boat passes the middle at
        // 0, turns at 5 with heading 0, and comes back with heading below 0 until 15.
        var (swing, heading) = MathF.SinCos(Time.Now * MathF.Tau / seconds);
        Transform.LocalPosition = home.Add(x: way * swing, y: .06f * MathF.Cos(Time.Now * 2 * MathF.Tau / seconds));
        if (roll != 0) Transform.LocalEulerAngles = new(0, turns && heading < 0 ? 180 : 0, roll * MathF.Sin(Time.Now * 2 * MathF.Tau / seconds + 1));
        // Turned as it is, it would stand across the waves.
        if (turns) Transform.LocalScale = new(Math.Clamp(6 * MathF.Abs(heading), .05f, 1), 1, 1);
    }
}
