/*
 * Runs the help page: a list of questions, a letter to support and a bug report. Enabling the page
 * decides whether the report button shows and makes a row for each question that has words for
 * this platform; disabling undoes both and drops a running upload's subscription. A report goes
 * from SendBugReport through the dialog to OnBugReportSent, which uploads it and ends in
 * HandleSent or HandleFailed.
 */
using Mabbo.Analytics;
using Quillamar.Logs;
using Quillamar.UI;
using R3;

namespace Mabbo.UI;

/// <summary>Questions and answers, a letter to support, and a report of what went wrong.</summary>
public sealed class HelpSection : BaseSection
{
    private const string mailSubject = "Request for Support from Mabbo Zindle Hobbin Game";

    public Button sendBugReportButton;
    public FAQListData FAQData;
    public ITemplate<FAQ> FAQPrefab;
    public Transform FAQParent;

    private readonly List<FAQ> faqItems = [];
    private readonly TextFamily questionLetters = new();
    private CompositeDisposable subscriptions = new();

    /// <summary>One report is enough until the app begins anew.</summary>
    public static bool BugReportSent { get; private set; }

    protected override void OnEnable()
    {
        LogView(AnalyticsConstants.ScreenNames.Help);
        SetTitle(ScriptLocalization.ParentCenter.help_title);
        // A disposed CompositeDisposable disposes at once whatever is added to it, so each visit
        // needs a new one.
        subscriptions = new();
        sendBugReportButton.Transform.Active = ServiceContainer.GetService<IFileSystemService>() is { IsEnabled: true, baseUri: not "" } && !BugReportSent
            && SupportIdentifierService.GetUUID() != "";
        sendBugReportButton.OnClick += SendBugReport;
        FAQData.EachItem(AddRow);
    }

    protected override void OnDisable()
    {
        subscriptions.Dispose();
        sendBugReportButton.OnClick -= SendBugReport;
        foreach (var row in faqItems)
        {
            // The link handlers are lambdas that nobody keeps, so they cannot be taken off one by
            // one.
            row.AnswerButton.ForgetListeners();
            row.Transform.Destroy();
        }
        faqItems.Clear();
    }

    public void SendEmail(string address) => Utils.SendEmail(address, mailSubject);

    public void SendBugReport() => (ServiceContainer.GetService<IDialogService>() as DialogService)?.ShowBugReportView(OnBugReportSent);

    /// <summary>
    /// None outweighs the rest: [All] gives the Android pair, [None, All] and [Amazon] give two
    /// empty strings, which AddRow takes as a sign to skip the item.
    /// </summary>
    public static (string Question, string Answer) GetQuestionAndAnswerForPlatform(FAQItem faq) =>
        !faq.Platforms.Contains(Platform.None) && (faq.Platforms.Contains(Platform.All) || faq.Platforms.Contains(Platform.GooglePlay))
        ? (faq.AndroidQuestion, faq.AndroidAnswer) : ("", "");

    private void AddRow(FAQItem item)
    {
        var (question, answer) = GetQuestionAndAnswerForPlatform(item);
        if (question == "" || answer == "") return;
        var row = Create(FAQPrefab, under: FAQParent);
        row.questionText.Family = questionLetters;
        row.SetQuestion(Terms.Get(question));
        row.SetAnswer(Terms.Get(answer));
        if (item.HasLink)
        {
            row.AnswerButton.IsUsable = true;
            row.AnswerButton.OnClick += () => WebLinks.Open(item.Link);
        }
        faqItems.Add(row);
    }

    private void OnBugReportSent(DialogResult result)
    {
        if (result == DialogResult.Cancel) return;
        if (ServiceContainer.GetService<IFileSystemService>() is not { } reports)
        {
            ShowFailure("service not available");
            return;
        }
        // Whoever has left the page meanwhile hears no more of it.
        reports.UploadBugReport().Subscribe(_ => HandleSent(), end =>
        {
            // R3 reports a failed upload as a result at the end of the stream. A good end needs
            // nothing here, because HandleSent has answered the value before it.
            if (end.IsFailure) HandleFailed(end.Exception.Message);
        }).AddTo(subscriptions);
    }

    private void HandleSent()
    {
        // The reset is hooked only as the flag turns from false to true, so a second value from
        // the same upload adds no second handler.
        if (!BugReportSent) Game.OnClosing += static () => BugReportSent = false;
        BugReportSent = true;
        // OnEnable checks the flag just on opening, so the button must be hidden by hand on the
        // open page.
        sendBugReportButton.Transform.Active = false;
        ServiceContainer.GetService<IDialogService>()?.ShowInfo(ScriptLocalization.UI.bug_report_success, null);
    }

    private static void HandleFailed(string message)
    {
        Log.Error("[HelpSection] - upload bug reported, failed with message " + message);
        ShowFailure(message);
    }

    private static void ShowFailure(string detail) =>
        ServiceContainer.GetService<IDialogService>()?.ShowError(ScriptLocalization.UI.bug_report_fail, detail, null);
}
