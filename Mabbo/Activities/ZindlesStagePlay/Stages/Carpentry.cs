namespace Mabbo.ZindlesStagePlay;

/// <summary>What the theatre's carpenters build with. All is told as it is seen from the hall.</summary>
internal static class Carpentry
{
    private const float thick = .26f, round = .09f;

    /// <summary>A toy pressed flat, as if it were painted on wood.</summary>
    public static ModelKit Relief(this ModelKit kit, Model toy, float x, float y = 0, float z = 0, float size = 1, float depth = .35f, float turned = 180) =>
        kit.Group(ModelKit.PlaceOf(default, yaw: turned) * Matrix4x4.CreateScale(size, size, size * depth) * Matrix4x4.CreateTranslation(x, y, z), () => toy.Build(kit));

    /// <summary>Sawn out along a line.</summary>
    public static ModelKit Sawn(this ModelKit kit, uint colour, Vector2[] outline, float x, float y, float z, float roll = 0, float gloss = .25f, float glow = 0) =>
        kit.Paint(colour, gloss, glow).At(x, y, z, roll: roll).Extrude(outline, thick, round);

    /// <summary>A round hill that ends at the floor.</summary>
    public static ModelKit Hill(this ModelKit kit, uint colour, float x, float z, float halfWidth, float height) =>
        kit.Sawn(colour, [new(-halfWidth, 0), new(halfWidth, 0), .. Enumerable.Range(1, 23).Select(i => new Vector2(halfWidth, height) * Outline.Angle(MathF.PI * i / 24))], x, 0, z);

    /// <summary>Rounded bumps along a strip that stands on the floor: waves, bushes, clouds.</summary>
    public static Vector2[] Bumps(float halfWidth, float height, float bump, int count) =>
        [new(-halfWidth, 0), new(halfWidth, 0), .. Enumerable.Range(0, count * 6 + 1).Select(i => new Vector2(halfWidth - 2 * halfWidth * i / (count * 6), height + bump * MathF.Abs(MathF.Sin(MathF.PI * i / 6))))];

    /// <summary>Two strings on which something hangs, up to the beams that nobody sees.</summary>
    public static ModelKit Strings(this ModelKit kit, float apart, float from = 0) =>
        kit.AsDetail().Paint(Palette.Cream, .2f).At(-apart / 2, from + 3.5f, .05f).Box(.05f, 7, .05f, .02f).At(apart / 2, from + 3.5f, .05f).Box(.05f, 7, .05f, .02f).AsDetail(false);

    /// <summary>A toy as one look of a piece of scenery.</summary>
    public static Model Card(Model toy, float size = 1, float depth = .35f, float y = 0, float strings = 0, float turned = 180) => Model.Shared("Card", (toy, size, depth, y, strings, turned), kit =>
    {
        if (strings > 0) kit.Strings(strings);
        kit.Relief(toy, 0, y, size: size, depth: depth, turned: turned);
    });
}
