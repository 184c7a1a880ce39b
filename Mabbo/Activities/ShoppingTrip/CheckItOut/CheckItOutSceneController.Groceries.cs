namespace Mabbo.ShoppingTrip;

// From the trolley to the tower.
public sealed partial class CheckItOutSceneController
{
    private const float riseFrom = -.25f, riseTime = .33f;

    private bool IsTrolleyEmpty => hiddenGroceries.Count == 0 && hiddenGroceryPoint.Attached == null;
    private bool IsTowerComplete => wobblingTower.Count > towerGoal && !isLeaving;
    /// <summary>Also what a child has put into Daddy's hand. Between the trolley and the till there is room for one.</summary>
    private bool CanUnpack => !IsMummyAtTrolley && !returnSnackJob.IsDoneBy(mummy.fig)
        && (unpackPropJob.IsReady || daddy.fig.HeldProps.Exists(prop => prop is CheckItOutProp));
    private bool IsMummyAtTrolley => tillJobs.unpackingJob.IsDoneBy(mummy.fig) || tillJobs.scanningJob.IsDoneBy(mummy.fig) && !mummy.fig.IsHoldingProp;
    private bool CanWorkAtTill => !unpackPropJob.IsDoneBy(daddy.fig) && !fetchSnackJob.IsDoneBy(daddy.fig);
    /// <summary>Not one who is about to fetch something else.</summary>
    private MabboTottle? ChildWithFreeHands => Array.Find([zindle.fig, tobble.fig],
        child => !child.IsHoldingProp && !Array.Exists<IJob>([frontPickupJob, fetchDinoJob, fetchTeddyJob], job => job.IsDoneBy(child)));

    private void SetupGroceries()
    {
        wobblingTower.ResetTower();
        hiddenGroceries.Clear();
        // What the child holds at this moment is still his to play with.
        foreach (var prop in groceries.Union(collectedGroceries).Where(prop => !prop.IsDragging)) prop.Hide(groceryHidePoint);
        collectedGroceries.Clear();
        hiddenGroceries = [.. groceries.FindAll(prop => !prop.IsDragging).Shuffle().Take(groceriesInTrolley)];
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
        if (!item.TryGetComponent<CheckItOutProp>(out var prop)) return;
        prop.IsDraggable = true;
        prop.Grow(riseTime);
    }

    private void HandleGroceryRemovedFromTrolley(IAttachable item, AttachPoint point) => LoadNextGrocery();

    /// <summary>What waits for somebody calls him.</summary>
    private void HandleGroceryTapped(ITouchable touchable)
    {
        var prop = (CheckItOutProp)touchable;
        if (hiddenGroceryPoint.IsOccupiedBy(prop)) RevealProp();
        else if (tillJobs.Awaits(prop)) CallMummy();
    }

    private void CallMummy()
    {
        if (isLeaving || !mummy.fig.HasTime) return;
        if (mummy.fig.IsHoldingProp) throwJob.Work(mummy.fig);
        else if (CanWorkAtTill)
        {
            FreeThePlaceBesideTrolley(daddyHobbinStandPoint);
            tillJobs.DoJob(mummy.fig);
        }
    }

    /// <summary>What Mummy has begun she goes on with by herself: else it would stand before the belt, and everything else ride past it.</summary>
    private IEnumerator FinishAtTill()
    {
        yield return Wait.NextStep;
        yield return Wait.Until(() => mummy.fig.IsIdle && !mummy.fig.IsHoldingProp && CanWorkAtTill);
        if (!isLeaving) tillJobs.Finish(mummy.fig);
    }

    private void RevealProp()
    {
        if (isLeaving || !CanUnpack) return;
        FreeThePlaceBesideTrolley(mummyHobbinStandPoint);
        unpackPropJob.Work(daddy.fig);
    }

    /// <summary>There is room for one: the other goes back to his place, unless they would meet on the way.</summary>
    private void FreeThePlaceBesideTrolley(TottleStandPoint other)
    {
        if (daddy.fig.Transform.Position.X < mummy.fig.Transform.Position.X) other.TryCallTottle();
    }

    /// <summary>Once the trolley is empty, whoever can takes care of what is left.</summary>
    private void FinishRound()
    {
        if (frontPickupJob.CanWork && ChildWithFreeHands is { } child) FetchFallenProp(child);
        else if (tillJobs.IsReady) CallMummy();
        else if (daddy.fig.IsIdle && CanUnpack) RevealProp();
        // Whoever still has one does not wait to be asked: nothing else would go on.
        else hobbins.SelectMany(hobbin => hobbin.fig.HeldProps).OfType<CheckItOutProp>().FirstOrDefault()?.ThrowOnto(wobblingTower);
    }

    /// <summary>What has left the picture comes back, as long as a child may want it.</summary>
    private void HandlePropVisibilityChanged(BaseProp prop, bool isVisible)
    {
        if (!isVisible && prop.IsDraggable) StartRoutine(BringBack((CheckItOutProp)prop));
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
        if (stackable is CheckItOutProp prop) collectedGroceries.Add(prop);
        // Unseen nobody goes home: the child shall see it when it is back.
        if (IsActiveScene && IsTowerComplete) FamilyExitScene();
    }
}
