namespace Mabbo.ShoppingTrip;

/// <summary>Takes a snack away again, with a look that needs no words.</summary>
public class RemoveSnackJob : AbstractJob
{
    // From behind the counter nothing on the belt is nearer than one stud.
    private const float reach = 1.2f, startDistance = 1, returnDistance = .33f;

    public List<CheckItOutProp> props = [];
    public Transform startPoint, returnPoint, propHidePoint;

    private CheckItOutProp? Next => props.Find(snack => snack is { IsVisible: true, IsBought: false });
    public override bool IsReady => Next != null;

    protected override IEnumerable<object> Steps(MabboTottle character, Action? doOnComplete)
    {
        if (Next is not { } snack) yield break;
        // She has but one free hand.
        if (character.HeldProps.FirstOrDefault() is CheckItOutProp held && held != snack) held.ThrowOnto(held.wobblingTower);
        yield return character.SeekWithBuilder(snack).SetStoppingDistance(reach).DoRun(true).SetCancelCondition(() => snack.IsBought);
        yield return UntilIdle(character);
        snack.CancelDrag();
        if (!character.HeldProps.Contains(snack) && !TryTake(character, snack)) yield break;
        character.Say(VO.rem_mummyhobbin_attention_ehem);
        yield return character.SeekWithBuilder(returnPoint).SetStoppingDistance(returnDistance).DoRun(true)
            .SetCancelCondition(() => !character.HeldProps.Contains(snack));
        snack.Release();
        snack.DropFrom(propHidePoint);
        yield return character.SeekWithBuilder(startPoint).SetStoppingDistance(startDistance).DoRun(true);
        yield return UntilIdle(character);
        character.TurnTo(Camera.Main);
        doOnComplete?.Invoke();
    }
}
