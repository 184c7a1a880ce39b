/*
 * Measures how much time and garbage a crowd of busy figures adds to a step. Run measures an empty
 * game first and subtracts it from one with figures; Measure opens a new game each time, so the
 * two share no figures.
 */
using Diorama;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>What it costs that figures move: their animators, faces, ears and tails.</summary>
public sealed class FigureSpeed : Command
{
    private const int company = 20;
    private const float most = .5f;

    public override string About => $"times a step with {company} figures that act all the time; fails above {most} ms, or if most steps leave garbage";

    public override int Run(string[] arguments)
    {
        var (emptyTime, emptyBytes) = Measure(0);
        var (time, bytes) = Measure(company);
        (time, bytes) = (time - emptyTime, bytes - emptyBytes);
        Console.WriteLine($"{company} figures: {time:0.000} ms a step (median), {bytes} bytes of garbage");
        return time < most && bytes <= 0 ? 0 : 1;
    }

    private static (float Time, long Bytes) Measure(int figures)
    {
        using var game = OpenUnseenGame();
        var extras = Enumerable.Range(0, figures).Select(i => Mannequin.Of(FigureSheets.Everyone[i % FigureSheets.Everyone.Count]).Puppet).ToList();
        int[] triggers = [AnimationId.WaveTrigger, AnimationId.LaughTrigger, AnimationId.CelebrateTrigger, AnimationId.CheerTrigger];
        var times = new Meter();
        var garbage = new List<long>(4000);
        for (int step = 0; step < 4000; step++)
        {
            // All figures get the same trigger every 40 steps, in turn: wave at 0, laugh at 40,
            // celebrate at 80, cheer at 120, wave again at 160. It comes before the counting, so
            // only what the tick allocates is counted.
            if (step % 40 == 0) foreach (var extra in extras) extra.Trigger(triggers[step / 40 % triggers.Length]);
            // The first seconds warm the machine up.
            long before = GC.GetAllocatedBytesForCurrentThread();
            if (step >= 1000) times.Begin();
            game.Tick();
            if (step < 1000) continue;
            times.End();
            garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        // Medians of the 3000 steps after warming up: a few slow or wasteful steps do not change
        // the verdict.
        return (times.At(.5f), garbage.Order().ElementAt(garbage.Count / 2));
    }
}
