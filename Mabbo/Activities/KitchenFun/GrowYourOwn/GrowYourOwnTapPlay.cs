namespace Mabbo.KitchenFun;

/// <summary>A tap on a bed calls whoever holds the can, as long as something grows there.</summary>
public class GrowYourOwnTapPlayArea : GardenBed
{
    private GrowYourOwnHarvestItemBase mound = null!;

    public override Transform Place => mound.SeekWateringTarget;
    public override Transform Aim => mound.WateringLookTransform;

    protected override void Awake()
    {
        base.Awake();
        mound = Get<GrowYourOwnHarvestItemBase>()!;
    }

    public override bool Needs(IAttachable tool) => tool is WateringCan;
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() => mound.IsFullyGrown ? null : base.GetNearestAvailableTottle();
}

/// <summary>A tap on a vegetable calls the nearest child that has none yet.</summary>
public class GrowYourOwnTapPlayVegetable : TapPlayBaseProp
{
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(player => player.IsActionableState && !player.Tottle.HeldProps.Exists(held => held is GrowYourOwnVegetable)))
        ?? base.GetNearestAvailableTottle();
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
