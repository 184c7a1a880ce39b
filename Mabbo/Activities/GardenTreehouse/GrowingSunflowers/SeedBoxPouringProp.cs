namespace Mabbo.GardenTreehouse;

/// <summary>A box of sunflower seeds: held over a bed it rocks, and a seed jumps out.</summary>
public class SeedBoxPouringProp : PouringProp
{
    private static readonly Model carton = new("Seed box", kit =>
    {
        kit.Paint(Palette.Teal, .4f).At(0, 0, 0).Box(1.0f, 1.3f, .8f, .08f, 2).Paint(Palette.Butter, .4f).At(0, .60f, 0).Box(1.06f, .2f, .86f, .07f, 2).Paint(Palette.Cocoa, .2f).At(0, .70f, .1f).Box(.66f, .03f, .42f, .01f);
        // A sunflower on each side tells what is in it.
        foreach (var (yaw, away) in new[] { (0, .41f), (90, .51f), (180, .41f), (270, .51f) })
            kit.Group(0, -.08f, 0, yaw, () => kit.Paint(Palette.Sunflower).At(0, 0, away).Extrude(Outline.Petals(10, .20f, .34f, 4), .05f, .02f, 1).Paint(Palette.Cocoa).At(0, 0, away + .03f).Ball(.16f, .16f, .04f, 4));
    });

    /// <summary>Stands on the ground .65 above it.</summary>
    public static readonly Template<SeedBoxPouringProp> Template = new("Seed box", (box, parts) =>
    {
        box.group = parts.Spot("Tips");
        parts.Add(carton, under: box.group);
        box.boxTop = parts.Spot("Opening", new(0, .75f, .3f), under: box.group);
        box.seedTemplate = GSSunflowerSeed.Template;
        (box.groundLevel, box.dragRotation, box.holdPosition, box.armLiftAmount) = (.65f, new(0, 180, 0), HoldPosition.RightHand, .35f);
        // The seed has landed before whoever pours has finished.
        (box.pouringDuration, box.pouringRotationOffset, box.pouringRotationMultiplier) = (1.9f, 20, 9);
        parts.With<BoxCollider>(shape => (shape.Size, shape.IsTrigger) = (new(1.5f, 1.7f, 1.3f), true));
    });

    private const float seedMoment = .8f, targetCloses = 1.2f;

    /// <summary>Where seeds come out.</summary>
    public Transform boxTop;
    public ITemplate<SunflowerSeed> seedTemplate;

    /// <summary>Where it falls, and the seed.</summary>
    public event Action<Transform, SunflowerSeed>? OnSeedSpawn;

    protected override IEnumerator PouringCoroutine()
    {
        IsPouring = true;
        bool hasSpawned = false;
        for (float elapsed = 0; elapsed <= pouringDuration; elapsed += Time.StepSeconds)
        {
            group.LocalRotation = Motion.Euler(pouringRotationMultiplier * MathF.Sin(MathF.Tau * pouringRotationTime) + pouringRotationOffset, 0, 0);
            if (!hasSpawned && elapsed / pouringDuration >= seedMoment)
            {
                hasSpawned = true;
                SpawnSeed();
            }
            pouringRotationTime += Time.StepSeconds * pouringAnimationSpeed;
            yield return Wait.NextStep;
        }
        IsPouring = false;
        group.LocalRotation = Quaternion.Identity;
    }

    private void SpawnSeed()
    {
        if (CurrentPouringTarget is not SeedPouringTarget { IsPlanted: false } target) return;
        target.IsPlanted = true;
        target.StartRoutine(Utils.DoAfter(targetCloses, () => target.IsAvailable = false));
        var seed = Scene.Create(seedTemplate, at: boxTop.Position);
        seed.Spawn(target.Transform.Position);
        target.SetSeed(seed);
        OnSeedSpawn?.Invoke(target.Transform, seed);
    }
}
