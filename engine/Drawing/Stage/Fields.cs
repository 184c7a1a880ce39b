/*
 * Keeps a grid of 32 by 32 bits over the picture, one uint for each row, and marks the fields that
 * rectangles touch. Callers clear it, add rectangles or whole other grids, and read it back as a
 * share, as one enclosing rectangle or as a list of rectangles. Adding only sets bits, so its
 * order does not matter.
 */
namespace Diorama;

/// <summary>The picture, from 0 to 1 in both directions, divided into fields: only those that something reaches are worth drawing once more.</summary>
internal sealed class Fields
{
    private const int count = 32;

    /// <summary>
    /// Bit 0 of a row is the field at x = 0.
    /// </summary>
    private readonly uint[] rows = new uint[count];

    public void Clear() => Array.Clear(rows);

    public void Add(Fields others)
    {
        for (int row = 0; row < count; row++) rows[row] |= others.rows[row];
    }

    public void Add(Frame frame) => Add(frame.Least, frame.Most);

    public void Add(Vector2 least, Vector2 most)
    {
        // A field counts as soon as it is touched, even at its near edge: a far edge at .5 still
        // marks field 16.
        Vector2 from = least * count, to = most * count;
        int left = Math.Max(0, (int)MathF.Floor(from.X)), right = Math.Min(count - 1, (int)MathF.Floor(to.X));
        if (left > right) return;
        // Fields 3 to 5 give 64 - 8 = 56. This takes 64 bits, since right = 31 shifts by 32.
        uint columns = (uint)((1UL << right + 1) - (1UL << left));
        for (int row = Math.Max(0, (int)MathF.Floor(from.Y)); row <= Math.Min(count - 1, (int)MathF.Floor(to.Y)); row++) rows[row] |= columns;
    }

    /// <summary>How much of the picture they take.</summary>
    public float Share
    {
        get
        {
            int taken = 0;
            foreach (uint row in rows) taken += BitOperations.PopCount(row);
            return taken / (float)(count * count);
        }
    }

    /// <summary>The smallest rectangle that holds them all.</summary>
    public Frame Frame
    {
        get
        {
            uint columns = 0;
            int first = count, last = -1;
            for (int row = 0; row < count; row++)
            {
                if (rows[row] == 0) continue;
                columns |= rows[row];
                (first, last) = (Math.Min(first, row), row);
            }
            // Nothing marked gives zeros; otherwise Most is at least 1 / 32 each way.
            return last < 0 ? default : new(new Vector2(BitOperations.TrailingZeroCount(columns), first) / count,
                new Vector2(count - BitOperations.LeadingZeroCount(columns), last + 1) / count);
        }
    }

    /// <summary>Rectangles that cover all such fields, none twice: the middle and half the size.</summary>
    public void Gather(List<(Vector2 Middle, Vector2 Half)> rectangles)
    {
        rectangles.Clear();
        for (int first = 0; first < count; first++)
        {
            // Equal rows in succession become one band: 56 in rows 4 to 6 gives one rectangle from
            // (3, 4) / 32 to (6, 7) / 32.
            int last = first;
            while (last + 1 < count && rows[last + 1] == rows[first]) last++;
            for (int left = 0; left < count; left++)
            {
                if ((rows[first] & 1u << left) == 0) continue;
                int right = left;
                while (right + 1 < count && (rows[first] & 1u << right + 1) != 0) right++;
                Vector2 least = new Vector2(left, first) / count, most = new Vector2(right + 1, last + 1) / count;
                rectangles.Add(((least + most) / 2, (most - least) / 2));
                left = right;
            }
            first = last;
        }
    }
}
