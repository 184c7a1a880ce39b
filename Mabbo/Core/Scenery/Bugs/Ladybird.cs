/*
 * Builds a ladybird with its head towards +x and its markings on the viewer's side.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A ladybird, with seven spots.</summary>
    public static readonly Model Ladybird = new("A ladybird", kit =>
    {
        kit.Legs(Palette.Cocoa, .42f, .66f, -.7f, -.1f, .5f);
        kit.Paint(Palette.Coral, .9f).At(-.2f, .78f, 0).Ball(1.06f, .84f, .80f, 8);
        // Each z follows the curve of the body: at (-.30, .66) that is .79 deep, so a spot at
        // .765, .09 thick to either side, just stands out.
        foreach (var (x, y, z, size) in new[] { (-.86f, .98f, .50f, .16f), (-.34f, 1.26f, .58f, .19f), (-.30f, .66f, .765f, .18f), (-.85f, .50f, .60f, .13f),
            (.22f, 1.12f, .62f, .15f) })
            kit.Paint(Palette.Cocoa, .7f).At(x, y, z).Ball(size, size, .09f, 4);
        kit.Paint(Palette.Cocoa).At(0, 0, 0).Tube(ModelKit.Path(14, t => new Vector3(-.2f, .78f, .10f) + new Vector3(1.06f, .84f, 0) * new Vector3(Outline.Angle(MathF.PI * (1.05f - .8f * t)), 0)), .05f, 6);
        // The dark ball behind the peach one leaves a hood around the face.
        kit.Paint(Palette.Cocoa, .5f).At(.70f, .82f, 0).Ball(.60f, 7).Paint(Palette.Peach, .4f).At(.82f, .80f, .12f).Ball(.54f, 7);
        kit.Feelers(Palette.Cocoa, .78f, .80f, .08f, .58f).Face(.82f, .80f, .12f, .54f);
    });
}
