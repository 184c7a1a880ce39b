/*
 * Tells through IsActionableState whether this figure can be called; by default BaseTapPlayObject
 * asks at the tap and again each step while the tap waits, so a changed flag counts at once.
 */
namespace Mabbo.Input;

/// <summary>The set says what its figure may be called away from.</summary>
public class ConfigurableTapPlayTottleBehaviour : TapPlayTottleBehaviour
{
    public bool mustBeIdle = true;
    public bool allowAttached = true;
    public bool allowSeeking = true;
    public bool allowHolding = true;
    public bool allowWaving = true;
    public bool allowLaughing = true;
    public bool allowCheering = true;
    public bool allowCelebrating = true;
    /// <summary>Whoever turns with something in his hands may always be called.</summary>
    public bool allowTurning = true;

    /// <summary>
    /// All parts must hold: the true for TurnToObjectWhileHoldingState overrides only allowTurning,
    /// so mustBeIdle, allowHolding or allowAttached can still refuse him. A state without an arm of
    /// its own passes the switch.
    /// </summary>
    public override bool IsActionableState => (!mustBeIdle || Tottle.IsIdle)
        && (allowHolding || !Tottle.IsHoldingProp)
        && (allowAttached || !Tottle.IsAttached)
        && Tottle.CurrentState switch
        {
            SeekState => allowSeeking,
            WavingState or WavingHoldingState or SittingWavingState => allowWaving,
            LaughingState or LaughingHoldingState => allowLaughing,
            CheeringState or CheerHoldingState => allowCheering,
            CelebratingState or CelebratingHoldingState => allowCelebrating,
            TurnToObjectWhileHoldingState => true,
            TurnToObjectState => allowTurning,
            _ => true,
        };
}
