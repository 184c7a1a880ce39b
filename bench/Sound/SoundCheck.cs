/*
 * Makes the sounds whose id contains the given word, or all without one, and prints what is wrong
 * with them. Run works on up to four ids at once; each gathers its faults in a list of its own,
 * filled by Judge from the samples of every take. The shared list and the totals change only under
 * one lock, and are read without it once the parallel loop has returned. A single fault makes the
 * exit code 1.
 */
using System.Diagnostics;
using Diorama;
using Mabbo.Audio;

namespace Mabbo.Bench;

public sealed class SoundCheck : Command
{
    // A recorded line has .11, and each ear takes a loop's louder moments for its loudness.
    private const float soft = .05f, loud = .16f;

    public override string About => "[WORD]  makes every sound and fails on silence, clipping, clicks at an end or a loop's seam and odd loudness";

    public override int Run(string[] arguments)
    {
        var clock = Stopwatch.StartNew();
        var faults = new List<string>();
        float seconds = 0;
        int count = 0;
        var making = TimeSpan.Zero;
        Parallel.ForEach(MabboSounds.Ids.Where(id => arguments.Length == 0 || id.Contains(arguments[0]))
            .Order(), new ParallelOptions { MaxDegreeOfParallelism = 4 }, id =>
        {
            var group = MabboSounds.GroupOf(id)!;
            var own = new List<string>();
            if (group.Takes.Count == 0 && !id.Contains("silenttrigger")) own.Add("has no sound");
            if (group.Takes is [{ Name: var name }, ..] && name.StartsWith(id + ' ') && MabboSounds.RecipesFor(id) is { Count: > 1 } several)
                own.Add($"fits several recipes alike: {string.Join(", ", several.Select(recipe => recipe.Words))}");
            foreach (var take in group.Takes)
            {
                // Times of ids made side by side add up, so their sum can exceed the time on the
                // clock.
                long begin = Stopwatch.GetTimestamp();
                var recording = take.Prepare().Result;
                var took = Stopwatch.GetElapsedTime(begin);
                own.AddRange(Judge(group, recording));
                lock (faults)
                {
                    seconds += recording.Seconds;
                    making += took;
                    count++;
                }
            }
            // Both ears or several takes may give the same words; Distinct reports them once for
            // an id.
            lock (faults) faults.AddRange(own.Distinct().Select(fault => $"{id}: {fault}"));
        });
        foreach (string fault in faults.Order()) Console.WriteLine(fault);
        // At least 1 as the divisor keeps the figure finite when no id matched and no sound was
        // made.
        Console.WriteLine($"{count} takes, {seconds:0} s of sound, {making.TotalMilliseconds / Math.Max(1, seconds):0.0} ms for a second of it, {clock.Elapsed.TotalSeconds:0} s in all; {faults.Count} faults");
        return faults.Count == 0 ? 0 : 1;
    }

    private static IEnumerable<string> Judge(SoundGroup group, Recording recording)
    {
        // This compares references: a recording whose ears share one array is judged once, not
        // twice.
        foreach (short[] samples in recording.Right == recording.Left ? [recording.Left] : new[] { recording.Left, recording.Right })
        {
            float[] heard = [.. samples.Select(sample => sample / 32767f)];
            float peak = heard.Max(MathF.Abs), loudness = Diorama.Sound.Of(heard).Loudness;
            // A silent ear skips the other tests, which would only call it too soft as well.
            if (peak < .01f)
            {
                yield return "is silent";
                continue;
            }
            if (heard.Any(float.IsNaN)) yield return "is broken";
            // Up to two samples at the limit are let pass; .999 of 32767 means a magnitude of
            // 32735 or more.
            if (heard.Count(value => MathF.Abs(value) > .999f) > 2) yield return "clips";
            if (loudness is < soft or > loud) yield return $"is {(loudness < soft ? "softer" : "louder")} than others ({loudness:0.000})";
            if (group.Loops)
            {
                // The step over the seam must be like the steps inside.
                var steps = heard.Zip(heard.Skip(1), (a, b) => MathF.Abs(b - a)).Order().ToArray();
                // Steps are sorted, so this is nearly the largest: of 1000 steps it takes index
                // 995 and leaves the four above it out, lest one rare jump excuse a bad seam.
                float seam = MathF.Abs(heard[0] - heard[^1]), usual = steps[(int)(steps.Length * .995f)];
                if (seam > usual + .01f) yield return $"clicks at its seam (a step of {seam:0.000}, others {usual:0.000})";
            }
            else
            {
                if (MathF.Abs(heard[0]) > .04f) yield return $"begins with a click ({MathF.Abs(heard[0]):0.000})";
                if (MathF.Abs(heard[^1]) > .02f) yield return $"ends with a click ({MathF.Abs(heard[^1]):0.000})";
            }
        }
    }
}
