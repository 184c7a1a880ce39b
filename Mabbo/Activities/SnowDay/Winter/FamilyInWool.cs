namespace Mabbo.SnowDay;

/// <summary>The family and their friends with hats and scarves, each in a colour of its own. Sewn once for all scenes.</summary>
public static class FamilyInWool
{
    public static readonly Figure
        Zindle = Hobbins.Zindle.InWool(Palette.Berry, Palette.White), Tobble = Hobbins.Tobble.InWool(Palette.Sky, Palette.White),
        Mummy = Hobbins.Mummy.InWool(Palette.Lavender, Palette.White), Daddy = Hobbins.Daddy.InWool(Palette.Coral, Palette.Butter),
        Harlo = Friends.Harlo.InWool(Palette.Coral, Palette.Butter), Lomira = Friends.Lomira.InWool(Palette.Teal, Palette.White);
}
