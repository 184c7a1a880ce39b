/*
 * Builds a sofa whose seat, back, arms, cushions and feet all follow from the width.
 */
namespace Mabbo;

public static partial class Furniture
{
    /// <summary>A plump sofa with cushions.</summary>
    public static Model Sofa(float width = 5, uint cloth = Palette.Teal, uint cushions = Palette.Sunflower) => Model.Shared("Sofa", (width, cloth, cushions), kit =>
    {
        kit.Paint(cloth, .25f).At(0, .62f, 0).Box(width, .85f, 2.1f, .3f, 4).At(0, 1.6f, -.8f).Box(width - .3f, 2.1f, .8f, .36f, 4);
        // The arms take no paint of their own and keep the cloth set just before.
        foreach (int side in new[] { -1, 1 }) kit.At(side * (width / 2 - .1f), 1.0f, 0).Box(.8f, 1.5f, 2.2f, .36f, 4);
        int seats = Math.Max(1, (int)(width / 2.2f));
        // Width less 1.0 is the space between the arms. At width 5 there are two seats of 2,
        // centred on -1 and 1; the minimum of one seat prevents a division by zero.
        float each = (width - 1.0f) / seats;
        for (int i = 0; i < seats; i++) kit.Paint(Palette.Mix(cloth, Palette.White, .22f), .25f).At((i + .5f - seats / 2f) * each, 1.15f, .2f).Box(each - .06f, .45f, 1.6f, .2f, 4);
        foreach (int side in new[] { -1, 1 }) kit.Paint(cushions, .2f).At(side * (width / 2 - 1.05f), 1.85f, -.2f, yaw: -side * 14, pitch: -14).Box(1.0f, .95f, .36f, .17f, 4);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Wood).At(side * (width / 2 - .5f), 0, .75f).Cylinder(.16f, .3f, .05f, 12);
    });
}
