/*
 * Turns taps into errands: a tapped person, bed or can sends somebody to water, to harvest or to
 * fetch the can, and the idle time invites the child to do the same. The errands run through
 * SendTo, which acts as if the child had tapped the thing on that person's behalf. A bed that
 * waits for the can is kept in leftThirsty until somebody takes the can in hand, and
 * HandleWateringCanAttached then sends the holder on to it.
 */
namespace Mabbo.KitchenFun;

// What the children do when they are tapped, and how they invite.
public sealed partial class GrowYourOwnController
{
    /// <summary>For this one somebody fetches the can: the child has tapped it, or let go of the can over it before any water came.</summary>
    private GrowYourOwnHarvestItemBase? leftThirsty;
    /// <summary>
    /// The Growth at the start of a drag. If it is the same at the end, the drag has brought no bed
    /// on.
    /// </summary>
    private int growthBefore;

    private bool CanWater => sowingMounds.Exists(mound => !mound.IsFullyGrown);
    /// <summary>
    /// Counts vegetables until they are loaded, even those that somebody is already fetching.
    /// IsRipe leaves these out, so this can be true while nothing is ripe.
    /// </summary>
    private bool CanHarvest => sowingMounds.Exists(mound => mound.IsFullyGrown && !mound.Vegetable.IsLoadedInWheelbarrow);
    private GrowYourOwnTottle? CanHolder => tottles.Find(tottle => tottle.IsHoldingWateringCan);

    private int Growth => sowingMounds.Sum(mound => (int)mound.GrowthPhase);

    /// <summary>Its vegetable still waits for somebody.</summary>
    private static bool IsRipe(GrowYourOwnHarvestItemBase mound) => mound.IsFullyGrown && !mound.Vegetable.IsSpokenFor;

    private void HandleTottleOnTap(ITouchable touchable)
    {
        if (touchable is not GrowYourOwnTottle { IsAttached: false } tottle) return;
        // The order matters: whoever has the can waters, even if something is ripe; whoever holds
        // another thing is left alone; with free hands harvesting comes before fetching the can.
        if (tottle.IsHoldingWateringCan) WaterNearestMound(tottle);
        else if (tottle.IsHoldingProp) return;
        else if (sowingMounds.Exists(IsRipe)) PickUpNearestVegetable(tottle);
        else if (!wateringCan.IsAttached) SendTo(wateringCan, tottle);
    }

    private void HandleWateringCanOnTap(ITouchable touchable)
    {
        if (wateringCan.IsAttached && CanHolder is { } holder) WaterNearestMound(holder);
    }

    /// <summary>
    /// A new drag drops the older wish, so that the can is not taken to a bed meant before.
    /// </summary>
    private void HandleWateringCanDragBegin(ITouchable _, Finger finger) => (leftThirsty, growthBefore) = (null, Growth);

    private void HandleWateringCanDragEnd(ITouchable _, Finger finger)
    {
        // Stays null if the can was let go over no growing bed; then nobody is called when it
        // returns.
        if (Growth == growthBefore)
            leftThirsty = sowingMounds.Find(mound => !mound.IsFullyGrown && mound.PouringTarget == wateringCan.CurrentPouringTarget);
    }

    private void HandleWateringCanReturned(IAttachable _)
    {
        if (leftThirsty != null) CallForCan();
    }

    /// <summary>Somebody fetches it and waters the bed that the child meant.</summary>
    private bool CallForCan()
    {
        // While somebody is on the way to it, nobody else need come.
        if (!wateringCan.IsTouchable) return true;
        // If nobody is free, leftThirsty stays set, and whoever takes the can later is still sent
        // to that bed.
        if (VisibleTottles.FirstOrDefault(tottle => tottle is { IsAttached: false, IsHoldingProp: false } && tottle.gardener.IsActionableState)
            is not { } helper) return false;
        SendTo(wateringCan, helper);
        return true;
    }

    private void HandleWateringCanAttached(IAttachable can, AttachPoint hand)
    {
        if (leftThirsty is { } mound && CanHolder is { } holder) SendTo(mound, holder);
        leftThirsty = null;
    }

    private void HandleWaterWanted(MabboTottle tottle, ITouchable touchable)
    {
        ResetTimeout();
        if (touchable is GrowYourOwnHarvestItemBase mound) wateringCan.Water(tottle, mound.PouringTarget);
    }

    private void WaterNearestMound(GrowYourOwnTottle tottle)
    {
        if (tottle.gardener.IsExpected) return;
        // With nothing left to water, all beds count, so that the tap still sends the holder
        // somewhere.
        var candidates = CanWater ? sowingMounds.Where(mound => !mound.IsFullyGrown) : sowingMounds;
        SendTo(DistanceUtils.GetNearestObject(tottle.Transform.Position, candidates)!, tottle);
    }

    /// <summary>
    /// Needs at least one ripe bed, which HandleTottleOnTap has checked before.
    /// </summary>
    private void PickUpNearestVegetable(GrowYourOwnTottle tottle) =>
        SendTo(DistanceUtils.GetNearestObject(tottle.Transform.Position, sowingMounds.Where(IsRipe))!.Vegetable, tottle);

    private static void SendTo(AbstractTouchable thing, GrowYourOwnTottle tottle)
    {
        // Not through the side of the wheelbarrow.
        tottle.JumpOutOfWheelBarrow();
        // A thing without a BaseTapPlayObject starts no errand.
        thing.Get<BaseTapPlayObject>()?.PerformTapAction(tottle.gardener);
    }

    private void HandleOnTapSowingMound(ITouchable touchable)
    {
        if (touchable is not GrowYourOwnHarvestItemBase mound) return;
        if (mound.IsFullyGrown)
        {
            // Here nothing grows until the next seeds fall: the tap helps where there is something to do.
            if (CanWater && CanHolder is { } holder) WaterNearestMound(holder);
            else HandleTimeOut();
            return;
        }
        if (wateringCan.IsHeld) CanHolder?.WaveAt();
        else if (!wateringCan.IsDragging)
        {
            // The last bed tapped wins: tap one and then another before the can is in hand, and it
            // goes to the second.
            leftThirsty = mound;
            if (CallForCan()) return;
            WobbleWateringCan();
        }
        WateringTimeout();
    }

    public override void HandleTimeOut()
    {
        // If there is both watering and harvesting to do, chance decides evenly between them; if
        // just one, that is the invitation.
        if (CanWater && (!CanHarvest || Dice.Value < .5f)) WateringTimeout();
        else if (CanHarvest) VegetableTimeout();
        else RandomTottleWave();
    }

    private void WateringTimeout()
    {
        if (wateringCan.IsHeld) CanHolder?.WaveAt();
        else if (Dice.Value < .5f) WobbleWateringCan();
        else RandomTottleWave();
    }

    private void VegetableTimeout()
    {
        // Null when the vegetables left are all spoken for or being dragged. Then somebody who
        // holds one waves instead.
        var ripe = sowingMounds.Where(mound => IsRipe(mound) && !mound.Vegetable.IsDragging).RandomElement();
        if (Dice.Value < .5f && ripe != null)
        {
            this.PlayFlat(SFX.emb_prompt);
            ripe.Vegetable.Wobble();
        }
        else if (tottles.Find(tottle => tottle.IsHoldingVegetable) is { } holder) holder.WaveAt();
        else RandomTottleWave();
    }

    private void RandomTottleWave() => VisibleTottles.RandomElement()?.WaveAt();

    private void WobbleWateringCan()
    {
        // DropSeeds calls this after a delay, by which time the child may have left the scene or
        // taken up the can.
        if (!IsActiveScene || wateringCan.IsDragging || wateringCan.IsHeld) return;
        this.PlayFlat(SFX.emb_prompt);
        // Another hop may still be on its way down.
        if (!Tween.IsMoving(wateringCan)) wateringCan.Transform.Position = wateringCanBasePosition;
        wateringCan.Wobble();
        ResetTimeout();
    }
}
