using static Mabbo.GardenTreehouse.GrowingItemBaseSunflower;

namespace Mabbo.GardenTreehouse;

// From a mound to a sunflower, and back.
public sealed partial class GrowingSunflowersSceneController
{
    private const float removeSeedDelay = .45f, onlookerDelay = .25f;
    private const float splashDistance = 1.75f, dryDistance = 2;

    private void HandleObjectReached(MabboTottle tottle, ITouchable touchable)
    {
        ResetTimeout();
        if (baseTargetPairs.Find(pair => pair.GrowingBase == touchable) is not { } pair) return;
        tottle.Do(pair.GrowingBase.GrowingStage switch
        {
            GrowingStages.Stage1 when tottle.IsHolding<DiggingProp>() => DigGround(tottle, pair),
            GrowingStages.Stage2 when tottle.IsHolding<SeedBoxPouringProp>() => PlantSeed(tottle, pair.PouringTarget),
            GrowingStages.Stage3 when tottle.IsHolding<WateringCan>() => WaterPlants(tottle, pair.WaterTarget),
            _ => WaveToChild(tottle),
        });
    }

    private static IEnumerator WaveToChild(MabboTottle tottle)
    {
        yield return Wait.Until(() => tottle.IsIdle);
        yield return tottle.TurnToWithBuilder(Camera.Main);
        tottle.WaveAt(Camera.Main);
    }

    private IEnumerator DigGround(MabboTottle tottle, BaseTargetPair pair)
    {
        yield return Wait.Until(() => tottle.IsIdle);
        bool isFacing = false;
        yield return tottle.TurnToWithBuilder(pair.GrowingBase).DoOnComplete(() => isFacing = true);
        if (!isFacing || !tottle.IsHolding<DiggingProp>() || !tottle.TrySetState(new DiggingState(new IdleState(), doOnComplete: () =>
        {
            FinishDigging(pair);
            GoBack(tottle);
        }))) yield break;
        ResetTimeout();
        pair.GrowingBase.StartDiggingGround(tottle);
    }

    private void FinishDigging(BaseTargetPair pair)
    {
        ResetTimeout();
        // The child may have been quicker.
        if (pair.GrowingBase.GrowingStage != GrowingStages.Stage1) return;
        pair.PouringTarget.IsAvailable = true;
        pair.GrowingBase.FinishedDiggingGround();
    }

    private IEnumerator PlantSeed(MabboTottle tottle, SeedPouringTarget target)
    {
        yield return Wait.Until(() => tottle.IsIdle);
        bool isFacing = false;
        yield return tottle.TurnToWithBuilder(target).DoOnComplete(() => isFacing = true);
        if (!isFacing || !tottle.IsHolding<SeedBoxPouringProp>()
            || !tottle.TrySetState(new PouringState(new IdleState(), doOnComplete: () => GoBack(tottle), doAlways: () =>
        {
            // Also if he was carried off: nothing goes on pouring.
            seedbox.IsTouchable = true;
            seedbox.ResetProp(seedbox, seedbox.AttachPoint!);
        }))) yield break;
        ResetTimeout();
        seedbox.IsTouchable = false;
        tottle.SetTemporaryObjectOfInterest(target, timeOut: 3, overrideCurrent: true);
        seedbox.SetCurrentPouringTarget(target);
        seedbox.StartPouring();
    }

    private IEnumerator WaterPlants(MabboTottle tottle, PouringTarget target)
    {
        yield return Wait.Until(() => tottle.IsIdle);
        FleeOtherTottle(tottle);
        bool isFacing = false;
        tottle.TurnExactlyTo(target, () => isFacing = true);
        yield return Wait.Until(() => tottle.IsIdle);
        if (!isFacing || !tottle.IsHolding<WateringCan>() || !tottle.TrySetState(new WateringState(new IdleState(), ResetTimeout, wateringCan.StopPouring)))
            yield break;
        ResetTimeout();
        tottle.SetTemporaryObjectOfInterest(target, timeOut: 5, overrideCurrent: true);
        wateringCan.StartPouring(target);
    }

    /// <summary>Nobody wants to get wet.</summary>
    private void FleeOtherTottle(MabboTottle watering)
    {
        foreach (var other in tottles)
        {
            if (other != watering && Vector3.Distance(other.Transform.Position, watering.Transform.Position) < splashDistance)
                other.Flee(watering, dryDistance, doRun: true, () => other.WhenIdle(() => other.TurnTo(Camera.Main)));
        }
    }

    private void HandleSeedSpawn(Transform target, SunflowerSeed seed)
    {
        var plot = baseTargetPairs.Find(pair => pair.PouringTarget.Transform == target)?.GrowingBase;
        if (plot is not { GrowingStage: GrowingStages.Stage2 }) return;
        plot.IsAvailable = true;
        plot.SetGrowingStage(GrowingStages.Stage3);
    }

    private void GrowFlower(GrowingItemBase plot, GrowingItem item)
    {
        ResetTimeout();
        var pair = baseTargetPairs.Find(pair => pair.GrowingBase == plot)!;
        StartRoutine(Utils.DoAfter(removeSeedDelay, pair.PouringTarget.RemoveSeed));
        foreach (var tottle in tottles.Where(tottle => !tottle.IsDragging && (plot.IsAtMaxHeight || !tottle.IsHolding<WateringCan>())))
        {
            StartRoutine(Utils.DoAfter(Dice.Range(0, plot.IsAtMaxHeight ? .32f : .24f), () => tottle.WhenIdle(() =>
            {
                if (plot.IsAtMaxHeight) tottle.Celebrate();
                else tottle.Cheer();
            })));
        }
        if (plot.IsAtMaxHeight && GetButterflies(plot) is { } butterflies)
            (butterflies.Where(butterfly => !butterfly.IsActive).RandomElement() ?? butterflies[0]).Enter();
    }

    private void WitherFlower(GrowingItemBase plot, GrowingItem item)
    {
        var pair = baseTargetPairs.Find(pair => pair.GrowingBase == plot)!;
        if (plot.CurrentItems.Count == 0) pair.GrowingBase.RevealDiggingGround();
        pair.PouringTarget.IsAvailable = pair.PouringTarget.IsPlanted = false;
        plot.IsAvailable = plot.CurrentItems.Count > 0;
        if (plot.CurrentItems.Count == 3) GetButterflies(plot)?.ForEach(butterfly => butterfly.Exit());
    }

    private List<IncidentalButterfly>? GetButterflies(GrowingItemBase plot) => sunflowerButterflies.Find(entry => entry.SunflowerBase == plot)?.Butterflies;

    // The child digs with its own hand, and the others watch.

    private void HandleIsolatedShovelDiggingBegin(Transform point)
    {
        ResetTimeout();
        if (GetDugPair(point) is not { } pair) return;
        StartRoutine(LookTogether(point, () => pitchfork.IsDigging));
        pair.GrowingBase.StartDiggingGround(null);
    }

    private void HandleIsolatedShovelDiggingEnd(Transform point)
    {
        if (GetDugPair(point) is not { } pair) return;
        FinishDigging(pair);
        StartRoutine(LookTogether(Camera.Main));
    }

    private void HandleIsolatedShovelDiggingCancel(Transform point)
    {
        ResetTimeout();
        if (GetDugPair(point) is not { } pair) return;
        StartRoutine(LookTogether(Camera.Main));
        pair.GrowingBase.CancelDiggingGround();
    }

    private BaseTargetPair? GetDugPair(Transform point) =>
        point.Get<GrowingSunflowerPitchForkDiggingPoint>() is { } place ? baseTargetPairs.Find(pair => pair.GrowingBase == place.GrowingItemBase) : null;

    /// <summary>One after another.</summary>
    private IEnumerator LookTogether(Transform target, Func<bool>? isStillWanted = null)
    {
        foreach (var tottle in tottles)
        {
            tottle.WhenIdle(() =>
            {
                if (isStillWanted?.Invoke() != false) tottle.TurnTo(target);
            });
            yield return Wait.Seconds(onlookerDelay);
        }
    }
}
