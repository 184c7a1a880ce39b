namespace Mabbo.SnowDay;

/// <summary>Snow that flies about.</summary>
internal static class SnowEffects
{
    private static readonly Model lump = new("Lump of snow", kit => kit.Paint(Palette.Snow, .3f).At(0, 0, 0).Ball(.5f, 3));

    /// <summary>A heap flies apart.</summary>
    public static readonly Template<ParticleSystem> Burst = new("Snow burst", (burst, _) =>
    {
        burst.Mesh = lump.Mesh;
        (burst.PlaysAtOnce, burst.Loops, burst.Duration, burst.RateOverTime, burst.Bursts) = (false, false, .2f, 0, [(0, 34)]);
        (burst.Direction, burst.Angle, burst.Speed, burst.Gravity) = (Vector3.UnitY, 70, (3, 7.5f), 12);
        (burst.Lifetime, burst.Size, burst.Source, burst.Reach) = ((.6f, 1.1f), (.14f, .46f), Source.Ball, new(.9f, .5f, .9f));
    });
}
