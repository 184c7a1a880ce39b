using System.Diagnostics;

namespace Diorama;

/// <summary>One run of the program from the first scene to the last picture, as the start options want it.</summary>
public static class Performance
{
    public const int WRONG_WORDS = 2, ERRORS_LOGGED = 3;

    /// <param name="rooms">Projects whose scenes are asked for without a front part.</param>
    /// <param name="begin">What happens before any scene.</param>
    /// <param name="open">What happens where no scene was asked for.</param>
    public static int Run(IReadOnlyList<string> words, string[] rooms, Action begin, Action open)
    {
        if (StartOptions.Parse(words, out string problem) is not { } start) return Refuse(problem);
        using var game = new Game(start.ToGameOptions(rooms));
        if (start.ListScenes)
        {
            foreach (string name in SceneSet.Names()) Console.WriteLine(name);
            return 0;
        }

        string? scene = start.Scene ?? (start.Exhibit != null ? "Gallery" : null);
        if (scene != null && SceneSet.Find(scene, out problem) == null) return Refuse(problem);
        FingerScript? script = null;
        if (start.Script != null && (script = FingerScript.Parse(File.ReadAllLines(start.Script), out problem)) == null) return Refuse(problem);

        using var log = start.Log == null ? null : new RunLog(start.Log, game);
        begin();
        if (scene != null) Scene.LoadAlone(scene);
        else open();
        script?.Play();

        Play(game, start, script);

        if (start.Screenshot != null && !game.Photograph(start.Screenshot)) return Refuse($"No picture could be written to {start.Screenshot}");
        if (start.Objects) PrintObjects();
        if (game.ExitCode != 0) return game.ExitCode;
        return start.Strict && Log.Errors > 0 ? ERRORS_LOGGED : 0;
    }

    private static void Play(Game game, StartOptions start, FingerScript? script)
    {
        // The clock begins with the first scene, however long that takes to build; but not every scene comes.
        const float patience = 30;
        float end = float.PositiveInfinity;
        bool IsOver()
        {
            if (start.QuitAfter is { } seconds && float.IsInfinity(end) && (Scene.Main != Scene.Permanent || Time.Now > patience)) end = Time.Now + seconds;
            return game.IsQuitting || Time.Now >= end || (script is { IsDone: true } && start.QuitAfter == null);
        }

        if (start.Headless)
        {
            while (!IsOver()) game.Tick();
            return;
        }
        var clock = Stopwatch.StartNew();
        double last = 0;
        while (!IsOver())
        {
            double now = clock.Elapsed.TotalSeconds;
            game.Advance(now - last);
            last = now;
        }
    }

    private static void PrintObjects()
    {
        foreach (var (name, thing) in Aim.Named())
        {
            var point = Aim.At(thing);
            Console.WriteLine(FormattableString.Invariant($"{name}\t{point.X:0},{point.Y:0}"));
        }
    }

    private static int Refuse(string problem)
    {
        Console.Error.WriteLine(problem);
        return WRONG_WORDS;
    }
}
