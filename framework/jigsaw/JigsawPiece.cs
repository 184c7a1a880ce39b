namespace Quillamar.JigsawPuzzle.Core;

public interface IJigsawPiece
{
    GridVector Coordinate { get; }

    /// <summary>Whether another piece belongs beside this one, which lies in that direction from it.</summary>
    bool IsFit(IJigsawPiece otherPiece, GridVector direction);
}

/// <summary>One piece of a picture: all that counts is where it belongs.</summary>
public class JigsawPiece : IJigsawPiece
{
    public virtual GridVector Coordinate { get; set; }

    public virtual bool IsFit(IJigsawPiece otherPiece, GridVector direction) => otherPiece.Coordinate + direction == Coordinate;

    public override bool Equals(object? other) => other is JigsawPiece piece && piece.Coordinate == Coordinate;
    public override int GetHashCode() => unchecked(Coordinate.X * 73856093 ^ Coordinate.Y * 83492791);
}
