/*
 * Builds a tappable signpost from one model, a bark post with a pointed wooden board and a small
 * house on it, and hands that model to the inherited Of to make the template.
 */
namespace Mabbo.GardenTreehouse;

/// <summary>A signpost with a little house on its board.</summary>
public class TreehouseTappableSign : TappableSign
{
    private static readonly Model look = new("Signpost", kit =>
    {
        kit.Paint(Palette.Bark, .3f).At(0, 0, 0).Cylinder(.17f, 2.7f, .08f, 12, 2);
        kit.Paint(Palette.Wood, .35f).At(.1f, 2.05f, .2f, roll: 4).Extrude(Outline.Fillet([new(-1.15f, -.52f), new(.8f, -.52f), new(1.4f, 0), new(.8f, .52f), new(-1.15f, .52f)], .14f, 3, closed: true), .24f, .08f);
        // Rolled by 4 like the board, so that the house leans with it. Change both rolls together.
        kit.Group(ModelKit.PlaceOf(new(-.12f, 2.0f, .34f), roll: 4), () => kit
            .Paint(Palette.White).At(0, -.12f, 0).Extrude(Outline.RoundRect(.56f, .44f, .06f), .1f, .03f)
            .Paint(Palette.Coral).At(0, .22f, 0).Extrude(Outline.Fillet([new(-.46f, -.16f), new(.46f, -.16f), new(0, .26f)], .05f, 2, closed: true), .14f, .03f)
            .Paint(Palette.Teal).At(0, -.2f, .05f).Extrude(Outline.RoundRect(.18f, .28f, .05f), .08f, .02f));
    });

    public static readonly Template<TreehouseTappableSign> Template = Of<TreehouseTappableSign>(look, new(2.6f, 2.8f));
}
