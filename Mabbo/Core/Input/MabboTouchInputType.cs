/*
 * Tells a TouchListener what its number means: seconds for Tap, squared distance for DragEnd,
 * plain distance for swipes.
 */
namespace Mabbo.Input;

public enum MabboTouchInputType
{
    None = 0,
    Tap = 1,
    DragBegin = 2,
    DragUpdate = 3,
    DragEnd = 4,
    LongPressBegin = 5,
    LongPressEnd = 6,
    SwipeUp = 7,
    SwipeDown = 8,
    SwipeLeft = 9,
    SwipeRight = 10,
    ItemDraggedOn = 11,
    ItemDraggedOff = 12,
    TouchBegin = 13,
    TouchEnd = 14,
}
