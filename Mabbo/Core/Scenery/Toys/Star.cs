namespace Mabbo;

public static partial class Toys
{
    /// <summary>A reward: a plump star with a face, one unit across. It looks along +z.</summary>
    public static Model Star(uint colour = Palette.Sunflower) => Model.Shared("Star", colour, kit => kit.Paint(colour, .7f).PlumpStar(FaceMood.Smiling));

    /// <summary>The same in the night sky, where it shines in a colour of its own.</summary>
    public static Model SkyStar(FaceMood mood) => Model.Shared("Sky star", mood, kit => kit.Paint(Palette.White, .5f, glow: .75f).Tinted().PlumpStar(mood));

    private static ModelKit PlumpStar(this ModelKit kit, FaceMood mood)
    {
        const float radius = .56f, face = .2f;
        // A ball whose middle line is drawn out into five points.
        return kit.Deform(p =>
        {
            float z = MathF.Abs(p.Z), points = .5f + .5f * MathF.Cos(5 * (MathF.Atan2(p.Y, p.X) - MathF.PI / 2));
            return new Vector3(p.XY() * radius * (.56f + .44f * points), MathF.CopySign(face * z * (1.7f - .7f * z), p.Z));
        }, () => kit.At(Matrix4x4.CreateRotationX(MathF.PI / 2)).Lathe(84, [.. Enumerable.Range(0, 12).Select(i => Outline.Angle(MathF.PI * (i / 11f - .5f)))])).AddFace(face, mood: mood);
    }

    /// <summary>Where a star is still missing: a pale one with a golden rim, to be seen before everything.</summary>
    public static readonly Model StarPlace = new("Star place", kit =>
    {
        var outline = Outline.Fillet([.. Enumerable.Range(0, 10).Select(i => (i % 2 == 0 ? .48f : .27f) * Outline.Angle((i + 2.5f) * MathF.PI / 5))], .1f, 4,
            closed: true);
        kit.Paint(Palette.White, .3f).AsDetail().At(0, 0, 0).Extrude(outline, .03f, .01f, 1).Paint(Palette.Sunflower, .4f).At(0, 0, 0).Hoop(outline, .035f, 8);
    });
}
