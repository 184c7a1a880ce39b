using System.Diagnostics;
using System.Reflection;
using Diorama;

namespace Mabbo.Bench;

/// <summary>One thing that the workbench can do. Its name is that of its class in small letters; it is found by its type.</summary>
public abstract class Command
{
    public string Name => string.Concat(GetType().Name.Select((c, i) => char.IsUpper(c) ? (i > 0 ? "-" : "") + char.ToLowerInvariant(c) : $"{c}"));

    /// <summary>One line for the list of commands: what it is for and what it takes.</summary>
    public abstract string About { get; }

    /// <summary>Returns the program's exit code: 0 if all is well.</summary>
    public abstract int Run(string[] arguments);

    /// <summary>Runs this command in a process of its own and waits for its exit code.</summary>
    public int RunElsewhere(params string[] arguments)
    {
        using var process = Process.Start(Elsewhere(arguments))!;
        process.WaitForExit();
        return process.ExitCode;
    }

    /// <summary>How this command is started in a process of its own.</summary>
    protected ProcessStartInfo Elsewhere(params string[] arguments)
    {
        string program = Environment.ProcessPath!;
        string[] host = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(Command).Assembly.Location] : [];
        return new(program, [.. host, Name, .. arguments]);
    }

    /// <summary>A game without a window, which goes the same way each time.</summary>
    protected static Game OpenUnseenGame() => new(new() { Headless = true, IsFresh = true, Repeatable = true, Seed = 1, Rooms = ["Mabbo.Core"] });

    /// <summary>Whether there is a scene of this name; tells whoever asked for it if there is none.</summary>
    protected static bool IsThere(string scene)
    {
        using var game = OpenUnseenGame();
        bool isThere = Scene.Has(scene);
        if (!isThere) Console.WriteLine($"There is no scene {scene}");
        return isThere;
    }

    /// <summary>A game that can take photographs, at its best quality.</summary>
    protected static Game OpenStudio() =>
        new(new() { HidesWindow = true, IsFresh = true, Repeatable = true, Seed = 1, Quality = 6, Size = (1280, 720), Rooms = ["Mabbo.Core"] });

    protected static void Play(Game game, float seconds)
    {
        for (float time = 0; time < seconds; time += Time.StepSeconds) game.Tick();
    }

    /// <summary>Times a minute and more of a game, says what its steps cost, and returns the median and the garbage of a step.</summary>
    /// <param name="play">What fingers do before each of them.</param>
    protected static (float Milliseconds, long Bytes) TimeSteps(Game game, Action? play = null)
    {
        const int steps = 6000;
        var times = new Meter();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < steps; i++)
        {
            play?.Invoke();
            times.Begin();
            game.Tick();
            times.End();
        }
        long bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / steps;
        Console.WriteLine($"median {times.At(.5f):0.000} ms, 99 % {times.At(.99f):0.000} ms, {bytes} bytes a step");
        return (times.At(.5f), bytes);
    }

    /// <summary>What playsets name in the static fields of their classes, alone or in lists.</summary>
    protected static IEnumerable<T> NamedByPlaysets<T>() where T : class => Projects.All.SelectMany(project => project.GetTypes())
        .Where(type => !type.ContainsGenericParameters)
        .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(field => field.FieldType.IsAssignableTo(typeof(T)) || field.FieldType.IsAssignableTo(typeof(IEnumerable<T>)))
        .SelectMany(field => field.GetValue(null) is T one ? [one] : (IEnumerable<T>)field.GetValue(null)!);

    /// <summary>The game's code, read in the folder in which the workbench was started.</summary>
    protected static List<(string Name, string Text)> SourceFiles() =>
        [.. new[] { "Mabbo", "_Scratch", "framework" }.SelectMany(room => Directory.EnumerateFiles(room, "*.cs", SearchOption.AllDirectories))
            .Where(file => !file.Contains("/obj/") && !file.Contains("/bin/")).Order()
            .Select(file => (file, File.ReadAllText(file)))];
}
