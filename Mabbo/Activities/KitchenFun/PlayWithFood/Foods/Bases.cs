/*
 * Models the broad flat foods that serve as a base for a face, each as a recipe of shapes for a
 * ModelKit. A recipe begins with a wide shape near z 0 and lays smaller ones over it at growing z,
 * so that a rim of each layer stays in sight. Toast and BeansOnToast share the outline and the two
 * layers of Slice and add their own topping. Scattered parts are placed by formula from their
 * index, not by chance, so a model looks the same each time.
 */
namespace Mabbo.KitchenFun;

// What a whole face finds room on.
public static partial class FlatFoods
{
    public static readonly Model Pizza = new("A pizza", kit =>
    {
        // Radii of 2.05, 1.78 and 1.62 leave .27 of crust and then .16 of sauce showing around the
        // cheese.
        kit.Paint(crust, .4f).At(0, 0, 0).Extrude(Outline.Blob(2.05f, 2.05f, .012f, 60), .42f, .2f, 5);
        kit.Paint(0xE8503A, .6f).At(0, 0, .14f).Extrude(Outline.Blob(1.78f, 1.78f, .018f, 60, seed: 2), .22f, .08f, 3);
        kit.Paint(0xFFD873, .5f).At(0, 0, .20f).Extrude(Outline.Blob(1.62f, 1.62f, .035f, 70, seed: 1), .22f, .09f, 4);
        foreach (var (x, y, size) in new[] { (-.9f, .7f, .34f), (.95f, .5f, .28f), (-.3f, -1.05f, .36f), (.8f, -.75f, .24f), (.1f, 1.15f, .22f) }) kit.Paint(0xFFE9A6, .5f).At(x, y, .30f).Ball(size, size * .8f, .045f, 5);
        foreach (var (x, y, roll) in new[] { (-1.28f, -.35f, 30f), (1.3f, -.1f, -50f), (.42f, -1.34f, 10f) }) kit.Paint(Palette.Leaf, .4f).At(x, y, .33f, roll: roll).Ball(.20f, .10f, .04f, 4);
    });

    /// <summary>
    /// The corners mirror each other left and right around x 0: 1.96 wide at the foot, 2.44 at the
    /// shoulders, with a dip to 1.1 between two humps of 1.2.
    /// </summary>
    private static readonly Vector2[] slice =
        Outline.Fillet([new(-.98f, -1.1f), new(.98f, -1.1f), new(.98f, .28f), new(1.22f, .52f), new(1.16f, 1.02f), new(.6f, 1.2f), new(0, 1.1f),
            new(-.6f, 1.2f), new(-1.16f, 1.02f), new(-1.22f, .52f), new(-.98f, .28f)], .22f, 5, closed: true);

    /// <summary>
    /// Returns the kit so that a caller can go on painting in the same chain, as BeansOnToast does.
    /// </summary>
    private static ModelKit Slice(this ModelKit kit, uint crumb)
    {
        kit.Paint(crust, .35f).At(0, 0, 0).Extrude(slice, .36f, .12f, 4);
        // Shrinking towards the origin works as a border because the outline lies around it: the
        // side goes from .98 to .85 and the foot from -1.1 to -.96.
        return kit.Paint(crumb, .2f).At(0, 0, .1f).Extrude([.. slice.Select(p => p * .87f)], .24f, .06f, 3);
    }

    public static readonly Model Toast = new("Toast", kit =>
    {
        kit.Slice(bread);
        foreach (var (x, y) in new[] { (-.5f, .55f), (.55f, .7f), (.1f, -.1f), (-.6f, -.55f), (.62f, -.6f), (.35f, .25f) }) kit.Paint(0xF2CE92, .2f).At(x, y, .215f).Ball(.09f, .06f, .02f, 3);
    });

    public static readonly Model BeansOnToast = new("Beans on toast", kit =>
    {
        kit.Slice(bread).Paint(0xE9683A, .8f).At(0, -.05f, .2f).Extrude(Outline.Blob(.84f, .74f, .06f, 50, seed: 3), .18f, .08f, 4);
        for (int i = 0; i < 17; i++)
        {
            // Steps of 2.4 radians, about 137 degrees, keep beans from lining up in rows, and the
            // square root spreads them evenly over the area instead of crowding the middle. The
            // distance grows from .11 for the first to .65 for the last. The 17 under the root
            // must match the loop's count.
            var at = Outline.Angle(i * 2.4f) * .66f * MathF.Sqrt((i + .5f) / 17);
            // Height .9 and the shift of -.05 follow the sauce below. Odd beans lie .03 higher, so
            // neighbours overlap instead of merging. The u makes the choice a uint; two plain
            // literals would give an int, which C# does not turn into a uint by itself here.
            kit.Paint(i % 3 == 0 ? 0xF59A52 : 0xEE8340u, .8f).At(at.X, at.Y * .9f - .05f, .32f + .03f * (i % 2), roll: i * 67).Ball(.15f, .10f, .09f, 4);
        }
    });

    public static readonly Model Pancake = new("A pancake", kit => kit
        .Paint(0xF6CF86, .4f).At(0, 0, 0).Extrude(Outline.Blob(1.75f, 1.7f, .012f, 60, seed: 4), .40f, .19f, 5)
        .Paint(0xE2A04F, .45f).At(0, 0, .1f).Extrude(Outline.Blob(1.52f, 1.48f, .016f, 60, seed: 4), .24f, .05f, 3)
        .Paint(0xEDB466, .4f).At(-.35f, .3f, .215f).Ball(.62f, .5f, .02f, 5));

    /// <summary>A big soft leaf.</summary>
    public static readonly Model Lettuce = new("Lettuce", kit =>
    {
        // The edge ripples by 5.5 percent either way. Waves must be a whole number, or the rim
        // would not meet itself after a full turn; turn shifts the ripples so those of stacked
        // layers differ.
        Vector2[] Rim(float size, int waves, float turn) =>
            Outline.Around(140, a => size * (1 + .055f * MathF.Sin(a * waves + turn)) * Outline.Angle(a) * new Vector2(1.35f, 1.6f));
        kit.Paint(0x66B93F, .5f).At(0, 0, 0).Extrude(Rim(1, 15, 0), .20f, .09f, 4).Paint(0x86D054, .5f).At(0, -.06f, .10f).Extrude(Rim(.84f, 13, 1), .16f, .07f, 4).Paint(0xA9E074, .5f).At(0, -.12f, .18f).Extrude(Rim(.60f, 11, 2), .12f, .05f, 3);
        // The rib thins from .17 at the stalk to .06 at the tip.
        kit.Paint(0xE4F6C2, .5f).At(0, 0, 0).Tube([new(0, -1.66f, .10f), new(0, -.7f, .24f), new(.04f, .95f, .20f)], t => .17f - .11f * t, 10);
        // Three veins on either side, rising outwards from the rib; they set no paint of their own
        // and so keep its colour.
        foreach (int side in new[] { -1, 1 })
            foreach (float y in new[] { -.75f, -.2f, .35f }) kit.Tube(ModelKit.Curve(new(0, y, .24f), new(side * .4f, y + .14f, .25f), new(side * .72f, y + .5f, .20f)), .045f, 7);
    });

    public static readonly Model Pasta = new("Spaghetti", kit =>
    {
        // Between them one sees warm sauce.
        kit.Paint(0xF8A94C, .5f, .4f).At(0, 0, .02f).Extrude(Outline.Blob(1.3f, 1.12f, .03f, 50), .16f, .07f, 3);
        // Loops that wander about the heap.
        for (int i = 0; i < 15; i++)
        {
            // Later loops are smaller and stray farther from the middle: the size falls from 1.18
            // to .45 while the wander grows from .20 to .37, which makes a heap.
            float size = 1.18f - .052f * i, wander = .20f + .012f * i;
            var middle = Outline.Angle(i * 2.4f) * wander;
            kit.Paint(i % 3 == 0 ? 0xFFDE85 : i % 3 == 1 ? 0xFFD06A : 0xFBE7A6u, .6f, .3f).At(0, 0, 0).Tube(ModelKit.Path(44, t =>
            {
                var way = Outline.Angle(t * MathF.Tau);
                // Each loop lies .045 above the last and sways up and down three times; a whole
                // number of sways lets its end meet its start.
                return new(middle.X + size * way.X, middle.Y + size * .86f * way.Y, .045f * i + .06f * MathF.Sin(t * MathF.Tau * 3 + i));
            }), .085f, 8);
        }
        // The top loop's middle line reaches at most .63 + .06 = .69, so these sit just above it.
        // With more loops they must rise too, by .045 for each.
        foreach (var (x, y, z) in new[] { (-.2f, .1f, .78f), (.22f, -.08f, .80f), (.05f, .32f, .76f) }) kit.Paint(0xE8503A, .8f).At(x, y, z).Ball(.26f, .22f, .12f, 5);
        kit.Paint(Palette.Leaf, .4f).At(.1f, .12f, .93f, roll: 25).Ball(.22f, .11f, .04f, 4).At(-.14f, .2f, .93f, roll: 120).Ball(.16f, .09f, .04f, 4);
    });
}
