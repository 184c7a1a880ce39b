/*
 * Carries the figure to a target along a Flight, or lets it hop where it stands. The entry decides
 * which by whether there is a target, and the update follows that choice by whether a flight was
 * made.
 */
namespace Mabbo.Tottle.States;

/// <summary>Hops to something, or on the spot for as long as its clip lasts.</summary>
public class HoppingState : AbstractPlayThroughState
{
    private readonly Transform? target;
    private readonly float jumpMultiplier;
    private Flight? flight;

    public HoppingState(ITottleState nextState, Transform? target, float duration, float jumpMultiplier = 1, Action? doOnComplete = null,
        Action? doAlways = null)
        : base(nextState, doOnComplete, doAlways) => (this.target, this.duration, this.jumpMultiplier) = (target, duration, jumpMultiplier);

    protected override void HandleEnter()
    {
        // Without a target the duration given to the constructor is overwritten. With one, the
        // goal is where the target stands now; it is not followed if it moves.
        if (target == null) duration = DurationOf("Hopping");
        else flight = new(tottle.Transform, target.Position, duration, Utils.JumpCurve, jumpMultiplier, crouch: Flight.CrouchOf(animator, "Hopping"));
        animator.Hop();
    }

    protected override void HandleUpdate(float deltaTime)
    {
        // A flight lasts for its crouch and the duration together: with a clip of 1 second and a
        // duration of .5 it lands after .7 seconds.
        if (flight == null) base.HandleUpdate(deltaTime);
        else if (flight.Advance(deltaTime)) Complete();
    }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();
}
