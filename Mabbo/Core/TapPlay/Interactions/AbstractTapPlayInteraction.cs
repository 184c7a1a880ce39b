namespace Mabbo.Input;

/// <summary>What somebody does with the thing once he is there.</summary>
public abstract class AbstractTapPlayInteraction : Component
{
    public abstract void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle);
}

/// <summary>It was enough to come.</summary>
public class EmptyInteraction : AbstractTapPlayInteraction
{
    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) { }
}

/// <summary>Turns to the child.</summary>
public class TurnToCameraInteraction : AbstractTapPlayInteraction
{
    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) =>
        tottle.Tottle.WhenIdle(() => tottle.Tottle.TurnTo(Camera.Main));
}
