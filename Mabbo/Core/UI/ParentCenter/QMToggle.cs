/*
 * Keeps a switch and its two pictures in step with a stored setting. A touch reaches
 * ToggleValueChanged, where SettingToggle stores the value and reads it back to show it; OnEnable
 * reads it too, so a reopened page is up to date. The sealed switches at the end differ in their
 * key.
 */
using Mabbo.Settings;

namespace Mabbo.UI;

/// <summary>A switch with one picture for on and one for off.</summary>
public class QMToggle : InterfacePart
{
    public Toggle toggle;
    public Image toggleOnImage;
    public Image toggleOffImage;

    protected override void OnEnable() => EvaluateToggleState();

    public virtual void ToggleValueChanged(bool value) { }
    public virtual void SetEnabled(bool value) { }
    public virtual void EvaluateToggleState() { }

    protected void Show(bool isOn)
    {
        // Set without telling, since OnChanged would lead back to ToggleValueChanged and store the
        // value again.
        toggle.SetWithoutTelling(isOn);
        toggleOnImage.Transform.Active = isOn;
        toggleOffImage.Transform.Active = !isOn;
    }
}

/// <summary>A switch for one of the parents' settings. It is stored at once.</summary>
public abstract class SettingToggle(string key) : QMToggle
{
    public override void ToggleValueChanged(bool value)
    {
        ServiceContainer.GetService<SettingsService>()?.StoreSetting(key, value);
        EvaluateToggleState();
    }

    /// <summary>
    /// Counts as on when the service is missing, nothing is stored or the stored value is not a
    /// bool.
    /// </summary>
    public override void EvaluateToggleState() => Show(ServiceContainer.GetService<SettingsService>()?.GetSetting(key) as bool? ?? true);
}

public sealed class EnglishVOToggle() : SettingToggle(PlayerPrefKeys.ShouldUseEnglishVo);

public sealed class MusicToggle() : SettingToggle(PlayerPrefKeys.BackgroundMusic);

public sealed class CrossPromoVisibilityToggle() : SettingToggle(PlayerPrefKeys.ShouldShowCrossPromo);

public sealed class ComingSoonVisibilityToggle() : SettingToggle(PlayerPrefKeys.ShouldShowComingSoon);

public sealed class SeasonalBackgroundToggle() : SettingToggle(PlayerPrefKeys.ShouldShowSeasonalMainMenu);
