using Quillamar.UI;

namespace Mabbo.UI;

/// <summary>More answers that a question can offer.</summary>
public enum AdditionalDialogButtonOptions { None, MaybelaterYes }

/// <summary>A question with one or two answers. Closed in any other way it answers "cancel".</summary>
public sealed class UserDialogView : AbstractDialogView
{
    public static readonly Template<UserDialogView> Template = new("UserDialogView", (view, parts) => Furnish(view, parts, Expression.Smile));

    /// <summary>Says of itself that something has worked.</summary>
    public static readonly Template<UserDialogView> Success = new("SuccessDialogView", (view, parts) =>
    {
        var panel = Furnish(view, parts, Expression.Joy);
        panel.Message().Transform.Add<TermLabel>(label => label.term = ScriptTerms.UI.bug_report_success);
    });

    public Button positiveButton;
    public Button negativeButton;

    private Action<DialogResult>? callback;
    private DialogButtonOptions buttons;
    private AdditionalDialogButtonOptions additionalButtons;
    private DialogResult dialogResult = DialogResult.Cancel;

    private static Transform Furnish(UserDialogView view, Parts parts, Expression expression)
    {
        var panel = parts.Panel(expression);
        view.textComponent = panel.Message();
        view.positiveButton = panel.Answer(Answers.Yes, -1);
        view.negativeButton = panel.Answer(Answers.No, 1);
        view.positiveButton.OnClick += view.PositiveButtonPressed;
        view.negativeButton.OnClick += view.NegativeButtonPressed;
        return panel;
    }

    public void InitializeView(string? content, DialogButtonOptions options, Action<DialogResult>? onClosed)
    {
        (buttons, callback) = (options, onClosed);
        switch (options)
        {
            case DialogButtonOptions.YesNo or DialogButtonOptions.NoYes:
                Label(ScriptTerms.UI.ui_yes, ScriptTerms.UI.ui_no);
                if (options == DialogButtonOptions.NoYes) SwapButtons();
                break;
            case DialogButtonOptions.OkCancel:
                Label(ScriptTerms.UI.ui_ok, ScriptTerms.UI.ui_cancel);
                break;
            default:
                Label(ScriptTerms.UI.ui_ok, ScriptTerms.UI.ui_cancel);
                positiveButton.Transform.LocalPosition = (positiveButton.Transform.LocalPosition + negativeButton.Transform.LocalPosition) / 2;
                negativeButton.Transform.Active = false;
                break;
        }
        Open(content);
    }

    public void InitializeView(string? content, AdditionalDialogButtonOptions options, Action<DialogResult>? onClosed)
    {
        (additionalButtons, callback) = (options, onClosed);
        Label(ScriptTerms.UI.ui_yes, ScriptTerms.UI.ui_maybelater);
        SwapButtons();
        Open(content);
    }

    public void PositiveButtonPressed() =>
        DismissDialog(additionalButtons == AdditionalDialogButtonOptions.None && buttons is DialogButtonOptions.OkCancel or DialogButtonOptions.Ok ? DialogResult.Ok : DialogResult.Yes);

    public void NegativeButtonPressed() =>
        DismissDialog(additionalButtons == AdditionalDialogButtonOptions.None && buttons == DialogButtonOptions.OkCancel ? DialogResult.Cancel : DialogResult.No);

    public void DismissDialog(DialogResult result)
    {
        dialogResult = result;
        Close();
    }

    protected override void HandleClosed() => callback?.Invoke(dialogResult);

    private void SwapButtons() => (positiveButton.Transform.LocalPosition, negativeButton.Transform.LocalPosition) =
        (negativeButton.Transform.LocalPosition, positiveButton.Transform.LocalPosition);

    private void Label(string positiveTerm, string negativeTerm)
    {
        Bind(positiveButton, positiveTerm);
        Bind(negativeButton, negativeTerm);
        static void Bind(Button button, string term) => button.InChildren<Text>(withInactive: true)!.Transform.Add<TermLabel>(label => label.term = term);
    }
}
