namespace Mabbo.Props;

/// <summary>Something on which another one can stand, up to a tower that sways.</summary>
public interface IStackableProp
{
    BaseProp Prop { get; }
    /// <summary>The place on its top.</summary>
    AttachPoint StackPoint { get; }
    /// <summary>Its swaying, which the tower begins and ends.</summary>
    Routine? WobbleHandle { get; set; }
}
