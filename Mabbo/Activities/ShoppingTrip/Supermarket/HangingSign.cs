namespace Mabbo.ShoppingTrip;

/// <summary>A board on two cords that shows what is sold below it. It swings when it is tapped.</summary>
public static class HangingSign
{
    private const float drop = 2.06f, width = 1.9f, height = 1.4f, rim = .24f;

    /// <summary>It hangs from its place and looks along +z.</summary>
    public static ITemplate<RockingThing> Of(Model goods, float size, uint colour) => RockingThing.Of(Model.Shared("Sign", (goods.Name, size, colour), kit =>
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .4f).At(0, 0, 0).Tube([new(side * .45f, 0, 0), new(side * .45f, -drop + height / 2, 0)], .035f, 6, 1);
        kit.Paint(Palette.White, .5f).At(0, -drop, 0).Extrude(Outline.RoundRect(width + rim, height + rim, .34f), .22f, .09f, 2).AsDetail().Paint(colour, .5f).At(0, -drop, .06f).Extrude(Outline.RoundRect(width, height, .24f), .18f, .05f);
        kit.Add(goods, 0, -drop - goods.Mesh.Bounds.Middle.Y * size, .34f, scale: size);
    }), SFX.emb_swish_small, lean: 14);
}
