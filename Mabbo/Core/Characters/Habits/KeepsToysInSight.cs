using Mabbo.Props;

namespace Mabbo.Tottle;

/// <summary>
/// Nothing lies in somebody or behind his boots: what falls on him, or lies where he walks, slips to the ground before him. Where the picture or
/// the playground ends there, it slips aside.
/// </summary>
public sealed class KeepsToysInSight : Component
{
    /// <summary>In studs a second.</summary>
    private const float pace = 8;
    /// <summary>So far his belly and his boots reach.</summary>
    private const float girth = .6f;
    /// <summary>So far before the plane on which the child drags him a toy may slip: nearer ones would hide the rest.</summary>
    private const float reach = 2.5f;
    private const float slack = .1f;
    /// <summary>Whatever flies past him as fast as this will not lie in him.</summary>
    private const float swift = 1;
    /// <summary>Whoever walks into something higher than this vanishes in it.</summary>
    private const float tall = 2.5f;

    /// <summary>So far to that side his way must lead.</summary>
    private const float straight = .5f;

    private readonly List<Collider> ahead = [];
    /// <summary>In this step: a shelf touches him with each of its boards, and would be pushed out of the picture.</summary>
    private readonly HashSet<Body> pushed = [];

    protected override void FixedUpdate() => pushed.Clear();

    protected override void HandleContactStay(Contact contact) => Push(contact.Other);
    protected override void HandleTriggerStay(Collider other) => Push(other);

    private void Push(Collider toy)
    {
        // He falls past it: pushed half off its floor, it would hang there.
        if (Get<MabboTottle>()?.CurrentState is FallingState) return;
        // What he comes for would flee from him.
        if (Get<TottleManners>()?.GoesTo is { } goal && toy.Transform.IsBelow(goal)) return;
        if (toy.IsTrigger || toy.Body is not { IsKinematic: false, UseGravity: true } body || body.Get<BaseProp>() is not { } prop) return;
        var room = RoomOf(body, toy);
        // Carried or thrown he only passes what lies on a floor: that would hang half off it, too.
        if (Get<MabboTottle>() is { IsInAir: true } && room.Least.Y > prop.GroundLevel + slack) return;
        // A brick leaves the layer in which others are built.
        float forward = room.Most.Z - (Transform.Position.Z - MathF.Max(girth, room.Size.Z / 2));
        if (forward <= 0) return;
        float step = pace * Time.StepSeconds, aside = room.Middle.X - Transform.Position.X, way = girth + room.Size.X / 2 - MathF.Abs(aside);
        if (body.Velocity.X * MathF.Sign(aside) > swift) return;
        var place = body.Transform.Position;
        float side = MathF.CopySign(1, aside), past = way + 2 * MathF.Abs(aside);
        // It slips past him if he would push it before him all the way, or stay in something tall that has no room on that side.
        bool isOnHisWay = Get<TottleManners>() is { IsWalking: true } && Transform.Forward.X * side > straight;
        if (way > 0 && (isOnHisWay || room.Size.Y > tall && !CanSlip(side, way)) && CanSlip(-side, past)) (side, way) = (-side, past);
        // However high it is now, it will fall to the ground.
        bool isSeenThere = Camera.Main.WorldToScreen(new(room.Middle.X, prop.GroundLevel, room.Least.Z)).Y > 0;
        bool endsInReach = isSeenThere && (Get<MabboTottle>() is not { } tottle || Plane.DotCoordinate(tottle.DraggingPlane, place.Add(z: -forward)) < reach);
        if (endsInReach && HasRoom(body, room, -Vector3.UnitZ)) place.Z -= MathF.Min(forward, step);
        // Beside him it may stay, and a tower stays where the child has put it.
        else if (way <= 0 || body.Get<BuildComponent>() is { ModuleBricks.Count: > 0 }) return;
        else if (HasRoom(body, room, Vector3.UnitX * side))
            place.X = Utils.InsidePicture(body.Transform, place.Add(x: side * MathF.Min(way, step))).X;
        // Nowhere is room: better into the heap, or nearer, than into him.
        else if (isSeenThere) place.Z -= MathF.Min(forward, step);
        if (pushed.Add(body)) body.Transform.Position = place;

        bool CanSlip(float side, float way) => HasRoom(body, room, Vector3.UnitX * side, way)
            && body.Transform.Position.Add(x: side * way) is var end && MathF.Abs(Utils.InsidePicture(body.Transform, end).X - end.X) < slack;
    }

    /// <summary>A door moves as a whole: its posts would slip to either side of him, and he would walk on in it.</summary>
    private static Bounds RoomOf(Body body, Collider toy)
    {
        var whole = toy.Bounds;
        foreach (var part in body.AllInChildren<Collider>())
            if (!part.IsTrigger && part.Body == body) whole = whole.With(part.Bounds);
        return whole.Size.Y > tall ? whole : toy.Bounds;
    }

    /// <summary>Nothing lies so far on that side of it. Toys that are pushed into each other are thrown about.</summary>
    private bool HasRoom(Body toy, Bounds room, Vector3 side, float way = slack)
    {
        var face = (Vector3.One - Vector3.Abs(side)) * (room.Size / 2 - new Vector3(slack));
        ahead.Clear();
        var half = Vector3.Max(face + Vector3.Abs(side) * way / 2, new(slack / 2));
        PhysicsWorld.OverlapBox(room.Middle + side * (room.Size + new Vector3(way)) / 2, half, ahead);
        return !ahead.Exists(other => other.Body != toy
            && (other.IsTrigger ? room.Size.Y <= tall && other.Get<BaseProp>() is { IsAttached: false } : other.Body is not { IsKinematic: true }));
    }
}
