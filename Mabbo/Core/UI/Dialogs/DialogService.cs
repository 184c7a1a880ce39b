/*
 * Creates the app's dialogs and hands them their text and callbacks. The public methods pick a
 * template, the private Show creates the view under this service's Transform, and the view's own
 * initializer opens it; closing and reporting back are then the view's business. Two pieces of
 * state live here: the last error shown, which holds back quick repeats, and the current loading
 * overlay, which HideLoadingOverlay closes. The store review is a chain of dialogs, in which the
 * answer to one decides what opens next, with its settings read from the configuration service.
 */
using Quillamar.AppStore;
using Quillamar.Configuration.Local;
using Quillamar.UI;

namespace Mabbo.UI;

/// <summary>Shows the app's messages. They stack, the newest on top, and stay open when scenes change.</summary>
public class DialogService : Singleton<DialogService>, IDialogService
{
    private const string feedbackSubject = "Mabbo Zindle Hobbin Feedback from Android In-App Review";
    private const float sameErrorSeconds = 1;

    private string? lastErrorText;
    private float lastErrorTime;
    private DialogView? loadingOverlay;

    public virtual void ShowUserDialog(string content, DialogButtonOptions buttons, Action<DialogResult>? onClosed) =>
        Show(UserDialogView.Template).InitializeView(content, buttons, onClosed);

    public virtual void ShowSuccessDialog(Action<DialogResult>? onClosed) =>
        Show(UserDialogView.Success).InitializeView("", DialogButtonOptions.Ok, onClosed);

    public virtual void ShowInfo(string content, Action? onClosed) => Show(DialogView.Template).InitializeView(content, onClosed);

    public virtual bool ShowError(string content, string errorCode, Action? onClosed)
    {
        // A refused repeat leaves the stored time alone, so the second counts from the last error
        // really shown: shown at 10.0, refused at 10.8, shown again at 11.2. Only the text is
        // compared, not the code, and the callback of a refused error is not called.
        if (content == lastErrorText && Time.Now - lastErrorTime < sameErrorSeconds) return false;
        (lastErrorText, lastErrorTime) = (content, Time.Now);
        Show(ErrorDialogView.Template).InitializeView(content, errorCode, onClosed);
        return true;
    }

    public virtual void ShowGoToStoreReviewDialog(Action? onClosed)
    {
        // Nothing later in this chain closes the overlay, so it has to go before the question
        // opens.
        HideLoadingOverlay();
        ShowUserDialog(ScriptLocalization.UI.app_rating_message, DialogButtonOptions.NoYes, likesIt =>
        {
            // Anything but Yes leads to the feedback letter, also the Cancel that a question
            // reports when it is closed without an answer.
            if (likesIt == DialogResult.Yes)
                ShowUserDialog(ScriptLocalization.UI.app_rating_message_yes, DialogButtonOptions.NoYes, goes => { if (goes == DialogResult.Yes)
                    OpenStorePage(); });
            else
                ShowLinkedTextDialogView(ScriptLocalization.UI.app_rating_message_no, null, Setting("App.SupportEmail") ?? "", feedbackSubject, isEmail: true);
        });
    }

    public virtual void ShowEmailSupportDialog(Action? onClosed) => throw new NotImplementedException("Letters to support are begun from the help section");

    public virtual void ShowAdvertisementOverlay(Action? onClosed) => Show(AdvertisementOverlayView.Template).SetCompleteAction(onClosed);

    public virtual void ShowLoadingOverlay(string? content)
    {
        // Calls are not counted: a second one keeps the first overlay with its text, and a single
        // HideLoadingOverlay ends it for every caller.
        if (loadingOverlay.Exists()) return;
        loadingOverlay = string.IsNullOrEmpty(content) ? Show(EmptyBlockerView.Template) : Show(LoadingDialogView.Template);
        loadingOverlay.InitializeView(content, null);
    }

    public virtual void HideLoadingOverlay()
    {
        if (loadingOverlay.Exists()) loadingOverlay.CloseDialog();
        loadingOverlay = null;
    }

    public void ShowBugReportView(Action<DialogResult>? onClosed) =>
        Show(BugReportDialogView.Template).InitializeView(ScriptLocalization.UI.bug_report_description, onClosed);

    public void ShowLinkedTextDialogView(string content, Action? onClosed, string link, string emailSubject, bool isEmail) =>
        Show(LinkTextDialogView.Template).InitializeLinkDialog(content, onClosed, link, emailSubject, isEmail);

    // Waits for its first user.
    public void ShowPushNotificationsExplanationDialog(Action<DialogResult>? onClosed) =>
        Show(UserDialogView.Template)
        .InitializeView(ScriptLocalization.UI.RemoteNotification_PopUp_UserNotice, AdditionalDialogButtonOptions.MaybelaterYes, onClosed);

    private T Show<T>(ITemplate<T> template) where T : class => Create(template, under: Transform);

    /// <summary>
    /// Gives null both when there is no configuration service and when the key is missing, so
    /// callers need only one fallback.
    /// </summary>
    private static string? Setting(string key) =>
        ServiceContainer.GetService<IConfigurationService>() is { } configuration && configuration.TryGetValue(key, out string? value) ? value : null;

    private static void OpenStorePage()
    {
        if (ServiceContainer.GetService<IConfigurationService>() is not { } configuration)
        {
            Log.Error("DialogService::ShowGoToStoreReviewDialog - IConfigurationService is NULL!");
            return;
        }
        // An empty path is treated like a missing one, so the store handler only ever gets a path
        // with something in it.
        if (!configuration.TryGetValue("AppsFlyer.ProdAppKey", out string? appStorePath) || appStorePath.Length == 0)
        {
            Log.Warning("DialogService::ShowGoToStoreReviewDialog - Invalid or missing appStorePath!");
            return;
        }
        ServiceContainer.GetService<IAppStoreHandler>()?.OnOpenAppInStore(appStorePath, forceOverrideController: true);
    }
}
