namespace Diorama;

/// <summary>One line of what happened: what kind of thing, when, and what.</summary>
public sealed record LogLine(string Kind, float Time, string What, Exception? Mishap = null);

/// <summary>What the game says about itself. Play goes on whatever is said here.</summary>
public static class Log
{
    public const string INFO = "info", WARNING = "warning", ERROR = "error";

    /// <summary>Seconds of silence after which the same text is news again.</summary>
    private const float silence = 1;

    private static readonly Dictionary<(string Kind, string Text), float> lastHeard = [];
    private static readonly Lock gate = new();

    /// <summary>Hears every line, from any thread.</summary>
    public static event Action<LogLine>? OnLine;

    /// <summary>Somebody listens: only then is it worth writing down what happens often.</summary>
    public static bool IsHeard => OnLine != null;

    /// <summary>Errors since the game began, repeated ones included.</summary>
    public static int Errors { get; private set; }

    public static string? FirstError { get; private set; }

    /// <summary>Something that happens in play: a sound, a state, a scene, an attachment.</summary>
    public static void Note(string kind, string what) => Say(new(kind, Time.Now, what));

    public static void Info(string text) => Say(new(INFO, Time.Now, text));

    /// <summary>What goes on without a pause is said once; when it happens again later, it is said again.</summary>
    public static void Warning(string text, IPart? about = null)
    {
        if (IsNew(WARNING, text)) Say(new(WARNING, Time.Now, text + Where(about)));
    }

    /// <summary>Every error counts; one that goes on without a pause is said once.</summary>
    public static void Error(string text, Exception? mishap = null, IPart? about = null)
    {
        text += Where(about);
        lock (gate)
        {
            Errors++;
            FirstError ??= mishap == null ? text : $"{text}\n{mishap}";
        }
        // What goes wrong at one place of the code for one thing is one error, whatever numbers its message holds.
        if (IsNew(ERROR, mishap?.StackTrace is { } place ? place + Where(about) : text)) Say(new(ERROR, Time.Now, text, mishap));
    }

    /// <summary>An error in something that the engine had called: it ends only that, and play goes on.</summary>
    internal static void Mishap(Exception mishap, IPart? about)
    {
        string text = $"{mishap.GetType().Name}: {mishap.Message}";
        // Most likely for want of something that the set forgot.
        if (mishap is NullReferenceException && about is Component part && SetFields.LeftEmpty(part).FirstOrDefault() is { } field)
            text = $"{part.Transform.Path} {part.GetType().Name}: {field} is empty ({text})";
        Error(text, mishap, about);
    }

    internal static void Guard(Component component, Action<Component> call)
    {
        try
        {
            call(component);
        }
        catch (Exception mishap)
        {
            Mishap(mishap, component);
        }
    }

    /// <summary>Calls something that must not stop the rest.</summary>
    public static void Guard(Action call, IPart? about = null)
    {
        try
        {
            call();
        }
        catch (Exception mishap)
        {
            Mishap(mishap, about);
        }
    }

    /// <summary>Raises an event: every listener hears it, even if one before him stumbles.</summary>
    public static void Raise<T>(T? listeners, Action<T> tell) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Guard(() => tell(listener), listener.Target as IPart);
    }

    internal static void Reset()
    {
        lock (gate)
        {
            lastHeard.Clear();
            Errors = 0;
            FirstError = null;
        }
        OnLine = null;
    }

    private static string Where(IPart? about) => about switch
    {
        null or { Transform: null } => "",
        Component component => $" [{component.Transform.Path} {component.GetType().Name}]",
        _ => $" [{about.Transform.Path}]",
    };

    private static bool IsNew(string kind, string text)
    {
        lock (gate)
        {
            bool isNew = !lastHeard.TryGetValue((kind, text), out float last) || Time.RealNow - last > silence;
            lastHeard[(kind, text)] = Time.RealNow;
            return isNew;
        }
    }

    private static void Say(LogLine line)
    {
        if (line.Kind is WARNING or ERROR) Console.Error.WriteLine($"{line.Kind}: {line.What}{(line.Mishap == null ? "" : $"\n{line.Mishap.StackTrace}")}");
        try
        {
            OnLine?.Invoke(line);
        }
        catch (Exception mishap)
        {
            // A full disk, for example. Whoever has something to say must not suffer for it.
            Console.Error.WriteLine($"A line of the log is lost: {mishap.Message}");
        }
    }
}
