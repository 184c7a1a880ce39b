namespace Mabbo.CampingAdventure;

/// <summary>A cushion before the cloth. Whoever sits down on it points the torch at the cloth.</summary>
public sealed class ShadowGameSittingAttachPoint : AttachPoint
{
    protected override void Awake()
    {
        base.Awake();
        OnItemAttached += HandleOnItemAttached;
        OnItemDetached += HandleOnItemDetached;
    }

    private static void HandleOnItemAttached(IAttachable item, AttachPoint point) => (item as ShadowGameTottle)?.cupHoldPoint.RotateTowardsShadow();
    private static void HandleOnItemDetached(IAttachable item, AttachPoint point) => (item as ShadowGameTottle)?.cupHoldPoint.RotateUpwards();
}
