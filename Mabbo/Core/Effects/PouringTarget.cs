namespace Mabbo.Effects;

/// <summary>
/// Something that can be watered, sprinkled or salted. What pours hangs beside it while the child holds it there. Water meets the collider
/// on its own thing, which lies on the water's layer.
/// </summary>
public abstract class PouringTarget : Component, IHoverTarget
{
    /// <summary>How far away a pourer hangs; its water reaches no farther.</summary>
    public float targetOffset = 2.4f;
    /// <summary>How near a finger must come, as a part of the screen's width.</summary>
    public float targetRange = .2f;
    /// <summary>-1 or 1 where what pours can only hang to its left or right: on the other side it would hide somebody's face.</summary>
    public int openSide;

    public event Action<Transform>? OnHandleHitByWater;

    public bool IsAvailable { get; set; } = true;
    public float TargetOffset => targetOffset;
    public float TargetRange => targetRange;

    protected override void Awake() => Transform.Layer = Layers.Named(WaterStream.LAYER);

    /// <summary>Called in every step in which water arrives, by each jet.</summary>
    /// <param name="waterOrigin">What pours.</param>
    public abstract void HandleHitByWater(Transform waterOrigin);

    /// <summary>Whoever holds the can himself does not mind its drops.</summary>
    public void GetWet(Transform waterOrigin)
    {
        if (Transform.InParents<MabboTottle>() is { } owner && waterOrigin.IsBelow(owner.Transform)) return;
        HandleHitByWater(waterOrigin);
    }

    protected void TellHitByWater(Transform waterOrigin) => OnHandleHitByWater?.Invoke(waterOrigin);
}
