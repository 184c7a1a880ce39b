/*
 * Models a helicopter's hull and rotor and offers a template for it with a pilot of the caller's
 * choice. With hands both models to the inherited Furnish, together with the places of seat and
 * hub; how it flies comes from the base class. Those places are measured on the hull, so they have
 * to follow when its shape changes.
 */
namespace Mabbo.Incidentals;

/// <summary>A round helicopter with a large window.</summary>
public class ScreenCrosserHelicopter : AbstractAircraftCrosser
{
    private static readonly Model hull = new("Helicopter", kit =>
    {
        // A tub in which the pilot sits, a roof on four posts, and the tail.
        kit.Paint(Palette.Teal).At(0, -.15f, 0).Lathe(30, new(0, 0), new(.7f, .04f), new(1.08f, .3f), new(1.2f, .75f), new(1.16f, .95f), new(1.06f, .95f), new(1.05f, .7f), new(.6f, .4f), new(0, .36f));
        // Covers the rim of the tub, whose top edge lies at -.15 + .95 = .80 between the radii
        // 1.06 and 1.16.
        kit.Paint(Palette.Sunflower).At(0, .82f, 0).Tube(ModelKit.Ring(1.13f, 1.13f, 0, 30), .11f, 9, 0);
        foreach (int side in new[] { -1, 1 })
        {
            // Both posts of a side end at height 2.55, the middle of the roof.
            kit.Paint(Palette.White).At(0, 0, 0).Tube([new(side * .98f, .8f, -.5f), new(side * .92f, 1.8f, -.52f), new(side * .5f, 2.55f, -.2f)], .075f, 8)
                .Tube([new(side * .92f, .8f, .62f), new(side * .88f, 1.8f, .6f), new(side * .5f, 2.55f, .25f)], .075f, 8);
            kit.Paint(Palette.Coral).At(0, 0, 0).Tube([new(side * .8f, -.62f, -1.2f), new(side * .8f, -.66f, .9f), new(side * .8f, -.45f, 1.3f)], .09f, 8)
                .Tube([new(side * .5f, -.02f, -.5f), new(side * .8f, -.62f, -.5f)], .07f, 7).Tube([new(side * .5f, -.02f, .5f), new(side * .8f, -.62f, .5f)], .07f, 7);
        }
        kit.Paint(Palette.Teal).At(0, 2.55f, 0).Ball(.95f, .26f, .95f, 6).Paint(Palette.Sunflower).At(0, 2.85f, .1f).Drum(.12f, .4f, .05f, 12);
        kit.Paint(Palette.Teal).At(0, 0, 0).Tube([new(0, .55f, -1), new(0, .72f, -2), new(0, 1.05f, -3)], t => .34f - .18f * t, 12);
        kit.Paint(Palette.Coral).At(0, 1.35f, -3).Box(.16f, .95f, .55f, .07f, 2).Paint(Palette.Sunflower).At(.16f, 1.1f, -3, yaw: 90).Extrude(Outline.Petals(4, .12f, .42f), .06f, .025f);
    });

    private static readonly Model rotor = new("Rotor", kit =>
    {
        // Blades at 0, 120 and 240 degrees, each moved outwards so that it turns about the hub and
        // not about its own middle.
        for (int i = 0; i < 3; i++) kit.Paint(i == 0 ? Palette.Coral : Palette.White).At(0, 0, 0, roll: i * 120).Extrude(Outline.RoundRect(1.9f, .3f, .14f).Moved(1.05f, 0), .08f, .03f);
        kit.Paint(Palette.Sunflower).At(0, 0, 0).Ball(.26f, .26f, .16f, 4);
    });

    /// <summary>
    /// The rotor is drawn upright in the xy plane; the pitch of -90 lays it flat above the mast.
    /// </summary>
    public static Template<ScreenCrosserHelicopter> With(Figure pilot) => new("Helicopter", (helicopter, parts) =>
        Furnish(helicopter, parts, hull, pilot, seat: new(0, .25f, .35f), rotor, hub: new(0, 3.02f, .1f), pitch: -90));
}
