namespace Diorama;

/// <summary>
/// A thing on the stage: its name, its place, what hangs below it and the components that make it live.
/// x points right, y up and z away from the viewer; a turn of 0 looks along z.
/// </summary>
public partial class Transform : IPart
{
    private readonly List<Transform> children = [];
    private readonly List<Component> components = [];
    private readonly Transform? builtBelow;
    private Transform? parent;
    private bool active = true;

    internal Transform(string name, Scene scene, Transform? parent = null)
    {
        Name = name;
        Scene = scene;
        this.parent = builtBelow = parent;
        Layer = parent?.Layer ?? 0;
        (parent?.children ?? scene.roots).Add(this);
    }

    /// <summary>Everything below a thing of the interface is one too, and so is a thing that is led by a part of the interface.</summary>
    internal static Transform Make(string name, Scene scene, Transform? parent = null, bool isFlat = false, Vector3 at = default, float yaw = 0,
        float scale = 1)
    {
        var thing = isFlat || parent is RectTransform ? new RectTransform(name, scene, parent) : new Transform(name, scene, parent);
        thing.LocalPosition += at;
        thing.LocalRotation = Motion.Yaw(yaw);
        thing.LocalScale = new(scale);
        return thing;
    }

    public string Name { get; set; }

    /// <summary>A word for what kind of thing it is, for whoever feels or finds it.</summary>
    public string Tag { get; set; } = "";

    Transform IPart.Transform => this;

    /// <summary>The scene it belongs to and goes with.</summary>
    public Scene Scene { get; private set; }

    public Transform? Parent => parent;
    public IReadOnlyList<Transform> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>True from the end of the step in which it was destroyed. A destroyed thing can be read; orders to it do nothing.</summary>
    public bool IsDestroyed { get; private set; }

    internal bool IsGoing { get; private set; }

    /// <summary>False while a set or a recipe is still putting it together.</summary>
    internal bool IsBorn { get; private set; }

    /// <summary>
    /// Scenery that never moves although it has components; false for what somebody moves, hides or changes although it has none. See the drawing
    /// of sets.
    /// </summary>
    public bool? Still { get; set; }

    /// <summary>Which cameras see it and which colliders it meets; see <see cref="Layers"/>. Set it for all below with <see cref="SetLayerBelow"/>.</summary>
    public int Layer { get; set; }

    /// <param name="from">Only what stands there: what water or wheels meet has a layer of its own, and keeps it.</param>
    public void SetLayerBelow(int value, int from = Layers.All)
    {
        if (from == Layers.All || Layer == from) Layer = value;
        foreach (var child in children) child.SetLayerBelow(value, from);
    }

    /// <summary>Its own switch. It is on the stage only if all its parents are switched on too: <see cref="IsActive"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed) return;
            bool wasOnStage = IsOnStage;
            if (wasOnStage) OnHiding?.Invoke(this);
            active = value;
            if (wasOnStage) Birth.Hide(this);
            else if (IsOnStage) Birth.Wake(this);
        }
    }

    /// <summary>Switched on, and so are all its parents.</summary>
    public bool IsActive => active && !IsDestroyed && (parent == null || parent.IsActive);

    /// <summary>Active, and no longer being put together: others may have to do with it.</summary>
    internal bool IsOnStage => IsBorn && IsActive;

    /// <summary>Raised just before a thing and all below it leave the stage, while everything still stands.</summary>
    internal static event Action<Transform>? OnHiding;

    internal static void ForgetListeners() => OnHiding = null;

    /// <summary>Its path from the root of its scene, for messages.</summary>
    public string Path => parent == null ? $"{Scene.Name}:{Name}" : $"{parent.Path}/{Name}";

    public override string ToString() => Name;

    /// <summary>Its place among its parent's children, or among the roots of its scene.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (IsDestroyed) return;
            Siblings.Remove(this);
            Siblings.Insert(Math.Clamp(value, 0, Siblings.Count), this);
            HandleOrderChanged();
        }
    }

    private List<Transform> Siblings => parent?.children ?? Scene.roots;

    /// <summary>Called when its place among its siblings, or that of a child, has changed.</summary>
    protected virtual void HandleOrderChanged() { }

    /// <summary>Called when it hangs below another thing than before.</summary>
    protected virtual void HandleParentChanged(bool keptPlace) { }

    /// <summary>Hangs it below another thing, or on its own. It keeps its place in the world, or its place relative to its parent.</summary>
    public void SetParent(Transform? newParent, bool keepPlace = true)
    {
        if (IsDestroyed || newParent == parent || newParent is { IsDestroyed: true }) return;
        if (newParent?.IsBelow(this) == true)
        {
            Log.Warning($"{Path} cannot hang below itself", this);
            return;
        }

        var (position, rotation, scale) = (Position, Rotation, Scale);
        bool wasOnStage = IsOnStage;
        if (wasOnStage && newParent is { IsActive: false }) OnHiding?.Invoke(this);
        Siblings.Remove(this);
        parent = newParent;
        if (newParent != null && newParent.Scene != Scene) MoveToScene(newParent.Scene);
        Siblings.Add(this);
        MarkMoved(always: true);
        if (keepPlace) (Position, Rotation, Scale) = (position, rotation, scale);
        HandleParentChanged(keepPlace);
        HandleOrderChanged();

        if (IsOnStage == wasOnStage) return;
        if (wasOnStage) Birth.Hide(this);
        else Birth.Wake(this);
    }

    /// <summary>Hands a thing without a parent over to another scene, with which it will go.</summary>
    public void MoveTo(Scene scene)
    {
        if (IsDestroyed || scene == Scene) return;
        if (parent != null) SetParent(null);
        Scene.roots.Remove(this);
        MoveToScene(scene);
        scene.roots.Add(this);
    }

    private void MoveToScene(Scene scene)
    {
        Scene = scene;
        foreach (var child in children) child.MoveToScene(scene);
    }

    /// <summary>Whether it hangs below the other one, at any depth, or is the same.</summary>
    public bool IsBelow(Transform other)
    {
        for (var above = this; above != null; above = above.parent)
            if (above == other) return true;
        return false;
    }

    /// <summary>Whether it was built as a part of the other thing. A figure that sits on it has only come to hang below it.</summary>
    internal bool IsPartOf(Transform other)
    {
        for (var part = this; part.parent != null && part.parent == part.builtBelow; part = part.parent)
            if (part.parent == other) return true;
        return false;
    }

    /// <summary>Gives the thing a component. <paramref name="before"/> tells it what it must know before it wakes.</summary>
    public T Add<T>(Action<T>? before = null) where T : Component, new()
    {
        var component = new T();
        component.Join(this);
        components.Add(component);
        before?.Invoke(component);
        if (IsOnStage) Birth.Wake(component);
        return component;
    }

    internal void Remove(Component component) => components.Remove(component);

    /// <summary>A new thing below this one, wide awake.</summary>
    public Transform Add(string name, Vector3 localPosition = default)
    {
        var thing = Make(name, Scene, this, at: localPosition);
        if (IsBorn) Birth.Complete(thing);
        return thing;
    }

    /// <summary>Takes the thing and all below it off the stage at the end of this step.</summary>
    public void Destroy()
    {
        if (IsDestroyed || IsGoing) return;
        IsGoing = true;
        if (!IsBorn) DestroyNow();
        else Birth.SayGoodbye(this);
    }

    internal void DestroyNow()
    {
        if (IsDestroyed) return;
        if (IsOnStage)
        {
            OnHiding?.Invoke(this);
            Birth.Hide(this, force: true);
        }
        Siblings.Remove(this);
        Vanish();
    }

    private void Vanish()
    {
        // First, so that nothing comes to life here while the last goodbyes are said.
        IsDestroyed = true;
        // A child may let others go when it dies.
        for (int i = children.Count - 1; i >= 0; i--)
            if (i < children.Count) children[i].Vanish();
        for (int i = components.Count - 1; i >= 0; i--) components[i].Vanish();
    }

    internal void BeBorn()
    {
        IsBorn = true;
        foreach (var child in children) child.BeBorn();
    }
}
