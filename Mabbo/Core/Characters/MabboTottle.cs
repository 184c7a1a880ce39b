namespace Mabbo.Tottle;

/// <summary>
/// A toy figure. It answers taps and drags, sits wherever it is put, holds things, walks, jumps and rejoices.
/// It does one thing at a time: its state. Scenes ask it with its verbs, or wait until it is idle.
/// </summary>
public partial class MabboTottle : AbstractTouchable, IAttachable, IHoldTarget, IAttachTarget, IAttachPointCollection, IVisibilityChangeHandler, IFigureRole
{
    public BaseTottleAnimator animator;
    public TottleHead head;
    /// <summary>The part whose visibility counts for the whole figure.</summary>
    public Renderer visibilityRenderer;
    /// <summary>Animals have none.</summary>
    public TottleHumanFace? face;
    /// <summary>The height on which it stands.</summary>
    public float groundLevel;
    /// <summary>How high above the ground a finger must be for it to dangle.</summary>
    public float dragHangHeight = .5f;

    private readonly Queue<ITottleState?> laterStates = [];
    private ITottleState? currentState, nextState, refused;
    private bool isLeaving, hasFinished, isIdleForChild;

    private InChildsHand InHand => field ??= new(this);

    public event Action<MabboTottle, bool>? OnVisibilityChanged;

    public virtual ITottleState? CurrentState => currentState;
    /// <summary>Has time for everything. Before its first state it has not.</summary>
    public virtual bool IsIdle => currentState is IdleState || hasFinished || isIdleForChild && currentState is AbstractJoyState or TurnToObjectState;
    /// <summary>What it is about to do, while its old state ends.</summary>
    internal ITottleState? NextState => isLeaving ? nextState : null;
    /// <summary>It is idle, or merely rejoices: what a child wants of it now it can do.</summary>
    public bool HasTime => IsIdle || CurrentState is AbstractJoyState;
    public virtual bool IsInAir => Transform.Position.Y > groundLevel + .01f && !IsAttached;
    public virtual bool IsSitting => animator.IsSitting;
    public virtual bool IsVisible => visibilityRenderer.IsVisible;

    public TottleHead Head => head;
    public Transform HeadTransform => head.HeadTransform;
    public float GroundLevel { get => groundLevel; set => groundLevel = value; }
    public float DragHangHeight => dragHangHeight;
    public bool CanLookAround { get => head.CanLookAround; set => head.CanLookAround = value; }

    /// <summary>Nobody takes it out of the child's hand, unless he calls off the drag first. On a seat it may do what one does there.</summary>
    private bool HangsFromFinger => IsDragging && !IsAttached && currentState is DraggingState;

    /// <summary>The plane on which it follows a finger.</summary>
    public Plane DraggingPlane { get; set; }

    /// <summary>Set by a listener of <see cref="AbstractTouchable.OnTap"/> that has answered the tap itself.</summary>
    public bool IsTapHandled { get; set; }

    // It pricks up its ears instead.
    protected override bool GivesWay => false;

    protected override void Awake()
    {
        base.Awake();
        DraggingPlane = CreateDraggingPlane();
        AddPropHolderComponents();
        propHoldPoints = [.. AllInChildren<PropHoldPoint>()];
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
    }

    protected override void Start()
    {
        // Whoever made it may have given it something to do, or may be dragging it already.
        if (currentState == null) SetInitialState();
        if (IsDragging && IsIdle) TrySetState(NewDraggingState());
    }

    protected virtual void SetInitialState() => TrySetState(new IdleState());

    protected override void OnEnable() => ResumeWaiting();

    protected override void OnDestroy()
    {
        AttachPoint?.Forget(this);
        base.OnDestroy();
        propHolders.Clear();
    }

    protected override void Update()
    {
        // On a seat it sits among the others.
        if (HangsFromFinger) InHand.Come();
        else InHand.GoBack();
        FallIfLeftInAir();
        // Something else may have come first. A finger that still holds it takes it along as soon as it has time.
        if (IsDragging && currentState is IdleState) TrySetState(NewDraggingState());
        if (currentState?.Update(Time.StepSeconds) is not { } next || TrySetState(next, isOwnEnd: true)) return;
        // Whoever was put on a seat while getting up cannot turn there, and need not.
        if (next is TurnToObjectState && !IsDragging) TrySetState(new IdleState());
    }

    /// <summary>The only way in which it begins something else. A refusal is no error: nothing happens and nobody is told.</summary>
    public bool TrySetState(ITottleState? state) => TrySetState(state, isOwnEnd: false);

    private bool TrySetState(ITottleState? state, bool isOwnEnd)
    {
        // Whoever has finished something has time for what follows it: a cheer may end in laughter.
        hasFinished = isOwnEnd;
        bool canEnter = (isOwnEnd || !HangsFromFinger || state is DraggingState) && CanEnterState(state);
        hasFinished = false;
        if (!canEnter)
        {
            NoteRefusal(state);
            return false;
        }
        if (isLeaving)
        {
            // Somebody who hears that the old state ends wants something else. First comes what has ended it; and nothing takes a figure from the child's hand.
            if (nextState is DraggingState) return false;
            laterStates.Enqueue(state);
            return true;
        }

        ChangeTo(state, isOwnEnd);
        while (laterStates.TryDequeue(out var later)) ChangeTo(later, isOwnEnd: false);
        return true;
    }

    /// <summary>What a state offers as its successor again and again is said once.</summary>
    private void NoteRefusal(ITottleState? state)
    {
        if (state == refused || !Log.IsHeard) return;
        refused = state;
        Log.Note("refusal", $"{Name} refuses {state?.GetType().Name}, is {currentState?.GetType().Name ?? "nothing yet"}");
    }

    private void ChangeTo(ITottleState? state, bool isOwnEnd)
    {
        NoteFlight(state, isOwnEnd);
        (isLeaving, nextState) = (true, state);
        // In the child's hand it forgets what it was about to do, but not what others ask of it because it was interrupted.
        if (state is DraggingState)
        {
            StopDoing();
            ClearWhenIdleActions();
        }
        Log.Guard(() => currentState?.Exit(), this);
        isLeaving = false;
        currentState = state;
        Log.Note("state", $"{Name}: {state?.GetType().Name ?? "none"}");
        Get<FigureAnimator>()?.BusyHand = state == use.State ? use.Hand : HoldPosition.None;
        currentState?.Enter(this, TouchInput, animator);
    }

    /// <summary>What it may do now. The first rule that fits the state decides; whatever has none is allowed.</summary>
    protected virtual bool CanEnterState(ITottleState? state)
    {
        bool isFree = !IsSitting && !IsAttached && !IsDragging && !IsInAir;
        return state switch
        {
            JumpingState => !IsHoldingProp && !IsDragging && !IsInAir,
            DefaultSeekState or SeekState or WanderState => isFree,
            FleeState => isFree && currentState is not (JumpingState or DefaultSeekState or SeekState or WanderState or PlayingGuitarState or EatingState
                or DrinkingState),
            TurnToObjectState => isFree,
            FreakingState or LaughingState or WavingState => IsIdle && !IsHoldingProp && !IsDragging,
            SittingWavingState => IsIdle && IsSitting && !IsHoldingProp && !IsDragging,
            CheeringState or CelebratingState or FrettingState => IsIdle && !IsDragging && !IsHoldingTwoHandedProp,
            EatingState => !IsInAir && !IsDragging,
            // Whoever is carried high may drink there; whoever falls or leaps must land first.
            DrinkingState => !IsDragging && currentState is not (DraggingState or FallingState or JumpingState),
            _ => true,
        };
    }

    /// <summary>It feels a finger and looks at it.</summary>
    protected override void HandleTouchBegin(Finger finger)
    {
        // An answer counts for its own tap, also if that was on what the figure holds.
        IsTapHandled = false;
        Get<FigureAnimator>()?.IsPressed = true;
        head.LookAtFinger(finger);
    }

    protected override void HandleTouchEnd(Finger finger) => Get<FigureAnimator>()?.IsPressed = false;

    /// <summary>A tap that nobody has answered: what it holds may have an answer, else it laughs or waves.</summary>
    protected override void HandleTap()
    {
        bool didHandsReact = propHolders.DidPerformTapReaction();
        if (IsTapHandled || didHandsReact) IsTapHandled = false;
        else if (!animator.IsSitting && Dice.Value <= .4f) Laugh();
        else WaveAt();
    }

    /// <summary>Scenes in which it can be dragged nearer and farther answer with a <see cref="ZDraggingState"/>.</summary>
    public virtual ITottleState NewDraggingState() => new DraggingState();
    public virtual Quaternion GetInAirDragRotation() => Transform.Rotation;
    public virtual (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) => (position, rotation);
    protected virtual Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(Transform.Position);

    public virtual void HandleVisibilityChanged(bool isVisible) => OnVisibilityChanged?.Invoke(this, isVisible);

    public void SetTemporaryObjectOfInterest(Transform target, float timeOut, bool overrideCurrent) =>
        head.SetTemporaryObjectOfInterest(target, timeOut, overrideCurrent);
    public void ResetNeck() => head.ResetNeckRotations();

    public void PushExpression(Vector3 expression, float duration, bool overwritePreviousExpressions) =>
        face?.PushExpression(expression, duration, overwritePreviousExpressions);
    public void PopExpression() => face?.PopExpression();
    public void ClearExpressions() => face?.ClearExpressions();
}
