namespace Quillamar.JigsawPuzzle.Core;

/// <summary>Knows which groups of pieces belong together.</summary>
public class JigsawCore(List<IJigsawPiece> pieces)
{
    private static readonly GridVector[] directions = [GridVector.Up, GridVector.Down, GridVector.Left, GridVector.Right];

    public readonly List<IJigsawPiece> mainPieces = pieces;
    public readonly JigsawBoard mainBoard = new(pieces);

    /// <summary>Joins a group that was moved to one that rests, if a piece of it lies where it belongs.</summary>
    /// <param name="offset">Leads from a place in the moved group to the same place in the resting one.</param>
    public bool TryFit(IJigsawBoard movedBoard, IJigsawBoard staticBoard, GridVector offset, [NotNullWhen(true)] out IJigsawBoard? merged)
    {
        merged = null;
        foreach (var (place, piece) in movedBoard)
        {
            var cell = place + offset;
            if (staticBoard[cell] != null) return false;
            if (!directions.Any(direction => staticBoard[cell + direction]?.IsFit(piece, direction) == true)) continue;
            merged = HandleFit(movedBoard, staticBoard);
            return true;
        }
        return false;
    }

    public IJigsawBoard HandleFit(IJigsawBoard b1, IJigsawBoard b2) => new JigsawBoard([.. b1.AllPieces, .. b2.AllPieces]);
}
