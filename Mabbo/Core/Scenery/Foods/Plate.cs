/*
 * Lathes a white plate, then a coloured band over its rim as detail; the band reuses the place set
 * for the plate.
 */
namespace Mabbo;

public static partial class Foods
{
    public static Model Plate(uint rim = Palette.Sky) => Model.Shared("Plate", rim, kit => kit
        .Paint(Palette.White).At(0, 0, 0).Lathe(28, new(.34f, 0), new(.62f, .09f), new(.66f, .12f), new(.60f, .12f), new(.42f, .05f), new(0, .045f))
        .Paint(rim).AsDetail().Lathe(28, new(.63f, .125f), new(.62f, .14f), new(.56f, .128f), new(.545f, .095f)).AsDetail(false));
}
