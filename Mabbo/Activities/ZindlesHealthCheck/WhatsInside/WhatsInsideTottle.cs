using Mabbo.Composable;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Somebody who wants to know what is inside.</summary>
public sealed class WhatsInsideTottle : MabboTottle
{
    public List<WhatsInsideHideSpot> hideSpots = [];
    public XRayInsides insides;

    public List<WhatsInsideHideSpot> ItemHolders => hideSpots;
    public bool IsChild { get; private set; }

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        face = body.TakeFace<WhatsInsideFace>();
        insides = Transform.Add<XRayInsides>(inside => inside.MoveInto(body));
        float torso = body.Figure.Size.Torso;
        IsChild = torso < 1;
        // In the mouth, on the way down, and in the tummy.
        foreach (var (on, at) in new[] { (body.Head, new Vector3(0, .3f, 0)), (body.Torso, new(0, torso * .62f, 0)), (body.Torso, new(0, torso * .12f, 0)) })
        {
            var spot = on.Add("Hiding place").Add<WhatsInsideHideSpot>();
            spot.Transform.LocalPosition = at;
            spot.billboard = spot.Transform.Add<SimpleBillboard>();
            hideSpots.Add(spot);
        }
    }

    public void PutItemIntoHidingSpot(WhatsInsideItem item)
    {
        if (hideSpots.RandomElement() is { } spot) item.HideItemInHidingSpot(spot);
    }

    protected override bool CanEnterState(ITottleState? state) => state is JumpingState ? !IsHoldingProp && !IsDragging : base.CanEnterState(state);

    // Two who have hopped off would make room for each other there, and hop for ever.
    public override bool CanStandAt(Vector3 place) => Get<HopsOutOfXRay>()?.IsInPicture(place) != true && base.CanStandAt(place);
}

/// <summary>Jumps for joy, once.</summary>
public sealed class SingleJumpState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Single-Jump", "Single-Jump"), nextState, doOnComplete, doAlways);

/// <summary>The doctor. Set down before the machine, he goes back to his place.</summary>
public sealed class WhatsInsideDoctor : MabboTottle
{
    public Transform standingSpot;
    /// <summary>From left to right, what lies before the machine.</summary>
    public Vector2 xRayBounds;

    private Routine? way;

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        // Whoever stands before the machine hides what is in it.
        if (IsBeforeMachine(Transform.Position)) MoveToStandingSpot();
    }

    /// <summary>Let go high up, he hops from there.</summary>
    protected override bool CanEnterState(ITottleState? state) => state is JumpingState ? !IsHoldingProp && !IsDragging : base.CanEnterState(state);

    // When the viewer comes near, he would step into the picture.
    public override bool CanStandAt(Vector3 place) => !IsBeforeMachine(place) && base.CanStandAt(place);

    public void MoveToStandingSpot() => StartRoutine(ref way, this.ReturnTo(standingSpot));

    private bool IsBeforeMachine(Vector3 place) => place.X - Scene.Origin.X is var x && x > xRayBounds.X && x < xRayBounds.Y;
}
