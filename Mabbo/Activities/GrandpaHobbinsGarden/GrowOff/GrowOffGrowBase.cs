/*
 * Runs one pumpkin plot from puddle to harvest and builds its models, targets and particles.
 * PlantSeed begins a round; after that GiveWater and GiveSunshine each set a flag, and
 * TryAdvanceGrowth moves on by one stage when both are set, then clears them. Water comes in step
 * by step through HandleOnHitByWater, which adds up time until it counts as one watering. At the
 * last stage ShowPumpkin brings out the pumpkin and raises OnVeggieGrown; its harvest leads back
 * to the puddle. Start must run first, since it connects the events and hides what comes later.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>
/// A plot in which a pumpkin grows: first a puddle to jump in, then a mound with a seed. Water and sunshine, in any order, bring it on by one
/// stage, and after the third time a pumpkin pops out.
/// </summary>
public class GrowOffGrowBase : AbstractTappable
{
    /// <summary>
    /// The order matters: TryAdvanceGrowth reaches the next stage by adding one.
    /// </summary>
    public enum PlantStages { None = 0, Seed = 1, SmallSeedling = 2, BigSeedling = 3, Grown = 4 }

    /// <summary>
    /// Measures of the plot: top is the height of the mound, on which seed and plants are set, and
    /// foot widens the oval that IsUnder tests. Its half axes are 1.65 + .55 = 2.2 and 1.25 + .55 =
    /// 1.8, so somebody 2 to the side of the middle is under it and somebody 2.3 away is not.
    /// </summary>
    private const float width = 3.3f, depth = 2.5f, top = .56f, foot = .55f;

    private static Model Rim(uint colour) => Model.Shared("Plot", colour, kit =>
    {
        const int bricks = 16;
        kit.Paint(Palette.Chestnut, .15f).At(0, 0, 0).Slab(Outline.Oval(width / 2, depth / 2, 40), .14f, .06f, 2);
        for (int i = 0; i < bricks; i++)
        {
            float turn = i * MathF.Tau / bricks;
            // Here along is the direction of the oval's edge, which turns each brick to follow the
            // rim. Only its angle is used, so whole width and depth do as well as halves. The
            // first brick, at (1.65, 0), gets (0, 2.5) and with it a yaw of -90 degrees.
            Vector2 place = Outline.Angle(turn) * new Vector2(width / 2, depth / 2), along = new(-MathF.Sin(turn) * width, MathF.Cos(turn) * depth);
            kit.Paint(i % 2 == 0 ? colour : Palette.Mix(colour, Palette.White, .45f)).At(place.X, .17f, place.Y, yaw: -MathF.Atan2(along.Y, along.X) * Motion.RadiansToDegrees).Box(.54f, .38f, .32f, .12f, 3);
        }
    });

    /// <summary>
    /// Both mounds have the same shape, so ShowWater can swap one for the other and only the colour
    /// changes.
    /// </summary>
    private static readonly Model dry = Mound("Dry mound", Palette.Chestnut, Palette.Mud), wet = Mound("Wet mound", 0x74401F, 0x5C2F14);

    private static Model Mound(string name, uint earth, uint lumps) => new(name, kit => kit
        .Paint(earth, .2f).At(0, 0, 0).Ball(1.32f, top, .98f, 7)
        .Paint(lumps, .25f).At(-.78f, .36f, -.48f).Ball(.16f, .11f, .14f, 4).At(.62f, .36f, -.62f).Ball(.13f, .10f, .12f, 4).At(.98f, .28f, .1f).Ball(.15f, .1f, .14f, 4).At(-.2f, .44f, -.70f).Ball(.10f, .08f, .10f, 4));

    private static readonly Model
        crumb = new("Crumb", kit => kit.Paint(Palette.Chestnut, .15f).At(0, 0, 0).Ball(.5f, 2)),
        sparkle = new("Sparkle", kit => kit.Paint(Palette.Sunflower, .6f, .6f).At(0, 0, 0).Extrude(Outline.Star(.5f), .2f, .08f, 2)),
        drop = new("Drop", kit => kit.Paint(0x5BB9F0, .9f, .15f).At(0, 0, 0).Lathe(12, new(0, -.34f), new(.22f, -.24f), new(.28f, -.06f), new(.18f, .18f), new(.05f, .42f), new(0, .46f)));

    private static readonly Template<ParticleSystem>
        flyingEarth = new("Flying earth", (earth, _) =>
        {
            earth.Mesh = crumb.Mesh;
            earth.PlaysAtOnce = false;
            earth.Loops = false;
            earth.RateOverTime = 0;
            earth.Bursts = [(0, 34)];
            earth.Duration = .3f;
            earth.Size = (.14f, .36f);
            earth.Speed = (4, 8);
            earth.Angle = 48;
            earth.Gravity = 11;
            earth.Lifetime = (.7f, 1.1f);
        }),
        sunny = Sign("Sunny", sparkle), watered = Sign("Watered", drop);

    /// <summary>Rises around the plant for as long as it has had this.</summary>
    private static Template<ParticleSystem> Sign(string name, Model one) => new(name, (sign, _) =>
    {
        sign.Mesh = one.Mesh;
        sign.PlaysAtOnce = false;
        sign.RateOverTime = 3.4f;
        sign.Source = Source.Box;
        sign.Reach = new(1.2f, .1f, .7f);
        sign.Size = (.16f, .28f);
        sign.Speed = (.5f, .8f);
        sign.Angle = 6;
        sign.Lifetime = (1.2f, 1.7f);
        // Begins and ends at size zero, so that no piece pops into view or vanishes at full size.
        sign.SizeOverLife = new Curve((0, 0), (.2f, 1), (.8f, 1), (1, 0));
    });

    /// <param name="colour">Of the bricks around it.</param>
    public static Template<GrowOffGrowBase> Of(uint colour) => new("Plot", (plot, parts) =>
    {
        parts.Add(Rim(colour));
        plot.puddle = parts.Add(Puddles.Muddy(2.3f, 1.55f, ground: Palette.Chestnut), new(0, .04f, 0));
        // Holds the dry and the wet mound together, so that raising, hiding or poking it works on
        // whichever of them is shown.
        plot.mound = parts.Spot("Mound");
        (plot.dryEarth, plot.wetEarth) = (parts.Add(dry, under: plot.mound), parts.Add(wet, under: plot.mound));
        plot.seed = parts.Add(GrowOffSeed.Template, new(0, top, -.1f));
        (plot.stage1Sapling, plot.stage2Sapling) =
            (parts.Add(GrowOffPlants.SmallSeedling, new(0, top - .05f, 0)), parts.Add(GrowOffPlants.BigSeedling, new(0, top - .1f, 0)));
        plot.pumpkinModel = parts.Add(GrowOffVegetable.Template, new(0, .24f, 0));
        (plot.particles, plot.sunGivenParticles, plot.waterGivenParticles) =
            (parts.Add(flyingEarth, new(0, top, 0)), parts.Add(sunny, new(.35f, top, -.2f)), parts.Add(watered, new(-.35f, top, -.2f)));

        plot.turnToWaterTarget = parts.Spot("Look here", new(0, top, 0));
        plot.wateringSeekTarget = parts.Spot("Place to water from");
        plot.sowingSeekTarget = parts.Spot("Place to sow from");
        var seedTarget = parts.Add<GrowOffSeedPouringTarget>("Seed falls here", new(0, top, -.1f));
        (seedTarget.growBase, plot.seedThrowingSeedThrowingPouringTarget) = (plot, seedTarget);
        // With the box below, the water trigger reaches from the ground to a height of .4: its
        // middle is at .35 - .15 = .2 and it is .4 high.
        var thirsty = parts.Add<GrowingPouringTarget>("Thirsty earth", new(0, .35f, 0));
        thirsty.targetOffset = 4;
        // Below any can that leans over it: water that begins inside would fall through.
        thirsty.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, -.15f, 0), new(2.9f, .4f, 2.3f), true));
        plot.changingPouringTargets = [thirsty];

        plot.front = parts.Spot("Before the plot", new(0, 0, -2.4f), yaw: 180);
        var jump = parts.Add<GrowOffPuddleAttachPoint>("Puddle to jump in", new(0, .12f, 0), yaw: 180);
        (jump.growBase, jump.jumpOffTransform, jump.splash) = (plot, plot.front, parts.Add(Splashes.Mud, new(0, .2f, 0)));
        jump.splash.Transform.Active = false;
        plot.jumpAttachPoint = jump;

        parts.With<GrowOffTapPlayGrowBase>(area => area.growBase = plot);
        parts.With<GrowOffPlantInteraction>();
        // Reaches .15 beyond the oval's width and depth on each side.
        parts.TouchBox(new(0, .35f, 0), new(width + .3f, .8f, depth + .3f));
    });

    private const float growTime = .7f, sproutSize = .45f, swollen = 1.2f, heapTime = .5f, seedFlight = .45f;

    /// <summary>Where somebody stands to sow and to water, and what he turns to.</summary>
    public Transform sowingSeekTarget, wateringSeekTarget, turnToWaterTarget;
    /// <summary>Where one stands who has left it.</summary>
    public Transform front;
    public PouringTarget seedThrowingSeedThrowingPouringTarget;
    /// <summary>Water on these counts.</summary>
    public List<PouringTarget> changingPouringTargets = [];
    public AttachPoint jumpAttachPoint;
    public Transform stage1Sapling, stage2Sapling;
    public GrowOffVegetable pumpkinModel;
    public GrowOffSeed seed;
    public ParticleSystem particles, sunGivenParticles, waterGivenParticles;
    /// <summary>Seconds under the can for one watering.</summary>
    public float growingTrigger = 1.5f;
    /// <summary>Mud before the seed, a heap of earth after it; that is dark once it has had its water.</summary>
    public Transform puddle, mound, dryEarth, wetEarth;

    /// <summary>
    /// Seconds without water before Dry acts.
    /// </summary>
    private const float growingReductionDelay = 2;
    private PlantStages currentStage;
    private bool isWatered, isShinedOn;
    /// <summary>
    /// Noted in Start, so that ShowPumpkin can put the pumpkin back wherever the last one was
    /// taken.
    /// </summary>
    private Vector3 basePumpkinPosition;
    /// <summary>
    /// Seconds of water so far towards the next watering. It grows while water arrives, and runs
    /// back once that has stopped.
    /// </summary>
    private float growingTimer;
    private Routine? decay;

    public event Action<GrowOffVegetable>? OnVeggieGrown;
    /// <summary>Somebody has landed in the puddle.</summary>
    public event Action<GrowOffTottle>? OnCharacterAttached;
    /// <summary>The can is gone, the earth is wet, and yet nothing grows.</summary>
    public event Action? OnSunMissed;

    public Transform Front => front;
    public Transform SowingSeekTarget => sowingSeekTarget;
    public Transform WateringSeekTarget => wateringSeekTarget;
    public Transform TurnToWaterTarget => turnToWaterTarget;
    public PouringTarget SeedThrowingPouringTarget => seedThrowingSeedThrowingPouringTarget;
    public PlantStages CurrentStage => currentStage;
    public AttachPoint JumpAttachPoint => jumpAttachPoint;
    public GrowOffSeed Seed => seed;
    public bool IsWatered => isWatered;
    public bool IsShinedOn => isShinedOn;

    /// <summary>
    /// Water on the spot where the seed falls counts just like water on the earth around it.
    /// </summary>
    private IEnumerable<PouringTarget> WaterTargets => [seedThrowingSeedThrowingPouringTarget, .. changingPouringTargets];

    // Earth stays where it is.
    protected override bool GivesWay => false;

    protected override void Start()
    {
        jumpAttachPoint.OnItemAttached += OnItemAttached;
        foreach (var target in WaterTargets) target.OnHandleHitByWater += HandleOnHitByWater;
        pumpkinModel.OnHarvested += HandleOnHarvested;
        // Has to be read while the pumpkin is still in its first place.
        basePumpkinPosition = pumpkinModel.Transform.LocalPosition;
        foreach (var later in new[] { stage1Sapling, stage2Sapling, pumpkinModel.Transform, seed.Transform, mound }) later.Active = false;
        ShowWater(false);
    }

    /// <summary>
    /// A plain tap does nothing; the earth gives way through Stir, which is called from outside.
    /// </summary>
    protected override void HandleTap() { }

    /// <summary>A finger has poked it: earth or mud gives way a little.</summary>
    public void Stir()
    {
        bool isEmpty = currentStage == PlantStages.None;
        Sounds.Play(isEmpty ? SFX.emb_water_splash_small : SFX.emb_bush_rustle_tap, Transform);
        (isEmpty ? puddle : mound).BlendPunchScale(new(.05f, .15f, .05f), seconds: .5f, vibrato: 5);
    }

    /// <summary>Who stands there has his feet in the earth, or in the bricks around it.</summary>
    public bool IsUnder(Vector3 place) => (Transform.ToLocal(place).XZ() / new Vector2(width / 2 + foot, depth / 2 + foot)).LengthSquared() < 1;

    /// <summary>
    /// Meant for an empty plot, as it sets the stage to Seed whatever it was. The stage changes at
    /// once, so water and sun count even before the mound rises .45 seconds later.
    /// </summary>
    public void PlantSeed()
    {
        currentStage = PlantStages.Seed;
        // The earth closes as the seed arrives.
        StartRoutine(Utils.DoAfter(seedFlight, () =>
        {
            // The plot may have been emptied during the seed's flight; then the puddle has to
            // stay.
            if (currentStage == PlantStages.None) return;
            Raise(mound, heapTime);
            puddle.Active = false;
        }));
    }

    public void GiveWater()
    {
        // Further water is ignored until the plant has had its sun and moved on, and so is water
        // on an empty plot or a grown pumpkin.
        if (isWatered || !IsGrowing) return;
        isWatered = true;
        ShowWater(true);
        // If the sun has been there already, the next line brings on the next stage at once, and
        // swelling the old plant would be wasted.
        if (!isShinedOn) Swell();
        TryAdvanceGrowth();
    }

    /// <summary>One sees that the water does it good, while it waits for the sun.</summary>
    private void Swell()
    {
        // A seed has no plant yet, so its sprout comes up at .45 of its size. The two seedlings
        // are there already and only swell from their present size to 1.2.
        if (currentStage == PlantStages.Seed) Raise(seed.sprout, growTime, sproutSize);
        else (currentStage == PlantStages.SmallSeedling ? stage1Sapling : stage2Sapling).ScaleTo(swollen, growTime, Ease.OutBack);
    }

    public void GiveSunshine()
    {
        // The same rule as for water: once for each stage, and only while something grows.
        if (isShinedOn || !IsGrowing) return;
        isShinedOn = true;
        sunGivenParticles.Play();
        TryAdvanceGrowth();
    }

    /// <summary>Something grows here, and needs water.</summary>
    public bool IsThirsty => IsGrowing && !isWatered;

    /// <summary>
    /// Leaves out None and Grown. As the flags are otherwise set only while this holds, the stage
    /// cannot be counted up past Grown.
    /// </summary>
    private bool IsGrowing => currentStage is PlantStages.Seed or PlantStages.SmallSeedling or PlantStages.BigSeedling;

    public void TryAdvanceGrowth()
    {
        // Both givers call this, so the order does not matter. Water on a seed sets one flag and
        // returns here; the sunshine that follows passes and makes it a SmallSeedling. That again
        // needs both.
        if (!isWatered || !isShinedOn) return;
        sunGivenParticles.Stop();
        ShowWater(false);
        (isWatered, isShinedOn, growingTimer) = (false, false, 0);
        currentStage++;
        switch (currentStage)
        {
            case PlantStages.SmallSeedling:
                // Hides only the sprout; the seed itself stays until the big seedling takes over.
                // The next watering of a seed makes the sprout active again through Raise.
                seed.sprout.Active = false;
                Raise(stage1Sapling, growTime);
                Sounds.Play(SFX.tqw_pumpkin_grow_stage_01, Transform);
                break;
            case PlantStages.BigSeedling:
                seed.Transform.Active = stage1Sapling.Active = false;
                Raise(stage2Sapling, growTime);
                Sounds.Play(SFX.tqw_pumpkin_grow_stage_02, Transform);
                break;
            case PlantStages.Grown:
                stage2Sapling.Active = false;
                ShowPumpkin();
                break;
        }
    }

    /// <summary>For whoever cannot wait.</summary>
    [Quillamar.DebugWindow.ShowInDebugWindow]
    public void TestGrowPumpkin()
    {
        (currentStage, isWatered, isShinedOn) = (PlantStages.BigSeedling, true, true);
        // Takes the usual way from BigSeedling to Grown, so that particles, sounds and
        // OnVeggieGrown come as in play.
        TryAdvanceGrowth();
    }

    /// <summary>Called in every step in which water arrives.</summary>
    protected virtual void HandleOnHitByWater(Transform waterOrigin)
    {
        // Adds the length of the step, so the watering depends on time and not on the number of
        // calls: at .02 seconds a step it takes about 75 of them to reach 1.5.
        growingTimer += Time.StepSeconds;
        // Starts the drying anew with each hit, so its wait runs out only when no more water
        // comes.
        StartRoutine(ref decay, Dry());
        if (growingTimer >= growingTrigger) GiveWater();
    }

    private IEnumerator Dry()
    {
        yield return Wait.Seconds(growingReductionDelay);
        // Growth clears the flag, so if it is still set two seconds after the last water, the sun
        // has not come.
        if (isWatered) OnSunMissed?.Invoke();
        // Runs back as fast as it filled: .6 seconds of water are gone after .6 seconds. If the
        // can was held on for longer, the clamp first brings the timer down to 1.5.
        for (; growingTimer > 0; growingTimer = Math.Clamp(growingTimer - Time.StepSeconds, 0, growingTrigger)) yield return Wait.NextStep;
    }

    private void ShowPumpkin()
    {
        var pumpkin = pumpkinModel.Transform;
        // The pumpkin may hang under another parent since its last harvest. It has to come back to
        // the plot first, because the position and rotation set next are local.
        pumpkin.SetParent(Transform, keepPlace: false);
        (pumpkin.LocalPosition, pumpkin.LocalRotation) = (basePumpkinPosition, Quaternion.Identity);
        Raise(pumpkin, growTime);
        particles.Play();
        Sounds.Play(SFX.tqw_pumpkin_grow_stage_final_03, Transform);
        Sounds.Play(SFX.tqw_pumpkin_grow_stage_final_rumble, Transform);
        // Comes last, so that listeners find the pumpkin active and in its place.
        OnVeggieGrown?.Invoke(pumpkinModel);
    }

    private void OnItemAttached(IAttachable item, AttachPoint point)
    {
        // Other things may be attached here too; only a GrowOffTottle jumps and is reported.
        if (item is not GrowOffTottle tottle) return;
        tottle.JumpInMud();
        OnCharacterAttached?.Invoke(tottle);
    }

    /// <summary>
    /// Makes the plot ready for the next seed: the stage goes back to None and the seed target is
    /// open again. The pumpkin is left alone here, and ShowPumpkin fetches it when the next one is
    /// grown.
    /// </summary>
    private void HandleOnHarvested()
    {
        currentStage = PlantStages.None;
        seedThrowingSeedThrowingPouringTarget.IsAvailable = true;
        particles.Play();
        (mound.Active, puddle.Active) = (false, true);
    }

    private void ShowWater(bool isThere)
    {
        (dryEarth.Active, wetEarth.Active) = (!isThere, isThere);
        if (isThere) waterGivenParticles.Play();
        else waterGivenParticles.Stop();
    }

    private static void Raise(Transform plant, float seconds, float size = 1)
    {
        plant.Active = true;
        // Ends a tween still running on this plant, such as an earlier swelling, which would
        // otherwise pull against the new size.
        Tween.KillAll(plant);
        // Starts at a tenth of the final size: a sprout of .45 begins at .045.
        plant.LocalScale = new(.1f * size);
        plant.ScaleTo(size, seconds, Ease.OutBack);
    }
}
