/*
 * Writes the clips for hopping, jumping, falling, landing and getting up, then jumps on the spot,
 * exercises and climbing. Write hands each to Act with a name, a length in seconds and a function
 * that turns t, a fraction of that length, into a Pose. Such a function first makes a few weights
 * from t, for crouching or flying, and then adds up angles multiplied by them. Leap is the curve
 * shared by the hop and the jumps on the spot. Nothing is kept between two calls: a pose follows
 * from t.
 */
using static Mabbo.Beat;

namespace Mabbo.Clips;

/// <summary>Off the ground and back: bend the knees, fly, land soft, come to rest.</summary>
internal sealed class Jumps : FigureClips
{
    /// <summary>
    /// The hop's fractions belong to its .8 seconds: .28 to .70 is a flight from .22 to .56
    /// seconds, which covers the turn. Another length needs other fractions.
    /// </summary>
    protected override void Write()
    {
        // Characters turn round between a quarter and half a second into the hop: then it is in the air.
        Holding(Act("Hopping", "Hop", .8f, t => Leap(t, .28f, .70f, height: .30f, arms: 34)));
        // The flight itself is as long as the way; the figure stays in its leap until it has arrived.
        Holding(Act("Jumping", "Jump", 1.2f, t =>
        {
            // fly is a Rise with nothing to take it back, so the leap holds after .30. kick has
            // fly as a factor, which keeps the legs still while the knees bend.
            float ready = Stay(t, 0, .11f, .13f, .22f), fly = Rise(t, .17f, .30f), kick = Swing(t, 2) * fly;
            return Stand with
            {
                Crouch = .34f * ready, Torso = new(18 * ready - 2 * fly, 0, 3 * kick), Head = new(4 * ready - 8 * fly, 0, -4 * kick), Arms = new(-34 * ready + 16 * fly, 9 + 102 * fly + 5 * Settle(t, .28f, 2, .4f)),
                LegRight = new(34 * fly + 10 * kick, 8 * fly), LegLeft = new(-24 * fly - 10 * kick, 8 * fly), Ears = 20 * fly, Tail = new(-16 * fly, 0, 0), Lift = .02f * fly,
            };
        }, HumanExpression.Laughing, until: "IsIdle"));
        // This one loops, so t = 0 and t = 1 must give the same pose: the swings are counted in
        // whole numbers. Opposite signs let the two sides paddle in turn.
        Act("Falling", "Fall", .6f, t => new()
        {
            // Rows with the arms.
            Torso = new(-5, 0, 4 * Swing(t)), Head = new(6, 0, -5 * Swing(t)), ArmRight = new(30 * Swing(t), 118 + 18 * Swing(t, 1, .25f)), ArmLeft = new(-30 * Swing(t), 118 - 18 * Swing(t, 1, .25f)),
            LegRight = new(24 * Swing(t), 13), LegLeft = new(-24 * Swing(t), 13), Ears = -16, Tail = new(-34, 0, 0), Lift = .02f,
        }, HumanExpression.Shocked, loops: true, until: "IsIdle");
        Act("Landing", "Land", .9f, t =>
        {
            // Plop: down on the bottom, legs up, and one bounce that shakes ears and belly. What fun!
            float plop = Rise(t, 0, .12f), bounce = Throw(t, .13f, .46f);
            // plop stays at 1, so the clip ends seated. The bounce sets in at .13, just after the
            // bottom is down at .12.
            return new()
            {
                Seat = plop, Tail = new(0, 0, 18 * plop), Lift = .30f * bounce, Hips = new(-12 * bounce, 0, 0), Torso = new(9 * Settle(t, .10f, 2, .6f), 0, 0), Head = new(12 * Settle(t, .14f, 2, .7f), 0, 5 * Settle(t, .3f, 1, .6f)),
                Legs = new(sittingLegs + 24 * bounce, 14), Arms = new(10 + 20 * bounce, 26 + 34 * bounce), Ears = 26 * Settle(t, .1f, 2, .7f),
            };
        }, HumanExpression.Shocked, until: "IsIdle", then: (.16f, HumanExpression.Laughing));
        // Begins in the seat where Landing ends: with seat at 1, Seat, Tail and Legs have the same
        // values there. Change them in both clips, or the figure jerks between them.
        Act("StandingUp", "StandUp", .9f, t =>
        {
            // Rocks back, swings forward and heaves itself up; the knees give once before it stands.
            float rock = Stay(t, 0, .14f, .17f, .30f), heave = Stay(t, .20f, .34f, .40f, .62f), seat = 1 - Rise(t, .24f, .44f), air = .5f * Throw(t, .34f, .62f), land = Stay(t, .58f, .66f, .70f, .92f);
            // What belongs to sitting is multiplied by seat and fades from .24 to .44. air is
            // already halved, so .36 * air lifts by .18 at a Throw of 1.
            return Stand with
            {
                Seat = seat, Tail = new(0, 0, 18 * seat), Lift = .36f * air + .12f * rock * seat, Crouch = .22f * land, Hips = new(-16 * rock * seat, 0, 0), Torso = new(-9 * rock + 26 * heave + 8 * land, 0, 0), Head = new(8 * rock - 14 * heave + 6 * land, 0, 3 * Settle(t, .68f)),
                Legs = new(sittingLegs * seat, 14 * seat + 3 * air), Arms = new(4 + 30 * rock - 34 * heave + 12 * air, 14 + 10 * heave + 30 * air), Ears = 14 * land,
            };
        });

        // Higher jumps also fly longer: .40 of .9 seconds is .36 here, .44 of 1.1 is .48 for the
        // medium one, .46 of 1.4 is .64 for the large one.
        Act("Jump-In-Place-Small", "JumpInPlace_small", .9f, t => Leap(t, .22f, .62f, height: .42f, arms: 44), HumanExpression.Happy);
        Act("Jump-In-Place-Medium", "JumpInPlace_medium", 1.1f, t => Leap(t, .22f, .66f, height: .85f, arms: 74), HumanExpression.Laughing);
        Act("Jump-In-Place-Large", "JumpInPlace_large", 1.4f, t => Leap(t, .24f, .70f, height: 1.5f, arms: 112) with { Spin = 0 }, HumanExpression.Laughing);
        Act("Jump-Spin", "JumpSpin", 1.4f, t => Leap(t, .22f, .70f, height: 1.1f, arms: 66) with { Spin = 360 * Rise(t, .20f, .72f) }, HumanExpression.Laughing);

        // Exercises: twice each.
        Act("Star-Jump", "StarJump", 2, t =>
        {
            // u runs from 0 to 1 twice: t = .75 gives u = .5, within the second star. star shares
            // the window of the flight, .14 to .74, so the legs are apart only in the air.
            float u = t * 2 % 1, star = Stay(u, .14f, .34f, .50f, .74f), land = Stay(u, 0, .10f, .12f, .20f) + Stay(u, .68f, .76f, .80f, .98f);
            return Stand with { Lift = .55f * Throw(u, .14f, .74f), Crouch = .24f * land, Legs = new(0, 34 * star), Arms = new(6, 9 + 112 * star), Torso = new(9 * land, 0, 0), Head = new(-5 * star + 3 * land, 0, 0), Ears = 16 * land };
        }, HumanExpression.Happy);
        Act("Reach-For-Sky", "ReachForSky", 2.2f, t =>
        {
            // side holds still from .34 to .48 and from .62 to .76, once for each hand. At side =
            // 1 and on = 1 the right hand reaches .75 and the left .35.
            float on = Stay(t, .08f, .24f, .84f, 1), side = Keys(t, (.20f, 0), (.34f, 1), (.48f, 1), (.62f, -1), (.76f, -1), (.88f, 0));
            return Stand with
            {
                Crouch = .16f * Stay(t, 0, .08f, .10f, .18f) - .06f * on, Hips = new(0, 0, -5 * side), Torso = new(-5 * on, 0, 13 * side), Head = new(-13 * on, 0, 5 * side),
                ArmRight = new(10, 9 + 118 * on), ArmLeft = new(10, 9 + 118 * on), TouchRight = new() { High = on * (.55f + .20f * side) }, TouchLeft = new() { High = on * (.55f - .20f * side) },
                LegRight = new(0, 8 * MathF.Max(0, -side)), LegLeft = new(0, 8 * MathF.Max(0, side)), Ears = 8 * on,
            };
        }, HumanExpression.Happy);
        Act("Touch-Toes", "TouchToes", 2.2f, t =>
        {
            // Down to the boots, a wobble on the way, and up again, proud.
            float u = t * 2 % 1, up = Stay(u, 0, .10f, .14f, .26f), down = Stay(u, .18f, .40f, .54f, .76f), proud = Stay(u, .70f, .84f, .92f, 1), wobble = Swing(u, 6) * down;
            return Stand with
            {
                // With a bent back the dungarees would gape.
                Hips = new(44 * down, 0, 3 * wobble), Torso = new(10 * down - 8 * up - 9 * proud, 0, 3 * wobble), Head = new(-34 * down - 6 * up - 5 * proud, 0, 5 * proud), Arms = new(4 + 40 * up + 54 * down, 9 + 50 * up - 6 * down + 34 * proud), Touches = new() { Ground = down }, Crouch = .10f * down - .05f * proud,
                // What a hand holds would dip into the floor head first.
                Hands = new(50 * down), Tail = new(-18 * down, 12 * wobble, 0), Ears = 12 * down,
            };
        }, HumanExpression.Happy);
        Act("Climbing", "Climb", 1.6f, t =>
        {
            // The hands go opposite ways: with on at 1, a Swing of 1 puts the right one at 1.00
            // and the left at .10.
            float on = Stay(t, 0, .12f, .88f, 1), pull = Swing(t, 2) * on;
            return Stand with
            {
                Lift = .06f * Bounce(t, 4) * on, Hips = new(0, 0, 7 * pull), Torso = new(4 * on, 0, -12 * pull), Head = new(-12 * on, 0, 4 * pull), ArmRight = new(4 + 108 * on + 26 * pull, 8), ArmLeft = new(4 + 108 * on - 26 * pull, 8), TouchRight = new() { High = on * (.55f + .45f * Swing(t, 2)) }, TouchLeft = new() { High = on * (.55f - .45f * Swing(t, 2)) },
                LegRight = new(32 * on - 26 * pull, 6 * on), LegLeft = new(32 * on + 26 * pull, 6 * on), Tail = new(0, 10 * pull, 0),
            };
        });
    }

    /// <summary>One leap on the spot, in the air between two moments.</summary>
    private static Pose Leap(float t, float up, float down, float height, float arms)
    {
        // All moments come from up and down, and the four of each Stay must rise. For up = .22 and
        // down = .62 the arms get .198, .34, .52 and .96. That order needs down at least .22 after
        // up, and land needs down no later than .87.
        float ready = Stay(t, 0, up * .72f, up * .84f, up + .05f), air = Throw(t, up, down), land = Stay(t, down - .02f, down + .06f, down + .10f, .97f);
        return Stand with
        {
            Lift = height * air, Crouch = .28f * ready + .24f * land, Torso = new(13 * ready + 10 * land - 5 * air, 0, 0), Head = new(3 * ready + 5 * land - 8 * air, 0, 2 * Settle(t, down)),
            Arms = new(4 - 26 * ready + 14 * air, 9 + arms * Stay(t, up * .9f, up + .12f, down - .10f, .96f)), LegRight = new(-18 * air, 6 * air), LegLeft = new(16 * air, 6 * air),
            Ears = 18 * land + 12 * ready - 8 * air, Tail = new(16 * land - 20 * air, 0, 0),
        };
    }
}
