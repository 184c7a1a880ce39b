namespace Diorama;

/// <summary>
/// Which parts of a line are read to the left, by the bidirectional rules of Unicode without explicit embeddings. Each character has a
/// level: 0 and 2 read to the right, 1 to the left.
/// </summary>
internal static class Reading
{
    public static byte[] Levels(ReadOnlySpan<char> line, bool isRightToLeft)
    {
        byte[] levels = new byte[line.Length];
        if (!isRightToLeft && !line.ContainsAnyInRange('\u0590', '\u08ff') && !line.ContainsAnyInRange('\ufb1d', '\ufefc')) return levels;

        char[] kinds = Kinds(line, isRightToLeft ? 'R' : 'L');
        for (int i = 0; i < kinds.Length; i++) levels[i] = (byte)(kinds[i] == 'R' ? 1 : kinds[i] == 'N' || isRightToLeft ? 2 : 0);
        return levels;
    }

    /// <summary>Puts what was read in order into the order in which it stands on the line, from left to right.</summary>
    public static void Arrange<T>(List<T> runs, Func<T, byte> level)
    {
        for (byte least = 2; least >= 1; least--)
            for (int a = 0, b; a < runs.Count; a = b + 1)
            {
                for (b = a; b < runs.Count && level(runs[b]) >= least;) b++;
                runs.Reverse(a, b - a);
            }
    }

    /// <summary>L and R for letters by their script, N for numbers among words that read to the left.</summary>
    private static char[] Kinds(ReadOnlySpan<char> line, char home)
    {
        const char neither = ' ';
        char[] kinds = new char[line.Length];
        char word = home;
        for (int i = 0; i < line.Length; i++)
        {
            char c = line[i];
            bool isInNumber = char.IsDigit(c) || i > 0 && i + 1 < line.Length && ".,:/".Contains(c) && char.IsDigit(line[i - 1]) && char.IsDigit(line[i + 1]);
            if (char.IsLetter(c)) kinds[i] = word = c is >= '\u0590' and <= '\u08ff' or >= '\ufb1d' and <= '\ufefc' ? 'R' : 'L';
            else kinds[i] = !isInNumber ? neither : word == 'R' ? 'N' : 'L';
        }
        // Blanks and signs go with both neighbours if these agree, else with the whole line.
        for (int i = 0, next; i < kinds.Length; i = next + 1)
        {
            for (next = i; next < kinds.Length && kinds[next] == neither;) next++;
            if (next > i) Array.Fill(kinds, SideOf(i - 1) == SideOf(next) ? SideOf(next) : home, i, next - i);
        }
        return kinds;

        char SideOf(int i) => i < 0 || i >= kinds.Length ? home : kinds[i] == 'N' ? 'R' : kinds[i];
    }
}
