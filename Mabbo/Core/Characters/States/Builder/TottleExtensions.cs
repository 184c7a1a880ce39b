namespace Mabbo.Tottle.States.Builder;

/// <summary>Where the chains of words begin.</summary>
public static class TottleExtensions
{
    public static ISimpleStateBuilder LaughWithBuilder(this MabboTottle tottle) => new LaughStateBuilder(tottle);
    public static ISimpleStateBuilder FreakWithBuilder(this MabboTottle tottle) => new FreakStateBuilder(tottle);
    public static ISimpleStateBuilder CheerWithBuilder(this MabboTottle tottle) => new CheerStateBuilder(tottle);
    public static ISimpleStateBuilder CelebrateWithBuilder(this MabboTottle tottle) => new CelebrateStateBuilder(tottle);
    public static ISimpleStateBuilder FretWithBuilder(this MabboTottle tottle) => new FretStateBuilder(tottle);
    public static ISimpleStateBuilder TurnToWithBuilder(this MabboTottle tottle, Transform target) => new TurnToStateBuilder(tottle, target);
    public static IWaveAtStateBuilder WaveAtWithBuilder(this MabboTottle tottle) => new WaveStateBuilder(tottle);
    public static IJumpToStateBuilder JumpToWithBuilder(this MabboTottle tottle, Transform target, float duration, Curve curve) =>
        new JumpToStateBuilder(tottle, target, duration, curve);
    public static IJumpToStateBuilder JumpToPointWithBuilder(this MabboTottle tottle, AttachPoint target, float duration, Curve curve) =>
        new JumpToPointStateBuilder(tottle, target, duration, curve);
    public static ISeekStateBuilder SeekWithBuilder(this MabboTottle tottle, Transform seekTarget) => new SeekStateBuilder(tottle, seekTarget);
    public static ISeekStateBuilder SeekPointWithBuilder(this MabboTottle tottle, AttachPoint seekTarget) => new SeekPointStateBuilder(tottle, seekTarget);
    // Waits for its first user.
    public static IFleeStateBuilder FleeWithBuilder(this MabboTottle tottle, Transform fleeTarget) => new FleeStateBuilder(tottle, fleeTarget);
    public static IWanderStateBuilder WanderWithBuilder(this MabboTottle tottle, float duration) => new WanderStateBuilder(tottle, duration);
    // Waits for its first user.
    public static IFollowPathStateBuilder FollowPathWithBuilder(this MabboTottle tottle) => new FollowPathStateBuilder(tottle);

    /// <summary>It is done in any case, however busy the figure is and however often a child carries it off.</summary>
    /// <param name="withFreeHands">First it puts down what it holds.</param>
    public static Errand AsErrand(this ITottleStateBuilderBase verb, bool withFreeHands = false) => new((AbstractTottleStateBuilderBase)verb, withFreeHands);

    /// <summary>
    /// A flourish, as soon as the figure has time. The story goes on in any case: at once if a child takes the figure away before or meanwhile.
    /// <code>
    /// yield return zindle.WaveAtWithBuilder().WhenIdle();
    /// ThrowTorchTo(zindle);
    /// </code>
    /// </summary>
    public static IEnumerator WhenIdle(this ITottleStateBuilderBase verb)
    {
        var tottle = ((AbstractTottleStateBuilderBase)verb).Tottle;
        while (tottle.Exists() && tottle.Transform.IsActive && !tottle.IsDragging)
        {
            if (tottle.IsIdle)
            {
                yield return verb;
                yield break;
            }
            yield return Wait.NextStep;
        }
    }

    public static TottleStateSequence Sequence<T>(this MabboTottle tottle, T initialState) where T : ITottleStateBuilderBase =>
        TottleStateSequence.Create(tottle, initialState);
}
