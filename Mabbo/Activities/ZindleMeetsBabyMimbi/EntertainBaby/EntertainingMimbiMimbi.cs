/*
 * Runs the baby's moods on top of the base class: a countdown in Update ends in a sneeze, and taps
 * add up to a burp or now and then bring a raspberry. Being tapped, dragged or asked for a mood
 * starts the countdown anew, so a busy baby seldom sneezes by itself. Sneeze, burp and raspberry
 * are announced by events only once TrySetState has accepted the new state.
 */
namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby: it sneezes now and then, and whoever tickles it long enough gets a raspberry or a burp.</summary>
public sealed class EntertainingMimbiMimbi : BaseMimbiTottle
{
    private const float BURP_TAP_THRESHOLD = 1, raspberryChance = .35f, messDelay = .4f;

    private float sneezeDelay, burpTapValue;

    public event Action? OnHappy;
    public event Action<ITottleState>? OnSneeze, OnBurp, OnRaspberry;

    private static float RandomSneezeDelay => Dice.Range(10f, 30f);

    /// <summary>Its hands are always out for something new.</summary>
    public override bool IsAvailableToHoldProp => CurrentState is not (null or DrinkingState);

    protected override void Start()
    {
        base.Start();
        ResetSneeze();
    }

    protected override void Update()
    {
        base.Update();
        sneezeDelay -= Time.StepSeconds;
        if (sneezeDelay <= 0) Sneeze();
    }

    protected override void AddPropHolderComponents()
    {
        propHolderFactory.AddPropHolderComponent(new MimbiMilkDrinkHolder());
        propHolderFactory.AddPropHolderComponent(new MimbiToyHolder());
    }

    protected override void HandleTap()
    {
        WhenIdle(ResetSneeze);
        // A tap adds .15 on average, so a burp takes about 7 taps, at the least about 4 and at the
        // most about 20.
        burpTapValue += Dice.Range(.05f, .25f);
        if (burpTapValue >= BURP_TAP_THRESHOLD)
        {
            var burp = new BurpState(new IdleState());
            // If the state is refused, the sum stays over the threshold and the next tap tries
            // again.
            if (!TrySetState(burp)) return;
            burpTapValue = 0;
            OnBurp?.Invoke(burp);
        }
        else if (IsHoldingProp || Dice.Value >= raspberryChance) base.HandleTap();
        else
        {
            var raspberry = new DizzyState(new IdleState(), null);
            if (!TrySetState(raspberry)) return;
            Sounds.Play(VO.emb_zindle_raspberry_blow, this);
            OnRaspberry?.Invoke(raspberry);
        }
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        ResetSneeze();
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        ResetSneeze();
    }

    public override void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        // Whatever it was laughing about, this is better.
        if (!IsIdle) TrySetState(new IdleState());
        base.HandlePropHeld(item, point);
    }

    protected override bool CanEnterState(ITottleState? state)
    {
        // Runs while the entry is still being asked about, so asking has an effect: it sets the
        // timer for the messy mouth.
        if (state is DrinkingState) SetMessyMouth();
        return base.CanEnterState(state);
    }

    public override bool Laugh(Action? doOnComplete = null, Action? doAlways = null)
    {
        ResetSneeze();
        return base.Laugh(doOnComplete, doAlways);
    }

    public override bool Freak(Action? doOnComplete = null, Action? doAlways = null)
    {
        ResetSneeze();
        return base.Freak(doOnComplete, doAlways);
    }

    public void Happy()
    {
        ResetSneeze();
        OnHappy?.Invoke();
    }

    public void Curious(Transform pointOfInterest)
    {
        ResetSneeze();
        TrySetState(new CuriousState(new IdleState(), pointOfInterest));
    }

    public void Surprise()
    {
        ResetSneeze();
        TrySetState(new SurpriseState(new IdleState()));
    }

    public void Sneeze()
    {
        // Reset first, so that a refused sneeze waits another 10 to 30 seconds rather than trying
        // again in the next frame.
        ResetSneeze();
        var sneeze = new SneezeState(new IdleState());
        if (TrySetState(sneeze)) OnSneeze?.Invoke(sneeze);
    }

    public void ResetSneeze() => sneezeDelay = RandomSneezeDelay;

    /// <summary>
    /// The first held prop with a Drink gives the colour. It is picked out before the delay, so it
    /// still counts if it is put down meanwhile; without one, or with another kind of face, nothing
    /// happens.
    /// </summary>
    public void SetMessyMouth()
    {
        if (HeldProps.Select(held => held.TryGetComponent<Drink>(out var drink) ? drink : null).FirstOrDefault(drink => drink != null) is { } drink)
            StartRoutine(Utils.DoAfter(messDelay, () => (face as MessyMouthFace)?.SetMessyFace(drink.color1)));
    }
}
