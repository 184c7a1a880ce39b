/*
 * Models a bark-coloured stick that thins from .10 to .08, with one side twig.
 */
namespace Mabbo;

public static partial class Toys
{
    public static readonly Model Stick = new("Stick", kit => kit.Paint(Palette.Bark, .3f).At(0, 0, 0)
        .Tube([new(0, -.5f, 0), new(.03f, .1f, 0), new(-.02f, .75f, 0)], t => .10f - .02f * t, 8).Tube([new(.02f, .2f, 0), new(.24f, .48f, .03f)], .06f, 7));
}
