namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A brick that can be carried in a tower on somebody's head, and thrown.</summary>
public class BuildAGreenhouseStackableProp : BrickBuildingHeldProp, IStackableProp
{
    /// <summary>On its top.</summary>
    public AttachPoint stackPoint;

    BaseProp IStackableProp.Prop => this;
    AttachPoint IStackableProp.StackPoint => stackPoint;
    Routine? IStackableProp.WobbleHandle { get; set; }

    /// <summary>A plain brick of this kind.</summary>
    public static Template<BuildAGreenhouseStackableProp> Of(BuildingBrick brick) =>
        brick.As<BuildAGreenhouseStackableProp, BuildAGreenhouseBuildComponentProp>((prop, parts) => prop.Complete(parts, brick.Name, brick.Shape.Height));

    internal void Complete(Parts parts, string brickID, float height)
    {
        Transform.Get<BuildAGreenhouseBuildComponentProp>()!.brickID = brickID;
        stackPoint = parts.Add<AttachPoint>("Top", new(0, height, 0));
    }

    /// <summary>Off the tower and into the play: from now on it is a brick like all others.</summary>
    public void DropFully()
    {
        IsTouchable = true;
        buildComponent.Enabled = true;
        Drop();
    }
}
