/*
 * Holds the plain note and the variants that differ from it in their parts and in how they open. A
 * view's Template builds it, filling textComponent and wiring the buttons; only then can its
 * initializer store the callback and call Open. CloseDialog goes through Close, and HandleClosed
 * then runs the stored callback.
 */
namespace Mabbo.UI;

/// <summary>A note with a button that closes it.</summary>
public class DialogView : AbstractDialogView
{
    public static readonly Template<DialogView> Template = new("InfoDialogView", (view, parts) =>
    {
        var panel = parts.Panel(Expression.Smile);
        view.textComponent = panel.Message();
        panel.Answer(Answers.Ok, 0, ScriptTerms.UI.ui_ok).OnClick += view.CloseDialog;
    });

    private Action? callback;

    public virtual void InitializeView(string? content, Action? onDismissed)
    {
        callback = onDismissed;
        Open(content);
    }

    public virtual void CloseDialog() => Close();

    protected override void HandleClosed() => callback?.Invoke();
}

/// <summary>Keeps everybody waiting while something loads, and says so. The back key does nothing meanwhile.</summary>
public class LoadingDialogView : DialogView
{
    public static new readonly Template<LoadingDialogView> Template = new("LoadingDialogView", (view, parts) =>
    {
        var panel = parts.Panel(Expression.Smile);
        view.textComponent = panel.Message(isAlone: true);
    });

    /// <summary>
    /// The base method is not called, so the callback stays null and onDismissed is never run. The
    /// template has no button either, so whoever opened the view has to call CloseDialog.
    /// </summary>
    public override void InitializeView(string? content, Action? onDismissed) => Open(content, swallowsBackKey: true);
}

/// <summary>The same without a word.</summary>
public class EmptyBlockerView : DialogView
{
    public static new readonly Template<EmptyBlockerView> Template = new("EmptyBlocker", (view, parts) =>
    {
        parts.Sheet();
        view.textComponent = parts.Thing.Write("", Style.TEXT);
    });

    /// <summary>
    /// Both arguments are dropped: it opens with no text whatever is passed, and reports to nobody.
    /// </summary>
    public override void InitializeView(string? content, Action? onDismissed) => Open("", swallowsBackKey: true);
}

/// <summary>A note with a button that leads to a web page or begins a letter.</summary>
public class LinkTextDialogView : DialogView
{
    public static new readonly Template<LinkTextDialogView> Template = new("LinkTextDialogView", (view, parts) =>
    {
        var panel = parts.Panel(Expression.Smile);
        view.textComponent = panel.Message();
        panel.Answer(Answers.Yes, -1, ScriptTerms.UI.ui_ok).OnClick += view.ClickHandler;
        panel.Answer(Answers.No, 1, ScriptTerms.UI.ui_cancel).OnClick += view.CloseDialog;
    });

    private string link = "", emailSubject = "";
    private bool isEmail;

    public void InitializeLinkDialog(string? content, Action? onDismissed, string link, string emailSubject, bool isEmail)
    {
        (this.link, this.emailSubject, this.isEmail) = (link, emailSubject, isEmail);
        // The link has to be stored before this opens the view, because the button reads it when
        // it is pressed.
        InitializeView(content, onDismissed);
    }

    public void ClickHandler()
    {
        if (isEmail) Utils.SendEmail(link, emailSubject);
        else WebLinks.Open(link);
        // Both buttons end in CloseDialog, so the callback runs either way and can't tell whether
        // the link was followed.
        CloseDialog();
    }
}
