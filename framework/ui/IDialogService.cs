namespace Quillamar.UI;

/// <summary>Which answers a question offers, and on which side they stand.</summary>
public enum DialogButtonOptions { YesNo, NoYes, OkCancel, Ok }

public enum DialogResult { Yes, No, Ok, Cancel }

/// <summary>Messages for grown-ups that lie over everything until they are answered.</summary>
public interface IDialogService
{
    void ShowUserDialog(string content, DialogButtonOptions buttons, Action<DialogResult>? onClosed);
    void ShowSuccessDialog(Action<DialogResult>? onClosed);
    void ShowInfo(string content, Action? onClosed);
    /// <summary>False if the same error was shown less than a second ago.</summary>
    bool ShowError(string content, string errorCode, Action? onClosed);
    void ShowGoToStoreReviewDialog(Action? onClosed);
    void ShowEmailSupportDialog(Action? onClosed);
    void ShowAdvertisementOverlay(Action? onClosed);
    void ShowLoadingOverlay(string? content);
    void HideLoadingOverlay();
}
