namespace Mabbo.Bench;

/// <summary>One thing that the workbench can do. Its name is that of its class in small letters; it is found by its type.</summary>
public abstract class Command
{
    public string Name => string.Concat(GetType().Name.Select((c, i) => char.IsUpper(c) ? (i > 0 ? "-" : "") + char.ToLowerInvariant(c) : $"{c}"));

    /// <summary>One line for the list of commands: what it is for and what it takes.</summary>
    public abstract string About { get; }

    /// <summary>Returns the program's exit code: 0 if all is well.</summary>
    public abstract int Run(string[] arguments);
}
