/*
 * Answers taps on the two figures, the towels and the flippers. Each handler first restarts the
 * idle timeout, then picks a figure and hands him a coroutine or a jump. Walks to a towel or to
 * the flippers are given to the figure through Do, and they wait for idle between steps because a
 * new action needs the last one finished. The flippers are shared by both figures, so their state
 * is tested again after every wait.
 */
using static Mabbo.Tottle.States.PuddleJumpingStates.PuddleJumpState;

namespace Mabbo.BoatTrip;

// What a tap on somebody, on a towel or on the flippers begins.
public sealed partial class SunnyIslandSceneController
{
    private const float lyingHeight = .05f, bigJumpLands = 1.6f;

    /// <summary>
    /// The first branch that fits wins: a sleeper is only woken, even with flippers on, and the
    /// errand to the sunscreen comes last and once per figure.
    /// </summary>
    private void HandleFigTap(ITouchable touchable)
    {
        ResetTimeout();
        if (GetHobbin(touchable) is not { } hobbin) return;
        var fig = hobbin.fig;
        if (fig.IsSleeping) fig.IsTapHandled = fig.WakeUp(() => TryMakeGrandpaDrowsy());
        else if (IsHobbinInWater(hobbin)) JumpAbout(hobbin);
        else if (fig.HasFlippersOn) JumpIntoSea(hobbin);
        else if (!hobbin.HasBeenTapped && !sunscreen.IsAttached)
        {
            hobbin.HasBeenTapped = true;
            SendHobbinToSunscreen(hobbin);
            // Runs beside the walk and calls it off if the child presses something else before the
            // bottle is taken.
            StartRoutine(LeaveSunscreenForOtherPlay(hobbin));
        }
    }

    /// <summary>With flippers on, half of the jumps are great ones.</summary>
    private void JumpAbout(Hobbin hobbin)
    {
        bool isSmall = Dice.Value > .5f || !hobbin.fig.HasFlippersOn;
        hobbin.fig.IsTapHandled = hobbin.fig.JumpInWater(isSmall ? JumpSize.small : JumpSize.large);
        if (!hobbin.fig.IsTapHandled || isSmall) return;
        // Read after the jump has been accepted, so it is the state of this very jump, which the
        // delayed splash compares against.
        var jump = hobbin.fig.CurrentState;
        StartRoutine(Utils.DoAfter(bigJumpLands, () =>
        {
            // Who is carried off meanwhile does not land.
            if (hobbin.fig.CurrentState == jump) ocean.LargeSplash(hobbin.fig.Transform);
        }));
    }

    private void JumpIntoSea(Hobbin hobbin)
    {
        var fig = hobbin.fig;
        Sounds.Play(hobbin == zindle ? VO.emb_zindle_fun : VO.rem_grandpa_fun, fig);
        fig.DropSunscreen();
        // Arriving at waterSpot is what sets off the big splash, in HandleFigAttached.
        fig.IsTapHandled = fig.JumpToAttachPoint(hobbin.waterSpot, .8f, Utils.JumpCurve);
        if (fig.IsTapHandled) fig.WhenIdle(() => fig.JumpInWater(JumpSize.small));
    }

    /// <summary>Up from wherever he sits, with bare feet and time for something new.</summary>
    private static IEnumerator MakeFree(Hobbin hobbin)
    {
        hobbin.fig.Detach();
        hobbin.fig.TakeOffFlippers();
        hobbin.fig.TrySetState(new IdleState());
        yield return Wait.Until(() => hobbin.fig.IsIdle);
    }

    /// <summary>
    /// WhoGoesTo prefers a figure without a seat, but may return one who already sits here; he then
    /// finds the towel occupied and waves instead of walking.
    /// </summary>
    private void HandleTowelTap(ITouchable touchable)
    {
        ResetTimeout();
        if (touchable is SunnyIslandTowel towel && WhoGoesTo(towel) is { } hobbin) SendHobbinToTowel(hobbin, towel);
    }

    private void SendHobbinToTowel(Hobbin hobbin, SunnyIslandTowel towel)
    {
        if (hobbin.fig.IsInAir || hobbin.fig.IsDragging) return;
        // Whoever lies there already stays.
        if (towel.SitAttachPoint.IsAvailable) hobbin.fig.Do(GoToTowel(hobbin, towel));
        else if (towel.SitAttachPoint.Attached is SunnyIslandTottle { IsSleeping: false } sitting) sitting.WaveAt();
    }

    private IEnumerator GoToTowel(Hobbin hobbin, SunnyIslandTowel towel)
    {
        hobbin.fig.DropSunscreen();
        yield return MakeFree(hobbin);
        yield return hobbin.fig.SeekPointWithBuilder(towel.SitAttachPoint).SetStoppingDistance(1);
    }

    private bool AreFlippersTaken => flippers.IsAttached || flippers.IsDragging;
    /// <summary>
    /// Lying means at most .05 above ground level: at ground level 0, a height of .04 passes and
    /// .3, still falling, does not.
    /// </summary>
    private bool CanPutOnFlippers => !AreFlippersTaken && flippers.Transform.Position.Y <= flippers.GroundLevel + lyingHeight;

    private void HandleFlippersTap(ITouchable touchable)
    {
        ResetTimeout();
        if (HobbinInFlippers is { } wearer)
        {
            if (!wearer.fig.IsInAir) wearer.fig.TakeOffFlippers();
            // Leaves even when the wearer is in the air, so worn flippers never send anybody
            // walking.
            return;
        }
        var nearest = DistanceUtils.GetNearestObject(flippers.JumpToPoint.Position, Hobbins.Select(hobbin => hobbin.fig).Where(fig => fig.IsIdle));
        if (nearest != null && CanPutOnFlippers && GetHobbin(nearest) is { } hobbin) hobbin.fig.Do(FetchFlippers(hobbin));
    }

    private IEnumerator FetchFlippers(Hobbin hobbin)
    {
        var fig = hobbin.fig;
        fig.StandUp();
        fig.DropSunscreen();
        yield return Wait.Until(() => fig.IsIdle);
        var walk = fig.SeekWithBuilder(flippers).SetStoppingDistance(1.5f).SetCancelCondition(() => AreFlippersTaken);
        yield return walk;
        // The walk may have been cancelled, or the flippers lifted just as it ended.
        if (!walk.IsComplete || !CanPutOnFlippers) yield break;
        yield return Wait.Until(() => fig.IsIdle);
        if (!CanPutOnFlippers) yield break;

        flippers.ResetToOriginal();
        // No finger can pull them away during the jump; they become touchable again before the
        // completion check, so a broken jump cannot leave them locked.
        flippers.IsTouchable = false;
        var jump = fig.JumpToWithBuilder(flippers.JumpToPoint, .4f, Utils.JumpCurve).SetHeightMultiplier(.4f).DoAlways(() => flippers.IsTouchable = true);
        yield return jump;
        flippers.IsTouchable = true;
        if (!jump.IsComplete) yield break;
        yield return Wait.Until(() => fig.IsIdle);
        // The other one may have been quicker.
        if (AreFlippersTaken) fig.BackOffFlippers(flippers);
        else fig.PutOnFlippers(flippers);
    }

    private void HandleFlippersReturned(IAttachable item)
    {
        if (!IsActiveScene) return;
        foreach (var hobbin in Hobbins) hobbin.fig.BackOffFlippers(item);
    }
}
