using Mabbo.AI;

namespace Mabbo.GardenTreehouse;

/// <summary>A box of sunflower seeds: held over a bed it rocks, and a seed jumps out.</summary>
public class SeedBoxPouringProp : SowingProp
{
    /// <summary>Stands on the ground .65 above it.</summary>
    public static readonly Template<SeedBoxPouringProp> Template = new("Seed box", (box, parts) =>
    {
        Furnish(box, parts, Palette.Teal, Sunflower);
        box.seedTemplate = GSSunflowerSeed.Template;
        box.footprint = parts.Add<WalkObstacle>("Footprint").With(print => print.size = new(1.1f, .9f));
    });

    private const float targetCloses = 1.2f;

    public ITemplate<SunflowerSeed> seedTemplate;
    /// <summary>Where it stands, everybody walks around it.</summary>
    public WalkObstacle footprint;

    /// <summary>Where it falls, and the seed.</summary>
    public event Action<Transform, SunflowerSeed>? OnSeedSpawn;

    protected override void LateUpdate()
    {
        base.LateUpdate();
        footprint.Enabled = !IsAttached && !IsDragging;
    }

    protected override void SpawnSeed()
    {
        if (CurrentPouringTarget is not SeedPouringTarget { IsPlanted: false } target) return;
        target.IsPlanted = true;
        target.StartRoutine(Utils.DoAfter(targetCloses, () => target.IsAvailable = false));
        var seed = Scene.Create(seedTemplate, at: boxTop.Position);
        seed.Spawn(target.Transform.Position);
        target.SetSeed(seed);
        OnSeedSpawn?.Invoke(target.Transform, seed);
    }

    private static void Sunflower(ModelKit kit) =>
        kit.Paint(Palette.Sunflower).At(0, 0, 0).Extrude(Outline.Petals(10, .20f, .34f, 4), .05f, .02f, 1).Paint(Palette.Cocoa).At(0, 0, .03f).Ball(.16f, .16f, .04f, 4);
}
