namespace Mabbo.ZindlesStagePlay;

// Where there is room on the stage, and who makes way.
public partial class StagePlayBrickBuildingController
{
    /// <summary>How far inside the picture things are put down, clear of the curtain, on the squarest screens and on the widest.</summary>
    private const float squareMargin = 3.5f, wideMargin = 4;
    /// <summary>So far outside of that the curtain hides half of a toy.</summary>
    private const float cutOff = .9f;
    private const int spots = 48;
    /// <summary>Half of a figure's head, and as far as an arm is beside its body.</summary>
    private const float withEars = 1, arm = .1f;
    private const float toyDepth = 1.4f, farIn = 1;
    /// <summary>Where toys up to this height stand when all other room is taken.</summary>
    private const float beforeOthers = -2, hipHigh = 2.6f;
    /// <summary>Farther back it would count as lost, and come back from above.</summary>
    private const float behindOthers = 1.8f, taken = 100;
    /// <summary>So much of a toy may be behind others, and so far they may overlap at their sides.</summary>
    private const float hiddenPart = .33f, touching = .3f;
    /// <summary>On a full stage it goes so much farther rather than be a stud farther within its neighbours.</summary>
    private const float detour = 10;
    /// <summary>From the middle of a face to its cheek, and from the neck down to the chin, as one sees it over the back of a toy.</summary>
    private const float cheek = .6f, chin = .35f;
    /// <summary>What a child has touched a moment ago stays on the stage.</summary>
    private const float playing = 5;
    /// <summary>Half of what the arrow on the chest hides there.</summary>
    private const float behindArrow = .6f;

    /// <summary>How much room would there be without it?</summary>
    private BuildComponent? leaving;

    private IEnumerable<BuildComponent> Things => AnchoredBricks.Union(LooseBricks).Where(thing => thing != leaving);

    /// <summary>The nearest place along the stage with nothing above or below it; for a toy also one in a second row.</summary>
    /// <param name="place">On a full stage one near by with as much room as possible, outside of what is built; then the answer is no.</param>
    public bool TryFindRoomFor(BuildComponent item, Vector3 near, out Vector3 place) => FindRoomFor(item, near, out place) >= 0;

    /// <returns>In studs to both sides of it; on a full stage so many are missing.</returns>
    private float FindRoomFor(BuildComponent item, Vector3 near, out Vector3 place)
    {
        float own = HalfWidthOf(item);
        (float Middle, float Half)[] others = [.. OthersThan(item, near.Z)];
        (Vector3 Place, float Room)[] ranked =
        [
            .. SpotsFor(item, near).Select(spot => (spot, Room: others.Select(other => MathF.Abs(other.Middle - spot.X) - other.Half - own).Append(0).Min()))
                .OrderBy(ranked => ranked.Room < 0).ThenBy(ranked => MathF.Abs(ranked.spot.X - near.X) - ranked.Room * detour),
        ];
        (place, float room) = ranked[0];
        if (room >= 0) return room;
        if (item.Get<StagePlayGetsUp>() != null && FindSecondRowFor(item, near) is { } found)
        {
            place = found;
            return 0;
        }
        // Toys stand well on toys, but not on heads.
        place = ranked.Select(spot => spot.Place).OrderBy(spot => IsOverSomebody(item, spot))
            .Where(spot => HasRoomFor(item, spot with { Y = Bricks.StudHeight })).Append(place).First();
        return room;
    }

    /// <summary>
    /// When all stand side by side: for a low toy before the others, and else where it looks out between them. Before somebody, up to his face, only if
    /// there is no such place.
    /// </summary>
    private Vector3? FindSecondRowFor(BuildComponent item, Vector3 near)
    {
        Vector3[] free = HeightOf(item) > hipHigh ? []
            : [.. SpotsFor(item, near with { Z = beforeOthers }).Where(spot => IsFreeBeforeOthers(item, spot.X))
                .OrderBy(IsBeforeSomebody).ThenBy(spot => MathF.Abs(spot.X - near.X))];
        if (free.Length > 0 && !IsBeforeSomebody(free[0])) return free[0];
        var (spot, hidden) = SpotsFor(item, near with { Z = behindOthers }).Select(spot => (spot, HiddenArea(item, spot))).MinBy(place => place.Item2);
        return hidden < 2 * HalfWidthOf(item) * HeightOf(item) * hiddenPart ? spot : free.Length > 0 ? free[0] : null;

        bool IsBeforeSomebody(Vector3 place) => IsOverSomebody(item, place with { Z = near.Z });
    }

    private IEnumerable<Vector3> SpotsFor(BuildComponent item, Vector3 near)
    {
        var (left, right) = EdgesOf(item, near);
        return Enumerable.Range(0, spots).Select(i => near with { X = Motion.Lerp(left, right, i / (spots - 1f)) });
    }

    /// <summary>
    /// Where it is seen. If there is no such place, something else flies back into the chest: of all that leave enough room the toy that no child has
    /// touched for the longest time, and a brick only if no toy does.
    /// </summary>
    /// <returns>Null if it goes itself.</returns>
    public Vector3? FindOrClearRoomFor(BuildComponent item, Vector3 near)
    {
        if (TryFindRoomFor(item, near, out var place)) return place;
        var forgotten = Things.Where(CanGo).ToList().MinBy(toy => (-RoomWithout(toy), toy.Get<StagePlayGetsUp>() == null, toy.LastTouched));
        forgotten?.ReturnToCloud();
        if (forgotten == item) return null;
        TryFindRoomFor(item, near, out place);
        return place;

        float RoomWithout(BuildComponent toy)
        {
            leaving = toy;
            float room = FindRoomFor(item, near, out _);
            leaving = null;
            return room;
        }
    }

    /// <summary>No child plays with it, nobody has it, and nothing is on it.</summary>
    private bool CanGo(BuildComponent toy) => toy is BuildComponentProp and not BasePlate && toy is { IsDragging: false, IsVisible: true }
        && Time.Now - toy.LastTouched > playing && toy.Get<Balloon>() == null && IsOnItsOwn(toy)
        && !Things.Any(other => other != toy && (other.Transform.IsBelow(toy) || IsOn(toy, other)));

    /// <summary>In no hand, on no feet, and in no mixer.</summary>
    private static bool IsOnItsOwn(BuildComponent toy) => toy.Transform.Parent?.InParents<BuildComponent>() is null or BasePlate;

    private static bool IsOn(BuildComponent toy, BuildComponent other) =>
        other.Transform.Position - toy.Transform.Position is { Y: > Bricks.Height / 2 } way && MathF.Abs(way.Z) < toyDepth / 2
        && MathF.Abs(way.X) < HalfWidthOf(toy) + HalfWidthOf(other);

    /// <summary>How much of it one would not see there. Where another stands already it would not stand at all.</summary>
    private float HiddenArea(BuildComponent item, Vector3 place) => Things.Sum(other =>
    {
        if (other == item || other is BasePlate || other.IsDragging || other.Get<Balloon>() != null) return 0;
        var top = Utils.InSightLine(PlaceOf(other).Add(y: HeightOf(other)), place.Z);
        float width = Math.Clamp(HalfWidthOf(other) + HalfWidthOf(item) - MathF.Abs(top.X - place.X), 0, 2 * HalfWidthOf(item));
        return width * (MathF.Abs(PlaceOf(other).Z - place.Z) < toyDepth ? taken : Math.Clamp(top.Y, 0, HeightOf(item)));
    });

    private bool IsFreeBeforeOthers(BuildComponent item, float x) => MathF.Abs(x) > behindArrow + HalfWidthOf(item)
        && !HidesSomething(item, new(x, HeightOf(item) - FootOf(item), beforeOthers))
        && LooseBricks.All(other => other == item || other.IsDragging || other.Get<Balloon>() != null || other.Transform.Position.Z > -toyDepth / 2
            || MathF.Abs(other.Transform.Position.X - x) > HalfWidthOf(other) + HalfWidthOf(item));

    /// <summary>Whether it would stand before somebody's face or before more than the foot of another toy, or behind somebody who has come forward.</summary>
    /// <param name="top">Its upper end there.</param>
    private bool HidesSomething(BuildComponent item, Vector3 top) => Things.Any(other =>
    {
        if (other == item || other.IsDragging || other.Transform.Position.Z <= top.Z) return false;
        if (other.Get<StagePlayTottle>() is { } figure)
        {
            if (figure.FarthestSeen < top.Z && MathF.Abs(other.Transform.Position.X - top.X) < HalfWidthOf(other) + HalfWidthOf(item)) return true;
            var face = Utils.InSightLine(PlaceOf(other).Add(y: figure.HeadTransform.Position.Y - other.Transform.Position.Y - chin), top.Z);
            return face.Y < top.Y && MathF.Abs(face.X - top.X) < HalfWidthOf(item) + cheek;
        }
        if (other.Get<StagePlayGetsUp>() == null) return false;
        // Many a toy has its face at one end.
        var look = other.visibilityRenderer!.Bounds;
        var way = PlaceOf(other) - other.Transform.Position;
        var foot = Utils.InSightLine(way + look.Least.Add(y: look.Size.Y * hiddenPart), top.Z);
        float right = Utils.InSightLine(way + look.Least.Add(x: look.Size.X), top.Z).X;
        return foot.Y < top.Y && MathF.Min(right, top.X + HalfWidthOf(item)) - MathF.Max(foot.X, top.X - HalfWidthOf(item)) > touching;
    });

    /// <summary>Whether it could stand there, in sight and with nobody and nothing in its way.</summary>
    public bool IsFreeFor(BuildComponent item, Vector3 place)
    {
        var (left, right) = EdgesOf(item, place);
        return place.X > left && place.X < right && OthersThan(item, place.Z).All(other => MathF.Abs(other.Middle - place.X) > other.Half + HalfWidthOf(item));
    }

    /// <summary>What lies about right where something has been put. Toys do not move in depth: who is far within another cannot be pushed out.</summary>
    public BuildComponent[] FindWithin(BuildComponent item)
    {
        item.UpdateWorldOutline();
        return [.. LooseBricks.Where(other => other != item && !other.IsDragging && !other.IsAttached && other.Get<Balloon>() == null && IsWithin(other))];

        bool IsWithin(BuildComponent other)
        {
            other.UpdateWorldOutline();
            var way = other.Transform.Position - item.Transform.Position;
            return MathF.Abs(way.Z) < toyDepth && HalfWidthOf(item) + HalfWidthOf(other) - MathF.Abs(way.X) > farIn
                && GeometryClasses.DoOutlinesCollide(item.WorldOutline, other.WorldOutline);
        }
    }

    /// <summary>Whoever was put on the boards right where a child builds now stands there loosely again, and soon steps aside.</summary>
    public void LoosenWhoeverStandsIn(BuildComponent brick)
    {
        brick.UpdatePolymorphWorldOutline();
        foreach (var figure in AnchoredBricks.OfType<BuildComponentTottle>().Where(IsInTheWay).ToArray()) figure.Get<StagePlayTottle>()!.Detach();

        bool IsInTheWay(BuildComponentTottle figure) => figure.Attachable.AttachPoint?.InParents<BasePlate>() != null
            && !brick.ModuleBricks.Contains(figure) && GeometryClasses.DoOutlinesCollide(brick.WorldOutline, figure.WorldOutline);
    }

    /// <summary>Toys on the boards that one no longer sees, since this has fallen down before them.</summary>
    public BuildComponent[] FindHiddenBy(BuildComponent item) => [.. Things.Where(other => Hides(item, other))];

    /// <summary>Whether it has come down behind a higher toy, or half behind the curtain.</summary>
    public bool IsHidden(BuildComponent item) =>
        IsBehindCurtain(item) || LooseBricks.Any(other =>
            other is { IsDragging: false, IsAttached: false } && other.Transform.Position.Y < Bricks.Height && Hides(other, item));

    private bool IsBehindCurtain(BuildComponent item)
    {
        float x = item.Transform.Position.X;
        var (left, right) = EdgesOf(item, item.Transform.Position);
        return item.Get<StagePlayGetsUp>() != null && item.ModuleBricks.Count == 0 && (x < left - cutOff || x > right + cutOff);
    }

    private static bool Hides(BuildComponent item, BuildComponent other) =>
        other.Get<StagePlayGetsUp>() != null && !other.IsDragging && other.ModuleBricks.Count == 0 && IsOnItsOwn(other)
        && other.Transform.Position.Y < Bricks.Height && other.Transform.Position.Z - item.Transform.Position.Z > toyDepth / 2
        && HeightOf(other) < HeightOf(item) && MathF.Abs(other.Transform.Position.X - item.Transform.Position.X) < HalfWidthOf(item);

    private (float Left, float Right) EdgesOf(BuildComponent item, Vector3 near)
    {
        // What is wider than a head would reach behind the curtain; a whale's tail, too.
        float reach = HalfWidthOf(item);
        if (item is not BuildComponentTottle && item.InChildren<MeshRenderer>() is { Mesh.Bounds: var look })
            reach = MathF.Max(reach, MathF.Max(look.Most.X, -look.Least.X));
        float margin = Utils.GetScreenRatioOffset(mainCam, squareMargin, wideMargin) + MathF.Max(0, reach - withEars);
        return (Utils.ScreenLeftPosition(mainCam, near).X + margin, Utils.ScreenRightPosition(mainCam, near).X - margin);
    }

    /// <summary>As one sees them at that depth: bricks before it hide more. One that the child still holds where it fits is in the way, too.</summary>
    private IEnumerable<(float Middle, float Half)> OthersThan(BuildComponent item, float depth)
    {
        // There is room for them above a toy.
        float ears = item is BuildComponentTottle ? withEars - arm - item.LocalOutline.Max(corner => corner.X) : 0;
        return Things
            .Where(other => (!other.IsDragging || other.IsAnchored) && !other.Transform.IsBelow(item) && other is not BasePlate && other.Get<Balloon>() == null)
            .Select(other =>
            {
                var (place, half) = (PlaceOf(other), HalfWidthOf(other));
                if (other.Get<StagePlayGetsUp>() != null) return (place.X, half - ears);
                float middle = Utils.InSightLine(place, depth).X;
                return (middle, Utils.InSightLine(place.Add(x: half), depth).X - middle);
            });
    }

    /// <summary>Whoever and whatever is leaping needs room where it will land.</summary>
    private static Vector3 PlaceOf(BuildComponent item) =>
        item.Get<TottleManners>()?.Place ?? item.Get<StagePlayPassingThrough>()?.Place ?? item.Transform.Position;

    /// <summary>Whether something lies on somebody's head.</summary>
    public bool IsOnSomebody(BuildComponent item) => IsOverSomebody(item, item.Transform.Position);

    private bool IsOverSomebody(BuildComponent item, Vector3 place) => Things.OfType<BuildComponentTottle>()
        .Any(figure => figure != item && !figure.IsDragging && figure.Transform.Position - place is var way && MathF.Abs(way.Z) < toyDepth
            && MathF.Abs(way.X) < HalfWidthOf(figure) + HalfWidthOf(item));

    /// <summary>How high whatever is built reaches where a figure hangs.</summary>
    public float TopBelow(BuildComponentTottle figure)
    {
        float x = figure.Transform.Position.X, half = figure.LocalOutline.Max(corner => corner.X);
        return AnchoredBricks
            .Where(brick => brick is not (BasePlate or BuildComponentTottle) && MathF.Abs(brick.Transform.Position.X - x) < HalfWidthOf(brick) + half)
            .Select(brick => brick.Transform.Position.Y + HeightOf(brick)).Append(0).Max();
    }

    private static float HeightOf(BuildComponent item) => item.LocalOutline.Select(corner => corner.Y).Append(0).Max();

    /// <summary>Below its place, if that is its handle.</summary>
    private static float FootOf(BuildComponent item) => item.LocalOutline.Select(corner => corner.Y).Append(0).Min();

    private static float HalfWidthOf(BuildComponent item) =>
        item is BuildComponentTottle ? withEars : item.LocalOutline.Count == 0 ? .5f : item.LocalOutline.Max(corner => MathF.Abs(corner.X));
}
