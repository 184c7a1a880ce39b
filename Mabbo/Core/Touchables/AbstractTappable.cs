/*
 * Turns tapping on and long press, dragging and swiping off, and obliges subclasses to supply
 * HandleTap.
 */
namespace Mabbo.Input;

/// <summary>Answers to taps only.</summary>
public abstract class AbstractTappable : AbstractTouchable
{
    protected override void Awake()
    {
        IsTappable = true;
        IsLongPressable = IsDraggable = IsSwipeable = false;
        base.Awake();
    }

    protected abstract override void HandleTap();
}
