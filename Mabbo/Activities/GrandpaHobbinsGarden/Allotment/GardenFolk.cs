namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>The family as it works in Grandpa's garden: straw hats against the sun. Grandpa keeps his cap on.</summary>
public static class GardenFolk
{
    public static readonly Figure
        Grandpa = Hobbins.Grandpa, Tobble = Hobbins.Tobble,
        Zindle = Hobbins.Zindle.InStraw(Palette.Berry), Mummy = Hobbins.Mummy.InStraw(Palette.Teal), Daddy = Hobbins.Daddy.InStraw(Palette.Navy);

    private static Figure InStraw(this Figure figure, uint ribbon) => figure with
    {
        Hair = null,
        Head = kit =>
        {
            figure.Head(kit);
            kit.StrawHat(Palette.Butter, ribbon);
        },
    };
}
