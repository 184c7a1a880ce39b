namespace Diorama;

public enum Loop { Restart, ThereAndBack, AddUp }

/// <summary>
/// A movement from one value to another. It goes on from the step after its start, also while its target is hidden, and ends
/// quietly when that is destroyed. The start value is read when its turn comes. Of two on one property the later one is seen.
/// </summary>
public abstract class Tween : IProceeding
{
    private Ease ease;
    private Func<bool>? condition;
    private Action? onStart, onUpdate, onPass, onComplete, onKill;
    private long since, sinceReal;
    private bool hasBegun, wasKilled;
    private int pass;

    /// <summary>What the clock's small errors may add up to.</summary>
    private protected const float little = Time.StepSeconds / 100;

    protected Tween(IPart? target, float seconds)
    {
        Target = target;
        Duration = MathF.Max(0, seconds);
        (since, sinceReal) = (Time.Step, Time.RealStep);
        Game.Current.Tweens.Add(this);
    }

    public IPart? Target { get; private set; }

    /// <summary>Seconds of one pass.</summary>
    public float Duration { get; protected set; }
    public float DelaySeconds { get; private set; }
    public int Passes { get; private set; } = 1;
    protected Loop LoopKind { get; private set; }
    public bool IsUnscaled { get; private set; }
    internal Sequence? Owner { get; set; }

    /// <summary>True after any ending.</summary>
    public bool IsDone { get; private set; }
    public bool IsPlaying => !IsDone;

    /// <summary>Seconds from its start to its end, without the delay.</summary>
    internal float Total => Passes < 0 ? float.PositiveInfinity : Duration * Passes;

    public Tween With(Ease shape) { ease = shape; return this; }
    public Tween Delay(float seconds) { DelaySeconds = seconds; return this; }
    /// <summary>Plays it several times; a negative number never ends.</summary>
    public Tween Loops(int times, Loop kind = Loop.Restart) { Passes = times == 0 ? 1 : times; LoopKind = kind; return this; }
    /// <summary>Goes on while the game's time stands still.</summary>
    public Tween Unscaled() { IsUnscaled = true; return this; }
    /// <summary>Lets <see cref="KillAll"/> find it by this thing.</summary>
    public Tween For(IPart? target) { Target = target; return this; }

    /// <summary>Asked before each value; at the first no the tween is killed.</summary>
    public Tween While(Func<bool> asLongAs)
    {
        var earlier = condition;
        condition = earlier == null ? asLongAs : () => earlier() && asLongAs();
        return this;
    }

    /// <summary>After the delay, before the first value.</summary>
    public Tween OnStart(Action action) { onStart += action; return this; }
    /// <summary>After each value; several can be added.</summary>
    public Tween OnUpdate(Action action) { onUpdate += action; return this; }
    /// <summary>After each pass, the last one too.</summary>
    public Tween OnPass(Action action) { onPass += action; return this; }
    public Tween OnComplete(Action action) { onComplete += action; return this; }
    /// <summary>In every ending, also after completion.</summary>
    public Tween OnKill(Action action) { onKill += action; return this; }

    /// <summary>Ends it where it is, without completing.</summary>
    public void Kill()
    {
        if (IsDone) return;
        // What is killed and begun anew in each step moves, too.
        if (!hasBegun && Owner == null && this is not Sequence && (Target == null || Target.Exists()) && IsDue(out double time)) GoTo(time);
        if (IsDone) return;
        wasKilled = true;
        End();
    }

    /// <summary>Jumps to the end and completes; what never ends stops at the end of its present pass.</summary>
    public void Complete()
    {
        if (IsDone) return;
        if (Passes < 0) Passes = pass + 1;
        if (GoTo(Total)) Finish();
    }

    /// <summary>Kills every tween of a thing or of one of its components, also inside sequences. Nothing completes.</summary>
    public static void KillAll(IPart? target)
    {
        if (target != null) Game.Current.Tweens.KillAll(target.Transform);
    }

    /// <summary>Lets every tween of a thing jump to its end and complete.</summary>
    public static void CompleteAll(IPart? target)
    {
        if (target != null) Game.Current.Tweens.CompleteAll(target.Transform);
    }

    /// <summary>Whether any tween of a thing is under way, also inside a sequence.</summary>
    public static bool IsMoving(IPart? target) => target != null && Game.Current.Tweens.IsMoving(target.Transform);

    internal bool IsFor(Transform thing) => Target?.Transform == thing;

    internal virtual bool Moves(Transform thing) => !IsDone && IsFor(thing);

    internal virtual void KillFor(Transform thing)
    {
        if (IsFor(thing)) Kill();
    }

    internal void Step(bool real)
    {
        if (IsDone || IsUnscaled != real) return;
        if (!IsDue(out double time)) return;
        if (Target != null && !Target.Exists()) Kill();
        else if (GoTo(time) && time >= Total - little) Finish();
    }

    /// <summary>Whether its delay is over, and how long ago.</summary>
    private bool IsDue(out double time)
    {
        long steps = IsUnscaled ? Time.RealStep - sinceReal : Time.Step - since;
        // Exact after days, too: some tweens never end.
        double sinceDelay = steps * (double)Time.StepSeconds - DelaySeconds;
        time = Math.Max(0, sinceDelay);
        return steps > 0 && sinceDelay >= -little;
    }

    internal void Finish()
    {
        if (IsDone) return;
        End(onComplete);
    }

    private void End(Action? first = null)
    {
        IsDone = true;
        HandleOver();
        Call(first);
        Call(onKill);
    }

    /// <summary>Shows the value for a moment of its own time. False if it ended on the way.</summary>
    internal bool GoTo(double time)
    {
        int last = Passes < 0 ? int.MaxValue : Passes - 1;
        int now = Duration <= 0 ? pass : Math.Min((int)((time + little) / Duration), last);
        float t = 1;
        try
        {
            if (!hasBegun)
            {
                hasBegun = true;
                Call(onStart);
                if (IsDone) return false;
                Begin();
            }
            if (condition != null && !condition()) Kill();
            while (!IsDone && pass < now)
            {
                EndPass(pass++);
                Call(onPass);
            }
            if (IsDone) return false;
            // The last step of a pass counts as its end.
            if (Duration > 0 && (pass < last || time < Total - little)) t = (float)Math.Clamp(time / Duration - pass, 0, 1);
            Show(pass, t);
        }
        catch (Exception mishap)
        {
            Log.Mishap(mishap, Target);
            Kill();
        }
        if (!IsDone) Call(onUpdate);
        if (!IsDone && pass == last && t >= 1) Call(onPass);
        return !IsDone;
    }

    /// <summary>Its turn has come: read where the movement starts.</summary>
    protected virtual void Begin() { }

    /// <summary>Shows a moment of a pass; t runs from 0 to 1.</summary>
    protected abstract void Show(int pass, float t);

    protected virtual void EndPass(int pass) { }

    protected virtual void HandleOver() { }

    /// <summary>The eased progress in a pass, turned round where it goes back.</summary>
    protected float Progress(int pass, float t) => ease.At(LoopKind == Loop.ThereAndBack && pass % 2 == 1 ? 1 - t : t);

    /// <summary>The whole ways that earlier passes have added, its own and those of the sequence around it.</summary>
    protected int Added(int pass)
    {
        int own = LoopKind == Loop.AddUp ? pass : 0;
        return Owner is { LoopKind: Loop.AddUp } ? own + Owner.pass * (LoopKind == Loop.AddUp ? Passes : 1) : own;
    }

    /// <summary>Makes it ready to be played again by the sequence around it, unless it was killed.</summary>
    internal virtual void Rewind()
    {
        if (wasKilled) return;
        IsDone = false;
        pass = 0;
    }

    private void Call(Action? action)
    {
        if (action != null) Log.Guard(action, Target);
    }
}

/// <summary>A tween of any value that can be read, blended and written.</summary>
public sealed class ValueTween<T>(IPart? target, Func<T> read, Action<T> write, Func<T, T> end, Func<T, T, float, T> blend, float seconds)
    : Tween(target, seconds)
{
    private T from = default!, to = default!;

    protected override void Begin() => (from, to) = (read(), end(read()));

    protected override void Show(int pass, float t) => write(blend(from, to, Progress(pass, t) + Added(pass)));
}

internal sealed class TweenKeeper
{
    private readonly List<Tween> tweens = [];

    public void Add(Tween tween) => tweens.Add(tween);

    public void Step(bool real)
    {
        int count = tweens.Count;
        for (int i = 0; i < count; i++)
            if (tweens[i].Owner == null) tweens[i].Step(real);
        tweens.RemoveAll(static t => t.IsDone || t.Owner != null);
    }

    public void KillAll(Transform thing)
    {
        int count = tweens.Count;
        for (int i = 0; i < count; i++)
            if (tweens[i].Owner == null) tweens[i].KillFor(thing);
    }

    public void CompleteAll(Transform thing)
    {
        int count = tweens.Count;
        for (int i = 0; i < count; i++)
            if (tweens[i].Owner == null && tweens[i].IsFor(thing)) tweens[i].Complete();
    }

    public bool IsMoving(Transform thing) => tweens.Exists(tween => tween.Owner == null && tween.Moves(thing));
}
