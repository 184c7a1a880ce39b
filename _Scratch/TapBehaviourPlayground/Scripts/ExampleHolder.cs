/*
 * Shows how a figure gets its own reaction to one kind of prop. ExampleMabboTottle registers
 * ExampleHolder, which listens to the prop while it is held; a tap on prop or figure leads to
 * Play, which enters ExampleAnimationState for a second.
 */
namespace Mabbo.Scratch;

/// <summary>How a figure learns to do something with one kind of thing in its hand.</summary>
public sealed class ExampleBaseProp : BaseProp;

public sealed class ExampleMabboTottle : MabboTottle
{
    protected override void AddPropHolderComponents() => propHolderFactory.AddPropHolderComponent(new ExampleHolder());
}

public sealed class ExampleHolder : AbstractPropHolder
{
    private bool isDoingAnimation;

    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject is ExampleBaseProp;

    public override void HandlePropHeld() => prop!.OnTap += HandlePropTapped;
    public override void HandlePropReleased() => prop!.OnTap -= HandlePropTapped;
    /// <summary>
    /// While the state runs, a further tap counts as handled but does not start it again.
    /// </summary>
    public override bool DidPerformTapReaction() => isDoingAnimation || Play();

    private void HandlePropTapped(ITouchable touchable) => Play();

    private bool Play()
    {
        isDoingAnimation = TryEnter(new ExampleAnimationState(new IdleState(), doAlways: () =>
        {
            isDoingAnimation = false;
            prop!.IsTouchable = true;
        }));
        // Only if the state was entered; doAlways makes the prop touchable again, and nothing else
        // here would.
        if (isDoingAnimation) prop!.IsTouchable = false;
        return isDoingAnimation;
    }
}

/// <summary>Takes a second in which nothing is seen.</summary>
public sealed class ExampleAnimationState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractPlayThroughState(nextState, doOnComplete, doAlways)
{
    protected override void HandleEnter()
    {
        ColorLogger.Log("In Example Animation State", ColorLogger.Color.Yellow);
        duration = 1;
    }
}
