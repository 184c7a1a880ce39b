namespace Mabbo.ShoppingTrip;

/// <summary>
/// The tower in the basket. Nothing stands well on a teddy's ears or on the cap of a bottle: what comes next sinks to their place, and they hop on top.
/// </summary>
public class CheckItOutTower : WobblingTowerActivity
{
    private const float sinking = .2f;

    public override void Add(IStackableProp stackable)
    {
        if (Contains(stackable) || TopStackable is not CheckItOutProp top || top.tip <= ((CheckItOutProp)stackable).tip)
        {
            base.Add(stackable);
            return;
        }
        var thing = stackable.Prop.Transform;
        var above = thing.Position;
        stackable.Prop.Detach();
        Remove(top);
        base.Add(stackable);
        top.HopOnto(this);
        thing.Position = above;
        thing.LocalMoveTo(Vector3.Zero, sinking, Ease.InSine);
    }
}
