namespace Mabbo;

// Where a brick fits.
public partial class BrickBuildingController
{
    private const float layerSlack = .15f;

    /// <summary>The board has changed: what the child holds may fit elsewhere now.</summary>
    public virtual void UpdateAllBuildComponentAttachPoints()
    {
        foreach (var brick in AllBricks())
            if (brick.Exists() && brick.IsDragging && !brick.IsTakingRiders) SetComponentAttachPoints(brick);
    }

    /// <summary>Tells a brick all places that are made for its foot, whether they are free or not.</summary>
    public virtual void SetComponentAttachPoints(BuildComponent buildComponent)
    {
        if (buildComponent.Get<IAttachPointCollection>() is not { } places) return;
        var type = buildComponent.BaseTypeID;
        float height = buildComponent.HeightToBeSeen;
        var (left, right) = EdgesFor(buildComponent);
        BuildComponent[] candidates =
            [.. anchoredBricks.Where(brick => brick != buildComponent && !buildComponent.ModuleBricks.Contains(brick) && !brick.IsDragging)];

        places.ClearAttachPoints();
        places.AddAttachPoints(candidates.SelectMany(brick => brick.AttachPointVariations).Where(variation => variation.BaseTypeID == type)
            .SelectMany(variation => variation.BuildAttachPoints)
            .Where(point => type == BuildComponent.BaseType.Arch || !Array.Exists(candidates, brick => brick.Covers(point)))
            .Where(point => point.Transform.Position.X > left && point.Transform.Position.X < right)
            .Where(point => !IsBehindCloud(point.Transform.Position.Add(y: height))));
        places.AddAttachPoints(buildComponent.BaseAttachPoints);
        places.AddAttachPoints(candidates.SelectMany(brick => brick.Get<AdditionalAttachPointVariations>()?.AdditionAttachPoints ?? [])
            .Where(variation => variation.BaseTypeID == type).SelectMany(variation => variation.AttachPoints));
        if (buildComponent.TryGetComponent<BrickBuildingHeldProp>(out var held)) places.AddAttachPoints(HandsFor(held));
    }

    /// <summary>Between them one sees all of it, and whoever stands on it.</summary>
    private (float Left, float Right) EdgesFor(BuildComponent brick)
    {
        float here = brick.Transform.Position.X;
        float[] sides = [here, .. brick.GetCollisionWorldOutline(brick.Transform).Select(corner => corner.X),
            .. brick.ModuleBricks.Append(brick).OfType<BuildComponentTottle>().SelectMany(figure => figure.Ears)];
        return (Utils.ScreenLeftPosition(mainCam, Transform).X + here - sides.Min(), Utils.ScreenRightPosition(mainCam, Transform).X + here - sides.Max());
    }

    /// <summary>What reaches up to there would stay hidden.</summary>
    public bool IsBehindCloud(Vector3 top) => cloud is { IsMinimized: false } && !IsBelowCloud(top);
    public bool IsBelowCloud(Vector3 top) => view?.CanShow(top) ?? mainCam.WorldToScreen(top).Y < belowCloud * Screen.Height;

    /// <summary>The hands of all figures on the board that fit a thing.</summary>
    public IEnumerable<PropHoldPoint> HandsFor(BrickBuildingHeldProp held) => AllBricks()
        .Where(brick => brick.BaseTypeID == BuildComponent.BaseType.Tottle)
        .SelectMany(brick => brick.Get<BrickBuildingTottle>()?.PropHoldPointVariations ?? [])
        .Where(variation => variation.PropTypeID == held.PropTypeID).SelectMany(variation => variation.PropHoldPoints);

    /// <summary>The place on which something stands already.</summary>
    public virtual BuildAttachPoint? GetModuleBrickNearestAttachPoint(Vector3 targetPos, IEnumerable<AttachPoint> attachPoints, Camera cam) =>
        DistanceUtils.GetNearestObjectByScreenDistance(targetPos, attachPoints, cam, moduleBricksSnappingDistance) as BuildAttachPoint;

    /// <summary>Whether something would be in the way if a brick, with all that it carries, stood on a place.</summary>
    public virtual bool OutlineCollidesAnchoredBricks(IAttachable a, BuildAttachPoint ap)
    {
        if (!a.TryGetComponent<BuildComponent>(out var brick)) return false;
        brick.UpdatePolymorphWorldOutline();
        var outline = brick.GetCollisionWorldOutline(ap);
        return CollidesAnchoredBricks(brick, outline) || CollidesTower(brick, outline, ap.Transform.Position.Z);
    }

    /// <summary>Whether a brick is held right within others.</summary>
    public bool IsWithinAnchoredBricks(BuildComponent brick)
    {
        brick.UpdatePolymorphWorldOutline();
        return CollidesAnchoredBricks(brick, brick.WorldOutline);
    }

    /// <summary>Whether it is right within something that lies about.</summary>
    public bool IsWithinLooseBricks(BuildComponent brick) =>
        looseBricks.Exists(other => other is BuildComponentProp { IsDragging: false } && !brick.ModuleBricks.Contains(other) && IsStuckIn(other, brick));

    /// <summary>Whether it could stand there without being within what has been built; before an empty plate there is room.</summary>
    public bool HasRoomFor(BuildComponent brick, Vector3 place)
    {
        brick.UpdateWorldOutline();
        var way = (place - brick.Transform.Position).XY();
        return !CollidesAnchoredBricks(brick, brick.WorldOutline.ConvertAll(corner => corner + way), passesPlates: true);
    }

    /// <summary>What lies about within something that has just been built would stay in there: it falls down in front.</summary>
    public virtual void MakeRoomFor(BuildComponent built)
    {
        foreach (var brick in looseBricks.ToArray())
            if (brick.Exists() && brick is { IsAttached: false, IsDragging: false, ParentModuleBrick: null } && IsStuckIn(built, brick))
                brick.Get<BrickBuildingProp>()?.HopForward();
    }

    /// <summary>In a fall it got caught in a floor or a wall, or in something that lies a little behind it, or it was pushed below a brick.</summary>
    public virtual bool IsStuck(BuildComponent brick) =>
        // Whatever is just pushed along sinks into the ground a little, too.
        brick.Transform.Position.Y < Transform.Position.Y - Bricks.Plate
        || anchoredBricks.Exists(built => built is not BuildComponentTottle && !brick.ModuleBricks.Contains(built) && IsStuckIn(built, brick))
        || looseBricks.Exists(other => other is BuildComponentProp { IsAttached: false, IsDragging: false, ParentModuleBrick: null } && IsHalfWithin(other, brick));

    /// <summary>What falls in two layers that share some depth is not pushed apart.</summary>
    private static bool IsHalfWithin(BuildComponent behind, BuildComponent brick) =>
        behind.Transform.Position.Z - brick.Transform.Position.Z > layerSlack
        && brick.visibilityRenderer!.Bounds.Most.Z - behind.visibilityRenderer!.Bounds.Least.Z > layerSlack
        && GeometryClasses.DoOutlinesCollide([.. brick.OutlineAsItLies], [.. behind.OutlineAsItLies]);

    private static bool IsStuckIn(BuildComponent built, BuildComponent brick)
    {
        if (built == brick || MathF.Abs(brick.Transform.Position.Z - built.Transform.Position.Z) >= BuildingBrick.DEPTH / 2f) return false;
        built.UpdateWorldOutline();
        return GeometryClasses.DoOutlinesCollide([.. brick.OutlineAsItLies], built.WorldOutline);
    }

    /// <summary>What stands whole beside the plate is not torn apart. A single brick makes room, and where they tumble, a tower does, too.</summary>
    private bool CollidesTower(BuildComponent brick, List<Vector2> outline, float depth) => looseBricks.Exists(other => other != brick
        && !brick.ModuleBricks.Contains(other) && MathF.Abs(other.Transform.Position.Z - depth) < BuildingBrick.DEPTH / 2f
        && other.Get<BrickBuildingProp>() is { landsUpright: true, IsDragging: false } standing
        && GeometryClasses.DoOutlinesCollide(outline, [.. other.OutlineAsItLies]) && standing.IsJoined);

    private bool CollidesAnchoredBricks(BuildComponent brick, List<Vector2> outline, bool passesPlates = false)
    {
        foreach (var other in anchoredBricks)
            if (other != brick && !(passesPlates && other is BasePlate) && !brick.ModuleBricks.Contains(other)
                && GeometryClasses.DoOutlinesCollide(outline, other.WorldOutline)) return true;
        return false;
    }
}
