using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Diorama;

/// <summary>The projects that lie beside the program and are made for this engine, playsets among them.</summary>
public static class Projects
{
    /// <summary>In the order of their names. Asking loads them: play itself asks only for the one that it needs.</summary>
    public static IEnumerable<Assembly> All =>
        Directory.EnumerateFiles(AppContext.BaseDirectory, "*.dll").Order().Where(IsOurs).Select(file => Assembly.Load(Path.GetFileNameWithoutExtension(file)));

    /// <summary>One of each class of a kind, whichever project it is in.</summary>
    public static IEnumerable<T> FindAll<T>() where T : class =>
        All.SelectMany(project => project.GetTypes()).Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract)
        .Select(type => (T)Activator.CreateInstance(type)!);

    private static bool IsOurs(string file)
    {
        using var reader = new PEReader(File.OpenRead(file));
        if (!reader.HasMetadata) return false; // a native library
        var content = reader.GetMetadataReader();
        return content.AssemblyReferences.Any(other => content.StringComparer.Equals(content.GetAssemblyReference(other).Name, "Diorama"));
    }
}
