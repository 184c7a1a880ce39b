using System.Text;
using Quillamar.FileUtilities;

namespace Quillamar.LogUtilities;

public interface ILogger
{
    void Log(string message);
    void LogWarning(string message);
    void LogError(string message);
}

public interface IFrameCountProvider
{
    int GetFrameCount();
}

/// <summary>The number of the present step, for any thread.</summary>
public sealed class FrameCountProvider : IFrameCountProvider
{
    public static readonly IFrameCountProvider Instance = new FrameCountProvider();

    public int GetFrameCount() => (int)Time.Step;
}

/// <summary>Speaks to the engine's log.</summary>
public class EngineLogger : ILogger
{
    public virtual void Log(string message) => Log(LogType.Log, message);
    public virtual void LogWarning(string message) => Log(LogType.Warning, message);
    public virtual void LogError(string message) => Log(LogType.Error, message);
    public virtual void Log(LogType logType, string message) => logType.Say(message);
}

/// <summary>Speaks for one service: its name stands before every line.</summary>
public class EngineServiceLogger(string name) : ILogger
{
    private readonly string logPrefix = $"[{name}] ";
    private readonly EngineLogger engineLogger = new();

    public virtual void Log(string message) => Log(LogType.Log, message);
    public virtual void LogWarning(string message) => Log(LogType.Warning, message);
    public virtual void LogError(string message) => Log(LogType.Error, message);
    public virtual void Log(LogType logType, string message) => engineLogger.Log(logType, FormatMessage(message));

    public string FormatMessage(string message) => logPrefix + message;
}

public interface IEngineServiceLoggerBuilder
{
    /// <summary>The one logger of a service; asking twice is an error.</summary>
    EngineServiceLogger Build<T>();
}

public class EngineServiceLoggerBuilder : IEngineServiceLoggerBuilder
{
    private readonly HashSet<Type> activeLoggers = [];

    public virtual EngineServiceLogger Build<T>() => activeLoggers.Add(typeof(T))
        ? new(typeof(T).Name)
        : throw new InvalidOperationException($"{nameof(EngineServiceLogger)} already created for {typeof(T).Name}!");
}

/// <summary>Writes lines into a file that others may write into too.</summary>
public class SharedFileStreamLogger(SharedStream stream, IFrameCountProvider? frameCountProvider = null)
{
    private readonly Lock outputLock = new();
    private readonly StringBuilder outputBuilder = new();

    public virtual void Log(LogType logType, string message)
    {
        lock (outputLock)
        {
            LogUtilities.AppendPreamble(outputBuilder.Clear(), logType, DateTime.Now, frameCountProvider?.GetFrameCount());
            stream.Write(outputBuilder.Append(message).AppendLine());
        }
    }
}
