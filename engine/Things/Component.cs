namespace Diorama;

/// <summary>
/// What makes a thing do something. Each hook is called only where a subclass overrides it.
/// Public fields are for the set to fill; those marked with a question mark may stay empty.
/// </summary>
public abstract partial class Component : IPart
{
    private static long created;

    internal readonly Kind kind;
    internal long number = Interlocked.Increment(ref created);
    internal bool isAwake, isStarted, isListening;
    internal Hooks enlisted;
    private bool enabled = true;

    protected Component() => kind = Kind.Of(GetType());

    public Transform Transform { get; private set; } = null!;
    public string Name { get => Transform.Name; set => Transform.Name = value; }
    public Scene Scene => Transform.Scene;
    public bool IsDestroyed { get; private set; }

    /// <summary>Switches its hooks; its routines go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value || IsDestroyed) return;
            enabled = value;
            if (!isAwake || !Transform.IsActive) return;
            if (value) Birth.Listen(this);
            else Birth.StopListening(this);
        }
    }

    public bool IsActiveAndEnabled => enabled && !IsDestroyed && Transform.IsActive;

    [return: NotNullIfNotNull(nameof(part))]
    public static implicit operator Transform?(Component? part) => part?.Transform;

    public override string ToString() => $"{Transform?.Name} ({GetType().Name})";

    /// <summary>Its first breath: find its own parts, keep what the set gave it. Neighbours may still sleep.</summary>
    protected internal virtual void Awake() { }
    protected internal virtual void OnEnable() { }
    /// <summary>Everybody is awake: listen to neighbours, begin to play.</summary>
    protected internal virtual void Start() { }
    protected internal virtual void FixedUpdate() { }
    protected internal virtual void Update() { }
    protected internal virtual void LateUpdate() { }
    protected internal virtual void OnDisable() { }
    protected internal virtual void OnDestroy() { }

    protected internal virtual void OnApplicationFocus(bool hasFocus) { }
    protected internal virtual void OnApplicationPause(bool isPaused) { }
    protected internal virtual void OnApplicationQuit() { }

    /// <summary>The main camera begins to see it.</summary>
    protected internal virtual void OnBecameVisible() { }
    protected internal virtual void OnBecameInvisible() { }

    public bool TryGetComponent<T>([NotNullWhen(true)] out T? found) where T : class => Transform.TryGetComponent(out found);
    public T? Get<T>() where T : class => Transform.Get<T>();
    public T? InParents<T>() where T : class => Transform.InParents<T>();
    public T? InChildren<T>(bool withInactive = false) where T : class => Transform.InChildren<T>(withInactive);
    public List<T> AllInChildren<T>(bool withInactive = false) where T : class => Transform.AllInChildren<T>(withInactive);

    /// <summary>
    /// Makes a new thing in this component's scene, or below another thing and in that one's scene. It is placed, told what
    /// <paramref name="before"/> says, and awake when the call returns.
    /// </summary>
    /// <param name="at">Its place in the world; without it, the place of the thing above it.</param>
    public T Create<T>(ITemplate<T> template, Transform? under = null, Vector3? at = null, Action<T>? before = null) where T : class =>
        Scene.Create(template, under, at, before);

    /// <summary>For its <see cref="Start"/>: does this when all others that wake with it have started too.</summary>
    protected void WhenAllHaveStarted(Action deed) => Birth.BeginAfterStarts(this, deed);

    /// <summary>Takes only this component away, at the end of the step.</summary>
    public virtual void Destroy()
    {
        if (IsDestroyed) return;
        if (Transform.IsBorn) Birth.SayGoodbye(this);
        else Vanish();
    }

    /// <summary>In this order the hooks of one phase run.</summary>
    internal static readonly Comparison<Component> InOrder = static (a, b) =>
        a.kind.Order != b.kind.Order ? a.kind.Order.CompareTo(b.kind.Order) : a.number.CompareTo(b.number);

    internal void Call(Hooks hook, Action<Component> call)
    {
        if (kind.Has(hook)) Log.Guard(this, call);
    }

    internal void Join(Transform thing) => Transform = thing;

    /// <summary>Counts as created now.</summary>
    internal void Enter() => number = Interlocked.Increment(ref created);

    internal void Vanish()
    {
        if (IsDestroyed) return;
        if (isListening) Birth.StopListening(this);
        StopAllRoutines();
        EndSubscriptions();
        IsDestroyed = true;
        if (isAwake) Call(Hooks.OnDestroy, static c => c.OnDestroy());
        if (!Transform.IsDestroyed) Transform.Remove(this);
    }
}
