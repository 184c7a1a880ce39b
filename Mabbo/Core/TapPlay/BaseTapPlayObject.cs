namespace Mabbo.Input;

/// <summary>A tap on it calls somebody over to play: the nearest who has time.</summary>
public class BaseTapPlayObject : Component
{
    /// <summary>Whom it may call from the beginning.</summary>
    public List<TapPlayTottleBehaviour> tottles = [];

    protected readonly List<TapPlayTottleBehaviour> tappableTottles = [];
    protected AbstractTouchable touchable = null!;
    protected AbstractTapAction tapAction = null!;
    /// <summary>Without one, whoever listens to <see cref="OnTapPlayInteraction"/> says what happens.</summary>
    protected AbstractTapPlayInteraction? tapInteraction;
    private Routine? wish;

    /// <summary>Somebody has arrived and begins to play.</summary>
    public event Action<MabboTottle, ITouchable>? OnTapPlayInteraction;
    /// <summary>Somebody was called.</summary>
    public event Action<MabboTottle, ITouchable>? OnTapPlayTapAction;

    /// <summary>Off: a tap calls nobody.</summary>
    public bool IsAvailable { get; set; } = true;
    public AbstractTouchable Touchable => touchable;

    /// <summary>So long a tap waits for somebody who has time.</summary>
    protected virtual float Patience => 3.5f;

    /// <summary>Those who are there, in the order in which they came.</summary>
    protected IEnumerable<TapPlayTottleBehaviour> PresentTottles => tappableTottles.Where(tottle => tottle.Exists() && tottle.Transform.IsActive);

    protected override void Awake()
    {
        tapAction = Get<AbstractTapAction>()!;
        tapInteraction = Get<AbstractTapPlayInteraction>();
        touchable = Get<AbstractTouchable>()!;
        touchable.OnTap += HandleThisTapped;
    }

    protected override void Start() => AddTappableTottles(tottles);

    protected override void OnDestroy()
    {
        tappableTottles.Clear();
    }

    protected virtual TapPlayTottleBehaviour? GetNearestAvailableTottle() => Nearest(PresentTottles.Where(tottle => tottle.IsActionableState));

    protected virtual void HandleThisTapped(ITouchable _)
    {
        if (!TryCallSomebody()) StartRoutine(ref wish, CallWhenSomebodyHasTime());
    }

    private bool TryCallSomebody()
    {
        if (!IsAvailable || touchable.IsInHand || GetNearestAvailableTottle() is not { } tottle) return false;
        StopRoutine(ref wish);
        PerformTapAction(tottle);
        return true;
    }

    /// <summary>Everybody is busy: the tap is not forgotten at once.</summary>
    private IEnumerator CallWhenSomebodyHasTime()
    {
        for (float waited = 0; waited < Patience && IsAvailable && !touchable.IsInHand; waited += Time.StepSeconds)
        {
            yield return Wait.NextStep;
            if (TryCallSomebody()) yield break;
        }
    }

    public void AddTappableTottle(TapPlayTottleBehaviour tottle)
    {
        if (!tappableTottles.Contains(tottle)) tappableTottles.Add(tottle);
    }

    public void RemoveTappableTottle(TapPlayTottleBehaviour tottle) => tappableTottles.Remove(tottle);

    public void AddTappableTottles<T>(IEnumerable<T> more) where T : TapPlayTottleBehaviour
    {
        foreach (var tottle in more) AddTappableTottle(tottle);
    }

    public void RemoveTappableTottles<T>(IEnumerable<T> fewer) where T : TapPlayTottleBehaviour
    {
        foreach (var tottle in fewer) RemoveTappableTottle(tottle);
    }

    /// <summary>Sends somebody here, also without a tap.</summary>
    public void PerformTapAction(TapPlayTottleBehaviour tottle)
    {
        tapAction.PerformTapAction(this, tottle);
        OnTapPlayTapAction?.Invoke(tottle.Tottle, touchable);
    }

    /// <summary>He is here: let him play.</summary>
    public void PerformInteraction(TapPlayTottleBehaviour tottle)
    {
        tapInteraction?.PerformInteraction(this, tottle);
        OnTapPlayInteraction?.Invoke(tottle.Tottle, touchable);
    }

    protected TapPlayTottleBehaviour? Nearest(IEnumerable<TapPlayTottleBehaviour> among) =>
        among.MinBy(tottle => Vector3.DistanceSquared(tottle.Transform.Position, Transform.Position));
}
