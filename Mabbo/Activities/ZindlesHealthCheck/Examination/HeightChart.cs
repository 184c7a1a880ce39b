/*
 * Builds the height chart in code: a fixed giraffe with a scale on its front, and a pair of
 * ladybirds that slide before it. The template puts the giraffe on the chart itself but the
 * ladybirds under the marker, so whatever moves the marker moves both. One place for people and
 * one for things share this marker and the tap play object, and a group joins them for the tap and
 * drag strategies. The models give only the look; how far the marker travels comes from the Ground
 * and Top spots.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>A giraffe whose long neck is the height chart.</summary>
internal static class HeightChart
{
    /// <summary>
    /// The tenth mark, the Top spot and the neck are all reckoned from top, so the painted scale
    /// and the marker's travel change together.
    /// </summary>
    private const float top = 3.6f, width = 2.9f;

    private static readonly Model giraffe = new("Giraffe", kit =>
    {
        // The neck is 2.9 wide at the foot, 2.6 at height 3.95 and 1 at 4.35, so it goes on above
        // the last mark at 3.6.
        Vector2[] neck = Outline.Fillet([new(-width / 2, 0), new(width / 2, 0), new(width / 2 - .15f, top + .35f), new(.5f, top + .75f), new(-.5f, top + .75f),
            new(.15f - width / 2, top + .35f)], .3f, 5, closed: true);
        kit.Paint(Palette.Sunflower).At(0, 0, 0).Extrude(neck, .3f, .12f, 3);
        foreach (var (x, y, size) in new[] { (-1.05f, .5f, .26f), (-1.1f, 1.45f, .2f), (-1.0f, 2.5f, .25f), (-1.05f, 3.35f, .2f), (1.1f, .95f, .24f),
            (1.05f, 1.95f, .2f), (1.1f, 2.95f, .25f) })
            kit.Paint(Palette.Tangerine).At(x, y, .13f).Extrude(Outline.Blob(size, size * 1.15f, .08f, 16, x + y), .08f, .03f, 1);
        kit.Paint(Palette.White, .3f).At(0, top / 2 + .05f, .14f).Extrude(Outline.RoundRect(1.5f, top + .1f, .2f), .08f, .03f, 1);
        // Marks are .36 apart, from .36 to 3.6, even ones wide and odd ones narrow.
        for (int step = 1; step <= 10; step++)
            kit.Paint(step % 2 == 0 ? Palette.Berry : Palette.Sky).At(0, top * step / 10, .20f).Box(step % 2 == 0 ? 1.3f : .7f, .07f, .04f, .015f, 1);

        kit.Group(Matrix4x4.CreateTranslation(0, top + 1.15f, .2f), () =>
        {
            kit.Paint(Palette.Sunflower).At(0, .1f, 0).Ball(.74f, .66f, .42f, 6);
            foreach (int side in new[] { -1, 1 })
            {
                kit.At(side * .82f, .35f, -.05f, roll: side * -70).Ball(.17f, .36f, .1f, 4).Paint(Palette.Tangerine).At(side * .27f, .72f, 0).Capsule(.07f, .55f, 3).At(side * .27f, 1.02f, 0).Ball(.14f, 4);
                kit.Paint(Palette.Cocoa, .8f).At(side * .34f, .22f, .37f).Ball(.1f, .14f, .07f, 4).Paint(Palette.White, .5f, glow: .6f).At(side * .34f + .03f, .28f, .43f).Ball(.035f, .035f, .02f, 2);
                // The eye leaves the kit on white, and the ear of the next side sets no paint of
                // its own.
                kit.Paint(Palette.Sunflower);
            }
            kit.Paint(Palette.Cream).At(0, -.26f, .3f).Ball(.56f, .36f, .32f, 5);
            foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Chestnut).At(side * .17f, -.14f, .60f).Ball(.05f, .06f, .03f, 2);
            kit.At(0, 0, 0).Tube(ModelKit.Path(10, t =>
            {
                float x = .56f * (t - .5f), y = -.06f - .10f * MathF.Sin(t * MathF.PI);
                // The radii of the muzzle are .56, .36 and .32, and .3136 and .1296 are the first
                // two squared. Solving its ellipsoid for z lays the mouth .01 before its surface:
                // in the middle x is 0 and y is -.16, which gives about .60. Change the muzzle and
                // these numbers must follow.
                return new(x, -.26f + y, .31f + .32f * MathF.Sqrt(1 - x * x / .3136f - y * y / .1296f));
            }), .026f, 6, 2);
        });
    });

    /// <summary>A ladybird at each edge of the chart points to it. A bar between them would seem to run through whoever stands there.</summary>
    private static readonly Model slider = new("Marker", kit =>
    {
        Vector2[] pointer = Outline.Fillet([new(0, -.2f), new(.52f, 0), new(0, .2f)], .05f, 3, closed: true);
        foreach (int side in new[] { -1, 1 })
        {
            // The pointer is drawn with its tip to the right, so the right one is turned by 180
            // degrees and both point inwards.
            kit.Paint(Palette.Coral).At(side * (width / 2 + .05f), 0, 0, roll: side > 0 ? 180 : 0).Extrude(pointer, .14f, .05f, 2);
            kit.Paint(Palette.Coral, .8f).At(side * (width / 2 + .2f), .02f, .08f).Ball(.34f, .3f, .22f, 5);
            kit.Paint(Palette.Cocoa).At(side * (width / 2 + .2f), .27f, .10f).Ball(.17f, .13f, .14f, 4);
            foreach (int spot in new[] { -1, 1 }) kit.At(side * (width / 2 + .2f) + spot * .14f, -.02f, .27f).Ball(.06f, .06f, .03f, 2);
        }
    });

    public static readonly Template<StrategyTouchable> Template = new("Height chart", (touchable, parts) =>
    {
        parts.Add(giraffe);
        var marker = parts.Add<HeightChartMarker>("Marker", new(0, .32f, .34f));
        parts.Add(slider, under: marker);
        // The marker reckons in local heights from here to Top: 3.28 for people, so a fifth is
        // .656. Marker and limits therefore need the same parent.
        marker.lowerLimitTransform = parts.Spot("Ground", new(0, .32f, .34f));
        marker.upperLimitTransform = parts.Spot("Top", new(0, top, .34f));

        var tapPlay = parts.With<LetsTakeALookTapPlayObject>();
        var people = parts.Add<HeightChartAttachPoint>("Stands here", new(0, 0, 1.15f));
        (people.parentForAttachedItem, people.marker, people.heightChartTapPlay) = (parts.Spot("Back to the chart", new(0, 0, 1.15f)), marker, tapPlay);
        var things = parts.Add<HeightChartAlternateParentAttachPoint>("Lies here", new(0, 0, 1.15f));
        (things.alternateParent, things.marker, things.tapPlayObject) = (parts.Spot("Close to the marks", new(0, 0, .8f)), marker, tapPlay);
        parts.Spot("What is measured", new(0, 1.2f, 1.15f)).Add<StaysInSight>(measured => measured.half = 1.2f);
        marker.guestInSight = parts.Spot("Whoever is measured", new(0, 1.2f, 1.15f));
        // Wider, it would send the doctor from his place into whoever sits on the lounger.
        marker.guestInSight.Add<StaysInSight>(guest => (guest.half, guest.isNew) = (1.8f, true));
        // Off while nobody is there: the marker's Initialize switches it on, and Clear off again.
        marker.guestInSight.Active = false;
        // Whoever is held anywhere before the giraffe is meant to stand there.
        people.snapDistance = things.snapDistance = .24f;
        // The strategies ask the group who is attached, so they need not know which of the two
        // places is taken.
        var group = parts.With<AttachPointGroup>(points => points.attachPoints = [people, things]);

        parts.With<SinglePlaceSeekTapAction>(way => (way.stoppingDistance, way.shouldReleaseCurrentProps) = (1.05f, false));
        // SinglePlaceSeekTapAction looks up this interaction to learn its place, so both belong on
        // the same thing.
        parts.With<BaseAttachPointInteraction>(interaction => interaction.attachPoint = people);
        touchable.Answers(parts,
            tap: parts.With<HeightChartTappingStrategy>(tap => (tap.attachPointGroup, tap.marker) = (group, marker)),
            drag: parts.With<HeightChartDraggingStrategy>(drag => (drag.attachPointGroup, drag.marker) = (group, marker)));
        // Reaches from the ground to 5.4, and .5 beyond the neck on each side, where the ladybirds
        // stick out.
        parts.TouchBox(new(0, 2.7f, .1f), new(width + 1, 5.4f, .6f));
    });
}
