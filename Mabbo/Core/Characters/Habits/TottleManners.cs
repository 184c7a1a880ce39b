namespace Mabbo.Tottle;

/// <summary>
/// Every figure has manners. Whoever stands in somebody else steps aside, and whoever a finger has left half outside the picture steps
/// inside. A scene that wants two of them that close switches the manners off.
/// </summary>
public sealed class TottleManners : Component
{
    private const float patience = .6f;
    /// <summary>Nearer than this they stand in each other. Whoever walks up to somebody stops farther away.</summary>
    private const float leastRoom = .95f;
    private const float comfortableRoom = 2;
    /// <summary>Whoever is put down a step before somebody else hides him: there, depth counts less than width.</summary>
    private const float depthWhenCarried = .5f;
    /// <summary>So much of it may be cut off by the edge of the picture.</summary>
    private const float leastStep = .4f;

    private MabboTottle tottle = null!;
    private Vector3 firstPlace;
    private bool wasCarried;
    private float waited;

    private bool IsStanding => tottle.IsIdle && !tottle.IsAttached && !tottle.IsDragging && !tottle.IsInAir;

    protected override void Start()
    {
        tottle = Get<MabboTottle>()!;
        firstPlace = Transform.Position;
    }

    protected override void Update()
    {
        // A scene may send somebody out of the picture, and he stays there.
        if (tottle.IsDragging) wasCarried = true;
        else if (tottle.CurrentState is AbstractWalkingState or JumpingState) wasCarried = false;

        // While the child is elsewhere, the picture is no measure.
        bool isSeen = this.IsShown && !Camera.Main.IsTravelling;
        waited = isSeen && IsStanding && tottle.CurrentState is not StepAsideState ? waited + Time.StepSeconds : 0;
        if (waited < patience) return;
        waited = 0;
        // Where the set has placed it, it is right, unless the child has put somebody there who cannot step aside.
        if (Transform.Position == firstPlace && !IsCrowdedOut) return;
        var place = FindBetterPlace();
        if (Vector3.Distance(place, Transform.Position) > leastStep) tottle.TrySetState(new StepAsideState(place));
    }

    private bool IsCrowdedOut =>
        Scene.FindAll<MabboTottle>().Exists(other => other != tottle && other.IsAttached && other.Get<TottleManners>() is { wasCarried: true } &&
        (other.Transform.Position - Transform.Position).XZ().Length() < leastRoom);

    private Vector3 FindBetterPlace()
    {
        var here = Transform.Position;
        var start = wasCarried ? Utils.InsidePicture(Transform, here) : here;
        var others = Scene.FindAll<MabboTottle>().FindAll(other => other != tottle && IsStaying(other) && !IsCarriedAlong(other))
            .ConvertAll(other => other.Transform.Position);
        if (HasRoom(start)) return start;

        // To the side, where one sees both, and no farther than it must.
        var best = start;
        float shortest = float.MaxValue;
        foreach (var other in others)
            foreach (float side in new[] { -comfortableRoom, comfortableRoom })
            {
                var place = start with { X = other.X + side };
                float way = MathF.Abs(place.X - here.X);
                if (way >= shortest || !HasRoom(place) || !tottle.CanStandAt(place)
                    || Vector3.Distance(Utils.InsidePicture(Transform, place), place) > leastStep) continue;
                (best, shortest) = (place, way);
            }
        return best;

        bool HasRoom(Vector3 place) => !others.Exists(other => ((other - place).XZ() * new Vector2(1, wasCarried ? depthWhenCarried : 1)).Length() < leastRoom);
    }

    /// <summary>A baby in its arms is no neighbour, nor whoever carries it.</summary>
    private bool IsCarriedAlong(MabboTottle other) => other.Transform.IsBelow(Transform) || Transform.IsBelow(other.Transform);

    /// <summary>Whoever is only passing needs no room.</summary>
    private static bool IsStaying(MabboTottle other) =>
        !other.IsDragging && !other.IsInAir && other.CurrentState is not (AbstractWalkingState or StepAsideState or JumpingState);
}
