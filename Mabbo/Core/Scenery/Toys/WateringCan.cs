namespace Mabbo;

public static partial class Toys
{
    /// <summary>A watering can, held by its handle at the back; the spout points along +z.</summary>
    public static Model WateringCan(uint colour = Palette.Sky) => Model.Shared("Watering can", colour, kit =>
    {
        kit.Paint(colour).At(0, -.5f, .7f).Cylinder(.5f, .85f, .1f, 22, 2).At(0, 0, 0).Tube([new(0, -.35f, 1.1f), new(0, .1f, 1.6f), new(0, .35f, 1.85f)], .11f, 10);
        kit.Paint(Palette.Sunflower).At(0, .40f, 1.9f, pitch: 45).Drum(.24f, .12f, .05f, 18);
        kit.Paint(colour).At(0, 0, 0).Tube([new(0, .3f, .45f), new(0, .55f, .1f), new(0, .3f, -.1f), new(0, -.25f, .22f)], .08f, 8);
    });
}
