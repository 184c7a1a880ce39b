namespace Mabbo.CampingAdventure;

/// <summary>A flower of bricks that whirls round at each tap.</summary>
public class SetUpCampFlower : BuildPropSpinningFlower
{
    private const float stem = 1.5f;

    /// <summary>Grows where it stands.</summary>
    public static Template<SetUpCampRootedProp> Of(uint petals, uint middle) => new("Spinning flower", (rooted, parts) =>
    {
        parts.Add(new Model("Stalk", kit =>
        {
            kit.Paint(Palette.Fern).At(0, 0, 0).Cylinder(.09f, stem, .04f, 10);
            foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Leaf).At(side * .28f, .4f + .12f * side, 0, roll: side * 30).Ball(.28f, .07f, .17f, 3);
        }));
        var flower = parts.With<SetUpCampFlower>();
        flower.spinGroup = parts.Spot("Flower", new(0, stem, 0));
        // It turns about its own upright axis, which therefore looks at the child.
        flower.spinGroup.LocalEulerAngles = new(90, 0, 0);
        parts.Add(new Model("Flower head", kit => kit.Paint(petals).At(0, 0, 0).Extrude(Outline.Petals(6, .44f, .74f, 6), .22f, .08f, 2).Paint(middle).At(0, 0, 0).Ball(.3f, .3f, .22f, 4)), under: flower.spinGroup).LocalEulerAngles = new(-90, 0, 0);
    });

    public override bool ShouldPlayTap => true;
    public override string? SoundGroup => SFX.rem_flower_spin;
}

/// <summary>Can be tapped, but nobody pulls it out.</summary>
public class SetUpCampRootedProp : BaseProp
{
    protected override void Awake()
    {
        IsDraggable = false;
        base.Awake();
    }
}
