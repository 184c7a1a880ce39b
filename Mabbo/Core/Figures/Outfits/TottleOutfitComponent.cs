namespace Mabbo.Outfits;

/// <summary>Dresses a figure in the outfit that its container holds.</summary>
public class TottleOutfitComponent : Component
{
    public TottleOutfitContainerSO outfitContainer;
    public bool shouldSubscribeToContainerChanges = true;
    public List<OutfitPiece> outfitPieces = [];
    public List<AdditionalOutfitPiece> additionalOutfitPieces = [];
    /// <summary>The clothes that the figure was made with: off with them when it puts on others.</summary>
    public List<Renderer> ownClothes = [];
    public Renderer? hair;

    public class OutfitPiece
    {
        public OutfitPieceTag tag;
        public VantroPlasticMaterial vantroMaterial;
        /// <summary>The other one of a pair: sleeves, trouser legs, shoes.</summary>
        public VantroPlasticMaterial? otherOne;

        public OutfitPieceTag Tag => tag;
        public VantroPlasticMaterial VantroMaterial => vantroMaterial;
    }

    public class AdditionalOutfitPiece : OutfitPiece
    {
        public MeshRenderer renderer;
    }

    protected override void OnEnable()
    {
        if (shouldSubscribeToContainerChanges) outfitContainer.OnOutfitChanged += GetDressed;
    }

    protected override void OnDisable()
    {
        if (shouldSubscribeToContainerChanges) outfitContainer.OnOutfitChanged -= GetDressed;
    }

    public void GetDressed()
    {
        if (outfitContainer.Current is not { } outfit)
        {
            Log.Warning("There is no outfit to put on", this);
            return;
        }
        foreach (var piece in additionalOutfitPieces) piece.renderer.Enabled = false;
        foreach (var piece in ownClothes) piece.Enabled = false;
        if (hair != null) hair.Enabled = !outfit.AdditionalOutfitData.Exists(item => item.coversHair);

        foreach (var wanted in outfit.OutfitData)
        {
            if (outfitPieces.Find(piece => piece.Tag == wanted.Tag) is not { } worn) continue;
            Paint(worn.VantroMaterial, wanted);
            if (worn.otherOne != null) Paint(worn.otherOne, wanted);
        }
        foreach (var item in outfit.AdditionalOutfitData)
        {
            if (additionalOutfitPieces.Find(piece => piece.Tag == item.Tag) is not { } worn) continue;
            worn.renderer.Enabled = true;
            Paint(worn.VantroMaterial, item);
            (worn.VantroMaterial.ShadowMap, worn.VantroMaterial.BumpMap) = (item.ShadowMap, item.BumpMap);
            worn.renderer.Mesh = item.Mesh;
        }
    }

    private static void Paint(VantroPlasticMaterial material, TottleOutfitSO.OutfitPiece piece) =>
        (material.Color, material.Decal) = (piece.Color, piece.Decal);
}

/// <summary>Lets a scene change what somebody wears.</summary>
public class TottleOutfitSetterComponent : Component
{
    public TottleOutfitContainerSO outfitContainer;

    // Waits for its first user.
    public void SetOutfit(TottleOutfitSO outfit) => outfitContainer.SetCurrentOutfit(outfit);
}

/// <summary>A wardrobe, or whatever else hands out clothes at a tap.</summary>
public abstract class BaseTappableOutfitSetter : AbstractTappable
{
    public TottleOutfitContainerSO outfitContainer;

    public abstract bool TrySetOutfit(TottleOutfitSO newOutfit);
}
