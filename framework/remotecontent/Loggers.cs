/*
 * Carries log lines from callers to the engine's log through one small interface, so that tags can
 * be laid around a logger or lines dropped altogether. The extension methods turn a named severity
 * into a call of Log. A tagging layer changes the text and passes it inwards, and only the
 * innermost engine logger compares the level with its limit and picks the engine call.
 */
namespace Quillamar.RemoteServicesToolkit;

/// <summary>The lower, the more serious.</summary>
public enum LoggingLevel { Critical, Error, Warning, Info, Debug, None }

public interface ILogger
{
    /// <summary>Less serious lines are not written.</summary>
    LoggingLevel LoggingLevel { get; }

    /// <param name="context">Whom it is about.</param>
    void Log(LoggingLevel level, string message, object? context = null);
}

/// <summary>Speaks to the engine's log.</summary>
public sealed class EngineLogger(LoggingLevel loggingLevel) : ILogger
{
    public LoggingLevel LoggingLevel => loggingLevel;

    public void Log(LoggingLevel level, string message, object? context = null)
    {
        // A larger number is less serious: with a limit of Warning (2), Error (1) passes and Info
        // (3) is dropped.
        if (level > loggingLevel) return;
        string line = $"[{level}]{message}";
        switch (level)
        {
            // A context that is no IPart becomes null here, and the line is still written.
            case LoggingLevel.Critical or LoggingLevel.Error: Diorama.Log.Error(line, about: context as IPart); break;
            case LoggingLevel.Warning: Diorama.Log.Warning(line, context as IPart); break;
            default: Diorama.Log.Info(line); break;
        }
    }
}

public sealed class NullLogger : ILogger
{
    public LoggingLevel LoggingLevel => LoggingLevel.None;
    public void Log(LoggingLevel level, string message, object? context = null) { }
}

/// <summary>Says before every line whose it is.</summary>
public sealed class LoggerTagDecoratorLogger(ILogger decoratee, string tag) : ILogger
{
    public LoggingLevel LoggingLevel => decoratee.LoggingLevel;
    /// <summary>
    /// The outer tag is added first and so ends up further right: AddTag("A").AddTag("B") gives
    /// "[A][B]text".
    /// </summary>
    public void Log(LoggingLevel level, string message, object? context = null) => decoratee.Log(level, $"[{tag}]{message}", context);
}

public static class ILoggerExtensionsLogger
{
    /// <summary>
    /// A logger that reports None, as NullLogger does, comes back unwrapped, which spares building
    /// tagged texts nobody reads.
    /// </summary>
    public static ILogger AddTag(this ILogger logger, string tag) =>
        logger.LoggingLevel == LoggingLevel.None ? logger : new LoggerTagDecoratorLogger(logger, tag);

    // Waits for its first user.
    public static void LogCritical(this ILogger logger, string message, object? context = null) => logger.Log(LoggingLevel.Critical, message, context);
    public static void LogError(this ILogger logger, string message, object? context = null) => logger.Log(LoggingLevel.Error, message, context);
    public static void LogWarning(this ILogger logger, string message) => logger.Log(LoggingLevel.Warning, message);
    public static void LogInfo(this ILogger logger, string message) => logger.Log(LoggingLevel.Info, message);
    public static void LogDebug(this ILogger logger, string message) => logger.Log(LoggingLevel.Debug, message);
}
