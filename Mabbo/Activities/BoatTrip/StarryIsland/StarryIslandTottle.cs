namespace Mabbo.BoatTrip;

/// <summary>Lies under the stars and laughs only in its sleep.</summary>
public class StarryIslandTottle : MabboTottle
{
    protected override void Awake()
    {
        base.Awake();
        // Whoever is carried off would fall asleep in the air.
        IsTouchable = false;
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        FallAsleepState or SleepingState => true,
        SleepingLaughState => animator.GetBool(Animator.Id("IsSleeping")),
        _ => base.CanEnterState(state),
    };
}
