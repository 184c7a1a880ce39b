namespace Mabbo;

/// <summary>Something from the tray that figures can hold: a cupcake, a teddy, a watering can.</summary>
public class BrickBuildingHeldProp : BrickBuildingProp
{
    public enum PropType
    {
        None, Hotdog, YellowCupcake, PinkCupcake, Watermelon, Camera, Balloon, Wand, WateringCan, Guitar, Pumpkin, Present, Bear, Dino,
        Milkshake, Suitcase, Shovel, Fork, Sunscreen, Seedbox, _2x2, _2x1,
    }

    /// <summary>Says which hands take it.</summary>
    public PropType propTypeID;
    /// <summary>The little swing with which it leaves a hand.</summary>
    public Vector3 dropPropVelocity = new(0, 2, -5);

    public PropType PropTypeID => propTypeID;

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        if (buildComponent.ModuleBricks.Count == 0) this.AddAttachPoints(buildComponent.BuildingController.HandsFor(this));
    }

    public override void Release()
    {
        base.Release();
        if (IsDragging) return;
        Drop();
        AddDropForce();
    }

    protected override void ReturnToOriginalPosition()
    {
        if (returnToOrigin) base.ReturnToOriginalPosition();
    }

    public override void AddRigidbody()
    {
        base.AddRigidbody();
        rBody!.Freeze = Freeze.None;
    }

    public virtual void AddDropForce()
    {
        if (!IsDragging) rBody?.AddImpulse(dropPropVelocity);
    }
}
