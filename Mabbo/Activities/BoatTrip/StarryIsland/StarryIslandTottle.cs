using Mabbo.Outfits;

namespace Mabbo.BoatTrip;

/// <summary>Lies in pyjamas under the stars, and laughs only in its sleep.</summary>
public class StarryIslandTottle : MabboTottle
{
    private readonly TottleOutfitContainerSO pyjamas = new();
    private TottleOutfitComponent wardrobe;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        pyjamas.SetCurrentOutfit(Wardrobe.Pyjamas(body.Figure));
        wardrobe = this.Wears(pyjamas);
    }

    protected override void Awake()
    {
        base.Awake();
        // Whoever is carried off would fall asleep in the air.
        IsTouchable = false;
    }

    protected override void Start()
    {
        base.Start();
        wardrobe.GetDressed();
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        FallAsleepState or SleepingState => true,
        SleepingLaughState => animator.GetBool(Animator.Id("IsSleeping")),
        _ => base.CanEnterState(state),
    };
}
