/*
 * Lets other code listen to a thing's gestures and switch its touchability without knowing its
 * class. Handlers receive the touchable itself, so one handler can serve several things.
 */
namespace Mabbo.Input;

public delegate void DragHandler(ITouchable touchable, Finger finger);
/// <summary>
/// The direction is in kind, one of the swipe values; distance does not tell it.
/// </summary>
public delegate void SwipeHandler(ITouchable touchable, float distance, MabboTouchInputType kind);

/// <summary>What others may rely on for anything that answers to a finger.</summary>
public interface ITouchable : IPart
{
    event DragHandler? OnDragBegin;
    event DragHandler? OnDragUpdate;
    event DragHandler? OnDragEnd;
    event DragHandler? OnTouchBegin;
    event Action<ITouchable>? OnLongPressBegin;
    event Action<ITouchable, float>? OnLongPressEnd;
    event Action<ITouchable>? OnTap;
    event SwipeHandler? OnSwipe;

    bool IsTouchable { get; set; }
}
