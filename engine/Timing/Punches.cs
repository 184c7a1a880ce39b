namespace Diorama;

/// <summary>Knocks and shakes: a thing leaves its rest value and swings back to it.</summary>
public static class Punches
{
    // Where a thing rests while it is being knocked about: a second knock must come back there, not to where it found the thing.
    private static readonly Dictionary<(Transform, string), Knock> running = [];

    private sealed record Knock(Tween Tween, Vector3 Rest);

    // What lies on top of a thing's own turn: only all of it together can be taken off again.
    private static readonly Dictionary<Transform, List<Swing>> swinging = [];

    private sealed record Swing(Transform? Place) { public Quaternion Turn = Quaternion.Identity; }

    internal static void Forget()
    {
        running.Clear();
        swinging.Clear();
    }

    /// <param name="vibrato">Swings in a second.</param>
    /// <param name="elasticity">How far it swings to the other side: 0 not at all, 1 as far.</param>
    public static Tween PunchPosition(this IPart part, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        Start(part, "position", t => t.LocalPosition, (t, v) => t.LocalPosition = v, Swings(by, seconds, vibrato, elasticity), seconds);

    public static Tween PunchScale(this IPart part, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        Start(part, "scale", t => t.LocalScale, (t, v) => t.LocalScale = v, Swings(by, seconds, vibrato, elasticity), seconds);

    public static Tween PunchRotation(this IPart part, Vector3 degrees, float seconds, int vibrato = 10, float elasticity = 1) =>
        Start(part, "rotation", Angles, Turn, Swings(degrees, seconds, vibrato, elasticity), seconds);

    /// <summary>Swings on top of whatever else moves or turns the thing.</summary>
    public static Tween BlendPunchPosition(this IPart part, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        Blend(part, (t, v) => t.LocalPosition += v, Swings(by, seconds, vibrato, elasticity), seconds);

    public static Tween BlendPunchScale(this IPart part, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        Blend(part, (t, v) => t.LocalScale += v, Swings(by, seconds, vibrato, elasticity), seconds);

    /// <summary>Turns on top of whatever else turns the thing. Put elsewhere, it hangs there as it was put.</summary>
    public static Tween BlendPunchRotation(this IPart part, Vector3 degrees, float seconds, int vibrato = 10, float elasticity = 1)
    {
        var (thing, swing) = (part.Transform, Swings(degrees, seconds, vibrato, elasticity));
        var mine = new Swing(thing.Parent);
        if (!swinging.TryGetValue(thing, out var all)) swinging[thing] = all = [];
        all.Add(mine);
        return Tweens.Run(0, 1, seconds, t =>
        {
            var bare = thing.LocalRotation * Quaternion.Inverse(SwingOf(thing));
            mine.Turn = Motion.Euler(swing(t));
            thing.LocalRotation = bare * SwingOf(thing);
        }, Ease.Linear, part).While(() => thing.Parent == mine.Place).OnKill(() =>
        {
            all.Remove(mine);
            if (all.Count == 0) swinging.Remove(thing);
        });
    }

    public static Tween ShakePosition(this IPart part, Vector3 strength, float seconds, int vibrato = 10, bool fades = true) =>
        Start(part, "position", t => t.LocalPosition, (t, v) => t.LocalPosition = v, Trembling(strength, seconds, vibrato, fades), seconds);

    public static Tween ShakeRotation(this IPart part, Vector3 degrees, float seconds, int vibrato = 10, bool fades = true) =>
        Start(part, "rotation", Angles, Turn, Trembling(degrees, seconds, vibrato, fades), seconds);

    public static Tween ShakeScale(this IPart part, Vector3 strength, float seconds, int vibrato = 10, bool fades = true) =>
        Start(part, "scale", t => t.LocalScale, (t, v) => t.LocalScale = v, Trembling(strength, seconds, vibrato, fades), seconds);

    private static Quaternion SwingOf(Transform thing)
    {
        var whole = Quaternion.Identity;
        if (!swinging.TryGetValue(thing, out var all)) return whole;
        foreach (var swing in all)
            if (swing.Place == thing.Parent) whole *= swing.Turn;
        return whole;
    }

    // Its own turn, without what swings on top of it.
    private static Vector3 Angles(Transform thing) => (thing.LocalRotation * Quaternion.Inverse(SwingOf(thing))).ToEuler();
    private static void Turn(Transform thing, Vector3 angles) => thing.LocalRotation = Motion.Euler(angles) * SwingOf(thing);

    private static Tween Start(IPart part, string what, Func<Transform, Vector3> read, Action<Transform, Vector3> write, Func<float, Vector3> swing,
        float seconds)
    {
        var thing = part.Transform;
        Tween tween = null!;
        var rest = Vector3.Zero;
        tween = Tweens.Run(0, 1, seconds, t => write(thing, rest + swing(t)), Ease.Linear, part).OnStart(() =>
        {
            rest = read(thing);
            if (running.Remove((thing, what), out var earlier))
            {
                rest = earlier.Rest;
                earlier.Tween.Kill();
            }
            running[(thing, what)] = new(tween, rest);
        }).OnKill(() =>
        {
            if (running.TryGetValue((thing, what), out var knock) && knock.Tween == tween) running.Remove((thing, what));
        });
        return tween;
    }

    private static Tween Blend(IPart part, Action<Transform, Vector3> add, Func<float, Vector3> swing, float seconds)
    {
        var last = Vector3.Zero;
        return Tweens.Run(0, 1, seconds, t =>
        {
            var now = swing(t);
            add(part.Transform, now - last);
            last = now;
        }, Ease.Linear, part).OnKill(() => add(part.Transform, -last)); // cut short, it leaves nothing behind
    }

    /// <summary>Out at once, then from side to side, each time less far and less fast, and back to nothing.</summary>
    private static Func<float, Vector3> Swings(Vector3 by, float seconds, int vibrato, float elasticity)
    {
        int count = Math.Max(2, (int)(vibrato * seconds));
        return Through(count, i => i == count - 1 ? Vector3.Zero : by * (1 - i / (float)count) * (i % 2 == 0 ? 1 : -elasticity));
    }

    private static Func<float, Vector3> Trembling(Vector3 strength, float seconds, int vibrato, bool fades)
    {
        int count = Math.Max(2, (int)(vibrato * seconds));
        var places = new Vector3[count];
        for (int i = 0; i < count - 1; i++)
        {
            float turn = Dice.Range(0, MathF.Tau), rest = fades ? 1 - i / (float)count : 1;
            places[i] = strength * new Vector3(MathF.Cos(turn), MathF.Sin(turn), MathF.Sin(turn * 2)) * rest;
            // Twice to the same side would hardly be seen.
            if (i > 0 && Vector3.Dot(places[i], places[i - 1]) > 0) places[i] = -places[i];
        }
        return Through(count, i => places[i]);
    }

    private static Func<float, Vector3> Through(int count, Func<int, Vector3> place)
    {
        // Later swings take longer.
        float whole = count * (count + 1) / 2f;
        return t =>
        {
            float end = 0;
            for (int i = 0; i < count; i++)
            {
                float length = (i + 1) / whole;
                if (t < end + length || i == count - 1)
                {
                    var from = i == 0 ? Vector3.Zero : place(i - 1);
                    float way = Math.Clamp((t - end) / length, 0, 1);
                    return from + (place(i) - from) * (way * (2 - way));
                }
                end += length;
            }
            return Vector3.Zero;
        };
    }
}
