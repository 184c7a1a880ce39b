/*
 * Builds the parent centre: a board with a lid for the title, a strip of tab buttons on the left
 * and a page beside it for the chosen tab. Build makes these and lets the local Tab create a
 * button, its hidden page and the section on it; the furnish callback then fills the page. The
 * sections write to the same title in the lid. Sheet and Scroll are shared tools for pages that
 * need a board on top or a column that can be pushed.
 */
namespace Mabbo.UI;

/// <summary>A board with four tabs in front of a quiet landscape: settings, help, what the app is, and thanks.</summary>
[SceneName(ParentCenter.SceneName)]
public sealed partial class ParentCenterSet : SceneSet
{
    private const float width = 1340, height = 940, bar = 130, tabs = 112, tabPanel = 148;
    /// <summary>
    /// This gives 1092 by 754. With 40 on the right the page begins at 208, 32 after the strip that
    /// ends at 28 + 148 = 176; with 30 below it ends at 784, 26 under the lid.
    /// </summary>
    private static readonly Vector2 page = new(width - tabPanel - 100, height - bar - 56);
    private static readonly Colour paper = 0xFFF6E2, stripe = 0xFFE8CF, navy = 0x26387E;

    protected override void Build(SetBuilder set)
    {
        var canvas = set.Place<Canvas>().Transform;
        canvas.Landscape();

        var board = canvas.Field(paper, new(width, height)).Transform;
        var lid = board.Field(navy, new(width, bar));
        lid.Rect.Pin(Side.Upper, default, new(width, bar));
        var title = Title(lid.Transform);
        var side = board.Field(navy);
        side.Rect.Pin(Side.LowerLeft, new(28, 30), new(tabPanel, page.Y));

        int count = 0;
        board.Add("Tabs").Add<MenuButtonPanel>(panel =>
        {
            (panel.headerImages, panel.buttonPanelBGs) = ([lid], [side]);
            panel.tabs =
            [
                Tab<SettingsSection>("settings", navy, (section, on) => Settings(on, canvas)),
                Tab<HelpSection>("help", 0x0B6E78, Help),
                Tab<InfoSection>("information", 0x5B3A8E, (section, on) => Information(section, on, panel)),
                Tab<CreditsPanel>("credits", 0x9C2F5A, Thanks),
            ];
        });

        var centre = set.Place<ParentCenter>();
        centre.exitButton = board.Button("button-home", new(Style.SMALL), Side.UpperLeft, new(-38, 26));
        centre.exitButton.Name = "Home";

        MenuButtonPanel.MenuTab Tab<T>(string name, Colour colour, Action<T, Transform> furnish) where T : BaseSection, new()
        {
            // count puts the buttons one below another at -36, -212, -388 and -564, in the order
            // in which the tabs are listed.
            var button = side.Transform.Piece("tab-" + name, new(tabs), Side.Upper, new(0, -36 - 176 * count++)).Transform.Add<Button>().Clicking();
            button.Name = "Tab " + name;
            var on = board.Add(name);
            ((RectTransform)on).Pin(Side.LowerRight, new(-40, 30), page);
            // Off before the section is added, so that its OnEnable, which writes the title, waits
            // until the page is opened and titleField is set.
            on.Active = false;
            on.Add<T>(section =>
            {
                section.titleField = title;
                furnish(section, on);
            });
            return new() { button = button, panel = on, selectedSprite = Pieces.Picture($"tab-{name}-selected"), HeaderColor = colour,
                buttonPanelBackingColor = colour };
        }
    }

    private static Text Title(Transform lid)
    {
        var title = lid.Write("", Style.TITLE, Style.Light, isBold: true);
        title.Rect.Fill(120, 12, 120, 10);
        title.Shrinks = true;
        return title;
    }

    /// <summary>A board over everything, with a way back.</summary>
    private static (Transform View, Transform Panel) Sheet(Transform canvas, string name, string term)
    {
        const float sheet = 720;
        var view = canvas.Add(name);
        ((RectTransform)view).Fill();
        // Starts closed; the caller opens it by setting Active on the returned View, and the close
        // button sets it back. Panel is returned to take the contents.
        view.Active = false;
        view.Veil();
        var panel = view.Field(paper, new(sheet, 700 + bar)).Transform;
        panel.Add<AnimateIn>();
        var lid = panel.Piece("bar-parents", new(sheet, bar), Side.Upper);
        lid.Borders = new(Style.MARGIN + 60);
        Title(lid.Transform).Reads(term);
        var close = panel.Button("button-close", new(Style.TINY), Side.UpperRight, new(26, 22));
        close.Name = "Close";
        close.OnClick += () => view.Active = false;
        return (view, panel);
    }

    /// <summary>A column that a finger can push along when it is longer than its place.</summary>
    private static ColumnLayout Scroll(Transform on, Vector2 size, float bottom = 0)
    {
        var window = on.Add("Window").Add<Image>();
        window.Colour = Colour.Clear;
        window.Rect.Pin(Side.Lower, new(0, bottom), size);
        window.Transform.Add<ClipArea>();
        var lines = window.Transform.Add("Lines").Add<ColumnLayout>();
        lines.Rect.Pin(Side.Upper, 0, 0, size.X, 100);
        lines.stretches = true;
        // The height of 100 is just a start: the column grows with its lines, and ScrollView moves
        // it behind the clipping window.
        lines.fitsHeight = true;
        lines.spacing = new(0, 12);
        lines.padding = new(4, 4, 4, 30);
        window.Transform.Add<ScrollView>(view => view.content = lines.Rect);
        return lines;
    }
}
