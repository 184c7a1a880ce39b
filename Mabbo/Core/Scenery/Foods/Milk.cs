/*
 * Makes a closed and an open milk bottle from one shared bottle shape, so that the two differ only
 * at the mouth: a cap wider than the neck, or a ring with a disc inside it.
 */
namespace Mabbo;

public static partial class Foods
{
    /// <summary>A bottle with a cow's spots. Nothing runs out of it until somebody has taken off its cap.</summary>
    public static readonly Model
        Milk = new("Milk", kit => kit.MilkBottle().Paint(Palette.Sky).At(0, 1.03f, 0).Cylinder(.19f, .15f, .05f, 18, 2)),
        OpenMilk = new("Open milk", kit => kit.MilkBottle()
            .Paint(Palette.White, .8f).At(0, 0, 0).Tube(ModelKit.Ring(.155f, .155f, 1.08f, 24), .045f, 9)
            .Paint(0x9FCBDD, .3f).At(0, 1.08f, 0).Cylinder(.14f, .015f, .004f, 20));

    /// <summary>
    /// Returns the kit so that the caller's chain can go on. Each spot's yaw roughly matches its
    /// direction from the axis, such as 27 degrees for (.14, .275), so it lies flat on the round
    /// side.
    /// </summary>
    private static ModelKit MilkBottle(this ModelKit kit) => kit
        .Paint(Palette.White, .8f).At(0, 0, 0).Lathe(24, Outline.Fillet([new(0, 0), new(.32f, 0), new(.32f, .62f), new(.15f, .88f), new(.15f, 1.08f), new(0, 1.08f)], .09f, 4, closed: false))
        .Paint(0x7FA6DE, .5f).At(-.1f, .42f, .28f, yaw: -18).Extrude(Outline.Blob(.13f, .1f, .12f, 20), .07f, .02f)
        .At(.14f, .22f, .275f, yaw: 27).Extrude(Outline.Blob(.1f, .08f, .12f, 20, seed: 2), .07f, .02f)
        .At(.12f, .56f, .28f, yaw: 22).Extrude(Outline.Blob(.07f, .06f, .1f, 16, seed: 4), .06f, .02f);
}
