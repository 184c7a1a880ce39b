using System.Globalization;

namespace Quillamar.Localisation;

/// <summary>A language with its region, named like "en-US". The game carries no further culture data.</summary>
public sealed record Culture(string Name);

public interface ICultureProvider
{
    Culture CurrentCulture { get; }
}

/// <summary>What the device says.</summary>
public sealed class AndroidCultureProvider : ICultureProvider
{
    public Culture CurrentCulture => new(Machine.Languages.FirstOrDefault() ?? "en-US");
}

public sealed class ProcessCultureProvider : ICultureProvider
{
    public Culture CurrentCulture => new(CultureInfo.CurrentCulture.Name);
}

public static class CultureProviderFactory
{
    public static ICultureProvider Construct() => new AndroidCultureProvider();
}
