namespace Mabbo.Effects;

/// <summary>A place on which a prop can be used: a chest to listen to, a tummy to tickle.</summary>
public abstract class PropInteractionTarget : Component, IHoverTarget
{
    /// <summary>How far away the prop hangs.</summary>
    public float targetOffset = 2.4f;
    /// <summary>How near a finger must come, as a part of the screen's width.</summary>
    public float targetRange = .2f;

    public bool IsAvailable { get; set; } = true;
    public float TargetOffset => targetOffset;
    public float TargetRange => targetRange;
}
