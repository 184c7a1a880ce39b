namespace Mabbo.GrandpaHobbinsGarden;

public enum FoodType { Carrots, Berries, Pumpkin, Bananas }

/// <summary>Makes a prop something that a customer can wish for.</summary>
public class ZindleShopKeeperFood : Food
{
    public FoodType type;

    public FoodType Type => type;
    public bool IsBeingEaten { get; set; }

    public void StartEating() => IsBeingEaten = true;
}

/// <summary>Something on sale. On its way back to the carts its place there is kept for it.</summary>
public class ZindleShopKeeperFoodProp : BaseProp
{
    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.tqw_shopkeeper_food_ontap, Transform);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        if (!IsDragging && point is not PropHoldPoint) Sounds.Play(SFX.emb_jump, Transform);
        base.HandleDetachedFromPoint(point);
    }

    public override void Detach()
    {
        base.Detach();
        originalPoint?.CancelReservationFor(this);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        originalPoint?.CancelReservationFor(this);
        base.HandleDragBegin(finger);
    }

    protected override void ReturnToOriginalPosition()
    {
        if (originalPoint is { IsAvailable: true }) originalPoint.ReserveFor(this);
        base.ReturnToOriginalPosition();
    }
}
