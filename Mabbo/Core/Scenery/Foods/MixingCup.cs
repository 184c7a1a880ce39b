namespace Mabbo;

public static partial class Foods
{
    /// <summary>A tall beaker with an ear.</summary>
    public static Model MixingCup(uint colour = Palette.Coral, uint stripe = Palette.Butter) => Model.Shared("Mixing cup", (colour, stripe), kit => kit
        .Paint(colour, .6f).At(0, 0, 0).Lathe(32, new(0, 0), new(.42f, 0), new(.48f, .06f), new(.60f, 1.10f), new(.66f, 1.12f), new(.67f, 1.18f), new(.63f, 1.21f), new(.56f, 1.17f), new(.44f, .16f), new(0, .12f))
        .Tube(ModelKit.Curve(new(.55f, .95f, 0), new(1.22f, .66f, 0), new(.51f, .30f, 0), 10), .085f, 9, 2)
        .Paint(stripe, .4f).AsDetail().Lathe(32, new(.535f, .42f), new(.552f, .44f), new(.572f, .62f), new(.57f, .64f)));
}
