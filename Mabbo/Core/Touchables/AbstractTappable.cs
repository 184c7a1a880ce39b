namespace Mabbo.Input;

/// <summary>Answers to taps only.</summary>
public abstract class AbstractTappable : AbstractTouchable
{
    protected override void Awake()
    {
        base.Awake();
        IsTappable = true;
        IsLongPressable = IsDraggable = IsSwipeable = false;
    }

    protected abstract override void HandleTap();
}
