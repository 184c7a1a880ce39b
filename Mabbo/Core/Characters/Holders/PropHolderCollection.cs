/*
 * Maps each hold position to the holder in charge of it, with both hands as a position of its own.
 * A holder must be added before it is told that its prop is held, and told of the release before
 * it is removed. Taps go through a copy of the list, since an answer may detach a prop and so
 * change the dictionary.
 */
namespace Mabbo.Tottle;

/// <summary>What a figure has in its hands: one thing in each, or one in both.</summary>
public sealed class PropHolderCollection
{
    private readonly Dictionary<HoldPosition, IPropHolderComponent> propHolders = [];

    public int Count => propHolders.Count;
    public bool Contains(HoldPosition position) => propHolders.ContainsKey(position);
    public bool Contains(IPropHolderComponent holder) => propHolders.ContainsValue(holder);

    public void Add(HoldPosition position, IPropHolderComponent holder) => propHolders[position] = holder;
    public void Remove(HoldPosition position) => propHolders.Remove(position);
    public void Clear() => propHolders.Clear();

    /// <summary>
    /// Throws if nothing was added for this position, whereas a release without a holder is
    /// ignored.
    /// </summary>
    public void HandlePropHeld(HoldPosition position) => propHolders[position].HandlePropHeld();

    public void HandlePropReleased(HoldPosition position)
    {
        if (propHolders.TryGetValue(position, out var holder)) holder.HandlePropReleased();
    }

    /// <summary>A free hand fits the prop.</summary>
    public bool CanHoldProp(BaseProp prop)
    {
        bool fitsLeft = prop.CanHoldInPosition(HoldPosition.LeftHand), fitsRight = prop.CanHoldInPosition(HoldPosition.RightHand);
        bool fitsBoth = prop.CanHoldInPosition(HoldPosition.BothHands);
        bool isLeftBusy = Contains(HoldPosition.LeftHand), isRightBusy = Contains(HoldPosition.RightHand);
        if (Count == 0) return true;
        if (Contains(HoldPosition.BothHands) && (fitsLeft || fitsRight || fitsBoth)) return false;
        // With the left hand busy, a prop only for the left is refused, one only for the right
        // goes on.
        if (isRightBusy && fitsRight && !fitsLeft || isLeftBusy && fitsLeft && !fitsRight) return false;
        // One busy hand rules out whatever can be held in both.
        return !(isLeftBusy || isRightBusy) || !fitsBoth;
    }

    /// <summary>The first hand that has an answer gives it.</summary>
    public bool DidPerformTapReaction() => propHolders.Values.ToArray().Any(holder => holder.DidPerformTapReaction());
}
