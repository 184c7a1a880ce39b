/*
 * A pot and the sprout that grows in it. The template puts flower and upper attach point under one
 * spot, so that they move together, and gives the animator both movements.
 */
namespace Mabbo.Scratch;

/// <summary>A pot in which something grows at a tap.</summary>
public sealed class ExampleGrowingBase : GrowingItemBase;

public sealed class ExampleGrowingItem : GrowingItem
{
    private static readonly Repertoire movements = GrowingFlower.Movements("ani_SCRATCH_ExampleGrowing", "ani_SCRATCH_ExampleWithering");

    public static readonly Template<ExampleGrowingItem> Template = new("Sprout", (sprout, parts) =>
    {
        sprout.group = parts.Spot("Grows");
        parts.Add(Plants.Flower(Palette.Pink), under: sprout.group);
        sprout.attachPointTop = parts.Add<AttachPoint>("Top", new(0, 1, 0), under: sprout.group);
        parts.With<Animator>(animator => animator.Repertoire = movements);
    });

    /// <summary>
    /// This name and the next must match those in movements, which the animator plays from.
    /// </summary>
    protected override string growing { get; set; } = "ani_SCRATCH_ExampleGrowing";
    protected override string withering { get; set; } = "ani_SCRATCH_ExampleWithering";
}
