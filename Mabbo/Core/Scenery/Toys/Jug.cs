/*
 * Builds a filled jug around its handle, with the vessel in front.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>Its handle is at its middle; the lip points along +z.</summary>
    public static Model Jug(uint colour = Palette.Lavender) => Model.Shared("Jug", colour, kit =>
    {
        // The push forward grows from 0 at both limits, so the lip leaves no crease: the front of
        // the rim, at y = .72 and z = 1.28, moves by .27.
        kit.Paint(colour).At(0, 0, 0).Deform(p => p.Y > .4f && p.Z > .9f ? p with { Z = p.Z + (p.Z - .9f) * 2.2f * (p.Y - .4f) } : p, () => kit.At(0, -.7f, .75f)
            .Lathe(28, new(0, 0), new(.46f, .01f), new(.56f, .08f), new(.62f, .45f), new(.50f, .95f), new(.47f, 1.2f), new(.53f, 1.42f), new(.48f, 1.44f), new(.41f, 1.2f), new(.44f, .95f), new(.54f, .45f), new(0, .3f)));
        kit.Paint(Palette.White).At(0, 0, 0).Tube([new(0, .5f, .32f), new(0, .45f, -.05f), new(0, 0, -.12f), new(0, -.35f, .18f)], .085f, 9);
        kit.Paint(Palette.Sky, .9f).At(0, .2f, .75f).Drum(.42f, .04f, .01f, 24);
    });
}
