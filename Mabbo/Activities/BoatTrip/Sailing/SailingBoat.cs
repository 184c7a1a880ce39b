/*
 * Builds the boat for a crossing. Hull, window, bell post and bell hang under one spot, so they
 * rock together, while the touch box and the sprays belong to the boat itself and stay level. The
 * template fills the fields, and Start later sets the steady froth going. SailingSet takes the
 * bell from here and puts the sailors under the hull too.
 */
using static Mabbo.BoatTrip.TripBoat;

namespace Mabbo.BoatTrip;

/// <summary>The boat at sea, with its crew and its bell.</summary>
public class SailingBoat : ParallaxingBoat
{
    public static readonly Template<SailingBoat> Template = new("Boat", (boat, parts) =>
    {
        // Comes first, because the parts below are hung under it.
        var hull = boat.hull = parts.Spot("Hull");
        boat.animator = hull.Add<BoatAnimator>();
        parts.Add(TripBoat.Hull, under: hull);
        parts.Add(Window, WindowHinge, under: hull);
        parts.Add(BellPost, under: hull);
        boat.bell = parts.Add(ShipsBell.Template, BellHook, under: hull);
        // Thinner than those who stand in it: they are touched first.
        parts.TouchBox(Aboard(0, 1.9f, 0), new(.6f, 3.8f, 9.8f));
        foreach (int side in new[] { -1, 1 }) boat.boostParticleSystems.Add(new(parts.Add(BoatSpray.Bow, Aboard(4.3f, .3f, side * .7f)), 34));
        boat.boostParticleSystems.Add(new(parts.Add(BoatSpray.Wake, Aboard(-4.6f, .1f, 0)), 30));
        // Also when it does not hurry.
        boat.always = [parts.Add(BoatSpray.Froth, Aboard(-4.5f, 0, -.4f)), parts.Add(BoatSpray.Froth, Aboard(4.7f, 0, -.45f), yaw: -24)];
        (boat.widthBounds, boat.depthBounds) = (new(-3, 2.5f), new(-1.2f, 2.4f));
    });

    private const float calmSpray = 22;

    /// <summary>What rocks.</summary>
    public Transform hull;
    public ShipsBell bell;
    public List<ParticleSystem> always = [];

    protected override void Start()
    {
        base.Start();
        // The base class is not given these sprays, so they get their rate and are started here.
        foreach (var spray in always)
        {
            spray.RateOverTime = calmSpray;
            spray.Play();
        }
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.bot_water_splash_medium, Transform);
    }
}
