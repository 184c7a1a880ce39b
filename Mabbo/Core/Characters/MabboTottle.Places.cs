namespace Mabbo.Tottle;

// Where the figure sits, and where it may be put.
public partial class MabboTottle
{
    private const float halfFace = .6f;
    /// <summary>Beyond the first stud.</summary>
    private const float longestLeap = 1.5f;
    private static readonly Vector2[] faceOutline = [new(-halfFace), new(halfFace, -halfFace), new(halfFace), new(-halfFace, halfFace), new(-halfFace)];

    /// <summary>So far from others it walks past them: heads are wide.</summary>
    public float passingRoom = 1.6f;

    private readonly List<AttachPoint> attachPoints = [];

    public event AttachHandler? OnAttached;
    public event AttachHandler? OnDetached;

    /// <summary>The point it sits on.</summary>
    public AttachPoint? AttachPoint { get; private set; }
    public virtual bool IsAttached => AttachPoint != null;
    /// <summary>The points into which the child can drag it.</summary>
    public IReadOnlyList<AttachPoint> AttachPoints => attachPoints;

    /// <summary>Whether it could step there; other figures are not asked.</summary>
    public virtual bool CanStandAt(Vector3 place) => Get<TottleManners>()?.Cast.IsFree(place) != false && !IsTaken(place);

    /// <summary>In the middle of furniture, for instance, where somebody may have been dropped.</summary>
    public virtual bool IsWithinSomething(Vector3 place) => Get<TottleManners>()?.Cast.IsTaken(place) == true || IsTaken(place);

    /// <summary>Whether its scene has something else there, a wheelbarrow for instance: out of that it steps, and it never steps into it.</summary>
    protected virtual bool IsTaken(Vector3 place) => false;

    /// <summary>It stands in the way. Where it has a seat it goes there; elsewhere it only steps aside.</summary>
    public virtual bool TryGoToSeat() => false;

    /// <summary>To a place where it is in nobody's way.</summary>
    public virtual bool StepAside(Vector3 place) => TrySetState(new StepAsideState(place));

    /// <summary>Where it lands when it jumps off its seat: before the cushions, not in them.</summary>
    public virtual Vector3 FindLanding() => FindLanding(Transform.Position with { Y = GroundLevel } + Transform.Forward, Transform.Forward);

    /// <summary>The first free place from there on.</summary>
    public Vector3 FindLanding(Vector3 first, Vector3 ahead)
    {
        for (float way = 0; way < longestLeap; way += .2f)
            if (first + ahead * way is var place && CanStandAt(place)) return place;
        return first;
    }

    /// <summary>Where it seems to stand: beside others or furniture it is drawn nearer to the child.</summary>
    public Vector3 SeenPlace => Vector3.Lerp(Camera.Main.Transform.Position, Transform.Position, Transform.SeenAt);

    /// <summary>Whether nothing would stand before its face there; other figures are not asked, and the set has placed it in sight.</summary>
    public virtual bool CanBeSeenAt(Vector3 place, Vector3 face) => Get<TottleManners>() is not { } manners
        || manners.IsAtHome && place == Transform.Position || !manners.Cast.IsHidden(face, Camera.Main.Transform.Position);

    /// <summary>Whether that stands before its face there.</summary>
    /// <param name="outline">Of what leaves a view above a slope, or is higher than its renderer, as a flower is than its pot.</param>
    protected static bool IsHiddenBy(Renderer thing, Vector3 place, Vector3 face, IEnumerable<Vector2>? outline = null)
    {
        var looks = thing.Bounds;
        if (looks.Least.Z >= place.Z) return false;
        // One looks aslant at what stands at the edge of the picture, and down at what is small: over its front and over its back.
        return Covers(looks.Least.Z) || Covers(MathF.Min(looks.Most.Z, face.Z));

        bool Covers(float z)
        {
            var between = Utils.InSightLine(face, z);
            return MathF.Abs(looks.Middle.X - between.X) < looks.Size.X / 2 + halfFace
                && (outline == null ? MathF.Abs(looks.Middle.Y - between.Y) < looks.Size.Y / 2 + halfFace
                    : GeometryClasses.DoOutlinesCollide([.. faceOutline.Select(corner => between.XY() + corner)], [.. outline]));
        }
    }

    /// <summary>Where it comes down when it falls, or hops to when it is put down: straight below, unless somebody or something is there.</summary>
    public Vector3 FindGroundBelow(Vector3 place) =>
        Get<TottleManners>() is { Enabled: true, makesRoom: true } manners ? manners.FindGroundBelow(place) : place with { Y = GroundLevel };

    /// <summary>The place that the finger means.</summary>
    /// <param name="target">Where it wants the figure's feet.</param>
    public virtual AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among) => finger.FindPlaceFor(target, among);

    /// <summary>Let go over a seat it sits there, however quick the finger was. Whoever is meant to be thrown says no.</summary>
    protected virtual bool SitsDownInHaste(AttachPoint place) => true;

    protected override void HandleLettingGo(Finger finger)
    {
        if (!IsAttached && currentState is DraggingState hanging && hanging.FindPlaceInHaste() is { } place && SitsDownInHaste(place)) hanging.SitDown(place);
    }

    public virtual void AttachToPoint(AttachPoint? point)
    {
        if (point == null || !point.CanAttach(this)) return;
        point.Attach(this);
        ResetNeck();
    }

    public virtual void Detach()
    {
        if (AttachPoint == null) return;
        AttachPoint.Detach(this);
        ResetNeck();
    }

    public virtual void HandleAttachedToPoint(AttachPoint point)
    {
        AttachPoint = point;
        OnAttached?.Invoke(this, point);
    }

    public virtual void HandleDetachedFromPoint(AttachPoint point)
    {
        AttachPoint = null;
        // Whoever leaves its seat with a jump lands where it meant to.
        if (!IsFlying) isLeftInAir = IsInAir;
        OnDetached?.Invoke(this, point);
    }

    public void AddAttachPoint(AttachPoint point) => attachPoints.AddOnce(point);
    public void AddAttachPoints(IEnumerable<AttachPoint> points) => attachPoints.AddOnce(points);
    public void RemoveAttachPoint(AttachPoint point) => attachPoints.Remove(point);
    public void ClearAttachPoints() => attachPoints.Clear();
}
