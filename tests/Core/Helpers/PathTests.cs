/*
 * Checks paths and what travels along them: a follower that goes to and fro, the control points of
 * the curve, and particles. TrackSet builds a track of 6 units along X with a sled that needs 2
 * seconds for one way. The game opens that set for every test, and the constructor then looks up
 * the path and the follower in it.
 */
using System.Numerics;
using Diorama;
using Mabbo.Paths;

namespace Mabbo.Tests;

public sealed class PathTests : IDisposable
{
    private sealed class TrackSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            // The track stands one unit up and its points are relative to it, so places in the
            // world have a Y of 1.
            var path = set.Place<WayPath>("track", new(0, 1, 0));
            path.LeadThrough(new(0, 0, 0), new(3, 0, 0), new(6, 0, 0));
            var follower = set.Place<PathFollowerController>();
            (follower.path, follower.pathFollower) = (path, set.Spot("sled"));
            (follower.duration, follower.mode) = (2, PathFollowMode.PingPong);
        }
    }

    private readonly TestGame game = TestGame.Open<TrackSet>();
    private readonly WayPath path;
    private readonly PathFollowerController follower;

    public PathTests() => (path, follower) = (game.Find<WayPath>(), game.Find<PathFollowerController>());

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_follower_reaches_both_ends_in_time()
    {
        int ends = 0;
        follower.OnPathEnd += _ => ends++;
        // At about 60 steps a second the way takes 120 steps: 118 are just too few and 122 just
        // enough.
        game.Run(steps: 118);
        Assert.Equal(0, ends);
        game.Run(steps: 4);
        Assert.Equal(1, ends);
        // The sled may already be on its way back, and covers about .05 units a step, hence the
        // tolerance.
        Assert.Equal(6, follower.pathFollower.Position.X, tolerance: .15f);
        game.Run(seconds: 2);
        Assert.Equal(2, ends);
        Assert.Equal(0, follower.pathFollower.Position.X, tolerance: .15f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(.001f)]
    public void Without_time_for_the_way_it_stands_at_one_end_or_the_other(float duration)
    {
        follower.duration = duration;
        for (int i = 0; i < 4; i++)
        {
            game.Run(steps: 1);
            // Even one step is longer than the whole way, so the sled changes ends with every step
            // and must be exactly on one of them, also when the duration is 0.
            Assert.Equal(i % 2 == 0 ? 6 : 0, follower.pathFollower.Position.X);
        }
    }

    [Fact]
    public void Joints_lead_their_handles()
    {
        Assert.Equal(new(3, 1, 0), path.GetPoint(.5f));
        Assert.Equal(path.GetPoint(1), path.GetPoint(2));
        Assert.Equal(6, path.GetLength(50), tolerance: .01f);
        // At a resolution of .25 the last place compared is .75, so a point beyond the end of the
        // track gets that one.
        Assert.Equal(path.GetPoint(.75f), path.GetClosestPoint(new(9, 0, 0), resolution: .25f));

        // Point 3 is the joint in the middle of the track, and 2 and 4 are its handles. Moving the
        // joint takes both along by the same amount.
        Vector3 before = path.points[2], after = path.points[4];
        path.SetControlPoint(3, path.points[3] + Vector3.UnitY);
        Assert.Equal((before + Vector3.UnitY, after + Vector3.UnitY), (path.points[2], path.points[4]));

        path.SetControlPointMode(3, PathControlPointMode.Mirrored);
        // In mirrored mode the opposite handle follows: 4 goes to the joint plus (1, 2, 0), and so
        // 2 goes to the joint minus that.
        path.SetControlPoint(4, path.points[3] + new Vector3(1, 2, 0));
        Assert.Equal(path.points[3] - new Vector3(1, 2, 0), path.points[2]);

        path.IsLoop = true;
        path.SetControlPoint(0, new(-1, 0, 0));
        // A loop keeps its first and last point together, so moving one moves the other.
        Assert.Equal(path.points[0], path.points[^1]);
    }

    [Fact]
    public void Particles_travel_along_the_path_one_after_the_other()
    {
        path.LeadThrough(new(0, 0, 0), new(6, 0, 0));
        var particles = path.Transform.Add<ParticleSystem>(system => (system.Lifetime, system.MostParticles) = (1, 10));
        var stream = path.Transform.Add<WayPathParticleSystem>(system => (system.emissionRate, system.isPrewarmed) = (25, true));
        game.Run(steps: 1);
        Assert.Equal(9, particles.Count);
        game.Run(seconds: 1);
        // At 25 a second and a life of 1 second there would be 25 particles, but the system's
        // limit holds them at 10.
        Assert.Equal(10, particles.Count);
        foreach (var particle in particles.Particles)
        {
            // A particle's place follows from its age alone: half its life is half the path.
            Assert.Equal(path.GetPoint(particle.Age / particle.Lifetime), particle.Position);
            // The velocity gives the direction with length 1, not the 6 units a second at which
            // the particle gets along.
            Assert.Equal(Vector3.UnitX, particle.Velocity);
        }
        stream.Stop(clear: true);
        game.Run(steps: 1);
        Assert.Equal(0, particles.Count);
    }
}
