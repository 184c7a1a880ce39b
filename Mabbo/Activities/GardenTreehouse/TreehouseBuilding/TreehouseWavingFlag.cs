namespace Mabbo.GardenTreehouse;

/// <summary>A flag for the top of the house. Once it stands, a tap makes it wave.</summary>
public class TreehouseWavingFlag : BuildPropWavingFlag
{
    private const float pole = 2.2f;

    public static readonly Template<BrickBuildingProp> Template = new("Waving flag", (prop, parts) =>
    {
        BuildingBrick.One(Palette.Sunflower).Template.Begin(prop, parts);
        BuildingToy.GrowTo(prop, parts, height: Bricks.Height + pole);
        var flag = parts.With<TreehouseWavingFlag>();
        flag.spinGroup = parts.Spot("Flag", new(0, Bricks.Height - .05f, 0));
        parts.Add(Buildings.Flag(Palette.Berry, pole), under: flag.spinGroup);
    });

    /// <summary>What lies in the cloud for it.</summary>
    public static readonly Snapshot Portrait = BuildingBrick.PortraitOf("GardenTreehouse/waving-flag", () => Template, BuildingToy.PICTURE_SIZE);

    public string soundGroup = SFX.emb_flag_on_tap;

    protected override void PlaySound() => Sounds.Play(soundGroup, Transform);
}
