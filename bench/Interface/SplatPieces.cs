using System.Numerics;
using Diorama;

namespace Mabbo.Bench.Interface;

/// <summary>Something has hit the lens: syrup, white, so that it can take any colour, or snow, which bursts into lumps and crumbs.</summary>
public sealed class SplatPieces : PieceShelf
{
    private const float size = 640;

    public override IEnumerable<Piece> Pieces => Enumerable.Range(1, 3).SelectMany<int, Piece>(number =>
    [
        new($"splat-{number}", size, size, kit => Splat(kit, number)) { IsPlain = true },
        new($"snow-{number}", size, size, kit => Snow(kit, number)) { HasShadow = false },
    ]);

    /// <summary>Like spilt syrup: a flat blot, out of which a few drops run down.</summary>
    private static void Splat(ModelKit kit, int number)
    {
        const float width = 2.05f, height = 1.4f, soft = .7f, outside = 3.2f, finest = .001f;
        // From the left to the right, in radians from straight down. One has run far, the others follow.
        (float Angle, float Length, float Radius)[] drops = number switch
        {
            1 => [(-.62f, 1.75f, .24f), (-.08f, 2.5f, .27f), (.5f, 1.9f, .2f)],
            2 => [(-.42f, 2.45f, .26f), (.3f, 1.85f, .23f)],
            _ => [(-.3f, 1.8f, .2f), (.38f, 2.55f, .28f), (.85f, 1.8f, .2f)],
        };

        // Darker than white, so that its shine is left when it takes a colour.
        kit.Paint(0xC4C0C4, 1).At(0, .6f, 0).Extrude(Outline.Around(480, Edge), .36f, .17f, 8);
        kit.At(number == 2 ? 1.7f : -1.75f, -1.25f, 0).Ball(.2f, .25f, .15f, 8);
        kit.Paint(0xFFFFFF, 1).At(0, .6f, .17f)
            .Tube(ModelKit.Path(16, t => new(Outline.Angle(2.1f + .75f * t) * new Vector2(width, height) * .74f, 0)), .075f, 12);

        Vector2 Edge(float angle)
        {
            var way = Outline.Angle(angle);
            float far = outside;
            while (Distance(way * far, angle) is var left && left > finest) far -= left / 2;
            return way * far;
        }

        // Where a drop leaves the blot there is no corner.
        float Distance(Vector2 point, float angle)
        {
            float away = ((point / new Vector2(width, height)).Length() - 1 - .05f * MathF.Sin(3 * angle + 2 * number)
                - .03f * MathF.Sin(5 * angle + number)) * height;
            foreach (var (aside, length, radius) in drops)
            {
                var way = Outline.Angle(aside - MathF.PI / 2);
                float drop = Vector2.Distance(point, way * Math.Clamp(Vector2.Dot(point, way), 0, length)) - radius;
                float near = MathF.Max(soft - MathF.Abs(away - drop), 0) / soft;
                away = MathF.Min(away, drop) - near * near * soft / 4;
            }
            return away;
        }
    }

    private static void Snow(ModelKit kit, int number)
    {
        const int lumps = 120;
        var chance = new Random(number * 5);
        // The light is warm.
        kit.Paint(0xE2F1FF, .25f, .35f);
        for (int i = 0; i < lumps; i++)
        {
            // Close together in the middle, and the farther they flew the smaller they are.
            float way = i / (lumps - 1f), lump = .07f + .42f * MathF.Pow(1 - way, 1.8f) * (.7f + .6f * chance.NextSingle());
            var at = Outline.Angle(i * 2.39996f + .7f * chance.NextSingle()) * (2.9f * MathF.Pow(way, .8f) * (.8f + .25f * chance.NextSingle()));
            kit.At(new Vector3(at, 0)).Ball(lump, lump * .9f, lump * .6f, 6);
        }
    }
}
