using System.Collections.Concurrent;
using System.Reflection;

namespace Diorama;

/// <summary>A public field of a component, which the set fills. One marked with a question mark may stay empty.</summary>
public sealed record SetField(FieldInfo Info, bool MayStayEmpty)
{
    public string Name => Info.Name;

    /// <summary>What has been destroyed counts as empty.</summary>
    public bool IsEmpty(object owner) => Info.GetValue(owner) switch
    {
        null => true,
        IPart part => !part.Exists(),
        _ => false,
    };
}

public static class SetFields
{
    private static readonly ConcurrentDictionary<Type, SetField[]> known = new();

    /// <summary>A class's own fields first, then those of the classes it is built on.</summary>
    public static IReadOnlyList<SetField> Of(Type type) => known.GetOrAdd(type, static t =>
    {
        var nullability = new NullabilityInfoContext();
        var fields = new List<SetField>();
        for (Type? level = t; level != null && level != typeof(Component) && level != typeof(object); level = level.BaseType)
            foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
                fields.Add(new(field, field.FieldType.IsValueType || nullability.Create(field).ReadState != NullabilityState.NotNull));
        return [.. fields];
    });

    /// <summary>The names of those that the set has forgotten.</summary>
    public static IEnumerable<string> LeftEmpty(object owner) =>
        Of(owner.GetType()).Where(field => !field.MayStayEmpty && field.IsEmpty(owner)).Select(field => field.Name);
}
