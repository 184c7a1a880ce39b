namespace Mabbo.Tottle.States;

/// <summary>What a figure plays once, and what it does with its head meanwhile.</summary>
/// <param name="Name">The clip that says how long it lasts.</param>
/// <param name="Trigger">What starts it.</param>
/// <param name="Sitting">The clip for a figure that sits, where it has one of its own.</param>
/// <param name="LooksAround">Null leaves the head to what it was doing.</param>
public sealed record StateClip(string Name, string? Trigger, string? Sitting = null, bool? LooksAround = null)
{
    /// <summary>The figure's animator no longer counts it as idle.</summary>
    public bool EndsIdling { get; init; }

    /// <summary>The clip moves the head itself; afterwards the figure looks about again.</summary>
    public bool MovesHead { get; init; }

    /// <summary>Goes on to its end even if the child pulls at the figure.</summary>
    public bool IgnoresDrag { get; init; }

    /// <summary>The trigger is forgotten after this time, if nothing took it.</summary>
    public float? ResetAfter { get; init; }
}

/// <summary>Plays one clip and goes on.</summary>
public abstract class AbstractClipState(StateClip clip, ITottleState? nextState, Action? doOnComplete, Action? doAlways)
    : AbstractPlayThroughState(nextState, doOnComplete, doAlways)
{
    private const int headLayer = AnimationId.HeadRotationLayerWeight;

    protected override void HandleEnter()
    {
        duration = DurationOf(clip.Sitting != null && animator.IsSitting ? clip.Sitting : clip.Name);
        if (clip.EndsIdling) animator.IsIdle = false;
        if (clip.MovesHead) animator.SetLayerWeight(headLayer, 0);
        if (clip.LooksAround is { } looks) tottle.CanLookAround = looks;
        if (clip.Trigger != null) animator.SetTrigger(Animator.Id(clip.Trigger), clip.ResetAfter != null, clip.ResetAfter ?? 0);
    }

    protected override void HandleUpdate(float deltaTime)
    {
        base.HandleUpdate(deltaTime);
        // A finger that has pulled all the while has not been forgotten.
        if (clip.IgnoresDrag && didComplete && input.IsDragging) returnState = tottle.NewDraggingState();
    }

    protected override void HandleExit()
    {
        if (clip.MovesHead)
        {
            tottle.CanLookAround = true;
            animator.SetLayerWeight(headLayer, 1);
        }
        base.HandleExit();
    }

    public override void HandleDragBegin(Finger? touchData)
    {
        if (!clip.IgnoresDrag) returnState = tottle.NewDraggingState();
    }

    /// <summary>What it needs for that is gone: the body stops too, instead of going on with empty hands.</summary>
    protected void BreakOff()
    {
        returnState = nextState;
        animator.BreakOff();
    }
}
