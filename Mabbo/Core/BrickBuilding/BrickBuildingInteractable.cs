namespace Mabbo;

/// <summary>Lets a brick do something when it is tapped.</summary>
public abstract class BrickBuildingInteractable : Component
{
    protected AbstractTouchable touchable;

    protected override void Awake()
    {
        touchable = Get<AbstractTouchable>()!;
        touchable.OnTap += HandleOnTap;
    }

    protected abstract void HandleOnTap(ITouchable tapped);
}
