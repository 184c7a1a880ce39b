/*
 * Hands a gesture call on to whatever was assigned as the upper strategy, which may be the
 * strategy itself or another decorator. The bases differ in the gesture interface they serve; a
 * subclass overrides a call, does its own part and calls base to pass it upwards.
 * AssignUpperStrategy has to come before the first gesture, because without an upper strategy a
 * call ends here with no effect and no error.
 */
namespace Mabbo.Touchables.Decorators;

/// <summary>Stands beside a strategy on the same thing and adds an effect to it. Calls come from the last decorator up to the strategy.</summary>
public interface IStrategyDecorator<in T>
{
    void AssignUpperStrategy(T strategy);
}

public abstract class TapStrategyDecorator : Component, ITappingStrategy, IStrategyDecorator<ITappingStrategy>
{
    private ITappingStrategy? upperStrategy;

    public void AssignUpperStrategy(ITappingStrategy strategy) => upperStrategy = strategy;
    /// <summary>
    /// An override that leaves out base.Execute() cuts off everything above it, the main strategy
    /// included.
    /// </summary>
    public virtual void Execute() => upperStrategy?.Execute();
}

public abstract class TouchStrategyDecorator : Component, ITouchStrategy, IStrategyDecorator<ITouchStrategy>
{
    private ITouchStrategy? upperStrategy;

    public void AssignUpperStrategy(ITouchStrategy strategy) => upperStrategy = strategy;
    public virtual void Begin() => upperStrategy?.Begin();
    public virtual void End() => upperStrategy?.End();
}

/// <summary>
/// Does the same as TouchStrategyDecorator but is a type of its own, so that a search by type keeps
/// effects for long presses apart from those for touches.
/// </summary>
public abstract class LongPressStrategyDecorator : Component, ITouchStrategy, IStrategyDecorator<ITouchStrategy>
{
    private ITouchStrategy? upperStrategy;

    public void AssignUpperStrategy(ITouchStrategy strategy) => upperStrategy = strategy;
    public virtual void Begin() => upperStrategy?.Begin();
    public virtual void End() => upperStrategy?.End();
}

public abstract class DraggingStrategyDecorator : Component, IDraggingStrategy, IStrategyDecorator<IDraggingStrategy>
{
    private IDraggingStrategy? upperStrategy;

    public void AssignUpperStrategy(IDraggingStrategy strategy) => upperStrategy = strategy;
    public virtual void Begin(Finger finger) => upperStrategy?.Begin(finger);
    public virtual void Execute(Finger finger) => upperStrategy?.Execute(finger);
    public virtual void End(Finger finger) => upperStrategy?.End(finger);
}

public abstract class SwipeStrategyDecorator : Component, ISwipeStrategy, IStrategyDecorator<ISwipeStrategy>
{
    private ISwipeStrategy? upperStrategy;

    public void AssignUpperStrategy(ISwipeStrategy strategy) => upperStrategy = strategy;
    public virtual void Execute(float distance) => upperStrategy?.Execute(distance);
}
