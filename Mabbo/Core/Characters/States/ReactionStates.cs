/*
 * Describes short reactions as data: nearly every type only passes a StateClip to its base,
 * together with the next state and the two callbacks. The bases do the playing; AbstractJoyState
 * adds no code and serves to tell the cheerful reactions from the others by type. Three states do
 * something besides the clip: they override HandleEnter and call the base first, because they read
 * the duration afterwards. Where a figure may sit or hold something, that is covered either by the
 * Sitting name in the same clip or by a class of its own.
 */
namespace Mabbo.Tottle.States;

// Short feelings: each plays its clip once and goes on with the next state.

/// <summary>Laughs, waves, cheers or celebrates, and has time for whatever a child wants meanwhile.</summary>
public abstract class AbstractJoyState(StateClip clip, ITottleState nextState, Action? doOnComplete, Action? doAlways)
    : AbstractClipState(clip, nextState, doOnComplete, doAlways);

/// <summary>
/// Carries a second clip name for sitting, so one class serves both postures.
/// </summary>
public class LaughingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("Laughing", "Laugh", Sitting: "Sitting-Laughing", LooksAround: false), nextState, doOnComplete, doAlways);

/// <summary>
/// Has no Sitting name, and unlike LaughingState it leaves LooksAround at its default.
/// </summary>
public class LaughingHoldingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("Laughing-Holding", "Laugh"), nextState, doOnComplete, doAlways);

/// <summary>Rolls on the floor, for as long as a laugh lasts.</summary>
public class RoflState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Laughing", "ROFL", LooksAround: false), nextState, doOnComplete, doAlways);

/// <summary>
/// Names no sitting clip; SittingFreakingState is the counterpart for that posture, so the caller
/// has to choose between the two.
/// </summary>
public class FreakingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Freaking", "Freak", LooksAround: false), nextState, doOnComplete, doAlways);

/// <summary>
/// Shares the name "Freak" with FreakingState and differs only in the clip, "Sitting-Freaking"
/// instead of "Freaking".
/// </summary>
public class SittingFreakingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Sitting-Freaking", "Freak", LooksAround: false), nextState, doOnComplete, doAlways);

/// <summary>
/// EndsIdling is set here but not for laughing, although both are joy states: the base type and the
/// clip's options are chosen independently.
/// </summary>
public class CheeringState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("Cheering", "Cheer", Sitting: "Sitting-Cheering", LooksAround: false) { EndsIdling = true }, nextState, doOnComplete, doAlways);

/// <summary>
/// The holding variant keeps the options of CheeringState but has no Sitting name.
/// </summary>
public class CheerHoldingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("Cheering-Holding", "Cheer", LooksAround: false) { EndsIdling = true }, nextState, doOnComplete, doAlways);

public class CelebratingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("Celebrating", "Celebrate", Sitting: "Sitting-Celebrating", LooksAround: false) { EndsIdling = true }, nextState,
        doOnComplete, doAlways);

/// <summary>
/// Uses the same "Celebrate" as CelebratingState with a clip of its own for full hands, and has no
/// Sitting name.
/// </summary>
public class CelebratingHoldingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("Celebrating-Holding", "Celebrate", LooksAround: false) { EndsIdling = true }, nextState, doOnComplete, doAlways);

/// <summary>
/// The only clip here that sets IgnoresDrag. It is also no joy state, so code that tests for
/// AbstractJoyState does not count it among the celebrations.
/// </summary>
public class CelebrationSpinState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Celebration-Spin", "CelebrationSpin", LooksAround: true) { IgnoresDrag = true }, nextState, doOnComplete, doAlways);

/// <summary>
/// Not a joy state, though it is built like LaughingState, with a sitting clip and LooksAround off.
/// </summary>
public class FrettingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Fretting", "Fret", Sitting: "Sitting-Fretting", LooksAround: false), nextState, doOnComplete, doAlways);

/// <summary>
/// Sitting is left to SittingWavingState, since this clip has no Sitting name.
/// </summary>
public class WavingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("Waving", "Wave"), nextState, doOnComplete, doAlways);

/// <summary>
/// Differs from the other two waves in setting EndsIdling; all three share the name "Wave".
/// </summary>
public class WavingHoldingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("Waving-Holding", "Wave") { EndsIdling = true }, nextState, doOnComplete, doAlways);

public class SittingWavingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("Sitting-Waving", "Wave"), nextState, doOnComplete, doAlways);

public class AmazedState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Amazed", "Amazed", Sitting: "Sitting-Amazed", LooksAround: false) { EndsIdling = true }, nextState, doOnComplete, doAlways);

public class ImpressedState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Impressed", "Impressed", Sitting: "Sitting-Impressed", LooksAround: false) { EndsIdling = true }, nextState,
        doOnComplete, doAlways);

public class SurpriseState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Surprised", "Surprised", Sitting: "Sitting-Surprised", LooksAround: false) { EndsIdling = true }, nextState,
        doOnComplete, doAlways);

/// <summary>
/// MovesHead is set for this state, the nod and the shake of the head, and in all three LooksAround
/// is off.
/// </summary>
public class OopsState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Oops", "Oops", Sitting: "Sitting-Oops", LooksAround: false) { EndsIdling = true, MovesHead = true }, nextState,
        doOnComplete, doAlways);

/// <summary>
/// A nod is a joy state while ShakeHeadState is not; otherwise their clips have the same options.
/// </summary>
public class NodHeadState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("NodHead", "NodHead", Sitting: "Sitting-NodHead", LooksAround: false) { EndsIdling = true, MovesHead = true }, nextState,
        doOnComplete, doAlways);

public class ShakeHeadState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("ShakeHead", "ShakeHead", Sitting: "Sitting-ShakeHead", LooksAround: false) { EndsIdling = true, MovesHead = true }, nextState,
        doOnComplete, doAlways);

/// <summary>
/// Leaves LooksAround at its default, as SneezeState does, whereas most reactions with a Sitting
/// name turn it off.
/// </summary>
public class BurpState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Burp", "Burp", Sitting: "Sitting-Burp") { EndsIdling = true }, nextState, doOnComplete, doAlways);

public class SneezeState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Sneeze", "Sneeze", Sitting: "Sitting-Sneezing") { EndsIdling = true }, nextState, doOnComplete, doAlways);

/// <summary>
/// Counts as joy, so it is treated like laughing wherever the type is tested, even though the face
/// it adds is a shocked one.
/// </summary>
public class FartingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractJoyState(new("Farting", "Fart", LooksAround: false), nextState, doOnComplete, doAlways)
{
    protected override void HandleEnter()
    {
        base.HandleEnter();
        // Must follow the base call, as the face lasts as long as the clip. With a duration of 0
        // no face is pushed, and an expression that is already there is not overwritten.
        if (duration > 0) tottle.PushExpression(HumanExpression.Shocked, duration, overwritePreviousExpressions: false);
    }
}

/// <summary>Wonders about something, or just wonders.</summary>
public class CuriousState(ITottleState nextState, Transform? pointOfInterest, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Curious", "Curious", Sitting: "Sitting-Curious", LooksAround: pointOfInterest != null) { EndsIdling = true }, nextState,
        doOnComplete, doAlways)
{
    // The point of interest is used twice: it decides in the constructor whether the clip looks
    // around, and here it draws the gaze for the clip's duration. Without one the figure just
    // plays the clip.
    protected override void HandleEnter()
    {
        base.HandleEnter();
        if (pointOfInterest != null) tottle.SetTemporaryObjectOfInterest(pointOfInterest, duration, overrideCurrent: true);
    }
}

/// <summary>
/// The head rings are optional: given null, the state plays its clip and both overrides do nothing
/// more than their base.
/// </summary>
public class DizzyState(ITottleState nextState, DizzyHeadRings? optionalHeadRings, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Dizzy", "Dizzy", Sitting: "Sitting-Dizzy", LooksAround: false), nextState, doOnComplete, doAlways)
{
    protected override void HandleEnter()
    {
        base.HandleEnter();
        // The rings start at once and are given the clip's duration, which is why the base has to
        // run first.
        optionalHeadRings?.Show(delay: 0, duration);
    }

    protected override void HandleExit()
    {
        // Needed for a state that ends before its clip does; the rings would otherwise still have
        // time left to show.
        optionalHeadRings?.Hide();
        base.HandleExit();
    }
}
