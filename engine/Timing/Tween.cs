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
    private bool hasBegun, isOver;
    private int pass;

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
    public bool IsDone => isOver;
    public bool IsPlaying => !isOver;

    /// <summary>Seconds from its start to its end, without the delay.</summary>
    internal float Total => Passes < 0 ? float.PositiveInfinity : Duration * Passes;

    /// <summary>Seconds since its turn came.</summary>
    public float Elapsed => (IsUnscaled ? Time.RealStep - sinceReal : Time.Step - since) * Time.StepSeconds - DelaySeconds;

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
        if (isOver) return;
        isOver = true;
        HandleOver();
        Call(onKill);
    }

    /// <summary>Jumps to the end and completes.</summary>
    public void Complete()
    {
        if (isOver) return;
        float end = Passes < 0 ? Duration * (pass + 1) : Total;
        if (GoTo(end)) Finish();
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

    /// <summary>Whether any tween of a thing is under way.</summary>
    public static bool IsMoving(IPart? target) => target != null && Game.Current.Tweens.IsMoving(target.Transform);

    internal bool IsFor(Transform thing) => Target?.Transform == thing;

    internal virtual void KillFor(Transform thing)
    {
        if (IsFor(thing)) Kill();
    }

    internal void Step(bool real)
    {
        if (isOver || IsUnscaled != real || (real ? Time.RealStep <= sinceReal : Time.Step <= since)) return;
        if (Target != null && !Target.Exists())
        {
            Kill();
            return;
        }
        float elapsed = Elapsed;
        if (elapsed < -Time.StepSeconds / 100) return;
        if (GoTo(MathF.Max(0, elapsed)) && elapsed >= Total - Time.StepSeconds / 100) Finish();
    }

    internal void Finish()
    {
        if (isOver) return;
        isOver = true;
        HandleOver();
        Call(onComplete);
        Call(onKill);
    }

    /// <summary>Shows the value for a moment of its own time. False if it ended on the way.</summary>
    internal bool GoTo(float time)
    {
        if (!hasBegun)
        {
            hasBegun = true;
            Call(onStart);
            if (isOver) return false;
            Guard(Begin);
        }
        if (condition != null && !Ask(condition))
        {
            Kill();
            return false;
        }
        int last = Passes < 0 ? int.MaxValue : Passes - 1;
        int now = Duration <= 0 ? Math.Max(0, Math.Min(last, pass)) : Math.Min((int)((time + Time.StepSeconds / 100) / Duration), last);
        while (pass < now)
        {
            EndPass(pass);
            pass++;
            Call(onPass);
            if (isOver) return false;
        }
        float t = Duration <= 0 ? 1 : Math.Clamp((time - pass * Duration) / Duration, 0, 1);
        // The last step of a pass counts as its end, whatever the clock's small errors say.
        if (Duration > 0 && pass == last && time >= Total - Time.StepSeconds / 100) t = 1;
        try
        {
            Show(pass, t);
        }
        catch (Exception mishap)
        {
            Log.Mishap(mishap, Target);
            Kill();
        }
        if (isOver) return false;
        Call(onUpdate);
        if (!isOver && pass == last && t >= 1) Call(onPass);
        return !isOver;
    }

    /// <summary>Its turn has come: read where the movement starts.</summary>
    protected virtual void Begin() { }

    /// <summary>Shows a moment of a pass; t runs from 0 to 1.</summary>
    protected abstract void Show(int pass, float t);

    protected virtual void EndPass(int pass) { }

    protected virtual void HandleOver() { }

    /// <summary>The eased progress in a pass, turned round where it goes back.</summary>
    protected float Progress(int pass, float t)
    {
        float way = ease.At(LoopKind == Loop.ThereAndBack && pass % 2 == 1 ? 1 - t : t);
        return LoopKind == Loop.AddUp ? way + pass : way;
    }

    /// <summary>Makes it ready to be played again by the sequence around it.</summary>
    internal virtual void Rewind()
    {
        if (isOver && !isRewindable) return;
        isOver = false;
        pass = 0;
    }

    private bool isRewindable;

    /// <summary>Inside a sequence the end of a part is not the end of its life: the sequence may come round again.</summary>
    internal void FinishPart()
    {
        isRewindable = true;
        Finish();
    }

    private void Call(Action? action)
    {
        if (action != null) Guard(action);
    }

    private void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception mishap)
        {
            Log.Mishap(mishap, Target);
        }
    }

    private bool Ask(Func<bool> question)
    {
        try
        {
            return question();
        }
        catch (Exception mishap)
        {
            Log.Mishap(mishap, Target);
            return false;
        }
    }
}

/// <summary>A tween of any value that can be read, blended and written.</summary>
public sealed class ValueTween<T>(IPart? target, Func<T> read, Action<T> write, Func<T, T> end, Func<T, T, float, T> blend, float seconds) : Tween(target, seconds)
{
    private T from = default!, to = default!;

    protected override void Begin() => (from, to) = (read(), end(read()));

    protected override void Show(int pass, float t) => write(blend(from, to, Progress(pass, t)));
}

internal sealed class TweenKeeper
{
    private readonly List<Tween> tweens = [];

    public void Add(Tween tween) => tweens.Add(tween);

    public void Remove(Tween tween) => tweens.Remove(tween);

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

    public bool IsMoving(Transform thing)
    {
        foreach (var tween in tweens)
            if (!tween.IsDone && tween.IsFor(thing)) return true;
        return false;
    }
}
