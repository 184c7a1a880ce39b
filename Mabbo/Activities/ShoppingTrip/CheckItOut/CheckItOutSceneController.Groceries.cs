namespace Mabbo.ShoppingTrip;

// From the trolley to the tower.
public sealed partial class CheckItOutSceneController
{
    private const float riseFrom = -.25f, riseTime = .33f;

    private void SetupGroceries()
    {
        wobblingTower.ResetTower();
        foreach (var prop in collectedGroceries)
        {
            prop.OnVisibilityChanged -= HandlePropVisibilityChanged;
            prop.Hide(groceryHidePoint);
        }
        collectedGroceries.Clear();
        hiddenGroceries = [.. groceries.Shuffle().Take(groceriesInTrolley)];
        LoadNextGrocery();
    }

    private void LoadNextGrocery()
    {
        if (hiddenGroceries.RandomElement() is not { } next) return;
        hiddenGroceries.Remove(next);
        next.Detach();
        next.AttachToPoint(hiddenGroceryPoint);
    }

    private void HandleGroceryAttachedToTrolley(IAttachable item, AttachPoint point)
    {
        var place = point.Transform;
        Tween.CompleteAll(place);
        float home = place.LocalPosition.Y;
        place.Position = place.Position with { Y = riseFrom };
        place.LocalMoveTo(Axis.Y, home, riseTime, Ease.OutExpo);
        Sounds.Play(SFX.emb_item_spawn, point);
        if (item is not CheckItOutProp prop) return;
        prop.IsDraggable = true;
        prop.OnTap += HandleTrolleyItemTapped;
        prop.OnVisibilityChanged -= HandlePropVisibilityChanged;
        prop.OnVisibilityChanged += HandlePropVisibilityChanged;
    }

    private void HandleGroceryRemovedFromTrolley(IAttachable item, AttachPoint point)
    {
        if (item is CheckItOutProp prop) prop.OnTap -= HandleTrolleyItemTapped;
        LoadNextGrocery();
    }

    private void HandleTrolleyItemTapped(ITouchable touchable) => RevealProp();

    private void RevealProp()
    {
        if (!isLeaving && hiddenGroceryPoint.Attached != null && unpackPropJob.IsReady) unpackPropJob.Work(daddy.fig);
    }

    /// <summary>What has left the picture comes back.</summary>
    private void HandlePropVisibilityChanged(BaseProp prop, bool isVisible)
    {
        if (!isVisible) StartRoutine(BringBack((CheckItOutProp)prop));
    }

    private IEnumerator BringBack(CheckItOutProp prop)
    {
        // The picture is also gone when the child looks at another scene, and whoever has it may still bring it.
        yield return Wait.Until(() => IsActiveScene && !Camera.Main.IsTravelling && (prop.IsVisible || !prop.IsDragging && !prop.IsAttached)
            || collectedGroceries.Contains(prop));
        if (!prop.IsVisible && !collectedGroceries.Contains(prop)) prop.DropFrom(propReturnToScreenPoint);
    }

    private void HandleStackableAdded(IStackableProp stackable)
    {
        if (stackable is CheckItOutProp prop)
        {
            prop.OnVisibilityChanged -= HandlePropVisibilityChanged;
            collectedGroceries.Add(prop);
        }
        if (wobblingTower.Count > towerGoal && !isLeaving) FamilyExitScene();
    }
}
