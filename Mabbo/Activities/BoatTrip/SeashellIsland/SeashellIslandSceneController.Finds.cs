/*
 * Brings a find out of a dug mound and into the bucket. HandleDiggingComplete counts shells and
 * calls RevealDugUpItem, which creates the item, plays its sound, lets the figures react and makes
 * it grow and jump to its place. Then RemoveDugUpItem locks the bucket, and Admire waits a while
 * before the item goes in. The count itemsOnTheirWay ties overlapping finds together, so that the
 * bucket can be tapped again once the last has arrived.
 */
using Type = Mabbo.BoatTrip.SeashellIslandDirtMound.Type;

namespace Mabbo.BoatTrip;

// What comes out of the sand, and what the two think of it.
public sealed partial class SeashellIslandSceneController
{
    private const float appearing = .5f, overshoot = 3, hop = .5f, admired = 2.5f, lookAtFind = 8, awe = 2, girth = 1.1f;

    /// <summary>
    /// One for each shell in the order of finding: the third plays entry 2. There must be at least
    /// as many as shells allows, or the index would run past the end.
    /// </summary>
    private static readonly string[] foundSounds =
        [SFX.bot_seashells_found_01, SFX.bot_seashells_found_02, SFX.bot_seashells_found_03, SFX.bot_seashells_found_04, SFX.bot_seashells_found_05];

    private int itemsOnTheirWay;

    private void HandleDiggingComplete(AbstractMound dug)
    {
        ResetTimeout();
        var mound = (SeashellIslandDirtMound)dug;
        // Must come before the reveal, which picks the sound by the new count.
        if (mound.DirtMoundType == Type.Shell) collectibles.IncrementCount();
        RevealDugUpItem(mound.DirtMoundType, mound);
    }

    private void RevealDugUpItem(Type type, SeashellIslandDirtMound mound)
    {
        ResetTimeout();
        // Without a template nothing appears and the bucket is not locked.
        if (!appearingItems.TryGetValue(type, out var template))
        {
            Log.Error($"[SeashellIslandSceneController::RevealDugUpItem] No template found for type: ({type})");
            return;
        }
        var item = Create(template, at: mound.Transform.Position);
        if (type == Type.Shell) item.SetLook(Shell.Look);
        HandleAudioForRevealedItem(item);
        // A crab has to run.
        var place = type == Type.Crab ? mound : mound.findsPlace;
        // The crab stays at the mound, so the digger looks at it as well. Other finds land at
        // findsPlace, and there the holder of the shovel faces the camera.
        ReactToRevealedItem(item, isBehind: place != mound.Transform);
        item.Transform.LocalScale = Vector3.Zero;
        new Sequence(item).Append(item.ScaleTo(1, appearing, Ease.OutBackBy(overshoot))).Join(item.JumpTo(place.Position, hop, count: 1, appearing))
            .OnComplete(() => RemoveDugUpItem(item));
    }

    private void HandleAudioForRevealedItem(SeashellIslandAppearingItem item)
    {
        if (item.ItemType != Type.Shell)
            Sounds.Play(item.ItemType switch
            {
                Type.Crown or Type.Keys or Type.Gem or Type.Coin => SFX.bot_prop_treasure,
                Type.Sock => SFX.bot_prop_stinky_sock,
                _ => SFX.emb_item_spawn,
            }, item);
        else if (collectibles.CollectableCount is >= 1 and <= shells and var count) this.PlayFlat(foundSounds[count - 1]);
    }

    private void ReactToRevealedItem(SeashellIslandAppearingItem item, bool isBehind)
    {
        // For a shell the queues stay untouched, so that the turn to the camera asked for at the
        // end of digging still happens.
        if (item.ItemType != Type.Shell)
            foreach (var tottle in Tottles)
            {
                tottle.ClearWhenIdleActions();
                // Before it the finder shows his face, not his back.
                tottle.WhenIdle(() => tottle.TurnTo(isBehind && tottle.IsHoldingShovel ? Camera.Main : item));
                tottle.SetTemporaryObjectOfInterest(item, lookAtFind, overrideCurrent: true);
            }
        StartRoutine(Utils.DoNextFrame(() => Comment(item.ItemType)));
    }

    private void Comment(Type type)
    {
        switch (type)
        {
            case Type.Shell:
                // The finder speaks. If the child dug with its own hand, neither holds the shovel
                // and both stay silent.
                if (zindle.IsHoldingShovel) zindle.Say(VO.emb_zindle_catchphrase_ohgoody);
                else if (grandpa.IsHoldingShovel) grandpa.Say(VO.bot_grandpa_catchphrase_seashell);
                break;
            case Type.Crab:
                foreach (var tottle in Tottles) tottle.WhenIdle(() => tottle.Laugh());
                break;
            case Type.Sock:
                foreach (var tottle in Tottles) tottle.WhenIdle(() => tottle.TrySetState(new SeashellIslandTottleStates.DisgustedState(new IdleState())));
                break;
            default:
                zindle.WhenIdle(() => zindle.TrySetState(new AmazedState(new IdleState())));
                Sounds.Play(VO.rem_grandpa_impressed_wow, grandpa);
                grandpa.PushExpression(HumanExpression.Shocked, awe, overwritePreviousExpressions: true);
                break;
        }
    }

    /// <summary>Everybody has a good look first, unless the digger goes on and stands before it. Meanwhile the bucket stands still.</summary>
    private void RemoveDugUpItem(SeashellIslandAppearingItem item)
    {
        ResetTimeout();
        itemsOnTheirWay++;
        // Locked before the wobble is completed, so that no tap can start another one while a find
        // is on its way.
        bucket.IsTouchable = false;
        bucket.ResetTransform();
        StartRoutine(Admire(item));
    }

    private IEnumerator Admire(SeashellIslandAppearingItem item)
    {
        float end = Time.Now + admired;
        // It ends after 2.5 seconds, or sooner if a figure comes to stand before the find.
        yield return Wait.Until(() => Time.Now >= end || Array.Exists(Tottles, tottle => IsBefore(tottle.Transform.Position, item.Transform.Position)));
        ResetTimeout();
        // With two finds on their way the first leaves the count at 1 and the bucket locked, and
        // the second brings it to 0 and frees it.
        item.Remove(bucket, () => bucket.IsTouchable = --itemsOnTheirWay == 0);
    }

    /// <summary>
    /// A smaller z is nearer to the viewer. His x is compared with the line of sight at his own
    /// depth, not with the find's x: if the line passes at 2, a figure at 2.8 hides the find and
    /// one at 3.2 does not.
    /// </summary>
    private static bool IsBefore(Vector3 tottle, Vector3 find) => tottle.Z < find.Z && MathF.Abs(Utils.InSightLine(find, tottle.Z).X - tottle.X) < girth;
}
