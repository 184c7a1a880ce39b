namespace Mabbo;

/// <summary>Puddles with a soft rim of wet earth.</summary>
public static class Puddles
{
    public const uint WetEarth = 0xB07A4E;

    private const uint deep = 0x6B3A20, gleam = 0xA87250;

    /// <summary>How high the mud stands above the ground.</summary>
    public const float Level = .15f;

    /// <summary>Thick brown mud. Another seed gives another outline.</summary>
    /// <param name="ground">What it lies in.</param>
    public static Model Muddy(float width = 4, float depth = 2.2f, float seed = 0, uint ground = Palette.Lawn) => Model.Shared("Puddle", (width, depth, seed, ground), kit =>
    {
        Vector2[] Shore(float beyond, float wobble) => Outline.Blob(width / 2 + beyond, depth / 2 + beyond * .85f, wobble, 52, seed);
        kit.Paint(Palette.Mix(WetEarth, ground, .35f), .2f).At(0, 0, 0).Slab(Shore(.48f, .03f), .07f, .03f, 2);
        kit.Paint(WetEarth, .35f).At(0, 0, 0).Slab(Shore(.28f, .028f), .13f, .07f, 3);
        kit.Paint(Palette.Mud, .75f).At(0, .03f, 0).Slab(Shore(0, .033f), .12f, .05f, 3);
        // Deeper towards its middle, with a gleam near the far shore.
        kit.Paint(deep, .75f).At(depth * .06f, Level + .004f, -depth * .03f).Sheet([.. Shore(0, .05f).Select(p => p * new Vector2(.74f, .66f))]);
        foreach (var (x, z, length) in new[] { (-.25f, .27f, .085f), (-.12f, .335f, .024f), (.30f, -.26f, .05f) })
            kit.Paint(gleam, .9f).At(x * width, Level, z * depth, yaw: x * 22).Ball(length * width, .02f, .10f + .02f * depth, 5);
    });
}
