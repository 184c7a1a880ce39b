/*
 * Turns one profile into a mug, up the outside, over the rim and down to a floor at .38, and adds
 * a bent tube as handle.
 */
namespace Mabbo;

public static partial class Foods
{
    public static Model Mug(uint colour = Palette.Sky) => Model.Shared("Mug", colour, kit => kit.Paint(colour)
        .At(0, 0, 0).Lathe(18, new(0, 0), new(.22f, .01f), new(.25f, .05f), new(.25f, .50f), new(.20f, .50f), new(.20f, .38f), new(0, .38f))
        .Tube(ModelKit.Curve(new(.24f, .40f, 0), new(.52f, .26f, 0), new(.24f, .12f, 0)), .045f, 7, 1));
}
