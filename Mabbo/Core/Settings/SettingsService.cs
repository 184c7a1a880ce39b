namespace Mabbo.Settings;

/// <summary>The parents' settings by their keys; each key has its type and its default.</summary>
public interface SettingsService
{
    void StoreSetting(string key, object value);
    object GetSetting(string key);
    bool IsInBedtimeMode();
}
