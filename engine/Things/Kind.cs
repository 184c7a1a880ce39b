using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Diorama;

[Flags]
internal enum Hooks
{
    Awake = 1, OnEnable = 2, Start = 4, FixedUpdate = 8, Update = 16, LateUpdate = 32, OnDisable = 64, OnDestroy = 128,
    OnApplicationFocus = 256, OnApplicationPause = 512, OnApplicationQuit = 1024, OnBecameVisible = 2048, OnBecameInvisible = 4096,
    HandleTriggerEnter = 1 << 13, HandleTriggerStay = 1 << 14, HandleTriggerExit = 1 << 15,
    HandleContactEnter = 1 << 16, HandleContactStay = 1 << 17, HandleContactExit = 1 << 18,
    OnPointerDown = 1 << 19, OnPointerUp = 1 << 20, OnPointerClick = 1 << 21, OnPointerEnter = 1 << 22, OnPointerExit = 1 << 23,
    OnBeginDrag = 1 << 24, OnDrag = 1 << 25, OnEndDrag = 1 << 26, OnWheel = 1 << 27,
}

/// <summary>What the engine knows of a component's class: the hooks it overrides and when they run.</summary>
internal sealed class Kind
{
    private static readonly ConcurrentDictionary<Type, Kind> known = new();

    private readonly Type type;
    private readonly Hooks hooks;
    private bool isReady;
    public readonly int Order;

    private Kind(Type type)
    {
        this.type = type;
        Order = type.GetCustomAttribute<OrderAttribute>(inherit: true)?.Order ?? 0;
        foreach (var hook in Enum.GetValues<Hooks>())
            if (Overrides(hook.ToString())) hooks |= hook;
    }

    public static Kind Of(Type type) => known.GetOrAdd(type, static t => new Kind(t));

    /// <summary>Has the class compiled, so that nobody waits for that when the first of its kind wakes.</summary>
    public void MakeReady()
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        if (Interlocked.Exchange(ref isReady, true)) return;
        // Routines and small functions are classes within the class.
        foreach (var part in type.GetNestedTypes(own).Prepend(type))
            foreach (var method in part.GetMethods(own).Concat<MethodBase>(part.GetConstructors(own)))
                if (!method.IsAbstract && !method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);
        if (type.BaseType is { ContainsGenericParameters: false } above && above.IsSubclassOf(typeof(Component))) Of(above).MakeReady();
    }

    /// <summary>Whether it overrides any of these.</summary>
    public bool Has(Hooks any) => (hooks & any) != 0;

    /// <summary>Whether the class has its own version of a method that <see cref="Component"/> offers. Ask once and keep the answer.</summary>
    public bool Overrides(string hook)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var offered = typeof(Component).GetMethod(hook, all)!;
        var own = type.GetMethod(hook, all, [.. offered.GetParameters().Select(p => p.ParameterType)]);
        return own != null && own.GetBaseDefinition() == offered && own.DeclaringType != typeof(Component);
    }
}
