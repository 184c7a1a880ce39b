/*
 * Shows a question with two answers and reports the choice as a DialogResult. InitializeView
 * stores the callback and opens the view; both buttons end in Close, after which HandleClosed
 * passes dialogResult on. Nothing is sent from here on a yes: that is left to the callback.
 */
using Quillamar.UI;

namespace Mabbo.UI;

/// <summary>Asks whether the app's notes about itself may be sent to whoever can mend it.</summary>
public sealed class BugReportDialogView : AbstractDialogView
{
    public static readonly Template<BugReportDialogView> Template = new("BugReportDialogView", (view, parts) =>
    {
        var panel = parts.Panel(Expression.Worried);
        view.textComponent = panel.Message();
        panel.Answer(Answers.Yes, -1, ScriptTerms.UI.bug_report_send_now).OnClick += view.SubmitReport;
        panel.Answer(Answers.No, 1, ScriptTerms.UI.ui_cancel).OnClick += view.DismissDialog;
    });

    private Action<DialogResult>? callback;
    /// <summary>
    /// Stands for every way out but the yes button, the back key included.
    /// </summary>
    private DialogResult dialogResult = DialogResult.Cancel;

    public void InitializeView(string? content, Action<DialogResult>? onClosed)
    {
        callback = onClosed;
        Open(content);
    }

    public void SubmitReport()
    {
        // Set before Close, which leads to HandleClosed and reads it there.
        dialogResult = DialogResult.Ok;
        Close();
    }

    public void DismissDialog() => Close();

    public void SendEmail(string email) => Utils.SendEmail(email, "Request for Support from Mabbo Zindle Hobbin Game");

    protected override void HandleClosed() => callback?.Invoke(dialogResult);
}
