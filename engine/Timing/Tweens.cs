/*
 * Builds tweens from four things: how to read a value, how to write it, where it ends and how to
 * blend. The public methods differ mainly in which property of the Transform they pass on; To,
 * Move, Along and Jump hand it to ValueTween. Nothing has to be started, since the Tween
 * constructor registers each one with the game. Start values are read when the tween begins, not
 * when it is built, so movements can be chained in a Sequence without knowing where the one before
 * will end.
 */
namespace Diorama;

/// <summary>The movements that things know. Each can be said to a thing or to any of its parts.</summary>
public static class Tweens
{
    /// <summary>Any number: how to read it and how to write it.</summary>
    public static Tween To(Func<float> read, Action<float> write, float end, float seconds, Ease ease = default, IPart? target = null) =>
        new ValueTween<float>(target, read, write, _ => end, Motion.LerpUnclamped, seconds).With(ease);

    /// <summary>Reports numbers from one to another.</summary>
    public static Tween Run(float from, float to, float seconds, Action<float> write, Ease ease = default, IPart? target = null) =>
        To(() => from, write, to, seconds, ease, target);

    /// <summary>
    /// The blend must take t beyond 1: easing may overshoot, and passes that add up count on from
    /// the number of passes gone.
    /// </summary>
    public static Tween To(Func<Vector3> read, Action<Vector3> write, Vector3 end, float seconds, Ease ease = default, IPart? target = null) =>
        new ValueTween<Vector3>(target, read, write, _ => end, Blend, seconds).With(ease);

    public static Tween To(Func<Vector2> read, Action<Vector2> write, Vector2 end, float seconds, Ease ease = default, IPart? target = null) =>
        new ValueTween<Vector2>(target, read, write, _ => end, static (a, b, t) => a + (b - a) * t, seconds).With(ease);

    public static Tween To(Func<Colour> read, Action<Colour> write, Colour end, float seconds, Ease ease = default, IPart? target = null) =>
        new ValueTween<Colour>(target, read, write, _ => end, Colour.Mix, seconds).With(ease);

    /// <summary>Does something after a while, unless the thing is destroyed before.</summary>
    public static Tween After(float seconds, Action call, IPart? target = null) => new Sequence(target).Interval(seconds).OnComplete(call);

    /// <summary>How long a way takes at a speed, for movements that are told by their speed.</summary>
    public static float AtSpeed(Vector3 from, Vector3 to, float unitsPerSecond) => Vector3.Distance(from, to) / MathF.Max(1e-4f, unitsPerSecond);

    public static Tween MoveTo(this IPart part, Vector3 to, float seconds, Ease ease = default) => Move(part, _ => to, seconds, ease);
    /// <summary>
    /// The end is worked out from the place read at the beginning. Built at (0, 0, 0) but begun at
    /// (1, 0, 0), a way of (2, 0, 0) leads to (3, 0, 0).
    /// </summary>
    public static Tween MoveBy(this IPart part, Vector3 way, float seconds, Ease ease = default) => Move(part, from => from + way, seconds, ease);
    public static Tween MoveTo(this IPart part, Axis axis, float to, float seconds, Ease ease = default) =>
        Along(part, axis, t => t.Position, (t, v) => t.Position = v, to, seconds, ease);

    public static Tween LocalMoveTo(this IPart part, Vector3 to, float seconds, Ease ease = default) =>
        To(() => part.Transform.LocalPosition, v => part.Transform.LocalPosition = v, to, seconds, ease, part);
    public static Tween LocalMoveTo(this IPart part, Axis axis, float to, float seconds, Ease ease = default) =>
        Along(part, axis, t => t.LocalPosition, (t, v) => t.LocalPosition = v, to, seconds, ease);

    public static Tween ScaleTo(this IPart part, Vector3 to, float seconds, Ease ease = default) =>
        To(() => part.Transform.LocalScale, v => part.Transform.LocalScale = v, to, seconds, ease, part);
    public static Tween ScaleTo(this IPart part, float to, float seconds, Ease ease = default) => ScaleTo(part, new Vector3(to), seconds, ease);
    public static Tween ScaleTo(this IPart part, Axis axis, float to, float seconds, Ease ease = default) =>
        Along(part, axis, t => t.LocalScale, (t, v) => t.LocalScale = v, to, seconds, ease);

    /// <summary>Turns to a rotation of the world by the shortest way.</summary>
    public static Tween RotateTo(this IPart part, Quaternion to, float seconds, Ease ease = default) =>
        new ValueTween<Quaternion>(part, () => part.Transform.Rotation, v => part.Transform.Rotation = v, _ => to, Blend, seconds).With(ease);
    /// <summary>
    /// The angles become one rotation first, so whole turns are lost: from 0 to 350 degrees about
    /// one axis it goes 10 degrees backwards. SpinTo goes the long way.
    /// </summary>
    public static Tween RotateTo(this IPart part, Vector3 degrees, float seconds, Ease ease = default) => RotateTo(part, Motion.Euler(degrees), seconds, ease);
    public static Tween LocalRotateTo(this IPart part, Quaternion to, float seconds, Ease ease = default) =>
        new ValueTween<Quaternion>(part, () => part.Transform.LocalRotation, v => part.Transform.LocalRotation = v, _ => to, Blend, seconds).With(ease);
    public static Tween LocalRotateTo(this IPart part, Vector3 degrees, float seconds, Ease ease = default) =>
        LocalRotateTo(part, Motion.Euler(degrees), seconds, ease);

    /// <summary>Turns through every degree to these angles, also more than once around.</summary>
    public static Tween SpinTo(this IPart part, Vector3 degrees, float seconds, Ease ease = default) =>
        To(() => part.Transform.LocalEulerAngles, v => part.Transform.LocalEulerAngles = v, degrees, seconds, ease, part);
    /// <summary>
    /// The end is an angle, not a distance: from a read angle of 90 to 450 it makes one full turn.
    /// </summary>
    public static Tween SpinTo(this IPart part, Axis axis, float degrees, float seconds, Ease ease = default) =>
        Along(part, axis, t => t.LocalEulerAngles, (t, v) => t.LocalEulerAngles = v, degrees, seconds, ease);

    /// <summary>Adds a turn to wherever it looks at the start.</summary>
    public static Tween SpinBy(this IPart part, Vector3 degrees, float seconds, Ease ease = default)
    {
        // Only holds the place until OnStart sets it, which happens before the first value is
        // written. OnStart runs once, so later passes keep the same start.
        var start = Quaternion.Identity;
        // The degrees are scaled before they become a rotation, so more than one turn survives:
        // 720 degrees at t = 0.25 give 180. With Loop.AddUp t runs on from 1 to 2 in the second
        // pass and the turning continues.
        return Run(0, 1, seconds, t => part.Transform.LocalRotation = start * Motion.Euler(degrees * t), ease, part)
            .OnStart(() => start = part.Transform.LocalRotation);
    }

    /// <summary>Hops to a place, or on the spot, in this many equal arcs.</summary>
    public static Tween JumpTo(this IPart part, Vector3 to, float height, int count, float seconds, Ease ease = default) =>
        Jump(part, () => part.Transform.Position, v => part.Transform.Position = v, to, height, count, seconds, ease);
    public static Tween LocalJumpTo(this IPart part, Vector3 to, float height, int count, float seconds, Ease ease = default) =>
        Jump(part, () => part.Transform.LocalPosition, v => part.Transform.LocalPosition = v, to, height, count, seconds, ease);

    private static Tween Jump(IPart part, Func<Vector3> read, Action<Vector3> write, Vector3 to, float height, int count, float seconds, Ease ease)
    {
        // Zero or fewer hops count as one; at zero the arc would stay flat.
        count = Math.Max(1, count);
        return new ValueTween<Vector3>(part, read, write, _ => to, (a, b, t) =>
        {
            // The fraction of the present hop. With two hops, t = 0.25 gives 0.5, the top of the
            // first, and t = 0.5 gives 0, the landing between them. At t = 1 it is 0 again, so the
            // last hop ends exactly at its goal.
            float arc = t * count % 1;
            // The factor 4 makes the top equal to height, since arc * (1 - arc) is at most 0.25
            // within a hop. The arc is added to the straight way, so a hop on the spot only goes
            // up and down.
            return a + (b - a) * t + Vector3.UnitY * (4 * height * arc * (1 - arc));
        }, seconds).With(ease);
    }

    /// <summary>Goes smoothly through the points, at an even speed.</summary>
    public static Tween MoveAlong(this IPart part, IReadOnlyList<Vector3> points, float seconds, Ease ease = default, bool looksAhead = false)
    {
        // Both are filled in OnStart, before the first value asks At for a place, so the way
        // begins where the thing is by then.
        Vector3[] way = [];
        float[] lengths = [];
        return Run(0, 1, seconds, t =>
        {
            part.Transform.Position = At(t);
            // At the very end there is nothing ahead and the difference would be zero, so the last
            // direction is kept.
            if (looksAhead && t < 1) part.Transform.Forward = At(MathF.Min(1, t + .01f)) - At(t);
        }, ease, part).OnStart(() =>
        {
            const int pieces = 12;
            Vector3[] through = [part.Transform.Position, .. points];
            // Each stretch between two points gets 12 pieces, and one more place closes the way: a
            // start and two points make 2 * 12 + 1 = 25.
            way = new Vector3[(through.Length - 1) * pieces + 1];
            lengths = new float[way.Length];
            for (int i = 0; i < way.Length; i++)
            {
                // The last place belongs to the end of the last stretch, not to the start of
                // another. With three points, i = 24 gives 2, held at 1, and the next line gets t
                // = 2 - 1 = 1.
                int at = Math.Min(i / pieces, through.Length - 2);
                way[i] = Smooth(through, at, i / (float)pieces - at);
                // The length of the way up to each place; it never falls, as the binary search in
                // At requires.
                if (i > 0) lengths[i] = lengths[i - 1] + Vector3.Distance(way[i - 1], way[i]);
            }
        });

        // Turns a share of the whole length into a place, which makes the speed even however far
        // apart the points are. With lengths 0, 2 and 6, t = 0.5 asks for 3: the search finds the
        // third place, and the result lies a quarter of the way from the second to it. Progress
        // beyond either end stays at that end.
        Vector3 At(float t)
        {
            float length = t * lengths[^1];
            int next = Array.BinarySearch(lengths, length);
            if (next < 0) next = ~next;
            if (next <= 0) return way[0];
            if (next >= way.Length) return way[^1];
            float span = lengths[next] - lengths[next - 1];
            // Equal points make pieces without length; taking the far end avoids dividing zero by
            // zero.
            return Vector3.Lerp(way[next - 1], way[next], span == 0 ? 1 : (length - lengths[next - 1]) / span);
        }
    }

    private static Vector3 Smooth(Vector3[] p, int i, float t)
    {
        // A missing neighbour at either end is mirrored from the stretch itself. With only two
        // points the curve is therefore a straight line at even speed.
        Vector3 b = p[i], c = p[i + 1], a = i > 0 ? p[i - 1] : b * 2 - c, d = i + 2 < p.Length ? p[i + 2] : c * 2 - b;
        // A Catmull-Rom curve: t = 0 gives b and t = 1 gives c, so it passes through every point,
        // and a and d only shape the bend.
        return .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }

    private static Tween Move(IPart part, Func<Vector3, Vector3> end, float seconds, Ease ease) =>
        new ValueTween<Vector3>(part, () => part.Transform.Position, v => part.Transform.Position = v, end, Blend, seconds).With(ease);

    /// <summary>One of three numbers; the other two are left to others.</summary>
    private static Tween Along(IPart part, Axis axis, Func<Transform, Vector3> read, Action<Transform, Vector3> write, float to, float seconds, Ease ease)
    {
        var thing = part.Transform;
        return To(() => read(thing)[(int)axis], value =>
        {
            // Read anew for each value, so a tween of X and one of Y can run together without
            // undoing each other.
            var now = read(thing);
            now[(int)axis] = value;
            write(thing, now);
        }, to, seconds, ease, part);
    }

    private static Vector3 Blend(Vector3 a, Vector3 b, float t) => a + (b - a) * t;

    private static Quaternion Blend(Quaternion a, Quaternion b, float t)
    {
        // Beyond its ends, for eases that overshoot, the turn goes on about the same axis.
        if (Quaternion.Dot(a, b) < 0) b = Quaternion.Negate(b);
        // The result is used as a rotation, so its length is brought back to 1.
        return Quaternion.Normalize(Quaternion.Slerp(a, b, t));
    }
}
