using System.Runtime.CompilerServices;

namespace Diorama;

/// <summary>A scene on its way. Await it, yield it in a routine, or ask how far it is.</summary>
public sealed class SceneLoading : IProceeding
{
    private readonly TaskCompletionSource<Scene> done = new(TaskCreationOptions.RunContinuationsAsynchronously);

    internal SceneLoading(Building building, bool alone) => (Building, IsAlone) = (building, alone);

    public string Name => Building.Scene.Name;
    internal bool IsAlone { get; }
    internal Building Building { get; }

    /// <summary>0 at the start, 1 when the scene is awake.</summary>
    public float Progress { get; internal set; }

    /// <summary>The thread that builds it is done: only the drawing still prepares itself.</summary>
    public bool IsBuilt => Building.Done.IsCompletedSuccessfully;

    public bool IsDone => Scene != null || Failure != null;

    /// <summary>The scene, once it is awake.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>Why it will never come.</summary>
    public Exception? Failure { get; private set; }

    internal bool IsCancelled { get; private set; }

    /// <summary>Nobody wants it any more. If it has not come yet it never wakes; else it goes.</summary>
    public void Cancel()
    {
        IsCancelled = true;
        Building.GiveUp();
        Scene?.Unload();
    }

    public Task<Scene> Task => done.Task;

    public TaskAwaiter<Scene> GetAwaiter() => done.Task.GetAwaiter();

    internal void Complete(Scene scene)
    {
        Progress = 1;
        Scene = scene;
        done.TrySetResult(scene);
    }

    internal void Fail(Exception failure)
    {
        Failure = failure;
        done.TrySetException(failure);
        _ = done.Task.Exception; // whoever only asks for Failure has seen it
    }
}
