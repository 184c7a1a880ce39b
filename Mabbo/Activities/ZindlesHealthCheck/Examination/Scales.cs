/*
 * Builds the scales from a foot with its plate, a dial and a needle. The needle hangs under a
 * turning spot that is handed to the ScalesAttachPoint on the plate, and that point turns it by
 * the weight standing there. The dial is laid out to match: its colours run from angle 0 to a half
 * circle, just as the needle does from empty to full.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>The scales: a soft plate on a spring, and a rainbow over which the needle runs.</summary>
internal static class Scales
{
    private const float plate = .8f, dial = .78f;

    private static readonly Model foot = new("Scales", kit =>
    {
        kit.Paint(Palette.Coral).At(0, .2f, 0).Box(2.2f, .4f, 1.9f, .17f, 4);
        kit.Paint(Palette.Silver, .8f).At(0, 0, 0);
        // Three rings at .44, .52 and .60 make the spring between the foot, which ends at .4, and
        // the plate, which begins at .62.
        for (int i = 0; i < 3; i++) kit.Tube(ModelKit.Ring(.42f, .42f, .44f + i * .08f, 20), .05f, 6);
        // Centred half its thickness below, so that the upper side lies at the height of the
        // attach point.
        kit.Paint(Palette.White).At(0, plate - .09f, 0).Box(2.0f, .18f, 1.5f, .085f, 3);
        kit.Paint(Palette.Teal, .3f).At(0, plate - .005f, 0).Box(1.6f, .04f, 1.1f, .015f, 1);
    });

    private static readonly Model rainbow = new("Dial", kit =>
    {
        kit.Paint(Palette.White).At(0, 0, 0).Extrude(Half(dial + .12f), .16f, .07f, 3);
        uint[] colours = [Palette.Sky, Palette.Teal, Palette.Sunflower, Palette.Tangerine, Palette.Berry];
        for (int i = 0; i < colours.Length; i++)
        {
            // Each colour has 36 degrees, less 6 percent at either end: the first runs from about
            // 2 to 34, which leaves a white gap of some 4 degrees to the next.
            float from = MathF.PI * (i + .06f) / colours.Length, to = MathF.PI * (i + .94f) / colours.Length;
            // Out along the outer arc and back along the inner one, hence the swapped angles: the
            // outline must not cross itself.
            kit.Paint(colours[i]).At(0, 0, .09f).Extrude([.. Arc(dial * .94f, from, to), .. Arc(dial * .60f, to, from)], .07f, .02f, 1);
        }
    });

    private static readonly Model needle = new("Needle", kit => kit
        .Paint(Palette.Navy).At(0, 0, 0).Extrude(Outline.Fillet([new(-.07f, -.1f), new(.07f, -.1f), new(.02f, dial * .9f), new(-.02f, dial * .9f)], .02f, 2, closed: true), .06f, .02f, 1)
        .Paint(Palette.Sunflower).At(0, 0, .03f).Ball(.13f, .13f, .07f, 4));

    public static readonly Template<RockingThing> Template = new("Scales", (scales, parts) =>
    {
        parts.Add(foot);
        (scales.tapSound, scales.lean) = (SFX.zuk_scales_ontap, 3);
        parts.TouchBox(new(0, .45f, .2f), new(2.3f, .95f, 2.4f));

        var face = parts.Spot("Dial", new(0, .08f, 1.05f));
        face.LocalEulerAngles = new(-24, 0, 0);
        parts.Add(rainbow, under: face);
        // ScalesAttachPoint overwrites all the angles of this spot, so the needle's own quarter
        // turn has to live in the child below it. At a weight of .5 the spot turns by 90 and the
        // needle stands upright over the middle colour.
        var turning = parts.Spot("Turns", new(0, .06f, .16f), under: face);
        // At rest it points to the left of whoever looks at it.
        parts.Add(needle, under: turning).LocalEulerAngles = new(0, 0, -90);

        var point = parts.Add<ScalesAttachPoint>("Plate", new(0, plate, 0));
        point.needleTransform = turning;
        point.tapPlayObject = parts.With<LetsTakeALookTapPlayObject>();
        parts.With<SinglePlaceSeekTapAction>(way => (way.stoppingDistance, way.shouldReleaseCurrentProps) = (1.8f, false));
        parts.With<ScalesTapInteraction>(interaction => interaction.attachPoint = point);
    });

    /// <summary>
    /// A half disc with a strip .16 deep below the pivot, which gives the needle's hub a ground.
    /// </summary>
    private static Vector2[] Half(float radius) =>
        Outline.Fillet([.. Arc(radius, 0, MathF.PI), new(-radius, -.16f), new(radius, -.16f)], .05f, 2, closed: true);
    /// <summary>
    /// Thirteen points, with both ends included since i / 12 runs from 0 to 1. When from is larger
    /// than to, they come in reverse order.
    /// </summary>
    private static IEnumerable<Vector2> Arc(float radius, float from, float to) =>
        Enumerable.Range(0, 13).Select(i => radius * Outline.Angle(Motion.Lerp(from, to, i / 12f)));
}
