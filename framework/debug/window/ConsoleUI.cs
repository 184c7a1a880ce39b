using Quillamar.LogUtilities;

namespace Quillamar.DebugWindow.UI;

/// <summary>The tab with the last lines of the log. A tap on one tells all about it.</summary>
public sealed class ConsoleUI : InterfacePart
{
    public static readonly Template<ConsoleUI> Template = new("Console", (console, parts) =>
    {
        ((RectTransform)parts.Thing).Fill();
        var list = parts.Thing.Add("List");
        ((RectTransform)list).Cover(new(0, .35f), Vector2.One);
        console.logScrollRect = list.Scroll(out var lines);
        console.logListParent = lines.Transform;
        var detail = parts.Thing.Add("Detail");
        ((RectTransform)detail).Cover(Vector2.Zero, new(1, .34f));
        console.detailedViewScrollRect = detail.Scroll(out var words);
        console.detailLog = words.Transform.Line();
        console.detailLog.Height = TextHeight.Upper;
        console.logMessageUITemplate = LogMessageUI.Template;
    });

    public ScrollView logScrollRect, detailedViewScrollRect;
    public ITemplate<LogMessageUI> logMessageUITemplate;
    public Text detailLog;
    /// <summary>The rows, oldest first.</summary>
    public Transform logListParent;

    private readonly Queue<LogMessage> uiMessageQueue = new();
    private readonly Dictionary<ScrollView, Vector2> scrollRectNormalizedPositions = [];
    private string detailedLogMessage = "";
    private Routine? scrollToPositionRoutine;
    private ILogHistory history;

    public bool ShowErrors { get; set; } = true;
    public bool ShowWarnings { get; set; } = true;
    public bool ShowInfos { get; set; } = true;

    /// <summary>Also if somebody has scrolled away from the end.</summary>
    public bool ScrollToEndOnLog { get; set; } = true;

    protected override void Start()
    {
        history = DebugServiceContainer.Instance!.LogHistory;
        foreach (var message in history) QueueMessage(message);
        history.LogReceived += QueueMessage;
        ScrollToEnd();
    }

    protected override void OnDestroy()
    {
        if (history != null) history.LogReceived -= QueueMessage;
    }

    protected override void LateUpdate()
    {
        if (uiMessageQueue.Count == 0) return;
        bool follows = ScrollToEndOnLog || logScrollRect.Place.Y < 1e-5f;
        while (uiMessageQueue.TryDequeue(out var message))
        {
            var row = Create(logMessageUITemplate, under: logListParent);
            row.SetContent(message, () => ShowDetailedLog(message));
            row.Transform.Active = IsShown(message);
        }
        foreach (var old in logListParent.Children.Take(logListParent.Children.Count - history.Count).ToArray()) old.Destroy();
        if (follows) ScrollToEnd();
    }

    // Waits for its first user.
    /// <summary>Call it after one of the three has changed.</summary>
    public void UpdateForFilters()
    {
        foreach (var row in logListParent.Children)
            if (row.Get<LogMessageUI>() is { } line) row.Active = IsShown(line.LogMessage);
    }

    // Waits for its first user.
    public void ScrollToTop() => ScrollToNormalizedPosition(logScrollRect, Side.UpperLeft);
    public void ScrollToEnd() => ScrollToNormalizedPosition(logScrollRect, Side.LowerLeft);
    // These wait for their first user.
    public void CopyDetailedLogToClipboard() => Machine.Clipboard = detailedLogMessage;
    public void CopyLogHistoryToClipboard() => Machine.Clipboard = string.Concat(history);

    private void QueueMessage(LogMessage message) => uiMessageQueue.Enqueue(message);

    private bool IsShown(LogMessage message) => message.IsErrorType ? ShowErrors : message.Level == LogType.Warning ? ShowWarnings : ShowInfos;

    private void ShowDetailedLog(LogMessage message)
    {
        detailedLogMessage = message.ToString();
        detailLog.Content = UiUtilities.GetValidStringForFont(detailedLogMessage);
        detailLog.Grow();
        ScrollToNormalizedPosition(detailedViewScrollRect, Side.UpperLeft);
    }

    // Rows of this step have their places only at its end.
    private void ScrollToNormalizedPosition(ScrollView view, Vector2 position)
    {
        scrollRectNormalizedPositions[view] = position;
        if (scrollToPositionRoutine is not { IsRunning: true }) scrollToPositionRoutine = StartRoutine(ScrollSoon());
    }

    private IEnumerator ScrollSoon()
    {
        yield return Wait.Tick;
        foreach (var (view, position) in scrollRectNormalizedPositions)
        {
            view.content.Get<Layout>()?.Rebuild();
            view.Place = position;
        }
        scrollRectNormalizedPositions.Clear();
    }
}

public sealed class LogMessageUI : InterfacePart
{
    public static readonly Template<LogMessageUI> Template = new("Message", (row, parts) =>
    {
        parts.With<Image>(face => face.Colour = Colour.Clear).Rect.Size = new(100, 40);
        row.button = parts.With<Button>();
        row.logLevelLabel = parts.Thing.Line();
        row.logMessageLabel = parts.Thing.Line();
        row.logMessageLabel.Rect.Fill(170, 4, 12, 4);
        row.logMessageLabel.Wraps = false;
    });

    public Colour infoColor = DebugLook.Ink, warningColor = 0xFFE28C, errorColor = 0xFF9C8C;
    public Text logLevelLabel, logMessageLabel;
    public Button button;

    public LogMessage LogMessage { get; private set; }

    public void SetContent(LogMessage logMessage, Action click)
    {
        LogMessage = logMessage;
        button.ForgetListeners();
        button.OnClick += click;
        (logLevelLabel.Content, logLevelLabel.Colour) = ($"[{logMessage.Level}]", logMessage.IsErrorType ? errorColor
            : logMessage.Level == LogType.Warning ? warningColor : infoColor);
        logMessageLabel.Content = UiUtilities.GetValidStringForFont(logMessage.Message);
    }

    protected override void OnDestroy() => button.ForgetListeners();
}

public static class UiUtilities
{
    /// <summary>What the font cannot draw becomes a white square.</summary>
    public static string GetValidStringForFont(string text) =>
        string.Concat(text.EnumerateRunes().Select(rune => rune.Value < ' ' || Text.CanShow(rune.Value) ? rune.ToString() : "\u25A1"));
}

public sealed class ConsoleViewFactory : IEngineCustomViewFactory
{
    public ITemplate<ConsoleUI> consoleUiTemplate = ConsoleUI.Template;

    public string Title => "Console";
    public void CreateCustomView(RectTransform parent) => parent.Scene.Create(consoleUiTemplate, under: parent);
}
