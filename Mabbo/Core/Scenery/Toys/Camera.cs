namespace Mabbo;

public static partial class Toys
{
    /// <summary>For taking photos: nearly all of it is lens. Held in the middle, it looks along +z.</summary>
    public static Model Camera(uint colour = Palette.Teal) => Model.Shared("Toy camera", colour, kit =>
    {
        kit.Paint(colour).At(0, 0, 0).Extrude(Outline.RoundRect(1.5f, .95f, .24f, 5), .62f, .12f, 3);
        kit.Paint(Palette.White).At(0, -.02f, 0).Extrude(Outline.RoundRect(1.53f, .30f, .08f, 2), .65f, .08f);
        // The viewfinder's hump with its flash, and a shutter as large as a stud.
        kit.Paint(colour).At(-.28f, .50f, .02f).Box(.56f, .34f, .46f, .11f, 3);
        kit.Paint(Palette.Butter, .8f, glow: .35f).At(-.28f, .53f, .25f).Box(.36f, .19f, .08f, .035f, 2);
        kit.Paint(Palette.Coral).At(.46f, .45f, 0).Cylinder(.17f, .16f, .05f, 20, 2);

        // Lathes stand upright: the lens lies down.
        var ahead = Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(.10f, -.03f, .28f);
        kit.Paint(Palette.Sunflower).At(ahead).Lathe(32, [new(.42f, 0), .. Outline.Fillet([new(.42f, 0), new(.42f, .26f), new(.29f, .26f), new(.29f, .12f)], .05f, 3, closed: false)[1..]]);
        kit.Paint(Palette.Navy, .9f).At(Matrix4x4.CreateTranslation(0, .12f, 0) * ahead).Lathe(28, [.. Enumerable.Range(0, 8).Select(i => Outline.Angle(i / 7f * MathF.PI / 2) * new Vector2(.30f, .11f))]);
        kit.AsDetail().Paint(Palette.White, .9f, glow: .8f).At(.02f, .09f, .48f).Ball(.055f, .055f, .02f, 3).AsDetail(false);
    });
}
