namespace Mabbo.GetReadyForTheDay;

/// <summary>A seat in the car.</summary>
public class TimeToGoCarAttachPoint : AttachPoint;

/// <summary>The one behind the steering wheel.</summary>
public class TimeToGoDriverAttachPoint : TimeToGoCarAttachPoint;

/// <summary>The family car: it nods to what is to come along, shakes its head at the rest, and once in a while it does not start at the first try.</summary>
public class TimeToGoCar : AbstractTappable
{
    private static readonly Repertoire movements = Movements();

    public static readonly Template<TimeToGoCar> Template = new("Car", (car, parts) =>
    {
        var body = FamilyCar.Assemble(parts);
        car.animator = body.Add<Animator>(animator => animator.Repertoire = movements);
        parts.TouchBox(new(0, 1.2f, 0), new(3.2f, 2.2f, FamilyCar.LENGTH));

        // Whatever is dropped anywhere on the car is in it.
        Vector3[] luggage = [FamilyCar.Boot, new(.3f, 1.3f, -.6f), new(.3f, 1.5f, 2)];
        car.boot = parts.Spot("Boot", FamilyCar.Boot, yaw: 90, under: body);
        car.throwingAttachPoints = [.. luggage.Select(place => parts.Add<AttachPoint>("Luggage", place, yaw: 90, under: body))];
        foreach (var point in car.throwingAttachPoints) point.snapDistance = .15f;
        car.seatAttachPoints = [.. FamilyCar.ChildrensSeats.Concat(FamilyCar.ParentsSeats).Select(Seat)];

        TimeToGoCarAttachPoint Seat(FamilyCar.Seat seat)
        {
            var point = seat.IsDriver ? parts.Add<TimeToGoDriverAttachPoint>("Driver's seat", seat.Place, seat.Yaw, under: body)
                : parts.Add<TimeToGoCarAttachPoint>("Seat", seat.Place, seat.Yaw, under: body);
            point.BecomeSeat();
            // Whoever is let go over somebody who sits there already gets the next one.
            point.snapDistance = .24f;
            return point;
        }
    });

    private const float fakeStartChance = .33f, fakeStartTime = .5f, secondTryDelay = 2.5f;
    private const string onTapAudio = SFX.rfd_car_beep, carDriveAwaySound = SFX.rfd_car_drive_away, carBrakeSound = SFX.rfd_car_skid,
        carStartEngineSound = SFX.rfd_car_engine_start;
    /// <summary>From the middle of the boot's floor: one in the back, two before it.</summary>
    private static readonly Vector3[] luggagePlaces = [new(-.38f, 0, .35f), new(.38f, 0, .35f), new(0, 0, -.5f)];
    private static readonly int accept = Animator.Id("Accept"), decline = Animator.Id("Decline"), celebration = Animator.Id("Celebration"),
        tap = Animator.Id("Tap");

    public Animator animator;
    /// <summary>Where packed things land.</summary>
    public List<AttachPoint> throwingAttachPoints = [];
    public List<TimeToGoCarAttachPoint> seatAttachPoints = [];
    public Transform boot;
    public TimeToGoPathFollower pathFollower;

    private readonly List<Transform> luggage = [];
    private Routine? secondTry;

    /// <summary>It is back at the kerb.</summary>
    public event Action? OnEnteredScene;
    /// <summary>It has left the picture.</summary>
    public event Action? OnExitedScene;

    public IReadOnlyList<AttachPoint> ThrowingAttachPoints => throwingAttachPoints;

    private IEnumerable<TimeToGoTottle> Passengers => seatAttachPoints.Select(seat => seat.Attached).OfType<TimeToGoTottle>();

    // It answers a finger with its horn.
    protected override bool GivesWay => false;

    protected override void Start() => pathFollower.OnPathEndEvent += HandleEndOfPath;

    public void AcceptItem() => animator.Trigger(accept);
    /// <summary>One sees in the boot what is packed, until the family is home again and takes it out.</summary>
    public void Load(TimeToGoProp prop)
    {
        const float rim = .84f, seen = .62f, least = .04f, growSeconds = .2f;
        var thing = Create(prop.look, under: boot);
        float size = prop.targetPackingScale.X, height = MathF.Min(rim - least, rim + seen - prop.height * size);
        thing.LocalPosition = luggagePlaces[luggage.Count % luggagePlaces.Length] with { Y = height };
        thing.LocalScale = Vector3.Zero;
        thing.ScaleTo(size, growSeconds, Ease.OutBack);
        luggage.Add(thing);
    }

    /// <summary>One thing after the other flies home.</summary>
    public void Unload(Vector3 home)
    {
        const float interval = .3f, flight = .8f, height = 1.2f, shrinkSeconds = .2f;
        for (int i = 0; i < luggage.Count; i++)
        {
            var thing = luggage[i];
            new Sequence(thing).Interval(i * interval).Append(thing.JumpTo(home, height, count: 1, flight)).Append(thing.ScaleTo(0, shrinkSeconds))
                .OnComplete(thing.Destroy);
        }
        luggage.Clear();
    }

    public void DeclineItem() => animator.Trigger(decline);
    public void Celebration() => animator.Trigger(celebration);

    protected override void HandleTap()
    {
        foreach (var passenger in Passengers) passenger.Cheer();
        animator.Trigger(tap);
        Sounds.Play(onTapAudio, Transform);
        if (pathFollower.DoFollowPath) pathFollower.Boost();
    }

    public void EnterScene()
    {
        StopRoutine(ref secondTry);
        pathFollower.EnterScene();
    }

    public void ExitScene()
    {
        if (Dice.Value < fakeStartChance) pathFollower.DoFollowExitPathFor(fakeStartTime, FakeStart);
        else pathFollower.ExitScene(resetProgress: true);
    }

    /// <summary>It has stopped again after a few studs. The second try takes it farther.</summary>
    public void FakeStart()
    {
        Sounds.Stop(carDriveAwaySound, Transform);
        Sounds.Play(carBrakeSound, Transform);
        Sounds.Play(carStartEngineSound, Transform);
        animator.Trigger(decline);
        foreach (var passenger in Passengers) passenger.WhenIdle(() => passenger.Fret());
        StartRoutine(ref secondTry, Utils.DoAfter(secondTryDelay, () =>
        {
            foreach (var passenger in Passengers)
            {
                passenger.TrySetState(new IdleState());
                passenger.Cheer();
            }
            Sounds.Play(carDriveAwaySound, Transform);
            pathFollower.ExitScene(resetProgress: false);
        }));
    }

    public void HandleEndOfPath()
    {
        pathFollower.DoFollowPath = false;
        if (pathFollower.IsEntering)
        {
            OnEnteredScene?.Invoke();
            return;
        }
        OnExitedScene?.Invoke();
        EnterScene();
    }

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        // A gulp.
        Add(on: "Accept", .7f, (t, fade) =>
            (new(0, .35f * MathF.Sin(t * MathF.PI) * fade, 0), new(-5 * MathF.Sin(t * 2 * MathF.PI) * fade, 0, 0), -.14f * MathF.Sin(t * 4 * MathF.PI) * fade));
        // No, no, no.
        Add(on: "Decline", .9f, (t, fade) => (new(0, 0, .16f * MathF.Sin(t * 6 * MathF.PI) * fade), new(0, 5 * MathF.Sin(t * 6 * MathF.PI) * fade, 0), 0));
        Add(on: "Celebration", 2.4f, (t, _) =>
        {
            float on = Beat.Stay(t, 0, .05f, .85f, 1), hop = MathF.Abs(MathF.Sin(t * 5 * MathF.PI)) * on;
            return (new(0, .55f * hop, 0), new(-7 * MathF.Sin(t * 5 * MathF.PI) * on, 0, 4 * MathF.Sin(t * 5 * MathF.PI) * on), .06f * hop);
        });
        Add(on: "Tap", .6f, (t, fade) =>
            (new(0, .22f * MathF.Sin(t * MathF.PI), 0), new(0, 0, 4 * MathF.Sin(t * 4 * MathF.PI) * fade), -.07f * MathF.Sin(t * 3 * MathF.PI) * fade));
        return all;

        void Add(string on, float seconds, Func<float, float, (Vector3 Place, Vector3 Turn, float Stretch)> pose) =>
            all.Add(new Clip($"Car-{on}", seconds, (body, t) =>
        {
            var (place, turn, stretch) = pose(t, 1 - t);
            (body.LocalPosition, body.LocalEulerAngles, body.LocalScale) = (place, turn, new(1 - stretch / 2, 1 + stretch, 1 - stretch / 2));
        }, on));
    }
}
