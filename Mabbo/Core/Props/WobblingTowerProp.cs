namespace Mabbo.Props;

/// <summary>Can stand in a tower, and carries the next one.</summary>
public abstract class WobblingTowerProp : BaseProp, IStackableProp
{
    private const float wobbleTime = 2.2f;

    /// <summary>None points straight up, down or to a side: there even a ball is flat enough to stand, and to carry something.</summary>
    private static readonly Vector3[] ways = [.. Enumerable.Range(0, 8).Select(i => Vector3.Transform(Vector3.UnitX, Motion.Euler(0, 0, 22.5f + 45 * i)))];

    /// <summary>A thing of this size to be held, stacked and thrown about.</summary>
    /// <param name="height">From its foot to where the next one stands.</param>
    /// <param name="width">The larger one of its sides.</param>
    /// <param name="reach">How deep fingers find it: what lies at somebody's feet must be nearer to them than he is.</param>
    /// <returns>What is seen of it.</returns>
    public static Transform Furnish(WobblingTowerProp prop, Parts parts, Model look, float height, float width, HoldPosition hands, float reach, float yaw = 0)
    {
        prop.group = parts.Spot("Look");
        prop.towerAttachPoint = parts.Add<AttachPoint>("Top", new(0, height, 0));
        prop.holdPosition = hands;
        prop.dragRotation = new(0, 180, 0);
        prop.returnToOrigin = false;
        prop.armLiftAmount = .45f;
        var seen = parts.Add(look, yaw: yaw, under: prop.group);
        parts.With<ConvexCollider>(skin => skin.points = Corners(look.Mesh, seen.LocalRotation, depth: MathF.Min(width, 1.2f)));
        prop.touchArea = parts.Add<BoxCollider>("Touch area").With(box => (box.Center, box.Size, box.IsTrigger) = (new(0, height / 2, 0), new(width, height, reach), true));
        // It tumbles, but never towards the viewer: on an edge of its outline it would seem to hang in the air.
        parts.With<Body>(body => (body.AngularDrag, body.Freeze) = (1.5f, Freeze.Z | Freeze.RotationX | Freeze.RotationY));
        parts.With<Physics>();
        parts.With<Clatter>();
        return seen;
    }

    /// <summary>Its outline as the child sees it, equally deep everywhere: what overlaps can only part within the picture.</summary>
    private static Vector3[] Corners(Mesh look, Quaternion turn, float depth)
    {
        Vector3[] all = [.. look.Vertices.Select(vertex => Vector3.Transform(vertex.Position, turn))];
        return [.. from way in ways
            let corner = all.MaxBy(point => Vector3.Dot(point, way))
            from z in new[] { -depth / 2, depth / 2 }
            select corner with { Z = z }];
    }

    /// <summary>On its top.</summary>
    public AttachPoint towerAttachPoint;
    /// <summary>What is seen of it, and wobbles.</summary>
    public Transform group;
    /// <summary>It reaches towards the viewer, so that fingers find what lies before somebody.</summary>
    public BoxCollider touchArea;
    public Vector3 punchRotation = new(5.5f, 0, 5.5f);

    protected Physics physics;
    protected Body rBody;
    protected Quaternion baseGroupLocalRotation = Quaternion.Identity;

    public AttachPoint TowerAttachPoint => towerAttachPoint;
    BaseProp IStackableProp.Prop => this;
    AttachPoint IStackableProp.StackPoint => towerAttachPoint;
    Routine? IStackableProp.WobbleHandle { get; set; }

    protected override void Awake()
    {
        base.Awake();
        FindPhysics();
        baseGroupLocalRotation = group.LocalRotation;
    }

    protected void FindPhysics() => (physics, rBody) = (Get<Physics>()!, Get<Body>()!);

    /// <summary>On top of another thing it is touched only where it is seen: its reach would cover what is below it.</summary>
    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        touchArea.Enabled = point.InParents<WobblingTowerProp>() == null;
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        touchArea.Enabled = true;
        // However a hand has held it.
        if (!IsDragging) Transform.Rotation = Motion.LookRotation(-Vector3.UnitZ, Transform.Up);
    }

    public virtual void AddToTower()
    {
        physics.ResetPhysics();
        rBody.IsKinematic = true;
    }

    public virtual void Fall()
    {
        if (!IsDragging) rBody.IsKinematic = false;
    }

    public virtual void TapWobble()
    {
        Tween.KillAll(group);
        group.LocalRotation = baseGroupLocalRotation;
        group.PunchRotation(new(punchRotation.X * Utils.SignedRandomValue, 0, punchRotation.Z * Utils.SignedRandomValue), wobbleTime, vibrato: 4,
            elasticity: .8f)
            .OnKill(() => group.LocalRotation = baseGroupLocalRotation);
    }
}
