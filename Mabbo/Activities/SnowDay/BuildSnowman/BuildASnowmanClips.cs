/*
 * Poses a figure for the snow scene: each call of Act in Write sets up one clip under two strings,
 * with its length in seconds and a function that turns the clip's time t into a pose. These
 * functions make weights with helpers such as Stay and Rise and multiply them into the angles, so
 * a part goes back to rest as its weight falls to 0. The states for snow ask for the clips by the
 * same two strings, and the thrower and the figure time their own steps by these lengths, so a
 * change here has to be matched there.
 */
using static Mabbo.Beat;

namespace Mabbo.SnowDay;

/// <summary>Throwing snow, being hit by it, and lying in it.</summary>
internal sealed class BuildASnowmanClips : FigureClips
{
    protected override void Write()
    {
        // The thrower puts the ball into the hand .3 s into this 1 s clip, at t = .3. That lies
        // between .26 and .36, while the figure is bent down to the snow; another length or other
        // limits would part the hand from the ball.
        Act("Pick-Up-Snowball", "PickUpSnowball", 1, t =>
        {
            float down = Stay(t, 0, .26f, .36f, .62f), proud = Stay(t, .56f, .72f, .84f, 1);
            return Stand with
            {
                Crouch = .38f * down, Hips = new(26 * down, 0, 0), Torso = new(28 * down - 5 * proud, 0, 0), Head = new(-14 * down - 6 * proud, 0, 4 * Settle(t, .6f)),
                ArmRight = new(4 + 50 * down + 60 * proud, 9 - 6 * down), TouchRight = new() { Ground = down }, ArmLeft = new(4 - 18 * down, 9 + 24 * down), Tail = new(-22 * down, 0, 0), Ears = 8 * down,
            };
        }, HumanExpression.Happy, needs: Limbs.RightArm);

        // The ball leaves the hand after .65 s.
        Act("Snowball-Throw", "ThrowSnowball", 1.3f, t =>
        {
            // The wind-up is over at t = .50, which is .65 s of 1.3. The follow-through sets in at
            // .42 already, so the two overlap and the body swings on through the release.
            float back = Stay(t, 0, .28f, .38f, .50f), follow = Stay(t, .42f, .54f, .64f, .96f);
            // The right arm goes back to -24, up to 172 at .36, and through 104 at the release.
            // Rise(1 - t, .4f, .6f) runs backwards, from 1 at t = .4 to 0 at t = .6, and so takes
            // the sideways swing away once the ball is gone.
            return Stand with
            {
                Hips = new(0, 14 * back - 10 * follow, 0), Torso = new(-13 * back + 20 * follow, 28 * back - 24 * follow, 0), Head = new(2 * back - 10 * follow, -24 * back + 14 * follow, 0),
                ArmRight = new(Keys(t, (0, 4), (.12f, -24), (.36f, 172), (.50f, 104), (.64f, 20), (.96f, 4)), 9 + 34 * back + 14 * follow * Rise(1 - t, .4f, .6f)), ArmLeft = new(4 + 66 * back - 34 * follow, 12 + 12 * follow),
                LegRight = new(-18 * back + 12 * follow, 2), LegLeft = new(26 * back - 12 * follow, 2), Lift = .12f * Throw(t, .40f, .56f), Tail = new(0, -20 * back + 24 * follow, 0), Ears = 12 * follow,
            };
        }, HumanExpression.Curious, needs: Limbs.RightArm, then: (.48f, HumanExpression.Laughing));

        Act("Shiver", "Shiver", 1.5f, t =>
        {
            // Brr! Presses its hands together; knees knock, and everything trembles.
            float on = Stay(t, .02f, .12f, .80f, 1), tremble = Swing(t, 18) * on;
            // Tremble is already scaled by on, so the shaking dies away together with the pose.
            // Head and torso take it with opposite signs and turn against each other.
            return Stand with
            {
                Crouch = .16f * on, Lift = .10f * Throw(t, 0, .12f), Torso = new(8 * on, 4 * tremble, 0), Head = new(7 * on, -4 * tremble, 3 * tremble), Arms = new(4 + 50 * on, 9 - 34 * on), Touches = new() { Palm = on },
                LegRight = new(0, (-2 + 7 * Swing(t, 9)) * on), LegLeft = new(0, (-2 + 7 * Swing(t, 9)) * on), Ears = 30 * on + 5 * tremble, Tail = new(10 * on, 6 * tremble, 0),
            };
        }, HumanExpression.Shocked, then: (.16f, FaceAtlas.Squint));

        Act("Hit-Fall-Over", "HitFallOver", 1.3f, t =>
        {
            // Arms whirl, and down on its back.
            float whirl = Stay(t, 0, .10f, .26f, .40f), down = Rise(t, .18f, .44f), kick = Stay(t, .46f, .56f, .80f, .96f);
            // Nothing brings down back from 1, so the clip ends lying and Stand-Up-After-Fall has
            // to come next. The second throw in Lift begins at .44, where the first ends: a small
            // bounce after the fall.
            return Stand with
            {
                Lying = down, Lift = .16f * Throw(t, .20f, .44f) + .10f * Throw(t, .44f, .56f), Hips = OnBack.Hips * down, Torso = new(-10 * whirl + 3 * down, 0, 0), Head = OnBack.Head * down + new Bend(-10 * whirl, 0, 5 * Settle(t, .46f)), Tail = OnBack.Tail * down,
                Arms = new(20 * whirl, 9 + 100 * whirl + 74 * down), LegRight = new(30 * whirl + 26 * Bounce(t, 6) * kick, 9), LegLeft = new(30 * whirl + 26 * (1 - Bounce(t, 6)) * kick, 9), Ears = 26 * whirl,
            };
        }, HumanExpression.Shocked, then: (.5f, HumanExpression.Laughing), atEnds: HumanExpression.Laughing);
        // Takes over from the lying end of Hit-Fall-Over; both have the laughing face at the join,
        // so it doesn't jump.
        Act("Stand-Up-After-Fall", "StandUpAfterFall", 1.1f, GetUp, HumanExpression.Laughing, atEnds: HumanExpression.Laughing);

        Act("Kick-Off", "KickOff", .7f, t =>
        {
            // Rows through the air with both arms, head first.
            float on = Stay(t, 0, .12f, .92f, 1), row = Swing(t, 2.5f) * on;
            // The flight down lasts .6 s of these .7 s, until t = .86, so the figure is in the
            // mound before the pose begins to fade at .92.
            return Stand with
            {
                Hips = new(22 * on, 0, 4 * row), Torso = new(20 * on, 0, -6 * row), Head = new(-30 * on, 0, 5 * Swing(t, 3) * on), ArmRight = new(40 * on, 9 + 76 * on + 52 * row), ArmLeft = new(40 * on, 9 + 76 * on - 52 * row),
                LegRight = new(62 * row - 12 * on, 8), LegLeft = new(-62 * row - 12 * on, 8), Ears = -20 * on, Tail = new(24 * on, 20 * row, 0),
            };
        }, HumanExpression.Shocked, atEnds: HumanExpression.Shocked);
        Act("Face-Plant", "FacePlant", 2.4f, t =>
        {
            // Head first into the mound: only legs and tail are to be seen, and they wonder where the rest is. A pull with both hands, and plop!
            float down = 1 - Rise(t, .74f, .82f), kick = Stay(t, .08f, .16f, .54f, .62f), pull = Swing(t, 12) * Stay(t, .60f, .64f, .70f, .76f), land = Stay(t, .84f, .88f, .90f, 1), plop = Throw(t, .72f, .88f);
            // Down is 1 at t = 0, so the figure is upside down from the start, having just dropped
            // into the mound. It comes free between .74 and .82, and the mound is hidden after 2.2
            // s of the 2.4, at t = .92; a new length here needs a new time there.
            return Stand with
            {
                Lying = -down, Lift = .40f * down + .55f * plop + .08f * pull, Crouch = .26f * land, Hips = new((64 + 6 * pull) * down, 0, 5 * Swing(t, 5) * kick), Torso = new(-6 * down + 10 * land, 0, 0), Head = new(12 * down, 22 * Settle(t, .84f, 2, .16f), 0), Arms = new(50 * down, 9 + 50 * down + 60 * plop),
                LegRight = new((24 - 58 * Bounce(t, 8)) * kick + 12 * pull, 6 + 10 * kick), LegLeft = new((24 - 58 * (1 - Bounce(t, 8))) * kick + 12 * pull, 6 + 10 * kick), Tail = new(20 * down, 34 * Swing(t, 6) * kick, 0), Ears = 20 * down,
            };
        }, FaceAtlas.Squint, then: (.8f, HumanExpression.Confused));
        Act("Shake-Off-Snow", "ShakeOffSnow", 1.2f, t =>
        {
            // From the ears down to the tail.
            float on = Stay(t, .02f, .12f, .78f, 1);
            // The last argument of Swing shifts the same shake for each part, .15 for the torso,
            // .3 for the hips, .4 for the tail, so that they don't turn as one block.
            return Stand with
            {
                Crouch = .10f * on, Head = new(8 * on, 26 * Swing(t, 8) * on, 8 * Swing(t, 8, .1f) * on), Torso = new(8 * on, 16 * Swing(t, 8, .15f) * on, 0), Hips = new(0, 8 * Swing(t, 8, .3f) * on, 0),
                Arms = new(4 + 12 * on, 9 + 44 * on), Ears = 20 * Swing(t, 8, .2f) * on, Tail = new(0, 34 * Swing(t, 8, .4f) * on, 0),
            };
        }, FaceAtlas.Squint, then: (.76f, HumanExpression.Happy));
    }
}
