namespace Diorama;

public enum TextSide { Start, Centre, End }

public enum TextHeight { Upper, Middle, Lower }

/// <summary>Words in a rectangle. They are shaped once for each change.</summary>
public class Text : Graphic
{
    private const float smallest = 12;

    private string content = "";
    private float size = 40, column;
    private bool isBold, wraps = true, shrinks, hasMarks = true;
    private bool? isRightToLeft;
    private TextSide side = TextSide.Centre;
    private TextHeight height = TextHeight.Middle;
    private TextLayout? layout;
    private (Vector2 Room, int Writing, int Changes) shapedFor;

    public Text()
    {
        Colour = 0x5A3528;
        CatchesFingers = false;
    }

    /// <summary>May have bold and coloured stretches: "Build a &lt;b&gt;red&lt;/b&gt; house".</summary>
    public string Content { get => content; set { if (content == value) return; content = value ?? ""; MarkChanged(); } }

    public float Size { get => size; set { if (size == value) return; size = value; MarkChanged(); } }
    public bool IsBold { get => isBold; set { if (isBold == value) return; isBold = value; MarkChanged(); } }
    public TextSide Side { get => side; set { if (side == value) return; side = value; MarkChanged(); } }
    public TextHeight Height { get => height; set { if (height == value) return; height = value; MarkChanged(); } }

    /// <summary>Breaks into lines at the width of its rectangle.</summary>
    public bool Wraps { get => wraps; set { if (wraps == value) return; wraps = value; MarkChanged(); } }

    /// <summary>Becomes smaller until it fits into its rectangle.</summary>
    public bool Shrinks { get => shrinks; set { if (shrinks == value) return; shrinks = value; MarkChanged(); } }

    /// <summary>If not, every character is shown as it stands, also what looks like a mark.</summary>
    public bool HasMarks { get => hasMarks; set { if (hasMarks == value) return; hasMarks = value; MarkChanged(); } }

    /// <summary>The width of a column for each word of a single line, such as digits in slots; 0 for ordinary text.</summary>
    public float Column { get => column; set { if (column == value) return; column = value; MarkChanged(); } }

    /// <summary>Where lines begin; null follows the language of the moment.</summary>
    public bool? IsRightToLeft { get => isRightToLeft; set { if (isRightToLeft == value) return; isRightToLeft = value; MarkChanged(); } }

    /// <summary>Whether any typeface of the game has this character.</summary>
    public static bool CanShow(int codepoint) => Fonts.Has(codepoint);

    /// <summary>The height of all its lines at its present width.</summary>
    public float NeededHeight => Layout.Height;
    public float NeededWidth => Layout.Width;
    public int LineCount => Layout.Lines.Count;

    /// <summary>What is written on each line; a line keeps the blank or the break with which it ends.</summary>
    public string[] Lines => [.. Layout.Lines.Select((line, i) => Layout.Plain[line.Start..(i + 1 < Layout.Lines.Count ? Layout.Lines[i + 1].Start : Layout.Plain.Length)])];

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
            var now = (Rect.Size, Writing.Changes, Changes);
            if (layout != null && now == shapedFor) return layout;
            shapedFor = now;
            layout = Shape(size);
            // Lines break anew at each size: a few steps come close enough.
            for (float smaller = size * .92f; shrinks && smaller > smallest && !Fits(layout); smaller *= .92f) layout = Shape(smaller);
            if (column > 0) layout.Spread(column);
            return layout;
        }
    }

    private TextLayout Shape(float letterSize) =>
        new(content, letterSize, isBold, wraps ? Rect.Size.X + .01f : float.PositiveInfinity, isRightToLeft ?? Writing.IsRightToLeft, hasMarks);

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
    private protected Vector2 LineStart(TextLayout words, int line)
    {
        var area = Rect.Area;
        bool toTheLeft = isRightToLeft ?? Writing.IsRightToLeft;
        float room = area.Size.X - words.Lines[line].Width;
        float left = side == TextSide.Centre ? room / 2 : side == TextSide.End != toTheLeft ? room : 0;
        float above = height switch { TextHeight.Upper => 0, TextHeight.Middle => (area.Size.Y - words.Height) / 2, _ => area.Size.Y - words.Height };
        return new(area.Low.X + left, area.High.Y - above - line * words.LineHeight - words.Ascent);
    }
}
