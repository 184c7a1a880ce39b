using static Mabbo.BuildComponent;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ShoppingTrip;

/// <summary>A piece of a shop, as large as a brick and with studs to build on.</summary>
/// <param name="Look">Its front looks along +z.</param>
/// <param name="More">Gives it something to do. Its parts hang below its looks.</param>
public sealed record ShopPiece(string Name, BaseType Foot, int Width, float Height, Action<ModelKit> Look, Action<Parts, Transform>? More = null)
{
    private const int pictureSize = 260;

    /// <summary>Without studs nothing stands on it.</summary>
    public bool HasStuds { get; init; } = true;

    public Snapshot Portrait => field ??= BuildingBrick.PortraitOf($"ShoppingTrip/Shop/{Name}", () => Template, pictureSize);

    public Template<BuildASupermarketBrickBuildingProp> Template => field ??= new(Name, (prop, parts) =>
    {
        new BuildingBrick(Foot, new(Width, BuildingBrick.DEPTH, Height), Palette.White) { Look = model }.As<BuildASupermarketBrickBuildingProp, BuildComponentProp>().Begin(prop, parts);
        if (!HasStuds) prop.Get<BuildComponentProp>()!.attachPointVariations.Clear();
        More?.Invoke(parts, prop.Transform.Children[0]);
    });

    private readonly Model model = new(Name, Look);

    public static implicit operator Spawnable(ShopPiece piece) => new(piece.Template, piece.Portrait.Picture);
}
