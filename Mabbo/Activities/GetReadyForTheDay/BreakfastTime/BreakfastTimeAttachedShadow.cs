namespace Mabbo.GetReadyForTheDay;

/// <summary>The soft spot on the floor under something that flies or is carried. It stays while the thing sits in a hand.</summary>
public class BreakfastTimeAttachedShadow : AttachedScalingShadow
{
    private const float height = .015f, size = .55f, highest = 9;

    private static readonly Model spot = new("Shadow", kit => kit.Paint(0x4A3050, .1f).At(0, 0, 0).Drum(1, .01f, .004f, 24));

    public static void Under(BaseProp thing, Parts parts)
    {
        var shadow = parts.Add<BreakfastTimeAttachedShadow>("Shadow");
        shadow.refPositionTransform = thing;
        shadow.yPosition = height;
        shadow.cutOffHeight = highest;
        shadow.maxSize = size;
        (shadow.fixedWorldRotation, shadow.fixedWorldAngles) = (true, Vector3.Zero);
        var look = shadow.Transform.Add<MeshRenderer>();
        look.Mesh = spot.Mesh;
        look.CastsShadow = false;
        look.Material = Material.Clear;
        look.Colour = Colour.White.Fade(.16f);
    }

    // On a plate it lies on the table, and not on the floor below.
    protected override void HandleAttached(IAttachable item, AttachPoint point)
    {
        if (point is not PropHoldPoint) base.HandleAttached(item, point);
    }
}
