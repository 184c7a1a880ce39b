using Mabbo.AI;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A brick that can be carried in a tower on somebody's head, and thrown.</summary>
public class BuildAGreenhouseStackableProp : BrickBuildingHeldProp, IStackableProp
{
    private const float slowness = 2, enoughWay = .01f, hopHeight = 2, hopTime = .5f, farthestHop = 4, beforeDoor = 3, farOut = .5f;
    private const float girth = 1.2f, doorway = 1.1f, openLeaf = 1.7f;
    private const int places = 48;

    /// <summary>On its top.</summary>
    public AttachPoint stackPoint;

    /// <summary>On the lawn everybody walks around it.</summary>
    public WalkObstacle footprint;

    /// <summary>Where a brick belongs.</summary>
    public GreenhousePlan plan;

    private Vector3? landsAt;
    private float? hoppedTo;

    /// <summary>It is about to come down on the lawn.</summary>
    public event Action<BuildComponent>? OnNeedsLawn;

    BaseProp IStackableProp.Prop => this;
    AttachPoint IStackableProp.StackPoint => stackPoint;
    Routine? IStackableProp.WobbleHandle { get; set; }

    /// <summary>A plain brick of this kind.</summary>
    public static Template<BuildAGreenhouseStackableProp> Of(BuildingBrick brick) =>
        brick.As<BuildAGreenhouseStackableProp, BuildAGreenhouseBuildComponentProp>((prop, parts) => prop.Complete(parts, brick.Name, brick.Shape.Height));

    internal void Complete(Parts parts, string brickID, float height)
    {
        Transform.Get<BuildAGreenhouseBuildComponentProp>()!.brickID = brickID;
        stackPoint = parts.Add<AttachPoint>("Top", new(0, height, 0));
        var outline = Transform.Get<BuildAGreenhouseBuildComponentProp>()!.polygonCollider2D;
        footprint = parts.Add<WalkObstacle>("Footprint").With(print => print.size = new(2 * outline.Max(corner => corner.X), BuildingBrick.DEPTH));
    }

    protected override void LateUpdate()
    {
        base.LateUpdate();
        footprint.Enabled = !IsAttached && !IsDragging;
    }

    /// <summary>Off the tower and into the play: from now on it is a brick like all others.</summary>
    public void DropFully()
    {
        IsTouchable = true;
        buildComponent.Enabled = true;
        Transform.Rotation = DragRotation;
        Drop();
        AddDropForce();
        LandUpright();
    }

    /// <summary>Off the house, where something else belongs, and aside onto the lawn with all that stands on it: the child still has it.</summary>
    /// <param name="stays">What has something else to stand on.</param>
    public void HopDown(Predicate<BuildComponent>? stays = null)
    {
        buildComponent.TakeRidersAlong(stays);
        Detach();
        HopTo(FreePlace(), whenDown: MakeRoom);
    }

    /// <summary>To another place in the house, with all that stands on it.</summary>
    public void HopOver(BuildAttachPoint home)
    {
        buildComponent.TakeRidersAlong();
        Detach();
        HopTo(home.Transform.Position, home: home);
    }

    public void HopOutOfTheEarth() => FindPlace(hopHeight);
    public void FallOutOfTheCloud() => FindPlace(height: 0);

    /// <summary>
    /// What the house will need waits on the lawn, where all of it is in the picture; anything else stands on studs, as long as some are free.
    /// </summary>
    private void FindPlace(float height)
    {
        if (plan.Lacks(buildComponent))
        {
            HopOntoLawn();
            return;
        }
        // The hole is nearer to the child: a brick that came down there would hide who stands behind it.
        Transform.Position = Transform.Position with { Z = MathF.Max(Transform.Position.Z, LawnDepth) };
        buildComponent.StartRoutine(Land(whenFull: HopOntoLawn));

        void HopOntoLawn()
        {
            OnNeedsLawn?.Invoke(buildComponent);
            HopTo(FreePlace(), height, whenDown: MakeRoom);
        }
    }

    private void HopTo(Vector3 place, float height = hopHeight, BuildAttachPoint? home = null, Action? whenDown = null)
    {
        PickUp();
        IsTouchable = false;
        landsAt = place;
        hoppedTo = place.X;
        if (home == null) ShutDoorsBelow(place);
        var makeSolid = PassThroughAll(this);
        // On even ground it gets far away little by little: one can follow it with one's eyes.
        var way = place - Transform.Position;
        int hops = MathF.Abs(way.Y) > Bricks.Height ? 1 : Math.Max(1, (int)MathF.Ceiling(MathF.Abs(way.X) / farthestHop));
        this.JumpTo(place, height, hops, hopTime * hops).OnKill(() =>
        {
            if (!this.Exists()) return;
            makeSolid();
            IsTouchable = true;
            landsAt = null;
            if (home != null) AttachToPoint(home);
            // Meanwhile the child has built something there.
            if (home != null && !IsAttached) HopDown();
            else Drop();
            LandUpright();
            whenDown?.Invoke();
        });
    }

    /// <summary>In flight a brick leaves what lies on it or in its way where it is.</summary>
    /// <returns>Makes it solid again.</returns>
    public static Action PassThroughAll(BrickBuildingProp brick)
    {
        var solid = brick.AllInChildren<Collider>().Where(part => !part.IsTrigger).ToList();
        solid.ForEach(part => part.IsTrigger = true);
        return () => solid.ForEach(part => part.IsTrigger = false);
    }

    /// <summary>Somebody is about to hop into this door: whatever lies before it hops aside, but nothing that is built there.</summary>
    public void ClearTheView(Transform door)
    {
        if (!IsJoined && MathF.Abs(Transform.Position.X - door.Position.X) < beforeDoor) HopAside();
    }

    /// <summary>The child wants to see what has just been built: what hides a good part of it hops aside.</summary>
    public void ClearTheView(Bounds built)
    {
        const float goodPart = .3f;
        var (here, half) = (buildComponent.visibilityRenderer!.Bounds, built.Size.X / 2);
        var seen = Utils.InSightLine(built.Middle, here.Least.Z);
        float hidden = MathF.Min(here.Most.X, seen.X + half) - MathF.Max(here.Least.X, seen.X - half);
        if (!IsJoined && hidden > goodPart * built.Size.X && seen.Y < here.Most.Y) HopAside();
    }

    /// <summary>Where it has most room already, it stays.</summary>
    /// <param name="isStuck">
    /// If it has been pushed out of the only place that is left, it would hop there again and again. Out of the picture, it flies on top of something.
    /// </param>
    public void HopAside(bool isStuck = false)
    {
        if (IsAttached || IsDragging || !IsTouchable) return;
        var free = FreePlace();
        if (MathF.Abs(free.X - Transform.Position.X) <= enoughWay) return;
        if (!isStuck || free.X != hoppedTo) HopTo(free);
        else if (MathF.Abs(Utils.InsidePicture(Transform, Transform.Position).X - Transform.Position.X) > farOut) buildComponent.StartRoutine(Land());
    }

    /// <summary>A single one would hide what lies behind it. What is built stays where the child has let it go.</summary>
    protected override void HopForward()
    {
        if (buildComponent.ModuleBricks.Count > 0) base.HopForward();
        else HopAside(isStuck: true);
    }

    /// <summary>The nearest one before the house where it lies on nothing and hides neither the house nor a builder, who would step aside.</summary>
    private Vector3 FreePlace()
    {
        // Builders step aside, but one brick that hops away may drive off the next.
        const float onBricks = 8, beforeDoor = 2, beforeHouse = 3, beforeSomebody = 1;
        var board = buildComponent.BuildingController;
        var here = Transform.Position with { Y = board.Transform.Position.Y, Z = LawnDepth };
        var front = here.Add(z: -BuildingBrick.DEPTH / 2f);
        float least = buildComponent.polygonCollider2D.Min(corner => corner.X), most = buildComponent.polygonCollider2D.Max(corner => corner.X);
        float left = Utils.ScreenLeftPosition(Camera.Main, front).X - least, right = Utils.ScreenRightPosition(Camera.Main, front).X - most;
        // The child may open it there.
        if (buildComponent is BuildAGreenhouseDoorComponent) least -= openLeaf;
        (float Least, float Most, float Weight)[] taken =
        [
            .. board.PermenentTottles.Select(figure => figure.Get<BrickBuildingTottle>()!.RoomNeededAt).Select(x => (x - girth, x + girth, beforeSomebody)),
            .. board.AnchoredBricks.OfType<BuildAGreenhouseDoorComponent>().Select(door => door.Transform.Position.X)
                .Select(x => (x - doorway - openLeaf, x + doorway, beforeDoor)),
            .. board.AnchoredBricks.OfType<BuildAGreenhouseBuildComponentProp>().Where(brick => brick is not BuildAGreenhouseDoorComponent)
                .Select(brick => brick.visibilityRenderer!.Bounds).Select(box => (box.Least.X, box.Most.X, beforeHouse)),
            .. board.LooseBricks.Where(brick => brick != buildComponent && brick is not BuildComponentTottle && !brick.IsAttached)
                .Select(brick => (Box: brick.visibilityRenderer!.Bounds, Way: brick.Get<BuildAGreenhouseStackableProp>()?.WayToLanding ?? 0))
                .Select(brick => (brick.Box.Least.X + brick.Way, brick.Box.Most.X + brick.Way, onBricks)),
        ];
        return here with { X = Enumerable.Range(0, places + 1).Select(i => Motion.Lerp(left, right, (float)i / places)).MinBy(x => (Fault(x), MathF.Abs(x - here.X))) };

        float Fault(float x) => taken.Sum(other => other.Weight * MathF.Max(0, MathF.Min(x + most, other.Most) - MathF.Max(x + least, other.Least)));
    }

    /// <summary>In flight it already takes up the place where it will come down.</summary>
    private float WayToLanding => landsAt is { } place ? place.X - Transform.Position.X : 0;

    private float LawnDepth => DraggingPlane.D - BuildingBrick.DEPTH - Bricks.Plate;

    private Vector3 BeforeHouse => IsBeforeHouse ? Transform.Position : Transform.Position - Vector3.UnitZ * (BuildingBrick.DEPTH + Bricks.Plate);
    private bool IsBeforeHouse => Transform.Position.Z <= DraggingPlane.D - BuildingBrick.DEPTH;

    // A roof would stay on its tip.
    protected override bool StaysUpright => true;

    public override void LandUpright()
    {
        base.LandUpright();
        if (rBody != null) rBody.Drag = slowness;
    }

    /// <summary>Flowers carry nothing.</summary>
    protected override bool HopsOff(Bounds foot)
    {
        if (!IsHeldBy(IsPlant, foot)) return false;
        OnNeedsLawn?.Invoke(buildComponent);
        if (FreePlace() is var free && MathF.Abs(free.X - Transform.Position.X) <= enoughWay) return false;
        HopTo(free, whenDown: MakeRoom);
        return true;
    }

    private static bool IsPlant(IPart other) => other.Transform.InParents<BuildComponentProp>() is { AttachPointVariations.Count: 0 };

    // Rolling towards the viewer it would hide the house, and draw the builders after it. Held at its depth, it can tip over only sideways:
    // leaning forwards it would stay on its edge.
    public override void AddRigidbody()
    {
        base.AddRigidbody();
        (rBody!.Freeze, rBody.Drag) = (Freeze.Z | Freeze.RotationX | Freeze.RotationY, 0);
    }

    /// <summary>Over its place in the house, or a little beside it, it is home, whatever the child has put there before.</summary>
    protected override void HandleLettingGo(Finger finger)
    {
        base.HandleLettingGo(finger);
        // A quick finger is ahead of it.
        var wanted = finger.PlaceOn(DraggingPlane, dragOffset, before: Transform.Position);
        if (plan.IsNearPlaceOf(buildComponent, wanted)) AttachToPoint(plan.MakeWayFor(buildComponent));
    }

    /// <summary>What the child lets go over the house falls onto it. Beside the house it lies before it, where the builders find it.</summary>
    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        hoppedTo = null;
        if (IsAttached || IsAboveHouse && !toss.IsTossed) return;
        Transform.Position = BeforeHouse;
        MakeRoom();
    }

    /// <summary>Straight below its middle something that is built has room for it.</summary>
    private bool IsAboveHouse => !IsBeforeHouse && attachPoints.OfType<BuildAttachPoint>().Any(place =>
        place.InParents<BuildComponent>() is { } below and not BasePlate && IsBelow(below.visibilityRenderer!.Bounds, place.Transform.Position)
        && place.IsAvailable && place.CanAttach(this));

    private bool IsBelow(Bounds built, Vector3 place) => place.Y < Transform.Position.Y && MathF.Abs(place.X - Transform.Position.X) < besidePlace
        && Transform.Position.X > built.Least.X && Transform.Position.X < built.Most.X;

    /// <summary>Whatever lies where it comes down hops aside, the two would push each other about. So do flowers below it.</summary>
    private void MakeRoom()
    {
        foreach (var other in buildComponent.BuildingController.LooseBricks.ToArray())
            if (other != buildComponent && other.Get<BuildAGreenhouseStackableProp>() is { } lying && (IsIn(lying) || IsPlant(other) && IsAbove(other)))
                lying.HopAside();
    }

    private bool IsAbove(BuildComponent other) =>
        Transform.Position.Y > other.Transform.Position.Y && IsOver(other.visibilityRenderer!.Bounds, Transform.Position);

    public override void LetGo()
    {
        base.LetGo();
        if (!IsAttached) ShutDoorsBelow(Transform.Position);
    }

    /// <summary>Open, they would stick out through it there.</summary>
    private void ShutDoorsBelow(Vector3 place)
    {
        var board = buildComponent.BuildingController;
        foreach (var door in board.AnchoredBricks.Concat(board.LooseBricks).Select(brick => brick.Get<BuildAGreenhouseDoorProp>()).ToArray())
            if (door != null && door != this && IsOver(door.Leaf.Bounds, place)) door.Shut();
    }

    private bool IsOver(Bounds other, Vector3 place)
    {
        var (here, way) = (buildComponent.visibilityRenderer!.Bounds, place - Transform.Position);
        return SharedRoom(new(here.Least + way, here.Most + way), other) is { X: > 0, Z: > 0 };
    }

    /// <summary>With all that stands on both of them.</summary>
    private bool IsIn(BuildAGreenhouseStackableProp lying) =>
        MathF.Abs(lying.Transform.Position.Z - Transform.Position.Z) < BuildingBrick.DEPTH
        && Module.Any(part => lying.Module.Any(other => GeometryClasses.DoOutlinesCollide([.. part.OutlineAsItLies], [.. other.OutlineAsItLies])));

    private IEnumerable<BuildComponent> Module => buildComponent.ModuleBricks.Where(rider => rider is not BuildComponentTottle).Prepend(buildComponent);
}
