using Diorama;
using Mabbo.Input;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>Gives each thing to everybody, and taps whoever has it in his hands: nobody stands there without an answer.</summary>
internal sealed class GivesThings : ChildsGame
{
    private const int mostGifts = 60, mostTaps = 2;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        using var visit = new Visit(scene, seed);
        visit.Play(beginning);
        var given = new HashSet<(string, string)>();
        while (given.Count < mostGifts && !visit.IsOver && Gifts().FirstOrDefault(gift => given.Add((gift.Thing.Name, gift.Figure.Name))) is (not null, _) gift)
        {
            var (thing, figure) = gift;
            visit.Play($"drag {Visit.WordFor(PatientChild.PointOn(thing))} to {Visit.WordFor(PatientChild.PointOn(figure))} in 0.6", "wait 4");
            if (thing.Exists() && figure.Exists() && thing.IsBelow(figure) && !Answers(visit, figure))
                yield return $"{figure.Name} with {thing.Name} in hand does not answer | in {visit.Script}";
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
