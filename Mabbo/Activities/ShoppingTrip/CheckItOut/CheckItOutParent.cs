namespace Mabbo.ShoppingTrip;

/// <summary>Has a hand free even while busy, but only one.</summary>
public class CheckItOutParent : HandyTottle
{
    /// <summary>The parents stay behind the counter.</summary>
    public const float Lane = 2.2f;

    private const float behindTill = .95f, besideTill = 1.9f, way = 1, hopTime = .35f, drift = 5, elbowRoom = 1.9f, tooClose = 1.5f, halfStep = .4f;

    public CheckItOutTill till;

    private CheckItOutParent? other;
    private bool isCarried;

    /// <summary>To its right, as the child sees it.</summary>
    private float FromTill => Transform.Position.X - till.Transform.Position.X;

    public override bool IsAvailableToHoldProp => NumPropsHeld < 1;

    protected override void Start()
    {
        base.Start();
        other = Scene.FindAll<CheckItOutParent>().Find(parent => parent != this);
    }

    /// <summary>
    /// Whoever makes room stays on his side of the till: behind it there is room for one, and the other one may want to get past. Only from the
    /// trolley, where there is hardly room for two, he goes to the belt.
    /// </summary>
    public override bool CanStandAt(Vector3 place)
    {
        float there = place.X - till.Transform.Position.X;
        bool isOnItsSide = there * FromTill > 0 || there > 0 && other is { FromTill: < 0 };
        // Before the counter he would be among the children.
        return isOnItsSide && MathF.Abs(there) >= besideTill && place.Z > Lane - halfStep && base.CanStandAt(place);
    }

    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(new(0, 0, Lane));

    /// <summary>A finger takes them past the till behind it, not through it.</summary>
    public override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        float share = Math.Clamp((besideTill - MathF.Abs(position.X - till.Transform.Position.X)) / way, 0, 1);
        return (position with { Z = Lane + behindTill * Easing.Sinusoidal.InOut(share) }, rotation);
    }

    protected override void Update()
    {
        base.Update();
        if (isCarried && !IsDragging && !IsAttached)
            if (MathF.Abs(FromTill) < besideTill) ComeOutBesideTill();
            else if (CurrentState is not FallingState) PartFromOther();
        isCarried = IsDragging || isCarried && CurrentState is FallingState;
    }

    /// <summary>On the nearer side, unless the other one stands there.</summary>
    private void ComeOutBesideTill()
    {
        float side = FromTill < 0 ? -1 : 1;
        if (other != null && MathF.Abs(other.FromTill - side * besideTill) < elbowRoom) side = -side;
        if (CurrentState is FallingState) Transform.Position += side * drift * Time.StepSeconds * Vector3.UnitX;
        else JumpTo(new Vector3(till.Transform.Position.X + side * besideTill, 0, Lane), hopTime, Utils.JumpCurve);
    }

    /// <summary>Put down in each other or close by, the one farther from the till steps aside at once: the other one has no way out.</summary>
    private void PartFromOther()
    {
        if (other == null || Vector3.Distance(other.Transform.Position, Transform.Position) >= tooClose) return;
        var (stays, goes) = MathF.Abs(FromTill) < MathF.Abs(other.FromTill) ? (this, other) : (other, this);
        var place = stays.Transform.Position + MathF.Sign(FromTill) * elbowRoom * Vector3.UnitX;
        if ((goes == this || goes.HasTime) && goes.CanStandAt(place) && Utils.InsidePicture(goes, place) == place) goes.StepAside(place);
    }
}
