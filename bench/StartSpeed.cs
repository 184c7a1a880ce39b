using System.Text.Json;
using Diorama;

namespace Mabbo.Bench;

/// <summary>How long a child waits for the first picture after the program was started.</summary>
public sealed class StartSpeed : Command
{
    private const int starts = 5, mostMilliseconds = 1000;

    public override string About => "starts the game several times and times its first picture";

    public override int Run(string[] arguments)
    {
        // The processes that it starts find the name of their log as a word, and only play.
        if (arguments is [var onlyLog])
            return Performance.Run(["--quit-after", "0", "--size", "1280x720", "--log", onlyLog], rooms: ["Mabbo.Core", "Scratch"], begin: QVZ_GameLoader.InitializeGameLoader, open: QVZ_GameLoader.Open);

        string log = Path.GetTempFileName();
        var times = new List<float>();
        for (int i = 0; i < starts; i++)
        {
            if (RunElsewhere(log) != 0) return 1;
            using var end = JsonDocument.Parse(File.ReadLines(log).Last());
            times.Add(end.RootElement.GetProperty("firstPictureMs").GetSingle());
        }
        File.Delete(log);
        times.Sort();
        float median = times[starts / 2];
        Console.WriteLine(FormattableString.Invariant($"first picture after {median:0} ms, the slowest of {starts} after {times[^1]:0} ms"));
        return median < mostMilliseconds ? 0 : 1;
    }
}
