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

    /// <summary>A house far away, three studs wide.</summary>
    public static ModelKit Cottage(this ModelKit kit, uint wall, uint roof, uint door, float x, float y, float z, float size) => kit.Group(ModelKit.PlaceOf(new(x, y, z), scale: size), () => kit
        .Sawn(roof, Outline.RoundRect(.45f, 1.3f, .08f), .9f, 2.9f, .08f).Sawn(wall, Outline.RoundRect(2.9f, 2, .08f), 0, 1, 0)
        .Sawn(roof, Outline.Fillet([new(-1.9f, 0), new(1.9f, 0), new(1.1f, 1.4f), new(-1.1f, 1.4f)], .16f, 3, closed: true), 0, 1.9f, -.06f)
        .Sawn(door, Buildings.Arch(.34f, .7f), -.7f, 0, -.14f).Sawn(Palette.White, Outline.RoundRect(1, .9f, .12f), .65f, 1.05f, -.08f)
        .Sawn(Palette.Sky, Outline.RoundRect(.7f, .6f, .07f), .65f, 1.05f, -.16f, gloss: .8f));

    /// <summary>Rounded bumps along a strip that stands on the floor: waves, bushes, clouds.</summary>
    public static Vector2[] Bumps(float halfWidth, float height, float bump, int count) =>
        [new(-halfWidth, 0), new(halfWidth, 0), .. Enumerable.Range(0, count * 6 + 1)
            .Select(i => new Vector2(halfWidth - 2 * halfWidth * i / (count * 6), height + bump * MathF.Abs(MathF.Sin(MathF.PI * i / 6))))];

    /// <summary>Two strings on which something hangs, up to the beams that nobody sees.</summary>
    public static ModelKit Strings(this ModelKit kit, float apart, float from = 0) =>
        kit.AsDetail().Paint(Palette.Cream, .2f).At(-apart / 2, from + 3.5f, .05f).Box(.05f, 7, .05f, .02f).At(apart / 2, from + 3.5f, .05f).Box(.05f, 7, .05f, .02f).AsDetail(false);

    /// <summary>A toy as one look of a piece of scenery.</summary>
    /// <param name="strings">How far they are apart.</param>
    /// <param name="from">How high they end.</param>
    public static Model Card(Model toy, float size = 1, float depth = .35f, float y = 0, float strings = 0, float from = 0, float turned = 180) => Model.Shared("Card", (toy, size, depth, y, strings, from, turned), kit =>
    {
        if (strings > 0) kit.Strings(strings, from);
        kit.Relief(toy, 0, y, size: size, depth: depth, turned: turned);
    });
}
