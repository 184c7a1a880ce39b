namespace Mabbo;

// How much room it takes, seen from the front.
public partial class BuildComponent
{
    /// <summary>Bricks that merely touch are not in each other's way.</summary>
    private const float polygonColliderOffset = .035f;
    protected static readonly Vector2 justAbove = new(0, .1f);

    /// <summary>Beyond its outline it reaches over the faces behind it, though it takes no room there.</summary>
    public bool hasArms;

    private Vector2 outlinedAt;

    /// <summary>Where it is now, also after a hop or a fall; while it is carried, with all that rides on it.</summary>
    public List<Vector2> WorldOutline
    {
        get
        {
            if (!IsDragging && outlinedAt != Transform.Position.XY()) UpdateWorldOutline();
            return field;
        }
        set;
    } = [];
    /// <summary>Around its place.</summary>
    public List<Vector2> LocalOutline { get; set; } = [];

    /// <summary>Where it is now, tumbled as it may be.</summary>
    public virtual IEnumerable<Vector2> OutlineAsItLies => Silhouette.Select(corner => Transform.ToWorld(new(corner, 0)).XY());

    /// <summary>Whatever rolls needs the ground.</summary>
    public virtual bool StaysOnHeaps => true;

    /// <summary>Around all through which one cannot look.</summary>
    protected virtual IEnumerable<Vector2> Silhouette => LocalOutline;

    /// <summary>Draws the outline in a little and closes it.</summary>
    protected virtual void OverridePolygonOutline()
    {
        if (polygonCollider2D.Length == 0) return;
        polygonCollider2D = [.. polygonCollider2D.Append(polygonCollider2D[0])
            .Select(p => p + new Vector2(Inwards(p.X < 0), Inwards(p.Y < polygonColliderOffset)))];

        static float Inwards(bool isLow) => isLow ? polygonColliderOffset : -polygonColliderOffset;
    }

    /// <summary>With all that stands on it. Of what carries others the highest studs may be hidden, of somebody, a hat or a flower nothing.</summary>
    public float HeightToBeSeen => WithModule().Where(part => part.LocalOutline.Count > 0)
        .Select(part => part.Transform.Position.Y + part.LocalOutline.Max(corner => corner.Y) - (part.AttachPointVariations.Count > 0 ? 1 : 0))
        .DefaultIfEmpty(Transform.Position.Y).Max() - Transform.Position.Y;

    protected virtual void SetWorldOutline() => LocalOutline = polygonCollider2D.Length == 0 ? [] : [.. polygonCollider2D, polygonCollider2D[0]];

    public virtual void UpdateWorldOutline()
    {
        outlinedAt = Transform.Position.XY();
        WorldOutline.Clear();
        AddOutline(WorldOutline, outlinedAt);
    }

    /// <summary>One line around it and all that rides on it.</summary>
    public virtual void UpdatePolymorphWorldOutline()
    {
        UpdateWorldOutline();
        if (moduleBricks.Count > 0) AddModuleOutlines(WorldOutline, default);
    }

    /// <summary>The same line as it would be if it stood elsewhere.</summary>
    public virtual List<Vector2> GetCollisionWorldOutline(Transform point)
    {
        List<Vector2> outline = [];
        AddOutline(outline, point.Position.XY());
        if (moduleBricks.Count > 0) AddModuleOutlines(outline, (point.Position - Transform.Position).XY());
        return outline;
    }

    /// <summary>It leaves no room on a place, which would only hide the free one beside it; but an arch has room below.</summary>
    public virtual bool Covers(BuildAttachPoint place) => GeometryClasses.IsPointInsideOutline(place.Transform.Position.XY() + justAbove, WorldOutline);

    private void AddOutline(List<Vector2> outline, Vector2 at)
    {
        foreach (var corner in LocalOutline) outline.Add(at + corner);
    }

    /// <summary>Goes from each rider to the next where they are nearest, and back again.</summary>
    private void AddModuleOutlines(List<Vector2> outline, Vector2 shift)
    {
        moduleBricks = [.. moduleBricks.OrderBy(brick => brick.Transform.Position.Y)];
        if (outline.Count == 0) return;
        var bridge = Nearest(outline, moduleBricks[0].Transform.Position.XY() + shift);
        foreach (var brick in moduleBricks)
        {
            brick.UpdateWorldOutline();
            if (brick.WorldOutline.Count == 0) continue;
            bridge = Nearest(brick.WorldOutline, bridge - shift) + shift;
            outline.Add(bridge);
            brick.AddOutline(outline, brick.Transform.Position.XY() + shift);
            outline.Add(bridge);
        }
    }

    private static Vector2 Nearest(List<Vector2> outline, Vector2 place) => outline.MinBy(corner => Vector2.DistanceSquared(corner, place));
}
