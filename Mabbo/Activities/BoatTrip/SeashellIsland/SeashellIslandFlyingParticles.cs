/*
 * Sends sand along a curved path whose far end stays fixed while its start moves to the mound
 * being dug. SetStartPosition has to come before Play, which merely starts the particles on the
 * path as it then is.
 */
using Mabbo.Paths;

namespace Mabbo.BoatTrip;

/// <summary>A shovel full of sand on its way from a mound to the blanket.</summary>
public class SeashellIslandFlyingParticles : Component
{
    private static readonly Model crumb = new("Flying sand", kit => kit.Paint(0xEDC384, .15f).At(0, 0, 0).Ball(.5f, 2));

    public static readonly Template<SeashellIslandFlyingParticles> Template = new("Flying sand", (flying, parts) =>
    {
        flying.path = parts.With<WayPath>();
        parts.With<ParticleSystem>(sand =>
        {
            sand.Mesh = crumb.Mesh;
            sand.PlaysAtOnce = false;
            sand.Loops = false;
            sand.Lifetime = .9f;
            sand.Size = .24f;
            sand.MostParticles = 18;
        });
        flying.particles = parts.With<WayPathParticleSystem>();
        (flying.particles.emissionRate, flying.particles.pathWidth) = (60, .4f);
    });

    private const float highest = 3.5f;

    public WayPath path;
    public WayPathParticleSystem particles;

    public void SetStartPosition(Vector3 position)
    {
        path.SetControlPoint(0, Transform.ToLocal(position));
        // Point 0 must be set first, as it is read here. From (4, 1, 0) to (0, 0, 2) the middle is
        // (2, .5, 1), lifted to (2, 3.5, 1).
        path.SetControlPoint(1, ((path.GetControlPoint(0) + path.GetControlPoint(3)) / 2) with { Y = highest });
    }

    public void Play() => particles.Play();
}
