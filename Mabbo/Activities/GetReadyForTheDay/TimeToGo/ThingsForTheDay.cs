/*
 * Builds the things a family can take on a day out: their looks, their pictures for the checklist,
 * and the templates that make them. Static fields are set from top to bottom, so the models come
 * first, then the portraits taken of them, then the templates that are handed them. Building a
 * template leads through Furnish, which gives the prop its look, height, picture, puff and tap
 * behaviour and returns the visible part for the last touches. Portraits and props find each other
 * by a short key such as "lunch-box", which must be the same in both lists.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>What a family may need on a day out. All of it can be stacked, which the teddy takes with patience.</summary>
public static class ThingsForTheDay
{
    private const float reach = 2.4f;

    private static readonly Model schoolBag = new("School bag", kit =>
    {
        kit.Paint(Palette.Coral).At(0, .58f, 0).Box(1.3f, 1.14f, .72f, .2f, 4).Paint(Palette.Salmon).At(0, .86f, .1f).Box(1.36f, .62f, .7f, .18f, 4);
        kit.Paint(Palette.Sunflower).At(0, .3f, .42f).Box(.86f, .42f, .2f, .08f, 3);
        // x is the sign that mirrors buckle and strap. The strap's points are measured from the
        // bag's origin, so At goes back to zero before Tube; otherwise the strap would be shifted
        // along with the buckle.
        foreach (int x in new[] { -1, 1 }) kit.Paint(Palette.White).At(x * .34f, .56f, .47f).Box(.13f, .26f, .08f, .03f, 2).Paint(Palette.Coral).At(0, 0, 0).Tube(ModelKit.Curve(new(x * .38f, 1, -.34f), new(x * .5f, .6f, -.72f), new(x * .38f, .2f, -.34f), 8), .07f, 7);
        kit.Paint(Palette.Sunflower).At(0, .88f, .45f).Extrude(Outline.Star(.2f), .07f, .02f, 1);
    });

    private static readonly Model lunchBox = new("Lunch box", kit =>
    {
        kit.Paint(Palette.Teal).At(0, .34f, 0).Box(1.4f, .66f, .86f, .16f, 4).Paint(Palette.White).At(0, .42f, 0).Box(1.44f, .08f, .9f, .03f, 2);
        kit.Paint(Palette.Sunflower).At(0, .42f, .45f).Box(.26f, .24f, .08f, .03f, 2);
        kit.Paint(Palette.White).At(0, 0, 0).Tube([new(-.42f, .64f, 0), new(-.38f, .76f, 0), new(.38f, .76f, 0), new(.42f, .64f, 0)], .07f, 8);
        kit.Paint(Palette.Coral).At(-.4f, .24f, .44f).Ball(.15f, .14f, .05f, 4).Paint(Palette.Leaf).At(-.35f, .38f, .45f).Ball(.07f, .04f, .03f, 2);
    });

    /// <summary>
    /// Modelled larger and shrunk as a pair: the white rims end at .97, which becomes about .73.
    /// The height and width given to Of are those after shrinking, so they change with this scale.
    /// </summary>
    private static readonly Model boots = new("Rain boots", kit => kit.Group(ModelKit.PlaceOf(default, scale: .75f), () =>
    {
        foreach (int x in new[] { -1, 1 })
        {
            kit.Paint(Palette.Berry, .7f).At(x * .34f, .48f, -.12f).Drum(.27f, .9f, .08f, 22, 2).At(x * .34f, .2f, .16f).Ball(.28f, .22f, .42f, 6);
            kit.Paint(Palette.White).At(x * .34f, .9f, -.12f).Drum(.3f, .14f, .05f, 22, 2).At(x * .34f, 0, .1f).Slab(Outline.RoundRect(.54f, .92f, .26f), .1f, .04f);
            kit.Paint(Palette.Sunflower).At(x * .34f, .5f, .15f).Ball(.09f, .09f, .04f, 3);
        }
    }));

    private static readonly Model book = new("Picture book", kit =>
    {
        // Two covers with the pages between them and the spine at the back. The upper cover ends
        // at .39 + .05 = .44, the height that the template states.
        kit.Paint(Palette.White, .1f).At(0, .22f, .03f).Box(1.3f, .3f, 1, .03f).Paint(Palette.Lavender).At(0, .06f, 0).Box(1.44f, .1f, 1.1f, .04f, 2).At(0, .39f, 0).Box(1.44f, .1f, 1.1f, .04f, 2).At(0, .22f, -.53f).Box(1.44f, .42f, .1f, .04f, 2);
        kit.Paint(Palette.Sunflower).At(0, .43f, .05f, pitch: -90).Extrude(Outline.Star(.36f), .06f, .02f, 1);
    });

    private static readonly Model bottle = new("Bottle", kit =>
    {
        kit.Paint(Palette.Sky, .8f).At(0, 0, 0).Lathe(26, Outline.Fillet([new(0, 0), new(.36f, 0), new(.36f, .8f), new(.24f, .96f), new(0, .96f)], .09f, 3, closed: false));
        // The white band has a radius of .375 against the body's .36, so it lies just outside the
        // wall instead of vanishing in it.
        kit.Paint(Palette.Navy).At(0, .9f, 0).Cylinder(.27f, .24f, .06f, 22, 2).Paint(Palette.White).At(0, 1.1f, 0).Cylinder(.12f, .14f, .05f, 14, 2).At(0, .4f, 0).Cylinder(.375f, .1f, .02f, 26);
        kit.Paint(Palette.Sunflower).At(0, .62f, .35f).Extrude(Outline.Heart(.13f), .07f, .02f, 1);
    });

    private static readonly Model foldedUmbrella = new("Folded umbrella", kit => kit.Group(ModelKit.PlaceOf(new(0, .22f, 0), yaw: 24, roll: 90, scale: .86f), () =>
    {
        for (int i = 0; i < 6; i++)
        {
            var fold = Outline.Angle(i * MathF.Tau / 6) * .13f;
            kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At(0, 0, 0).Tube([new(fold.X * .3f, -.95f, fold.Y * .3f), new(fold.X, -.5f, fold.Y), new(fold.X, .4f, fold.Y)], .1f, 8);
        }
        kit.Paint(Palette.Sunflower).At(0, -.02f, 0).Drum(.25f, .1f, .04f, 18).At(0, 0, 0).Tube([new(0, .4f, 0), new(0, .98f, 0), new(.1f, 1.14f, 0), new(.26f, 1.1f, 0), new(.3f, .96f, 0)], .07f, 8);
    }));

    /// <summary>Its hand is at the origin.</summary>
    private static readonly Model openUmbrella = new("Umbrella", kit =>
    {
        const int panels = 8;
        // Colours by angle, in eight panels of 45 degrees. The + 1 keeps the number positive, from
        // 4 to 12, as the remainder of a negative one could be -1. The .01 keeps a point right on
        // a seam from falling to either side by rounding: 90 degrees gives 1.25 * 8 + .01 = 10.01,
        // so 10, even, Berry.
        kit.Dye = p => (int)MathF.Floor((MathF.Atan2(p.Z, p.X) / MathF.Tau + 1) * panels + .01f) % 2 == 0 ? Palette.Berry : Palette.White;
        kit.Paint(Palette.Berry).At(0, 2.2f, 0).Lathe(8 * panels, new(1.28f, -.02f), new(1.34f, 0), new(1.22f, .26f), new(.92f, .52f), new(.5f, .70f), new(0, .76f));
        // The underside, a little lower. Its profile runs from the middle to the rim, the other
        // way round from the roof above, so that its faces look down.
        kit.At(0, 2.16f, 0).Lathe(8 * panels, new(0, .66f), new(.5f, .60f), new(.9f, .44f), new(1.18f, .2f), new(1.3f, 0));
        // The dye must end here, or the stick and the tip would be striped like the roof.
        kit.Dye = null;
        kit.Paint(Palette.Sunflower).At(0, 3, 0).Ball(.1f, .14f, .1f, 4).At(0, 0, 0).Tube([new(0, 2.8f, 0), new(0, -.3f, 0), new(.08f, -.46f, 0), new(.24f, -.48f, 0), new(.32f, -.34f, 0)], .065f, 9);
    });

    /// <summary>
    /// Has to stay below the models: a field that is set further down would still be null when its
    /// portrait is taken.
    /// </summary>
    private static readonly IReadOnlyList<Snapshot> portraits =
    [
        Portrait("umbrella", openUmbrella, yaw: 180), Portrait("school-bag", schoolBag), Portrait("lunch-box", lunchBox), Portrait("boots", boots, yaw: 140),
        Portrait("book", book),
        Portrait("bottle", bottle), Portrait("ball", Toys.Ball(.56f)), Portrait("teddy", Toys.Teddy()), Portrait("dinosaur", Toys.Dinosaur(), yaw: 110),
    ];

    public static readonly Template<TimeToGoUmbrella> Umbrella = new("Umbrella", (umbrella, parts) =>
    {
        // The folded model becomes the prop's look, which is what the car shows in its boot, while
        // the key picks the portrait of the open one for the checklist.
        umbrella.folded = Furnish(umbrella, parts, foldedUmbrella, "umbrella", height: .42f, width: 1.6f, HoldPosition.RightHand);
        umbrella.armLiftAmount = .75f;
        umbrella.open = parts.Add(openUmbrella, under: umbrella.group);
        // A face in its shade would be the darkest spot of the picture.
        umbrella.open.Get<MeshRenderer>()!.CastsShadow = false;
        // Covers the roof from 2.1 to 2.9 above the hand. As a trigger it pushes nothing away.
        umbrella.open.Add<BoxCollider>(roof => (roof.Center, roof.Size, roof.IsTrigger) = (new(0, 2.5f, 0), new(2.4f, .8f, 1.2f), true));
    });

    /// <summary>At least as many as two children carry.</summary>
    public static readonly IReadOnlyList<ITemplate<TimeToGoProp>> All =
    [
        Umbrella, Of("School bag", "school-bag", 1.14f, 1.3f, schoolBag), Of("Lunch box", "lunch-box", .76f, 1.4f, lunchBox),
        Of("Rain boots", "boots", .72f, .9f, boots, behind: .25f, below: .25f), Of("Picture book", "book", .44f, 1.4f, book),
        Of("Bottle", "bottle", 1.2f, .74f, bottle), Of("Ball", "ball", 1.1f, 1.12f, Toys.Ball(.56f), yaw: 30), Of("Teddy", "teddy", 1.42f, 1, Toys.Teddy()),
        Of("Dinosaur", "dinosaur", 1.5f, 1.5f, Toys.Dinosaur(), yaw: -62, below: .45f),
    ];

    /// <param name="behind">So far behind its middle hands hold what is too thin for them.</param>
    /// <param name="below">How high, as a part of it. Boots held lower would seem to be worn.</param>
    private static Template<TimeToGoProp> Of(string name, string portrait, float height, float width, Model look, float yaw = 0, float behind = 0,
        float below = .55f) =>
        new(name, (prop, parts) =>
    {
        Furnish(prop, parts, look, portrait, height, width, HoldPosition.BothHands, yaw).Get<MeshRenderer>()!.ContactShade = width * .6f;
        // In a hand the prop moves its group by -grip, which brings this point to the hand. For
        // the boots it is (0, .72 * .25 = .18, -.25), so they hang .18 lower and .25 further
        // forward.
        prop.grip = new(0, height * below, -behind);
        // Right behind what is as high as a belly somebody looks stuck to it, and right behind boots he seems to wear them.
        if (height > TimeToGoTottle.BELLY_HEIGHT || look == boots) prop.roomOnGround = new(1, 3);
    });

    private static Transform Furnish(TimeToGoProp prop, Parts parts, Model look, string portrait, float height, float width, HoldPosition hands, float yaw = 0)
    {
        (prop.look, prop.height) = (look, height);
        // The slash makes the whole key count, not just its end. First throws if no portrait has
        // that key, so a new thing needs an entry in portraits as well.
        prop.checkListSprite = portraits.First(picture => picture.Name.EndsWith($"/{portrait}")).Picture;
        var seen = WobblingTowerProp.Furnish(prop, parts, look, height, width, hands, reach, yaw);
        prop.disappearEffect = parts.Add(SceneEffects.Smoke(0xFFF4E4, .8f));
        // The puff waits until the prop disappears and emits it by itself.
        prop.disappearEffect.PlaysAtOnce = false;
        prop.disappearEffect.Angle = 70;
        prop.disappearEffect.Speed = (1.2f, 2.4f);
        prop.disappearEffect.Lifetime = (.6f, 1);
        parts.With<BaseSeekTapAction>(way => (way.shouldRun, way.shouldTurnToCameraAfter) = (true, true));
        parts.With<TakeHomeInteraction>();
        parts.With<TimeToGoTapPlayProp>();
        parts.With<UIBlockingProp>();
        // The prop asks this one for places to land when it is put down or spat out, and relies on
        // its being there.
        parts.With<TimeToGoRespawnable>();
        return seen;
    }

    private static Snapshot Portrait(string name, Model thing, float yaw = 160) => Snapshot.CutOut($"GetReadyForTheDay/{name}", thing, size: 256, yaw);
}
