using System.Globalization;
using Quillamar.UI;

namespace Mabbo.Settings;

/// <summary>Keeps what parents have decided, and knows whether it is bedtime.</summary>
public sealed class MabboSettingsService : Singleton<MabboSettingsService>, SettingsService
{
    /// <summary>All settings there are, and what holds as long as nobody has decided.</summary>
    private static readonly Dictionary<string, object> usual = new()
    {
        [PlayerPrefKeys.ShouldUseEnglishVo] = false,
        [PlayerPrefKeys.BackgroundMusic] = true,
        [PlayerPrefKeys.ShouldShowCrossPromo] = true,
        [PlayerPrefKeys.ShouldShowSeasonalMainMenu] = true,
        [PlayerPrefKeys.ShouldShowComingSoon] = true,
        [PlayerPrefKeys.BedtimeMode] = true,
        [PlayerPrefKeys.BedtimeModeStart] = new TimeSpan(19, 0, 0),
        [PlayerPrefKeys.BedtimeModeEnd] = new TimeSpan(7, 0, 0),
    };

    /// <summary>The local time; tests and development tools may set the clock.</summary>
    public Func<DateTime> clock = () => DateTime.Now;

    private bool wasRefused;

    protected override void OnInitialize()
    {
        // At the very first start, English voices are for those who read English.
        if (!StoredSettings.Has(PlayerPrefKeys.ShouldUseEnglishVo)) Remember(PlayerPrefKeys.ShouldUseEnglishVo, Terms.Language == Terms.ENGLISH);
    }

    public void StoreSetting(string key, object value)
    {
        Remember(key, value);
        SaveChoice();
    }

    /// <summary>Keeps what a parent has just chosen. Where the disk refuses, the first choice says so and the next ones don't.</summary>
    public void SaveChoice()
    {
        bool isRefused = !StoredSettings.Save();
        if (isRefused && !wasRefused) ServiceContainer.GetService<IDialogService>()?.ShowError(ScriptLocalization.Messages.ms_error_choice_not_saved, "", null);
        wasRefused = isRefused;
    }

    private static void Remember(string key, object value)
    {
        switch (usual.GetValueOrDefault(key))
        {
            case bool:
                if (key == PlayerPrefKeys.ShouldUseEnglishVo) GlobalAudio.ShouldUseEngishVo = (bool)value;
                StoredSettings.SetInt(key, (bool)value ? 1 : 0);
                break;
            case TimeSpan:
                StoredSettings.SetText(key, ((TimeSpan)value).ToString("c", CultureInfo.InvariantCulture));
                break;
            default:
                Log.Error($"[MabboSettingsService] Attempting to store unknow setting ({key})");
                break;
        }
    }

    // Out of season it snows only where a parent wants it.
    private bool IsOutOfSeason(string key) => key == PlayerPrefKeys.ShouldShowSeasonalMainMenu && clock().Month is > 2 and < 12;

    public object GetSetting(string key)
    {
        switch (usual.GetValueOrDefault(key))
        {
            case bool isUsual:
                return StoredSettings.GetInt(key, otherwise: isUsual && !IsOutOfSeason(key) ? 1 : 0) == 1;
            case TimeSpan time:
                return TimeOfDay(key, time);
            default:
                Log.Error($"[MabboSettingsService] Attempting to retrieve unknow setting ({key})");
                return -1;
        }
    }

    public bool IsInBedtimeMode()
    {
        if (!(bool)GetSetting(PlayerPrefKeys.BedtimeMode)) return false;
        TimeSpan start = (TimeSpan)GetSetting(PlayerPrefKeys.BedtimeModeStart), end = (TimeSpan)GetSetting(PlayerPrefKeys.BedtimeModeEnd);
        var now = clock().TimeOfDay;
        // Past midnight, the night has two ends in one day.
        return end <= start ? now >= start || now <= end : now >= start && now <= end;
    }

    private static TimeSpan TimeOfDay(string key, TimeSpan usually)
    {
        string text = StoredSettings.GetText(key);
        if (text == "") return usually;
        if (TimeSpan.TryParse(text, CultureInfo.InvariantCulture, out var time)) return time;
        Log.Error($"The stored time \"{text}\" of {key} cannot be read");
        return usually;
    }
}
