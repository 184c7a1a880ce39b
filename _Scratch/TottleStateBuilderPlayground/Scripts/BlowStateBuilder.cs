/*
 * Adds blowing to what a figure can be told. SetBlowSize keeps a size and returns the builder for
 * the next word; Play makes an ExampleBlowState of it and asks the figure to take it on.
 */
namespace Mabbo.Scratch;

/// <summary>How a new verb is made: a state, and a word that begins a chain.</summary>
public interface IBlowStateBuilder : ITottleStateBuilder<IBlowStateBuilder>
{
    IBlowStateBuilder SetBlowSize(CustomStates.BlowSize size);
}

public sealed class BlowStateBuilder(MabboTottle tottle) : AbstractTottleStateBuilder<IBlowStateBuilder>(tottle), IBlowStateBuilder
{
    /// <summary>
    /// Small unless SetBlowSize is called, as that is the enum's first value.
    /// </summary>
    private CustomStates.BlowSize _blowSize;

    public IBlowStateBuilder SetBlowSize(CustomStates.BlowSize size)
    {
        _blowSize = size;
        return this;
    }

    /// <summary>
    /// Each Play makes a new state, so a builder can be kept and played again. Idling follows the
    /// blow.
    /// </summary>
    public override bool Play() => _tottle.TrySetState(new CustomStates.ExampleBlowState(new IdleState(), _blowSize, _doOnComplete, _doAlways));
}

public static class CustomStates
{
    public enum BlowSize { Small, Large }

    /// <summary>Blows as if there were candles.</summary>
    public sealed class ExampleBlowState(ITottleState nextState, BlowSize blowSize, Action? doOnComplete, Action? doAlways)
        : AbstractPlayThroughState(nextState, doOnComplete, doAlways)
    {
        private const float resetTime = .15f;
        private static readonly int blowBig = Animator.Id("BlowBig"), blowSmall = Animator.Id("BlowSmall");

        protected override void HandleEnter()
        {
            bool isLarge = blowSize == BlowSize.Large;
            // Length and trigger must be chosen by the same size, or duration would belong to
            // another clip than the one started.
            duration = DurationOf(isLarge ? "Blowing-Big" : "Blowing-Small");
            animator.SetTrigger(isLarge ? blowBig : blowSmall, autoReset: true, resetTime);
        }
    }
}
