namespace Mabbo.DayAtTheFair;

/// <summary>The smoothie stand: as soon as a cup is taken, the next one is mixed. A tap lets somebody fetch it.</summary>
public partial class RoundWeGoSmoothieMachine : AbstractTappable
{
    private const float patience = 2.5f;

    /// <summary>All its cups.</summary>
    public List<RoundWeGoSplashyDrink> splashyDrinks = [];
    public AttachPoint drinkSpawnAttachPoint;

    private bool hasDrink;
    private RoundWeGoSplashyDrink? currentDrink;
    private Routine? collecting;

    public bool HasDrink => hasDrink;
    /// <summary>The cup that was put out last.</summary>
    public RoundWeGoSplashyDrink? CurrentDrink => currentDrink;

    protected override void Start()
    {
        drinkSpawnAttachPoint.OnItemDetached += HandleDrinkDetached;
        foreach (var drink in splashyDrinks)
        {
            drink.OnDrinkReadyToSpawn += HandleDrinkReset;
            drink.OnTap += HandleOnDrinkTapped;
        }
        TrySpawnNewDrink();
    }

    protected override void HandleTap() => Shake();

    public void TrySpawnNewDrink()
    {
        if (hasDrink) return;
        splashyDrinks.Shuffle();
        currentDrink = splashyDrinks.Find(drink => drink.ReadyToSpawn);
        if (currentDrink == null)
        {
            Log.Warning("[RoundWeGoSmoothieMachine::TrySpawnNewDrink] No available drinks to spawn.", this);
            StartRoutine(ref collecting, CollectCups());
            return;
        }
        currentDrink.SpawnInSmoothieMachine(drinkSpawnAttachPoint);
        hasDrink = true;
        Mix(currentDrink);
        Sounds.Play(SFX.daf_smoothie_mixer_oneshot, Transform);
    }

    /// <summary>Here is something good.</summary>
    public void Prompt()
    {
        if (!hasDrink || currentDrink == null) return;
        currentDrink.PunchRotation(currentDrink.Transform.EulerAngles with { Y = 90 }, seconds: .5f);
        this.PlayFlat(SFX.emb_prompt);
    }

    /// <summary>Cups that lie about on the grass are missed as soon as there is no other.</summary>
    private IEnumerator CollectCups()
    {
        while (!hasDrink)
        {
            yield return Wait.Seconds(patience);
            splashyDrinks.Find(drink => drink.IsLyingAbout)?.GoHome();
        }
    }

    private void HandleDrinkDetached(IAttachable item, AttachPoint point)
    {
        if (item is not RoundWeGoSplashyDrink) return;
        hasDrink = false;
        TrySpawnNewDrink();
    }

    private void HandleDrinkReset()
    {
        if (!hasDrink) TrySpawnNewDrink();
    }

    /// <summary>Who taps the cup means the stand.</summary>
    private void HandleOnDrinkTapped(ITouchable drink)
    {
        if (hasDrink && drink == (ITouchable?)currentDrink) TouchInput.OnTouch?.Invoke(null, 0, MabboTouchInputType.Tap);
    }
}
