namespace Mabbo.SnowDay;

/// <summary>Snow that flies about.</summary>
public static class SnowPuffs
{
    public static readonly Model Lump = new("Lump of snow", kit => kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(.5f, .42f, .5f, 2));

    /// <summary>Lumps and crumbs in all directions, once for each time it is played.</summary>
    public static readonly Template<ParticleSystem> Burst = new("Burst of snow", (snow, _) =>
    {
        (snow.Mesh, snow.PlaysAtOnce, snow.Loops, snow.Duration, snow.RateOverTime, snow.Bursts) = (Lump.Mesh, false, false, .3f, 0, [(0, 14)]);
        (snow.Source, snow.Reach, snow.Angle, snow.Speed, snow.Size) = (Source.Ball, new(.35f), 70, (1.6f, 4), (.12f, .32f));
        (snow.Gravity, snow.Lifetime, snow.Spin, snow.SizeOverLife) = (9, (.5f, .9f), (-300, 300), new Curve((0, 1), (.7f, 1), (1, 0)));
    });
}
