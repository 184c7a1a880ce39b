using Mabbo.SequenceGame;

namespace Mabbo.ShoppingTrip;

/// <summary>Writes shopping lists: three different things, and what else fills the free places on the shelves.</summary>
public class AisleStyleSequenceProvider : Component, ISequenceProvider
{
    private const int listLength = 3;

    public sealed class GroceryList(SequenceItemID[] wanted, SequenceItemID[] options) : ISequence
    {
        public SequenceItemID[] IDs => wanted;
        public SequenceItemID[] StartingItemIDs => [];
        public SequenceItemID[] OptionItemIDs => options;
    }

    public List<SequenceItemID> ids = [];
    public AisleStyleShelfAttachPointCollection shelfAttachPointCollection;

    public ISequence GetFirst()
    {
        SequenceItemID[] wanted = [.. ids.OrderBy(_ => Dice.Value).Take(listLength)];
        var fillers = shelfAttachPointCollection.FreePoints.Skip(listLength).Select(_ => ids.Count > 0 ? ids.RandomElement() : wanted[0]);
        return new GroceryList(wanted, [.. fillers, .. wanted]);
    }

    public ISequence GetNext() => GetFirst();
}

/// <summary>The places on the shelves. What is on the list stands on the last free ones.</summary>
public class AisleStyleShelfAttachPointCollection : Component
{
    public List<AttachPoint> attachPoints = [];

    public IReadOnlyList<AttachPoint> AttachPoints => attachPoints;
    public IEnumerable<AttachPoint> FreePoints => attachPoints.Where(point => point.IsAvailable);
}

/// <summary>Puts the groceries on the shelves and writes the list.</summary>
public class AisleStyleSequenceSetup : Component, ISequenceSetup
{
    public AisleStyleChecklistController checklistController;
    public List<ITemplate<AisleStyleSequenceItem>> sequenceItems = [];
    public AisleStyleShelfAttachPointCollection shelfAttachPointCollection;
    public AisleStyleGroceryShopperController shopperController;

    public (bool, ISequenceItem[]) TrySetupSequence(ISequence sequence, Action? doOnSetupComplete)
    {
        AttachPoint[] free = [.. shelfAttachPointCollection.FreePoints];
        ISequenceItem[] placed = [.. free.Zip(sequence.OptionItemIDs, Place), .. sequence.IDs.Where(IsMissing).Select(id => MakeRoomFor(id, sequence))];
        checklistController.Setup(sequence);
        doOnSetupComplete?.Invoke();
        return (true, placed);
    }

    private bool IsMissing(SequenceItemID id) =>
        !shelfAttachPointCollection.AttachPoints.Any(point => point.Attached is AisleStyleSequenceItem item && item.ID == id);

    /// <summary>Something may have been on its way while the list was written: then the shelves are full, and what nobody wants is cleared away.</summary>
    private AisleStyleSequenceItem MakeRoomFor(SequenceItemID id, ISequence sequence)
    {
        var point = shelfAttachPointCollection.AttachPoints.First(point => point.Attached is AisleStyleSequenceItem item && !sequence.IDs.Contains(item.ID));
        return Renew(point, id);
    }

    /// <summary>Puts something else on a shelf.</summary>
    public AisleStyleSequenceItem Renew(AttachPoint point, SequenceItemID id)
    {
        (point.Attached as AisleStyleSequenceItem)?.Discard();
        return Place(point, id);
    }

    private AisleStyleSequenceItem Place(AttachPoint point, SequenceItemID id)
    {
        var item = Create(sequenceItems.First(template => template.Sample.ID == id), at: point.Transform.Position);
        shopperController.RegisterItem(item);
        point.Attach(item);
        return item;
    }
}

/// <summary>The list is done. What is left on the shelves stays there.</summary>
public class AisleStyleSequenceCloseDown : Component, ISequenceCloseDown
{
    public AisleStyleChecklistController checklistController;

    public (bool, ISequenceItem[]?) TryCloseDown(ISequenceItem[] placedItems, ISequenceItem[] remainingOptions, Action? onCloseDownComplete)
    {
        checklistController.CloseDown();
        onCloseDownComplete?.Invoke();
        return (true, []);
    }
}
