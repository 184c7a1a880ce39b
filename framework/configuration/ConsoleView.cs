using Quillamar.LogUtilities;

namespace Quillamar.UI;

/// <summary>
/// A console for developers: the last lines of the log, and a line to type commands into. Anybody can register a command,
/// before there is a console and without one.
/// </summary>
public sealed partial class ConsoleView : Component
{
    public const int History = 40;

    private static OrderedDictionary<string, Action<string[]>>? commands;

    private readonly Queue<string> log = new();
    private readonly Lock gate = new();
    private int changes;

    [ThreadStatic] private static bool isEchoing;

    /// <summary>The first console that was made; later ones stay idle.</summary>
    public static ConsoleView? Instance { get; private set; }

    public static OrderedDictionary<string, Action<string[]>> Commands
    {
        get
        {
            if (commands != null) return commands;
            Game.OnClosing += () => commands = null;
            return commands = [];
        }
    }

    public IReadOnlyList<string> Lines { get { lock (gate) return [.. log]; } }

    protected override void Awake()
    {
        if (Instance.Exists()) return;
        Instance = this;
        Transform.MoveTo(Scene.Permanent);
        Name = "(Singleton) Console View";
        RegisterCommand("echo", words => { if (words.Length > 0) Echo(string.Join(" ", words), LogType.Log); });
        RegisterCommand("help", words =>
        {
            foreach (string command in words.Length == 0 ? [.. Commands.Keys] : GetPotentialCommandMatches(words[0])) Echo(command, LogType.Log);
        });
        RegisterCommand("clear", _ => { lock (gate) { log.Clear(); changes++; } });
        Log.OnLine += LogToConsole;
        Log.Info("ConsoleView Initialized");
    }

    protected override void OnDestroy()
    {
        if (Instance != this) return;
        Log.OnLine -= LogToConsole;
        Instance = null;
    }

    public static void RegisterCommand(string command, Action<string[]> handler) => Commands[command] = handler;

    public static void ExecuteCommand(string command, string[] args)
    {
        if (Commands.TryGetValue(command, out var handler))
        {
            handler(args);
            return;
        }
        var candidates = GetPotentialCommandMatches(command);
        string hint = candidates.Count == 0 ? "" : $", did you mean {string.Join(", ", candidates)}";
        Echo($"'{command}' is not a recognised command{hint}.", LogType.Error);
    }

    /// <summary>Says something in the console and in the log. Without a console nobody asked.</summary>
    public static void Echo(string message, LogType type)
    {
        if (Instance is not { } console || !console.Exists()) return;
        // The log's own line would say it a second time.
        isEchoing = true;
        type.Say($"Console: {message}");
        isEchoing = false;
        console.Add($"<b>{message}</b>", type, Environment.StackTrace);
    }

    /// <summary>What was typed, as if by hand: the command and its words.</summary>
    public void Execute(string line)
    {
        if (line == "") return;
        UpdateView($"<color=#BBB>> {line}</color>");
        string[] words = line.Trim(' ').Split(' ');
        ExecuteCommand(words[0], words[1..]);
    }

    /// <summary>The line as far as it can be completed. Where it cannot, all that it may become are listed.</summary>
    public static string Complete(string partial)
    {
        var candidates = GetPotentialCommandMatches(partial);
        string prefix = GetClosestPartialCommandMatch(candidates);
        if (prefix == "") return partial;
        if (prefix != partial) return prefix;
        foreach (string candidate in candidates) Echo(candidate, LogType.Log);
        return partial;
    }

    private static List<string> GetPotentialCommandMatches(string partial) =>
        partial == "" ? [] : [.. Commands.Keys.Where(command => command.StartsWith(partial, StringComparison.OrdinalIgnoreCase))];

    private static string GetClosestPartialCommandMatch(List<string> candidates)
    {
        string prefix = candidates.Count == 0 ? "" : candidates[0];
        foreach (string candidate in candidates)
        {
            int same = 0;
            while (same < prefix.Length && same < candidate.Length && char.ToLowerInvariant(prefix[same]) == char.ToLowerInvariant(candidate[same])) same++;
            prefix = prefix[..same];
        }
        return prefix;
    }

    // Lines come from any thread.
    private void LogToConsole(LogLine line)
    {
        if (!isEchoing && line.GetQuillamarLogType() is { } type) Add(line.What, type, line.Mishap?.StackTrace ?? "");
    }

    private void Add(string message, LogType type, string stackTrace)
    {
        string colour = type switch { LogType.Log => "", LogType.Warning => "#FFC", _ => "#FBB" };
        UpdateView(Paint(message));
        if (type == LogType.Exception) UpdateView(Paint(stackTrace));

        string Paint(string text) => colour == "" ? text : $"<color={colour}>{text}</color>";
    }

    private void UpdateView(string line)
    {
        lock (gate)
        {
            log.Enqueue(line);
            if (log.Count > History) log.Dequeue();
            changes++;
        }
    }
}
