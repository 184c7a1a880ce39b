namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A puffy blanket with its edge turned down; stars on top. Lies on a bed at the bed's own place.</summary>
    public static Model Blanket(uint cloth = Palette.Berry, uint stars = Palette.Butter) => Model.Shared("Blanket", (cloth, stars), kit => kit.Group(ModelKit.PlaceOf(new(0, 1.32f, 1.92f), pitch: 7.4f), () =>
    {
        kit.Paint(cloth, .2f).At(0, 0, 0).Box(3.05f, .92f, 2.9f, .40f, 5).Paint(Palette.White, .2f).At(0, .10f, -1.28f).Box(3.1f, .84f, .62f, .28f, 4);
        foreach (var (x, z, size) in new[] { (-.85f, -.2f, .26f), (.1f, .35f, .32f), (.95f, -.35f, .24f), (-.6f, 1.0f, .22f), (.9f, .85f, .26f) })
            kit.Paint(stars, .3f).At(x, .425f, z, yaw: x * 57).Slab(Outline.Star(size), .07f, .03f, 1);
    }));
}
