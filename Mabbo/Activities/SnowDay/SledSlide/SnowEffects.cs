/*
 * Defines a one-shot particle burst that throws lumps of snow, with the mesh of SnowPuffs.Lump,
 * upwards in a wide cone before strong gravity pulls them down.
 */
namespace Mabbo.SnowDay;

/// <summary>Snow that flies about.</summary>
internal static class SnowEffects
{
    /// <summary>A heap flies apart.</summary>
    public static readonly Template<ParticleSystem> Burst = new("Snow burst", (burst, _) =>
    {
        burst.Mesh = SnowPuffs.Lump.Mesh;
        burst.PlaysAtOnce = false;
        burst.Loops = false;
        burst.Duration = .2f;
        // With no steady rate, the single burst at time 0 supplies all 34 lumps.
        burst.RateOverTime = 0;
        burst.Bursts = [(0, 34)];
        burst.Direction = Vector3.UnitY;
        burst.Angle = 70;
        burst.Speed = (3, 7.5f);
        burst.Gravity = 12;
        burst.Lifetime = (.6f, 1.1f);
        burst.Size = (.14f, .46f);
        burst.Source = Source.Ball;
        burst.Reach = new(.9f, .5f, .9f);
    });
}
