/*
 * Dresses the sea for three crossings. The sealed Build in SailingSet does the work: it asks each
 * class here for its light, sound and colours, then for the far shore, the near shore, the sky and
 * the animals, in that order. Each shore builder runs three times, with index 0 to 2 and a piece
 * to hang its land on, so its places are measured from that piece. The boat sails towards +x, so
 * animals, which swim along +z, need a yaw around 90.
 */
using static Mabbo.BoatTrip.SeaAnimals;

namespace Mabbo.BoatTrip;

/// <summary>A bright morning: palm islands, and dolphins that race the boat.</summary>
public sealed class BoatTransition1Set : SailingSet<BoatTransition1SceneController>
{
    private static readonly Sky sky = new Sky(300, 0x58BDF5, 0x8AD6FA, 0xBDEAFB, 0xFFF6DF).Cloud(560, 80, .8f).Cloud(1040, 110, 1).Cloud(220, 60, .9f)
        .Cloud(1480, 70, .8f);

    protected override Mood Mood => Moods.River with { Backdrop = sky };
    protected override string Ambience => SFX.bot_ambience_transition_01_loop;
    protected override (uint Far, uint Near, uint Crest) Sea => (0x9FE8E2, 0x2FA9DC, 0xD8F8F6);

    /// <summary>
    /// Index 0, 1 and 2 give islands 1, 2 and 3 at x -6, -1 and 4. The other crossings go on with 4
    /// to 6 and 7 to 9, so none comes up twice.
    /// </summary>
    protected override void BuildFarShore(SetBuilder set, Transform piece, int index) =>
        set.Place(Harbour.Island(index + 1), new(index * 5 - 6, 0, 0), under: piece, scale: islands);

    protected override void BuildNearShore(SetBuilder set, Transform piece, int index)
    {
        // Two, three and two palms for the three pieces.
        var island = set.Place(PalmIsland(2 + index % 2), under: piece);
        // Just the middle piece names its island as a random element; the others get an empty
        // list.
        piece.Get<ParallaxingElement>()!.randomElements = index == 1 ? [island] : [];
    }

    /// <summary>
    /// Two animals make a school in Build: while one is leaping, the other makes no more than a
    /// short hop and stays in sight.
    /// </summary>
    protected override IEnumerable<SeaAnimal> PlaceAnimals(SetBuilder set) =>
        [set.Place(Dolphin, new(-4.3f, -.1f, -4.3f), yaw: 90), set.Place(Dolphin, new(2.5f, -.1f, -5.4f), yaw: 90, scale: .85f)];

    private static Model PalmIsland(int palms) => Model.Shared("Palm island", palms, kit =>
    {
        kit.Paint(Palette.Sand, .3f).At(0, -.3f, 0).Ball(3.8f, 1.0f, 1.7f, 7).Paint(Palette.Leaf, .3f).At(.3f, .2f, .3f).Ball(2.3f, .85f, 1.2f, 6);
        // The palms stand at x -1.3, .2 and 1.7 and grow by .5 each. A fourth would stand at 3.2,
        // past the green, which ends at 2.6.
        for (int i = 0; i < palms; i++) kit.Add(Plants.Palm(2.6f + i * .5f), -1.3f + i * 1.5f, .75f, 0, yaw: 60 * i, scale: .85f);
    });
}

/// <summary>Sun and rain at once: a rainbow, a lighthouse, and a whale with a fountain of its own.</summary>
public sealed class BoatTransition2Set : SailingSet<BoatTransition2SceneController>
{
    private static readonly Sky sky = new Sky(300, 0x86A9DE, 0xA5C4EA, 0xC9DDF0, 0xFFF0D6)
        .Cloud(420, 60, 1.2f, 0xE6ECF8, 0xB9C6E4).Cloud(1200, 70, 1.3f, 0xE6ECF8, 0xB9C6E4).Cloud(800, 30, 1, 0xEEF2FA, 0xC2CEE8)
        .Cloud(130, 110, 1.1f, 0xE6ECF8, 0xB9C6E4).Cloud(1560, 120, 1.1f, 0xE6ECF8, 0xB9C6E4);

    private static readonly Model rainbow = new("Rainbow", kit =>
    {
        uint[] colours = [Palette.Coral, Palette.Tangerine, Palette.Sunflower, Palette.Leaf, Palette.Sky, Palette.Lavender];
        // Each band is half a circle: as t goes from 0 to 1 it runs from +x over the top to -x.
        // The radius shrinks by .62 per colour, from 13 for the first to 9.9 for the sixth.
        for (int i = 0; i < colours.Length; i++)
            kit.Paint(Palette.Mix(colours[i], Palette.White, .25f), .4f, .15f).At(0, 0, 0).Tube(ModelKit.Path(40, t => new Vector3(MathF.Cos(t * MathF.PI), MathF.Sin(t * MathF.PI), 0) * (13 - i * .62f)), .33f, 8, 0);
        // Each end stands in a cloud.
        foreach (int side in new[] { -1, 1 }) kit.Add(Toys.Cloud(), side * 11, 3.9f, -.6f, yaw: side * 90 - 90, scale: 1.1f);
    });

    protected override Mood Mood => Moods.River with { Key = new(.92f, .86f, .78f), Above = new(.58f, .64f, .80f), Backdrop = sky };
    protected override string Ambience => SFX.bot_ambience_transition_02_loop;
    protected override (uint Far, uint Near, uint Crest) Sea => (0xA9CFE6, 0x4C8FCB, 0xDCEBF6);

    protected override void BuildSky(SetBuilder set)
    {
        // Sunk by 3.5, so the feet of the arc lie under the water, its top is near 9.5, and the
        // clouds at 3.9 float at .4.
        set.Place(rainbow, new(2, -3.5f, 30));
        // As fast as each other: neither slides into the other.
        foreach (var (x, y) in new[] { (-5.4f, 7.5f), (9f, 7.75f) })
            set.Place(Shower.Template, new(x, y, 6), yaw: 180, scale: 1.1f).cloudSpeed = .45f;
    }

    protected override void BuildFarShore(SetBuilder set, Transform piece, int index) =>
        set.Place(Harbour.Island(index + 4, Palette.Leaf), new(index * 6 - 8, 0, 0), under: piece, scale: islands);

    protected override void BuildNearShore(SetBuilder set, Transform piece, int index) =>
        set.Place(Lighthouse.Template, yaw: 180, under: piece);

    /// <summary>
    /// A lone animal gets no school from Build, so it waits for nobody. Its place is x 0, and it
    /// roams up to 4.2 to either side.
    /// </summary>
    protected override IEnumerable<SeaAnimal> PlaceAnimals(SetBuilder set) =>
        [set.Place(Whale, new(0, .1f, -4.4f), yaw: 125, scale: .9f).With(whale => whale.roams = 4.2f)];
}

/// <summary>The sun goes down: houses light their windows, and turtles paddle home.</summary>
public sealed class BoatTransition3Set : SailingSet<BoatTransition3SceneController>
{
    private static readonly Sky sky = new Sky(300, 0x6C6FC4, 0xA884C8, 0xF29AA6, 0xFFC98A, 0xFFE3A6).Glow(840, 262, 330, 0xFFF3C4, 190)
        .Cloud(430, 120, .9f, 0xFFD0C0, 0xE79BB4).Cloud(1250, 90, 1, 0xFFD0C0, 0xE79BB4).Cloud(120, 60, .8f, 0xE9B4CC, 0xB98AC4)
        .Cloud(1560, 170, .9f, 0xFFD0C0, 0xE79BB4);

    private static readonly Model sun = new("Setting sun", kit => kit.Paint(0xFFD96B, .2f, .95f).At(0, 0, 0).Extrude(Outline.Circle(3.4f, 48), .5f, .2f));

    protected override Mood Mood => Moods.River with
    {
        Key = new(1.15f, .80f, .52f), Above = new(.58f, .46f, .72f), Below = new(.78f, .52f, .52f), Fill = new(.26f, .18f, .20f),
            MirrorHigh = new(1, .76f, .70f), Backdrop = sky,
    };

    protected override string Ambience => SFX.bot_ambience_transition_03_loop;
    protected override (uint Far, uint Near, uint Crest) Sea => (0xFFC49A, 0x6A78C8, 0xFFE0C2);

    /// <summary>
    /// The middle is just 1.1 above the water, less than the disc reaches down, so its lower part
    /// is already under the sea's level.
    /// </summary>
    protected override void BuildSky(SetBuilder set) => set.Place(sun, new(-5.5f, 1.1f, 38));

    protected override void BuildFarShore(SetBuilder set, Transform piece, int index) =>
        set.Place(Harbour.Island(index + 7), new(index * 7 - 4, 0, 0), under: piece, scale: islands);

    protected override void BuildNearShore(SetBuilder set, Transform piece, int index) => set.Place(Hamlet(index), under: piece);

    protected override IEnumerable<SeaAnimal> PlaceAnimals(SetBuilder set) =>
        [set.Place(Turtle, new(-3.3f, 0, -4.6f), yaw: 80), set.Place(Turtle, new(.2f, 0, -5.7f), yaw: 95, scale: .62f),
            set.Place(Turtle, new(3, 0, -4.8f), yaw: 75, scale: .8f)];

    /// <summary>Two small houses on an island, with light behind their windows.</summary>
    private static Model Hamlet(int seed) => Model.Shared("Hamlet", seed, kit =>
    {
        kit.Paint(Palette.Sand, .3f).At(0, -.3f, 0).Ball(4.2f, 1.0f, 1.9f, 7).Paint(Palette.Fern, .3f).At(0, .1f, .3f).Ball(3.2f, .9f, 1.5f, 6);
        foreach (var (x, wall, roof) in new[] { (-1.1f, Palette.White, Palette.Berry), (1.2f, Palette.Butter, Palette.Navy) })
            kit.Group(x, .8f, -.2f, 0, () =>
            {
                kit.Paint(wall).At(0, .6f, 0).Box(1.5f, 1.3f, 1.2f, .08f, 2).Paint(roof).At(0, 1.2f, 0).Extrude([new(-1, 0), new(1, 0), new(0, .95f)], 1.5f, .08f);
                // The wall's front is at z -.6 and the panes reach to -.65, so they stand out a
                // little. They are on the -z side, where the camera is.
                kit.Paint(0xFFD36A, .3f, .9f).At(-.32f, .68f, -.61f).Box(.36f, .4f, .08f, .05f).At(.32f, .68f, -.61f).Box(.36f, .4f, .08f, .05f);
            });
        // The tree changes sides: right of the houses for seeds 0 and 2, left for seed 1.
        kit.Add(Plants.SmallTree(Palette.Fern), seed % 2 == 0 ? 2.7f : -2.7f, .5f, 0, scale: .8f);
    });
}
