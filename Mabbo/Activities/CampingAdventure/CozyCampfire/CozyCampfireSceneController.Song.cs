/*
 * Lets the family react to the guitar. Its events, hooked up in Listen, find the player by who is
 * holding it, and then turn heads, set off laughter or cheers, or end the playing. Shared
 * reactions go through InTurn, which starts OneByOne so that the figures act one after another.
 */
namespace Mabbo.CampingAdventure;

// Somebody plays the guitar, and the others have their opinion of it.
public sealed partial class CozyCampfireSceneController
{
    private CozyCampfireTottle? Player => tottles.Find(tottle => tottle.IsHoldingGuitar);

    private void HandleOnStartPlaying()
    {
        ResetTimeout();
        if (Player is not { } player || !IsActiveScene) return;
        StartRoutine(Utils.DoAfter(.25f, () => WatchPlayer(player)));
        if (player == tobble) TottlesLaughAtPlayer();
        else TottlesCheer();
    }

    private void HandleOnSongFinished()
    {
        if (parentsInScene && guitar.IsAttached && Player is { } player) StopPlaying(player);
    }

    private void StopPlaying(CozyCampfireTottle player)
    {
        player.TrySetState(new IdleState());
        guitar.Release();
    }

    private void HandleGuitarDetached(IAttachable item, AttachPoint point) => InTurn(.25f, tottle => tottle.Head.LookAround());

    private void WatchPlayer(CozyCampfireTottle player)
    {
        foreach (var tottle in tottles.Where(tottle => !tottle.IsHoldingGuitar)) tottle.Head.SetObjectOfInterest(player.HeadTransform, overrideCurrent: true);
    }

    private void TottlesLaughAtPlayer() => InTurn(Dice.Range(.25f, .5f), static tottle => tottle.Laugh());
    private void TottlesCheer() => InTurn(Dice.Range(0, .25f), static tottle => tottle.Cheer());

    private void InTurn(float interval, Action<CozyCampfireTottle> act) => StartRoutine(OneByOne(interval, act));

    private IEnumerator OneByOne(float interval, Action<CozyCampfireTottle> act)
    {
        // ToArray settles who takes part before the first pause, so whoever is switched on or off
        // meanwhile does not change the round. With an interval of .25, four figures act at 0,
        // .25, .5 and .75 seconds.
        foreach (var tottle in tottles.Where(tottle => tottle.Transform.IsActive).ToArray())
        {
            act(tottle);
            yield return Wait.Seconds(interval);
        }
    }
}
