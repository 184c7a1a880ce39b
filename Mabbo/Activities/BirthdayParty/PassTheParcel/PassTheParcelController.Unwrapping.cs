/*
 * Ends a round and opens one layer of the parcel. ParcelUnwrap asks the parcel to open, the parcel
 * answers with one of two events, and both lead into UnwrapParcel with their own reveal routine. A
 * small gift shortens the hold time that the passing loop reads; the big gift restores it and ends
 * in PickUpParcel, so that play goes on.
 */
namespace Mabbo.BirthdayParty;

// The music has stopped: what is under the paper?
public sealed partial class PassTheParcelController
{
    private const float shakeChance = .33f;

    private void ParcelUnwrap()
    {
        EndRound();
        // Without a catch since the last paper nothing opens. The flag is cleared even if nobody
        // holds the parcel, so one round opens one layer at most.
        if (wasPassed) parcel.UnwrapLayer();
        wasPassed = false;
    }

    private void HandleParcelUnwrapped() => ShakeParcelBeforeOpening(RevealSmallGift);
    private void HandleParcelOpened() => ShakeParcelBeforeOpening(RevealBigGift);

    private void ShakeParcelBeforeOpening(Func<PassTheParcelTottle, IEnumerator> reveal)
    {
        if (Holder is { } holder) StartRoutine(Busily(UnwrapParcel(holder, reveal)));
    }

    /// <summary>Whoever loses the parcel on the way finds nothing; the paper is still on.</summary>
    private IEnumerator UnwrapParcel(PassTheParcelTottle holder, Func<PassTheParcelTottle, IEnumerator> reveal)
    {
        ResetTimeout();
        // True from the start, because a draw above shakeChance skips the shake and must still
        // pass the check below.
        bool isDone = true;
        if (Dice.Value <= shakeChance) yield return Let(holder, (done, always) => new PassTheParcelShakingPropState(new IdleState(), done, always));
        if (!isDone) yield break;
        parcel.PlayUnwrappingParticleSystem();
        yield return Let(holder, (done, always) => new PassTheParcelUnwrappingState(new IdleState(), done, always));
        if (isDone) yield return reveal(holder);

        IEnumerator Let(PassTheParcelTottle guest, Func<Action, Action, ITottleState> act)
        {
            yield return Wait.Until(() => guest.IsIdle || !Holds(guest));
            (isDone, bool hasEnded) = (false, false);
            // A lost parcel or a refused state leaves isDone false, and the caller then stops
            // before any reveal.
            if (!Holds(guest) || !guest.TrySetState(act(() => isDone = true, () => hasEnded = true))) yield break;
            yield return Wait.Until(() => hasEnded);
        }
    }

    /// <summary>A sweet, and the next round goes higher and faster.</summary>
    private IEnumerator RevealSmallGift(PassTheParcelTottle holder)
    {
        boombox.IncreaseAudioPitch();
        // Five layers give four small gifts: the hold falls from 1 to .6 seconds before
        // RevealBigGift resets it.
        holdParcelDuration -= fasterByLayer;
        parcel.ParcelUnwrapped();
        passTheParcelSweetReward.Reveal(holder);
        yield break;
    }

    /// <summary>The gift! Everybody cheers, and the winner fetches the next parcel.</summary>
    private IEnumerator RevealBigGift(PassTheParcelTottle winner)
    {
        boombox.ResetAudio();
        holdParcelDuration = normalHoldTime;
        // The hands must be free before the gift can go into them.
        parcel.Detach();
        parcel.Transform.Active = false;
        yield return Wait.Until(() => winner.IsIdle);
        if (winner.TryPickUp(passTheParcelGiftActivity.GetGift(winner)))
        {
            confettiCelebration.PlayAllConfetti();
            AllCheer();
            this.PlayFlat(SFX.emb_kids_cheer);
            this.PlayFlat(SFX.emb_fireworks_mixed);
            yield return UnwrapParcelCelebration(winner);
        }
        PickUpParcel(winner);
    }

    private static IEnumerator UnwrapParcelCelebration(PassTheParcelTottle winner)
    {
        // A refused jump counts as ended at once, like a refused celebration below, so neither
        // waits for a callback that may not come.
        bool hasEnded = !winner.JumpFromAttachPoint(() => hasEnded = true);
        yield return Wait.Until(() => hasEnded || winner.IsIdle);
        winner.TurnExactlyTo(Camera.Main);
        yield return Wait.Until(() => winner.IsIdle);
        hasEnded = !winner.TrySetState(new CelebratingHoldingState(new IdleState(), doAlways: () => hasEnded = true));
        yield return Wait.Until(() => hasEnded);
    }

    private void AllCheer()
    {
        // The winner already holds the gift and is left out.
        foreach (var guest in charactersList.Where(guest => !guest.IsHoldingProp)) StartRoutine(Utils.DoAfter(Dice.Range(0, .24f), () => guest.Cheer()));
    }
}
