/*
 * Draws the inner cut lines of a grid over a preview, reusing one stock of images for whatever
 * size is asked. ChangeSizeAndColor stores size and colour, hides the stock and calls
 * GenerateOverlay, which gives each inner edge the next image. The two edge methods work out
 * length and place; Lay applies them and shows the image again.
 */
namespace Mabbo.Jigsaw;

/// <summary>Sketches on a picture into how many pieces it will be cut. Where the tabs point is chance, and says nothing about the puzzle.</summary>
public sealed class JigsawPieceOverlay : InterfacePart
{
    /// <summary>One for each inner edge of the largest puzzle.</summary>
    public Image[] overlays;
    public Vector2 pivotCorrection;
    public float previewSize = 1400;
    public float transparency = 1;

    private Colour color;
    private Vector2 size;

    public void ChangeSizeAndColor(Vector2 newSize, Colour newColor)
    {
        (size, color) = (newSize, newColor.Fade(transparency));
        foreach (var edge in overlays)
        {
            edge.Transform.Active = false;
            // An image that was a vertical edge before may now become a horizontal one, which sets
            // no angle itself.
            edge.Transform.LocalEulerAngles = Vector3.Zero;
        }
        GenerateOverlay();
    }

    public void GenerateOverlay()
    {
        int next = 0;
        for (int y = 0; y < size.Y; y++)
            for (int x = 0; x < size.X; x++)
            {
                // The last row and column have no edge beyond them: 2 by 2 takes 4 images, 5 by 5
                // takes 40, and overlays must hold that many.
                if (y < size.Y - 1) GenerateHorizontalEdgeOverlay(next++, x, y);
                if (x < size.X - 1) GenerateVerticalEdgeOverlay(next++, x, y);
            }
    }

    public void GenerateHorizontalEdgeOverlay(int index, int x, int y)
    {
        float cell = previewSize / size.X;
        // With previewSize 1400 and 4 columns a cell is 350, so x = 1, y = 0 lies at (525, -350).
        Lay(overlays[index], cell, new(cell / 2 + cell * x, -cell * (y + 1)));
    }

    public void GenerateVerticalEdgeOverlay(int index, int x, int y)
    {
        float cell = previewSize / size.Y;
        Lay(overlays[index], cell, new(cell * (x + 1), -(cell / 2 + cell * y)));
        overlays[index].Transform.LocalEulerAngles = new(0, 0, -90);
    }

    private void Lay(Image edge, float length, Vector2 place)
    {
        edge.Colour = color;
        edge.Rect.Pivot = pivotCorrection;
        edge.Rect.Size = new(length, length / 2);
        edge.Rect.AnchoredPosition = place;
        edge.Transform.LocalScale = edge.Transform.LocalScale with { Y = Dice.Chance(.5f) ? 1 : -1 };
        edge.Transform.Active = true;
    }
}
