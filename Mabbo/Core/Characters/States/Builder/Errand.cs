namespace Mabbo.Tottle.States.Builder;

/// <summary>
/// Somebody is called and comes in any case. He waits for an idle moment, gets up, puts down what he holds, and sets out again
/// whenever a child has carried him off:
/// <code>
/// var errand = tobble.SeekPointWithBuilder(chair).DoRun(true).AsErrand(withFreeHands: true);
/// yield return errand;
/// if (errand.IsComplete) yield return tobble.CheerWithBuilder();
/// </code>
/// It is broken off when it is called off, the figure is hidden or the goal is gone. Then he stands where he is and keeps no place.
/// </summary>
public sealed class Errand : AbstractTottleStateBuilder<Errand>
{
    private const float breath = .25f;

    private readonly AbstractTottleStateBuilderBase verb;
    private readonly bool needsFeet, needsHands;
    private Routine? comings;

    internal Errand(AbstractTottleStateBuilderBase verb, bool withFreeHands) : base(verb.Tottle)
    {
        this.verb = verb;
        needsFeet = verb is SeekStateBuilder or WanderStateBuilder or FollowPathStateBuilder;
        needsHands = withFreeHands || verb is JumpToStateBuilder;
    }

    // Whoever plays the guitar does so until it is put down.
    private bool HasTime => !_tottle.IsDragging && (_tottle.IsIdle || needsHands && _tottle.CurrentState is PlayingGuitarState);

    /// <summary>False only if the figure is hidden.</summary>
    public override bool Play()
    {
        if (!_tottle.Exists() || !_tottle.Transform.IsActive) return false;
        _tottle.StartRoutine(ref comings, Come(_doOnComplete, _doAlways));
        return true;
    }

    public void CallOff() => comings?.Stop();

    private protected override void HandleStoryStopped(ITottleState? begun) => CallOff();

    private IEnumerator Come(Action? doOnComplete, Action? doAlways)
    {
        bool isThere = false;
        try
        {
            while (!verb.IsPointless)
            {
                if (HasTime)
                {
                    isThere = verb.IsFulfilled;
                    if (isThere) yield break;
                    GetReady();
                    yield return verb;
                    isThere = verb.IsComplete;
                    if (isThere) yield break;
                }
                yield return Wait.Seconds(breath);
            }
        }
        finally
        {
            if (isThere && doOnComplete != null) Log.Guard(doOnComplete, _tottle);
            if (doAlways != null) Log.Guard(doAlways, _tottle);
        }
    }

    private void GetReady()
    {
        if (needsHands)
        {
            foreach (var prop in _tottle.HeldProps.OfType<BaseProp>()) prop.Release();
        }
        if (needsFeet) _tottle.Detach();
    }
}
