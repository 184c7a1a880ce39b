namespace Mabbo.Tottle;

// A scene may want something else of a figure that hangs from a finger, falls or jumps, or take it off its seat. Afterwards it must not stay up there.
public partial class MabboTottle
{
    private const float patience = .5f;

    private bool isLeftInAir;
    private Vector3 hangsAt;
    private float hangTime;

    /// <summary>Somebody has thrown it: it flies on by itself, and knows where it will come down.</summary>
    public virtual bool IsFlung => false;

    private bool IsFlying => IsFlight(currentState);

    private static bool IsFlight(ITottleState? state) => state is DraggingState or FallingState or JumpingState or AbstractBalloonState;

    private void NoteFlight(ITottleState? next, bool isOwnEnd)
    {
        if (IsFlight(next)) isLeftInAir = false;
        else if (!isOwnEnd && IsFlying) isLeftInAir = IsInAir;
    }

    /// <summary>Unless somebody moves it, it falls as soon as it has nothing else to do.</summary>
    private void FallIfLeftInAir()
    {
        if (!isLeftInAir) return;
        hangTime = IsIdle && !IsDragging && hangsAt == Transform.Position ? hangTime + Time.StepSeconds : 0;
        hangsAt = Transform.Position;
        if (hangTime < patience) return;
        isLeftInAir = false;
        if (IsInAir) TrySetState(new FallingState(Motion.LookRotation(-Vector3.UnitZ)));
    }
}
