using Mabbo.Props.AddOns;

namespace Mabbo.GrandpaHobbinsGarden;

public enum FoodType { Carrots, Berries, Pumpkin, Bananas }

/// <summary>Makes a prop something that a customer can wish for.</summary>
public class ZindleShopKeeperFood : Food
{
    public FoodType type;

    public FoodType Type => type;
    public bool IsBeingEaten { get; set; }

    public void StartEating() => IsBeingEaten = true;

    /// <summary>Also somebody who has refused it may eat it after all.</summary>
    protected override void BiteOff()
    {
        StartEating();
        base.BiteOff();
    }
}

/// <summary>Something on sale. On its way back to the carts its place there is kept for it.</summary>
public class ZindleShopKeeperFoodProp : BaseProp
{
    /// <summary>In a hand it is smaller, so that it hides no face.</summary>
    private const float sizeInHand = .72f, shrinking = .25f;

    public Transform look;

    /// <summary>Nobody takes away what a customer has wished for or eats, also when he has been thrown it, or was tapped as he hopped off his seat.</summary>
    public override bool IsTouchable
    {
        get => base.IsTouchable;
        set => base.IsTouchable = value && Get<ZindleShopKeeperFood>() is not { IsBeingEaten: true };
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.tqw_shopkeeper_food_ontap, Transform);
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (point is PropHoldPoint) look.ScaleTo(sizeInHand, shrinking, Ease.OutQuad);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        if (point is PropHoldPoint) look.ScaleTo(1, shrinking, Ease.OutQuad);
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
        KeepEverybody(true);
        originalPoint?.CancelReservationFor(this);
        base.HandleDragBegin(finger);
    }

    /// <summary>Let go over somebody, on the fly or right before the mouth, it is given to him.</summary>
    protected override void HandleDragEnd(Finger finger)
    {
        KeepEverybody(false);
        if (IsAttached || !this.TryGiveToNearest(finger)) base.HandleDragEnd(finger);
    }

    /// <summary>Whoever stepped aside now would walk away from what the child is bringing him.</summary>
    private void KeepEverybody(bool isInHand)
    {
        foreach (var hand in AttachPoints.OfType<PropHoldPoint>())
            if (hand.TryGetTarget<MabboTottle>(out var owner) && owner.TryGetComponent<TottleManners>(out var manners)) manners.makesRoom = !isInHand;
    }

    protected override void ReturnToOriginalPosition()
    {
        originalPoint?.CancelReservationFor(this);
        originalPoint?.InParents<ZindleShopKeeperCarts>()?.FindPlaceFor(this);
        if (originalPoint is { IsAvailable: true }) originalPoint.ReserveFor(this);
        base.ReturnToOriginalPosition();
    }
}
