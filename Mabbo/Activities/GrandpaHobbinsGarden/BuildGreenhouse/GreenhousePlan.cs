namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>
/// The house on the sign, laid over what stands on the plate. The builders read in it where a brick belongs, so that all they throw gets the house on.
/// The house before makes way for it, and what the child has built itself hops aside.
/// </summary>
public sealed class GreenhousePlan(ChallengeBrickBuildingController board)
{
    private const float samePlace = .1f, nearPlace = 1.5f, halfStud = .6f;

    private readonly record struct Part(string BrickID, Vector2 Place);

    private readonly HashSet<BuildComponent> formerHouses = [];

    /// <summary>It looks like the one on the sign, whatever stands beside it.</summary>
    public bool IsHouseStanding => Missing().Count == 0;

    /// <summary>The house belongs to everybody: its bricks may be used up for the next one. What the child has added is its own.</summary>
    public void ReleaseFinishedHouse()
    {
        var house = House(board.CurrentBuild);
        formerHouses.UnionWith(board.AnchoredBricks.Where(brick => house.Exists(part => Stands(part, brick))));
    }

    /// <summary>What the house needs next and nobody has at hand.</summary>
    public ITemplate<BrickBuildingProp>? FindLacking()
    {
        var atHand = board.LooseBricks.Where(brick => !brick.IsAttached).Select(IdOf);
        var lacking = Missing().Select(part => part.BrickID).Except(atHand).ToHashSet();
        return GreenhouseModels.All[board.UpcomingBuild].Bricks.Select(part => part.Brick).FirstOrDefault(brick => lacking.Contains(IdOf(brick)));
    }

    /// <summary>The house needs it, now or later.</summary>
    public bool Lacks(BuildComponent brick) => Missing().Exists(part => part.BrickID == IdOf(brick));

    /// <summary>It can be put to its place in the house now.</summary>
    public bool IsWanted(BuildComponent brick) => FindPlace(brick) != null;

    /// <summary>It can be put there, and all that is built stays as it is.</summary>
    public bool FitsIn(BuildComponent brick) =>
        FindPlace(brick) is { } place && Array.TrueForAll(InTheWay(brick, place), other => other is BuildComponentTottle) && Remains().Length == 0;

    /// <summary>A large roof is over its place also when it is held as high as the small one that still stands there.</summary>
    /// <param name="wanted">Where the finger has let go of it.</param>
    public bool IsNearPlaceOf(BuildComponent brick, Vector3 wanted) => FindPlace(brick) is { } place
        && Vector2.Distance(place.Transform.Position.XY(), wanted.XY()) < MathF.Max(nearPlace, HalfWidthOf(brick));

    /// <summary>Sends off what stands where this brick belongs, and finds its place.</summary>
    public BuildAttachPoint? MakeWayFor(BuildComponent brick)
    {
        if (FindPlace(brick) is not { } place) return null;
        // A roof that the child has pulled a little aside still stands on the house before, but stays. A door takes that house along.
        BuildComponent[] leaving = [.. InTheWay(brick, place).Union(Remains()).Where(other => other != brick || other is BuildAGreenhouseDoorComponent)];
        // Whoever stands there, or on what goes, hops down first: he would fall into the house.
        foreach (var figure in board.PermenentTottles)
            if (!figure.IsDragging && Array.Exists(leaving, other => figure.Transform.IsBelow(other.Transform))) figure.SuckUp();
        // What the child has built, there or on the house before, is not lost with it.
        foreach (var own in board.AnchoredBricks.Where(own => HopsDown(own) && Array.Exists(leaving, other => own.Transform.IsBelow(other.Transform))).ToList())
            if (own.IsAnchored) own.Get<BuildAGreenhouseStackableProp>()!.HopDown(Holds);
        var home = SendOff([.. leaving.Where(formerHouses.Contains)]);
        // It may have hopped down with that, or the house has hopped there itself.
        return home == place ? null : FindPlace(brick);
    }

    /// <summary>
    /// The child may have moved the house to where the next one has no room: it hops back, with all of it that this one takes over. The rest is gone.
    /// </summary>
    /// <returns>The new place of the house.</returns>
    private BuildAttachPoint? SendOff(List<BuildComponent> former)
    {
        var door = former.OfType<BuildAGreenhouseDoorComponent>().FirstOrDefault();
        var home = door == null ? null : FindPlace(door);
        if (home != null)
        {
            var (way, house) = ((home.Transform.Position - door!.Transform.Position).XY(), House());
            former.RemoveAll(brick => house.Exists(part => Stands(part, brick, way)));
        }
        foreach (var brick in former) brick.ReturnToCloud();
        if (home != null) door!.Get<BuildAGreenhouseStackableProp>()!.HopOver(home);
        return home;
    }

    /// <summary>A part of the house that needs nothing else to stand on.</summary>
    private bool Holds(BuildComponent brick)
    {
        var house = House();
        List<BuildComponent> parts = [.. board.AnchoredBricks.Where(other => formerHouses.Contains(other) || house.Exists(part => Stands(part, other)))];
        return parts.Remove(brick) && IsHeld(brick, brick.Transform, parts);
    }

    /// <summary>What rides on this brick and would stand wrong with it there hops down: it would pass for the beginning of another house.</summary>
    public void Unload(BuildComponent brick, BuildAttachPoint place)
    {
        var way = (place.Transform.Position - brick.Transform.Position).XY();
        var house = House();
        foreach (var rider in brick.ModuleBricks.Where(rider => !house.Exists(part => Stands(part, rider, way))).ToArray())
            if (rider.ParentModuleBrick == brick) rider.Get<BuildAGreenhouseStackableProp>()?.HopDown();
    }

    private BuildAttachPoint? FindPlace(BuildComponent brick)
    {
        if (brick.Get<IChallengeBrick>() is not { } part) return null;
        var wanted = Missing().Where(missing => missing.BrickID == part.BrickID).Select(missing => missing.Place).ToList();
        if (wanted.Count == 0) return null;
        List<BuildComponent> standing = [.. board.AnchoredBricks.Except(Remains())];
        return PlacesOn(standing, brick.BaseTypeID)
            .Where(point => wanted.Exists(place => IsSame(place, point.Transform.Position.XY())) && IsHeld(brick, point.Transform, standing)
                && InTheWay(brick, point).All(MakesWay))
            .MinBy(point => Vector3.DistanceSquared(point.Transform.Position, brick.Transform.Position));
    }

    /// <summary>Not only at one end: a roof without the door below it would hang in the air.</summary>
    private static bool IsHeld(BuildComponent brick, Transform place, IEnumerable<BuildComponent> below)
    {
        float half = HalfWidthOf(brick);
        var studs = PlacesOn(below, BuildComponent.BaseType.One).Select(stud => (stud.Transform.Position - place.Position).XY())
            .Where(way => MathF.Abs(way.Y) < samePlace && MathF.Abs(way.X) < half).Select(way => way.X).ToList();
        return studs.Exists(x => x < halfStud) && studs.Exists(x => x > -halfStud);
    }

    private static IEnumerable<BuildAttachPoint> PlacesOn(IEnumerable<BuildComponent> bricks, BuildComponent.BaseType foot) =>
        bricks.SelectMany(brick => brick.AttachPointVariations).Where(places => places.BaseTypeID == foot).SelectMany(places => places.BuildAttachPoints);

    private bool MakesWay(BuildComponent other) => other is BuildComponentTottle || formerHouses.Contains(other) || HopsDown(other);

    /// <summary>It is the child's, and nothing of it in its hand.</summary>
    private bool HopsDown(BuildComponent other) => !formerHouses.Contains(other) && other.Get<BuildAGreenhouseStackableProp>() != null
        && !other.AllInChildren<BuildComponentProp>().Exists(part => part.IsDragging);

    private BuildComponent[] InTheWay(BuildComponent brick, BuildAttachPoint place)
    {
        var outline = brick.GetCollisionWorldOutline(place);
        return [.. board.AnchoredBricks.Where(other => other != brick && !brick.ModuleBricks.Contains(other) && GeometryClasses.DoOutlinesCollide(outline, other.WorldOutline))];
    }

    /// <summary>What the new house does not take over from the one before. Left beside it, it would hide what the sign shows.</summary>
    private BuildComponent[] Remains()
    {
        var house = House();
        return [.. board.AnchoredBricks.Where(brick => formerHouses.Contains(brick) && !house.Exists(part => Stands(part, brick)))];
    }

    private List<Part> Missing() => MissingOf(House());
    private List<Part> MissingOf(List<Part> house) => house.FindAll(part => !board.AnchoredBricks.Any(brick => Stands(part, brick)));

    /// <summary>If the child has moved the door, the house moves with it, as far as the plate reaches.</summary>
    private List<Part> House() => House(board.UpcomingBuild);

    private List<Part> House(int build)
    {
        var origin = board.BasePlates[0].Transform.Position.XY() + new Vector2(0, Bricks.Plate);
        var bricks = GreenhouseModels.All[build].Bricks;
        Part[] house = [.. bricks.Select(part => new Part(IdOf(part.Brick), origin + new Vector2(part.X, part.Row * Bricks.Height)))];
        return house.SelectMany(part => board.AnchoredBricks.Select(brick => brick.Transform.Position.XY() - part.Place))
            .Where(shift => MathF.Abs(shift.Y) < samePlace).Select(shift => shift.X).Distinct().Where(HasGround).Prepend(0).Select(HouseAt).MinBy(moved => MissingOf(moved).Count)!;

        bool HasGround(float shift) => bricks.Where(part => part.Row == 0).All(part => part.Brick.Sample.Get<BuildComponent>()! is var brick
            && PlacesOn(board.BasePlates, brick.BaseTypeID).Any(place => IsSame(place.Transform.Position.XY(), origin + new Vector2(part.X + shift, 0))
                && IsHeld(brick, place.Transform, board.BasePlates)));

        List<Part> HouseAt(float shift) => [.. house.Select(part => part with { Place = part.Place + new Vector2(shift, 0) })];
    }

    /// <param name="way">It is about to be moved by that.</param>
    private static bool Stands(Part part, BuildComponent brick, Vector2 way = default) =>
        IdOf(brick) == part.BrickID && IsSame(brick.Transform.Position.XY() + way, part.Place);
    private static float HalfWidthOf(BuildComponent brick) => brick.polygonCollider2D.Max(corner => corner.X);
    private static string IdOf(BuildComponent brick) => brick.Get<IChallengeBrick>()?.BrickID ?? "";
    private static string IdOf(ITemplate<BrickBuildingProp> brick) => brick.Sample.Get<IChallengeBrick>()!.BrickID;
    private static bool IsSame(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < samePlace * samePlace;
}
