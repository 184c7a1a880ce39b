/*
 * Drags each thing that can be carried to each figure in sight, all in one visit, so that earlier
 * gifts shape what comes later. Gifts lists the pairs anew each time, and when none is new a
 * PatientChild takes a turn to bring about more. Only if the thing ends up below the figure do
 * DepthInHead and Answers judge the result.
 */
using Diorama;
using Mabbo.Input;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>Gives each thing to everybody: nobody holds it into his own head, and whoever is tapped with it in his hands answers.</summary>
internal sealed class GivesThings : ChildsGame
{
    private const int mostGifts = 60, mostTaps = 2, mostTurns = 40;
    /// <summary>Studs: what is held close leans on a cheek or an ear.</summary>
    private const float touch = .42f;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        using var visit = new Visit(scene, seed);
        visit.Play(beginning);
        var child = new PatientChild(visit, scene, seed, isGentle: true);
        var given = new HashSet<(string, string)>();
        // Each pass either adds a pair to given or uses up a turn, so the loop ends without a step
        // of its own.
        for (int turns = 0; given.Count < mostGifts && turns < mostTurns && !visit.IsOver;)
        {
            // Add serves as the test: the first new pair is marked at once and not tried again,
            // even if the gift fails. Pairs go by name, so twins count as one. With nothing new,
            // both parts are null.
            var (thing, figure) = Gifts().FirstOrDefault(gift => given.Add((gift.Thing.Name, gift.Figure.Name)));
            if (thing == null)
            {
                // More may grow, or come out of something.
                child.TakeTurn();
                turns++;
                continue;
            }
            visit.Play($"drag {Visit.WordFor(PatientChild.PointOn(thing))} to {Visit.WordFor(PatientChild.PointOn(figure))} in 0.6", "wait 4");
            if (!thing.Exists() || !figure.Exists() || !thing.IsBelow(figure)) continue;
            if (DepthInHead(thing, figure.Get<MabboTottle>()!) is > touch and var depth)
                yield return FormattableString.Invariant($"{figure.Name} holds {thing.Name} into his head | {depth:0.00} deep in {visit.Script}");
            if (!Answers(visit, figure)) yield return $"{figure.Name} with {thing.Name} in hand does not answer | in {visit.Script}";
        }
    }

    private static IEnumerable<(Transform Thing, Transform Figure)> Gifts()
    {
        var seen = Aim.Named().Select(named => named.Thing).Where(thing => Interfaces.At(Aim.At(thing)) == null).ToList();
        return from thing in seen
               where thing.Get<BaseProp>() != null && thing.Get<MabboTouchInput>() is { isDraggable: true }
               from figure in seen
               where figure.Get<MabboTottle>() != null && figure != thing
               select (thing, figure);
    }

    /// <summary>
    /// Gives 0, which is never too deep, when the figure does not hold the thing or his skin has no
    /// parts.
    /// </summary>
    private static float DepthInHead(Transform thing, MabboTottle figure) =>
        thing.Get<BaseProp>() is { } prop && figure.HeldProps.Contains(prop) && figure.visibilityRenderer is MeshRenderer { Parts.Count: > 0 } skin
            ? new FreeHead(skin).Deepest(thing).Depth : 0;

    /// <summary>
    /// A tap that does not reach the figure proves nothing and passes as an answer. Silence is
    /// reported only when both taps have reached him and brought no sound, no attaching and no
    /// state of his own.
    /// </summary>
    private static bool Answers(Visit visit, Transform figure)
    {
        for (int i = 0; i < mostTaps; i++)
        {
            int before = visit.Notes.Count;
            visit.Play($"tap {Visit.WordFor(PatientChild.PointOn(figure))}", "wait 1.5");
            var notes = visit.Notes.Skip(before).ToList();
            // What it holds may have caught the finger.
            bool isTapped = notes.Exists(note => note.Kind == "touch" && note.What == $"{figure.Name} Tap");
            if (!isTapped || notes.Exists(note => note.Kind is "sound" or "attach" || note.Kind == "state" && note.What.StartsWith(figure.Name))) return true;
        }
        return false;
    }
}
