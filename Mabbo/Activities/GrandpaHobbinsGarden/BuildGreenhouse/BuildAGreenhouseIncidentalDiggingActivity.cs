/*
 * Starts the digging sound at the hole before the digging itself begins, and silences it, if still
 * playing, before the activity stops.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Digging that can be heard.</summary>
public class BuildAGreenhouseIncidentalDiggingActivity : IncidentalDiggingHoleActivity
{
    public override void StopActivity()
    {
        if (Sounds.IsPlaying(SFX.tqw_sand_dig)) Sounds.Stop(SFX.tqw_sand_dig);
        base.StopActivity();
    }

    protected override void StartDiggingHole(MabboTottle tottle, DiggingHole hole)
    {
        Sounds.Play(SFX.tqw_sand_dig, hole);
        base.StartDiggingHole(tottle, hole);
    }
}
