using Mabbo.Audio;

namespace Mabbo.UI;

/// <summary>
/// A row of things to find, at the top of the screen. With each find the next one fills, and its number is shown and read aloud; after the
/// last one the row leaves, and the count begins anew.
/// </summary>
public class CountCollectableController : Component, IActiveSceneCheck
{
    private const float slideSeconds = 1.2f;

    public int collectableAmount = 10;
    public bool doAutoHideOnComplete = true;
    /// <summary>What slides.</summary>
    public RectTransform counterUIGroup;
    /// <summary>Never seen itself: all places in the row look like it.</summary>
    public CountCollectableUI coutnerCollectableUI;
    public CountCollectableNumber countCollectableNumber;
    public Vector2 hiddenPosition = new(0, 200), revealPosition;
    public AudioSource aSource;

    private readonly List<CountCollectableUI> counters = [];
    private NumberReader numberReader;
    private Routine? sliding;
    private bool isActive;

    public event Action? OnIncreaseCount;
    public event Action? OnMaxCountReached;
    /// <summary>The number has been read; true after the last one.</summary>
    public event Action<bool>? OnDisplayComplete;
    public event Action? OnResetCount;

    public virtual bool IsActiveScene { get; set; }
    public int CollectableCount { get; set; }
    public int CollectableAmount => collectableAmount;

    protected override void Awake()
    {
        numberReader = new(aSource);
        SetupCollectableCounters();
    }

    protected override void Start()
    {
        if (!TransitionSystem.Instance.Exists()) HandleTransitionComplete();
    }

    public void HandleTransitionComplete()
    {
        IsActiveScene = true;
        RevealCounterUI();
    }

    public void HandleTransitionAway()
    {
        IsActiveScene = false;
        HideCounterUI();
        countCollectableNumber.Hide();
    }

    /// <summary>Makes the row anew, after its amount or its look has changed.</summary>
    public virtual void SetupCollectableCounters()
    {
        var model = coutnerCollectableUI;
        model.Transform.Active = false;
        counterUIGroup.AnchoredPosition = hiddenPosition;
        foreach (var counter in counters) counter.Transform.Destroy();
        counters.Clear();
        for (int i = 1; i <= collectableAmount; i++)
            counters.Add(Create(CountCollectableUI.Template, under: model.Transform.Parent, before: copy =>
            {
                copy.Name = $"{model.Name}({i})";
                copy.Rect.Size = model.Rect.Size;
                (copy.ImageUI.Picture, copy.ImageEmptyUI.Picture) = (model.ImageUI.Picture, model.ImageEmptyUI.Picture);
            }));
        foreach (var counter in counters) counter.InitializeUI();
    }

    public void RevealCounterUI()
    {
        if (!isActive) Slide(isActive = true);
    }

    public void HideCounterUI()
    {
        if (isActive) Slide(isActive = false);
    }

    /// <summary>One more has been found.</summary>
    public virtual void IncrementCount()
    {
        if (CollectableCount >= collectableAmount) return;
        counters[CollectableCount].EnableUI();
        CollectableCount++;
        if (IsActiveScene) countCollectableNumber.Reveal(CollectableCount - 1);
        if (CollectableCount < collectableAmount)
        {
            OnIncreaseCount?.Invoke();
            return;
        }
        if (doAutoHideOnComplete) HideCounterUI();
        OnMaxCountReached?.Invoke();
        // Nobody reads this number, after which the count would begin anew.
        if (doAutoHideOnComplete && !IsActiveScene) ResetCount();
    }

    public virtual void PlayVONumber() => numberReader.Read(CollectableCount);

    public void HandleDisplayComplete()
    {
        bool hasAll = CollectableCount >= collectableAmount;
        OnDisplayComplete?.Invoke(hasAll);
        if (hasAll && doAutoHideOnComplete) ResetCount();
    }

    public virtual void ResetCount()
    {
        CollectableCount = 0;
        foreach (var counter in counters) counter.InitializeUI();
        OnResetCount?.Invoke();
    }

    private void Slide(bool isIn)
    {
        var (from, to) = isIn ? (hiddenPosition, revealPosition) : (revealPosition, hiddenPosition);
        StartRoutine(ref sliding, Utils.DoActionForDuration(slideSeconds, t => counterUIGroup.AnchoredPosition = from + (to - from) * Easing.Back.Out(t)));
    }
}
