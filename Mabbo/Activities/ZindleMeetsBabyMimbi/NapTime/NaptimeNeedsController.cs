namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Counts what has been done for the baby's sleep. Whatever is done for the third time lets it fall asleep, if it is in its cradle.</summary>
public sealed class NaptimeNeedsController : Component
{
    public enum SleepyStates { None = 0, SittingSleepy = 1, LyingSleepy = 2, Sleeping = 3 }

    public NaptimeMimbiTottle mimbi;
    public NaptimeMimbiWrapperProp mimbiWrapperProp;
    public List<INaptimeInteractable> needs = [];

    /// <summary>Nothing counts between its falling asleep and its waking up.</summary>
    private bool canEditNeedsToFill = true;
    private SleepyStates currentSleepyState;

    /// <summary>Something was done for it while it was not in its cradle.</summary>
    public event Action? OnInteractionCannotComplete;
    public event Action? OnAllNeedsFilled;

    public SleepyStates CurrentSleepyState => currentSleepyState;
    public bool AllNeedsFilled => currentSleepyState == SleepyStates.Sleeping;
    private bool IsMimbiInCrib => mimbiWrapperProp.AttachPoint is NaptimeCribAttachPoint;

    protected override void Start()
    {
        foreach (var need in needs)
        {
            need.OnTapReactionStarted += HandleNeedFilled;
            need.OnTapReactionCancelled += HandleRemoveNeedFilled;
        }
        mimbiWrapperProp.OnAttached += OnMimbiAttached;
    }

    /// <summary>It wakes up, and all begins anew.</summary>
    public void Reset()
    {
        mimbi.TrySetState(new IdleState());
        mimbi.WakeUpCrying();
        currentSleepyState = SleepyStates.None;
        foreach (var need in needs) need.Reset();
        // What they undo on the way back does not count.
        canEditNeedsToFill = true;
    }

    private void HandleNeedFilled()
    {
        if (!canEditNeedsToFill) return;
        if (currentSleepyState != SleepyStates.Sleeping) currentSleepyState++;
        if (IsMimbiInCrib) TryMakeMimbiSleep();
        else OnInteractionCannotComplete?.Invoke();
    }

    private void HandleRemoveNeedFilled()
    {
        if (!canEditNeedsToFill) return;
        // Whoever was nearly asleep outside the cradle is wide awake again.
        currentSleepyState = currentSleepyState == SleepyStates.LyingSleepy ? SleepyStates.SittingSleepy : SleepyStates.None;
        if (!IsMimbiInCrib) return;
        if (Dice.Value < .5f) mimbi.Yawn(isLying: false);
        else mimbi.Babble();
    }

    /// <summary>Back in its cradle it shows how sleepy it has become meanwhile.</summary>
    private void OnMimbiAttached(IAttachable item, AttachPoint point)
    {
        if (point is NaptimeCribAttachPoint) TryMakeMimbiSleep();
    }

    private void TryMakeMimbiSleep()
    {
        bool fallsAsleep = AllNeedsFilled && canEditNeedsToFill;
        if (fallsAsleep) canEditNeedsToFill = false;
        MakeMimbiSleepier();
        if (fallsAsleep) OnAllNeedsFilled?.Invoke();
    }

    private void MakeMimbiSleepier()
    {
        switch (currentSleepyState)
        {
            case SleepyStates.SittingSleepy: mimbi.GetSittingSleepy(); break;
            case SleepyStates.LyingSleepy: mimbi.GetLyingSleepy(); break;
            case SleepyStates.Sleeping: mimbi.Sleep(); break;
        }
    }
}
