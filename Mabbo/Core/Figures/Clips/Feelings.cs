/*
 * Defines the clips in which a figure shows its moods and reactions, from laughing and waving to
 * sneezing and rolling on the floor. Write hands Act a clip name, a trigger, a length in seconds,
 * a function that gives the pose for a time t, and a face, often with a second face to change to
 * on the way. The pose functions keep no state: they turn t into a few weights with the helpers
 * from Beat and use these to push the angles of Stand about. Longer or shared poses are static
 * methods below Write, the others are lambdas inside it.
 */
using static Mabbo.Beat;

namespace Mabbo.Clips;

/// <summary>What a figure shows of itself. Each begins with a small movement the other way, and comes to rest with weight.</summary>
internal sealed class Feelings : FigureClips
{
    /// <summary>
    /// Times in a pose are fractions of the clip, and so is the first value of then: the wink at
    /// .72 of a 2.1 second wave comes after about 1.5 seconds. A new length stretches movement and
    /// change of face together. The four times of a Stay are where its weight leaves zero, is full,
    /// begins to fall and is gone, so neighbouring movements blend where their times overlap.
    /// </summary>
    protected override void Write()
    {
        Everywhere(Act("Laughing", "Laugh", 2, Laugh, HumanExpression.Laughing));
        // Held in a variable because the same clip goes to Pushing as well as to Sitting.
        var waving = Act("Waving", "Wave", 2.1f, Wave, HumanExpression.Happy, then: (.72f, FaceAtlas.Wink));
        Pushing(waving);
        Sitting(waving);
        Sitting(Act("Waving-Holding", "Wave", 2.1f, t =>
        {
            // Whoever has both hands full swings the thing overhead.
            float up = Stay(t, .04f, .24f, .78f, .98f), swing = Swing(t, 3) * Stay(t, .18f, .28f, .74f, .84f);
            // The arms keep one angle throughout; it is Touches that carries the thing up, passing
            // from Front .8 and Offer 0 at up = 0 to Front 0 and Offer 1 at up = 1.
            return Stand with
            {
                Lift = .06f * Throw(t, .16f, .28f), Hips = new(0, 0, -4 * swing), Torso = new(-4 * up, 0, 14 * swing), Head = new(-7 * up, 0, -4 * swing), Arms = new(58, -24), HandRight = new(0, -12 * swing), Touches = new() { Front = .8f * (1 - up), Offer = up }, Tail = new(0, 12 * Swing(t, 3) * up, 0),
            };
        }, HumanExpression.Happy, "IsHoldingItem", then: (.72f, FaceAtlas.Wink)));
        Act("Waving-Wheelbarrow-RightArm", "RightHandWave", 2.1f, t => Push(Wave(t)), HumanExpression.Happy, "IsHoldingWheelbarrow", Limbs.Arms);
        // Wave is written for the right arm, so the left-hand clip mirrors the finished pose,
        // after Push. A change to Wave reaches both wheelbarrow clips and the plain one.
        Act("Waving-Wheelbarrow-LeftArm", "LeftHandWave", 2.1f, t => Push(Wave(t)).Mirrored, HumanExpression.Happy, "IsHoldingWheelbarrow", Limbs.Arms);
        // The face turns confused at .76, just when Freak begins to bring the figure back to its
        // place.
        Everywhere(Act("Freaking", "Freak", 1.7f, Freak, HumanExpression.Shocked, then: (.76f, HumanExpression.Confused)));
        Everywhere(Act("Cheering", "Cheer", 2, Cheer, HumanExpression.Laughing));
        Everywhere(Act("Celebrating", "Celebrate", 2.4f, Celebrate, HumanExpression.Laughing, then: (.80f, HumanExpression.Happy)));
        Everywhere(Act("Fretting", "Fret", 2.2f, Fret, HumanExpression.Disappointed));
        // The second face has to follow the puff in Fart, which sets in at .31 and is full at .35.
        Everywhere(Act("Farting", "Fart", 1.7f, Fart, FaceAtlas.Squint, then: (.33f, HumanExpression.Shocked)));
        Act("Rolling", "ROFL", 2, Roll, HumanExpression.Laughing);
        Act("Celebration-Spin", "CelebrationSpin", 1.9f, t =>
        {
            // The turn ends on exactly 360, which faces the same way as 0, so nothing jumps when
            // the clip is over. The two hops meet at .5, the second .7 as high as the first. The
            // first part of ready bends the knees and winds the torso 16 degrees back before the
            // turn, the second part, at .8, takes up the landing.
            float turn = Rise(t, .2f, .78f), air = Throw(t, .2f, .5f) + .7f * Throw(t, .5f, .78f), ready = Stay(t, 0, .12f, .16f, .26f) + .8f * Stay(t, .76f, .80f, .84f, .98f);
            return Stand with
            {
                Spin = 360 * turn, Lift = .55f * air, Crouch = .26f * ready, Torso = new(12 * ready - 4 * air, -16 * ready, 0), Head = new(-6 * air, 0, 5 * Settle(t, .78f, 2, .22f)),
                Arms = new(14, 12 + 112 * Stay(t, .14f, .30f, .72f, .96f) - 10 * ready), Legs = new(0, 12 * air), Ears = 16 * air, Tail = new(0, -24 * Stay(t, .2f, .35f, .65f, .85f), 0),
            };
        }, HumanExpression.Laughing);

        Everywhere(Act("Amazed", "Amazed", 2, t =>
        {
            // Hands to the cheeks: can it be? Then wide open.
            float ready = Stay(t, 0, .08f, .09f, .16f), cheeks = Stay(t, .08f, .20f, .44f, .54f), open = Stay(t, .46f, .58f, .80f, 1);
            // Cheeks fades from .44 to .54 while open grows from .46 to .58, so the arms sweep
            // from (114, 6) to (20, 97) without a stop at rest. The face changes at .5, in the
            // middle of that sweep.
            return Stand with
            {
                Crouch = .14f * ready + .16f * Stay(t, .36f, .44f, .46f, .54f), Lift = .24f * Throw(t, .46f, .62f), Torso = new(8 * ready - 6 * cheeks - 9 * open, 0, 0),
                Head = new(7 * ready - 6 * cheeks - 11 * open, 0, 6 * Swing(t, 3) * cheeks + 4 * Swing(t, 2) * open), Arms = new(4 + 110 * cheeks + 16 * open, 9 - 3 * cheeks + 88 * open), Touches = new() { Cheek = cheeks }, Ears = -8 * (cheeks + open),
            };
        }, HumanExpression.Shocked, then: (.5f, HumanExpression.Happy)));
        Everywhere(Act("Impressed", "Impressed", 1.9f, t =>
        {
            // Claps: the hands lie together for a moment each time.
            float on = Stay(t, .04f, .20f, .80f, 1), apart = MathF.Pow(Bounce(t, 6), 2.4f) * on;
            // The power pushes middling values down, .5 to about .19, so the hands stay near each
            // other longer than they are apart. Bounce must not go below zero here: a negative
            // number to a fractional power is NaN. Palm is the counterpart of apart and lets go as
            // the arms open.
            return Stand with { Crouch = .05f * apart, Hips = new(0, 0, 3 * Swing(t, 2) * on), Torso = new(-5 * on, 0, 0), Head = new(-5 * on + 4 * apart, 0, 7 * Swing(t, 1.5f) * on), Arms = new(4 + 72 * on, 9 - 10 * on + 20 * apart), Touches = new() { Palm = on * (1 - apart) }, Ears = 6 * apart };
        }, HumanExpression.Happy));
        Everywhere(Act("Surprised", "Surprised", 1.4f, t =>
        {
            // Up on the toes, hands beside the cheeks, and a small tremble.
            float on = Stay(t, .06f, .18f, .62f, 1), tremble = Swing(t, 12) * Stay(t, .26f, .34f, .54f, .66f);
            // Crouch first dips for the hop, then goes to -.09, which stretches the figure. The
            // tremble waits until the hop is over at .26. Cheek stops at .78, so the hands do not
            // quite arrive.
            return Stand with
            {
                Crouch = .18f * Stay(t, 0, .06f, .08f, .14f) - .09f * on, Lift = .30f * Throw(t, .08f, .26f), Torso = new(-8 * on, 2 * tremble, 0), Head = new(-7 * on, 0, 6 * on + 2.5f * tremble),
                Arms = new(20 + 60 * on + 6 * tremble, 9 + 66 * on), Touches = new() { Cheek = .78f * on }, LegRight = new(0, -3 * on), LegLeft = new(0, -3 * on), Ears = -16 * on, Tail = new(20 * on, 5 * tremble, 0),
            };
        }, HumanExpression.Shocked, then: (.56f, HumanExpression.Happy)));
        Everywhere(Act("Curious", "Curious", 2.2f, t =>
        {
            // While on is full, other tips the head from 15 to -15, passing 0 at about .52, and
            // hands the ear movement from the right ear to the left.
            float on = Stay(t, .06f, .28f, .74f, 1), other = Rise(t, .46f, .58f);
            return Stand with
            {
                Torso = new(15 * on, 6 * on, 0), Head = new(-8 * on, 0, on * (15 - 30 * other)), ArmRight = new(4 - 26 * on, 9 + 10 * on), ArmLeft = new(4 - 26 * on, 9 + 10 * on),
                EarRight = -12 * on * (1 - other), EarLeft = -12 * on * other, Tail = new(18 * on, 8 * Swing(t, 4) * on, 0),
            };
        }, HumanExpression.Curious));
        Everywhere(Act("Oops", "Oops", 1.8f, t =>
        {
            // Settle starts at .24, the moment on is full, so the head wobbles after it has
            // arrived and not on the way.
            float on = Stay(t, .08f, .24f, .72f, 1);
            // Shoulders up, one hand to the mouth.
            return Stand with
            {
                Crouch = .10f * on, Torso = new(7 * on, -8 * on, 0), Head = new(7 * on, 6 * on, 9 * on + 4 * Settle(t, .24f)), ArmRight = new(4 + 90 * on, 9 - 25 * on), TouchRight = new() { Mouth = on }, ArmLeft = new(4 + 14 * on, 9 + 16 * on), Ears = 26 * on,
            };
        }, HumanExpression.Confused));
        Everywhere(Act("NodHead", "NodHead", 1.3f, t =>
        {
            float on = Stay(t, 0, .14f, .8f, 1);
            // Abs folds both halves of the swing to the same side, so the head nods from -5 to 15
            // instead of rocking about the middle. Torso and ears use a shifted beat, or the whole
            // body would move as one block.
            return Stand with { Head = new(-5 * on + 20 * on * MathF.Abs(Swing(t, 1.5f)), 0, 0), Torso = new(3 * on * MathF.Abs(Swing(t, 1.5f, .04f)), 0, 0), Ears = 7 * on * Swing(t, 3, .1f) };
        }, HumanExpression.Happy));
        Everywhere(Act("ShakeHead", "ShakeHead", 1.5f, t =>
        {
            float on = Stay(t, 0, .14f, .76f, 1);
            // The shifts of .07 and .1 keep torso and ears out of step with the head. The ears
            // take opposite signs because they swing with a sideways movement.
            return Stand with { Head = new(4 * on, 26 * on * Swing(t, 2.5f), 4 * on), Torso = new(0, 6 * on * Swing(t, 2.5f, .07f), 0), EarRight = 10 * on * Swing(t, 2.5f, .1f), EarLeft = -10 * on * Swing(t, 2.5f, .1f) };
        }, HumanExpression.Disappointed));
        Everywhere(Act("Dizzy", "Dizzy", 2.8f, t =>
        {
            // Three full circles in radians. Cosine on one axis and sine on the other make each
            // part circle; torso and head lag by .6 and 1.3 and swing wider, so the sway travels
            // up the body. Those lags are not zero at t = 0, so the factor on must be there to
            // start and end the clip at rest.
            float on = Stay(t, 0, .14f, .8f, 1), round = t * 3 * MathF.Tau;
            return Stand with
            {
                Hips = new(5 * on * MathF.Cos(round), 0, 6 * on * MathF.Sin(round)), Torso = new(6 * on * MathF.Cos(round - .6f), 0, 8 * on * MathF.Sin(round - .6f)),
                Head = new(9 * on * MathF.Cos(round - 1.3f), 0, 12 * on * MathF.Sin(round - 1.3f)), Right = .10f * on * MathF.Sin(round), LegRight = new(0, 5 * on), LegLeft = new(0, 5 * on),
                ArmRight = new(12 * on, 9 + 30 * on + 16 * on * MathF.Sin(round - 1)), ArmLeft = new(12 * on, 9 + 30 * on - 16 * on * MathF.Sin(round - 1)), Ears = 16 * on,
            };
        }, HumanExpression.Dizzy));
        Everywhere(Act("Burp", "Burp", 1.4f, t =>
        {
            // Fill drains from .30 to .38 while burst fills from .32 to .38, which throws the
            // torso from -11 to 9 in under a tenth of the clip. The shocked face at .33 belongs to
            // that moment, and the hand sets out for the mouth only at .46.
            float fill = Stay(t, 0, .26f, .30f, .38f), burst = Stay(t, .32f, .38f, .52f, .72f);
            return Stand with
            {
                Torso = new(-11 * fill + 9 * burst, 0, 0), Head = new(10 * fill - 15 * burst, 0, 3 * Settle(t, .4f, 4, .3f)), Lift = .06f * Throw(t, .33f, .46f),
                ArmRight = new(4 + 80 * Stay(t, .46f, .62f, .84f, 1), 9), TouchRight = new() { Mouth = Stay(t, .46f, .60f, .82f, .98f) }, ArmLeft = new(4, 9 + 10 * fill), Ears = 18 * burst,
            };
        }, FaceAtlas.Squint, then: (.33f, HumanExpression.Shocked)));
        Everywhere(Act("Sneeze", "Sneeze", 1.8f, t =>
        {
            // Ah ... aah ... choo!
            float draw = .45f * Stay(t, .02f, .16f, .20f, .28f) + Stay(t, .26f, .50f, .54f, .60f), choo = Stay(t, .55f, .60f, .66f, .88f);
            // Two breaths, the first at .45 of the second, then the torso snaps from -13 to 26
            // between .54 and .60, about a tenth of a second. The squint at .54 must stay just
            // ahead of choo.
            return Stand with
            {
                Torso = new(-13 * draw + 26 * choo, 0, 0), Head = new(-16 * draw + 18 * choo, 0, 3 * Settle(t, .62f, 3, .3f)), Crouch = .18f * choo,
                Arms = new(4 + 26 * draw - 46 * choo, 9 + 18 * draw + 14 * choo), Ears = -10 * draw + 38 * choo, Tail = new(26 * choo, 0, 0),
            };
        }, HumanExpression.Huh, then: (.54f, FaceAtlas.Squint)), "Sitting-Sneezing");
        Sitting(Act("Sick", "Sick", 2.6f, t =>
        {
            float on = Stay(t, .04f, .22f, .80f, 1);
            return Stand with
            {
                Torso = new(13 * on, 0, 4 * on * Swing(t, 2)), Head = new(13 * on, 0, 7 * on * Swing(t, 2, .1f)), Arms = new(4 + 44 * on, 9 - 34 * on), Crouch = .08f * on, Ears = 32 * on, Tail = new(-14 * on, 0, 0),
            };
        }, HumanExpression.Disappointed));
    }

    private static Pose Laugh(float t)
    {
        // Ready leans forward before on leans back. Shake is scaled by on, so it cannot outlast
        // the laugh; at full laugh the torso moves between -9 and -2.
        float on = Stay(t, .06f, .20f, .80f, 1), shake = Bounce(t, 9) * on, ready = Stay(t, 0, .07f, .08f, .16f);
        return Stand with
        {
            Crouch = .07f * shake + .06f * ready, Torso = new(7 * ready - 9 * on + 7 * shake, 0, 3 * Swing(t, 2) * on), Head = new(4 * ready - 9 * on + 3 * shake, 0, 6 * Swing(t, 1.5f) * on),
            Arms = new(4 + 38 * on + 5 * shake, 9 - 33 * on), Ears = 8 * shake, Tail = new(0, 10 * Swing(t, 4) * on, 0),
        };
    }

    private static Pose Wave(float t)
    {
        // Ready first draws the arm in by 7, against the way it is going to move. Once up is full
        // the arm stands at 101 and swings 17 to either side, 84 to 118. The swing is gone by .84,
        // before the arm is down.
        float ready = Stay(t, 0, .06f, .08f, .15f), up = Stay(t, .08f, .22f, .80f, .98f), swing = Swing(t, 4.5f) * Stay(t, .18f, .28f, .74f, .84f);
        return Stand with
        {
            Hips = new(0, 0, -3 * up), Torso = new(0, -13 * up, 5 * ready - 5 * up), Head = new(-3 * up, 12 * up, 8 * up + 2.5f * swing),
            ArmRight = new(4 + 22 * up, 9 - 7 * ready + 92 * up + 17 * swing), HandRight = new(0, 13 * Swing(t, 4.5f, .08f) * up), ArmLeft = new(4 - 4 * up, 9 + 6 * up),
            Lift = .05f * Throw(t, .16f, .28f), Tail = new(0, 12 * Swing(t, 3) * up, 0),
        };
    }

    private static Pose Freak(float t)
    {
        // The leap carries the figure back by .22, and the second Rise in Ahead returns the same
        // amount by t = 1. The two must cancel, or the figure would jump when the clip ends.
        float on = Stay(t, .04f, .13f, .74f, 1), tremble = Swing(t, 14) * on;
        return Stand with
        {
            Crouch = .10f * Stay(t, 0, .03f, .04f, .08f) + .12f * Stay(t, .28f, .33f, .36f, .5f), Lift = .55f * Throw(t, .06f, .28f), Ahead = -.22f * Rise(t, .06f, .28f) + .22f * Rise(t, .76f, 1),
            Torso = new(-12 * on, 2 * tremble, 0), Head = new(-4 * on, 0, 2.5f * tremble), ArmRight = new(26 * on, 9 + 102 * on + 7 * tremble), ArmLeft = new(26 * on, 9 + 102 * on - 7 * tremble),
            LegRight = new(0, 9 * on), LegLeft = new(0, 9 * on), Ears = 34 * on, Tail = new(24 * on, 3 * tremble, 0),
        };
    }

    private static Pose Cheer(float t)
    {
        // Knees bend with 1 - Bounce while Lift follows Bounce, so the figure is lowest exactly
        // when it is on the ground. At the top of a pump the arms reach 9 + 96 + 24 = 129.
        float on = Stay(t, .08f, .20f, .84f, 1), pump = Bounce(t, 5) * on, ready = Stay(t, 0, .08f, .10f, .18f);
        return Stand with
        {
            Crouch = .18f * ready + .10f * (1 - Bounce(t, 5)) * on, Lift = .12f * pump, Torso = new(9 * ready - 4 * on, 0, 5 * Swing(t, 2.5f) * on), Head = new(6 * ready - 6 * on, 0, -5 * Swing(t, 2.5f, .1f) * on),
            ArmRight = new(14 * on, 9 - 5 * ready + 96 * on + 24 * pump), ArmLeft = new(14 * on, 9 - 5 * ready + 96 * on + 24 * pump), Ears = 10 * (1 - pump) * on,
        };
    }

    private static Pose Celebrate(float t)
    {
        // Two leaps, the second one higher, and a bow of the knees after each.
        float air = .75f * Throw(t, .14f, .38f) + Throw(t, .48f, .76f), land = Stay(t, 0, .10f, .12f, .18f) + .8f * Stay(t, .36f, .42f, .44f, .52f) + .9f * Stay(t, .74f, .79f, .81f, .96f);
        // Kick repeats the arc of the second leap and must keep its times. In the first leap both
        // legs go to -19.5; in the second the right goes to -26 and the left to -26 + 46 = 20, a
        // split.
        float on = Stay(t, .10f, .24f, .80f, 1), kick = Throw(t, .48f, .76f);
        return Stand with
        {
            Lift = .85f * air, Crouch = .30f * land, Torso = new(14 * land - 7 * air, 0, 5 * Swing(t, 1.5f) * on), Head = new(5 * land - 9 * air, 0, 6 * Swing(t, 1.5f, .1f) * on),
            Arms = new(14, 9 + 62 * on + 54 * air - 16 * land), LegRight = new(-26 * air, 12 * air), LegLeft = new(-26 * air + 46 * kick, 12 * air), Ears = 22 * land - 10 * air, Tail = new(-16 * air + 18 * land, 0, 0),
        };
    }

    private static Pose Fret(float t)
    {
        // A hand at each cheek, one foot taps.
        float on = Stay(t, .04f, .18f, .84f, 1), tap = Bounce(t, 6) * on;
        // The arms rub in opposite directions, 94 plus and minus 9, since the swing is added to
        // one and taken from the other.
        return Stand with
        {
            Torso = new(5 * on, 7 * Swing(t, 2) * on, 0), Head = new(5 * on, 12 * Swing(t, 2, .06f) * on, 3 * on), ArmRight = new(4 + 90 * on + 9 * Swing(t, 8) * on, 9 + 20 * on), ArmLeft = new(4 + 90 * on - 9 * Swing(t, 8) * on, 9 + 20 * on), Touches = new() { Cheek = .94f * on },
            LegRight = new(26 * tap, 4), Ears = 26 * on, Tail = new(-12 * on, 0, 0),
        };
    }

    private static Pose Fart(float t)
    {
        // Squeeze is still fading when puff sets in, so there is no pause between them. In the
        // head's turn, Rise(1 - t, 0, .16f) counts from the end: the look aside is full from .62
        // to .84 and back at zero by t = 1.
        float squeeze = Stay(t, .04f, .26f, .30f, .36f), puff = Stay(t, .31f, .35f, .55f, .78f), buzz = Swing(t, 16) * puff;
        return Stand with
        {
            Crouch = .22f * squeeze, Lift = .16f * Throw(t, .32f, .48f), Hips = new(16 * squeeze + 8 * puff + 2 * buzz, 0, 0), Torso = new(10 * squeeze - 6 * puff, 0, 0), Head = new(-16 * squeeze - 4 * puff, 10 * Rise(t, .5f, .62f) * Rise(1 - t, 0, .16f), 2 * buzz),
            Arms = new(4 - 22 * squeeze + 24 * puff, 9 + 10 * squeeze + 34 * puff), Tail = new(44 * puff + 14 * squeeze, 4 * buzz, 0), Ears = 24 * puff,
        };
    }

    private static Pose Roll(float t)
    {
        // Drops on the back with a thud, kicks, rolls from side to side and holds the belly; then up over the feet.
        if (t > .66f) return GetUp((t - .66f) / .34f);
        // On has to be gone by .66, where GetUp takes over from a figure that just lies there.
        // GetUp gets the remaining time stretched to 0 to 1, so t = .83 becomes .5.
        float down = Rise(t, .05f, .16f), on = Stay(t, .16f, .22f, .58f, .66f), roll = Swing(t, 6) * on, shake = Bounce(t, 14) * on;
        // Towards blends the whole pose, but Hips and Head set here replace the blended ones, so
        // the share of OnBack is added again by hand. Without it both would lose the lying
        // position. The legs kick in turn, 57 plus and minus 26.
        return Stand.Towards(OnBack, down) with
        {
            Lift = .34f * Throw(t, .02f, .16f) + .10f * Throw(t, .16f, .23f) + .03f * shake, Hips = OnBack.Hips * down + new Bend(0, 0, 8 * roll), Torso = new(3 * down + 7 * shake, 24 * roll, 0), Head = OnBack.Head * down + new Bend(7 * shake, -16 * roll, -12 * on),
            Arms = new(8 + 46 * on, 12 - 30 * on), Touches = new() { Front = .8f * on }, LegRight = new(-9 * down + on * (66 + 26 * Swing(t, 9)), 9 + 9 * roll), LegLeft = new(-9 * down + on * (66 - 26 * Swing(t, 9)), 9 - 9 * roll), Ears = 12 * down + 8 * shake,
        };
    }
}
