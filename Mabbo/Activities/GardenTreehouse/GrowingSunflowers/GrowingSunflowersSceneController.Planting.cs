/*
 * Takes a flower bed through its stages and lets the tottles and butterflies respond. A tottle
 * that reaches a bed digs, sows or waters, depending on the stage; the child's own fork comes in
 * through the three shovel handlers, and both ways of digging end in FinishDigging. A seed then
 * moves the bed to Stage3, GrowFlower answers each new piece, and WitherFlower brings the mound
 * back once the last piece is gone. The bed's stage and the availability of its pouring target
 * have to change together.
 */
using static Mabbo.GardenTreehouse.GrowingItemBaseSunflower;

namespace Mabbo.GardenTreehouse;

// From a mound to a sunflower, and back.
public sealed partial class GrowingSunflowersSceneController
{
    private const float removeSeedDelay = .45f, onlookerDelay = .25f;
    /// <summary>
    /// The second is the larger, so that whoever flees does not stop within the splash.
    /// </summary>
    private const float splashDistance = 1.75f, dryDistance = 2;

    private void HandleObjectReached(MabboTottle tottle, ITouchable touchable)
    {
        ResetTimeout();
        // Anything that is not one of the beds only resets the timeout.
        if (baseTargetPairs.Find(pair => pair.GrowingBase == touchable) is not { } pair) return;
        switch (pair.GrowingBase.GrowingStage)
        {
            case GrowingStages.Stage1: DigGround(tottle, pair); break;
            case GrowingStages.Stage2: seedbox.Sow(tottle, pair.PouringTarget, doOnComplete: () => GoBack(tottle)); break;
            case GrowingStages.Stage3:
                FleeOtherTottle(tottle);
                wateringCan.Water(tottle, pair.WaterTarget);
                break;
        }
    }

    private void DigGround(MabboTottle tottle, BaseTargetPair pair)
    {
        bool digs = tottle.TrySetState(new DiggingState(new IdleState(), doOnComplete: () =>
        {
            FinishDigging(pair);
            GoBack(tottle);
        }));
        // Only if the tottle took on the state: one that is busy may refuse, and the mound must
        // not be dug with nobody at it.
        if (digs) pair.GrowingBase.StartDiggingGround(tottle);
    }

    /// <summary>
    /// Tottle and child can dig the same mound, so this may be called twice. The stage check lets
    /// the first one through; a second would throw a bed already sown back to Stage2.
    /// </summary>
    private void FinishDigging(BaseTargetPair pair)
    {
        ResetTimeout();
        // The child may have been quicker.
        if (pair.GrowingBase.GrowingStage != GrowingStages.Stage1) return;
        pair.PouringTarget.IsAvailable = true;
        pair.GrowingBase.FinishedDiggingGround();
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

    /// <summary>
    /// Of several seeds only the first counts: it moves the bed to Stage3, and those after it no
    /// longer find Stage2.
    /// </summary>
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
        // Until the flower is full, whoever holds a can is left out and goes on watering; at full
        // height they all join in, except one that is being dragged.
        foreach (var tottle in tottles.Where(tottle => !tottle.IsDragging && (plot.IsAtMaxHeight || !tottle.IsHolding<WateringCan>())))
        {
            StartRoutine(Utils.DoAfter(Dice.Range(0, plot.IsAtMaxHeight ? .32f : .24f), () => tottle.WhenIdle(() =>
            {
                // Asked again once the tottle is idle, so a flower that has lost its head by then
                // gets a cheer and no celebration.
                if (plot.IsAtMaxHeight) tottle.Celebrate();
                else tottle.Cheer();
            })));
        }
        // A random butterfly among those not yet out; if all are, the first one enters again. The
        // list must not be empty.
        if (plot.IsAtMaxHeight && GetButterflies(plot) is { } butterflies)
            (butterflies.Where(butterfly => !butterfly.IsActive).RandomElement() ?? butterflies[0]).Enter();
    }

    /// <summary>
    /// The count is what remains. From 4 to 3 the butterflies leave and the bed can still be
    /// watered; at 0 the mound returns and the bed is closed.
    /// </summary>
    private void WitherFlower(GrowingItemBase plot, GrowingItem item)
    {
        var pair = baseTargetPairs.Find(pair => pair.GrowingBase == plot)!;
        if (plot.CurrentItems.Count == 0) pair.GrowingBase.RevealDiggingGround();
        // No seeds here until the mound has been dug again: FinishDigging opens the target.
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
        // A tottle that becomes idle only after the child has stopped digging no longer turns to
        // the hole.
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

    /// <summary>
    /// Null if the point is not one of the beds' digging places; the three handlers above then
    /// leave beds and tottles alone.
    /// </summary>
    private BaseTargetPair? GetDugPair(Transform point) =>
        point.Get<GrowingSunflowerPitchForkDiggingPoint>() is { } place ? baseTargetPairs.Find(pair => pair.GrowingBase == place.GrowingItemBase) : null;

    /// <summary>One after another.</summary>
    private IEnumerator LookTogether(Transform target, Func<bool>? isStillWanted = null)
    {
        foreach (var tottle in tottles)
        {
            tottle.WhenIdle(() =>
            {
                // Without a condition the result is null, which is not false, so the tottle turns.
                if (isStillWanted?.Invoke() != false) tottle.TurnTo(target);
            });
            // Spaces out the requests, not the turns: a busy tottle does not hold up the next.
            yield return Wait.Seconds(onlookerDelay);
        }
    }
}
