using System.Numerics;
using Diorama;

namespace Mabbo.Bench.Interface;

/// <summary>Something has hit the lens: a thick one, white, so that it can take any colour, or snow, which bursts into lumps and crumbs.</summary>
public sealed class SplatPieces : PieceShelf
{
    private const float size = 640;

    public override IEnumerable<Piece> Pieces => Enumerable.Range(1, 3).SelectMany<int, Piece>(number =>
    [
        new($"splat-{number}", size, size, kit => Splat(kit, number)) { IsPlain = true },
        new($"snow-{number}", size, size, kit => Snow(kit, number)) { HasShadow = false },
    ]);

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
            float length = 1.85f + .65f * MathF.Pow(chance.NextSingle(), 1.8f), drop = .24f + .2f * chance.NextSingle();
            kit.At(Matrix4x4.CreateScale(1, 1, .6f)).Tube(ModelKit.Path(14, t => way * (.7f + (length - .7f) * t)), t => .5f * MathF.Pow(1 - t, 1.3f) + drop * (.3f + .6f * t), 20, 6);
            kit.At(way * length).Ball(drop * 1.12f, drop * 1.12f, drop * .7f, 8);
            if (chance.NextSingle() < .7f) kit.At(way * MathF.Min(3, length + .35f + .3f * chance.NextSingle())).Ball(drop * .6f, drop * .6f, drop * .4f, 8);
        }
    }

    private static void Snow(ModelKit kit, int number)
    {
        const int lumps = 120;
        var chance = new Random(number * 5);
        // The light is warm.
        kit.Paint(0xE2F1FF, .25f);
        for (int i = 0; i < lumps; i++)
        {
            // Close together in the middle, and the farther they flew the smaller they are.
            float way = i / (lumps - 1f), lump = .07f + .42f * MathF.Pow(1 - way, 1.8f) * (.7f + .6f * chance.NextSingle());
            var at = Outline.Angle(i * 2.39996f + .7f * chance.NextSingle()) * (2.9f * MathF.Pow(way, .8f) * (.8f + .25f * chance.NextSingle()));
            kit.At(new Vector3(at, 0)).Ball(lump, lump * .9f, lump * .6f, 6);
        }
    }
}
