namespace Mabbo.BirthdayParty;

/// <summary>A guest who carries and plays the guitar, holds cakes and eats them with the whole face, and blows candles out.</summary>
public sealed class CakeTimeTottle : MabboTottle
{
    public enum FigID { None, Zindle, Tobble, Harlo, Lomira }

    /// <summary>A short tune, and for how long it is played.</summary>
    public readonly record struct OneShotAudio(string Id, float Duration);

    private const float lookAtCandle = 5.5f, blowing = 3.5f;
    private static readonly Vector3 cakeBeforeBelly = new(0, -.5f, .66f), neckInHand = new(0, -.62f, .1f);

    public FigID figID;
    public string fullBirthdaySong = "";
    public string blowSound = "";
    /// <summary>At least four.</summary>
    public List<OneShotAudio> oneShotAudios = [];

    public CakeTimeGuitarHoldingHoldPoint guitarHandHoldPoint;
    public CakeTimeGuitarPlayingHoldPoint guitarPlayingHoldPoint;
    public PropHoldPoint cakeHoldPoint, teddyHoldPoint;

    private MessyMouthFace? messyFace;

    public event Action<CakeTimeTottle>? OnGuitarPlayingStart;
    public event Action<CakeTimeTottle>? OnGuitarPlayingEnd;
    public event Action<CakeTimeTottle>? OnFaceMessedUp;

    public FigID ID => figID;
    public PropHoldPoint CakeHoldPoint => cakeHoldPoint;
    public string FullBirthdaySong => fullBirthdaySong;
    public string BlowSound => blowSound;
    public bool IsHoldingGuitar => guitarHandHoldPoint.Attached != null;
    public bool IsPlayingGuitar => guitarPlayingHoldPoint.Attached != null;
    public bool IsHoldingTeddy => HeldProps.Exists(prop => prop is CakeTimeTeddy);
    public bool IsFalling => IsInAir || CurrentState is FallingState or LandingState or StandUpState;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        messyFace = body.Face as MessyMouthFace;
        teddyHoldPoint = body.RightHand.Get<PropHoldPoint>()!;
        cakeHoldPoint = Hand<PropHoldPoint>("Cake", body.BothHands, HoldPosition.BothHands, cakeBeforeBelly);
        guitarPlayingHoldPoint = Hand<CakeTimeGuitarPlayingHoldPoint>("Guitar to play", body.BothHands, HoldPosition.BothHands, default);
        guitarPlayingHoldPoint.Transform.LocalEulerAngles = new(0, 0, -14);
        guitarHandHoldPoint = Hand<CakeTimeGuitarHoldingHoldPoint>("Guitar", body.RightHand, HoldPosition.RightHand, default);
        guitarHandHoldPoint.tottle = this;
        // By its neck, which points up.
        guitarHandHoldPoint.alternateParent = body.RightHand.Add("Carried guitar");
        (guitarHandHoldPoint.alternateParent.LocalPosition, guitarHandHoldPoint.alternateParent.LocalEulerAngles) = (neckInHand, new(0, 0, -90));

        static T Hand<T>(string name, Transform under, HoldPosition position, Vector3 at) where T : PropHoldPoint, new()
        {
            var place = under.Add(name);
            place.LocalPosition = at;
            var hand = place.Add<T>();
            hand.holdPosition = position;
            return hand;
        }
    }

    protected override void Start()
    {
        base.Start();
        guitarPlayingHoldPoint.OnItemAttached += HandleGuitarAttached;
        guitarPlayingHoldPoint.OnItemDetached += HandleGuitarDetached;
    }

    protected override void AddPropHolderComponents()
    {
        propHolderFactory.AddPropHolderComponent(new CakeTimeCakeHolder());
        propHolderFactory.AddPropHolderComponent(new CakeTimeGuitarHolder());
        propHolderFactory.AddPropHolderComponent(new CakeTimeTeddyHolder());
    }

    private void HandleGuitarAttached(IAttachable item, AttachPoint point) => OnGuitarPlayingStart?.Invoke(this);
    private void HandleGuitarDetached(IAttachable item, AttachPoint point) => OnGuitarPlayingEnd?.Invoke(this);

    public OneShotAudio GetOneShotAudioData(int index) => oneShotAudios[index];

    /// <summary>From the hand before the belly: it sounds.</summary>
    public void PlayGuitar() => MoveGuitar(guitarHandHoldPoint, guitarPlayingHoldPoint);
    public void StopPlayingGuitar() => MoveGuitar(guitarPlayingHoldPoint, guitarHandHoldPoint);

    private void MoveGuitar(PropHoldPoint from, PropHoldPoint to)
    {
        if (from.Attached is not BaseProp guitar || guitar.IsDragging || IsDragging || IsFalling) return;
        if (!IsIdle) TrySetState(new IdleState());
        guitar.Detach();
        guitar.AttachToPoint(to);
        // Whoever has sat down meanwhile has no hand for it.
        if (!guitar.IsAttached) guitar.Release();
    }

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

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        FartingState => IsIdle && !IsSitting && !IsDragging && (!IsHoldingProp || IsHoldingTeddy),
        CelebratingState => (IsIdle || CurrentState is CakeTimeStates.BlowCandleState or CakeTimeStates.SwayingState) && !IsDragging && !IsHoldingTwoHandedProp,
        CakeTimeStates.SwayingState => IsIdle && !IsHoldingGuitar && !IsPlayingGuitar && !IsAttached,
        LaughingState => IsIdle && !IsSitting && !IsDragging,
        _ => base.CanEnterState(state),
    };
}
