/*
 * Builds a pitchfork downwards from its grip at the origin.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>Held by its crossbar; the prongs are below, 1.5 deep.</summary>
    public static readonly Model Pitchfork = new("Pitchfork", kit =>
    {
        kit.Paint(Palette.Wood, .35f).At(0, 0, 0).Tube([new(0, 0, 0), new(0, -.75f, 0)], .08f, 10);
        kit.Paint(Palette.Coral).At(0, 0, 0, roll: 90).Drum(.11f, .8f, .05f, 14).At(0, -.78f, 0).Box(.86f, .16f, .16f, .07f, 2);
        // The prongs start at the centre of the crossbar, so their upper ends are hidden, and
        // reach down to about -1.48.
        foreach (float x in new[] { -.35f, 0, .35f }) kit.Paint(Palette.Silver, .8f).At(0, 0, 0).Tube([new(x, -.78f, 0), new(x, -1.42f, .05f)], .06f, 8);
    });
}
