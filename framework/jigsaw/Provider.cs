using Quillamar.JigsawPuzzle.Core;

namespace Quillamar.JigsawPuzzle.Graphics;

/// <summary>What those who draw pieces agree on.</summary>
public sealed class Provider : Component
{
    /// <summary>A side of a piece: a straight border, a notch or a tab.</summary>
    public enum ContactOrientation { In = -1, None = 0, Out = 1 }

    /// <param name="PieceScale">The fraction of the picture that one cell covers.</param>
    public readonly record struct JigsawGraphicsDefinition(Dictionary<GridVector, Dictionary<GridVector, ContactOrientation>> Contacts,
        Picture MainTexture, Vector2 PieceScale, Picture[] OutterMasks, Picture[] InnerMasks);

    public interface ISprite
    {
        void Apply(JigsawGraphicsDefinition definition, SpriteRenderer spriteRenderer, GridVector coordinate, float pixelsPerUnit);
        void SetColor(Material material, Colour colour);
        void SetMaskCorrectionOffset(Material material, GridVector maskDirection, Vector2 value);
        void SetMaskCorrectionScale(Material material, GridVector maskDirection, Vector2 value);
        IReadOnlyList<GridVector> GetExtendedDirections();
    }
}
