namespace Mabbo.BirthdayParty;

/// <summary>A guitar. Who has it in hand plays it at a tap; lying about, it calls somebody over.</summary>
public sealed class CakeTimeGuitar : CakeTimeToy
{
    public static readonly Template<CakeTimeGuitar> Template = new("Guitar", (guitar, parts) =>
    {
        parts.Add(Toys.Guitar, scale: 1.2f);
        parts.With<Guitar>();
        CakeTimeGrabAndTurnInteraction.Invite(parts);
        (guitar.holdPosition, guitar.dragRotation, guitar.groundLevel) = (HoldPosition.RightHand | HoldPosition.BothHands, new(0, 180, 0), .6f);
        // Above all faces.
        guitar.returnHeight = 2.8f;
        // To beyond its body and its neck.
        (guitar.toTheLeft, guitar.toTheRight) = (1.5f, 2.3f);
        parts.TouchBox(new(-.4f, 0, 0), new(2.6f, 1.2f, .7f));
    });
}

/// <summary>Where a guest carries the guitar: by its neck, which points up and away from the face. On the stool there is no room for it.</summary>
public sealed class CakeTimeGuitarHoldingHoldPoint : AlternateParentPropHoldPoint
{
    private static readonly Vector3 neckInHand = new(-.2f, -.32f, .16f);

    public CakeTimeTottle tottle;

    public static CakeTimeGuitarHoldingHoldPoint Of(CakeTimeTottle guest, FigureBody body)
    {
        var hand = body.RightHand.Add("Guitar").Add<CakeTimeGuitarHoldingHoldPoint>();
        (hand.tottle, hand.holdPosition) = (guest, HoldPosition.RightHand);
        hand.alternateParent = body.RightHand.Add("Carried guitar", neckInHand);
        hand.alternateParent.LocalEulerAngles = new(0, 0, -121);
        return hand;
    }

    public override bool CanAttach(IAttachable item) => !tottle.IsAttached && base.CanAttach(item);
}

/// <summary>Where the guitar sounds: before the belly.</summary>
public sealed class CakeTimeGuitarPlayingHoldPoint : PropHoldPoint
{
    private static readonly Vector3 aside = new(.15f, 0, 0);

    public static CakeTimeGuitarPlayingHoldPoint Of(FigureBody body) => body.BothHands.Add("Guitar to play", aside).Add<CakeTimeGuitarPlayingHoldPoint>(hands =>
    {
        hands.holdPosition = HoldPosition.BothHands;
        // The neck points a little towards the child: whoever stands close by has it neither in his sleeve nor in his cake.
        hands.Transform.LocalEulerAngles = new(0, 30, -18);
    });
}

// How a guest plays it.
public sealed partial class CakeTimeTottle
{
    /// <summary>A short tune, and for how long it is played.</summary>
    public readonly record struct OneShotAudio(string Id, float Duration);

    public string fullBirthdaySong = "";
    /// <summary>At least four.</summary>
    public List<OneShotAudio> oneShotAudios = [];
    public CakeTimeGuitarHoldingHoldPoint guitarHandHoldPoint;
    public CakeTimeGuitarPlayingHoldPoint guitarPlayingHoldPoint;

    public event Action<CakeTimeTottle>? OnGuitarPlayingStart;
    public event Action<CakeTimeTottle>? OnGuitarPlayingEnd;

    public string FullBirthdaySong => fullBirthdaySong;
    public bool IsHoldingGuitar => guitarHandHoldPoint.Attached != null;
    public bool IsPlayingGuitar => guitarPlayingHoldPoint.Attached != null;

    protected override void Start()
    {
        base.Start();
        guitarPlayingHoldPoint.OnItemAttached += (_, _) => OnGuitarPlayingStart?.Invoke(this);
        guitarPlayingHoldPoint.OnItemDetached += (_, _) => OnGuitarPlayingEnd?.Invoke(this);
    }

    public OneShotAudio GetOneShotAudioData(int index) => oneShotAudios[index];

    /// <summary>From the hand before the belly: it sounds.</summary>
    public void PlayGuitar() => MoveGuitar(guitarHandHoldPoint, guitarPlayingHoldPoint);

    /// <summary>A tune is long: nobody plays it behind the cake, or before a friend's face.</summary>
    public IEnumerator PlayGuitarInSight()
    {
        Get<TottleManners>()?.ClearTheView();
        if (CurrentState is StepAsideState) yield return Wait.While(() => CurrentState is StepAsideState);
        PlayGuitar();
    }

    public void StopPlayingGuitar() => MoveGuitar(guitarPlayingHoldPoint, guitarHandHoldPoint);

    private void MoveGuitar(PropHoldPoint from, PropHoldPoint to)
    {
        // Who is pulled at while he plays still stands there: his tune ends as usual, and then he comes along.
        if (from.Attached is not BaseProp guitar || guitar.IsDragging || CurrentState is DraggingState || IsFalling) return;
        if (!IsIdle) TrySetState(new IdleState());
        guitar.Detach();
        guitar.AttachToPoint(to);
        // Whoever has sat down meanwhile has no hand for it.
        if (!guitar.IsAttached) guitar.Release();
    }
}

/// <summary>A tap on the guitar, or on whoever carries it, is answered with a tune.</summary>
public sealed class CakeTimeGuitarHolder : DefaultGuitarHolder
{
    public override void HandlePropHeld()
    {
        prop?.OnTap += HandleTap;
        // It takes a while to write a song, and the child may light the candle at once.
        if (tottle is CakeTimeTottle guest) Sounds.Prepare([guest.FullBirthdaySong, .. guest.oneShotAudios.Select(tune => tune.Id)]);
        if (prop?.AttachPoint is CakeTimeGuitarPlayingHoldPoint) tottle.TrySetState(new PlayingGuitarState());
    }

    public override void HandlePropReleased()
    {
        prop?.OnTap -= HandleTap;
        if (tottle.CurrentState is PlayingGuitarState) tottle.TrySetState(new IdleState());
    }

    public override bool DidPerformTapReaction()
    {
        if (tottle is CakeTimeTottle { IsPlayingGuitar: false } guest) guest.Do(guest.PlayGuitarInSight());
        return true;
    }

    private void HandleTap(ITouchable touchable) => DidPerformTapReaction();
}
