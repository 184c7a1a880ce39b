namespace Mabbo.UI;

/// <summary>A board with the parents' switches in front of a quiet landscape.</summary>
[SceneName("SCN_ParentCenter")]
public sealed class ParentCenterSet : SceneSet
{
    private const float width = 1340, height = 460, bar = 130, row = 118, left = 60;

    protected override void Build(SetBuilder set)
    {
        var canvas = set.Place<Canvas>().Transform;
        var landscape = canvas.Add("Landscape").Add<Image>();
        landscape.Picture = Pieces.Picture("quiet-landscape");
        landscape.Rect.Pin(Side.Middle, default, new(Screen.Height * 21 / 9, Screen.Height));

        var board = canvas.Field(0xFFF6E2, new(width, height)).Transform;
        var header = board.Piece("bar-parents", new(width, bar), Side.Upper, default).Transform;
        var title = header.Write("", Style.TITLE, Style.Light, isBold: true);
        title.Rect.Fill(160, 6, 160, 0);
        title.Transform.Add<TermLabel>(label => label.term = ScriptTerms.ParentCenter.settings_title);

        var rows = board.Add("Switches").Add<ColumnLayout>();
        rows.Rect.Fill(left, 30, left, bar + 34);
        rows.stretches = true;
        Switch<MusicToggle>(rows.Transform, ScriptTerms.UI.ui_music, 0xFFE8CF);
        Switch<EnglishVOToggle>(rows.Transform, ScriptTerms.UI.ui_vo_selection_label, Colour.Clear);

        var centre = set.Place<ParentCenter>();
        centre.exitButton = board.Button("button-home", new(Style.SMALL), Side.UpperLeft, new(-38, 26));
        centre.exitButton.Name = "Home";
    }

    private static void Switch<T>(Transform rows, string term, Colour colour) where T : QMToggle, new()
    {
        var line = rows.Patch(colour, new(width - 2 * left, row));
        var label = line.Transform.Write("", Style.TEXT, side: TextSide.Start);
        label.Rect.Fill(40, 4, 260, 0);
        label.Transform.Add<TermLabel>(bound => bound.term = term);

        var area = line.Transform.Add(typeof(T).Name).Add<Image>();
        area.Colour = Colour.Clear;
        area.Rect.Pin(Side.Right, new(-40, 0), new(148, 80));
        area.Reach = 30;
        var toggle = area.Transform.Add<Toggle>();
        var setting = area.Transform.Add<T>(setting =>
        {
            setting.toggle = toggle;
            setting.toggleOnImage = Half("switch-on");
            setting.toggleOffImage = Half("switch-off");
        });
        toggle.face = setting.toggleOffImage;
        toggle.OnChanged += setting.ToggleValueChanged;

        Image Half(string piece)
        {
            var image = area.Transform.Piece(piece, new(148, 80));
            image.CatchesFingers = false;
            return image;
        }
    }
}
