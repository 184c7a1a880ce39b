using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>
/// Where there is no graphics card, a program for the processor is written whenever shader, pictures and plate meet for the first time, and that
/// picture comes up to a quarter of a second late. But the driver remembers what it has written, even until the next start. So somebody whom
/// nobody sees draws tiny pictures in all usual ways before they are wanted, on a thread of his own.
/// </summary>
internal sealed class Understudy : IDisposable
{
    private readonly BlockingCollection<View> lights = [];
    private readonly HashSet<(int Lamps, bool HasBeam, bool HasWater)> knownLights = [];
    private readonly HashSet<string> knownCovers = [];
    private readonly CancellationTokenSource leaving = new();
    private readonly Window window;
    private readonly Thread thread;

    /// <param name="window">He draws in its back room.</param>
    public Understudy(Window window)
    {
        this.window = window;
        thread = new(Learn) { IsBackground = true, Name = "Understudy" };
        thread.Start();
    }

    /// <summary>Called while a scene is built, long before it is seen.</summary>
    public void Prepare(Scene scene)
    {
        foreach (var mood in scene.LaterMoods.Prepend(scene.Mood))
            lights.Add(new(scene, scene.SeenFrom, near: .3f, far: 100, Screen.Aspect, Layers.All,
                mood: mood.Backdrop == null ? mood : mood with { Backdrop = new(60, 36) }));
    }

    private void Learn()
    {
        try
        {
            var gl = window.EnterBackRoom();
            Practise(gl, static exercises => exercises.Panes());
            foreach (var view in lights.GetConsumingEnumerable(leaving.Token))
            {
                var mood = view.Mood;
                bool isFirst = knownLights.Count == 0, isNew = knownLights.Add((mood.Lamps.Count, mood.Beam != null, mood.Water != null));
                if (isNew) Practise(gl, exercises => exercises.Light(view));
                if (isFirst) Practise(gl, exercises => exercises.Passes(view));
                Practise(gl, exercises => exercises.Covers(knownCovers));
            }
        }
        catch (OperationCanceledException) { }
        catch (Exception mishap)
        {
            Log.Info($"Nothing more is drawn beforehand: {mishap.Message}");
        }
        finally
        {
            window.LeaveBackRoom();
        }
    }

    private void Practise(GL gl, Func<Exercises, IEnumerable<bool>> choose)
    {
        // What is drawn here takes up no room afterwards.
        using var gpu = new Gpu(gl);
        using var exercises = new Exercises(gpu);
        foreach (bool _ in choose(exercises)) leaving.Token.ThrowIfCancellationRequested();
    }

    public void Dispose()
    {
        leaving.Cancel();
        thread.Join();
    }
}
