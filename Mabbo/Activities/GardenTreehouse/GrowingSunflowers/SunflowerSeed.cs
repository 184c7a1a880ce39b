namespace Mabbo.GardenTreehouse;

/// <summary>Flies out of the box in a little arc and lies in the bed.</summary>
public class SunflowerSeed : Component
{
    private Routine? flight;

    public event Action? OnSeedPlanted;

    public void Spawn(Vector3 targetPosition)
    {
        PlaySpawnSound();
        StartRoutine(ref flight, SowingProp.Fly(Transform, targetPosition, () =>
        {
            PlaySeedPlantedSound();
            OnSeedPlanted?.Invoke();
        }));
    }

    protected virtual void PlaySpawnSound() { }
    protected virtual void PlaySeedPlantedSound() { }
}

/// <summary>The seed of this garden, with its sounds.</summary>
public class GSSunflowerSeed : SunflowerSeed
{
    private static readonly Model look = new("Sunflower seed", kit => kit
        .Paint(Palette.Cocoa, .6f).At(0, 0, 0, roll: 62).Ball(.17f, .30f, .12f, 6).Paint(Palette.Cream, .6f).At(0, 0, .07f, roll: 62).Ball(.05f, .25f, .06f, 4).At(0, 0, -.07f, roll: 62).Ball(.05f, .25f, .06f, 4));

    public static readonly Template<GSSunflowerSeed> Template = new("Seed", (_, parts) => parts.Add(look));

    private const string spawnSoundGroup = SFX.emb_item_transition, seedPlantedSoundGroup = SFX.gth_seed_planted;

    protected override void PlaySpawnSound() => Sounds.Play(spawnSoundGroup, Transform);
    protected override void PlaySeedPlantedSound() => Sounds.Play(seedPlantedSoundGroup, Transform);
}

/// <summary>Where a seed falls. It does not mind water.</summary>
public class SeedPouringTarget : PouringTarget
{
    private SunflowerSeed? seed;

    /// <summary>A seed is here or on its way.</summary>
    public bool IsPlanted { get; set; }

    public void SetSeed(SunflowerSeed newSeed) => seed = newSeed;

    public void RemoveSeed()
    {
        if (seed.Exists()) seed.Transform.Destroy();
        seed = null;
    }

    public override void HandleHitByWater(Transform waterOrigin) { }
}
