namespace Mabbo.ShoppingTrip;

/// <summary>Carries what lies at one place to another.</summary>
public class RepositionPropJob : AbstractJob
{
    /// <summary>A place for a prop, and where one stands to reach it.</summary>
    public readonly record struct GoToData(AttachPoint AttachPoint, Transform ApproachPoint, float StoppingDistance, bool ShouldRun);

    public GoToData firstPointData, finalPointData;

    public override bool IsReady => firstPointData.AttachPoint.Attached is BaseProp && finalPointData.AttachPoint.IsAvailable;

    protected override IEnumerable<object> Steps(MabboTottle character, Action? doOnComplete)
    {
        if (!IsReady || firstPointData.AttachPoint.Attached is not BaseProp prop) yield break;
        foreach (var step in GoTo(character, firstPointData)) yield return step;
        yield return UntilIdle(character);
        if (!firstPointData.AttachPoint.IsOccupiedBy(prop) || !TryTake(character, prop)) yield break;
        foreach (var step in OnTheWay(character)) yield return step;
        foreach (var step in GoTo(character, finalPointData)) yield return step;
        // A child may have taken it meanwhile.
        if (!Carries(character, prop)) yield break;
        prop.Detach();
        prop.AttachToPoint(finalPointData.AttachPoint);
        if (finalPointData.AttachPoint.IsOccupiedBy(prop)) doOnComplete?.Invoke();
    }

    /// <summary>What is done with the prop before it is put down.</summary>
    protected virtual IEnumerable<object> OnTheWay(MabboTottle character) => [];

    private static IEnumerable<object> GoTo(MabboTottle character, GoToData data)
    {
        yield return character.SeekWithBuilder(data.ApproachPoint).SetStoppingDistance(data.StoppingDistance).DoRun(data.ShouldRun);
        yield return character.TurnToWithBuilder(data.AttachPoint);
    }
}
