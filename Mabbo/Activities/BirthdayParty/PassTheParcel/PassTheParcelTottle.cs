namespace Mabbo.BirthdayParty;

/// <summary>A guest who throws and catches, and jumps off the stool with full hands.</summary>
public sealed class PassTheParcelTottle : MabboTottle
{
    private const float jumpTime = .35f, jumpHeight = .6f, beforeStools = -1.6f;
    /// <summary>Nearer to the boombox one stands behind it, and nobody sees what one holds.</summary>
    private const float besideBoombox = 1.6f;

    /// <summary>Where the parcel is held and caught.</summary>
    public AttachPoint HoldAttachPoint;
    public PassTheParcelBoombox boombox;
    /// <summary>Gifts that it never gets: they have the colour of what it wears.</summary>
    public PassTheParcelGift.GiftTypes[] likeItsClothes = [];

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        HoldAttachPoint = body.BothHands.Get<PropHoldPoint>()!;
    }

    /// <summary>Before the stools: behind them it would vanish behind those who sit there.</summary>
    protected override Plane CreateDraggingPlane() =>
        GeometryClasses.PlaneFacingViewer(Transform.Position with { Z = MathF.Min(Transform.Position.Z, beforeStools) });

    protected override bool IsTaken(Vector3 place) =>
        MathF.Abs(Utils.InSightLine(place, boombox.Transform.Position.Z).X - boombox.Transform.Position.X) < besideBoombox;

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        JumpingState => !IsDragging,
        CelebratingHoldingState => IsIdle && !IsDragging,
        _ => base.CanEnterState(state),
    };

    /// <summary>Ahead, onto the floor.</summary>
    /// <returns>False if it cannot jump now; then it stays seated.</returns>
    public bool JumpFromAttachPoint(Action? onComplete = null)
    {
        var floor = (Transform.Position + Transform.Forward) with { Y = GroundLevel };
        if (!JumpTo(floor, jumpTime, Utils.JumpCurve, jumpHeight, onComplete)) return false;
        Detach();
        return true;
    }
}
