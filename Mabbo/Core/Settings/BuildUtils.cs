using Mabbo.Settings;
using Quillamar.Configuration.Local;

namespace Mabbo;

/// <summary>What depends on how the app was built, and on whom it belongs to.</summary>
public static class BuildUtils
{
    public static bool IsCrossPromoAllowed => ServiceContainer.GetService<SettingsService>()?.GetSetting(PlayerPrefKeys.ShouldShowCrossPromo) is true;

    public static void OpenPrivacyPolicy() => OpenPage("/privacy/");
    public static void OpenTermsAndConditions() => OpenPage("/terms/");

    // As long as the studio's site is not configured, there is no page to open.
    private static void OpenPage(string path)
    {
        if (ServiceContainer.GetService<IConfigurationService>() is { } configuration && configuration.TryGetValue("App.StudioSite", out string? site) && site != "")
            WebLinks.Open(site.TrimEnd('/') + path);
    }
}
