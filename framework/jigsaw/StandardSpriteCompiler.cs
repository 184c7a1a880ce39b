/*
 * Builds the material, sprite and scale with which a renderer shows one piece. Apply first asks
 * Side about all four edges, which sets the masks, notes the tabs and tells how far the piece
 * reaches; from these lengths it works out where the picture and the masks lie. The correction
 * calls later change those values by name on a material that Apply has prepared.
 */
using Quillamar.JigsawPuzzle.Core;
using static Quillamar.JigsawPuzzle.Graphics.Provider;

namespace Quillamar.JigsawPuzzle.Graphics;

/// <summary>
/// Shows one piece of a picture without cutting it: the whole picture lies on the piece, moved so that its cell is seen, and a mask for each
/// side leaves tabs and notches. Each tab makes the piece half a cell longer on its side.
/// </summary>
public class StandardSpriteCompiler : ISprite
{
    /// <summary>
    /// Apply adds and never clears, so one compiler serves one piece.
    /// </summary>
    private readonly List<GridVector> extendedDirections = [];

    public virtual void Apply(JigsawGraphicsDefinition definition, SpriteRenderer spriteRenderer, GridVector coordinate, float pixelsPerUnit)
    {
        var picture = definition.MainTexture;
        var material = new Material("JigsawPiece") { Blending = Blending.Cover }.With("_Color", Vector4.One).With("_MainTex", picture);
        // These come first, since the size and each layer below need the four lengths.
        float up = Side(GridVector.Up), right = Side(GridVector.Right), down = Side(GridVector.Down), left = Side(GridVector.Left);
        var size = new Vector2(1 + right + left, 1 + up + down);
        var cell = definition.PieceScale;
        // With tabs left and right, piece (1, 0) of a 4 by 2 board has size (2, 1): across, the
        // offset is 0.25 * (1 - 0.5) = 0.125 and the scale 0.25 * 2 = 0.5.
        Lay("_MainTex", cell * (coordinate - new Vector2(left, down)), cell * size);
        Lay("_MaskUp", new(-left, -down), new(size.X, 1 + down));
        Lay("_MaskRight", new(-left, -1 - down), new(1 + left, size.Y));
        Lay("_MaskDown", new(-1 - left, -1), new(size.X, 1 + up));
        Lay("_MaskLeft", new(-1, -down), new(1 + right, size.Y));
        spriteRenderer.Material = material;
        spriteRenderer.Sprite = new(picture, dotsPerUnit: pixelsPerUnit);
        spriteRenderer.Transform.LocalScale = new(size, 1);

        // How much longer the piece is there, in cells.
        float Side(GridVector side)
        {
            var contact = definition.Contacts[coordinate][side];
            if (contact == ContactOrientation.None) return 0;
            // An inner edge takes the first mask of its array, which must therefore not be empty;
            // a border has returned already and gets none.
            material.With(MaskOf(side)!, (contact == ContactOrientation.Out ? definition.OutterMasks : definition.InnerMasks)[0]);
            if (contact == ContactOrientation.In) return 0;
            extendedDirections.Add(side);
            return .5f;
        }

        void Lay(string texture, Vector2 offset, Vector2 scale) =>
            material.With(texture + "_Offset", new Vector4(offset, 0, 0)).With(texture + "_Scale", new Vector4(scale, 0, 0));
    }

    public virtual void SetColor(Material material, Colour colour) => material.With("_Color", colour);
    public virtual void SetMaskCorrectionOffset(Material material, GridVector maskDirection, Vector2 value) =>
        Correct(material, maskDirection, "_Offset", value);
    public virtual void SetMaskCorrectionScale(Material material, GridVector maskDirection, Vector2 value) => Correct(material, maskDirection, "_Scale", value);
    public virtual IReadOnlyList<GridVector> GetExtendedDirections() => extendedDirections;

    private static void Correct(Material material, GridVector side, string what, Vector2 by)
    {
        // Added to what is there, so calling twice corrects twice; a direction that is none of the
        // four sides is ignored.
        if (MaskOf(side) is { } mask) material.With(mask + what, material.Values.Get(mask + what) + new Vector4(by, 0, 0));
    }

    private static string? MaskOf(GridVector side) =>
        side == GridVector.Up ? "_MaskUp" : side == GridVector.Right ? "_MaskRight" : side == GridVector.Down ? "_MaskDown"
        : side == GridVector.Left ? "_MaskLeft" : null;
}
