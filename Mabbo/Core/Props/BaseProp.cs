namespace Mabbo.Props;

/// <summary>
/// Something that a child picks up and puts somewhere. It snaps into place while the finger is still down; let go anywhere else, it
/// jumps back to where it came from. This file tells where it sits, the next one how it is dragged.
/// </summary>
public partial class BaseProp : AbstractTouchable, IAttachable, IAttachPointCollection
{
    /// <summary>For each stud of the way home: seconds, and how high; and the longest that it takes.</summary>
    private const float returnPace = .09f, returnArc = .2f, longestReturn = .9f;

    /// <summary>The points it may be put on.</summary>
    public List<AttachPoint> attachPoints = [];
    /// <summary>Jumps home when it is let go in the air.</summary>
    public bool returnToOrigin = true;
    /// <summary>At least; a long way takes longer and leads higher.</summary>
    public float returnDuration = .25f, returnHeight = 1.5f;
    /// <summary>The hands that can hold it.</summary>
    public HoldPosition holdPosition;
    /// <summary>How high a figure lifts its arm to hold it: 0 to 1.</summary>
    public float armLiftAmount = .5f;
    /// <summary>What is large is held around its outside: how much farther apart, higher and ahead both hands are than for something small.</summary>
    public Vector3 embrace;
    /// <summary>Where it lies or stands about: whoever comes nearer, to its sides or in depth, has his feet in it or hides his legs behind it.</summary>
    public Vector2 roomOnGround;

    /// <summary>Where it jumps home to; without a point, to a place.</summary>
    protected AttachPoint? originalPoint;
    protected Vector3 originalPosition;
    protected Vector3 originalRotation;
    private Tween? wayHome;

    public event AttachHandler? OnAttached;
    public event AttachHandler? OnDetached;
    public event Action<IAttachable>? OnReturnedToOriginalPosition;

    /// <summary>The point it sits on.</summary>
    public AttachPoint? AttachPoint { get; set; }
    public bool IsAttached => AttachPoint != null;
    /// <summary>It lies or stands about, nearer to a place than this: whoever stands there would be in it.</summary>
    public bool LiesAt(Vector3 place, float within) =>
        !IsAttached && !IsDragging && Vector2.Distance(Transform.Position.XZ(), place.XZ()) < within;
    internal bool TakesRoomAt(Vector3 place) =>
        !IsAttached && !IsDragging && Vector2.Abs(Transform.Position.XZ() - place.XZ()) is var way && way.X < roomOnGround.X && way.Y < roomOnGround.Y;
    public bool IsOnWayHome => wayHome is { IsPlaying: true };
    /// <summary>The throw that it is on, or was on last.</summary>
    public Tween? Flight { get; set; }
    public bool ReturnToOrigin { get => returnToOrigin; set => returnToOrigin = value; }
    public virtual float ArmLiftAmount => armLiftAmount;
    public IReadOnlyList<AttachPoint> AttachPoints => attachPoints;
    public bool IsMultiHanded => holdPosition == HoldPosition.EitherHand;

    protected override void Awake()
    {
        base.Awake();
        DraggingPlane = GeometryClasses.PlaneFacingViewer(draggingPlane);
        DragRotation = Motion.Euler(dragRotation);
        // Whatever a kind of prop does in the hand and out of it.
        OnDragBegin += (_, _) =>
        {
            if (ComesForward) InHand.Come();
        };
        OnDragEnd += (_, _) =>
        {
            InHand.GoBack();
            Cast.Of(Scene).Notice(this);
        };
    }

    /// <summary>Attach points start earlier, so it knows by now whether it sits on one: that is its home.</summary>
    protected override void Start()
    {
        originalPoint ??= AttachPoint;
        if (originalPoint == null) SetOrigin(Transform.Position, Transform.EulerAngles);
    }

    protected override void OnDestroy()
    {
        AttachPoint?.Forget(this);
        InHand.GoBack();
        base.OnDestroy();
    }

    public void SetOrigin(Vector3 position, Vector3 eulerRotation) => (originalPosition, originalRotation) = (position, eulerRotation);
    public void SetOriginPoint(AttachPoint? point) => originalPoint = point;

    public virtual void AttachToPoint(AttachPoint? point) => point?.Attach(this);

    /// <summary>Free for another way: it leaves its point, or ends its jump home.</summary>
    public virtual void Detach()
    {
        wayHome?.Kill();
        AttachPoint?.Detach(this);
    }

    public virtual void HandleAttachedToPoint(AttachPoint point)
    {
        AttachPoint = point;
        OnAttached?.Invoke(this, point);
    }

    public virtual void HandleDetachedFromPoint(AttachPoint point)
    {
        AttachPoint = null;
        OnDetached?.Invoke(this, point);
    }

    /// <summary>A hand lets go of it, or cannot take it: it goes home. What the child holds too is his alone from now on.</summary>
    public virtual void Release()
    {
        if (!IsDragging || AttachPoint is PropHoldPoint) Detach();
        if (!IsDragging) ReturnToOriginalPosition();
    }

    /// <summary>Jumps home. A finger that catches it on the way, or a point that takes it, ends the jump.</summary>
    protected virtual void ReturnToOriginalPosition()
    {
        var home = originalPoint;
        bool canSit = home.Exists() && CanSitOn(home);
        var (position, rotation) = home == null ? (originalPosition, originalRotation) : (home.Seat.Position, home.Seat.EulerAngles);
        if (home.Exists() && !canSit) position = PlaceBeside(home);

        // Across the whole picture one has to see where it goes, and it must not pass through a face.
        float way = Vector3.Distance(Transform.Position, position), seconds = MathF.Max(returnDuration, MathF.Min(way * returnPace, longestReturn));
        wayHome = new Sequence(this).Append(this.JumpTo(position, MathF.Max(returnHeight, way * returnArc), count: 1, seconds)).Join(this.RotateTo(rotation, seconds))
            .While(() => !IsDragging && !IsAttached)
            .OnComplete(() =>
            {
                if (canSit) AttachToPoint(home);
                // Somebody was quicker: hop aside.
                if (canSit && !IsAttached) ReturnToOriginalPosition();
                else OnReturnedToOriginalPosition?.Invoke(this);
            });
    }

    private bool CanSitOn(AttachPoint point) => point.CanAttach(this) && (point.Attached == null || point.IsOccupiedBy(this));

    /// <summary>On whatever lies next to the point, or on the ground: never on another point, which would count as the child's own move.</summary>
    private Vector3 PlaceBeside(AttachPoint point)
    {
        float way = 1 + (Get<Collider>()?.Bounds.Size.X ?? 1) / 2;
        var beside = point.Transform.Position + Vector3.UnitX * (point.Transform.Position.X > Camera.Main.Transform.Position.X ? -way : way);
        var above = new Ray(beside + Vector3.UnitY * .5f, -Vector3.UnitY);
        return PhysicsWorld.RayCast(above, out var floor, wanted: collider => !collider.IsTrigger && !collider.Transform.IsBelow(Transform))
            ? floor.Point
            : beside with { Y = groundLevel };
    }

    public bool CanHoldInPosition(HoldPosition hand) => (holdPosition & hand) != 0;

    public bool Contains(AttachPoint point) => attachPoints.Contains(point);

    /// <summary>The child may give it to these figures. A hand that it does not fit would only hide the one beside it.</summary>
    public void AddHandsOf(params IEnumerable<MabboTottle> figures) =>
        this.AddAttachPoints(figures.SelectMany(figure => figure.AllInChildren<PropHoldPoint>()).Where(hand => hand.CanPotentiallyHoldProp(this)));

    /// <summary>Keeps one hand of a figure for this alone. Do so before other things are offered all its hands.</summary>
    public void AddHandOf(MabboTottle figure, HoldPosition position)
    {
        foreach (var hand in figure.AllInChildren<PropHoldPoint>().FindAll(hand => hand.HoldPosition == position))
        {
            hand.meantFor = this;
            AddAttachPoint(hand);
        }
    }

    public void AddAttachPoint(AttachPoint point) => attachPoints.AddOnce(point);
    public void AddAttachPoints(IEnumerable<AttachPoint> points) => attachPoints.AddOnce(points);
    public void RemoveAttachPoint(AttachPoint point) => attachPoints.Remove(point);
    public void ClearAttachPoints() => attachPoints.Clear();
}
