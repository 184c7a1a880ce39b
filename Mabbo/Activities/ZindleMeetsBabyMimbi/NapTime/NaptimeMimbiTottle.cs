/*
 * Decides which states the baby may enter, and when. Most requests wait in WhenIdle until it has
 * finished what it is doing, and CanEnterState then refuses what does not fit, such as lying down
 * while carried. Because requests wait, isSleeping holds what is wanted, while CurrentState tells
 * what is so. Drinking runs through the prop holder, which also empties the baby's hands
 * afterwards.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby before its nap: it babbles, burps and sneezes, yawns more and more, and cries if somebody wakes it.</summary>
public sealed class NaptimeMimbiTottle : BaseMimbiTottle
{
    private const float messDelay = .4f;

    public ParticleSystem sleepingParticles;
    public float spamTapMaxInterval = .5f;
    public int spamTapThreshold = 3;

    private bool isSleeping;
    private int consecutiveTapCount;
    private float lastTapTimestamp;

    public event Action? OnBurp;
    public event Action? OnSneeze;
    /// <summary>It lies on the floor and has been tapped again and again.</summary>
    public event Action? OnNeedPickUp;

    private bool IsCarried => wrapperProp.IsDragging;

    protected override void AddPropHolderComponents() => propHolderFactory.AddPropHolderComponent(new NaptimeMimbiDrinkHolder());

    public override void HandlePropagatedTap(ITouchable tapped)
    {
        bool isQuick = Time.Now - lastTapTimestamp <= spamTapMaxInterval;
        lastTapTimestamp = Time.Now;
        // Each tap is measured from the one before. On the floor, taps at 1, 1.3 and 1.6 seconds
        // count 1, 2 and 3, and the third raises OnNeedPickUp; a fourth quick one makes 4 and
        // raises nothing, so a run of taps asks once.
        if (isQuick && !wrapperProp.IsAttached)
        {
            if (++consecutiveTapCount == spamTapThreshold) OnNeedPickUp?.Invoke();
            return;
        }
        consecutiveTapCount = 1;
        // A draw of .2 burps and .45 sneezes; from .6 on the base class answers the tap.
        switch (Dice.Value)
        {
            case < .3f: WhenIdle(() => TrySetState(new BurpState(new IdleState(), () => OnBurp?.Invoke()))); break;
            case < .6f: WhenIdle(() => TrySetState(new SneezeState(new IdleState(), () => OnSneeze?.Invoke()))); break;
            default: base.HandlePropagatedTap(tapped); break;
        }
    }

    public void Yawn(bool isLying) => WhenIdle(() =>
    {
        if (TrySetState(isLying ? new NaptimeYawnLyingState(new NaptimeLyingState()) : new NaptimeYawnState(new IdleState())))
            Sounds.Play(VO.rem_babymimbi_idle, this);
    });

    public void Babble() => WhenIdle(() => TrySetState(new NaptimeBabbleState(new IdleState())));

    public void WakeUpCrying()
    {
        // Cleared at once and not only when idle: a Sleep still waiting then finds it false and
        // does not put the baby back to sleep.
        isSleeping = false;
        WhenIdle(() => TrySetState(new NaptimeCryingState(new IdleState())));
    }

    public void GetSittingSleepy()
    {
        TrySetState(new IdleState());
        Yawn(isLying: false);
    }

    public void GetLyingSleepy() => WhenIdle(() =>
    {
        // Tested when its turn comes, not when asked: by then the baby may be meant to sleep, or
        // be in somebody's hands.
        if (!isSleeping && !IsCarried && TrySetState(new NaptimeLyingState())) Yawn(isLying: true);
    });

    public void Sleep()
    {
        isSleeping = true;
        WhenIdle(() =>
        {
            if (isSleeping && TrySetState(new NaptimeSleepingState())) sleepingParticles.Play();
        });
    }

    public void CleanMessyMouth() => (face as MessyMouthFace)?.SetAlpha(0);

    /// <summary>What it is given to drink it drinks at once.</summary>
    public override void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        base.HandlePropHeld(item, point);
        WhenIdle(() => propHolders.DidPerformTapReaction());
    }

    public override bool CanHoldProp(BaseProp prop) => base.CanHoldProp(prop) && CurrentState is not NaptimeSleepingState;
    public override bool IsAvailableToHoldProp => base.IsAvailableToHoldProp && CurrentState is not NaptimeSleepingState;

    protected override bool CanEnterState(ITottleState? state)
    {
        // The drink is looked up now, while it is still held; its colour appears on the face
        // messDelay later.
        if (state is DrinkingState) SetMessyMouth();
        // Lying, sneezing and burping are decided here alone, without asking the base class.
        return state switch
        {
            NaptimeLyingState or NaptimeYawnLyingState => !IsCarried,
            SneezeState or BurpState => !IsCarried && !IsHoldingProp,
            _ => base.CanEnterState(state),
        };
    }

    protected override void Update()
    {
        base.Update();
        // Watching the state catches each way out of sleep, be it a drag or the crying.
        if (sleepingParticles.IsPlaying && CurrentState is not NaptimeSleepingState) sleepingParticles.Stop(clear: true);
    }

    private void SetMessyMouth()
    {
        if (HeldProps.FirstOrDefault() is { } held && held.TryGetComponent<Drink>(out var drink))
            StartRoutine(Utils.DoAfter(messDelay, () => (face as MessyMouthFace)?.SetMessyFace(drink.color1)));
    }
}

/// <summary>The empty bottle goes back to its place, and is full again.</summary>
public sealed class NaptimeMimbiDrinkHolder : DefaultDrinkHolder
{
    protected override void HandleDrinkConsumed(Drink drunk)
    {
        drunk.NumDrinksTaken = 0;
        prop!.Release();
        prop.IsTouchable = true;
    }
}
