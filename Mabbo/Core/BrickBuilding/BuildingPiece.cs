using static Mabbo.BuildComponent;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo;

/// <summary>A piece of a house with looks of its own, as large as a brick and with studs to build on.</summary>
/// <param name="Look">Its front looks along +z.</param>
/// <param name="More">Gives it something to do. Its parts hang below its looks.</param>
public abstract record BuildingPiece<TProp,
    TComponent>(string Name, BaseType Foot, BrickShape Shape, Action<ModelKit> Look, Action<Parts, Transform>? More = null)
    where TProp : BrickBuildingProp, new() where TComponent : BuildComponentProp, new()
{
    private readonly Model model = new(Name, Look);

    /// <inheritdoc cref="BuildingBrick.HasStuds"/>
    public bool HasStuds { get; init; } = true;

    /// <summary>Where its pictures lie: "ShoppingTrip/Shop".</summary>
    protected abstract string Folder { get; }
    /// <summary>Of the longer side, in dots. What is narrower takes up less room in the cloud.</summary>
    protected virtual int PictureSize => 260;

    public Snapshot Portrait => field ??= BuildingBrick.PortraitOf($"{Folder}/{Name}", () => Template, PictureSize);

    public Template<TProp> Template => field ??= new(Name, (prop, parts) =>
    {
        new BuildingBrick(Foot, Shape, Palette.White) { Look = model, HasStuds = HasStuds }.As<TProp, TComponent>().Begin(prop, parts);
        Complete(prop, parts);
        More?.Invoke(parts, prop.Transform.Children[0]);
    });

    /// <summary>What all pieces of this kind have.</summary>
    protected virtual void Complete(TProp prop, Parts parts) { }

    public static implicit operator Spawnable(BuildingPiece<TProp, TComponent> piece) => new(piece.Template, piece.Portrait.Picture);
}
