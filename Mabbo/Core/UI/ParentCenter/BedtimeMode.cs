/*
 * Shows and changes the bedtime setting in the parents' pages. The toggle stores the choice and
 * then draws itself and the button from what is stored; the button writes the hours it gets from
 * the picker and opens it. IsBedtimeModeOn is the source both draw from.
 */
using Mabbo.Settings;

namespace Mabbo.UI;

/// <summary>Whether the shelf grows dark in the evening, with a button for the hours beside it.</summary>
public sealed class BedtimeModeToggle : QMToggle
{
    public BedtimeModeButton bedtimeButton;

    protected override void OnEnable()
    {
        // Showing what is stored must not store it.
        EvaluateToggleState();
        toggle.OnChanged += ToggleValueChanged;
    }

    protected override void OnDisable() => toggle.OnChanged -= ToggleValueChanged;

    public override void ToggleValueChanged(bool value)
    {
        ServiceContainer.GetService<SettingsService>()?.StoreSetting(PlayerPrefKeys.BedtimeMode, value);
        // Reads the setting again instead of trusting the value. Without a settings service
        // nothing is stored, and the toggle goes back to on.
        EvaluateToggleState();
    }

    public override void EvaluateToggleState()
    {
        bool isOn = BedtimeModeButton.IsBedtimeModeOn;
        bedtimeButton.IsEnabled = isOn;
        bedtimeButton.Transform.Active = isOn;
        Show(isOn);
    }
}

/// <summary>Shows the hours of bedtime, "7 PM – 7 AM", and opens the picker for them.</summary>
public sealed class BedtimeModeButton : InterfacePart
{
    public Button trigger;
    public Text displayText;
    public Transform timePicker;
    public Colour onColor = Colour.White, offColor = Colour.White;

    private BedtimeModeTimePicker? picker;
    private bool isEnabled;

    /// <summary>
    /// A setting that is missing or not a bool counts as on.
    /// </summary>
    public static bool IsBedtimeModeOn => ServiceContainer.GetService<SettingsService>()?.GetSetting(PlayerPrefKeys.BedtimeMode) as bool? ?? true;

    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            UpdateDisplay();
        }
    }

    protected override void Awake()
    {
        // The picker is usually looked for while it is hidden, so inactive children must be
        // searched too.
        picker = timePicker.InChildren<BedtimeModeTimePicker>(withInactive: true);
        picker?.OnClosed += UpdateDisplay;
        trigger.OnClick += Open;
        Terms.OnLanguageChanged += UpdateDisplay;
        UpdateDisplay();
    }

    /// <summary>
    /// The event is static and would otherwise keep calling a destroyed button.
    /// </summary>
    protected override void OnDestroy() => Terms.OnLanguageChanged -= UpdateDisplay;

    public void UpdateDisplay()
    {
        // The toggle may set IsEnabled before Awake has found the picker; Awake then draws once
        // more by itself.
        if (picker == null) return;
        bool isOn = IsBedtimeModeOn;
        displayText.Colour = isOn ? onColor : offColor;
        displayText.Content = isOn ? $"{picker.StartDisplayValue} – {picker.EndDisplayValue}" : "";
    }

    private void Open()
    {
        if (IsBedtimeModeOn) timePicker.Active = true;
    }
}
