/*
 * Walks a character to NextProp and takes it, with a look at the camera afterwards if wanted.
 * IsWanted turns down excluded props and, while ignoreAttachedProps is set, attached ones.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>Picks up what has fallen on the floor.</summary>
public class PickUpPropJob : AbstractPropAreaJob
{
    public List<BaseProp> excludedProps = [];
    public bool ignoreAttachedProps = true;
    public float stoppingDistance = .75f;
    public bool shouldRun;
    public bool shouldTurnToCameraOnComplete;

    public event Action<BaseProp>? OnPropTap;

    protected override bool IsWanted(BaseProp prop) => !excludedProps.Contains(prop) && !(ignoreAttachedProps && prop.IsAttached);

    protected override void TellTap(BaseProp prop) => OnPropTap?.Invoke(prop);

    protected override IEnumerable<object> Steps(MabboTottle character, Action? doOnComplete)
    {
        // Kept in a local, so that the whole walk is for one prop even if NextProp changes
        // meanwhile.
        if (NextProp is not { } prop) yield break;
        yield return character.SeekWithBuilder(prop).SetStoppingDistance(stoppingDistance).DoRun(shouldRun);
        yield return UntilIdle(character);
        // Somebody may have got hold of it during the walk; then doOnComplete is not called.
        if (prop.IsAttached || !TryTake(character, prop)) yield break;
        if (shouldTurnToCameraOnComplete) yield return character.TurnToWithBuilder(Camera.Main);
        doOnComplete?.Invoke();
    }
}
