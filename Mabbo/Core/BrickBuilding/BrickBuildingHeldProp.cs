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
    /// <summary>What is seen of it, and how a hand takes hold of that. Without it a hand holds its foot.</summary>
    public Transform? look;
    public Vector3 grip, gripRotation;
    /// <summary>What is large on the board would hide the face of whoever holds it.</summary>
    public float sizeInHand = 1;

    private Vector3 restingPosition;
    private Quaternion restingRotation;

    public PropType PropTypeID => propTypeID;

    protected override void Awake()
    {
        base.Awake();
        if (look != null) (restingPosition, restingRotation) = (look.LocalPosition, look.LocalRotation);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        if (buildComponent.ModuleBricks.Count == 0) this.AddAttachPoints(buildComponent.BuildingController.HandsFor(this));
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        if (point is PropHoldPoint && look != null)
        {
            var turn = Motion.Euler(gripRotation);
            (look.LocalRotation, look.LocalPosition, look.LocalScale) = (turn, -Vector3.Transform(grip, turn) * sizeInHand, new(sizeInHand));
        }
        base.HandleAttachedToPoint(point);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        if (look != null) (look.LocalRotation, look.LocalPosition, look.LocalScale) = (restingRotation, restingPosition, Vector3.One);
        base.HandleDetachedFromPoint(point);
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
