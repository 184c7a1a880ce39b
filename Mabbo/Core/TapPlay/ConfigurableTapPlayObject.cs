namespace Mabbo.Input;

/// <summary>Is choosy about whom it calls.</summary>
public class ConfigurableTapPlayObject : BaseTapPlayObject
{
    public AbstractTapAction? defaultTapAction;
    public bool mustBeIdle = true;
    public bool allowAttached = true;
    public bool allowHoldingProp = true;

    protected override void Awake()
    {
        base.Awake();
        defaultTapAction ??= tapAction;
    }

    // These wait for their first user.
    /// <summary>From now on somebody comes in another way.</summary>
    public void SetTapAction(AbstractTapAction action) => tapAction = action;
    public void UnsetTapAction() => tapAction = defaultTapAction!;

    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() => Nearest(PresentTottles.Where(tottle =>
        (!mustBeIdle || tottle.Tottle.IsIdle)
        && (allowAttached || !tottle.Tottle.IsAttached)
        && (allowHoldingProp || !tottle.Tottle.IsHoldingProp)
        && tottle.IsActionableState));
}
