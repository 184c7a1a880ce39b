using Quillamar.JigsawPuzzle;
using Quillamar.JigsawPuzzle.Core;
using Quillamar.JigsawPuzzle.Graphics;

namespace Mabbo.Jigsaw;

/// <summary>Keeps the groups of a puzzle, the topmost last, and joins those that belong together. Shared by all who have to do with the puzzle.</summary>
public sealed class JigsawPuzzleController
{
    private readonly List<JigsawPieceHolder> holders = [];

    public event Action? OnInteractionComplete;
    public event Action? OnPuzzleComplete;
    public event Action? OnReadyForNewGame;
    public event Action? OnPiecesJoined;

    public JigsawPuzzle? Puzzle { get; private set; }

    /// <summary>The group that was let go or joined last.</summary>
    public JigsawPieceHolder? LastHolder { get; set; }
    public bool IsGameComplete { get; private set; }
    public bool IsInteracting => holders.Exists(IsHeld);
    public IReadOnlyList<JigsawPieceHolder> Holders => holders;

    /// <summary>Begins anew; the finished picture from before goes.</summary>
    public void CreatePuzzle(Picture picture, GridVector boardSize, Picture[] outerMasks, Picture[] innerMasks)
    {
        holders.Clear();
        if (LastHolder.Exists()) LastHolder.Transform.Destroy();
        LastHolder = null;
        Puzzle = new(picture, boardSize, outerMasks, innerMasks, JigsawGraphics.GraphicsSettings.StandardSprite);
        IsGameComplete = false;
    }

    public void AddHolder(JigsawPieceHolder holder) => holders.Add(holder);

    public void RegisterInteraction(bool value)
    {
        if (!value) ReorderPieces();
        OnInteractionComplete?.Invoke();
    }

    public void RegisterLastHolder(JigsawPieceHolder holder)
    {
        LastHolder = holder;
        MoveToTop(holder);
    }

    public void MoveToTop(JigsawPieceHolder holder)
    {
        if (holders.Remove(holder)) holders.Add(holder);
    }

    /// <summary>Small groups lie on large ones, which would hide what is still missing. What another hand still holds stays before everything else.</summary>
    public void ReorderPieces()
    {
        int layer = 0;
        foreach (var holder in holders.Where(holder => holder.Exists()).OrderByDescending(holder => holder.GetAllPieces().Count))
            if (IsHeld(holder)) holder.GrabPieces();
            else holder.SetOrderForPieces(layer++);
    }

    private static bool IsHeld(JigsawPieceHolder holder) => holder.Exists() && holder.Hands > 0;

    public void WobbleHolderPieces()
    {
        foreach (var holder in holders) holder.WobblePieces();
    }

    public void NotifyNewGame() => OnReadyForNewGame?.Invoke();

    /// <summary>Whether a group lies about where it belongs beside another one.</summary>
    public bool Fits(JigsawPieceHolder movingHolder, JigsawPieceHolder staticHolder)
    {
        var moving = movingHolder.GetAllPieces();
        if (Puzzle == null || moving.Count == 0) return false;
        var pieceSize = OnScreen(moving[0].Box).Size;
        var offset = RectOffset(OnScreen(movingHolder.Box), OnScreen(staticHolder.Box), pieceSize);
        return Puzzle.TryFit(BoardOf(movingHolder), BoardOf(staticHolder), offset, out _);
    }

    /// <summary>Joins a group that was dropped to one that rests, if it fits.</summary>
    public bool TryMatchPieces(JigsawPieceHolder movingHolder, JigsawPieceHolder staticHolder)
    {
        if (!Fits(movingHolder, staticHolder)) return false;
        OnPiecesJoined?.Invoke();
        MergeHolders(movingHolder, staticHolder);
        LastHolder = movingHolder;
        IsGameComplete = holders.Count == 1 && holders[0] == LastHolder;
        if (IsGameComplete) OnPuzzleComplete?.Invoke();
        return true;
    }

    public void MergeHolders(JigsawPieceHolder movingHolder, JigsawPieceHolder staticHolder)
    {
        movingHolder.Snap(staticHolder.GetAllPieces());
        holders.Remove(staticHolder);
        staticHolder.Transform.Destroy();
    }

    private static JigsawBoard BoardOf(JigsawPieceHolder holder) => new([.. holder.GetAllPieces().Select(piece => piece.Piece)]);

    private static Area OnScreen(Bounds box)
    {
        var low = Camera.Main.WorldToScreen(box.Least with { Z = 0 }).XY();
        return new(low, Camera.Main.WorldToScreen(box.Most with { Z = 0 }).XY() - low);
    }

    /// <summary>The nearest whole number of cells: whoever drops a piece less than half a cell beside its place has found it.</summary>
    private static GridVector RectOffset(Area moved, Area resting, Vector2 pieceSize)
    {
        var cells = (moved.Low - resting.Low) / pieceSize;
        return new((int)MathF.Round(cells.X), (int)MathF.Round(cells.Y));
    }
}
