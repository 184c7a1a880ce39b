/*
 * Plays the spawn sound at the dispenser for each balloon it spawns after Setup, until CloseDown
 * takes the same handler off again.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>One hears each new balloon of the bunch.</summary>
public class SuperSlideBalloonAudioController : Component
{
    public BalloonGroupDispenser balloonDispenser;

    public void Setup() => balloonDispenser.OnSpawn += HandleSpawn;
    public void CloseDown() => balloonDispenser.OnSpawn -= HandleSpawn;

    private void HandleSpawn(Balloon balloon) => Sounds.Play(SFX.rem_balloon_spawn, balloonDispenser.Transform);
}
