/*
 * Collects the settings for one action of a figure and hands them over when Play is called. Each
 * setter stores a value and returns the same builder, so that calls can be chained. Play passes
 * the stored values and the two callbacks of the base class to a method of MabboTottle, and
 * returns its answer, where false counts as a refusal. Nothing is used up by this, so an Errand
 * can play the same builder again and again. Before each attempt it asks IsPointless and then
 * IsFulfilled, which some builders override.
 */
namespace Mabbo.Tottle.States.Builder;

public interface ISimpleStateBuilder : ITottleStateBuilder<ISimpleStateBuilder>;

public class LaughStateBuilder(MabboTottle tottle) : AbstractTottleStateBuilder<ISimpleStateBuilder>(tottle), ISimpleStateBuilder
{
    /// <summary>
    /// The base puts both callbacks together whenever they are read, and its enumerator adds its
    /// own listeners only around Play. They must be read in here: a copy taken earlier would leave
    /// a waiting routine without word of the end.
    /// </summary>
    public override bool Play() => _tottle.Laugh(_doOnComplete, _doAlways);
}

public class FreakStateBuilder(MabboTottle tottle) : AbstractTottleStateBuilder<ISimpleStateBuilder>(tottle), ISimpleStateBuilder
{
    public override bool Play() => _tottle.Freak(_doOnComplete, _doAlways);
}

public class CheerStateBuilder(MabboTottle tottle) : AbstractTottleStateBuilder<ISimpleStateBuilder>(tottle), ISimpleStateBuilder
{
    public override bool Play() => _tottle.Cheer(_doOnComplete, _doAlways);
}

public class CelebrateStateBuilder(MabboTottle tottle) : AbstractTottleStateBuilder<ISimpleStateBuilder>(tottle), ISimpleStateBuilder
{
    public override bool Play() => _tottle.Celebrate(_doOnComplete, _doAlways);
}

public class FretStateBuilder(MabboTottle tottle) : AbstractTottleStateBuilder<ISimpleStateBuilder>(tottle), ISimpleStateBuilder
{
    public override bool Play() => _tottle.Fret(_doOnComplete, _doAlways);
}

public class TurnToStateBuilder(MabboTottle tottle, Transform target) : AbstractTottleStateBuilder<ISimpleStateBuilder>(tottle), ISimpleStateBuilder
{
    public override bool Play() => _tottle.TurnTo(target, _doOnComplete, _doAlways);
}

public interface IWaveAtStateBuilder : ITottleStateBuilder<IWaveAtStateBuilder>
{
    /// <summary>Without one it waves at the child.</summary>
    IWaveAtStateBuilder SetTarget(Transform target);
}

public class WaveStateBuilder(MabboTottle tottle) : AbstractTottleStateBuilder<IWaveAtStateBuilder>(tottle), IWaveAtStateBuilder
{
    /// <summary>
    /// Stays null unless SetTarget is called, and is passed to WaveAt like that.
    /// </summary>
    private Transform? _target;

    public IWaveAtStateBuilder SetTarget(Transform target) { _target = target; return this; }

    public override bool Play() => _tottle.WaveAt(_target, _doOnComplete, _doAlways);
}

public interface IJumpToStateBuilder : ITottleStateBuilder<IJumpToStateBuilder>
{
    IJumpToStateBuilder SetHeightMultiplier(float heightMultiplier);
}

/// <summary>
/// Errand knows this type and its subclasses, and lets the figure put down its props before the
/// jump.
/// </summary>
public class JumpToStateBuilder(MabboTottle tottle, Transform target, float duration, Curve curve)
    : AbstractTottleStateBuilder<IJumpToStateBuilder>(tottle), IJumpToStateBuilder
{
    protected float _heightMultiplier = 1;

    public IJumpToStateBuilder SetHeightMultiplier(float heightMultiplier) { _heightMultiplier = heightMultiplier; return this; }

    /// <summary>
    /// Once the target is gone an errand gives up instead of trying again.
    /// </summary>
    internal override bool IsPointless => !target.Exists();

    public override bool Play() => _tottle.JumpTo(target, duration, curve, _heightMultiplier, _doOnComplete, _doAlways);
}

public class JumpToPointStateBuilder(MabboTottle tottle, AttachPoint target, float duration, Curve curve) : JumpToStateBuilder(tottle, target, duration, curve)
{
    /// <summary>
    /// In this initializer the name means the constructor parameter, in Play it means the field. So
    /// the parameter is not captured a second time beside the copy that the base class keeps.
    /// </summary>
    private readonly float duration = duration;
    private readonly Curve curve = curve;

    /// <summary>
    /// An errand asks this before it plays: a figure that already has the point counts as there and
    /// does not jump. IsPointless is asked first, so by then the target exists.
    /// </summary>
    internal override bool IsFulfilled => target.IsOccupiedBy(_tottle);

    public override bool Play() => _tottle.JumpToAttachPoint(target, duration, curve, _heightMultiplier, _doOnComplete, _doAlways);
}

public interface ISeekStateBuilder : ITottleStateBuilder<ISeekStateBuilder>
{
    ISeekStateBuilder SetStoppingDistance(float stoppingDistance);
    ISeekStateBuilder DoRun(bool doRun);
    /// <summary>
    /// The condition is asked many times, before each attempt of an errand and in each update of a
    /// DefaultSeekState that has one, so it should be cheap and change nothing.
    /// </summary>
    ISeekStateBuilder SetCancelCondition(Func<bool> cancelCondition);
}

/// <summary>
/// Errand detaches the figure from its place before it plays this type or a subclass.
/// </summary>
public class SeekStateBuilder(MabboTottle tottle, Transform target) : AbstractTottleStateBuilder<ISeekStateBuilder>(tottle), ISeekStateBuilder
{
    protected float _stoppingDistance = 1;
    protected bool _doRun;
    protected Func<bool>? _cancelCondition;

    public ISeekStateBuilder SetStoppingDistance(float stoppingDistance) { _stoppingDistance = stoppingDistance; return this; }
    public ISeekStateBuilder DoRun(bool doRun) { _doRun = doRun; return this; }
    public ISeekStateBuilder SetCancelCondition(Func<bool> cancelCondition) { _cancelCondition = cancelCondition; return this; }

    /// <summary>
    /// The target is checked first, so the condition is not called once the target is gone. Without
    /// a condition the comparison with true gives false.
    /// </summary>
    internal override bool IsPointless => !target.Exists() || _cancelCondition?.Invoke() == true;

    public override bool Play() => _tottle.Seek(target, _stoppingDistance, _doRun, _doOnComplete, _doAlways, _cancelCondition);
}

public class SeekPointStateBuilder(MabboTottle tottle, AttachPoint target) : SeekStateBuilder(tottle, target)
{
    /// <summary>
    /// Ends an errand as complete, without a walk, if the figure has the point already.
    /// </summary>
    internal override bool IsFulfilled => target.IsOccupiedBy(_tottle);

    public override bool Play() => _tottle.SeekAttachPoint(target, _stoppingDistance, _doRun, _doOnComplete, _doAlways, _cancelCondition);
}

public interface IFleeStateBuilder : ITottleStateBuilder<IFleeStateBuilder>
{
    IFleeStateBuilder SetSafeDistance(float safeDistance);
    IFleeStateBuilder DoRun(bool doRun);
}

public class FleeStateBuilder(MabboTottle tottle, Transform target) : AbstractTottleStateBuilder<IFleeStateBuilder>(tottle), IFleeStateBuilder
{
    /// <summary>
    /// Used unless SetSafeDistance is called.
    /// </summary>
    private float _safeDistance = 5;
    private bool _doRun;

    public IFleeStateBuilder SetSafeDistance(float safeDistance) { _safeDistance = safeDistance; return this; }
    public IFleeStateBuilder DoRun(bool doRun) { _doRun = doRun; return this; }

    public override bool Play() => _tottle.Flee(target, _safeDistance, _doRun, _doOnComplete, _doAlways);
}

public interface IWanderStateBuilder : ITottleStateBuilder<IWanderStateBuilder>
{
    IWanderStateBuilder DoRun(bool doRun);
}

/// <summary>
/// IsFulfilled and IsPointless both stay false here, so an errand made of this tries until one
/// attempt completes or it is called off. Each attempt asks for the full duration again.
/// </summary>
public class WanderStateBuilder(MabboTottle tottle, float duration) : AbstractTottleStateBuilder<IWanderStateBuilder>(tottle), IWanderStateBuilder
{
    private bool _doRun;

    public IWanderStateBuilder DoRun(bool doRun) { _doRun = doRun; return this; }

    public override bool Play() => _tottle.Wander(duration, _doRun, _doOnComplete, _doAlways);
}

public interface IFollowPathStateBuilder : ITottleStateBuilder<IFollowPathStateBuilder>
{
    IFollowPathStateBuilder SetStoppingDistance(float stoppingDistance);
    IFollowPathStateBuilder DoRun(bool doRun);
    IFollowPathStateBuilder DoLoopPath(bool doLoopPath);
}

public class FollowPathStateBuilder(MabboTottle tottle) : AbstractTottleStateBuilder<IFollowPathStateBuilder>(tottle), IFollowPathStateBuilder
{
    private bool _doLoopPath, _doRun;
    private float _stoppingDistance = 1;

    public IFollowPathStateBuilder SetStoppingDistance(float stoppingDistance) { _stoppingDistance = stoppingDistance; return this; }
    public IFollowPathStateBuilder DoRun(bool doRun) { _doRun = doRun; return this; }
    public IFollowPathStateBuilder DoLoopPath(bool doLoopPath) { _doLoopPath = doLoopPath; return this; }

    /// <summary>
    /// No path is among the settings; the figure is only told how to follow one.
    /// </summary>
    public override bool Play() => _tottle.FollowPath(_doLoopPath, _stoppingDistance, _doRun, _doOnComplete, _doAlways);
}
