using System.Numerics;
using Diorama;
using Mabbo.Input;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>Taps each thing that can be touched, and then what has come out of others: something must be seen to answer within half a second.</summary>
internal sealed class TapsEverything : ChildsGame
{
    private const float patience = .5f, seen = .01f;
    private const int rounds = 3;

    /// <summary>What fingers cause and everybody sees; life goes on with all else by itself.</summary>
    private static readonly string[] answers = ["state", "attach", "button", "scene", "wobble"];

    public override IEnumerable<string> Play(string scene, int seed)
    {
        var silent = new Dictionary<string, (string Word, string[] Before)>();
        using (var visit = new Visit(scene, seed))
        {
            visit.Play(beginning);
            for (int round = 0; round < rounds; round++)
                foreach (var thing in Aim.Named().Select(named => named.Thing).DistinctBy(thing => thing.InParents<MabboTouchInput>()).ToList())
                {
                    if (!thing.Exists() || thing.InParents<MabboTouchInput>() is not { isTappable: true } touch || Visit.WordFor(thing) is not { } word) continue;
                    string[] played = visit.Script.Split(Visit.Then);
                    int before = visit.Notes.Count;
                    var still = ShapeOf(touch);
                    visit.Play($"tap {word}");
                    visit.Play("wait 0.2");
                    bool isMoving = thing.Exists() && !ShapeOf(touch).SequenceEqual(still);
                    visit.Play("wait 0.3");
                    var notes = visit.Notes.Skip(before).ToList();
                    // Something else may have stood before it.
                    if (notes.Find(note => IsTapOn(touch.Name, note)) is not { } tap || !thing.Exists()) continue;
                    if (!isMoving && !notes.Exists(note => note.Time == tap.Time && answers.Contains(note.Kind))) silent.TryAdd(touch.Name, (word, played));
                }
        }
        // What seemed to be silent may only have answered later, or elsewhere: compare with the same moment without the tap.
        foreach (var (name, (word, before)) in silent)
            if (Watch(scene, seed, before, word, name) is { } touched && !Differs(Watch(scene, seed, before)!, touched))
                yield return $"{word} is not seen to answer a tap | {string.Join(Visit.Then, before)} / tap {word}";
    }

    private sealed record Look(List<string> Notes, List<(string Path, Vector3 Position, Quaternion Rotation, Vector3 Scale, int Particles)> Things);

    /// <summary>What is to be seen shortly after a tap, or without one; null if the tap met something else.</summary>
    private static List<Look>? Watch(string scene, int seed, string[] played, string? word = null, string name = "")
    {
        using var visit = new Visit(scene, seed);
        foreach (string line in played) visit.Play(line);
        int before = visit.Notes.Count;
        visit.Begin(word == null ? "wait 1" : $"tap {word}");
        var looks = new List<Look>();
        for (int step = 1; step <= (patience + .15f) * 60; step++)
        {
            visit.Step();
            if (step % 6 != 0) continue;
            // That it gives way under the finger is not yet an answer.
            foreach (var giving in Scene.FindAllAnywhere<GivingWay>().Where(giving => !giving.IsRinging)) giving.Enabled = false;
            looks.Add(new([.. visit.Notes.Skip(before).Where(note => answers.Contains(note.Kind)).Select(note => note.What)],
                [.. Scene.FindAllAnywhere<Transform>().Where(IsSeen)
                    .Select(thing => (thing.Path, thing.Position, thing.Rotation, thing.Scale, thing.Get<ParticleSystem>()?.Count ?? 0))]));
        }
        return word == null || visit.Notes.Skip(before).Any(note => IsTapOn(name, note)) ? looks : null;
    }

    private static bool IsTapOn(string name, LogLine note) => note.Kind == "touch" && note.What == $"{name} Tap";

    private static bool IsSeen(Transform thing) =>
        thing is RectTransform || thing.InChildren<Renderer>() != null || thing.InParents<MabboTottle>() != null || thing == Camera.Main.Transform;

    /// <summary>How its parts stand to each other, and it to what carries it.</summary>
    private static List<(Vector3, Vector3, Vector3)> ShapeOf(MabboTouchInput touch)
    {
        return touch.AllInChildren<Transform>().FindAll(IsSeen)
            .ConvertAll(part => (Rounded(part.LocalPosition), Rounded(new(part.LocalRotation.X, part.LocalRotation.Y, part.LocalRotation.Z)), Rounded(part.LocalScale)));

        static Vector3 Rounded(Vector3 value) => Vector3.Round(value / seen);
    }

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
