using Mabbo.Settings;

namespace Mabbo;

/// <summary>What the parents have decided about sound. Read afresh each time: a change in the parent centre holds from the next sound on.</summary>
public static class GlobalAudio
{
    public static bool ShouldPlayBackgroundMusic => IsOn(PlayerPrefKeys.BackgroundMusic);

    /// <summary>Whether lines that are spoken in English are wanted. Laughs, gasps and songs are always heard.</summary>
    public static bool IsCatchphraseEnabled => IsOn(PlayerPrefKeys.ShouldUseEnglishVo);

    public static bool ShouldUseEngishVo
    {
        set => Sounds.Language = value ? "English" : "Unknown";
    }

    public static void PlayCatchphrase(string catchphrase, Transform at)
    {
        if (IsCatchphraseEnabled) Sounds.Play(catchphrase, at);
    }

    // A scene that is opened by itself, without the app around it, plays everything.
    private static bool IsOn(string key) => ServiceContainer.GetService<SettingsService>()?.GetSetting(key) as bool? ?? true;
}
