using System.Globalization;
using Diorama;
using Mabbo.Commercial;
using Mabbo.Input;

namespace Mabbo.Bench;

/// <summary>One game in one scene, played by lines of a finger script: whoever plays the same lines in the same scene sees the same.</summary>
internal sealed class Visit : IDisposable
{
    /// <summary>Stands between two lines of a script that is told in one.</summary>
    public const string Then = " / ";

    private readonly Game game;
    private readonly List<string> lines = [];
    private readonly List<LogLine> notes = [];
    private readonly int seed;
    private readonly Cameraman? cameraman;

    private FingerScript? script;

    /// <param name="seed">Another one is another child.</param>
    /// <param name="size">The shape of the screen; 16:9 without one.</param>
    /// <param name="inRing">With the buttons of its playset, as the only scene of the ring.</param>
    /// <param name="before">Settles what must be different before the scene opens.</param>
    /// <param name="cameraman">Films it: then all is drawn.</param>
    public Visit(string scene, int seed, (int, int)? size = null, bool inRing = false, Action? before = null, Cameraman? cameraman = null)
    {
        this.seed = seed;
        this.cameraman = cameraman;
        game = new Game(new()
        {
            Headless = cameraman == null, HidesWindow = cameraman is { IsInHurry: true }, IsFresh = true, Repeatable = true, Seed = seed, Size = size,
            Rooms = ["Mabbo.Core", "Scratch"],
        });
        QVZ_GameLoader.InitializeGameLoader();
        before?.Invoke();
        if (inRing) Scene.OnLoaded += loaded => StandAlone(loaded.Find<TransitionSystem>(), scene);
        var loading = Scene.LoadAlone(inRing ? PlaysetOf(scene) : scene);
        game.Run(() => loading.IsDone);
        Log.OnLine += notes.Add;
        Start = inRing ? PlaysetOf(scene) : scene;
    }

    /// <summary>As a child comes: into the playset, and by the arrows to the scene.</summary>
    public static Visit Through(string scene, int seed)
    {
        var visit = new Visit(PlaysetOf(scene), seed);
        visit.Play("wait 2");
        if (TransitionSystem.Instance is { } ring)
            for (int i = Array.IndexOf(ring.sceneNames, scene); i > 0; i--) visit.Play("tap button-right", "wait 4");
        return visit;
    }

    /// <summary>How many scenes of its ring stand to the left of it; -1 if it is in none.</summary>
    public int PlaceInRing { get; private set; } = -1;

    /// <summary>Where it began, as the command line says it.</summary>
    public string Start { get; }

    /// <summary>All that has been played here, in the way in which notes on scenes write it.</summary>
    public string Script => string.Join(Then, lines);

    public IReadOnlyList<LogLine> Notes => notes;

    /// <summary>Looks on at each step while the fingers play.</summary>
    public Action? Watcher { get; set; }

    /// <summary>The fingers have played their last line.</summary>
    public bool IsDone => script is not { IsDone: false } || game.IsQuitting;

    /// <summary>The child has left the playset or the game itself: nothing more happens there.</summary>
    public bool IsOver => game.IsQuitting || !Scene.All.Any(scene => PlaysetOf(scene.Name) == PlaysetOf(Start));

    public void Play(params string[] more)
    {
        Begin(more);
        Finish();
    }

    public void Finish()
    {
        if (cameraman != null) cameraman.Run(game, IsFinished);
        else game.Run(IsFinished);

        bool IsFinished()
        {
            Watcher?.Invoke();
            return IsDone;
        }
    }

    /// <summary>Lets the game go on while the fingers play.</summary>
    public void Watch(float seconds)
    {
        for (int steps = (int)MathF.Round(seconds * 60); steps > 0; steps--) Step();
    }

    private void StandAlone(TransitionSystem? ring, string scene)
    {
        if (ring == null) return;
        PlaceInRing = Array.IndexOf(ring.sceneNames, scene);
        ring.sceneNames = [scene];
    }

    /// <summary>The fingers set out; each <see cref="Step"/> takes them further.</summary>
    public void Begin(params string[] more)
    {
        lines.AddRange(more);
        cameraman?.Touches.AddRange(more.Where(line => !line.StartsWith("wait")).Select(WithName));
        script = FingerScript.Parse(more, out string problem) ?? throw new ArgumentException(problem);
        script.Play(goesOn: lines.Count > more.Length);
    }

    /// <summary>Says of a touch that names only a point what is there.</summary>
    private static string WithName(string line)
    {
        if (line.Split(' ') is not [_, var point, ..] || point.Split(',') is not [var x, var y] || !float.TryParse(x, CultureInfo.InvariantCulture, out float left)
            || !float.TryParse(y, CultureInfo.InvariantCulture, out float up) || Aim.MeantAt(new(left, up)) is not { } thing) return line;
        return $"{line} ({(thing.InParents<MabboTouchInput>()?.Transform ?? thing).Name})";
    }

    public void Step() => game.Tick();

    /// <summary>The scene is closed, and all that had begun in it has time to end.</summary>
    public void Leave()
    {
        game.Show(new NothingSet());
        Watch(seconds: 2);
    }

    public void Dispose()
    {
        // Whatever was played for: an error is always worth a line.
        if (Log.FirstError is { } error) Console.WriteLine($"{Start}: error \"{error.ReplaceLineEndings(" ")}\" in {Start}: {Script}, seed {seed}");
        game.Dispose();
    }

    private sealed class NothingSet : SceneSet
    {
        protected override void Build(SetBuilder set) { }
    }

    /// <summary>The scenes to which a child can come, or those of them that were asked for.</summary>
    public static string[] ScenesOf(string[] names) =>
        [.. Playset.All.SelectMany(playset => PlacesOf(playset.Scene))
            .Where(scene => names.Length == 0 || Array.Exists(names, name => $"/{scene}/".Contains($"/{name}/")))];

    /// <summary>The scenes of a playset from left to right; one without a ring is a scene itself.</summary>
    private static string[] PlacesOf(string playset)
    {
        using var game = new Game(new() { Headless = true, IsFresh = true, Repeatable = true });
        string[] places = [playset];
        Scene.OnLoaded += scene =>
        {
            if (scene.Find<TransitionSystem>() is not { } ring) return;
            places = ring.sceneNames;
            // Nobody needs them now.
            ring.Transform.Active = false;
        };
        var loading = Scene.LoadAlone(playset);
        game.Run(() => loading.IsDone);
        return places;
    }

    public static string PlaysetOf(string scene) => scene.Split('/')[0];

    /// <summary>The word by which a script finds a thing, or a part of it, if it is on the screen.</summary>
    public static string? WordFor(Transform thing, string? part = null)
    {
        foreach (var (name, known) in Aim.Named())
            if (known == thing) return part == null ? Quoted(name) : $"\"{name}/{part}\"";
        return null;
    }

    public static string WordFor(System.Numerics.Vector2 point) => string.Create(CultureInfo.InvariantCulture, $"{point.X:0},{point.Y:0}");

    public static string Quoted(string name)
    {
        string[] parts = name.Split('#');
        return name.Contains(' ') ? $"\"{parts[0]}\"{(parts.Length > 1 ? "#" + parts[1] : "")}" : name;
    }
}
