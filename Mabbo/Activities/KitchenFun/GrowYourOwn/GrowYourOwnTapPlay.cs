namespace Mabbo.KitchenFun;

/// <summary>A tap on a bed calls whoever holds the can.</summary>
public class GrowYourOwnTapPlayArea : BaseTapPlayObject
{
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        PresentTottles.FirstOrDefault(player => player.Tottle.HeldProps.Exists(prop => prop is WateringCan));
}

/// <summary>A tap on a vegetable calls the nearest child that has none yet.</summary>
public class GrowYourOwnTapPlayVegetable : TapPlayBaseProp
{
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(player => player.IsActionableState && !player.Tottle.HeldProps.Exists(held => held is GrowYourOwnVegetable)))
        ?? base.GetNearestAvailableTottle();
}

/// <summary>Nobody walks there by himself: the scene knows which bed comes next.</summary>
public class GrowYourOwnSeekAction : AbstractTapAction
{
    public override void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) => tappedObject.PerformInteraction(tottle);
}

/// <summary>Whoever carries a vegetable throws it into the wheelbarrow before he fetches the next one.</summary>
public class GrowYourOwnVegetableSeekAction : BaseSeekTapAction
{
    private TapPlayTottleBehaviour? tappedTottle;

    public override bool ShouldReleaseCurrentProps() =>
        tappedTottle == null ? base.ShouldReleaseCurrentProps() : !tappedTottle.Tottle.HeldProps.Exists(prop => prop is GrowYourOwnVegetable);

    public override void PerformTapAction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        tappedTottle = tottle;
        if (tappedObject.Touchable is BaseProp { AttachPoint: PropHoldPoint }) return;
        if (tottle.Tottle.HeldProps.Find(prop => prop is GrowYourOwnVegetable) is not GrowYourOwnVegetable held) base.PerformTapAction(tappedObject, tottle);
        else if (tottle.Tottle is GrowYourOwnTottle thrower) thrower.ThrowVegetable(held, () => base.PerformTapAction(tappedObject, tottle));
    }
}

/// <summary>Whoever comes too late leaves it to the others, and in the wheelbarrow.</summary>
public class GrowYourOwnVegetableInteraction : BaseHoldableInteraction
{
    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tappedObject.Touchable is GrowYourOwnVegetable { IsSpokenFor: false }) base.PerformInteraction(tappedObject, tottle);
    }
}
