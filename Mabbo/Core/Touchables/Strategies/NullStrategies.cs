/*
 * Fills the place of a strategy with empty methods, one class for each kind of gesture, so that a
 * caller can run it without first asking whether there is an answer. Nothing is passed on from
 * here.
 */
namespace Mabbo.Touchables;

// For the gestures to which a thing has no answer.

public class NullTapStrategy : AbstractTappingStrategy
{
    public override void Execute() { }
}

public class NullTouchStrategy : AbstractTouchStrategy
{
    public override void Begin() { }
    public override void End() { }
}

public class NullDragStrategy : AbstractDraggingStrategy
{
    public override void Begin(Finger finger) { }
    public override void Execute(Finger finger) { }
    public override void End(Finger finger) { }
}

public class NullSwipeStrategy : AbstractSwipeStrategy
{
    public override void Execute(float distance) { }
}
