namespace Mabbo.Tottle.States;

/// <summary>Under way on its own feet, until it has arrived or something else comes up.</summary>
public abstract class AbstractWalkingState(bool doRun, Action? doOnComplete, Action? doAlways) : AbstractTottleState
{
    public const float RUN_SPEED = 5, WALK_SPEED = 2;

    protected readonly float speed = doRun ? RUN_SPEED : WALK_SPEED;
    protected bool didComplete;
    private Footpath? path;

    /// <summary>What it goes to; whoever flees or strolls has no goal.</summary>
    public virtual Transform? GoesTo => null;
    /// <summary>So far before it the way ends.</summary>
    protected virtual float StopsBefore => 0;
    /// <summary>Where it will stand when it has arrived: it sits down on a seat from some steps away.</summary>
    public Vector3 LastPlace => !GoesTo.Exists() ? tottle.Transform.Position
        : GoesTo.Get<AttachPoint>() != null ? GoesTo.Position
        : Motion.MoveTowards(GoesTo.Position, tottle.Transform.Position, StopsBefore);

    protected Footpath Path => path ??= new(tottle);
    /// <summary>Beside whoever stands at its goal or has picked it up; a seat is kept for it, and whoever is the goal himself is met as asked.</summary>
    protected bool IsBesideGoal => GoesTo is { } goal && goal.Get<AttachPoint>() == null && (goal.Get<BaseProp>() != null || goal.InParents<MabboTottle>() == null)
        && Path.EndsBesideSomebodyAt(LastPlace, goal);

    protected void StartWalking()
    {
        animator.WalkingSpeed = speed / 2;
        tottle.CanLookAround = false;
    }

    protected void Arrive()
    {
        didComplete = true;
        returnState = new IdleState();
    }

    protected override void HandleExit()
    {
        animator.WalkingSpeed = 0;
        tottle.ResetNeck();
        tottle.CanLookAround = true;
        AnswerToChild();
        TellListeners(didComplete, doOnComplete, doAlways);
    }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();

    /// <summary>How far along the ground: a cushion on a high shelf is reached below it.</summary>
    protected float DistanceTo(Transform target) => Vector2.Distance(tottle.Transform.Position.XZ(), target.Position.XZ());
}

/// <summary>Lets a steering agent choose the way.</summary>
public abstract class AbstractSteeredState(AiAgent agent, AiAgent.SteeringBehavior behavior, bool doRun, Action? doOnComplete, Action? doAlways)
    : AbstractWalkingState(doRun, doOnComplete, doAlways)
{
    private const float patience = 3;
    private const float leastWay = .25f;

    protected readonly AiAgent agent = agent;
    private Vector3 lastPlace;
    private float waited;

    protected void StartSteering()
    {
        agent.ResetVelocityAndPosition(Vector3.Zero, tottle.Transform.Position);
        agent.Behavior = behavior;
        agent.MaxSpeed = speed;
        StartWalking();
        agent.Setup();
    }

    /// <summary>One step on its way. Whoever comes no farther for a while, because something is between it and its goal, gives up.</summary>
    protected void Steer(float deltaTime)
    {
        agent.UpdateBehavior();
        var place = tottle.Transform.Position;
        if (Vector3.Distance(place, lastPlace) > leastWay) (lastPlace, waited) = (place, 0);
        waited += deltaTime;
        if (waited > patience) returnState = new IdleState();
    }

    // A figure in another state is not steered any more, whatever its listeners do next.
    protected override void HandleExit()
    {
        agent.Behavior = AiAgent.SteeringBehavior.None;
        agent.SeekTarget = agent.FleeTarget = null;
        agent.Teardown();
        base.HandleExit();
    }
}
