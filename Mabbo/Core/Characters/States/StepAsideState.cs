namespace Mabbo.Tottle.States;

/// <summary>Takes a few steps and turns back to the child. It has time for everything meanwhile: whoever wants something of it need not wait.</summary>
public class StepAsideState(Vector3 goal) : IdleState
{
    private const float turnRate = 8;
    private const float closeEnough = 3;
    /// <summary>Seconds: whom the ground or others keep from his goal, so that he comes no farther than a bit, stays as he is.</summary>
    private const float longest = 6, patience = .5f, bit = .15f, exactly = .001f;

    private float time, stuck;
    private Vector3 lastPlace;
    private Footpath path = null!;

    public Vector3 Goal => goal;

    protected override void HandleEnter()
    {
        path = new(tottle);
        base.HandleEnter();
        animator.IsIdle = false;
        animator.WalkingSpeed = AbstractWalkingState.WALK_SPEED / 2;
        tottle.CanLookAround = false;
    }

    protected override void HandleUpdate(float deltaTime)
    {
        var body = tottle.Transform;
        time += deltaTime;
        // On ground that moves along nobody stands exactly there.
        bool isThere = Vector3.Distance(body.Position, goal) < exactly;
        if (isThere || Vector3.Distance(body.Position, lastPlace) > bit) (lastPlace, stuck) = (body.Position, 0);
        else stuck += deltaTime;
        if (tottle.IsAttached || stuck > patience || time > longest)
        {
            returnState = tottle.IsAttached ? new IdleState()
                : tottle.IsHoldingProp ? new TurnToObjectWhileHoldingState(Camera.Main) : new TurnToObjectState(Camera.Main);
            return;
        }
        var next = isThere ? goal : path.NextTowards(goal);
        var towards = ((isThere ? Camera.Main.Transform.Position : next) - body.Position) with { Y = 0 };
        body.Position = path.SlideAlongOthers(body.Position, Motion.MoveTowards(body.Position, next, AbstractWalkingState.WALK_SPEED * deltaTime), goal);
        if (isThere) animator.WalkingSpeed = 0;

        var heading = towards == Vector3.Zero ? body.Rotation : Motion.LookRotation(towards);
        body.Rotation = Quaternion.Slerp(body.Rotation, heading, MathF.Min(1, turnRate * deltaTime));
        if (isThere && Motion.Angle(body.Rotation, heading) < closeEnough) returnState = new IdleState();
    }

    protected override void HandleExit()
    {
        animator.WalkingSpeed = 0;
        tottle.CanLookAround = true;
        AnswerToChild();
        base.HandleExit();
    }
}
