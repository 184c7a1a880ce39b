namespace Mabbo.CampingAdventure;

/// <summary>A tap on what a passenger holds is a tap on the passenger: that takes the photo.</summary>
public class LazyRiverCameraPropHolder : AbstractPropHolder
{
    public override bool IsIntendedForProp(IAttachable heldObject) => true;

    public override void HandlePropHeld() => prop?.OnTap += HandleTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandleTap;

    private void HandleTap(ITouchable touchable) => (tottle as LazyRiverTottle)?.ForceTap();
}
