namespace Mabbo;

/// <summary>
/// The place in a door or a window. Whoever is too tall to look out sits down, and while it is shut he stands back: what he holds would stick
/// out through it.
/// </summary>
public class OpeningAttachPoint : AttachPoint
{
    /// <summary>Behind the middle of the wall, while it is open and while it is shut.</summary>
    public const float near = .7f, far = 2.4f;
    private const float wideOpen = 90, studsPerSecond = 4;

    /// <summary>Turns with the leaf.</summary>
    public Transform hinge;
    /// <summary>Nobody taller sees below the lintel.</summary>
    public float headroom;

    protected override bool MovesItsThing => true;

    public override bool Attach(IAttachable item)
    {
        ShouldTriggerSit = item.TryGetComponent<BuildComponentTottle>(out var figure) && figure.LocalOutline.Max(corner => corner.Y) > headroom;
        return base.Attach(item);
    }

    protected override void Update()
    {
        float open = Attached == null ? 1 : MathF.Min(1, Motion.Angle(Quaternion.Identity, hinge.LocalRotation) / wideOpen);
        var place = Transform.LocalPosition;
        Transform.LocalPosition = place with { Z = Motion.MoveTowards(place.Z, Motion.Lerp(far, near, open), studsPerSecond * Time.StepSeconds) };
    }
}
