namespace Mabbo.BirthdayParty;

// Who sits where, and who fetches the parcel.
public sealed partial class PassTheParcelController
{
    private const float besideSeat = 1.5f, besideParcel = 1.5f, hopTime = .3f, promptDelay = .2f;

    private readonly Dictionary<PassTheParcelTottle, Routine?> waysToSeats = [];
    private IList<PassTheParcelStool> shuffledChairsList = [];
    private bool isSeekingParcel;
    private int busyStories;

    /// <summary>Somebody unwraps, celebrates or fetches: the music has to wait.</summary>
    private bool IsBusy => busyStories > 0;

    /// <summary>Tells a story during which the music cannot begin, however it ends.</summary>
    private IEnumerator Busily(IEnumerator story)
    {
        busyStories++;
        boombox.CanBoomboxPlay = false;
        try
        {
            yield return story;
        }
        finally
        {
            busyStories--;
            boombox.CanBoomboxPlay = !IsBusy;
        }
        if (boombox is { WasTappedTooEarly: true, CanBoomboxPlay: true } && IsActiveScene) boombox.ToggleBoombox();
    }

    private void SitTottlesOnChairs()
    {
        shuffledChairsList = stoolList.ToList().Shuffle();
        foreach (var guest in charactersList) SitInChair(guest);
    }

    /// <summary>Sends him to a stool; whoever is on his way already keeps to it.</summary>
    private void SitInChair(PassTheParcelTottle guest, PassTheParcelStool? chosen = null)
    {
        if (guest.IsAttached || chosen == null && waysToSeats.GetValueOrDefault(guest) is { IsRunning: true }) return;
        var way = waysToSeats.GetValueOrDefault(guest);
        StartRoutine(ref way, GoAndSit(guest, chosen));
        waysToSeats[guest] = way;
    }

    /// <summary>However often the child carries him off: as long as there is a free stool, he comes back to it.</summary>
    private IEnumerator GoAndSit(PassTheParcelTottle guest, PassTheParcelStool? chosen)
    {
        while (!guest.IsAttached)
        {
            var stool = chosen is { StoolAttachPoint.IsAvailable: true } ? chosen
                : shuffledChairsList.FirstOrDefault(stool => stool.StoolAttachPoint.IsAvailable);
            if (stool == null) yield break;
            var seat = stool.StoolAttachPoint;
            seat.ReserveFor(guest);
            try
            {
                yield return guest.SeekWithBuilder(seat).SetStoppingDistance(besideSeat).DoRun(guest.IsHoldingProp)
                    .SetCancelCondition(() => guest.IsAttached || seat.Attached != null).AsErrand();
            }
            finally
            {
                seat.CancelReservationFor(guest);
            }
            if (!guest.IsAttached && guest.IsIdle) yield return guest.JumpToPointWithBuilder(seat, hopTime, Utils.JumpCurve);
            yield return Wait.NextStep;
        }
    }

    private void HandleOnStoolTapped(ITouchable touchable)
    {
        if (touchable is not PassTheParcelStool { StoolAttachPoint.IsAvailable: true } stool) return;
        var nearest = DistanceUtils.GetNearestObject(stool.Transform.Position,
            charactersList.Where(guest => !guest.IsAttached && guest.Transform.IsActive && guest.IsTouchable));
        if (nearest != null) SitInChair(nearest, stool);
    }

    private void CheckIfAllSeatsAreTaken(IAttachable item, AttachPoint point)
    {
        if (boombox.IsPlaying || !IsActiveScene) return;
        if (!AllSeatsOccupied)
        {
            // Whoever stood before it takes the stool that the child has emptied.
            if (!IsBusy) SitTottlesOnChairs();
            return;
        }
        StartRoutine(Utils.DoAfter(promptDelay, () => { if (!boombox.IsPlaying && !IsBusy) BoomboxWobble(); }));
    }

    private void PickUpParcel(PassTheParcelTottle guest)
    {
        if (isSeekingParcel) return;
        isSeekingParcel = true;
        StartRoutine(Busily(SeekParcel(guest)));
    }

    /// <summary>He fetches the parcel from wherever it is, and sits down with it. If the child is quicker, he need not.</summary>
    private IEnumerator SeekParcel(PassTheParcelTottle guest)
    {
        try
        {
            parcel.PrepareParcel();
            // Nobody is taken out of the child's hand.
            yield return Wait.Until(() => guest.IsIdle && !guest.IsDragging);
            guest.IsTouchable = false;
            if (guest.IsAttached)
            {
                bool hasLanded = !guest.JumpFromAttachPoint(() => hasLanded = true);
                yield return Wait.Until(() => hasLanded && guest.IsIdle);
            }
            yield return guest.SeekWithBuilder(parcel).SetStoppingDistance(besideParcel).DoRun(true)
                .SetCancelCondition(() => parcel.IsAttached || parcel.IsDragging).AsErrand();
            yield return Wait.Until(() => guest.IsIdle);
            ResetTimeout();
            if (guest.IsHoldingProp && !Holds(guest)) passTheParcelGiftActivity.DestroyGift();
            if (!parcel.IsAttached && !parcel.IsDragging) guest.TryPickUp(parcel);
        }
        finally
        {
            isSeekingParcel = false;
            guest.IsTouchable = true;
        }
        if (boombox.IsPlaying) SitTottlesOnChairs();
        else SitInChair(guest);
    }
}
