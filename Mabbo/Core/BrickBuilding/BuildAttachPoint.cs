namespace Mabbo;

/// <summary>A place on a brick. It takes only what has room there: what stands on the board already is in the way.</summary>
public class BuildAttachPoint : AttachPoint
{
    public BrickBuildingController brickBuildingController;

    public void SetBuildController(BrickBuildingController controller) => brickBuildingController = controller;

    public override bool CanAttach(IAttachable item) => base.CanAttach(item) && !brickBuildingController.OutlineCollidesAnchoredBricks(item, this);

    public override bool Attach(IAttachable item)
    {
        if (!base.Attach(item)) return false;
        item.Transform.LocalScale = Vector3.One;
        return true;
    }

    public override bool Detach(IAttachable item)
    {
        if (!base.Detach(item)) return false;
        item.Transform.LocalScale = Vector3.One;
        return true;
    }

    /// <summary>Takes what rides along on a lifted brick, without asking: it stood here before.</summary>
    public void ModuleAttach(IAttachable item)
    {
        attachedItem = item;
        Take(item);
        item.HandleAttachedToPoint(this);
        InvokeItemAttachEvent(item);
        Group?.SetReservedFor(item);
    }
}
