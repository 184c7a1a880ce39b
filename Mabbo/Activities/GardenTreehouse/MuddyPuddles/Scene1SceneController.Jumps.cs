using static Mabbo.Tottle.States.PuddleJumpingStates;
using static Mabbo.Tottle.States.PuddleJumpingStates.PuddleJumpState;

namespace Mabbo.GardenTreehouse;

// How the children get from puddle to puddle, and what their jumps do.
public sealed partial class Scene1SceneController
{
    private void HandleFigTap(ITouchable touchable)
    {
        ResetTimeout();
        if (GetHobbin(touchable) is not { fig.IsIdle: true } child) return;
        var nextPuddle = GetNextPuddleToJumpTo(child);
        float delay = 0;
        if (nextPuddle == PuddleC && !PuddleC.HasRoom)
        {
            // The other one makes room first.
            var other = child == Zindle ? Tobble : Zindle;
            if ((PuddleL.AvailableAttachPoint() ?? PuddleR.AvailableAttachPoint()) is { } away) HobbinJump(other, away, AnyJumpDuration);
            delay = multijumpDelay;
        }
        else if (nextPuddle == PuddleLarge && child.standingOnPuddle != null)
        {
            HobbinJumpBigPuddle(child);
            return;
        }
        child.fig.WhenIdle(() => StartRoutine(Utils.DoAfter(delay, () =>
        {
            if (nextPuddle?.AvailableAttachPoint() is { } point) HobbinJump(child, point, AnyJumpDuration);
        })));
    }

    private float AnyJumpDuration => Dice.Range(jumpDurationRange.From, jumpDurationRange.To);

    /// <summary>Walks towards a puddle, jumps the rest and is glad to be there.</summary>
    private void HobbinSeekAndJump(Hobbin child, AttachPoint target, Action? onComplete = null)
    {
        child.fig.ClearWhenIdleActions();
        child.fig.WhenIdle(() =>
        {
            StartRoutine(Utils.DoAfter(.6f, () =>
            {
                if (child != Zindle || !IsActiveScene) return;
                child.fig.PushExpression(HumanExpression.Happy, 1.9f, overwritePreviousExpressions: true);
                GlobalAudio.PlayCatchphrase(VO.emb_zindle_catchphrase_muddypuddles, child.fig);
            }));
            child.fig.Seek(target, child.startJumpDistance, doOnComplete: () => child.fig.WhenIdle(() =>
                HobbinJump(child, target, child.startJumpDistance * child.jumpSpeedMultiplier, () =>
                {
                    onComplete?.Invoke();
                    child.fig.WhenIdle(() =>
                    {
                        if (Dice.Value > .5f) child.fig.WaveAt();
                        else child.fig.Laugh();
                    });
                })));
        });
    }

    private void HobbinJump(Hobbin child, AttachPoint point, float duration, Action? onComplete = null)
    {
        child.fig.JumpToAttachPoint(point, duration, Utils.JumpCurve, doOnComplete: onComplete);
        Sounds.Play(SFX.emb_item_transition, child.fig);
    }

    /// <summary>A small jump on the spot.</summary>
    private void JumpSmall(Hobbin child)
    {
        if (child.fig.TrySetState(new PuddleJumpState(new IdleState(), JumpSize.small, () => child.fig.MoreMuddy(1)))) child.fig.MuddyPuddleJump();
    }

    /// <summary>The longer nothing great has happened, the more likely the next jump is a great one.</summary>
    private void HobbinJumpBigPuddle(Hobbin child)
    {
        if (!Screen.ScreenIsClear)
        {
            child.jumpSize = JumpSize.small;
            JumpSmall(child);
            return;
        }
        bool isLarge = Dice.Value < largeSplashPercentage;
        largeSplashPercentage = isLarge ? baseLargeSplashPercentage : largeSplashPercentage + increaseLargeSplashPercentage;
        child.jumpSize = isLarge ? JumpSize.large : JumpSize.medium;
        if (!child.fig.TrySetState(new PuddleJumpState(new IdleState(), child.jumpSize))) return;
        if (isLarge) PuddleLarge.AddCollider(child.leftFoot, small: false, large: true);
        StartRoutine(Utils.DoAfter(isLarge ? ScreenSplashDelayLarge : ScreenSplashDelayMedium, () => HandleBigJumpLanded(child, isLarge)));
        child.fig.MuddyPuddleJump();
    }

    private void HandleBigJumpLanded(Hobbin child, bool isLarge)
    {
        // Also if another splat was quicker: the next jump may be a small one.
        if (isLarge) PuddleLarge.RemoveCollider(child.leftFoot, small: false, large: true);
        if (!Screen.ScreenIsClear) return;
        Zindle.fig.PushExpression(HumanExpression.Happy, child == Zindle ? 1.8f : 1.2f, overwritePreviousExpressions: true);
        child.fig.Say(child == Zindle ? VO.emb_zindle_catchphrase_muddypuddles_love : VO.emb_zindle_catchphrase_callout_tobble_c);
        SplatScreen(isLarge ? PaintScreen.SplatSize.large : PaintScreen.SplatSize.small, shake: isLarge ? .66f : .22f);
        child.fig.MoreMuddy(isLarge ? 2 : 1.5f);
    }

    /// <summary>Rolls on the floor laughing.</summary>
    private void HobbinRofl(Hobbin child) => StartRoutine(Utils.DoAfter(Dice.Range(0, .6f), () =>
    {
        var upright = child.fig.Transform.EulerAngles;
        if (!child.fig.TrySetState(new RoflState(new IdleState(), doAlways: () => child.fig.Transform.EulerAngles = upright))) return;
        child.fig.RestartMuddyRoutine(2);
        child.fig.Transform.EulerAngles = upright with { Y = Dice.Range(30, 330) };
    }));

    /// <summary>Along the small puddles and back; early, if the one ahead is full. Out of the large one there is no next: there one jumps on the spot.</summary>
    private MuddyPuddle? GetNextPuddleToJumpTo(Hobbin child)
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

    private static float DistanceTo(Hobbin child, MuddyPuddle puddle) => Vector3.Distance(child.fig.Transform.Position, puddle.Transform.Position);
}
