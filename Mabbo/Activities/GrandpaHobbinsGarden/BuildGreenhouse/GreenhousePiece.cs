/*
 * Ties a foot, a shape and a drawing callback to one name and leaves the building to its base
 * record; Complete then hands the prop that name and the shape's height, so both are set only
 * here.
 */
using static Mabbo.BuildComponent;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A piece of a greenhouse. Its name is its name in models too.</summary>
public sealed record GreenhousePiece(string Name, BaseType Foot, BrickShape Shape, Action<ModelKit> Look, Action<Parts, Transform>? More = null)
    : BuildingPiece<BuildAGreenhouseStackableProp, BuildAGreenhouseBuildComponentProp>(Name, Foot, Shape, Look, More)
{
    internal const int PICTURE_SIZE = 180;

    protected override string Folder => "GrandpaHobbinsGarden/Greenhouse";
    protected override int PictureSize => PICTURE_SIZE;

    protected override void Complete(BuildAGreenhouseStackableProp prop, Parts parts) => prop.Complete(parts, Name, Shape.Height);
}
