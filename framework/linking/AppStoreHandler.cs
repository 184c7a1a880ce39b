/*
 * Covers two dealings with app stores on a desktop: opening an app's page, and knowing the least
 * version that is asked for. AppStoreHandler turns an app id into an address and opens it, and
 * AppStoreHandlerFactory registers it so that links can find it by its interface. AppStoreVersion
 * starts out disabled and takes its switch and least version from the remote configuration when
 * OnRemoteConfigReady is called.
 */
using Quillamar.Configuration.Local;
using Quillamar.Configuration.Remote;

namespace Quillamar.AppStore
{
    /// <summary>What the store's own sheet wants to know on a telephone.</summary>
    public record struct iOSProductData(string identifier, string campaign, string provider, int mediaType);

    public interface IAppStoreHandler
    {
        void OnOpenAppInStore(string appId, bool forceOverrideController);
        void OnOpenAppInStore(iOSProductData data, bool forceOverrideController);
        bool IsIOSOnMac();
    }

    /// <summary>A desktop has no store of its own: where an address is set, the app's page opens in the browser.</summary>
    public sealed class AppStoreHandler : Singleton<AppStoreHandler>, IAppStoreHandler
    {
        /// <summary>Such as "https://example.org/apps/{0}".</summary>
        public const string ADDRESS = "App.StoreAddress";

        public void OnOpenAppInStore(string appId, bool forceOverrideController)
        {
            // The id is escaped so that its characters cannot change the address: "a b" becomes
            // "a%20b". A missing or empty address only leaves a line in the log.
            if (ConfigurationService.Instance.TryGetValue(ADDRESS, out string? address) && address != "")
                WebLinks.Open(address.Replace("{0}", Uri.EscapeDataString(appId)));
            else Log.Info("AppStoreHandler::OnOpenAppInStore - No store is set");
        }

        public void OnOpenAppInStore(iOSProductData data, bool forceOverrideController) =>
            Log.Info("AppStoreHandler::OnOpenAppInStore - Not supported in for this platform");

        public bool IsIOSOnMac()
        {
            Log.Info("AppStoreHandler::IsIOSOnMac - Not supported in for this platform");
            return false;
        }
    }

    public static class AppStoreHandlerFactory
    {
        public static void ConstructService(string objectName) => ServiceContainer.AddService<IAppStoreHandler>(AppStoreHandler.Instance);
    }
}

namespace Quillamar.AppStoreVersion
{
    public interface IAppStoreVersionService
    {
        bool NeedsUpdate();
    }

    public record struct AppStoreVersionProperties(bool isEnabled, string minVersion);

    /// <summary>Knows the least version that the studio still supports. Only stores can tell whether there is a newer one.</summary>
    public sealed class AppStoreVersion : Singleton<AppStoreVersion>, IAppStoreVersionService
    {
        private const string _sKey_AppStoreVersionServiceEnabled = "Common.App.AppStoreVersion.Enabled";
        private const string _sKey_AppStoreVersionMinVersion = "Common.App.AppStoreVersion.MinVersion";

        /// <summary>
        /// A field, not a property, so that OnRemoteConfigReady can set single members of the
        /// struct in place.
        /// </summary>
        public AppStoreVersionProperties properties = new(isEnabled: false, "");

        public bool remoteConfigReady { get; private set; }

        public void OnRemoteConfigReady(IRemoteConfig config)
        {
            // Without the key the check is on; only a value of false turns it off.
            properties.isEnabled = !config.TryGetValue(_sKey_AppStoreVersionServiceEnabled, out bool isEnabled) || isEnabled;
            // Without a least version the configuration's own Version is taken; when the check is
            // off, the earlier text stays.
            if (properties.isEnabled)
                properties.minVersion = config.TryGetValue(_sKey_AppStoreVersionMinVersion, out string? least) ? least! : ConfigurationService.Instance.Version;
            // Set last, and also when the check is off, so whoever sees true finds the properties
            // already decided.
            remoteConfigReady = true;
        }

        public bool NeedsUpdate()
        {
            Log.Info("AppStoreVersionWrapper Info: Application Needs to update to Version : " + properties.minVersion);
            return true;
        }
    }
}
