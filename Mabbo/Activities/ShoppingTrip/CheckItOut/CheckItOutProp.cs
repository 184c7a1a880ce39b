using Mabbo.Props.AddOns;

namespace Mabbo.ShoppingTrip;

/// <summary>A grocery: it falls when nobody holds it, rides on the belt, and stacks into a tower.</summary>
public class CheckItOutProp : BaseProp, IStackableProp, IVisibilityChangeHandler
{
    private const float throwTime = .65f, throwArc = 2.1f, throwDelay = .4f, narrowest = .75f, tapLean = 12;
    private const float hopHeight = .5f, hopTime = .3f, besideTower = 1.1f, aboveTower = .8f;
    /// <summary>Nearer than this somebody stands in it, and so far before him it hops; unless it is still falling.</summary>
    private const float feet = .75f, beforeFeet = 1.2f, slow = .3f;

    /// <param name="lift">How high one holds it: beside the chest, so that it hides no face.</param>
    /// <param name="top">Where the next one of the tower stands on the look, unless it is flat above.</param>
    /// <param name="tip">How badly others stand on it: 0 is flat, 1 has ears or a cherry, 2 a cap.</param>
    public static Template<CheckItOutProp> Of(Model look, float scale = 1, float lift = .3f, Vector3? top = null,
        int tip = 0) => new(look.Name, (prop, parts) =>
    {
        var (width, height) = (MathF.Max(look.Mesh.Bounds.Size.X * scale, narrowest), look.Mesh.Bounds.Most.Y * scale);
        prop.look = parts.Add(look, scale: scale);
        prop.visibilityRenderer = prop.look.Get<MeshRenderer>()!;
        prop.stackPoint = parts.Add<AttachPoint>("Top", top * scale ?? new(0, height, 0));
        prop.tip = tip;
        prop.holdPosition = HoldPosition.RightHand;
        prop.dragRotation = new(0, 180, 0);
        prop.returnToOrigin = false;
        prop.armLiftAmount = lift;
        // Gripped at its middle it stays below the face, which turns to everybody who comes.
        parts.With<InHand>(held => (held.look, held.place) = (prop.look, new(0, -.4f * height, 0)));
        parts.TouchBox(new(0, height / 2, 0), new(width, height, .9f));
        // It may topple, but stays in its row.
        parts.With<Body>(body => (body.IsKinematic, body.AngularDrag, body.Freeze) = (true, 2, Freeze.Z | Freeze.RotationX | Freeze.RotationY));
    });

    /// <summary>Where the next one of the tower stands.</summary>
    public AttachPoint stackPoint;
    /// <summary>Whatever has the sharpest stands on top.</summary>
    public int tip;
    /// <summary>Low down it is dragged on this plane, which its up direction faces.</summary>
    public Transform dragOverrideTransform;
    /// <summary>What one sees of it.</summary>
    public Transform look;
    public Renderer visibilityRenderer;
    /// <summary>A finger can put it on top.</summary>
    public WobblingTowerActivity wobblingTower;
    /// <summary>They come back to their places, whatever they have dropped there.</summary>
    public List<MabboTottle> children = [];

    private Body rb;
    private BoxCollider solid;
    private Routine? flight;
    private bool isFlying;

    public event Action<BaseProp, bool>? OnVisibilityChanged;

    public bool IsVisible => visibilityRenderer.IsVisible;
    /// <summary>It is on the tower, and stays there.</summary>
    public bool IsBought => wobblingTower.Contains(this);
    BaseProp IStackableProp.Prop => this;
    public AttachPoint StackPoint => stackPoint;
    Routine? IStackableProp.WobbleHandle { get; set; }

    private AttachPoint TopOfTower => wobblingTower.TopStackable?.StackPoint ?? wobblingTower.baseAttachPoint;

    /// <summary>From the top of the tower, as the child sees it: low down it is dragged nearer to the eye than the basket stands.</summary>
    private Vector3 WayFromTower
    {
        get
        {
            Vector3 top = TopOfTower.Transform.Position, place = Transform.Position;
            var sight = Camera.Main.RayThrough(Camera.Main.WorldToScreen(place).XY());
            GeometryClasses.TryGetPlaneAndRayIntersectionPoint(GeometryClasses.PlaneFacingViewer(top), sight, ref place);
            return place - top;
        }
    }

    /// <summary>Let go there it is meant for the tower, however high it is held.</summary>
    private bool IsOverBasket => MathF.Abs(WayFromTower.X) < besideTower;

    protected override IReadOnlyList<AttachPoint> PlacesForFinger => [.. attachPoints, TopOfTower];

    /// <summary>
    /// Whoever stands beside the basket is meant by a finger that is nearer to him. Else the tower comes first: what is tall hangs down to his hand.
    /// </summary>
    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among)
    {
        var place = base.FindPlace(finger, target, [.. among.Where(point => point == TopOfTower)]) ?? base.FindPlace(finger, target, among);
        return place == TopOfTower && finger.FindHandUnder(among) is { } hand && hand.TryGetTarget<MabboTottle>(out var owner)
            && AwayFrom(owner) < AwayFrom(place.Transform) ? hand : place;

        float AwayFrom(Transform thing) => MathF.Abs(Camera.Main.WorldToScreen(thing.Position).X - finger.Position.X);
    }

    protected override void Awake()
    {
        base.Awake();
        DraggingPlane = CheckoutPlanes.Through(dragOverrideTransform);
        (rb, solid) = (Get<Body>()!, Get<BoxCollider>()!);
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
    }

    protected override void Update()
    {
        base.Update();
        if (rb.IsKinematic || rb.Velocity.Length() > slow) return;
        foreach (var child in children)
            if (child is { IsIdle: true, GroundLevel: 0 } && (LiesAt(child.Transform.Position, within: feet) || LiesAt(child.SeenPlace, within: feet)))
                HopTo(child.SeenPlace.Add(z: -beforeFeet) with { Y = Transform.Position.Y });
    }

    public void HandleVisibilityChanged(bool isVisible) => OnVisibilityChanged?.Invoke(this, isVisible);

    protected override void HandleDragBegin(Finger finger)
    {
        Settle(isKinematic: true);
        base.HandleDragBegin(finger);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        DraggingPlane = CheckoutPlanes.For(finger, dragOffset, dragOverrideTransform);
        base.HandleDragUpdate(finger);
    }

    protected override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) =>
        (AttachPoint == null ? CheckoutPlanes.KeepOutOfBelt(position, dragOverrideTransform) : position, rotation);

    /// <summary>Those who stand beside the basket do not snatch what is meant for it.</summary>
    protected override bool SitsDownInHaste(AttachPoint place) => place is not PropHoldPoint || !IsOverBasket || WayFromTower.Y >= aboveTower;

    protected override void HandleDragEnd(Finger finger)
    {
        if (!IsAttached) Transform.Position = CheckoutPlanes.OffTheRim(Transform.Position, dragOverrideTransform);
        Settle(isKinematic: IsAttached);
        base.HandleDragEnd(finger);
        if (AttachPoint == TopOfTower) Join(wobblingTower);
        else if (!IsAttached && IsOverBasket) HopOnto(wobblingTower);
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        Settle(isKinematic: true);
        base.HandleAttachedToPoint(point);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        Settle(isKinematic: isFlying || IsDragging);
        // Out of a parent's hand it falls onto the belt, not behind the counter, where no finger finds it.
        if (!rb.IsKinematic) Transform.Position = Transform.Position with { Z = MathF.Min(Transform.Position.Z, CheckoutPlanes.BeltDepth) };
        base.HandleDetachedFromPoint(point);
    }

    /// <summary>A hand lets go of it: it falls.</summary>
    public override void Release()
    {
        if (!IsDragging) Detach();
    }

    protected override void HandleTap()
    {
        if (IsBought) wobblingTower.HandleTimeouts();
        // Whoever is to fetch it may still be busy.
        else if (!IsAttached || AttachPoint is not PropHoldPoint)
        {
            Sounds.Play(SFX.emb_swish_small, this);
            look.BlendPunchRotation(new(0, 0, tapLean), seconds: .6f, vibrato: 5);
        }
    }

    /// <summary>Now the child may have it.</summary>
    public void DropFrom(Transform place)
    {
        IsDraggable = true;
        Transform.SetPlace(place.Position, DragRotation);
        Settle(isKinematic: false);
    }

    /// <summary>Small at first, it is not seen coming through the floor on which it will lie.</summary>
    public void Grow(float seconds)
    {
        Tween.CompleteAll(look);
        float size = look.LocalScale.X;
        look.LocalScale = new(.05f);
        look.ScaleTo(size, seconds, Ease.InSine);
    }

    /// <summary>It lies still until somebody takes it.</summary>
    public void Hide(Transform place)
    {
        Detach();
        Settle(isKinematic: true);
        IsDraggable = false;
        Transform.SetPlace(place.Position, DragRotation);
    }

    /// <summary>Nothing stops it on the way that begins here.</summary>
    public void Fly(Action takeOff)
    {
        isFlying = true;
        Settle(isKinematic: true);
        takeOff();
        StartRoutine(ref flight, Land());
    }

    /// <summary>Flies to the top and stays there.</summary>
    public void ThrowOnto(WobblingTowerActivity tower)
    {
        // However often its holder is tapped, he throws it once.
        if (!IsTouchable) return;
        Sounds.Play(SFX.emb_item_transition, this);
        IsDraggable = false;
        var target = tower.TopStackable?.StackPoint.Transform ?? tower.Transform;
        Fly(() => this.ThrowToTarget(target, throwTime, throwArc, throwDelay, doOnComplete: () => Join(tower)));
    }

    /// <summary>Whoever takes it on the way keeps it in his hand.</summary>
    public void HopTo(Vector3 place) => Fly(() => this.JumpTo(place, hopHeight, count: 1, hopTime).While(() => !IsAttached && !IsDragging));

    public void HopOnto(WobblingTowerActivity tower)
    {
        Sounds.Play(SFX.emb_item_transition, this);
        IsDraggable = false;
        Fly(() => this.JumpTo(TopOfTower.Transform.Position, hopHeight, count: 1, hopTime).OnComplete(() => Join(tower)));
    }

    private void Join(WobblingTowerActivity tower)
    {
        IsDraggable = false;
        // A finger that holds another one there is quicker.
        if (TopOfTower.Attached is CheckItOutProp other && other != this) other.CancelDrag();
        tower.Add(this);
    }

    private IEnumerator Land()
    {
        yield return Wait.Until(() => !Tween.IsMoving(this));
        isFlying = false;
        Settle(isKinematic: IsAttached || IsDragging);
    }

    private void Settle(bool isKinematic)
    {
        // In a hand or in flight it knocks nothing over.
        rb.IsKinematic = solid.IsTrigger = isKinematic;
        rb.Velocity = rb.AngularVelocity = Vector3.Zero;
    }
}
