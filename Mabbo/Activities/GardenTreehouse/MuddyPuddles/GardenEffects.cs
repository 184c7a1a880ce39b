namespace Mabbo.GardenTreehouse;

/// <summary>Small things that fly about in the muddy garden.</summary>
public static class GardenEffects
{
    private static readonly Mesh crumb = new ModelKit().Paint(PuddleScenery.MudDrop, .8f).At(0, 0, 0).Ball(.5f, 2).Finish("Crumb");
    private static readonly Mesh print = new ModelKit().Paint(PuddleScenery.WetEarth, .4f).At(0, 0, 0).Slab(Outline.Oval(.5f, .62f, 14), .05f, .02f, 1).Finish("Footprint");

    /// <summary>Crumbs of mud that fall from a wiping finger.</summary>
    public static readonly Template<ParticleSystem> Crumbs = new("Crumbs", (system, _) =>
    {
        (system.Mesh, system.PlaysAtOnce, system.RateOverTime) = (crumb, false, 0);
        (system.Size, system.Speed, system.Angle, system.Gravity, system.Lifetime) = ((.08f, .22f), (1, 3), 70, 12, (.5f, .8f));
    });

    /// <summary>Drops that go on falling from the finger for a while.</summary>
    public static readonly Template<ParticleSystem> Drips = new("Drips", (system, _) =>
    {
        (system.Mesh, system.RateOverTime) = (crumb, 7);
        (system.Size, system.Speed, system.Angle, system.Gravity, system.Lifetime) = ((.06f, .14f), (.3f, 1), 180, 9, (.5f, .7f));
    });

    /// <summary>Prints that stay on the lawn for a while.</summary>
    public static readonly Template<ParticleSystem> Footprints = new("Footprints", (system, _) =>
    {
        (system.Mesh, system.RateOverTime, system.RateOverDistance, system.MostParticles) = (print, 0, 0, 24);
        (system.Size, system.Speed, system.Lifetime, system.SizeOverLife) = (.42f, 0, 5, new Curve((0, 1), (.7f, 1), (1, 0)));
    });
}
