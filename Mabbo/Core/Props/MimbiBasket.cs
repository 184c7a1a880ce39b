namespace Mabbo.Props;

/// <summary>The baby in its basket: it rocks at a tap, and whoever sits in it laughs or waves.</summary>
public class MimbiBasket : BaseMimbiWrapperProp
{
    public static readonly Template<MimbiBasket> Template = new("Basket", (basket, parts) =>
    {
        parts.Add(Furniture.BabyBasket());
        basket.seat = parts.Add<AttachPoint>("In the basket", new(0, Furniture.BASKET_SEAT, -.1f));
        basket.seat.BecomeSeat();
        basket.baby = parts.Add(Hobbins.Mimbi.As<BaseMimbiTottle>((mimbi, _) => mimbi.wrapperProp = basket), under: basket.seat);
        basket.seat.attachedItem = basket.baby;
        parts.SolidBox(new(0, 1.3f, 0), new(2.3f, 2.6f, 2));
        basket.dragRotation = new(0, 180, 0);
    });

    public AttachPoint seat;
    public BaseMimbiTottle baby;

    protected override void HandleTap()
    {
        base.HandleTap();
        Transform.BlendPunchRotation(new(0, 0, 8), seconds: 1.2f, vibrato: 4);
    }
}
