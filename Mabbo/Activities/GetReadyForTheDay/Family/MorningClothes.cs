using Mabbo.Outfits;

namespace Mabbo.GetReadyForTheDay;

/// <summary>A child's clothes for today. What it puts on in its bedroom it wears at breakfast and in the car: every scene dresses it from here.</summary>
/// <example><code>scene.zindleOutfitComponent = MorningClothes.Zindle.WornBy(scene.zindle); // and GetDressed() when it comes in</code></example>
public sealed class MorningClothes
{
    public static readonly MorningClothes Zindle = new(Hobbins.Zindle, Palette.Lavender, Wardrobe.Sailor, Wardrobe.Party, Wardrobe.Rain);
    public static readonly MorningClothes Tobble = new(Hobbins.Tobble, Palette.Sky, Wardrobe.Explorer, Wardrobe.Rain, Wardrobe.Sailor);

    private MorningClothes(Figure child, uint night, params Func<Figure, TottleOutfitSO>[] others)
    {
        Pyjamas = Wardrobe.PyjamasWithoutCap(child, night);
        Daytime = [Wardrobe.Everyday(child), .. others.Select(sew => sew(child))];
        // Whoever skips the bedroom is dressed all the same.
        Now = new() { Current = Daytime[0] };
    }

    public TottleOutfitSO Pyjamas { get; }
    /// <summary>The first are those of every day.</summary>
    public List<TottleOutfitSO> Daytime { get; }
    public TottleOutfitContainerSO Now { get; }

    /// <summary>It changes only as its scene comes in: while that goes, one still sees it.</summary>
    public TottleOutfitComponent WornBy(MabboTottle child)
    {
        var outfit = child.Wears(Now);
        outfit.shouldSubscribeToContainerChanges = false;
        return outfit;
    }
}
