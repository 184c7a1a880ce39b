/*
 * Assembles the sled in layers and writes the clips that turn it. The root called Stunts carries
 * the visible sled and the snow sprays; the animator turns the visible sled alone, and the seat
 * with its rider turns with it. The clips from Turns are chosen by the names of conditions and
 * triggers, which whoever drives the animator has to use unchanged.
 */
using Mabbo.Paths;

namespace Mabbo.SnowDay;

/// <summary>How the sled is put together, and how it turns.</summary>
internal static class SledTemplate
{
    private const float seat = .5f, turnPerStep = .12f;

    public static readonly Template<SledAndSlideSled> Sled = new("Sled", (sled, parts) =>
    {
        sled.dragSpeed = 12;
        sled.sledAnimationRoot = parts.Spot("Stunts");
        var look = parts.Add(Toys.Sled(), under: sled.sledAnimationRoot);
        sled.sledAnimator = look.Add<Animator>(animator => animator.Repertoire = Turns());
        sled.seatAttachPoint = parts.Add<SledAttachPoint>("Seat", new(0, seat, -.35f), under: look);
        sled.seatAttachPoint.BecomeSeat();
        foreach (int side in new[] { -1, 1 })
        {
            // Under the root and not the visible sled, so the snow keeps flying from the same side
            // when the sled rides backwards or spins.
            var spray = parts.Add(SceneEffects.SnowSpray, new(side * .5f, .15f, -1.4f), under: sled.sledAnimationRoot);
            spray.PlaysAtOnce = false;
            sled.sleddingParticles.Add(spray);
        }
        sled.takeOffParticles = parts.Add(SnowEffects.Burst);
        sled.landingParticles = parts.Add(SnowEffects.Burst, new(0, .2f, .4f));
        sled.pathFollowerController = parts.With<PathFollowerController>(follower => follower.pathFollower = parts.Thing);
        parts.TouchBox(new(0, .7f, 0), new(1.9f, 1.5f, 3.4f));
        sled.sleddingCollider = parts.TouchBox(new(0, .4f, .2f), new(1.1f, .8f, 1.6f));
    });

    private static Repertoire Turns()
    {
        var turns = new Repertoire();
        turns.Add(new Clip("Sled forwards", 1, (sled, _) => TurnTo(sled, 0), loops: true));
        turns.Add(new Clip("Sled backwards", 1, (sled, _) => TurnTo(sled, 180), when: "IsBackwards", loops: true));
        turns.Add(new Clip("Sled on bars", 1, (sled, t) => sled.LocalEulerAngles = new(0, 0, 5 * MathF.Sin(t * 2 * MathF.Tau)), when: "IsRailing",
            loops: true));
        // Two whole turns, so the sled ends as it began and the next clip takes over without a
        // jerk.
        turns.Add(new Clip("Sled spins", 2, (sled, t) => sled.LocalEulerAngles = new(0, 720 * Easing.Sinusoidal.InOut(t), 0), on: "Spin"));
        // Half a sine wave: level at the start, 16 degrees in the middle, level again at the end.
        turns.Add(new Clip("Sled hops on", .3f, (sled, t) => sled.LocalEulerAngles = new(-16 * MathF.Sin(t * MathF.PI), 0, 0), on: "JumpOn"));
        turns.Add(new Clip("Sled hops off", .3f, (sled, t) => sled.LocalEulerAngles = new(12 * MathF.Sin(t * MathF.PI), 0, 0), on: "JumpOff"));
        return turns;
    }

    /// <summary>
    /// Goes .12 of the remaining way at each call: from 0 towards 180 that is 21.6 degrees, then
    /// about 40.6. The pace thus depends on how often the clip is played, not on its length.
    /// </summary>
    private static void TurnTo(Transform sled, float yaw) => sled.LocalRotation = Quaternion.Slerp(sled.LocalRotation, Motion.Yaw(yaw), turnPerStep);
}
