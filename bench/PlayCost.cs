/*
 * Plays a scene and an empty window, each in a process of its own, and prints the work, garbage
 * and memory of both for comparison. Run called with two arguments is the measuring side; with
 * fewer it starts the two processes, which come back to Run with a second word. Measure warms the
 * scene up, counts over 600 steps, and for a real scene goes on to prepare the playset's sounds
 * and plays again to see the memory with them.
 */
using System.Diagnostics;
using Diorama;
using Mabbo.Audio;

namespace Mabbo.Bench;

/// <summary>What a scene asks of a machine while it is played, beside an empty window.</summary>
public sealed class PlayCost : Command
{
    private const int steps = 600;
    private const string nothing = "nothing";

    public override string About => "work, garbage and memory of a scene in play, beside an empty window [scene]";

    public override int Run(string[] arguments)
    {
        // Exactly two arguments mean that this is the process started below; the second word
        // itself is not read.
        if (arguments.Length == 0) arguments = ["GardenTreehouse/MuddyPuddles"];
        else if (arguments is [_, _]) return Measure(arguments[0]);
        return RunElsewhere(nothing, "only") + RunElsewhere(arguments[0], "only");
    }

    private static int Measure(string scene)
    {
        using var game = new Game(new() { IsFresh = true, Seed = 1, Size = (1280, 720), Rooms = ["Mabbo.Core", "Scratch"] });
        if (scene != nothing)
        {
            QVZ_GameLoader.InitializeGameLoader();
            var loading = Scene.LoadAlone(scene);
            game.Run(() => loading.IsDone);
        }
        // As the game does before the curtain opens.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // Twice 300 steps before counting, so that what a scene makes only once at its start is
        // not taken for garbage of play.
        Play();
        Play();
        var worked = Environment.CpuUsage.TotalTime;
        int cleanSteps = 0, cleanPictures = 0;
        for (int i = 0; i < steps; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Tick();
            // One reading serves twice, as the end of the step and the start of the picture. It
            // counts this thread alone; what other threads allocate does not show.
            long between = GC.GetAllocatedBytesForCurrentThread();
            game.DrawAtOnce();
            if (between == before) cleanSteps++;
            if (GC.GetAllocatedBytesForCurrentThread() == between) cleanPictures++;
        }
        double work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / steps;
        Console.WriteLine(FormattableString.Invariant($"{scene}: {work:0.0} ms of work a step with its picture, no garbage in {cleanSteps} of {steps} steps and in {cleanPictures} pictures, {Megabytes} MB"));
        if (scene == nothing) return 0;

        // "GardenTreehouse/MuddyPuddles" gives "GardenTreehouse": the sounds are looked up for the
        // whole playset, not for the scene.
        string playset = scene.Split('/')[0];
        // Counted over all threads this time, since sounds may be made on others.
        long allocated = GC.GetTotalAllocatedBytes();
        worked = Environment.CpuUsage.TotalTime;
        var takes = MabboSounds.IdsOf(playset).Where(id => id.StartsWith("sfx_")).Select(MabboSounds.GroupOf).Where(group => group is { Loops: false })
            .SelectMany(group => group!.Takes).ToList();
        // Each sound is waited for before the next is begun. The sum is a long, as many sounds
        // together could pass the range of an int.
        long kept = takes.Sum(take => (long)take.Prepare().Result.Bytes);
        Console.WriteLine(FormattableString.Invariant(
            $"{takes.Count} sounds are made in {(Environment.CpuUsage.TotalTime - worked).TotalSeconds:0.0} s of work and {GC.GetTotalAllocatedBytes() - allocated >> 20} MB, of which {kept >> 20} are kept"));
        Play();
        Console.WriteLine($"in play with its sounds: {Megabytes} MB");
        return 0;

        void Play()
        {
            for (int i = 0; i < steps / 2; i++) game.Advance(Time.StepSeconds);
        }
    }

    /// <summary>
    /// Reading this is not free: it collects garbage first. It belongs after a measurement, never
    /// inside a counted loop.
    /// </summary>
    private static long Megabytes
    {
        get
        {
            // The game clears up behind the loading picture, and from time to time.
            GC.Collect();
            Machine.GiveBackRoom();
            return Process.GetCurrentProcess().WorkingSet64 >> 20;
        }
    }
}
