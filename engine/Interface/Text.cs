namespace Diorama;

public enum TextSide { Start, Centre, End }

public enum TextHeight { Upper, Middle, Lower }

/// <summary>Words in a rectangle. They are shaped once for each change.</summary>
public class Text : Graphic
{
    private const float smallest = 12;

    private TextLayout? layout, alike;
    private (Vector2 Room, int Writing) shapedFor;

    public Text()
    {
        Colour = 0x5A3528;
        CatchesFingers = false;
    }

    /// <summary>May have bold and coloured stretches: "Build a &lt;b&gt;red&lt;/b&gt; house".</summary>
    public string Content { get; set => Reshape(ref field, value); } = "";

    public float Size { get; set => Reshape(ref field, value); } = 40;
    public bool IsBold { get; set => Reshape(ref field, value); }
    public TextSide Side { get; set => Reshape(ref field, value); } = TextSide.Centre;
    public TextHeight Height { get; set => Change(ref field, value); } = TextHeight.Middle;

    /// <summary>Breaks into lines at the width of its rectangle.</summary>
    public bool Wraps { get; set => Reshape(ref field, value); } = true;

    /// <summary>Becomes smaller until it fits into its rectangle.</summary>
    public bool Shrinks { get; set => Reshape(ref field, value); }

    /// <summary>Those with which it shrinks.</summary>
    public TextFamily? Family
    {
        get;
        set
        {
            field = value;
            value?.Join(this);
        }
    }

    /// <summary>If not, every character is shown as it stands, also what looks like a mark.</summary>
    public bool HasMarks { get; set => Reshape(ref field, value); } = true;

    /// <summary>The width of a column for each word of a single line, such as digits in slots; 0 for ordinary text.</summary>
    public float Column { get; set => Reshape(ref field, value); }

    /// <summary>Where lines begin; null follows the language of the moment.</summary>
    public bool? IsRightToLeft { get; set => Reshape(ref field, value); }

    /// <summary>Whether any typeface of the game has this character.</summary>
    public static bool CanShow(int codepoint) => Fonts.Has(codepoint);

    /// <summary>The height of all its lines at its present width.</summary>
    public float NeededHeight => Layout.Height;
    public float NeededWidth => Layout.Width;

    /// <summary>How large its letters are after all shrinking.</summary>
    public float LetterSize => Layout.Size;

    /// <summary>What is written on each line; a line keeps the blank or the break with which it ends.</summary>
    public string[] Lines =>
        [.. Layout.Lines.Select((line, i) => Layout.Plain[line.Start..(i + 1 < Layout.Lines.Count ? Layout.Lines[i + 1].Start : Layout.Plain.Length)])];

    /// <summary>Makes its rectangle as high as its lines.</summary>
    public void Grow() => Rect.Height = NeededHeight;

    /// <summary>The middle of the left side of a character, as its parent sees it.</summary>
    public Vector2 CaretAt(int character)
    {
        var words = Layout;
        int line = 0;
        while (line + 1 < words.Lines.Count && words.Lines[line + 1].Start <= character) line++;
        var start = LineStart(words, line);
        return Rect.LocalPosition.XY() + start + new Vector2(words.WidthUpTo(line, character), words.Size * .36f);
    }

    internal TextLayout Layout
    {
        get
        {
            var own = Fitting;
            if (Family == null || Family.Shrinkage >= Shrinkage) return own;
            float letterSize = Size * Family.Shrinkage;
            if (alike?.Size != letterSize) alike = Shape(letterSize);
            return alike;
        }
    }

    /// <summary>How large its letters can be, as a part of their usual size.</summary>
    internal float Shrinkage => Fitting.Size / Size;

    private TextLayout Fitting
    {
        get
        {
            var now = (Rect.Size, Writing.Changes);
            if (layout != null && now == shapedFor) return layout;
            shapedFor = now;
            alike = null;
            layout = Shape(Size);
            // Lines break anew at each size: a few steps come close enough.
            for (float smaller = Size * .92f; Shrinks && smaller > smallest && !Fits(layout); smaller *= .92f) layout = Shape(smaller);
            if (Column > 0) layout.Spread(Column);
            return layout;
        }
    }

    private bool ReadsToTheLeft => IsRightToLeft ?? Writing.IsRightToLeft;

    /// <summary>Like <see cref="Graphic.Change"/>, for what its letters or their places depend on.</summary>
    private void Reshape<T>(ref T place, T value)
    {
        if (Change(ref place, value)) layout = alike = null;
    }

    private TextLayout Shape(float letterSize) =>
        new(Content, letterSize, IsBold, Wraps ? Rect.Size.X + .01f : float.PositiveInfinity, ReadsToTheLeft, HasMarks, isEven: Shrinks || Side == TextSide.Centre);

    private bool Fits(TextLayout words) => words.Width <= Rect.Size.X + .5f && words.Height <= Rect.Size.Y + .5f;

    protected internal override void Paint(PanePainter painter)
    {
        var words = Layout;
        float letterSize = words.Size;
        float fineness = GlyphPages.Fineness * (Rect.Canvas?.ScaleFactor ?? 1);
        int pixels = Math.Max(6, (int)MathF.Round(letterSize * fineness));
        float scale = letterSize / pixels;
        for (int i = 0; i < words.Lines.Count; i++)
        {
            var line = words.Lines[i];
            var start = LineStart(words, i);
            for (int k = 0; k < line.Letters; k++)
            {
                var letter = words.Letters[line.FirstLetter + k];
                var spot = GlyphPages.Find(letter.Face, letter.Glyph, pixels);
                if (spot.Page == null) continue;
                var at = start + letter.Place * new Vector2(1, -1) + spot.Box.Low * scale;
                painter.Pane(spot.Page, new(at, spot.Box.Size * scale), spot.Part, letter.Colour is { } own ? own.Fade(own.A * Alpha) : Colour);
            }
        }
    }

    /// <summary>The left end of a line, at the foot of its letters.</summary>
    private Vector2 LineStart(TextLayout words, int line)
    {
        var area = Rect.Area;
        float room = area.Size.X - words.Lines[line].Width;
        float left = Side == TextSide.Centre ? room / 2 : Side == TextSide.End != ReadsToTheLeft ? room : 0;
        float above = Height switch { TextHeight.Upper => 0, TextHeight.Middle => (area.Size.Y - words.Height) / 2, _ => area.Size.Y - words.Height };
        return new(area.Low.X + left, area.High.Y - above - line * words.LineHeight - words.Ascent);
    }
}
