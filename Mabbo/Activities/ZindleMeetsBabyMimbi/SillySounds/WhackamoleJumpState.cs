namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Pops up if it was hidden, and ducks if it was up.</summary>
public class WhackamoleJumpState(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractPlayThroughState(nextState, doOnComplete, doAlways)
{
    /// <summary>Only those who play this game jump like that.</summary>
    internal static readonly int popsUpId = Animator.Id("IsPoppingUp");

    private static readonly int jumpTrigger = Animator.Id("Jump"), isVisibleId = SillySoundsWhackamoleTottle.isVisibleId;

    protected override void HandleEnter()
    {
        bool wasVisible = animator.GetBool(isVisibleId);
        animator.IsIdle = false;
        animator.SetTrigger(jumpTrigger);
        animator.SetBool(isVisibleId, !wasVisible);
        duration = DurationOf(wasVisible ? "WhackamolePopup" : "WhackamoleHide");
    }
}
