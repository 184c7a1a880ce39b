/*
 * Builds a snail whose foot bends up into a neck below the head.
 */
namespace Mabbo;

public static partial class Bugs
{
    /// <summary>A snail, at home everywhere.</summary>
    public static readonly Model Snail = new("A snail", kit =>
    {
        kit.Paint(Palette.Butter, .6f).At(0, 0, 0).Tube([new(-1.5f, .12f, 0), new(-.7f, .20f, 0), new(.35f, .22f, 0), new(.85f, .45f, 0), new(.98f, .95f, .02f)], t => .10f + .22f * MathF.Min(1, t * 2.2f), 14, 5);
        kit.Paint(Palette.Berry, .7f).At(-.35f, 1.05f, 0).Extrude(Outline.Circle(.88f, 36), .80f, .36f, 5);
        // Winds almost twice around, as 12 radians are 1.9 turns, while its radius shrinks from
        // .64 to .08; z = .38 lays it on the front of the shell.
        kit.Paint(Palette.Pink, .7f).At(-.35f, 1.05f, .38f).Tube(ModelKit.Path(40, t => (.64f - .56f * t) * new Vector3(MathF.Cos(t * 12), MathF.Sin(t * 12), 0)), .10f, 8);
        kit.Paint(Palette.Butter, .6f).At(1.0f, 1.25f, .08f).Ball(.52f, 7);
        kit.Feelers(Palette.Tangerine, 1.0f, 1.25f, .08f, .52f).Face(1.0f, 1.25f, .08f, .52f);
    });
}
