using Mabbo.AI;

namespace Mabbo.Tottle.AI;

/// <summary>
/// How somebody gets to a place without walking through anything: around what stands on the scene's <see cref="WalkableGround"/>, and around
/// everybody who stands in between. A scene that switches off somebody's <see cref="TottleManners"/> lets him walk straight through others.
/// </summary>
public sealed class Footpath(MabboTottle walker)
{
    /// <summary>So much nearer to others than he wants to pass them it may get.</summary>
    private const float tolerance = .12f;
    private const float farthestLook = 3.5f;
    /// <summary>Nearer than this somebody is at the same place, and so far from him one stands beside him.</summary>
    private const float body = .7f, besideOther = 1, within = .35f;
    /// <summary>Where there is no room to keep well away from others he passes them this close.</summary>
    private const float narrow = 1.15f;
    /// <summary>Nearer than this heads touch: so far from others he slides along them if he can.</summary>
    private const float headroom = 1.5f;
    /// <summary>Who stands nearly in his line is passed on the side of the viewer.</summary>
    private const float sameLine = .4f;
    private const float samePlace = .25f, atCorner = .2f;
    /// <summary>Whoever comes no farther than this in so many seconds looks for another way and asks for a gap.</summary>
    private const float progress = .8f, patience = .5f;
    /// <summary>After so many seconds without any gap he squeezes through for a while, so that no play ends here.</summary>
    private const float longest = .9f, squeezing = 1.5f;
    /// <summary>Seconds between two looks at who is there.</summary>
    private const float blink = .25f;
    /// <summary>So many seconds before he would meet somebody who walks, too, he gives way. Who goes slower than this does not walk.</summary>
    private const float foresight = 1.2f, slowest = .3f;
    /// <summary>Whoever goes as fast as this again is under way again; a single step changes little.</summary>
    private const float brisk = .8f, inertia = .08f;
    /// <summary>Nearer than this behind somebody he would have his nose in that one's neck: he dawdles until there is room.</summary>
    private const float inFile = 2, sameWay = .8f, dawdling = .6f;

    private readonly List<TottleManners> others = [];
    private readonly List<(TottleManners Who, float Ahead, float Beside)> met = [];
    private readonly List<Vector3> corners = [];
    private WalkableGround? ground;
    private Vector3 goal;
    private float nextLook, nextWay;
    private bool isOffWay;
    /// <summary>On which side he passes whom, until nobody is in his way any more.</summary>
    private readonly Dictionary<TottleManners, int> sides = [];
    private Vector3 lastPlace, lastGoal, pace;
    /// <summary>How he walked before he was held up.</summary>
    private float stride;
    private float lastWalk, lastStep, lastProgress, nextRequest, nextCourtesy;

    private float Room => walker.passingRoom;

    /// <summary>Where he has to walk now in order to get there.</summary>
    public Vector3 NextTowards(Vector3 place)
    {
        var here = walker.Transform.Position;
        place.Y = here.Y;
        bool hasRested = Time.Now - lastStep > blink;
        var corner = corners.Count > 0 ? corners[0] : place;
        if (hasRested || Vector3.Distance(place, goal) > samePlace || NeedsNewWay(here, corner, isGoal: corners.Count == 0)) FindWay(here, place);
        while (corners.Count > 0 && Vector3.Distance(corners[0] with { Y = here.Y }, here) < atCorner) corners.RemoveAt(0);
        return PassOthers(here, corners.Count > 0 ? corners[0] with { Y = here.Y } : place, place);
    }

    /// <summary>Somebody in between has led him off his way, or something has rolled across it; asked once in a while.</summary>
    /// <param name="isGoal">Nothing comes after it, and it may lie within something.</param>
    public bool NeedsNewWay(Vector3 here, Vector3 next, bool isGoal)
    {
        if (Time.Now < nextWay) return false;
        nextWay = Time.Now + blink;
        bool needs = isOffWay || walker.Scene.Find<WalkableGround>() is { } ground && (!isGoal || ground.IsFree(next))
            && ground.IsFurnitureBetween(here, next);
        isOffWay = false;
        return needs;
    }

    /// <summary>Where others sit, hide or stand, and whom he has to wait for face to face: that one needs the way.</summary>
    public IEnumerable<Vector3> Resting
    {
        get
        {
            if (Time.Now >= nextLook) LookAround();
            return others.Where(other => other.Exists() && (other.IsStaying || other.IsStandingAround || WaitsFor(other) && IsFaceToFaceWith(other)))
                .Select(other => other.Transform.Position);
        }
    }

    /// <summary>Of two who walk it is always the same one.</summary>
    private bool WaitsFor(TottleManners other) => other.IsWalking && string.CompareOrdinal(other.Name, walker.Name) < 0;

    private bool IsFaceToFaceWith(TottleManners other) => TowardsFrom(walker.Transform.Position, other).Length() < headroom
        && Vector3.Dot(other.Transform.Forward, walker.Transform.Forward) < 0;

    private void FindWay(Vector3 here, Vector3 place)
    {
        goal = place;
        corners.Clear();
        if (walker.Scene.Find<WalkableGround>() is not { } ground) return;
        corners.AddRange(ground.FindWay(here, place, Resting, walker.Get<SteeredAiAgent>()?.BoundsBetween(here, place)));
        // The last steps are straight: a place may lie within what stands there.
        corners.RemoveAt(corners.Count - 1);
    }

    /// <summary>Where he has to walk now in order to pass everybody who stands before the next place.</summary>
    /// <param name="last">Where he wants to get in the end.</param>
    public Vector3 PassOthers(Vector3 here, Vector3 next, Vector3 last)
    {
        if (Time.Now >= nextLook) LookAround();
        if (IsSqueezingThrough(here, last)) return next;
        var way = next - here;
        float distance = way.Length();
        if (distance < .01f) return next;
        way /= distance;
        var across = way.Perp();

        met.Clear();
        (TottleManners Who, float Ahead, float Beside)? nearest = null;
        float clearance = 0;
        foreach (var other in others)
        {
            if (!other.Exists() || WhereTheyMeet(other, here, way) is not { } place) continue;
            var towards = (place - here) with { Y = 0 };
            float ahead = Vector3.Dot(towards, way), beside = Vector3.Dot(towards, across);
            met.Add((other, ahead, beside));
            // Whoever wants to stand beside somebody gets there.
            float least = MathF.Min(Room, Vector3.Distance(place with { Y = last.Y }, last));
            if (ahead <= 0 || ahead >= (nearest?.Ahead ?? MathF.Min(distance, farthestLook)) || MathF.Abs(beside) >= least - tolerance) continue;
            (nearest, clearance) = ((other, ahead, beside), least);
        }
        if (nearest is not { } hurdle)
        {
            sides.Clear();
            return next;
        }
        // Rather close past his nearer side than far around the other one.
        if (!LeadsOn(Past(hurdle.Beside > 0 ? -1 : 1))) clearance = MathF.Min(clearance, narrow);
        if (!sides.TryGetValue(hurdle.Who, out int side))
        {
            side = SideFor(hurdle.Beside, across, hurdle.Who.IsWalking);
            // Rather past somebody's other side than through the furniture or far around everybody.
            float detour = MathF.Abs(AsidePast(hurdle, side, clearance)) - MathF.Abs(AsidePast(hurdle, -side, clearance));
            sides[hurdle.Who] = side = (detour > Room || !LeadsOn(Past(side))) && LeadsOn(Past(-side)) ? -side : side;
        }
        isOffWay = true;
        return HasGap(here, Past(side)) ? Past(side) : next;

        // Beside somebody there may be room, and behind that room the furniture.
        bool LeadsOn(Vector3 place) => HasGap(here, place) && ground?.IsFurnitureBetween(place, next) != true;
        Vector3 Past(int side) => here + way * (hurdle.Ahead + tolerance) + across * AsidePast(hurdle, side, clearance);
    }

    /// <summary>How far beside his line he passes somebody: through the middle of the next gap that is wide enough.</summary>
    private float AsidePast((TottleManners Who, float Ahead, float Beside) hurdle, int side, float clearance)
    {
        const float hair = .01f;
        for (float last = hurdle.Beside; ; )
        {
            float gap = clearance * 2;
            foreach (var (_, ahead, beside) in met)
                if (MathF.Abs(ahead - hurdle.Ahead) < body && (beside - last) * side is > hair and var free && free < gap) gap = free;
            if (gap < MathF.Min(clearance, StandingPlace.LEAST_ROOM) * 2) last += side * gap;
            else return last + side * gap / 2;
        }
    }

    /// <summary>The place of somebody who stands, or that at which he crosses the way; null if he walks elsewhere.</summary>
    private Vector3? WhereTheyMeet(TottleManners other, Vector3 here, Vector3 way)
    {
        var place = other.Transform.Position;
        if (!other.IsWalking) return place;
        var approach = (other.Pace - way * MathF.Max(slowest, Manners?.Pace.Length() ?? 0)) with { Y = 0 };
        if (approach.Length() < slowest) return null;
        float time = -Vector3.Dot((place - here) with { Y = 0 }, approach) / approach.LengthSquared();
        return time is > 0 and < foresight ? place + other.Pace * time : null;
    }

    /// <summary>Somebody else is at his goal and has no time to make room, or arrives there just before him: he stops beside that one.</summary>
    public bool EndsBesideSomebodyAt(Vector3 place, Transform goal)
    {
        if (Time.Now >= nextLook) LookAround();
        var here = walker.Transform.Position;
        foreach (var other in others)
            if (other.Exists() && (other.IsStandingAround || other.GoesTo == goal) && (other.Transform.Position - place).XZ().Length() < body
                && (other.Transform.Position - here).XZ().Length() < besideOther) return true;
        return false;
    }

    /// <summary>
    /// The end of this step. Nobody walks into anybody or anything: what is in the way he slides along, unless that is where he wants to get.
    /// Whoever lies there he lets get up first.
    /// </summary>
    /// <param name="last">Where he wants to get in the end, if he knows.</param>
    public Vector3 SlideAlongOthers(Vector3 here, Vector3 next, Vector3? last)
    {
        next = Slide(here, next, last);
        if (Time.Now >= nextCourtesy && ground.Exists() && ground.SlideAlongFurniture(here, next, last) is var beside && beside != next) (next, isOffWay) = (beside, true);
        StandIfHeldUp((next - here) / Time.StepSeconds);
        return next;
    }

    /// <summary>Nobody runs on the spot: whoever is held up stands and looks who it is.</summary>
    private void StandIfHeldUp(Vector3 velocity)
    {
        pace = Vector3.Lerp(Time.Now - lastWalk > blink ? velocity.Normalised() * brisk : pace, velocity, inertia);
        lastWalk = Time.Now;
        if (stride == 0 && pace.Length() < slowest && walker.animator.WalkingSpeed > 0)
        {
            (stride, walker.animator.WalkingSpeed) = (walker.animator.WalkingSpeed, 0);
            walker.CanLookAround = true;
            if (others.Where(other => other.Exists()).MinBy(other => Vector3.Distance(other.Transform.Position, walker.Transform.Position)) is { } other)
                walker.SetTemporaryObjectOfInterest(other.Get<MabboTottle>()!.HeadTransform, timeOut: 2, overrideCurrent: false);
        }
        else if (stride > 0 && (pace.Length() > brisk || walker.animator.WalkingSpeed > 0))
        {
            if (walker.animator.WalkingSpeed == 0) (walker.animator.WalkingSpeed, walker.CanLookAround) = (stride, false);
            stride = 0;
        }
    }

    private Vector3 Slide(Vector3 here, Vector3 next, Vector3? last)
    {
        if (Time.Now >= nextLook) LookAround();
        if (Time.Now < nextCourtesy) return next;
        if (IsOnSomebodysHeels(here, next)) next = Vector3.Lerp(here, next, dawdling);
        // From afar he only bends his way.
        var (wide, step) = (Slide(here, next, last, headroom), next - here);
        if (Vector3.Dot(wide - here, step) > step.LengthSquared() / 2) return wide;
        // Where heads would touch, whoever has time takes a step out of his way.
        foreach (var other in others)
            if (WalksInto(other, here, next, last, headroom)) other.LetPass(here, next);
        return Slide(here, next, last, StandingPlace.LEAST_ROOM);
    }

    private Vector3 Slide(Vector3 here, Vector3 next, Vector3? last, float room)
    {
        foreach (var other in others)
        {
            if (!WalksInto(other, here, next, last, room)) continue;
            isOffWay = true;
            // Of two who walk one waits, unless nobody gets on; between others and the furniture he waits until there is a gap.
            if (WaitsFor(other) && Time.Now - lastProgress < patience) return here;
            var step = next - here;
            var towards = TowardsFrom(here, other).Normalised();
            var along = step - towards * Vector3.Dot(step, towards);
            // Straight ahead there is no side that is nearer: he keeps to the right. Else the other side leads back, and he would tremble.
            bool isStraight = along.Length() < .1f * step.Length();
            if (isStraight) along = -towards.Perp();
            along = along.Normalised() * step.Length();
            next = IsOpen(here + along) ? here + along : isStraight && IsOpen(here - along) ? here - along : here;
        }
        return next;

        bool IsOpen(Vector3 place)
        {
            foreach (var other in others)
                if (WalksInto(other, here, place, last, room)) return false;
            return HasGap(here, place);
        }
    }

    /// <summary>Also of two who go abreast in each other the one who is behind by a nose: they would never part.</summary>
    private bool IsOnSomebodysHeels(Vector3 here, Vector3 next)
    {
        var way = (next - here).Normalised();
        foreach (var other in others)
            if (other.Exists() && other.IsWalking && IsInTheWay(other) && TowardsFrom(here, other) is var towards && towards.Length() < inFile
                && other.Pace.Normalised() is var hisWay && Vector3.Dot(hisWay, way) > sameWay && Vector3.Dot(towards, way + hisWay) > 0) return true;
        return false;
    }

    /// <summary>This step would end in somebody else. Whoever stands at the goal is met there; whoever only passes it is not.</summary>
    private bool WalksInto(TottleManners other, Vector3 here, Vector3 next, Vector3? last, float room)
    {
        if (!other.Exists() || !IsInTheWay(other)) return false;
        var place = other.Transform.Position with { Y = next.Y };
        float fromGoal = last is { } goal ? Vector3.Distance(place, goal with { Y = next.Y }) : float.MaxValue;
        // Whoever wants to stand beside somebody gets there.
        if (Vector3.Distance(place, next) >= Math.Clamp(fromGoal - tolerance, StandingPlace.LEAST_ROOM, room)) return false;
        if (fromGoal < body && !other.IsGettingUp && !other.IsWalking) return false;
        var towards = TowardsFrom(here, other);
        // Out of somebody every way is right.
        return towards.Length() >= within && Vector3.Dot(next - here, towards) > 0;
    }

    private static Vector3 TowardsFrom(Vector3 here, TottleManners other) => (other.Transform.Position - here) with { Y = 0 };

    /// <summary>Out of the crowd around him: the nearer somebody is, the farther.</summary>
    public Vector3 AwayFromOthers(Vector3 here)
    {
        var away = Vector3.Zero;
        foreach (var other in others)
            if (other.Exists() && (here - other.Transform.Position) with { Y = 0 } is var way && way.Length() < Room) away += way.Normalised() * (Room - way.Length());
        return away;
    }

    /// <summary>Whoever comes no farther tries the other side and asks for a gap.</summary>
    private bool IsSqueezingThrough(Vector3 here, Vector3 last)
    {
        bool hasRested = Time.Now - lastStep > blink || Vector3.Distance(last, lastGoal) > progress;
        (lastGoal, lastStep) = (last, Time.Now);
        if (hasRested || Vector3.Distance(here, lastPlace) > progress)
        {
            (lastPlace, lastProgress, nextRequest) = (here, Time.Now, Time.Now + patience);
            // Once through he keeps clear of others again.
            if (!others.Exists(other => other.Exists() && TowardsFrom(here, other).Length() < StandingPlace.LEAST_ROOM)) nextCourtesy = Time.Now;
        }
        else if (Time.Now - lastProgress > longest) (lastProgress, nextCourtesy) = (Time.Now, Time.Now + squeezing);
        else if (Time.Now > nextRequest)
        {
            nextRequest = Time.Now + patience;
            // Two who walk would both change sides, and meet again.
            foreach (var (other, side) in sides.ToList())
                if (!other.IsWalking) sides[other] = -side;
            // Whom he follows need not go.
            foreach (var other in others)
                if (other.Exists() && Vector3.Distance(other.Transform.Position, here) < Room && (other.Transform.Position - last).XZ().Length() > body)
                    other.LetPass(here, last);
        }
        return Time.Now < nextCourtesy;
    }

    /// <summary>He can walk there. Out of the furniture every way is right.</summary>
    private bool HasGap(Vector3 here, Vector3 place) =>
        walker.Scene.Find<WalkableGround>() is not { } ground || ground.IsFree(place) || ground.IsInFurniture(here);

    /// <summary>Two who come towards each other both keep to the right.</summary>
    private static int SideFor(float offset, Vector3 across, bool walks) =>
        MathF.Abs(offset) >= sameLine ? offset > 0 ? -1 : 1
        : walks ? -1
        : MathF.Abs(across.Z) > .5f ? across.Z < 0 ? 1 : -1
        : offset > 0 ? -1 : 1;

    private TottleManners? Manners => walker.Get<TottleManners>();

    private void LookAround()
    {
        nextLook = Time.Now + blink;
        ground = walker.Scene.Find<WalkableGround>();
        others.Clear();
        if (Manners is not { Enabled: true }) return;
        foreach (var other in walker.Scene.FindAll<TottleManners>())
            if (other.Transform != walker.Transform && other.Transform.IsActive && IsInTheWay(other)) others.Add(other);
    }

    private bool IsInTheWay(TottleManners other) =>
        other.IsOnTheGround && MathF.Abs(other.Transform.Position.Y - walker.Transform.Position.Y) < 1
        && !other.Transform.IsBelow(walker.Transform) && !walker.Transform.IsBelow(other.Transform);
}
