/*
 * Builds an ant from three balls along x, its head towards +x.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>An ant, busy and proud.</summary>
    public static readonly Model Ant = new("An ant", kit =>
    {
        kit.Legs(Palette.Chestnut, .55f, .42f, -.45f, -.05f, .35f);
        kit.Paint(Palette.Salmon, .7f).At(-1.05f, .80f, 0).Ball(.66f, .54f, .54f, 6).At(-.08f, .66f, 0).Ball(.38f, .34f, .34f, 5).At(.78f, 1.06f, .05f).Ball(.58f, 7);
        // Both take the head's centre and radius, so they must move with it.
        kit.Feelers(Palette.Chestnut, .78f, 1.06f, .05f, .58f).Face(.78f, 1.06f, .05f, .58f);
    });
}
