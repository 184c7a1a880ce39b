/*
 * Turns the text of a link into a DeepLink object that is ready to run. Parse cuts out the
 * command, looks up its factory in the registry, fills the parameters and initialises the new
 * link; Execute is left to the caller. An unknown command gives an InvalidDeepLink instead of
 * null, so callers need no check.
 */
namespace Quillamar.Linking;

public interface IDeepLinkSystem
{
    /// <summary>False if the command is known already.</summary>
    bool RegisterDeepLinkActivator(string key, Func<DeepLink> factory);
    /// <summary>False if there is no such command.</summary>
    bool ReplaceDeepLinkActivator(string key, Func<DeepLink> factory);
    DeepLink Parse(string deepLink);
}

/// <summary>Knows the commands that links can give.</summary>
public sealed class DeepLinkSystem : Singleton<DeepLinkSystem>, IDeepLinkSystem
{
    private static readonly char[] _paramSeperators = ['?', '&', '='];

    /// <summary>
    /// Keys are compared with their case, so "ShowProduct" is not found.
    /// </summary>
    private readonly Dictionary<string, Func<DeepLink>> FactoryRegistry =
        new() { ["showproduct"] = () => new DeepLinkAppstore(), ["opengatedurl"] = () => new DeepLinkOpenUrl() };

    public bool RegisterDeepLinkActivator(string key, Func<DeepLink> factory)
    {
        if (FactoryRegistry.TryAdd(key, factory)) return true;
        Log.Error($"Key: [{key}] already exists!");
        return false;
    }

    public bool ReplaceDeepLinkActivator(string key, Func<DeepLink> factory)
    {
        if (!FactoryRegistry.ContainsKey(key))
        {
            Log.Error($"Cannot Remove key[{key}] as it does not exist!");
            return false;
        }
        FactoryRegistry[key] = factory;
        return true;
    }

    public DeepLink Parse(string deepLink)
    {
        Log.Info("Parsing DeepLink format : " + deepLink);
        // Starts after "//", or after the first character if there is none: "//showproduct/12" and
        // "/showproduct/12" both give "showproduct" and "12". Min keeps an empty link from running
        // past its end.
        string[] segments = deepLink[Math.Min(deepLink.Length, deepLink.IndexOf("//", StringComparison.Ordinal) is >= 0 and var at ? at + 2 : 1)..].Split('/');
        if (!FactoryRegistry.TryGetValue(segments[0], out var factory))
        {
            Log.Error("Unrecognized DeepLink Command! : " + deepLink);
            return new InvalidDeepLink();
        }
        var parameters = new DeepLinksParameters { URL = deepLink, Command = segments[0] };
        if (segments.Length > 1)
        {
            // "12?a=b&c=d" becomes 12, a, b, c, d: the base, then pairs. A last key without a
            // value is dropped. Segments after this one are not read, so a slash within the base
            // must come escaped.
            string[] parts = segments[1].Contains('?') ? segments[1].Split(_paramSeperators) : [segments[1]];
            parameters.Base = parts[0];
            // Of a key that comes twice the last value counts.
            for (int i = 1; i + 1 < parts.Length; i += 2)
            {
                Log.Info($"Adding Parameter: key[{parts[i]}] value[{parts[i + 1]}]");
                parameters[parts[i]] = parts[i + 1];
            }
        }
        // Initialize comes after SetParameters so that a link can read its parameters there.
        var link = factory();
        link.SetParameters(parameters);
        link.Initialize();
        return link;
    }
}

public static class DeepLinkSystemFactory
{
    public static void ConstructService(string objectName) => ServiceContainer.AddService<IDeepLinkSystem>(DeepLinkSystem.Instance);
}
