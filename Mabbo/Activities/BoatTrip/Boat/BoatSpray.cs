namespace Mabbo.BoatTrip;

/// <summary>White water around the boat: round blobs, as everything here is a toy.</summary>
public static class BoatSpray
{
    private static readonly Model foam = new("Foam", kit => kit.Paint(0xF4FDFF, .5f).At(0, 0, 0).Ball(.5f, 3).At(.34f, -.14f, .1f).Ball(.3f, 2).At(-.32f, -.12f, .05f).Ball(.33f, 2));

    /// <summary>Stays behind the stern.</summary>
    public static readonly Template<ParticleSystem> Wake = new("Wake", (wake, _) =>
    {
        Foam(wake);
        (wake.Direction, wake.Angle, wake.Speed, wake.Gravity) = (new(0, .45f, -1), 30, (1.2f, 2.6f), 3);
        (wake.Source, wake.Reach, wake.Lifetime, wake.Size) = (Source.Box, new(.8f, 0, .1f), (.7f, 1.3f), (.28f, .6f));
    });

    /// <summary>Flies up where the bow cuts the water.</summary>
    public static readonly Template<ParticleSystem> Bow = new("Bow wave", (wave, _) =>
    {
        Foam(wave);
        (wave.Direction, wave.Angle, wave.Speed, wave.Gravity) = (new(0, 1, -.7f), 26, (2.2f, 3.8f), 8);
        (wave.Lifetime, wave.Size) = ((.5f, .9f), (.16f, .42f));
    });

    /// <summary>All along the side, once.</summary>
    public static readonly Template<ParticleSystem> Ring = new("Splash", (ring, _) =>
    {
        Foam(ring);
        (ring.Loops, ring.Duration, ring.Bursts) = (false, .3f, [(0, 16)]);
        (ring.Direction, ring.Angle, ring.Speed, ring.Gravity) = (Vector3.UnitY, 40, (1.8f, 3.6f), 8);
        (ring.Source, ring.Reach, ring.Lifetime, ring.Size) = (Source.Box, new(.1f, 0, 2.6f), (.5f, .8f), (.16f, .4f));
    });

    private static void Foam(ParticleSystem system) => (system.Mesh, system.PlaysAtOnce, system.RateOverTime, system.Spin) = (foam.Mesh, false, 0, (-90, 90));
}
