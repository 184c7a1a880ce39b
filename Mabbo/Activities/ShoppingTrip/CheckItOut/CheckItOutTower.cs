namespace Mabbo.ShoppingTrip;

/// <summary>The tower in the basket. Nothing can stand on the cap of a bottle: what comes next sinks to the bottle's place, and that hops on top.</summary>
public class CheckItOutTower : WobblingTowerActivity
{
    private const float sinking = .2f;

    public override void Add(IStackableProp stackable)
    {
        if (Contains(stackable) || TopStackable is not CheckItOutProp { isPointed: true } bottle)
        {
            base.Add(stackable);
            return;
        }
        var thing = stackable.Prop.Transform;
        var above = thing.Position;
        stackable.Prop.Detach();
        Remove(bottle);
        base.Add(stackable);
        bottle.HopOnto(this);
        thing.Position = above;
        thing.LocalMoveTo(Vector3.Zero, sinking, Ease.InSine);
    }
}
