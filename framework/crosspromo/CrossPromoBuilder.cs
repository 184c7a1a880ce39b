/*
 * Puts together the campaign service and the icon service from public settings and replaceable
 * factories. Init has to run first: it makes the logger and fills in those factories that nobody
 * has set, and the Build methods then call them. With reuseInstances on, each Build method keeps
 * its result and hands it out again until a setter brings a new factory for it. The campaign text
 * comes through MakeGetter, whose endpoint can serve the built-in JSON when the service is out of
 * reach.
 */
using Quillamar.Caches;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.Crosspromo;

/// <summary>Settles where the campaigns and icons come from. Without an address nobody is asked.</summary>
public sealed class CrossPromoBuilder
{
    private const string etagCache = "PlayerPrefsETagStringCache";

    /// <summary>
    /// Looked at only after something has been built. Switching it off later does not drop an
    /// instance that is already kept.
    /// </summary>
    public bool reuseInstances = true;
    public LoggingLevel loggingLevel = LoggingLevel.Error;

    /// <summary>What is shown when no campaign can be had. One text does for all stores.</summary>
    public string defaultPlaystoreCampaignJson = """{ "campaign_id": 0, "version": "1.0", "products": [] }""";

    public string serviceUrl = "";
    public bool enableEtagCaching = true;
    public string resourcesIconRoot = "CrosspromoIcons", iconFilesystemCacheRoot = "IconCacheRoot";
    public int maximumCachedIcons = 5;

    private Func<string, IStringGetter>? stringGetterFactory;
    private Func<ICache<Picture, byte[], RemoteIcon>>? downloadedIconDataCacheFactory;
    private Func<IReadCache<Picture, IProduct>>? embeddedIconsReadCacheFactory;
    private ICrosspromoService? cachedCrossPromoService;
    private IIconTextureDownloadService<IProduct>? cachedIconTextureDownloadService;
    private ILogger baseLogger = new NullLogger();

    public ICrosspromoPlatform CurrentPlatform => CrosspromoPlatform.Playstore;

    /// <summary>Call it before anything is built.</summary>
    public void Init()
    {
        // Made anew on each call, so a changed loggingLevel reaches what is built afterwards, but
        // not the services that already hold a logger.
        baseLogger = loggingLevel == LoggingLevel.None ? new NullLogger() : new EngineLogger(loggingLevel).AddTag("CrossPromo");
        // A factory that was set before Init stays, and calling Init again replaces none.
        stringGetterFactory ??= MakeGetter;
        // The fields are read when the factory runs, not here, so the folder and the limit can
        // still change between Init and the first build.
        downloadedIconDataCacheFactory ??= () => IconTextureCaches.InFolder(iconFilesystemCacheRoot, maximumCachedIcons);
        embeddedIconsReadCacheFactory ??= () => new ResourcesEngineObjectReadCache<Picture, IProduct>(resourcesIconRoot, NameOfIcon).AddInMemoryEngineLayer();
    }

    public string GetPlatformDefaultJson() => defaultPlaystoreCampaignJson;

    // Waits for its first user.
    public void SetStringGetterFactory(Func<string, IStringGetter>? factory)
    {
        // Null changes nothing. A new factory also drops the kept service, which would otherwise
        // go on using a getter from the old one. Whoever already holds that service keeps it.
        if (factory != null) (stringGetterFactory, cachedCrossPromoService) = (factory, null);
    }

    // Waits for its first user.
    public void SetDownloadIconDataCacheFactory(Func<ICache<Picture, byte[], RemoteIcon>>? factory)
    {
        // The kept icon service goes as well, since its cache was made by the old factory and is
        // fixed when the service is built.
        if (factory != null) (downloadedIconDataCacheFactory, cachedIconTextureDownloadService) = (factory, null);
    }

    // Waits for its first user.
    public void SetEmbeddedIconsReadCacheFactory(Func<IReadCache<Picture, IProduct>>? factory)
    {
        if (factory != null) (embeddedIconsReadCacheFactory, cachedIconTextureDownloadService) = (factory, null);
    }

    public ICrosspromoService BuildCrossPromoService()
    {
        if (cachedCrossPromoService != null) return cachedCrossPromoService;
        var platform = CurrentPlatform;
        // Without Init or a setter before it the factory is still null, and this call throws.
        var getter = stringGetterFactory!(platform.BuildCampaignUrl(serviceUrl, platform.BundleId));
        // The default JSON has two uses: the endpoint can serve it when there is no connection,
        // and the service reads it when the text that came is no valid campaign.
        var service = new CrosspromoService(GetPlatformDefaultJson(), platform, getter, baseLogger.AddTag("CrosspromoService"));
        if (reuseInstances) cachedCrossPromoService = service;
        return service;
    }

    public IIconTextureDownloadService<IProduct> BuildIconDownloadService()
    {
        if (cachedIconTextureDownloadService != null) return cachedIconTextureDownloadService;
        // Downloaded icons are tried with the embedded ones as a fallback. Reachability is handed
        // over as a function, so it can be asked when an icon is wanted instead of being settled
        // at build time.
        var service = new IconTextureDownloadServiceFallbackDecorator<IProduct>(new IconTextureTextureDownloadService<IProduct>(downloadedIconDataCacheFactory!(), serviceUrl),
            embeddedIconsReadCacheFactory!(), () => RemoteDocument.IsReachable(serviceUrl));
        if (reuseInstances) cachedIconTextureDownloadService = service;
        return service;
    }

    private RemoteEndpointToStringGetterAdapter MakeGetter(string address)
    {
        var logger = baseLogger.AddTag("RemoteContentEndpoint");
        var endpoint = RemoteContentEndpoint.FromUrl(address, logger);
        // This layer goes on before the one with the default, so the default JSON is added outside
        // it and does not pass through the ETag cache.
        if (enableEtagCaching) endpoint = RemoteContentEndpoint.EtagCached(endpoint, BaseCaches.PlayerPrefs(etagCache));
        return new(RemoteContentEndpoint.WithConditionalDefault(endpoint, GetPlatformDefaultJson(), IsReachable));

        bool IsReachable()
        {
            if (RemoteDocument.IsReachable(serviceUrl)) return true;
            logger.AddTag("InternetReachability").LogInfo("No internet connection, serving default content");
            return false;
        }
    }

    private string NameOfIcon(IProduct product)
    {
        baseLogger.AddTag("ResourcesEngineObjectReadCache").LogInfo("Loading icon for " + product.BundleId);
        // Gives the resource name of an embedded icon: "com.example.game" is looked up as
        // "com_example_game", so the picture must be stored under that name.
        return product.BundleId.Replace('.', '_');
    }
}
