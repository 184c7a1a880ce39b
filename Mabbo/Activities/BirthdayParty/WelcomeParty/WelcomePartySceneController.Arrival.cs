namespace Mabbo.BirthdayParty;

// Harlo and Lomira come to the party.
public sealed partial class WelcomePartySceneController
{
    private const float arrivalDistance = .2f, greetingDelay = .75f;

    // Whoever leaves while it still opens finds the guests at the door when he comes back.
    private void HandleInvitationRead()
    {
        if (IsActiveScene) IntroSequenceComplete();
    }

    /// <summary>The card has been read: the party begins.</summary>
    public void IntroSequenceComplete()
    {
        ResetTimeout();
        StartRoutine(Utils.DoAfter(cameoDelay, () => { if (IsActiveScene) cameoDoor.StartCameoTimer(); }));
        hasGuestIntroHappened = true;
        zindle.WaveAt();
        StartRoutine(GuestArrival());
    }

    private IEnumerator GuestArrival()
    {
        zindle.WhenIdle(() => zindle.TurnTo(harlo, doOnComplete: () => zindle.WhenIdle(() => zindle.WaveAt())));
        yield return Wait.Seconds(.5f);
        StartRoutine(Arrive(harlo, harloGift, harloEntryPoint, VO.rem_harlo_catchphrase_callout_zindle, then: () => harlo.TurnTo(zindle)));
        yield return Wait.Seconds(3);
        StartRoutine(Arrive(lomira, lomiraGift, lomiraEntryPoint, VO.rem_lomira_catchphrase_callout_zindle_b, then: CelebrateArrival));
        yield return Wait.Seconds(1);
        zindle.WaveAt();
    }

    /// <summary>Whatever the child does with a guest on his way, he brings his present.</summary>
    private IEnumerator Arrive(MabboTottle guest, BaseProp gift, Transform place, string greeting, Action then)
    {
        guest.Transform.Active = true;
        yield return Wait.Until(() => guest.IsIdle);
        guest.TryPickUp(gift);
        StartRoutine(Utils.DoAfter(greetingDelay, () => guest.Say(greeting)));
        yield return guest.SeekWithBuilder(place).SetStoppingDistance(arrivalDistance).AsErrand();
        yield return guest.TurnToWithBuilder(tableTransform);
        yield return Wait.Until(() => guest.IsIdle);
        ResetTimeout();
        if (guest.HeldProps.Contains(gift) && !gift.IsDragging)
        {
            gift.Release();
            Sounds.Play(SFX.emb_item_transition, gift);
        }
        guest.WhenIdle(then);
    }

    /// <summary>With faces to the child, and nobody at the same moment as another.</summary>
    private void CelebrateArrival()
    {
        foreach (var tottle in new[] { harlo, lomira, zindle })
            Soon(.24f, () => tottle.WhenIdle(() =>
                tottle.TurnTo(mainCam, doOnComplete: () => tottle.WhenIdle(() => tottle.Celebrate(doOnComplete: ResetTimeout)))));
    }
}
