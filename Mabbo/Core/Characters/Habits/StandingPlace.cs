namespace Mabbo.Tottle;

/// <summary>
/// Where a figure stands best: on free ground, inside the picture, in nobody else, where one sees its face, where it hides nobody and nothing
/// that matters and no button hides it, and not far from where it is. Everybody asks this in every scene.
/// </summary>
internal sealed class StandingPlace(MabboTottle tottle, TottleManners manners)
{
    // What speaks against a place, in studs that one walks to be rid of it.
    public const float NOWHERE = 100, IN_SOMEBODY = 30, BEHIND_BUTTON = 25, TOUCHED = 11, UNSEEN = 10, IN_TOTEM = 6, BEFORE_OTHERS = 5;
    private const float pastSomebody = 3, leastGain = 1, perStud = 2;

    /// <summary>Nearer than this they stand in each other. Whoever walks up to somebody stops farther away.</summary>
    public const float LEAST_ROOM = .95f;
    private const float comfortableRoom = 1.8f;
    /// <summary>Whoever stands that near before somebody seems to grow out of him.</summary>
    public const float TOUCHING_ROOM = 1.3f;
    /// <summary>Side by side, their heads are in each other: whose is before the other's changes whenever one of them moves.</summary>
    private const float headroom = 1.7f, abreast = .4f;
    /// <summary>Whoever is put down a step before somebody else hides him: there, depth counts less than width.</summary>
    private const float depthWhenCarried = .5f;
    /// <summary>So much of it may be cut off by the edge of the picture.</summary>
    private const float leastStep = .4f;
    /// <summary>Of the picture's height, below its feet.</summary>
    private const float footroom = .08f;
    private const float stride = .2f, farthest = 8, farthestHop = 5, far = 1000;
    private const float house = 3, totem = .6f, halfHead = 1.35f, wholeHead = 1.7f, chinToNose = .4f, chinToHands = -.9f;
    /// <summary>From the neck up to where hair and hats end.</summary>
    private const float crown = 1.7f;
    /// <summary>Above its cheeks a head is an ear wider on each side.</summary>
    private const float cheeks = .5f, ear = .25f;
    /// <summary>From its middle a balloon hides whatever is that near above or below.</summary>
    private const float halfBalloon = .9f;
    /// <summary>So near beside somebody a small toy vanishes behind his tail.</summary>
    private const float halfToy = 1.4f;
    /// <summary>The hand that holds it, and half a face.</summary>
    private const float fist = 1;

    private static readonly Vector3[] sideways = [-Vector3.UnitX, Vector3.UnitX], towardsTheChild = [-Vector3.UnitZ], everyWay = [.. sideways, Vector3.UnitZ, .. towardsTheChild];

    private Vector3 measuredAt = new(float.NaN);
    private bool isCutOff;

    private Cast Cast => manners.Cast;
    private Vector3 Here => tottle.Transform.Position;

    /// <summary>What is worst about where it stands.</summary>
    public float WorstFault => WorstFaultAt(Here);

    private float WorstFaultAt(Vector3 place) =>
        (manners.IsAtHome ? Cast.IsAmongToys(place) : tottle.IsWithinSomething(place)) || IsCutOff ? NOWHERE : FaultsOf(place).Worst;

    /// <summary>Something or somebody stands before its face.</summary>
    public bool IsHidden => IsHiddenAt(tottle.HeadTransform.Position.Add(y: chinToNose));

    /// <summary>Something or somebody stands before that part of it.</summary>
    public bool IsHiddenAt(Vector3 part)
    {
        if (!tottle.CanBeSeenAt(Here, part)) return true;
        foreach (var other in Cast.Figures)
            if (other != manners && other.Exists() && other.TakesRoomBeside(tottle)
                && Cover(part, other.NeckAt(other.Place), other.Place.Y, ear) < halfHead) return true;
        return false;
    }

    /// <summary>The edge of the picture cuts it off; measured once where it has been put down.</summary>
    private bool IsCutOff
    {
        get
        {
            if (!manners.WasCarried) return false;
            if (measuredAt != Here) (measuredAt, isCutOff) = (Here, WayIntoPicture(Here) > leastStep);
            return isCutOff;
        }
    }

    /// <summary>Whoever goes there leaves the picture, or goes farther out of it: to a side, or below its lower edge.</summary>
    public bool LeadsOutOfPicture(Vector3 place) => place.Z < Here.Z && IsTooNear(place) || WayIntoPicture(place) > MathF.Max(leastStep, WayIntoPicture(Here));

    private float WayIntoPicture(Vector3 place) => Vector3.Distance(Utils.InsidePicture(tottle, place), place);

    /// <summary>Where it comes down, or stands if it is down: straight below, unless it would be in somebody or something there.</summary>
    public Vector3 FindGroundBelow(Vector3 here)
    {
        var below = here with { Y = tottle.GroundLevel };
        // From high up it may as well come down where one sees it, and everybody else.
        float tolerable = tottle.IsInAir ? BEFORE_OTHERS : UNSEEN;
        return WorstFaultAt(below) > tolerable && FindBetter(here, IsOneHopAway) is { } better ? better : below;

        // Nobody leaps across the room, or backwards into a wall.
        bool IsOneHopAway(Vector3 place) => Vector3.Distance(place, below) < farthestHop && place.Z < below.Z + TOUCHING_ROOM;
    }

    /// <summary>The nearest good place; null if it stands well enough, or if there is none that is better.</summary>
    public Vector3? FindBetter(Vector3 here, Predicate<Vector3>? isInReach = null)
    {
        var start = (manners.WasCarried ? Utils.InsidePicture(tottle, here) : here) with { Y = tottle.GroundLevel };
        Vector3 best;
        // Out of a bed or a sofa every way is right, and out of a house the way round the corner.
        if (tottle.IsWithinSomething(start) || start != here && !tottle.CanStandAt(start))
        {
            best = FindNear(start, everyWay, NOWHERE, isInReach);
            if (best == start) best = FindInSight(start, isInReach);
            // Rather before a house than in a roof.
            if (best == start) best = FindInSight(start, isInReach, tolerable: IN_SOMEBODY);
        }
        else
        {
            // To the side one sees both; where there is no room beside something wide, one steps before it.
            var (worst, sum) = FaultsOf(start);
            float least = sum - leastGain;
            best = FindNear(start, sideways, least, isInReach);
            // From below the face of somebody who sits that would lead to the edge of the picture.
            if (best == start && worst != IN_TOTEM) best = FindNear(start, towardsTheChild, least, isInReach);
            if (best == start && worst >= UNSEEN) best = FindInSight(start, isInReach);
        }
        // Nobody sets out for a place that he would have to give up.
        return Vector3.Distance(best, here) > leastStep && tottle.CanStandAt(best) && HasRoomAt(best) ? best : null;
    }

    /// <summary>Where one sees everybody behind it, too; null if it hides nobody who sits or stands on something. All others make room themselves.</summary>
    public Vector3? FindBetterInAir()
    {
        var neck = manners.NeckAt(Here);
        bool hidesSomebody = Cast.Figures.Exists(other => other != manners && other.Exists() && other.IsStaying && other.TakesRoomBeside(tottle)
            && Cover(other.NeckAt(other.Place), neck, Here.Y, ear) < halfHead);
        return hidesSomebody && FindNear(Here, sideways, FaultsOf(Here).Sum - leastGain, isInReach: null) is var best && best != Here ? best : null;
    }

    /// <summary>The nearest good place among these.</summary>
    public Vector3? FindNear(Predicate<Vector3> isInReach) =>
        FindNear(Here, everyWay, least: IN_SOMEBODY, isInReach) is var place && place != Here ? place : null;

    /// <summary>The place with the fewest faults, no farther than it must; the start if none has fewer than these.</summary>
    private Vector3 FindNear(Vector3 start, Vector3[] ways, float least, Predicate<Vector3>? isInReach)
    {
        var best = start;
        if (least <= 0) return best;
        float left = Utils.InsidePicture(tottle, start with { X = -far }).X - leastStep,
            right = Utils.InsidePicture(tottle, start with { X = far }).X + leastStep;
        // Half a step that would only just do is none.
        for (float way = leastStep + stride; way < farthest && way < least; way += stride)
            foreach (var side in ways)
            {
                var place = start + side * way;
                // Nearer to the child, where the picture is narrower.
                float x = Utils.InSightLine(place, start.Z).X;
                if (x < left || x > right || place.Z < start.Z && IsTooNear(place) || isInReach?.Invoke(place) == false || !tottle.CanStandAt(place)) continue;
                float faults = way + FaultsOf(place).Sum + WayPastOthers(place) + (manners.IsTowardsSomebodyComing(place) ? UNSEEN : 0);
                if (faults < least) (best, least) = (place, faults);
            }
        return best;
    }

    /// <summary>Behind a great heap one goes as far as one must to be seen.</summary>
    private Vector3 FindInSight(Vector3 start, Predicate<Vector3>? isInReach, float tolerable = BEFORE_OTHERS)
    {
        float left = Utils.InsidePicture(tottle, start with { X = -far }).X, right = Utils.InsidePicture(tottle, start with { X = far }).X;
        var best = start;
        for (float z = start.Z; z > start.Z - farthest && !IsTooNear(start with { Z = z }); z -= leastStep)
            for (float x = left; x <= right; x += leastStep)
            {
                var place = Utils.InSightLine(start with { X = x }, z) with { Y = start.Y };
                if ((best == start || Way(place) < Way(best)) && Way(place) < NOWHERE
                    && isInReach?.Invoke(place) != false && tottle.CanStandAt(place) && !manners.IsTowardsSomebodyComing(place)
                    && FaultsOf(place).Worst < tolerable) best = place;
            }
        return best;

        float Way(Vector3 place) => Vector3.Distance(place, start) + WayPastOthers(place);
    }

    /// <summary>There the lower edge of the picture would cut off its boots, and it would be a giant before the others.</summary>
    private static bool IsTooNear(Vector3 place) => Camera.Main.WorldToViewport(place).Y < footroom;

    /// <summary>What speaks against standing there: the worst of it, and all together.</summary>
    public (float Worst, float Sum) FaultsOf(Vector3 place)
    {
        var neck = place + tottle.HeadTransform.Position - Here;
        var (face, hands) = (neck.Add(y: chinToNose), neck.Add(y: chinToHands));
        float worst = 0, sum = 0;
        // Nobody has thought of the balloon that it has been given since.
        bool isHome = manners.IsAtHome && place == Here && !Cast.Balloons.Exists(IsInHand);
        foreach (var other in Cast.Figures)
        {
            if (other == manners || !other.Exists() || !other.TakesRoomBeside(tottle)) continue;
            // Whoever has just been put down has had no time yet to make room.
            if (place == Here && other.IsGettingUp) continue;
            // Of two the newcomer goes, and as the set has placed them they are right.
            if (isHome && (other.IsAtHome || other.CanStepAside)) continue;
            var otherPlace = other.Place;
            float room = ((otherPlace - place).XZ() * new Vector2(1, manners.WasCarried ? depthWhenCarried : 1)).Length();
            if (room < LEAST_ROOM || other.ReachesInto(place) || manners.IsComingDown && other.PassesBy(place)) Count(IN_SOMEBODY);
            else if (room < comfortableRoom) sum += (comfortableRoom - room) * perStud;
            if (!other.IsStaying && MathF.Abs(otherPlace.X - place.X) < headroom && MathF.Abs(otherPlace.Z - place.Z) < abreast) Count(UNSEEN);

            var otherNeck = other.NeckAt(otherPlace);
            float beside = Cover(face, otherNeck, otherPlace.Y, ear);
            // One wants to see what it holds, too; but whoever sits high up hides only the face.
            if (tottle.IsHoldingProp) beside = MathF.Min(beside, Cover(hands, otherNeck, otherPlace.Y, ear));
            CountCover(beside, room < TOUCHING_ROOM ? TOUCHED : UNSEEN);
            // A head that looks over another one seems to sit on it.
            if (beside == far) CountCover(Cover(neck, otherNeck, otherPlace.Y, ear) - totem + halfHead, IN_TOTEM);
            // Of whoever sits or lies one wants to see the mouth, too: he cannot step out from behind a head.
            var otherFace = other.IsStaying ? otherNeck + other.HeadUp with { Y = 0 } * (crown / 2) : otherNeck.Add(y: chinToNose);
            float inTheWay = other.IsCornered ? IN_SOMEBODY : other.CanStepAside && !other.IsAtHome ? BEFORE_OTHERS : UNSEEN;
            beside = Cover(otherFace, neck, place.Y, ear);
            CountCover(beside, inTheWay);
            if (beside == far && Cover(otherNeck.Add(y: chinToHands), neck, place.Y) < totem)
            {
                if (other.IsStaying) Count(IN_TOTEM);
                // He looks over its head: it stands there only if there is no better place near.
                else sum += IN_TOTEM;
            }
            foreach (var balloon in Cast.Balloons)
                if (!balloon.Exists() || !balloon.IsHeldByTottle) continue;
                else if (balloon.Transform.IsBelow(tottle))
                {
                    CountCover(CoverOfBalloon(otherFace, balloon.Middle + place - Here), inTheWay);
                    // Its arm is stretched out, as high as a small one's face.
                    var hand = balloon.Prop.AttachPoint!.Transform.Position + place - Here;
                    if (hand.Z < otherFace.Z && Vector3.Distance(Utils.InSightLine(otherFace, hand.Z), hand) < fist) Count(TOUCHED);
                }
                else if (balloon.Transform.IsBelow(other.Transform)) CountCover(CoverOfBalloon(neck.Add(y: chinToNose), balloon.Middle), UNSEEN);
        }
        // Whom a scene has sent behind a button stays there, but nobody goes there to be seen better.
        if ((manners.WasCarried || place != Here) && IsBehindButton(Vector3.Lerp(place, neck, .5f))) Count(place == Here ? UNSEEN : BEHIND_BUTTON);
        else if (!tottle.CanBeSeenAt(place, face)) Count(UNSEEN);
        foreach (var treasure in Cast.Treasures)
            if (treasure.Exists() && (treasure.isNew || !isHome) && !treasure.Transform.IsBelow(tottle))
                // Of a house one hides but a part.
                CountCover(Cover(treasure.Transform.Position, neck, place.Y) - treasure.half + halfHead, treasure.half > house ? BEFORE_OTHERS : UNSEEN);
        foreach (var toy in Cast.Missed) CountCover(CoverOfToy(toy, neck, place.Y), UNSEEN);
        return (worst, sum);

        void Count(float fault) => (worst, sum) = (MathF.Max(worst, fault), sum + fault);

        void CountCover(float beside, float fault)
        {
            if (beside < halfHead) Count(fault);
            else if (beside < wholeHead) sum += (wholeHead - beside) * perStud;
        }
    }

    /// <summary>Whoever taps the figure there would leave the scene.</summary>
    private static bool IsBehindButton(Vector3 belly) => UIBlockingController.Instance?.IsBlocked(Camera.Main.WorldToScreen(belly).XY()) == true;

    /// <summary>How far beside somebody's head one sees it; endlessly far if he does not stand before it.</summary>
    private static float Cover(Vector3 seen, Vector3 neck, float feet, float ears = 0)
    {
        if (neck.Z >= seen.Z || neck.Z <= Camera.Main.Transform.Position.Z) return far;
        var between = Utils.InSightLine(seen, neck.Z);
        if (between.Y >= neck.Y + crown || between.Y <= feet) return far;
        return MathF.Abs(between.X - neck.X) - (between.Y > neck.Y + cheeks ? ears : 0);
    }

    private static float CoverOfToy((Vector3 Place, float Half) toy, Vector3 neck, float feet) =>
        Cover(toy.Place, neck, feet) - MathF.Max(toy.Half, halfToy) + halfHead;

    /// <summary>There it would stand before a toy that the child wants to see.</summary>
    public bool HidesToyAt(Vector3 place) => Cast.Missed.Exists(toy => CoverOfToy(toy, manners.NeckAt(place), place.Y) < halfHead);

    private bool IsInHand(Balloon balloon) => balloon.Exists() && balloon.IsHeldByTottle && balloon.Transform.IsBelow(tottle);

    private static float CoverOfBalloon(Vector3 seen, Vector3 middle) =>
        Cover(seen, middle.Add(y: halfBalloon - crown), middle.Y - halfBalloon);

    /// <summary>Friends whom a balloon there hides.</summary>
    public int CountFacesBehindBalloon(Vector3 middle)
    {
        int count = 0;
        foreach (var other in Cast.Figures)
            if (other != manners && other.Exists() && CoverOfBalloon(other.NeckAt(other.Transform.Position).Add(y: chinToNose), middle) < halfHead) count++;
        return count;
    }

    /// <summary>Whether nobody is in the way there.</summary>
    public bool HasRoomAt(Vector3 place)
    {
        foreach (var other in Cast.Figures)
            if (other != manners && other.Exists() && other.TakesRoomBeside(tottle)
                && ((other.Place - place).XZ().Length() < LEAST_ROOM || other.ReachesInto(place))) return false;
        return true;
    }

    /// <summary>
    /// So much farther it seems if the straight way there leads through somebody. Past whoever pushes a trolley nobody goes: it would be through his arms.
    /// </summary>
    private float WayPastOthers(Vector3 place)
    {
        Vector2 from = Here.XZ(), way = place.XZ() - from;
        float most = 0;
        foreach (var other in Cast.Figures)
            if (other != manners && other.Exists() && other.TakesRoomBeside(tottle) && other.Place.XZ() - from is var there
                && Vector2.Dot(there, way) / way.LengthSquared() is > 0 and < 1 and var along && (there - along * way).Length() < LEAST_ROOM)
                most = MathF.Max(most, other.IsPushingSomething ? NOWHERE : pastSomebody);
        return most;
    }
}
