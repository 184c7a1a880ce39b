/*
 * Lets somebody choose the two bedtime hours and gives them out as text. The number boxes hold the
 * working values; isDirty says that they must be read from the settings before use. Enabling and
 * disabling both set it, so hours that were not stored are forgotten.
 */
using Mabbo.Settings;

namespace Mabbo.UI;

/// <summary>Two hours with a plus and a minus each. Only "done" stores them; the back key leaves them as they were.</summary>
public sealed class BedtimeModeTimePicker : InterfacePart
{
    public BedtimeModeTimePickerNumberBox fromHours;
    public BedtimeModeTimePickerNumberBox toHours;
    public Button doneButton;
    public Transform pickerView;

    private bool isDirty = true;
    private NavigationCommand way;

    public event Action? OnClosed;

    public string StartDisplayValue
    {
        get
        {
            Refill();
            return fromHours.DisplayValue;
        }
    }

    public string EndDisplayValue
    {
        get
        {
            Refill();
            return toHours.DisplayValue;
        }
    }

    /// <summary>
    /// Made once, because OnDisable must remove the very command that OnEnable pushed.
    /// </summary>
    protected override void Awake() => way = new DialogNavigationCommand(() => pickerView.Active = false);

    protected override void OnEnable()
    {
        doneButton.OnClick += OnDone;
        ServiceContainer.GetService<INavigationService>()?.PushNavigationCommand(way);
        isDirty = true;
        Refill();
    }

    protected override void OnDisable()
    {
        doneButton.OnClick -= OnDone;
        ServiceContainer.GetService<INavigationService>()?.RemoveNavigationCommand(way);
        isDirty = true;
    }

    private void OnDone()
    {
        if (ServiceContainer.GetService<SettingsService>() is { } settings)
        {
            settings.StoreSetting(PlayerPrefKeys.BedtimeModeStart, TimeSpan.FromHours(fromHours.Value));
            settings.StoreSetting(PlayerPrefKeys.BedtimeModeEnd, TimeSpan.FromHours(toHours.Value));
        }
        // Closing comes before the event: OnDisable marks the boxes dirty, so listeners read the
        // hours as stored. The back key closes without raising the event.
        pickerView.Active = false;
        OnClosed?.Invoke();
    }

    private void Refill()
    {
        if (!isDirty) return;
        isDirty = false;
        fromHours.Value = Stored(PlayerPrefKeys.BedtimeModeStart, 19);
        toHours.Value = Stored(PlayerPrefKeys.BedtimeModeEnd, 7);
    }

    /// <summary>
    /// Gives whole hours within the day: 19:30 reads as 19, and a stored 24 hours as 0.
    /// </summary>
    private static int Stored(string key, int otherwise) => (ServiceContainer.GetService<SettingsService>()?.GetSetting(key) as TimeSpan?)?.Hours ?? otherwise;
}
