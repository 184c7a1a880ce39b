/*
 * Builds the medicine bottle and handles the syringe that may hang in its neck. Attaching a
 * syringe there refills it and adds its weight to the bottle's, and detaching takes the weight off
 * again; the needle of the scales and the height chart read the results through Mass and Height. A
 * tap, or a move of the bottle to another attach point, releases the syringe. Dragging lets drops
 * fall and builds up a shake value that splashes the screen when it is full.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>Sweet medicine: figures drink it, the syringe is filled in it, and whoever shakes it has it on the lens.</summary>
public class MedicineBottleAdjustedBaseProp : AttachPointAdjustedBaseProp
{
    private const float ACCUMULATION_THRESHOLD = 5;
    private const float ownMass = .2f, dripping = 3, wobbling = .5f;

    private static readonly Model drop = new("Drop of medicine", kit => kit.Paint(Palette.Berry, .8f).Ball(.5f, 3));

    private static readonly Model look = new("Medicine", kit =>
    {
        kit.Paint(Palette.Berry, .9f).At(0, 0, 0).Lathe(30, Outline.Fillet([new(0, 0), new(.40f, 0), new(.40f, .74f), new(.17f, .98f), new(.17f, 1.12f)], .1f, 4, closed: false));
        // The ring at 1.14 covers the open rim of the glass, which ends at 1.12.
        kit.Paint(Palette.White).Tube(ModelKit.Ring(.18f, .18f, 1.14f, 22), .065f, 9);
        // The label stands just outside the glass, .412 against .40, and both its edges dip to
        // .395, so that they end inside the glass and show no gap.
        kit.Paint(Palette.Cream).At(0, 0, 0).Lathe(30, new(.395f, .20f), new(.412f, .21f), new(.412f, .63f), new(.395f, .64f));
        kit.Paint(Palette.Coral).At(0, .43f, .41f).Extrude(Outline.Heart(.15f), .05f, .02f, 2);
    });

    public static readonly Template<MedicineBottleAdjustedBaseProp> Template = new("Medicine", (bottle, parts) =>
    {
        bottle.modelTransform = parts.Spot("Body");
        parts.Add(look, under: bottle.modelTransform);
        parts.With<InHand>(held => (held.look, held.place) = (bottle.modelTransform, new(0, -.4f, 0)));
        // The syringe hangs in the neck with its nose down.
        var neck = parts.Add<AttachPoint>("Neck", new(0, 2.25f, 0), under: bottle.modelTransform);
        neck.Transform.LocalEulerAngles = new(0, 0, 180);
        neck.snapDistance = .15f;
        bottle.syringeAttachPoint = neck;
        bottle.dripParticles = parts.Add<ParticleSystem>("Drips", new(0, 1.15f, 0)).With(drips =>
        {
            drips.Mesh = drop.Mesh;
            // With no start of its own and a rate of 0, it gives drops only when other code calls
            // Play or raises the rate.
            drips.PlaysAtOnce = false;
            drips.Loops = false;
            drips.Duration = .6f;
            drips.RateOverTime = 0;
            drips.Speed = (1.4f, 2.6f);
            drips.Angle = 40;
            drips.Gravity = 9;
            drips.Lifetime = (.4f, .7f);
            drips.Size = (.08f, .17f);
            // Each Play throws six drops at once, until StartWeighing puts another burst here.
            drips.Bursts = [(0, 6)];
        });
        parts.With<Drink>(drink => (drink.color1, drink.color2, drink.numDrinksRequiredToConsume) = (Palette.Berry, Palette.Pink, 2));
        parts.TouchBox(new(0, .62f, 0), new(1, 1.35f, 1));
        (bottle.tapAudioID, bottle.returnToOriginAudioID) = (SFX.zuk_medbottle_ontap, SFX.zuk_medbottle_returns);
        (bottle.holdPosition, bottle.dragRotation) = (HoldPosition.EitherHand, new(0, 180, 0));
    });

    /// <summary>Here the syringe is filled.</summary>
    public AttachPoint syringeAttachPoint;
    public ParticleSystem dripParticles;
    public ScreenSplatEffect screenSplatEffect;
    public Transform modelTransform;

    private float accumulation;

    /// <summary>
    /// A syringe in the neck makes it taller, so the height depends on the neck at the moment of
    /// asking.
    /// </summary>
    public override float Height => syringeAttachPoint.IsAvailable ? .8f : 1;

    /// <summary>
    /// Null when the neck is empty or holds something else, which is why the callers use ?. on it.
    /// </summary>
    private SyringeProp? Syringe => syringeAttachPoint.Attached as SyringeProp;

    protected override void Awake()
    {
        syringeAttachPoint.OnItemAttached += HandleItemAttached;
        syringeAttachPoint.OnItemDetached += HandleItemDetached;
        base.Awake();
        mass.Value = ownMass;
    }

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is not SyringeProp syringe) return;
        syringe.Refill();
        // Read after Refill, so the weight of the full syringe counts. The sum is set afresh, not
        // added to the last value, so repeated filling cannot pile it up.
        mass.Value = ownMass + syringe.Mass.CurrentValue;
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point) => mass.Value = ownMass;

    public override void AttachToPoint(AttachPoint? point)
    {
        // Let go before the bottle itself changes place, and also when the new point is null.
        Syringe?.Release();
        base.AttachToPoint(point);
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        // In a hand the bottle keeps still, but the syringe is let go in either case.
        if (AttachPoint is not PropHoldPoint) modelTransform.Wobble();
        Syringe?.Release();
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        dripParticles.RateOverTime = dripping;
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        // Speed fills it and time drains it: at a dragVelocity of .1 and steps of .02 seconds it
        // gains .08 an update and splashes at the 63rd. Slower than the step it sinks back to 0.
        // It is neither cleared nor drained between two drags, so a new one goes on from the rest.
        accumulation = Math.Clamp(accumulation + dragVelocity - Time.StepSeconds, 0, ACCUMULATION_THRESHOLD);
        if (accumulation >= ACCUMULATION_THRESHOLD)
        {
            accumulation = 0;
            screenSplatEffect.ShowSplat();
            Play(SFX.zuk_medbottle_splash);
        }
        base.HandleDragUpdate(finger);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        dripParticles.RateOverTime = 0;
    }

    public override void PrepareForAuscultation() => dripParticles.Play();

    public override void StartWeighing(Action<float> onTapAction)
    {
        // Ten drops after half a second, still within the .6 seconds that the effect lasts. The
        // action for taps is not used: the needle follows the bottle through Mass alone.
        dripParticles.Bursts = [(.5f, 10)];
        dripParticles.Play();
    }

    public override void StopWeighing() => dripParticles.Play();

    public override void HandleMeasured()
    {
        IsTouchable = false;
        modelTransform.Wobble();
        Syringe?.Wobble(Transform.Right);
        // Touch returns after a time of its own, not at the end of the wobble, so look at this
        // constant when the wobble changes.
        StartRoutine(Utils.DoAfter(wobbling, () => IsTouchable = true));
    }
}
