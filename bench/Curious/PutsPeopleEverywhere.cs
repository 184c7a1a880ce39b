/*
 * Drags each draggable figure to the points of a grid, one after the other within a single visit,
 * and yields what he then overlaps or stands in. After each drag Overlaps watches the landing for
 * three seconds, then Around is asked up to twice whether he still stands in something. Since the
 * visit goes on, each drag starts from wherever the one before has left him.
 */
using System.Numerics;
using Diorama;
using Mabbo.Input;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>Sets down everybody all over the picture. Nobody may land in the middle of something, nor stand there some seconds later.</summary>
internal sealed class PutsPeopleEverywhere : ChildsGame
{
    private const int across = 210, up = 150, edge = 250, shortest = 60;
    private const int lands = 3, walksAway = 4, longest = 8;
    private const float moment = .6f;

    public override bool IsWild => true;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        using var visit = new Visit(scene, seed);
        visit.Play(beginning);
        // Shared by all figures and both kinds of finding: the same wording is yielded once, for
        // the first drag that led to it.
        var found = new HashSet<string>();
        foreach (var figure in Scene.FindAllAnywhere<MabboTottle>().Where(figure => figure.Get<MabboTouchInput>() is { isDraggable: true }))
            for (float x = edge; x < Screen.Width - edge; x += across)
                for (float y = edge; y < Screen.Height - edge; y += up)
                {
                    if (visit.IsOver) yield break;
                    if (!figure.Exists() || !Aim.IsOnScreen(figure.Transform)) continue;
                    var from = PatientChild.PointOn(figure.Transform);
                    // That would be a tap.
                    if (Vector2.Distance(from, new(x, y)) < shortest) continue;
                    string drag = $"drag {Visit.WordFor(from)} to {Visit.WordFor(new(x, y))} in 0.5";
                    visit.Play(drag);
                    var landing = new Overlaps(visit, moment, figure);
                    visit.Watcher = () =>
                    {
                        // On his way out he may come through it.
                        if (!figure.IsAttached && figure.Get<TottleManners>() is { IsWalking: false }) landing.Look();
                    };
                    visit.Play($"wait {lands}");
                    // Must be taken off before the next waits, or this landing would go on
                    // collecting while he walks away.
                    visit.Watcher = null;
                    foreach (string finding in landing.Findings)
                        if (found.Add(finding.Split(" | ")[0])) yield return finding;
                    visit.Play($"wait {walksAway}");
                    // Asked 3 + 4 = 7 s after the drag; only if he is in something does he get 8
                    // more, and what counts is where he stands after 15.
                    if (Around(figure) == null) continue;
                    visit.Play($"wait {longest}");
                    if (Around(figure) is { } thing && found.Add($"{figure.Name} stands in {thing.Path}"))
                        yield return $"{figure.Name} stands in {thing.Path} | after {drag} in {visit.Script}";
                }
    }

    /// <summary>
    /// Null also while he is busy, attached or inactive, so such a figure counts as standing in
    /// nothing.
    /// </summary>
    private static Transform? Around(MabboTottle figure) => figure is { IsIdle: true, IsAttached: false } && figure.Transform.IsActive ? Hurdles.StandsIn(figure) : null;
}
