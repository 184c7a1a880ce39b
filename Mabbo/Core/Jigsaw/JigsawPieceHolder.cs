using Quillamar.JigsawPuzzle.Core;

namespace Mabbo.Jigsaw;

/// <summary>Pieces that are joined and move as one; at first each has a holder of its own.</summary>
public sealed partial class JigsawPieceHolder : Component
{
    public static readonly Template<JigsawPieceHolder> Template = new("Jigsaw pieces", (_, _) => { });

    public JigsawPuzzleController controller;

    /// <summary>Around all its pieces.</summary>
    public Bounds Box => GetAllPieces().Aggregate(Bounds.None, (all, piece) => all.With(piece.Box));

    private Bounds BoxWithTabs => GetAllPieces().Aggregate(Bounds.None, (all, piece) => all.With(piece.BoxWithTabs));

    /// <summary>How many hold it.</summary>
    public int Hands => GetAllPieces().Count(piece => piece.IsDragging);

    public bool IsJoined => GetAllPieces().Count > 1;

    public List<JigsawPiece> GetAllPieces() => AllInChildren<JigsawPiece>();

    public void GrabPieces()
    {
        foreach (var piece in GetAllPieces())
        {
            piece.BringToFront();
            piece.Lift(true);
        }
    }

    public void ReleasePieces()
    {
        foreach (var piece in GetAllPieces()) piece.Lift(false);
        controller.RegisterLastHolder(this);
    }

    public void SetOrderForPieces(int layer) => GetAllPieces().ForEach(piece => piece.SetOrderInLayer(layer));
    public void WobblePieces() => GetAllPieces().ForEach(piece => piece.Wobble());

    public void HopPieces()
    {
        var middle = Box.Middle;
        GetAllPieces().ForEach(piece => piece.Hop(middle));
    }

    /// <summary>The middle of its pieces.</summary>
    public Vector2 GetCenter()
    {
        var middle = Transform.Children.Aggregate(Vector3.Zero, (sum, piece) => sum + piece.LocalPosition) / Math.Max(1, Transform.Children.Count);
        return Transform.ToWorld(middle with { Z = 0 }).XY();
    }

    /// <summary>Joins the nearest group that it touches and fits. False if there is none.</summary>
    public bool TryConnect(JigsawPiece triggerPiece)
    {
        List<JigsawPieceHolder> candidates = [];
        List<Collider> hits = [];
        foreach (var piece in GetAllPieces())
        {
            var box = piece.AllInChildren<Collider>().Aggregate(Bounds.None, (all, collider) => all.With(collider.Bounds));
            // However large it is, it finds a neighbour that reaches out to it from half a cell away.
            PhysicsWorld.OverlapBox(box.Middle, Vector3.Max(box.Size / 2, piece.Box.Size - new Vector3(JigsawPiece.REACH)), hits);
            foreach (var hit in hits.OrderBy(hit => Vector3.DistanceSquared(hit.Transform.Position, triggerPiece.Transform.Position)))
                if (hit.InParents<JigsawPieceHolder>() is { } other && other != this && !candidates.Contains(other)) candidates.Add(other);
        }
        if (!candidates.Exists(other => controller.TryMatchPieces(this, other))) return false;
        // If the whole picture lies there in two parts by now, nobody would know what is still missing.
        if (controller.Holders.Count == 2) TryConnect(triggerPiece);
        return true;
    }

    /// <summary>Takes over the pieces of a resting group, which stay where they are, and lays its own exactly beside them.</summary>
    public void Snap(List<JigsawPiece> pieces)
    {
        var own = GetAllPieces();
        foreach (var piece in pieces)
        {
            piece.Transform.SetParent(Transform);
            piece.Holder = this;
        }
        foreach (var piece in own)
        {
            var nearest = pieces.MinBy(other => Vector2.DistanceSquared(other.Piece.Coordinate, piece.Piece.Coordinate))!;
            var way = piece.Piece.Coordinate - nearest.Piece.Coordinate;
            piece.Transform.Position = (nearest.Transform.Position + new Vector3(piece.Renderer.Sprite!.Size * way, 0)) with { Z = 0 };
        }
        var all = GetAllPieces();
        var cells = all.Select(piece => piece.Piece.Coordinate).ToHashSet();
        foreach (var piece in all)
        {
            piece.ResetPiece();
            piece.ShowJoined(new(Has(GridVector.Up), Has(GridVector.Right), Has(GridVector.Down), Has(GridVector.Left)));

            float Has(GridVector side) => cells.Contains(piece.Piece.Coordinate + side) ? 1 : 0;
        }
    }
}
