/*
 * Picks the first snack that is visible and not bought, gets it into the character's hand and runs
 * with it to returnPoint, from where PutAway lets it hop into snackTub. A snack on the belt is
 * awaited at startPoint; any other is run after. The snack can change hands between two steps, so
 * Steps keeps asking where it is and who holds it.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>Takes a snack away again, with a look that needs no words.</summary>
public class RemoveSnackJob : AbstractJob
{
    private const float reach = 1.2f, patience = 4, startDistance = 1, returnDistance = .33f, lookTime = .8f;
    private const float hopHeight = 1.2f, hopTime = 1, small = .6f, tubLean = 14;

    public List<CheckItOutProp> props = [];
    public Transform startPoint, returnPoint, propHidePoint;
    /// <summary>In there it disappears: on the way in it grows smaller.</summary>
    public Transform snackTub;

    private CheckItOutProp? Next => props.Find(snack => snack is { IsVisible: true, IsBought: false });
    public override bool IsReady => Next != null;

    protected override IEnumerable<object> Steps(MabboTottle character, Action? doOnComplete)
    {
        if (Next is not { } snack) yield break;
        // She has but one free hand.
        if (character.HeldProps.FirstOrDefault() is CheckItOutProp held && held != snack) held.ThrowOnto(held.wobblingTower);
        if (IsOnBelt(snack))
        {
            // The belt brings it to her, and she need not run round the counter.
            yield return character.SeekWithBuilder(startPoint).SetStoppingDistance(startDistance).DoRun(true);
            double latest = Time.Now + patience;
            // Three things end the wait: the snack leaves the belt, it comes near enough, or 4
            // seconds are over. With startPoint at x = 5, near enough is anything beyond x = 3.8.
            yield return Wait.Until(() => !IsOnBelt(snack) || snack.Transform.Position.X > startPoint.Position.X - reach || Time.Now > latest);
        }
        // Asked afresh and not as an else: the snack may have left the belt during the wait above.
        // Once it is bought, the run after it is broken off.
        if (!IsOnBelt(snack))
            yield return character.SeekWithBuilder(snack).SetStoppingDistance(reach).DoRun(true).SetCancelCondition(() => snack.IsBought);
        yield return UntilIdle(character);
        // Ends a drag that is still going on, before she takes the snack.
        snack.CancelDrag();
        // She may hold it already, and then nothing need be taken. If taking fails, the job ends
        // here, without doOnComplete.
        if (!character.HeldProps.Contains(snack) && !TryTake(character, snack)) yield break;
        character.Say(VO.rem_mummyhobbin_attention_ehem);
        yield return character.TurnToWithBuilder(Camera.Main);
        yield return Wait.Seconds(lookTime);
        yield return character.SeekWithBuilder(returnPoint).SetStoppingDistance(returnDistance).DoRun(true)
            .SetCancelCondition(() => !character.HeldProps.Contains(snack));
        yield return character.TurnToWithBuilder(snackTub);
        // A child may have been quicker.
        if (Carries(character, snack))
        {
            PutAway(snack);
            yield return Wait.Seconds(lookTime);
        }
        // Reached with or without the snack: if she lost it on the way, she still goes back to her
        // place and doOnComplete is still called.
        yield return character.SeekWithBuilder(startPoint).SetStoppingDistance(startDistance).DoRun(true);
        yield return UntilIdle(character);
        character.TurnTo(Camera.Main);
        doOnComplete?.Invoke();
    }

    /// <summary>
    /// Loose, above half the belt's height, and less than half its width from its middle line. How
    /// far along the belt it lies is not asked.
    /// </summary>
    private static bool IsOnBelt(CheckItOutProp snack) => snack is { IsAttached: false, IsDragging: false } && snack.Transform.Position is var place
        && place.Y > CheckItOutConveyor.Top / 2 && MathF.Abs(place.Z - CheckoutPlanes.BeltDepth) < CheckItOutConveyor.Width / 2;

    private void PutAway(CheckItOutProp snack)
    {
        Sounds.Play(SFX.emb_item_transition, snack);
        snack.IsDraggable = false;
        snack.Fly(() =>
        {
            snack.Release();
            // Shrinking and jump both last hopTime, so it is smallest just as it lands.
            snack.ScaleTo(small, hopTime);
            snack.JumpTo(snackTub.Position, hopHeight, count: 1, hopTime).OnComplete(() =>
            {
                // Must come before the scale is set back: a shrinking tween still at work would
                // overwrite it.
                Tween.KillAll(snack);
                snack.Transform.LocalScale = Vector3.One;
                snack.DropFrom(propHidePoint);
                // One sees that it has fallen in there.
                Sounds.Play(SFX.emb_brick_click, snackTub);
                snackTub.BlendPunchRotation(new(0, 0, tubLean), seconds: .9f, vibrato: 4);
            });
        });
    }
}
