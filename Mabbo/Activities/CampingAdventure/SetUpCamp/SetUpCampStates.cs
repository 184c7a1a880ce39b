/*
 * Drives two performances of a tottle. The dance has an empty update and so no end of its own: it
 * lasts until another state takes over. The toss takes its length from a clip and moves the prop
 * in code above the hand that holds it.
 */
namespace Mabbo.CampingAdventure;

/// <summary>Dances until something else comes up.</summary>
public class SetUpCampDanceState : AbstractTottleState
{
    private static readonly int dance = Animator.Id("Dance");

    protected override void HandleEnter()
    {
        animator.SetBool(dance, true);
        animator.IsIdle = false;
    }

    protected override void HandleUpdate(float deltaTime) { }

    protected override void HandleExit()
    {
        animator.SetBool(dance, false);
        animator.IsIdle = true;
    }

    /// <summary>Laughs out loud and dances on, unless the tap has given it something to do.</summary>
    protected override void HandleTap(Finger? touchData)
    {
        if (tottle.CurrentState == this) animator.SetTrigger(AnimationId.LaughTrigger);
    }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();
}

/// <summary>Throws what it holds high up, and has it again.</summary>
public class SetUpCampTossAndCatchPropAnimationState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractPlayThroughState(nextState, doOnComplete, doAlways)
{
    private const float height = 2.3f;
    private static readonly int throwSmallTrigger = Animator.Id("TossAndCatch");

    /// <summary>Unless somebody says so, the first thing in its hands.</summary>
    public BaseProp? thrown;

    protected override void HandleEnter()
    {
        duration = DurationOf("Toss-And-Catch");
        animator.IsIdle = false;
        animator.SetTrigger(throwSmallTrigger);
        // A prop set beforehand wins; with empty hands this stays null and no prop is moved.
        thrown ??= tottle.HeldProps.OfType<BaseProp>().FirstOrDefault();
    }

    protected override void HandleUpdate(float deltaTime)
    {
        base.HandleUpdate(deltaTime);
        if (thrown is not { AttachPoint: PropHoldPoint hand, IsDragging: false }) return;
        // Share of the flight, 0 until the release and 1 from the catch on. The arc below gives
        // 2.3 * 4 * .25 * .75 = 1.725 at a quarter, 2.3 at half and 0 at both ends.
        float way = Math.Clamp((currentTime / duration - CampClips.LETS_GO) / (CampClips.CATCHES - CampClips.LETS_GO), 0, 1);
        thrown.Transform.SetPlace(hand.Transform.Position.Add(y: height * 4 * way * (1 - way)), hand.Transform.Rotation * Motion.Euler(360 * way, 0, 0));
    }

    protected override void HandleExit()
    {
        // Leaving in mid-flight would strand the prop in the air, so it returns to the hand,
        // unless it is dragged or no longer held.
        if (thrown is { AttachPoint: PropHoldPoint hand, IsDragging: false }) thrown.Transform.SetPlace(hand.Transform.Position, hand.Transform.Rotation);
        base.HandleExit();
    }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();
}
