namespace Mabbo.BoatTrip;

/// <summary>The family dressed for the beach: bare paws, and fur on which sunscreen shows.</summary>
public static class BeachFolk
{
    public static readonly Figure Zindle =
        Hobbins.Zindle with { Clothes = Clothes.Swimwear, Top = Palette.Coral, Bottom = Palette.Coral, Trim = Palette.White };

    /// <summary>In trunks; he kept his cap on.</summary>
    public static readonly Figure Grandpa = Hobbins.Grandpa with { Clothes = Clothes.Swimwear, Top = Hobbins.Grandpa.Fur, Bottom = Palette.Teal };
}
