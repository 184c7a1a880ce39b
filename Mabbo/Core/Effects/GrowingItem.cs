namespace Mabbo.Effects;

/// <summary>One piece of a plant: it sprouts on the piece below it, answers taps, and withers when nobody looks after it.</summary>
public abstract class GrowingItem : BaseProp
{
    private static readonly int tapTrigger = Animator.Id("Tap"), growTrigger = Animator.Id("Grow"), witherTrigger = Animator.Id("Wither");

    /// <summary>Where the next piece grows.</summary>
    public AttachPoint attachPointTop;
    /// <summary>What is seen of it.</summary>
    public Transform group;

    protected Animator animator = null!;
    protected float growingDuration = .5f, witheringDuration = .5f;
    private Routine? change;
    private Action? atEndOfChange;

    public GrowingItemBase? GrowingBase { get; private set; }
    public bool IsWithering { get; private set; }
    public AttachPoint AttachPointTop => attachPointTop;

    /// <summary>The name of the clip.</summary>
    protected abstract string growing { get; set; }
    protected abstract string withering { get; set; }

    protected override void Awake()
    {
        base.Awake();
        animator = Get<Animator>()!;
    }

    // Hidden on its way, it has arrived when it is shown again.
    protected override void OnEnable() => EndChange();

    protected override void HandleTap()
    {
        base.HandleTap();
        animator.Trigger(tapTrigger);
    }

    public virtual void Grow(GrowingItemBase growingBase, Action callback)
    {
        GrowingBase = growingBase;
        IsWithering = false;
        Begin();
        PlayGrowingSound();
        group.Active = true;
        Change(growTrigger, growingDuration, () =>
        {
            IsTouchable = true;
            callback();
        });
    }

    public virtual void Wither(Action<GrowingItem> callback)
    {
        IsWithering = true;
        Begin();
        PlayWitherSound();
        Detach();
        Change(witherTrigger, witheringDuration, () =>
        {
            IsWithering = false;
            group.Active = false;
            callback(this);
            GrowingBase = null;
        });
    }

    protected virtual void SetAnimationClipDurations()
    {
        if (string.IsNullOrEmpty(growing)) Log.Error("growing must be assigned the name of the animation", about: this);
        if (string.IsNullOrEmpty(withering)) Log.Error("withering must be assigned the name of the animation", about: this);
        growingDuration = animator.Repertoire.Find(growing ?? "")?.Length ?? growingDuration;
        witheringDuration = animator.Repertoire.Find(withering ?? "")?.Length ?? witheringDuration;
    }

    protected virtual void PlayGrowingSound() { }
    protected virtual void PlayWitherSound() { }

    private void Begin()
    {
        IsTouchable = false;
        SetAnimationClipDurations();
    }

    /// <summary>A new change takes the place of one that is not over: what withers can be saved.</summary>
    private void Change(int trigger, float seconds, Action atEnd)
    {
        animator.Trigger(trigger);
        atEndOfChange = atEnd;
        StartRoutine(ref change, Utils.DoAfter(seconds, EndChange));
    }

    private void EndChange()
    {
        var end = atEndOfChange;
        atEndOfChange = null;
        end?.Invoke();
    }
}
