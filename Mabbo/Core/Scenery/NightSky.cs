namespace Mabbo;

/// <summary>Plastic stars and a moon that hang in the evening sky and shine by themselves. Painted ones would blur away.</summary>
public static class NightSky
{
    public static readonly Model Moon = new("Moon", kit => kit.Paint(0xFFF0BE, .3f, .8f).At(0, 0, 0, roll: 209).Extrude(Outline.Crescent(1), .3f, .035f));

    /// <summary>A star of radius 1.</summary>
    public static Model Star(uint colour = 0xFFF0BE) => Model.Shared("Star", colour, kit => kit.Paint(colour, .3f, .8f).At(0, 0, 0).Extrude(Outline.Star(1), .55f, .16f, 1));
}
