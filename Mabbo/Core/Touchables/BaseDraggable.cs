/*
 * Moves a thing with the finger and, if shouldReturnToOrigin is set, brings it home afterwards.
 * Awake records home and builds the plane; the begin of a drag fixes the grab offset and the first
 * target; each update computes a new target, lets ModifyDragPositionAndRotation change it and
 * moves towards the result. The end starts the way back, and its completion raises
 * OnReturnedToOriginalPosition. A subclass with its own Awake must call this one, or home and
 * plane stay unset.
 */
namespace Mabbo.Input;

public enum ReturnToOriginStyle { MoveDirect = 0, Jump = 1, Teleport = 2 }

/// <summary>Follows the finger on a plane that faces the viewer, and can go back to where it stood.</summary>
public class BaseDraggable : AbstractTouchable
{
    public bool useDragOffset = true;
    public float groundLevel;
    /// <summary>
    /// Read only in Awake; to change the plane later, set DraggingPlane.
    /// </summary>
    public Vector3 draggingPlane;
    public Vector3 dragRotation;
    public float dragSpeed = 50;
    public bool shouldReturnToOrigin = true;
    public ReturnToOriginStyle returnStyle;
    public float returnDuration = .25f;
    public Ease returnEase = Ease.Linear;

    protected Vector3 dragOffset;
    protected Vector3 positionVelocity;
    protected float smoothTime = .1f;
    protected Vector3 originalPosition;
    protected Vector3 originalRotation;
    /// <summary>How far the finger's target moved in the last step.</summary>
    protected float dragVelocity;
    private Vector3 prevDragPosition;

    public event Action<ITouchable>? OnReturnedToOriginalPosition;

    public Plane DraggingPlane { get; set; }
    public Quaternion DragRotation { get; set; } = Quaternion.Identity;
    public bool ReturnToOrigin { get => shouldReturnToOrigin; set => shouldReturnToOrigin = value; }

    protected override void Awake()
    {
        base.Awake();
        // Home is where it stands in the world at Awake; moving it later does not change where it
        // returns.
        originalPosition = Transform.Position;
        originalRotation = Transform.EulerAngles;
        DraggingPlane = GeometryClasses.PlaneFacingViewer(draggingPlane);
        DragRotation = Motion.Euler(dragRotation);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        dragOffset = useDragOffset ? finger.GrabOffset(Transform) : Vector3.Zero;
        dragVelocity = 0;
        // Seeds the previous target, so that the first update measures its dragVelocity from here
        // and not from an earlier drag.
        prevDragPosition = finger.PlaceOn(DraggingPlane, dragOffset, before: Transform.Position);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        var target = finger.PlaceOn(DraggingPlane, dragOffset, before: prevDragPosition);
        // The ground limits the target before the subclass hook, so an override can still go below
        // it.
        target.Y = MathF.Max(target.Y, groundLevel);
        var (position, rotation) = ModifyDragPositionAndRotation(target, DragRotation);
        // Covers a share of the remaining way: at speed 50 a step of .01 seconds gives .5, half
        // the way, and from .02 seconds on the clamp gives 1, the whole way.
        Transform.Position = Vector3.Lerp(Transform.Position, position, Math.Clamp(Time.StepSeconds * dragSpeed, 0, 1));
        Transform.Rotation = rotation;
        // Measures the target before the hook bends it, not the thing that trails behind.
        dragVelocity = Vector3.Distance(prevDragPosition, target);
        prevDragPosition = target;
    }

    protected override void HandleDragEnd(Finger finger)
    {
        if (shouldReturnToOrigin) ReturnToOriginalPosition();
    }

    /// <summary>A new drag ends the way back.</summary>
    protected virtual void ReturnToOriginalPosition()
    {
        // Teleport, like any undefined style, takes the last arm: a very short move, so that it
        // still passes through the sequence and its completion.
        var move = returnStyle switch
        {
            ReturnToOriginStyle.Jump => this.JumpTo(originalPosition, height: 1, count: 1, returnDuration, returnEase),
            ReturnToOriginStyle.MoveDirect => this.MoveTo(originalPosition, returnDuration, returnEase),
            _ => this.MoveTo(originalPosition, seconds: .001f),
        };
        new Sequence(this).Append(move).Join(this.RotateTo(originalRotation, returnDuration))
            .While(() => !IsDragging)
            .OnComplete(() => OnReturnedToOriginalPosition?.Invoke(this));
    }

    /// <summary>Lets a subclass bend the way of the finger.</summary>
    protected virtual (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) => (position, rotation);
}
