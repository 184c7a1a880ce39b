namespace Mabbo.BirthdayParty;

/// <summary>A guest who throws and catches, and jumps off the stool with full hands.</summary>
public sealed class PassTheParcelTottle : MabboTottle
{
    private const float jumpTime = .35f, jumpHeight = .6f, beforeStools = -1.6f;

    /// <summary>Where the parcel is held and caught.</summary>
    public AttachPoint HoldAttachPoint;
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
