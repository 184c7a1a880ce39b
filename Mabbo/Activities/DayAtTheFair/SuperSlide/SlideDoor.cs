/*
 * Builds the tower's door with x = 0 at its hinge edge, so that turning it about its own y axis
 * swings it open instead of spinning it about its middle.
 */
using Mabbo.Composable;

namespace Mabbo.DayAtTheFair;

/// <summary>The door of the tower, built around its hinges on the left.</summary>
internal static class SlideDoor
{
    private const float width = 2.2f, height = 3.95f;

    private static readonly Model look = new("Tower door", kit =>
    {
        kit.Paint(Palette.Teal).At(width / 2, height / 2 + .03f, 0).Extrude(Outline.RoundRect(width, height, .35f), .24f, .08f);
        kit.Paint(Palette.White).At(width / 2, 2.7f, -.06f).Extrude(Outline.Star(.62f), .3f, .07f);
        kit.Paint(Palette.Sunflower).At(width - .35f, 1.6f, -.2f).Ball(.16f, 5);
    });

    public static readonly Template<OnTapEngineEvent> Template = new("Tower door", (door, parts) =>
    {
        parts.Add(look);
        // Deeper than the door's .24, and centred on the panel, not on the hinge.
        parts.SolidBox(new(width / 2, height / 2, 0), new(width, height, .5f));
    });
}
