using Mabbo.AI;

namespace Mabbo.ShoppingTrip;

/// <summary>Groceries are thrown into it. Let go, it hops back to its parking place.</summary>
public class AisleStyleTrolley : BaseProp
{
    /// <summary>Where things lie in it, in the order in which it is filled; those at the back lie higher, once there is a row before them.</summary>
    private static readonly Vector3[] places =
        [new(.36f, .04f, -.7f), new(.36f, .04f, .72f), new(.36f, .04f, 0), new(-.34f, .36f, .12f), new(-.34f, .36f, -.6f), new(-.34f, .36f, .8f)];

    /// <summary>From the trolley to the floor of its basket, and where a toy looks out over the rim.</summary>
    private static readonly Vector3 basket = new(0, Trolley.FLOOR + .06f - Trolley.HANDLE, Trolley.MIDDLE), onTop = new(.1f, .5f, .2f);

    /// <summary>What is no higher than this lies on the packets: below them one would not see it.</summary>
    private const float flat = .9f, onPackets = .74f;
    private const float hopHeight = .1f, hopTime = .33f, smaller = .8f, growTime = .4f, margin = .6f, tail = .5f;

    public static readonly Template<AisleStyleTrolley> Template = new("Trolley", (trolley, parts) =>
    {
        trolley.wheels = Trolley.Furnish(parts, parts.Thing);
        trolley.pile = [.. places.Select(place => parts.Spot("Bought", basket + place, yaw: 90).Add<MeshRenderer>())];
        trolley.toy = parts.Spot("Toy", basket + onTop, yaw: 90).Add<MeshRenderer>();
        // Nothing lies there yet.
        foreach (var thing in trolley.pile.Append(trolley.toy)) thing.Transform.Active = false;
        trolley.itemPoint = parts.Add<AisleStyleBasket>("Basket", new(0, Trolley.RIM - .2f - Trolley.HANDLE, Trolley.MIDDLE));
        trolley.itemPoint.snapDistance = .2f;
        trolley.approachPoint = parts.Spot("Driver's place", new(0, -Trolley.HANDLE, -.95f));
        // From the handle to the front. Beside it there is room for a tail.
        trolley.footprint = parts.Add<WalkObstacle>("Footprint", new(0, -Trolley.HANDLE, Trolley.MIDDLE - .25f))
            .With(print => print.size = new(Trolley.WIDTH + 2 * tail, 3.2f));
        trolley.groceryParticles = parts.Add(SceneEffects.Confetti, new(0, .4f, Trolley.MIDDLE));
        trolley.groceryParticles.Bursts = [(0, 16)];
        trolley.sparkleParticles = parts.Add(SceneEffects.Glitter, new(0, .5f, Trolley.MIDDLE));
        foreach (var burst in new[] { trolley.groceryParticles, trolley.sparkleParticles })
            (burst.PlaysAtOnce, burst.Loops, burst.RateOverTime) = (false, false, 0);
        trolley.holdPosition = HoldPosition.LeftHand;
        parts.TouchBox(new(0, .9f - Trolley.HANDLE, Trolley.MIDDLE - .2f), new(Trolley.WIDTH, 1.8f, Trolley.LENGTH + .8f));
    });

    public Transform[] wheels = [];
    /// <summary>Where groceries land.</summary>
    public AttachPoint itemPoint;
    /// <summary>Where Daddy stands to take hold of it.</summary>
    public Transform approachPoint;
    /// <summary>Where it stands, everybody walks around it; whoever pushes it must not.</summary>
    public WalkObstacle footprint;
    public ParticleSystem groceryParticles, sparkleParticles;
    /// <summary>What has been bought.</summary>
    public MeshRenderer[] pile = [];
    public MeshRenderer toy;

    private int bought;

    public event Action<AisleStyleTrolley>? OnReturn;

    public Transform ApproachPoint => approachPoint;

    protected override void Start()
    {
        base.Start();
        // They have been here for a while. None of it is ever on the list.
        Keep(Goods.Juice, 1);
        Keep(Goods.Cereal, .9f);
        foreach (var packet in pile) Tween.CompleteAll(packet);
    }

    protected override void Update()
    {
        base.Update();
        footprint.Enabled = !IsDragging && AttachPoint?.InParents<TottleManners>() is not { IsWalking: true };
    }

    /// <summary>It stays in there until six other things have been bought.</summary>
    public void Keep(Model look, float size)
    {
        int next = bought++ % pile.Length;
        var place = places[next];
        pile[next].Transform.LocalPosition = basket + (look.Mesh.Bounds.Most.Y * size < flat ? place with { Y = onPackets } : place);
        Show(pile[next], look, size);
    }

    /// <summary>Of all toys one sees the last.</summary>
    public void KeepToy(Model look, float size) => Show(toy, look, size);

    private static void Show(MeshRenderer thing, Model look, float size)
    {
        thing.Mesh = look.Mesh;
        thing.Transform.Active = true;
        thing.Transform.LocalScale = Vector3.Zero;
        thing.ScaleTo(size * smaller, growTime, Ease.OutBack);
    }

    public void ItemAdded() => groceryParticles.Play();
    public void ToyAdded() => sparkleParticles.Play();

    /// <summary>Whoever stands on that ground stands in the basket, or in its handle.</summary>
    public bool IsOver(Vector3 place) => Transform.ToLocal(place) is var there && MathF.Abs(there.X) < Trolley.WIDTH / 2 + margin
        && there.Z > -margin && there.Z < Trolley.MIDDLE + Trolley.LENGTH / 2 + margin;

    /// <summary>The floor runs away below it.</summary>
    public void Roll(float way)
    {
        var turn = Motion.Around(Vector3.UnitX, way / Trolley.WHEEL_RADIUS * Motion.RadiansToDegrees);
        foreach (var wheel in wheels) wheel.LocalRotation *= turn;
    }

    protected override void HandleTap() => Transform.Rattle();

    protected override void ReturnToOriginalPosition()
    {
        var (position, rotation) = originalPoint.Exists() ? (originalPoint.Transform.Position, originalPoint.Transform.EulerAngles)
            : (originalPosition, originalRotation);
        new Sequence(this).Append(this.JumpTo(position, hopHeight, count: 1, hopTime)).Join(this.RotateTo(rotation, hopTime))
            .While(() => !IsDragging).OnComplete(() => OnReturn?.Invoke(this));
    }
}

/// <summary>There is always room in it: what lies there already hops home, and what a finger holds there waits until the other is in.</summary>
public class AisleStyleBasket : AttachPoint
{
    public override bool IsAvailable => true;

    public override bool Attach(IAttachable item)
    {
        if (Attached is AisleStyleSequenceItem other && other != item)
        {
            if (!other.IsDragging) other.FlyHome();
            else if (item is not AisleStyleSequenceItem { IsDragging: true }) Detach(other);
        }
        return base.Attach(item);
    }
}
