/*
 * Assembles the service that fetches the announcements and the one that downloads their pictures,
 * both from the public settings. GetService builds a chain of endpoint, cache, fallback, seen list
 * and version filter, and hands out the same chain again while reuseInstances is true. The
 * settings are read when something is built, so they must be set before the first use.
 */
using Quillamar.Caches;
using Quillamar.Configuration.Local;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.Announcements;

public interface IAnnouncementServiceBuilder
{
    IAnnoucementService GetService();
}

public interface IIconDownloadServiceBuilder
{
    IIconTextureDownloadService<IRemoteIconSet> IconDownloadService { get; }
}

/// <summary>Settles where the announcements come from. Without an address there are none, and nobody is asked.</summary>
public sealed class AnnouncementServiceBuilder : IAnnouncementServiceBuilder, IIconDownloadServiceBuilder
{
    private const string flavour = "playstore", seenFile = "announcementGuids", etagCache = "AnnouncementsETagStringCache";

    public bool reuseInstances = true;
    public LoggingLevel loggingLevel = LoggingLevel.Error;
    public string serviceUrl = "";
    public bool enableEtagCaching = true;
    public string imagesFilesystemCacheRoot = "AnnouncementsImagesCacheRoot";
    public int maximumCachedImages = 20;

    private IAnnoucementService? cachedService;

    /// <summary>
    /// Made at the first read and kept, whatever reuseInstances says; a later change of serviceUrl
    /// or of the cache settings no longer reaches it.
    /// </summary>
    public IIconTextureDownloadService<IRemoteIconSet> IconDownloadService => field ??=
        new IconTextureTextureDownloadService<IRemoteIconSet>(IconTextureCaches.InFolder(imagesFilesystemCacheRoot, maximumCachedImages), serviceUrl);

    /// <summary>
    /// Without reuse every caller gets a decorator of its own, and so a fetch of its own instead of
    /// the shared answer.
    /// </summary>
    public IAnnoucementService GetService() => reuseInstances ? cachedService ??= ConstructService() : ConstructService();

    /// <summary>Where an app's feed lies.</summary>
    public string FeedUrl(string appId) => RemoteDocument.AddressOf($"{serviceUrl}/media/announcements/{flavour}", appId, digits: 2);

    private SingleSessionRequestDecorator ConstructService()
    {
        ILogger baseLogger = loggingLevel == LoggingLevel.None ? new NullLogger() : new EngineLogger(loggingLevel).AddTag("Announcements");
        var app = ConfigurationService.Instance;
        var endpoint = RemoteContentEndpoint.FromUrl(FeedUrl(app.BundleId), baseLogger);
        if (enableEtagCaching) endpoint = RemoteContentEndpoint.EtagCached(endpoint, BaseCaches.PlayerPrefs(etagCache));
        // "{}" reads as a feed without arrays, so the service answers with two empty lists and not
        // with null, which the decorator keeps as a real answer.
        endpoint = RemoteContentEndpoint.WithConditionalDefault(endpoint, "{}", () => RemoteDocument.IsReachable(serviceUrl));
        var seen = new StreamGuidCollection(static () => new FileStream(UserData.At(seenFile), FileMode.OpenOrCreate, FileAccess.ReadWrite));
        return new(new AnnouncementsService(endpoint, seen, new VersionFilter(app.Version)));
    }
}
