namespace Mabbo;

// How it comes down on its foot, so that one sees what it is.
public partial class BrickBuildingProp
{
    private const float edgeGlance = .3f, corner = .01f, below = .25f, slip = 2.5f;
    private const int looks = 8;

    /// <summary>Only what the child throws tumbles.</summary>
    public bool landsUpright;

    /// <summary>Let go as it belongs it comes down like that.</summary>
    protected virtual bool StaysUpright => landsUpright;

    private Routine? settling;

    /// <summary>Something is built on the ground, and this is a part of it: it stands on another brick, or carries one.</summary>
    public bool IsJoined => JoinedBricks.Any();

    /// <summary>Others lie on it, also while it is lifted.</summary>
    private bool IsLaden => JoinedBricks.Any(other => other.Transform.Position.Y > Transform.Position.Y);

    private IEnumerable<BuildComponent> JoinedBricks => buildComponent.BuildingController.LooseBricks.Where(other => other != buildComponent
        && other is BuildComponentProp { IsDragging: false } && AreJoined(buildComponent.visibilityRenderer!.Bounds, other.visibilityRenderer!.Bounds));

    private static bool AreJoined(Bounds one, Bounds other)
    {
        const float slack = .1f;
        var shared = SharedRoom(one, other);
        return shared.X > slack && shared.Z > slack && shared.Y > -slack && MathF.Abs(one.Least.Y - other.Least.Y) > slack;
    }

    protected static Vector3 SharedRoom(Bounds one, Bounds other) => Vector3.Min(one.Most, other.Most) - Vector3.Max(one.Least, other.Least);

    public virtual void LandUpright()
    {
        if (rBody == null) return;
        rBody.Freeze = Freeze.Rotation | Freeze.Z;
        StartRoutine(ref settling, SlipOffEdges());
    }

    /// <summary>What cannot tip over would hang in the air with one corner on another brick.</summary>
    private IEnumerator SlipOffEdges()
    {
        while (rBody != null && !IsDragging)
        {
            yield return Wait.Seconds(edgeGlance);
            // In flight nothing of it is solid.
            if (rBody is not { IsKinematic: false }) continue;
            var foot = Foot;
            if (foot.IsEmpty) continue;
            if (HopsOff(foot)) yield break;
            int way = WayOffEdge(foot);
            if (way == 0) continue;
            // Slipping, a wide one would hang there for seconds.
            if (landsUpright)
            {
                StartRoutine(Land(nearby: true));
                yield break;
            }
            float speed = way * slip;
            if (StaysInPicture(speed)) rBody.Velocity = new(speed, rBody.Velocity.Y, 0);
            else
            {
                HopForward();
                yield break;
            }
        }
    }

    /// <summary>All of it that is solid.</summary>
    private Bounds Foot => AllInChildren<Collider>().Where(part => !part.IsTrigger).Aggregate(Bounds.None, (all, part) => all.With(part.Bounds));

    /// <summary>1 to the right, -1 to the left, and 0 where more than one side of it is held.</summary>
    private int WayOffEdge(Bounds foot)
    {
        bool left = IsHeld(foot, foot.Least.X - corner, foot.Middle.X), right = IsHeld(foot, foot.Most.X + corner, foot.Middle.X);
        return left == right || IsHeldAt(foot.Middle.X, foot) ? 0 : left ? 1 : -1;
    }

    /// <summary>Otherwise it would slip out, slide back onto the edge, and slip out again.</summary>
    private bool StaysInPicture(float speed)
    {
        var next = Transform.Position.Add(x: speed * edgeGlance);
        return MathF.Abs(Utils.InsidePicture(Transform, next).X - next.X) < beyondEdge;
    }

    /// <summary>Below it is something that carries nothing: it is on its way to another place.</summary>
    protected virtual bool HopsOff(Bounds foot) => false;

    /// <summary>Anywhere below its foot.</summary>
    protected bool IsHeldBy(Func<Collider, bool> what, Bounds foot) => IsHeld(foot, foot.Least.X - corner, foot.Most.X + corner, what);

    /// <summary>Somewhere from one place to just before another. What is below may end exactly where this does, or stand further in.</summary>
    private bool IsHeld(Bounds foot, float from, float to, Func<Collider, bool>? by = null) =>
        Enumerable.Range(0, looks).Any(i => IsHeldAt(Motion.Lerp(from, to, (float)i / looks), foot, by));

    /// <summary>At its front, in its middle or at its back: somebody may have pushed the lower one forwards.</summary>
    private bool IsHeldAt(float x, Bounds foot, Func<Collider, bool>? by = null) =>
        Array.Exists([foot.Least.Z + corner, foot.Middle.Z, foot.Most.Z - corner], z =>
            PhysicsWorld.RayCast(new(new(x, Transform.Position.Y + below / 2, z), -Vector3.UnitY), out _, below,
                wanted: other => !other.IsTrigger && !other.Transform.IsBelow(Transform) && by?.Invoke(other) != false));
}
