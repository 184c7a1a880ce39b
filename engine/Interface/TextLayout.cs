namespace Diorama;

/// <summary>One letter in its place: from the left end of its line, as large as the text.</summary>
internal readonly record struct Letter(Face Face, ushort Glyph, Vector2 Place, Colour? Colour, int Character);

/// <summary>A line of text: from which character on, which letters and how wide.</summary>
internal readonly record struct TextLine(int Start, int FirstLetter, int Letters, float Width);

/// <summary>
/// Text broken into lines and shaped, in any of the game's scripts. Thai and Japanese have no blanks: a zero-width space tells where a line
/// may break.
/// </summary>
internal sealed class TextLayout
{
    private static readonly (float Height, float Ascent) usualLine = (1.35f, 1.02f);

    /// <summary>What stays together on a line, with the width of the blanks behind it.</summary>
    private readonly record struct Word(int Start, float Width, float Blanks);

    private readonly record struct Run(Face Face, int Start, int Length, byte Level);

    private readonly string text;
    private readonly LetterStyle[] styles;
    private readonly Face[] faces;
    private readonly float size;
    private readonly (float Height, float Ascent) line;
    private readonly bool isRightToLeft, hasWordEnds;

    /// <param name="isEven">Its lines are about equally long.</param>
    public TextLayout(string marked, float size, bool isBold, float maxWidth, bool isRightToLeft, bool hasMarks = true, bool isEven = false)
    {
        (this.size, this.isRightToLeft) = (size, isRightToLeft);
        (text, styles) = MarkedText.Read(marked, isBold, hasMarks);
        hasWordEnds = text.Contains('\u200b');
        faces = ChooseFaces();
        line = faces.Length > 0 ? faces.Max(face => face.Line) : usualLine;
        Break(maxWidth, isEven);
        foreach (var line in Lines) Width = MathF.Max(Width, line.Width);
    }

    public List<Letter> Letters { get; } = [];
    public List<TextLine> Lines { get; } = [];

    /// <summary>The text without its marks.</summary>
    public string Plain => text;
    public float Size => size;
    public float Width { get; }
    public float LineHeight => size * line.Height;
    public float Height => Lines.Count * LineHeight;

    /// <summary>From the top of a line to the foot of its letters.</summary>
    public float Ascent => size * line.Ascent;

    /// <summary>How far from the start of its line a place between two characters is; for carets.</summary>
    public float WidthUpTo(int line, int character) => Measure(Lines[line].Start, character);

    /// <summary>Puts each word of a single line into the middle of a column of its own.</summary>
    public void Spread(float column)
    {
        int count = 0;
        for (int start = 0, end; start < text.Length; start = end + 1, count++)
        {
            end = text.IndexOf(' ', start) is var blank and >= 0 ? blank : text.Length;
            int first = Letters.FindIndex(letter => letter.Character >= start && letter.Character < end);
            if (first < 0) continue;
            float shift = column * (count + .5f) - Measure(start, end) / 2 - Letters[first].Place.X;
            for (int i = first; i < Letters.Count && Letters[i].Character < end; i++)
                Letters[i] = Letters[i] with { Place = Letters[i].Place + new Vector2(shift, 0) };
        }
        if (Lines.Count > 0) Lines[0] = Lines[0] with { Width = column * count };
    }

    private Face[] ChooseFaces()
    {
        var chosen = new Face[text.Length];
        bool isChinese = Fonts.IsChinese(text);
        for (int i = 0; i < text.Length; i++)
        {
            var previous = i > 0 ? chosen[i - 1] : null;
            bool isPair = i + 1 < text.Length && char.IsSurrogatePair(text[i], text[i + 1]);
            chosen[i] = Fonts.For(isPair ? char.ConvertToUtf32(text, i) : text[i], styles[i].IsBold, isChinese, previous);
            if (isPair) chosen[i + 1] = chosen[i++];
        }
        return chosen;
    }

    private void Break(float maxWidth, bool isEven)
    {
        var paragraph = new List<Word>();
        for (int i = 1, start = 0; i <= text.Length; i++)
        {
            if (i < text.Length && !CanBreak(i)) continue;
            int end = i;
            while (end > start && char.IsWhiteSpace(text[end - 1])) end--;
            paragraph.Add(new(start, Measure(start, end), Measure(end, i)));
            start = i;
            if (text[i - 1] != '\n' && i < text.Length) continue;
            var starts = isEven ? Even(paragraph, maxWidth) : Fill(paragraph, maxWidth);
            for (int k = 0; k < starts.Count; k++) AddLine(starts[k], k + 1 < starts.Count ? starts[k + 1] : i);
            paragraph.Clear();
        }
        if (text.Length == 0 || text[^1] == '\n') AddLine(text.Length, text.Length);
    }

    /// <summary>Where lines begin that take as many words as they can. Blanks at the end of a line need no room.</summary>
    private static List<int> Fill(List<Word> words, float maxWidth)
    {
        var starts = new List<int>();
        float width = 0;
        foreach (var word in words)
        {
            if (starts.Count == 0 || width + word.Width > maxWidth)
            {
                starts.Add(word.Start);
                width = 0;
            }
            width += word.Width + word.Blanks;
        }
        return starts;
    }

    /// <summary>No more lines than there must be, but equally long ones: no word is left alone on the last.</summary>
    private List<int> Even(List<Word> words, float maxWidth)
    {
        var starts = Fill(words, maxWidth);
        if (starts.Count == 1) return starts;
        for (float less = maxWidth / 4; less > size / 4; less /= 2)
        {
            var narrower = Fill(words, maxWidth - less);
            if (narrower.Count > starts.Count) continue;
            starts = narrower;
            maxWidth -= less;
        }
        return starts;
    }

    private void AddLine(int start, int end)
    {
        while (end > start && char.IsWhiteSpace(text[end - 1])) end--;
        int first = Letters.Count;
        float x = 0, scale = size / Face.SHAPING_SIZE;
        var runs = Runs(start, end);
        Reading.Arrange(runs, run => run.Level);
        foreach (var run in runs)
        {
            var shaped = run.Face.Shape(text.AsSpan(run.Start, run.Length), run.Level == 1);
            for (int i = 0; i < shaped.Codepoints.Length; i++)
            {
                // Letters keep to the colour of the character that they came from.
                int character = run.Start + Math.Clamp((int)shaped.Clusters[i], 0, run.Length - 1);
                Letters.Add(new(run.Face, (ushort)shaped.Codepoints[i], new(x + shaped.Points[i].X * scale, shaped.Points[i].Y * scale),
                    styles[character].Colour, character));
            }
            x += shaped.Width * scale;
        }
        Lines.Add(new(start, first, Letters.Count - first, x));
    }

    private float Measure(int start, int end)
    {
        float width = 0;
        foreach (var run in Runs(start, end)) width += run.Face.Shape(text.AsSpan(run.Start, run.Length), run.Level == 1).Width;
        return width * size / Face.SHAPING_SIZE;
    }

    /// <summary>Stretches of one typeface and one direction.</summary>
    private List<Run> Runs(int start, int end)
    {
        var runs = new List<Run>();
        if (end <= start) return runs;
        byte[] levels = Reading.Levels(text.AsSpan(start, end - start), isRightToLeft);
        for (int a = start, b; a < end; a = b)
        {
            for (b = a + 1; b < end && levels[b - start] == levels[a - start] && faces[b] == faces[a];) b++;
            runs.Add(new(faces[a], a, b - a, levels[a - start]));
        }
        return runs;
    }

    // After a line break, a blank or a zero-width space; between Han or kana signs unless zero-width spaces tell better.
    private bool CanBreak(int i)
    {
        char before = text[i - 1], after = text[i];
        if (before == '\n') return true;
        if (before is ' ' or '\u200b') return after != ' ';
        if (before == '-') return IsWord(i - 4) && IsWord(i); // "Wi-Fi" stays whole
        return !hasWordEnds && (IsHan(before) || IsHan(after)) && !"。、，！？：；」』）》ーっゃゅょッャュョ…・—”’.,!?:;)%\u200b ".Contains(after) && !"「『（《“‘(".Contains(before);
        bool IsWord(int from) => from >= 0 && from + 3 <= text.Length && text[from..(from + 3)].All(char.IsLetter);
        static bool IsHan(char c) => c is >= '\u3000' and <= '\u30ff' or >= '\u4e00' and <= '\u9fff' or >= '\uff00' and <= '\uff60';
    }
}
