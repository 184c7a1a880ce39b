using Mabbo.Incidentals;

namespace Mabbo.GardenTreehouse;

/// <summary>The spider that lives in the tree.</summary>
public class TreehouseIncidentalSpider : IncidentalSpider
{
    public static new readonly Template<TreehouseIncidentalSpider> Template = new("Spider", (spider, parts) =>
    {
        // Out of the picture, also when the tray is shut.
        Furnish(spider, parts, further: .85f);
        // On the brick behind it its shade would look like a flaw.
        spider.Transform.CastNoShadow();
    });

    public string wiggleSoundGroup = SFX.gth_mrtwindle_on_tap, appearSoundGroup = SFX.gth_mrtwindle_spawn;

    protected override void PlayWiggleSound() => Sounds.Play(wiggleSoundGroup, Transform);
    protected override void PlayAppearSound() => Sounds.Play(appearSoundGroup, Transform);
}
