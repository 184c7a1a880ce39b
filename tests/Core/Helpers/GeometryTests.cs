/*
 * Checks the helpers for planes, outlines, damped turns, easing, ring buffers and curves with
 * numbers that can be worked out by hand. There is no game here: each test calls the helpers
 * directly, and the outline test shares one unit square that Moved scales and shifts.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class GeometryTests
{
    private static readonly Vector2[] square = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];

    /// <summary>
    /// Scales first and then shifts X and Y by the same amount, so by .4 and size .2 cover .4 to .6
    /// both ways.
    /// </summary>
    private static Vector2[] Moved(float by, float size = 1) => [.. square.Select(corner => corner * size + new Vector2(by))];

    [Fact]
    public void A_ray_that_misses_the_plane_leaves_the_dragged_thing_where_it_is()
    {
        var plane = GeometryClasses.PlaneFacingViewer(new(0, 0, 5));
        var place = new Vector3(1, 2, 3);
        Assert.True(GeometryClasses.TryGetPlaneAndRayIntersectionPoint(plane, new(Vector3.Zero, Vector3.UnitZ), ref place));
        Assert.Equal(new(0, 0, 5), place);
        // The first ray runs along the plane and the second away from it. Both leave the place
        // from the hit before untouched.
        foreach (var aside in new[] { Vector3.UnitX, -Vector3.UnitZ })
        {
            Assert.False(GeometryClasses.TryGetPlaneAndRayIntersectionPoint(plane, new(Vector3.Zero, aside), ref place));
            Assert.Equal(new(0, 0, 5), place);
            // This variant has no way to say that it missed and gives the zero vector instead, so
            // a caller cannot tell a miss from a hit at the origin.
            Assert.Equal(Vector3.Zero, GeometryClasses.GetPlaneAndRayIntersectionPoint(plane, new(Vector3.Zero, aside)));
        }
    }

    [Fact]
    public void Outlines_know_what_lies_in_them()
    {
        Assert.True(GeometryClasses.IsPointInsideOutline(new(.5f, .5f), square));
        // The lower edge belongs to the outline and the upper one does not.
        Assert.True(GeometryClasses.IsPointInsideOutline(new(.5f, 0), square));
        Assert.False(GeometryClasses.IsPointInsideOutline(new(.5f, 1), square));
        Assert.False(GeometryClasses.IsPointInsideOutline(new(1.5f, .5f), square));

        Assert.True(GeometryClasses.DoOutlinesCollide(square, Moved(.5f)));
        // The small square lies wholly inside the big one and no edges cross, so containment has
        // to be looked for, whichever of the two comes first.
        Assert.True(GeometryClasses.DoOutlinesCollide(square, Moved(.4f, size: .2f)));
        Assert.True(GeometryClasses.DoOutlinesCollide(Moved(.4f, size: .2f), square));
        Assert.True(GeometryClasses.DoOutlinesCollide(square, Moved(0)));
        Assert.False(GeometryClasses.DoOutlinesCollide(square, Moved(1.5f)));
        Assert.False(GeometryClasses.DoOutlinesCollide([], square));
        // One line goes on where the other ends.
        Assert.False(GeometryClasses.DoSegmentsIntersect(new(0, 0), new(1, 1), new(1, 1), new(2, 0)));
    }

    [Fact]
    public void A_damped_turn_ends_exactly_on_its_target()
    {
        float velocity = 3;
        var target = Motion.Yaw(90);
        // Already on target, the leftover velocity of 3 has to be dropped, or the next call would
        // carry the turn past its end.
        Assert.Equal(target, GeometryClasses.SmoothDampRotation(target, target, ref velocity, .5f));
        Assert.Equal(0, velocity);
        // Half a turn away, the farthest that two rotations can be apart.
        var now = Motion.Yaw(-90);
        for (int i = 0; i < 300; i++) now = GeometryClasses.SmoothDampRotation(now, target, ref velocity, .5f);
        Assert.True(Motion.Angle(now, target) < .1f);
    }

    [Fact]
    public void Easing_starts_at_0_and_ends_at_1()
    {
        // Finds the curves by reflection, so a new nested type with static methods of one
        // parameter is tested as well.
        foreach (var curve in typeof(Easing).GetNestedTypes())
            foreach (var ease in curve.GetMethods().Where(method => method.IsStatic && method.GetParameters().Length == 1))
            {
                float tolerance = curve.Name == "Elastic" && ease.Name == "InOut" ? .0005f : 1e-5f;
                Assert.Equal(0, (float)ease.Invoke(null, [0f])!, tolerance);
                Assert.Equal(1, (float)ease.Invoke(null, [1f])!, tolerance);
            }
        // Back swings out beyond its range: In dips below 0, and Out mirrors it, 1 + .0877.
        Assert.Equal(-.0877f, Easing.Back.In(.5f), tolerance: 1e-4f);
        Assert.Equal(1.0877f, Easing.Back.Out(.5f), tolerance: 1e-4f);
        Assert.Equal(.5f, Easing.Elastic.InOut(.5f), tolerance: 1e-3f);
        // Time 1 of 2 is the middle, where a symmetrical curve has covered half of the 10.
        Assert.Equal(5, Tween.QuadInOut(1, 0, 10, 2));
        Assert.Equal(.3643f, Tween.EaseMiddle(.25f, 0, 1, 1), tolerance: 1e-4f);
        Assert.Equal(new Vector3(5), Tween.QuadInOut(1, Vector3.Zero, new Vector3(10), 2));
    }

    [Fact]
    public void A_ring_keeps_its_order_around_its_end()
    {
        var ring = new NonAllocCollection<int>(3);
        ring.Push(1);
        ring.Push(2);
        // Frees the first of three places, so the 4 below has to wrap around to it. The ring then
        // reads 2, 3, 4, and the 3 becomes 13.
        ring.Shift();
        ring.Push(3);
        ring.Push(4);
        ring[1] += 10;
        Assert.Equal([2, 13, 4], Enumerable.Range(0, ring.Count).Select(i => ring[i]));
        // A full ring refuses a fourth item and does not overwrite the oldest.
        Assert.Throws<IndexOutOfRangeException>(() => ring.Push(5));

        // The 4 goes off the end, then a 1 comes in at the front and goes again, which leaves 2
        // and 13.
        ring.PopFrom(1);
        ring.Unshift(1);
        ring.PopTo(1);
        Assert.Equal([2, 13], Enumerable.Range(0, ring.Count).Select(i => ring[i]));
        ring.Clear();
        Assert.Throws<IndexOutOfRangeException>(() => ring.Pop());
    }

    [Fact]
    public void Curves_are_found_by_distance()
    {
        var curve = new BezierLine([new BezierPointSimplified(Vector3.Zero, Quaternion.Identity), new(new(0, 0, 10), Quaternion.Identity)], quality: 4);
        // A quality of 4 means four pieces, which need five points.
        Assert.Equal(5, curve.LineVerts.Length);
        Assert.Equal(5, curve.GetPoint(.5f).Z, tolerance: 1e-4f);
        Assert.Equal(new(0, 0, 10), curve.GetPoint(2));

        var line = new Line([Vector3.Zero, new(10, 0, 0), new(10, 10, 0)]);
        Assert.Equal(20, line.Length);
        // The first 10 of the 15 use up the piece along X, and the other 5 go up the second.
        // Distances past the end, such as 30, stop at the last point.
        Assert.Equal(new(10, 5, 0), line.GetPoint(15));
        Assert.Equal(new(10, 10, 0), line.GetPoint(30));
        // The nearest place on the line is (5, 0, 0), so the 3 units to the side do not count.
        Assert.Equal(5, line.GetDistanceFromStart(new(5, -3, 0)));
        Assert.Equal(20, line.GetDistanceFromStart(new(10, 12, 0)));
    }
}
