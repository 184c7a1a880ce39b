/*
 * Rules that stand as attributes on fields and are checked by reflection.
 * ExecuteValidationStrategy is the way in: it compares the declared type of the field with
 * TargetBaseType and only then hands over to the rule's own OnExecuteValidationStrategy. A rule
 * answers true with an empty error, or false with a message. Numeric rules share one more layer,
 * which picks the check for int or float.
 */
using System.Reflection;

namespace Quillamar.AssetValidation.Attributes;

/// <summary>A rule for the value of a field that a set fills.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public abstract class ValidationBaseAttribute : Attribute
{
    /// <summary>Only fields of this type can follow the rule.</summary>
    public abstract Type TargetBaseType { get; }

    protected abstract bool OnExecuteValidationStrategy(IValidatable validatable, FieldInfo field, out string error);

    public bool ExecuteValidationStrategy(IValidatable validatable, FieldInfo field, out string error)
    {
        // The declared type decides, before the value is read: a rule for int on a float field
        // fails with a message.
        if (TargetBaseType.IsAssignableFrom(field.FieldType)) return OnExecuteValidationStrategy(validatable, field, out error);
        error = $"Validation strategy for type {TargetBaseType.Name} cannot be applied to {field.FieldType.Name}";
        return false;
    }

    public static bool TryGetValue<T>(FieldInfo field, object source, [NotNullWhen(true)] out T? value) where T : class
    {
        // A value that is not a T becomes null in the cast, and so counts as missing like a
        // destroyed part.
        value = field.GetValue(source) as T;
        return !AttributeValidationUtilities.IsNullWithEngineCheck(value);
    }
}

public static class AttributeValidationUtilities
{
    /// <summary>What has been destroyed counts as missing.</summary>
    public static bool IsNullWithEngineCheck([NotNullWhen(false)] object? value) => value is IPart part ? !part.Exists() : value == null;
}

/// <summary>Must not stay empty.</summary>
public sealed class RequiredAttribute : ValidationBaseAttribute
{
    public override Type TargetBaseType => typeof(object);

    protected override bool OnExecuteValidationStrategy(IValidatable validatable, FieldInfo field, out string error) =>
        IsFieldValid(validatable, field, out error);

    public static bool IsFieldValid(IValidatable validatable, FieldInfo field, out string error)
    {
        // Asked for as object, a number is boxed and not null, so 0 passes, and so does an empty
        // text. What fails is null or a destroyed part.
        bool isValid = TryGetValue<object>(field, validatable, out _);
        error = isValid ? "" : "Field not assigned";
        return isValid;
    }
}

/// <summary>What is in it can also play another part.</summary>
public sealed class ImplementsAttribute(Type interfaceType) : ValidationBaseAttribute
{
    public override Type TargetBaseType => typeof(IPart);

    protected override bool OnExecuteValidationStrategy(IValidatable validatable, FieldInfo field, out string error)
    {
        error = "";
        // An empty field passes, so one that must also be filled needs RequiredAttribute beside
        // this rule. The value itself is tested: a field of a base type passes if the part in it
        // has the interface.
        if (!interfaceType.IsInterface) error = $"{interfaceType.FullName} is not an interface";
        else if (TryGetValue<object>(field, validatable, out var value) && !interfaceType.IsInstanceOfType(value))
            error = $"{field.FieldType.FullName} does not implement interface {interfaceType.FullName}";
        return error == "";
    }
}

public abstract class NumericValidationBaseAttribute(Type numericType) : ValidationBaseAttribute
{
    public override Type TargetBaseType { get; } = numericType;

    protected abstract string ErrorMessageFormat { get; }
    protected abstract bool IsValidInt(int value);
    protected abstract bool IsValidFloat(float floatValue);

    protected override bool OnExecuteValidationStrategy(IValidatable validatable, FieldInfo field, out string error)
    {
        object? value = field.GetValue(validatable);
        // A rule made for long gets past the type test on a long field, but matches neither case
        // here. It becomes null and is reported as not supported.
        bool? isValid = value switch
        {
            int number when TargetBaseType == typeof(int) => IsValidInt(number),
            float number when TargetBaseType == typeof(float) => IsValidFloat(number),
            _ => null,
        };
        error = isValid switch
        {
            null => $"Chosen type {TargetBaseType.Name} is not supported by {GetType().Name}",
            false => string.Format(ErrorMessageFormat, value),
            true => "",
        };
        return isValid == true;
    }
}

public sealed class GreaterThanZeroAttribute(Type numericType) : NumericValidationBaseAttribute(numericType)
{
    protected override string ErrorMessageFormat => "{0} is not greater than zero";
    protected override bool IsValidInt(int value) => value > 0;
    /// <summary>
    /// NaN fails as 0 does, because no comparison with it is true.
    /// </summary>
    protected override bool IsValidFloat(float floatValue) => floatValue > 0;
}
