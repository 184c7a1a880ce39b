namespace Mabbo.KitchenFun;

// What the children do when they are tapped, and how they invite.
public sealed partial class GrowYourOwnController
{
    private const float wateringStoppingDistance = .2f, watchingTime = 5;

    /// <summary>The beds that the child wants to be watered, in this order.</summary>
    private readonly List<GrowYourOwnHarvestItemBase> thirsty = [];
    private Routine? watering;
    /// <summary>Where a quick hand has let go of the can before any water came.</summary>
    private GrowYourOwnHarvestItemBase? leftThirsty;
    private int growthBefore;

    private bool CanWater => sowingMounds.Exists(mound => !mound.IsFullyGrown);
    private bool CanHarvest => sowingMounds.Exists(mound => mound.IsFullyGrown && !mound.Vegetable.IsLoadedInWheelbarrow);
    private GrowYourOwnTottle? CanHolder => tottles.Find(tottle => tottle.IsHoldingWateringCan);

    private int Growth => sowingMounds.Sum(mound => (int)mound.GrowthPhase);

    /// <summary>Its vegetable still waits for somebody.</summary>
    private static bool IsRipe(GrowYourOwnHarvestItemBase mound) => mound.IsFullyGrown && !mound.Vegetable.IsSpokenFor;

    private void HandleTottleOnTap(ITouchable touchable)
    {
        if (touchable is not GrowYourOwnTottle { IsAttached: false } tottle) return;
        if (tottle.IsHoldingWateringCan) WaterNearestMound(tottle);
        else if (tottle.IsHoldingProp) return;
        else if (sowingMounds.Exists(IsRipe)) PickUpNearestVegetable(tottle);
        else if (!wateringCan.IsAttached) SendTo(wateringCan, tottle);
    }

    private void HandleWateringCanOnTap(ITouchable touchable)
    {
        if (wateringCan.IsAttached && CanHolder is { } holder) WaterNearestMound(holder);
    }

    private void HandleWateringCanDragBegin(ITouchable _, Finger finger) => (leftThirsty, growthBefore) = (null, Growth);

    private void HandleWateringCanDragEnd(ITouchable _, Finger finger)
    {
        if (Growth == growthBefore)
            leftThirsty = sowingMounds.Find(mound => !mound.IsFullyGrown && mound.PouringTarget == wateringCan.CurrentPouringTarget);
    }

    /// <summary>Somebody fetches it and waters the bed that the child meant.</summary>
    private void HandleWateringCanReturned(IAttachable _)
    {
        if (leftThirsty != null && VisibleTottles.FirstOrDefault(tottle => tottle is { IsAttached: false, IsHoldingProp: false }
            && tottle.TottleBehaviour.IsActionableState) is { } helper) SendTo(wateringCan, helper);
    }

    private void HandleWateringCanAttached(IAttachable can, AttachPoint hand)
    {
        if (leftThirsty is { } mound) Water(mound);
        leftThirsty = null;
    }

    private void HandleWaterWanted(MabboTottle tottle, ITouchable touchable)
    {
        ResetTimeout();
        if (IsActiveScene && touchable is GrowYourOwnHarvestItemBase mound) Water(mound);
    }

    private void WaterNearestMound(GrowYourOwnTottle tottle)
    {
        if (thirsty.Count > 0) return;
        var candidates = CanWater ? sowingMounds.Where(mound => !mound.IsFullyGrown) : sowingMounds;
        Water(DistanceUtils.GetNearestObject(tottle.Transform.Position, candidates)!);
    }

    private void Water(GrowYourOwnHarvestItemBase mound)
    {
        if (!thirsty.Contains(mound)) thirsty.Add(mound);
        if (watering is not { IsRunning: true }) StartRoutine(ref watering, WaterOneAfterTheOther());
    }

    /// <summary>Whoever has the can by then.</summary>
    private IEnumerator WaterOneAfterTheOther()
    {
        while (thirsty.Count > 0 && CanHolder is { } gardener)
        {
            var mound = thirsty[0];
            yield return WaterPlants(gardener, mound);
            thirsty.Remove(mound);
        }
        thirsty.Clear();
    }

    /// <summary>A child may carry him off on his way: he comes back, as long as he has the can.</summary>
    private IEnumerator WaterPlants(GrowYourOwnTottle tottle, GrowYourOwnHarvestItemBase mound)
    {
        for (bool isFacing = false; !isFacing;)
        {
            var way = tottle.SeekWithBuilder(mound.SeekWateringTarget).SetStoppingDistance(wateringStoppingDistance)
                .SetCancelCondition(() => !tottle.IsHoldingWateringCan).AsErrand();
            yield return way;
            if (!way.IsComplete) yield break;
            yield return Wait.Until(() => tottle.IsIdle);
            // Roughly there is not enough: the water would miss.
            tottle.TurnExactlyTo(mound.WateringLookTransform, () => isFacing = true);
            yield return Wait.NextStep;
            yield return Wait.Until(() => tottle.IsIdle);
        }
        if (!tottle.IsHoldingWateringCan || !tottle.TrySetState(new WateringState(new IdleState(), doAlways: wateringCan.StopPouring)))
            yield break;
        ResetTimeout();
        tottle.SetTemporaryObjectOfInterest(mound.PouringTarget, watchingTime, overrideCurrent: true);
        wateringCan.StartPouring(mound.PouringTarget);
        yield return Wait.Until(() => !wateringCan.IsPouring);
    }

    private void PickUpNearestVegetable(GrowYourOwnTottle tottle) =>
        SendTo(DistanceUtils.GetNearestObject(tottle.Transform.Position, sowingMounds.Where(IsRipe))!.Vegetable, tottle);

    private static void SendTo(BaseProp prop, GrowYourOwnTottle tottle) => prop.Get<TapPlayBaseProp>()?.PerformTapAction(tottle.TottleBehaviour);

    private void HandleOnTapSowingMound(ITouchable touchable)
    {
        if (touchable is not GrowYourOwnHarvestItemBase { IsFullyGrown: false }) return;
        if (wateringCan.IsHeld) CanHolder?.WaveAt();
        else WobbleWateringCan();
        WateringTimeout();
    }

    public override void HandleTimeOut()
    {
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
        if (!IsActiveScene || wateringCan.IsDragging || wateringCan.IsHeld) return;
        this.PlayFlat(SFX.emb_prompt);
        wateringCan.Transform.Position = wateringCanBasePosition;
        wateringCan.Wobble();
        ResetTimeout();
    }
}
