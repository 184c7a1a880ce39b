/*
 * Builds a stool from the floor up, with legs, disc, cushion and button measured from the seat
 * height.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A round stool on three legs, with a plump cushion and a button in its middle.</summary>
    public static Model Stool(uint cloth = Palette.Coral, float seat = 1.15f, uint button = Palette.Sunflower) => Model.Shared("Stool", (cloth, seat, button), kit =>
    {
        foreach (int turn in new[] { 0, 120, 240 })
        {
            // A turn of 0 gives x = 0 and z = 1, so that leg runs from .68 out at the foot to .44
            // at the top, where it ends inside the white disc.
            float x = MathF.Sin(turn * Motion.DegreesToRadians), z = MathF.Cos(turn * Motion.DegreesToRadians);
            kit.Paint(Palette.Wood).At(0, 0, 0).Tube([new(x * .68f, .06f, z * .68f), new(x * .44f, seat - .35f, z * .44f)], .13f, 10, 2);
        }
        kit.Paint(Palette.White).At(0, seat - .42f, 0).Cylinder(.72f, .16f, .06f, 32);
        kit.Paint(cloth, .25f).At(0, seat - .16f, 0).Ball(.86f, .26f, .86f, 7);
        kit.Paint(button, .4f).At(0, seat + .09f, 0).Ball(.14f, .06f, .14f, 4);
    });
}
