/*
 * Shows one sweet at a time above a guest and lets him eat it. Reveal picks the sweet and starts
 * RevealRoutine, which flies it out of the parcel and goes on into Floating, which brings it to
 * the mouth and ends in Eating. A tap goes straight to Eating, at whatever point the flight is.
 * Eating needs the sweet that Reveal has picked, and ends in ResetSweet, which stops the routine
 * and hides the sweet for the next time.
 */
namespace Mabbo.BirthdayParty;

/// <summary>A sweet flies out of every layer of paper, floats over the guest for a moment, comes down to his mouth and is eaten in three bites. A tap eats it at once.</summary>
public sealed class PassTheParcelSweetReward : Component
{
    /// <summary>A sweet, and the colours of its crumbs.</summary>
    public sealed record SweetReward(Model Sweet, params Colour[] SweetColor);

    /// <summary>
    /// The flight ends yOffset + headRoom = 4.62 above the target's position.
    /// </summary>
    private const float facingChild = 180, yOffset = 1.72f, headRoom = 2.9f, revealTime = .7f, floatTime = 2, arc = .75f, startSize = .3f, sizeAtMouth = .7f;
    /// <summary>Parts of its time over him: when it begins to come down, when it has arrived, and how long it takes him to swallow a bite.</summary>
    private const float comesDown = .15f, arrives = .45f, bite = .2f, beforeHat = 1.1f;
    private const int crumbs = 5;
    /// <summary>
    /// In the space of the head. Floating converts it anew at each step, so the sweet follows a
    /// head that moves.
    /// </summary>
    private static readonly Vector3 mouth = new(0, .05f, .9f);

    private static readonly Model lollipop = new("Lollipop", kit =>
    {
        kit.Paint(Palette.White).At(0, -.78f, 0).Capsule(.05f, .8f, 3).Paint(Palette.Coral, .8f).At(0, 0, 0).Extrude(Outline.Circle(.46f, 28), .2f, .09f, 3);
        // The spiral grows to a radius of .38 while it turns by 15 radians, about 2.4 rounds.
        kit.Paint(Palette.White, .8f).At(0, 0, .09f).Tube(ModelKit.Path(30, t => new Vector3(.38f * t * MathF.Sin(t * 15), .38f * t * MathF.Cos(t * 15), 0)), .045f, 6, 2);
    });

    private static readonly Model bonbon = new("Bonbon", kit =>
    {
        // Before a teal curtain as clear as before the wall.
        kit.Paint(Palette.Lavender, .8f).At(0, 0, 0).Ball(.42f, .32f, .32f, 6);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Butter, .6f).At(side * .52f, 0, 0, roll: side * 90).Lathe(14, new(.06f, -.14f), new(.26f, .16f), new(.20f, .17f));
        // The middle band has a radius of .345 and the outer two .295, because the ball narrows
        // towards its ends.
        for (int i = -1; i <= 1; i++) kit.Paint(Palette.Butter, .6f).At(i * .18f, 0, 0, roll: 90).Lathe(18, new(.32f - i * i * .05f, -.03f), new(.345f - i * i * .05f, 0), new(.32f - i * i * .05f, .03f));
    });

    private static readonly Model cupcake = new("Cupcake", kit =>
    {
        kit.Paint(Palette.Sky).At(0, -.48f, 0).Lathe(20, new(.26f, 0), new(.40f, .42f), new(0, .42f));
        foreach (var (y, radius) in new[] { (-.02f, .42f), (.16f, .32f), (.32f, .2f) }) kit.Paint(Palette.Pink, .6f).At(0, y, 0).Ball(radius, .15f, radius, 5);
        kit.Paint(Palette.Coral, .8f).At(0, .5f, 0).Ball(.12f, 4);
    });

    private static readonly Model doughnut = new("Doughnut", kit =>
    {
        // The icing is a little thinner than the dough but lies .05 further forward: it shows in
        // front (.24 against .2) and stays hidden at the back.
        kit.Paint(Palette.Wood, .4f).At(0, 0, 0, pitch: 90).Tube(ModelKit.Ring(.3f, .3f, steps: 24), .2f, 12, 0).Paint(Palette.Berry, .8f).At(0, 0, .05f, pitch: 90).Tube(ModelKit.Ring(.3f, .3f, steps: 24), .19f, 12, 0);
        // Ten steps of .63 radians make one round, and .24 is just the front of the icing.
        for (int i = 0; i < 10; i++) kit.Paint(i % 2 == 0 ? Palette.Sunflower : Palette.White).At(.3f * MathF.Sin(i * .63f), .3f * MathF.Cos(i * .63f), .24f, roll: i * 50).Ball(.07f, .03f, .03f, 2);
    });

    public static readonly Template<PassTheParcelSweetReward> Template = new("Sweet reward", (reward, parts) =>
    {
        reward.sweetRenderer = parts.Add<MeshRenderer>("Sweet");
        reward.sweetRenderer.Mesh = lollipop.Mesh;
        reward.sweet = reward.sweetRenderer.Transform.Add<MabboTouchInput>(touch => touch.isLongPressable = false);
        // Larger than the sweets look, so a finger that is slightly off still hits.
        reward.sweetRenderer.Transform.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.8f, true));
        reward.sweetParticleSystem = parts.Add(SceneEffects.BalloonBurst);
        // One burst serves all the sweets: it waits for Eating to play it, and must still be there
        // for the next one.
        reward.sweetParticleSystem.PlaysAtOnce = false;
        reward.sweetParticleSystem.RemovesItself = false;
        reward.sweetParticleSystem.Reach = new(.3f);
        reward.sweetParticleSystem.Size = (.08f, .18f);
        // Each needs at least one colour, for Floating takes the first and the last.
        reward.sweetRewards =
        [
            new(lollipop, Palette.Coral, Palette.White), new(bonbon, Palette.Lavender, Palette.Butter), new(cupcake, Palette.Pink, Palette.Sky, Palette.White),
            new(doughnut, Palette.Berry, Palette.Wood, Palette.Sunflower),
        ];
    });

    /// <summary>Where it flies out.</summary>
    public Transform parcel;
    public MabboTouchInput sweet;
    public MeshRenderer sweetRenderer;
    public ParticleSystem sweetParticleSystem;
    public List<SweetReward> sweetRewards = [];

    private SweetReward? randomSweetReward;
    private Routine? animation;
    private Transform guest;

    private Transform Sweet => sweet.Transform;

    protected override void Start()
    {
        ResetSweet();
        sweet.OnTouch += HandleTap;
    }

    /// <summary>
    /// The guest and the sweet are set before the routine starts, since Floating and Eating read
    /// them from the fields.
    /// </summary>
    public void Reveal(Transform target)
    {
        Sweet.Active = true;
        guest = target;
        randomSweetReward = Dice.Pick(sweetRewards);
        sweetRenderer.Mesh = randomSweetReward.Sweet.Mesh;
        // Both ends are worked out once: a guest who moves during the flight is not followed until
        // the sweet comes down.
        StartRoutine(ref animation, RevealRoutine(parcel.Position, target.Position + Vector3.UnitY * (yOffset + headRoom)));
        Sounds.Play(SFX.emb_item_spawn, target);
    }

    private IEnumerator RevealRoutine(Vector3 start, Vector3 end)
    {
        // A tap may have ended the last sweet in the middle of its tilt.
        Sweet.EulerAngles = new(0, facingChild, 0);
        yield return Utils.DoActionForDuration(revealTime, t =>
        {
            // Zero at both ends and 1 halfway, where it adds .75 to the height and .1 to the size.
            float hump = MathF.Sin(MathF.PI * t);
            Sweet.Position = Vector3.Lerp(start, end, Math.Clamp(Easing.Sinusoidal.Out(t), 0, 1)) + Vector3.UnitY * (arc * hump);
            Sweet.LocalScale = new(startSize + (1 - startSize) * Easing.Back.Out(t) + .1f * hump);
        });
        yield return Floating();
    }

    /// <summary>One bob and one tilt, out and back, down to the mouth, and one bite after the other.</summary>
    private IEnumerator Floating()
    {
        var place = Sweet.Position;
        // Null if the target is no MabboTottle. Then the target itself stands in for the head, and
        // the sweet still shrinks, but nobody laughs or chews.
        var eater = guest.Get<MabboTottle>();
        var head = eater?.HeadTransform ?? guest;
        int bites = 0;
        eater?.SetTemporaryObjectOfInterest(Camera.Main, floatTime, overrideCurrent: true);
        eater?.PushExpression(HumanExpression.Laughing, floatTime, overwritePreviousExpressions: true);
        yield return Utils.DoActionForDuration(floatTime, t =>
        {
            // 0 until .15 of the time (.3 seconds) and 1 from .45 on (.9 seconds).
            float down = Easing.Sinusoidal.InOut(Math.Clamp((t - comesDown) / (arrives - comesDown), 0, 1));
            if (t > arrives + (bites + 1) * bite)
            {
                // Bites fall after .45 + .2 = .65 and .85 of the time, that is after 1.3 and 1.7
                // seconds. A third would need 1.05, which never comes: Eating is the third.
                bites++;
                eater?.Head.SetFoodColors(randomSweetReward!.SweetColor[0], randomSweetReward.SweetColor[^1]);
                eater?.Head.TakeBite(crumbs);
            }
            // The bobbing fades out as the sweet nears the mouth. The way bulges forward by up to
            // 1.1 halfway down, to pass before the hat, and by nothing at its ends.
            Sweet.Position = Vector3.Lerp(place + new Vector3(0, .05f * MathF.Sin(2 * MathF.PI * t), 0), head.ToWorld(mouth), down)
                + guest.Forward * (beforeHat * MathF.Sin(MathF.PI * down));
            // At the mouth it is .7 large, after one bite .525 and after two .35.
            Sweet.LocalScale = new(Motion.Lerp(1, sizeAtMouth, down) * (1 - .25f * bites));
            Sweet.EulerAngles = new(0, facingChild, 14 * MathF.Sin(MathF.PI * t));
        });
        Eating();
    }

    private void Eating()
    {
        (sweetParticleSystem.Colours, sweetParticleSystem.Transform.Position) = (randomSweetReward!.SweetColor, Sweet.Position);
        sweetParticleSystem.Play();
        // It does not follow the sweet, which is hidden in the next step.
        Sounds.Play(SFX.ywj_candy_dissapear, Sweet, follow: false);
        ResetSweet();
    }

    private void ResetSweet()
    {
        // After a tap the routine would otherwise run on and eat the same sweet a second time.
        StopRoutine(ref animation);
        Sweet.Active = false;
    }

    private void HandleTap(Finger? finger, float value, MabboTouchInputType touch)
    {
        if (touch == MabboTouchInputType.Tap) Eating();
    }
}
