namespace Mabbo;

public static partial class Foods
{
    /// <summary>A bottle of syrup with a heart on its label.</summary>
    public static readonly Model Syrup = new("Syrup", kit => kit
        .Paint(0xA4541E, .8f).At(0, 0, 0).Lathe(20, Outline.Fillet([new(0, 0), new(.36f, 0), new(.36f, .72f), new(.15f, 1.0f), new(.15f, 1.2f), new(0, 1.2f)], .08f, 3, closed: false))
        .Paint(Palette.Coral).At(0, 1.15f, 0).Cylinder(.19f, .24f, .07f, 16, 2)
        .Paint(Palette.Butter, .3f).At(0, .20f, 0).Lathe(20, new(.365f, 0), new(.375f, .02f), new(.375f, .40f), new(.365f, .42f))
        .Paint(Palette.Coral).At(0, .41f, .37f).Extrude(Outline.Heart(.13f), .04f, .015f, 1));
}
