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
    private const string player = "--player", end = "--end", calm = "calm", wild = "wild", onceOnly = "by chance, not counted: ";
    private const int firstSeed = 5, otherChances = 2;

    public override string About =>
        "plays scenes like a child and lists what does not answer, falls down or hides below buttons: "
        + "[calm, without the wild minute, or wild, with nothing else, or one game, as DropsThings] [how many times, each with other chances, or from which to which: 40-49] [SCENE or PLAYSET]...";

    private static IEnumerable<Type> Games => typeof(ChildsGame).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ChildsGame)) && !type.IsAbstract);

    public override int Run(string[] arguments)
    {
        string[] manner = [.. arguments.Where(word => word is calm or wild || char.IsDigit(word[0]) || Games.Any(game => game.Name == word))];
        if (arguments.Contains(player)) return PlayWhatIsAsked(manner);
        arguments = [.. arguments.Except(manner)];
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
            while (scenes.TryDequeue(out string? first)) Interlocked.Add(ref findings, Employ(first, scenes, manner));
        }));
        Task.WaitAll(players);
        Console.WriteLine(FormattableString.Invariant($"{findings} findings in {count} scenes, {clock.Elapsed.TotalSeconds:0} s"));
        return findings == 0 ? 0 : 1;
    }

    /// <summary>Lets another process play scenes as long as there are any, and counts what it finds.</summary>
    private int Employ(string scene, ConcurrentQueue<string> others, string[] manner)
    {
        var start = Elsewhere([player, .. manner]);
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
                if (line?.StartsWith(onceOnly) != true) findings++;
                if (line == null)
                {
                    process.WaitForExit();
                    Console.WriteLine($"{next}: the game ended by itself with {process.ExitCode} "
                        + $"(135: a build has replaced its files meanwhile, 137: something has killed it)\n{complaints.Result}");
                    return findings;
                }
                Console.WriteLine(line);
            }
        }
        process.StandardInput.Close();
        process.WaitForExit();
        return findings;
    }

    private static int PlayWhatIsAsked(string[] manner)
    {
        var chosen = Games.Where(type => manner.Contains(type.Name)).ToList();
        var games = (chosen.Count > 0 ? chosen : Games).OrderBy(type => type.Name).Select(type => (ChildsGame)Activator.CreateInstance(type)!)
            .Where(game => !manner.Contains(game.IsWild ? calm : wild) && (chosen.Count > 0 || !game.IsPlayedOnlyWhenAsked)).ToList();
        int[] seeds = SeedsIn(manner.FirstOrDefault(word => char.IsDigit(word[0]), "1"));
        while (Console.ReadLine() is { } scene)
        {
            var known = new HashSet<string>();
            foreach (int seed in seeds)
                foreach (var game in games)
                    foreach (string finding in game.Play(scene, seed).ToList())
                    {
                        if (RightAsItIs.Has(scene, finding) || !known.Add(Gist(finding))) continue;
                        string chance = seeds.Length > 1 || HappensAgain(game, scene, finding) ? "" : onceOnly;
                        Console.WriteLine($"{chance}{scene}: {finding}, seed {seed}");
                    }
            Console.WriteLine(end);
        }
        return 0;
    }

    private static int[] SeedsIn(string word)
    {
        int[] numbers = [.. word.Split('-').Select(int.Parse)];
        return [.. numbers.Length == 1 ? Enumerable.Range(firstSeed, numbers[0]) : Enumerable.Range(numbers[0], numbers[1] - numbers[0] + 1)];
    }

    /// <summary>
    /// Each change of a scene shuffles the chances of all that comes after it. Who plays only once, to judge a change, counts what happens with
    /// other chances, too; who looks for faults plays several times and counts everything.
    /// </summary>
    private static bool HappensAgain(ChildsGame game, string scene, string finding) =>
        Enumerable.Range(firstSeed + 1, otherChances).Any(seed => game.Play(scene, seed).Any(other => Gist(other) == Gist(finding)));

    private static string Gist(string finding) => finding.Split(" | ")[0];
}
