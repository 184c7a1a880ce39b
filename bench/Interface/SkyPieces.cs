/*
 * Models the sun in four frames, of which frame 0 smiles and the others laugh. Sun sets the rays
 * in a ring around a flattened ball and adds the face last. The frame number alone decides turn,
 * lengths and mood, so each picture can be made by itself.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Bench.Interface;

/// <summary>The sun: at rest, and three pictures of it laughing while its rays dance.</summary>
public sealed class SkyPieces : PieceShelf
{
    private const float size = 420;
    private const int rays = 12;

    public override IEnumerable<Piece> Pieces => Enumerable.Range(0, 4).Select(frame => new Piece($"sun-{frame}", size, size, kit => Sun(kit, frame)) { IsPlain = true, HasShadow = false });

    private static void Sun(ModelKit kit, int frame)
    {
        for (int i = 0; i < rays; i++)
        {
            // A frame turns the ring by a quarter of a step, 7.5 degrees. Even rays are long in
            // even frames and odd rays in odd ones, which needs an even number of rays to
            // alternate all the way round.
            float turn = (i + frame * .25f) * MathF.Tau / rays, length = (i % 2 == 0) == (frame % 2 == 0) ? .56f : .36f;
            // Moved out first and turned afterwards, a ray circles the centre. Long or short, it
            // begins at 1.38 - .06 = 1.32, just clear of the disc's 1.24, and only its tip moves,
            // between 2.00 and 1.80.
            kit.Paint(i % 2 == 0 ? Palette.Tangerine : Palette.Sunflower, .6f).At(Matrix4x4.CreateTranslation(0, 1.38f + length / 2, 0) * Matrix4x4.CreateRotationZ(turn)).Ball(.17f, length / 2 + .06f, .15f, 8);
        }
        kit.Paint(Palette.Sunflower, .6f).At(0, 0, 0).Ball(1.24f, 1.24f, .5f, 16);
        kit.AddFace(.47f, size: 3.6f, frame == 0 ? FaceMood.Smiling : FaceMood.Laughing);
    }
}
