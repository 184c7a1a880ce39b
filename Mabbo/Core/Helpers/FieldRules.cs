using System.Reflection;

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
    public abstract string ErrorMessage { get; }

    public abstract bool Validate(FieldInfo field, Component owner);

    protected static bool IsEmpty([NotNullWhen(false)] object? value) => value is IPart part ? !part.Exists() : value == null;

    protected static string Tell(FieldInfo field, Component owner, string rule) => $"Property: {field.Name}\non {nameof(Transform)}: {owner.Name}\n{rule}";
}

/// <summary>A list of at least so many items, none of them empty.</summary>
public class ContainsAtLeastAttribute(int minimumItemCount) : QuillamarValidationAttribute
{
    private string error = "";

    public override string ErrorMessage => error;

    public override bool Validate(FieldInfo field, Component owner)
    {
        if (field.GetValue(owner) is not IEnumerable items)
        {
            bool isList = typeof(IEnumerable).IsAssignableFrom(field.FieldType);
            error = Tell(field, owner, isList ? TooFew : "Must be Array, List, or String to use attribute properly");
            return false;
        }
        int count = 0;
        foreach (object? item in items)
        {
            if (IsEmpty(item))
            {
                error = Tell(field, owner, "cannot contain NULL");
                return false;
            }
            count++;
        }
        error = Tell(field, owner, TooFew);
        return count >= minimumItemCount;
    }

    private string TooFew => $"Must contain AT LEAST ({minimumItemCount}) item(s)";
}

public sealed class NotEmptyAttribute() : ContainsAtLeastAttribute(1);

public sealed class NotNullAttribute : QuillamarValidationAttribute
{
    private string error = "";

    public override string ErrorMessage => error;

    public override bool Validate(FieldInfo field, Component owner)
    {
        error = Tell(field, owner, "cannot be NULL");
        return !IsEmpty(field.GetValue(owner));
    }
}

/// <summary>Something that plays a certain part. Another component of the right thing is put right.</summary>
public sealed class IsInterfaceAttribute(Type expectedType) : QuillamarValidationAttribute
{
    private string error = "";

    public bool AllowNull { get; set; } = true;
    public override string ErrorMessage => error;

    public override bool Validate(FieldInfo field, Component owner)
    {
        object? value = field.GetValue(owner);
        if (IsEmpty(value))
        {
            error = Tell(field, owner, "cannot be NULL");
            return AllowNull;
        }
        if (expectedType.IsInstanceOfType(value)) return true;
        if (value is Component component && component.Transform.Components.FirstOrDefault(expectedType.IsInstanceOfType) is { } other
            && field.FieldType.IsInstanceOfType(other))
        {
            field.SetValue(owner, other);
            return true;
        }
        error = Tell(field, owner, $"Must be of TYPE ({expectedType.Name})");
        return false;
    }
}

public sealed class IsInterfaceListAttribute(Type expectedType) : QuillamarValidationAttribute
{
    private string error = "";

    public bool AllowNull { get; set; } = true;
    public override string ErrorMessage => error;

    public override bool Validate(FieldInfo field, Component owner)
    {
        object? value = field.GetValue(owner);
        if (value == null)
        {
            error = Tell(field, owner, "cannot be NULL");
            return AllowNull;
        }
        if (value is not IList items || value is Array)
        {
            error = Tell(field, owner, $"Must be a List<{expectedType.Name}>");
            return false;
        }
        error = $"All elements in the list must implement {expectedType.Name}";
        return items.Cast<object?>().All(item => IsEmpty(item) || expectedType.IsInstanceOfType(item));
    }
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
