/*
 * Tries out falling things scene by scene. Play opens a first visit to collect the names of what
 * can fall, then has Drop open a fresh one for each name and drag that thing to the spots near the
 * figures. After each drag WatchAfter keeps only the complaints of Look that last, and when all
 * spots are done IsFound presses on what lies loose. A finding is told once, with a short script
 * if a new visit shows it after that drag alone, otherwise with the whole script.
 */
using System.Numerics;
using Diorama;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.UI;

namespace Mabbo.Bench;

/// <summary>
/// Lets go of everything that can fall at everybody's feet, over their heads and between two of them. Some seconds later it must lie there
/// quietly, on something, where a finger finds it.
/// </summary>
internal sealed class DropsThings : ChildsGame
{
    /// <summary>
    /// A complaint has to outlast the first wait of 5 seconds and up to eight more, 45 seconds of
    /// waiting in all.
    /// </summary>
    private const int mostToys = 8, settles = 5, mostTopples = 8;
    /// <summary>
    /// A thing may move by still while Look listens. The value sunk serves twice: as what IsSunk
    /// forgives and as the extra reach of Below.
    /// </summary>
    private const float listens = 1.5f, still = .05f, sunk = .25f, tallest = 2, neighbours = 5;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        List<string> toys;
        // Only names leave this visit: Drop looks each of them up again in a visit of its own.
        using (var visit = new Visit(scene, seed))
        {
            visit.Play(beginning);
            toys = [.. Aim.Named().Where(named => CanFall(named.Thing)).Select(named => Visit.Quoted(named.Name)).Where(name => !name.Contains('#')).Take(mostToys)];
        }
        // Add comes before HappensAtOnce, so that the scene is opened once more only for a finding
        // not yet told.
        var known = new HashSet<string>();
        foreach (string toy in toys)
            foreach (var (finding, drag, all) in Drop(scene, seed, toy))
                if (known.Add(finding))
                    yield return $"{finding} | {(HappensAtOnce(scene, seed, drag, finding) ? $"{beginning} / {drag} / wait {settles}" : all)}";
    }

    private static List<(string Finding, string Drag, string All)> Drop(string scene, int seed, string toy)
    {
        var found = new List<(string, string, string)>();
        using var visit = new Visit(scene, seed);
        visit.Play(beginning);
        // The list fixes the spots before the first drag; figures that walk on later do not shift
        // them.
        foreach (var spot in Spots().ToList())
        {
            // The script needs the quotation marks, the search does not. When the thing is gone,
            // the other spots are left out, but the search by finger below still takes place.
            if (Aim.Find(toy.Replace("\"", "")) is not { } thing || !CanFall(thing)) break;
            string drag = $"drag {toy} to {Visit.WordFor(spot)} in 0.4";
            // AddRange runs through the findings at once, so each gets the script as it stands
            // after this drag and its waits.
            found.AddRange(WatchAfter(visit, drag).Select(finding => (finding, drag, visit.Script)));
        }
        // What has landed behind something larger soon hops out.
        visit.Play($"wait {settles}");
        // Read before IsFound plays its presses, so that the script ends with the wait.
        string all = visit.Script;
        // No single drag is to blame here, hence "wait 0". WatchAfter knows no such finding, so
        // HappensAtOnce says no and Play gives the whole script.
        found.AddRange(Loose().Where(prop => !IsFound(visit, prop)).Select(prop => ($"{prop.Name} is found by no finger", "wait 0", all)));
        return found;
    }

    /// <summary>It needs no heap of other toys.</summary>
    private static bool HappensAtOnce(string scene, int seed, string drag, string finding)
    {
        using var visit = new Visit(scene, seed);
        visit.Play(beginning);
        return WatchAfter(visit, drag).Contains(finding);
    }

    /// <summary>
    /// Each further look can only strike out complaints: if the first finds "A hovers" and "B
    /// clatters on" and the second only "A hovers", just that one is left. A complaint that first
    /// turns up later is not taken in, and one look without any of the old ones ends the loop.
    /// </summary>
    private static List<string> WatchAfter(Visit visit, string drag)
    {
        visit.Play(drag, $"wait {settles}");
        var found = Look(visit).ToList();
        // Somebody may just have walked by, or a heap topples, one after the other.
        for (int i = 0; i < mostTopples && found.Count > 0; i++)
        {
            visit.Play($"wait {settles}");
            found = [.. found.Intersect(Look(visit))];
        }
        return found;
    }

    private static bool CanFall(Transform toy) => Aim.IsOnScreen(toy)
        && (toy.Get<CloudDispenserUIElement>() is { IsUIEnabled: true } || toy.Get<BaseProp>() != null && toy.Get<Body>() != null);

    /// <summary>
    /// Sorting from left to right makes Zip pair those who stand next to each other: three figures
    /// give six spots of their own and at most two between them. A single figure has no pair.
    /// </summary>
    private static IEnumerable<Vector2> Spots()
    {
        MabboTottle[] figures = [.. Scene.FindAllAnywhere<MabboTottle>().Where(figure => Aim.IsOnScreen(figure.Transform)).OrderBy(figure => figure.Transform.Position.X)];
        foreach (var figure in figures)
        {
            yield return OnScreen(figure.Transform.Position.Add(y: .3f));
            yield return OnScreen(figure.HeadTransform.Position.Add(y: tallest));
        }
        foreach (var (one, other) in figures.Zip(figures.Skip(1)))
            if (Vector3.Distance(one.Transform.Position, other.Transform.Position) < neighbours)
                yield return OnScreen((one.HeadTransform.Position + other.HeadTransform.Position) / 2);
    }

    /// <summary>
    /// Keeps a spot 60 inside each edge, so that the finger stays in the picture: an X of -40
    /// becomes 60.
    /// </summary>
    private static Vector2 OnScreen(Vector3 place) => Vector2.Clamp(Camera.Main.WorldToScreen(place).XY(), new(60), Screen.Size - new Vector2(60));

    /// <summary>
    /// Places and the count of notes are taken before listening, so that only movement and sounds
    /// from that time count. Whatever has vanished, left the picture or has no solid collider is
    /// passed over.
    /// </summary>
    private static IEnumerable<string> Look(Visit visit)
    {
        var loose = Loose();
        var places = loose.Select(prop => prop.Transform.Position).ToList();
        int before = visit.Notes.Count;
        visit.Watch(listens);
        foreach (var (prop, place) in loose.Zip(places))
        {
            if (!prop.Exists() || !Aim.IsOnScreen(prop.Transform) || RoomOf(prop) is not { IsEmpty: false } room) continue;
            var below = Below(room, prop);
            // What has landed on somebody's armful sways with him.
            if (Vector3.Distance(place, prop.Transform.Position) > still && !below.Exists(other => other.InParents<MabboTottle>() != null)) yield return $"{prop.Name} finds no rest";
            if (visit.Notes.Skip(before).Any(note => note.Kind == "sound" && note.What.EndsWith($"at {prop.Name}"))) yield return $"{prop.Name} clatters on";
            // What is sunk is not called hovering as well; the two complaints above can come along
            // with either.
            if (IsSunk(room, prop)) yield return $"{prop.Name} sinks into the ground";
            else if (below.Count == 0) yield return $"{prop.Name} hovers";
        }
    }

    /// <summary>
    /// Leaves out what is attached, kinematic or without gravity: such a thing may hang in the air
    /// without being wrong.
    /// </summary>
    private static BaseProp[] Loose() => [.. Scene.FindAllAnywhere<BaseProp>().Where(prop =>
        prop.Transform.IsActive && Aim.IsOnScreen(prop.Transform) && !prop.IsAttached && prop.Get<Body>() is { IsKinematic: false, UseGravity: true })];

    /// <summary>Somewhere where one sees it.</summary>
    private static bool IsFound(Visit visit, BaseProp prop)
    {
        // The middle comes first, the rims last: up to 25 presses. The room is measured anew for
        // each, as a press may have moved the thing, and one that is gone counts as found.
        float[] shares = [.5f, .8f, .2f, .95f, .05f];
        foreach (float x in shares)
            foreach (float y in shares)
            {
                if (!prop.Exists() || RoomOf(prop) is not { IsEmpty: false } room) return true;
                var place = room.Least + room.Size * new Vector3(x, y, 0);
                int before = visit.Notes.Count;
                visit.Play($"press {Visit.WordFor(OnScreen(place))}", "wait 0.03", "lift", "wait 0.1");
                if (visit.Notes.Skip(before).Any(note => note.Kind == "touch" && note.What == $"{prop.Name} TouchBegin")) return true;
            }
        return false;
    }

    /// <summary>
    /// Without a solid collider this stays Bounds.None, so callers must test IsEmpty first.
    /// </summary>
    private static Bounds RoomOf(BaseProp prop) =>
        prop.AllInChildren<Collider>().Where(part => part.Enabled && !part.IsTrigger).Aggregate(Bounds.None, (all, part) => all.With(part.Bounds));

    /// <summary>
    /// Sunk means more than .25 below its own ground level, or below a floor that a ray from just
    /// over its top meets. With its lowest point at 0, a floor at .3 counts, one at .2 does not.
    /// Other toys are no floor.
    /// </summary>
    private static bool IsSunk(Bounds room, BaseProp prop)
    {
        var above = room.Middle with { Y = room.Most.Y + sunk };
        return room.Least.Y < prop.GroundLevel - sunk || PhysicsWorld.RayCast(new(above, -Vector3.UnitY), out var floor,
            wanted: other => Carries(other, prop) && other.InParents<BaseProp>() == null) && floor.Point.Y > room.Least.Y + sunk;
    }

    /// <summary>What it lies on; in a heap it may lean on others with its lower half.</summary>
    private static List<Collider> Below(Bounds room, BaseProp prop)
    {
        var hits = new List<Collider>();
        // The box covers the lower half and .25 more above and below: for a thing from 0 to 2 it
        // reaches from -.25 to 1.25.
        PhysicsWorld.OverlapBox(room.Middle with { Y = room.Least.Y + room.Size.Y / 4 }, new(room.Size.X / 2, room.Size.Y / 4 + sunk, room.Size.Z / 2), hits);
        return hits.FindAll(other => Carries(other, prop));
    }

    /// <summary>Nobody's head is a place to lie on; what he holds is.</summary>
    private static bool Carries(Collider other, BaseProp prop) =>
        !other.IsTrigger && !other.Transform.IsBelow(prop.Transform) && (other.InParents<MabboTottle>() == null || other.InParents<BaseProp>() != null);
}
