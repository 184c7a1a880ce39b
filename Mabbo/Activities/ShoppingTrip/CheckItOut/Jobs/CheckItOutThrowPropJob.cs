using Mabbo.Props.AddOns;

namespace Mabbo.ShoppingTrip;

/// <summary>
/// Takes what has come to the end of the belt and throws it to a child, or onto the tower if all hands are full. Snacks go back to their shelf.
/// </summary>
public class CheckItOutThrowPropJob : AbstractPropAreaJob
{
    private const float reach = 2, stoppingDistance = .25f;
    private const float hopHeight = .25f, hopTime = .15f, throwTime = .65f, throwArc = 2.1f, throwDelay = .4f;

    public List<CheckItOutProp> snacksToBeReturned = [];
    public RemoveSnackJob returnSnackJob;
    public WobblingTowerActivity wobblingTower;
    /// <summary>Behind the belt. Whoever has been carried away goes back there first: else bread would fly across the shop into her hand.</summary>
    public Transform standPoint;
    public List<MabboTottle> catchers = [];

    public event Action<BaseProp>? OnPropTapped;

    protected override bool IsWanted(BaseProp prop) => prop is CheckItOutProp;

    protected override void TellTap(BaseProp prop) => OnPropTapped?.Invoke(prop);

    protected override IEnumerable<object> Steps(MabboTottle character, Action? doOnComplete)
    {
        if (propsInArea.Exists(prop => snacksToBeReturned.Contains(prop)))
        {
            returnSnackJob.Work(character);
            yield break;
        }
        if (Vector3.Distance(character.Transform.Position, standPoint.Position) > reach)
            yield return character.SeekWithBuilder(standPoint).SetStoppingDistance(stoppingDistance);
        // What a child has put into her hand is thrown as well.
        if ((character.HeldProps.FirstOrDefault() ?? NextProp) is not CheckItOutProp prop) yield break;
        yield return character.TurnToWithBuilder(prop);
        yield return UntilIdle(character);
        if (!Carries(character, prop))
        {
            if (prop.IsAttached || prop.IsDragging || character.GetHoldPointFor(prop, onlyIfAvailable: true) is not { } hand) yield break;
            prop.Fly(() => prop.TryHopToAttachPoint(hand, hopHeight, hopTime));
            yield return Wait.Until(() => !Tween.IsMoving(prop));
            if (!hand.IsOccupiedBy(prop)) yield break;
        }

        var catcher = catchers.Find(child => child is { IsHoldingProp: false, IsDragging: false, IsTouchable: true });
        if (catcher?.GetHoldPointFor(prop, onlyIfAvailable: false) is not { } catchingHand)
        {
            prop.ThrowOnto(wobblingTower);
            yield break;
        }
        yield return character.TurnToWithBuilder(catcher);
        if (catcher.IsIdle) yield return catcher.TurnToWithBuilder(character);
        if (!Carries(character, prop)) yield break;
        Sounds.Play(SFX.emb_item_transition, prop);
        bool hasArrived = false;
        prop.Fly(() => prop.ThrowToTottle(catchingHand, throwTime, throwArc, throwDelay, doAlways: () => hasArrived = true));
        yield return Wait.Until(() => hasArrived);
        yield return catcher.TurnToWithBuilder(Camera.Main);
    }
}
