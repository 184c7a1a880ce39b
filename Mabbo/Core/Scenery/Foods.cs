/*
 * Models a plate, a pan, a mug and some foods from simple shapes drawn on a ModelKit. Those with a
 * colour or a count are methods that hand Model.Shared a name, the parameters their builder reads
 * and the builder; the others are static fields holding one Model each. Paint and At set the kit's
 * colour and place, which stay in force for later shapes until set anew, so the order within a
 * chain matters.
 */
namespace Mabbo;

/// <summary>Things to eat, and what one eats them from.</summary>
public static class Foods
{
    /// <summary>
    /// The coloured band lies about .005 above the white, .125 against .12 at radius .625, and its
    /// inner edge dips just under the plate's surface.
    /// </summary>
    public static Model Plate(uint rim = Palette.Sky) => Model.Shared("Plate", rim, kit => kit
        .Paint(Palette.White).At(0, 0, 0).Lathe(28, new(.34f, 0), new(.62f, .09f), new(.66f, .12f), new(.60f, .12f), new(.42f, .05f), new(0, .045f))
        .Paint(rim).AsDetail().Lathe(28, new(.625f, .125f), new(.56f, .11f), new(.55f, .10f)).AsDetail(false));

    /// <summary>Pancakes in a pile, with butter on top of two or more.</summary>
    public static Model Pancakes(int count = 3) => Model.Shared("Pancakes", count, kit =>
    {
        // Layers are .16 apart but a browned top reaches .19, so each sinks .03 into the next and
        // no gap shows. A count of 0 draws nothing.
        for (int i = 0; i < count; i++)
            kit.At(.03f * MathF.Sin(i * 2.4f), i * .16f, .03f * MathF.Cos(i * 2.4f), yaw: i * 57)
                .Paint(0xF7CF86, .3f).Lathe(24, new(0, 0), new(.40f, .005f), new(.52f, .04f), new(.55f, .09f), new(.52f, .14f), new(.47f, .16f))
                .Paint(0xD58F42, .4f).Lathe(24, new(.475f, .155f), new(.44f, .175f), new(.25f, .185f), new(0, .19f));
        // For three pancakes the top is at .32 + .19 = .51 and the butter's underside at .58 -
        // .075 = .505, so it sits without a gap.
        if (count > 1) kit.Paint(Palette.Butter, .6f).At(0, count * .16f + .10f, 0, yaw: 29).Box(.26f, .15f, .26f, .05f, 2);
    });

    /// <summary>Held at the end of its handle; the pan is at +z.</summary>
    public static Model FryingPan(uint handle = Palette.Coral) => Model.Shared("Frying pan", handle, kit => kit
        .Paint(handle).At(0, 0, 0).Tube([new(0, 0, -.15f), new(0, .02f, .62f)], .085f)
        .Paint(0x4A4560, .6f).At(0, -.06f, 1.4f).Lathe(28, new(0, -.02f), new(.62f, 0), new(.74f, .22f), new(.68f, .22f), new(.58f, .05f), new(0, .04f)));

    /// <summary>A bottle of syrup with a heart on its label.</summary>
    public static readonly Model Syrup = new("Syrup", kit => kit
        .Paint(0xA4541E, .8f).At(0, 0, 0).Lathe(20, Outline.Fillet([new(0, 0), new(.36f, 0), new(.36f, .72f), new(.15f, 1.0f), new(.15f, 1.2f), new(0, 1.2f)], .08f, 3, closed: false))
        .Paint(Palette.Coral).At(0, 1.15f, 0).Cylinder(.19f, .24f, .07f, 16, 2)
        .Paint(Palette.Butter, .3f).At(0, .20f, 0).Lathe(20, new(.365f, 0), new(.375f, .02f), new(.375f, .40f), new(.365f, .42f))
        .Paint(Palette.Coral).At(0, .41f, .37f).Extrude(Outline.Heart(.13f), .04f, .015f, 1));

    /// <summary>
    /// The thickness follows a sine cut off at both ends: about .11 at t = 0 and 1, .19 in the
    /// middle.
    /// </summary>
    public static readonly Model Banana = new("Banana", kit => kit.Paint(Palette.Sunflower)
        .At(0, 0, 0).Tube(ModelKit.Curve(new(-.55f, .28f, 0), new(0, -.38f, 0), new(.55f, .28f, 0), 10), t => .06f + .13f * MathF.Sin(MathF.PI * (.12f + .76f * t)), 9)
        .Paint(Palette.Chestnut).At(.6f, .36f, 0).Ball(.06f, .1f, .06f, 2));

    /// <summary>
    /// The stalk has no At of its own: it uses the place set for the fruit and starts in the hollow
    /// at .45.
    /// </summary>
    public static Model Apple(uint colour = Palette.Coral) => Model.Shared("Apple", colour, kit => kit
        .Paint(colour).At(0, 0, 0).Lathe(18, new(0, .05f), new(.14f, .01f), new(.26f, .08f), new(.33f, .25f), new(.30f, .42f), new(.18f, .52f), new(.06f, .49f), new(0, .45f))
        .Paint(Palette.Bark).Tube([new(0, .45f, 0), new(.03f, .64f, 0)], .03f, 6, 1).Paint(Palette.Leaf).At(.12f, .62f, 0, roll: 25).Ball(.13f, .03f, .07f, 2));

    /// <summary>
    /// The inside ends at .38, only .12 below the brim. The handle's ends at x = .24 lie within the
    /// wall's .25, which closes the joint.
    /// </summary>
    public static Model Mug(uint colour = Palette.Sky) => Model.Shared("Mug", colour, kit => kit.Paint(colour)
        .At(0, 0, 0).Lathe(18, new(0, 0), new(.22f, .01f), new(.25f, .05f), new(.25f, .50f), new(.20f, .50f), new(.20f, .38f), new(0, .38f))
        .Tube(ModelKit.Curve(new(.24f, .40f, 0), new(.52f, .26f, 0), new(.24f, .12f, 0)), .045f, 7, 1));
}
