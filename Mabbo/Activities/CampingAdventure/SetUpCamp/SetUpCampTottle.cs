using Mabbo.Outfits;

namespace Mabbo.CampingAdventure;

/// <summary>In the bustle one makes room only for those who come to stay, not for whoever passes.</summary>
public class SetUpCampCollisionHandler : TottleCollisionHandler
{
    protected override bool ShouldFleeOnCollision(MabboTottle other) => other.CurrentState is not AbstractWalkingState && base.ShouldFleeOnCollision(other);
}

/// <summary>One of the family in the camp: carries things to their places, dances, and sleeps in the tent, from which it comes in other clothes.</summary>
public class SetUpCampTottle : BrickBuildingTottle
{
    private const float celebrationLook = 2, nearHome = .5f, roomAtHome = 1.2f;

    /// <summary>Its hands.</summary>
    public PropHoldPoint[] holdPoints = [];
    /// <summary>How deep in the picture it is dragged.</summary>
    public float layer = -3.3f;
    public string snoringVO = "", takePhotoVO = "", wakeUpVO = "";
    /// <summary>Its looks. It begins in the first.</summary>
    public List<TottleOutfitSO> skinnedMeshes = [];
    public TottleOutfitComponent outfits;
    /// <summary>Where it likes to stand, so that one sees everybody.</summary>
    public Transform home;
    /// <summary>The young trees: in their crate they hide a child.</summary>
    public SetUpCampBrickBuildingHeldProp[] trees = [];

    private int meshIndex;
    private bool isWhereChildPutIt;
    private TottleCollisionHandler? collisionHandler;

    public string SnoringVO => snoringVO;
    public string WakeUpVO => wakeUpVO;
    public string TakePhotoVO => takePhotoVO;

    public bool ShouldIgnoreCollision
    {
        get => collisionHandler is { ShouldIgnoreCollisions: true };
        set => collisionHandler?.ShouldIgnoreCollisions = value;
    }

    /// <summary>Whoever stands there has a hand free, also while he waves or dances.</summary>
    public override bool IsAvailableToHoldProp =>
        !IsDragging && !IsInAir && CurrentState is not (null or AbstractWalkingState or JumpingState or FallingState
        or SetUpCampTossAndCatchPropAnimationState);

    /// <summary>It has made room for somebody who has gone since. Where a child puts it, it stays.</summary>
    public bool IsAstray => !isWhereChildPutIt && Vector3.Distance(Transform.Position, home.Position) > nearHome && IsHomeFree;

    protected override bool IsSolid => false;

    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && !Array.Exists(trees, tree => tree.IsAttached && !tree.IsAttachedInCorrectPlace && IsHiddenBy(tree.InChildren<MeshRenderer>()!, place, face));

    protected override void Awake()
    {
        base.Awake();
        collisionHandler = Get<TottleCollisionHandler>();
        OnDragEnd += (_, _) => isWhereChildPutIt = true;
        foreach (var hand in holdPoints) hand.OnItemAttached += HandleItemTaken;
    }

    public override void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        if (!IsIdle) TrySetState(new IdleState());
        base.HandlePropHeld(item, point);
    }

    public void UpdateSkinnedMesh()
    {
        meshIndex = (meshIndex + 1) % skinnedMeshes.Count;
        outfits.outfitContainer.SetCurrentOutfit(skinnedMeshes[meshIndex]);
    }

    /// <summary>The first of its hands that fits a thing.</summary>
    public PropHoldPoint? GetHoldPointForProp(BaseProp prop) => prop.AttachPoints.OfType<PropHoldPoint>().FirstOrDefault(holdPoints.Contains);

    // Waits for its first user.
    public void TriggerArriveCelebration(Transform celebrationTarget)
    {
        SetTemporaryObjectOfInterest(celebrationTarget, celebrationLook, overrideCurrent: true);
        WhenIdle(() => TrySetState(Dice.Value < .5f ? new CelebratingState(new IdleState(), null, null) : new WavingState(new IdleState(), null, null)));
    }

    /// <summary>Everything in its hands goes to its place.</summary>
    public void ReleaseProps()
    {
        foreach (var prop in holdPoints.Select(hand => hand.Attached).OfType<BaseProp>().ToArray()) prop.Release();
    }

    /// <summary>Goes somewhere past everybody who stands around: nobody with full hands is pushed aside.</summary>
    public IEnumerator PastTheOthers(ISeekStateBuilder way)
    {
        ShouldIgnoreCollision = true;
        try
        {
            yield return way;
        }
        finally
        {
            ShouldIgnoreCollision = false;
        }
    }

    /// <summary>Back to its place, unless it has something better to do.</summary>
    public IEnumerator GoHome()
    {
        isWhereChildPutIt = false;
        yield return Wait.Until(() => IsIdle);
        yield return PastTheOthers(this.SeekWithBuilder(home).SetStoppingDistance(.1f));
        yield return this.TurnToWithBuilder(Camera.Main);
    }

    /// <summary>Also with luggage in both hands: whoever has carried the last thing is the proudest.</summary>
    public override bool Celebrate(Action? doOnComplete = null, Action? doAlways = null) =>
        IsHoldingTwoHandedProp ? TrySetState(new CelebratingHoldingState(new IdleState(), doOnComplete, doAlways)) : base.Celebrate(doOnComplete, doAlways);

    public bool Dance() => TrySetState(new SetUpCampDanceState());

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        JumpingState => !IsDragging,
        SetUpCampDanceState => !IsHoldingTwoHandedProp && !IsAttached && !IsDragging && !IsInAir,
        CelebratingHoldingState => IsIdle && !IsAttached && !IsDragging,
        // Whoever sleeps in the tent takes part in nothing.
        _ => Transform.IsActive && base.CanEnterState(state),
    };

    protected override void AddPropHolderComponents()
    {
        base.AddPropHolderComponents();
        propHolderFactory.AddPropHolderComponent(new SetUpCampCameraHolder());
    }

    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(draggingPlane with { Z = layer });

    /// <summary>Nobody stands there, before it or behind it.</summary>
    private bool IsHomeFree => !Scene.FindAll<SetUpCampTottle>()
        .Exists(other => other != this && MathF.Abs(other.Transform.Position.X - home.Position.X) < roomAtHome);

    private void HandleItemTaken(IAttachable item, AttachPoint hand) => Sounds.Play(SFX.emb_brick_click, Transform);
}
