namespace Mabbo;

/// <summary>Puddles with a soft rim of wet earth.</summary>
public static class Puddles
{
    public const uint WetEarth = 0xB07A4E;

    private const uint rich = 0x6E3612, deep = 0x532508, gleam = 0xF3D9BC;

    /// <summary>How high the mud stands above the ground.</summary>
    public const float Level = .15f;

    /// <summary>Thick brown mud. Another seed gives another outline.</summary>
    /// <param name="ground">What it lies in.</param>
    public static Model Muddy(float width = 4, float depth = 2.2f, float seed = 0, uint ground = Palette.Lawn) => Model.Shared("Puddle", (width, depth, seed, ground), kit =>
    {
        Vector2[] Shore(float beyond, float wobble) => Outline.Blob(width / 2 + beyond, depth / 2 + beyond * .85f, wobble, 52, seed);
        kit.Paint(Palette.Mix(WetEarth, ground, .35f), .2f).At(0, 0, 0).Slab(Shore(.48f, .03f), .07f, .03f, 2);
        kit.Paint(WetEarth, .35f).At(0, 0, 0).Slab(Shore(.28f, .028f), .13f, .07f, 3);
        kit.Paint(rich, .3f).At(0, .03f, 0).Slab(Shore(0, .033f), .12f, .05f, 3);
        // Deeper towards its middle; in rings, since the shade beside a lump would run across a plain sheet in streaks.
        kit.Paint(deep, .3f).Group(Matrix4x4.CreateScale(width * .37f, 1, depth * .33f) * Matrix4x4.CreateTranslation(depth * .06f, Level + .004f, -depth * .03f),
            () => kit.At(0, 0, 0).Lathe(48, new(1, 0), new(.88f, 0), new(.7f, 0), new(.45f, 0), new(.1f, 0), new(0, 0)));
        // Soft lumps that catch the sun, and wet gleams.
        foreach (var (x, z, size) in new[] { (-.36f, -.08f, .05f), (.16f, .29f, .06f), (.37f, .08f, .045f), (-.16f, -.31f, .055f), (.08f, -.33f, .03f) })
            kit.Paint(rich, .9f).At(x * width, Level - .02f, z * depth).Ball(size * width, .11f, size * width * .55f, 5);
        foreach (var (x, z, length) in new[] { (-.25f, .27f, .075f), (-.13f, .33f, .02f), (.29f, -.25f, .045f), (.365f, -.19f, .014f) })
            kit.Paint(gleam, .9f).At(x * width, Level, z * depth, yaw: x * 22).Ball(length * width, .02f, .04f + .016f * depth, 5);
    });

    /// <summary>Mud that closes around two boots, and the ring that they have pushed outwards.</summary>
    public static readonly Model AroundBoots = new("Mud around boots", kit => kit.Paint(rich, .85f)
        .Group(Matrix4x4.CreateScale(1, 1, .8f), () => kit.At(0, Level, 0)
            .Lathe(32, new(.98f, -.03f), new(.86f, .05f), new(.74f, -.01f), new(.66f, .05f), new(.56f, .17f), new(.46f, .15f), new(.40f, -.05f))));
}
