namespace Mabbo.SnowDay;

/// <summary>Snow that flies about.</summary>
internal static class SnowEffects
{
    /// <summary>A heap flies apart.</summary>
    public static readonly Template<ParticleSystem> Burst = new("Snow burst", (burst, _) =>
    {
        burst.Mesh = SnowPuffs.Lump.Mesh;
        (burst.PlaysAtOnce, burst.Loops, burst.Duration, burst.RateOverTime, burst.Bursts) = (false, false, .2f, 0, [(0, 34)]);
        (burst.Direction, burst.Angle, burst.Speed, burst.Gravity) = (Vector3.UnitY, 70, (3, 7.5f), 12);
        (burst.Lifetime, burst.Size, burst.Source, burst.Reach) = ((.6f, 1.1f), (.14f, .46f), Source.Ball, new(.9f, .5f, .9f));
    });
}
