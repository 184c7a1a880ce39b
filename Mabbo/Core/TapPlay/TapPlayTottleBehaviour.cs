namespace Mabbo.Input;

/// <summary>Lets tapped toys call its figure, whenever that has time or soon will.</summary>
public class TapPlayTottleBehaviour : Component
{
    public MabboTottle Tottle => field ??= Get<MabboTottle>()!;

    public virtual bool IsActionableState => Tottle.HasTime || Tottle.CurrentState is TurnToObjectState;
}
