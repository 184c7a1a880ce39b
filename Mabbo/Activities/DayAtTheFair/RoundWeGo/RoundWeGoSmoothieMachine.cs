namespace Mabbo.DayAtTheFair;

/// <summary>The smoothie stand: as soon as a cup is taken, the next one is mixed. A tap lets somebody fetch it.</summary>
public partial class RoundWeGoSmoothieMachine : AbstractTappable
{
    private const float patience = 4;

    /// <summary>All its cups.</summary>
    public List<RoundWeGoSplashyDrink> splashyDrinks = [];
    public AttachPoint drinkSpawnAttachPoint;

    private Routine? collecting;

    public bool HasDrink => CurrentDrink != null;
    /// <summary>The cup on the counter: a new one, or one that somebody has put back.</summary>
    public RoundWeGoSplashyDrink? CurrentDrink => drinkSpawnAttachPoint.Attached as RoundWeGoSplashyDrink;

    protected override void Start()
    {
        drinkSpawnAttachPoint.OnItemDetached += HandleDrinkDetached;
        foreach (var drink in splashyDrinks)
        {
            drink.OnDrinkReadyToSpawn += TrySpawnNewDrink;
            drink.OnTap += HandleOnDrinkTapped;
        }
        TrySpawnNewDrink();
    }

    protected override void HandleTap() => Shake();

    public void TrySpawnNewDrink()
    {
        if (HasDrink) return;
        splashyDrinks.Shuffle();
        if (splashyDrinks.Find(drink => drink.ReadyToSpawn) is not { } next)
        {
            Log.Warning("[RoundWeGoSmoothieMachine::TrySpawnNewDrink] No available drinks to spawn.", this);
            StartRoutine(ref collecting, CollectCups());
            return;
        }
        next.SpawnInSmoothieMachine(drinkSpawnAttachPoint);
        Mix(next);
        Sounds.Play(SFX.daf_smoothie_mixer_oneshot, Transform);
    }

    /// <summary>Here is something good.</summary>
    public void Prompt()
    {
        if (CurrentDrink is not { } drink) return;
        drink.PunchRotation(drink.Transform.EulerAngles with { Y = 90 }, seconds: .5f);
        this.PlayFlat(SFX.emb_prompt);
    }

    /// <summary>Cups that lie about on the grass are missed as soon as there is no other.</summary>
    private IEnumerator CollectCups()
    {
        yield return Wait.Seconds(patience);
        while (!HasDrink)
        {
            splashyDrinks.Find(drink => drink.IsLyingAbout)?.GoHome();
            yield return Wait.Seconds(patience);
        }
    }

    private void HandleDrinkDetached(IAttachable item, AttachPoint point)
    {
        if (item is RoundWeGoSplashyDrink) TrySpawnNewDrink();
    }

    /// <summary>Who taps the cup means the stand.</summary>
    private void HandleOnDrinkTapped(ITouchable drink)
    {
        if (drink == (ITouchable?)CurrentDrink) ForceTap();
    }
}
