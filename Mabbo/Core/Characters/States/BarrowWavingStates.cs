/*
 * Waves with one arm while the figure has a barrow; both states only pass their own clip, with
 * EndsIdling set, and their callbacks to AbstractClipState, which does all the rest.
 */
namespace Mabbo.Tottle.States;

/// <summary>One hand waves, the other one holds the barrow.</summary>
public static class BarrowWavingStates
{
    public class RightHandWavingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
        : AbstractClipState(new("Waving-Wheelbarrow-RightArm", "RightHandWave") { EndsIdling = true }, nextState, doOnComplete, doAlways);

    public class LeftHandWavingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
        : AbstractClipState(new("Waving-Wheelbarrow-LeftArm", "LeftHandWave") { EndsIdling = true }, nextState, doOnComplete, doAlways);
}
