using System.Collections.Concurrent;
using System.Diagnostics;
using Diorama;

namespace Mabbo.Bench;

/// <summary>
/// Plays every scene as a child does who tries everything: taps whatever can be touched, throws things where they belong, presses wildly
/// and then only looks. Each finding comes with a finger script that shows it.
/// </summary>
public sealed class Curious : Command
{
    private const string player = "--player", end = "--end", calm = "calm";

    public override string About =>
        "plays scenes like a child and lists what does not answer, falls down or hides below buttons: [calm, without the wild minute] [SCENE or PLAYSET]...";

    public override int Run(string[] arguments)
    {
        bool isCalm = arguments.Contains(calm);
        if (arguments.Contains(player)) return PlayWhatIsAsked(isCalm);
        arguments = [.. arguments.Where(word => word != calm)];
        var clock = Stopwatch.StartNew();
        var scenes = new ConcurrentQueue<string>(Visit.ScenesOf(arguments));
        if (scenes.IsEmpty)
        {
            Console.WriteLine($"There is no scene {string.Join(", ", arguments)}");
            return Performance.WRONG_WORDS;
        }
        int count = scenes.Count, findings = 0;
        // Each player keeps his process: to start one takes longer than to open a scene.
        var players = Enumerable.Range(0, Math.Min(count, Math.Max(1, Environment.ProcessorCount / 2))).Select(_ => Task.Run(() =>
        {
            while (scenes.TryDequeue(out string? first)) Interlocked.Add(ref findings, Employ(first, scenes, isCalm));
        }));
        Task.WaitAll(players);
        Console.WriteLine(FormattableString.Invariant($"{findings} findings in {count} scenes, {clock.Elapsed.TotalSeconds:0} s"));
        return findings == 0 ? 0 : 1;
    }

    /// <summary>Lets another process play scenes as long as there are any, and counts what it finds.</summary>
    private int Employ(string scene, ConcurrentQueue<string> others, bool isCalm)
    {
        var start = isCalm ? Elsewhere(player, calm) : Elsewhere(player);
        start.RedirectStandardInput = start.RedirectStandardOutput = start.RedirectStandardError = true;
        using var process = Process.Start(start)!;
        var complaints = process.StandardError.ReadToEndAsync();
        int findings = 0;
        for (string? next = scene; next != null; next = others.TryDequeue(out string? other) ? other : null)
        {
            process.StandardInput.WriteLine(next);
            while (true)
            {
                string? line = process.StandardOutput.ReadLine();
                if (line == end) break;
                findings++;
                Console.WriteLine(line ?? $"{next}: the game ended by itself\n{complaints.Result}");
                if (line == null) return findings;
            }
        }
        process.StandardInput.Close();
        process.WaitForExit();
        return findings;
    }

    private static int PlayWhatIsAsked(bool isCalm)
    {
        var games = typeof(ChildsGame).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ChildsGame)) && !type.IsAbstract)
            .OrderBy(type => type.Name).Select(type => (ChildsGame)Activator.CreateInstance(type)!)
            .Where(game => !isCalm || !game.IsWild).ToList();
        while (Console.ReadLine() is { } scene)
        {
            foreach (string finding in games.SelectMany(game => game.Play(scene)))
                if (!RightAsItIs.Has(scene, finding)) Console.WriteLine($"{scene}: {finding}");
            Console.WriteLine(end);
        }
        return 0;
    }
}
