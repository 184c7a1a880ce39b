using Mabbo.AI;
using Mabbo.Touchables;
using Mabbo.Touchables.Decorators;
using static Mabbo.BuildComponent;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>The door of the greenhouse. Whoever stands in it hops off when the child takes it away.</summary>
public class BuildAGreenhouseDoorProp : BuildAGreenhouseStackableProp
{
    private const float hopHeight = 1.2f, post = .55f, lintel = .5f, threshold = .12f;

    private static readonly OpeningBrick brick = new("Greenhouse door", threshold, Palette.White, Palette.Teal);

    public static readonly Template<BuildAGreenhouseDoorProp> Template =
        brick.As<BuildAGreenhouseDoorProp, BuildAGreenhouseDoorComponent>((prop, parts, hinge, _, back) =>
    {
        back.Enabled = false;
        var strategy = parts.With<BuildAGreenhouseDoorTapStrategy>();
        parts.With<RotateOpenClosedTapDecorator>(swing => (swing.target, swing.openRotation) = (hinge, OpeningBrick.openRotation.Y));
        var doorway = strategy.doorAttachPoint = parts.Add<BuildAGreenhouseDoorTottleAttachPoint>("Doorway", new(0, threshold, .1f), yaw: 180);
        doorway.doorStrategyTouchable = StrategyTouchable.ForTaps(parts, strategy);

        var component = prop.Transform.Get<BuildAGreenhouseBuildComponentProp>()!;
        component.attachPointVariations.First(places => places.BaseTypeID == BaseType.Tottle).BuildAttachPoints.Add(doorway);
        prop.Transform.Get<AdditionalAttachPointVariations>()!.AdditionAttachPoints.Clear();
        prop.Complete(parts, BuildAGreenhouseSceneController.DOOR_BRICK_ID, component.polygonCollider2D.Max(corner => corner.Y));
        component.polygonCollider2D = WithDoorway(component.polygonCollider2D);
        prop.Leaf = hinge.AllInChildren<Collider>()[0];
        prop.Leaf.Transform.Add<BuildAGreenhouseDoorLeaf>();
    });

    public static readonly Snapshot Portrait = BuildingBrick.PortraitOf("GrandpaHobbinsGarden/Greenhouse/Door", () => Template, GreenhousePiece.PICTURE_SIZE);

    public Collider Leaf { get; private set; }

    /// <summary>Not on whoever stands in it, or is about to.</summary>
    public void Shut()
    {
        if (Get<BuildAGreenhouseDoorTapStrategy>() is { IsOpen: true, doorAttachPoint.IsAvailable: true } strategy)
            strategy.doorAttachPoint.doorStrategyTouchable.GetTopTapStrategy().Execute();
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        if (buildComponent.DoorwayPoint?.Attached is BrickBuildingTottle somebody) somebody.KickOff(hopHeight);
        base.HandleDetachedFromPoint(point);
    }

    /// <summary>Somebody has room in it.</summary>
    private static Vector2[] WithDoorway(Vector2[] box)
    {
        float half = box.Max(corner => corner.X), height = box.Max(corner => corner.Y), hole = half - post, top = height - lintel;
        return [new(-half, 0), new(-hole, 0), new(-hole, top), new(hole, top), new(hole, 0), new(half, 0), new(half, height), new(-half, height)];
    }
}

/// <summary>Its building side: whoever stood on the plate below it would vanish behind the door, and never hop out.</summary>
public class BuildAGreenhouseDoorComponent : BuildAGreenhouseBuildComponentProp
{
    /// <summary>In its doorway there is a leaf.</summary>
    protected override IEnumerable<Vector2> Silhouette => LocalOutline.Where(corner => MathF.Abs(corner.X) >= LocalOutline.Max(other => other.X));

    /// <summary>Whoever stands there already makes room for it.</summary>
    protected override void UpdateAttach(AttachPoint? point)
    {
        base.UpdateAttach(point);
        foreach (var figure in brickBuildingController.PermenentTottles)
            if (!figure.IsDragging && figure.Attachable.AttachPoint is BuildAttachPoint place && Covers(place)) figure.SuckUp();
    }

    public override bool Covers(BuildAttachPoint place)
    {
        var at = place.Transform.Position.XY() + justAbove - Transform.Position.XY();
        return place != this.DoorwayPoint && at.Y > 0 && at.Y < LocalOutline.Max(corner => corner.Y) && MathF.Abs(at.X) < LocalOutline.Max(corner => corner.X);
    }
}

/// <summary>Where it opens, whatever lies before the house hops aside: it would stick out of that. What is built there stays.</summary>
public class BuildAGreenhouseDoorLeaf : Component
{
    protected override bool MovesItsThing => false;

    protected override void HandleTriggerStay(Collider other)
    {
        // In flight it leaves everything where it is.
        if (this.InParents<BuildAGreenhouseDoorProp>() is { IsAttached: false, RBody: { IsKinematic: true } }) return;
        if (!other.IsTrigger && other.InParents<BuildAGreenhouseStackableProp>() is { RBody: { IsKinematic: false }, IsJoined: false } lying)
            lying.HopAside(isStuck: true);
    }
}

internal static class Doorways
{
    extension(BuildComponent brick)
    {
        /// <summary>Where a figure stands in a brick, or else on top of it.</summary>
        public BuildAttachPoint? DoorwayPoint =>
            brick.AttachPointVariations.FirstOrDefault(places => places.BaseTypeID == BaseType.Tottle)?.BuildAttachPoints.LastOrDefault();
    }
}
