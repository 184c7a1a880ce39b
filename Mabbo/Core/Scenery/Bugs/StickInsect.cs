/*
 * Builds a stick insect from thin tubes, with knots and a leaf on its back.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A stick insect, whom nobody finds.</summary>
    public static readonly Model StickInsect = new("A stick insect", kit =>
    {
        kit.Paint(Palette.Wood, .3f);
        // Reach is how far a foot stands from its hip along x, the front pair forwards. The .14
        // keeps near and far feet apart: from .45 they land at 1.19 and .91.
        foreach (var (x, reach) in new[] { (-1.15f, -.75f), (-.35f, -.45f), (.45f, .60f) })
            foreach (int side in new[] { -1, 1 }) kit.At(0, 0, 0).Tube([new(x, .90f, side * .08f), new(x + reach * .6f, 1.22f, side * .22f), new(x + reach + side * .14f, .06f, side * .26f)], .07f, 7);
        // The sine makes 2.7 waves, so the radius swings between .07 and .15 like a knobbly twig.
        kit.Paint(Palette.Bark, .3f).At(0, 0, 0).Tube([new(-2.1f, .78f, 0), new(-1.1f, .92f, 0), new(-.1f, .88f, 0), new(.95f, 1.0f, 0)], t => .11f + .04f * MathF.Sin(t * 17), 24, 3);
        foreach (float x in new[] { -1.35f, -.35f }) kit.At(x, .90f, 0).Ball(.10f, .18f, .18f, 4);
        kit.Paint(Palette.Leaf, .4f).At(-1.95f, 1.02f, .05f, roll: 40).Ball(.28f, .12f, .07f, 4);
        kit.Paint(Palette.Sand, .4f).At(1.10f, 1.14f, .08f).Ball(.52f, 7);
        kit.Feelers(Palette.Bark, 1.10f, 1.14f, .08f, .52f).Face(1.10f, 1.14f, .08f, .52f);
    });
}
