using System.Globalization;
using Quillamar.Core;
using Quillamar.Localisation;

namespace Mabbo.Settings;

/// <summary>Keeps what parents have decided, and knows whether it is bedtime.</summary>
public sealed class MabboSettingsService : Singleton<MabboSettingsService>, SettingsService
{
    private static readonly TimeSpan usualBedtime = new(19, 0, 0), usualMorning = new(7, 0, 0);

    /// <summary>The local time; tests and development tools may set the clock.</summary>
    public Func<DateTime> clock = () => DateTime.Now;

    protected override void OnInitialize()
    {
        // At the very first start, English voices are for those who read English.
        if (!StoredSettings.Has(PlayerPrefKeys.ShouldUseEnglishVo)) StoreSetting(PlayerPrefKeys.ShouldUseEnglishVo, Terms.Language == Terms.ENGLISH);
    }

    public void StoreSetting(string key, object value)
    {
        if (key == PlayerPrefKeys.ShouldUseEnglishVo) GlobalAudio.ShouldUseEngishVo = (bool)value;
        switch (key)
        {
            case PlayerPrefKeys.ShouldUseEnglishVo:
            case PlayerPrefKeys.BackgroundMusic:
            case PlayerPrefKeys.ShouldShowCrossPromo:
            case PlayerPrefKeys.ShouldShowSeasonalMainMenu:
            case PlayerPrefKeys.ShouldShowComingSoon:
            case PlayerPrefKeys.BedtimeMode:
                StoredSettings.SetInt(key, (bool)value ? 1 : 0);
                break;
            case PlayerPrefKeys.BedtimeModeStart:
            case PlayerPrefKeys.BedtimeModeEnd:
                StoredSettings.SetText(key, ((TimeSpan)value).ToString("c", CultureInfo.InvariantCulture));
                break;
            default:
                Log.Error($"[MabboSettingsService] Attempting to store unknow setting ({key})");
                break;
        }
        StoredSettings.Save();
    }

    public object GetSetting(string key)
    {
        switch (key)
        {
            case PlayerPrefKeys.ShouldUseEnglishVo:
                return StoredSettings.GetInt(key) == 1;
            case PlayerPrefKeys.BackgroundMusic:
            case PlayerPrefKeys.ShouldShowCrossPromo:
            case PlayerPrefKeys.ShouldShowSeasonalMainMenu:
            case PlayerPrefKeys.ShouldShowComingSoon:
            case PlayerPrefKeys.BedtimeMode:
                return StoredSettings.GetInt(key, otherwise: 1) == 1;
            case PlayerPrefKeys.BedtimeModeStart:
                return TimeOfDay(key, usualBedtime);
            case PlayerPrefKeys.BedtimeModeEnd:
                return TimeOfDay(key, usualMorning);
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

    private static TimeSpan TimeOfDay(string key, TimeSpan usual)
    {
        string text = StoredSettings.GetText(key);
        if (text == "") return usual;
        if (TimeSpan.TryParse(text, CultureInfo.InvariantCulture, out var time)) return time;
        Log.Error($"The stored time \"{text}\" of {key} cannot be read");
        return usual;
    }
}
