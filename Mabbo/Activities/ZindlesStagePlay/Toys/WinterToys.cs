/*
 * Defines five wintry toys as StageToy values, each with a lambda that furnishes its prop with a
 * shape, a sound and sometimes a cloud of snow. The shapes are drawn on a ModelKit, some here and
 * some by Toys and Plants. Snowman, fir and heap go through FurnishToy, which gives back the body
 * that further parts hang under; present and penguin go through FurnishHeld, with a PropType and a
 * grip. Only the snowman gets an Animator here: a tap triggers it, and it finds its movement in
 * the greeting repertoire that the static constructor fills.
 */
using static Mabbo.BrickBuildingHeldProp;

namespace Mabbo.ZindlesStagePlay;

/// <summary>What likes it cold.</summary>
internal static class WinterToys
{
    private static readonly Model snowman = new("Little snowman", kit =>
    {
        // Each At counts from the toy's own origin, not from the place before. The body reaches up
        // to .72 + .78 = 1.5 and the head down to 1.82 - .58 = 1.24, so the two balls overlap and
        // leave no gap.
        kit.Paint(Palette.Snow, .35f).At(0, .72f, 0).Ball(.86f, .78f, .82f, 7).At(0, 1.82f, 0).Ball(.62f, .58f, .6f, 7);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa, .9f).At(side * .22f, 1.96f, .53f).Ball(.075f, .1f, .05f, 4).Paint(Palette.Pink, .4f).At(side * .38f, 1.76f, .47f).Ball(.1f, .07f, .04f, 3)
                .Paint(Palette.Bark, .3f).At(0, 0, 0).Tube([new(side * .7f, .95f, 0), new(side * 1.08f, 1.28f, .1f), new(side * 1.36f, 1.66f, .1f)], .065f, 8).Tube([new(side * 1.12f, 1.33f, .1f), new(side * 1.42f, 1.3f, .1f)], .05f, 7);
        // The nose tapers: its radius falls from .11 at the face to .02 at the tip.
        kit.Paint(Palette.Tangerine, .5f).At(0, 1.8f, .56f).Tube([new(0, 0, 0), new(0, -.02f, .5f)], t => .11f - .09f * t, 10, 2);
        kit.Paint(Palette.Coral, .35f).At(0, 0, 0).Tube(ModelKit.Ring(.5f, .48f, 1.36f, 24), .14f, 10, 0).Tube([new(-.28f, 1.34f, .5f), new(-.36f, 1.02f, .76f), new(-.38f, .72f, .84f)], .13f, 10, 2);
        foreach (float y in new[] { .98f, .66f }) kit.Paint(Palette.Teal, .7f).At(.08f, y, .80f).Ball(.08f, .08f, .05f, 3);
    });

    /// <summary>
    /// The band is a little wider than the crown, .405 against .39, or it would vanish inside it.
    /// </summary>
    private static readonly Model hat = new("Top hat", kit => kit.Paint(Palette.Navy, .5f).At(0, 0, 0).Cylinder(.58f, .12f, .05f, 26, 2).At(0, .08f, 0).Cylinder(.39f, .62f, .08f, 26, 2).Paint(Palette.Sunflower, .5f).At(0, .12f, 0).Cylinder(.405f, .15f, .03f, 26));

    private static readonly Repertoire greeting = new();

    /// <summary>
    /// The body of a static constructor runs after all static fields have their values, so the
    /// movement can use hatPlace although that stands further down.
    /// </summary>
    static WinterToys() => greeting.Add(new("Snowman-Greets", 1.3f, (thing, t) =>
    {
        // The hat flies up, turns over and comes down again.
        float air = MathF.Sin(MathF.PI * Math.Clamp((t - .05f) / .75f, 0, 1));
        // The hat rests until t = .05, is highest at t = .425, 1.25 above its place, and is back
        // at t = .8. The place is reckoned from hatPlace each time and not added to the last one,
        // so repeated taps cannot make it drift.
        thing.LocalPosition = hatPlace + new Vector3(0, 1.25f * air, 0);
        // The turn ends at t = .8 as well, just as the hat lands. 360 degrees look like 0, and the
        // 6 is the tilt it has at rest.
        thing.LocalEulerAngles = new(360 * Easing.Quadratic.Out(Math.Clamp(t / .8f, 0, 1)), 0, 6);
    }, on: "Tap"));

    /// <summary>
    /// The head ends at 1.82 + .58 = 2.4, so the hat sits .1 deep on it.
    /// </summary>
    private static readonly Vector3 hatPlace = new(.04f, 2.3f, 0);

    public static readonly StageToy Snowman = StageToy.Of<StagePlayBrickBuildingProp>("Snowman", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, snowman, new(1.8f, 2.9f));
        var head = parts.Spot("Hat", hatPlace, under: body);
        // The same tilt as in the greeting. Change both together, or the hat jerks when the
        // movement begins.
        head.LocalEulerAngles = new(0, 0, 6);
        parts.Add(hat, under: head);
        // The animator sits on the hat's spot and not on the body, so the greeting moves the hat
        // alone.
        parts.With<StagePlayTappableSnowman>(tap =>
            (tap.animator, tap.winkPlayer) = (head.Add<Animator>(animator => animator.Repertoire = greeting), parts.Sound(SFX.tqz_snowman_wink)));
    });

    private static readonly Model fir = new("Little fir", kit => kit.Group(ModelKit.PlaceOf(default, scale: .74f), () => Plants.Fir(snow: true).Build(kit)));

    public static readonly StageToy Fir = StageToy.Of<StagePlayBrickBuildingProp>("Fir", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, fir, new(2, 3.3f));
        // The scale of .74 lies inside the fir's model, so the star's height and size are not
        // shrunk by it.
        parts.Add(Toys.Star(), new(0, 3.35f, 0), scale: .8f, under: body);
        parts.Sounds(SFX.tqz_winterstage_tree_ontap);
        parts.Scatters(StageEffects.Cloud(Palette.Snow), new(0, 2.2f, .3f), body);
    });

    public static readonly StageToy Present = StageToy.Of<StagePlayPresent>("Present", (prop, parts) =>
    {
        prop.FurnishHeld(parts, Toys.Present(Palette.Teal, Palette.Coral, 1.2f), new(1.3f, 1.2f), PropType.Present, grip: new(0, .5f, -.45f));
        parts.Sounds(SFX.tqz_brick_shaking);
    }, yaw: -28);

    private static readonly Model heap = new("Heap of snow", kit =>
    {
        kit.Paint(Palette.Snow, .35f).At(0, .28f, 0).Ball(1.15f, .55f, .85f, 7).At(-.5f, .62f, .1f).Ball(.55f, .45f, .5f, 6).At(.42f, .52f, .05f).Ball(.62f, .5f, .55f, 6).At(0, .95f, 0).Ball(.42f, .36f, .4f, 5);
        kit.AddSmile(.55f, .5f, .78f);
    });

    /// <summary>
    /// The face lies .35 further forward than the depth given. For the heap that is .5 + .35 = .85,
    /// as far as its biggest ball reaches to the front.
    /// </summary>
    private static void AddSmile(this ModelKit kit, float y, float depth, float size) => kit.Group(0, y, 0, 0, () => kit.AddFace(depth + .35f, size, FaceMood.Asleep));

    public static readonly StageToy Heap = StageToy.Of<StagePlayBrickBuildingProp>("Heap of snow", (prop, parts) =>
    {
        var body = prop.FurnishToy(parts, heap, new(2.2f, 1.25f));
        parts.Sounds(SFX.tqz_snow_puff);
        parts.Scatters(StageEffects.Cloud(Palette.Snow), new(0, .9f, .3f), body);
    });

    private static readonly Model penguin = new("Penguin", kit =>
    {
        kit.Paint(Palette.Navy, .45f).At(0, .82f, 0).Ball(.66f, .82f, .58f, 7);
        // The belly is pushed forward: it ends at .16 + .48 = .64, in front of the navy body's
        // .58, but at the back it stays inside, so the back remains navy.
        kit.Paint(Palette.White, .4f).At(0, .70f, .16f).Ball(.50f, .62f, .48f, 7).At(-.18f, 1.18f, .34f).Ball(.22f, .24f, .18f, 5).At(.18f, 1.18f, .34f).Ball(.22f, .24f, .18f, 5);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Navy, .45f).At(side * .66f, .85f, 0, roll: side * -28).Ball(.12f, .42f, .24f, 5).Paint(Palette.Tangerine, .6f).At(side * .26f, .08f, .34f).Ball(.24f, .09f, .3f, 4).Paint(Palette.Cocoa, .9f).At(side * .17f, 1.22f, .52f).Ball(.055f, .08f, .03f, 3);
        kit.Paint(Palette.Tangerine, .6f).At(0, 1.07f, .55f).Ball(.13f, .08f, .17f, 4).Paint(Palette.Coral, .35f).At(0, 0, 0).Tube(ModelKit.Ring(.56f, .5f, .88f, 24), .1f, 10, 0).At(.3f, .66f, .55f, roll: 12).Box(.18f, .42f, .1f, .05f, 2);
    });

    public static readonly StageToy Penguin = StageToy.Of<StagePlayPlush>("Penguin", (prop, parts) =>
    {
        prop.FurnishHeld(parts, penguin, new(1.4f, 1.65f), PropType.Bear, grip: new(0, .8f, -.2f));
        parts.Sounds(SFX.tqz_teddy_brick);
    });
}

/// <summary>Something rattles in it.</summary>
public class StagePlayPresent : StagePlayBrickBuildingHeldProp;
