/*
 * Builds a boat with its bow at -x, then turns it by 90 degrees so that it sails along +z. The jib
 * is derived from the sail, and the hull and its white band share one outline.
 */
namespace Mabbo;

public static partial class Toys
{
    /// <summary>A coral boat with a sunflower sail. It sails along +z; its deck is 1.3 above the water.</summary>
    public static readonly Model SailingBoat = new("Sailing boat", kit => kit.Group(0, 0, 0, 90, () =>
    {
        Vector2[] deck = Outline.Fillet([new(2.3f, -.85f), new(2.3f, .85f), new(-1.3f, .95f), new(-2.75f, 0), new(-1.3f, -.95f)], .55f, 6, closed: true);
        kit.Paint(Palette.Coral).At(0, 0, 0).Slab(deck, 1.25f, .3f, 4);
        // Scaled up slightly so that the band stands out from the hull.
        kit.Paint(Palette.White).At(Matrix4x4.CreateScale(1.04f, 1, 1.06f) * Matrix4x4.CreateTranslation(0, 1.12f, 0)).Slab(deck, .32f, .14f, 3);
        kit.Paint(Palette.White).At(-.35f, 1.3f, -.65f).Cylinder(.1f, 3.6f, .05f, 14);
        Vector2[] sail = Outline.Fillet([new(-.18f, 0), new(-2.25f, .15f), new(-.18f, 2.75f)], .16f, 4, closed: true);
        kit.Paint(Palette.Sunflower).At(-.35f, 2, -.65f).Extrude(sail, .22f, .1f, 3);
        // Negating x mirrors the sail to the mast's other side but also reverses the order of its
        // corners; Reverse restores it.
        Vector2[] jib = [.. sail.Select(p => new Vector2(-p.X * .62f, p.Y * .8f)).Reverse()];
        kit.Paint(Palette.White).At(-.35f, 2.05f, -.65f).Extrude(jib, .22f, .1f, 3);
        kit.Group(-1.1f, 2.9f, -.5f, 0, () => kit.Blossom(Palette.Berry, .2f));
        kit.Paint(Palette.Berry).At(-.78f, 5, -.65f).Extrude(Outline.Fillet([new(.4f, -.25f), new(.4f, .25f), new(-.5f, 0)], .08f, 3, closed: true), .14f, .05f);
        // Repeating the first point closes the tube into a ring.
        kit.Paint(Palette.White).At(0, 0, 0).Tube([.. Outline.Circle(.36f, 32).Append(new(.36f, 0)).Select(p => new Vector3(p.X, .72f + p.Y, 1))], .13f, 10, 0);
    }));
}
