namespace Mabbo;

public static partial class Toys
{
    /// <summary>A white cloud of plastic balls, to hang in the sky.</summary>
    public static Model Cloud(uint colour = Palette.White) => Model.Shared("Cloud", colour, kit =>
    {
        foreach (var (x, y, r) in new[] { (-1.5f, 0f, .7f), (-.6f, .4f, .95f), (.5f, .5f, 1.05f), (1.45f, .1f, .75f), (0, -.1f, .85f) })
            kit.Paint(colour, .25f).At(x, y, 0).Ball(r, r * .92f, r * .7f, 6);
    });
}
