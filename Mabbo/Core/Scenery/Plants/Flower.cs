/*
 * Stands a blossom, tilted as a group, on a thin stem, with two leaves if the stem is long enough.
 */
namespace Mabbo;

public static partial class Plants
{
    public static Model Flower(uint petals = Palette.White, float stem = .7f) => Model.Shared("Flower", (petals, stem), kit =>
    {
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube([new(0, 0, 0), new(0, stem, 0)], .055f, 6, 1);
        // The leaves sit unevenly, at .30 and .40 of the stem.
        if (stem > .5f)
            foreach (int side in new[] { -1, 1 }) kit.At(side * .13f, stem * (.35f + side * .05f), 0, roll: side * 34).Ball(.16f, .035f, .08f, 2);
        kit.Group(ModelKit.PlaceOf(new(0, stem + .05f, .05f), pitch: -28), () => kit.Blossom(petals, .16f));
    });
}
