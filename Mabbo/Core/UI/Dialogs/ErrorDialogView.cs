namespace Mabbo.UI;

/// <summary>Something went wrong: what, and a number for whoever helps.</summary>
public sealed class ErrorDialogView : AbstractDialogView
{
    public static readonly Template<ErrorDialogView> Template = new("ErrorDialogView", (view, parts) =>
    {
        var panel = parts.Panel(Expression.Worried);
        view.textComponent = panel.Message();
        view.errorCodeComponent = panel.Write("", Style.NOTE, Style.Ink.Fade(.6f), side: TextSide.End);
        view.errorCodeComponent.Rect.Pin(Side.LowerRight, -44, 24, 240, 40);
        panel.Answer(Answers.Ok, 0, ScriptTerms.UI.ui_ok).OnClick += view.CloseDialog;
    });

    public Text errorCodeComponent;

    private Action? callback;

    public void InitializeView(string? content, string? errorCode, Action? onDismissed)
    {
        errorCodeComponent.Content = errorCode ?? "";
        callback = onDismissed;
        Open(content);
    }

    public void CloseDialog() => Close();

    protected override void Vanish()
    {
        // Whoever was told of the error acts first; the view goes in any case.
        Log.Guard(() => callback?.Invoke(), this);
        base.Vanish();
    }
}
