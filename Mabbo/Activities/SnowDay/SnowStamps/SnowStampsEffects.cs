namespace Mabbo.SnowDay;

/// <summary>Loose snow: it is squeezed out, thrown up, and blown away.</summary>
internal static class SnowStampsEffects
{
    private static readonly Model crumb = new("Crumb of snow", kit => kit.Paint(Palette.Snow, .2f).Ball(.5f, 2).At(.3f, -.2f, .1f).Ball(.34f, 2));

    /// <summary>Around a stamp that prints.</summary>
    public static readonly Template<ParticleSystem> Squeezed = new("Squeezed snow", (snow, _) =>
    {
        Loose(snow);
        (snow.RateOverTime, snow.Duration, snow.Loops) = (46, 1, true);
        (snow.Source, snow.Reach, snow.Speed) = (Source.Ball, new(.9f, .9f, .1f), (.8f, 2.2f));
    });

    /// <summary>Under a finger tip.</summary>
    public static readonly Template<ParticleSystem> Puff = new("Puff of snow", (snow, _) =>
    {
        Loose(snow);
        (snow.Loops, snow.Duration, snow.RateOverTime, snow.Bursts) = (false, .2f, 0, [(0, 14)]);
        snow.Speed = (1.2f, 3);
    });

    /// <summary>Beside a finger that draws.</summary>
    public static readonly Template<ParticleSystem> ThrownUp = new("Thrown up snow", (snow, _) =>
    {
        Loose(snow);
        (snow.RateOverTime, snow.RateOverDistance, snow.Size, snow.Speed) = (4, 5, (.07f, .17f), (.8f, 2));
    });

    /// <summary>From the left over the whole field.</summary>
    public static readonly Template<ParticleSystem> Gust = new("Gust of snow", (snow, _) =>
    {
        Loose(snow);
        snow.Transform.Layer = Layers.OverInterface;
        (snow.Source, snow.Reach, snow.Direction, snow.Angle) = (Source.Box, new(1, 4.6f, .4f), Vector3.UnitX, 9);
        (snow.RateOverTime, snow.Speed, snow.Gravity, snow.Size, snow.Lifetime) = (70, (15, 24), 1, (.12f, .5f), (1.1f, 1.5f));
    });

    private static void Loose(ParticleSystem snow)
    {
        (snow.Mesh, snow.PlaysAtOnce, snow.Angle, snow.Gravity) = (crumb.Mesh, false, 180, 4);
        (snow.Size, snow.Lifetime, snow.Spin) = ((.08f, .22f), (.4f, .8f), (-200, 200));
    }
}
