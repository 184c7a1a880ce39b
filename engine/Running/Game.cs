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
    private static Game? current;

    private readonly Roster fixedUpdates = new(Hooks.FixedUpdate, static c => c.FixedUpdate());
    private readonly Roster updates = new(Hooks.Update, static c => c.Update());
    private readonly Roster lateUpdates = new(Hooks.LateUpdate, static c => c.LateUpdate());
    private readonly StepContext context = new();
    private readonly StepFrames frames = new();
    private readonly StepTimeProvider time = new();
    private readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;
    private readonly Pace pace = new();
    private float stepsOwed;
    private bool isAskedToQuit;
    private Action? onStepEnd;

    public Game(GameOptions options)
    {
        if (current != null) throw new InvalidOperationException("A game is open already; close it first");
        current = this;
        Options = options;
        Time.Reset();
        Quality.Reset();
        Dice.Seed = options.Seed ?? Environment.TickCount;
        var (width, height) = options.Size ?? (16, 9);
        Screen.Settle(width / (float)height);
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
    public bool IsPaused { get; private set; }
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

    public T Module<T>() where T : GameModule => FindModule<T>() ?? throw new InvalidOperationException($"This game has no {typeof(T).Name}");

    public T? FindModule<T>() where T : GameModule
    {
        foreach (var module in Modules)
            if (module is T found) return found;
        return null;
    }

    /// <summary>Plays until somebody quits or it is over: in real time, or without a window as fast as the machine can.</summary>
    public void Run(Func<bool> isOver)
    {
        var clock = Stopwatch.StartNew();
        double last = 0;
        while (!IsQuitting && !isOver())
        {
            if (Volatile.Read(ref isAskedToQuit)) Quit();
            double now = clock.Elapsed.TotalSeconds;
            if (Options.Headless) Tick();
            else Advance(now - last, isOver);
            last = now;
        }
    }

    /// <summary>One picture: what the system tells, the steps that are due, the drawing.</summary>
    /// <param name="isOver">Asked after each step: no other follows in this picture when it says so.</param>
    public void Advance(double realSeconds, Func<bool>? isOver = null)
    {
        PictureCost.Begin();
        Each(static module => module.Poll());
        PictureSeconds = (float)realSeconds;
        for (int due = pace.Take(realSeconds * 60 * Options.Speed, Options.Speed); due > 0 && !IsQuitting && !IsPaused && isOver?.Invoke() != true; due--)
            Tick();
        PictureCost.Tell("steps");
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
    public Scene Show(SceneSet set) => Scenes.Show(set);

    public void Draw()
    {
        PictureTimes.Begin();
        Each(static module => module.Draw());
        PictureTimes.End();
        if (FirstPictureMilliseconds == 0) FirstPictureMilliseconds = (float)(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
        Routines.HandleDrawn();
    }

    /// <summary>Somebody has taken a photo and waits for it: see <see cref="Wait.Drawn"/>.</summary>
    public bool IsPictureAwaited => Routines.AwaitPicture;

    /// <summary>Draws without waiting for the monitor, to see how long a picture takes.</summary>
    public void DrawAtOnce() => FindModule<Stage>()?.DrawAtOnce();

    /// <summary>The same until the window is up to date: new light may take several pictures.</summary>
    public void DrawAllAtOnce()
    {
        const int most = 200;
        int pictures = 0;
        do DrawAtOnce();
        while (FindModule<Stage>() is { IsUpToDate: false } && ++pictures < most);
    }

    /// <summary>All that a curtain hides can be shown at once.</summary>
    public bool IsReadyToShow => FindModule<Stage>()?.IsRehearsed ?? true;

    /// <summary>Writes the last picture to a PNG file; false without a window.</summary>
    public bool Photograph(string file) => Modules.Any(module => module.Photograph(file));

    /// <summary>Calls once this step has ended: then all stands where the window shows it.</summary>
    internal void WhenStepEnds(Action action) => onStepEnd += action;

    public void Quit(int exitCode = 0)
    {
        if (IsQuitting) return;
        IsQuitting = true;
        ExitCode = exitCode;
        TellEverybody(Hooks.OnApplicationQuit, static c => c.OnApplicationQuit());
    }

    /// <summary>Quits before the next picture. Any thread may ask; false if somebody has asked before.</summary>
    public bool AskToQuit() => !Interlocked.Exchange(ref isAskedToQuit, true);

    internal void SetFocus(bool hasFocus) => TellEverybody(Hooks.OnApplicationFocus, c => c.OnApplicationFocus(hasFocus));

    /// <summary>While the window is put away the whole game stands still.</summary>
    internal void SetPaused(bool isPaused)
    {
        IsPaused = isPaused;
        TellEverybody(Hooks.OnApplicationPause, c => c.OnApplicationPause(isPaused));
    }

    public void Dispose()
    {
        if (current != this) return;
        Each(static module => module.Hide());
        Log.Guard(Scenes.Close);
        for (int i = Modules.Length - 1; i >= 0; i--) Log.Guard(Modules[i].Close);
        // Whoever clears up may wake others once more, who then have to be cleared too.
        while (OnClosing is { } closing)
        {
            OnClosing = null;
            Log.Raise(closing, static hear => hear());
        }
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
        Each(static module => module.StepPhysics());
        Birth.RunStarts();
        if (hasNewInput)
        {
            Each(static module => module.StepInput());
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
        Each(static module => module.StepAnimation());
        lateUpdates.Run();
        if (hasNewInput) Each(static module => module.StepInterface());
        EndStep();
    }

    private void StandStill()
    {
        Scenes.ReceiveComing();
        Each(static module => module.StepInput());
        context.Run();
        Birth.RunStarts();
        Tweens.Step(real: true);
        Routines.StepReal();
        Each(static module => module.StepInterface());
        EndStep();
    }

    private void EndStep()
    {
        Birth.RunGoodbyes();
        Scenes.RunLeaves();
        Each(static module => module.EndStep());
        Birth.RunStarts();
        if (onStepEnd is { } waiting)
        {
            onStepEnd = null;
            Log.Raise(waiting, static hear => hear());
        }
        if (Options.Headless) Routines.HandleDrawn();
    }

    /// <summary>Calls all modules; one that stumbles does not stop the others.</summary>
    internal void Each(Action<GameModule> call)
    {
        foreach (var module in Modules)
        {
            try
            {
                call(module);
            }
            catch (Exception mishap)
            {
                Log.Mishap(mishap, null);
            }
        }
    }

    private void TellEverybody(Hooks hook, Action<Component> call)
    {
        foreach (var component in Scene.FindAllAnywhere<Component>())
            if (component.isListening) component.Call(hook, call);
    }
}
