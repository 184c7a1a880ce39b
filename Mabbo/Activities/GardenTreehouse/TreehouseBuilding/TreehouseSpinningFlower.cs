namespace Mabbo.GardenTreehouse;

/// <summary>A flower in a pot for the house. Once it stands, a tap makes it whirl.</summary>
public class TreehouseSpinningFlower : BuildPropSpinningFlower
{
    private const float stem = 1.7f;

    private static readonly Model stalk = new("Stalk", kit =>
    {
        kit.Paint(Palette.Fern).At(0, Bricks.Height - .05f, 0).Cylinder(.10f, stem, .04f, 10);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Leaf).At(side * .30f, Bricks.Height + .55f + .1f * side, 0, roll: side * 30).Ball(.30f, .07f, .18f, 3);
    });

    /// <summary>The same from both sides.</summary>
    private static readonly Model head = new("Flower head", kit => kit
        .Paint(Palette.Sunflower).At(0, 0, 0).Extrude(Outline.Petals(7, .52f, .86f, 6), .26f, .09f, 2)
        .Paint(Palette.Tangerine).At(0, 0, 0).Ball(.36f, .36f, .26f, 5));

    public static readonly Template<BrickBuildingProp> Template = new("Spinning flower", (prop, parts) =>
    {
        BuildingBrick.One(Palette.Coral).Template.Begin(prop, parts);
        BuildingToy.GrowTo(prop, parts, height: Bricks.Height + stem + .7f);
        parts.Add(stalk);
        var flower = parts.With<TreehouseSpinningFlower>();
        // It turns about its own upright axis, which therefore looks at the child.
        flower.spinGroup = parts.Spot("Flower", new(0, Bricks.Height + stem, 0));
        flower.spinGroup.LocalEulerAngles = new(90, 0, 0);
        parts.Add(head, under: flower.spinGroup).LocalEulerAngles = new(-90, 0, 0);
    });

    /// <summary>What lies in the cloud for it.</summary>
    public static readonly Snapshot Portrait = BuildingBrick.PortraitOf("GardenTreehouse/spinning-flower", () => Template, BuildingToy.PICTURE_SIZE);

    public override string? SoundGroup => SFX.gth_sunflower_spin_flourish;
}
