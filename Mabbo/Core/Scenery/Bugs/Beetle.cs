/*
 * Builds a beetle with its head towards +x; its seam and spots lie on the side of the viewer.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A beetle, in shining armour.</summary>
    public static readonly Model Beetle = new("A beetle", kit =>
    {
        kit.Legs(Palette.Navy, .45f, .62f, -.75f, -.1f, .5f);
        kit.Paint(Palette.Teal, .9f).At(-.25f, .82f, 0).Ball(1.08f, .78f, .74f, 8);
        // Follows the body's own ellipse from 189 degrees, low at the back, over the top to 45
        // degrees, so its centre and radii must match the body's.
        kit.Paint(Palette.Navy).At(0, 0, 0).Tube(ModelKit.Path(14, t => new Vector3(-.25f, .82f, .10f) + new Vector3(1.08f, .78f, 0) * new Vector3(Outline.Angle(MathF.PI * (1.05f - .8f * t)), 0)), .05f, 6);
        foreach (var (x, y) in new[] { (-.75f, .95f), (-.2f, 1.12f), (-.35f, .62f) }) kit.Paint(Palette.Sunflower, .8f).At(x, y, .63f).Ball(.15f, .15f, .09f, 4);
        kit.Paint(Palette.Sky, .6f).At(.86f, .86f, .08f).Ball(.56f, 7);
        kit.Paint(Palette.Navy, .7f).At(0, 0, 0).Tube(ModelKit.Curve(new(.86f, 1.35f, .1f), new(.95f, 1.95f, .1f), new(1.42f, 1.95f, .1f), 8), t => .14f - .07f * t, 8);
        kit.Face(.86f, .86f, .08f, .56f);
    });
}
