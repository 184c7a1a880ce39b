using Diorama;

namespace Mabbo.Bench;

/// <summary>One seed and the same fingers must make the same game: twice in this process, and once in another.</summary>
public sealed class SameAgain : Command
{
    public override string About => "plays a scene with random fingers three times and compares what happened: [SCENE] [SECONDS]";

    public override int Run(string[] arguments)
    {
        string scene = arguments.ElementAtOrDefault(0) ?? "GardenTreehouse", seconds = arguments.ElementAtOrDefault(1) ?? "30";
        // The other process finds the name of its log as a third word, and only plays.
        if (arguments.ElementAtOrDefault(2) is { } onlyLog) return Play(scene, seconds, onlyLog);

        var folder = Directory.CreateTempSubdirectory("same-again-");
        string[] logs = [.. new[] { "first", "second", "elsewhere" }.Select(name => Path.Combine(folder.FullName, name))];
        int failures = Play(scene, seconds, logs[0]) + Play(scene, seconds, logs[1]);
        failures += RunElsewhere(scene, seconds, logs[2]);
        for (int i = 1; i < logs.Length && failures == 0; i++) failures += Compare(logs[0], logs[i]);
        folder.Delete(recursive: true);
        if (failures == 0) Console.WriteLine($"{scene}: {seconds} s of random fingers came out the same three times");
        return failures;
    }

    private static int Play(string scene, string seconds, string log)
    {
        string script = log + ".txt";
        File.WriteAllText(script, $"random {seconds}");
        return Performance.Run(["--scene", scene, "--headless", "--strict", "--seed", "5", "--script", script, "--log", log], rooms: ["Mabbo.Core", "Scratch"],
            begin: () =>
            {
                QVZ_GameLoader.InitializeGameLoader();
                Scene.Permanent.Create<Witness>("Witness");
            }, open: QVZ_GameLoader.Open);
    }

    /// <summary>Once a second it writes down what has moved: a difference shows long before it makes somebody do something else.</summary>
    private sealed class Witness : Component
    {
        private readonly Dictionary<Transform, int> seen = [];

        protected override void LateUpdate()
        {
            if (Time.Step % 60 != 0) return;
            foreach (var thing in Scene.All.SelectMany(scene => scene.Roots))
            {
                // Not HashCode, which is another one in each process.
                int sum = 17;
                foreach (var part in thing.AllInChildren<Transform>())
                {
                    var (at, turn) = (part.Position, part.Rotation);
                    foreach (float number in (ReadOnlySpan<float>)[at.X, at.Y, at.Z, turn.X, turn.Y, turn.Z, turn.W])
                        sum = unchecked(sum * 31 + BitConverter.SingleToInt32Bits(number));
                }
                if (seen.TryGetValue(thing, out int before) && before == sum) continue;
                seen[thing] = sum;
                Log.Note("place", $"{thing.Name} at {thing.Position}, {sum:x8}");
            }
        }
    }

    private static int Compare(string one, string other)
    {
        string[] a = Played(one), b = Played(other);
        int line = 0;
        while (line < a.Length && line < b.Length && a[line] == b[line]) line++;
        if (line == a.Length && line == b.Length) return 0;
        Console.WriteLine($"{Path.GetFileName(one)} and {Path.GetFileName(other)} part at line {line + 1}:\n  {a.ElementAtOrDefault(line)}\n  {b.ElementAtOrDefault(line)}");
        return 1;

        // What the machine says of itself (times, folders) differs; the last line sums up measurements.
        static string[] Played(string log) => [.. File.ReadLines(log).Where(line => !line.Contains("\"kind\":\"info\"") && !line.Contains("\"kind\":\"end\""))];
    }
}
