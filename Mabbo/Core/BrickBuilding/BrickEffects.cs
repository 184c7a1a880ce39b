namespace Mabbo;

/// <summary>What is seen of a brick or a figure that the child throws out of the picture.</summary>
public static class BrickEffects
{
    private static readonly Model star = new("Flying star", kit => kit.Paint(Palette.Sunflower, .5f, .3f).Tinted().Extrude(Outline.Star(.5f), .3f, .08f));

    /// <summary>Stars that scatter where it left.</summary>
    public static readonly Template<ParticleSystem> Stars = new("Stars", (stars, _) =>
    {
        stars.Mesh = star.Mesh;
        stars.StartColour = Palette.Sunflower;
        stars.Loops = false;
        stars.Duration = .3f;
        stars.RateOverTime = 0;
        stars.Bursts = [(0, 9)];
        stars.Source = Source.Ball;
        stars.Reach = new(.5f);
        stars.Speed = (2, 5);
        stars.Angle = 70;
        stars.Size = (.25f, .45f);
        stars.Gravity = 7;
        stars.Lifetime = (.5f, .9f);
        stars.Spin = (-300, 300);
        stars.RemovesItself = true;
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
