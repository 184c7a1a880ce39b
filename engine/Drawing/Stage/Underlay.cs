namespace Diorama;

/// <summary>
/// A finished picture that lies under the one being drawn: how it saw the world, and which part of it is seen, from its lower left along the lower
/// and the left side.
/// </summary>
internal readonly record struct Underlay(Plate Plate, Matrix4x4 ToPicture, Vector2 Origin, Vector4 Along)
{
    /// <summary>All of it.</summary>
    public Underlay(Plate plate, Matrix4x4 toPicture = default) : this(plate, toPicture, Vector2.Zero, new(1, 0, 0, 1)) { }
}
