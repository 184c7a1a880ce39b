namespace Mabbo.BirthdayParty;

/// <summary>
/// Pass the parcel. The child starts the music, and the guests throw the parcel from stool to stool; the child stops it, and whoever has the
/// parcel takes one paper off and finds a sweet. Under the last paper is the gift. Then somebody fetches a new parcel. There is no end.
/// </summary>
public sealed partial class PassTheParcelController : AbstractSceneController<PassTheParcelController>
{
    private const float normalHoldTime = 1, fasterByLayer = .1f, hurriedPitch = 1.5f, overAllHeads = 3.4f, oneAfterAnother = .5f, nextHop = .65f;
    /// <summary>Seconds without music until the boombox calls for the child, and after a tap on the parcel.</summary>
    private const float patience = 10, shakingTime = 1.5f;
    private const int reminders = 3;

    /// <summary>Brings the first parcel.</summary>
    public PassTheParcelTottle zindleTottle;
    /// <summary>In the order in which the parcel goes round.</summary>
    public List<PassTheParcelStool> stoolList = [];
    public List<PassTheParcelTottle> charactersList = [];
    public PassTheParcelBoombox boombox;
    public PassTheParcelParcel parcel;
    public ConfettiCelebration confettiCelebration;
    public PassTheParcelActivity passTheParcelActivity;
    public PassTheParcelGiftActivity passTheParcelGiftActivity;
    public PassTheParcelSweetReward passTheParcelSweetReward;
    /// <summary>What else counts as play.</summary>
    public List<AbstractTouchable> sceneProps = [];

    private Routine? passRoutine;
    private bool isIntroSequencePlayed, shouldSkipWaitingToThrow;
    private float holdParcelDuration = normalHoldTime;
    private int parcelCaughtCount;
    /// <summary>The parcel has gone round since the last paper came off.</summary>
    private bool wasPassed;
    /// <summary>The boombox has called for the child since this music began.</summary>
    private bool hasReminded;
    private float nextCall;

    private bool AllSeatsOccupied => stoolList.TrueForAll(stool => stool.StoolAttachPoint.Attached != null);
    private PassTheParcelTottle? Holder => charactersList.Find(Holds);
    private IEnumerable<ITouchable> Touchables => [.. charactersList, .. stoolList, .. sceneProps, parcel, boombox];
    /// <summary>The music could begin.</summary>
    private bool IsSilent => !boombox.IsPlaying && boombox.CanBoomboxPlay;

    private bool Holds(PassTheParcelTottle guest) => guest.HoldAttachPoint.IsOccupiedBy(parcel);

    protected override void Start()
    {
        zindleTottle.Transform.Active = parcel.Transform.Active = false;
        base.Start();
    }

    protected override void Listen()
    {
        AddTimeoutHandlers(Touchables);
        boombox.OnBoomboxStart += BoomboxTurnedOn;
        boombox.OnBoomboxStop += BoomboxTurnedOff;
        parcel.OnParcelOpened += HandleParcelOpened;
        parcel.OnParcelUnwrapped += HandleParcelUnwrapped;
        parcel.OnTap += HandleParcelOnTap;
        foreach (var guest in charactersList) guest.OnTap += HandleTottleTapped;
        foreach (var stool in stoolList)
        {
            stool.OnTap += HandleOnStoolTapped;
            stool.StoolAttachPoint.OnItemAttached += CheckIfAllSeatsAreTaken;
        }
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        confettiCelebration.SetConfettiPosition();
        StartInvitationToPlay();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        TransitionAwayStopPassing();
    }

    private void TransitionAwayStopPassing()
    {
        StopRoutine(ref passRoutine);
        boombox.TurnOff();
        EndRound();
    }

    /// <summary>On the first visit Zindle comes in with a parcel, and everybody looks for a stool.</summary>
    private void StartInvitationToPlay()
    {
        if (isIntroSequencePlayed) return;
        isIntroSequencePlayed = true;
        boombox.ResetAudio();
        parcel.SetupIntroSequence();
        zindleTottle.Transform.Position = parcel.entrance.Position with { Y = zindleTottle.GroundLevel };
        zindleTottle.Transform.Active = true;
        StartRoutine(Busily(BringFirstParcel()));
    }

    private IEnumerator BringFirstParcel()
    {
        yield return Wait.Until(() => zindleTottle.IsIdle);
        zindleTottle.TryPickUp(parcel);
        // She takes any stool, the others the rest from left to right, one after the other: so nobody is in anybody's way.
        var herStool = Dice.Pick(stoolList);
        shuffledChairsList = [herStool, .. stoolList.Where(stool => stool != herStool)];
        foreach (var guest in charactersList)
        {
            SitInChair(guest);
            yield return Wait.Seconds(oneAfterAnother);
        }
        yield return Wait.Until(() => zindleTottle.IsSitting || !Holds(zindleTottle));
    }

    // The music.

    /// <summary>Who plays with everything else is never idle, and yet the game stands still until there is music.</summary>
    protected override void Update()
    {
        if (IsActiveScene && IsSilent && Time.Now >= nextCall) StartRoutine(CallForChild());
    }

    private void BoomboxTurnedOn()
    {
        hasReminded = false;
        CancelTimeout();
        parcel.ToggleInteractability(false);
        foreach (var guest in charactersList) guest.IsDraggable = false;
        LookAtParcel();
        StartRoutine(ref passRoutine, Busily(StartPassParcel()));
    }

    private void BoomboxTurnedOff()
    {
        // Whoever leaves takes the music along. The paper stays on until he is back.
        if (SceneChangeObservable.Value == SceneChangeState.Out) return;
        ResetTimeout();
        parcelCaughtCount = 0;
        nextCall = Time.Now + patience;
        // What is in the air lands first; then the round itself sees that the music has stopped.
        if (parcel.IsBeingThrown) return;
        StopRoutine(ref passRoutine);
        ParcelUnwrap();
    }

    /// <summary>For as long as the music plays.</summary>
    private IEnumerator StartPassParcel()
    {
        while (boombox.IsPlaying)
        {
            // Another finger may hold it, and somebody may still toss it for fun or fetch it.
            if (parcel.IsDragging || parcel.IsBeingThrown || isSeekingParcel)
            {
                yield return Wait.NextStep;
                continue;
            }
            if (Holder is not { } thrower)
            {
                if (!Tween.IsMoving(parcel)) PickUpParcel(zindleTottle);
                yield return Wait.NextStep;
                continue;
            }
            if (!AllSeatsOccupied)
            {
                SitTottlesOnChairs();
                yield return Wait.NextStep;
                continue;
            }
            yield return HoldOn();
            yield return Wait.Until(() => thrower.IsIdle);
            if (!boombox.IsPlaying || !Holds(thrower)) continue;

            int seat = stoolList.FindIndex(stool => stool.StoolAttachPoint.IsOccupiedBy(thrower));
            var receiver = (PassTheParcelTottle)stoolList[(seat + 1) % stoolList.Count].StoolAttachPoint.Attached!;
            // From the last stool to the first it flies over whoever sits between them, not past their faces.
            var (throwState, power) = receiver == stoolList[0].StoolAttachPoint.Attached ? (new PassParcelStates.LargeState(new IdleState()), overAllHeads)
                : GetThrowState();
            yield return passTheParcelActivity.Throw(thrower, parcel, receiver, receiver.HoldAttachPoint, power, throwState,
                new PassTheParcelCatchState(new IdleState()));
            boombox.ResetPitch();
            if (!Holds(receiver)) continue;
            wasPassed = true;
            UpdateParcelCount();
        }
        ParcelUnwrap();
    }

    /// <summary>Holds it for a moment, unless the child is in a hurry.</summary>
    private IEnumerator HoldOn()
    {
        for (float time = 0; time < holdParcelDuration && !shouldSkipWaitingToThrow; time += Time.StepSeconds) yield return Wait.NextStep;
        shouldSkipWaitingToThrow = false;
    }

    private static (ITottleState State, float Power) GetThrowState() => Dice.Value switch
    {
        <= .5f => (new PassParcelStates.SmallState(new IdleState()), .75f),
        <= .75f => (new PassParcelStates.MediumState(new IdleState()), 1.2f),
        _ => (new PassParcelStates.LargeState(new IdleState()), 1.75f),
    };

    /// <summary>Whoever is tapped with the parcel in his hands throws it at once, and the music hurries with it.</summary>
    private void StartPassing()
    {
        if (shouldSkipWaitingToThrow || parcel.IsBeingThrown) return;
        shouldSkipWaitingToThrow = true;
        boombox.ChangeAudioPitch(hurriedPitch);
    }

    /// <summary>After two rounds without a pause the boombox calls. After two more the tune is over: everybody wants to know what is in the parcel.</summary>
    private void UpdateParcelCount()
    {
        if (++parcelCaughtCount < charactersList.Count * 2) return;
        parcelCaughtCount = 0;
        StartRoutine(hasReminded ? Utils.DoNextFrame(boombox.TurnOff) : CallForChild());
        hasReminded = true;
    }

    /// <summary>So long that also who watches the parcel sees it.</summary>
    private IEnumerator CallForChild()
    {
        SitTottlesOnChairs();
        bool wasPlaying = boombox.IsPlaying;
        for (int i = 0; i < reminders && boombox.IsPlaying == wasPlaying; i++)
        {
            BoomboxWobble();
            yield return Wait.Seconds(nextHop);
        }
    }

    private void BoomboxWobble()
    {
        this.PlayFlat(SFX.emb_prompt);
        boombox.Wobble();
        nextCall = Time.Now + patience;
    }

    private void EndRound()
    {
        shouldSkipWaitingToThrow = false;
        boombox.ResetPitch();
        parcel.ToggleInteractability(true);
        foreach (var guest in charactersList) guest.IsDraggable = true;
        StopLookingAtParcel();
    }

    // One head turns after the other.
    private void LookAtParcel() => EachInTurn(guest => { if (boombox.IsPlaying) guest.Head.SetObjectOfInterest(parcel, overrideCurrent: true); });
    private void StopLookingAtParcel() => EachInTurn(guest => { if (!boombox.IsPlaying) guest.Head.LookAround(); });

    private void EachInTurn(Action<PassTheParcelTottle> action)
    {
        for (int i = 0; i < charactersList.Count; i++)
        {
            var guest = charactersList[i];
            StartRoutine(Utils.DoAfter(i * .25f, () => action(guest)));
        }
    }

    // Taps.

    private void HandleTottleTapped(ITouchable touchable)
    {
        if (touchable is not PassTheParcelTottle guest) return;
        if (boombox.IsPlaying)
        {
            guest.IsTapHandled = true;
            if (Holds(guest)) StartPassing();
        }
        else if (Holds(guest) && boombox.CanBoomboxPlay) boombox.ToggleBoombox();
    }

    private void HandleParcelOnTap(ITouchable _)
    {
        if (boombox.IsPlaying) StartPassing();
        // What may be in it? Whoever holds it listens.
        else if (IsBusy || Holder?.TrySetState(new PassTheParcelShakingPropState(new IdleState())) != true)
        {
            Sounds.Play(SFX.ywj_present_shaking, parcel);
            parcel.Wobble();
        }
        // It is opened after the music.
        if (IsSilent) nextCall = Time.Now + shakingTime;
    }

    /// <summary>Whoever has the parcel tosses it, or the boombox hops. Music is invitation enough.</summary>
    public override void HandleTimeOut()
    {
        if (boombox.IsPlaying) return;
        // Whoever was put down behind the others sits down again.
        if (!AllSeatsOccupied && !IsBusy) SitTottlesOnChairs();
        if (Dice.Value <= .5f && Holder is { IsSitting: true } holder && !IsBusy) StartRoutine(TossForFun(holder));
        else BoomboxWobble();
    }

    private IEnumerator TossForFun(PassTheParcelTottle holder)
    {
        parcel.ToggleInteractability(false);
        yield return passTheParcelActivity.Throw(holder, parcel, holder, holder.HoldAttachPoint, 1.25f, new PassParcelStates.PassToSelfState(new IdleState()),
            catchState: null);
        parcel.ToggleInteractability(!boombox.IsPlaying);
    }
}
