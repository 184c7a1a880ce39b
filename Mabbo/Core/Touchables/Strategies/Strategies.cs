/*
 * Defines how a thing answers its gestures: taps and swipes are a single Execute, touches a Begin
 * and an End, drags have an Execute between the two. Each interface has an abstract component that
 * implements it, so that a concrete strategy can sit on a thing as a part.
 */
namespace Mabbo.Touchables;

public interface ITappingStrategy
{
    void Execute();
}

/// <summary>For touches and for long presses.</summary>
public interface ITouchStrategy
{
    void Begin();
    void End();
}

public interface IDraggingStrategy
{
    void Begin(Finger finger);
    /// <summary>
    /// Needs a Begin before it: SlideOnDragDecorator, for one, takes its bounds and starting point
    /// there.
    /// </summary>
    void Execute(Finger finger);
    void End(Finger finger);
}

public interface ISwipeStrategy
{
    /// <summary>
    /// Gets the distance alone, so a strategy cannot tell the direction from its argument.
    /// </summary>
    void Execute(float distance);
}

// What a thing does at last, after all decorations.

public abstract class AbstractTappingStrategy : Component, ITappingStrategy
{
    public abstract void Execute();
}

public abstract class AbstractTouchStrategy : Component, ITouchStrategy
{
    public abstract void Begin();
    public abstract void End();
}

public abstract class AbstractDraggingStrategy : Component, IDraggingStrategy
{
    public abstract void Begin(Finger finger);
    public abstract void Execute(Finger finger);
    public abstract void End(Finger finger);
}

public abstract class AbstractSwipeStrategy : Component, ISwipeStrategy
{
    public abstract void Execute(float distance);
}
