namespace Mabbo.CampingAdventure;

// The torch is out: everybody jumps up and runs about, and comes back laughing when it shines again.
public sealed partial class ShadowGameSceneController
{
    private const float runTime = 5, atPlace = .3f, cushionRadius = 1.4f, aboveTorch = .9f;

    private Routine? lightsOutRoutine;

    private void HandleTorchLightToggled(bool isTurnedOn)
    {
        SetDarkness(!isTurnedOn);
        if (!isTurnedOn)
        {
            cloudDispenserController.Hide(minimizedState: false);
            KeepSides(zindle, tobble);
            KeepSides(mummy, daddy);
            InTurn(LightsOut);
            TottlesLightsOutAudio();
            return;
        }
        StopRoutine(ref lightsOutRoutine);
        InTurn(StopWandering);
        // It comes back with whoever sits down with the torch.
        if (!IsTorchInPlace) shadowAttachPoint.ToggleVisible(false);
        // Somebody may have sat down with it in the dark.
        OpenRiddle();
    }

    /// <summary>Whoever sits farther left runs about there, or the two would run into each other on their ways.</summary>
    private static void KeepSides(ShadowGameTottle one, ShadowGameTottle other)
    {
        Transform place = one.placeInDark, otherPlace = other.placeInDark;
        bool isLeft = one.Transform.Position.X < other.Transform.Position.X;
        if (isLeft != place.Position.X < otherPlace.Position.X) (place.Position, otherPlace.Position) = (otherPlace.Position, place.Position);
    }

    /// <summary>Without light there is no shadow.</summary>
    private void SetDarkness(bool isDark)
    {
        darknessCamera.Active = isDark;
        shadowAttachPoint.shadowSpriteRenderer.Enabled = !isDark;
    }

    private void LightsOut(ShadowGameTottle tottle) => tottle.WhenIdle(() =>
    {
        if (torch.IsTurnedOn) return;
        if (tottle.IsAttached) tottle.JumpFromAttachPoint(() => Wander(tottle));
        else Wander(tottle);
    });

    private void Wander(ShadowGameTottle tottle)
    {
        if (torch.IsTurnedOn) return;
        tottle.WhenIdle(() => tottle.Wander(runTime, doRun: true, doOnComplete: () => tottle.WhenIdle(() => WaitForLight(tottle))));
    }

    private void WaitForLight(ShadowGameTottle tottle)
    {
        if (torch.IsTurnedOn) return;
        tottle.Seek(tottle.placeInDark, atPlace, doRun: true, doOnComplete: () => tottle.WhenIdle(() => tottle.TurnTo(darknessCamera)));
    }

    /// <summary>Once Mummy has spoken, the others answer, whatever the torch does.</summary>
    private void TottlesLightsOutAudio() => StartRoutine(ref lightsOutRoutine, Utils.DoAfter(Dice.Range(0, .5f), () => StartRoutine(Voices())));

    private IEnumerator Voices()
    {
        Sounds.Play(VO.rem_mummyhobbin_amazed_woo, mummy);
        yield return Wait.Seconds(Dice.Range(.8f, 1));
        Sounds.Play(VO.rem_daddyhobbin_surprised_gasp, daddy);
        yield return Wait.Seconds(1.3f);
        Sounds.Play(VO.emb_tobble_happy_giggle, tobble);
        Sounds.Play(VO.emb_zindle_happy_giggle, zindle);
        Sounds.Play(VO.rem_daddyhobbin_happy_giggle, daddy);
        Sounds.Play(VO.rem_mummyhobbin_happy_giggle, mummy);
    }

    private void StopWandering(ShadowGameTottle tottle)
    {
        // He hangs from the child's finger, and comes down by himself.
        if (tottle.IsDragging) return;
        tottle.TrySetState(new IdleState());
        // Whoever has not jumped up yet keeps his cushion.
        if (!tottle.IsAttached) tottle.Transform.Position = tottle.Transform.Position with { Y = tottle.GroundLevel };
        // It would stick out between his feet.
        if (torch is { IsAttached: false, IsDragging: false } && IsNear(tottle, torch, aboveTorch)) tottle.TryPickUp(torch);
        // Whoever has run into a cushion or before somebody else sits down first.
        if (!tottle.IsAttached && (tottle.Get<TottleManners>()?.IsSeenAt(tottle.Transform.Position) == false
            || sittingAttachPoints.Exists(seat => IsNear(tottle, seat, cushionRadius))))
            SitTottle(tottle, () => tottle.Laugh());
        else tottle.TurnTo(Camera.Main, () => tottle.WhenIdle(() => tottle.Laugh(() => SitTottle(tottle))));
    }

    private static bool IsNear(ShadowGameTottle tottle, Transform thing, float distance) =>
        Vector2.Distance(thing.Position.XZ(), tottle.Transform.Position.XZ()) < distance;
}
