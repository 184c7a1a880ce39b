/*
 * Frees the character's hand, runs it to fetchTransform and takes the toy there; doOnComplete is
 * called only if that succeeds.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>A child sees its favourite toy on the belt and runs to get it.</summary>
public class FetchToyJob : AbstractJob
{
    private const float stoppingDistance = .1f;

    public CheckItOutProp toy;
    public Transform fetchTransform;

    public CheckItOutProp Toy => toy;

    public override bool IsReady => toy.IsVisible;

    protected override IEnumerable<object> Steps(MabboTottle character, Action? doOnComplete)
    {
        character.HeldProps.FirstOrDefault()?.Detach();
        yield return character.SeekWithBuilder(fetchTransform).SetStoppingDistance(stoppingDistance).DoRun(true);
        yield return UntilIdle(character);
        // The toy may have been attached somewhere during the run; then it stays there and the job
        // ends without doOnComplete.
        if (toy.IsAttached || !TryTake(character, toy)) yield break;
        toy.Transform.LocalPosition = Vector3.Zero;
        doOnComplete?.Invoke();
    }
}
