using Mabbo.Settings;
using Quillamar.Configuration.Local;

namespace Mabbo;

/// <summary>What depends on how the app was built, and on whom it belongs to.</summary>
public static class BuildUtils
{
    public static bool IsCrossPromoAllowed => ServiceContainer.GetService<SettingsService>()?.GetSetting(PlayerPrefKeys.ShouldShowCrossPromo) is true;

    public static void OpenPrivacyPolicy() => OpenPage("/privacy/");
    public static void OpenTermsAndConditions() => OpenPage("/terms/");

    /// <summary>What the app was configured with; empty if nothing.</summary>
    public static string Configured(string key) =>
        ServiceContainer.GetService<IConfigurationService>() is { } configuration && configuration.TryGetValue(key, out string? value) ? value : "";

    // As long as the studio's site is not configured, there is no page to open.
    private static void OpenPage(string path)
    {
        if (Configured("App.StudioSite") is { Length: > 0 } site) WebLinks.Open(site.TrimEnd('/') + path);
    }
}
