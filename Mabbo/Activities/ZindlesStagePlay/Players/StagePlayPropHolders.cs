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

/// <summary>Waters whatever stands there, and watches the can.</summary>
public class StagePlayWateringCanHolder : StagePlayPropHolder<StagePlayWateringCan>
{
    private const float lookTime = 3;

    protected override ITottleState NewState(Action doAlways)
    {
        var can = prop!.Get<StagePlayWateringCan>()!;
        return new WateringState(new IdleState(), doAlways: () =>
        {
            if (can.Exists()) can.StopPouring();
            doAlways();
        });
    }

    protected override bool SetState()
    {
        if (!prop.Exists() || !prop.IsAttached || !base.SetState()) return false;
        tottle.SetTemporaryObjectOfInterest(prop, lookTime, overrideCurrent: true);
        prop.Get<StagePlayWateringCan>()!.StartPouring(null);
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
