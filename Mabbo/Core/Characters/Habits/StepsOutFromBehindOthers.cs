using Mabbo.AI;
using Mabbo.Tottle.States;

namespace Mabbo.Tottle;

/// <summary>
/// Behind somebody else a figure is not seen at all. Whoever stands there for a while takes a few steps to where one sees his face, and whoever
/// stands before what the child plays with takes a few steps as well.
/// </summary>
public sealed class StepsOutFromBehindOthers : Component
{
    private const float patience = 3, glance = .5f, stride = .2f, farthest = 5, leastStep = .3f;
    private const float halfHead = .8f, wholeHead = 1.4f, chinToNose = .4f, chinToHands = -.9f, crown = 1.3f;

    /// <summary>What it never hides for long.</summary>
    public List<Transform> leavesInSight = [];

    private MabboTottle tottle;
    private float hiddenFor, nextLook;

    protected override void Start() => tottle = Get<MabboTottle>()!;

    protected override void Update()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + glance;
        bool isWaiting = this.IsShown && !Camera.Main.IsTravelling && IsStanding(tottle) && tottle.CurrentState is not StepAsideState;
        hiddenFor = isWaiting && IsInTheWay(Transform.Position, halfHead) ? hiddenFor + glance : 0;
        if (hiddenFor < patience) return;
        hiddenFor = 0;
        if (FindBetterPlace() is { } place) tottle.TrySetState(new StepAsideState(place));
    }

    private static bool IsStanding(MabboTottle one) => IsStaying(one) && !one.IsAttached;
    private static bool IsStaying(MabboTottle one) => one.IsIdle && !one.IsDragging && !one.IsInAir;

    private bool IsInTheWay(Vector3 place, float cover) => IsHidden(place, cover) || leavesInSight.Exists(thing => Hides(thing, place, cover));

    private bool Hides(Transform thing, Vector3 place, float cover)
    {
        var eye = Camera.Main.Transform.Position;
        if (place.Z >= thing.Position.Z) return false;
        var between = Vector3.Lerp(eye, thing.Position, (place.Z - eye.Z) / (thing.Position.Z - eye.Z));
        return MathF.Abs(between.X - place.X) < cover && between.Y < tottle.HeadTransform.Position.Y + crown;
    }

    /// <summary>Whether somebody is between the child's eye and its face, or what it holds.</summary>
    private bool IsHidden(Vector3 place, float cover)
    {
        Vector3 eye = Camera.Main.Transform.Position,
            face = place + (tottle.HeadTransform.Position - Transform.Position).Add(y: tottle.IsHoldingProp ? chinToHands : chinToNose);
        return Scene.FindAll<MabboTottle>().Exists(other =>
        {
            var neck = other.HeadTransform.Position;
            if (other == tottle || !IsStaying(other) || neck.Z >= face.Z) return false;
            var between = Vector3.Lerp(eye, face, (neck.Z - eye.Z) / (face.Z - eye.Z));
            return MathF.Abs(between.X - neck.X) < cover && between.Y < neck.Y + crown;
        });
    }

    private bool IsInBed(Vector3 place) =>
        Scene.FindAll<AgentObstacle>().Exists(bed => Vector3.Distance(bed.Transform.Position with { Y = place.Y }, place) < bed.Radius);

    private Vector3? FindBetterPlace()
    {
        // In a crowd half a head must do.
        foreach (float cover in new[] { wholeHead, halfHead })
            for (float way = stride; way < farthest; way += stride)
                foreach (float side in new[] { -way, way })
                {
                    var place = Transform.Position.Add(x: side);
                    if (!IsInTheWay(place, cover) && !IsInBed(place) && tottle.CanStandAt(place) && Get<TottleManners>()!.HasRoomAt(place)
                        && Vector3.Distance(Utils.InsidePicture(Transform, place), place) < leastStep) return place;
                }
        return null;
    }
}
