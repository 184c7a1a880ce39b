using System.Numerics;
using Diorama;

namespace Mabbo.Bench.Interface;

/// <summary>Something thick has hit the lens. It is white, so that it can take any colour.</summary>
public sealed class SplatPieces : PieceShelf
{
    private const float size = 640;

    public override IEnumerable<Piece> Pieces => Enumerable.Range(1, 3).Select(number => new Piece($"splat-{number}", size, size, kit => Splat(kit, number)) { IsPlain = true });

    private static void Splat(ModelKit kit, int number)
    {
        var chance = new Random(number * 7);
        int arms = 8 + number;
        // Darker than white, so that its shine is left when it takes a colour.
        kit.Paint(0xC4C0C4, 1).At(0, 0, 0).Ball(1.72f, 1.62f, .55f, 16);
        for (int i = 0; i < arms; i++)
        {
            // Each arm runs out into a drop, and most have lost another one.
            var way = new Vector3(Outline.Angle((i + .6f * chance.NextSingle()) * MathF.Tau / arms), 0);
            float length = 1.6f + 1.15f * MathF.Pow(chance.NextSingle(), 1.8f), drop = .17f + .15f * chance.NextSingle();
            kit.At(Matrix4x4.CreateScale(1, 1, .6f)).Tube(ModelKit.Path(14, t => way * (.7f + (length - .7f) * t)), t => .75f * MathF.Pow(1 - t, 1.3f) + drop * (.4f + .6f * t), 20, 6);
            kit.At(way * length).Ball(drop * 1.12f, drop * 1.12f, drop * .7f, 8);
            if (chance.NextSingle() < .7f) kit.At(way * MathF.Min(3, length + .35f + .3f * chance.NextSingle())).Ball(drop * .6f, drop * .6f, drop * .4f, 8);
        }
    }
}
