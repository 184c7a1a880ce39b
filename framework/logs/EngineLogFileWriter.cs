using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;
using Quillamar.FileUtilities;

namespace Quillamar.LogUtilities;

/// <summary>The type under which start-up registers who writes the log files.</summary>
public interface IEngineLogFileWriter;

/// <summary>Writes no files.</summary>
public sealed class NullFileLogger : IEngineLogFileWriter;

/// <summary>
/// Writes what the engine says into two files, one with stack traces and one without. The files of the run before are kept.
/// Lines come from any thread and go to the disk once a step, behind the play's back.
/// </summary>
public sealed class EngineLogFileWriter : Component, IEngineLogFileWriter
{
    public const string OutputRoot = "Quillamar/Logs";
    public const string FullLogsPath = OutputRoot + "/LogsFull.txt", FullLogsBackupPath = OutputRoot + "/LogsFull_previous.txt";
    public const string CompactLogsPath = OutputRoot + "/LogsCompact.txt", CompactLogsBackupPath = OutputRoot + "/LogsCompact_previous.txt";

    // If the disk refuses for long, the oldest lines are given up.
    private const int mostWaiting = 10_000;

    private readonly record struct LogMessage(string Message, string StackTrace, LogType LogType, DateTime Time);

    public IFileStreamService fileStreamService;

    private readonly Lock logLock = new();
    private readonly Queue<LogMessage> messageBuffer = new();
    private readonly StringBuilder builder = new();
    private Task flushing = Task.CompletedTask;
    private bool isRunning;
    private long nextTry;
    private LogMessage lastInCompact;

    public SharedStream? FullLogsStream { get; private set; }
    public SharedStream? CompactLogsStream { get; private set; }
    public string OutputDirectory => OutputRoot;

    protected override void Awake()
    {
        Log.OnLine += HandleLine;
        Begin();
    }

    protected override void LateUpdate()
    {
        if (!isRunning || !flushing.IsCompleted || Time.Step < nextTry) return;
        lock (logLock)
            if (messageBuffer.Count == 0) return;
        long frame = Time.Step;
        flushing = Task.Run(() => Flush(frame));
    }

    protected override void OnDestroy()
    {
        Log.OnLine -= HandleLine;
        flushing.Wait();
        if (isRunning) Flush(Time.Step);
        Release();
    }

    private void HandleLine(LogLine line)
    {
        if (line.GetQuillamarLogType() is not { } type) return;
        var message = new LogMessage(line.What, line.Mishap?.StackTrace ?? "", type, DateTime.Now);
        lock (logLock)
        {
            messageBuffer.Enqueue(message);
            if (messageBuffer.Count > mostWaiting) messageBuffer.Dequeue();
        }
    }

    private void Begin()
    {
        try
        {
            FullLogsStream = Open(FullLogsPath, FullLogsBackupPath);
            CompactLogsStream = Open(CompactLogsPath, CompactLogsBackupPath);
            string header = Header();
            FullLogsStream.WriteLine(header);
            CompactLogsStream.WriteLine(header);
            isRunning = true;
            Log.Info($"{nameof(EngineLogFileWriter)} started, output directory: {OutputRoot}");
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            Release();
            Log.OnLine -= HandleLine;
            Log.Error($"Could not get file streams for logs! {refusal.Message}");
        }
    }

    private SharedStream Open(string path, string backupPath)
    {
        string file = Path.Combine(PersistantDataUtilities.PersistentDataPath, path);
        if (File.Exists(file))
        {
            File.OpenWrite(file).Dispose(); // a folder that takes nothing is found out here
            PersistantDataUtilities.Move(path, backupPath, overwrite: true);
        }
        // Where the old one could not be moved, it makes room: a stream never shortens a file.
        if (File.Exists(file)) File.WriteAllText(file, "");
        return fileStreamService.TryGetFileStream(path, out var stream) ? stream : throw new IOException($"{path} is not available");
    }

    private void Flush(long frame)
    {
        try
        {
            while (true)
            {
                LogMessage message;
                lock (logLock)
                    if (!messageBuffer.TryPeek(out message)) return;
                LogUtilities.AppendPreamble(builder.Clear(), message.LogType, message.Time, frame).Append(message.Message).AppendLine();
                // After a refusal of the other file it is here already.
                if (message != lastInCompact) CompactLogsStream!.Write(builder);
                lastInCompact = message;
                FullLogsStream!.Write(builder.Append(message.StackTrace).AppendLine());
                lock (logLock) messageBuffer.TryDequeue(out _);
                nextTry = 0;
            }
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            // What waits is tried again after a while; the warning is said once.
            if (nextTry == 0) Log.Warning($"Log files cannot be written: {refusal.Message}");
            nextTry = frame + 600;
        }
    }

    private void Release()
    {
        isRunning = false;
        foreach (var stream in new[] { CompactLogsStream, FullLogsStream })
            if (stream != null) Log.Guard(() => fileStreamService.ReleaseFileStream(stream));
        (CompactLogsStream, FullLogsStream) = (null, null);
    }

    private static string Header()
    {
        string line = new('-', 74);
        var engine = typeof(Game).Assembly.GetName();
        return string.Join(Environment.NewLine,
        [
            line,
            Game.Current.Options.AppName,
            $"App Version: {Assembly.GetEntryAssembly()?.GetName().Version}",
            $"{engine.Name} Version: {engine.Version}",
            $"Device: {RuntimeInformation.OSDescription} ({RuntimeInformation.OSArchitecture}) ",
            $"Display: {Screen.Width} x {Screen.Height}",
            $"CPU: {RuntimeInformation.ProcessArchitecture}, {Environment.ProcessorCount} processors",
            $"GPU: {PictureCost.Card} (OpenGL)",
            FormattableString.Invariant($"Memory: {(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20) / 1024f:0.00}GB"),
            line,
            "",
        ]);
    }
}
