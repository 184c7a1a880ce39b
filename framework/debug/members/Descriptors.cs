/*
 * Wraps reflection so that fields, properties and methods of different classes can be read,
 * written and called in one way. A descriptor knows a member but no object; a member instance
 * pairs it with its owner, or with null for a static one. Calls go from the instance through the
 * extension methods to the descriptor, which looks for a missing owner or accessor before it uses
 * reflection. When one is missing, that is logged, and a read gives null.
 */
using System.Reflection;

namespace Quillamar.DebugWindow.Models;

/// <summary>A member of a class, whoever owns it.</summary>
public interface IMemberDescriptor : IHasDebugModifiers
{
    string Name { get; }
    IDebugInfo? DebugInfo { get; }
    bool IsStatic { get; }
}

/// <summary>A field or a property. What cannot be read or written is said in the log, and changes nothing.</summary>
public interface IFieldDescriptor : IMemberDescriptor
{
    Type ValueType { get; }
    bool IsReadOnly { get; }
    object? GetValue(object? instance);
    /// <summary>
    /// The value comes first and the owner second, the reverse of FieldInfo.SetValue. Both are
    /// objects, so swapped arguments still compile.
    /// </summary>
    void SetValue(object? value, object? instance);
}

public interface IMethodDescriptor : IMemberDescriptor
{
    void Invoke(object?[]? parameters, object? instance);
    ParameterInfo[] GetParameters();
}

public abstract class MemberDescriptor(IDebugInfo? debugInfo, IReadOnlyList<IDebugModifier>? modifiers, MemberInfo member, bool isStatic) : IMemberDescriptor
{
    protected MemberInfo MemberInfo => member;

    public virtual string Name => member.Name;
    public virtual IDebugInfo? DebugInfo => debugInfo;
    public virtual bool IsStatic => isStatic;
    /// <summary>
    /// A missing list becomes an empty one, so HasModifier and TryGetModifier can search it without
    /// a check.
    /// </summary>
    public virtual IReadOnlyList<IDebugModifier> Modifiers { get; } = modifiers ?? [];

    /// <summary>Whether there is an object for what belongs to one.</summary>
    protected bool HasOwner(object? instance, string deed)
    {
        // Static members pass even with null, which reflection accepts for them. For others the
        // deed completes the message, as in: Attempted to get non-static field Speed without an
        // object instance.
        if (instance != null || IsStatic) return true;
        Log.Error($"Attempted to {deed} {Name} without an object instance");
        return false;
    }
}

public sealed class FieldDescriptor(IDebugInfo? debugInfo, IReadOnlyList<IDebugModifier>? modifiers, FieldInfo info)
    : MemberDescriptor(debugInfo, modifiers, info, info.IsStatic), IFieldDescriptor
{
    public Type ValueType => info.FieldType;
    public bool IsReadOnly => false;

    public object? GetValue(object? instance) => HasOwner(instance, "get non-static field") ? info.GetValue(instance) : null;

    public void SetValue(object? value, object? instance)
    {
        // A value that CanSetWith turns down is not stored; reflection throws on one of the wrong
        // type.
        if (HasOwner(instance, "set non-static field") && ValueType.CanSetWith(value)) info.SetValue(instance, value);
    }
}

/// <summary>
/// PropertyInfo has no IsStatic of its own, so an accessor is asked: the getter, or the setter
/// where the property can only be written.
/// </summary>
public sealed class PropertyDescriptor(IDebugInfo? debugInfo, IReadOnlyList<IDebugModifier>? modifiers, PropertyInfo property)
    : MemberDescriptor(debugInfo, modifiers, property, (property.GetMethod ?? property.SetMethod)!.IsStatic), IFieldDescriptor
{
    public Type ValueType => property.PropertyType;
    public bool IsReadOnly => !property.CanWrite;

    public object? GetValue(object? instance)
    {
        // Null can mean the stored value, a missing owner or a missing getter; only the log tells
        // them apart.
        if (property.CanRead) return HasOwner(instance, "get non-static property") ? property.GetValue(instance) : null;
        Log.Error($"Attempted to set read non-readable property {Name}");
        return null;
    }

    public void SetValue(object? value, object? instance)
    {
        // Comes first because reflection throws when there is no setter.
        if (IsReadOnly) Log.Error($"Attempted to set read only property {Name}");
        else if (HasOwner(instance, "set non-static property") && ValueType.CanSetWith(value)) property.SetValue(instance, value);
    }
}

public sealed class MethodDescriptor(IDebugInfo? debugInfo, IReadOnlyList<IDebugModifier>? modifiers, MethodInfo method)
    : MemberDescriptor(debugInfo, modifiers, method, method.IsStatic), IMethodDescriptor
{
    public ParameterInfo[] GetParameters() => method.GetParameters();

    public void Invoke(object?[]? parameters, object? instance)
    {
        if (!HasOwner(instance, "Invoke non-static method")) return;
        // The result is logged, not returned: a method giving 3 leaves a line like Shop.Refill()
        // [3], and a void or null result leaves none. Null parameters stand for no arguments. A
        // wrong count, or an exception inside the method, is not caught here.
        if (method.Invoke(instance, parameters ?? []) is { } result) Log.Info($"{method.DeclaringType?.FullName}.{Name}() [{result}]");
    }
}

/// <summary>A member of somebody.</summary>
public interface IMemberInstance
{
    IMemberDescriptor MemberDescriptor { get; }
    /// <summary>Null for what belongs to the class.</summary>
    object? Instance { get; }
}

public interface IFieldInstance : IMemberInstance
{
    IFieldDescriptor FieldDescriptor { get; }
}

public interface IMethodInstance : IMemberInstance
{
    IMethodDescriptor MethodDescriptor { get; }
}

/// <summary>
/// Two of these are equal when their descriptors and owners are, as for any record.
/// MemberDescriptor is taken from FieldDescriptor, so the two cannot differ.
/// </summary>
public sealed record FieldInstance(IFieldDescriptor FieldDescriptor, object? Instance) : IFieldInstance
{
    public IMemberDescriptor MemberDescriptor => FieldDescriptor;
}

public sealed record MethodInstance(IMethodDescriptor MethodDescriptor, object? Instance) : IMethodInstance
{
    public IMemberDescriptor MemberDescriptor => MethodDescriptor;
}

public static class MemberInstanceUtilities
{
    /// <summary>
    /// Gives null for a null descriptor, or for one that is neither method nor field, so check the
    /// result.
    /// </summary>
    public static IMemberInstance? Create(IMemberDescriptor descriptor, object? instance) => descriptor switch
    {
        IMethodDescriptor method => new MethodInstance(method, instance),
        IFieldDescriptor field => new FieldInstance(field, instance),
        _ => null,
    };

    /// <summary>
    /// These three pass the stored owner along, so callers cannot pair a member with the wrong
    /// object.
    /// </summary>
    public static void Invoke(this IMethodInstance method, object?[]? parameters) => method.MethodDescriptor.Invoke(parameters, method.Instance);
    public static object? GetValue(this IFieldInstance field) => field.FieldDescriptor.GetValue(field.Instance);
    public static void SetValue(this IFieldInstance field, object? value) => field.FieldDescriptor.SetValue(value, field.Instance);
}
