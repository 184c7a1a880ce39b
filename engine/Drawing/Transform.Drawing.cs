namespace Diorama;

// What the drawing adds to a thing.
public partial class Transform
{
    /// <summary>Nothing of it throws a shadow: it is light, flat, or would throw one onto a painted distance.</summary>
    public void CastNoShadow()
    {
        foreach (var look in AllInChildren<MeshRenderer>(withInactive: true)) look.CastsShadow = false;
    }
}
