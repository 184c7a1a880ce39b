using Mabbo.AI;
using Mabbo.Tottle.AI;

namespace Mabbo.DayAtTheFair;

/// <summary>Has its face painted, and becomes what it is painted as: a tiger that chases the others, a dinosaur, a hopping fairy princess.</summary>
public partial class FacePaintingTottle : MabboTottle
{
    private const float excitedFor = 2.4f;

    /// <summary>Grown-ups laugh where children roll on the floor.</summary>
    public bool isAdult;
    /// <summary>Where it jumps to when it has to leave its seat.</summary>
    public Transform centerStage;
    /// <summary>Where it shows its painted face; nothing before it is painted.</summary>
    public AgentBounds? celebrationPlace;
    /// <summary>A finger drags it along this depth.</summary>
    public Transform? dragPlaneTransform;

    private Camera mainCamera = null!;
    private SteeredAiAgent aiAgent = null!;
    private TottleCollisionHandler collisionHandler = null!;
    private Transform sceneExit = null!;

    /// <summary>What it is painted as.</summary>
    public FacePaintStyle FacePaintStyle { get; private set; }
    public FacePaintingTottleFace? PaintyFace => face as FacePaintingTottleFace;
    public bool IsFacePainted => PaintyFace is { IsFacePainted: true };
    /// <summary>Looks into the mirror, and stays there until the child has finished.</summary>
    public bool IsBeingPainted { get; set; }

    public override void TakeBody(FigureBody body)
    {
        body.TakeFace<FacePaintingTottleFace>();
        base.TakeBody(body);
    }

    protected override void Awake()
    {
        base.Awake();
        (aiAgent, collisionHandler) = (Get<SteeredAiAgent>()!, Get<TottleCollisionHandler>()!);
        mainCamera = Camera.Main;
        sceneExit = Scene.Create($"{Name}_SceneExit", Transform.Position - Vector3.UnitX);
    }

    protected override Plane CreateDraggingPlane() =>
        dragPlaneTransform == null ? base.CreateDraggingPlane() : GeometryClasses.PlaneFacingViewer(dragPlaneTransform.Position);

    public void OverrideDraggingPlane(Transform plane)
    {
        dragPlaneTransform = plane;
        DraggingPlane = CreateDraggingPlane();
    }

    public void SetAgentBounds(AgentBounds? bounds) => aiAgent.Bounds = bounds;

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        LaughingState when isAdult && CurrentState is SeekState => true,
        RoflState => !IsAttached && !IsDragging,
        _ => base.CanEnterState(state),
    };

    public void SetFacePaintTexture(Picture texture, FacePaintStyle style)
    {
        FacePaintStyle = style;
        if (PaintyFace is not { } canvas) throw new InvalidOperationException("This tottle does not have a FacePaintingTottleFace component.");
        canvas.SetFacePaintTexture(texture);
    }

    /// <summary>Can hardly wait, for a moment.</summary>
    public void Excite(float delay) => StartRoutine(BeExcited(delay));

    private IEnumerator BeExcited(float delay)
    {
        yield return Wait.Seconds(delay);
        var excited = new ExcitedIdleState();
        WhenIdle(() => TrySetState(excited));
        yield return Wait.Seconds(excitedFor);
        if (CurrentState == excited) TrySetState(new IdleState());
    }

    /// <summary>Runs to where everybody sees its painted face, and looks at the child.</summary>
    public IEnumerator ShowItself()
    {
        if (celebrationPlace == null || IsRunningWild) yield break;
        SetAgentBounds(null);
        // Tapped or carried off on the way it would hide the chair. Whoever has been put there again stays.
        for (bool isThere = false; !isThere && !IsRunningWild;)
        {
            yield return Wait.NextStep;
            if (!IsIdle) continue;
            if (IsAttached) yield break;
            var way = this.SeekWithBuilder(celebrationPlace).SetStoppingDistance(.05f).DoRun(true);
            yield return way;
            isThere = way.IsComplete;
        }
        // Meanwhile all may have begun to chase each other.
        if (IsRunningWild) yield break;
        SetAgentBounds(celebrationPlace);
        yield return Wait.Until(() => IsIdle);
        yield return this.TurnToWithBuilder(mainCamera);
    }

    /// <summary>As whoever it is now; unless all are running wild by then.</summary>
    public void CelebratePainting() => WhenIdle(() =>
    {
        if (!IsRunningWild) TrySetState(new PaintedFaceAnimations.PaintedFaceCelebration(FacePaintStyle, new IdleState()));
    });

    /// <summary>Jumps off whatever it sits or stands on.</summary>
    public IEnumerator LeaveSeat(Transform to, float seconds)
    {
        while (IsAttached)
        {
            bool hasLanded = false;
            if (!IsBeingPainted && IsIdle && JumpTo(to, seconds, Utils.JumpCurve, doAlways: () => hasLanded = true))
            {
                Detach();
                yield return Wait.Until(() => hasLanded);
            }
            else yield return Wait.NextStep;
        }
    }
}
