namespace Quillamar.JigsawPuzzle.Core;

/// <summary>A cell of a cut picture, counted from its lower left corner, or the way from one cell to another.</summary>
public readonly record struct GridVector(int X, int Y)
{
    public static readonly GridVector Up = new(0, 1), Down = new(0, -1), Left = new(-1, 0), Right = new(1, 0);

    public static GridVector operator +(GridVector a, GridVector b) => new(a.X + b.X, a.Y + b.Y);
    public static GridVector operator -(GridVector a, GridVector b) => new(a.X - b.X, a.Y - b.Y);
    public static GridVector operator -(GridVector a) => new(-a.X, -a.Y);
    public static implicit operator Vector2(GridVector a) => new(a.X, a.Y);
}
