/*
 * Turns the gestures of AbstractTouchable into calls on strategies. For each gesture there is a
 * main strategy and a top one: Awake runs Chain to link the decorators found beside the main
 * strategy, and the Handle methods then call the top, from where the call travels back to the main
 * one. The Change methods replace both together, so the two must not be set apart. The public
 * strategy fields have to be filled before Awake, since Chain throws without a strategy.
 */
using Mabbo.Touchables.Decorators;

namespace Mabbo.Touchables;

/// <summary>
/// A thing whose answers are put together in its set: for each gesture a strategy, and beside that, on the same thing, the effects
/// that decorate it.
/// </summary>
public class StrategyTouchable : AbstractTouchable
{
    /// <summary>Only answers taps.</summary>
    public static StrategyTouchable ForTaps(Parts parts, AbstractTappingStrategy strategy) => parts.With<StrategyTouchable>(touchable =>
    {
        touchable.tappingStrategy = strategy;
        // One null strategy serves touches and long presses alike. The gestures that are not
        // wanted still need a strategy, because Chain does not accept null.
        touchable.touchStrategy = touchable.longPressStrategy = parts.With<NullTouchStrategy>();
        touchable.draggingStrategy = parts.With<NullDragStrategy>();
        touchable.swipeStrategy = parts.With<NullSwipeStrategy>();
    });

    /// <summary>
    /// Setting one of these after Awake does not change what a gesture calls, as the top strategy
    /// still leads to the old one; the Change methods keep both in step.
    /// </summary>
    public AbstractTappingStrategy tappingStrategy;
    public AbstractTouchStrategy touchStrategy;
    public AbstractTouchStrategy longPressStrategy;
    public AbstractDraggingStrategy draggingStrategy;
    public AbstractSwipeStrategy swipeStrategy;

    private ITappingStrategy topTapStrategy;
    private ITouchStrategy topTouchStrategy, topLongPressStrategy;
    private IDraggingStrategy topDragStrategy;
    private ISwipeStrategy topSwipeStrategy;

    protected override void Awake()
    {
        topTapStrategy = Chain<ITappingStrategy, TapStrategyDecorator>(tappingStrategy);
        topTouchStrategy = Chain<ITouchStrategy, TouchStrategyDecorator>(touchStrategy);
        topLongPressStrategy = Chain<ITouchStrategy, LongPressStrategyDecorator>(longPressStrategy);
        topDragStrategy = Chain<IDraggingStrategy, DraggingStrategyDecorator>(draggingStrategy);
        topSwipeStrategy = Chain<ISwipeStrategy, SwipeStrategyDecorator>(swipeStrategy);
        base.Awake();
        // Looks at the top, not at the main strategy: a long press decorator over a
        // NullTouchStrategy still has something to do, so the thing stays long-pressable.
        if (topLongPressStrategy is NullTouchStrategy) IsLongPressable = false;
    }

    /// <summary>
    /// Null until Awake has run. Calling the top runs the decorators as well.
    /// </summary>
    public ITappingStrategy GetTopTapStrategy() => topTapStrategy;
    // These wait for their first user.
    public ITouchStrategy GetTopTouchStrategy() => topTouchStrategy;
    public ITouchStrategy GetTopLongPressStrategy() => topLongPressStrategy;
    public IDraggingStrategy GetTopDragStrategy() => topDragStrategy;
    public ISwipeStrategy GetTopSwipeStrategy() => topSwipeStrategy;

    /// <summary>
    /// The main strategy by itself: calling it leaves out the effects of its decorators.
    /// </summary>
    public ITappingStrategy GetMainTapStrategy() => tappingStrategy;
    // These wait for their first user.
    public ITouchStrategy GetMainTouchStrategy() => touchStrategy;
    public ITouchStrategy GetMainLongPressStrategy() => longPressStrategy;
    public IDraggingStrategy GetMainDragStrategy() => draggingStrategy;
    public ISwipeStrategy GetMainSwipeStrategy() => swipeStrategy;

    // A new strategy brings its own decorators; without one the old stays.

    // Waits for its first user.
    public void ChangeTapStrategy(AbstractTappingStrategy? strategy)
    {
        // The assignment inside the argument replaces the main strategy before Chain looks at it.
        // Decorators are searched on the thing that the new strategy sits on, which need not be
        // this one.
        if (strategy.Exists()) topTapStrategy = Chain<ITappingStrategy, TapStrategyDecorator>(tappingStrategy = strategy);
    }

    // Waits for its first user.
    public void ChangeTouchStrategy(AbstractTouchStrategy? strategy)
    {
        if (strategy.Exists()) topTouchStrategy = Chain<ITouchStrategy, TouchStrategyDecorator>(touchStrategy = strategy);
    }

    // Waits for its first user.
    public void ChangeLongPressStrategy(AbstractTouchStrategy? strategy)
    {
        if (!strategy.Exists()) return;
        topLongPressStrategy = Chain<ITouchStrategy, LongPressStrategyDecorator>(longPressStrategy = strategy);
        // Set in both directions, unlike in Awake: a real strategy that follows a null one has to
        // switch long presses on again.
        IsLongPressable = topLongPressStrategy is not NullTouchStrategy;
    }

    // Waits for its first user.
    public void ChangeDragStrategy(AbstractDraggingStrategy? strategy)
    {
        if (strategy.Exists()) topDragStrategy = Chain<IDraggingStrategy, DraggingStrategyDecorator>(draggingStrategy = strategy);
    }

    // Waits for its first user.
    public void ChangeSwipeStrategy(AbstractSwipeStrategy? strategy)
    {
        if (strategy.Exists()) topSwipeStrategy = Chain<ISwipeStrategy, SwipeStrategyDecorator>(swipeStrategy = strategy);
    }

    protected override void HandleTap() => topTapStrategy.Execute();
    /// <summary>
    /// Touch strategies are not told which finger it was; in the same way the long press loses its
    /// duration and the swipe its kind further down.
    /// </summary>
    protected override void HandleTouchBegin(Finger finger) => topTouchStrategy.Begin();
    protected override void HandleTouchEnd(Finger finger) => topTouchStrategy.End();
    protected override bool HearsLongPress => true;
    protected override void HandleLongPressBegin() => topLongPressStrategy.Begin();
    protected override void HandleLongPressEnd(float duration) => topLongPressStrategy.End();
    protected override void HandleDragBegin(Finger finger) => topDragStrategy.Begin(finger);
    protected override void HandleDragUpdate(Finger finger) => topDragStrategy.Execute(finger);
    protected override void HandleDragEnd(Finger finger) => topDragStrategy.End(finger);
    protected override void HandleSwipe(float distance, MabboTouchInputType kind) => topSwipeStrategy.Execute(distance);

    /// <summary>Hangs each decorator beside the strategy on the one before it; the last is the first to be called.</summary>
    private static TStrategy Chain<TStrategy, TDecorator>(TStrategy main) where TStrategy : class
        where TDecorator : class, TStrategy, IStrategyDecorator<TStrategy>
    {
        // Fails for null as well as for a strategy that is no Component, because the decorators
        // are looked up through its Transform.
        if (main is not Component { Transform: { } thing }) throw new InvalidOperationException($"A strategy touchable needs a {typeof(TStrategy).Name}");
        var top = main;
        // With decorators A and B found in this order, A gets the main strategy, B gets A, and B
        // is returned: a call runs B, A, main. Without decorators the main strategy is its own
        // top. Chaining again overwrites the earlier links, so no decorator comes in twice.
        foreach (var decorator in thing.All<TDecorator>())
        {
            decorator.AssignUpperStrategy(top);
            top = decorator;
        }
        return top;
    }
}
