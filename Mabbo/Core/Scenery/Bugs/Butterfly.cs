/*
 * Builds a butterfly that spreads its wings across x, in colours that the caller chooses; all
 * three are in the key, since the build uses each of them.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A butterfly with open wings.</summary>
    public static Model Butterfly(uint wings, uint rims, uint spots) => Model.Shared("Butterfly with a face", (wings, rims, spots), kit =>
    {
        // Side mirrors both the place and the roll, so one line makes a left and a right wing.
        foreach (int side in new[] { -1, 1 })
        {
            // These ovals are about .16 larger than the wings and lie .06 further back, so only an
            // edge shows.
            kit.Paint(rims, .5f).At(side * 1.02f, 1.75f, -.06f, roll: side * 28).Extrude(Outline.Oval(.92f, .74f, 30), .10f, .04f).At(side * .80f, .72f, -.06f, roll: side * -30).Extrude(Outline.Oval(.66f, .55f, 26), .10f, .04f);
            kit.Paint(wings, .5f).At(side * 1.00f, 1.74f, 0, roll: side * 28).Extrude(Outline.Oval(.76f, .58f, 30), .14f, .05f).At(side * .78f, .73f, 0, roll: side * -30).Extrude(Outline.Oval(.50f, .40f, 26), .14f, .05f);
            kit.Paint(spots, .5f).At(side * 1.14f, 1.84f, .05f).Extrude(Outline.Circle(.25f, 18), .14f, .05f).At(side * .84f, .70f, .05f).Extrude(Outline.Circle(.15f, 16), .14f, .05f);
        }
        kit.Paint(Palette.Honey, .4f).At(0, .92f, .08f).Ball(.24f, .86f, .24f, 6).Paint(Palette.Peach, .4f).At(0, 1.92f, .16f).Ball(.44f, 7);
        kit.Feelers(Palette.Cocoa, 0, 1.92f, .16f, .44f).Face(0, 1.92f, .16f, .44f);
    });
}
