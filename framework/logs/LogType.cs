using Quillamar.FileUtilities;

namespace Quillamar.LogUtilities;

public enum LogType { Log, Warning, Error, Exception, Assert }

/// <summary>What the engine says, in the words of the logs.</summary>
public static class EngineLogUtilities
{
    /// <summary>The kind of a line of the engine's log; null for what it only notes about the play.</summary>
    public static LogType? GetQuillamarLogType(this LogLine line) => line.Kind switch
    {
        Log.INFO => LogType.Log,
        Log.WARNING => LogType.Warning,
        Log.ERROR => line.Mishap == null ? LogType.Error : LogType.Exception,
        _ => null,
    };

    public static void Say(this LogType type, string message)
    {
        if (type == LogType.Log) Log.Info(message);
        else if (type == LogType.Warning) Log.Warning(message);
        else Log.Error(message);
    }

    /// <summary>Who writes the log files: nobody, unless they are wanted.</summary>
    public static IEngineLogFileWriter InitEngineLogFileWriter(IFileStreamService persistentDataFileStreamService, bool isWanted) => isWanted
        ? Scene.Permanent.Create<EngineLogFileWriter>(nameof(EngineLogFileWriter), before: writer => writer.fileStreamService = persistentDataFileStreamService)
        : new NullFileLogger();
}
