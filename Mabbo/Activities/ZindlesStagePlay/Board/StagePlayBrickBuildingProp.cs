namespace Mabbo.ZindlesStagePlay;

/// <summary>A brick or a toy of the stage. It can be put back into the chest.</summary>
public class StagePlayBrickBuildingProp : BrickBuildingProp
{
    /// <summary>Belongs to something that stands there from the beginning: nothing moves it before the child does.</summary>
    public bool isStarterBuild;

    protected StagePlayDragPlanes dragPlanes;

    public Plane BaseDragPlane => dragPlanes.BaseDragPlane;

    protected override void Awake()
    {
        base.Awake();
        dragPlanes = new(Get<StagePlayReturnable>(), DraggingPlane);
    }

    public override void Initialize()
    {
        if (!isStarterBuild) base.Initialize();
    }

    /// <summary>
    /// Toys stay on their feet, or they would lie across whoever stands there. Bricks fall over to the sides only: turned towards the hall, they
    /// would lean through others and through the closed curtain.
    /// </summary>
    public override void AddRigidbody()
    {
        base.AddRigidbody();
        rBody!.Freeze = Freeze.Z | (Get<StagePlayGetsUp>() != null ? Freeze.Rotation : Freeze.RotationX | Freeze.RotationY);
    }

    protected virtual Plane GetModifiedDragPlane() => dragPlanes.GetModifiedDragPlane();

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        dragPlanes.Begin(this, GetModifiedDragPlane());
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        DraggingPlane = dragPlanes.Current;
        base.HandleDragUpdate(finger);
    }

    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among) =>
        dragPlanes.IsOverChest(finger) ? null : base.FindPlace(finger, target, among);

    protected override void HandleLettingGo(Finger finger)
    {
        if (dragPlanes.IsFromChest) toss.Forget();
        // Toys lie anywhere; a brick that finds no studs would only tumble about before him.
        if (!IsAttached && !toss.IsTossed && Get<StagePlayGetsUp>() == null)
            ((StagePlayBrickBuildingController)buildComponent.BuildingController).LoosenWhoeverStandsIn(buildComponent);
        base.HandleLettingGo(finger);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        // It may have been put away this moment.
        if (!this.Exists()) return;
        dragPlanes.End(this);
        base.HandleDragEnd(finger);
    }

    public override void SpawnTossAwayParticles()
    {
        this.PlayFlickOff();
        base.SpawnTossAwayParticles();
    }
}

/// <summary>Stays behind the chest, however low it is dragged.</summary>
public class StagePlayBehindUIBrickBuildingProp : StagePlayBrickBuildingProp
{
    protected override Plane GetModifiedDragPlane() => BaseDragPlane;
}

/// <summary>The same for what figures can hold.</summary>
public class StagePlayBrickBuildingHeldProp : BrickBuildingHeldProp
{
    private AttachPoint? handUnderFinger;

    protected StagePlayDragPlanes dragPlanes;

    public Plane BaseDragPlane => dragPlanes.BaseDragPlane;

    protected override void Awake()
    {
        base.Awake();
        dragPlanes = new(Get<StagePlayReturnable>(), DraggingPlane);
    }

    protected virtual Plane GetModifiedDragPlane() => dragPlanes.GetModifiedDragPlane();

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        dragPlanes.Begin(this, GetModifiedDragPlane());
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        DraggingPlane = dragPlanes.Current;
        handUnderFinger = this.FindSomebodyUnder(finger);
        base.HandleDragUpdate(finger);
    }

    /// <summary>Held against somebody, it is meant for him, though its foot may hang over the boards.</summary>
    protected override IReadOnlyList<AttachPoint> PlacesForFinger => handUnderFinger is { } hand ? [hand, .. this.FindOtherHands(hand)] : attachPoints;

    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among) =>
        dragPlanes.IsOverChest(finger) ? null : base.FindPlace(finger, target, among);

    protected override void HandleLettingGo(Finger finger)
    {
        if (dragPlanes.IsFromChest) toss.Forget();
        base.HandleLettingGo(finger);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        // It may have been put away this moment.
        if (!this.Exists()) return;
        dragPlanes.End(this);
        base.HandleDragEnd(finger);
    }

    public override void SpawnTossAwayParticles()
    {
        this.PlayFlickOff();
        base.SpawnTossAwayParticles();
    }
}

internal static class StagePropWords
{
    /// <summary>The hand or the feet that a child means when it holds something against a figure; before the mixer or the oven it means those.</summary>
    internal static AttachPoint? FindSomebodyUnder(this BaseProp prop, Finger finger) => finger.FindPlaceFor(
        finger.PlaceOn(prop.DraggingPlane, Vector3.Zero, before: prop.Transform.Position),
        [.. prop.AttachPoints.Where(point => point is PropHoldPoint or PropWearablePoint ? !HasOtherBalloon(point, prop) : IsMadeFor(point, prop))]);

    private static bool IsMadeFor(AttachPoint point, BaseProp prop) => point is StagePlayBowlAttachPoint or StagePlayOvenAttachPoint && point.CanAttach(prop);

    /// <summary>Whoever has that one full takes it with another of his hands.</summary>
    internal static IEnumerable<AttachPoint> FindOtherHands(this BaseProp prop, AttachPoint hand) =>
        prop.AttachPoints.Where(point => point is PropHoldPoint && point != hand && !HasOtherBalloon(point, prop)
            && point.InParents<MabboTottle>() == hand.InParents<MabboTottle>());

    /// <summary>Two balloons lift more than one: the second one is for the other hand.</summary>
    private static bool HasOtherBalloon(AttachPoint hand, BaseProp prop) =>
        prop is StagePlayBalloon && hand.Attached is StagePlayBalloon && !hand.IsOccupiedBy(prop);

    /// <summary>Heard only where it is seen too.</summary>
    internal static void PlayFlickOff(this BrickBuildingProp prop)
    {
        if (prop.disapperTrail != null && prop.disapperParticleSystem != null) Sounds.Play(SFX.tqz_flickoff_items, prop);
    }
}
