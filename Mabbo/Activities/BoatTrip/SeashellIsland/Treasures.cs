/*
 * Describes the look of each treasure as a model and pairs every kind with a template that the
 * island can make items from. Each model is drawn by an action on a kit whose calls are chained;
 * paint stays in force until the next Paint, so one colour can serve several shapes. All joins
 * kinds, models and item classes, and TreasuresExhibit walks through it to show everything but the
 * shell. Static fields are set in the order they are written, so the models must stand above All,
 * or it would be filled with nulls.
 */
using Type = Mabbo.BoatTrip.SeashellIslandDirtMound.Type;

namespace Mabbo.BoatTrip;

/// <summary>What lies hidden in the sand besides shells. All look along -z.</summary>
public static class Treasures
{
    private const uint gold = 0xFFC23A;

    private static readonly Model crown = new("Crown", kit =>
    {
        // The outline goes up the outside to .20 and comes back down inside to .10, which gives
        // the band a thickness. Lowered by .3, its outer wall reaches from -.3 to -.1.
        kit.Paint(gold, .85f).At(0, -.3f, 0).Lathe(40, new(.50f, 0), new(.54f, .04f), new(.54f, .20f), new(.49f, .22f), new(.46f, .10f));
        for (int i = 0; i < 6; i++)
        {
            // The first of six points sits at -90 degrees, which is straight to the front on -z;
            // the others follow every 60 degrees.
            var way = Outline.Angle(i * MathF.Tau / 6 - MathF.PI / 2);
            // The same angle in degrees, but counted from +z as a yaw is, so that each flat point
            // faces outwards. For i = 1 the angle is -30 and the yaw 120.
            float yaw = 90 - (i * 60f - 90);
            // The foot of the triangle lies at .05 - .24 = -.19, inside the band, so no gap shows
            // between them.
            kit.Paint(gold, .85f).At(way.X * .50f, .05f, way.Y * .50f, yaw: yaw).Extrude(Outline.Fillet([new(-.25f, -.24f), new(.25f, -.24f), new(0, .30f)], .05f, 3, closed: true), .08f, .035f);
            // One ball sits on the tip and one on the band, both in the same paint. Six is even,
            // so the two colours also alternate where the circle closes.
            kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.Sky, .8f).At(way.X * .52f, .36f, way.Y * .52f).Ball(.085f, 4).At(way.X * .55f, -.19f, way.Y * .55f).Ball(.07f, 4);
        }
    });

    private static readonly Model bottle = new("Message in a bottle", kit =>
    {
        // The outline starts and ends at radius 0, so the bottle is closed at both ends although
        // the line itself is open.
        kit.Paint(0x86DCC3, .95f).At(0, 0, 0, roll: -22).Lathe(26, Outline.Fillet([new(0, -.62f), new(.34f, -.62f), new(.34f, .08f), new(.13f, .32f), new(.13f, .56f), new(0, .56f)], .07f, 4, closed: false));
        // At z -.30 with a radius of .12 the roll reaches -.42, past the bottle's .34, so it shows
        // at the front.
        kit.Paint(0xFFF1CC, .2f).At(.02f, -.10f, -.30f, roll: -22).Drum(.12f, .62f, .05f, 14);
        kit.Paint(Palette.Coral, .4f).At(.02f, -.12f, -.31f, roll: -22).Drum(.135f, .10f, .03f, 14);
        // The cork has to follow the bottle's tilt: (.235, .58) is .63 along an axis leaning by 22
        // degrees. It is .24 long and so begins at .51, a little inside the neck that ends at .56.
        kit.Paint(Palette.Wood, .2f).At(.235f, .58f, 0, roll: -22).Drum(.12f, .24f, .04f, 12);
    });

    private static readonly Model keys = new("Keys", kit =>
    {
        kit.Paint(Palette.Silver, .9f).At(0, .40f, 0).Tube(ModelKit.Path(24, t => .26f * new Vector3(MathF.Cos(t * MathF.Tau), MathF.Sin(t * MathF.Tau), 0)), .045f, 8);
        // Each key turns about its own origin first and is then lifted to .2, where its bow hangs
        // around the bottom of the ring at .40 - .26 = .14. The two depths keep the keys from
        // running through each other.
        foreach (var (lean, colour, depth) in new[] { (-24f, gold, .06f), (20f, Palette.Coral, -.06f) })
            kit.Group(Matrix4x4.CreateRotationZ(lean * MathF.PI / 180) * Matrix4x4.CreateTranslation(0, .2f, depth), () =>
            {
                kit.Paint(colour, .8f).At(0, -.14f, 0).Tube(ModelKit.Path(20, t => .17f * new Vector3(MathF.Cos(t * MathF.Tau), MathF.Sin(t * MathF.Tau), 0)), .075f, 9);
                // No new paint, so shaft and teeth take the colour of the bow. The shaft starts at
                // -.32, where the bow ends.
                kit.At(0, 0, 0).Tube([new(0, -.32f, 0), new(0, -.92f, 0)], .065f, 9).At(.12f, -.86f, 0).Box(.22f, .10f, .09f, .04f, 2).At(.10f, -.68f, 0).Box(.18f, .10f, .09f, .04f, 2);
            });
    });

    private static readonly Model sock = new("Stinky sock", kit =>
    {
        // Colours each point by its place: white above .34, slanting stripes below. A full wave is
        // 2π / 22 = .29 high, so each stripe measures about .14.
        kit.Paint(Palette.Lavender, .1f).Dye = p => p.Y > .34f ? Palette.White : MathF.Sin(p.Y * 22 + p.X * 5) > 0 ? Palette.Lavender : Palette.Butter;
        kit.At(0, 0, 0).Tube([new(.16f, .52f, 0), new(.16f, .3f, 0), new(.15f, .05f, 0), new(.12f, -.16f, 0), new(.02f, -.31f, 0), new(-.16f, -.38f, 0), new(-.38f, -.38f, 0)], t => .23f + .02f * t, 16, 5);
        // The dye stays on the kit until it is taken off; otherwise the toe and the patch would be
        // striped too.
        kit.Dye = null;
        kit.Paint(Palette.Coral, .1f).At(-.47f, -.38f, 0).Ball(.19f, .22f, .23f, 6).Paint(Palette.Leaf, .2f).At(.06f, -.02f, -.22f, roll: 12).Box(.20f, .20f, .06f, .03f, 2);
    });

    /// <summary>
    /// Only eight steps around, so the sides stay flat like cut facets of 45 degrees; the yaw of 22
    /// turns them by about half a facet.
    /// </summary>
    private static readonly Model gem = new("Gem", kit => kit.Paint(0xEE5C9E, .95f).At(0, -.5f, 0, yaw: 22).Lathe(8, new(0, 0), new(.56f, .62f), new(.56f, .66f), new(.34f, .90f), new(0, .90f))
        .Paint(0xFFD3E6, .9f, glow: .3f).At(-.18f, .22f, -.44f, roll: 24).Ball(.05f, .13f, .03f, 3));

    /// <summary>
    /// Coin, disc and star are set ever farther towards -z (0, -.06, -.10), so that each stands out
    /// from the one below.
    /// </summary>
    private static readonly Model coin = new("Gold coin", kit => kit.Paint(gold, .85f).At(0, 0, 0).Extrude(Outline.Circle(.56f, 36), .16f, .05f)
        .Paint(0xF59E24, .8f).At(0, 0, -.06f).Extrude(Outline.Circle(.43f, 32), .08f, .02f).Paint(0xFFDD70, .85f).At(0, 0, -.10f).Extrude(Outline.Fillet(Outline.Star(.33f), .05f, 3, closed: true), .09f, .03f));

    private static readonly Model sunglasses = new("Sunglasses", kit =>
    {
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(Palette.Sunflower, .6f).At(side * .36f, 0, 0).Extrude(Outline.Petals(5, .26f, .38f), .12f, .05f).Paint(Palette.Navy, .95f).At(side * .36f, 0, -.06f).Extrude(Outline.Circle(.22f, 24), .07f, .03f);
            // The glint is moved by -.07 on both lenses and not mirrored, as if one light fell on
            // them. The arms run back towards +z, away from the side that is looked at.
            kit.Paint(Palette.Sky, .9f, glow: .3f).At(side * .36f - .07f, .08f, -.10f, roll: 40).Ball(.03f, .08f, .02f, 3).Paint(Palette.Sunflower, .6f).At(0, 0, 0).Tube(ModelKit.Curve(new(side * .68f, .05f, 0), new(side * .76f, .06f, .4f), new(side * .70f, -.06f, .72f), 8), .045f, 8);
        }
        kit.Paint(Palette.Sunflower, .6f).At(0, .06f, 0).Box(.24f, .09f, .09f, .04f, 2);
    });

    /// <summary>A template for each thing; the shell gets its look from the hunt.</summary>
    public static readonly IReadOnlyDictionary<Type, ITemplate<SeashellIslandAppearingItem>> All = new Dictionary<Type, ITemplate<SeashellIslandAppearingItem>>
    {
        [Type.Shell] = SeashellIslandAppearingItem.Of<SeashellIslandAppearingItem>(Type.Shell, Seashells.All[0].Look),
        [Type.Crab] = SeashellIslandAppearingCrab.Template,
        [Type.Crown] = Precious(Type.Crown, crown),
        [Type.Bottle] = SeashellIslandAppearingItem.Of<SeashellIslandAppearingItem>(Type.Bottle, bottle),
        [Type.Keys] = Precious(Type.Keys, keys),
        [Type.Sock] = SeashellIslandAppearingItem.Of<SeashellIslandAppearingSock>(Type.Sock, sock,
            (stinky, parts) => stinky.stinkLines = parts.Add(SeashellIslandAppearingSock.Stink, new(0, 1.1f, 0))),
        [Type.Gem] = Precious(Type.Gem, gem),
        [Type.Coin] = Precious(Type.Coin, coin),
        [Type.Sunglasses] = SeashellIslandAppearingItem.Of<SeashellIslandAppearingItem>(Type.Sunglasses, sunglasses),
    };

    /// <summary>
    /// Adds glitter above the thing and a little before it, and hands it to the item as its
    /// optional particles. Kinds that should not glitter call Of directly in All.
    /// </summary>
    private static Template<SeashellIslandAppearingItem> Precious(Type type, Model look) =>
        SeashellIslandAppearingItem.Of<SeashellIslandAppearingItem>(type, look,
            (item, parts) => item.optionalParticles = [parts.Add(SceneEffects.Glitter, new(0, .9f, -.2f))]);
}
