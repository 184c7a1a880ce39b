namespace Mabbo;

/// <summary>What is seen of a brick or a figure that the child throws out of the picture.</summary>
public static class BrickEffects
{
    private static readonly Model star = new("Flying star", kit => kit.Paint(Palette.Sunflower, .5f, .3f).Tinted().Extrude(Outline.Star(.5f), .3f, .08f));

    /// <summary>Stars that scatter where it left.</summary>
    public static readonly Template<ParticleSystem> Stars = new("Stars", (stars, _) =>
    {
        (stars.Mesh, stars.StartColour, stars.Loops, stars.Duration, stars.RateOverTime, stars.Bursts) = (star.Mesh, Palette.Sunflower, false, .3f, 0, [(0, 9)]);
        (stars.Source, stars.Reach, stars.Speed, stars.Angle, stars.Size) = (Source.Ball, new(.5f), (2, 5), 70, (.25f, .45f));
        (stars.Gravity, stars.Lifetime, stars.Spin, stars.RemovesItself) = (7, (.5f, .9f), (-300, 300), true);
    });

    /// <summary>The way that it takes.</summary>
    public static readonly Template<TrailRenderer> Trail = new("Trail", (trail, _) =>
    {
        trail.Seconds = .35f;
        trail.Width = new Curve((0, .9f), (1, 0));
        trail.Colours = [Colour.White.Fade(.7f), Colour.White.Fade(0)];
    });

    /// <summary>Shows both, as far as there are any, and gives the trail that now follows it.</summary>
    internal static TrailRenderer? ShowFlight(Transform thing, ITemplate<ParticleSystem>? burst, ITemplate<TrailRenderer>? trail)
    {
        if (burst != null) thing.Scene.Create(burst, at: thing.Position).Transform.Rotation = Motion.Yaw(180);
        return trail == null ? null : thing.Scene.Create(trail, under: thing);
    }
}
