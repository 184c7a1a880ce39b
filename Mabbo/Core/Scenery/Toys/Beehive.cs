/*
 * Stacks four flattened balls in alternating colours into a hive below the origin, with a cord
 * above.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>Hangs from its top.</summary>
    public static readonly Model Beehive = new("Beehive", kit =>
    {
        for (int i = 0; i < 4; i++)
        {
            float radius = .34f + .16f * MathF.Sin(.5f + i * .75f);
            kit.Paint(i % 2 == 0 ? Palette.Sunflower : 0xF2A92E, .35f).At(0, -.25f - i * .27f, 0).Ball(radius, .19f, radius, 3);
        }
        // At z = .42 the entrance pokes just out of the third layer, whose radius is .49.
        kit.Paint(Palette.Cocoa).At(0, -.82f, .42f).Ball(.13f, .13f, .08f, 3).Paint(Palette.Bark).At(0, 0, 0).Tube([new(0, -.1f, 0), new(0, .35f, 0)], .05f, 6);
    });
}
