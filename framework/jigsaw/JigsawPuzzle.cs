/*
 * Puts the two halves of a puzzle behind one class: JigsawCore answers which groups join,
 * JigsawGraphics dresses the renderers. The constructor makes one piece for every cell and gives
 * the graphics the same board size, so a coordinate means the same to both. After that each call
 * is passed on; a piece must have been sliced before colours or mask corrections take effect.
 */
using Quillamar.JigsawPuzzle.Core;
using Quillamar.JigsawPuzzle.Graphics;

namespace Quillamar.JigsawPuzzle;

/// <summary>A picture cut into pieces: which of them fit, and how each looks.</summary>
public class JigsawPuzzle
{
    private readonly JigsawCore core;
    private readonly JigsawGraphics graphics;

    public JigsawPuzzle(Picture picture, GridVector boardSize, Picture[] outterMasks, Picture[] innerMasks, JigsawGraphics.GraphicsSettings settings)
    {
        // Each side of the board must be at least 1, for without pieces the core's own board
        // throws.
        List<IJigsawPiece> pieces = [];
        for (int y = 0; y < boardSize.Y; y++)
            for (int x = 0; x < boardSize.X; x++) pieces.Add(new JigsawPiece { Coordinate = new(x, y) });
        core = new(pieces);
        graphics = new(picture, boardSize, outterMasks, innerMasks, settings);
    }

    public void SliceTexture(SpriteRenderer renderer, GridVector coordinate, float pixelsPerUnit) => graphics.SliceTexture(renderer, coordinate, pixelsPerUnit);
    public void SetColor(Material material, Colour colour) => graphics.SetColor(material, colour);
    public void SetMaskCorrectionOffset(Material material, GridVector direction, Vector2 value) => graphics.SetMaskCorrectionOffset(material, direction, value);
    public void SetMaskCorrectionScale(Material material, GridVector direction, Vector2 value) => graphics.SetMaskCorrectionScale(material, direction, value);

    /// <summary>Where the piece that was sliced last has tabs.</summary>
    public IReadOnlyList<GridVector> GetExtendedDirections() => graphics.GetExtendedDirections();

    public bool TryFit(IJigsawBoard movedBoard, IJigsawBoard staticBoard, GridVector offset, [NotNullWhen(true)] out IJigsawBoard? merged) =>
        core.TryFit(movedBoard, staticBoard, offset, out merged);
}
