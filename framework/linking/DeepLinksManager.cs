namespace Quillamar.Linking;

/// <summary>Follows the link with which the game was started, as soon as it can be answered.</summary>
public sealed class DeepLinksManager : Component
{
    /// <summary>While the game still opens, a gate would cover the splash and hear no key.</summary>
    public static Func<bool> CanFollow { get; set; } = () => true;

    private string deeplinkURL = "[none]";

    protected override void Awake()
    {
        Game.OnClosing += () => CanFollow = () => true;
        if (Game.Current.Options.Link is { Length: > 0 } link) StartRoutine(Follow(link));
    }

    public void onDeepLinkActivated(string url)
    {
        Log.Info("DeepLinksManager onDeepLinkActivated: DeepLink url " + url);
        deeplinkURL = url;
        ServiceContainer.GetService<IDeepLinkSystem>()?.Parse(deeplinkURL).Execute();
    }

    private IEnumerator Follow(string link)
    {
        yield return Wait.Until(() => CanFollow());
        onDeepLinkActivated(link);
    }
}

public static class DeepLinksFactory
{
    public static DeepLinksManager Construct(string objectName) => Scene.Permanent.Create<DeepLinksManager>(objectName);
}
