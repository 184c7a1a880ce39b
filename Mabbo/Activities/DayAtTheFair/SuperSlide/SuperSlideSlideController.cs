namespace Mabbo.DayAtTheFair;

/// <summary>Carries riders down the slide, each in a pose of his own that changes on the way, and lets them hop off onto the lawn.</summary>
public class SuperSlideSlideController : Component
{
    public enum SegmentType { Slide = 0, Connector = 1, EndPiece = 2 }

    /// <summary>A piece of the slide, from its upper to its lower end.</summary>
    public sealed record SlideSegment(SegmentType Type, Vector3[] Path, float Duration, Ease Ease);

    private const float hopSeconds = .33f, hopHeight = .25f, closeBy = 4;
    /// <summary>How far from the middle of the lawn one lands, how much room one needs to cheer, and where others would hide who comes down.</summary>
    private const float aside = 1.5f, elbowRoom = 2, landing = 3;

    /// <summary>Where a rider jumps to before he slides.</summary>
    public Transform entryPoint;
    /// <summary>The middle of the lawn at its end.</summary>
    public Transform departurePoint;
    public ITemplate<AttachPoint> attachPointTemplate;
    /// <summary>From top to bottom.</summary>
    public List<SlideSegment> slideSegments = [];
    /// <summary>Where the child can set somebody onto the slide, each with the piece that begins there.</summary>
    public List<(AttachPoint Seat, int Segment)> seats = [];

    private readonly HashSet<MabboTottle> slidingTottles = [];
    private RidePoints ridePoints = null!;

    public event Action<MabboTottle>? OnSlideStarted, OnSlideHalfWay, OnSlideComplete;

    public Transform SlideEntryPoint => entryPoint;
    public float SlideDuration => DurationFrom(0);

    /// <summary>Who has come here from another scene finds this one beside it.</summary>
    private Vector3[] WayOf(SlideSegment segment) => [.. segment.Path.Select(place => place + Scene.Origin)];

    public float DurationFrom(int segment) => slideSegments.Skip(segment).Sum(piece => piece.Duration);

    /// <summary>The piece on which somebody was set, or nothing.</summary>
    public int? SegmentUnder(MabboTottle tottle) => seats.Find(one => one.Seat.IsOccupiedBy(tottle)) is { Seat: not null } found ? found.Segment : null;

    /// <summary>A free place onto which somebody would fall from there, or close beside it.</summary>
    public AttachPoint? SeatBelow(Vector3 place) => seats.Select(one => one.Seat).Where(seat => seat.IsAvailable && seat.Transform.Position.Y < place.Y)
        .FirstOrDefault(seat => Vector3.Distance(seat.Transform.Position, place) < closeBy);

    public bool IsInUse => slidingTottles.Count > 0;
    public bool IsSliding(MabboTottle tottle) => slidingTottles.Contains(tottle);
    /// <summary>Stands where riders land.</summary>
    public bool IsInTheWay(MabboTottle tottle) => !tottle.IsAttached && Vector3.Distance(tottle.Transform.Position, departurePoint.Position) < landing;

    protected override void Awake() => ridePoints = new(this, attachPointTemplate);

    public void PerformSlide(MabboTottle tottle, int firstSegment = 0)
    {
        var point = ridePoints.Take(WayOf(slideSegments[firstSegment])[0]);
        point.Transform.Rotation = tottle.Transform.Rotation;
        tottle.Detach();
        OnSlideStarted?.Invoke(tottle);
        tottle.AttachToPoint(point);
        if (!point.IsOccupiedBy(tottle)) return;
        slidingTottles.Add(tottle);
        TakeAnyPose(tottle);
        Sounds.Play(SFX.daf_helterskelter_slide_long, tottle);
        StartRoutine(Slide(tottle, point, firstSegment));
    }

    private static void TakeAnyPose(MabboTottle tottle)
    {
        var pose = Dice.Value switch { <= .33f => SlidingState.SlideType.Backwards, < .66f => SlidingState.SlideType.OnBelly,
            _ => SlidingState.SlideType.Spinning };
        tottle.TrySetState(new SlidingState(pose));
    }

    private IEnumerator Slide(MabboTottle tottle, AttachPoint point, int firstSegment)
    {
        float time = 0;
        bool isHalfWay = false;
        foreach (var segment in slideSegments.Skip(firstSegment))
        {
            yield return RidePoints.Carry(point, tottle, WayOf(segment), segment.Duration, segment.Ease, leans: true);
            if (!point.IsOccupiedBy(tottle))
            {
                slidingTottles.Remove(tottle);
                yield break;
            }
            if (segment.Type == SegmentType.Connector) TakeAnyPose(tottle);
            time += segment.Duration;
            if (isHalfWay || time < DurationFrom(firstSegment) / 2) continue;
            isHalfWay = true;
            OnSlideHalfWay?.Invoke(tottle);
        }
        HopOff(tottle);
    }

    private void HopOff(MabboTottle tottle)
    {
        OnSlideComplete?.Invoke(tottle);
        tottle.TrySetState(new IdleState());
        tottle.WhenIdle(() =>
        {
            tottle.Detach();
            var end = departurePoint.Position;
            tottle.Transform.SetPlace(tottle.Transform.Position with { Y = end.Y }, departurePoint.Rotation);
            slidingTottles.Remove(tottle);
            tottle.JumpTo(FindLanding(tottle), hopSeconds, Utils.JumpCurve, hopHeight, () => tottle.WhenIdle(() => tottle.Celebrate()));
        }, doAlways: () => slidingTottles.Remove(tottle));
    }

    /// <summary>In nobody, and if there is a choice neither before the face of whoever comes next nor close to Miss Pimble.</summary>
    private Vector3 FindLanding(MabboTottle tottle)
    {
        var others = Cast.Of(Scene).Figures.FindAll(other => other.Transform != tottle.Transform && other.Transform.IsActive);
        float[] sides = IsInUse ? [-aside, aside, 0] : [0, -aside, aside];
        return sides.Select(side => departurePoint.Position.Add(x: side, z: Dice.Range(-.33f, .5f)))
            .MaxBy(place => others.Select(other => Vector3.Distance(other.Place, place)).Append(elbowRoom).Min());
    }
}
