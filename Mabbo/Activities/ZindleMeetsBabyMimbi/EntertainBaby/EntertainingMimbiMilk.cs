/*
 * Adds to the bottle what happens while it is in the pram: attaching it to pramAttachPoint starts
 * the drops and the leaning, and detaching it ends both. In between, Update compares its place
 * with that of the frame before and tilts it accordingly. Taps and sips add sounds, the sips by
 * way of the Drink component found in Awake.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby's bottle. In the pram it leans over when that is pushed, and spills a little.</summary>
public sealed class EntertainingMimbiMilk : BabyBottle
{
    private const float sipTime = 1.75f, still = .002f;

    private static readonly Model drop = new("Drop of milk", kit => kit.Tinted().At(0, 0, 0).Ball(.5f, 3));

    public static readonly Template<EntertainingMimbiMilk> Template = new("Milk", (milk, parts) =>
    {
        milk.look = parts.Spot("Look");
        parts.Add(BabyBottle.Model, under: milk.look);
        (milk.holdPosition, milk.dragRotation) = (HoldPosition.EitherHand, new(0, 180, 0));
        parts.With<InHand>(hand => (hand.look, hand.place) = (milk.look, BabyBottle.PlaceInHand));
        parts.With<Drink>(drink => (drink.color1, drink.color2) = (BabyBottle.MILK, Palette.White));
        parts.TouchBox(new(0, .7f, 0), new(1.1f, 1.6f, .9f));
        milk.spillParticles = parts.Add<ParticleSystem>("Drops", new(0, 1.4f, 0));
        var drops = milk.spillParticles;
        drops.Mesh = drop.Mesh;
        drops.StartColour = BabyBottle.MILK;
        drops.PlaysAtOnce = false;
        drops.RateOverTime = 0;
        // With no rate over time, drops come only with the way covered, 5 for each unit, and none
        // while the bottle rests, though the system is playing.
        drops.RateOverDistance = 5;
        drops.Speed = (.8f, 1.6f);
        drops.Angle = 50;
        drops.Gravity = 7;
        drops.Lifetime = .8f;
        drops.Size = (.07f, .16f);
    });

    /// <summary>Its place in the pram.</summary>
    public AttachPoint pramAttachPoint;
    public ParticleSystem spillParticles;
    /// <summary>What jumps up as an invitation.</summary>
    public Transform look;

    private Drink drinkComponent = null!;
    private float previousPosition;
    private bool isInPram;

    protected override void Awake()
    {
        base.Awake();
        drinkComponent = Get<Drink>()!;
        drinkComponent.OnSip += HandleSip;
    }

    private void HandleSip(Transform _)
    {
        Sounds.Play(SFX.vyb_bottle_drink_loop, this);
        StartRoutine(Utils.DoAfter(sipTime, () => Sounds.Stop(SFX.vyb_bottle_drink_loop, this)));
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.vyb_bottle_grab, this);
        if (!IsAttached || isInPram) this.Wobble();
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (point == pramAttachPoint)
        {
            isInPram = true;
            spillParticles.Play();
            // Without this the first Update would take the way from an old place for a push, and
            // tilt the bottle.
            previousPosition = Transform.Position.X;
        }
        Sounds.Play(SFX.vyb_bottle_grab, this);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        spillParticles.Stop();
        isInPram = false;
    }

    protected override void Update()
    {
        if (!isInPram) return;
        float way = Transform.Position.X - previousPosition;
        previousPosition = Transform.Position.X;
        // The way is what one frame brought, not a speed. Rolling right aims at 55 degrees, left
        // at -40, rest at 0.
        var (lean, pace) = way > still ? (55, 10) : way < -still ? (-40, 10) : (0, 15);
        var turn = Transform.LocalEulerAngles;
        // Each frame covers a share of the angle left: at 1/60 second and pace 10 that is a sixth,
        // so from 0 towards 55 about 9 degrees. The clamp keeps a long frame from overshooting.
        Transform.LocalEulerAngles = turn with { Z = turn.Z + Motion.DeltaAngle(turn.Z, lean) * Math.Clamp(Time.StepSeconds * pace, 0, 1) };
    }
}
