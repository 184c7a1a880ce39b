/*
 * Turns the words of the command line into one immutable set of options, or into a message and
 * null. Parse walks the words once, and each option replaces the record by a changed copy,
 * fetching its value through local helpers that throw when it is missing or unfit. Rules that
 * concern several options are checked after the walk, so the order of the words does not matter to
 * them. Last come the defaults for runs that must be repeatable.
 */
using System.Globalization;

namespace Diorama;

/// <summary>What was said on the command line.</summary>
internal sealed record StartOptions : GameOptions
{
    public const string Help = """
        --scene NAME          open a scene without the menu
        --exhibit NAME        open the gallery with this exhibit
        --list-scenes         print the names of all scenes, one a line
        --link LINK           follow a link once the menu is open: mabbo://opengatedurl/ADDRESS
        --data FOLDER         keep settings, logs and caches here
        --seed N              the same chances each time
        --speed X             play faster or slower
        --headless            no window, as fast as the machine can
        --size WxH            the window's size and the screen's shape
        --quality 0..6        how much is drawn
        --quit-after SECONDS  end after this much game time
        --script FILE         let fingers play: wait, tap, hold, drag, press, move, lift, swipe, key, screenshot, random
        --screenshot FILE     keep the last picture
        --sound FILE.wav      keep all that is to be heard, instead of playing it aloud
        --log FILE            write what happens, one JSON object a line
        --objects             print the named things on screen at the end
        --strict              fail if an error was logged
        """;

    public string? Scene { get; init; }
    public bool ListScenes { get; init; }
    public float? QuitAfter { get; init; }
    public string? Script { get; init; }
    public string? Screenshot { get; init; }
    public string? Sound { get; init; }
    public string? Log { get; init; }
    public bool Objects { get; init; }
    public bool Strict { get; init; }

    /// <summary>
    /// A scene named outright wins; an exhibit leads to the gallery only when there is none.
    /// </summary>
    public string? FirstScene => Scene ?? (Exhibit != null ? "Gallery" : null);

    /// <summary>Reads the words; a wrong one gives a message and no options.</summary>
    public static StartOptions? Parse(IReadOnlyList<string> words, out string problem)
    {
        var options = new StartOptions();
        problem = "";
        for (int i = 0; i < words.Count; i++)
        {
            string word = words[i];
            try
            {
                // The result is assigned only when the whole arm has succeeded. An option given
                // twice keeps its later value. Listing scenes switches headless on as well, which
                // is why the check for an end below makes an exception for it.
                options = word switch
                {
                    "--scene" => options with { Scene = Next() },
                    "--exhibit" => options with { Exhibit = Next() },
                    "--list-scenes" => options with { ListScenes = true, Headless = true },
                    "--link" => options with { Link = Next() },
                    "--data" => options with { DataFolder = Directory.CreateDirectory(Next()).FullName },
                    "--seed" => options with { Seed = int.Parse(Next(), CultureInfo.InvariantCulture) },
                    "--speed" => options with { Speed = Number(.01f, 100) },
                    "--headless" => options with { Headless = true },
                    "--size" => options with { Size = ReadSize(Next()) },
                    "--quality" => options with { Quality = (int)Number(0, 6, whole: true) },
                    "--quit-after" => options with { QuitAfter = Number(0, 1e6f) },
                    "--script" => options with { Script = Existing(Next()) },
                    "--screenshot" => options with { Screenshot = Writable(Next()) },
                    "--sound" => options with { Sound = Writable(Next()) },
                    "--log" => options with { Log = Writable(Next()) },
                    "--objects" => options with { Objects = true },
                    "--strict" => options with { Strict = true },
                    _ => throw new FormatException("unknown option"),
                };
            }
            catch (Exception mistake) when (mistake is FormatException or OverflowException or ArgumentException or IOException or UnauthorizedAccessException)
            {
                // The message names the option, not its value, since word was read before Next
                // moved on: "--seed: a value is missing". Kinds of exception that the filter does
                // not list pass through to the caller.
                problem = $"{word}: {mistake.Message}\n{Help}";
                return null;
            }

            // Moves the loop's own index, so a value is never read again as an option. It takes
            // the next word whatever it looks like, which lets --seed -5 work.
            string Next() => i + 1 < words.Count ? words[++i] : throw new FormatException("a value is missing");

            float Number(float least, float most, bool whole = false)
            {
                string text = Next();
                // Both limits are included, and NaN fails the comparisons. With whole set, 3.0
                // passes but 3.5 does not, as its floor is 3; the cast to int for the quality
                // therefore loses nothing.
                return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
                    && value >= least && value <= most && (!whole || value == MathF.Floor(value))
                    ? value
                    : throw new FormatException($"\"{text}\" is not a number from {least} to {most}");
            }
        }
        if (options is { Headless: true, Screenshot: not null }) problem = "--screenshot needs a window, so it does not go with --headless";
        // Runs after the screenshot check and overwrites its message, so when both rules are
        // broken only this one is reported.
        if (options is { Headless: true, QuitAfter: null, Script: null, ListScenes: false }) problem = "--headless needs an end: --quit-after or --script";
        if (problem != "") return null;

        // A run that is compared with another must find the same as that one.
        bool isCompared = options.Headless || options.Script != null;
        // With only --script given, the run is fresh, repeatable and has seed 1. Adding --data
        // keeps it repeatable but not fresh, and --seed 7 replaces the 1. A plain windowed run
        // without --seed keeps a null seed.
        return options with
        {
            IsFresh = isCompared && options.DataFolder == null,
            Repeatable = isCompared,
            Seed = options.Seed ?? (isCompared ? 1 : null),
        };
    }

    private static (int, int) ReadSize(string text)
    {
        string[] parts = text.Split('x');
        // Exactly two whole numbers around a small x, each from 64 to 16384: "1280x720" gives
        // (1280, 720), while "1280X720" or "1280x" is refused.
        return parts.Length == 2 && int.TryParse(parts[0], out int width) && int.TryParse(parts[1], out int height) && width is >= 64 and <= 16384
            && height is >= 64 and <= 16384
            ? (width, height)
            : throw new FormatException($"\"{text}\" is not a size such as 1280x720");
    }

    /// <summary>A wrong path shows at once, not when the run is over.</summary>
    private static string Writable(string path)
    {
        string full = Path.GetFullPath(path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        bool isNew = !File.Exists(full);
        // Opening without truncating proves that the path can be written and leaves the content of
        // an existing file alone. A failure throws here and becomes Parse's message.
        File.Open(full, FileMode.OpenOrCreate, FileAccess.Write).Dispose();
        // A file made only by this trial is removed again; folders created on the way stay.
        if (isNew) File.Delete(full);
        return full;
    }

    /// <summary>
    /// Returns the path as it was given, not made absolute as Writable does.
    /// </summary>
    private static string Existing(string path) => File.Exists(path) ? path : throw new FormatException($"there is no file \"{path}\"");
}
