namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A tap on the baby calls whoever has its bottle.</summary>
public sealed class NaptimeMimbiTapPlayBaseProp : TapPlayBaseProp
{
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(tottle => tottle.IsActionableState && tottle.Tottle.HeldProps.Any(item => item is INaptimeInteractable)));

    // It needs its milk in the cradle too.
    protected override void HandleAttached(IAttachable item, AttachPoint point) => IsAvailable = true;
}

/// <summary>Who has the bottle gives it to the baby; who has nothing picks up what was tapped.</summary>
public sealed class NaptimeMimbiInteraction : AbstractTapPlayInteraction
{
    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tappedObject.Touchable is not BaseProp prop)
        {
            Log.Warning("[NaptimeMimbiInteraction::PerformInteraction] Tapped object is not a BaseProp so cannot be picked up.", this);
            return;
        }
        if (tottle.Tottle is not NaptimeTottle member) return;
        if (!member.IsHoldingProp) member.WhenIdle(() => member.TryPickUp(prop));
        else if (member.HeldProps[0] is NaptimeBottle) member.WhenIdle(() => member.TrySeekAndGivePropToMimbi());
    }
}
