using Quillamar.Events;

namespace Quillamar.ActionManagement;

public enum ActionState { Idle, InProgress, Success, Failure, Cancelled }

/// <summary>Something that takes its time and ends well, badly or early.</summary>
public interface IAction : IUpdatable
{
    ActionState State { get; }
    bool CanCancel { get; }
    IEventRegister Finished { get; }
    IEventRegister Failed { get; }
    IEventRegister<bool> Cancelled { get; }
    void Start();
    void Cancel(bool forceCancel);
}

/// <summary>What all actions have in common: their state and how they tell their end.</summary>
public abstract class BaseAction(bool canCancel) : IAction
{
    private readonly EventSlot<bool> cancelled = new();
    private readonly EventSlot finished = new(), failed = new();

    public virtual ActionState State { get; protected set; }
    public virtual bool CanCancel => canCancel;
    public virtual IEventRegister Finished => finished;
    public virtual IEventRegister Failed => failed;
    public virtual IEventRegister<bool> Cancelled => cancelled;

    public abstract void Start();
    public abstract void Update();

    public virtual void Cancel(bool forceCancel)
    {
        if (CanCancel || forceCancel) cancelled.Trigger();
    }

    /// <summary>Takes on a state; an end is told.</summary>
    protected void Become(ActionState state)
    {
        State = state;
        if (state == ActionState.Success) finished.Trigger();
        else if (state == ActionState.Failure) failed.Trigger();
        else if (state == ActionState.Cancelled) cancelled.Trigger();
    }
}

/// <summary>An action told by two callbacks: one for its beginning, one for each step, which says how it stands.</summary>
public class Action(System.Action? start, Func<ActionState> update, bool canCancel) : BaseAction(canCancel)
{
    public override void Start()
    {
        State = ActionState.InProgress;
        start?.Invoke();
    }

    public override void Update() => Become(update());
}

/// <summary>An action written as a class of its own.</summary>
public abstract class CustomAction : IAction
{
    private readonly Action action;

    protected CustomAction(bool canCancel) => action = new(CustomStart, CustomUpdate, canCancel);

    public virtual ActionState State => action.State;
    public virtual bool CanCancel => action.CanCancel;
    public virtual IEventRegister Finished => action.Finished;
    public virtual IEventRegister Failed => action.Failed;
    public virtual IEventRegister<bool> Cancelled => action.Cancelled;

    public virtual void Start() => action.Start();
    public virtual void Cancel(bool forceCancel) => action.Cancel(forceCancel);
    public virtual void Update() => action.Update();

    protected abstract void CustomStart();
    protected abstract ActionState CustomUpdate();
}
