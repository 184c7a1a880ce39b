/*
 * Photographs the age gate in each language, then walks through the parents' pages and saves one
 * contact sheet per language. The menu is opened just once, so all gates are taken first and kept
 * aside until their sheet is due. Visit chooses what is on screen, Keep plays on for a moment and
 * adds a cropped bitmap to the shared list, and Save lays that list out and disposes of it. The
 * list must therefore be emptied before each language.
 */
using Diorama;
using Mabbo.UI;
using Quillamar.AgeGate;
using Quillamar.Localisation;
using SkiaSharp;

namespace Mabbo.Bench;

/// <summary>What parents read: the gate, every page behind it from top to bottom, what a playset is good for, and a question.</summary>
public sealed class Pages : Command
{
    private const int width = 1280, height = 720, columns = 4;
    /// <summary>The boards with their shadows; all that lies around them is landscape.</summary>
    private static readonly SKRectI board = SKRectI.Create((width - 980) / 2, 10, 980, 700);

    private readonly string file = Path.GetTempFileName();
    private readonly List<SKBitmap> photos = [];

    public override string About => "photographs the gate and all of the parents' pages, a sheet for each language: FOLDER [language]…";

    public override int Run(string[] arguments)
    {
        string folder = arguments.Length > 0 ? arguments[0] : "pages";
        Directory.CreateDirectory(folder);
        // The first argument is the folder, so languages count from the second on; with none
        // named, all are taken.
        var languages = Terms.Languages.Where(language => arguments.Length < 2 || arguments.Contains(language)).ToList();
        using var game = new Game(new() { HidesWindow = true, IsFresh = true, Repeatable = true, Seed = 1, Size = (width, height), Rooms = ["Mabbo.Core"] });
        QVZ_GameLoader.InitializeGameLoader();

        // The menu takes longest to open.
        Open(game, MainMenu.SceneName);
        foreach (string language in languages)
        {
            Terms.Language = language;
            AgeGateHandler.Instance.ShowAgeGate(_ => { });
            Keep(game);
            AgeGateHandler.Instance.BackButton();
        }
        // A copy, since the list is cleared for each sheet. It has the order of the languages,
        // which is what Zip relies on.
        var gates = photos.ToList();

        foreach (var (language, gate) in languages.Zip(gates))
        {
            // Only the list is emptied. The gates live on in their own list, and Save has already
            // disposed of the pictures of the sheet before.
            photos.Clear();
            photos.Add(gate);
            Terms.Language = language;
            Open(game, ParentCenter.SceneName);
            Visit(game);
            Save(Path.Combine(folder, language + ".webp"));
            Console.WriteLine(language);
        }
        File.Delete(file);
        return 0;
    }

    private static void Open(Game game, string scene)
    {
        var loading = Scene.LoadAlone(scene);
        game.Run(() => loading.IsDone);
    }

    private void Visit(Game game)
    {
        var tabs = Scene.Main.Find<MenuButtonPanel>()!;
        // The first tab is taken by itself, because the time picker and the language list are
        // photographed open on top of it.
        tabs.OnTabSelect(tabs.tabs[0]);
        Keep(game);
        KeepOpened(Scene.Main.Find<BedtimeModeTimePicker>(withInactive: true)!.pickerView);
        KeepOpened(Scene.Main.Find<LanguageSelectDropdown>(withInactive: true)!.languageSelectorView);
        foreach (var tab in tabs.tabs.Skip(1))
        {
            tabs.OnTabSelect(tab);
            KeepAll(game, tab.panel);
            if (tab.panel.Get<HelpSection>() != null)
            {
                // The questions were photographed closed above; now all rows are toggled and the
                // page, whose height may have changed, is measured anew.
                foreach (var row in tab.panel.AllInChildren<FAQ>()) row.OnToggle();
                KeepAll(game, tab.panel);
            }
            if (tab.panel.Get<InfoSection>() is not { } information) continue;
            information.ShowAppOverview();
            KeepAll(game, information.appOverviewPanel);
        }
        var goals = Scene.Main.Create(LearningGoalView.Template);
        goals.SetIcons([LearningGoal.CareForNature, LearningGoal.ObserveAndImitate]);
        goals.SetPlayTip("GardenTreehouse");
        KeepOnce(goals);
        var question = Scene.Main.Create(UserDialogView.Template);
        question.InitializeView(ScriptLocalization.UI.RemoteNotification_PopUp_UserNotice, AdditionalDialogButtonOptions.MaybelaterYes, null);
        KeepOnce(question);

        // Destroyed after its photograph, so that it does not cover the next one.
        void KeepOnce(Component dialog)
        {
            Keep(game);
            dialog.Transform.Destroy();
        }

        void KeepOpened(Transform view)
        {
            view.Active = true;
            Keep(game);
            view.Active = false;
        }
    }

    /// <summary>A long page takes several photographs.</summary>
    private void KeepAll(Game game, Transform page)
    {
        // The page needs a moment to settle before its height is read.
        Play(game, .5f);
        var view = page.InChildren<ScrollView>()!;
        // The .05 forgives an overhang of a twentieth of a screen. A content of 2.03 screens gives
        // 1.98, so two photographs; 2.14 gives 2.09, so three.
        int screens = (int)MathF.Ceiling(view.content.Height / view.Rect.Height - .05f);
        for (int i = 0; i < screens; i++)
        {
            // The places run evenly from 1 to 0: with three screens 1, .5 and 0. A single screen
            // is set apart, as it would divide by zero.
            view.Place = new(0, screens == 1 ? 1 : 1 - i / (screens - 1f));
            Keep(game);
        }
    }

    private void Keep(Game game)
    {
        Play(game, .5f);
        game.Photograph(file);
        using var picture = SKBitmap.Decode(file);
        // Not disposed of here: the list owns it until Save has drawn it.
        var part = new SKBitmap(board.Width, board.Height);
        using var canvas = new SKCanvas(part);
        // Drawing the whole picture shifted by the board's corner leaves just the board within the
        // smaller bitmap.
        canvas.DrawBitmap(picture, -board.Left, -board.Top, SKSamplingOptions.Default);
        photos.Add(part);
    }

    private void Save(string sheet)
    {
        // Adding columns - 1 rounds the rows up: nine photographs make (9 + 3) / 4 = 3 rows. The
        // last row may stay partly empty.
        using var paper = new SKBitmap(columns * board.Width, (photos.Count + columns - 1) / columns * board.Height);
        using (var canvas = new SKCanvas(paper))
            for (int i = 0; i < photos.Count; i++)
                using (photos[i]) canvas.DrawBitmap(photos[i], i % columns * board.Width, i / columns * board.Height, SKSamplingOptions.Default);
        using var stream = File.Create(sheet);
        paper.Encode(stream, SKEncodedImageFormat.Webp, 85);
    }
}
