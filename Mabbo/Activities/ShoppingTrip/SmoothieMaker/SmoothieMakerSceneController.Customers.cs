/*
 * Moves the figures of the smoothie stand in coroutines. ComeIn and GoAway walk a child to and
 * from the counter, PickUpAndShakeSmoothie fetches a loose full bottle, and Rejoice lets the
 * figures cheer in turn. They share customerTottle, smoothieBottle and smoothieHoldingTottle with
 * the scene's event handlers, so what held before a wait is looked at again after it.
 */
namespace Mabbo.ShoppingTrip;

// Who comes, drinks, rejoices and goes.
public sealed partial class SmoothieMakerSceneController
{
    private const float arrivalDistance = .5f, reach = 1.4f;

    private void WalkIn(SmoothieTottle tottle) => StartRoutine(ComeIn(tottle));
    private void WalkAway(SmoothieTottle tottle) => StartRoutine(GoAway(tottle));

    private IEnumerator ComeIn(SmoothieTottle tottle)
    {
        tottle.IsTouchable = true;
        // Only a child who is hidden or out of the picture is put at its right edge; one still in
        // view walks on from the same spot, so that nobody jumps.
        if (!tottle.Transform.Active || !tottle.IsVisible)
        {
            tottle.Transform.SetPlace(Utils.RightOfPicture(tottle, walkInTarget.Position), Motion.Euler(0, -90, 0));
            tottle.Transform.Active = true;
        }
        var walk = tottle.SeekWithBuilder(walkInTarget).SetStoppingDistance(arrivalDistance).AsErrand();
        yield return walk;
        if (!walk.IsComplete) yield break;
        tottle.TurnTo(Camera.Main);
        yield return Wait.Until(() => tottle.IsIdle);
        tottle.WaveAt(Camera.Main);
    }

    private IEnumerator GoAway(SmoothieTottle tottle)
    {
        tottle.IsTouchable = false;
        if (tottle.HeldProps.OfType<BaseProp>().FirstOrDefault() is { } held) held.Release();
        walkAwayTarget.Position = Utils.LeftOfPicture(tottle, walkAwayTarget.Position);
        var walk = tottle.SeekWithBuilder(walkAwayTarget).SetStoppingDistance(arrivalDistance).AsErrand();
        yield return walk;
        // The customer may have changed during the walk. If zindle is the customer but tobble
        // drank, tobble is sent off and at once becomes the customer, and so must not be hidden
        // here.
        if (!walk.IsComplete || tottle == customerTottle) yield break;
        tottle.Transform.Active = false;
        tottle.CleanMessyMouth();
    }

    private IEnumerator PickUpAndShakeSmoothie(SmoothieTottle tottle)
    {
        // Cancels the walk, and is asked again before the pick-up, since the bottle can be taken
        // during the turns between.
        bool IsTaken() => smoothieBottle.IsAttached || smoothieBottle.IsDragging || !smoothieBottle.SmoothieReady;
        yield return Wait.Until(() => tottle.IsIdle);
        var place = tottle.PlaceBefore(smoothieBottle);
        var walk = tottle.SeekWithBuilder(place).SetStoppingDistance(reach).SetCancelCondition(IsTaken);
        yield return walk;
        // Comes before the check, so that the place goes even after a cancelled walk.
        place.Destroy();
        if (!walk.IsComplete) yield break;
        yield return Wait.Until(() => tottle.IsIdle);
        tottle.TurnTo(smoothieBottle);
        yield return Wait.Until(() => tottle.IsIdle);
        if (IsTaken() || !tottle.TryPickUp(smoothieBottle)) yield break;
        tottle.TurnTo(Camera.Main);
        yield return Wait.Until(() => tottle.IsIdle);
        ShakeSmoothie(tottle);
    }

    private void ShakeSmoothie(SmoothieTottle tottle)
    {
        if (smoothieBottle.SmoothieReady) tottle.ShakeSmoothie(smoothieBottle);
    }

    private void Celebrate() => StartRoutine(Rejoice(Dice.Range(0, cheerSpread)));

    private IEnumerator Rejoice(float interval)
    {
        // With an interval of .2, mummy cheers at 0, tobble at .2 and zindle at .4 seconds; a
        // hidden one still takes up a turn.
        foreach (var tottle in tottles)
        {
            if (tottle.Transform.IsActive && tottle.IsVisible) tottle.Celebrate();
            yield return Wait.Seconds(interval);
        }
    }

    /// <summary>Mummy calls the next one.</summary>
    private void CalloutCatchphrase() => StartRoutine(Utils.DoAfter(calloutDelay, () =>
    {
        if (!IsActiveScene) return;
        if (smoothieHoldingTottle == zindle) mummy.Say(VO.rem_mummyhobbin_catchphrase_callout_tobble_a);
        else if (smoothieHoldingTottle == tobble) mummy.Say(VO.rem_mummyhobbin_catchphrase_callout_zindle_a);
    }));
}
