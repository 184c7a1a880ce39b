namespace Mabbo.Outfits;

public enum OutfitPieceTag { Head, Torso, Arms, Hands, Legs, Hips, Hat, Skirt, Backpack, Shoes, Mask, Miscellaneous1, Miscellaneous2, Miscellaneous3 }

/// <summary>A set of clothes: colours and prints for the body, and things that are put on.</summary>
public class TottleOutfitSO
{
    public List<OutfitPiece> outfitData = [];
    public List<ClothingItem> additionalOutfitData = [];

    public List<OutfitPiece> OutfitData => outfitData;
    public List<ClothingItem> AdditionalOutfitData => additionalOutfitData;

    public class OutfitPiece
    {
        public OutfitPieceTag tag;
        public Colour color = Colour.White;
        public Picture? decal;

        public OutfitPieceTag Tag => tag;
        public Colour Color => color;
        public Picture? Decal => decal;
    }

    public class ClothingItem : OutfitPiece
    {
        public Mesh mesh;
        public Picture? bumpMap, shadowMap;
        /// <summary>A hat that goes over the hair.</summary>
        public bool coversHair;

        public Mesh Mesh => mesh;
        public Picture? BumpMap => bumpMap;
        public Picture? ShadowMap => shadowMap;
    }
}

/// <summary>What somebody wears at the moment, for all scenes in which he plays.</summary>
public class TottleOutfitContainerSO
{
    public event Action? OnOutfitChanged;

    public TottleOutfitSO? Current { get; set; }

    public void SetCurrentOutfit(TottleOutfitSO outfit)
    {
        Current = outfit;
        OnOutfitChanged?.Invoke();
    }
}
