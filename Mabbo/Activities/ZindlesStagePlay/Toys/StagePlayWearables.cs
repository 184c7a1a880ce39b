namespace Mabbo.ZindlesStagePlay;

/// <summary>Something to wear: it snaps onto every figure that has a place for it.</summary>
public class StagePlayBrickBuildingWearableProp : StagePlayBrickBuildingProp
{
    public enum PropType { None, Flippers }

    public PropType propTypeID;
    /// <summary>The little swing with which it leaves its figure.</summary>
    public Vector3 dropPropVelocity = new(0, 2, -5);

    private AttachPoint? feetUnderFinger;

    public PropType PropTypeID => propTypeID;

    protected override IReadOnlyList<AttachPoint> PlacesForFinger => feetUnderFinger is { } feet ? [feet] : attachPoints;

    public override void AddRigidbody()
    {
        base.AddRigidbody();
        rBody!.Freeze = Freeze.None;
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        if (buildComponent.ModuleBricks.Count > 0 || buildComponent.BuildingController is not StagePlayBrickBuildingController board) return;
        AddAttachPoints(board.GetPropWearablePoints(this));
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        feetUnderFinger = this.FindSomebodyUnder(finger);
        base.HandleDragUpdate(finger);
    }

    public override void Release()
    {
        base.Release();
        if (IsDragging) return;
        Drop();
        AddDropForce();
    }

    public virtual void AddDropForce()
    {
        if (!IsDragging) rBody?.AddImpulse(dropPropVelocity);
    }

    protected override void ReturnToOriginalPosition()
    {
        if (returnToOrigin) base.ReturnToOriginalPosition();
    }
}

/// <summary>Flippers for both feet.</summary>
public class StagePlayFlipperProp : StagePlayBrickBuildingWearableProp
{
    public bool HasBricksOnTop => buildComponent.ModuleBricks.Count > 0;
}

/// <summary>Where a figure wears something.</summary>
public class PropWearablePoint : AttachPoint;

/// <summary>Feet. Nobody can put on what something else stands on.</summary>
public class PropWearableFlipperPoint : PropWearablePoint
{
    public override bool CanAttach(IAttachable item) => base.CanAttach(item) && item is not StagePlayFlipperProp { HasBricksOnTop: true };
}

/// <summary>Where a figure can wear one kind of thing.</summary>
public sealed class StagePlayPropWearablePointVariation
{
    public string Name = "";
    public StagePlayBrickBuildingWearableProp.PropType PropTypeID;
    public List<PropWearablePoint> PropWearablePoints = [];
}
