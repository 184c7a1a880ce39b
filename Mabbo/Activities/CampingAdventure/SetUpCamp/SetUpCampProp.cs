using Mabbo.AI;

namespace Mabbo.CampingAdventure;

/// <summary>A place in the car for something that comes along.</summary>
public class SetUpCampPropAttachPoint : AttachPoint;

/// <summary>Something for the camp. It comes packed in the car, and has a place of its own to which it always jumps back.</summary>
public class SetUpCampProp : BaseProp
{
    private const float longestDelay = .5f, flightTime = .5f;

    /// <summary>Its place in the camp.</summary>
    public Transform transformReference;
    /// <summary>What nobody walks through, or stands before, while it lies there.</summary>
    public WalkObstacle ground;

    public bool IsLoaded => AttachPoint is SetUpCampPropAttachPoint;
    public Transform TransformReference => transformReference;

    // The car is not where it belongs.
    protected override void Start() => SetOrigin(transformReference.Position, transformReference.EulerAngles);

    protected override void Update() => ground.Transform.Active = !IsAttached && !IsDragging;

    /// <summary>To its place, also out of the child's hand.</summary>
    public override void Release()
    {
        Detach();
        ReturnToOriginalPosition();
    }

    /// <summary>Jumps to somebody's hand, unless the child catches it on the way.</summary>
    public Tween AnimateToPosition(Transform target, Action? doOnComplete = null)
    {
        var flight = new Sequence(this).Append(this.JumpTo(target.Position, 1, count: 1, flightTime).With(Ease.InOutSine))
            .Join(this.RotateTo(target.EulerAngles, flightTime));
        flight.Delay(Dice.Range(0, longestDelay)).While(() => !IsDragging);
        if (doOnComplete != null) flight.OnComplete(doOnComplete);
        return flight;
    }

    /// <summary>Held before somebody it is for him, not for the tent behind him.</summary>
    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among)
    {
        var place = base.FindPlace(finger, target, among);
        return place is null or PropHoldPoint ? place : finger.FindHandUnder(among) ?? place;
    }

    protected override void HandleTap()
    {
        // Not on the way to its place. In somebody's hands it hops, too.
        if (!IsLoaded && !Tween.IsMoving(this)) this.Wobble();
    }
}
