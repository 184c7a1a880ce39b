using Quillamar.LogUtilities;

namespace Quillamar.Logs;

/// <summary>Writes down what happens in this run, for the case that a parent wants to send it. It goes when the game ends well.</summary>
public sealed class FileSystemLog : Singleton<FileSystemLog>
{
    private readonly int mainThread = System.Environment.CurrentManagedThreadId;
    private StreamWriter? streamWriter;

    public static string Path => UserData.At("Log.txt");

    protected override void OnInitialize()
    {
        Log.OnLine += HandleLine;
        base.OnInitialize();
    }

    protected override void OnDestroy()
    {
        Log.OnLine -= HandleLine;
        DisposeFileStream();
        Log.Guard(() => File.Delete(Path));
        base.OnDestroy();
    }

    /// <summary>The next line opens it again.</summary>
    public void DisposeFileStream()
    {
        streamWriter?.Dispose();
        streamWriter = null;
    }

    private void HandleLine(LogLine line)
    {
        if (System.Environment.CurrentManagedThreadId != mainThread || line.GetQuillamarLogType() is not { } type) return;
        try
        {
            streamWriter ??= new(File.Open(Path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };
            streamWriter.WriteLine($"{DateTime.Now:T} [{Label(type)}] - {line.What}");
            if (type == LogType.Exception) streamWriter.WriteLine(line.Mishap!.StackTrace);
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            // To say so would come back here.
            streamWriter = null;
        }
    }

    private static string Label(LogType type) => type == LogType.Log ? "INFO" : type.ToString().ToUpperInvariant();
}
