/*
 * Lets the figure do one exercise and then go on to the state its caller names. The classes only
 * pick a clip and its options; playing it and leaving are the work of AbstractClipState. The jumps
 * in place end idling, while the other four ignore a drag and let the figure look around.
 */
namespace Mabbo.Tottle.States;

// What a figure does on the spot with its whole body.

public class JumpInPlaceState(ITottleState nextState, JumpInPlaceState.JumpSize size, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(ClipOf(size), nextState, doOnComplete, doAlways)
{
    public enum JumpSize { Small = 0, Medium = 1, Large = 2 }

    public JumpSize Size { get; } = size;

    /// <summary>
    /// Static, because its result goes to the base constructor, before there is an instance to ask.
    /// A value outside the enum, such as 3, does not throw: it gets the medium clip's name with
    /// null as its trigger.
    /// </summary>
    private static StateClip ClipOf(JumpSize size) => size switch
    {
        JumpSize.Small => new("Jump-In-Place-Small", "JumpInPlace_small") { EndsIdling = true },
        JumpSize.Medium => new("Jump-In-Place-Medium", "JumpInPlace_medium") { EndsIdling = true },
        JumpSize.Large => new("Jump-In-Place-Large", "JumpInPlace_large") { EndsIdling = true },
        _ => new("Jump-In-Place-Medium", null) { EndsIdling = true },
    };
}

public class JumpSpinState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Jump-Spin", "JumpSpin", LooksAround: true) { IgnoresDrag = true }, nextState, doOnComplete, doAlways);

public class StarJumpState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Star-Jump", "StarJump", LooksAround: true) { IgnoresDrag = true }, nextState, doOnComplete, doAlways);

public class ReachForSkyState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Reach-For-Sky", "ReachForSky", LooksAround: true) { IgnoresDrag = true }, nextState, doOnComplete, doAlways);

public class TouchToesState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Touch-Toes", "TouchToes", LooksAround: true) { IgnoresDrag = true }, nextState, doOnComplete, doAlways);
