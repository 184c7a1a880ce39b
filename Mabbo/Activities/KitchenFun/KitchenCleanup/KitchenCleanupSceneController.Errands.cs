/*
 * Runs the two longer errands as routines, washing and fetching. SendCleanerToWashDish waits until
 * the cleaner is idle, and BeginWashing then starts WashDish, which leads to the stool, scrubs and
 * passes the clean dish to TurnAndShowOffDish. HandleDirtyDishAddedToCupboard chooses who goes and
 * starts FetchDish, which ends with the dish in his hands. The cleaner can't do both at once:
 * CanWash is false while the cleaner fetches, and FetchDish waits for the washing to end. The
 * child can interrupt at many points, so after their waits the routines check again whether going
 * on makes sense.
 */
using Mabbo.Tottle.States.Builder;

namespace Mabbo.KitchenFun;

// Two errands: washing the lowest dish in the sink, and taking a dirty one out of a cupboard again.
public sealed partial class KitchenCleanupSceneController
{
    private const float jumpDistance = 1.75f, cupboardDistance = .25f, amazement = 1.5f;

    private Routine? washing, fetching, restartTimeout;
    private KitchenCleanupTottle? fetcher;

    /// <summary>
    /// The fetcher field keeps its last value after the errand, so the routine has to be asked too.
    /// </summary>
    private bool IsFetching(KitchenCleanupTottle tottle) => fetching is { IsRunning: true } && fetcher == tottle;
    /// <summary>
    /// A fetch by the carrier does not hinder washing; only one by the cleaner does.
    /// </summary>
    private bool CanWash => washing is not { IsRunning: true } && !IsFetching(cleanerFig) && !cleanerFig.IsHoldingProp && sinkDishSystem.HasDirtyDish;

    private void SendCleanerToWashDish()
    {
        if (CanWash) cleanerFig.WhenIdle(BeginWashing);
    }

    private void BeginWashing()
    {
        // Since he was asked he may have got something else to do.
        if (!CanWash) return;
        StartRoutine(ref washing, WashDish());
        // No prompt should come while the scrubbing goes on. The second routine sets the timeout
        // going again after timeOutPeriod, whether or not the washing has ended.
        CancelTimeout();
        StartRoutine(ref restartTimeout, Utils.DoAfter(timeOutPeriod, () =>
        {
            if (IsActiveScene) ResetTimeout();
        }));
    }

    private IEnumerator WashDish()
    {
        // Before whoever empties a tower there he would hide her.
        yield return Wait.While(() => unloading is { IsRunning: true } && carrierFig is { } carrier && IsAtSink(carrier));
        yield return Wait.Until(() => cleanerFig.IsIdle);
        if (!sinkAttachPoint.IsOccupiedBy(cleanerFig))
        {
            // Measured in space, with the height of the stool. From the middle of the kitchen it
            // is about 3.93, so the cleaner runs until 1.75 are left and jumps the rest; from
            // nearer the jump comes at once.
            if (Vector3.Distance(cleanerFig.Transform.Position, sinkAttachPoint.Transform.Position) >= jumpDistance)
            {
                // Taken back in DoAlways and not after the yield, so it also ends when the run is
                // broken off and the routine leaves early.
                cleanerFig.ShouldIgnoreObstacles = true;
                var run = cleanerFig.SeekWithBuilder(sinkAttachPoint).SetStoppingDistance(jumpDistance).DoRun(true)
                    .DoAlways(() => cleanerFig.ShouldIgnoreObstacles = false);
                yield return run;
                if (!run.IsComplete) yield break;
            }
            var jump = cleanerFig.JumpToPointWithBuilder(sinkAttachPoint, hopTime, Utils.JumpCurve);
            yield return jump;
            if (!jump.IsComplete) yield break;
        }
        var turn = cleanerFig.TurnToWithBuilder(suds);
        yield return turn;
        // The turn may be complete and the cleaner still gone from the stool, so both are checked
        // before the place is set exactly.
        if (!turn.IsComplete || !sinkAttachPoint.IsOccupiedBy(cleanerFig)) yield break;
        cleanerFig.Transform.SetPlace(sinkAttachPoint.Transform.Position, sinkAttachPoint.Transform.Rotation);

        var wash = cleanerFig.WashWithBuilder(suds);
        yield return wash;
        // The dish is chosen only after the scrubbing: whichever lies lowest now becomes clean,
        // and if the sink was emptied meanwhile nothing happens.
        if (!wash.IsComplete || !sinkDishSystem.TryGetBottomDish(out var dish) || dish == null) yield break;
        suds.ResetGrowth();
        RemoveCleanDishFromSink(dish);
        Sounds.Play(SFX.ffn_sparkles_clean, dish);
        yield return TurnAndShowOffDish(dish);
    }

    private void RemoveCleanDishFromSink(KitchenCleanupDirtyDish dish)
    {
        // Must come before anything that detaches the dish, because Detach reads IsClean to decide
        // whether it may fly home.
        dish.SetClean();
        sinkDishSystem.RemoveFromSink(dish);
        // Drops the places in the sink and on other dishes, so that only cupboards can catch it
        // from here on.
        dish.ClearAttachPoints();
        dish.AddAttachPoints(cupboardSystem.AllAttachPoints);
        dish.SetOriginPoint(cupboardSystem.FirstAvailableAttachPoint);
        // That handler would offer it the sink again. The ones for tap and drag end stay, since
        // they know what to do with clean dishes.
        dish.OnDragBegin -= HandleDishBeginDrag;
    }

    /// <summary>Until then nobody carries him off, but the dish can be taken from his hands.</summary>
    private IEnumerator TurnAndShowOffDish(KitchenCleanupDirtyDish dish)
    {
        cleanerFig.IsTouchable = false;
        // The finally block makes the cleaner touchable again on both early exits too: when the
        // dish could not be held, and when it was taken away during the turn.
        try
        {
            yield return Wait.Until(() => cleanerFig.IsIdle);
            if (cleanerFig.CanHoldDish(dish)) cleanerFig.HoldDish(dish);
            dish.IsTouchable = true;
            if (!dish.IsAttached)
            {
                ReleaseToCupboard(dish);
                yield break;
            }
            yield return cleanerFig.TurnToWithBuilder(Camera.Main);
            if (carrierFig is { } carrier) carrier.TurnTo(cleanerFig, doOnComplete: () =>
            {
                Sounds.Play(carrier.AmazedVO, carrier);
                StartRoutine(Utils.DoAfter(amazement, () => FaceChild(carrier)));
            });
            if (!cleanerFig.IsHoldingProp) yield break;
            var showOff = cleanerFig.ShowOffWithBuilder();
            yield return showOff;
            if (showOff.IsComplete) cupboardSystem.OpenAllAvailable();
        }
        finally
        {
            cleanerFig.IsTouchable = true;
        }
    }

    /// <summary>Not behind whoever brings the dishes, if there is another place.</summary>
    private Transform GetNearestCupboardPoint(KitchenCleanupTottle tottle, KitchenCleanupDirtyDish dish)
    {
        // If he would be seen at none of the places, all of them count again.
        var seen = Array.FindAll(cupboardSeekPoints, point => tottle.Get<TottleManners>()!.IsSeenAt(point.Position));
        return DistanceUtils.GetNearestObject(dish.Transform.Position with { Y = 0 }, seen.Length > 0 ? seen : cupboardSeekPoints)!;
    }

    private void HandleDirtyDishAddedToCupboard(KitchenCleanupDirtyDish? dish)
    {
        // One fetch at a time. A request that is dropped here comes back when a clean dish reaches
        // a cupboard or the timeout runs out.
        if (dish == null || carrierFig == null || fetching is { IsRunning: true }) return;
        // Whoever carries the tower has no hand free, so the cleaner goes instead.
        fetcher = carrierFig.IsHoldingProp ? cleanerFig : carrierFig;
        StartRoutine(ref fetching, FetchDish(fetcher, dish));
    }

    /// <summary>That one is not clean yet!</summary>
    private IEnumerator FetchDish(KitchenCleanupTottle tottle, KitchenCleanupDirtyDish dish)
    {
        // True once the child has taken the dish out or it no longer exists. It is asked after the
        // waits and also cancels the walk.
        bool IsGone() => !dish.Exists() || !dish.IsInCupboard;
        yield return Wait.Until(() => IsGone() || tottle.IsIdle && (tottle != cleanerFig || washing is not { IsRunning: true }));
        if (IsGone()) yield break;
        // First he puts away what he has in his hands.
        foreach (var held in tottle.HeldProps.OfType<KitchenCleanupDirtyDish>())
        {
            if (held.IsClean) ReleaseToCupboard(held);
            else sinkDishSystem.AddToSink(held);
        }
        // From the stool he first gets down to the middle of the floor, and Detach lets go of the
        // stool before the jump.
        if (tottle.IsAttached || tottle.IsInAir)
        {
            yield return tottle.TurnToWithBuilder(centerStagePoint);
            if (!tottle.IsIdle) yield break;
            tottle.Detach();
            yield return tottle.JumpToWithBuilder(centerStagePoint, hopTime, Utils.JumpCurve);
        }
        var walk = tottle.SeekWithBuilder(GetNearestCupboardPoint(tottle, dish)).SetStoppingDistance(cupboardDistance).SetCancelCondition(IsGone);
        yield return walk;
        if (!walk.IsComplete || IsGone()) yield break;
        Sounds.Play(tottle.ClearThroatVO, tottle);
        yield return Wait.Until(() => tottle.IsIdle);
        if (!IsGone() && !dish.IsDragging && tottle.CanHoldDish(dish))
        {
            (dish.AttachPoint as KitchenCleanupCupboardAttachPoint)?.Door.Open();
            // The door is opened before this, because it is reached through AttachPoint, which the
            // dish gives up here.
            dish.Detach();
            // The errand ends here, not at the sink: the dish stays in his hands until a tap on
            // it, on him or on the suds sends it there.
            tottle.HoldDish(dish);
        }
        yield return tottle.TurnToWithBuilder(Camera.Main);
    }
}
