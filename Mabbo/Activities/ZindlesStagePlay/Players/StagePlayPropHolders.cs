namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// Plays with one kind of thing in its hand, whether the child taps the figure or the thing. Meanwhile nobody can take that away, and further
/// taps wait for the end.
/// </summary>
public abstract class StagePlayPropHolder<T> : AbstractPropHolder where T : class, IPart
{
    protected bool isDoingAnimation;

    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject.TryGetComponent<T>(out _);

    public override void HandlePropHeld() => prop?.OnTap += HandlePropTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandlePropTap;
    public override bool DidPerformTapReaction() => isDoingAnimation || SetState();

    protected virtual void HandlePropTap(ITouchable touchable) => SetState();

    /// <summary>What it does with it. The action comes at its end, whatever ends it.</summary>
    protected abstract ITottleState NewState(Action doAlways);

    protected virtual bool SetState()
    {
        var mine = prop;
        // It may end at once, so it counts as begun before it is asked for.
        return Note(TryEnter(NewState(() => HandleAnimationEnd(mine))));
    }

    protected bool Note(bool isAccepted)
    {
        isDoingAnimation = isAccepted;
        prop?.IsTouchable = !isAccepted;
        return isAccepted;
    }

    protected void HandleAnimationEnd(BaseProp? played)
    {
        isDoingAnimation = false;
        if (played.Exists()) played.IsTouchable = true;
    }
}

public class StagePlayForkHolder : StagePlayPropHolder<StagePlayFork>
{
    protected override ITottleState NewState(Action doAlways) => new DiggingState(new IdleState(), doAlways: doAlways);
}

public class StagePlayShovelHolder : StagePlayPropHolder<StagePlayShovel>
{
    protected override ITottleState NewState(Action doAlways) => new DiggingState(new IdleState(), doAlways: doAlways);
}

public class StagePlayPlushHolder : StagePlayPropHolder<StagePlayPlush>
{
    protected override ITottleState NewState(Action doAlways) => new WavingHoldingState(new IdleState(), doAlways: doAlways);
}

public class StagePlayPresentHolder : StagePlayPropHolder<StagePlayPresent>
{
    protected override ITottleState NewState(Action doAlways) => new ShakeHeldState(new IdleState(), doAlways: doAlways);
}

public class StagePlaySeedboxHolder : StagePlayPropHolder<StagePlaySeedbox>
{
    protected override ITottleState NewState(Action doAlways) => new ShakeHeldState(new IdleState(), doAlways: doAlways);
}

/// <summary>It squirts even where there is no room to shake it.</summary>
public class StagePlaySunscreenHolder : StagePlayPropHolder<StagePlaySunscreen>
{
    protected override ITottleState NewState(Action doAlways) => new ShakeHeldState(new IdleState(), doAlways: doAlways);

    protected override bool SetState()
    {
        if (!prop.Exists() || !prop.IsAttached) return false;
        prop.Get<StagePlaySunscreen>()?.SpawnParticles();
        return base.SetState();
    }
}

/// <summary>Turns to whatever stands beside it, waters that, and watches the can.</summary>
public class StagePlayWateringCanHolder : StagePlayPropHolder<StagePlayWateringCan>
{
    private const float lookTime = 3, turnTime = .3f, armsLength = 1.2f, canLength = 2, besideTarget = 2;
    /// <summary>Nearer than this the water would begin behind the target.</summary>
    private const float tooNear = 3.2f, enough = 3.9f, hopHeight = .35f;

    // Farther forwards the water would fall off the stage.
    private static readonly Vector3 alongTheStage = Vector3.Normalize(new(1, 0, -.25f));

    protected override ITottleState NewState(Action doAlways)
    {
        var can = prop!.Get<StagePlayWateringCan>()!;
        return new WateringState(new IdleState(), doAlways: () =>
        {
            if (can.Exists()) can.StopPouring();
            doAlways();
            tottle.WhenIdle(() => tottle.TurnTo(Camera.Main));
        });
    }

    /// <summary>With nothing to water: along the stage, so that one sees its face. Rather towards the middle, but not into a wall.</summary>
    private Vector3 TowardsFreeSide()
    {
        float inwards = tottle.Transform.Position.X > Camera.Main.Transform.Position.X ? -1 : 1;
        return alongTheStage with { X = IsOpen(inwards * canLength) || !IsOpen(-inwards * canLength) ? inwards : -inwards };
    }

    /// <summary>Water does not run through what is built in between.</summary>
    private bool IsWithinReach(PouringTarget target)
    {
        float way = target.Transform.Position.X - tottle.Transform.Position.X;
        return IsOpen(way - MathF.CopySign(MathF.Min(MathF.Abs(way), besideTarget), way));
    }

    private bool IsOpen(float way) => tottle is StagePlayTottle actor && actor.IsWayOpen(tottle.Transform.Position.Add(x: way));

    /// <summary>Whoever waters hops back from what is too near, or a friend does who is going to get wet. False without room for that.</summary>
    private bool TryKeepApart(PouringTarget target)
    {
        float here = tottle.Transform.Position.X, there = target.Transform.Position.X, way = there - here;
        return MathF.Abs(way) >= tooNear || TryHop(tottle, there - MathF.CopySign(enough, way))
            || target.Transform.InParents<MabboTottle>() is { IsIdle: true } friend && TryHop(friend, here + MathF.CopySign(enough, way));
    }

    private static bool TryHop(MabboTottle figure, float x)
    {
        var place = figure.Transform.Position with { X = x };
        if (figure is not StagePlayTottle { IsAttached: false } actor || !actor.HasRoomAt(place)) return false;
        actor.Transform.JumpTo(place, hopHeight, count: 1, turnTime);
        return true;
    }

    /// <summary>The water comes out of the hand, not out of the middle.</summary>
    private Vector3 TowardsTarget(Vector3 target)
    {
        float x = target.X - tottle.Transform.Position.X;
        Vector3 way = new(MathF.CopySign(MathF.Max(MathF.Abs(x), enough), x), 0, target.Z - tottle.Transform.Position.Z);
        var right = Vector3.Normalize(new(way.Z, 0, -way.X));
        return way + right * (prop!.AttachPoint is PropHoldPoint { HoldPosition: HoldPosition.RightHand } ? -armsLength : armsLength);
    }

    protected override bool SetState()
    {
        if (!prop.Exists() || !prop.IsAttached || !base.SetState()) return false;
        var can = prop.Get<StagePlayWateringCan>()!;
        var target = can.FindBeside(tottle).Where(IsWithinReach).FirstOrDefault(TryKeepApart);
        tottle.SetTemporaryObjectOfInterest(target?.Transform ?? prop, lookTime, overrideCurrent: true);
        tottle.Transform.RotateTo(Motion.LookRotation(target == null ? TowardsFreeSide() : TowardsTarget(target.Transform.Position)), turnTime);
        can.StartPouring(target);
        return true;
    }
}

/// <summary>With one balloon it laughs or waves. The balloon itself minds its own taps.</summary>
public class StagePlayBalloonHolder : StagePlayPropHolder<Balloon>
{
    private const float laughChance = .4f;

    public override void HandlePropHeld() { }
    public override void HandlePropReleased() { }

    public override bool DidPerformTapReaction() =>
        tottle.IsInAir || tottle.IsHoldingLeftHandProp && tottle.IsHoldingRightHandProp || isDoingAnimation || SetTapReaction();

    protected override ITottleState NewState(Action doAlways) => new StagePlayLaughingBalloonHoldingState(new IdleState(), doAlways: doAlways);

    private bool SetTapReaction()
    {
        if (tottle is not StagePlayTottle { IsHoldingSingleBalloon: true }) return Note(false);
        var mine = prop;
        if (tottle.IsHoldingLeftHandProp || tottle.IsHoldingRightHandProp && Dice.Value <= laughChance) return SetState();
        return Note(tottle.IsHoldingRightHandProp && tottle.WaveAt(null, doAlways: () => HandleAnimationEnd(mine)));
    }
}
