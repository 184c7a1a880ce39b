using System.Reflection;

namespace Quillamar.DebugWindow.Models;

/// <summary>Which members are listed.</summary>
public static class MemberBindingFlags
{
    public const BindingFlags InstanceBindingFlags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    public const BindingFlags StaticBindingFlags = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
    public const BindingFlags AllBindingFlags = InstanceBindingFlags | StaticBindingFlags;
}

public static class MemberDescriptorUtilities
{
    public static string GetUserFacingName(this IMemberDescriptor descriptor) =>
        descriptor.TryGetModifier<ICustomName>(out var custom) ? custom.Name : ParseUtilities.PretifyCamelCase(descriptor.Name);

    /// <summary>Says in the log why not.</summary>
    public static bool CanSetWith(this Type targetType, object? value)
    {
        if (value == null)
        {
            if (!targetType.IsValueType || Nullable.GetUnderlyingType(targetType) != null) return true;
            Log.Error($"Cannot set value type {targetType.Name} to null.");
            return false;
        }
        if (targetType.IsInstanceOfType(value)) return true;
        Log.Error($"Cannot convert from {value.GetType().Name} to {targetType.Name}");
        return false;
    }

    /// <summary>Those that carry a marker; if they carry several, the last one counts.</summary>
    public static IEnumerable<IMemberDescriptor> GetDebugMemberDescriptors(Type type, BindingFlags flags)
    {
        foreach (var member in type.GetMembers(flags))
        {
            IDebugInfo? info = null;
            var modifiers = new List<IDebugModifier>();
            foreach (object attribute in member.GetCustomAttributes(inherit: true))
            {
                if (attribute is IDebugInfo marker) info = marker;
                else if (attribute is IDebugModifier modifier) modifiers.Add(modifier);
            }
            if (info != null && (CreateMethodDescriptor(member, info, modifiers) ?? CreateValueDescriptor(member, info, modifiers)) is { } descriptor)
                yield return descriptor;
        }
    }

    /// <summary>All that an object has, marked or not.</summary>
    public static IEnumerable<IMemberDescriptor> GetMembersDynamic(Type type, BindingFlags flags, IDebugInfo dynamicDebugInfoInstance)
    {
        foreach (var member in type.GetMembers(flags))
        {
            if (member.IsDefined(typeof(ObsoleteAttribute))
                || member is MethodBase { IsSpecialName: true } or PropertyInfo { IsSpecialName: true } or FieldInfo { IsSpecialName: true }) continue;
            IDebugModifier[] modifiers = [.. member.GetCustomAttributes(inherit: true)
                .OfType<IDebugModifier>(), ParseUtilities.SuppressUnhandledTypeWarningModifier];
            if ((CreateMethodDescriptor(member, dynamicDebugInfoInstance, modifiers)
                ?? CreateValueDescriptor(member, dynamicDebugInfoInstance, modifiers)) is { } descriptor) yield return descriptor;
        }
    }

    public static IMemberDescriptor? CreateMethodDescriptor(MemberInfo member, IDebugInfo? info, IReadOnlyList<IDebugModifier>? modifiers) =>
        member is MethodInfo { ContainsGenericParameters: false } method ? new MethodDescriptor(info, modifiers, method) : null;

    public static IMemberDescriptor? CreateValueDescriptor(MemberInfo member, IDebugInfo? info, IReadOnlyList<IDebugModifier>? modifiers) => member switch
    {
        // What is asked for by an index has no single value.
        PropertyInfo property when property.GetIndexParameters().Length == 0 => new PropertyDescriptor(info, modifiers, property),
        FieldInfo field => new FieldDescriptor(info, modifiers, field),
        _ => null,
    };
}
