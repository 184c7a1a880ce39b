namespace Quillamar.StateMachine;

/// <summary>One mode of a thing: what happens at its beginning, in each step and at its end.</summary>
public class BehaviourState(Action? enter = null, Action? loop = null, Action? exit = null)
{
    public virtual void EnterState() => enter?.Invoke();
    public virtual void ExitState() => exit?.Invoke();
    public virtual void Update() => loop?.Invoke();
}

/// <summary>A mode that has something to do with somebody.</summary>
public class BehaviourState<T>(Action? enter = null, Action? loop = null, Action? exit = null) : BehaviourState(enter, loop, exit)
{
    public T? target;
}

/// <summary>For things with a few simple modes, one at a time.</summary>
public class StateMachine : Component
{
    public BehaviourState? CurrentState { get; private set; }

    public virtual void ChangeState(BehaviourState newState)
    {
        if (newState == CurrentState) return;
        CurrentState?.ExitState();
        CurrentState = newState;
        newState.EnterState();
    }

    protected override void Update() => CurrentState?.Update();
}
