using Mabbo.AI;

namespace Mabbo.Tottle;

/// <summary>
/// Every figure has manners. Whoever stands in somebody else steps aside, and whoever a finger has left half outside the picture steps
/// inside. A scene that wants two of them that close switches the manners off.
/// </summary>
public sealed class TottleManners : Component
{
    private const float patience = .3f;
    /// <summary>Nearer than this they stand in each other. Whoever walks up to somebody stops farther away.</summary>
    private const float leastRoom = .95f;
    private const float comfortableRoom = 1.8f;
    /// <summary>Whoever is put down a step before somebody else hides him: there, depth counts less than width.</summary>
    private const float depthWhenCarried = .5f;
    /// <summary>So much of it may be cut off by the edge of the picture.</summary>
    private const float leastStep = .4f;
    private const float stride = .2f, farthestStep = 8, far = 1000;

    /// <summary>Seconds between two looks at who is coming, and how near he may come before one makes room: so many studs, or seconds if he runs.</summary>
    private const float blink = .2f, courtesy = 3, notice = 1.5f;

    /// <summary>Off: it has a barrow to push, walks around others, and lets them make room.</summary>
    public bool makesRoom = true;

    private MabboTottle tottle = null!;
    private Vector3 firstPlace, lastPlace;
    private bool wasCarried;
    private float waited, nextLook;

    /// <summary>How fast it goes over the ground, and where to.</summary>
    public Vector3 Pace { get; private set; }
    public bool IsWalking => tottle.CurrentState is AbstractWalkingState or StepAsideState;
    /// <summary>Stands or walks there, where others could run into it.</summary>
    public bool IsOnTheGround => !tottle.IsDragging && tottle.CurrentState is not (JumpingState or null);

    public bool IsGettingUp => tottle.CurrentState is FallingState or LandingState or StandUpState;
    public Transform? GoesTo => (tottle.CurrentState as AbstractWalkingState)?.GoesTo;
    /// <summary>Sits or hides somewhere, and makes room for nobody.</summary>
    public bool IsStaying => tottle.IsAttached;
    /// <summary>On its own feet, and going nowhere.</summary>
    public bool IsStandingAround => IsOnTheGround && !IsWalking && IsOnOwnFeet;

    private bool IsStanding => tottle.IsIdle && IsOnOwnFeet;
    private bool IsOnOwnFeet => !tottle.IsAttached && !tottle.IsDragging && !tottle.IsInAir;

    // Others ask it even where it is switched off and never starts.
    protected override void Awake() => tottle = Get<MabboTottle>()!;

    protected override void Start() => firstPlace = lastPlace = Transform.Position;

    protected override void Update()
    {
        Pace = (Transform.Position - lastPlace) / Time.StepSeconds;
        lastPlace = Transform.Position;
        // A scene may send somebody out of the picture, and he stays there.
        if (tottle.IsDragging) wasCarried = true;
        else if (tottle.CurrentState is AbstractWalkingState or JumpingState) wasCarried = false;

        // Something else has come to the place that it was going to.
        if (tottle.CurrentState is StepAsideState { Goal: var goal } && IsTimeToLook && !(HasRoomAt(goal) && tottle.CanStandAt(goal)))
            tottle.TrySetState(new IdleState());

        // While the child is elsewhere, the picture is no measure.
        bool isSeen = this.IsShown && !Camera.Main.IsTravelling;
        bool hasTime = IsStanding && tottle.CurrentState is not StepAsideState;
        // Whoever has been put down turns to the child first, and has seen meanwhile where he stands.
        waited = isSeen && (hasTime || tottle.CurrentState is TurnToObjectState) ? waited + Time.StepSeconds : 0;
        // Whoever merely rejoices still sees who is coming.
        bool seesOthers = hasTime || tottle.HasTime && IsOnOwnFeet && tottle.CurrentState is not StepAsideState;
        if (!makesRoom || !seesOthers || (!hasTime || waited < patience) && !IsSomebodyComing()) return;
        waited = 0;
        // Where the set has placed it, it is right, unless the child has put somebody there who cannot step aside now.
        if (Transform.Position == firstPlace && !IsCrowdedOut) return;
        var place = FindBetterPlace();
        if (Vector3.Distance(place, Transform.Position) > leastStep) tottle.TrySetState(new StepAsideState(place));
    }

    private bool IsTimeToLook
    {
        get
        {
            if (Time.Now < nextLook) return false;
            nextLook = Time.Now + blink;
            return true;
        }
    }

    /// <summary>Somebody is about to arrive where it stands, and does not come to see it.</summary>
    private bool IsSomebodyComing() => IsTimeToLook && Scene.FindAll<MabboTottle>().Exists(other =>
        other != tottle && other.CurrentState is JumpingState or AbstractWalkingState { GoesTo: not null }
        && IsNoGuest(other) && IsNear(PlaceOf(other), leastRoom)
        && IsNear(other.Transform.Position, MathF.Max(courtesy, notice * (other.Get<TottleManners>()?.Pace.Length() ?? 0))));

    private bool IsNear(Vector3 place, float distance) => (place - Transform.Position).XZ().Length() < distance;

    private bool IsCrowdedOut =>
        Scene.FindAll<MabboTottle>().Exists(other => other != tottle && other.Get<TottleManners>() is { wasCarried: true, IsStanding: false }
        && IsNear(other.Transform.Position, leastRoom));

    private Vector3 FindBetterPlace()
    {
        var here = Transform.Position;
        var start = wasCarried ? Utils.InsidePicture(Transform, here) : here;
        var taken = TakenPlaces();
        if (HasRoom(start, leastRoom) && !IsInFurniture(start)) return start;

        // To the side, where one sees both, and no farther than it must.
        float left = Utils.InsidePicture(Transform, here with { X = -far }).X - leastStep, right = Utils.InsidePicture(Transform, here with { X = far }).X + leastStep;
        foreach (bool goesPastOthers in new[] { false, true })
            foreach (float room in new[] { comfortableRoom, leastRoom })
                for (float way = stride; way < farthestStep; way += stride)
                    foreach (float side in new[] { -way, way })
                    {
                        var place = start with { X = start.X + side };
                        if (place.X > left && place.X < right && HasRoom(place, room) && tottle.CanStandAt(place)
                            && (goesPastOthers || !taken.Exists(other => IsBetween(other, here, place)))) return place;
                    }
        return start;

        bool HasRoom(Vector3 place, float room) =>
            !taken.Exists(other => ((other - place).XZ() * new Vector2(1, wasCarried ? depthWhenCarried : 1)).Length() < room);
    }

    private bool IsInFurniture(Vector3 place) => Scene.Find<WalkableGround>()?.IsInFurniture(place) == true;

    /// <summary>Somebody does not get past: whoever has time takes a step out of his way.</summary>
    public void LetPass(Vector3 from, Vector3 to)
    {
        if (!Enabled || !makesRoom || !tottle.HasTime || !IsOnOwnFeet || tottle.CurrentState is StepAsideState) return;
        var here = Transform.Position;
        var way = ((to - from) with { Y = 0 }).Normalised();
        for (float step = leastRoom; step < comfortableRoom * 1.5f; step += stride)
            foreach (float side in new[] { -step, step })
            {
                var place = here + way.Perp() * side;
                bool isOutOfTheWay = MathF.Abs(Vector3.Dot(place - from, way.Perp())) >= leastRoom;
                if (isOutOfTheWay && HasRoomAt(place) && tottle.CanStandAt(place) && tottle.TrySetState(new StepAsideState(place))) return;
            }
    }

    private static bool IsBetween(Vector3 other, Vector3 here, Vector3 place) =>
        MathF.Abs(other.Z - here.Z) < leastRoom && (other.X - here.X) * (other.X - place.X) < 0;

    /// <summary>Whether it could stand there without being in anybody's way.</summary>
    public bool HasRoomAt(Vector3 place) => !TakenPlaces().Exists(other => (other - place).XZ().Length() < leastRoom);

    private List<Vector3> TakenPlaces() =>
        Scene.FindAll<MabboTottle>().FindAll(other => other != tottle && IsNoGuest(other) && !IsCarriedAlong(other)).ConvertAll(PlaceOf);

    /// <summary>A baby in its arms is no neighbour, nor whoever carries it.</summary>
    private bool IsCarriedAlong(MabboTottle other) => other.Transform.IsBelow(Transform) || Transform.IsBelow(other.Transform);

    /// <summary>Whoever strolls by or comes to see it needs no room of his own.</summary>
    private bool IsNoGuest(MabboTottle other) => !other.IsDragging
        && (other.CurrentState is not AbstractWalkingState walk || walk.GoesTo is { } goal && !goal.IsBelow(Transform));

    /// <summary>Whoever is under way needs room where he is going.</summary>
    private static Vector3 PlaceOf(MabboTottle other) => other.CurrentState switch
    {
        StepAsideState aside => aside.Goal,
        JumpingState jump => jump.Goal,
        AbstractWalkingState walk => walk.LastPlace,
        _ => other.Transform.Position,
    };
}
