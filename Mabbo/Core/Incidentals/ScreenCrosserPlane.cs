/*
 * Models a plane's hull and propeller and offers a template for it with a pilot of the caller's
 * choice, put together by the inherited Furnish.
 */
namespace Mabbo.Incidentals;

/// <summary>A plump little plane with an open cockpit.</summary>
public class ScreenCrosserPlane : AbstractAircraftCrosser
{
    private static readonly Model hull = new("Plane", kit =>
    {
        // Narrows the tail only: at z = -2.15 the height shrinks to about .66 and the width to
        // .57, while everything from z = 0 forward stays as it is. Y is scaled about .75, so the
        // middle line stays straight.
        kit.Paint(Palette.Coral).At(0, .75f, 0).Deform(p => p with { Y = .75f + (p.Y - .75f) * (p.Z < 0 ? 1 + p.Z * .16f : 1), X = p.X * (p.Z < 0 ? 1 + p.Z * .2f : 1) }, () => kit.Ball(.95f, .85f, 2.15f, 7));
        kit.Paint(Palette.Cocoa, .3f).At(0, 1.42f, -.2f).Ball(.62f, .16f, .62f, 5).Paint(Palette.Sunflower).At(0, 1.46f, -.2f).Tube(ModelKit.Ring(.64f, .64f, 0, 24), .09f, 8, 0);
        kit.Paint(Palette.Sunflower).At(0, .45f, .55f).Box(6, .22f, 1.25f, .1f, 3);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.White).At(side * 2.1f, .58f, .55f).Slab(Outline.Star(.42f), .05f, .02f)
                .Paint(Palette.Teal).At(side * .72f, -.35f, .75f, roll: 90).Drum(.3f, .22f, .08f, 16);
        kit.Paint(Palette.Sunflower).At(0, .9f, -1.95f).Box(2.1f, .17f, .7f, .08f, 2).Paint(Palette.Teal).At(0, 1.38f, -2.02f).Box(.18f, 1.05f, .72f, .08f, 2);
        kit.Paint(Palette.White).At(0, .75f, 2.05f).Ball(.5f, .5f, .26f, 5);
    });

    private static readonly Model blades = new("Propeller", kit => kit
        .Paint(Palette.Wood).At(0, 0, 0).Extrude(Outline.Oval(1.15f, .17f, 22), .09f, .04f).Extrude(Outline.Oval(.17f, 1.15f, 22), .09f, .04f)
        .Paint(Palette.Sunflower).At(0, 0, .04f).Ball(.2f, .2f, .2f, 4));

    /// <summary>
    /// The blades are drawn facing along z, so they need no pitch. The hub at 2.32 lies just before
    /// the white nose, which ends at 2.05 + .26 = 2.31.
    /// </summary>
    public static Template<ScreenCrosserPlane> With(Figure pilot) => new("Plane", (plane, parts) =>
        Furnish(plane, parts, hull, pilot, seat: new(0, .55f, -.25f), blades, hub: new(0, .75f, 2.32f), pitch: 0));
}
