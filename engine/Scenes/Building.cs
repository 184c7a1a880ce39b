namespace Diorama;

/// <summary>
/// A scene on its way from its set to the stage. While nobody waits for it, it takes only what nobody else needs of the processor. When nobody
/// wants it any more it stops at the next opportunity.
/// </summary>
internal sealed class Building
{
    private static readonly ParallelOptions half = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) },
        alone = new() { MaxDegreeOfParallelism = 1 };

    [ThreadStatic] private static Building? here;

    private readonly TaskCompletionSource<Scene> done = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly List<Model> models = [];
    private readonly List<Action> postponed = [];
    private volatile bool isWaitedFor, isUnwanted;

    /// <param name="build">Sets the scene up; called on a thread of its own.</param>
    /// <param name="isWaitedFor">False: it may soon be wanted, but perhaps never.</param>
    public Building(string name, Action<Scene> build, bool isWaitedFor)
    {
        Scene = new Scene(name);
        this.isWaitedFor = isWaitedFor;
        var thread = new Thread(() => Run(build)) { IsBackground = true, Name = $"builds {name}" };
        thread.Start();
    }

    public Scene Scene { get; }
    public Task<Scene> Done => done.Task;

    /// <summary>What the thread that asks may take of the processor for itself.</summary>
    public static ParallelOptions Share => here is { isWaitedFor: false } ? alone : half;

    /// <summary>Somebody waits for it now.</summary>
    public void Claim()
    {
        List<Action> due;
        lock (postponed)
        {
            isWaitedFor = true;
            due = [.. postponed];
        }
        foreach (var work in due) work();
    }

    /// <summary>What would take the time of others is done when somebody waits for the scene; false if it can be done at once.</summary>
    public static bool Postpones(Action work)
    {
        if (here is not { } building) return false;
        lock (building.postponed)
        {
            if (building.isWaitedFor) return false;
            building.postponed.Add(work);
            return true;
        }
    }

    public void GiveUp() => isUnwanted = true;

    /// <summary>Asked often while a scene is built: ends the work on one that nobody wants any more.</summary>
    public static void Breathe()
    {
        if (here is { isUnwanted: true }) throw new OperationCanceledException();
    }

    /// <summary>A model was built for the first time: if nobody ever sees the scene, it need not be kept.</summary>
    public static void Remember(Model model) => here?.models.Add(model);

    /// <summary>Call it when the work has ended: the scene has not been seen and will not be.</summary>
    public void PutAway()
    {
        foreach (var model in models) model.PutAway();
    }

    private void Run(Action<Scene> build)
    {
        here = this;
        if (!isWaitedFor) Machine.StepBack();
        try
        {
            build(Scene);
            done.SetResult(Scene);
        }
        catch (Exception) when (isUnwanted)
        {
            done.SetCanceled();
        }
        catch (Exception mishap)
        {
            done.SetException(mishap);
            _ = done.Task.Exception; // nobody may ever ask
        }
    }
}
