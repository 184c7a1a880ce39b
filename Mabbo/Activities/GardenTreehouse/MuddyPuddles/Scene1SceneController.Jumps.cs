using static Mabbo.Tottle.States.PuddleJumpingStates;
using static Mabbo.Tottle.States.PuddleJumpingStates.PuddleJumpState;

namespace Mabbo.GardenTreehouse;

// How the children get from puddle to puddle, and what their jumps do.
public sealed partial class Scene1SceneController
{
    private void HandleFigTap(ITouchable touchable)
    {
        ResetTimeout();
        // Whoever is just waving jumps right after.
        if (GetHobbin(touchable) is { fig: { IsIdle: true } or { CurrentState: WavingState } } child) child.fig.WhenIdle(() => JumpOn(child));
    }

    private void JumpOn(Hobbin child)
    {
        if (!child.fig.IsIdle) return;
        var nextPuddle = GetNextPuddleToJumpTo(child);
        // Mud that is on its way arrives, even if the child is carried off.
        if (nextPuddle == PuddleLarge && child.standingOnPuddle != null) StartRoutine(HobbinJumpBigPuddle(child));
        else StartRoutine(ref child.story, HobbinJumpOn(child, nextPuddle));
    }

    /// <summary>Jumps to the next puddle. Out of the one in the middle the other child makes room first.</summary>
    private IEnumerator HobbinJumpOn(Hobbin child, MuddyPuddle puddle)
    {
        if (puddle == PuddleC && !puddle.HasRoom)
        {
            var other = child == Zindle ? Tobble : Zindle;
            if ((PuddleL.AvailableAttachPoint() ?? PuddleR.AvailableAttachPoint()) is { } away)
                StartRoutine(ref other.story, HobbinJump(other, away, AnyJumpDuration));
            yield return Wait.Seconds(multijumpDelay);
        }
        if (puddle.AvailableAttachPoint() is { } place) yield return HobbinJump(child, place, AnyJumpDuration);
    }

    private float AnyJumpDuration => Dice.Range(jumpDurationRange.From, jumpDurationRange.To);

    /// <summary>Walks towards a puddle, jumps the rest and is glad to be there. Whoever finds it full turns round to the child.</summary>
    private IEnumerator HobbinSeekAndJump(Hobbin child, AttachPoint place, Action? onLanded = null)
    {
        while (!child.fig.IsIdle) yield return Wait.NextStep;
        if (child == Zindle) StartRoutine(ref anticipation, LookForwardToPuddles());

        var walk = child.fig.SeekWithBuilder(place).SetStoppingDistance(child.startJumpDistance);
        yield return walk;
        if (walk.IsComplete) yield return HobbinJump(child, place, child.startJumpDistance * child.jumpSpeedMultiplier);
        if (!place.IsOccupiedBy(child.fig))
        {
            // On the grass there is no mud to jump in.
            child.standingOnPuddle = null;
            yield return child.fig.TurnToWithBuilder(Camera.Main);
            yield break;
        }

        onLanded?.Invoke();
        yield return Dice.Value > .5f ? child.fig.WaveAtWithBuilder() : child.fig.LaughWithBuilder();
    }

    private IEnumerator HobbinJump(Hobbin child, AttachPoint place, float duration)
    {
        Sounds.Play(SFX.emb_item_transition, child.fig);
        yield return child.fig.JumpToPointWithBuilder(place, duration, Utils.JumpCurve);
    }

    private IEnumerator LookForwardToPuddles()
    {
        yield return Wait.Seconds(.6f);
        if (!IsActiveScene) yield break;
        Zindle.fig.PushExpression(HumanExpression.Happy, 1.9f, overwritePreviousExpressions: true);
        GlobalAudio.PlayCatchphrase(VO.emb_zindle_catchphrase_muddypuddles, Zindle.fig);
    }

    /// <summary>A small jump on the spot.</summary>
    private void JumpSmall(Hobbin child)
    {
        if (child.fig.TrySetState(new PuddleJumpState(new IdleState(), JumpSize.small, () => child.fig.MoreMuddy(1)))) child.fig.MuddyPuddleJump();
    }

    /// <summary>The longer nothing great has happened, the more likely the next jump is a great one.</summary>
    private IEnumerator HobbinJumpBigPuddle(Hobbin child)
    {
        if (!Screen.ScreenIsClear)
        {
            child.jumpSize = JumpSize.small;
            JumpSmall(child);
            yield break;
        }
        bool isLarge = Dice.Value < largeSplashPercentage;
        largeSplashPercentage = isLarge ? baseLargeSplashPercentage : largeSplashPercentage + increaseLargeSplashPercentage;
        child.jumpSize = isLarge ? JumpSize.large : JumpSize.medium;
        if (!child.fig.TrySetState(new PuddleJumpState(new IdleState(), child.jumpSize))) yield break;
        child.fig.MuddyPuddleJump();
        if (isLarge) PuddleLarge.AddCollider(child.leftFoot, small: false, large: true);
        yield return Wait.Seconds(isLarge ? ScreenSplashDelayLarge : ScreenSplashDelayMedium);

        // Also if another splat was quicker: the next jump may be a small one.
        if (isLarge) PuddleLarge.RemoveCollider(child.leftFoot, small: false, large: true);
        if (!Screen.ScreenIsClear) yield break;
        Zindle.fig.PushExpression(HumanExpression.Happy, child == Zindle ? 1.8f : 1.2f, overwritePreviousExpressions: true);
        child.fig.Say(child == Zindle ? VO.emb_zindle_catchphrase_muddypuddles_love : VO.emb_zindle_catchphrase_callout_tobble_c);
        SplatScreen(isLarge ? PaintScreen.SplatSize.large : PaintScreen.SplatSize.small, shake: isLarge ? .66f : .22f);
        child.fig.MoreMuddy(isLarge ? 2 : 1.5f);
    }

    /// <summary>Rolls on the floor laughing.</summary>
    private IEnumerator HobbinRofl(Hobbin child)
    {
        yield return Wait.Seconds(Dice.Range(0, .6f));
        var upright = child.fig.Transform.EulerAngles;
        if (!child.fig.TrySetState(new RoflState(new IdleState(), doAlways: () => child.fig.Transform.EulerAngles = upright))) yield break;
        child.fig.RestartMuddyRoutine(2);
        child.fig.Transform.EulerAngles = upright with { Y = Dice.Range(30, 330) };
    }

    /// <summary>
    /// Along the small puddles and back; early, if the one ahead is full. Out of the large one there is no next: there one jumps on the spot.
    /// </summary>
    private MuddyPuddle GetNextPuddleToJumpTo(Hobbin child)
    {
        var here = child.fig.AttachPoint;
        if (here == null && FindClosestPuddle(child, justSmall: child.standingOnPuddle == null) is { } closest) return closest;
        if (PuddleLarge.HasAttachPoint(here)) return PuddleLarge;
        var next = PuddleC;
        if (PuddleC.HasAttachPoint(here))
        {
            bool goesRight = child.PuddleIndexPrev >= child.PuddleIndex ? !PuddleL.HasRoom : PuddleR.HasRoom;
            next = goesRight ? PuddleR : PuddleL;
        }
        child.PuddleIndexPrev = child.PuddleIndex;
        return next;
    }

    private MuddyPuddle? FindClosestPuddle(Hobbin child, bool justSmall) =>
        (justSmall ? PuddlesSmall : Puddles).MinBy(puddle => DistanceTo(child, puddle));

    private MuddyPuddle? FindFarthestAvailablePuddle(Hobbin child) =>
        Puddles.Where(puddle => puddle.HasRoom).MaxBy(puddle => DistanceTo(child, puddle));

    private static float DistanceTo(Hobbin child, Transform place) => Vector3.Distance(child.fig.Transform.Position, place.Position);
}
