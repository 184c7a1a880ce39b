/*
 * Builds one freezer model of plain shapes and wraps it in a rocking template, which plays an
 * ice-cube sound and leans by 2.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>A chest for ice-cream. It rattles when it is tapped, and toys sit on its lid.</summary>
public static class Freezer
{
    /// <summary>
    /// The lid is .3 high around 1.62, so it ends at 1.77; this lies .01 above it and must follow
    /// any change to the lid.
    /// </summary>
    public const float TOP = 1.78f;

    public static readonly Model Look = new("Freezer", kit =>
    {
        kit.Paint(Palette.Sky, .6f).At(0, .85f, 0).Box(3, 1.5f, 1.9f, .25f, 3).Paint(Palette.White, .6f).At(0, 1.62f, 0).Box(3.1f, .3f, 2, .13f, 2).At(0, .18f, 0).Box(2.7f, .3f, 1.7f, .08f);
        foreach (var (x, colour) in new[] { (-.85f, Palette.Pink), (0f, Palette.Butter), (.85f, Palette.Coral) })
            kit.Paint(Palette.Honey, .4f).At(x, 0, .98f).Tube([new(0, .42f, 0), new(0, .82f, 0)], t => .05f + .14f * t, 10, 2).Paint(colour, .7f).At(x, 1, .98f).Ball(.25f, .24f, .12f, 5).Paint(Palette.White, .8f).At(x - .08f, 1.1f, 1.08f).Ball(.05f, 2);
    });

    public static readonly ITemplate<RockingThing> Template = RockingThing.Of(Look, SFX.sho_smoothie_icecube_tap, lean: 2);
}
