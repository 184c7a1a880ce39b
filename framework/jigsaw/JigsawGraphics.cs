/*
 * Fixes the tabs and notches of a whole board once, in the constructor, and then dresses one piece
 * at a time. SliceTexture hands the shared definition to a new StandardSpriteCompiler and keeps
 * that compiler: colour and mask calls go through it to the material they are given, and
 * GetExtendedDirections tells of the piece sliced last. Before the first slice those calls do
 * nothing and the list is empty.
 */
using Quillamar.JigsawPuzzle.Core;
using static Quillamar.JigsawPuzzle.Graphics.Provider;

namespace Quillamar.JigsawPuzzle.Graphics;

/// <summary>Decides anew for each puzzle where tabs and notches are, and cuts its pieces.</summary>
public class JigsawGraphics
{
    /// <summary>Only <see cref="StandardSprite"/> draws anything.</summary>
    public enum GraphicsSettings { StandardSprite, StandardImageUI, AlternateSprite, AlternateImageUI }

    private static readonly GridVector[] sides = [GridVector.Up, GridVector.Right, GridVector.Down, GridVector.Left];

    private readonly JigsawGraphicsDefinition definitions;
    private readonly GraphicsSettings settings;
    private IReadOnlyList<GridVector> extended = [];
    private ISprite? spriteCompiler;

    public JigsawGraphics(Picture picture, GridVector boardSize, Picture[] outterMasks, Picture[] innerMasks, GraphicsSettings settings)
    {
        this.settings = settings;
        // One divided by the board size is the share of a cell: 4 by 2 gives 0.25 by 0.5.
        definitions = new(SetupContacts(boardSize), picture, Vector2.One / boardSize, outterMasks, innerMasks);
    }

    public void SliceTexture(SpriteRenderer spriteRenderer, GridVector coordinate, float pixelsPerUnit)
    {
        if (settings != GraphicsSettings.StandardSprite) return;
        // A fresh compiler each time, because its list of tabs only grows.
        spriteCompiler = new StandardSpriteCompiler();
        spriteCompiler.Apply(definitions, spriteRenderer, coordinate, pixelsPerUnit);
        extended = spriteCompiler.GetExtendedDirections();
    }

    public void SetColor(Material material, Colour colour) => spriteCompiler?.SetColor(material, colour);
    public void SetMaskCorrectionOffset(Material material, GridVector direction, Vector2 value) =>
        spriteCompiler?.SetMaskCorrectionOffset(material, direction, value);
    public void SetMaskCorrectionScale(Material material, GridVector direction, Vector2 value) =>
        spriteCompiler?.SetMaskCorrectionScale(material, direction, value);
    public IReadOnlyList<GridVector> GetExtendedDirections() => extended;

    /// <summary>Each inner edge is a tab on one piece and a notch on the other, each border straight.</summary>
    public static Dictionary<GridVector, Dictionary<GridVector, ContactOrientation>> SetupContacts(GridVector size)
    {
        Dictionary<GridVector, Dictionary<GridVector, ContactOrientation>> contacts = [];
        for (int y = 0; y < size.Y; y++)
            for (int x = 0; x < size.X; x++)
            {
                var cell = new GridVector(x, y);
                var own = contacts[cell] = [];
                foreach (var side in sides)
                {
                    var chance = Dice.Range(-1f, 1) > 0 ? ContactOrientation.Out : ContactOrientation.In;
                    var neighbour = cell + side;
                    bool isBorder = neighbour.X < 0 || neighbour.Y < 0 || neighbour.X >= size.X || neighbour.Y >= size.Y;
                    // The grid is walked row by row, so the cells to the left and below are
                    // decided already and their value is turned round, while up and right take the
                    // chance. If (0, 0) got Out on its right, which is 1, then (1, 0) gets -1 on
                    // its left, which is In.
                    own[side] = isBorder ? ContactOrientation.None
                        : contacts.TryGetValue(neighbour, out var decided) ? (ContactOrientation)(-(int)decided[-side])
                        : chance;
                }
            }
        return contacts;
    }
}
