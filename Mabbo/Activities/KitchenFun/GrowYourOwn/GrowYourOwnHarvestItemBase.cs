/*
 * Builds a bed from models and takes its plant through the phases from seed to vegetable. DropSeed
 * clears the last round and lets the seed fall; its landing calls GrowPlant for the first time,
 * and after that water on the pouring target calls it. GrowPlant lets one phase through and then
 * shuts canGrow until growthDelay has passed, however long the water runs. The last watering and
 * GrowInstantly both end in PopOut, which sets IsFullyGrown and raises OnFullyGrown. Seed and
 * sprouts exist from the start and are shown or hidden by their scale.
 */
namespace Mabbo.KitchenFun;

/// <summary>A bed of earth: a seed falls in, each watering lets it grow a little, and at last a vegetable pops out.</summary>
public class GrowYourOwnHarvestItemBase : AbstractTappable
{
    /// <summary>
    /// GrowPlant moves on by adding one, so the values must stay consecutive and in the order of
    /// growth.
    /// </summary>
    public enum GrowthPhasesEnum { None = 0, Seed = 1, Sprout1 = 2, Sprout2 = 3, Vegetable = 4 }

    /// <summary>
    /// Height of the crest, from which seed, sprouts, vegetable and dust are placed. The ball of
    /// earth is centred at .12 and rises .62 - .12 = .5 above that.
    /// </summary>
    private const float top = .62f;

    private static readonly Model bed = new("Vegetable bed", kit =>
    {
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Wood, .4f).At(0, .17f, side * 1.12f).Box(2.9f, .36f, .26f, .11f, 2).Paint(0xD9A368, .4f).At(side * 1.36f, .17f, 0).Box(.26f, .34f, 2.3f, .11f, 2);
        kit.Paint(Palette.Mud, .15f).At(0, .12f, 0).Box(2.6f, .2f, 2.1f, .08f, 2);
        kit.Paint(Palette.Chestnut, .15f).At(0, .12f, 0).Ball(1.2f, top - .12f, 1.0f, 7);
        kit.Paint(Palette.Mud, .2f).At(-.72f, .36f, .38f).Ball(.15f, .10f, .13f, 4).At(.62f, .36f, .50f).Ball(.12f, .09f, .11f, 4).At(.8f, .32f, -.2f).Ball(.14f, .1f, .12f, 4);
    });

    // Twice as large as they are seen.
    private static readonly Model firstSprout = new("First sprout", kit =>
    {
        // The stem begins below its own origin to keep its foot buried: placed at .58 and shown at
        // half size, it reaches down to .48, under the crest at .62.
        kit.Paint(Palette.Leaf, .45f).At(0, 0, 0).Tube([new(0, -.2f, 0), new(0, .7f, 0)], .13f, 10);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .42f, .86f, .04f, roll: side * 28).Ball(.46f, .10f, .26f, 5);
    });

    private static readonly Model secondSprout = new("Second sprout", kit =>
    {
        kit.Paint(Palette.Fern, .45f).At(0, 0, 0).Tube(ModelKit.Curve(new(0, -.2f, 0), new(.1f, 1, 0), new(0, 1.9f, 0)), .15f, 10);
        kit.Paint(Palette.Leaf, .45f);
        foreach (int side in new[] { -1, 1 })
            kit.At(side * .56f, .82f, .06f, roll: side * 24).Ball(.60f, .12f, .34f, 5).At(side * .44f, 1.62f, .04f, roll: side * 34).Ball(.48f, .11f, .28f, 5);
        kit.At(0, 2.05f, 0).Ball(.22f, .30f, .22f, 5);
    });

    private static readonly Model crumb = new("Crumb of earth", kit => kit.Paint(Palette.Chestnut, .15f).At(0, 0, 0).Ball(.5f, 2));

    private static readonly Template<ParticleSystem> dust = new("Flying earth", (system, _) =>
    {
        system.Mesh = crumb.Mesh;
        system.PlaysAtOnce = false;
        system.Loops = false;
        system.RateOverTime = 0;
        // The burst of 26 comes with Play, when the vegetable pops out. As there is no steady
        // rate, a tap emits just its own few crumbs.
        system.Bursts = [(0, 26)];
        system.Duration = .3f;
        system.Size = (.12f, .30f);
        system.Speed = (3, 6);
        system.Angle = 50;
        system.Gravity = 9;
        system.Lifetime = (.6f, 1);
    });

    /// <param name="looks">The vegetables that grow here in turn.</param>
    public static Template<GrowYourOwnHarvestItemBase> Of(params Model[] looks) => new($"{looks[0].Name} bed", (mound, parts) =>
    {
        parts.Add(bed);
        // Rests .2 under the crest. The seed takes this as its landing place and hides itself in
        // Awake, so it needs no scale 0 here.
        mound.seed = parts.Add(GrowYourOwnSeed.Template, new(0, top - .2f, 0));
        (mound.sprout1, mound.sprout2) = (parts.Add(firstSprout, new(0, top - .04f, 0), scale: 0), parts.Add(secondSprout, new(0, top - .04f, 0), scale: 0));
        // Needs at least one look, as does the bed's name, which comes from the first.
        mound.vegetable = parts.Add(GrowYourOwnVegetable.Of(looks), new(0, top - .1f, 0), yaw: 180, scale: 0);
        mound.dustParticle = parts.Add(dust, new(0, top, .1f));
        mound.wateringLookTransform = parts.Spot("Look here", new(0, top, 0));
        // The trigger box hangs .2 below this spot and is .5 high, so it spans .05 to .55 and
        // stays under the crest.
        mound.pouringTarget = parts.Add<GrowingPouringTarget>("Thirsty earth", new(0, .5f, 0));
        mound.pouringTarget.targetOffset = 4;
        // Below any can that leans over it: water that begins inside would fall through.
        mound.pouringTarget.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, -.2f, 0), new(2.8f, .5f, 2.4f), true));

        // Has no place of its own yet: GrowYourOwnSet moves it behind each bed and shifts the look
        // target to suit.
        mound.seekWateringTarget = parts.Spot("Place to water from");
        parts.With<GrowYourOwnTapPlayArea>();
        parts.TouchBox(new(0, .4f, 0), new(3, .8f, 2.5f));
    });

    /// <summary>
    /// growthDelay is the shortest time between two phases. From planted seed to vegetable there
    /// are three such waits, so at least 3 * 2.5 = 7.5.
    /// </summary>
    private const float growthDelay = 2.5f, bounceTime = .5f;
    private const int sprinkle = 4;

    public GrowYourOwnSeed seed;
    public Transform sprout1, sprout2;
    /// <summary>Where somebody stands to water it, and what he turns to.</summary>
    public Transform seekWateringTarget, wateringLookTransform;
    public GrowYourOwnVegetable vegetable;
    public ParticleSystem dustParticle;
    public GrowingPouringTarget pouringTarget;

    /// <summary>
    /// Halves the sprout models: the second stem, 1.9 high in its model, stands .95 high in the
    /// bed.
    /// </summary>
    private readonly Vector3 sproutFinalScale = new(.5f);
    private GrowthPhasesEnum growthPhase;
    /// <summary>
    /// The gate for GrowPlant. While it is false, water has no effect, as before the first seed has
    /// landed.
    /// </summary>
    private bool canGrow;

    /// <summary>The vegetable is out.</summary>
    public event Action? OnFullyGrown;

    public bool IsFullyGrown { get; private set; }
    public GrowthPhasesEnum GrowthPhase => growthPhase;
    public GrowYourOwnVegetable Vegetable => vegetable;
    public Transform SeekWateringTarget => seekWateringTarget;
    public Transform WateringLookTransform => wateringLookTransform;
    public PouringTarget PouringTarget => pouringTarget;

    // Earth stays where it is.
    protected override bool GivesWay => false;

    protected override void Start() => pouringTarget.OnHandleHitByWater += HandleHitByWater;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_bush_rustle_tap, Transform);
        dustParticle.Emit(sprinkle);
    }

    /// <summary>All begins anew.</summary>
    /// <param name="isIntroComplete">Not the first time: another vegetable will grow.</param>
    public void DropSeed(float delay, bool isIntroComplete, Action? doOnComplete = null)
    {
        ResetMound(isIntroComplete);
        seed.Drop(delay, () =>
        {
            this.PlayFlat(SFX.ffn_ui_pop);
            // Opens the gate for the landing itself, so that this first call goes from None to
            // Seed without water.
            canGrow = true;
            GrowPlant();
            doOnComplete?.Invoke();
        });
    }

    /// <summary>For whoever cannot wait.</summary>
    public void GrowInstantly()
    {
        // Seed or first sprout may be showing at this moment; PopOut hides the second sprout.
        seed.Hide();
        sprout1.LocalScale = Vector3.Zero;
        PopOut();
    }

    private void ResetMound(bool isIntroComplete)
    {
        (growthPhase, IsFullyGrown) = (GrowthPhasesEnum.None, false);
        if (isIntroComplete) vegetable.ResetVegetable();
    }

    // Called in every step in which water arrives.
    private void HandleHitByWater(Transform waterOrigin) => GrowPlant();

    private void GrowPlant()
    {
        if (!canGrow) return;
        // Shut at once, because water calls again in the next step. Left open, the plant would
        // rush through its phases in a few steps.
        canGrow = false;
        growthPhase++;
        // The vegetable starts no timer, so water that goes on running finds the gate shut.
        if (growthPhase != GrowthPhasesEnum.Vegetable) StartRoutine(Utils.DoAfter(growthDelay, () => canGrow = true));
        switch (growthPhase)
        {
            case GrowthPhasesEnum.Seed:
                Sounds.Play(SFX.ffn_seed_planted, seed);
                break;
            case GrowthPhasesEnum.Sprout1:
                // The planted seed stays until now. Each phase clears away the one before, or both
                // would stand in the same spot.
                seed.Hide();
                BounceScaleUp(sprout1, sproutFinalScale);
                this.PlayFlat(SFX.ffn_seed_grow_01);
                break;
            case GrowthPhasesEnum.Sprout2:
                sprout1.LocalScale = Vector3.Zero;
                BounceScaleUp(sprout2, sproutFinalScale);
                this.PlayFlat(SFX.ffn_seed_grow_02);
                break;
            case GrowthPhasesEnum.Vegetable:
                this.PlayFlat(SFX.ffn_seed_grow_03);
                PopOut();
                break;
        }
    }

    private void PopOut()
    {
        sprout2.LocalScale = Vector3.Zero;
        dustParticle.Play();
        vegetable.PopOut(bounceTime);
        // Set before the event, so that whoever listens already reads true.
        IsFullyGrown = true;
        OnFullyGrown?.Invoke();
    }

    private static void BounceScaleUp(Transform thing, Vector3 to) => thing.ScaleTo(to, bounceTime, Ease.OutBounce);
}
