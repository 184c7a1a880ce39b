namespace Mabbo.BirthdayParty;

/// <summary>
/// Cake time. A tap on the candle turns the lights out: somebody plays the guitar, all sing, and whoever sits on the stool blows. Then the cake
/// is eaten, bite by bite, and the next one is carried in. There is no end. This file tells what taps do, the others how the song goes and where
/// cakes come from.
/// </summary>
public sealed partial class CakeTimeSceneController : AbstractSceneController<CakeTimeSceneController>
{
    private const float hopHeight = 1.5f, hopTime = .25f, besideStool = 1.25f, jumpTime = .3f, promptDelay = .25f;

    public CakeTimeRoomLighting roomLighting;
    public CakeTimeTottle[] tottles = [];
    public CakeTimeGuitar guitar;
    public CakeTimeCandle candle;
    public CakeTimeTeddy teddy;
    public CakeTimeTable table;
    /// <summary>From there a new cake hops onto it.</summary>
    public Transform besideTable;
    public CakeTimeStool stool;
    public List<CakeTimePicture> pictures = [];
    /// <summary>With the teddy in this hand Zindle has something to say.</summary>
    public AttachPoint zindleTeddyAttachPoint;
    /// <summary>Who has the guitar at first.</summary>
    public PropHoldPoint initialGuitarHoldPoint;
    public CakeTimeStoolAttachPoint stoolAttachPoint;
    /// <summary>What else counts as play.</summary>
    public List<AbstractTouchable> sceneProps = [];

    private bool isInited;

    public bool IsRoomLightOn => roomLighting.IsLightOn;
    private IEnumerable<ITouchable> Touchables => [.. tottles, guitar, teddy, candle, stool, .. pictures, .. sceneProps];

    protected override void Start()
    {
        cakeTemplates = cakeTemplates.Shuffle().ToList();
        cake = GetNewCake();
        cake.AttachToPoint(table.CakeAttachPoint);
        base.Start();
    }

    protected override void Listen()
    {
        AddTimeoutHandlers(Touchables);
        candle.OnTap += HandleCandleTap;
        candle.OnLightingChanged += HandleCandleLightingChange;
        candle.OnBlownOut += HandleCandleBlownOut;
        stool.OnTap += HandleStoolTap;
        stoolAttachPoint.OnItemAttached += HandleItemAttachedToStool;
        foreach (var prop in new BaseProp[] { guitar, teddy, candle }) ListenTo(prop);
        foreach (var guest in tottles)
        {
            guest.OnFaceMessedUp += HandleMessyFaceFig;
            guest.OnGuitarPlayingStart += HandleGuitarPlayingStarted;
            guest.OnGuitarPlayingEnd += HandleGuitarPlayingEnded;
        }
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        LetMusicBeHeard(true);
        if (candle.IsLit)
        {
            roomLighting.TurnOffLights();
            roomLighting.ShowCandleLight();
        }
        if (!isInited) PlaceEverything();
    }

    /// <summary>The candle stands on the cake, Zindle sits before it, and somebody has the guitar.</summary>
    private void PlaceEverything()
    {
        cake?.IsTouchable = false;
        candle.AttachToPoint(cake?.CandleAttachPoint);
        guitar.AttachToPoint(initialGuitarHoldPoint);
        if (TottleCollection<CakeTimeTottle>.TryGetCollection(tottles.Where(guest => guest.ID == CakeTimeTottle.FigID.Zindle), out var birthdayChildren))
            birthdayChildren.Tottle!.AttachToPoint(stoolAttachPoint);
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (isInited) return;
        isInited = true;
        StartRoutine(Utils.DoAfter(promptDelay, () =>
        {
            this.PlayFlat(SFX.emb_prompt);
            candle.Wobble();
            if (!IsInHappyBirthdaySequence) cake?.IsTouchable = true;
        }));
    }

    public override void HandleTransitionAway()
    {
        LetMusicBeHeard(false);
        base.HandleTransitionAway();
        WhenOutOfSight(roomLighting.TurnOnLights);
    }

    private void ListenTo(BaseProp prop)
    {
        prop.OnDragEnd += HandlePropDragEnd;
        prop.OnAttached += HandlePropAttached;
        prop.OnDetached += HandlePropDetached;
    }

    // While the child is elsewhere the party goes on without a sound.
    private void HandlePropDragEnd(ITouchable touchable, Finger finger)
    {
        if (touchable is BaseProp { IsAttached: false } prop) Sounds.Play(SFX.emb_swish_small, prop);
    }

    private void HandlePropAttached(IAttachable item, AttachPoint point)
    {
        if (item == teddy && point == zindleTeddyAttachPoint) this.Say(VO.emb_zindle_catchphrase_teddy);
        if (IsActiveScene) Sounds.Play(SFX.emb_brick_click, item.Transform);
    }

    private void HandlePropDetached(IAttachable item, AttachPoint point)
    {
        if (IsActiveScene) Sounds.Play(SFX.emb_brick_un_click, item.Transform);
    }

    private void HandleMessyFaceFig(CakeTimeTottle messy) => tottles.Where(guest => guest.ID != messy.ID && guest.IsIdle).RandomElement()?.Laugh();

    // The candle.

    private void HandleCandleTap(ITouchable _) => LightOrPlaceCandle();

    private void LightOrPlaceCandle()
    {
        if (cake?.AttachPoint is null or PropHoldPoint)
        {
            // Both say that they belong together; whoever does not eat gives the cake back.
            candle.Wobble();
            if (cake != null && tottles.Any(guest => guest.IsIdle && guest.CakeHoldPoint == cake.AttachPoint)) StartRoutine(PutCakeBack(cake));
            else cake?.Wobble();
            return;
        }
        if (candle.IsAttached && !candle.IsLit && !IsInHappyBirthdaySequence) candle.Light();
        else PutCandleOn(cake);
    }

    private IEnumerator PutCakeBack(CakeTimeCake held)
    {
        held.Release();
        yield return Wait.Until(() => held.IsAttached || held.IsDragging);
        PutCandleOn(held);
    }

    private void PutCandleOn(CakeTimeCake standing)
    {
        if (candle.TryHopToAttachPoint(standing.CandleAttachPoint, hopHeight, hopTime)) Sounds.Play(SFX.emb_swish_small, candle);
    }

    // The stool.

    private void HandleItemAttachedToStool(IAttachable item, AttachPoint point)
    {
        if (item is not CakeTimeTottle guest) return;
        foreach (var held in guest.HeldProps.OfType<CakeTimeGuitar>()) held.Release();
    }

    private void HandleStoolTap(ITouchable _)
    {
        if (stoolAttachPoint.Attached is CakeTimeTottle guest) guest.ForceTap();
        else SendZindleOrNearestFigToStool();
    }

    /// <summary>Zindle first; otherwise whoever is nearest and has time.</summary>
    /// <returns>Who is on the way; null if the stool is taken.</returns>
    public CakeTimeTottle? SendZindleOrNearestFigToStool(CakeTimeTottle? wanted = null, CakeTimeTottle? except = null)
    {
        if (!stoolAttachPoint.IsAvailable) return null;
        var free = tottles.Where(guest => guest != except && guest != fetcher && !guest.IsHoldingGuitar && !guest.IsPlayingGuitar).ToList();
        var idle = free.FindAll(guest => guest.IsIdle);
        var chosen = wanted ?? idle.Find(guest => guest.ID == CakeTimeTottle.FigID.Zindle)
            ?? DistanceUtils.GetNearestObject(stoolAttachPoint.Transform.Position, idle)
            ?? DistanceUtils.GetNearestObject(stoolAttachPoint.Transform.Position, free);
        if (chosen != null) StartRoutine(GoToStool(chosen));
        return chosen;
    }

    /// <summary>Whatever comes between, he sets out again until he sits there.</summary>
    private IEnumerator GoToStool(CakeTimeTottle guest)
    {
        stoolAttachPoint.ReserveFor(guest);
        stool.IsTouchable = guest.IsTouchable = false;
        try
        {
            while (!stoolAttachPoint.IsOccupiedBy(guest))
            {
                yield return guest.SeekWithBuilder(stoolAttachPoint).SetStoppingDistance(besideStool).DoRun(true).AsErrand(withFreeHands: true);
                stoolAttachPoint.CancelReservationFor(guest);
                if (!stoolAttachPoint.IsAvailable) yield break;
                this.PlayFlat(SFX.emb_jump);
                yield return guest.JumpToPointWithBuilder(stoolAttachPoint, jumpTime, Utils.JumpCurve);
                yield return Wait.NextStep;
            }
        }
        finally
        {
            stoolAttachPoint.CancelReservationFor(guest);
            // During the song everybody stays where he is.
            stool.IsTouchable = guest.IsTouchable = !IsInHappyBirthdaySequence;
        }
    }

    public override void HandleTimeOut()
    {
        if (IsInHappyBirthdaySequence || cake is not { IsAttached: true }) return;
        this.PlayFlat(SFX.emb_prompt);
        // In somebody's hands it wants to be eaten.
        if (cake.AttachPoint is PropHoldPoint) cake.Wobble();
        else if (candle.IsAttached || Dice.Value <= .5f && !candle.IsDragging) candle.Wobble();
        else cake.Wobble();
    }
}
