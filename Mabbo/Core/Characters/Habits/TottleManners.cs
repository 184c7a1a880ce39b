using Mabbo.AI;
using Mabbo.Effects;

namespace Mabbo.Tottle;

/// <summary>
/// Every figure has manners. Whoever stands in somebody else, behind him or before what matters takes a few steps to a
/// <see cref="StandingPlace">better place</see>, and whoever a finger has left half outside the picture steps inside. A scene that wants two
/// of them that close switches the manners off.
/// </summary>
public sealed class TottleManners : Component
{
    /// <summary>So long it stands in somebody, is hidden, and hides somebody who could step aside himself. Before the last it rests a while.</summary>
    private const float hurry = .3f, patience = 1.5f, longPatience = 6, rest = 4;
    /// <summary>Whoever is put down before somebody soon steps aside, and so does he whom somebody touches.</summary>
    private const float littlePatience = 1;
    /// <summary>Seconds between two looks at who is there, and how near he may come before one makes room: so many studs, or seconds if he runs.</summary>
    private const float blink = .2f, courtesy = 3, notice = 1.5f;
    /// <summary>As far ahead it sees who comes, and so far from the line of a trolley it is out of its way.</summary>
    private const float sight = 6, roomForLoad = 1.4f;
    /// <summary>So many seconds before it would walk into somebody who comes down it can still go around him.</summary>
    private const float foresight = 1;
    /// <summary>Whoever walks home stops a little short of it.</summary>
    private const float doorstep = .3f;
    private const float stride = .2f, farthestWayOut = 2.7f, armsLength = 1.2f, halfLoad = .8f, cartLength = 2.2f, halfCart = .6f, straightOn = .7f;

    /// <summary>Off: it has a barrow to push, walks around others, and lets them make room.</summary>
    public bool makesRoom = true;
    /// <summary>Where it belongs, if it only comes in from beside the picture.</summary>
    public Transform? home;

    private MabboTottle tottle = null!;
    private StandingPlace standing = null!;
    private PushingHoldPoint? handlebar;
    private Cast? cast;
    private Vector3 firstPlace, lastPlace;
    private float nextLook, bothered, restsUntil;
    private Vector3? betterPlace;

    /// <summary>How fast it goes over the ground, and where to.</summary>
    public Vector3 Pace { get; private set; }
    public bool IsWalking => tottle.CurrentState is AbstractWalkingState or StepAsideState;
    /// <summary>Stands or walks there, where others could run into it.</summary>
    public bool IsOnTheGround => !tottle.IsDragging && tottle.CurrentState is not (JumpingState or null);

    internal bool IsComingDown => tottle.CurrentState is DraggingState or FallingState;
    public bool IsGettingUp => tottle.CurrentState is FallingState or LandingState or StandUpState;
    public Transform? GoesTo => (tottle.CurrentState as AbstractWalkingState)?.GoesTo;
    /// <summary>Sits or hides somewhere, and makes room for nobody.</summary>
    public bool IsStaying => tottle.IsAttached;
    /// <summary>On a chair, in a cupboard or up to the belly in the sea. In a puddle one needs as much room as anywhere.</summary>
    internal bool IsSeated => tottle.AttachPoint is { } place && place.InParents<PuddleAttachPointJumping>() == null;
    /// <summary>On its own feet, and going nowhere.</summary>
    public bool IsStandingAround => IsOnTheGround && !IsWalking && IsOnOwnFeet;

    internal bool HasHandsFull => tottle.IsHoldingProp;
    /// <summary>A trolley or a barrow.</summary>
    internal bool IsPushingSomething => handlebar?.Attached != null;
    /// <summary>Its middle.</summary>
    private Vector3 Load => Transform.Position + (IsPushingSomething ? cartLength * Transform.Forward : default);
    /// <summary>A trolley that is pushed towards the child is before whoever stands beside them.</summary>
    internal float DepthWithLoad => Load.Z;
    /// <summary>Where it is seen at the latest: what lies about may have brought it forward.</summary>
    internal float FarthestSeen => MathF.Min(Transform.Position.Z, tottle.FarthestSeen);
    internal Cast Cast => cast ??= Cast.Of(Scene);
    /// <summary>A finger has left it there. A scene may send somebody out of the picture, and he stays there.</summary>
    internal bool WasCarried { get; private set; }
    /// <summary>Where the set has placed it, or on its way back there: nobody leaves his own place because a neighbour comes home.</summary>
    internal bool IsAtHome => Vector3.Distance(Place, home?.Position ?? firstPlace) < doorstep;
    internal bool CanStepAside => Enabled && makesRoom && IsOnOwnFeet
        && (tottle.HasTime || tottle.CurrentState is TurnToObjectState || IsGettingUp && standing.IsHidden);

    /// <summary>It was hidden there and has found no better place: whoever would hide it goes elsewhere, however far.</summary>
    internal bool IsCornered { get; private set; }

    /// <summary>Whoever is under way needs room where he is going.</summary>
    public Vector3 Place => tottle.CurrentState switch
    {
        StepAsideState aside => aside.Goal,
        JumpingState jump => jump.Goal,
        AbstractWalkingState walk => walk.LastPlace,
        _ => Transform.Position,
    };

    private bool IsUnderWay => tottle.CurrentState is JumpingState or AbstractWalkingState { GoesTo: not null };
    private bool IsOnOwnFeet => !tottle.IsAttached && !tottle.IsDragging && !tottle.IsInAir;

    // Others ask it even where it is switched off and never starts.
    protected override void Awake()
    {
        tottle = Get<MabboTottle>()!;
        standing = new(tottle, this);
        handlebar = this.InChildren<PushingHoldPoint>();
    }

    protected override void Start() => firstPlace = lastPlace = Transform.Position;

    protected override void Update()
    {
        Pace = (Transform.Position - lastPlace) / Time.StepSeconds;
        lastPlace = Transform.Position;
        // Whoever only makes room for somebody has chosen no better place.
        bool hasMoved = tottle.CurrentState is AbstractWalkingState and not FleeState or JumpingState
            || tottle.CurrentState is StepAsideState way && way.Goal == Transform.Position;
        WasCarried = tottle.IsDragging || WasCarried && !hasMoved;
        if (tottle.IsDragging) restsUntil = 0;
        IsCornered &= !hasMoved && !tottle.IsDragging;

        if (Time.Now < nextLook) return;
        nextLook = Time.Now + blink;
        if (tottle.CurrentState is not StepAsideState && betterPlace is { } place)
        {
            // Whoever was made to laugh on the way goes on afterwards.
            if (tottle.CurrentState is AbstractJoyState && Transform.Position != place) (bothered, restsUntil) = (patience, 0);
            betterPlace = null;
        }
        if (tottle.CurrentState is FloatWithBalloonState floating)
        {
            if (!floating.IsDrifting && this.IsShown && !Camera.Main.IsTravelling && standing.FindBetterInAir() is { } beside) floating.DriftTo(beside);
        }
        else if (tottle.CurrentState is StepAsideState aside)
        {
            // Something else has come to the place that it was going to, or somebody in between has farther to go.
            if (!HasRoomAt(aside.Goal) || !tottle.CanStandAt(aside.Goal) || IsInSomebodysWay(aside.Goal - Transform.Position)) tottle.TurnTo(Camera.Main);
            bothered = 0;
        }
        // While the child is elsewhere, the picture is no measure. Whoever only waves meanwhile still stands in the way.
        else if (!IsStandingAround || !this.IsShown || Camera.Main.IsTravelling) bothered = 0;
        else if (CanStepAside && (IsBotheredLongEnough() || IsSomebodyComing())) StepAside();
        else if (FindStrollerWithLoad() is { } stroller) LetPass(stroller.Transform.Position, stroller.Transform.Position + stroller.Pace, roomForLoad);
    }

    /// <summary>Whoever strolls about with a trolley sees others too late: he would have it in their bellies.</summary>
    private TottleManners? FindStrollerWithLoad()
    {
        foreach (var other in Cast.Figures)
        {
            if (other == this || !other.Exists() || !other.IsWalking || other.GoesTo != null || !other.tottle.IsHoldingTwoHandedProp
                || other.Pace == default) continue;
            var (way, towards) = (other.Pace.Normalised(), Transform.Position - other.Transform.Position);
            if (Vector3.Dot(towards, way) is > 0 and < sight && MathF.Abs(Vector3.Dot(towards, way.Perp())) < roomForLoad) return other;
        }
        return null;
    }

    private bool IsBotheredLongEnough()
    {
        float fault = standing.WorstFault;
        bothered = fault >= StandingPlace.BEFORE_OTHERS ? bothered + blink : 0;
        // Behind a friend or a heap of bricks nobody would see how he sits down, gets up or laughs.
        if (WasCarried && Time.Now >= restsUntil && standing.IsHidden) return true;
        // Whoever rejoices does so to the end; whoever has been put down turns to the child first.
        if (!tottle.IsIdle) return false;
        return fault >= StandingPlace.IN_SOMEBODY ? bothered > hurry
            : fault > StandingPlace.BEFORE_OTHERS ? bothered > (WasCarried || fault >= StandingPlace.TOUCHED ? littlePatience : patience)
            : Time.Now >= restsUntil && bothered > longPatience;
    }

    /// <summary>Somebody is about to arrive where it stands, and does not come to see it.</summary>
    private bool IsSomebodyComing()
    {
        foreach (var other in Cast.Figures)
            if (other != this && other.Exists() && other.IsUnderWay && other.TakesRoomBeside(tottle) && IsNear(other.Place, StandingPlace.LEAST_ROOM)
                && IsNear(other.Transform.Position, MathF.Max(courtesy, notice * other.Pace.Length()))) return true;
        return false;
    }

    private bool IsInSomebodysWay(Vector3 way)
    {
        foreach (var other in Cast.Figures)
            if (other != this && other.Exists() && other.IsWalking && other.GoesTo != null && IsNear(other.Transform.Position, StandingPlace.TOUCHING_ROOM)
                && Vector3.Dot((other.Transform.Position - Transform.Position).Normalised(), way.Normalised()) > straightOn) return true;
        return false;
    }

    /// <summary>On the way there it would meet somebody who wants to get past: both would turn to the same side.</summary>
    internal bool IsTowardsSomebodyComing(Vector3 place)
    {
        // Through the air one gets past.
        if (tottle.IsInAir) return false;
        var way = (place - Transform.Position).Normalised();
        foreach (var other in Cast.Figures)
            if (other != this && other.Exists() && other.IsWalking && other.GoesTo != null && IsNear(other.Transform.Position, sight)
                && Vector3.Dot((other.Transform.Position - Transform.Position).Normalised(), way) > straightOn
                && Vector3.Dot(other.Place - place, way) < 0) return true;
        return false;
    }

    /// <summary>On its way it is there now, or too soon to go around whoever comes down there.</summary>
    internal bool PassesBy(Vector3 place)
    {
        if (!IsWalking) return false;
        float seconds = Pace == default ? 0 : Vector3.Dot(place - Transform.Position, Pace) / Pace.LengthSquared();
        return IsNear(place - Pace * Math.Clamp(seconds, 0, foresight), StandingPlace.LEAST_ROOM);
    }

    private bool IsNear(Vector3 place, float distance) => (place - Transform.Position).XZ().Length() < distance;

    /// <summary>It has chosen this place itself, and yet steps into the picture if the edge cuts it off, as whoever was carried there does.</summary>
    public void MindThePicture() => WasCarried = true;

    /// <summary>
    /// Something begins that all want to see: whoever stands before it goes at once. Whoever is on his way to a better place goes on: from halfway
    /// he would choose another one.
    /// </summary>
    public void ClearTheView()
    {
        Cast.LookAnew();
        if (CanStepAside && tottle.CurrentState is not StepAsideState && this.IsShown && !Camera.Main.IsTravelling
            && standing.WorstFault >= StandingPlace.UNSEEN) StepAside();
    }

    /// <summary>The same, and over as soon as it stands elsewhere.</summary>
    public IEnumerator StepOutOfTheView()
    {
        ClearTheView();
        yield return Wait.While(() => tottle.CurrentState is StepAsideState);
    }

    private void StepAside()
    {
        bothered = 0;
        restsUntil = Time.Now + rest;
        if (standing.WorstFault >= StandingPlace.UNSEEN && tottle.TryGoToSeat()) return;
        betterPlace = standing.FindBetter(Transform.Position);
        IsCornered |= betterPlace == null && standing.IsHidden;
        if (betterPlace is { } place) tottle.StepAside(place);
    }

    /// <summary>Somebody does not get past: whoever has time takes a step out of his way.</summary>
    public void LetPass(Vector3 from, Vector3 to, float room = StandingPlace.LEAST_ROOM)
    {
        if (!CanStepAside || tottle.CurrentState is StepAsideState) return;
        var here = Transform.Position;
        var way = ((to - from) with { Y = 0 }).Normalised();
        for (float step = room; step < farthestWayOut; step += stride)
            foreach (float side in new[] { -step, step })
            {
                var place = here + way.Perp() * side;
                bool isOutOfTheWay = MathF.Abs(Vector3.Dot(place - from, way.Perp())) >= room;
                if (isOutOfTheWay && HasRoomAt(place) && tottle.CanStandAt(place) && !standing.LeadsOutOfPicture(place) && tottle.StepAside(place)) return;
            }
    }

    /// <summary>Somebody is about to come along: whoever has time goes to the next place where it is out of his way, and seen.</summary>
    public void MakeWay(Predicate<Vector3> isOutOfTheWay)
    {
        if (CanStepAside && tottle.CurrentState is not StepAsideState && standing.FindNear(isOutOfTheWay) is { } place) tottle.StepAside(place);
    }

    /// <summary>Whether it could stand there without being in anybody's way.</summary>
    public bool HasRoomAt(Vector3 place) => standing.HasRoomAt(place);

    public Vector3 FindGroundBelow(Vector3 place) => standing.FindGroundBelow(place);

    /// <summary>There, or as near as one sees it and everybody else.</summary>
    public Vector3 FindInSight(Vector3 place, Predicate<Vector3>? isInReach = null) => standing.FindBetter(place, isInReach) ?? place;

    /// <summary>Near by there is a place where one sees it, and everybody else.</summary>
    public bool HasPlaceInSight => IsSeenAt(FindInSight(Transform.Position));

    /// <summary>Whether one would see it there, and everybody else.</summary>
    public bool IsSeenAt(Vector3 place) => standing.FaultsOf(place).Worst < StandingPlace.BEFORE_OTHERS;

    /// <summary>Something or somebody stands before that part of it.</summary>
    internal bool IsHiddenAt(Vector3 part) => standing.IsHiddenAt(part);

    internal bool HidesToyAt(Vector3 place) => standing.HidesToyAt(place);

    internal int CountFacesBehindBalloon(Vector3 middle) => standing.CountFacesBehindBalloon(middle);

    /// <summary>
    /// Whoever a finger carries past, strolls by or comes to see somebody needs no room beside that one; nor does a baby in his arms, nor who carries it.
    /// </summary>
    internal bool TakesRoomBeside(MabboTottle other) => Transform.IsActive && (!tottle.IsDragging || IsStaying || IsHeldOver(other)) && !IsCarriedInSomething
        && (tottle.CurrentState is not AbstractWalkingState walk || walk.GoesTo is { } goal && !goal.IsBelow(other))
        && !Transform.IsBelow(other) && !other.Transform.IsBelow(Transform);

    /// <summary>A baby in its nest: whoever is to have it waits for it.</summary>
    private bool IsCarriedInSomething => tottle.AttachPoint?.Transform.InParents<AbstractTouchable>() is { IsDragging: true };

    /// <summary>A finger that hardly moves would let it down into him: he makes way before it comes.</summary>
    private bool IsHeldOver(MabboTottle other) => Pace.Length() < AbstractWalkingState.WALK_SPEED
        && (IsNear(other.Transform.Position, StandingPlace.LEAST_ROOM) || ReachesInto(other.Transform.Position));

    /// <summary>What it holds before it with both hands, or a large thing at its side, would be in whoever stands there.</summary>
    internal bool ReachesInto(Vector3 place)
    {
        var load = tottle.IsHoldingTwoHandedProp ? Transform.Position + Transform.Forward * armsLength : Cast.FindLoadOf(tottle);
        return load is { } middle && (Place + middle - Transform.Position - place).XZ().Length() < halfLoad;
    }

    /// <summary>If it stood there and looked that way, what it pushes would be in nobody and nothing.</summary>
    public bool HasRoomForLoad(Vector3 place, Vector3 forward)
    {
        var load = place + cartLength * forward;
        return !IsPushingSomething || Cast.HasRoomForLoad(load, halfCart, Transform) && !Cast.Figures.Exists(IsInTheWay);

        bool IsInTheWay(TottleManners other) => other != this && other.Exists() && other.IsOnTheGround
            && (IsNear(other.Transform.Position) || IsNear(other.Load));
        bool IsNear(Vector3 other) => (other - load).XZ().Length() < roomForLoad;
    }

    /// <summary>From its neck to its crown: whoever lies has his face beside his neck, not above it.</summary>
    internal Vector3 HeadUp => tottle.HeadTransform.Up;

    /// <summary>Where its neck will be when it stands there.</summary>
    internal Vector3 NeckAt(Vector3 place) => place + tottle.HeadTransform.Position - Transform.Position;
}
