/*
 * Turns each line that Log.OnLine announces into a JSON object and appends it to a file from
 * construction until Dispose. BeginPlay marks the point from which steps and allocated bytes are
 * counted, and Dispose subtracts those marks for the closing summary. Every write goes through
 * TryWrite, whose lock keeps lines from different threads whole.
 */
using System.Diagnostics;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Diorama;

/// <summary>Writes what happens in a run, one JSON object a line; the last one sums it up.</summary>
internal sealed class RunLog : IDisposable
{
    private static readonly JsonWriterOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly StreamWriter file;
    private readonly Game game;
    private readonly Lock gate = new();
    /// <summary>
    /// Read and set only under the gate; once true it stays so, and nothing more is written.
    /// </summary>
    private bool isBroken;
    private long bytesBefore;
    private int stepsBefore;

    public RunLog(string path, Game game)
    {
        this.game = game;
        file = new StreamWriter(path);
        Log.OnLine += Write;
    }

    /// <summary>From here on garbage counts: whoever loads may leave some.</summary>
    public void BeginPlay()
    {
        stepsBefore = game.StepTimes.Count;
        // This counter belongs to the calling thread, so BeginPlay and Dispose must run on the
        // same one for their difference to mean anything.
        bytesBefore = GC.GetAllocatedBytesForCurrentThread();
    }

    private void Write(LogLine line) => Write(line.Time, line.Kind, json => json.WriteString("what", line.What));

    private void Write(float time, string kind, Action<Utf8JsonWriter> more)
    {
        using var memory = new MemoryStream();
        // The inner block must close before the memory is read, because disposing the JSON writer
        // is what flushes it.
        using (var json = new Utf8JsonWriter(memory, plain))
        {
            json.WriteStartObject();
            json.WriteNumber("time", MathF.Round(time, 3));
            json.WriteString("kind", kind);
            more(json);
            json.WriteEndObject();
        }
        TryWrite(() => file.WriteLine(System.Text.Encoding.UTF8.GetString(memory.GetBuffer(), 0, (int)memory.Length)));
    }

    /// <summary>A disk that is full is no reason to end the game, but is said once.</summary>
    private void TryWrite(Action write)
    {
        lock (gate)
        {
            if (isBroken) return;
            try
            {
                write();
            }
            catch (IOException refusal)
            {
                isBroken = true;
                Console.Error.WriteLine($"The log cannot be written: {refusal.Message}");
            }
        }
    }

    public void Dispose()
    {
        // Listening ends first and the bytes are read next, so the summary's own garbage is not
        // counted.
        Log.OnLine -= Write;
        long bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        Write(Time.Now, "end", json =>
        {
            json.WriteString("what", $"{game.StepTimes.Count} steps, {game.PictureTimes.Count} pictures, {Log.Errors} errors");
            json.WriteNumber("steps", game.StepTimes.Count);
            json.WriteNumber("pictures", game.PictureTimes.Count);
            json.WriteNumber("errors", Log.Errors);
            Milliseconds("stepMs", game.StepTimes.At(.5f));
            Milliseconds("stepMs99", game.StepTimes.At(.99f));
            Milliseconds("pictureMs", game.PictureTimes.At(.5f));
            Milliseconds("pictureMs99", game.PictureTimes.At(.99f));
            Milliseconds("firstPictureMs", game.FirstPictureMilliseconds);
            // The floor of 1 avoids dividing by zero. With 120 steps, 20 of them before play,
            // 50000 bytes give 500.
            json.WriteNumber("bytesPerStep", bytes / Math.Max(1, game.StepTimes.Count - stepsBefore));
            json.WriteNumber("memoryMb", Process.GetCurrentProcess().WorkingSet64 >> 20);

            void Milliseconds(string name, float value) => json.WriteNumber(name, MathF.Round(value, 3));
        });
        TryWrite(file.Dispose);
    }
}
