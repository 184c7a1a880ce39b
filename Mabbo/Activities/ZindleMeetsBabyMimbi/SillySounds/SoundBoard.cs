/*
 * Models the board in the scene's own coordinates and holds the measures by which the set, the
 * flower and the mirror find their places on it. Body lays the case, panels, feet and slots, then
 * adds the animals, and last the stem and the fork, which are drawn to fit where the flower and
 * the mirror stand. Knobs, bricks, flower and mirror are placed apart from this model, so both
 * sides have to keep to the same measures.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>
/// The toy board on which everything sits. It stands upright before the viewer, as large as a piano, and toy animals tell what the sliders do.
/// </summary>
public static class SoundBoard
{
    /// <summary>
    /// FRONT is the near face of the case, half its depth of .8 towards the viewer, who looks from
    /// negative z. SLOT_HEIGHT is the middle of a slot, not its lower end.
    /// </summary>
    public const float FRONT = -.4f, TOP = 5.85f, SLOT_HEIGHT = 3.15f, SLIDER_X = 4.25f;
    private const float width = 14.6f, bottom = .5f, middle = (TOP + bottom) / 2, height = TOP - bottom;

    public static readonly Model Body = new("Sound board", kit =>
    {
        kit.Paint(Palette.Sky, .7f).At(0, middle, 0).Box(width, height, .8f, .38f, 6);
        kit.Paint(Palette.White, .45f).At(0, middle, FRONT).Extrude(Outline.RoundRect(width - .5f, height - .5f, .45f, 6), .12f, .05f);
        // Lies behind the sequence bricks, whose three rows at 4.68, 3.2 and 1.72 have the same
        // middle.
        kit.Paint(0xD9DCFA, .4f).At(0, 3.2f, FRONT - .05f).Extrude(Outline.RoundRect(7.3f, 4.55f, .4f, 6), .08f, .03f);
        foreach (int side in new[] { -1, 1 })
        {
            // Reaches from the floor to .64 and so overlaps the case, which begins at .5.
            kit.Paint(Palette.Sunflower, .6f).At(side * 5, .32f, -.1f).Box(2.2f, .64f, 2, .3f, 5);
            // The slot runs .3 past the knob's reach at either end, from 1.6 to 4.7.
            kit.Paint(0xC9B6F2, .4f).At(side * SLIDER_X, SLOT_HEIGHT, FRONT - .05f).Extrude(Outline.RoundRect(.5f, 2 * SoundBoardSlider.REACH + .6f, .25f, 6), .08f, .03f);
            // Dots mark the knob's way from its lowest place to its highest: i = 0 lies at 1.9, 3
            // at 3.15 and 6 at 4.4, and they grow as they rise. Without the f in 3f the division
            // would drop its fraction and heap them on three spots.
            for (int i = 0; i < 7; i++) kit.Paint(Palette.Lavender, .6f).AsDetail().At(side * SLIDER_X, SLOT_HEIGHT + (i / 3f - 1) * SoundBoardSlider.REACH, FRONT - .09f).Ball(.05f + .016f * i, .05f + .016f * i, .04f, 3);
            kit.AsDetail(false);
        }
        // These sides must agree with the set, which puts the pitch slider at negative x and the
        // tempo slider at positive x.
        Relief(-1, up: true, kit => kit.Bird());
        Relief(-1, up: false, kit => kit.Bear());
        Relief(1, up: true, kit => kit.Rabbit());
        Relief(1, up: false, kit => kit.Snail());
        Stem(kit);
        Fork(kit);

        // Centres an animal 2.03 above or below the slot's middle, at 5.18 or 1.12. The animals
        // are modelled facing positive z, hence the half turn, which also swaps their left and
        // right.
        void Relief(int side, bool up, Action<ModelKit> build) =>
            kit.Group(ModelKit.PlaceOf(new(side * SLIDER_X, SLOT_HEIGHT + (up ? 1 : -1) * (SoundBoardSlider.REACH + .78f), FRONT - .1f), yaw: 180), () => build(kit));
    });

    /// <summary>The flower grows out of the board's lower edge.</summary>
    private static void Stem(ModelKit kit)
    {
        float x = SoundBoardFlower.Place.X;
        // The points are already the board's coordinates, so the tube itself sits at zero. Its
        // upper end, at 3, is covered by petals that hang down to 2.57.
        kit.Paint(Palette.Leaf, .6f).At(0, 0, 0).Tube(ModelKit.Curve(new(x + .2f, .95f, FRONT - .1f), new(x + .25f, 2, FRONT - .1f), new(x, 3, FRONT - .1f), 10), .11f, 10);
        foreach (int side in new[] { -1, 1 }) kit.Paint(side < 0 ? Palette.Fern : Palette.Leaf, .6f).At(x + .18f + side * .5f, 1.5f + side * .14f, FRONT - .12f, roll: side * 32).Ball(.5f, .2f, .1f, 5);
        kit.Paint(Palette.Leaf, .5f).At(x + .2f, .95f, FRONT - .08f).Ball(1.1f, .22f, .12f, 5);
    }

    /// <summary>Two arms hold the mirror by its pins.</summary>
    private static void Fork(ModelKit kit)
    {
        var (x, y, z) = (SoundBoardMirror.Place.X, SoundBoardMirror.Place.Y, SoundBoardMirror.Place.Z);
        kit.Paint(Palette.Coral, .7f);
        // Runs from one pin (t = 0) through the lowest point, 1.42 below the mirror's middle (t =
        // .5), to the other pin (t = 1). Being deeper than the mirror's rim, it lets the mirror
        // turn inside.
        Vector3[] arc = ModelKit.Path(24, t => new(x - SoundBoardMirror.PIN * MathF.Cos(t * MathF.PI), y - 1.42f * MathF.Sin(t * MathF.PI), z));
        kit.At(0, 0, 0).Tube(arc, .13f, 12);
        // Joins the arc to the board, going .15 beyond each so that no gap is left.
        kit.At(x, y - 1.42f, (z + FRONT) / 2).Box(.5f, .36f, FRONT - z + .3f, .16f, 3);
        kit.At(x, y - 1.42f, FRONT - .06f).Box(1.1f, .7f, .16f, .07f, 3);
    }

    // High and low, quick and slow.

    private static void Bird(this ModelKit kit)
    {
        kit.Paint(Palette.Sunflower, .6f).At(0, 0, 0).Ball(.33f, .32f, .16f, 6).At(0, .33f, 0).Ball(.07f, .12f, .05f, 3);
        kit.Paint(Palette.Tangerine, .6f).At(0, -.05f, .16f).Ball(.1f, .07f, .1f, 3);
        kit.Eyes(.13f, .06f, .13f);
    }

    private static void Bear(this ModelKit kit)
    {
        kit.Paint(Palette.Wood, .5f).At(0, 0, 0).Ball(.36f, .32f, .16f, 6);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .28f, .26f, -.02f).Ball(.13f, .13f, .08f, 4);
        kit.Paint(Palette.Cream, .5f).At(0, -.1f, .11f).Ball(.16f, .12f, .08f, 4).Paint(Palette.Cocoa, .8f).At(0, -.05f, .19f).Ball(.06f, .045f, .03f, 3);
        kit.Eyes(.15f, .07f, .13f);
    }

    private static void Rabbit(this ModelKit kit)
    {
        kit.Paint(Palette.Pink, .6f).At(0, -.06f, 0).Ball(.32f, .28f, .16f, 6);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Pink, .6f).At(side * .13f, .3f, -.02f, roll: -side * 12).Ball(.09f, .24f, .06f, 4);
        kit.Paint(Palette.Berry, .6f).At(0, -.1f, .16f).Ball(.05f, .035f, .03f, 3);
        kit.Eyes(.13f, 0, .13f);
    }

    private static void Snail(this ModelKit kit)
    {
        kit.Paint(Palette.Butter, .6f).At(0, -.2f, 0).Ball(.42f, .1f, .12f, 4).At(.34f, 0, 0).Ball(.13f, .2f, .12f, 4);
        kit.Paint(Palette.Coral, .7f).At(-.08f, .06f, .02f).Ball(.29f, .29f, .14f, 6);
        // Winds one and three quarter times (11 radians) out to .2, within the shell's .29, and
        // sinks from .17 to .15 as the shell curves away.
        kit.Paint(Palette.White, .6f).AsDetail().At(0, 0, 0).Tube(ModelKit.Path(20, t => new Vector3(-.08f, .06f, .15f + .02f * (1 - t)) + new Vector3(.2f * t * Outline.Angle(t * 11), 0)), .025f, 6, 1).AsDetail(false);
        // The head is off to one side, at .34, so Eyes, which works evenly about zero, would not
        // fit.
        foreach (float x in new[] { .29f, .4f }) kit.Paint(Palette.Cocoa, .8f).At(x, .22f, .04f).Ball(.045f, 3);
    }

    private static void Eyes(this ModelKit kit, float aside, float height, float depth)
    {
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Cocoa, .8f).At(side * aside, height, depth).Ball(.045f, .06f, .04f, 3);
    }
}
