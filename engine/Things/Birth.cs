namespace Diorama;

/// <summary>How things come to life, leave the stage and go. All of it happens on the game's own thread.</summary>
internal static class Birth
{
    private static readonly List<Component> toStart = [];
    private static readonly List<(Component Who, Action Deed)> toBegin = [];
    private static readonly List<IPart> toGo = [];
    private static readonly Stack<List<Component>> spare = new();

    public static void Forget()
    {
        toStart.Clear();
        toBegin.Clear();
        toGo.Clear();
    }

    /// <summary>A finished thing takes its first breath, if it is on the stage.</summary>
    public static void Complete(Transform thing)
    {
        thing.BeBorn();
        if (thing.IsActive) Wake(thing);
    }

    /// <summary>All that is switched on wakes, then all begins to listen; even if a neighbour's first breath has hidden it meanwhile.</summary>
    public static void Wake(Transform thing)
    {
        var crowd = Borrow();
        Gather(thing, crowd);
        Wake(crowd);
        Return(crowd);
    }

    public static void Wake(IReadOnlyList<Transform> roots)
    {
        var crowd = Borrow();
        foreach (var root in roots)
            if (root.Active) Gather(root, crowd);
        Wake(crowd);
        Return(crowd);
    }

    public static void Wake(Component component)
    {
        WakeOnly(component);
        if (component.IsActiveAndEnabled) Listen(component);
    }

    private static void Wake(List<Component> crowd)
    {
        crowd.Sort(Component.InOrder);
        foreach (var component in crowd) WakeOnly(component);
        foreach (var component in crowd)
            if (component.IsActiveAndEnabled) Listen(component);
    }

    private static void Gather(Transform thing, List<Component> crowd)
    {
        foreach (var component in thing.Components) crowd.Add(component);
        foreach (var child in thing.Children)
            if (child.Active) Gather(child, crowd);
    }

    private static void WakeOnly(Component component)
    {
        if (component.isAwake || component.IsDestroyed) return;
        component.isAwake = true;
        component.Call(Hooks.Awake, static c => c.Awake());
    }

    public static void Listen(Component component)
    {
        if (component.isListening || !component.isAwake) return;
        component.isListening = true;
        component.Call(Hooks.OnEnable, static c => c.OnEnable());
        if (!component.isStarted) toStart.Add(component);
        Game.Current.Enlist(component);
    }

    public static void StopListening(Component component)
    {
        if (!component.isListening) return;
        component.isListening = false;
        component.Call(Hooks.OnDisable, static c => c.OnDisable());
    }

    /// <summary>A thing has left the stage: its components stop listening and their routines end.</summary>
    public static void Hide(Transform thing, bool force = false)
    {
        var crowd = Borrow();
        Gather(thing, crowd);
        crowd.Sort(Component.InOrder);
        foreach (var component in crowd)
        {
            // A neighbour's OnDisable may have brought it back.
            if (!force && component.Transform.IsActive) continue;
            StopListening(component);
            component.StopAllRoutines();
        }
        Return(crowd);
    }

    public static void BeginAfterStarts(Component who, Action deed) => toBegin.Add((who, deed));

    /// <summary>Whoever woke since the last phase starts before the next one; then those begin who have waited for all others.</summary>
    public static void RunStarts()
    {
        while (toStart.Count > 0 || toBegin.Count > 0)
        {
            if (toStart.Count == 0)
            {
                var (who, deed) = toBegin[0];
                toBegin.RemoveAt(0);
                if (who.isListening) Log.Guard(deed, who);
                continue;
            }
            var crowd = Borrow();
            crowd.AddRange(toStart);
            toStart.Clear();
            crowd.Sort(Component.InOrder);
            foreach (var component in crowd)
            {
                // Whoever is hidden now starts when it is back.
                if (component.isStarted || !component.isListening) continue;
                component.isStarted = true;
                component.Call(Hooks.Start, static c => c.Start());
            }
            Return(crowd);
        }
    }

    public static void SayGoodbye(IPart part) => toGo.Add(part);

    /// <summary>The end of a step: what was destroyed in it goes, and what that destroys too.</summary>
    public static void RunGoodbyes()
    {
        for (int i = 0; i < toGo.Count; i++)
        {
            if (toGo[i] is Component component) component.Vanish();
            else toGo[i].Transform.DestroyNow();
        }
        toGo.Clear();
    }

    private static List<Component> Borrow() => spare.TryPop(out var list) ? list : [];

    private static void Return(List<Component> list)
    {
        list.Clear();
        spare.Push(list);
    }
}
