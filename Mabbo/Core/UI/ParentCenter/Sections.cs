/*
 * Gives the pages of the parent centre their title and reports screen views to analytics. A
 * section writes into the shared titleField when its page is enabled, so the last one enabled
 * decides what stands there. InfoSection also switches among pages of its own, with Show as the
 * place where they go on and off.
 */
using Mabbo.Analytics;

namespace Mabbo.UI;

/// <summary>A page of the parent centre with its title.</summary>
public class BaseSection : InterfacePart
{
    public Text titleField;

    /// <summary>
    /// Bound to Awake and OnDestroy, not to OnEnable, so a hidden section hears of a new language
    /// too. That is why SettingsSection asks whether it is active before it touches the shared
    /// title.
    /// </summary>
    protected override void Awake() => Terms.OnLanguageChanged += OnLocalize;

    protected override void OnDestroy() => Terms.OnLanguageChanged -= OnLocalize;

    public virtual void SetTitle(string text) => titleField.Content = text;

    public virtual void OnLocalize() { }

    protected static void LogView(string screen) =>
        ServiceContainer.GetService<AnalyticsService>()?.LogScreenView(screen, AnalyticsConstants.ClassNames.ParentCenter);
}

public sealed class SettingsSection : BaseSection
{
    protected override void OnEnable()
    {
        LogView(AnalyticsConstants.ScreenNames.Settings);
        SetTitle(ScriptLocalization.ParentCenter.settings_title);
    }

    public override void OnLocalize()
    {
        if (Transform.IsActive) SetTitle(ScriptLocalization.ParentCenter.settings_title);
    }
}

/// <summary>What the app is and who is behind it. Its further pages belong to no tab; the tab leads back from them.</summary>
public sealed class InfoSection : BaseSection
{
    public Transform infoButtonPanel;
    public Transform appOverviewPanel;
    public Transform policyLinks;
    public Transform germanLegalese;
    public MenuButtonPanel menuPanel;

    protected override void OnEnable()
    {
        SetTitle(ScriptLocalization.ParentCenter.Information_title);
        Show(infoButtonPanel, policyLinks);
    }

    /// <summary>
    /// Logs nothing itself, since AppOverviewPage logs this screen when it is enabled.
    /// </summary>
    public void ShowAppOverview()
    {
        SetTitle(ScriptLocalization.App_Overview_02.app_overview_title);
        menuPanel.DeselectAll();
        Show(appOverviewPanel);
    }

    public void ShowGermanLegalPolicy()
    {
        SetTitle("IMPRESSUM");
        menuPanel.DeselectAll();
        Show(germanLegalese);
        LogView(AnalyticsConstants.ScreenNames.Impressum);
    }

    public void SendEmailReGermanPolicy(string address) => Utils.SendEmail(address, "Request for Information on German Legal Policy");

    private void Show(params Transform[] pages)
    {
        // Sets the four pages both ways: Show(germanLegalese) turns that one on and the other
        // three off. The four fields must be filled before the first OnEnable.
        foreach (var page in new[] { infoButtonPanel, policyLinks, appOverviewPanel, germanLegalese }) page.Active = pages.Contains(page);
    }
}

public sealed class AppOverviewPage : InterfacePart
{
    protected override void OnEnable()
    {
        ServiceContainer.GetService<AnalyticsService>()?.LogScreenView(AnalyticsConstants.ScreenNames.AppOverview, AnalyticsConstants.ClassNames.ParentCenter);
        // In another language the paragraphs have other heights, and so have the cards around them.
        foreach (var column in AllInChildren<ColumnLayout>(withInactive: true).AsEnumerable().Reverse()) column.Rebuild();
    }
}
