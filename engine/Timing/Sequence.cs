/*
 * Plays entries, sorted by start, on a time line that the base Tween drives. Insert makes the
 * sequence a tween's Owner, so TweenKeeper drops it and it is moved from here: by PlayOn, or by
 * PlayBack in the returning passes of ThereAndBack. EndPass readies the entries for another pass.
 * IsPast marks what is over, and reached holds the last moment shown, -1 standing for none.
 */
namespace Diorama;

/// <summary>Tweens, pauses and calls on one time line. Tweens that are put in no longer run by themselves.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Entry> entries = [];
    private float lastStart, reached = -1;

    public Sequence(IPart? target = null) : base(target, 0) => With(Ease.Linear);

    private sealed class Entry(float start, Tween? tween, Action? call)
    {
        public readonly float Start = start;
        public readonly Tween? Tween = tween;
        public readonly Action? Call = call;
        public bool IsPast;
        public float End => Start + (Tween?.Total ?? 0);
    }

    /// <summary>After all that is in it.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Together with what was put in last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Append(Action call) => Insert(Duration, call);

    public Sequence Interval(float seconds)
    {
        lastStart = Duration;
        Duration += MathF.Max(0, seconds);
        return this;
    }

    public Sequence Insert(float at, Tween tween)
    {
        tween.Owner = this;
        // Something endless would never let the rest have its turn.
        if (tween.Passes < 0) tween.Loops(1);
        lastStart = at;
        // The delay goes into the start, but not into lastStart. Put in at 1, a tween with a delay
        // of 0.5 and two passes of 1 second runs from 1.5 to 3.5, and a Join after it begins at 1.
        var entry = new Entry(at + tween.DelaySeconds, tween, null);
        Add(entry);
        Duration = MathF.Max(Duration, entry.End);
        return this;
    }

    public Sequence Insert(float at, Action call)
    {
        lastStart = at;
        Add(new Entry(at, null, call));
        Duration = MathF.Max(Duration, at);
        return this;
    }

    private void Add(Entry entry)
    {
        // Equal starts keep the order in which they were put in. PlayOn needs the sorting to stop
        // early.
        int place = entries.Count;
        while (place > 0 && entries[place - 1].Start > entry.Start) place--;
        entries.Insert(place, entry);
    }

    protected override void Show(int pass, float t)
    {
        float now = Progress(pass, t) * Duration;
        if (LoopKind == Loop.ThereAndBack && pass % 2 == 1) PlayBack(now);
        else PlayOn(now);
    }

    protected override void EndPass(int pass)
    {
        // A step can leap over the end of a pass, so what is left of it is played first.
        Show(pass, 1);
        if (IsDone || LoopKind == Loop.ThereAndBack) return;
        // What adds up goes on from where it is; the rest goes back to where it began.
        for (int i = entries.Count - 1; i >= 0; i--)
        {
            // Going from last to first, the earliest tween on a property writes its start value
            // last, and that one stays.
            var entry = entries[i];
            entry.IsPast = false;
            if (entry.Tween == null) continue;
            entry.Tween.Rewind();
            if (LoopKind == Loop.Restart && !entry.Tween.IsDone) entry.Tween.GoTo(0);
        }
        reached = -1;
    }

    private void PlayOn(float now)
    {
        for (int i = 0; i < entries.Count && !IsDone; i++)
        {
            var entry = entries[i];
            if (entry.Start > now + little) break;
            if (entry.IsPast) continue;
            if (entry.Call != null)
            {
                // Marked first, so the call cannot set itself off again by moving the sequence.
                entry.IsPast = true;
                Log.Guard(entry.Call, Target);
            }
            else if (entry.Tween!.IsDone) entry.IsPast = true;
            else if (entry.Tween.GoTo(MathF.Min(now - entry.Start, entry.Tween.Total)) && now >= entry.End - little)
            {
                entry.IsPast = true;
                entry.Tween.Finish();
            }
        }
        reached = now;
    }

    private void PlayBack(float now)
    {
        for (int i = entries.Count - 1; i >= 0 && !IsDone; i--)
        {
            var entry = entries[i];
            if (entry.End < now) break;
            if (entry.Call != null)
            {
                // With a call at 1, going back from 1.2 to 0.98 runs it and lowers the flag; 0.96
                // does not run it again, but the next way forward does.
                if (entry.IsPast && entry.Start >= now) Log.Guard(entry.Call, Target);
                entry.IsPast = entry.Start < now;
                continue;
            }
            // GoTo only counts passes upwards, so an earlier moment needs the count back at zero.
            entry.Tween!.Rewind();
            entry.IsPast = false;
            // What was never reached must not begin here. A tween that starts at 1 is put to its
            // start value when time falls from 1.02 to 0.99, then left alone.
            if (!entry.Tween.IsDone && entry.Start <= reached) entry.Tween.GoTo(MathF.Max(0, now - entry.Start));
        }
        reached = now;
    }

    internal override bool Moves(Transform thing) => base.Moves(thing) || entries.Exists(entry => entry.Tween?.Moves(thing) == true);

    internal override void KillFor(Transform thing)
    {
        if (IsFor(thing))
        {
            Kill();
            return;
        }
        foreach (var entry in entries) entry.Tween?.KillFor(thing);
    }

    protected override void HandleOver()
    {
        // Finished tweens ignore this; the others end without completing.
        foreach (var entry in entries) entry.Tween?.Kill();
    }

    internal override void Rewind()
    {
        base.Rewind();
        reached = -1;
        foreach (var entry in entries)
        {
            entry.IsPast = false;
            entry.Tween?.Rewind();
        }
    }
}
