using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Input;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>
/// Drags each thing quickly over each place that would take it and lets go at once: it must stay there. What a slow hand can put there, or a
/// quick one a moment later, a quick one must be able to put there now.
/// </summary>
internal sealed class ThrowsThingsHome : ChildsGame
{
    private const int mostPlaces = 5, mostAlike = 2;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        var dropped = new List<(string Thing, string Place, string Name)>();
        using (var visit = new Visit(scene, seed))
        {
            visit.Play(beginning);
            var known = new Dictionary<string, int>();
            foreach (var thing in Things().ToList())
            {
                int alike = known[thing.Transform.Name] = known.GetValueOrDefault(thing.Transform.Name) + 1;
                if (alike > mostAlike) continue;
                foreach (var place in PlacesFor(thing).Take(mostPlaces).ToList())
                {
                    if (!CanBeDragged(thing) || !place.Exists() || !Aim.IsOnScreen(place) || thing.AttachPoint?.Transform.IsBelow(place) == true) continue;
                    if (Visit.WordFor(thing.Transform) is not { } word) break;
                    string target = Visit.WordFor(place) ?? Visit.WordFor(Aim.At(place));
                    visit.Begin(Quick(word, target));
                    if (!Stays(visit, thing)) dropped.Add((word, target, place.Name));
                }
            }
        }
        foreach (var places in dropped.Distinct().GroupBy(one => one.Thing))
        {
            var fallen = places.Where(one => Falls(scene, seed, one.Thing, one.Place)).ToList();
            if (fallen.Count == 0) continue;
            string names = string.Join(", ", fallen.Select(one => one.Name).Distinct());
            string script = string.Join(" / ", [beginning, .. Quick(places.Key, fallen[0].Place)]);
            yield return $"{places.Key} does not stay where a quick hand lets it go over {names} | {script}";
        }
    }

    private static bool Falls(string scene, int seed, string thing, string place) =>
        !Stays(scene, seed, [beginning, .. Quick(thing, place)], thing)
        && (Stays(scene, seed, [beginning, .. Slow(thing, place)], thing) || Stays(scene, seed, [beginning, "wait 2.5", .. Slow(thing, place)], thing));

    private static string[] Quick(string thing, string place) => [$"drag {thing} to {place} in 0.4", "wait 1"];
    private static string[] Slow(string thing, string place) => [$"press {thing}", $"move to {place} in 0.8", "wait 0.6", "lift", "wait 1"];

    private static IEnumerable<IAttachable> Things() => Aim.Named().Select(named => named.Thing.Get<IAttachable>()).OfType<IAttachable>().Where(CanBeDragged);

    private static bool CanBeDragged(IAttachable thing) =>
        thing.Exists() && thing.Transform.IsActive && thing.Transform.Get<MabboTouchInput>() is { isDraggable: true } && Aim.IsOnScreen(thing.Transform);

    /// <summary>The figures whose hands would take it, and the free places.</summary>
    private static IEnumerable<Transform> PlacesFor(IAttachable thing)
    {
        var points = thing is BaseProp prop
            ? prop.AttachPoints.Where(point => point is not PropHoldPoint hand || hand.CanPotentiallyHoldProp(prop))
            : (thing as MabboTottle)?.AttachPoints ?? [];
        return points.Where(point => point.Exists() && point is not DragPlaneAttachPoint && point.Transform.IsActive
            && (point is PropHoldPoint || point.IsAvailable))
            .Select(point => point is PropHoldPoint hand && hand.TryGetTarget<MabboTottle>(out var owner) ? owner.Transform : point.Transform).Distinct();
    }

    private static bool Stays(string scene, int seed, string[] lines, string word)
    {
        using var visit = new Visit(scene, seed);
        visit.Begin(lines);
        visit.Watch(beginningSeconds);
        return Aim.Find(word.Replace("\"", ""))?.Get<IAttachable>() is not { } thing || Stays(visit, thing);
    }

    /// <summary>It sits somewhere else when the fingers have played, or is used up, or nobody has dragged it at all.</summary>
    private static bool Stays(Visit visit, IAttachable thing)
    {
        var home = thing.AttachPoint;
        int before = visit.Notes.Count;
        visit.Finish();
        return !thing.Exists() || !thing.Transform.IsActive || thing.IsAttached && thing.AttachPoint != home
            || !visit.Notes.Skip(before).Any(note => note.Kind == "touch" && note.What.EndsWith(" DragEnd"));
    }
}
