/*
 * Tests log writing from the engine's writer down to the shared streams beneath it. The
 * constructor points the persistent-data utilities at the test user folder, so a writer made by
 * Write without arguments puts its files where the tests look for them. Stepping the game gives
 * the writer its frames, and End destroys it before its output is read. FullDisk replaces the file
 * service where a disk must fail on demand. The last two tests run no frames and call the stream
 * service and the loggers directly.
 */
using System.Collections.Concurrent;
using System.Text;
using Diorama;
using Quillamar.FileUtilities;
using Quillamar.LogUtilities;

namespace Mabbo.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly string logs = UserData.At("Quillamar", "Logs");

    public LogFileTests() => PersistantDataUtilities.InitializePersistentDataUtilities(UserData.Folder);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Without an argument the service set up by the constructor is used, hence the null-forgiving
    /// mark. The cast gives End a concrete writer with a Transform to destroy.
    /// </summary>
    private static EngineLogFileWriter Write(IFileStreamService? files = null) =>
        (EngineLogFileWriter)EngineLogUtilities.InitEngineLogFileWriter(files ?? PersistantDataUtilities.PersistentDataFileStreamService!, isWanted: true);

    /// <summary>
    /// The step after Destroy gives the game a frame in which to carry out the destruction before a
    /// test reads the files.
    /// </summary>
    private void End(EngineLogFileWriter writer)
    {
        writer.Transform.Destroy();
        game.Run(steps: 1);
    }

    [Fact]
    public void Each_run_writes_its_own_files_and_keeps_those_of_the_last()
    {
        for (int run = 1; run <= 2; run++)
        {
            var writer = Write();
            Log.Warning($"careful in run {run}");
            game.Run(steps: 3);
            End(writer);
        }
        string now = File.ReadAllText(Path.Combine(logs, "LogsCompact.txt")), before = File.ReadAllText(Path.Combine(logs, "LogsCompact_previous.txt"));
        // The level is padded to ten characters, here "Warning" and three spaces. The leading \n
        // means that the line is not the first in the file.
        Assert.Matches(@"\nWarning   \[\d\d:\d\d:\d\d:\d\d\d Frame:\d+\] careful in run 2", now);
        Assert.DoesNotContain("run 1", now);
        Assert.Contains("run 1", before);
        Assert.Contains("run 1", File.ReadAllText(Path.Combine(logs, "LogsFull_previous.txt")));
    }

    [Fact]
    public void Where_the_old_log_cannot_be_moved_aside_the_new_one_begins_empty()
    {
        var writer = Write();
        // Far longer than what the second, silent writer puts down, so a file that was overwritten
        // without being emptied would still show some of it.
        Log.Warning(new string('x', 5000));
        End(writer);
        // A directory with something in it now holds the name, so the old log cannot be moved
        // there.
        Directory.CreateDirectory(Path.Combine(logs, "LogsCompact_previous.txt", "something"));
        End(Write());
        Assert.DoesNotContain("xxx", File.ReadAllText(Path.Combine(logs, "LogsCompact.txt")));
    }

    [Fact]
    public void A_disk_that_refuses_gives_one_line_and_the_game_goes_on()
    {
        var said = new ConcurrentQueue<string>();
        Log.OnLine += line => said.Enqueue(line.What);
        var full = new FullDisk();
        var writer = Write(full);
        // Set after the writer has its streams, so that writing fails and not opening.
        full.isFull = true;
        for (int i = 0; i < 700; i++)
        {
            Log.Info($"line {i}");
            game.Run(steps: 1);
        }
        // Whoever writes has a thread of his own, which may be late.
        SpinWait.SpinUntil(() => said.Any(IsComplaint), TimeSpan.FromSeconds(10));
        // Up to 700 lines met the full disk, yet one complaint is allowed.
        Assert.Single(said, IsComplaint);
        full.isFull = false;
        game.Run(steps: 700);
        End(writer);
        // The loop ends at i = 699, so this line was logged while the disk still refused. Finding
        // it proves that text held back is written once there is room.
        Assert.Contains("line 699", Encoding.UTF8.GetString(full.written.ToArray()));

        // A file where the folder should be.
        game.ExpectsErrors = true;
        // Writing this file works because the writer above went to FullDisk and made no directory
        // here.
        File.WriteAllText(UserData.At("Quillamar"), "");
        Write();
        game.Run(steps: 3);
        Assert.Single(said, line => line.StartsWith("Could not get file streams for logs!"));

        static bool IsComplaint(string line) => line.StartsWith("Log files cannot be written");
    }

    private sealed class FullDisk : IFileStreamService
    {
        public bool isFull;
        public readonly MemoryStream written = new();

        public bool TryGetFileStream(string path, out SharedStream sharedStream)
        {
            // The other log gets a plain MemoryStream that accepts everything, so failures come
            // from the compact one alone.
            sharedStream = new(path.Contains("Compact") ? new Disk(this) : new MemoryStream());
            return true;
        }

        public void ReleaseFileStream(SharedStream stream) { }

        private sealed class Disk(FullDisk owner) : MemoryStream
        {
            /// <summary>
            /// Sends both overloads through the one check of isFull. The bytes go to the owner's
            /// stream, and this one's own buffer stays empty.
            /// </summary>
            public override void Write(byte[] buffer, int offset, int count) => Write(buffer.AsSpan(offset, count));

            public override void Write(ReadOnlySpan<byte> buffer)
            {
                if (owner.isFull) throw new IOException("No space left on device");
                owner.written.Write(buffer);
            }
        }
    }

    [Fact]
    public void Writers_share_a_file_until_the_last_one_lets_go()
    {
        var files = new FileStreamService(UserData.Folder);
        File.WriteAllText(UserData.At("shared.txt"), "0123456789");
        Assert.True(files.TryGetFileStream("shared.txt", out var one));
        // A detour in the path must still lead to the same stream object.
        Assert.True(files.TryGetFileStream("other/../shared.txt", out var two));
        Assert.Same(one, two);
        one.Write(new StringBuilder("ab"));
        files.ReleaseFileStream(one);
        two.Write(new StringBuilder("c"));
        files.ReleaseFileStream(two);
        // "ab" fills positions 0 and 1, "c" follows at 2 because the position is shared, and the
        // rest of the old text stays since opening does not truncate.
        Assert.Equal("abc3456789", File.ReadAllText(UserData.At("shared.txt")));
        Assert.Throws<ObjectDisposedException>(() => two.Write(new StringBuilder("d")));

        var longLine = new StringBuilder().Append('x', 2500);
        var text = new StringWriter();
        FileUtilities.WriteToStreamNoAlloc(text, longLine);
        Assert.Equal(longLine.ToString(), text.ToString());
    }

    [Fact]
    public void A_service_has_one_logger_that_names_it()
    {
        var said = new List<string>();
        Log.OnLine += line => said.Add($"{line.Kind}: {line.What}");
        var loggers = new EngineServiceLoggerBuilder();
        loggers.Build<FullDisk>().LogWarning("careful");
        Assert.Equal(["warning: [FullDisk] careful"], said);
        // A second Build for the same type throws, so a service has to keep the logger it was
        // given.
        Assert.Equal("EngineServiceLogger already created for FullDisk!", Assert.Throws<InvalidOperationException>(loggers.Build<FullDisk>).Message);

        var file = new MemoryStream();
        new SharedFileStreamLogger(new(file), FrameCountProvider.Instance).Log(LogType.Assert, "hm");
        Assert.Matches(@"^Assert    \[\d\d:\d\d:\d\d:\d\d\d Frame:\d+\] hm\r?\n$", Encoding.UTF8.GetString(file.ToArray()));
    }
}
