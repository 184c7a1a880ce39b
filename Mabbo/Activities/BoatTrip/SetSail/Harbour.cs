/*
 * Models the place where the boat lies: quay, bollard, water, ropes and what decorates them. The
 * ground is the top of the planks at y 0, and z grows from the viewer towards the sea, so Edge
 * parts the quay from the water. The public constants are shared with other code: SetSailProp
 * drags luggage at PlayDepth. Rope and Island take parameters and ask Model.Shared with all of
 * them as the key; whatever else is made to change their look must join that key.
 */
namespace Mabbo.BoatTrip;

/// <summary>A quay of planks, as wide as the widest picture, and the bay before it.</summary>
public static class Harbour
{
    /// <summary>Where the luggage is piled up, how far away one plays, where the quay ends, and how deep the water lies below it.</summary>
    public const float Tower = -5.5f, PlayDepth = -2.3f, Edge = -.5f, WaterLevel = -.85f;

    /// <summary>
    /// Bay and Swell both use these, so that still water and waves match.
    /// </summary>
    private const uint shallow = 0x9BE4E2, deep = 0x35AEDB;
    /// <summary>
    /// The quay's end towards the viewer, and the distance from one plank to the next.
    /// </summary>
    private const float near = -9.5f, plank = 1.3f;
    private const int planks = 38;

    public static readonly Model Quay = new("Quay", kit =>
    {
        // Picked by i * 7 % 4, which runs 0, 3, 2, 1 and over again, so neighbours never share a
        // shade.
        uint[] woods = [0xDDA76A, 0xE5B47A, 0xD69D60, 0xE0AD72];
        // Centred on x 0: the first plank lies at -18.5 * 1.3 = -24.05 and the last at 24.05. Each
        // is .06 narrower than its step, which leaves the gaps.
        for (int i = 0; i < planks; i++)
            kit.Paint(woods[i * 7 % 4], .3f).At((i - planks / 2 + .5f) * plank, -.2f, (near + Edge) / 2).Box(plank - .06f, .4f, Edge - near, .09f, 2);
        // It is dark between them.
        kit.Paint(0x8A5A38, .1f).At(0, -.44f, (near + Edge) / 2).Box(planks * plank, .2f, Edge - near, .04f);
        kit.Paint(Palette.Bark, .3f).At(0, -.5f, Edge - .22f).Box(planks * plank, .5f, .34f, .1f, 2);
        // The piles start at -2, well below the water at -.85, and end at -.05, just under the
        // planks' top. With a radius of .3 they stand out beyond the edge.
        for (int i = 0; i < 10; i++) kit.Paint(Palette.Bark, .3f).At((i - 4.5f) * 5, -2, Edge - .05f).Cylinder(.3f, 1.95f, .08f, 14);
    });

    /// <summary>Ropes are laid around it.</summary>
    public static readonly Model Bollard = new("Bollard", kit =>
    {
        // The waist of .28 between the wider foot and head is where the turns of rope lie.
        kit.Paint(Palette.Navy).At(0, 0, 0).Lathe(22, new(.46f, 0), new(.46f, .08f), new(.30f, .16f), new(.28f, .62f), new(.46f, .78f), new(.44f, .96f), new(.2f, 1.04f), new(0, 1.05f));
        for (int i = 0; i < 3; i++) kit.Paint(Palette.Butter, .2f).At(0, .28f + i * .13f, 0).Tube(ModelKit.Ring(.35f, .35f, 0, 18), .075f, 7, 0);
    });

    /// <summary>
    /// Begins .3 before the quay's edge, beneath the planks, so no gap opens between quay and
    /// water.
    /// </summary>
    public static readonly Model Bay = new("Bay", kit => kit.Water(-34, 34, Edge - .3f, RollingSea.HORIZON, WaterLevel, shallow, deep));

    public static readonly Template<RollingSea> Swell = RollingSea.Of(Edge, shallow, deep, crest: 0xC9F4F4, (.15f, .25f), (5.4f, .5f), (9.5f, .6f), (15, .7f));

    public static readonly Model Coil = new("Coil of rope", kit =>
    {
        // Rings rise by .16 but are .2 thick, so they rest in each other; every second one is
        // shifted a little to look laid by hand.
        for (int i = 0; i < 4; i++) kit.Paint(i % 2 == 0 ? Palette.Butter : 0xF2D489, .2f).At(.03f * (i % 2), .1f + i * .16f, 0).Tube(ModelKit.Ring(.62f - i * .02f, .58f - i * .02f, 0, 28), .1f, 8, 0);
        kit.Paint(Palette.Butter, .2f).At(0, 0, 0).Tube([new(.6f, .08f, -.1f), new(.95f, .07f, -.35f), new(1.35f, .07f, -.2f), new(1.7f, .07f, -.4f)], .09f, 8);
    });

    public static readonly Model Starfish = new("Starfish", kit => kit.Paint(Palette.Tangerine, .3f).At(0, .0f, 0).Slab(Outline.Fillet(Outline.Star(.5f), .09f, 3, closed: true), .16f, .07f, 3)
        .Paint(Palette.Butter, .3f).At(0, .16f, 0).Ball(.08f, .04f, .08f, 3).At(.18f, .15f, .06f).Ball(.05f, .03f, .05f, 2).At(-.16f, .15f, .10f).Ball(.05f, .03f, .05f, 2).At(.02f, .15f, -.2f).Ball(.05f, .03f, .05f, 2));

    /// <summary>A rope that sags from the quay to the boat.</summary>
    public static Model Rope(Vector3 to, float sag = .7f) => Model.Shared("Rope", (to, sag), kit =>
        kit.Paint(Palette.Butter, .2f).At(0, 0, 0).Tube(ModelKit.Path(14, t => to * t - new Vector3(0, sag * 4 * t * (1 - t), 0)), .07f, 7, 1));

    /// <summary>A low island in the mist with a few trees.</summary>
    public static Model Island(int seed, uint trees = Palette.Fern) => Model.Shared("Island", (seed, trees), kit =>
    {
        // The seed alone decides the shape, so the same seed gives the same island. The remainder
        // is taken after multiplying: seed 2 gives 3.4 % 3 = .4 and a width of 5.4. From 0 up it
        // stays between 5 and 8.
        float wide = 5 + seed * 1.7f % 3;
        kit.Paint(Palette.Sand, .3f).At(0, -.3f, 0).Ball(wide, 1.0f, 2.4f, 6).Paint(Palette.Leaf, .3f).At(wide * .12f, .1f, .3f).Ball(wide * .72f, 1.7f + seed * .53f % .8f, 1.9f, 6);
        // The palm stands in the middle at 1.1 and the small trees on both sides at .8, as the
        // hill falls off there. Only the small trees take the given colour.
        for (int i = 0; i < 3; i++) kit.Add(i % 2 == 0 ? Plants.SmallTree(trees) : Plants.Palm(3), (i - 1) * wide * .36f, 1.1f - .3f * MathF.Abs(i - 1), -.4f, yaw: 70 * i + seed * 40, scale: .85f);
    });
}
