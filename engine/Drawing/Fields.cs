namespace Diorama;

/// <summary>The picture, from 0 to 1 in both directions, divided into fields: only those that something reaches are worth drawing once more.</summary>
internal sealed class Fields
{
    private const int count = 32;

    private readonly uint[] rows = new uint[count];

    public void Clear() => Array.Clear(rows);

    public void Add(Fields others)
    {
        for (int row = 0; row < count; row++) rows[row] |= others.rows[row];
    }

    public void Add(Vector2 least, Vector2 most)
    {
        Vector2 from = least * count, to = most * count;
        int left = Math.Max(0, (int)MathF.Floor(from.X)), right = Math.Min(count - 1, (int)MathF.Floor(to.X));
        if (left > right) return;
        uint columns = (uint)((1UL << right + 1) - (1UL << left));
        for (int row = Math.Max(0, (int)MathF.Floor(from.Y)); row <= Math.Min(count - 1, (int)MathF.Floor(to.Y)); row++) rows[row] |= columns;
    }

    public bool IsEmpty => !rows.AsSpan().ContainsAnyExcept(0u);

    public bool Meets(Fields others)
    {
        for (int row = 0; row < count; row++)
            if ((rows[row] & others.rows[row]) != 0) return true;
        return false;
    }

    public bool Holds(Fields others)
    {
        for (int row = 0; row < count; row++)
            if ((others.rows[row] & ~rows[row]) != 0) return false;
        return true;
    }

    /// <summary>Takes in the fields around them too.</summary>
    public void Grow()
    {
        uint below = 0;
        for (int row = 0; row < count; row++)
        {
            uint here = rows[row], above = row + 1 < count ? rows[row + 1] : 0;
            rows[row] = below | here | here << 1 | here >> 1 | above;
            below = here;
        }
    }

    public void FillFrame()
    {
        var (least, most) = Frame;
        // The frame ends where the next field begins.
        Add(least, most - new Vector2(.5f / count));
    }

    /// <summary>The pixels of the frame around them, and some more on each side.</summary>
    public (int X, int Y, int Width, int Height) On(Plate plate, int around = 0)
    {
        var (least, most) = Frame;
        int left = At(least.X, plate.Width, -around), right = At(most.X, plate.Width, around);
        int low = At(least.Y, plate.Height, -around), high = At(most.Y, plate.Height, around);
        return (left, low, right - left, high - low);

        // A pixel belongs where its middle lies.
        static int At(float share, int size, int more) => Math.Clamp((int)MathF.Round(share * size) + more, 0, size);
    }

    /// <summary>How much of the picture the rectangle around them takes.</summary>
    public float Share => Frame is var (least, most) ? (most.X - least.X) * (most.Y - least.Y) : 0;

    /// <summary>The smallest rectangle that holds them all.</summary>
    public (Vector2 Least, Vector2 Most) Frame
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
            return last < 0 ? default
                : (new Vector2(BitOperations.TrailingZeroCount(columns), first) / count,
                    new Vector2(count - BitOperations.LeadingZeroCount(columns), last + 1) / count);
        }
    }

    /// <summary>Rectangles that cover all such fields, none twice: the middle and half the size.</summary>
    public void Gather(List<(Vector2 Middle, Vector2 Half)> rectangles)
    {
        rectangles.Clear();
        for (int first = 0; first < count; first++)
        {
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
