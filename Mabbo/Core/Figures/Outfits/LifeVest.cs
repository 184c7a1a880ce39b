/*
 * Builds a vest from three stacked rings around the torso, two straps and a buckle. Heights are
 * shares of the torso's height and widths follow RadiusAt, so it fits any figure; Oval shapes the
 * rings and places the buckle alike.
 */
namespace Mabbo.Outfits;

/// <summary>Puffy and bright: whoever sits in a canoe wears one over all else.</summary>
public static class LifeVest
{
    private const float from = .16f, to = .80f, thick = .075f;
    private const int bulges = 3;

    /// <summary>Built to measure around the torso.</summary>
    public static Model For(Figure figure, uint cloth = Palette.Tangerine, uint band = Palette.White) => Model.Shared("Life vest", (figure, cloth, band), kit =>
    {
        float height = figure.Size.Torso, girth = figure.Size.Girth, bulge = (to - from) / bulges;
        kit.At(0, 0, 0);
        for (int i = 0; i < bulges; i++)
        {
            float low = from + bulge * i;
            kit.Paint(i == 1 ? band : cloth, .4f).Deform(FigureModel.Oval, () => kit.Lathe(24, [.. Enumerable.Range(0, 6).Select(step =>
            {
                // Each ring covers .213 of the height in five steps. The root of the sine makes it
                // bulge by .075 in the middle and tuck in by .02 at its edges; Max guards the last
                // step, where rounding puts the sine just below zero.
                float t = step / 5f, y = height * (low + bulge * t);
                return new Vector2(FigureModel.RadiusAt(figure, y) - .02f + (thick + .02f) * MathF.Sqrt(MathF.Max(0, MathF.Sin(MathF.PI * t))), y);
            })]));
        }
        // Straps over the shoulders, and a buckle.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(cloth, .4f).At(0, 0, 0).Tube(ModelKit.Curve(new(side * .22f * girth, height * .74f, .34f * girth), new(side * .28f * girth, height * 1.14f, .04f), new(side * .22f * girth, height * .74f, -.32f * girth), 8), .075f, 7, 1);
        float middle = (from + to) / 2 * height;
        kit.Paint(Palette.Navy, .5f).At(0, middle, FigureModel.Oval(new(0, middle, FigureModel.RadiusAt(figure, middle) + thick)).Z).Box(.2f, .14f, .09f, .04f, 2);
    });
}
