namespace Mabbo.ZindlesStagePlay;

/// <summary>The boards on which the child puts up its play. What stands there from the beginning counts as taken out of the chest.</summary>
public class StagePlayBrickBuildingController : BrickBuildingController
{
    /// <param name="StartingBuildComponent">Stands on the stage already.</param>
    /// <param name="StartingStagePlayUIElement">Where it would lie in the chest.</param>
    public sealed record StartingElementCollection(Transform StartingBuildComponent, StagePlayUIElement StartingStagePlayUIElement);

    /// <summary>How far inside the picture things are put down, clear of the curtain, on the squarest screens and on the widest.</summary>
    private const float squareMargin = 3.2f, wideMargin = 4;
    private const int spots = 48;
    private const float upright = .98f;
    /// <summary>Half of a figure's head.</summary>
    private const float withEars = 1;
    private const float toyDepth = 1.4f, farIn = 1;
    /// <summary>Where toys up to this height stand when all other room is taken.</summary>
    private const float beforeOthers = -2, hipHigh = 2.6f;
    /// <summary>Farther back it would count as lost, and come back from above.</summary>
    private const float behindOthers = 1.8f, taken = 100;
    /// <summary>From the middle of a face to its cheek, and from the neck up to the mouth.</summary>
    private const float cheek = .6f, mouth = .2f;
    /// <summary>Half of what the arrow on the chest hides there.</summary>
    private const float behindArrow = .6f;

    public List<StartingElementCollection> startingElementCollection = [];

    protected override void Start()
    {
        base.Start();
        StartRoutine(Utils.DoNextFrame(() =>
        {
            foreach (var (item, place) in startingElementCollection) place.OverrideItemSpawned(item);
        }));
    }

    /// <summary>
    /// What can be worn also fits on feet; a bowl fits below a mixer, food into an oven, and a figure onto a mixer or behind a door, however those stand.
    /// </summary>
    public override void SetComponentAttachPoints(BuildComponent buildComponent)
    {
        base.SetComponentAttachPoints(buildComponent);
        if (buildComponent.Get<IAttachPointCollection>() is not { } places) return;
        if (buildComponent.TryGetComponent<StagePlayBrickBuildingWearableProp>(out var wearable)) places.AddAttachPoints(GetPropWearablePoints(wearable));
        var looseMixers = LooseBricks.Select(brick => brick.Get<StagePlayTappableMixer>()).OfType<StagePlayTappableMixer>();
        if (buildComponent.TryGetComponent<StagePlayBowl>(out _)) places.AddAttachPoints(looseMixers.Select(mixer => mixer.bowlAttachPoint));
        places.AddAttachPoints(LooseBricks.Select(brick => brick.Get<StagePlayTappableOven>()?.attachPoint).OfType<AttachPoint>()
            .Where(oven => oven.CanAttach(buildComponent.Attachable)));
        if (buildComponent is not BuildComponentTottle) return;
        places.AddAttachPoints(looseMixers.SelectMany(mixer => mixer.tottleAttachPoints));
        places.AddAttachPoints(LooseBricks.Where(brick => brick.Transform.Up.Y > upright).Select(brick => brick.Get<StagePlayTappableDoor>()?.attachPoint)
            .OfType<AttachPoint>());
    }

    /// <summary>Toys leap aside by themselves: see <see cref="StagePlayPassingThrough"/>.</summary>
    public override void MakeRoomFor(BuildComponent built) { }
    public override bool IsStuck(BuildComponent brick) => false;

    /// <summary>The nearest place along the stage with nothing above or below it; for a low toy also one before the others.</summary>
    /// <param name="place">On a full stage the one with most room outside of what is built; then the answer is no.</param>
    public bool TryFindRoomFor(BuildComponent item, Vector3 near, out Vector3 place)
    {
        var (left, right) = EdgesOf(item, near);
        float own = HalfWidthOf(item);
        (float Middle, float Half)[] others = [.. OthersThan(item)];
        (float X, float Room)[] ranked =
        [
            .. Enumerable.Range(0, spots).Select(i => Motion.Lerp(left, right, i / (spots - 1f)))
                .Select(x => (X: x, Room: others.Select(other => MathF.Abs(other.Middle - x) - other.Half - own).Append(0).Min()))
                .OrderByDescending(spot => spot.Room).ThenBy(spot => MathF.Abs(spot.X - near.X)),
        ];
        bool hasRoom = ranked[0].Room >= 0;
        if (!hasRoom && item.Get<StagePlayGetsUp>() != null && HeightOf(item) <= hipHigh)
        {
            // Behind the others nobody would find it again, and before them it hides no face.
            (left, right) = EdgesOf(item, near with { Z = beforeOthers });
            float[] free = [.. ranked.Select(spot => spot.X).Where(x => x > left && x < right && IsFreeBeforeOthers(item, x)).OrderBy(x => MathF.Abs(x - near.X))];
            if (free.Length > 0)
            {
                place = near with { X = free[0], Z = beforeOthers };
                return true;
            }
        }
        // Toys stand well on toys, but not on heads.
        var best = hasRoom ? ranked[0] : ranked.OrderBy(spot => IsOverSomebody(item, near with { X = spot.X }))
            .Where(spot => HasRoomFor(item, near with { X = spot.X, Y = Bricks.StudHeight })).Append(ranked[0]).First();
        place = near with { X = best.X };
        return hasRoom;
    }

    /// <summary>Where a toy is seen best on a full stage: a low one on a roof, others where they look out between those who stand before them.</summary>
    public Vector3 FindPlaceOnFullStage(BuildComponent item, Vector3 near)
    {
        if (HeightOf(item) <= hipHigh && FindRoofFor(item) is { } roof) return roof;
        var place = near with { Y = 0, Z = behindOthers };
        var (left, right) = EdgesOf(item, place);
        return Enumerable.Range(0, spots).Select(i => place with { X = Motion.Lerp(left, right, i / (spots - 1f)) })
            .MinBy(spot => HiddenArea(item, spot));
    }

    /// <summary>The middle of the highest free roof with studs for both sides of it.</summary>
    private Vector3? FindRoofFor(BuildComponent item)
    {
        BuildComponent[] others = [.. AnchoredBricks.Concat(LooseBricks).Where(other => other != item && other is not BasePlate && !other.IsDragging)];
        var studs = others.Where(brick => brick.Transform.Up.Y > upright).SelectMany(brick => brick.AttachPointVariations)
            .Where(places => places.BaseTypeID == BuildComponent.BaseType.One).SelectMany(places => places.BuildAttachPoints)
            .Select(stud => stud.Transform.Position);
        return studs.GroupBy(stud => (MathF.Round(stud.Y, 1), MathF.Round(stud.Z, 1))).Where(IsWhole)
            .Select(roof => (Vector3?)(roof.Aggregate((sum, stud) => sum + stud) / roof.Count()))
            .OrderByDescending(roof => roof!.Value.Y).FirstOrDefault(roof => IsFree(roof!.Value));

        bool IsWhole(IEnumerable<Vector3> roof) => roof.Count() > 1 && roof.Max(stud => stud.X) - roof.Min(stud => stud.X) < roof.Count();

        bool IsFree(Vector3 roof) => roof.Y + HeightOf(item) < Playhouse.VALANCE && !Array.Exists(others, other =>
            other.Transform.Position.Y > roof.Y - withEars && MathF.Abs(PlaceOf(other).X - roof.X) < HalfWidthOf(other) + HalfWidthOf(item));
    }

    /// <summary>How much of it one would not see there. Where another stands already it would not stand at all.</summary>
    private float HiddenArea(BuildComponent item, Vector3 place) => AnchoredBricks.Concat(LooseBricks).Sum(other =>
    {
        if (other == item || other is BasePlate || other.IsDragging || other.Get<Balloon>() != null) return 0;
        var top = Utils.InSightLine(PlaceOf(other).Add(y: HeightOf(other)), place.Z);
        float width = Math.Clamp(HalfWidthOf(other) + HalfWidthOf(item) - MathF.Abs(top.X - place.X), 0, 2 * HalfWidthOf(item));
        return width * (MathF.Abs(PlaceOf(other).Z - place.Z) < toyDepth ? taken : Math.Clamp(top.Y, 0, HeightOf(item)));
    });

    private bool IsFreeBeforeOthers(BuildComponent item, float x) => MathF.Abs(x) > behindArrow + HalfWidthOf(item)
        && !HidesSomething(item, new(x, HeightOf(item), beforeOthers))
        && LooseBricks.All(other => other == item || other.IsDragging || other.Get<Balloon>() != null || other.Transform.Position.Z > -toyDepth / 2
            || MathF.Abs(other.Transform.Position.X - x) > HalfWidthOf(other) + HalfWidthOf(item));

    /// <summary>Whether it would stand before somebody's face or before the middle of another toy, or behind somebody who has come forward.</summary>
    /// <param name="top">Its upper end there.</param>
    private bool HidesSomething(BuildComponent item, Vector3 top) => AnchoredBricks.Concat(LooseBricks).Any(other =>
    {
        if (other == item || other.IsDragging || other.Transform.Position.Z <= top.Z) return false;
        var figure = other.Get<StagePlayTottle>();
        if (figure == null && other.Get<StagePlayGetsUp>() == null) return false;
        if (figure?.FarthestSeen < top.Z && MathF.Abs(other.Transform.Position.X - top.X) < HalfWidthOf(other) + HalfWidthOf(item)) return true;
        float height = figure != null ? figure.HeadTransform.Position.Y - other.Transform.Position.Y + mouth : HeightOf(other) / 2;
        var seen = Utils.InSightLine(PlaceOf(other).Add(y: height), top.Z);
        return seen.Y < top.Y && MathF.Abs(seen.X - top.X) < HalfWidthOf(item) + (figure != null ? cheek : 0);
    });

    /// <summary>Whether it could stand there, in sight and with nobody and nothing in its way.</summary>
    public bool IsFreeFor(BuildComponent item, Vector3 place)
    {
        var (left, right) = EdgesOf(item, place);
        return place.X > left && place.X < right && OthersThan(item).All(other => MathF.Abs(other.Middle - place.X) > other.Half + HalfWidthOf(item));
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

    /// <summary>Toys on the boards that one no longer sees, since this has fallen down before them.</summary>
    public BuildComponent[] FindHiddenBy(BuildComponent item) => [.. AnchoredBricks.Concat(LooseBricks).Where(other => Hides(item, other))];

    /// <summary>Whether it has come down behind a higher toy.</summary>
    public bool IsHidden(BuildComponent item) =>
        LooseBricks.Any(other => other is { IsDragging: false, IsAttached: false } && other.Transform.Position.Y < Bricks.Height && Hides(other, item));

    private static bool Hides(BuildComponent item, BuildComponent other) =>
        other.Get<StagePlayGetsUp>() != null && !other.IsDragging && other.ModuleBricks.Count == 0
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

    /// <summary>A brick that the child still holds where it fits is in the way, too.</summary>
    private IEnumerable<(float Middle, float Half)> OthersThan(BuildComponent item) => AnchoredBricks.Concat(LooseBricks.Where(other => !other.IsDragging))
        .Where(other => !other.Transform.IsBelow(item) && other is not BasePlate && other.Get<Balloon>() == null)
        .Select(other => (PlaceOf(other).X, HalfWidthOf(other)));

    /// <summary>Whoever and whatever is leaping needs room where it will land.</summary>
    private static Vector3 PlaceOf(BuildComponent item) =>
        item.Get<TottleManners>()?.Place ?? item.Get<StagePlayPassingThrough>()?.Place ?? item.Transform.Position;

    /// <summary>Whether something lies on somebody's head.</summary>
    public bool IsOnSomebody(BuildComponent item) => IsOverSomebody(item, item.Transform.Position);

    private bool IsOverSomebody(BuildComponent item, Vector3 place) => AnchoredBricks.Concat(LooseBricks).OfType<BuildComponentTottle>()
        .Any(figure => figure != item && !figure.IsDragging && figure.Transform.Position - place is var way && MathF.Abs(way.Z) < toyDepth
            && MathF.Abs(way.X) < HalfWidthOf(figure) + HalfWidthOf(item));

    /// <summary>How high whatever is built reaches where a figure hangs.</summary>
    public float TopBelow(BuildComponentTottle figure)
    {
        float x = figure.Transform.Position.X, half = figure.LocalOutline.Max(corner => corner.X);
        return AnchoredBricks
            .Where(brick => brick is not (BasePlate or BuildComponentTottle) && MathF.Abs(brick.Transform.Position.X - x) < HalfWidthOf(brick) + half)
            .Select(brick => brick.Transform.Position.Y + brick.LocalOutline.Select(corner => corner.Y).Append(0).Max()).Append(0).Max();
    }

    private static float HeightOf(BuildComponent item) => item.LocalOutline.Select(corner => corner.Y).Append(0).Max();

    private static float HalfWidthOf(BuildComponent item) =>
        item is BuildComponentTottle ? withEars : item.LocalOutline.Count == 0 ? .5f : item.LocalOutline.Max(corner => MathF.Abs(corner.X));

    /// <summary>Where the figures on the stage could wear it.</summary>
    public IEnumerable<PropWearablePoint> GetPropWearablePoints(StagePlayBrickBuildingWearableProp prop) =>
        [.. AnchoredBricks.Concat(LooseBricks).Where(brick => brick.BaseTypeID == BuildComponent.BaseType.Tottle).Select(brick => brick.Get<StagePlayTottle>())
            .OfType<StagePlayTottle>()
            .SelectMany(figure => figure.PropWearablePointVariations).Where(variation => variation.PropTypeID == prop.PropTypeID)
            .SelectMany(variation => variation.PropWearablePoints)];
}
