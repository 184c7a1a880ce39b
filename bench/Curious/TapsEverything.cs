using System.Numerics;
using Diorama;
using Mabbo.Input;

namespace Mabbo.Bench;

/// <summary>Taps each thing that can be touched: something must answer within half a second.</summary>
internal sealed class TapsEverything : ChildsGame
{
    private const float patience = .5f, seen = .01f;

    /// <summary>What life goes on with by itself, and fingers do not cause.</summary>
    private static readonly string[] answers = ["sound", "state", "attach", "button", "scene"];

    public override IEnumerable<string> Play(string scene, int seed)
    {
        var silent = new List<(string Word, string Name)>();
        using (var visit = new Visit(scene, seed))
        {
            visit.Play(beginning);
            foreach (var thing in Aim.Named().Select(named => named.Thing).DistinctBy(thing => thing.InParents<MabboTouchInput>()).ToList())
            {
                if (!thing.Exists() || thing.InParents<MabboTouchInput>() is not { isTappable: true } touch || Visit.WordFor(thing) is not { } word) continue;
                int before = visit.Notes.Count;
                visit.Play($"tap {word}", "wait 0.5");
                var notes = visit.Notes.Skip(before).ToList();
                // Something else may have stood before it.
                if (notes.Find(note => IsTapOn(touch.Name, note)) is not { } tap || !thing.Exists()) continue;
                if (!notes.Exists(note => note.Time == tap.Time && answers.Contains(note.Kind))) silent.Add((word, touch.Name));
            }
        }
        if (silent.Count == 0) yield break;

        // What seemed to be silent may only have answered later, or without a word: compare with the same moment without the tap.
        var untouched = Watch(scene, seed)!;
        foreach (var (word, name) in silent.Distinct())
            if (Watch(scene, seed, word, name) is { } touched && !Differs(untouched, touched))
                yield return $"{word} does not answer a tap | {beginning} / tap {word}";
    }

    private sealed record Look(List<string> Notes, List<(string Path, Vector3 Position, Quaternion Rotation, Vector3 Scale, int Particles)> Things);

    /// <summary>What is to be seen and heard shortly after a tap, or without one; null if the tap met something else.</summary>
    private static List<Look>? Watch(string scene, int seed, string? word = null, string name = "")
    {
        using var visit = new Visit(scene, seed);
        visit.Begin(beginning, word == null ? "wait 1" : $"tap {word}");
        visit.Watch(beginningSeconds);
        int before = visit.Notes.Count;
        var looks = new List<Look>();
        for (int step = 1; step <= (patience + .15f) * 60; step++)
        {
            visit.Step();
            if (step % 6 != 0) continue;
            // That it gives way under the finger is not yet an answer.
            foreach (var giving in Scene.FindAllAnywhere<GivingWay>()) giving.Enabled = false;
            looks.Add(new([.. visit.Notes.Skip(before).Where(note => note.Kind != "touch").Select(note => note.What)],
                [.. Scene.FindAllAnywhere<Transform>().Where(thing => thing.Name != "Finger Script")
                    .Select(thing => (thing.Path, thing.Position, thing.Rotation, thing.Scale, thing.Get<ParticleSystem>()?.Count ?? 0))]));
        }
        return word == null || visit.Notes.Skip(before).Any(note => IsTapOn(name, note)) ? looks : null;
    }

    private static bool IsTapOn(string name, LogLine note) => note.Kind == "touch" && note.What == $"{name} Tap";

    private static bool Differs(List<Look> one, List<Look> other)
    {
        for (int i = 0; i < one.Count; i++)
        {
            if (!one[i].Notes.SequenceEqual(other[i].Notes) || one[i].Things.Count != other[i].Things.Count) return true;
            foreach (var (a, b) in one[i].Things.Zip(other[i].Things))
                if (a.Path != b.Path || Vector3.Distance(a.Position, b.Position) > seen || MathF.Abs(Quaternion.Dot(a.Rotation, b.Rotation)) < 1 - seen / 200
                    || Vector3.Distance(a.Scale, b.Scale) > seen || a.Particles != b.Particles) return true;
        }
        return false;
    }
}
