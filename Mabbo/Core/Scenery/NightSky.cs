namespace Mabbo;

/// <summary>Plastic stars and a moon that hang in the evening sky and shine by themselves. Painted ones would blur away.</summary>
public static class NightSky
{
    public static readonly Model Moon = new("Moon", kit => kit.Paint(0xFFF0BE, .3f, .8f).At(0, 0, 0, roll: 209).Extrude(Outline.Crescent(1), .3f, .035f));

    /// <summary>A full moon of radius 1 in its nightcap. It looks along +z.</summary>
    public static readonly Model SleepyMoon = new("Sleepy moon", kit =>
    {
        kit.Paint(0xFFF0BE, .4f, .7f).At(0, 0, 0).Ball(1, 1, .5f, 12);
        kit.AddFace(.48f, size: 2.8f, FaceMood.Asleep);
        // The cap is pulled over one ear, and its tip hangs down.
        kit.Paint(Palette.Lavender, .3f, .25f).At(0, 0, 0).Tube(ModelKit.Curve(new(.12f, .62f, 0), new(.75f, 1.75f, 0), new(1.28f, .62f, .1f), 14), t => .74f * MathF.Pow(1 - t, .8f) + .05f, 20, 4);
        kit.Paint(Palette.White, .2f, .3f).At(1.3f, .5f, .12f).Ball(.2f, 5).At(0, 0, 0).Tube(ModelKit.Path(14, t => new(-.66f + 1.42f * t, .74f - .22f * t + .16f * MathF.Sin(t * MathF.PI), .46f * MathF.Sin(t * MathF.PI))), .13f, 12, 4);
    });

    /// <summary>A star of radius 1.</summary>
    public static Model Star(uint colour = 0xFFF0BE) => Model.Shared("Star", colour, kit => kit.Paint(colour, .3f, .8f).At(0, 0, 0).Extrude(Outline.Star(1), .55f, .16f, 1));
}
