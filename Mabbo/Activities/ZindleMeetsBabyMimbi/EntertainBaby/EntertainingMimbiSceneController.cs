using Mabbo.Composable;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>
/// The family looks after the baby: it is pushed about in its pram, gets its milk and its teddy, and everybody plays peek-a-boo with it.
/// Each happy moment lets its heart grow, and the fourth one lets it burst. There is no goal and no end.
/// </summary>
public sealed partial class EntertainingMimbiSceneController : AbstractSceneController<EntertainingMimbiSceneController>
{
    private const float BACKGROUND_TAP_INTEREST_THRESHOLD = 1, interestPerTap = .45f, interestLoss = .1f;

    public BaseMimbiWrapperProp mimbiPropWrapper;
    public EntertainingMimbiMimbi mimbiTottle;
    public EntertainingMimbiHeartController mimbiHeartController;
    public EntertainingMimbiVodoRiderController photos;
    public EntertainingMimbiTottle mummy, zindle, tobble;
    public Transform childStartPoint_onScreen, childStartPoint_offScreen;

    /// <summary>The baby's place in the pram, and the board on which somebody rides along.</summary>
    public AttachPoint pramMimbiPoint, pramStandAttachPoint;
    public Transform pramJumpDetachPoint;
    public AttachPoint mimbiCouchSitPointRight, mimbiCouchSitPointLeft, armchairSeat;
    /// <summary>Always behind the pram, wherever that is.</summary>
    public Transform hidePointReferenceTransform;
    public AttachPoint pramHidePoint, pramWavePoint, armchairHidePoint, armChairWavePoint, shelfhidePoint;
    public Transform armchairJumpOutPoint, shelfJumpOutPoint;

    public BaseProp teddyProp, milkProp, cameraProp;
    /// <summary>Between the milk and the baby, wherever the pram stands.</summary>
    public Transform milkPlace;
    public AbstractTappable couch, armchair, shelf;
    public AbstractTouchable pram;
    public List<AbstractTouchable> backgroundTouchables = [];
    public AbstractPunchTransformOperator teddyPrompt, milkPrompt, cameraPrompt, pramPrompt, pramTapMovement, armchairTapReaction;

    private readonly List<EntertainingMimbiTottle> currentTottles = [];
    private readonly List<AbstractPunchTransformOperator> promptables = [];
    private EntertainingMimbiTottle? currentChild;
    private Transform mainCamTransform = null!;
    private float backgroundTapValue;
    private bool isSceneStarted;

    /// <summary>Who is here now.</summary>
    public IReadOnlyList<EntertainingMimbiTottle> CurrentTottles => currentTottles;

    private EntertainingMimbiTottle[] Family => [mummy, zindle, tobble];
    private BaseProp[] Toys => [teddyProp, milkProp, cameraProp];
    private AttachPoint[] HidingPlaces => [pramHidePoint, armchairHidePoint, shelfhidePoint];
    private IEnumerable<ITouchable> TimedTouchables => [.. Family, mimbiPropWrapper, .. Toys, couch, pram, .. backgroundTouchables];

    protected override void Awake()
    {
        base.Awake();
        mainCamTransform = Camera.Main;
        promptables.AddRange([teddyPrompt, milkPrompt, cameraPrompt, pramPrompt]);
        currentTottles.Add(mummy);
    }

    protected override void Start()
    {
        zindle.Transform.Active = tobble.Transform.Active = false;
        mimbiPropWrapper.AttachToPoint(pramMimbiPoint);
        base.Start();
    }

    protected override void Listen()
    {
        AddTimeoutHandlers(TimedTouchables);
        foreach (var thing in (AbstractTouchable[])[mimbiPropWrapper, .. Toys, .. Family]) thing.OnDragBegin += HandleDragBegin;
        foreach (var toy in Toys) toy.OnAttached += HandlePropHeld;
        milkProp.OnTap += HandleToyTap;
        teddyProp.OnTap += HandleToyTap;
        mimbiTottle.OnTap += HandleMimbiTap;
        mimbiTottle.OnHappy += HandleMimbiHappy;
        mimbiTottle.OnSneeze += HandleMimbiFunnyNoise;
        mimbiTottle.OnBurp += HandleMimbiFunnyNoise;
        mimbiTottle.OnRaspberry += HandleMimbiFunnyNoise;
        mimbiHeartController.OnHeartGrow += HandleMimbiHeartGrow;
        mimbiHeartController.OnHeartBurst += HandleMimbiHeartBurst;
        couch.OnTap += HandleCouchTap;
        pram.OnTap += HandlePramTap;
        armchair.OnTap += HandleArmchairTap;
        shelf.OnTap += HandleshelfTap;
        pramStandAttachPoint.OnItemAttached += HandleAttachedToPram;
        foreach (var place in HidingPlaces) place.OnItemAttached += HiddenInPeekABooSpot;
        foreach (var thing in backgroundTouchables) thing.OnTap += HandleBackgroundTap;
    }

    protected override void Update()
    {
        backgroundTapValue = Motion.Lerp(backgroundTapValue, 0, Math.Clamp(Time.StepSeconds * interestLoss, 0, 1));
        // Whoever is on the way there, or hides there already, does not notice that the pram rolls on.
        if (pramHidePoint.IsAvailable) pramHidePoint.Transform.Position = hidePointReferenceTransform.Position;
    }

    /// <summary>The children take turns with the baby.</summary>
    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        // Whoever is back at once finds the same one.
        if (currentChild is { Transform.IsActive: true }) return;
        currentChild = currentChild == zindle ? tobble : zindle;
        if (!isSceneStarted) return;
        ActivateTottle(currentChild);
        currentChild.WhenIdle(() => currentChild.WaveAt());
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (isSceneStarted || currentChild == null) return;
        // Only now is it known where the picture ends.
        ActivateTottle(currentChild);
        currentChild.Do(ChildEnterScene(currentChild));
        isSceneStarted = true;
    }

    public override void HandleTransitionAway()
    {
        if (currentChild is { } child) WhenOutOfSight(() => DeactivateTottle(child));
        base.HandleTransitionAway();
    }

    /// <summary>Whoever has something in its hands, and time, shows it; else one of the things to play with jumps up.</summary>
    public override void HandleTimeOut()
    {
        currentTottles.Shuffle();
        if (currentTottles.Find(tottle => tottle.IsHoldingProp && tottle.IsIdle) is { } holder)
        {
            holder.WaveHolding();
            holder.SetTemporaryObjectOfInterest(mainCamTransform, timeOut: 3, overrideCurrent: true);
            return;
        }
        this.PlayFlat(SFX.emb_prompt);
        promptables.Shuffle();
        promptables[0].Perform();
    }

    private void ActivateTottle(EntertainingMimbiTottle child)
    {
        var start = isSceneStarted ? childStartPoint_onScreen.Position : Utils.LeftOfPicture(child, childStartPoint_offScreen.Position);
        child.Transform.Active = true;
        child.Transform.Position = start with { Y = child.GroundLevel };
        child.Transform.EulerAngles = child.Transform.EulerAngles with { Y = 180 };
        if (!currentTottles.Contains(child)) currentTottles.Add(child);
    }

    private void DeactivateTottle(EntertainingMimbiTottle child)
    {
        if (!child.Transform.IsActive) return;
        child.CancelDrag();
        child.StopDoing();
        child.PutEverythingDown();
        child.Detach();
        child.ClearWhenIdleActions();
        currentTottles.Remove(child);
        child.TrySetState(new IdleState());
        child.Transform.Active = false;
    }

    /// <summary>It comes running, says hello and fetches the teddy.</summary>
    private IEnumerator ChildEnterScene(EntertainingMimbiTottle child)
    {
        yield return Wait.Until(() => child.IsIdle);
        var run = child.SeekWithBuilder(childStartPoint_onScreen).SetStoppingDistance(.33f).DoRun(true);
        yield return run;
        if (!run.IsComplete) yield break;
        yield return child.TurnToWithBuilder(mainCamTransform);
        ResetTimeout();
        yield return child.WaveAtWithBuilder();
        yield return Fetch(child, teddyProp);
    }

    private void HandleDragBegin(ITouchable touchable, Finger finger)
    {
        if (touchable != (ITouchable)mimbiPropWrapper) mimbiTottle.SetTemporaryObjectOfInterest(touchable.Transform, timeOut: 8, overrideCurrent: true);
        else foreach (var tottle in currentTottles) tottle.SetTemporaryObjectOfInterest(mimbiPropWrapper, timeOut: 10, overrideCurrent: true);
    }

    /// <summary>Somebody has a toy, and the baby has not.</summary>
    private void HandlePropHeld(IAttachable item, AttachPoint point)
    {
        if (point is not PropHoldPoint || point.Transform.IsBelow(mimbiTottle) || mimbiTottle.IsHoldingProp) return;
        if (item == milkProp) mimbiTottle.Surprise();
        else mimbiTottle.Curious(item.Transform);
    }

    /// <summary>At first they have no eyes for it. Who taps on makes them wonder.</summary>
    private void HandleBackgroundTap(ITouchable touchable)
    {
        if (backgroundTapValue <= BACKGROUND_TAP_INTEREST_THRESHOLD)
        {
            backgroundTapValue += interestPerTap;
            return;
        }
        foreach (var tottle in currentTottles)
        {
            tottle.TurnTo(touchable.Transform);
            tottle.SetTemporaryObjectOfInterest(touchable.Transform, timeOut: 5, overrideCurrent: true);
        }
        mimbiTottle.SetTemporaryObjectOfInterest(touchable.Transform, timeOut: 5, overrideCurrent: true);
    }

    /// <summary>Somebody rides along on the pram's board, cheers and jumps down.</summary>
    private void HandleAttachedToPram(IAttachable item, AttachPoint point)
    {
        if (item is EntertainingMimbiTottle rider) rider.Do(RideOnPram(rider));
    }

    private IEnumerator RideOnPram(EntertainingMimbiTottle rider)
    {
        yield return Wait.While(() => rider.IsDragging && pramStandAttachPoint.IsOccupiedBy(rider));
        if (!pramStandAttachPoint.IsOccupiedBy(rider)) yield break;
        rider.IsTouchable = false;
        try
        {
            yield return Wait.Until(() => rider.IsIdle);
            if (Dice.Value > .5f) mimbiTottle.Curious(rider);
            else mimbiTottle.Laugh();
            yield return rider.CheerWithBuilder();
            yield return Wait.Until(() => rider.IsIdle);
            if (rider.JumpTo(pramJumpDetachPoint, .25f, Utils.JumpCurve, curveMultiplier: 1.25f)) rider.Detach();
            yield return Wait.Until(() => rider.IsIdle);
        }
        finally
        {
            rider.IsTouchable = true;
            ResetTimeout();
        }
    }
}
