namespace Mabbo.BirthdayParty;

/// <summary>
/// A guest who holds cakes and eats them with the whole face, blows candles out, and carries and plays the guitar. How he plays is told where
/// the guitar is.
/// </summary>
public sealed partial class CakeTimeTottle : MabboTottle
{
    public enum FigID { None, Zindle, Tobble, Harlo, Lomira }

    private const float lookAtCandle = 5.5f, blowing = 3.5f, beforeTable = -.6f;
    /// <summary>Farther in one stands before the stool, among the feet of whoever sits there, and a step towards the child is no way out.</summary>
    private const float besideStool = 1.9f;
    /// <summary>Nearer to a friend's guitar a tail goes through it or hides it, and its neck hides face and cake.</summary>
    private const float besideGuitar = 2.25f;
    /// <summary>So far it swings when its player shifts his weight. Nobody leaves his place for that.</summary>
    private const float guitarSwing = .35f;
    /// <summary>Nearer its neck lies over his cheek, and he makes room even at home.</summary>
    private const float besideNeck = 1.55f;
    private static readonly Vector3 cakeBeforeBelly = new(0, -.1f, .16f);

    public FigID figID;
    public string blowSound = "";
    public PropHoldPoint cakeHoldPoint, teddyHoldPoint;
    public CakeTimeTable table;
    public CakeTimeStool stool;
    public CakeTimeCandle candle;
    public CakeTimeGuitar guitar;

    private MessyMouthFace? messyFace;

    public event Action<CakeTimeTottle>? OnFaceMessedUp;

    public FigID ID => figID;
    public PropHoldPoint CakeHoldPoint => cakeHoldPoint;
    public string BlowSound => blowSound;
    public bool IsHoldingTeddy => HeldProps.Exists(prop => prop is CakeTimeTeddy);
    public bool IsFalling => IsInAir || CurrentState is FallingState or LandingState or StandUpState;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        messyFace = body.Face as MessyMouthFace;
        teddyHoldPoint = body.RightHand.Get<PropHoldPoint>()!;
        cakeHoldPoint = body.BothHands.Add("Cake", cakeBeforeBelly).Add<PropHoldPoint>(hands => hands.holdPosition = HoldPosition.BothHands);
        // Whoever stands there with a cake shows it, and more than his head.
        cakeHoldPoint.Transform.Add<StaysInSight>(belly => belly.half = 1.2f);
        guitarPlayingHoldPoint = CakeTimeGuitarPlayingHoldPoint.Of(body);
        guitarHandHoldPoint = CakeTimeGuitarHoldingHoldPoint.Of(this, body);
    }

    protected override void AddPropHolderComponents()
    {
        propHolderFactory.AddPropHolderComponent(new CakeTimeCakeHolder());
        propHolderFactory.AddPropHolderComponent(new CakeTimeGuitarHolder());
        propHolderFactory.AddPropHolderComponent(new CakeTimeTeddyHolder());
    }

    // Cake and candle on the table are as high as a guest's face, and so is the neck of a friend's guitar. Whoever has it shows it, too.
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && !(guitar.Transform.Position.Z < place.Z && IsAtGuitar(place, besideNeck))
        && !(HeldProps.Contains(guitar) && table.IsInWayOfGuitarAt(place))
        && !IsHiddenBy(candle.InChildren<MeshRenderer>()!, place, face)
        && !(table.CakeAttachPoint.Attached is CakeTimeCake cake && cake.Slices.Any(slice => IsHiddenBy(slice.Get<Renderer>()!, place, face)));

    // With a cake in the hands one needs more room.
    protected override bool IsTaken(Vector3 place) => IsCakeInTableAt(place) || IsAtStool(place)
        || IsAtGuitar(place, besideGuitar - (place == Transform.Position ? guitarSwing : 0));
    private bool IsAtStool(Vector3 place) => stool.stoolAttachPoint.Attached != null && MathF.Abs(place.X - stool.Transform.Position.X) < besideStool;
    private bool IsAtGuitar(Vector3 place, float room) => guitar is { IsAttached: true, IsDragging: false } && !HeldProps.Contains(guitar)
        && MathF.Abs(Utils.InSightLine(place, guitar.Transform.Position.Z).X - guitar.Transform.Position.X) < room;
    private bool IsCakeInTableAt(Vector3 place) => cakeHoldPoint.Attached != null && table.IsInWayOfCakeAt(place);

    public void SetMessyFace(Colour colour)
    {
        messyFace?.SetMessyFace(colour);
        OnFaceMessedUp?.Invoke(this);
    }

    public void BlowOutCandle(CakeTimeCandle candle)
    {
        if (candle.IsBlowingOut) return;
        SetTemporaryObjectOfInterest(candle.LightSource, lookAtCandle, overrideCurrent: true);
        TrySetState(new CakeTimeStates.BlowCandleState(new CakeTimeStates.BlowCandleState(new IdleState(), CakeTimeStates.BlowSize.Large),
            CakeTimeStates.BlowSize.Small));
        candle.BlowOut(candle.Transform.Position - Transform.Position, blowing);
    }

    public bool Fart() => TrySetState(new FartingState(new IdleState()));
    public bool Sway() => TrySetState(new CakeTimeStates.SwayingState());

    /// <summary>Before the table: whoever stands behind it would vanish behind the cake.</summary>
    protected override Plane CreateDraggingPlane() =>
        GeometryClasses.PlaneFacingViewer(Transform.Position with { Z = MathF.Min(Transform.Position.Z, beforeTable) });

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        FartingState => IsIdle && !IsSitting && !IsDragging && (!IsHoldingProp || IsHoldingTeddy),
        CelebratingState => (IsIdle || CurrentState is CakeTimeStates.BlowCandleState or CakeTimeStates.SwayingState) && !IsDragging && !IsHoldingTwoHandedProp,
        CakeTimeStates.SwayingState => IsIdle && !IsHoldingGuitar && !IsPlayingGuitar && !IsAttached,
        LaughingState => IsIdle && !IsSitting && !IsDragging,
        _ => base.CanEnterState(state),
    };
}
