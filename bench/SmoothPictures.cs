using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Runtime;
using Diorama;
using Mabbo.Scratch;
using Mabbo.UI;

namespace Mabbo.Bench;

/// <summary>
/// Random fingers play a scene on an old laptop: four cores, no graphics card. Pictures must come evenly while they do.
/// What the machine does beside this program does not count: a crowd slows all pictures alike, and a hitch of our own comes back each time.
/// </summary>
public sealed class SmoothPictures : Command
{
    private const float usual = 20, seldom = 33, seconds = 15;
    /// <summary>Trials draw everything anew all the time: there only a picture that is late among its neighbours counts.</summary>
    private const float longestInTrial = 50, timesTheUsual = 2.5f;
    private const int attempts = 3, cores = 4;
    /// <summary>Where others work on the same machine all pictures take longer: there, too, only late ones count.</summary>
    private const float timesTheUsualInCrowd = 4;

    /// <summary>Stands for scenes of all kinds.</summary>
    public const string SOME = "some";
    private const string trials = "trials", crowd = "crowd", shaken = "shaken", inThisProcess = "here";

    /// <summary>Outdoors and in a room, with snow, with much to take, on the way across the sea, and a whole playset whose scenes still come.</summary>
    private static readonly string[] examples =
    [
        "GardenTreehouse/GrowingSunflowers", "ZindleMeetsBabyMimbi/NapTime", "SnowDay/SledSlide", "ShoppingTrip/CheckItOut",
        "BoatTrip/BoatTransition2", "KitchenFun",
    ];

    public override string About =>
        $"fails if in play half of the pictures take over {usual} ms, or one in a hundred over {seldom} ms "
        + $"[seconds of each] [{crowd}: others work here too] [scenes, playsets, {SOME}, {trials}...]";

    /// <summary>Trees pass by behind two children, as if they rode along.</summary>
    private sealed class Ride : SceneSet
    {
        private sealed class Passing : Component
        {
            protected override void Update()
            {
                float x = Transform.LocalPosition.X - .09f;
                Transform.LocalPosition = Transform.LocalPosition with { X = x < -15 ? x + 30 : x };
            }
        }

        protected override void Build(SetBuilder set)
        {
            set.Light(Moods.Snow);
            set.Place(Meadow.Ground);
            for (int i = 0; i < 12; i++)
            {
                var tree = set.Place<Passing>("Passing", new(i * 2.5f - 15, 0, 4 + i % 3 * 2));
                Plants.Fir(snow: true).Furnish(tree.Transform);
            }
            set.Camera(at: new(0, 4.8f, -16), lookAt: new(0, 2.1f, 0));
            set.Figure<Performer>(Hobbins.Zindle, new(-2, 0, -1), yaw: 110);
            set.Figure<Performer>(Hobbins.Tobble, new(2, 0, -1), yaw: 110);
        }
    }

    /// <summary>Small scenes that show what the engine alone does to a still picture, to a shaken one and to one that scrolls.</summary>
    private static readonly Dictionary<string, Func<SceneSet>> trialSets = new()
    {
        ["still"] = static () => new GallerySet(),
        [shaken] = static () => new GallerySet(),
        ["scrolling"] = static () => new Ride(),
    };

    public override int Run(string[] arguments)
    {
        if (arguments is [inThisProcess, var only, var time, .. var more])
            return IsSmooth(only, float.Parse(time, CultureInfo.InvariantCulture), isCrowded: more.Length > 0) ? 0 : 1;
        bool hasTime = arguments.Length > 0 && float.TryParse(arguments[0], CultureInfo.InvariantCulture, out _);
        string each = hasTime ? arguments[0] : $"{seconds}";
        string[] names = arguments[(hasTime ? 1 : 0)..], where = names.Contains(crowd) ? [crowd] : [];
        names = [.. names.Except(where)];
        if (names.Length == 0) names = [trials, .. Visit.ScenesOf([])];
        return names.SelectMany(static name => name == trials ? [.. trialSets.Keys] : name == SOME ? examples : [name])
            .Sum(name => RunElsewhere([inThisProcess, name, each, .. where]));
    }

    private static bool IsSmooth(string name, float seconds, bool isCrowded)
    {
        if (!trialSets.ContainsKey(name) && !IsThere(name)) return false;
        // Before anything draws: its threads inherit it.
        Machine.SetDrawingHelpers(cores);
        if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) Process.GetCurrentProcess().ProcessorAffinity = (1 << cores) - 1;
        for (int attempt = 0; attempt < attempts; attempt++)
        {
            var pictures = Play(name, seconds);
            bool isSmooth = trialSets.ContainsKey(name) ? pictures.Longest <= MathF.Max(longestInTrial, pictures.At(.5f) * timesTheUsual)
                : isCrowded ? pictures.At(.97f) <= MathF.Max(longestInTrial, pictures.At(.5f) * timesTheUsualInCrowd)
                : pictures.At(.5f) <= usual && pictures.At(.99f) < seldom;
            Console.WriteLine(FormattableString.Invariant(
                $"{name,-40} {pictures.Count,5} pictures: half below {pictures.At(.5f):0.0} ms, all but a hundredth below {pictures.At(.99f):0.0}, the longest {pictures.Longest:0.0}: {(isSmooth ? "smooth" : "NOT SMOOTH")}"));
            if (!isSmooth) TellWhatIsLate();
            if (isSmooth) return true;
        }
        return false;
    }

    /// <summary>What passes from picture to picture, in milliseconds. Time in which this program had to wait for others does not count.</summary>
    private static Meter Play(string name, float seconds)
    {
        using var game = new Game(new() { IsFresh = true, Seed = 1, Size = (1280, 720), Quality = 1, Exhibit = "Hobbins", Rooms = ["Mabbo.Core", "Scratch"] });
        if (trialSets.TryGetValue(name, out var trial)) game.Show(trial());
        else Enter(game, name);
        // The first pictures are still being prepared for.
        float start = Time.RealNow + .5f;
        game.Run(() => Time.RealNow >= start);

        FingerScript.Parse([FormattableString.Invariant($"random {seconds}")], out _)!.Play();
        var pictures = new Meter();
        late.Clear();
        var clock = Stopwatch.StartNew();
        double last = 0;
        for (int step = 0; Time.RealNow < start + seconds && !game.IsQuitting; step++)
        {
            if (name == shaken) Shake(step);
            TimeSpan worked = Environment.CpuUsage.TotalTime, translated = JitInfo.GetCompilationTime(currentThread: true);
            double now = clock.Elapsed.TotalSeconds;
            game.Advance(now - last);
            last = now;
            // What is handed on has its code made beforehand.
            double passed = (clock.Elapsed.TotalSeconds - now) * 1000 - (JitInfo.GetCompilationTime(currentThread: true) - translated).TotalMilliseconds;
            float counted = (float)Math.Min(passed, (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds);
            pictures.Add(counted);
            if (counted > usual) late.Add((counted, [.. PictureCost.Parts], PictureCost.Triangles));
        }
        return pictures;
    }

    private static readonly List<(float Milliseconds, (string Part, float Milliseconds)[] Parts, int Triangles)> late = [];

    /// <summary>Where the time goes in pictures that come late: in those that are usual, then in the longest.</summary>
    private static void TellWhatIsLate()
    {
        late.Sort(static (a, b) => a.Milliseconds.CompareTo(b.Milliseconds));
        foreach (var (milliseconds, parts, triangles) in late.Skip(late.Count / 2).Take(1).Concat(late.TakeLast(5)))
        {
            var worst = parts.GroupBy(static part => part.Part, static part => part.Milliseconds).Select(static part => (part.Key, Sum: part.Sum()))
                .Where(static part => part.Sum > 1).OrderByDescending(static part => part.Sum);
            string all = string.Join(", ", worst.Select(static part => FormattableString.Invariant($"{part.Key} {part.Sum:0}")));
            Console.WriteLine(FormattableString.Invariant($"  {milliseconds,5:0} ms, {triangles / 1000}k triangles: {all}"));
        }
    }

    /// <summary>As a child comes there: behind the loading picture, until it opens.</summary>
    private static void Enter(Game game, string name)
    {
        QVZ_GameLoader.InitializeGameLoader();
        MainMenu.LoadScene(name, showLoadingAnimation: true, isRemoteContent: false, returnToScene: "", null);
        game.Run(static () => SceneLoader.Instance.Exists());
        bool isRevealed = false;
        SceneLoader.Instance!.OnComplete += () => isRevealed = true;
        game.Run(() => isRevealed);
    }

    private static void Shake(int step)
    {
        var rest = Scene.Main.Viewpoint;
        float force = MathF.Max(0, MathF.Sin(step * .02f));
        Camera.Main.IsShaken = true;
        Camera.Main.Viewpoint = rest with { Position = rest.Position + force * new Vector3(.3f * MathF.Sin(step * .9f), .2f * MathF.Sin(step * 1.3f), 0) };
    }
}
