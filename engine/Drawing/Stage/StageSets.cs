namespace Diorama;

/// <summary>The sets of all scenes that can be seen, and who belongs to which.</summary>
internal sealed class StageSets : IDisposable
{
    private readonly Dictionary<Scene, StageSet> sets = [];

    /// <summary>Somebody has left a set.</summary>
    public event Action<StageSet>? OnLeft;

    public StageSet? Of(Scene scene) => sets.GetValueOrDefault(scene);

    public void Add(StageSet set) => sets.Add(set.Scene, set);

    public void Remove(Scene scene)
    {
        if (sets.Remove(scene, out var set)) set.Dispose();
    }

    /// <summary>Whatever moves now leaves them.</summary>
    public void LetGo()
    {
        foreach (var set in sets.Values)
            if (set.Scene.IsAwake && set.LetGo()) OnLeft?.Invoke(set);
    }

    /// <summary>Scenes with something to see in them, from left to right.</summary>
    public List<Scene> Standing =>
        [.. sets.Values.Where(set => set.Scene.IsAwake && !set.IsEmpty).Select(set => set.Scene).OrderBy(scene => scene.SeenFrom.Position.X)];

    /// <summary>The scene that an eye stands before.</summary>
    public Scene Before(Viewpoint eye)
    {
        Scene? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var set in sets.Values)
        {
            float distance = Vector3.DistanceSquared(set.Scene.SeenFrom.Position, eye.Position);
            if (!set.Scene.IsAwake || set.IsEmpty || distance >= least) continue;
            (nearest, least) = (set.Scene, distance);
        }
        return nearest ?? Scene.Main;
    }

    /// <summary>The set that a view shows; null where there is none.</summary>
    public StageSet? In(View view) => (view.Mask & 1 << Layers.Default) != 0 && Of(view.Scene) is { IsEmpty: false } set ? set : null;

    /// <summary>
    /// What stands in the scene that is seen, or in one that has no set of its own, such as the permanent one. While two scenes slide past each
    /// other, that goes with the one in which it stands, or else with the eye.
    /// </summary>
    public bool IsIn(View view, Renderer renderer)
    {
        if ((view.Mask & 1 << renderer.Transform.Layer) == 0) return false;
        if (sets.TryGetValue(renderer.Scene, out var other) && !other.IsEmpty) return view.HasOwn && renderer.Scene == view.Scene;
        if (view.HasOwn) return view.HasShared || renderer.Scene == view.Scene || StandsIn(view.Scene, renderer);
        foreach (var set in sets.Values)
            if (!set.IsEmpty && StandsIn(set.Scene, renderer)) return false;
        return true;
    }

    private static bool StandsIn(Scene scene, Renderer thing) =>
        MathF.Abs(thing.Transform.Position.X - scene.SeenFrom.Position.X) < Camera.GapBetweenScenes / 4 && !thing.Transform.IsBelow(Camera.Main.Transform);

    public void Dispose()
    {
        foreach (var set in sets.Values) set.Dispose();
    }
}
