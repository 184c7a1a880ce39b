using Mabbo.Outfits;

namespace Mabbo.BoatTrip;

/// <summary>Lies in pyjamas under the stars, and laughs and talks only in its sleep.</summary>
public class StarryIslandTottle : MabboTottle
{
    /// <summary>What it says, one dream after the other, and what is heard of them.</summary>
    public (string Words, string Sound)[] dreams = [];

    private readonly TottleOutfitContainerSO pyjamas = new();
    private TottleOutfitComponent wardrobe;
    private int dreamt;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        pyjamas.SetCurrentOutfit(Wardrobe.Pyjamas(body.Figure));
        wardrobe = this.Wears(pyjamas);
    }

    protected override void Awake()
    {
        base.Awake();
        // Whoever is carried off would fall asleep in the air: a finger finds the whole bed instead.
        IsTouchable = false;
        Get<CapsuleCollider>()!.Enabled = false;
    }

    protected override void Start()
    {
        base.Start();
        wardrobe.GetDressed();
    }

    public void TalkInItsSleep()
    {
        var (words, sound) = dreams[dreamt++ % dreams.Length];
        Sounds.Play(sound, Transform);
        this.Say(words);
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        FallAsleepState or SleepingState => true,
        SleepingLaughState => animator.GetBool(Animator.Id("IsSleeping")),
        _ => base.CanEnterState(state),
    };
}
