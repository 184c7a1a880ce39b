namespace Diorama;

/// <summary>Everything that comes and goes together. Built completely wired, then woken.</summary>
public sealed class Scene
{
    internal readonly List<Transform> roots = [];
    private TaskCompletionSource? leaving;

    internal Scene(string name) => Name = name;

    public string Name { get; }

    /// <summary>Where whoever loaded it wanted it to stand in the world. While its set is built that is the middle of the world.</summary>
    public Vector3 Origin { get; private set; }

    /// <summary>Where its set is best looked at from.</summary>
    public Viewpoint Viewpoint { get; set; } = Viewpoint.Default;

    /// <summary>Where the camera really rests when it looks at this scene.</summary>
    public Viewpoint SeenFrom => ViewRule?.Invoke() ?? Viewpoint;

    /// <summary>Somebody who knows better than the set, because of the screen's shape. Asked from any thread, as soon as the scene is built.</summary>
    public Func<Viewpoint>? ViewRule { private get; set; }

    /// <summary>The point in the middle of its picture, above its middle or as near to that as its camera looks.</summary>
    internal Vector3 Focus => Viewpoint.FocusNear(Origin);

    /// <summary>The name of the scene that is loaded right after this one, if its set knows.</summary>
    public string? LeadsTo { get; set; }

    /// <summary>Its light and its sky. A new one holds from the next picture on.</summary>
    public Mood Mood { get; set; } = new();

    /// <summary>What its light may turn into.</summary>
    internal List<Mood> LaterMoods { get; } = [];

    /// <summary>How long the picture in the old light takes to fade, when the new one is ready.</summary>
    internal float DissolveSeconds { get; set; }

    /// <summary>Another light and sky, into which the present ones dissolve.</summary>
    public void Dissolve(Mood into, float seconds)
    {
        if (into != Mood) (Mood, DissolveSeconds) = (into, seconds);
    }

    /// <summary>How far its page is pushed aside by those of other scenes, in widths of the screen. What lies on its canvases goes with it.</summary>
    public float Slide { get; set; }

    /// <summary>Where the eye stood when its page began to slide away, if not where the scene is best looked at from.</summary>
    public Viewpoint? LeftFrom { get; set; }

    /// <summary>Off: no new touch reaches anything in it. What a finger already holds there still hears the end.</summary>
    public bool FeelsFingers { get; set; } = true;

    public IReadOnlyList<Transform> Roots => roots;
    public bool IsAwake { get; private set; }
    public bool IsUnloaded { get; private set; }

    public static IReadOnlyList<Scene> All => Game.Current.Scenes.All;

    /// <summary>The scene that wakes just now: it may not be the main one yet.</summary>
    public static Scene? Waking { get; internal set; }

    /// <summary>The scene that counts as the one being played; the permanent one until another is loaded alone.</summary>
    public static Scene Main { get => Game.Current.Scenes.Main; set => Game.Current.Scenes.Main = value; }

    /// <summary>Never unloaded: it holds what lives as long as the app.</summary>
    public static Scene Permanent => Game.Current.Scenes.Permanent;

    public static event Action<Scene>? OnLoaded;
    public static event Action<Scene>? OnUnloaded;
    public static event Action<Scene>? OnMainChanged;

    /// <summary>Builds a scene beside the others and wakes it; await the answer or yield it in a routine.</summary>
    public static SceneLoading Load(string name, Vector3 at = default) => Game.Current.Scenes.Load(name, at, alone: false);

    /// <summary>Builds a scene; when it is ready the others leave, all but the permanent one, and it becomes the main one.</summary>
    public static SceneLoading LoadAlone(string name) => Game.Current.Scenes.Load(name, default, alone: true);

    /// <summary>
    /// It may soon be asked for: it is built already, and so is the one that it leads to, without being in anybody's way. Whatever was expected
    /// before and has not been asked for is forgotten; null expects nothing.
    /// </summary>
    public static void Expect(string? name) => Game.Current.Scenes.Expect(name);

    public static bool Has(string name) => SceneSet.Exists(name);

    /// <summary>Destroys all that belongs to it at the end of this step.</summary>
    public Task Unload()
    {
        if (this == Permanent)
        {
            Log.Warning("The permanent scene stays");
            return Task.CompletedTask;
        }
        if (IsUnloaded) return Task.CompletedTask;
        if (leaving == null)
        {
            leaving = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            Game.Current.Scenes.Leave(this);
        }
        return leaving.Task;
    }

    /// <summary>The first part of this class or interface that is switched on.</summary>
    public T? Find<T>(bool withInactive = false) where T : class
    {
        foreach (var root in roots)
            if ((withInactive || root.Active) && root.InChildren<T>(withInactive) is { } found) return found;
        return null;
    }

    public List<T> FindAll<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in roots)
            if (withInactive || root.Active) root.Collect(found, withInactive);
        return found;
    }

    public Transform? Find(string name)
    {
        foreach (var root in roots)
            if (root.Name == name) return root;
        foreach (var root in roots)
            if (root.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>The same question to all loaded scenes.</summary>
    public static T? FindAnywhere<T>(bool withInactive = false) where T : class
    {
        foreach (var scene in All)
            if (scene.Find<T>(withInactive) is { } found) return found;
        return null;
    }

    public static List<T> FindAllAnywhere<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in All) found.AddRange(scene.FindAll<T>(withInactive));
        return found;
    }

    /// <summary>A new thing with nothing on it, wide awake.</summary>
    public Transform Create(string name, Vector3 at = default)
    {
        var thing = Transform.Make(name, this, at: at);
        if (IsAwake) Birth.Complete(thing);
        return thing;
    }

    public T Create<T>(ITemplate<T> template, Transform? under = null, Vector3? at = null, Action<T>? before = null) where T : class
    {
        var thing = Transform.Make(template.Name, under?.Scene ?? this, under, template.IsFlat);
        T part;
        try
        {
            part = template.Furnish(thing);
            if (at is { } place) thing.Position = place;
            before?.Invoke(part);
        }
        catch
        {
            // Nothing half made stays on the stage.
            thing.DestroyNow();
            throw;
        }
        if (under?.IsBorn ?? IsAwake) Birth.Complete(thing);
        return part;
    }

    /// <summary>A new thing with one component.</summary>
    public T Create<T>(string name, Vector3 at = default, Action<T>? before = null) where T : Component, new()
    {
        var thing = Transform.Make(name, this, isFlat: InterfacePart.Leads<T>(), at: at);
        var part = thing.Add(before);
        if (IsAwake) Birth.Complete(thing);
        return part;
    }

    /// <summary>Takes what a set has built, and the place from which it is seen, to where the scene is wanted.</summary>
    internal void StandAt(Vector3 origin)
    {
        Origin = origin;
        Viewpoint = Viewpoint with { Position = Viewpoint.Position + origin };
        foreach (var root in roots) root.LocalPosition += origin;
    }

    internal void Wake()
    {
        IsAwake = true;
        // Scenes are built side by side: the order of their members counts from here on.
        foreach (var component in FindAll<Component>(withInactive: true).OrderBy(component => component.number)) component.Enter();
        foreach (var root in roots) root.BeBorn();
        Birth.Wake([.. roots]);
        Log.Note("scene", $"loaded {Name}");
        Log.Raise(OnLoaded, hear => hear(this));
    }

    internal void Vanish()
    {
        while (roots.Count > 0) roots[^1].DestroyNow();
        IsUnloaded = true;
        if (!IsAwake) return;
        // Whatever is still made here never wakes.
        IsAwake = false;
        Log.Note("scene", $"unloaded {Name}");
        Log.Raise(OnUnloaded, hear => hear(this));
        leaving?.TrySetResult();
    }

    internal static void AnnounceMain(Scene scene) => Log.Raise(OnMainChanged, hear => hear(scene));

    internal static void ForgetListeners() => OnLoaded = OnUnloaded = OnMainChanged = null;

    public override string ToString() => Name;
}

/// <summary>A place to look from.</summary>
public readonly record struct Viewpoint(Vector3 Position, Quaternion Rotation, float FieldOfView)
{
    public static readonly Viewpoint Default = new(new(0, 5.4f, -17), Motion.Euler(new(10, 0, 0)), 32);

    /// <summary>Squarer pictures see as much from left to right as one of 16:9, and more above and below.</summary>
    public Viewpoint AsWideIn(float aspect)
    {
        float high = MathF.Tan(FieldOfView / 2 * Motion.DegreesToRadians) * MathF.Max(1, 16 / 9f / aspect);
        return this with { FieldOfView = 2 * MathF.Atan(high) * Motion.RadiansToDegrees };
    }

    /// <summary>The point that is so far ahead in the middle of the picture.</summary>
    public Vector3 Ahead(float distance) => Position + Vector3.Transform(Vector3.UnitZ, Rotation) * distance;

    /// <summary>The point of the line of sight that is as deep in the scene as another one.</summary>
    internal Vector3 FocusNear(Vector3 middle)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, Rotation);
        float distance = ahead.Z > .3f ? (middle.Z - Position.Z) / ahead.Z : Vector3.Dot(middle - Position, ahead);
        return Position + ahead * Math.Clamp(distance, 4, 60);
    }
}
