namespace Diorama;

/// <summary>The ground on which the cast throws its shadows, in square fields: only those that a shadow can reach are worth drawing.</summary>
internal sealed class ShadedGround
{
    private const int fields = 24;

    private readonly uint[] rows = new uint[fields];
    private Vector2 corner;
    private float size;

    public void Clear(View view)
    {
        Array.Clear(rows);
        corner = view.Focus.XZ() - new Vector2(view.Reach);
        size = 2 * view.Reach / fields;
    }

    public void Add(Bounds shadow)
    {
        Vector2 from = (shadow.Least.XZ() - corner) / size, to = (shadow.Most.XZ() - corner) / size;
        int left = Math.Max(0, (int)MathF.Floor(from.X)), right = Math.Min(fields - 1, (int)MathF.Floor(to.X));
        if (left > right) return;
        uint columns = (uint)((1UL << right + 1) - (1UL << left));
        for (int row = Math.Max(0, (int)MathF.Floor(from.Y)); row <= Math.Min(fields - 1, (int)MathF.Floor(to.Y)); row++) rows[row] |= columns;
    }

    /// <summary>Rectangles that cover all such fields, none twice: middle in x and z, half the width and depth.</summary>
    public void Gather(List<(Vector2 Middle, Vector2 Half)> rectangles)
    {
        rectangles.Clear();
        for (int first = 0; first < fields; first++)
        {
            int last = first;
            while (last + 1 < fields && rows[last + 1] == rows[first]) last++;
            for (int left = 0; left < fields; left++)
            {
                if ((rows[first] & 1u << left) == 0) continue;
                int right = left;
                while (right + 1 < fields && (rows[first] & 1u << right + 1) != 0) right++;
                Vector2 least = corner + new Vector2(left, first) * size, most = corner + new Vector2(right + 1, last + 1) * size;
                rectangles.Add(((least + most) / 2, (most - least) / 2));
                left = right;
            }
            first = last;
        }
    }
}
