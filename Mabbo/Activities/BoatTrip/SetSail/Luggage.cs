/*
 * Makes the templates for all luggage, each from a look drawn on a kit and the height and width
 * that go with it. SetSailProp.Furnish turns these into a prop that can be dragged; Bucket adds a
 * splash and Suitcase a lid. Always and Sometimes are the lists to choose from, while the suitcase
 * stands apart as the tower's foot. Heights and widths are written by hand beside the looks, so
 * whoever changes a shape must change them too. Bucket has to stand above Always, which reads it
 * while the static fields are being set.
 */
namespace Mabbo.BoatTrip;

/// <summary>What one takes along on a boat trip. All of it is low and flat on top, so that it can be stacked.</summary>
public static class Luggage
{
    private const uint wicker = 0xD9A05B;

    /// <summary>Its handle hangs down, so that something can stand on it.</summary>
    private static readonly Model bucketful = new("Bucket", kit =>
    {
        // The outline turns over the rim at .82 and ends inside at .76, so the edge looks thick.
        // That .82 is also the height given to Furnish.
        kit.Paint(Palette.Sunflower).At(0, 0, 0).Lathe(26, new(0, 0), new(.40f, .01f), new(.43f, .05f), new(.54f, .74f), new(.60f, .78f), new(.56f, .82f), new(.48f, .76f));
        kit.Paint(Palette.Sky, .9f).At(0, .68f, 0).Cylinder(.5f, .05f, .02f, 26);
        // Half a circle from one side to the other that sags in front: halfway it is at y .74 - .3
        // = .44 and z .12 + .48 = .60, clear of the wall and below the rim.
        kit.Paint(Palette.White).At(0, .74f, 0).Tube(ModelKit.Path(12, t => new(.58f * MathF.Cos(t * MathF.PI), -.3f * MathF.Sin(t * MathF.PI), .12f + .48f * MathF.Sin(t * MathF.PI))), .045f, 7, 1);
        // The wall widens by .11 over a height of .69, which is about 9 degrees; the pitch lays
        // the star flat against it.
        kit.Paint(Palette.Coral).At(0, .36f, .50f, pitch: 9).Extrude(Outline.Star(.19f), .07f, .02f, 1);
    });

    private static readonly Model openSuitcase = new("Suitcase", kit =>
    {
        // The lining reaches .48, just above the body's .47, so that it is seen from above.
        kit.Paint(Palette.Coral).At(0, .24f, 0).Box(1.9f, .46f, 1.35f, .14f, 3).Paint(Palette.Butter, .2f).At(0, .45f, 0).Box(1.64f, .06f, 1.1f, .03f);
        kit.Paint(Palette.Sunflower).At(.45f, .26f, .68f).Box(.2f, .3f, .06f, .03f).At(-.45f, .26f, .68f).Box(.2f, .3f, .06f, .03f);
        kit.Paint(Palette.Bark).At(0, .28f, .70f).Tube(ModelKit.Curve(new(-.28f, 0, 0), new(0, 0, .34f), new(.28f, 0, 0), 8), .055f, 7);
    });

    private static readonly Model lid = new("Suitcase lid", kit =>
    {
        // Drawn from its hinge: the origin is at the back edge and the lid reaches forward from
        // there, so turning the part swings it open. The hinge sits at z -.66, which puts the shut
        // lid's middle at 0, right over the body.
        kit.Paint(Palette.Coral).At(0, .08f, .66f).Box(1.9f, .22f, 1.35f, .1f, 3).Paint(Palette.Butter, .2f).At(0, -.03f, .66f).Box(1.64f, .04f, 1.1f, .02f);
        // Stickers from earlier trips.
        kit.Paint(Palette.White).At(-.4f, .20f, .75f, pitch: -90).Extrude(Outline.Heart(.2f), .04f, .015f, 1).Paint(Palette.Teal).At(.4f, .18f, .5f).Cylinder(.2f, .03f, .01f, 18);
    });

    public static readonly Template<SetSailPropBucket> Bucket = new("Bucket", (bucket, parts) =>
    {
        // Furnish comes first, as it makes the parts of a prop; the splash is then added near the
        // rim.
        SetSailProp.Furnish(bucket, parts, bucketful, height: .82f, width: 1.15f, HoldPosition.BothHands);
        bucket.tapSplashParticleSystem = parts.Add(SceneEffects.Splash(0x9ADBF7), new(0, .8f, 0));
    });

    /// <summary>In every game.</summary>
    public static readonly IReadOnlyList<ITemplate<SetSailProp>> Always = [Bucket, Of("Picnic basket", .80f, 1.5f, Basket), Of("Swim ring", .44f, 1.5f, Ring)];

    /// <summary>The others take turns.</summary>
    public static readonly IReadOnlyList<ITemplate<SetSailProp>> Sometimes =
    [
        Of("Beach towel", .50f, 1.4f, Towel), Of("Drum", .62f, 1.3f, Drum), Of("Cake", .62f, 1.3f, Cake), Of("Cushion", .46f, 1.4f, Cushion),
        Of("Books", .60f, 1.3f, Books),
        Of("Sun hat", .46f, 1.5f, Hat), Of("Melon", .56f, 1.4f, Melon), Of("Radio", .66f, 1.4f, Radio), Of("Present", .72f, 1.2f, kit => kit.Add(Toys.Present(Palette.Lavender, Palette.Sunflower, .95f))),
    ];

    /// <summary>The tower's foot: its lid stands open behind whatever lies in it.</summary>
    public static readonly Template<SetSailSuitcase> Suitcase = new("Suitcase", (suitcase, parts) =>
    {
        SetSailProp.Furnish(suitcase, parts, openSuitcase, height: .52f, width: 1.9f, HoldPosition.BothHands);
        (suitcase.shadow, suitcase.keepsShadow) = (1, true);
        (suitcase.topTransform, suitcase.openRotation) = (parts.Spot("Lid", new(0, .46f, -.66f), under: suitcase.group), new(-104, 0, 0));
        // Hung under the spot and not under the suitcase itself, so that it follows when the spot
        // is turned.
        parts.Add(lid, under: suitcase.topTransform);
        // Outside the tower it is shut: what falls onto it lies on the lid.
        var skin = suitcase.Get<ConvexCollider>()!;
        // Only the upper corners rise, the foot stays on the ground. A corner at the body's top,
        // .47, comes to .65, which is the top of the shut lid: .46 + .08 + .11.
        skin.points = [.. skin.points.Select(corner => corner.Y > .24f ? corner.Add(y: .18f) : corner)];
    });

    /// <summary>
    /// The model is made once, outside the template's action, so all props from one template share
    /// it. The height should match the top of the look: for the swim ring .22 + .22 = .44, for the
    /// melon .48 + .08 = .56.
    /// </summary>
    private static Template<SetSailProp> Of(string name, float height, float width, Action<ModelKit> look)
    {
        var model = new Model(name, look);
        return new(name, (prop, parts) => SetSailProp.Furnish(prop, parts, model, height, width, HoldPosition.BothHands));
    }

    private static void Basket(ModelKit kit)
    {
        // Rows are .22 high but only .19 apart, so they overlap and no slit shows; each is a
        // little wider than the one below.
        for (int row = 0; row < 3; row++) kit.Paint(row % 2 == 0 ? wicker : Palette.Wood, .25f).At(0, .12f + row * .19f, 0).Box(1.36f + row * .05f, .22f, .96f + row * .05f, .1f, 3);
        kit.Paint(Palette.White).At(0, .68f, 0).Box(1.5f, .18f, 1.1f, .08f, 3);
        // A checked cloth looks out, and covers the lid: toppled, the basket shows that.
        for (int i = 0; i < 4; i++)
        {
            kit.Paint(i % 2 == 0 ? Palette.Coral : Palette.White).At(-.51f + i * .34f, .60f, .55f).Box(.33f, .26f, .06f, .03f);
            // Even columns get squares at the front and back, odd ones only in the middle: 2 + 1 +
            // 2 + 1 = 6 red squares on the white lid make the check.
            for (int k = i % 2; k < 3; k += 2) kit.Paint(Palette.Coral).At(-.51f + i * .34f, .77f, (1 - k) * .32f).Box(.33f, .03f, .31f, .01f);
        }
    }

    private static void Ring(ModelKit kit)
    {
        // Cuts the circle into eight sectors of alternating colour. The .06 turns them by about
        // half a sector, so the jump of Atan2 from half a turn to minus half falls inside one:
        // 4.48 and 12.48 both round down to even numbers, and no seam shows.
        kit.Dye = p => (int)MathF.Floor((MathF.Atan2(p.Z, p.X) / MathF.Tau + 1.06f) * 8) % 2 == 0 ? Palette.Pink : Palette.White;
        kit.Paint(Palette.Pink).At(0, .22f, 0).Tube(ModelKit.Ring(.52f, .52f, 0, 48), .22f, 14, 0);
        kit.Dye = null;
    }

    private static void Towel(ModelKit kit)
    {
        // Rolled by 90 degrees, the upright drums lie along x, and the lift of .25, their radius,
        // lets the towel rest on the ground.
        kit.Group(ModelKit.PlaceOf(new(0, .25f, 0), roll: 90), () =>
        {
            // Seven slices of .21, set .2 apart, overlap slightly and make a roll about 1.4 long,
            // the width given for it.
            for (int i = 0; i < 7; i++) kit.Paint(i % 2 == 0 ? Palette.Teal : Palette.White, .1f).At(0, (i - 3) * .2f, 0).Drum(.25f, .21f, .03f, 22);
            kit.Paint(Palette.Teal, .1f).At(0, .71f, 0).Drum(.15f, .05f, .02f, 18);
        });
    }

    private static void Drum(ModelKit kit)
    {
        kit.Paint(Palette.Berry).At(0, .31f, 0).Drum(.60f, .5f, .04f, 28).Paint(Palette.White).At(0, .60f, 0).Drum(.55f, .05f, .02f, 28);
        foreach (float y in new[] { .08f, .54f }) kit.Paint(Palette.Sunflower).At(0, y, 0).Drum(.64f, .12f, .05f, 28, 2);
        kit.Paint(Palette.Sunflower);
        for (int i = 0; i < 10; i++)
        {
            // The cord goes from low to high to low within a tenth of the circle. The end of one
            // piece is the start of the next, so ten pieces close the zigzag; at .62 it lies just
            // outside the drum's wall of .60.
            Vector2 a = Outline.Angle(i * MathF.Tau / 10) * .62f, b = Outline.Angle((i + .5f) * MathF.Tau / 10) * .62f,
                c = Outline.Angle((i + 1) * MathF.Tau / 10) * .62f;
            kit.At(0, 0, 0).Tube([new(a.X, .12f, a.Y), new(b.X, .5f, b.Y), new(c.X, .12f, c.Y)], .025f, 5, 0);
        }
    }

    /// <summary>
    /// Each layer starts a little below the top of the last, such as .26 on .27, so no gap shows
    /// between them.
    /// </summary>
    private static void Cake(ModelKit kit)
    {
        // Toppled, each thing shows its underside.
        kit.Paint(Palette.Sky).At(0, .03f, 0).Drum(.66f, .06f, .03f, 28).Paint(Palette.Honey, .2f).At(0, .05f, 0).Cylinder(.54f, .22f, .04f, 28).Paint(Palette.Pink, .3f).At(0, .26f, 0).Cylinder(.56f, .12f, .05f, 28, 2)
            .Paint(Palette.Honey, .2f).At(0, .36f, 0).Cylinder(.52f, .1f, .03f, 28).Paint(Palette.White, .4f).At(0, .44f, 0).Cylinder(.56f, .13f, .06f, 28, 2);
        for (int i = 0; i < 7; i++)
        {
            var a = Outline.Angle(i * MathF.Tau / 7) * .38f;
            kit.Paint(Palette.Coral).At(a.X, .58f, a.Y).Ball(.1f, .09f, .1f, 3);
        }
    }

    private static void Cushion(ModelKit kit)
    {
        // The rounding is half the height, so the sides have no flat part left and it looks
        // stuffed.
        kit.Paint(Palette.Lavender, .15f).At(0, .23f, 0).Box(1.35f, .44f, 1.1f, .22f, 5);
        foreach (int x in new[] { -1, 1 })
            foreach (int z in new[] { -1, 1 }) kit.Paint(Palette.Sunflower, .2f).At(x * .66f, .22f, z * .53f).Ball(.11f, 3);
        kit.Paint(Palette.White, .2f).At(0, .24f, .54f).Extrude(Outline.Star(.17f), .05f, .02f, 1);
    }

    private static void Books(ModelKit kit)
    {
        // Books are .19 thick and .2 apart, each turned a little differently. The pages are as
        // deep as the cover but moved by .03, so they peep out only on the +z side.
        foreach (var (y, yaw, cover) in new[] { (.1f, 4, Palette.Teal), (.3f, -7, Palette.Sunflower), (.5f, 3, Palette.Coral) })
            kit.Group(0, y, 0, yaw, () => kit.Paint(cover).At(0, 0, 0).Box(1.25f, .19f, .95f, .05f, 2).Paint(Palette.White, .1f).At(0, 0, .03f).Box(1.14f, .12f, .95f, .02f));
    }

    private static void Hat(ModelKit kit)
    {
        // The default point is (0, 0): the outline starts on the axis, so the underside is closed
        // when the hat topples.
        kit.Paint(Palette.Butter, .2f).At(0, 0, 0).Lathe(32, default, new(.72f, .0f), new(.75f, .06f), new(.44f, .10f), new(.42f, .34f), new(.34f, .44f), new(0, .46f));
        kit.Paint(Palette.Berry).At(0, .15f, 0).Tube(ModelKit.Ring(.44f, .44f, 0, 24), .065f, 8, 0);
        kit.Group(.2f, .17f, .44f, 20, () => kit.Blossom(Palette.White, .12f));
    }

    private static void Melon(ModelKit kit)
    {
        // The rind ends open at the top. The white disc closes it and the smaller red one lies
        // higher, which leaves a pale rim around the flesh.
        kit.Paint(Palette.Fern, .6f).At(0, 0, 0).Lathe(30, default, new(.3f, 0), new(.52f, .12f), new(.66f, .34f), new(.68f, .50f), new(.62f, .52f));
        kit.Paint(Palette.White).At(0, .45f, 0).Cylinder(.64f, .08f, .03f, 30).Paint(Palette.Coral).At(0, .48f, 0).Cylinder(.57f, .08f, .03f, 30);
        for (int i = 0; i < 8; i++)
        {
            // Seeds alternate between radius .28 and .42, giving two rings of four.
            var a = Outline.Angle(i * MathF.Tau / 8) * (.28f + i % 2 * .14f);
            kit.Paint(Palette.Cocoa).At(a.X, .56f, a.Y).Ball(.045f, .02f, .06f, 2);
        }
    }

    private static void Radio(ModelKit kit)
    {
        // The front is at z .35, half the depth of .7; the speaker's two discs are centred there
        // and just before it, so they stand out.
        kit.Paint(Palette.Teal).At(0, .33f, 0).Box(1.35f, .64f, .7f, .16f, 4).Paint(Palette.White).At(-.32f, .33f, .35f).Extrude(Outline.Circle(.23f, 22), .08f, .03f).Paint(Palette.Navy).At(-.32f, .33f, .39f).Extrude(Outline.Circle(.15f, 18), .06f, .02f);
        kit.Paint(Palette.Butter).At(.32f, .42f, .35f).Box(.46f, .2f, .08f, .04f).Paint(Palette.Coral).At(.2f, .18f, .36f).Ball(.07f, .07f, .05f, 3).At(.42f, .18f, .36f).Ball(.07f, .07f, .05f, 3);
    }
}
