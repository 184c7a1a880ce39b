namespace Mabbo.SnowDay;

/// <summary>The family with hats and scarves, each in a colour of its own.</summary>
public static class FamilyInWool
{
    public static readonly Figure
        Zindle = Hobbins.Zindle.InWool(Palette.Berry, Palette.White), Tobble = Hobbins.Tobble.InWool(Palette.Sky, Palette.White),
        Mummy = Hobbins.Mummy.InWool(Palette.Lavender, Palette.White), Daddy = Hobbins.Daddy.InWool(Palette.Coral, Palette.Butter);
}
