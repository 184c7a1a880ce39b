namespace Mabbo.BoatTrip;

/// <summary>At sea: Grandpa steers and cheers when he is tapped, Zindle rings the bell.</summary>
public class BoatTransitionTottle : MabboTottle
{
    public enum TottleType { Zindle = 0, Grandpa = 1 }

    private const float looksAhead = 10;

    public TottleType tottleType;
    /// <summary>What the one at the wheel looks at.</summary>
    public Transform? drivingLookPosition;
    public SailingBoat boat;

    protected override void Awake()
    {
        base.Awake();
        // Whoever is lifted off the wheel would not take it again.
        IsDraggable = false;
    }

    protected override void HandleTap()
    {
        if (tottleType == TottleType.Grandpa) TrySetState(new CelebratingState(new DrivingLoopState()));
        else
        {
            // While she still waves, the bell answers alone.
            TrySetState(new BellRingingState(new IdleState()));
            boat.bell.Ring();
        }
    }

    /// <summary>Whoever pulls at the crew means the boat.</summary>
    protected override void OnBeginDrag(Finger finger) => finger.HandTo(boat);

    protected override void SetInitialState()
    {
        base.SetInitialState();
        if (tottleType == TottleType.Grandpa && drivingLookPosition != null)
            SetTemporaryObjectOfInterest(drivingLookPosition, looksAhead, overrideCurrent: true);
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        DrivingLoopState => tottleType == TottleType.Grandpa,
        CelebratingState => tottleType == TottleType.Grandpa && CurrentState is DrivingLoopState,
        BellRingingState => tottleType == TottleType.Zindle && IsIdle,
        _ => base.CanEnterState(state),
    };
}
