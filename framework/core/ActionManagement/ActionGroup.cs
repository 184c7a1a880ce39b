namespace Quillamar.ActionManagement;

/// <summary>All at once; done when none is at work any more.</summary>
public class ActionGroup(bool canCancel, params IAction[] actions) : BaseAction(canCancel)
{
    protected readonly IAction[] actions = actions;

    public override void Start()
    {
        foreach (var action in actions) action.Start();
        State = ActionState.InProgress;
    }

    public override void Update()
    {
        foreach (var action in actions) action.Update();
        // A chosen child may have ended it meanwhile.
        if (State == ActionState.InProgress && !actions.Any(action => action.State == ActionState.InProgress)) Become(ActionState.Success);
    }

    public override void Cancel(bool forceCancel)
    {
        if (!CanCancel && !forceCancel) return;
        State = ActionState.Cancelled;
        foreach (var action in actions) action.Cancel(forceCancel);
        base.Cancel(forceCancel);
    }
}

/// <summary>All at once; the chosen one decides when it is over, and how.</summary>
public class PriotisedActionGroup : ActionGroup
{
    public PriotisedActionGroup(bool canCancel, params IAction[] actions) : this(canCancel, 0, actions) { }

    public PriotisedActionGroup(bool canCancel, int priorityIndex, params IAction[] actions) : base(canCancel, actions)
    {
        actions[priorityIndex].Finished.AddListener(() => Become(ActionState.Success));
        actions[priorityIndex].Failed.AddListener(() => Become(ActionState.Failure));
    }
}
