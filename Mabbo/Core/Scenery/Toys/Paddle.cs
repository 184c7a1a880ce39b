namespace Mabbo;

public static partial class Toys
{
    /// <summary>Held at the middle of its shaft; the blade is below.</summary>
    public static readonly Model Paddle = new("Paddle", kit => kit
        .Paint(Palette.Wood, .35f).At(0, 0, 0).Tube([new(0, 1.0f, 0), new(0, -1.1f, 0)], .065f, 8).At(0, 1.05f, 0).Box(.34f, .13f, .13f, .06f, 2)
        .Paint(Palette.Sunflower).At(0, -1.45f, 0).Extrude(Outline.RoundRect(.44f, .95f, .2f, 4), .10f, .04f));
}
