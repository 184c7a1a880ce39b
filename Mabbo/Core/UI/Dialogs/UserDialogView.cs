/*
 * Asks a question and reports which answer was given. Furnish builds both buttons for either
 * template, and InitializeView then sets their words, results and places before it opens the view.
 * A press goes through DismissDialog, which stores the result and closes; HandleClosed passes the
 * stored result to the callback.
 */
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
        panel.Message().Reads(ScriptTerms.UI.bug_report_success);
    });

    public Button positiveButton;
    public Button negativeButton;

    private Action<DialogResult>? callback;
    /// <summary>
    /// Stays Cancel unless DismissDialog sets it, which is how closing without a button comes to
    /// mean Cancel.
    /// </summary>
    private DialogResult dialogResult = DialogResult.Cancel;
    /// <summary>
    /// What each button reports. Without a Negative there is only one button.
    /// </summary>
    private (DialogResult Positive, DialogResult? Negative) answers;

    private static Transform Furnish(UserDialogView view, Parts parts, Expression expression)
    {
        var panel = parts.Panel(expression);
        view.textComponent = panel.Message();
        view.positiveButton = panel.Answer(Answers.Yes, -1);
        view.negativeButton = panel.Answer(Answers.No, 1);
        view.positiveButton.OnClick += view.PositiveButtonPressed;
        view.negativeButton.OnClick += view.NegativeButtonPressed;
        var letters = new TextFamily();
        foreach (var button in new[] { view.positiveButton, view.negativeButton }) button.InChildren<Text>()!.Family = letters;
        return panel;
    }

    public void InitializeView(string? content, DialogButtonOptions buttons, Action<DialogResult>? onClosed)
    {
        // YesNo and NoYes have the same words and results and differ only in where the buttons
        // stand. The other options offer Ok, with Cancel beside it unless the option is Ok alone.
        if (buttons is DialogButtonOptions.YesNo or DialogButtonOptions.NoYes)
            Offer((DialogResult.Yes, DialogResult.No), ScriptTerms.UI.ui_yes, ScriptTerms.UI.ui_no);
        else Offer((DialogResult.Ok, buttons == DialogButtonOptions.Ok ? null : DialogResult.Cancel), ScriptTerms.UI.ui_ok, ScriptTerms.UI.ui_cancel);
        // Only the places change; each button keeps its words and its result, so Yes still reports
        // Yes from the other side.
        if (buttons == DialogButtonOptions.NoYes) SwapButtons();
        callback = onClosed;
        Open(content);
    }

    /// <summary>
    /// Declining is worded "maybe later" but reported as No, so callers need no further result for
    /// it.
    /// </summary>
    public void InitializeView(string? content, AdditionalDialogButtonOptions buttons, Action<DialogResult>? onClosed)
    {
        Offer((DialogResult.Yes, DialogResult.No), ScriptTerms.UI.ui_yes, ScriptTerms.UI.ui_maybelater);
        if (buttons == AdditionalDialogButtonOptions.MaybelaterYes) SwapButtons();
        callback = onClosed;
        Open(content);
    }

    public void PositiveButtonPressed() => DismissDialog(answers.Positive);

    public void NegativeButtonPressed()
    {
        // This can be called from outside too; in a question with one answer it does nothing.
        if (answers.Negative is { } answer) DismissDialog(answer);
    }

    public void DismissDialog(DialogResult result)
    {
        // Has to come before Close, since HandleClosed reads it.
        dialogResult = result;
        Close();
    }

    protected override void HandleClosed() => callback?.Invoke(dialogResult);

    /// <summary>
    /// Expects the buttons where Furnish put them. With one answer, the first button moves halfway
    /// to the second, from -100 and 100 to 0 for example, and the second is hidden; nothing here
    /// undoes that, so it is for a fresh view.
    /// </summary>
    private void Offer((DialogResult, DialogResult?) results, string positiveTerm, string negativeTerm)
    {
        answers = results;
        positiveButton.Reads(positiveTerm);
        negativeButton.Reads(negativeTerm);
        if (answers.Negative != null) return;
        // The only answer stands in the middle.
        positiveButton.Transform.LocalPosition = (positiveButton.Transform.LocalPosition + negativeButton.Transform.LocalPosition) / 2;
        negativeButton.Transform.Active = false;
    }

    /// <summary>
    /// Both places are read before either is written, so neither is lost. A second call would undo
    /// the first.
    /// </summary>
    private void SwapButtons() => (positiveButton.Transform.LocalPosition, negativeButton.Transform.LocalPosition) =
        (negativeButton.Transform.LocalPosition, positiveButton.Transform.LocalPosition);
}
