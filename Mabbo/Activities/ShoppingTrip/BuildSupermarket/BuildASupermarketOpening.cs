namespace Mabbo.ShoppingTrip;

/// <summary>A piece of the shop that opens for a moment when it is tapped. Until it is shut again another tap does nothing.</summary>
public abstract class BuildASupermarketOpening : BrickBuildingInteractable
{
    protected const float SECONDS = .7f, ELASTICITY = .5f;

    /// <summary>What moves.</summary>
    public Transform pivot;

    private bool isAnimating;

    protected override void HandleOnTap(ITouchable tapped)
    {
        if (isAnimating) return;
        isAnimating = true;
        Open().OnComplete(() => isAnimating = false);
    }

    protected abstract Tween Open();
}
