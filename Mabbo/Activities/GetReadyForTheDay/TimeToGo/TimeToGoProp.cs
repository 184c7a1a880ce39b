using Mabbo.Props.AddOns;

namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// Something for the day. It flies into the car or into a hand, comes flying out again if nobody needs it today, and is gone with a puff when
/// the car is packed.
/// </summary>
public class TimeToGoProp : TimeToGoWobblingProp
{
    private const float packingTime = .04f, besideOthers = .2f, puffHeight = .3f, nearLawn = 3, legs = .5f;
    /// <summary>So long it may hide something, by so much of its width, from so far before it; or lie still aslant.</summary>
    private const float patience = 1, share = .5f, before = .4f, upright = .95f, slow = .3f;
    private const int puffs = 6, landingTries = 200;
    private const string throwSound = SFX.emb_swish_small;

    public ParticleSystem disappearEffect;
    public Model look;
    public float height;
    public Picture checkListSprite;
    /// <summary>Where it shrinks as soon as it is put there.</summary>
    public AttachPoint? carAttachPoint;
    /// <summary>How far to the left and right of the scene's middle a finger takes it.</summary>
    public Vector2 horizontalMinMax = new(-6, 6);
    public Vector3 targetPackingScale = new(.6f);
    /// <summary>Where two hands hold it, from its foot: a face looks over it.</summary>
    public Vector3 grip;

    protected ConvexCollider solid;
    private Tween? scaling;
    private float lyingBadly;

    public Picture CheckListSprite => checkListSprite;
    /// <summary>It is in the air.</summary>
    public bool IsThrowing { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        solid = Get<ConvexCollider>()!;
        // The puff stays where the thing was.
        disappearEffect.Transform.SetParent(null);
    }

    public void SetActive(bool isShown)
    {
        scaling?.Kill();
        Transform.Active = isShown;
        Transform.LocalScale = Vector3.One;
    }

    public void Disappear()
    {
        if (Transform.IsActive)
        {
            disappearEffect.Transform.Position = Transform.Position.Add(y: puffHeight);
            disappearEffect.Emit(puffs);
            Sounds.Play(SFX.emb_cloud_puff, disappearEffect);
        }
        IsTouchable = false;
        Detach();
        SetActive(false);
    }

    /// <summary>
    /// Whoever walks through the things pushes one before another, which the child may be looking for: it hops to where there is room. So does what
    /// leans on another one or has tumbled onto its nose, and stands again.
    /// </summary>
    protected override void Update()
    {
        bool liesBadly = IsLying && TimeToGoSceneController.Instance is { IsActiveScene: true } scene && (IsAslant || scene.avilableProps.Exists(Hides));
        lyingBadly = liesBadly ? lyingBadly + Time.StepSeconds : 0;
        if (lyingBadly <= patience) return;
        lyingBadly = 0;
        PutDown();
    }

    private bool IsLying => !IsThrowing && !IsAttached && !IsDragging && IsTouchable;

    private bool IsAslant => Transform.Up.Y < upright && rBody.Velocity.Length() < slow;

    private bool Hides(TimeToGoWobblingProp other)
    {
        if (other is not TimeToGoProp { IsLying: true, Transform.IsActive: true } thing) return false;
        if (thing.Transform.Position.Z - Transform.Position.Z < before) return false;
        Bounds here = solid.Bounds, there = thing.solid.Bounds;
        return MathF.Min(here.Most.X, there.Most.X) - MathF.Max(here.Least.X, there.Least.X) > share * there.Size.X;
    }

    /// <summary>A hand puts it down where there is room. When nobody needs it any more, it lies where it falls.</summary>
    public override void Release()
    {
        bool isHeld = AttachPoint is PropHoldPoint;
        if (returnToOrigin || IsDragging) base.Release();
        else Detach();
        if (isHeld && IsTouchable && !IsDragging) PutDown();
    }

    // In a hand, the child's or another one, and on its way through the air it knocks nothing over.
    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        solid.IsTrigger = true;
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        solid.IsTrigger = IsThrowing || AttachPoint is PropHoldPoint;
    }

    protected override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) =>
        (position with { X = Scene.Origin.X + Math.Clamp(position.X - Scene.Origin.X, horizontalMinMax.X, horizontalMinMax.Y) }, rotation);

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        // Whoever holds it can still be taken by the belly.
        if (point is PropHoldPoint)
        {
            (touchArea.Enabled, solid.IsTrigger) = (false, true);
            group.LocalPosition = -grip;
        }
        if (point != carAttachPoint) return;
        scaling?.Kill();
        scaling = this.ScaleTo(targetPackingScale, packingTime, Ease.OutCubic);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        solid.IsTrigger = IsDragging || IsThrowing;
        group.LocalPosition = Vector3.Zero;
        if (!IsDragging)
        {
            rBody.IsKinematic = IsThrowing;
            return;
        }
        scaling?.Kill();
        Transform.LocalScale = Vector3.One;
    }

    public void Hop() => this.PunchPosition(new(0, .1f, 0), .75f, vibrato: 10, elasticity: 1);

    /// <summary>Into a hand as large as it is, into the car as small as luggage.</summary>
    public void Throw(AttachPoint target, float duration, float arcMultiplier, float throwDelay, Action? doOnComplete = null)
    {
        BeginFlight();
        var size = Transform.LocalScale;
        Sounds.Play(throwSound, Transform);
        if (target is PropHoldPoint hand) this.ThrowToTottle(hand, duration, arcMultiplier, throwDelay, doAlways: EndFlight);
        else
            this.ThrowToAttachPoint(target, duration, arcMultiplier, throwDelay,
                t => Transform.LocalScale = Vector3.Lerp(size, targetPackingScale, Math.Clamp(t, 0, 1)),
                doOnComplete, doAlways: EndFlight);
    }

    public void ThrowToTarget(Transform target, float duration, float arcMultiplier, float throwDelay, Action? doOnComplete = null)
    {
        BeginFlight();
        BasePropExtensions.ThrowToTarget(this, target, duration, arcMultiplier, throwDelay, doOnComplete: doOnComplete, doAlways: EndFlight);
    }

    /// <summary>Back to the family, in full size again.</summary>
    public void SpitOutOfCar()
    {
        if (!Transform.IsActive) return;
        var size = Transform.LocalScale;
        Fly(FreePlace() with { Y = Transform.Position.Y }, duration: .65f, arcMultiplier: 2.1f,
            t => Transform.LocalScale = Vector3.Lerp(size, Vector3.One, Math.Clamp(t, 0, 1)));
    }

    private void PutDown() => Fly(FreePlace(), duration: .4f, arcMultiplier: .5f);

    private void Fly(Vector3 place, float duration, float arcMultiplier, Action<float>? doDuring = null)
    {
        var target = Scene.Create($"{Name} lands here", place);
        target.Rotation = DragRotation;
        BeginFlight();
        BasePropExtensions.ThrowToTarget(this, target, duration, arcMultiplier, throwDelay: 0, doDuring, cancelCondition: () => IsAttached, doAlways: () =>
        {
            EndFlight();
            target.Destroy();
        });
    }

    /// <summary>The nearest place with room for all of it between what lies about, or else with the most: across two others it would hang in the air.</summary>
    private Vector3 FreePlace()
    {
        var scene = TimeToGoSceneController.Instance!;
        List<Bounds> things = [.. scene.avilableProps.Where(prop => prop != this && prop.Transform.IsActive && !prop.IsAttached)
            .Select(prop => prop.Get<Collider>()!.Bounds)];
        // Before somebody's feet it would look as if he wore it.
        List<Bounds> feet = [.. scene.Family.Select(somebody => somebody.Transform.Position).Where(place => MathF.Abs(place.Z - draggingPlane.Z) < nearLawn)
            .Select(place => new Bounds(place.Add(x: -legs), place.Add(x: legs)))];
        float half = solid.points.Max(corner => MathF.Abs(corner.X));
        // Between the arrows: from under them it would leap away again.
        var between = Get<TimeToGoRespawnable>()!;
        float x = Enumerable.Range(0, landingTries).Select(_ => between.GetSpawnPosition().X)
            .OrderByDescending(x => RoomBeside(things, x)).ThenByDescending(x => RoomBeside(feet, x)).ThenBy(x => MathF.Abs(x - Transform.Position.X)).First();
        return new(x, 0, draggingPlane.Z);

        float RoomBeside(List<Bounds> others, float x) =>
            others.Select(other => MathF.Max(other.Least.X - x, x - other.Most.X) - half).Append(besideOthers).Min();
    }

    private void BeginFlight() => IsThrowing = rBody.IsKinematic = solid.IsTrigger = true;

    private void EndFlight()
    {
        IsThrowing = false;
        if (this.Exists() && !IsDragging && !IsAttached) rBody.IsKinematic = solid.IsTrigger = false;
    }
}
