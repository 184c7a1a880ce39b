/*
 * Taps something to stir up the scene, then carries a random toy to a random goal and rests the
 * finger there for 8 seconds. A toy that is attached again and again meanwhile is being pulled to
 * and fro, which the attach notes show.
 */
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Input;

namespace Mabbo.Bench;

/// <summary>
/// Brings things to somebody or to their places and keeps the finger there, while others go on with what they do: what has found its place stays
/// in it.
/// </summary>
internal sealed class HoldsOn : ChildsGame
{
    private const int turns = 16, mostPlaces = 9;

    public override bool IsWild => true;

    public override IEnumerable<string> Play(string scene, int seed)
    {
        var dice = new Random(seed);
        using var visit = new Visit(scene, seed);
        visit.Play(beginning);
        for (int turn = 0; turn < turns && !visit.IsOver; turn++)
        {
            if (Any(PatientChild.Touchables()) is { } busy) visit.Play($"tap {PointOn(busy)}", "wait 0.7");
            // Without a toy or a goal the turn is spent all the same, so the loop ends.
            if (Any(PatientChild.Touchables().Where(CanBeCarried)) is not { } toy || Any(PatientChild.Touchables()) is not { } goal) continue;
            int before = visit.Notes.Count;
            string name = toy.Name;
            visit.Play($"press {PointOn(toy)}", $"move to {PointOn(goal)} in 0.5", "wait 8", "lift", "wait 1");
            // The " to " after the name keeps longer names apart. Nine times are allowed, the
            // tenth is reported.
            int places = visit.Notes.Skip(before).Count(note => note.Kind == "attach" && note.What.StartsWith($"{name} to "));
            if (places > mostPlaces) yield return $"{name} finds its place {places} times while the finger rests | in {visit.Script}";
        }

        // Null when there is nothing to choose from; all choices draw on the one seeded dice.
        Transform? Any(IEnumerable<Transform> things) => things.ToList() is { Count: > 0 } all ? all[dice.Next(all.Count)] : null;
    }

    private static string PointOn(Transform thing) => Visit.WordFor(PatientChild.PointOn(thing));

    private static bool CanBeCarried(Transform thing) =>
        thing.Get<IAttachable>() != null && thing.Get<MabboTouchInput>() is { isDraggable: true } && Interfaces.At(Aim.At(thing)) == null;
}
