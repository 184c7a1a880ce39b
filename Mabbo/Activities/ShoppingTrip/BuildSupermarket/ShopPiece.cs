/*
 * Fixes the prop types and the folder for pieces of a shop, and takes their depth from
 * BuildingBrick.DEPTH, so that a piece states only width and height.
 */
using static Mabbo.BuildComponent;

namespace Mabbo.ShoppingTrip;

/// <summary>A piece of a shop.</summary>
public sealed record ShopPiece(string Name, BaseType Foot, int Width, float Height, Action<ModelKit> Look, Action<Parts, Transform>? More = null)
    : BuildingPiece<BuildASupermarketBrickBuildingProp, BuildComponentProp>(Name, Foot, new(Width, BuildingBrick.DEPTH, Height), Look, More)
{
    protected override string Folder => "ShoppingTrip/Shop";
}
