/*
 * Blocks several attach points together. When one takes an item, AttachPoint.Attach calls
 * SetReservedFor, which keeps all members for that item; Detach and Forget lift this again.
 * Reservations follow the private members, while attachPoints is the open list from which Awake
 * fills them.
 */
namespace Mabbo.AttachPoints;

/// <summary>Points that belong together: whoever sits on one has them all.</summary>
[Order(-20)]
public sealed class AttachPointGroup : Component
{
    public List<AttachPoint> attachPoints = [];

    private readonly List<AttachPoint> members = [];

    public IReadOnlyList<AttachPoint> GroupAttachPoints => members;

    protected override void Awake() => Add(attachPoints.ToArray());

    public void Add(AttachPoint point)
    {
        if (!members.Contains(point))
        {
            point.Group = this;
            members.Add(point);
        }
        if (!attachPoints.Contains(point)) attachPoints.Add(point);
    }

    public void Add<T>(IEnumerable<T> points) where T : AttachPoint
    {
        foreach (var point in points) Add(point);
    }

    public void Remove(AttachPoint point)
    {
        // Only a real member loses its Group; a point that was merely listed may belong to
        // another.
        if (members.Remove(point)) point.Group = null;
        attachPoints.Remove(point);
    }

    public void Remove<T>(IEnumerable<T> points) where T : AttachPoint
    {
        foreach (var point in points) Remove(point);
    }

    /// <summary>Empties the list that the set has filled; the members stay bound to each other.</summary>
    public void Clear() => attachPoints.Clear();

    public void SetReservedFor(IAttachable item)
    {
        // SetReservedItem replaces any earlier reservation and tells no owner, unlike ReserveFor.
        foreach (var point in members) point.SetReservedItem(item);
    }

    public void CancelReservationFor(IAttachable item)
    {
        foreach (var point in members)
            if (point.IsReservedFor(item)) point.SetReservedItem(null);
    }
}
