/*
 * Offers milk as a help for falling asleep. The Drink component on the same object does the
 * drinking and reports to this class: each sip plays a sound, and the emptied bottle raises the
 * event that the need has been met. A tap or a timeout only draws attention to it.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Warm milk. When it is drunk up, it has done the baby good.</summary>
public sealed class NaptimeBottle : BabyBottle, INaptimeInteractable
{
    public static readonly Template<NaptimeBottle> Template = new("Bottle", (bottle, parts) =>
    {
        var look = parts.Spot("Look");
        parts.Add(BabyBottle.Model, scale: .9f, under: look);
        parts.With<InHand>(hand => (hand.look, hand.place) = (look, BabyBottle.PlaceInHand));
        (bottle.holdPosition, bottle.dragRotation, bottle.draggingPlane) = (HoldPosition.EitherHand, new(0, 180, 0), new(0, 0, NapTimeSet.FRONT));
        parts.With<Drink>(drink => (drink.color1, drink.color2) = (BabyBottle.MILK, Palette.White));
        parts.TouchBox(new(0, .65f, 0), new(1.2f, 1.6f, 1));
        parts.With<TapPlayBaseProp>();
        parts.With<BaseSeekTapAction>();
        parts.With<NaptimeMimbiInteraction>();
    });

    private const float sipSeconds = 1.75f;

    private Drink drink;

    public event Action? OnTapReactionStarted;
    // What has been drunk stays drunk.
    event Action? INaptimeInteractable.OnTapReactionCancelled { add { } remove { } }

    /// <summary>
    /// It is offered only while it stands free, neither under a finger nor in a hand.
    /// </summary>
    public bool CanBeUsed => !IsDragging && !IsAttached;

    protected override void Start()
    {
        base.Start();
        // The template adds the Drink, so it can be fetched here; without one, the next line would
        // fail.
        drink = Get<Drink>()!;
        drink.OnConsumed += HandleConsumed;
        drink.OnSip += HandleSip;
    }

    public void Reset() { }

    public void TimeOut()
    {
        if (IsAttached) return;
        this.PlayFlat(SFX.emb_prompt);
        this.Wobble();
    }

    private void HandleConsumed(Transform thing) => OnTapReactionStarted?.Invoke();

    private void HandleSip(Transform thing)
    {
        Sounds.Play(SFX.vyb_bottle_drink_loop, this);
        // The sound is a loop and would not end by itself, so it is stopped after 1.75 seconds.
        StartRoutine(Utils.DoAfter(sipSeconds, () => Sounds.Stop(SFX.vyb_bottle_drink_loop, this)));
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.vyb_bottle_grab, this);
        // In a hand it keeps still, for a wobble would work against the pose of the hand.
        if (!IsAttached) this.Wobble();
    }
}
