namespace Mabbo.BoatTrip;

/// <summary>Knows how it was before the play, and can be so again.</summary>
public interface IResetable
{
    void SetResetElement();
    void ResetElement();
}

/// <summary>Where a thing was at a moment, how large, and whether it was seen.</summary>
public sealed class Remembered(Transform thing)
{
    private readonly bool isActive = thing.Active;
    private readonly Transform? parent = thing.Parent;
    private readonly Vector3 position = thing.LocalPosition, scale = thing.LocalScale;
    private readonly Quaternion rotation = thing.LocalRotation;

    public void Restore()
    {
        thing.Active = isActive;
        thing.SetParent(parent);
        (thing.LocalPosition, thing.LocalRotation, thing.LocalScale) = (position, rotation, scale);
    }
}
