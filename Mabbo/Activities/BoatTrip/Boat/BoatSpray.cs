/*
 * Describes four kinds of foam for the boat as templates of particle systems. Each first calls
 * Foam for what they share and then sets its own direction, speed, size and lifetime. None plays
 * by itself, and the rate starts at 0, so Wake, Bow and Froth give off nothing until whoever uses
 * them starts them and raises the rate; Ring brings its own burst.
 */
namespace Mabbo.BoatTrip;

/// <summary>White water around the boat: round blobs, as everything here is a toy.</summary>
public static class BoatSpray
{
    /// <summary>
    /// Two overlapping balls, so that a blob looks uneven as it spins.
    /// </summary>
    private static readonly Model foam = new("Foam", kit => kit.Paint(0xF4FDFF, .5f).At(0, 0, 0).Ball(.5f, 3).At(.33f, -.14f, .1f).Ball(.34f, 2));

    /// <summary>Stays behind the stern.</summary>
    public static readonly Template<ParticleSystem> Wake = new("Wake", (wake, _) =>
    {
        Foam(wake);
        wake.Direction = new(0, .45f, -1);
        wake.Angle = 30;
        wake.Speed = (1.2f, 2.6f);
        wake.Gravity = 3;
        wake.Source = Source.Box;
        wake.Reach = new(.8f, 0, .1f);
        wake.Lifetime = (.7f, 1.3f);
        wake.Size = (.28f, .6f);
    });

    /// <summary>Flies up where the bow cuts the water.</summary>
    public static readonly Template<ParticleSystem> Bow = new("Bow wave", (wave, _) =>
    {
        Foam(wave);
        // Up and somewhat backwards, as the boat heads along +z; the strong gravity pulls the
        // drops down again soon.
        wave.Direction = new(0, 1, -.7f);
        wave.Angle = 26;
        wave.Speed = (2.2f, 3.8f);
        wave.Gravity = 8;
        (wave.Lifetime, wave.Size) = ((.5f, .9f), (.16f, .42f));
    });

    /// <summary>Slides backwards, close on the water.</summary>
    public static readonly Template<ParticleSystem> Froth = new("Froth", (froth, _) =>
    {
        Foam(froth);
        // Straight back without any upward part, which keeps it flat on the water.
        froth.Direction = -Vector3.UnitZ;
        (froth.Angle, froth.Speed) = (7, (1.2f, 1.8f));
        (froth.Source, froth.Reach) = (Source.Box, new(.4f, 0, .1f));
        (froth.Lifetime, froth.Size) = ((.9f, 2), (.18f, .38f));
    });

    /// <summary>All along the side, once.</summary>
    public static readonly Template<ParticleSystem> Ring = new("Splash", (ring, _) =>
    {
        Foam(ring);
        (ring.Loops, ring.Duration, ring.Bursts) = (false, .3f, [(0, 16)]);
        ring.Direction = Vector3.UnitY;
        ring.Angle = 40;
        ring.Speed = (1.8f, 3.6f);
        ring.Gravity = 8;
        ring.Source = Source.Box;
        // Long in z and narrow in x, to cover the length of one side.
        ring.Reach = new(.1f, 0, 2.6f);
        ring.Lifetime = (.5f, .8f);
        ring.Size = (.16f, .4f);
    });

    private static void Foam(ParticleSystem system)
    {
        system.Mesh = foam.Mesh;
        system.PlaysAtOnce = false;
        system.RateOverTime = 0;
        // The range runs through zero, so blobs turn either way.
        system.Spin = (-90, 90);
    }
}
