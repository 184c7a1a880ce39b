/*
 * Makes the template of a studded base plate whose looks, collider, outline and building places
 * all follow from one BrickShape.
 */
namespace Mabbo;

/// <summary>The plate on which building begins.</summary>
public static class BuildingPlate
{
    public static Template<BasePlate> Of(int width, uint colour = Palette.Leaf) => new("Base plate", (plate, parts) =>
    {
        var shape = new BrickShape(width, BuildingBrick.DEPTH, Bricks.Plate);
        var look = parts.Add(shape.Model).Get<MeshRenderer>()!;
        look.Colour = colour;
        parts.With<BaseProp>();
        parts.SolidBox(shape.Box.Middle, shape.Box.Size);
        (plate.visibilityRenderer, plate.polygonCollider2D) = (look, shape.Front);
        // Studs one behind the other share an X, and places differ only in X, so one of each is
        // enough.
        plate.OfferStuds(parts, BuildingPlaces.ON_PLATE, [.. shape.Studs.Select(stud => stud.X).Distinct().Order()], shape.Height);
    });
}
