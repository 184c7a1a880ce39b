/*
 * Ties each clip from BuildASnowmanClips to a state by the same two strings, so a clip that gets
 * another name needs it here too. The caller builds the chain by passing the next state, as in a
 * fall, then standing up, then idling.
 */
namespace Mabbo.SnowDay;

// What snow does to a figure, and a figure with snow: each plays its clip once and goes on with the next state.

public class BuildASnowmanFacePlantState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Face-Plant", "FacePlant") { EndsIdling = true }, nextState, doOnComplete, doAlways);

/// <summary>
/// Ends lying on its back, so BuildASnowmanStandUpAfterFall is passed as the next state.
/// </summary>
public class BuildASnowmanHitFallOverState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Hit-Fall-Over", "HitFallOver") { EndsIdling = true, IgnoresDrag = true }, nextState, doOnComplete, doAlways);

/// <summary>
/// Played for the flight off the snowman; the figure sets an idle state itself when it lands.
/// </summary>
public class BuildASnowmanKickOffState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Kick-Off", "KickOff") { EndsIdling = true }, nextState, doOnComplete, doAlways);

/// <summary>
/// The ball appears in the hand .3 s after this state is entered.
/// </summary>
public class BuildASnowmanPickUpSnowballState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Pick-Up-Snowball", "PickUpSnowball") { EndsIdling = true }, nextState, doOnComplete, doAlways);

public class BuildASnowmanShakeOffSnowState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Shake-Off-Snow", "ShakeOffSnow") { EndsIdling = true }, nextState, doOnComplete, doAlways);

public class BuildASnowmanShiverState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Shiver", "Shiver") { EndsIdling = true }, nextState, doOnComplete, doAlways);

public class BuildASnowmanStandUpAfterFall(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Stand-Up-After-Fall", "StandUpAfterFall") { EndsIdling = true }, nextState, doOnComplete, doAlways);

/// <summary>
/// The thrower lets the ball go .65 s after entering this state, by a timer of its own and not by
/// the clip.
/// </summary>
public class BuildASnowmanThrowSnowballState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Snowball-Throw", "ThrowSnowball") { EndsIdling = true, IgnoresDrag = true }, nextState, doOnComplete, doAlways);
