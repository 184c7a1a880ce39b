namespace Mabbo;

/// <summary>Where a brick comes down that no hand has placed: on studs that hold it, or else on free ground or on top of what lies there.</summary>
internal sealed class LandingPlaces
{
    /// <param name="Studs">Without any it only lies there.</param>
    public sealed record Landing(Vector3 Place, BuildAttachPoint? Studs = null);

    private sealed record Obstacle(float Left, float Right, float Top, float Depth, bool IsSomebody);

    private const int spots = 24;
    private const float slack = .1f, upright = .98f, almostAll = 1.5f, farOut = 100;
    /// <summary>So many studs aside, or beyond the edge of what is below, are better than one up.</summary>
    private const float studsPerHeight = 2;
    /// <summary>What reaches further beyond the edge of what is below seems to hang in the air.</summary>
    private const float mostOverhang = 1;
    /// <summary>Half as wide as what lies about and is no ground for anything: flowers and ice cream.</summary>
    private const float narrow = 1.2f;
    /// <summary>Between the bricks and those who stand before them.</summary>
    private const float laneDistance = 1.5f;
    /// <summary>So far arms and a tail are seen beside the room that somebody takes.</summary>
    private const float tail = .8f;

    private readonly BrickBuildingController board;
    private readonly BuildComponent brick;
    private readonly Vector3 start;
    private readonly float half, left, right;
    private readonly Obstacle[] obstacles;

    public LandingPlaces(BrickBuildingController board, BuildComponent brick)
    {
        (this.board, this.brick, start) = (board, brick, brick.Transform.Position);
        half = brick.LocalOutline.Select(corner => corner.X).DefaultIfEmpty().Max();
        left = Utils.ScreenLeftPosition(board.MainCam, start).X + half;
        right = Utils.ScreenRightPosition(board.MainCam, start).X - half;
        obstacles = [.. board.AnchoredBricks.Concat(board.LooseBricks).Where(other => !IsCarried(other) && !other.IsDragging && other.LocalOutline.Count > 0)
            .Select(other => new Obstacle(other.OutlineAsItLies.Min(corner => corner.X), other.OutlineAsItLies.Max(corner => corner.X),
                other.OutlineAsItLies.Max(corner => corner.Y), other.Transform.Position.Z, other is BuildComponentTottle))];
    }

    public bool IsOpenBelow => IsOpen(start with { Y = board.Transform.Position.Y });

    /// <summary>It would fall behind a heap of bricks. Whoever stands there steps aside.</summary>
    public bool IsHiddenBelow => TopOf(other => other.Depth < start.Z - BuildingBrick.DEPTH / 2f) > TopBelow + HeightOf(brick) / 2;

    /// <summary>Something taller would stand before almost all of it.</summary>
    public bool IsOutOfSightBelow => start with { Y = TopBelow + HeightOf(brick) } is var top && Array.Exists(obstacles, other => !other.IsSomebody
        && other.Depth < top.Z - BuildingBrick.DEPTH / 2f && SharedWidth(Utils.InSightLine(top, other.Depth), other) > almostAll * half);

    /// <summary>It would stay on top of a tower, behind the cloud.</summary>
    public bool IsTooHighBelow => board.IsBehindCloud(start with { Y = TopBelow + brick.HeightToBeSeen });

    private float TopBelow => TopOf(other => MathF.Abs(other.Depth - start.Z) <= BuildingBrick.DEPTH / 2f);

    /// <summary>What less than half of it would touch neither hides nor holds it.</summary>
    private float TopOf(Func<Obstacle, bool> heap) => obstacles.Where(other => !other.IsSomebody && heap(other)
        && SharedWidth(start with { Y = board.Transform.Position.Y }, other) > half)
        .Select(other => other.Top).DefaultIfEmpty(board.Transform.Position.Y).Max();

    /// <summary>The best place, in sight as long as there is one.</summary>
    /// <param name="way">How far away studs are, if not as for everything else.</param>
    /// <param name="mustBeSeen">Rather nowhere than behind a heap.</param>
    /// <param name="nearby">Rather on a heap or on the ground than far away.</param>
    public Landing? Find(Func<Vector3, float>? way, bool mustBeSeen, bool nearby)
    {
        Landing[] open = [.. Studs(way ?? Way).Concat(Ground().Concat(Heaps()).OrderBy(HiddenWidth).ThenBy(Way).Select(place => new Landing(place)))
            .Where(landing => IsOpen(landing.Place)).OrderBy(landing => nearby ? WayFromHere(landing.Place) : 0)];
        var seen = Array.Find(open, landing => IsInSight(landing.Place) && !IsBehindHeap(landing.Place));
        return seen != null || mustBeSeen ? seen : Array.Find(open, landing => IsInSight(landing.Place)) ?? open.MinBy(landing => landing.Place.Y);
    }

    /// <summary>One would not see all of its middle.</summary>
    private bool IsBehindHeap(Vector3 place) => Array.Exists(obstacles, other => !other.IsSomebody && other.Depth < place.Z - BuildingBrick.DEPTH / 2f
        && Utils.InSightLine(place.Add(y: HeightOf(brick) / 2), other.Depth) is var middle
        && middle.Y < other.Top && middle.X > other.Left - half && middle.X < other.Right + half);

    /// <summary>There it does not seem to hang in the air.</summary>
    private bool IsBroadEnough(BuildAttachPoint place) => Overhang(place) <= mostOverhang;

    private IEnumerable<Landing> Studs(Func<Vector3, float> way) => brick.Get<BaseProp>()!.AttachPoints.OfType<BuildAttachPoint>()
        .Where(place => place.IsAvailable && place.CanAttach(brick.Attachable) && IsBroadEnough(place))
        .OrderBy(place => way(place.Transform.Position) + studsPerHeight * Overhang(place)).Select(place => new Landing(place.Transform.Position, place));

    private IEnumerable<Vector3> Ground() =>
        Enumerable.Range(0, spots).Select(i => start with { X = Motion.Lerp(left, right, i / (spots - 1f)), Y = board.Transform.Position.Y });

    /// <summary>On what somebody carries nothing stays.</summary>
    private IEnumerable<Vector3> Heaps() => board.LooseBricks.Where(other => brick.StaysOnHeaps && !IsCarried(other) && other is not BuildComponentTottle
        && other.LocalOutline.Count > 0 && other.Attachable.AttachPoint is not PropHoldPoint && other.Transform.Up.Y > upright && !FallsAfterIt(other)
        && HalfTop(other) >= MathF.Max(half - mostOverhang, narrow))
        .Select(other => other.Transform.Position.Add(y: HeightOf(other) + slack));

    /// <summary>It stands on it now.</summary>
    private bool FallsAfterIt(BuildComponent other) => other.Transform.Position is var place && place.Y > start.Y + HeightOf(brick) - slack
        && MathF.Abs(place.X - start.X) < half + HalfTop(other);

    /// <summary>Down it would fall anyway, and from the edge of the picture it would slide back, against what stands there.</summary>
    private float WayFromHere(Vector3 place) => ((place - start).XY() * new Vector2(1, .5f)).Length()
        + (MathF.Abs(Utils.InsidePicture(brick.Transform, place).X - place.X) > slack ? farOut : 0);

    /// <summary>It lands itself, or stands on what does.</summary>
    private bool IsCarried(BuildComponent other) => other == brick || brick.ModuleBricks.Contains(other);

    private float Way(Vector3 place) => MathF.Abs(place.X - start.X) + studsPerHeight * place.Y;

    /// <summary>How far it would reach beyond the outer studs of what is below.</summary>
    private float Overhang(BuildAttachPoint place)
    {
        float x = place.Transform.Position.X;
        float[] studs = [.. place.InParents<BuildComponent>()!.AttachPointVariations.Where(places => places.BaseTypeID == BuildComponent.BaseType.One)
            .SelectMany(places => places.BuildAttachPoints).Select(stud => stud.Transform.Position.X)];
        return studs.Length == 0 ? float.MaxValue : MathF.Max(0, half - .5f - MathF.Min(x - studs.Min(), studs.Max() - x));
    }

    /// <summary>Neither behind the cloud nor behind an arrow: whoever took it there would leave the scene.</summary>
    private bool IsInSight(Vector3 place) => board.IsBelowCloud(place.Add(y: HeightOf(brick)))
        && !Array.Exists([-half, 0, half], x => UIBlockingController.Instance?.IsBlocked(board.MainCam.WorldToScreen(place.Add(x, HeightOf(brick) / 2)).XY()) == true);

    /// <summary>Whole in the picture, and nothing and nobody is there or above.</summary>
    private bool IsOpen(Vector3 place) => place.X >= left && place.X <= right
        && !Array.Exists(obstacles, other => MathF.Abs(other.Depth - place.Z) < laneDistance && SharedWidth(place, WithTail(other)) > 0);

    /// <summary>Some stand before the bricks.</summary>
    private float HiddenWidth(Vector3 place) => MathF.Round(obstacles.Sum(other => SharedWidth(Utils.InSightLine(place, other.Depth), WithTail(other))));

    private static Obstacle WithTail(Obstacle other) => other.IsSomebody ? other with { Left = other.Left - tail, Right = other.Right + tail } : other;

    private float SharedWidth(Vector3 place, Obstacle other) => other.Top <= place.Y + slack ? 0
        : MathF.Max(0, MathF.Min(other.Right, place.X + half) - MathF.Max(other.Left, place.X - half));

    private static float HeightOf(BuildComponent brick) => brick.LocalOutline.Max(corner => corner.Y);

    private static float HalfTop(BuildComponent brick)
    {
        float[] top = [.. brick.LocalOutline.Where(corner => corner.Y > HeightOf(brick) - slack).Select(corner => corner.X)];
        return MathF.Min(-top.Min(), top.Max());
    }
}
