namespace Mabbo.ShoppingTrip;

/// <summary>Has a hand free even while busy, but only one.</summary>
public class CheckItOutParent : HandyTottle
{
    /// <summary>The parents stay behind the counter.</summary>
    public const float Lane = 2.2f;

    private const float behindTill = .95f, besideTill = 1.9f, way = 1, hopTime = .35f, drift = 5, elbowRoom = 1.6f;

    public CheckItOutTill till;

    private bool isCarried;

    /// <summary>To its right, as the child sees it.</summary>
    private float FromTill => Transform.Position.X - till.Transform.Position.X;

    public override bool IsAvailableToHoldProp => NumPropsHeld < 1;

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
        if (isCarried && !IsDragging && !IsAttached && MathF.Abs(FromTill) < besideTill) ComeOutBesideTill();
        isCarried = IsDragging || isCarried && CurrentState is FallingState;
    }

    /// <summary>On the nearer side, unless the other one stands there.</summary>
    private void ComeOutBesideTill()
    {
        float side = FromTill < 0 ? -1 : 1;
        if (Scene.FindAll<CheckItOutParent>().Exists(other => other != this && MathF.Abs(other.FromTill - side * besideTill) < elbowRoom)) side = -side;
        if (CurrentState is FallingState) Transform.Position += side * drift * Time.StepSeconds * Vector3.UnitX;
        else JumpTo(new Vector3(till.Transform.Position.X + side * besideTill, 0, Lane), hopTime, Utils.JumpCurve);
    }
}
