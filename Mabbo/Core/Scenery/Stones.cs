/*
 * Builds outdoor props from boxes and turned profiles, mostly with their foot at height 0. The
 * methods do not depend on each other. Each hands its measures and colours to Model.Shared next to
 * the builder that reads them.
 */
namespace Mabbo;

/// <summary>Rocks, logs and other things that lie about outdoors.</summary>
public static class Stones
{
    /// <summary>
    /// The middle lies at .25 of the size but half the height is .525, so the rock is partly sunk:
    /// size .6 reaches from about -.17 to .47. The turn follows the size, so that different rocks
    /// do not lie parallel.
    /// </summary>
    public static Model Rock(float size = .6f, uint colour = Palette.Stone) => Model.Shared("Rock", (size, colour), kit => kit
        .Paint(colour, .3f).At(0, size * .25f, 0, yaw: size * 170).Box(size * 1.5f, size * 1.05f, size * 1.2f, size * .5f, 4));

    /// <summary>A flat round tile to step on.</summary>
    public static Model Step(float radius = .78f, uint colour = Palette.Sand) => Model.Shared("Step", (radius, colour), kit => kit
        .Paint(colour).At(0, 0, 0).Cylinder(radius, .26f, .09f, 28, 3));

    /// <summary>A log along x with light ends.</summary>
    public static Model Log(float length = 3, float radius = .42f) => Model.Shared("Log", (length, radius), kit =>
    {
        int sides = radius > .3f ? 14 : 10;
        // The lathe turns about y, so the log is built upright, then laid along x, centred, and
        // raised by its radius to rest on the ground.
        kit.Group(ModelKit.PlaceOf(new(-length / 2, radius, 0), roll: -90), () =>
        {
            // The profile stops at half the radius; the end discs cover the openings.
            kit.Paint(Palette.Bark, .3f).At(0, 0, 0)
                .Lathe(sides, Outline.Fillet([new(radius / 2, 0), new(radius, 0), new(radius, length), new(radius / 2, length)], radius * .2f, 2, closed: false));
            kit.Paint(Palette.Sand, .3f);
            // Each disc starts .02 inside and is .05 thick, so .03 stands out; the near one is
            // flipped to face outwards.
            foreach (bool far in new[] { false, true })
                kit.At(0, far ? length - .02f : .02f, 0, pitch: far ? 0 : 180).Lathe(sides, new(radius * .82f, 0), new(radius * .74f, .04f), new(0, .05f));
        });
    });

    /// <summary>A stump to sit on, with rings.</summary>
    public static Model Stump(float height = .9f, float radius = .7f) => Model.Shared("Stump", (height, radius), kit => kit
        .Paint(Palette.Bark, .3f).At(0, 0, 0).Lathe(16, [new(radius * 1.25f, 0), new(radius, height * .3f), .. Outline.Fillet([new(radius, height * .3f), new(radius, height), new(0, height)], .1f, 2, closed: false)[1..]])
        .Paint(Palette.Sand, .3f).At(0, height - .01f, 0).Cylinder(radius * .8f, .05f, .03f, 20)
        .Paint(Palette.Wood, .3f).At(0, height + .03f, 0).Cylinder(radius * .45f, .03f, .02f, 16));
}
