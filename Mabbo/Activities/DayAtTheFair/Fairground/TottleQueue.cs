using System.Diagnostics.CodeAnalysis;

namespace Mabbo.DayAtTheFair;

/// <summary>A line of places where figures wait for their turn. Whoever comes takes the free place nearest the front.</summary>
public class TottleQueue : Component
{
    private const float shoulders = 1.2f;

    public Transform startOfQueue;
    /// <summary>No two of them may lie equally far from the front.</summary>
    public List<AttachPoint> queuePoints = [];

    private SortedSet<AttachPoint> openPoints = null!, closedPoints = null!;

    public MabboTottle? FirstInQueue => closedPoints.Min?.Attached as MabboTottle;

    protected override void Awake()
    {
        var nearestFirst = new ShortestDistanceToTargetComparer(startOfQueue);
        (openPoints, closedPoints) = (new(queuePoints, nearestFirst), new(nearestFirst));
        foreach (var point in queuePoints)
        {
            point.OnItemAttached += HandleOnItemAttached;
            point.OnItemDetached += HandleOnItemDetached;
        }
    }

    private void HandleOnItemAttached(IAttachable item, AttachPoint point)
    {
        openPoints.Remove(point);
        closedPoints.Add(point);
    }

    private void HandleOnItemDetached(IAttachable item, AttachPoint point)
    {
        closedPoints.Remove(point);
        openPoints.Add(point);
    }

    public bool Contains(MabboTottle tottle) => closedPoints.Any(point => point.IsOccupiedBy(tottle));

    /// <summary>Nobody has room between those who wait: whoever is let go there gets the free place nearest the front.</summary>
    public AttachPoint? PlaceFor(MabboTottle newcomer) =>
        closedPoints.Any(point => MathF.Abs(point.Transform.Position.X - newcomer.Transform.Position.X) < shoulders) ? openPoints.Min : null;

    /// <summary>If every place is taken, it stays where it is.</summary>
    public void EnterQueue(MabboTottle tottle, bool shouldRun)
    {
        if (openPoints.Min is not { } point) return;
        // Nobody else is sent there meanwhile.
        openPoints.Remove(point);
        bool isOnItsWay = false;
        tottle.WhenIdle(
            () => isOnItsWay = tottle.SeekAttachPoint(point, stoppingDistance: .1f, shouldRun, doAlways: FreeUnlessTaken),
            doAlways: () => { if (!isOnItsWay) FreeUnlessTaken(); });

        void FreeUnlessTaken()
        {
            if (point.Attached == null) openPoints.Add(point);
        }
    }

    /// <summary>Takes the first one out of the line, unless it is busy.</summary>
    public bool TryDequeueTottle([NotNullWhen(true)] out MabboTottle? tottle)
    {
        tottle = FirstInQueue is { IsIdle: true } first ? first : null;
        tottle?.Detach();
        return tottle != null;
    }

    /// <summary>Everybody moves up.</summary>
    public void ResolveQueue(bool shouldRun)
    {
        if (openPoints.Count == 0) return;
        foreach (var tottle in closedPoints.Select(point => point.Attached).OfType<MabboTottle>().ToArray())
        {
            tottle.Detach();
            EnterQueue(tottle, shouldRun);
        }
    }

    private sealed class ShortestDistanceToTargetComparer(Transform startOfQueue) : IComparer<AttachPoint>
    {
        private const float samePlace = 1e-10f;

        public int Compare(AttachPoint? a, AttachPoint? b)
        {
            if (a == null || b == null) return (a != null).CompareTo(b != null);
            if (Vector3.DistanceSquared(a.Transform.Position, b.Transform.Position) < samePlace) return 0;
            return DistanceOf(a) > DistanceOf(b) ? 1 : -1;
        }

        private float DistanceOf(AttachPoint point) => Vector3.Distance(point.Transform.Position, startOfQueue.Position);
    }
}
