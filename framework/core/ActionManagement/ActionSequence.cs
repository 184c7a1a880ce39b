/*
 * Runs several actions as if they were one. The constructor listens to the end of each child; the
 * handlers then either move index on or end the whole line, and a later Update starts the child at
 * the new index. At least one action is needed, since the first is read without a check.
 */
namespace Quillamar.ActionManagement;

/// <summary>Actions of which one runs at a time.</summary>
public abstract class ActionLine : BaseAction
{
    protected readonly IAction[] actions;
    protected int index;

    protected ActionLine(bool canCancel, IAction[] actions) : base(canCancel)
    {
        this.actions = actions;
        foreach (var action in actions)
        {
            action.Finished.AddListener(HandleFinished);
            action.Failed.AddListener(HandleFailed);
        }
    }

    public override void Start()
    {
        index = 0;
        State = ActionState.InProgress;
    }

    public override void Update()
    {
        // Held in a variable, since the child may move index on during its call, and the check for
        // Cancelled must look at the child that has just run.
        var current = actions[index];
        if (current.State == ActionState.Idle) current.Start();
        else current.Update();
        // Nobody would ever go on from there.
        if (current.State == ActionState.Cancelled) Become(ActionState.Cancelled);
    }

    protected abstract void HandleFinished();
    protected abstract void HandleFailed();
}

/// <summary>One after the other; the first that fails ends it.</summary>
public class ActionSequence(bool canCancel, params IAction[] actions) : ActionLine(canCancel, actions)
{
    public override void Start()
    {
        // Comes first, because a child that ends within its own Start already moves index or the
        // state, which a later reset would undo.
        base.Start();
        actions[0].Start();
    }

    protected override void HandleFinished()
    {
        if (index == actions.Length - 1) Become(ActionState.Success);
        else index++;
    }

    protected override void HandleFailed() => Become(ActionState.Failure);
}

/// <summary>Tries one after the other until one succeeds.</summary>
public class ActionSelector(bool canCancel, params IAction[] actions) : ActionLine(canCancel, actions)
{
    protected override void HandleFinished() => Become(ActionState.Success);

    protected override void HandleFailed()
    {
        if (index == actions.Length - 1) Become(ActionState.Failure);
        else index++;
    }
}
