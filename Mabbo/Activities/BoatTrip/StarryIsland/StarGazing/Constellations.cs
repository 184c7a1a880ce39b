/*
 * Holds the pictures as plain data and builds one into the scene. Lines are pairs of indexes into
 * Stars, so a star put in the middle shifts the meaning of later indexes. Place makes the stars
 * first and then turns each pair into a connection between two of them.
 */
namespace Mabbo.BoatTrip.StarGazing;

/// <summary>A picture that stars make: where each stands, and which of them its outline joins.</summary>
public sealed record Constellations(string Name, uint Colour, Vector2[] Stars, (int First, int Second)[] Lines)
{
    /// <summary>
    /// Order counts beyond the lines: the first star is lit when play begins, and the last one's
    /// growth sets off the preview. In the boat, (4, 5) and (5, 3) tie the top star to two lower
    /// ones.
    /// </summary>
    public static readonly Constellations[] All =
    [
        new("Boat", Palette.Sunflower, [new(-1.9f, -.5f), new(-1.1f, -1.3f), new(1.1f, -1.3f), new(1.9f, -.5f), new(.1f, -.5f), new(.1f, 1.3f)],
            [(0, 1), (1, 2), (2, 3), (3, 4), (4, 0), (4, 5), (5, 3)]),
        new("Fish", Palette.Sky, [new(-2.1f, 0), new(-.9f, .9f), new(.7f, .6f), new(1.9f, 1.1f), new(1.9f, -1), new(.7f, -.5f), new(-.9f, -.9f)],
            [(0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (5, 6), (6, 0)]),
        new("Heart", Palette.Pink, [new(0, -1.4f), new(-1.5f, .1f), new(-1, 1.2f), new(0, .5f), new(1, 1.2f), new(1.5f, .1f)],
            [(0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (5, 0)]),
    ];

    public StarGazingConstellation Place(SetBuilder set, Vector3 middle)
    {
        var picture = set.Place<StarGazingConstellation>(Name, middle);
        picture.stars = [.. Stars.Select(at => set.Place(StarGazingStar.Template, new(at, 0), under: picture.Transform))];
        picture.previewConnections = [.. Lines.Select(line => new PreviewConnection(picture.stars[line.First], picture.stars[line.Second]))];
        picture.previewLineRenderer = StarryIslandSet.Light(.05f, 0x9FB0F0);
        picture.GlowColor = Colour;
        return picture;
    }
}
