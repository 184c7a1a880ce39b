/*
 * Swaying, lifting the hat and whirling follow one another tap by tap, chosen in HandleTap by a
 * counter. The models are put together by helpers for coat, head and straw; Template then hangs
 * hat and bird under the figure, so that both move with it, and fills the fields that the tap code
 * animates. Sway and whirl are tweens on figure, which HandleTap completes before it starts
 * another. The look under the hat is a sequence of its own, kept in visit so that it cannot run
 * twice at once.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Keeps nobody away: tapped, he sways, then somebody looks out from under his hat, and then he whirls round with flying straw.</summary>
public class Scarecrow : AbstractTappable
{
    private const uint sack = 0xF3D7A0, straw = Palette.Sunflower;
    /// <summary>
    /// Head and hat are separate models and both lean by this, or the hat would sit askew.
    /// </summary>
    private const float tilt = -5;
    private static readonly Vector3 neck = new(0, 2.72f, .04f);

    /// <summary>Stands on a pole and looks along +z.</summary>
    private static readonly Model look = new("Scarecrow", kit =>
    {
        kit.Paint(Palette.Wood, .4f).At(0, 0, 0).Cylinder(.13f, 3, .06f, 14).Tube([new(-1.75f, 2.36f, 0), new(1.75f, 2.36f, 0)], .1f, 10);
        Coat(kit);
        foreach (int side in new[] { -1, 1 }) Tuft(kit, new(side * 1.5f, 2.36f, 0), roll: side * -90, .5f);
        kit.Group(ModelKit.PlaceOf(neck, roll: tilt), () => Head(kit));
    });

    private static readonly Model strawHat = new("Scarecrow's hat", kit => kit.Group(ModelKit.PlaceOf(default, roll: tilt), () => kit.StrawHat(Palette.Wood, Palette.Teal)));

    private static void Coat(ModelKit kit)
    {
        kit.Paint(Palette.Coral, .3f).At(0, 0, 0).Lathe(26, Outline.Fillet([new(0, 1), new(.86f, 1), new(.6f, 2.2f), new(.36f, 2.66f), new(0, 2.7f)], .12f, 3, closed: false));
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Coral, .3f).At(0, 0, 0).Tube([new(side * .3f, 2.3f, 0), new(side * 1.46f, 2.36f, 0)], t => .26f + .1f * t, 14).Paint(Palette.Sunflower, .4f).At(side * 1.45f, 2.36f, 0, roll: 90).Cylinder(.385f, .14f, .05f, 18);
        // Patches, a scarf, and buttons that do not match.
        kit.Paint(Palette.Teal, .3f).At(-.36f, 1.45f, .63f, yaw: -26, pitch: -12, roll: 9).Box(.5f, .46f, .08f, .04f).Paint(Palette.Sunflower, .3f).At(.44f, 1.78f, .5f, yaw: 36, pitch: -12, roll: -8).Box(.36f, .36f, .08f, .04f)
            .Paint(Palette.Sky, .5f).At(.02f, 2.0f, .63f).Ball(.09f, 3).Paint(Palette.Berry, .5f).At(.04f, 1.6f, .73f).Ball(.09f, 3).Paint(Palette.Teal, .3f).At(0, 2.62f, 0).Tube(ModelKit.Ring(.42f, .42f, 0, 22), .16f, 10, 0).At(.3f, 2.3f, .52f, roll: 16, pitch: -8).Box(.3f, .62f, .12f, .05f, 2);
    }

    private static void Head(ModelKit kit)
    {
        kit.Paint(sack, .2f).At(0, .58f, 0).Ball(.82f, .68f, .76f, 7);
        foreach (int side in new[] { -1, 1 })
        {
            // A tuft points up at roll 0 and outwards at 90. At 128 this hair hangs 38 degrees
            // below level, and its fan of 39 degrees to either side reaches from about level to 77
            // below.
            Tuft(kit, new(side * .66f, .98f, .1f), roll: side * -128, .34f);
            kit.Paint(Palette.Cocoa, .8f).At(side * .29f, .66f, .71f, yaw: side * 20).Ball(.1f, .13f, .06f, 4).Paint(Palette.White, .8f).At(side * .29f + .03f, .71f, .77f).Ball(.035f, 2)
                .Paint(Palette.Salmon, .2f).At(side * .5f, .46f, .58f, yaw: side * 40).Ball(.13f, .09f, .04f, 3);
        }
        kit.Paint(Palette.Tangerine, .5f).At(0, .53f, .74f, pitch: 78).Lathe(14, new(.13f, 0), new(.1f, .16f), new(0, .42f));
        // A smile in large stitches.
        kit.Paint(Palette.Cocoa, .3f).At(0, 0, 0).Tube(ModelKit.Curve(new(-.33f, .40f, .68f), new(0, .16f, .77f), new(.33f, .40f, .68f)), .028f, 6);
        // The stitches keep the cocoa of the mouth. The outer two tilt by 12 degrees and lie .024
        // further back, as the face curves away.
        foreach (var (x, y) in new[] { (-.2f, .33f), (0f, .28f), (.2f, .33f) }) kit.At(x, y, .735f - MathF.Abs(x) * .12f, roll: x * -60).Capsule(.024f, .15f, 2);
    }

    /// <summary>A handful of straw that fans out upwards.</summary>
    private static void Tuft(ModelKit kit, Vector3 at, float roll, float length) => kit.Group(ModelKit.PlaceOf(at, roll: roll), () =>
    {
        // Rolls from -39 to 39 degrees in steps of 13. The remainder of i spreads the stalks over
        // three depths, so that they do not lie in one plane.
        for (int i = 0; i < 7; i++) kit.Paint(i % 2 == 0 ? straw : Palette.Butter, .3f).At(0, 0, (i % 3 - 1) * .09f, roll: (i - 3) * 13).Capsule(.05f, 2 * length, 2);
    });

    private static readonly Model stalk = new("Straw", kit => kit.Paint(straw, .3f).At(0, 0, 0).Capsule(.09f, 1, 1));

    public static readonly Template<Scarecrow> Template = new("Scarecrow", (scarecrow, parts) =>
    {
        // The model looks along +z and the camera stands at negative z, hence the half turn. The
        // whirl in HandleTap counts from this same 180.
        scarecrow.figure = parts.Add(look, yaw: 180);
        scarecrow.hat = parts.Add(strawHat, neck, under: scarecrow.figure);
        scarecrow.lodger = parts.Add(Toys.Duck(Palette.Sky), neck + new Vector3(.08f, 1.08f, 0), under: scarecrow.figure);
        scarecrow.lodger.LocalScale = Vector3.Zero;
        // The leaf effect, with stalks for leaves. It is not under the figure, so it does not turn
        // when he whirls.
        var flying = scarecrow.flyingStraw = parts.Add(SceneEffects.Leaves, new(0, 2.4f, -.6f));
        (flying.Mesh, flying.Colours) = (stalk.Mesh, [straw, Palette.Butter]);
        parts.TouchBox(new(0, 2.5f, 0), new(3.4f, 3, 1.4f));
    });

    private const float swayTime = 1.1f, sway = 13, whirlTime = 1.3f, hatTime = .4f, hatLean = 38, lookTime = 1.3f, lodgerSize = .72f;
    /// <summary>
    /// In the space of the figure, like neck, from which it is reckoned: as a static field it must
    /// stand below neck.
    /// </summary>
    private static readonly Vector3 hatOff = neck + new Vector3(-.75f, .35f, 0);

    public Transform figure, hat;
    /// <summary>The little bird that lives under it.</summary>
    public Transform lodger;
    public ParticleSystem flyingStraw;

    /// <summary>
    /// Never reset: 0, 1 and 2 give sway, hat and whirl, and 3 sways again. The hat's turn is used
    /// up even when LiftHat returns at once.
    /// </summary>
    private int taps;
    private Sequence? visit;

    protected override void HandleTap()
    {
        // Brings a running sway or whirl to its end, so that the next one starts from his rest
        // position and not from halfway.
        Tween.CompleteAll(figure);
        flyingStraw.Play();
        switch (taps++ % 3)
        {
            case 0:
                Sounds.Play(SFX.emb_bush_rustle_tap, Transform);
                figure.PunchRotation(new(0, 0, sway), swayTime, vibrato: 5, elasticity: .8f);
                break;
            case 1:
                LiftHat();
                break;
            default:
                Sounds.Play(SFX.emb_swish_small, Transform);
                // Ends at 180 + 720 = 900 degrees, two full turns past the 180 at which he rests.
                // OutBack carries him a little too far and back again. The last argument ties the
                // tween to figure, so that CompleteAll finds it.
                Tweens.Run(0, 720, whirlTime, turn => figure.LocalRotation = Motion.Yaw(180 + turn), Ease.OutBack, figure);
                break;
        }
    }

    /// <summary>Hello? Who knocks?</summary>
    private void LiftHat()
    {
        // Null before the first visit and no longer playing after one has ended: either way a new
        // one may start.
        if (visit is { IsPlaying: true }) return;
        Sounds.Play(SFX.rem_incidentals_bird_ontap, Transform);
        // Hat and bird go up together. The interval is as long as the bird's wiggle, so the hat
        // stays off until it is done. The end puts back position, rotation and scale 0, from which
        // the next visit starts.
        visit = new Sequence(this)
            .Append(hat.LocalMoveTo(hatOff, hatTime, Ease.OutBack)).Join(hat.LocalRotateTo(new Vector3(0, 0, hatLean), hatTime, Ease.OutBack))
            .Join(lodger.ScaleTo(lodgerSize, hatTime, Ease.OutBack))
            .Append(() => lodger.PunchRotation(new(0, 50, 12), lookTime, vibrato: 3))
            .Interval(lookTime)
            .Append(hat.LocalMoveTo(neck, hatTime, Ease.InQuad)).Join(hat.LocalRotateTo(Vector3.Zero, hatTime, Ease.InQuad))
            .Join(lodger.ScaleTo(0, hatTime, Ease.InBack));
    }
}
