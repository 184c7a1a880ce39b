/*
 * Keeps a queue of actions for each agent and, in each Update, starts or advances the one at its
 * head. Enqueue hooks End to the action's two events, so an action that finishes or fails normally
 * leaves the queue while its own call is still running, and the service's listeners hear of it
 * then. Update itself takes away the heads that End has not removed.
 */
using Quillamar.Events;

namespace Quillamar.ActionManagement;

/// <summary>Whoever acts.</summary>
public interface IActionAgent
{
    bool IsValid { get; }
}

public interface IActionManagementService
{
    void Enqueue(IActionAgent agent, IAction action);
    void SetAction(IActionAgent agent, IAction action);
    int Count(IActionAgent agent);
    IEventRegister<IActionAgent, IAction> FinishedAction { get; }
    IEventRegister<IActionAgent, IAction> FailedAction { get; }
}

/// <summary>Lets each agent do one thing after the other.</summary>
public class ActionManagementService : IActionManagementService, IUpdatable
{
    private readonly OrderedDictionary<IActionAgent, Queue<IAction>> enqueuedActions = [];
    private readonly EventSlot<IActionAgent, IAction> finishedAction = new(), failureAction = new();

    public virtual void Enqueue(IActionAgent agent, IAction action)
    {
        if (!enqueuedActions.TryGetValue(agent, out var queue)) enqueuedActions[agent] = queue = new();
        action.Finished.AddListener(() => End(agent, action, finishedAction));
        action.Failed.AddListener(() => End(agent, action, failureAction));
        queue.Enqueue(action);
    }

    /// <summary>Replaces all that waits. What is being done ends at once, or, if it may not be cancelled, first.</summary>
    public virtual void SetAction(IActionAgent agent, IAction action)
    {
        if (enqueuedActions.TryGetValue(agent, out var queue) && queue.TryPeek(out var head))
        {
            // Emptied before Cancel, so that whatever runs during the cancelling finds nothing
            // waiting. With A, B and C queued, SetAction(D) leaves only D if A can be cancelled,
            // otherwise A and then D.
            queue.Clear();
            if (head.CanCancel) head.Cancel(false);
            else queue.Enqueue(head);
        }
        Enqueue(agent, action);
    }

    public virtual int Count(IActionAgent agent) => enqueuedActions.TryGetValue(agent, out var queue) ? queue.Count : 0;

    public virtual IEventRegister<IActionAgent, IAction> FinishedAction => finishedAction;
    public virtual IEventRegister<IActionAgent, IAction> FailedAction => failureAction;

    public virtual void Update()
    {
        // Whoever is told of an end may send new agents.
        foreach (var (agent, queue) in enqueuedActions.ToArray())
        {
            if (!queue.TryPeek(out var head)) continue;
            if (!agent.IsValid)
            {
                queue.Clear();
                head.Cancel(true);
                continue;
            }
            if (head.State == ActionState.Idle) head.Start();
            else if (head.State == ActionState.InProgress) head.Update();
            // Nobody else takes away what has cancelled itself, or ended while it still waited.
            if (head.State is not (ActionState.Idle or ActionState.InProgress) && queue.TryPeek(out var still) && still == head) queue.Dequeue();
        }
    }

    private void End(IActionAgent agent, IAction action, EventSlot<IActionAgent, IAction> slot)
    {
        // The lookup needs no check: Enqueue made the entry, and emptied queues stay listed. The
        // action goes before the trigger, so a listener that reads Count when A of A and B has
        // ended gets 1, and one that calls SetAction meets B as the head.
        if (enqueuedActions[agent].TryPeek(out var head) && head == action) enqueuedActions[agent].Dequeue();
        slot.Trigger(agent, action);
    }
}
