using System.Reflection;
using static Quillamar.AssetValidation.Attributes.AttributeValidationUtilities;

namespace Mabbo;

// What a tool should know about the public fields and methods of components. The running game reads none of it.

public abstract class QuillamarAttribute : Attribute;

/// <summary>A method that a tool offers as a button.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ButtonAttribute(string label) : QuillamarAttribute
{
    public string Label { get; } = label;
}

/// <summary>A rule for the value of a field. After a failed check <see cref="ErrorMessage"/> tells why.</summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class QuillamarValidationAttribute : QuillamarAttribute
{
    public virtual string ErrorMessage { get; private set; } = "";

    public abstract bool Validate(FieldInfo field, Component owner);

    /// <summary>What the rules of a component's fields complain about.</summary>
    public static IEnumerable<string> Broken(Component owner) =>
        from field in SetFields.Of(owner.GetType())
        from rule in field.Info.GetCustomAttributes<QuillamarValidationAttribute>()
        where !rule.Validate(field.Info, owner)
        select rule.ErrorMessage;

    protected bool Fail(FieldInfo field, Component owner, string rule) => Fail($"Property: {field.Name}\non {nameof(Transform)}: {owner.Name}\n{rule}");

    protected bool Fail(string message)
    {
        ErrorMessage = message;
        return false;
    }
}

/// <summary>A list of at least so many items, none of them empty.</summary>
public class ContainsAtLeastAttribute(int minimumItemCount) : QuillamarValidationAttribute
{
    public override bool Validate(FieldInfo field, Component owner)
    {
        string tooFew = $"Must contain AT LEAST ({minimumItemCount}) item(s)";
        if (field.GetValue(owner) is not IEnumerable items)
            return Fail(field, owner, typeof(IEnumerable).IsAssignableFrom(field.FieldType) ? tooFew
                : "Must be Array, List, or String to use attribute properly");
        int count = 0;
        foreach (object? item in items)
        {
            if (IsNullWithEngineCheck(item)) return Fail(field, owner, "cannot contain NULL");
            count++;
        }
        return count >= minimumItemCount || Fail(field, owner, tooFew);
    }
}

public sealed class NotEmptyAttribute() : ContainsAtLeastAttribute(1);

public sealed class NotNullAttribute : QuillamarValidationAttribute
{
    public override bool Validate(FieldInfo field, Component owner) =>
        !IsNullWithEngineCheck(field.GetValue(owner)) || Fail(field, owner, "cannot be NULL");
}

/// <summary>Something that plays a certain part. Another component of the right thing is put right.</summary>
public sealed class IsInterfaceAttribute(Type expectedType) : QuillamarValidationAttribute
{
    public bool AllowNull { get; set; } = true;

    public override bool Validate(FieldInfo field, Component owner)
    {
        object? value = field.GetValue(owner);
        if (IsNullWithEngineCheck(value)) return AllowNull || Fail(field, owner, "cannot be NULL");
        if (expectedType.IsInstanceOfType(value)) return true;
        var other = (value as Component)?.Transform.Components.FirstOrDefault(expectedType.IsInstanceOfType);
        if (!field.FieldType.IsInstanceOfType(other)) return Fail(field, owner, $"Must be of TYPE ({expectedType.Name})");
        field.SetValue(owner, other);
        return true;
    }
}

public sealed class IsInterfaceListAttribute(Type expectedType) : QuillamarValidationAttribute
{
    public bool AllowNull { get; set; } = true;

    public override bool Validate(FieldInfo field, Component owner) => field.GetValue(owner) switch
    {
        null => AllowNull || Fail(field, owner, "cannot be NULL"),
        IList items and not Array => items.Cast<object?>().All(item => IsNullWithEngineCheck(item) || expectedType.IsInstanceOfType(item))
            || Fail($"All elements in the list must implement {expectedType.Name}"),
        _ => Fail(field, owner, $"Must be a List<{expectedType.Name}>"),
    };
}

/// <summary>The field takes one of a table's sound ids.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AudioIdAttribute(Type audioClass) : Attribute
{
    public Type AudioClass { get; } = audioClass;
}

/// <summary>The field takes a colour of the palette.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MabboColorAttribute(string executeMethod = "") : Attribute
{
    public string ExecuteMethod { get; } = executeMethod;
}

/// <summary>Who changes the field calls this method.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ExecuteOnChangedAttribute(string method = "") : Attribute
{
    public string Method { get; } = method;
    public bool IsDirty { get; set; }
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class MinMaxRangeAttribute : Attribute
{
    public MinMaxRangeAttribute(float minValue, float maxValue)
    {
        if (minValue >= maxValue) throw new ArgumentOutOfRangeException(nameof(minValue), "[MinMaxRange] MaxValue cannot be less than or equal to MinValue");
        (MinValue, MaxValue) = (minValue, maxValue);
    }

    public float MinValue { get; }
    public float MaxValue { get; }
}

/// <summary>The field only matters while another one has this value.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SerializeIfAttribute(string conditionField, bool expectedValue) : Attribute
{
    public string ConditionField { get; } = conditionField;
    public bool ExpectedValue { get; } = expectedValue;
}
