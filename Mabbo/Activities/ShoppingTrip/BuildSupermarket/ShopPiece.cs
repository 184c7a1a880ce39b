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

    public Snapshot Portrait => field ??= Snapshot.CutOut($"ShoppingTrip/Shop/{Name}", set =>
    {
        var piece = set.Place(Template);
        piece.dragRotation = new(0, -20, 0);
        piece.Transform.Add<Body>(body => body.IsKinematic = true);
    }, pictureSize);

    public Template<BuildASupermarketBrickBuildingProp> Template => field ??= new(Name, (prop, parts) =>
    {
        new BuildingBrick(Foot, new(Width, BuildingBrick.DEPTH, Height), Palette.White).As<BuildASupermarketBrickBuildingProp, BuildComponentProp>().Begin(prop, parts);
        var look = prop.Transform.Children[0];
        (look.Get<MeshRenderer>()!.Mesh, look.Get<MeshRenderer>()!.Colour) = (Model.Mesh, Colour.White);
        if (!HasStuds) prop.Get<BuildComponentProp>()!.attachPointVariations.Clear();
        More?.Invoke(parts, look);
    });

    private Model Model => field ??= new(Name, Look);

    public static implicit operator Spawnable(ShopPiece piece) => new(piece.Template, piece.Portrait.Picture);
}
