/*
 * Times the first picture of the game and of an empty window, each in processes of their own. Run
 * without the two words measures both through Measure, which starts the processes one after
 * another and reads their answers from a temporary file. A started process gets the two words,
 * goes to Show instead and writes its time to that file. Only the game has a limit; the empty
 * window is there to compare with.
 */
using System.Globalization;
using Diorama;

namespace Mabbo.Bench;

/// <summary>How long a child waits for the first picture after the program was started.</summary>
public sealed class StartSpeed : Command
{
    private const int starts = 7, mostMilliseconds = 1000;
    private const string game = "game", nothing = "nothing";

    public override string About => "starts the game several times and times its first picture, beside an empty window";

    public override int Run(string[] arguments)
    {
        // The processes that it starts find a file for their answer as a word, and only show a picture.
        if (arguments is [var what, var answer]) return Show(what, answer);
        float empty = Measure(nothing), full = Measure(game);
        return empty > 0 && full is > 0 and < mostMilliseconds ? 0 : 1;
    }

    private float Measure(string what)
    {
        string answer = Path.GetTempFileName();
        var times = new List<float>();
        // Stops at the first start that fails; each start overwrites the answer of the one before.
        for (int i = 0; i < starts && RunElsewhere(what, answer) == 0; i++) times.Add(float.Parse(File.ReadAllText(answer), CultureInfo.InvariantCulture));
        File.Delete(answer);
        // 0 stands for failure, which Run tells apart by asking for more than 0.
        if (times.Count < starts) return 0;
        times.Sort();
        Console.WriteLine(FormattableString.Invariant($"{what}: first picture after {times[starts / 2]:0} ms (the fastest of {starts} after {times[0]:0} ms)"));
        // The median, index 3 of 7 sorted times, so that one slow start does not count.
        return times[starts / 2];
    }

    private static int Show(string what, string answer)
    {
        if (what == game)
            return Performance.Run(["--quit-after", "0", "--size", "1280x720"], rooms: ["Mabbo.Core", "Scratch"],
                begin: QVZ_GameLoader.InitializeGameLoader, open: () =>
            {
                Game.OnClosing += Tell;
                return QVZ_GameLoader.Open();
            });
        using var window = new Game(new() { IsFresh = true, Size = (1280, 720) });
        window.Draw();
        Tell();
        return 0;

        // Written and read in the invariant culture, so a decimal comma cannot spoil the number.
        void Tell() => File.WriteAllText(answer, Game.Current.FirstPictureMilliseconds.ToString(CultureInfo.InvariantCulture));
    }
}
