/*
 * Models toys for the shadow game and gathers them in All, each with its id, its sound and its
 * portrait. Of takes the portrait of a model through Snapshot.CutOut, and ShadowShape makes the
 * card, the toy and the shadow from that one picture. The shadow keeps only the picture's opacity,
 * so colours, faces and jewels show on the card but not on the cloth. Static fields are filled
 * from top to bottom: the models must stand above All, and All above Portraits, or they would be
 * read while still null.
 */
using Mabbo.SequenceGame;

namespace Mabbo.CampingAdventure;

/// <summary>The toys whose shadows are guessed. Each is known by its outline alone.</summary>
public static class ShadowShapes
{
    private static readonly Model butterfly = new("Shadow butterfly", kit =>
    {
        kit.Paint(Palette.Cocoa).At(0, 0, 0).Capsule(.13f, 1.5f, 5).At(0, .86f, 0).Ball(.2f, 5);
        // With side at -1 and 1, both the x and the roll change sign, so the left half mirrors the
        // right. An offset without side would push both halves the same way.
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Cocoa).At(0, 0, 0).Tube(ModelKit.Curve(new(side * .08f, .95f, 0), new(side * .14f, 1.35f, 0), new(side * .42f, 1.42f, 0)), .045f).At(side * .44f, 1.42f, 0).Ball(.09f, 3);
            kit.Paint(Palette.Lavender).At(side * .78f, .48f, 0, roll: side * 32).Extrude(Outline.Oval(.78f, .60f, 30), .18f, .08f);
            kit.Paint(Palette.Pink).At(side * .62f, -.52f, 0, roll: side * -38).Extrude(Outline.Oval(.58f, .44f, 30), .18f, .08f);
            // The spots are thinner than the wings, .14 against .18, and would vanish inside them.
            // The .06 along z brings them out in front.
            kit.Paint(Palette.Butter).At(side * .86f, .52f, .06f).Extrude(Outline.Circle(.24f, 24), .14f, .05f).At(side * .66f, -.54f, .06f).Extrude(Outline.Circle(.16f, 20), .14f, .05f);
        }
    });

    private static readonly Model flower = new("Shadow flower", kit =>
    {
        kit.Paint(Palette.Fern).At(0, 0, -.05f).Tube(ModelKit.Curve(new(0, -1.5f, 0), new(.12f, -.6f, 0), new(0, .2f, 0)), .09f);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Leaf).At(side * .42f, -.95f, 0, roll: side * 34).Extrude(Outline.Oval(.42f, .18f, 24), .14f, .06f);
        // Six petals stand 60 degrees apart on a ring of .58 around the middle. Neighbours are
        // then .58 apart too, less than twice their radius of .34, so they overlap. Inwards they
        // reach to .24, which the ball of .38 covers, so no hole is left in the shadow.
        for (int i = 0; i < 6; i++)
        {
            var petal = .58f * Outline.Angle(i * MathF.Tau / 6 + MathF.PI / 6);
            kit.Paint(Palette.Coral).At(petal.X, .55f + petal.Y, 0).Extrude(Outline.Circle(.34f, 24), .2f, .09f);
        }
        kit.Paint(Palette.Sunflower).At(0, .55f, .08f).Ball(.38f, .38f, .2f, 6);
    });

    private static readonly Model spider = new("Shadow spider", kit =>
    {
        kit.Paint(Palette.Navy).At(0, 0, 0).Ball(.66f, .6f, .5f, 8);
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < 4; i++)
            {
                // Each leg starts .36 lower than the one before: .62, .26, -.10, -.46. Knee and
                // foot are measured from it, so the first leg rises to 1.24 and comes down to .28,
                // and the last goes from .16 to -.80. The feet also draw in by .08 each time.
                float high = .62f - i * .36f;
                kit.Paint(Palette.Navy).At(0, 0, 0).Tube(ModelKit.Curve(new(side * .45f, high * .5f, 0), new(side * 1.05f, high + .62f, 0), new(side * (1.42f - .08f * i), high - .34f, 0), 10), .075f, 8)
                    .Paint(Palette.Coral).At(side * (1.42f - .08f * i), high - .36f, 0).Ball(.12f, 4);
            }
        kit.AddFace(.46f, size: 1.5f);
    });

    /// <summary>
    /// HeartOutline leaves out points 13 to 15, and Fillet then rounds the short edge that remains
    /// at the bottom.
    /// </summary>
    private static readonly Model heart = new("Shadow heart", kit => kit.Paint(Palette.Coral, .7f).At(0, 0, 0).Extrude(Outline.Fillet(HeartOutline(1.1f), .1f, 2, closed: true), .4f, .09f, 3).AddFace(.19f, size: 1.6f));

    private static readonly Model bat = new("Shadow bat", kit =>
    {
        // One wing only, on the side of positive x, with its corners listed clockwise. The notches
        // along its lower edge are what tells a bat from a bird in the shadow.
        Vector2[] wing = Outline.Fillet([new(.2f, .25f), new(.7f, .62f), new(1.7f, .55f), new(1.55f, -.25f), new(1.2f, -.02f), new(1.0f, -.42f),
            new(.66f, -.12f), new(.3f, -.42f)], .1f, 4, closed: true);
        // Both wings reach Extrude anticlockwise, like the crown's points. Mirroring x turns the
        // direction round by itself, so only the wing that isn't mirrored is reversed. Reversing
        // both or neither would give the two wings opposite directions.
        kit.Paint(Palette.Berry).At(0, 0, -.05f).Extrude([.. wing.Reverse()], .16f, .06f).Extrude([.. wing.Select(p => p with { X = -p.X })], .16f, .06f);
        kit.Paint(Palette.Lavender).At(0, 0, 0).Ball(.52f, .56f, .4f, 7);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Lavender).At(side * .28f, .52f, 0, roll: side * -14).Lathe(14, new(.2f, -.1f), new(.14f, .16f), new(.03f, .4f), new(0, .41f));
        kit.AddFace(.37f, size: 1.35f);
    });

    private static readonly Model crown = new("Shadow crown", kit =>
    {
        // Anticlockwise from the lower left: the base, then three peaks at x 1.2, 0 and -1.2 with
        // two dips at .58 and -.58 between them.
        Vector2[] points = [new(-.95f, -.7f), new(.95f, -.7f), new(1.2f, .55f), new(.58f, .02f), new(0, .8f), new(-.58f, .02f), new(-1.2f, .55f)];
        kit.Paint(Palette.Sunflower, .8f).At(0, 0, 0).Extrude(Outline.Fillet(points, .07f, 3, closed: true), .36f, .1f);
        // The balls overlap the peaks, so that they don't float in the shadow: the middle one has
        // its centre at .92 and a radius of .2, and reaches down to .72, below the peak at .8.
        kit.Paint(Palette.Berry, .7f).At(-1.2f, .66f, 0).Ball(.17f, 4).At(1.2f, .66f, 0).Ball(.17f, 4).Paint(Palette.Teal, .7f).At(0, .92f, 0).Ball(.2f, 4);
        foreach (int x in new[] { -1, 0, 1 }) kit.Paint(x == 0 ? Palette.Berry : Palette.Teal, .7f).At(x * .55f, -.36f, .17f).Ball(.14f, .14f, .08f, 4);
    });

    private static readonly Model teapot = new("Shadow teapot", kit =>
    {
        kit.Paint(Palette.Teal, .6f).At(0, 0, 0).Ball(.92f, .78f, .8f, 9).At(0, -.74f, 0).Drum(.5f, .16f, .06f, 28);
        // The spout narrows from .26 at the pot to .14 at its mouth, as t runs from 0 to 1.
        kit.At(0, 0, 0).Tube(ModelKit.Curve(new(.7f, -.25f, 0), new(1.25f, -.2f, 0), new(1.5f, .62f, 0), 10), t => .26f - .12f * t, 14);
        // Half a loop to the left: x goes from -.82 out to -1.44 at t = .5 and back, while y falls
        // from .46 to -.46. The pot ends at -.92, so light falls through the handle in the shadow.
        kit.Tube(ModelKit.Path(16, t => new(-.82f - .62f * MathF.Sin(t * MathF.PI), .46f - .92f * t, 0)), .1f, 10);
        kit.Paint(Palette.White, .6f).At(0, .68f, 0).Ball(.46f, .18f, .44f, 6).Paint(Palette.Coral, .7f).At(0, .94f, 0).Ball(.16f, 5);
        kit.Paint(Palette.White, .5f).At(0, -.02f, .76f).Extrude(HeartOutline(.26f), .1f, .02f);
    });

    private static readonly Model cupcake = new("Shadow cupcake", kit =>
    {
        // The profile starts and ends at x 0, on the axis, which closes the cup at the bottom and
        // the top though the outline itself is open.
        kit.Paint(Palette.Sky, .4f).At(0, -.95f, 0).Lathe(40, Outline.Fillet([new(0, 0), new(.58f, 0), new(.82f, .9f), new(0, .9f)], .06f, 2, closed: false));
        kit.Paint(Palette.Pink, .6f).At(0, .05f, 0).Ball(.98f, .34f, .9f, 7).At(0, .42f, 0).Ball(.72f, .32f, .66f, 7).At(0, .76f, 0).Ball(.42f, .3f, .4f, 6);
        kit.Paint(Palette.Coral, .8f).At(0, 1.16f, 0).Ball(.22f, 5);
        foreach (var (x, y, z, colour) in new[] { (-.55f, .16f, .74f, Palette.Sunflower), (.1f, .12f, .9f, Palette.Teal), (.62f, .2f, .66f, Palette.White),
            (-.2f, .52f, .62f, Palette.Lavender), (.34f, .56f, .54f, Palette.Sunflower) })
            kit.Paint(colour).At(x, y, z, roll: x * 90).Capsule(.05f, .24f, 3);
    });

    /// <summary>Without its sharp tip, around which a round rim would cross itself.</summary>
    private static Vector2[] HeartOutline(float size) => [.. Outline.Heart(size).Where((_, i) => i is < 13 or > 15)];

    /// <summary>
    /// Each id and each name may appear only once: the provider tells shapes apart by id, and the
    /// name is part of the portrait's key. The duck and the dinosaur are turned to 100 degrees,
    /// almost side on, where the others keep Of's 180. At least three shapes are needed to fill a
    /// riddle's three options.
    /// </summary>
    public static readonly ShadowShape[] All =
    [
        Of(SequenceItemID.A, "butterfly", SFX.cmp_shadowpuppet_butterfly, butterfly),
        Of(SequenceItemID.B, "duck", SFX.cmp_shadowpuppet_duck, Toys.Duck(), yaw: 100),
        Of(SequenceItemID.C, "flower", SFX.cmp_shadowpuppet_flower, flower),
        Of(SequenceItemID.D, "spider", SFX.cmp_shadowpuppet_spider, spider),
        Of(SequenceItemID.E, "star", SFX.cmp_shadowpuppet_star, Toys.Star()),
        Of(SequenceItemID.F, "heart", SFX.cmp_shadowpuppet_heart, heart),
        Of(SequenceItemID.G, "bat", SFX.cmp_shadowpuppet_bat, bat),
        Of(SequenceItemID.H, "crown", SFX.cmp_shadowpuppet_crown, crown),
        Of(SequenceItemID.I, "dinosaur", SFX.cmp_shadowpuppet_dinosaur, Toys.Dinosaur(), yaw: 100),
        Of(SequenceItemID.J, "teapot", SFX.cmp_shadowpuppet_teapot, teapot),
        Of(SequenceItemID.K, "cupcake", SFX.cmp_shadowpuppet_cupcake, cupcake),
    ];

    internal static readonly Snapshot[] Portraits = [.. All.Select(shape => shape.Portrait)];

    private static ShadowShape Of(SequenceItemID id, string name, string sound, Model toy, float yaw = 180) =>
        new(id, name, sound, Snapshot.CutOut($"CampingAdventure/shadow-{name}", toy, size: 384, yaw));
}
