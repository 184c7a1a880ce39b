/*
 * Moves one half of the curtain by finger, by tap or along with its neighbour, and sways its
 * cloth. The two halves listen to each other: a drag is passed on step by step, an opening or
 * closing by its event. Both measure x from the open side in their own parent, so places pass
 * between them unconverted. Either a drag or the routine in moving drives the group, and so a drag
 * stops the routine first.
 */
namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// One half of the curtain. A child pulls it aside and the other half does the same; let go, both open, or fall shut again if they were hardly
/// moved. A tap draws them by itself. It moves along the x of its parent, from its open side to the middle; the other half's parent is turned round.
/// </summary>
[Order(10)]
public class StagePlayCurtain : AbstractTouchable
{
    private const float automaticallyOpenDistance = .6f, rotationSpeed = 5, maxDragRotationMultiplier = 2.15f, maxAnimationRotationMultiplier = 3.25f;
    private const float longestMove = 1.4f, shortestMove = .3f, settlingTime = 2;

    /// <summary>What moves.</summary>
    public Transform group;
    public float dragSmoothTime = .1f;
    /// <summary>The cloth, from the middle outwards. The first sways most.</summary>
    public List<Transform> curtainSections = [];
    /// <summary>
    /// Must be set before Awake, which subscribes to its events.
    /// </summary>
    public StagePlayCurtain neighbourCurtain;
    public Vector3 openPosition, closedPosition = new(3.45f, 0, 0);

    private Camera mainCam;
    private Plane dragPlane;
    private Vector3 dragOffset, dragVelocity;
    private Routine? moving;

    public event Action<Transform>? OnOpened;
    public event Action<Transform>? OnClosed;

    public bool IsOpen { get; private set; }
    /// <summary>Where the finger wants it.</summary>
    public Vector3 DraggingPosition { get; private set; }
    /// <summary>
    /// Start replaces this with the distance measured on the screen.
    /// </summary>
    public float MaxCurtainDragDistance { get; private set; } = 3.45f;
    /// <summary>1 when it is closed, less the further it is pulled aside.</summary>
    public float DragRatio => DraggingPosition.X / MaxCurtainDragDistance;

    /// <summary>It sways instead.</summary>
    protected override bool GivesWay => false;

    protected override void Awake()
    {
        base.Awake();
        neighbourCurtain.OnOpened += HandleNeighbourOpened;
        neighbourCurtain.OnClosed += HandleNeighbourClosed;
        neighbourCurtain.OnDragBegin += HandleNeighbourDragBegin;
        neighbourCurtain.OnDragUpdate += HandleNeighbourDragUpdate;
    }

    protected override void Start()
    {
        mainCam = Camera.Main;
        dragPlane = GeometryClasses.PlaneFacingViewer(Transform.Position);
        float middle = (Utils.ScreenLeftPosition(mainCam, Transform).X + Utils.ScreenRightPosition(mainCam, Transform).X) / 2;
        // The middle of the screen in the parent's own space. Its x must not be less than that of
        // openPosition, or the clamp in Confine throws.
        closedPosition = group.Parent!.ToLocal(Transform.Position with { X = middle });
        MaxCurtainDragDistance = closedPosition.X;
        IsOpen = false;
        group.LocalPosition = closedPosition;
    }

    /// <summary>
    /// Raises OnOpened as the movement starts, not when it ends. The neighbour's handlers pass
    /// false for triggerEvent, or the halves would call each other without end. A half that is held
    /// ignores the call.
    /// </summary>
    public void Open(bool triggerEvent)
    {
        if (IsDragging) return;
        IsOpen = true;
        StartRoutine(ref moving, Move(group.LocalPosition, openPosition));
        if (triggerEvent) OnOpened?.Invoke(Transform);
    }

    public void Close(bool triggerEvent)
    {
        if (IsDragging) return;
        IsOpen = false;
        StartRoutine(ref moving, Move(group.LocalPosition, closedPosition));
        if (triggerEvent) OnClosed?.Invoke(Transform);
    }

    public void Toggle()
    {
        if (IsDragging) return;
        if (IsOpen) Close(triggerEvent: true);
        else Open(triggerEvent: true);
    }

    /// <summary>
    /// The share of the way still covered: with a distance of 3.45, it opens when let go at x 2.07
    /// or less.
    /// </summary>
    public bool ShouldAutomaticallyOpen() => DragRatio <= automaticallyOpenDistance;

    public void TryAutomaticallyOpenOrClose()
    {
        if (ShouldAutomaticallyOpen()) Open(triggerEvent: true);
        else Close(triggerEvent: true);
    }

    public void CancelMovingCurtain() => StopRoutine(ref moving);

    /// <summary>Follows the other half.</summary>
    public void UpdateDragPosition(Vector3 dragPosition)
    {
        if (!IsDragging) Follow(Confine(dragPosition));
    }

    /// <summary>One step of the swaying cloth.</summary>
    public void CurtainRotationAnimation(float rotationMultiplier, float maxRotationMultiplier)
    {
        float swing = Math.Clamp(rotationMultiplier, -maxRotationMultiplier, maxRotationMultiplier);
        for (int i = 0; i < curtainSections.Count; i++)
        {
            // A single section gets the full weight, so it turns up to 3.25 × 3.25, about 10.6
            // degrees, in a movement and 2.15 × 2.15, about 4.6, in a drag. Of two, the second
            // gets 1.25 or .15. The floor of 0 keeps further ones from swinging the other way.
            float weight = MathF.Max(0, maxRotationMultiplier - i * curtainSections.Count);
            var wanted = Motion.Euler(0, 0, swing * weight);
            curtainSections[i].LocalRotation = Quaternion.Lerp(curtainSections[i].LocalRotation, wanted, Time.StepSeconds * rotationSpeed);
        }
    }

    protected override void HandleTap() => Toggle();

    protected override void HandleDragBegin(Finger finger)
    {
        CancelMovingCurtain();
        dragVelocity = Vector3.Zero;
        if (!TryFind(finger, out var hit)) return;
        // Keeps the distance between finger and cloth, so that the curtain doesn't jump to the
        // finger.
        dragOffset = group.Position - hit;
        DraggingPosition = group.LocalPosition;
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        if (!TryFind(finger, out var hit)) return;
        // Only x is taken from the finger; height and depth stay as they are.
        var wanted = group.LocalPosition with { X = group.Parent!.ToLocal(hit + dragOffset).X };
        DraggingPosition = Confine(wanted);
        Follow(DraggingPosition, beyond: wanted.X - DraggingPosition.X);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        dragVelocity = Vector3.Zero;
        // IsDragging has to be false by now, since Open and Close do nothing while it is true.
        TryAutomaticallyOpenOrClose();
    }

    // The theatre may close while a finger still holds the other half.
    private void HandleNeighbourOpened(Transform neighbour)
    {
        if (IsActiveAndEnabled) Open(triggerEvent: false);
    }

    private void HandleNeighbourClosed(Transform neighbour)
    {
        if (IsActiveAndEnabled) Close(triggerEvent: false);
    }

    private void HandleNeighbourDragBegin(ITouchable neighbour, Finger finger)
    {
        CancelMovingCurtain();
        dragVelocity = Vector3.Zero;
        DraggingPosition = neighbourCurtain.DraggingPosition;
    }

    private void HandleNeighbourDragUpdate(ITouchable neighbour, Finger finger) => UpdateDragPosition(neighbourCurtain.DraggingPosition);

    private bool TryFind(Finger finger, out Vector3 hit)
    {
        hit = default;
        return GeometryClasses.TryGetPlaneAndRayIntersectionPoint(dragPlane, mainCam.RayThrough(finger.Position), ref hit);
    }

    private Vector3 Confine(Vector3 place) => place with { X = Math.Clamp(place.X, openPosition.X, closedPosition.X) };

    /// <param name="beyond">How much further it is pulled than it can go: only the cloth follows there.</param>
    private void Follow(Vector3 place, float beyond = 0)
    {
        // The place trails behind the finger, and the velocity kept for this also drives the
        // cloth, which swings against the movement. That is why each drag begins and ends with the
        // velocity at zero.
        group.LocalPosition = Motion.SmoothDamp(group.LocalPosition, place, ref dragVelocity, dragSmoothTime);
        CurtainRotationAnimation(-dragVelocity.X + beyond, maxDragRotationMultiplier);
    }

    private IEnumerator Move(Vector3 start, Vector3 target)
    {
        // The share of the full distance sets both time and swing. From closed to open takes 1.4
        // seconds; a fifth of the way would take .28 and is held at .3.
        float way = Math.Clamp(Vector3.Distance(start, target) / MaxCurtainDragDistance, 0, 1);
        float swing = maxAnimationRotationMultiplier * way * (start.X < target.X ? -1 : 1);
        yield return Utils.DoActionForDuration(Math.Clamp(longestMove * way, shortestMove, longestMove), t =>
        {
            // Goes a little beyond 1 before it ends there, so the curtain overshoots and the cloth
            // swings back for a moment.
            float progress = Easing.Back.Out(t);
            group.LocalPosition = start + (target - start) * progress;
            CurtainRotationAnimation(swing * (1 - progress), maxAnimationRotationMultiplier);
        });
        // The cloth only nears its goal a little with each step, so it needs this time to hang
        // straight again.
        yield return Utils.DoActionForDuration(settlingTime, _ => CurtainRotationAnimation(0, maxAnimationRotationMultiplier));
    }
}
