using System.Text;

namespace Diorama;

/// <summary>How one character looks; without a colour it has that of its text.</summary>
internal readonly record struct LetterStyle(bool IsBold, Colour? Colour);

/// <summary>
/// Text with marks: &lt;b&gt; and &lt;color=#F45D48&gt; begin a bold and a coloured stretch that ends with &lt;/b&gt; and
/// &lt;/color&gt;. What is no mark stays in the text.
/// </summary>
internal static class MarkedText
{
    public static (string Plain, LetterStyle[] Styles) Read(string marked, bool isBold, bool hasMarks)
    {
        var plain = new StringBuilder(marked.Length);
        var styles = new List<LetterStyle>(marked.Length);
        var colours = new Stack<Colour?>([null]);
        int bold = isBold ? 1 : 0;
        for (int i = 0; i < marked.Length; i++)
        {
            int end = hasMarks && marked[i] == '<' ? marked.IndexOf('>', i) : -1;
            if (end > 0 && Obey(marked.AsSpan(i + 1, end - i - 1)))
            {
                i = end;
                continue;
            }
            plain.Append(marked[i]);
            styles.Add(new(bold > 0, colours.Peek()));
        }
        return (plain.ToString(), [.. styles]);

        bool Obey(ReadOnlySpan<char> mark)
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
