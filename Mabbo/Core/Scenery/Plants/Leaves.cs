namespace Mabbo;

public static partial class Plants
{
    /// <summary>A round leaf brick with a stud on top.</summary>
    public static ModelKit Leaves(this ModelKit kit, uint colour, Vector3 centre, float size) => kit
        .Paint(colour, .35f).At(centre).Ball(size, size * .92f, size * .9f, 6)
        .Stud(centre.X, centre.Y + size * .92f - .10f, centre.Z);
}
