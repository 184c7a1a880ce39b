/*
 * Places a set of pieces on a small grid of its own. The constructor finds the lowest X and Y
 * among them and subtracts these from each coordinate, so lookups and enumeration speak in local
 * cells while AllPieces keeps the pieces as given. JigsawCore compares boards cell by cell and
 * builds a new one for each join.
 */
namespace Quillamar.JigsawPuzzle.Core;

/// <summary>Pieces that lie joined, each with its place counted from the group's lower left corner.</summary>
public interface IJigsawBoard : IEnumerable<KeyValuePair<GridVector, IJigsawPiece>>
{
    IList<IJigsawPiece> AllPieces { get; }
    IJigsawPiece? this[GridVector localCoordinate] { get; }
}

/// <summary>A group of joined pieces; it never changes.</summary>
public class JigsawBoard : IJigsawBoard
{
    private readonly Dictionary<GridVector, IJigsawPiece> localCoordinates = [];
    private int? cachedHashCode;

    public JigsawBoard(IList<IJigsawPiece> pieces)
    {
        // The list is kept, not copied, so it must not change later; it must also hold a piece, as
        // Min throws on an empty one.
        AllPieces = pieces;
        var least = new GridVector(pieces.Min(piece => piece.Coordinate.X), pieces.Min(piece => piece.Coordinate.Y));
        var most = new GridVector(pieces.Max(piece => piece.Coordinate.X), pieces.Max(piece => piece.Coordinate.Y));
        // Both ends count: X from 2 to 4 makes a width of 3.
        Size = most - least + new GridVector(1, 1);
        foreach (var piece in pieces) localCoordinates[piece.Coordinate - least] = piece;
    }

    public virtual IList<IJigsawPiece> AllPieces { get; }
    public GridVector Size { get; }

    public virtual IJigsawPiece? this[GridVector localCoordinate] => localCoordinates.GetValueOrDefault(localCoordinate);

    /// <summary>The same pieces in any order.</summary>
    public override bool Equals(object? other) =>
        ReferenceEquals(this, other) || (other is JigsawBoard board && board.AllPieces.Count == AllPieces.Count && board.AllPieces.All(AllPieces.Contains));

    /// <summary>
    /// XOR ignores the order of the pieces, as Equals does.
    /// </summary>
    public override int GetHashCode() => cachedHashCode ??= AllPieces.Aggregate(0, (hash, piece) => hash ^ piece.GetHashCode());

    public virtual IEnumerator<KeyValuePair<GridVector, IJigsawPiece>> GetEnumerator() => localCoordinates.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
