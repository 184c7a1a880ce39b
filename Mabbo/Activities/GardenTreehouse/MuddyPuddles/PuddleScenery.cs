namespace Mabbo.GardenTreehouse;

/// <summary>What the muddy garden is made of.</summary>
public static class PuddleScenery
{
    public const uint Mud = 0x7C4527, Deep = 0x6B3A20, Gleam = 0xA87250, WetEarth = 0xB07A4E, MudDrop = 0x8A5735;

    /// <summary>How high the mud stands above the lawn.</summary>
    public const float Level = .15f;

    /// <summary>A puddle with a soft rim of wet earth. Another seed gives another outline.</summary>
    public static Model Puddle(float width, float depth, float seed = 0) => Model.Shared("Puddle", (width, depth, seed), kit =>
    {
        Vector2[] Shore(float beyond, float wobble) => Outline.Blob(width / 2 + beyond, depth / 2 + beyond * .85f, wobble, 52, seed);
        kit.Paint(Palette.Mix(WetEarth, Palette.Lawn, .35f), .2f).At(0, 0, 0).Slab(Shore(.48f, .03f), .07f, .03f, 2);
        kit.Paint(WetEarth, .35f).At(0, 0, 0).Slab(Shore(.28f, .028f), .13f, .07f, 3);
        kit.Paint(Mud, .75f).At(0, .03f, 0).Slab(Shore(0, .033f), .12f, .05f, 3);
        // Deeper towards its middle, with a gleam near the far shore.
        kit.Paint(Deep, .75f).At(depth * .06f, Level + .004f, -depth * .03f).Sheet([.. Shore(0, .05f).Select(p => p * new Vector2(.74f, .66f))]);
        foreach (var (x, z, length) in new[] { (-.25f, .27f, .085f), (-.12f, .335f, .024f), (.30f, -.26f, .05f) })
            kit.Paint(Gleam, .9f).At(x * width, Level, z * depth, yaw: x * 22).Ball(length * width, .02f, .10f + .02f * depth, 5);
    });

    /// <summary>A drop of mud that flies towards +y.</summary>
    public static readonly Model Drop = new("Mud drop", kit => kit.Paint(MudDrop, .85f).At(0, 0, 0)
        .Lathe(10, new(0, -.30f), new(.05f, -.14f), new(.11f, 0), new(.13f, .10f), new(.10f, .19f), new(.05f, .225f), new(0, .23f)));

    /// <summary>The wall of mud that stands up for a moment where a boot lands.</summary>
    public static readonly Model Crown = new("Mud crown", kit => kit.Paint(0x84502F, .85f).At(0, 0, 0)
        .Deform(p => p with { Y = p.Y * (1 + .38f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 9)) }, () => kit.At(0, 0, 0)
            .Lathe(36, new(.50f, -.04f), new(.62f, .10f), new(.78f, .34f), new(.90f, .58f), new(.93f, .64f), new(.88f, .62f), new(.72f, .36f), new(.56f, .12f), new(.44f, 0))));

    /// <summary>Rings that run outwards over the mud; radius 1.</summary>
    public static readonly Model Ripples = new("Mud ripples", kit => kit.Paint(Mud, .3f).At(0, 0, 0).Lathe(36, [.. Enumerable.Range(0, 17)
        .Select(i => i / 16f).Select(t => new Vector2(1 - .62f * t, .004f + .045f * (1 - MathF.Cos(t * 2 * MathF.Tau)) * MathF.Sin(t * MathF.PI)))]));

    /// <summary>The lawn: smooth where the children play, studs all around.</summary>
    public static readonly Model Lawn = new("Lawn", kit => kit
        .Paint(Palette.Lawn, .2f).Lawn(52, 28, Studded).Hills(Palette.Leaf, 0x7CCB58)
        .Paint(Palette.Fern, .3f).At(-22, -1.7f, 13).Ball(9, 3.6f, 3, 7).Paint(Palette.Leaf, .3f).At(23, -1.7f, 13).Ball(9, 3.8f, 3, 7));

    private static bool Studded(float x, float z)
    {
        bool playedOn = x * x / 100 + (z + 2.6f) * (z + 2.6f) / 19 < 1, path = x is > -5 and < -2 && z is > -1 and < 4;
        bool atTree = Vector2.Distance(new(x, z), new(9.8f, 4.6f)) < 1;
        return z < 9 && !atTree && !playedOn && !path && !(x is > -11 and < -2 && z > 2);
    }
}
