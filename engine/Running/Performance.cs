using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Diorama;

/// <summary>One run of the program from the first scene to the last picture, as the start options want it.</summary>
public static partial class Performance
{
    public const int WRONG_WORDS = 2, ERRORS_LOGGED = 3;

    private const int whoStartedMe = -1, oneBreath = 1000;

    private static long askedAt;

    /// <param name="rooms">Projects whose scenes are asked for without a front part.</param>
    /// <param name="begin">What happens before any scene.</param>
    /// <param name="open">Loads the first scene where none was asked for.</param>
    public static int Run(IReadOnlyList<string> words, string[] rooms, Action begin, Func<SceneLoading> open, string icon = "")
    {
        // There a program with a window has no console unless it asks for the one that it was started from.
        if (OperatingSystem.IsWindows() && words.Count > 0) AttachConsole(whoStartedMe);
        if (StartOptions.Parse(words, out string problem) is not { } start) return Refuse(problem);
        FingerScript? script = null;
        if (start.Script != null && (script = FingerScript.Parse(File.ReadAllLines(start.Script), out problem)) == null) return Refuse(problem);

        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndInOrder);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndInOrder);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndInOrder);
        using var game = Open(start with { Rooms = rooms, Icon = icon }, isPlainStart: words.Count == 0);
        if (game == null) return WRONG_WORDS;
        if (start.ListScenes)
        {
            foreach (string name in SceneSet.Names()) Console.WriteLine(name);
            return 0;
        }
        using var log = start.Log == null ? null : new RunLog(start.Log, game);
        using var tape = start.Sound == null ? null : Sounds.Record();
        // The window shows its sky while all else is still being set up.
        if (!start.Headless) game.Draw();
        begin();
        var first = start.FirstScene == null ? open() : Scene.LoadAlone(start.FirstScene);
        game.Run(() => first.IsDone);
        if (first.Failure != null) return WRONG_WORDS;

        // The clock begins with the first scene, however long that took to build.
        float end = Time.RealNow + (start.QuitAfter ?? float.PositiveInfinity);
        log?.BeginPlay();
        script?.Play();
        game.Run(() => Time.RealNow >= end || (start.QuitAfter == null && script is { IsDone: true }));

        if (start.Screenshot != null && !game.Photograph(start.Screenshot)) return Refuse($"No picture could be written to {start.Screenshot}");
        if (tape?.TrySave(start.Sound!) == false) return Refuse($"No sound could be written to {start.Sound}");
        if (start.Objects) PrintObjects();
        if (game.ExitCode != 0) return game.ExitCode;
        return start.Strict && Log.Errors > 0 ? ERRORS_LOGGED : 0;
    }

    /// <summary>
    /// Ctrl+C, a terminal that closes, or the system when it shuts down: settings and logs are saved first. Some ask twice in one
    /// breath; whoever asks again later does not want to wait.
    /// </summary>
    private static void EndInOrder(PosixSignalContext signal)
    {
        if (!Game.IsOpen) return;
        if (Game.Current.AskToQuit()) askedAt = Environment.TickCount64;
        signal.Cancel = Environment.TickCount64 - askedAt < oneBreath;
    }

    private static Game? Open(StartOptions start, bool isPlainStart)
    {
        try
        {
            return new Game(start);
        }
        catch (NoWindowException mishap)
        {
            Console.Error.WriteLine(mishap.Message);
            // Whoever starts the game with a double click reads no console.
            if (isPlainStart) mishap.Show(start.AppName);
            return null;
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

    [LibraryImport("kernel32"), SupportedOSPlatform("windows")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);

    private static int Refuse(string problem)
    {
        Console.Error.WriteLine(problem);
        return WRONG_WORDS;
    }
}
