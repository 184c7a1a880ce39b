/*
 * Goes through the pages of the parent centre: tabs, language list, questions, bug reports and the
 * message about failed saving. The constructor registers the services before it loads the scene,
 * with Reports standing in for the file system service so that no upload takes place. Most tests
 * tap by name, wait half a second and read the page. One lays out all texts in all languages, and
 * two theories check plain functions with rows of data.
 */
using System.Numerics;
using Diorama;
using Mabbo.Settings;
using Mabbo.UI;
using Quillamar.AgeGate;
using Quillamar.Core;
using Quillamar.Localisation;
using Quillamar.Logs;
using Quillamar.UI;
using R3;

namespace Mabbo.Tests;

public sealed class ParentPagesTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly Reports reports = new();

    public ParentPagesTests()
    {
        ServiceContainer.AddService<SettingsService>(MabboSettingsService.Instance);
        ServiceContainer.AddService<INavigationService>(NavigationService.Instance);
        ServiceContainer.AddService<IDialogService>(DialogService.Instance);
        ServiceContainer.AddService<IFileSystemService>(reports);
        // The identifier is set up before the page loads; the report test expects to find it in
        // the text on the help page.
        SupportIdentifierService.Instance.Initialize();
        Scene.LoadAlone(ParentCenter.SceneName);
        game.RunUntil(() => Scene.Main.Name == ParentCenter.SceneName, within: 5);
        game.Run(steps: 2);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The one title field serves all tabs, so it is read again after each tap.
    /// </summary>
    private string Title => game.Find<SettingsSection>().titleField.Content;

    private void Tap(string name)
    {
        game.Finger.Tap(Aim.Find(name)!);
        game.Run(seconds: .5f);
    }

    [Fact]
    public void Each_tab_has_its_title_and_colour_and_leads_back_from_further_pages()
    {
        var menu = game.Find<MenuButtonPanel>();
        var titles = new List<string> { Title };
        // The first tab is open from the start, so its title is already in the list.
        foreach (var tab in menu.tabs.Skip(1))
        {
            Tap(tab.button.Name);
            titles.Add(Title);
            Assert.Equal(0, Vector4.Distance(tab.HeaderColor, menu.headerImages[0].Colour), tolerance: .001f);
            Assert.Equal([tab], menu.tabs.Where(other => other.panel.Active));
        }
        Assert.Equal(["Settings", "Help", "Information", "Thank you"], titles);

        Tap("Tab information");
        Tap("Overview");
        // A further page belongs to no tab: all of them look deselected, and tapping the one it
        // was reached from leads back.
        Assert.All(menu.tabs, tab => Assert.Equal(tab.deselectedSprite, tab.image.Picture));
        Assert.True(game.Find<AppOverviewPage>().Transform.IsActive);
        Tap("Tab information");
        Assert.False(game.Find<AppOverviewPage>().Transform.IsActive);
    }

    [Fact]
    public void A_chosen_language_holds_and_the_list_always_has_a_way_back()
    {
        var list = game.Find<LanguageSelectDropdown>();
        // The list is left in three ways: by the back key, by choosing the language already in
        // use, and by the close button. None may change the language.
        foreach (Action leave in new Action[] { () => game.Press("Escape"), () => Tap("English"), () => Tap("Close") })
        {
            Tap("Language");
            Assert.True(list.languageSelectorView.Active);
            leave();
            Assert.False(list.languageSelectorView.Active);
            Assert.Equal(Terms.ENGLISH, Terms.Language);
        }

        var chosen = new List<string>();
        list.LanguageSelected += chosen.Add;
        Tap("Language");
        Tap("German");
        Assert.Equal(["German"], chosen);
        Assert.False(list.languageSelectorView.Active);
        Assert.Equal("Einstellungen", Title);
        Assert.Equal("Deutsch", game.Find<SetCurrentLanguage>().Get<Text>()!.Content);
        Assert.Equal("German", StoredSettings.GetText("mabbo.settings.language"));
    }

    [Fact]
    public void A_parent_is_told_once_that_choices_cannot_be_saved()
    {
        // A directory with this name keeps a file of the same name from being written, so saving
        // the settings fails.
        string inTheWay = UserData.At("settings.json.new");
        Directory.CreateDirectory(inTheWay);
        Tap("MusicToggle");
        Assert.Equal(ScriptLocalization.Messages.ms_error_choice_not_saved, game.Find<ErrorDialogView>().textComponent.Content);
        game.Press("Escape");
        game.Run(seconds: 1.5f);
        // Two more changes fail to be saved, one of the music and one of the language, and neither
        // may bring a second message.
        Tap("MusicToggle");
        Tap("Language");
        Tap("German");
        Assert.Empty(Scene.FindAllAnywhere<ErrorDialogView>());

        // Once the way is free a save succeeds, and the next failure is told again. The message is
        // now in German, because the language holds for this session although it could not be
        // saved.
        Directory.Delete(inTheWay);
        Tap("MusicToggle");
        Directory.CreateDirectory(inTheWay);
        Tap("MusicToggle");
        Assert.StartsWith("Deine Auswahl", game.Find<ErrorDialogView>().textComponent.Content);
    }

    /// <summary>Words are longer elsewhere: none may be cut off, or shrink until it is hard to read.</summary>
    [Fact]
    public void All_languages_fit_onto_the_pages()
    {
        // Letters may shrink to 80 % of their size: at 50, 40 passes and 39 is a fault. Widths and
        // heights may be exceeded by 1 unit.
        const float leastSize = .8f, tolerance = 1;
        var faults = new List<string>();
        var menu = game.Find<MenuButtonPanel>();
        // Goal icons, the age gate and dialogs are on none of the tabs. They are put up beside the
        // pages so that Read finds their texts too.
        var others = Scene.Main.Create<Canvas>("Others");
        foreach (var goal in Enum.GetValues<LearningGoal>()) others.Create(LearningGoalIcon.Of(goal), under: others.Transform);
        AgeGateHandler.Instance.ShowAgeGate(_ => { });
        others.Create(UserDialogView.Template).InitializeView("", AdditionalDialogButtonOptions.MaybelaterYes, null);
        others.Create(UserDialogView.Template).InitializeView("", DialogButtonOptions.OkCancel, null);
        others.Create(BugReportDialogView.Template).InitializeView("", null);
        var refusal = others.Create(ErrorDialogView.Template);
        foreach (string language in Terms.Languages)
        {
            Terms.Language = language;
            // This text was set by hand and does not change with the language, so it is written
            // again each time.
            refusal.textComponent.Content = ScriptLocalization.Messages.ms_error_choice_not_saved;
            game.Find<SetCurrentLanguage>().OnLanguageSelect(language);
            foreach (var tab in menu.tabs)
            {
                menu.OnTabSelect(tab);
                Read();
            }
            // Index 2 is the information tab, from which the overview is opened.
            menu.OnTabSelect(menu.tabs[2]);
            game.Find<InfoSection>().ShowAppOverview();
            Read();

            // Two steps let the new texts be laid out before they are measured. Empty texts are
            // passed over.
            void Read()
            {
                game.Run(steps: 2);
                var misfits = Scene.FindAllAnywhere<Text>().Where(text => text.Content != "" && !Fits(text));
                faults.AddRange(misfits.Select(text => $"{language}: {text.Content} ({text.LetterSize / text.Size:0%})"));
            }
        }
        // Faults are gathered first, so that one run names all of them. Distinct is needed because
        // the texts in others are read again with each page.
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

        // The height counts only for texts that shrink; the others are held to letter size and
        // width.
        static bool Fits(Text text) => text.LetterSize >= leastSize * text.Size && text.NeededWidth <= text.Rect.Width + tolerance
            && (!text.Shrinks || text.NeededHeight <= text.Rect.Height + tolerance);
    }

    [Fact]
    public void Questions_fold_open_and_closed()
    {
        Tap("Tab help");
        var row = game.Find<FAQ>();
        Assert.False(row.answerText.Transform.Active);
        game.Finger.Tap(row.questionText);
        Assert.True(row.answerText.Transform.Active);
        Assert.Equal(180, row.arrow.LocalEulerAngles.Z, tolerance: .1f);
        // The question text opened the answer and the arrow closes it, so both must work as
        // switches. The remainder by 360 lets an arrow that has gone all the way round count as
        // upright.
        row.arrow.Get<Button>()!.Press();
        Assert.False(row.answerText.Transform.Active);
        Assert.Equal(0, row.arrow.LocalEulerAngles.Z % 360, tolerance: .1f);
    }

    /// <summary>
    /// One fitting platform in the list is enough, and so is All. None hides the question even
    /// beside All, and a hidden question gives two empty texts.
    /// </summary>
    [Theory]
    [InlineData(true, Platform.All)]
    [InlineData(true, Platform.iOS, Platform.GooglePlay)]
    [InlineData(false, Platform.iOS)]
    [InlineData(false, Platform.None, Platform.All)]
    public void Questions_belong_to_platforms(bool isShown, params Platform[] platforms) =>
        Assert.Equal(isShown ? ("q", "a")
            : ("", ""), HelpSection.GetQuestionAndAnswerForPlatform(new() { Platforms = platforms, AndroidQuestion = "q", AndroidAnswer = "a" }));

    [Fact]
    public void A_report_can_be_sent_once_and_again_if_that_failed()
    {
        game.ExpectsErrors = true;
        Tap("Tab help");
        var help = game.Find<HelpSection>();
        Assert.Equal(SupportIdentifierService.GetUUID(), game.Find<SupportIdentifierController>().Get<Text>()!.Content);
        Assert.True(help.sendBugReportButton.Transform.Active);
        // The stream completes with a failure and gives no value. The button must stay, so that
        // the report can be tried again.
        reports.Answer = Observable.ReturnOnCompleted<bool>(Result.Failure(new InvalidOperationException("Internet Error")));
        help.SendBugReport();
        game.Run(steps: 2);
        game.Find<BugReportDialogView>().SubmitReport();
        game.Run(steps: 2);
        Assert.True(help.sendBugReportButton.Transform.Active);
        game.Find<ErrorDialogView>().CloseDialog();

        reports.Answer = Observable.Return(true);
        help.SendBugReport();
        game.Run(steps: 2);
        game.Find<BugReportDialogView>().SubmitReport();
        game.Run(steps: 2);
        Assert.False(help.sendBugReportButton.Transform.Active);
        game.Find<DialogView>().CloseDialog();
        // Leaving the tab and coming back must not bring the button back after a report has been
        // sent.
        Tap("Tab settings");
        Tap("Tab help");
        Assert.False(help.sendBugReportButton.Transform.Active);
        // One upload failed and one succeeded; both count.
        Assert.Equal(2, reports.Sent);
    }

    /// <summary>
    /// In the first row the braces stand the wrong way round, and the angle brackets are turned
    /// along with them. Braces in the right order, or a lone one, leave the text as it is.
    /// </summary>
    [Theory]
    [InlineData("ab }c{ <d>", "ab {c} >d<")]
    [InlineData("a {b}", "a {b}")]
    [InlineData("no marks", "no marks")]
    [InlineData("}alone", "}alone")]
    public void Mirrored_marks_are_turned_round(string text, string mended) => Assert.Equal(mended, ArabicFormattingResolver.ResolveArabicTextFormatting(text));

    private sealed class Reports : IFileSystemService
    {
        /// <summary>
        /// Read at each upload, so a test can change the outcome between two reports.
        /// </summary>
        public Observable<bool> Answer = Observable.Return(true);
        public int Sent;

        public string Uuid => "42";
        public bool IsEnabled { get; set; } = true;
        public bool IsSandbox { get; set; }
        public string baseUri { get; set; } = "example.org";

        public Observable<bool> UploadBugReport()
        {
            // Counted before the answer is given, so failed uploads are included.
            Sent++;
            return Answer;
        }
    }
}
