using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Input;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.UI;

namespace Mabbo.Bench;

/// <summary>
/// Drags each thing quickly over each place that would take it and lets go at once, also what comes out of a cloud: it must stay there. What a
/// slow hand can put there, or a quick one a moment later, a quick one must be able to put there now.
/// </summary>
internal sealed class ThrowsThingsHome : ChildsGame
{
    private const int mostPlaces = 10, mostAlike = 2, mostDoubts = 4;

    /// <summary>Nobody stands there: what comes out of a cloud is looked at first.</summary>
    private static readonly Vector2 freeSpot = new(960, 120);

    public override IEnumerable<string> Play(string scene, int seed)
    {
        var dropped = new List<(string Toy, string Place, string Name)>();
        using (var visit = new Visit(scene, seed))
        {
            visit.Play(beginning);
            var known = new Dictionary<string, int>();
            foreach (var toy in Toys().ToList())
            {
                int alike = known[toy.Name] = known.GetValueOrDefault(toy.Name) + 1;
                if (alike > mostAlike || !CanBeDragged(toy)) continue;
                foreach (var (place, part) in PlacesFor(visit, toy).Take(mostPlaces).ToList())
                {
                    if (!CanBeDragged(toy) || !place.Exists() || toy.Get<IAttachable>()?.AttachPoint?.Transform.IsBelow(place) == true) continue;
                    if (Visit.WordFor(toy) is not { } word) break;
                    if ((Visit.WordFor(place, part) ?? (part == null ? Visit.WordFor(Aim.At(place)) : null)) is not { } target) continue;
                    if (!Stays(visit, toy, word, target, Quick)) dropped.Add((word, target, part ?? place.Name));
                }
            }
        }
        foreach (var places in dropped.Distinct().GroupBy(one => one.Toy))
        {
            // After so much play the scene may have had its reasons.
            var fallen = places.Take(mostDoubts).Where(one => Falls(scene, seed, one.Toy, one.Place)).ToList();
            if (fallen.Count == 0) continue;
            string names = string.Join(", ", fallen.Select(one => one.Name).Distinct());
            string script = string.Join(" / ", [beginning, .. Quick(places.Key, fallen[0].Place)]);
            yield return $"{places.Key} does not stay where a quick hand lets it go over {names} | {script}";
        }
    }

    private static bool Falls(string scene, int seed, string toy, string place) =>
        !Stays(scene, seed, toy, place, Quick) && Stays(scene, seed, toy, place, Slow);

    private static string[] Quick(string toy, string place) => [$"drag {toy} to {place} in 0.4", "wait 0.5"];
    private static string[] Slow(string toy, string place) => [$"press {toy}", $"move to {place} in 0.8", "wait 0.4", "lift", "wait 0.5"];

    private static IEnumerable<Transform> Toys() => Aim.Named().Select(named => named.Thing).Where(CanBeDragged);

    private static bool CanBeDragged(Transform toy) => toy.Exists() && toy.IsActive && Aim.IsOnScreen(toy)
        && (toy.Get<CloudDispenserUIElement>() is { IsUIEnabled: true }
            || toy.Get<IAttachable>() != null && toy.Get<MabboTouchInput>() is { isDraggable: true });

    /// <summary>The free places, and whose hands would take it: a finger aims at him, or at the hand itself.</summary>
    private static IEnumerable<(Transform Place, string? Part)> PlacesFor(Visit visit, Transform toy)
    {
        var thing = toy.Get<IAttachable>();
        if (thing == null)
        {
            var taken = WhatComesFrom(toy);
            visit.Play([.. Quick(Visit.WordFor(toy)!, Visit.WordFor(freeSpot))]);
            thing = taken();
        }
        var points = thing is BaseProp prop
            ? prop.AttachPoints.Where(point => point is not PropHoldPoint hand || hand.CanPotentiallyHoldProp(prop))
            : (thing as MabboTottle)?.AttachPoints ?? [];
        var places = new List<(Transform Place, string? Part)>();
        foreach (var point in points)
        {
            if (!point.Exists() || point is DragPlaneAttachPoint || !point.Transform.IsActive) continue;
            if (point is PropHoldPoint hand && hand.TryGetTarget<MabboTottle>(out var owner))
            {
                places.Add((owner.Transform, null));
                places.Add((owner.Transform, hand.Name));
            }
            else if (point is PropHoldPoint || point.IsAvailable) places.Add((point.Transform, null));
        }
        return places.Distinct().Where(place => Aim.IsOnScreen(place.Place));
    }

    private static bool Stays(string scene, int seed, string toy, string place, Func<string, string, string[]> drag)
    {
        using var visit = new Visit(scene, seed);
        visit.Play(beginning);
        return Aim.Find(toy.Replace("\"", "")) is not { } thing || Stays(visit, thing, toy, place, drag);
    }

    /// <summary>
    /// It sits somewhere else when the fingers have played, with nobody else than who was meant. Or it is used up, or nobody has dragged it at
    /// all: something else may lie before it.
    /// </summary>
    private static bool Stays(Visit visit, Transform toy, string word, string place, Func<string, string, string[]> drag)
    {
        var taken = WhatComesFrom(toy);
        var home = toy.Get<IAttachable>()?.AttachPoint;
        var meant = Aim.Find(place.Replace("\"", ""))?.InParents<MabboTottle>();
        int before = visit.Notes.Count;
        visit.Play(drag(word, place));
        bool stays = taken() is not { } thing || !thing.Exists() || !thing.Transform.IsActive
            || thing.AttachPoint is { } point && point != home && (meant == null || point is not PropHoldPoint || point.Transform.IsBelow(meant))
            || !visit.Notes.Skip(before).Any(note => note.Kind == "touch" && note.What == $"{thing.Transform.Name} DragEnd");
        visit.Play("wait 1");
        return stays;
    }

    /// <summary>What a finger that drags the toy has in the end: the toy itself, or the one that comes out of the cloud.</summary>
    private static Func<IAttachable?> WhatComesFrom(Transform toy)
    {
        var thing = toy.Get<IAttachable>();
        toy.Get<CloudDispenserUIElement>()?.OnItemSpawned += item => thing = item.Get<IAttachable>();
        return () => thing;
    }
}
