/*
 * Shows the wardrobes at work in the morning room, without a scene controller; Build calls Dress
 * once for each child.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Both children beside their wardrobes: each tap on one is another outfit.</summary>
public sealed class WardrobesExhibit : Exhibit
{
    public override Mood Mood => Bedroom.Morning;

    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -15), lookAt: new(0, 2.7f, 0));
        set.Place(Bedroom.Room);
        Dress(set, Hobbins.Zindle, MorningClothes.Zindle, side: -1, Palette.Berry, Palette.Pink);
        Dress(set, Hobbins.Tobble, MorningClothes.Tobble, side: 1, Palette.Teal, Palette.Sky);
    }

    /// <summary>
    /// Side mirrors the pair: -1 puts the wardrobe at x = -4.6 with yaw 172 and the child at -1.6,
    /// two units nearer the viewer.
    /// </summary>
    private static void Dress(SetBuilder set, Figure figure, MorningClothes clothes, int side, uint body, uint inside) =>
        set.Place(WakeyWakeyWardrobe.Of(body, inside, figure), new(side * 4.6f, 0, 1), yaw: 180 + side * 8)
        .BelongsTo(set.Figure<WakeUpTottle>(figure, new(side * 1.6f, 0, -1)), clothes);
}
