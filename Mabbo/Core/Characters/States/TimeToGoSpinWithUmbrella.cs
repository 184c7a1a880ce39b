/*
 * Moves and turns the figure itself in each update, while the base class handles completion. The
 * caller gives the duration, and floatSpeed acts as an acceleration: negative values sink,
 * positive ones rise. A drag ends the spin early.
 */
namespace Mabbo.Tottle.States;

/// <summary>Spins under an open umbrella, slower and slower, while it sinks or is carried up.</summary>
public class TimeToGoSpinWithUmbrella : AbstractPlayThroughState
{
    private const float baseRotationMultiplier = 540;

    private readonly float g;
    private float yVelocity;

    public TimeToGoSpinWithUmbrella(ITottleState nextState, float duration, float floatSpeed, Action? doOnComplete = null, Action? doAlways = null)
        : base(nextState, doOnComplete, doAlways) => (this.duration, g) = (duration, floatSpeed);

    protected override void HandleEnter()
    {
        tottle.PushExpression(HumanExpression.Laughing, 2, overwritePreviousExpressions: true);
        tottle.CanLookAround = false;
        animator.IsIdle = true;
    }

    protected override void HandleUpdate(float deltaTime)
    {
        var body = tottle.Transform;
        // Speed adds up: with g at -2 the figure sinks at 2 units per second after one second.
        yVelocity += g * deltaTime;
        var goal = body.Position.Add(y: yVelocity * deltaTime);
        // Stops the fall at the ground, though yVelocity goes on growing.
        goal.Y = MathF.Max(goal.Y, tottle.GroundLevel);
        // Slows evenly: 540 degrees per second at the start, 270 at half time, 0 at the end.
        float degreesPerSecond = baseRotationMultiplier * (1 - currentTime / duration);
        var turned = body.EulerAngles.Add(y: degreesPerSecond * deltaTime);
        var (position, rotation) = tottle.ModifyDragPositionAndRotation(goal, Motion.Euler(turned));
        body.SetPlace(position, rotation);

        base.HandleUpdate(deltaTime);
    }

    protected override void HandleExit()
    {
        animator.IsSitting = false;
        base.HandleExit();
    }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();
}
