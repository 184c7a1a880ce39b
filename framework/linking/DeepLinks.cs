using Quillamar.AgeGate;
using Quillamar.AppStore;

namespace Quillamar.Linking;

/// <summary>What a link says after its command: a base, and values by their keys.</summary>
public sealed class DeepLinksParameters : Dictionary<string, string>
{
    /// <summary>The whole link.</summary>
    public string URL = "";
    public string Command = "";
    public string Base = "";
}

/// <summary>Something that the game can be asked for from outside: "mabbo://command/base?key=value".</summary>
public abstract class DeepLink
{
    protected DeepLinksParameters _params = [];

    /// <summary>Called once when the link has been read.</summary>
    public virtual void Initialize() { }

    public abstract void Execute();

    public void SetParameters(DeepLinksParameters parameters) => _params = parameters;

    /// <summary>Links come from anywhere: whatever leads out of the game is for grown-ups.</summary>
    protected static void BehindGate(Action open) => ServiceContainer.GetService<IAgeGateService>()?.ShowAgeGate(result =>
    {
        if (string.Equals(result, "success", StringComparison.OrdinalIgnoreCase)) open();
    });
}

public sealed class InvalidDeepLink : DeepLink
{
    public override void Execute() => Log.Error("Invalid Deep Link - check logs for more details");
}

/// <summary>Opens the page of one of our apps in the store.</summary>
public sealed class DeepLinkAppstore : DeepLink
{
    public override void Execute()
    {
        Log.Info("DeepLinkAppstore: DeepLinkAppstore Execute()");
        BehindGate(() => ServiceContainer.GetService<IAppStoreHandler>()?.OnOpenAppInStore(_params.Base, forceOverrideController: true));
    }
}

/// <summary>Opens a web page.</summary>
public sealed class DeepLinkOpenUrl : DeepLink
{
    public override void Execute()
    {
        Log.Info("DeepLinkOpenUrl: DeepLinkOpenUrl Execute()");
        BehindGate(() => WebLinks.Open(Uri.UnescapeDataString(_params.Base)));
    }
}
