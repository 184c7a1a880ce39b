namespace Mabbo.ShoppingTrip;

/// <summary>Takes the waiting grocery out of the trolley and lets it drop onto the belt.</summary>
public class UnpackPropJob : AbstractJob
{
    private const float stoppingDistance = .33f, takeDelay = .25f, dropDelay = 1;

    /// <summary>Where it waits.</summary>
    public AttachPoint attachPoint;
    public Transform standPoint, dropPoint;

    public event Action<BaseProp>? OnPropUnpacked;

    public override bool IsReady => attachPoint.Attached != null;

    protected override IEnumerable<object> Steps(MabboTottle character, Action? doOnComplete)
    {
        yield return character.SeekWithBuilder(standPoint).SetStoppingDistance(stoppingDistance);
        yield return character.TurnToWithBuilder(dropPoint);
        yield return UntilIdle(character);
        if (!character.TrySetState(new ServingPropState(new IdleState()))) yield break;
        yield return Wait.Seconds(takeDelay);
        // What a child has given him meanwhile goes first: he has but one free hand.
        var prop = character.HeldProps.OfType<CheckItOutProp>().FirstOrDefault() ?? attachPoint.Attached as CheckItOutProp;
        if (prop == null || !character.HeldProps.Contains(prop) && !TryTake(character, prop)) yield break;
        yield return Wait.Seconds(dropDelay);
        doOnComplete?.Invoke();
        if (!Carries(character, prop)) yield break;
        prop.Detach();
        prop.DropFrom(dropPoint);
        OnPropUnpacked?.Invoke(prop);
    }
}
