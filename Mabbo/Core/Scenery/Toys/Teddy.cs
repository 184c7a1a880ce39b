/*
 * Describes a sitting bear in a chosen fur and bow colour. Both colours go into the key given to
 * Model.Shared, since the shapes are painted with both. Parts in the middle are placed once,
 * paired ones by a loop over the two sides.
 */
namespace Mabbo;

public static partial class Toys
{
    private const uint bear = 0xC98B52;

    /// <summary>A sitting teddy bear.</summary>
    public static Model Teddy(uint fur = bear, uint bow = Palette.Coral) => Model.Shared("Teddy", (fur, bow), kit =>
    {
        kit.Paint(fur, .15f).At(0, .42f, 0).Ball(.40f, .42f, .36f, 5).At(0, 1.05f, .02f).Ball(.38f, .34f, .33f, 5);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(fur, .15f).At(side * .30f, 1.34f, 0).Ball(.15f, .15f, .09f, 4).At(side * .40f, .52f, .18f).Ball(.13f, .26f, .14f, 4).At(side * .26f, .14f, .38f).Ball(.16f, .15f, .28f, 4);
            kit.Paint(Palette.Cream, .15f).At(side * .26f, .14f, .64f).Ball(.11f, .10f, .05f, 3).Paint(Palette.Cocoa).At(side * .14f, 1.12f, .33f).Ball(.045f, .055f, .03f, 2);
            // The opposite rolls, 29 and -29, make the two halves of the bow mirror each other.
            kit.Paint(bow, .3f).At(side * .12f, .76f, .34f, roll: -side * 29).Ball(.13f, .08f, .06f, 3);
        }
        kit.Paint(Palette.Cream, .15f).At(0, .95f, .28f).Ball(.17f, .13f, .12f, 4).Paint(Palette.Cocoa).At(0, 1.00f, .39f).Ball(.06f, .04f, .03f, 2);
    });
}
