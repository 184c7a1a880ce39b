using System.Diagnostics;
using System.Reflection;
using R3;

namespace Diorama;

/// <summary>
/// One running game; a process has one at a time. It moves in steps: FixedUpdate, physics, fingers and keys, Update, tweens, routines,
/// animators, LateUpdate, then what was destroyed goes, and the picture is drawn.
/// </summary>
public sealed class Game : IDisposable
{
    private const int mostStepsAtOnce = 5;

    private static Game? current;

    private readonly Roster fixedUpdates = new(Hooks.FixedUpdate, static c => c.FixedUpdate());
    private readonly Roster updates = new(Hooks.Update, static c => c.Update());
    private readonly Roster lateUpdates = new(Hooks.LateUpdate, static c => c.LateUpdate());
    private readonly StepContext context = new();
    private readonly StepFrames frames = new();
    private readonly StepTimeProvider time = new();
    private readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;
    private float stepsOwed;
    private double secondsOwed;

    public Game(GameOptions options)
    {
        if (current != null) throw new InvalidOperationException("A game is open already; close it first");
        current = this;
        Options = options;
        Time.Reset();
        Quality.Reset();
        Dice.Seed = options.Seed ?? Environment.TickCount;
        if (options.Size is { } size) Screen.Settle(size.Width / (float)size.Height);
        else Screen.Settle(16 / 9f);
        SynchronizationContext.SetSynchronizationContext(context);
        ObservableSystem.DefaultFrameProvider = frames;
        ObservableSystem.DefaultTimeProvider = time;
        ObservableSystem.RegisterUnhandledExceptionHandler(static mishap => Log.Mishap(mishap, null));

        Scenes = new SceneKeeper(this);
        MainCamera = Scenes.Permanent.Create<Camera>("Main Camera");
        MainCamera.Viewpoint = Viewpoint.Default;
        Modules =
        [
            .. typeof(Game).Assembly.GetTypes()
                .Where(type => type.IsSubclassOf(typeof(GameModule)) && !type.IsAbstract)
                .Select(type => (GameModule)Activator.CreateInstance(type, nonPublic: true)!)
                .Where(module => module.IsWanted(options))
                .OrderBy(module => module.GetType().GetCustomAttribute<OrderAttribute>()?.Order ?? 0)
                .ThenBy(module => module.GetType().Name),
        ];
        foreach (var module in Modules)
        {
            module.Game = this;
            module.Open();
        }
        Scenes.Open();
    }

    public static Game Current => current ?? throw new InvalidOperationException("No game is open");
    public static bool IsOpen => current != null;

    /// <summary>Raised once when this game closes, then forgotten: the place to clear whatever is static.</summary>
    public static event Action? OnClosing;

    public GameOptions Options { get; }
    public bool IsQuitting { get; private set; }
    public int ExitCode { get; private set; }

    /// <summary>How long steps and pictures took.</summary>
    public Meter StepTimes { get; } = new();
    public Meter PictureTimes { get; } = new();
    /// <summary>What passed between the last two pictures.</summary>
    public float PictureSeconds { get; private set; } = Time.StepSeconds;
    /// <summary>From the start of the process to the end of the first picture.</summary>
    public float FirstPictureMilliseconds { get; private set; }

    internal Camera MainCamera { get; }
    internal SceneKeeper Scenes { get; }
    internal RoutineKeeper Routines { get; } = new();
    internal TweenKeeper Tweens { get; } = new();
    internal GameModule[] Modules { get; }

    public T Module<T>() where T : GameModule => Modules.OfType<T>().First();
    public T? FindModule<T>() where T : GameModule => Modules.OfType<T>().FirstOrDefault();

    /// <summary>Plays until somebody quits, in real time.</summary>
    public void Run()
    {
        var clock = Stopwatch.StartNew();
        double last = 0;
        while (!IsQuitting)
        {
            double now = clock.Elapsed.TotalSeconds;
            Advance(now - last);
            last = now;
        }
    }

    /// <summary>One picture: what the system tells, the steps that are due, the drawing. Time that would take too many steps is dropped.</summary>
    public void Advance(double realSeconds)
    {
        foreach (var module in Modules) module.Poll();
        PictureSeconds = (float)realSeconds;
        secondsOwed += realSeconds * Options.Speed;
        int ticks = (int)(secondsOwed * 60 + .001);
        secondsOwed -= ticks / 60.0;
        int most = (int)(mostStepsAtOnce * Math.Max(1, Options.Speed));
        for (int i = 0; i < Math.Min(ticks, most) && !IsQuitting; i++) Tick();
        Draw();
    }

    /// <summary>A sixtieth of a second: as many steps as the time scale says.</summary>
    public void Tick()
    {
        StepTimes.Begin();
        Time.RealStep++;
        stepsOwed += Time.Scale;
        int steps = (int)(stepsOwed + .001f);
        stepsOwed -= steps;
        if (steps == 0) StandStill();
        for (int i = 0; i < steps; i++) Step(hasNewInput: i == 0);
        StepTimes.End();
    }

    /// <summary>Builds a set here and now and makes it the main scene, alone but for the permanent one.</summary>
    public Scene Show(SceneSet set)
    {
        var scene = Scenes.Build(set, SceneSet.NameOf(set.GetType()), default);
        while (!Modules.All(module => module.Prepare(scene))) { }
        Scenes.Receive(scene, alone: true);
        return scene;
    }

    public void Draw()
    {
        PictureTimes.Begin();
        foreach (var module in Modules) module.Draw();
        PictureTimes.End();
        if (FirstPictureMilliseconds == 0) FirstPictureMilliseconds = (float)(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
        Routines.HandleDrawn();
    }

    /// <summary>Draws without waiting for the monitor, to see how long a picture takes.</summary>
    public void DrawAtOnce() => FindModule<Stage>()?.DrawAtOnce();

    /// <summary>Writes the last picture to a PNG file; false without a window.</summary>
    public bool Photograph(string file) => Modules.Any(module => module.Photograph(file));

    public void Quit(int exitCode = 0)
    {
        if (IsQuitting) return;
        IsQuitting = true;
        ExitCode = exitCode;
        foreach (var component in Everybody(Hooks.OnApplicationQuit)) Log.Guard(component, static c => c.OnApplicationQuit());
    }

    public void SetFocus(bool hasFocus)
    {
        foreach (var component in Everybody(Hooks.OnApplicationFocus)) Log.Guard(component, c => c.OnApplicationFocus(hasFocus));
    }

    public void SetPaused(bool isPaused)
    {
        foreach (var component in Everybody(Hooks.OnApplicationPause)) Log.Guard(component, c => c.OnApplicationPause(isPaused));
    }

    public void Dispose()
    {
        if (current != this) return;
        Log.Guard(Scenes.Close);
        for (int i = Modules.Length - 1; i >= 0; i--) Log.Guard(Modules[i].Close);
        var closing = OnClosing;
        OnClosing = null;
        foreach (var call in closing?.GetInvocationList() ?? []) Log.Guard((Action)call);
        InputFeed.Clear();
        Birth.Forget();
        Punches.Forget();
        Transform.ForgetListeners();
        Scene.ForgetListeners();
        Log.Reset();
        SynchronizationContext.SetSynchronizationContext(contextBefore);
        current = null;
    }

    internal void Enlist(Component component)
    {
        fixedUpdates.Join(component);
        updates.Join(component);
        lateUpdates.Join(component);
    }

    private void Step(bool hasNewInput)
    {
        Time.Step++;
        Scenes.ReceiveComing();
        Birth.RunStarts();
        fixedUpdates.Run();
        Birth.RunStarts();
        foreach (var module in Modules) module.StepPhysics();
        Birth.RunStarts();
        if (hasNewInput)
        {
            foreach (var module in Modules) module.StepInput();
            Birth.RunStarts();
        }
        context.Run();
        time.Run();
        frames.Run();
        Birth.RunStarts();
        updates.Run();
        Birth.RunStarts();
        Tweens.Step(real: false);
        if (hasNewInput) Tweens.Step(real: true);
        Birth.RunStarts();
        Routines.Step();
        Birth.RunStarts();
        foreach (var module in Modules) module.StepAnimation();
        lateUpdates.Run();
        if (hasNewInput)
            foreach (var module in Modules) module.StepInterface();
        EndStep();
    }

    private void StandStill()
    {
        Scenes.ReceiveComing();
        foreach (var module in Modules) module.StepInput();
        context.Run();
        Birth.RunStarts();
        Tweens.Step(real: true);
        Routines.StepReal();
        foreach (var module in Modules) module.StepInterface();
        EndStep();
    }

    private void EndStep()
    {
        Birth.RunGoodbyes();
        Scenes.RunLeaves();
        foreach (var module in Modules) module.EndStep();
        Birth.RunStarts();
        if (Options.Headless) Routines.HandleDrawn();
    }

    private IEnumerable<Component> Everybody(Hooks hook) =>
        Scenes.All.SelectMany(scene => scene.FindAll<Component>()).Where(c => c.isListening && c.kind.Has(hook)).ToList();
}
