/*
 * Describes the garden's greenhouse, vegetables and beans as models, each drawn by a callback on a
 * ModelKit. Cabbages, lettuces and carrots pass the drawing of one plant to Row, which makes the
 * bed and repeats the plant; the others draw themselves whole. Paint stays on the kit until the
 * next one, so the order of calls decides the colours.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>What grows and stands in Grandpa's garden. Fronts look along +z: turn them by 180 to face the viewer.</summary>
public static class GardenThings
{
    /// <summary>Of glass on a low brick wall, 6 studs wide; tomatoes shine through its panes.</summary>
    public static readonly Model Greenhouse = new("Far greenhouse", kit =>
    {
        const float width = 6, depth = 4, wall = 1.2f, eaves = 3.1f, ridge = 4.7f;
        const uint glass = 0xC9EFF4, frame = Palette.White;
        // The group begins at the corner, x = -3 and z = -2, so that the wall lies around the
        // middle. Bricks are salmon where x is 1 or 4.
        kit.Group(-width / 2, 0, -depth / 2, 0, () => kit.Wall((int)width, 1, (int)depth, (_, _) => false, (x, _) => x % 3 == 1 ? Palette.Salmon : Palette.Coral));
        Vector2[] gable = [new(-width / 2 + .1f, wall), new(width / 2 - .1f, wall), new(width / 2 - .1f, eaves), new(0, ridge), new(-width / 2 + .1f, eaves)];
        // Glass lets the sun through: only the wall has a shadow.
        kit.AsDetail().Paint(glass, .9f, .1f).At(0, 0, 0).Extrude(gable, depth - .2f, .05f, 1);
        // At z = 1.94; tomatoes, bars and door are measured from here, so a change of depth
        // carries them along.
        float front = depth / 2 - .06f;
        // Tomatoes behind the panes, a little paler than those outside.
        foreach (var (x, height) in new[] { (-2.2f, 1.5f), (-1.3f, 1.9f), (1.3f, 1.9f), (2.2f, 1.4f) })
        {
            kit.Paint(0x9AD3A0, .7f).At(x, wall + height * .45f, front).Ball(.42f, height * .5f, .06f, 4);
            // The fruit on one side hangs higher: with height 1.5 it is at y = 2.22, on the other
            // side at 1.68.
            foreach (int side in new[] { -1, 1 }) kit.Paint(0xF2907E, .7f).At(x + side * .16f, wall + height * (.5f - side * .18f), front + .05f).Ball(.13f, .13f, .05f, 3);
        }
        // Bar does not paint, so this must come before its first call.
        kit.Paint(frame, .5f, .15f);
        // Each upright ends at the slope of the roof: at x = .8 it reaches 3.1 + 1.6 * (1 - .8 /
        // 3), about 4.27. The 3 is half the width.
        foreach (float x in new[] { -2.9f, -1.8f, -.8f, .8f, 1.8f, 2.9f }) Bar(new(x, wall), new(x, eaves + (ridge - eaves) * (1 - MathF.Abs(x) / 3)));
        Bar(new(-2.9f, eaves), new(2.9f, eaves));
        Bar(new(-3.1f, eaves - .05f), new(0, ridge));
        Bar(new(3.1f, eaves - .05f), new(0, ridge));
        kit.Paint(Palette.Teal, .5f).At(0, .1f, front + .1f).Extrude(Outline.RoundRect(1.5f, 2.9f, .14f).Moved(0, 1.45f), .16f, .05f)
            .Paint(glass, .9f, .1f).At(0, .1f, front + .2f).Extrude(Outline.RoundRect(1.05f, 1.6f, .12f).Moved(0, 1.85f), .1f, .03f).Paint(Palette.Sunflower).At(.5f, 1, front + .28f).Ball(.1f, 3);
        kit.Paint(Palette.Sunflower).At(0, ridge + .1f, front).Ball(.2f, 4).AsDetail(false);

        void Bar(Vector2 from, Vector2 to) => kit.At(0, 0, 0).Tube([new(from, front + .04f), new(to, front + .04f)], .075f, 8);
    });

    /// <summary>A long bed with three fat cabbages.</summary>
    public static readonly Model Cabbages = Row("Cabbages", 3, (kit, i) =>
    {
        uint leaf = i == 1 ? 0xB08AD0u : 0x8FD08Au;
        kit.Paint(Palette.Mix(leaf, Palette.White, .3f), .4f).At(0, .42f, 0).Ball(.42f, .40f, .42f, 5).Paint(leaf, .4f);
        for (int side = 0; side < 5; side++) kit.Group(0, .1f, 0, side * 72 + 20, () => kit.At(0, .28f, .42f, pitch: -28).Ball(.36f, .38f, .08f, 4));
    });

    public static readonly Model Lettuces = Row("Lettuces", 4, (kit, _) =>
    {
        // Three rings by i % 3: heights .26, .32 and .38 at .26, .19 and .12 from the middle, so
        // the inner leaves stand higher.
        for (int i = 0; i < 9; i++) kit.Paint(i % 2 == 0 ? 0x9BDB62u : 0xB7E67Au, .4f).Group(0, .08f, 0, i * 40, () => kit.At(0, .26f + (i % 3) * .06f, .26f - (i % 3) * .07f, pitch: -24).Ball(.22f, .30f, .07f, 3));
    });

    /// <summary>Leaves like fountains, and orange shoulders that look out of the earth.</summary>
    public static readonly Model CarrotTops = Row("Carrots", 4, (kit, _) =>
    {
        kit.Paint(Palette.Tangerine).At(0, .08f, 0).Ball(.22f, .16f, .22f, 4);
        // Each leaf is thin at its foot, .045, thickest at t = .625, about .098, and thinner again
        // towards the tip.
        for (int i = 0; i < 6; i++)
            kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).Group(0, .18f, 0, i * 60, () => kit.At(0, 0, 0).Tube(ModelKit.Curve(default, new(0, .55f, .04f), new(0, .72f, .36f)), t => .075f * (.6f + .7f * MathF.Sin(t * MathF.PI * .8f)), 7));
    });

    /// <summary>Beans climb around four canes that lean together.</summary>
    public static readonly Model Beans = new("Beans", kit =>
    {
        const float height = 3.9f;
        for (int i = 0; i < 4; i++)
        {
            var foot = OnGround(Outline.Angle(i * MathF.PI / 2 + .6f) * .85f);
            // Each cane leans past the middle by .18 of its foot's distance, so the four cross at
            // about 85 percent of their length.
            var top = new Vector3(0, height, 0) - foot * .18f;
            kit.Paint(Palette.Wood, .4f).At(0, 0, 0).Tube([foot, top], .075f, 8);
            for (int leaf = 0; leaf < 6; leaf++)
            {
                // Leaves sit from .10 to .825 of the cane, just below the crossing.
                var at = Vector3.Lerp(foot, top, .10f + leaf * .145f) + OnGround(Outline.Angle(leaf * 2.1f + i) * .16f);
                kit.Paint(leaf % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).At(at).Ball(.30f - .02f * leaf, .24f, .26f - .02f * leaf, 4);
                // Every other leaf, beginning with the first or the second by turns from cane to
                // cane: three on each.
                if ((leaf + i) % 2 == 0) kit.Paint(Palette.Coral, .5f).At(at + new Vector3(.05f, .02f, .26f)).Ball(.09f, 3);
            }
        }
        kit.Paint(Palette.Sunflower, .4f).At(0, height - .42f, 0).Drum(.24f, .16f, .06f, 14);

        static Vector3 OnGround(Vector2 place) => new(place.X, 0, place.Y);
    });

    /// <summary>One that wins every prize: nearly as high as a child.</summary>
    public static readonly Model Pumpkin = new("Giant pumpkin", kit =>
    {
        for (int i = 0; i < 10; i++)
        {
            var spot = .72f * Outline.Angle(i * MathF.Tau / 10);
            // The yaw runs against the angle so that the long radius of .95 points outwards: the
            // ribs reach .72 + .95 = 1.67.
            kit.Paint(i % 2 == 0 ? Palette.Tangerine : 0xFFA852u).At(spot.X, 1.15f, spot.Y, yaw: -i * 36).Ball(.95f, 1.12f, .62f, 7);
        }
        kit.Paint(Palette.Fern).At(0, 0, 0).Tube([new(0, 2, 0), new(.05f, 2.45f, 0), new(.35f, 2.7f, .05f)], t => .2f - .08f * t, 10);
        kit.Paint(Palette.Leaf).At(-.5f, 2.3f, .3f, roll: 15, pitch: 20).Ball(.5f, .08f, .34f);
    });

    /// <summary>Vegetables in a row, in a bed with a wooden rim.</summary>
    private static Model Row(string name, int count, Action<ModelKit, int> plant) => new(name, kit =>
    {
        const float apart = 1.05f;
        float length = count * apart + .3f;
        kit.Paint(Palette.Wood, .4f).At(0, .14f, 0).Box(length + .3f, .3f, 1.35f, .11f, 2).Paint(Palette.Chestnut, .15f).At(0, .2f, 0).Box(length, .3f, 1.05f, .12f, 2);
        // Centred on the bed: three plants stand at -1.05, 0 and 1.05, four from -1.575 to 1.575.
        // The 2f keeps the half that integers would drop.
        for (int i = 0; i < count; i++) kit.Group((i - (count - 1) / 2f) * apart, .28f, 0, i * 50, () => plant(kit, i));
    });
}
