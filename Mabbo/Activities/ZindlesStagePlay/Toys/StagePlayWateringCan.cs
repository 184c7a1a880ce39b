namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// Held near a flower or a friend it leaves the finger, leans over and rains on them. An actor can water with it too.
/// </summary>
public class StagePlayWateringCan : StagePlayBrickBuildingHeldProp
{
    private const float farthest = 5;
    private const float bufferRange = .2f, swingsPerSecond = 1.5f, freeTime = .05f;
    /// <summary>Steps in which it comes back to the finger.</summary>
    private const float wayBack = 12;
    private static readonly Vector3 belly = new(0, 0, .85f);

    public List<WaterStream> waterStreams = [];
    /// <summary>What rocks.</summary>
    public Transform wateringGroup;
    public List<PouringTarget> pouringWaterTargets = [];
    /// <summary>The square of the way by which a finger pulls it off.</summary>
    public float chaseTargetMaxDistance = 2;
    public Vector3 rotationOffsetMultiplier = new(3.5f, 0, 0);
    /// <summary>How far beside its target's up it hangs, in degrees.</summary>
    public Vector2 minMaxAngle = new(45, 90);
    /// <summary>How far below a target the finger may be.</summary>
    public float belowYOffset = .14f;

    private Vector3 dragPoint;
    private float backAtFinger = 1;
    private Routine? wateringRoutine;

    public virtual bool IsPouring { get; set; }
    public virtual PouringTarget? CurrentPouringTarget { get; set; }
    public virtual bool IsHeld => AttachPoint is PropHoldPoint;

    protected override void Start()
    {
        base.Start();
        OnAttached += HandleOnAttached;
        buildComponent.OnClearBuildComponent += HandleClearBuildComponent;
        foreach (var stream in waterStreams)
        {
            stream.OnStreamHit += HandleHitByHoseWater;
            // Water does not tip over with its can.
            stream.Transform.SetParent(null);
        }
    }

    protected override void LateUpdate()
    {
        foreach (var stream in waterStreams)
        {
            // In somebody's hand it has to lean over first, in the child's to turn to its target.
            stream.SetActive(IsPouring && (IsHeld ? stream.startPosition.Forward.Y < 0 : this.IsAimedAt(CurrentPouringTarget)));
            stream.UpdateStream();
        }
    }

    public virtual void SetCurrentPouringTarget(PouringTarget? target) => CurrentPouringTarget = target;

    /// <summary>Somebody waters with it.</summary>
    public virtual void StartPouring(PouringTarget? target)
    {
        CurrentPouringTarget = target;
        IsTouchable = false;
        IsPouring = true;
        Sounds.Play(SFX.emb_wateringcan_loop, Transform);
    }

    public virtual void StopPouring()
    {
        IsTouchable = true;
        IsPouring = false;
        Sounds.Stop(SFX.emb_wateringcan_loop, Transform);
    }

    public virtual void ResetWateringCan()
    {
        if (IsPouring) Sounds.Stop(SFX.emb_wateringcan_loop, Transform);
        IsPouring = false;
        wateringGroup.LocalRotation = Quaternion.Identity;
        CurrentPouringTarget = null;
    }

    protected virtual void HandleOnAttached(IAttachable item, AttachPoint point) => ResetWateringCan();

    protected override void HandleDragBegin(Finger finger)
    {
        Sounds.Play(SFX.emb_wateringcan_pickup, Transform);
        pouringWaterTargets = [.. AllTargets];
        (dragPoint, backAtFinger) = (Transform.Position, 1);
        base.HandleDragBegin(finger);
    }

    private IEnumerable<PouringTarget> AllTargets =>
        buildComponent.BuildingController.AnchoredBricks.Concat(buildComponent.BuildingController.LooseBricks).Select(TargetOn)
        .OfType<PouringTarget>().Distinct();

    /// <summary>What somebody who stands here can water, the best first: near and as high as he, but not he himself.</summary>
    public IEnumerable<PouringTarget> FindBeside(MabboTottle who)
    {
        // Rather what grows than a friend.
        return AllTargets.Where(target => !target.Transform.IsBelow(who) && WayTo(target) < farthest && IsAsHigh(target))
            .OrderBy(target => (target is StagePlayTottlePouringTarget, WayTo(target)));

        float WayTo(PouringTarget target) => MathF.Abs(target.Transform.Position.X - who.Transform.Position.X);
        bool IsAsHigh(PouringTarget target) =>
            MathF.Abs(target.InParents<BuildComponent>()!.Transform.Position.Y - who.Transform.Position.Y) < Bricks.Height;
    }

    private static PouringTarget? TargetOn(BuildComponent brick) => brick switch
    {
        StagePlayBuildComponentProp prop => prop.PouringTarget,
        StagePlayBuildComponentTottle figure => figure.PouringTarget,
        _ => null,
    };

    protected override void HandleDragUpdate(Finger finger)
    {
        finger.TryGetPointOn(DraggingPlane, ref dragPoint);
        var place = finger.FindPlaceFor(dragPoint + dragOffset, PlacesForFinger);
        if (!IsAttached && place == null && GetClosestTarget(dragPoint) is { } target)
        {
            CurrentPouringTarget = target;
            HangBesideTarget();
            if (!IsPouring) StartRoutine(ref wateringRoutine, WateringRoutine());
            return;
        }
        if (place is PropHoldPoint) ResetWateringCan();
        if (CurrentPouringTarget.Exists())
        {
            HangBesideTarget();
            if (this.IsPulledOff(CurrentPouringTarget, dragPoint, chaseTargetMaxDistance, belowYOffset)) ResetWateringCan();
            return;
        }
        ResetWateringCan();
        smoothTime = freeTime;
        base.HandleDragUpdate(finger);
    }

    /// <summary>Over the chest it is far before the stage, and would leap to what stands there.</summary>
    protected virtual PouringTarget? GetClosestTarget(Vector3 dragPosition) =>
        DraggingPlane == BaseDragPlane ? pouringWaterTargets.FindFor(dragPosition, belowYOffset) : null;

    /// <summary>At its side, as deep in the picture: before it, the water would fall off the stage.</summary>
    protected virtual (Vector3 Position, Quaternion Rotation) FollowWateringTarget(Vector3 dragPosition)
    {
        smoothTime = HoveringWords.FOLLOW_TIME;
        var (position, rotation) = this.HangBeside(CurrentPouringTarget!, dragPosition, minMaxAngle, rotationOffsetMultiplier, ref positionVelocity);
        return (position with { Z = CurrentPouringTarget!.Transform.Position.Z }, rotation);
    }

    private void HangBesideTarget()
    {
        (Transform.Position, Transform.Rotation) = FollowWateringTarget(dragPoint);
        backAtFinger = 0;
        // It hangs still, however fast it came: nobody throws it.
        toss.Stamp(Transform.Position, Time.Now);
    }

    /// <summary>Back to the finger it glides.</summary>
    protected override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        if (backAtFinger >= 1) return (position, rotation);
        backAtFinger += 1 / wayBack;
        return (Vector3.Lerp(Transform.Position, position, backAtFinger), Quaternion.Slerp(Transform.Rotation, rotation, backAtFinger));
    }

    protected override bool SitsDownInHaste(AttachPoint place) => !CurrentPouringTarget.Exists() && base.SitsDownInHaste(place);

    protected override void HandleDragEnd(Finger finger)
    {
        if (!this.Exists()) return;
        if (!IsAttached)
        {
            // It hangs by its handle: turned round that, it would come down elsewhere.
            Transform.Position += Vector3.Transform(belly, Transform.Rotation) - Vector3.Transform(belly, DragRotation);
            Transform.Rotation = DragRotation;
        }
        ResetWateringCan();
        base.HandleDragEnd(finger);
    }

    protected virtual IEnumerator WateringRoutine()
    {
        IsPouring = true;
        Sounds.Play(SFX.emb_wateringcan_loop, Transform);
        for (float time = 0; IsPouring; time += Time.StepSeconds * swingsPerSecond)
        {
            wateringGroup.LocalRotation = PouringWords.Rocking(time);
            yield return Wait.NextStep;
        }
        wateringGroup.LocalRotation = Quaternion.Identity;
    }

    protected virtual void HandleHitByHoseWater(Transform hit)
    {
        // What somebody waters gets wet, though his jets may begin above it.
        if (IsHeld) CurrentPouringTarget?.GetWet(Transform);
        else if (hit.Get<PouringTarget>() is { } target && Vector3.Distance(Transform.Position, hit.Position) - bufferRange <= target.TargetOffset)
            target.GetWet(Transform);
    }

    /// <summary>The water that is still in the air goes with it.</summary>
    protected virtual void HandleClearBuildComponent(Transform can)
    {
        foreach (var stream in waterStreams.Where(stream => stream.Exists())) stream.Transform.Destroy();
        waterStreams.Clear();
    }
}
