using Mabbo.Incidentals;

namespace Mabbo.GardenTreehouse;

/// <summary>The spider that lives in the tree.</summary>
public class TreehouseIncidentalSpider : IncidentalSpider
{
    public static new readonly Template<TreehouseIncidentalSpider> Template = new("Spider", Furnish);

    public string wiggleSoundGroup = SFX.gth_mrtwindle_on_tap, appearSoundGroup = SFX.gth_mrtwindle_spawn;

    protected override void PlayWiggleSound() => Sounds.Play(wiggleSoundGroup, Transform);
    protected override void PlayAppearSound() => Sounds.Play(appearSoundGroup, Transform);
}
