namespace Mabbo.Input;

/// <summary>A prop that calls somebody over while it lies about. On a place or in a hand it is looked after already.</summary>
public class TapPlayBaseProp : BaseTapPlayObject
{
    protected BaseProp prop = null!;

    protected override void Awake()
    {
        base.Awake();
        prop = (BaseProp)touchable;
        prop.OnDragBegin += HandleDragBegin;
        prop.OnAttached += HandleAttached;
        prop.OnDetached += HandleDetached;
    }

    protected virtual void HandleDragBegin(ITouchable _, Finger finger) => IsAvailable = true;
    protected virtual void HandleAttached(IAttachable item, AttachPoint point) => IsAvailable = false;
    protected virtual void HandleDetached(IAttachable item, AttachPoint point) => IsAvailable = true;
}
