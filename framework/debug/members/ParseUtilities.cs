using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Quillamar.DebugWindow.Models;

namespace Quillamar.DebugWindow;

/// <summary>Between what code calls things and what people read and type.</summary>
public static partial class ParseUtilities
{
    private static readonly (Type Type, Func<string, ParseResult> Parse)[] TypeParsers =
    [
        (typeof(string), text => new(true, text)),
        (typeof(bool), text => new(bool.TryParse(text, out bool value), value)),
        (typeof(int), text => new(int.TryParse(text, NumberStyles.Integer, null, out int value), value)),
        (typeof(long), text => new(long.TryParse(text, NumberStyles.Integer, null, out long value), value)),
        (typeof(float), text => new(float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, null, out float value), value)),
        (typeof(double), text => new(double.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, null, out double value), value)),
    ];

    private readonly record struct ParseResult(bool WasSuccess, object Value);

    public sealed class SuppressUnhandledTypeModifier : ISuppressUnhandledTypeWarningModifier;

    public static readonly SuppressUnhandledTypeModifier SuppressUnhandledTypeWarningModifier = new();

    /// <summary>"beatsPerBar" becomes "Beats Per Bar"; capitals in a row stay together.</summary>
    public static string PretifyCamelCase(string codeName) => WordStart().Replace(char.ToUpperInvariant(codeName[0]) + codeName[1..], " $1").Trim();

    [GeneratedRegex("(?<!^)([A-Z][a-z]|(?<=[a-z])[A-Z])")]
    private static partial Regex WordStart();

    /// <summary>On a failure the value is the type's zero; types that nobody can type have none.</summary>
    public static bool TryParseType(string data, Type type, out object? value)
    {
        foreach (var (known, parse) in TypeParsers)
        {
            if (known != type) continue;
            (bool wasSuccess, value) = parse(data);
            return wasSuccess;
        }
        value = null;
        return false;
    }

    public static bool TryParseNumericAsFloat(object? numberObject, out float parseResult)
    {
        (bool isNumber, parseResult) = numberObject switch
        {
            float f => (true, f),
            double d => (true, (float)d),
            int i => (true, i),
            long l => (true, (float)l),
            _ => (false, float.NaN),
        };
        return isNumber;
    }

    /// <summary>Whole numbers lose what stands behind the point.</summary>
    public static bool TryParseFloatAsNumeric(float parseInput, Type numericType, out object? numericValue)
    {
        numericValue = numericType == typeof(float) ? parseInput
            : numericType == typeof(double) ? (double)parseInput
            : numericType == typeof(int) ? (int)parseInput
            : numericType == typeof(long) ? (object)(long)parseInput
            : null;
        return numericValue != null;
    }

    public static object? GetDefaultOrNull(ParameterInfo parameter) => parameter.HasDefaultValue ? parameter.DefaultValue : null;
}
