namespace Diorama;

/// <summary>One letter in its place: from the left end of its line, as large as the text.</summary>
internal readonly record struct Letter(Face Face, ushort Glyph, Vector2 Place, Colour? Colour, int Character);

/// <summary>A line of text: which characters, which letters and how wide.</summary>
internal readonly record struct TextLine(int Start, int End, int FirstLetter, int Letters, float Width);

/// <summary>
/// Text broken into lines and shaped, in any of the game's scripts. In the text, &lt;b&gt; and &lt;color=#F45D48&gt; begin a bold and a
/// coloured stretch that ends with &lt;/b&gt; and &lt;/color&gt;. Thai has no blanks: a zero-width space tells where a line may break.
/// </summary>
internal sealed class TextLayout
{
    private const float lineHeight = 1.35f, ascent = 1.02f;

    private readonly record struct Style(bool IsBold, Colour? Colour);
    private readonly record struct Run(Face Face, int Start, int Length, byte Level);

    private readonly string text;
    private readonly Style[] styles;
    private readonly Face[] faces;
    private readonly float size;
    private readonly bool isRightToLeft;

    public TextLayout(string marked, float size, bool isBold, float maxWidth, bool isRightToLeft, bool hasMarks = true)
    {
        (this.size, this.isRightToLeft) = (size, isRightToLeft);
        (text, styles) = ReadMarks(marked, isBold, hasMarks);
        faces = ChooseFaces();
        Break(maxWidth);
        foreach (var line in Lines) Width = MathF.Max(Width, line.Width);
    }

    public List<Letter> Letters { get; } = [];
    public List<TextLine> Lines { get; } = [];

    /// <summary>The text without its marks.</summary>
    public string Plain => text;
    public float Size => size;
    public float Width { get; }
    public float LineHeight => size * lineHeight;
    public float Height => Lines.Count * LineHeight;

    /// <summary>From the top of a line to the foot of its letters.</summary>
    public float Ascent => size * ascent;

    /// <summary>How far from the start of its line a place between two characters is; for carets.</summary>
    public float WidthUpTo(int line, int character) => Measure(Lines[line].Start, Math.Min(character, Lines[line].End));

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
            for (int i = first; i < Letters.Count && Letters[i].Character < end; i++) Letters[i] = Letters[i] with { Place = Letters[i].Place + new Vector2(shift, 0) };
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

    // Words are measured one by one; blanks at the end of a line need no room.
    private void Break(float maxWidth)
    {
        int start = 0, word = 0;
        float width = 0, blanks = 0;
        for (int i = 1; i <= text.Length; i++)
        {
            if (i < text.Length && !CanBreak(i)) continue;
            int end = i;
            while (end > word && char.IsWhiteSpace(text[end - 1])) end--;
            float wordWidth = Measure(word, end);
            if (word > start && width + blanks + wordWidth > maxWidth)
            {
                AddLine(start, word);
                (start, width, blanks) = (word, 0, 0);
            }
            width += blanks + wordWidth;
            blanks = Measure(end, i);
            word = i;
            if (text[i - 1] != '\n' && i < text.Length) continue;
            AddLine(start, i);
            (start, width, blanks) = (i, 0, 0);
        }
        if (text.Length == 0 || text[^1] == '\n') AddLine(text.Length, text.Length);
    }

    private void AddLine(int start, int end)
    {
        while (end > start && char.IsWhiteSpace(text[end - 1]) && !(end - start == 1 && text[start] != '\n')) end--;
        int first = Letters.Count;
        float x = 0, scale = size / Face.SHAPING_SIZE;
        foreach (var run in Order(Runs(start, end)))
        {
            var shaped = run.Face.Shape(text.AsSpan(run.Start, run.Length), run.Level == 1);
            for (int i = 0; i < shaped.Codepoints.Length; i++)
            {
                // Letters keep to the colour of the character that they came from.
                int character = run.Start + Math.Clamp((int)shaped.Clusters[i], 0, run.Length - 1);
                Letters.Add(new(run.Face, (ushort)shaped.Codepoints[i], new(x + shaped.Points[i].X * scale, shaped.Points[i].Y * scale), styles[character].Colour, character));
            }
            x += shaped.Width * scale;
        }
        Lines.Add(new(start, end, first, Letters.Count - first, x));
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
        byte[] levels = Levels(start, end);
        for (int a = start, b; a < end; a = b)
        {
            for (b = a + 1; b < end && levels[b - start] == levels[a - start] && faces[b] == faces[a];) b++;
            runs.Add(new(faces[a], a, b - a, levels[a - start]));
        }
        return runs;
    }

    // Unicode rule L2: every stretch at this level or above is turned round.
    private static List<Run> Order(List<Run> runs)
    {
        for (byte level = 2; level >= 1; level--)
            for (int a = 0, b; a < runs.Count; a = b + 1)
            {
                for (b = a; b < runs.Count && runs[b].Level >= level;) b++;
                runs.Reverse(a, b - a);
            }
        return runs;
    }

    // After a line break, a blank or a zero-width space, and between Han or kana signs.
    private bool CanBreak(int i)
    {
        char before = text[i - 1], after = text[i];
        if (before == '\n') return true;
        if (before is ' ' or '\u200b' or '-') return after != ' ';
        return (IsHan(before) || IsHan(after)) && !"。、，！？：；」』）》ーっゃゅょッャュョ…・.,!?:;)%\u200b ".Contains(after) && !"「『（《(".Contains(before);
        static bool IsHan(char c) => c is >= '\u3000' and <= '\u30ff' or >= '\u4e00' and <= '\u9fff' or >= '\uff00' and <= '\uff60';
    }

    // The Unicode bidirectional levels, without explicit embeddings: even ones read to the right, level 1 to the left.
    private byte[] Levels(int start, int end)
    {
        var levels = new byte[end - start];
        if (!isRightToLeft && !text.AsSpan(start, end - start).ContainsAnyInRange('\u0590', '\u08ff') && !text.AsSpan(start, end - start).ContainsAnyInRange('\ufb1d', '\ufefc')) return levels;

        char[] kinds = new char[end - start]; // L and R, N for a number among right-to-left words, a blank for what is neither
        char home = isRightToLeft ? 'R' : 'L', strong = home;
        for (int i = start; i < end; i++)
        {
            char c = text[i];
            bool isInNumber = i > start && i + 1 < end && ".,:/".Contains(c) && char.IsDigit(text[i - 1]) && char.IsDigit(text[i + 1]);
            if (char.IsLetter(c)) strong = c is >= '\u0590' and <= '\u08ff' or >= '\ufb1d' and <= '\ufefc' ? 'R' : 'L';
            kinds[i - start] = char.IsLetter(c) ? strong : char.IsDigit(c) || isInNumber ? strong == 'R' ? 'N' : 'L' : ' ';
        }
        for (int i = 0, next; i < kinds.Length; i = next + 1)
        {
            for (next = i; next < kinds.Length && kinds[next] == ' ';) next++;
            if (next > i) Array.Fill(kinds, SideOf(i - 1) == SideOf(next) ? SideOf(next) : home, i, next - i);
        }
        for (int i = 0; i < kinds.Length; i++) levels[i] = (byte)(kinds[i] == 'R' ? 1 : kinds[i] == 'N' || isRightToLeft ? 2 : 0);
        return levels;

        char SideOf(int i) => i < 0 || i >= kinds.Length ? home : kinds[i] == 'N' ? 'R' : kinds[i];
    }

    private static (string, Style[]) ReadMarks(string marked, bool isBold, bool hasMarks)
    {
        if (!hasMarks || !marked.Contains('<'))
        {
            var same = new Style[marked.Length];
            Array.Fill(same, new(isBold, null));
            return (marked, same);
        }
        var plain = new System.Text.StringBuilder(marked.Length);
        var styles = new List<Style>(marked.Length);
        var colours = new Stack<Colour?>([null]);
        int bold = isBold ? 1 : 0;
        for (int i = 0; i < marked.Length; i++)
        {
            int end = marked[i] == '<' ? marked.IndexOf('>', i) : -1;
            if (end > 0 && Read(marked.AsSpan(i + 1, end - i - 1)))
            {
                i = end;
                continue;
            }
            plain.Append(marked[i]);
            styles.Add(new(bold > 0, colours.Peek()));
        }
        return (plain.ToString(), [.. styles]);

        // What is no mark stays in the text.
        bool Read(ReadOnlySpan<char> mark)
        {
            if (mark is "b") bold++;
            else if (mark is "/b") bold--;
            else if (mark is "/color") { if (colours.Count > 1) colours.Pop(); }
            else if (mark.StartsWith("color=#") && Colour.TryParse(mark[7..], out var colour)) colours.Push(colour);
            else return false;
            return true;
        }
    }
}
