/*
 * Models a white frame 84 units wider and higher than RenderTexturePhoto's constants, with a
 * coloured stud at each corner.
 */
using System.Numerics;
using Diorama;
using Mabbo.Effects;

namespace Mabbo.Bench.Interface;

/// <summary>The frame around a photo: soft plastic with a stud at each corner.</summary>
public sealed class PhotoPieces : PieceShelf
{
    private const float width = RenderTexturePhoto.WIDTH + 84, height = RenderTexturePhoto.HEIGHT + 84, bar = .34f;

    public override IEnumerable<Piece> Pieces => [new("photo-frame", width, height, Frame) { IsPlain = true }];

    private static void Frame(ModelKit kit)
    {
        // The hoop is built along the middle of its bar, so the bar's radius comes off here and
        // the outer edge lands on the picture's border.
        float x = width / 200 - bar, y = height / 200 - bar;
        kit.Paint(Plastic.MILK, .5f).At(Matrix4x4.CreateScale(1, 1, .6f)).Hoop(Outline.RoundRect(2 * x, 2 * y, .30f, 12), bar, 20);
        var studs = new[] { (-1, 1, Palette.Coral), (1, 1, Palette.Sunflower), (1, -1, Palette.Teal), (-1, -1, Palette.Lavender) };
        // The quarter turn points the cylinder, built along y, at the viewer.
        foreach (var (right, up, colour) in studs)
            kit.Paint(colour).At(Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(right * (x - .04f), up * (y - .04f), .12f)).Cylinder(.27f, .2f, .07f, 32, 3);
    }
}
