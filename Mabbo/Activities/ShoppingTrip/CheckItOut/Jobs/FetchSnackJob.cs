/*
 * Sends a character running to fetchPoint, puts a random one of the props into its hand, and lets
 * it fall from dropPoint after the run back. IsReady holds only while none of the props is
 * visible.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>Runs off and comes back with something sweet that nobody has asked for.</summary>
public class FetchSnackJob : AbstractJob
{
    private const float fetchDistance = 1, returnDistance = .33f;

    public List<CheckItOutProp> props = [];
    public Transform fetchPoint, returnPoint, dropPoint;

    public override bool IsReady => !props.Exists(snack => snack.IsVisible);

    protected override IEnumerable<object> Steps(MabboTottle character, Action? doOnComplete)
    {
        yield return character.SeekWithBuilder(fetchPoint).SetStoppingDistance(fetchDistance).DoRun(true);
        yield return UntilIdle(character);
        if (!TryTake(character, props.RandomElement())) yield break;
        yield return character.SeekWithBuilder(returnPoint).SetStoppingDistance(returnDistance).DoRun(true);
        yield return character.TurnToWithBuilder(Camera.Main);
        // The hand is asked again, since it may have been emptied on the way back; then nothing is
        // dropped and doOnComplete is not called.
        if (character.HeldProps.FirstOrDefault() is not CheckItOutProp snack) yield break;
        snack.Detach();
        snack.DropFrom(dropPoint);
        doOnComplete?.Invoke();
    }
}
