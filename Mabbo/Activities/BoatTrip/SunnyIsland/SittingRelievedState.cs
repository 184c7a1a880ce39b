namespace Mabbo.BoatTrip;

/// <summary>A sigh in the shade.</summary>
public class SittingRelievedState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Sitting_Relieved", "Relieved", LooksAround: true), nextState, doOnComplete, doAlways);
