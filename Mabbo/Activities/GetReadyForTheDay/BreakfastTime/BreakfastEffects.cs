namespace Mabbo.GetReadyForTheDay;

/// <summary>What drips and splatters at breakfast.</summary>
internal static class BreakfastEffects
{
    private static readonly Model drop = new("Drop of syrup", kit => kit.Paint(0xB8621F, .9f).At(0, 0, 0).Ball(.5f, .62f, .5f, 3));
    private static readonly Model crumb = new("Crumb of pancake", kit => kit.Paint(0xF3B862, .3f).At(0, 0, 0).Box(1, .6f, .8f, .25f));
    private static readonly Model spot = new("Shadow", kit => kit.Paint(0x5A3A50, .1f).At(0, 0, 0).Drum(.9f, .01f, .005f, 24));

    /// <summary>A thick thread out of the bottle, for as long as one shake takes.</summary>
    public static readonly Template<ParticleSystem> Syrup = new("Syrup", (syrup, _) =>
    {
        syrup.Mesh = drop.Mesh;
        syrup.PlaysAtOnce = false;
        syrup.Loops = false;
        syrup.Duration = .5f;
        syrup.RateOverTime = 70;
        syrup.Speed = .8f;
        syrup.Angle = 3;
        syrup.Gravity = 9;
        syrup.Lifetime = .3f;
        syrup.Size = (.15f, .21f);
    });

    /// <summary>Crumbs that jump up where a pancake lands.</summary>
    public static readonly Template<ParticleSystem> Splatter = new("Crumbs", (crumbs, _) =>
    {
        crumbs.Mesh = crumb.Mesh;
        crumbs.PlaysAtOnce = false;
        crumbs.Loops = false;
        crumbs.Duration = .1f;
        crumbs.RateOverTime = 0;
        (crumbs.Bursts, crumbs.Source, crumbs.Reach) = ([(0, 14)], Source.Disc, new(.6f, 1, .6f));
        crumbs.Speed = (1.4f, 3);
        crumbs.Angle = 55;
        crumbs.Gravity = 11;
        crumbs.Lifetime = (.4f, .7f);
        crumbs.Size = (.07f, .15f);
        crumbs.Spin = (-400, 400);
    });

    /// <summary>The dark spot around something that sticks to the ceiling.</summary>
    public static readonly Template<MeshRenderer> Shadow = new("Shadow", (shadow, _) =>
        (shadow.Mesh, shadow.CastsShadow, shadow.Material, shadow.Transform.Still) = (spot.Mesh, false, Material.Clear, false));
}
