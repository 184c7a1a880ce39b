namespace Mabbo.ShoppingTrip;

/// <summary>A place in a shelf. Bread is too long for it; whatever else fits into a hand has room.</summary>
public class BuildASupermarketAttachPoint : BuildAttachPoint
{
    public override bool CanAttach(IAttachable item) =>
        (IsAvailable || IsOccupiedBy(item) || IsReservedFor(item)) && !item.TryGetComponent<BuildASupermarketBread>(out _);
}

/// <summary>Says that something is bread.</summary>
public class BuildASupermarketBread : Component;
