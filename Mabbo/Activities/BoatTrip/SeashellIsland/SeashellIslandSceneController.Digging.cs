/*
 * Leads from a tap to sand on the blanket. A tap on a mound, on a figure or on the shovel sends
 * the holder of the shovel to a mound, and if it lies about somebody fetches it first. On arrival
 * HandleDirtMoundReached waits until he is idle, and Dig turns him and starts the digging. When
 * the child digs with the shovel itself, the Isolated handlers do the same work without a digger.
 * In both cases HandleDirtFlung lets the sand fly, and LandSand piles it up a second later.
 */
namespace Mabbo.BoatTrip;

// Who digs where, and on whom the sand lands.
public sealed partial class SeashellIslandSceneController
{
    private const float onlookerInterval = .25f, sandFlies = 1, looksUp = 1, looksAtShovel = 2, setsOut = .2f;

    private Routine? makingWay, fetching;

    private void HandleDirtMoundTap(ITouchable touchable)
    {
        ResetTimeout();
        // Somebody must take the shovel first.
        if (touchable is SeashellIslandDirtMound { IsAvailable: true } mound && shovel.IsLyingAbout)
        {
            CallForShovel();
            foreach (var tottle in Tottles) tottle.SetTemporaryObjectOfInterest(shovel, looksAtShovel, overrideCurrent: true);
            StartRoutine(ref fetching, FetchShovelFor(mound));
        }
        // Whoever already holds the shovel is sent by the mound's own tapPlay, so here the others
        // merely have to make way. Without a holder tapPlay ignores the tap, which is why the
        // shovel is fetched above.
        if (ShovelHolder is { } digger) MakeWayFor(digger);
    }

    /// <summary>Whoever is nearest, rather than who lies in the sun, takes it and digs where the child has tapped.</summary>
    private IEnumerator FetchShovelFor(SeashellIslandDirtMound mound)
    {
        var free = Tottles.Select(tottle => tottle.Get<TapPlayTottleBehaviour>()!).Where(player => player.IsActionableState);
        // Somebody may be on his way to it already.
        if (shovel.IsTouchable
            && free.MinBy(player => (player.Tottle.IsAttached, Vector3.Distance(player.Transform.Position, shovel.Transform.Position))) is { } player)
            shovel.Get<TapPlayBaseProp>()!.PerformTapAction(player);
        // This goes on waiting even if nobody was sent, since the shovel may be picked up in
        // another way. Hence the new look at holder and mound afterwards.
        yield return Wait.Until(() => !shovel.IsLyingAbout);
        if (ShovelHolder is not { } digger || !mound.IsAvailable) yield break;
        mound.tapPlay.PerformTapAction(digger.Get<TapPlayTottleBehaviour>()!);
        MakeWayFor(digger);
    }

    private void HandleTottleTap(ITouchable touchable)
    {
        ResetTimeout();
        if (touchable is not SeashellIslandTottle tottle) return;
        // Set beforehand and taken back in the last branch alone. A holder's tap counts as handled
        // even when no mound is left for him.
        tottle.IsTapHandled = true;
        if (tottle.IsHoldingShovel) SendToNearestMound(tottle);
        else if (blanketAttachPoint.IsOccupiedBy(tottle) && sandPile.HasSand) tottle.JumpFromBlanket();
        else if (blanketAttachPoint.IsAvailable) tottle.GotoBlanket(blanketAttachPoint);
        else tottle.IsTapHandled = false;
    }

    /// <summary>In somebody's hands it hides his belly: whoever taps it means him.</summary>
    private void HandleShovelTap(ITouchable touchable)
    {
        ResetTimeout();
        if (ShovelHolder is { } holder) SendToNearestMound(holder);
    }

    /// <summary>Whoever lies on the blanket takes nothing there: he gets up and fetches what the child has held out to him.</summary>
    private void HandleShovelDragEnd(ITouchable touchable, Finger finger)
    {
        ResetTimeout();
        if (!shovel.IsAttached && blanketAttachPoint.Attached is SeashellIslandTottle sunbather && finger.IsOver(sunbather.visibilityRenderer.Bounds))
            shovel.Get<TapPlayBaseProp>()!.PerformTapAction(sunbather.Get<TapPlayTottleBehaviour>()!);
    }

    private void SendToNearestMound(SeashellIslandTottle tottle)
    {
        // Mounds already being dug are left out, since DoTap would do nothing on them. With none
        // left he stays where he is.
        var mound = DistanceUtils.GetNearestObject(tottle.Transform.Position, Mounds.Where(mound => mound.IsAvailable && !mound.IsDigging));
        if (mound == null) return;
        mound.tapPlay.PerformTapAction(tottle.Get<TapPlayTottleBehaviour>()!);
        // PerformTapAction sends the digger, and DoTap gives the mound's own answer to a tap, with
        // its sound.
        mound.DoTap();
        MakeWayFor(tottle);
    }

    private void MakeWayFor(SeashellIslandTottle digger) => StartRoutine(ref makingWay, MakeWay(digger));

    /// <summary>Whoever would be hidden behind the digger goes as soon as that one sets out.</summary>
    private IEnumerator MakeWay(SeashellIslandTottle digger)
    {
        // If he stands at the mound already and does not walk, this wait does not end by itself.
        // Dig therefore clears the view once more.
        yield return Wait.Until(() => digger.Get<TottleManners>()!.IsWalking);
        yield return Wait.Seconds(setsOut);
        ClearTheViewFor(digger);
    }

    private void HandleDirtMoundReached(MabboTottle figure, ITouchable touchable)
    {
        ResetTimeout();
        if (!IsActiveScene || figure is not SeashellIslandTottle tottle || touchable is not SeashellIslandDirtMound mound) return;
        // Drops what was queued for him before, so that an earlier turn does not mix with the
        // digging.
        tottle.ClearWhenIdleActions();
        // Taken at his arrival. Dig asks the mound again after the turn, because it may have gone
        // in the meantime.
        bool wasAvailable = mound.IsAvailable;
        tottle.WhenIdle(() =>
        {
            if (wasAvailable) StartRoutine(Dig(tottle, mound));
            else tottle.TurnTo(Camera.Main);
        });
    }

    private IEnumerator Dig(SeashellIslandTottle tottle, SeashellIslandDirtMound mound)
    {
        ClearTheViewFor(tottle);
        var turn = tottle.TurnToWithBuilder(mound);
        yield return turn;
        // A turn that was broken off means that he is doing something else by now.
        if (!turn.IsComplete || !IsActiveScene) yield break;
        // The order matters: he enters the digging state only for a mound that is still there, and
        // the mound starts only if he could enter it. FinishDigging follows when that state
        // completes.
        if (mound.IsAvailable && tottle.TrySetState(new DiggingState(new IdleState(), doOnComplete: () => FinishDigging(tottle, mound)))) BeginDigging(mound, tottle);
        else tottle.TurnTo(Camera.Main);
    }

    /// <summary>He stays there for a while: nobody stands behind him, nor before him.</summary>
    private void ClearTheViewFor(SeashellIslandTottle tottle)
    {
        foreach (var other in Tottles.Where(other => other != tottle)) other.Get<TottleManners>()!.ClearTheView();
    }

    private void BeginDigging(SeashellIslandDirtMound mound, SeashellIslandTottle? tottle)
    {
        // The path must start at this mound before digging begins, because HandleDirtFlung just
        // plays it. Without a tottle it is the child who digs.
        flyingParticles.SetStartPosition(mound.Transform.Position + Vector3.UnitY);
        mound.StartDigging(tottle);
    }

    private void FinishDigging(SeashellIslandTottle tottle, SeashellIslandDirtMound mound)
    {
        if (!IsActiveScene) return;
        ResetTimeout();
        // The child sees who has found a shell, not his back.
        if (mound.DirtMoundType == SeashellIslandDirtMound.Type.Shell) tottle.WhenIdle(() => tottle.TurnTo(Camera.Main));
        mound.FinishedDiggingGround();
    }

    // The child digs with its own hand, and the others watch.

    private void HandleIsolatedShovelDiggingBegin(Transform point)
    {
        ResetTimeout();
        var mound = MoundAt(point);
        // The condition is asked when each one becomes idle, not now, so nobody turns to a mound
        // where the digging has ended.
        StartRoutine(LookTogether(mound, () => shovel.IsDigging));
        BeginDigging(mound, tottle: null);
    }

    private void HandleIsolatedShovelDiggingEnd(Transform point)
    {
        ResetTimeout();
        var mound = MoundAt(point);
        if (mound.DirtMoundType == SeashellIslandDirtMound.Type.Shell) StartRoutine(LookTogether(Camera.Main));
        mound.FinishedDiggingGround();
    }

    private void HandleIsolatedShovelDiggingCancel(Transform point)
    {
        ResetTimeout();
        StartRoutine(LookTogether(Camera.Main));
        MoundAt(point).CancelDigging();
    }

    /// <summary>
    /// The point must carry a SeashellIslandShovelDiggingPoint, whose link to its mound is set in
    /// the mound's template.
    /// </summary>
    private static SeashellIslandDirtMound MoundAt(Transform point) => point.Get<SeashellIslandShovelDiggingPoint>()!.DirtMound;

    private IEnumerator LookTogether(Transform target, Func<bool>? isStillWanted = null)
    {
        foreach (var tottle in Tottles)
        {
            tottle.WhenIdle(() =>
            {
                // Without a condition the result is null, which is not false, so they turn.
                if (isStillWanted?.Invoke() != false) tottle.TurnTo(target);
            });
            yield return Wait.Seconds(onlookerInterval);
        }
    }

    private void HandleDirtFlung()
    {
        if (!IsActiveScene) return;
        ResetTimeout();
        flyingParticles.Play();
        StartRoutine(Utils.DoAfter(sandFlies, LandSand));
    }

    private void LandSand()
    {
        // The pile grows on an empty blanket too. What follows is for somebody lying there.
        sandPile.PileOnSand();
        if (blanketAttachPoint.Attached is not SeashellIslandTottle tottle) return;
        // About half the time he laughs. Otherwise he looks up, and the second roll shares that
        // half between the two faces.
        if (Dice.Value <= .5f)
        {
            tottle.Laugh();
            return;
        }
        tottle.SetTemporaryObjectOfInterest(Camera.Main, looksUp, overrideCurrent: true);
        tottle.PushExpression(Dice.Value <= .5f ? HumanExpression.Disappointed : HumanExpression.Shocked, looksUp, overwritePreviousExpressions: true);
        Sounds.Play(tottle == zindle ? VO.emb_zindle_surprised_gasp : VO.rem_grandpa_surprised_gasp, tottle);
    }

    private void HandleBlanketTap(ITouchable touchable)
    {
        ResetTimeout();
        // It tickles whoever lies there.
        if (blanketAttachPoint.Attached is SeashellIslandTottle sunbather) sunbather.Laugh();
        if (!blanketAttachPoint.IsAvailable) return;
        // The distance is measured from the blanket. If everybody holds a shovel there is nobody
        // to send, and nothing happens.
        DistanceUtils.GetNearestObject(blanketAttachPoint.Transform.Position,
            Tottles.Where(tottle => !tottle.IsHoldingShovel))?.GotoBlanket(blanketAttachPoint);
    }

    private void HandleAttachedToBlanket(IAttachable item, AttachPoint point)
    {
        if (!IsActiveScene) return;
        ResetTimeout();
        if (item is SeashellIslandTottle tottle)
        {
            foreach (var prop in tottle.HeldProps.OfType<BaseProp>()) prop.Release();
            ClearTheViewFor(tottle);
        }
        // Sand that landed while the blanket was empty bursts away before he is covered anew.
        sandPile.ClearSand();
    }

    private void HandleDetachedFromBlanket(IAttachable item, AttachPoint point)
    {
        if (!IsActiveScene) return;
        ResetTimeout();
        sandPile.ClearSand();
    }
}
