using System.Reflection;
using Quillamar.AssetValidation.Attributes;

namespace Quillamar.AssetValidation;

public static class Utilities
{
    /// <summary>
    /// Checks the public fields of an object: each follows its rules; one without rules must be filled, unless it is marked with a question mark.
    /// </summary>
    public static bool AreSerializedFieldsValid(IValidatable validatable, out string[] errorMessages)
    {
        var errors = new List<string>();
        foreach (var field in SetFields.Of(validatable.GetType()))
        {
            ValidationBaseAttribute[] rules = [.. field.Info.GetCustomAttributes<ValidationBaseAttribute>()];
            foreach (var rule in rules)
                if (!rule.ExecuteValidationStrategy(validatable, field.Info, out string error)) errors.Add($"{field.Name}: {error}");
            if (rules.Length == 0 && !field.MayStayEmpty && !RequiredAttribute.IsFieldValid(validatable, field.Info, out string missing))
                errors.Add($"{field.Name}: {missing}");
        }
        errorMessages = [.. errors];
        return errors.Count == 0;
    }

    /// <summary>Looks at everything in the scene that can say whether it is valid, also at what is switched off.</summary>
    public static bool IsActiveSceneValid(List<Component>? invalidComponents = null, bool shouldLogErrors = false)
    {
        invalidComponents?.Clear();
        bool isValid = true;
        foreach (var part in Scene.Main.FindAll<Component>(withInactive: true))
        {
            if (part is not IValidatable validatable || validatable.IsValid(out string[] errors)) continue;
            isValid = false;
            invalidComponents?.Add(part);
            if (shouldLogErrors) Log.Error(FormatErrorMessage(part, errors), about: part);
        }
        return isValid;
    }

    public static string FormatErrorMessage(Component validatableObject, IReadOnlyList<string> errors) => errors.Count == 0 ? "" :
        $"<b>{validatableObject.Name}:{validatableObject.GetType().Name}</b> has {errors.Count} error(s):\n"
        + string.Concat(errors.Select(error => error + "\n"));
}
