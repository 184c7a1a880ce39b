namespace Diorama;

/// <summary>
/// Where the processor draws, it has no time to draw all of a scene sixty times a second. So what stands still is photographed once, with its depth,
/// and that picture lies under all others. The darkroom makes and keeps such pictures, of one scene after the other and a little at a time.
/// Where a graphics card draws nobody enters it.
/// </summary>
internal sealed class Darkroom(Gpu gpu, Painter painter, Easel easel) : IDisposable
{
    private readonly Dictionary<Scene, KeptScene> scenes = [];
    private readonly Tray tray = new(gpu, easel);

    /// <summary>Here it is decided whether anything is kept.</summary>
    private static bool IsOpen => DrawingLevel.Now.KeepsSet;

    /// <summary>All who have come to rest stay where they are.</summary>
    public bool IsSettled
    {
        get
        {
            foreach (var scene in scenes.Values)
                if (scene.HasGrown) return false;
            return true;
        }
    }

    /// <summary>A picture is wanted or being made: the window still shows an older one, perhaps in other light, or the shadow of somebody who has left.</summary>
    public bool HasWork => Next is { Scene.IsAwake: true } || scenes.Values.Any(static scene => scene.IsOutdated);

    /// <summary>What is kept of a set, if it can stand for it in this view of the main camera; null where the set has to be drawn.</summary>
    public KeptScene? Enter(View view, StageSet set)
    {
        if (!IsOpen) return null;
        var scene = Of(set);
        return scene.Covers(view) ? scene : null;
    }

    /// <summary>Lays a set on the easel as it was kept in a light that has just gone; false if nothing is left of it.</summary>
    public bool Remember(View before) => IsOpen && scenes.TryGetValue(before.Scene, out var scene) && scene.Remember(before);

    /// <summary>What was kept of a set that has to be drawn now fades away over it.</summary>
    public void FadeOut(View view, StageSet set, in Lighting light, Fields shaded)
    {
        if (IsOpen && scenes.TryGetValue(set.Scene, out var scene)) scene.FadeOut(view, light, shaded);
    }

    /// <summary>The light in which a scene is seen.</summary>
    public Mood LightOf(Scene scene, Viewpoint eye) => IsOpen && scenes.TryGetValue(scene, out var kept) ? kept.LightFrom(eye) : scene.Mood;

    private KeptScene Of(StageSet set)
    {
        if (!scenes.TryGetValue(set.Scene, out var scene)) scenes[set.Scene] = scene = new(gpu, painter, easel, tray, set);
        return scene;
    }

    /// <summary>Before a scene wakes its first picture is made; true when it is there.</summary>
    /// <param name="canWait">It may come after all others.</param>
    public bool Prepare(StageSet set, double milliseconds, bool canWait)
    {
        if (!IsOpen || set.IsEmpty) return true;
        var scene = Of(set);
        if (scene.Photographer.IsBusy) return scene.Photographer.Work(milliseconds);
        if (scene.HasBegun) return true;
        // One after the other: each needs much room while it is made.
        if (scenes.Values.FirstOrDefault(static other => other.Photographer.IsAtWork) is { } other)
        {
            other.Photographer.Work(milliseconds);
            return false;
        }
        scene.Photographer.Ask(new(set.Scene, set.Scene.SeenFrom, Camera.Main.Near, Camera.Main.Far, Screen.Aspect, Camera.Main.Mask), set.Scene.Mood);
        return canWait || scene.Photographer.Work(milliseconds);
    }

    /// <summary>Works on what is wanted; false if that is nothing.</summary>
    /// <param name="milliseconds">What the picture leaves. A little is done even if it is late.</param>
    public bool Work(double milliseconds)
    {
        const double least = 1, leastIfAwaited = 6;
        if (Next is not { Scene.IsAwake: true } scene) return false;
        scene.Photographer.Work(Math.Max(milliseconds, scene.Photographer.IsAwaited ? leastIfAwaited : least));
        return true;
    }

    /// <summary>Whose picture is being made, or else is wanted. Scenes that have not woken yet are worked on while they are prepared.</summary>
    private KeptScene? Next
    {
        get
        {
            KeptScene? next = null;
            foreach (var scene in scenes.Values)
            {
                if (scene.IsEyeAway) continue;
                if (scene.Photographer.IsAtWork) return scene;
                if (scene.Photographer.IsBusy && scene.Scene.IsAwake) next ??= scene;
            }
            return next;
        }
    }

    public void HandleSetChanged(StageSet set)
    {
        if (scenes.TryGetValue(set.Scene, out var scene)) scene.HandleSetChanged();
    }

    public void Forget(Scene scene)
    {
        if (scenes.Remove(scene, out var kept)) kept.Dispose();
    }

    public void Dispose()
    {
        foreach (var scene in scenes.Values) scene.Dispose();
        tray.Dispose();
    }
}
