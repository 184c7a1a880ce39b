/*
 * Turns the oven's door into a mixer head that comes down on a cup. Cook reuses the inherited
 * steps but exchanges cup and shake as soon as the head is down, so the finished glass stands
 * there while the animator shakes the machine and the splatter flies. When the time is up both
 * stop, and the inherited OpenAjar waits for a tap or a drag. Whatever leaves the attach point
 * makes the head close.
 */
namespace Mabbo.KitchenFun;

/// <summary>Its head comes down on a cup, rattles and splatters, and a milkshake with cream stands there.</summary>
public class MakeAndBakeMixer : MakeAndBakeCooker
{
    private const float neck = 2.05f;

    private static readonly Model stand = new("Mixer stand", kit =>
    {
        kit.Paint(Palette.Berry, .6f).At(0, 0, .1f).Slab(Outline.RoundRect(1.7f, 2.2f, .7f, 7), .26f, .1f, 3).At(0, 1.05f, -.72f).Box(.86f, 2.1f, .62f, .28f, 4);
        kit.Paint(Palette.White).At(0, .26f, .3f).Cylinder(.62f, .05f, .02f, 28).Paint(Palette.Sunflower).At(.46f, .95f, -.72f, roll: -90).Cylinder(.17f, .14f, .05f, 16, 2);
    });

    // Around its hinge at the back.
    private static readonly Model top = new("Mixer head", kit =>
    {
        kit.Paint(Palette.Berry, .6f).At(0, .12f, .92f).Box(.98f, .84f, 2.3f, .40f, 5);
        kit.Paint(Palette.White).At(0, .13f, .92f).Box(1.0f, .13f, 1.5f, .06f, 2).Paint(Palette.Sunflower).At(0, .13f, 2.09f).Ball(.16f, .16f, .08f, 5);
        kit.Paint(Palette.Silver, .8f).At(0, -.42f, 1.02f).Cylinder(.16f, .2f, .05f, 16).At(0, -.72f, 1.02f).Cylinder(.05f, .4f, .02f, 10);
        // Three closed hoops at 0, 60 and 120 degrees. Each crosses the axis to both sides, so
        // they look like six wires evenly spaced.
        for (int i = 0; i < 3; i++) kit.Group(0, -.98f, 1.02f, i * 60, () => kit.At(0, 0, 0).Tube(ModelKit.Path(14, t => new(.20f * MathF.Sin(t * MathF.Tau), .28f * MathF.Cos(t * MathF.Tau), 0)), .028f, 6));
    });

    private static readonly Model drop = new("Splash of shake", kit => kit.Tinted().At(0, 0, 0).Ball(.5f, 2));

    private static readonly Repertoire movements = Movements();

    public static readonly Template<MakeAndBakeMixer> Template = new("Mixer", (mixer, parts) =>
    {
        // The animator moves this spot, and with it stand and head. The attach point is not under
        // it, so the glass stands still while the machine shakes.
        var shaking = parts.Spot("Shaking");
        parts.Add(stand, under: shaking);
        mixer.doorPivot = parts.Add(top, new(0, neck, -.72f), under: shaking);
        mixer.animator = shaking.Add<Animator>(animator => animator.Repertoire = movements);
        (mixer.openRotation, mixer.ajarRotation, mixer.timeoutRotation) = (new(-40, 0, 0), new(-36, 0, 0), new(-14, 0, 0));
        (mixer.openEase, mixer.closeEase, mixer.ajarEase) = (Ease.OutBack, Ease.OutBounce, Ease.OutBack);
        mixer.cookingAttachPoint = parts.Add<AttachPoint>("Under the mixer", new(0, .32f, .3f));
        var splatter = mixer.mixerSplatterParticles = parts.Add<ParticleSystem>("Splatter", new(0, 1.2f, .3f));
        (splatter.Mesh, splatter.PlaysAtOnce, splatter.RateOverTime) = (drop.Mesh, false, 26);
        splatter.Size = (.08f, .2f);
        splatter.Speed = (2.4f, 4.4f);
        splatter.Angle = 62;
        splatter.Gravity = 9;
        splatter.Lifetime = (.5f, .8f);
        // The cook's place lies a worktop's height below the foot of the mixer.
        Furnish(mixer, parts, new(0, -KitchenRoom.Worktop, 2.8f), SFX.ffn_kitchen_cake_mixer_open, SFX.ffn_kitchen_cake_mixer_close,
            SFX.ffn_kitchen_cake_mixer_oneshot);
        Area(parts.Spot("Head", under: mixer.doorPivot), new(0, 0, 1), new(1.3f, 1.2f, 2.5f));
        Area(parts.Spot("Back"), new(0, 1.1f, -.8f), new(1.9f, 2.3f, .8f));
    });

    private const float swirlGrows = .5f;
    /// <summary>
    /// Has to match the condition of the mixing clip in Movements, or the machine would stand
    /// still.
    /// </summary>
    private static readonly int isMixing = Animator.Id("IsMixing");

    public Animator animator;
    public ParticleSystem mixerSplatterParticles;

    /// <summary>On a glass its head rests higher.</summary>
    protected override Vector3 ShutRotation => cookingAttachPoint.Attached != null ? closedRotation_cooking : closedRotation;

    protected override void Start() => cookingAttachPoint.OnItemDetached += HandleDetached;

    public override void Cook(BaseProp mixingDish, BaseProp cookedFood, float cookDuration, Action doOnTap, Action doOnDrag, Action doAlways)
    {
        PutIn(mixingDish, cookedFood);
        ShutForCooking(() =>
        {
            // Must come before the splatter, which takes its colour from the shake. The cup is
            // gone from here on.
            Exchange(mixingDish, cookedFood);
            animator.Set(isMixing, true);
            // Food that is no SwirlDrink is mixed all the same, only without cream and without a
            // colour of its own for the splatter.
            if (cookedFood.Get<SwirlDrink>() is { } shake)
            {
                mixerSplatterParticles.StartColour = shake.color2;
                shake.SwirlHide();
                // The cream starts half a second before the end: with a duration of 3 it appears
                // at 2.5. The duration should not be below swirlGrows.
                StartRoutine(Utils.DoAfter(cookDuration - swirlGrows, shake.SwirlAppear));
            }
            mixerSplatterParticles.Play();
            startCookingSound.PlayAudio3D();
            InvokeOnCookingStarted(cookedFood);
            StartRoutine(Utils.DoAfter(cookDuration, () =>
            {
                InvokeOnCookingComplete(cookedFood);
                cookingCompleteSound.PlayAudio3D();
                // Shaking and splatter stop before the head lifts.
                animator.Set(isMixing, false);
                mixerSplatterParticles.Stop();
                OpenAjar(cookedFood, doOnTap, doOnDrag, doAlways);
            }));
        });
    }

    /// <summary>
    /// The shake may leave by a hop or in a hand, and either way the head comes down. A further
    /// Close from the caller then does nothing, as isOpen is already false.
    /// </summary>
    private void HandleDetached(IAttachable item, AttachPoint point) => Close();

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        // Writes the resting pose in full, so that no offset from the mixing clip remains once
        // that ends.
        all.Add(new Clip("Mixer-Resting", 1, (thing, t) => (thing.LocalPosition, thing.LocalRotation) = (default, Quaternion.Identity), loops: true));
        all.Add(new Clip("Mixer-Mixing", .5f, (thing, t) =>
        {
            thing.LocalPosition = new(.035f * Beat.Swing(t, 5), .05f * Beat.Bounce(t, 4), 0);
            thing.LocalEulerAngles = new(2 * Beat.Swing(t, 3), 0, 2.5f * Beat.Swing(t, 4));
        }, when: "IsMixing", loops: true));
        return all;
    }
}
