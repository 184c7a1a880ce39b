/*
 * Carries one seed from the box into its plot. GrowOffSeedbox sets it at the top of the box and
 * calls SpawnAnimation; on landing it digs itself in audibly and raises OnSeedPlanted.
 */
using Mabbo.Audio;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Flies out of the box and lies in its plot, where it sprouts once it has water.</summary>
public class GrowOffSeed : Component
{
    public static readonly Template<GrowOffSeed> Template = new("Seed", (seed, parts) =>
    {
        parts.Add(GrowOffPlants.Seed, yaw: 180);
        seed.sprout = parts.Add(GrowOffPlants.SmallSeedling, new(0, .3f, 0));
        // Hidden from the start, and nothing in this class shows it.
        seed.sprout.Active = false;
        seed.spawnSeedAudioPlayer = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.emb_item_transition);
        seed.plantSeedAudioPlayer = parts.With<AudioPlayer>(player => player.oneshotSFX = SFX.tqw_sand_dig);
    });

    public Transform sprout;
    public AudioPlayer spawnSeedAudioPlayer, plantSeedAudioPlayer;

    private Routine? flight;

    public event Action? OnSeedPlanted;

    /// <summary>
    /// Only the target is passed, so the caller must have put the seed at its starting point
    /// before.
    /// </summary>
    public void SpawnAnimation(Vector3 targetPosition)
    {
        Sounds.Play(SFX.tqw_seed_planted, Transform);
        Transform.Active = true;
        spawnSeedAudioPlayer.PlayAudio3D();
        StartRoutine(ref flight, SowingProp.Fly(Transform, targetPosition, () =>
        {
            // Runs on landing, not at the start of the flight; listeners to OnSeedPlanted can
            // count on the seed having arrived.
            plantSeedAudioPlayer.PlayAudio3D();
            OnSeedPlanted?.Invoke();
        }));
    }
}
