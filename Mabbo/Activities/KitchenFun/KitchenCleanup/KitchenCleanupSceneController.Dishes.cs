/*
 * Moves dishes from the tower through the sink into the cupboards. Taps, drags and a carrier put
 * down at the sink end in a few shared steps: AddToSink for dirty dishes, and for clean ones a new
 * origin point and an open door. Events then drive the rest: a dish added to the sink sends the
 * cleaner to wash, one added to a cupboard does the same or has a dirty dish fetched, and one
 * taken off the tower makes the carrier change his grip. The handlers share stack, cleanerFig and
 * carrierFig, which is null between two towers.
 */
namespace Mabbo.KitchenFun;

// The way of a dish: tower, sink, hands, cupboard. Taps and drags lead to the same places.
public sealed partial class KitchenCleanupSceneController
{
    private const float besideSink = 3.2f, oneAfterAnother = .4f;

    private Routine? unloading;

    private void SendTopDishToSink()
    {
        if (stack.TopStackable is not { } top) return;
        ResetTimeout();
        stack.Remove(top);
        sinkDishSystem.AddToSink(DishOf(top));
    }

    private void ReleaseToCupboard(KitchenCleanupDirtyDish dish)
    {
        // With no cupboard free the dish stays where it is, and a later tap tries again.
        if (cupboardSystem.FirstAvailableAttachPoint is { } cupboard) ReleaseTo(cupboard, dish);
    }

    private static void ReleaseTo(KitchenCleanupCupboardAttachPoint cupboard, KitchenCleanupDirtyDish dish)
    {
        // The origin must be set before Release, because the flight reserves and heads for
        // whatever originalPoint is then. Release has no effect on a dish that was last detached
        // while dirty.
        dish.SetOriginPoint(cupboard);
        cupboard.Door.Open();
        dish.Release();
    }

    private void HandleDishTap(ITouchable touchable)
    {
        if (touchable is not KitchenCleanupDirtyDish dish) return;
        bool isHeld = dish.AttachPoint is PropHoldPoint;
        // A clean dish in a cupboard ignores the tap. A dirty one in somebody's hands or in a
        // cupboard goes to the sink itself, but on the tower the top dish goes, whichever was
        // tapped: a tap on the pot below sends the cup above.
        if (dish.IsClean)
        {
            // Also if it has found no room and lies about.
            if (isHeld || !dish.IsAttached) ReleaseToCupboard(dish);
        }
        else if (isHeld || dish.IsInCupboard) sinkDishSystem.AddToSink(dish);
        else if (stack.Contains(dish.Get<KitchenCleanupStackable>()!)) SendTopDishToSink();
    }

    private void HandleDishBeginDrag(ITouchable touchable, Finger finger)
    {
        if (touchable is not KitchenCleanupDirtyDish dish || dish.Get<KitchenCleanupStackable>() is not { } stackable) return;
        // Called without asking where the dish comes from, so Remove must also bear a dish from
        // the sink or a cupboard that is not on the tower.
        stack.Remove(stackable);
        sinkDishSystem.AddDishListeners(dish);
        // The cupboards were added when the tower was built. The places in the sink change with
        // what lies there, so they are asked for at each drag.
        dish.AddAttachPoints(sinkDishSystem.GetAvailableAttachPoints(stackable));
    }

    private void HandleDishDragEnd(ITouchable touchable, Finger finger)
    {
        // A dish that found a place during the drag is attached by now, and nothing is left to do
        // here.
        if (touchable is not KitchenCleanupDirtyDish { IsAttached: false } dish) return;
        if (!dish.IsClean) sinkDishSystem.AddToSink(dish);
        else if (cupboardSystem.FirstAvailableAttachPoint is { } cupboard)
        {
            // It flies there by itself.
            dish.SetOriginPoint(cupboard);
            cupboard.Door.Open();
        }
    }

    private void HandleItemRemovedFromStack(IStackableProp item)
    {
        if (carrierFig is not { } carrier) return;
        // Runs after the removal. Of three dishes, the first to go leaves two and he only checks
        // his grip; the second leaves one and he stops swaying as well; the third leaves none and
        // he lets go of the tower.
        if (stack.Count <= 1) carrier.StopSwaying();
        if (stack.IsEmpty)
        {
            carrier.DropDishStack(stack);
            FaceChild(carrier);
        }
        else carrier.WhenIdle(HoldLowestDish);
    }

    /// <summary>A cup is held in another way than the pot on which it stood.</summary>
    private void HoldLowestDish()
    {
        if (carrierFig is not { } carrier || stack.BottomStackable is not { } lowest) return;
        // The grip is kept only if the tower is already at the right point for its lowest dish and
        // more than one is left. A single dish is put down and taken again in any case.
        if (stack.Count > 1 && carrier.GetPointForDish(lowest.Prop)?.IsOccupiedBy(stack.Get<BaseProp>()!) == true) return;
        carrier.DropDishStack(stack);
        carrier.HoldDishStack(stack);
    }

    private void HandleDishAddedToSink(KitchenCleanupDirtyDish added)
    {
        // The new dish can bring new places with it, and a dirty dish that is loose at this
        // moment, such as one under a finger, would otherwise not know them.
        foreach (var dish in Dishes)
            if (!dish.IsAttached && !dish.IsClean) dish.AddAttachPoints(sinkDishSystem.GetAvailableAttachPoints(dish.Get<KitchenCleanupStackable>()));
        if (IsActiveScene) SendCleanerToWashDish();
    }

    /// <summary>Nothing can be put on it any more.</summary>
    private void HandleDishRemovedFromSink(KitchenCleanupDirtyDish removed)
    {
        foreach (var dish in Dishes) dish.RemoveAttachPoint(removed.Get<KitchenCleanupStackable>()!.StackPoint);
    }

    private void HandleFigTap(ITouchable touchable)
    {
        if (touchable is not KitchenCleanupTottle tottle) return;
        var held = tottle.HeldProps;
        foreach (var item in held)
        {
            // The first dish he holds settles the tap, so only one goes at a time. The tower is
            // not a dish itself and is known by its Transform.
            if (item is KitchenCleanupDirtyDish dish)
            {
                tottle.IsTapHandled = true;
                if (dish.IsClean) ReleaseToCupboard(dish);
                else sinkDishSystem.AddToSink(dish);
                return;
            }
            if (item.Transform != stack.Transform) return;
            tottle.IsTapHandled = true;
            SendTopDishToSink();
        }
        if (held.Count == 0 && tottle == cleanerFig) SendCleanerToWashDish();
    }

    /// <summary>Whoever is put down at the sink with a tower lets all of it hop in, and goes back to his place.</summary>
    private void HandleFigDragEnd(ITouchable touchable, Finger finger)
    {
        if (carrierFig is { } carrier && carrier == touchable && IsAtSink(carrier)) StartRoutine(ref unloading, Unload(carrier));
    }

    /// <summary>
    /// Only the way to the left or right counts, not the depth. With the sink at 2.5 this holds
    /// from -.7 to 5.7, both ends left out.
    /// </summary>
    private bool IsAtSink(KitchenCleanupTottle tottle) =>
        MathF.Abs(tottle.Transform.Position.X - sinkDishSystem.Transform.Position.X) < besideSink;

    private IEnumerator Unload(KitchenCleanupTottle carrier)
    {
        yield return Wait.Until(() => carrier.IsIdle);
        // Asked again before each dish: if he is picked up or another carrier takes over, the rest
        // stays on the tower.
        while (!stack.IsEmpty && carrier == carrierFig && !carrier.IsDragging)
        {
            SendTopDishToSink();
            yield return Wait.Seconds(oneAfterAnother);
        }
        yield return Wait.Until(() => carrier.IsIdle);
        // If he was interrupted with dishes left, he stays where he was put; only an emptied tower
        // sends him back.
        if (!stack.IsEmpty || carrier != carrierFig) yield break;
        // Behind all that one would not see him.
        yield return carrier.SeekWithBuilder(carrierSeekPoint).SetStoppingDistance(nearEnough);
        FaceChild(carrier);
    }

    /// <summary>Whoever washes need not be put down right on the stool: he hops onto it.</summary>
    private void HandleCleanerFigDragEnd(ITouchable touchable, Finger finger)
    {
        if (!IsAtSink(cleanerFig)) return;
        // What to do is decided when the cleaner is idle, not when the finger lets go, since the
        // sink may have changed by then.
        cleanerFig.WhenIdle(() =>
        {
            if (sinkDishSystem.HasDirtyDish) SendCleanerToWashDish();
            else cleanerFig.TurnTo(Camera.Main);
        });
    }

    private void HandleCupboardTap(KitchenCleanupCupboardAttachPoint cupboard)
    {
        if (!cleanerFig.IsHoldingProp) return;
        ResetTimeout();
        // The dish goes to the cupboard that was tapped, not to the first free one. A dirty dish
        // stays in the hands.
        if (cleanerFig.HeldProps.OfType<KitchenCleanupDirtyDish>().FirstOrDefault(dish => dish.IsClean) is { } clean) ReleaseTo(cupboard, clean);
    }

    private void HandleDishAddedToCupboard(KitchenCleanupDirtyDish dish)
    {
        if (!IsActiveScene) return;
        // A clean dish also gives a dirty one its next chance, because a fetch is dropped, not
        // queued, while another runs or there is no carrier.
        if (!dish.IsClean) HandleDirtyDishAddedToCupboard(dish);
        else if (cupboardSystem.HasDirtyDish) HandleDirtyDishAddedToCupboard(cupboardSystem.FirstDirtyDish);
        else SendCleanerToWashDish();
    }
}
