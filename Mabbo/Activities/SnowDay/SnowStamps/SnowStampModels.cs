namespace Mabbo.SnowDay;

/// <summary>Stamps, built towards the child, who looks down at them.</summary>
internal static class SnowStampModels
{
    private const float rim = .17f;

    /// <summary>A round-edged plate, and on it the shape that it prints.</summary>
    public static Model Block(string name, uint colour, Vector2[][] shape, bool showsShape) => Model.Shared("Stamp", (name, colour, showsShape), kit =>
    {
        var around = Outline.Circle(rim, 16);
        kit.Paint(colour, .6f).At(0, 0, 0).Extrude(Outline.Fillet(Outline.Band(shape.SelectMany(line => line).SelectMany(point => around.Moved(point.X, point.Y))), .1f, 2, closed: true), .5f, .17f, 6);
        if (!showsShape) return;
        kit.Paint(Palette.Mix(colour, Palette.White, .80f), .6f);
        foreach (var line in shape) kit.At(0, 0, .25f).Extrude(line, .34f, .12f, 5);
    });
}
