namespace Mabbo.AttachPoints;

public delegate void AttachHandler(IAttachable item, AttachPoint point);

/// <summary>What can sit on an attach point: props and figures.</summary>
public interface IAttachable : IPart
{
    /// <summary>The point it sits on.</summary>
    AttachPoint? AttachPoint { get; }
    bool IsAttached { get; }

    event AttachHandler? OnAttached;
    event AttachHandler? OnDetached;

    void AttachToPoint(AttachPoint? point);
    void Detach();

    /// <summary>The point has taken it.</summary>
    void HandleAttachedToPoint(AttachPoint point);
    void HandleDetachedFromPoint(AttachPoint point);
}

/// <summary>Hears what happens on the <see cref="PropAttachPoint"/>s that belong to it.</summary>
public interface IAttachTarget
{
    void HandlePropAttached(IAttachable item, AttachPoint point);
    void HandlePropDetached(IAttachable item, AttachPoint point);
    void HandlePropReserved(IAttachable item, AttachPoint point);
    void HandlePropUnreserved(IAttachable item, AttachPoint point);
}

/// <summary>The owner of hands.</summary>
public interface IHoldTarget
{
    /// <summary>A free hand fits this prop.</summary>
    bool CanHoldProp(BaseProp prop);

    /// <summary>It has time to take a prop now.</summary>
    bool IsAvailableToHoldProp { get; }
    bool TakesWhatChildGives { get; }

    void HandlePropHeld(IAttachable item, PropHoldPoint point);
    void HandlePropReleased(IAttachable item, PropHoldPoint point);
    /// <summary>The prop was destroyed in the hand: free it without a word to the scene.</summary>
    void HandlePropLost(PropHoldPoint point);
    void HandlePropReservedForHold(IAttachable item, PropHoldPoint point);
    void HandlePropUnreservedForHold(IAttachable item, PropHoldPoint point);
}

/// <summary>Knows the points that it may be put on.</summary>
public interface IAttachPointCollection
{
    void AddAttachPoint(AttachPoint point);
    void AddAttachPoints(IEnumerable<AttachPoint> points);
    void RemoveAttachPoint(AttachPoint point);
    void ClearAttachPoints();
}

public static class AttachPointCollectionExtensions
{
    /// <summary>Adds each once, and forgets points that are no more.</summary>
    internal static void AddOnce(this List<AttachPoint> points, params IEnumerable<AttachPoint> more)
    {
        points.RemoveAll(other => !other.Exists());
        HashSet<AttachPoint> known = [.. points];
        foreach (var point in more)
            if (known.Add(point)) points.Add(point);
    }

    // Waits for its first user.
    public static void RemoveAttachPoints<T>(this IAttachPointCollection item, IEnumerable<T> points) where T : AttachPoint
    {
        foreach (var point in points) item.RemoveAttachPoint(point);
    }
}
