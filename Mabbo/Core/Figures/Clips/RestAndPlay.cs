/*
 * Writes the clips for longer states, such as sleeping, sliding, dancing, driving and swimming,
 * and for figures with a painted face. Stance, Act and Walk each take a function from t, the
 * fraction of the clip, to a Pose; Walk wraps it in a looping clip and passes that to Keep. Sleep
 * and Swim are shared base poses: the clips around them change single parts or blend from one pose
 * to another. A number changed in Sleep or Swim therefore moves those clips too, while clips that
 * repeat its numbers must be changed by hand.
 */
using static Mabbo.Beat;

namespace Mabbo.Clips;

/// <summary>Long ways to be: asleep, on a slide, at the wheel, dancing.</summary>
internal sealed class RestAndPlay : FigureClips
{
    protected override void Write()
    {
        Stance("Sleeping", "IsSleeping", 3.6f, Sleep, FaceAtlas.Asleep, rank: 3);
        // Head and torso repeat the resting numbers of Sleep, 18 and 12 for the head and 3 for the
        // torso, and add a dying swing, so the figure comes to rest as the sleeper lies.
        Act("Snuggling", "Sleep", 1.4f, t => Sleep(t) with { Hips = new(9, 0, 7 * Settle(t, 0, 2, .9f)), Torso = new(3, 14 * Settle(t, .02f, 3, .9f), 0), Head = new(18, 0, 12 - 14 * Settle(t, .05f, 1.5f, .9f)), Legs = new(-9 + 16 * Bounce(t, 4) * Stay(t, 0, .1f, .3f, .6f), 5) }, FaceAtlas.Asleep, atEnds: FaceAtlas.Asleep);
        Act("Falling-Asleep", "FallAsleep", 2.6f, t =>
        {
            // Stretches, yawns, sinks back.
            float yawn = Stay(t, .02f, .16f, .30f, .46f), down = Rise(t, .46f, .84f);
            // Towards blends the seated pose into Sleep(0) as down goes to 1. The sleeping clip
            // starts with that same pose, so no jolt shows between them. At yawn = 1 the arms are
            // at -10 and 122, at yawn = 0 back at 4 and 12.
            return (Sit(Stand) with { Arms = new(-10 + 14 * (1 - yawn), 12 + 110 * yawn), Torso = new(-8 * yawn, 0, 5 * Swing(t, 3) * yawn), Head = new(-14 * yawn + 12 * Rise(t, .38f, .5f), 0, 6 * yawn) }).Towards(Sleep(0), down);
        }, HumanExpression.Shocked, then: (.42f, FaceAtlas.Asleep), until: "IsIdle");
        // The same shaking, seven bounces inside one Stay, is written out for torso, head and
        // legs. Keep the three alike, or belly and feet laugh out of time.
        Act("Sleeping-Laugh", "SleepingLaugh", 1.8f, t => Sleep(t) with { Torso = new(5 * Bounce(t, 7) * Stay(t, .05f, .2f, .75f, 1), 0, 0), Head = new(18 + 4 * Bounce(t, 7) * Stay(t, .05f, .2f, .75f, 1), 0, 12), Legs = new(8 * Bounce(t, 7) * Stay(t, .05f, .2f, .75f, 1), 5) }, HumanExpression.Laughing, atEnds: FaceAtlas.Asleep);
        Act("Sleeping-Snort", "SleepingSnort", 1.9f, t =>
        {
            // The belly fills, and with the snort everything jerks: shoulders, arms, feet. Then on to the other side.
            float fill = Stay(t, .05f, .36f, .42f, .46f), jerk = Settle(t, .44f, 3, .34f), other = Rise(t, .55f, .8f);
            // jerk swings to both sides of zero. MathF.Abs lets the limbs only fly out from rest,
            // while the twist of the torso, the hips and the ears follow the sign. other takes the
            // head from 12 to 12 - 24 = -12, where it stays.
            return Sleep(t) with
            {
                Lift = .14f * Throw(t, .43f, .56f), Hips = OnBack.Hips + new Bend(4 * fill, 0, 7 * jerk), Torso = new(3 + 3 * fill + 12 * MathF.Abs(jerk), 12 * jerk, 0), Head = new(18 - 5 * fill + 10 * MathF.Abs(jerk), 0, 12 - 24 * other), Arms = new(8 + 12 * fill + 40 * MathF.Abs(jerk), 12 + 16 * fill + 30 * MathF.Abs(jerk)),
                LegRight = new(-9 + 44 * MathF.Abs(jerk), 5), LegLeft = new(-9 + 26 * MathF.Abs(jerk), 5), Ears = 6 + 20 * jerk,
            };
        }, FaceAtlas.Asleep, atEnds: FaceAtlas.Asleep);
        // Whoever has a baby or a radio in his arms keeps it there.
        Holding(Act("Sitting_StartleAwake", "WakeUpStartled", 1.7f, t =>
        {
            // The figure is up by .20 and looks round only from .32, while the fright is still
            // fading until .60.
            float up = Rise(t, .04f, .20f), look = Swing(t, 2) * Stay(t, .32f, .42f, .74f, .88f), fright = Stay(t, .06f, .16f, .34f, .6f);
            return Sleep(0).Towards(Sit(Stand) with { Lift = .20f * Throw(t, .12f, .32f), Torso = new(-5 * fright, 8 * look, 0), Head = new(-6 * fright, 24 * look, 0), Arms = new(8 + 30 * fright, 12 + 56 * fright), Ears = -12 * fright }, up);
        }, HumanExpression.Shocked));

        // On a slide the figure sits, or lies, on its way down.
        Stance("Sliding", "IsSliding", 1.2f, t => Sit(Stand) with { Arms = new(-12, 128 + 8 * Swing(t, 2)), Torso = new(-12, 0, 4 * Swing(t)), Head = new(-4, 0, 5 * Swing(t)), Ears = 22 }, HumanExpression.Laughing, rank: 2);
        Act("Sliding-Backwards", "Slide_backwards", 1.2f, t => Sit(Stand) with
        {
            // Looks back over the shoulder: oh! Oh, what fun!
            Spin = 180, ArmRight = new(-8, 58 + 12 * Swing(t, 2)), ArmLeft = new(-8, 96 + 22 * Swing(t, 2)), Torso = new(2, 36 + 4 * Swing(t, 2), 6 * Swing(t)), Head = new(-4, 38 + 5 * Swing(t, 2, .1f), 8 + 5 * Swing(t)), Ears = -16,
        }, HumanExpression.Shocked, "IsSliding", needs: Limbs.Neck, loops: true, then: (.45f, HumanExpression.Laughing));
        // Hips, torso and head all bend back, 9 + 14 + 62 = 85 together, and that lifts the chin.
        // The left leg runs a quarter of the clip ahead of the right, so the feet do not kick
        // together.
        Act("Sliding-OnBelly", "Slide_onBelly", 1.2f, t => new()
        {
            // Flies like a plane, chin up.
            Lying = -1, Hips = new(-9, 0, 4 * Swing(t)), Torso = new(-14, 0, 0), ArmRight = new(62, 88 + 10 * Swing(t)), ArmLeft = new(62, 88 - 10 * Swing(t)), Head = new(-62, 0, 5 * Swing(t, 1, .1f)), LegRight = new(-9 * Bounce(t, 2), 10), LegLeft = new(-9 * Bounce(t + .25f, 2), 10), Ears = 24,
        }, HumanExpression.Laughing, "IsSliding", loops: true);
        // 360 * t turns evenly, once in 1.5 seconds, and ends where it began, so the loop goes on
        // without a halt.
        Act("Sliding-Spinning", "Slide_spinning", 1.5f, t => Sit(Stand) with { Spin = 360 * t, Arms = new(-6, 100 + 10 * Swing(t, 2)), Torso = new(-9, 0, 7), Head = new(0, 0, 7), Ears = 18 }, HumanExpression.Laughing, "IsSliding", loops: true);

        // Torso leans against hips, and head against torso. The third number of Swing shifts each
        // part a little in time, so that they do not all turn at one moment.
        Stance("Balancing", "IsBalancing", 3, t => Stand with
        {
            Hips = new(0, 0, 4 * Swing(t, 2)), Torso = new(2, 0, -10 * Swing(t, 2, .05f)), Head = new(3, 0, 7 * Swing(t, 2, .1f)), ArmRight = new(6, 84 + 20 * Swing(t, 2, .08f)), ArmLeft = new(6, 84 - 20 * Swing(t, 2, .08f)),
            LegLeft = new(16 + 9 * Swing(t), 9), Tail = new(0, 18 * Swing(t, 2), 0),
        }, HumanExpression.Curious, rank: 1);
        Everywhere(Stance("Dancing", "IsDancing", 2.4f, t =>
        {
            // Four beats: hips to one side and the other, arms roll along.
            float side = Swing(t, 2), beat = Bounce(t, 4);
            // MathF.Max with side and -side lifts one leg at a time: side = .5 gives 15 for the
            // right and 0 for the left.
            return Stand with
            {
                Crouch = .12f * beat, Hips = new(0, 8 * side, 9 * side), Torso = new(0, -14 * side, -12 * side), Head = new(4 * beat - 3, 0, 8 * Swing(t, 2, .08f)), Right = .10f * side,
                ArmRight = new(66 + 22 * Swing(t, 4), 10 + 22 * side), ArmLeft = new(66 - 22 * Swing(t, 4), 10 - 22 * side), LegRight = new(30 * MathF.Max(0, side), 8), LegLeft = new(30 * MathF.Max(0, -side), 8), Tail = new(0, -20 * side, 0), Ears = 8 * beat,
            };
        }, HumanExpression.Happy));
        // To a song.
        Everywhere(Stance("Swaying", "IsSwaying", 3.24f, t =>
        {
            float side = Swing(t), late = Swing(t, 1, .06f);
            return Stand with
            {
                Hips = new(0, 0, 6 * side), Torso = new(0, 0, 8 * late), Head = new(-5, 0, 9 * Swing(t, 1, .1f)), ArmRight = new(12, 16 + 12 * late), ArmLeft = new(12, 16 - 12 * late),
                LegRight = new(0, 3 + 5 * MathF.Max(0, side)), LegLeft = new(0, 3 + 5 * MathF.Max(0, -side)), Ears = 6 * late, Tail = new(0, -20 * late, 0),
            };
        }, HumanExpression.Happy));
        Everywhere(Stance("Excited", "IsExcited", 1.6f, t =>
        {
            float hop = Bounce(t, 4);
            // hop and 1 - hop trade places: at 1 the figure is .10 up with straight knees, at 0 it
            // is down with a Crouch of .10.
            return Stand with { Lift = .10f * hop, Crouch = .10f * (1 - hop), Torso = new(3, 5 * Swing(t, 2), 0), Head = new(-4, 0, 5 * Swing(t, 2, .1f)), Arms = new(62 + 10 * hop, -8 + 9 * hop), Ears = 9 * (1 - hop), Tail = new(0, 24 * Swing(t, 4), 0) };
        }, HumanExpression.Happy));
        Sitting(Stance("Driving", "IsDriving", 3, t => Stand with
        {
            // Both hands on the wheel, leaning into the bends.
            ArmRight = new(72 + 9 * Swing(t), -7), ArmLeft = new(72 - 9 * Swing(t), -7), Torso = new(3 + Bounce(t, 12), 0, 7 * Swing(t)), Head = new(-3, 0, -5 * Swing(t, 1, .06f)), Ears = 8 + 3 * Swing(t, 6),
        }, HumanExpression.Happy, Limbs.Arms));

        Stance("Swimming", "IsSwimming", 1.8f, Swim, HumanExpression.Happy, rank: 2);
        Act("Swimming-Wave", "Wave", 2, t =>
        {
            float up = Stay(t, .06f, .2f, .8f, 1), swing = Swing(t, 4) * up;
            var swim = Swim(t);
            // A cross-fade: as up goes to 1, the swimming arm gives way to the raised one at 24
            // and 108. swing has up as a factor already and is not multiplied again. Lift is added
            // to that of Swim, so the body keeps bobbing during the wave.
            return swim with { Lift = swim.Lift + .10f * up, ArmRight = swim.ArmRight * (1 - up) + new Limb(24, 108) * up + new Limb(0, 18 * swing), HandRight = new(0, 13 * Swing(t, 4, .08f) * up), Torso = new(6 - 8 * up, -10 * up, -6 * up), Head = new(-13 + 6 * up, 9 * up, 9 * up + 3 * swing) };
        }, HumanExpression.Happy, "IsSwimming", rank: 1);
        Act("Swimming-Splash", "Splash", 1.4f, t => Swim(t) with { Lift = .30f * Throw(t, .1f, .4f), Arms = new(100 - 70 * Bounce(t, 4), 18), Torso = new(10 * Bounce(t, 4), 0, 0) }, HumanExpression.Laughing, "IsSwimming");

        // Painted faces change how their owner walks and cheers.
        Act("Tiger-Roar", "Celebrate", 2, t =>
        {
            // Rears up with both paws beside the ears, leaps, and strikes at the air.
            float ready = Stay(t, 0, .20f, .26f, .36f), roar = Stay(t, .28f, .38f, .82f, 1), strike = Swing(t, 3, .1f) * roar;
            // Ahead goes .34 forward with the leap, and the second Rise takes the same .34 back,
            // so the figure ends on its spot. The paws strike in turn: with roar and strike at 1
            // and ready at 0, the right Cheek is .92 and the left 0.
            return Stand with
            {
                Crouch = .24f * ready + .16f * roar, Lift = .30f * Throw(t, .26f, .40f), Ahead = .34f * Rise(t, .26f, .38f) - .34f * Rise(t, .84f, 1), Hips = new(8 * roar, 0, 0), Torso = new(-14 * ready + 12 * roar, 12 * strike, 0), Head = new(-10 * ready - 22 * roar, -8 * strike, 5 * Swing(t, 9) * roar),
                Arms = new(4 + 46 * ready + 84 * roar, 9 + 50 * ready + 26 * roar), TouchRight = new() { Cheek = .8f * ready + (.46f + .46f * strike) * roar }, TouchLeft = new() { Cheek = .8f * ready + (.46f - .46f * strike) * roar }, Hands = new(30 * roar), LegRight = new(16 * roar, 9 * roar), LegLeft = new(-16 * roar, 9 * roar), Ears = 28 * roar, Tail = new(26 * roar, 16 * Swing(t, 3) * roar, 0),
            };
        }, HumanExpression.Huh, "IsTiger", rank: 1, then: (.26f, HumanExpression.Unhappy));
        // Each half of thud sets in .02 before its foot is down: at .16 for the right, which lands
        // at .18, and at .34 for the left, which lands at .36. Move one pair of numbers and the
        // other must follow, or the weight falls without the foot.
        Act("Dinosaur-Roar", "Celebrate", 2.2f, t =>
        {
            // Two heavy stamps, then the head goes back and all of it shakes.
            float roar = Stay(t, .40f, .52f, .84f, 1), right = Throw(t, .02f, .18f), left = Throw(t, .20f, .36f), thud = Stay(t, .16f, .18f, .19f, .26f) + Stay(t, .34f, .36f, .38f, .46f), shake = Swing(t, 18) * roar;
            return Stand with
            {
                Crouch = .20f * thud - .06f * roar, Hips = new(8 * roar, 0, 9 * (left - right)), Torso = new(9 * thud - 12 * roar, 3 * shake, 4 * (left - right)), Head = new(7 * thud - 20 * roar, 3 * shake, -6 * (left - right)),
                Arms = new(4 + 74 * Stay(t, 0, .08f, .90f, 1), 9 - 17 * Stay(t, 0, .08f, .90f, 1)), Hands = new(30 * Stay(t, 0, .08f, .90f, 1) + 8 * shake), LegRight = new(58 * right, 8), LegLeft = new(58 * left, 8), RaiseRight = .2f * right, RaiseLeft = .2f * left, Ears = 16 * thud, Tail = new(18 * roar, 22 * Swing(t, 2), 0),
            };
        }, HumanExpression.Unhappy, "IsDinosaur", rank: 1);
        // 720 is two whole turns, made between .10 and .84, so she faces as before when the arms
        // have come down.
        Act("Fairy-Spin", "Celebrate", 2.2f, t => Stand with
        {
            Spin = 720 * Rise(t, .10f, .84f), Crouch = .12f * Stay(t, 0, .08f, .10f, .18f) - .05f * Stay(t, .14f, .24f, .76f, .9f), Arms = new(10, 9 + 88 * Stay(t, .08f, .26f, .74f, 1)), Head = new(-8 * Stay(t, .1f, .3f, .7f, 1), 0, 9 * Stay(t, .1f, .3f, .7f, 1)),
            LegLeft = new(-22 * Stay(t, .14f, .28f, .72f, .86f), 3), Ears = 10,
        }, HumanExpression.Happy, "IsFairyPrincess", rank: 1);
        // A tiger prowls, low, with one paw after the other.
        Walk("Tiger-Walking", "IsTiger", 1, HumanExpression.Huh, t =>
        {
            float step = Swing(t), paw = Swing(t, 1, .05f);
            // Hips and torso lean 34 forward and the head takes back 32, so the tiger still looks
            // ahead. Each arm swings against the leg of its own side.
            return new()
            {
                Crouch = .24f + .05f * Swing(t, 2), Hips = new(14, -12 * step, 9 * step), Torso = new(20, 18 * step, -9 * step), Head = new(-32, -8 * step, 7 * Swing(t, 1, .15f)), LegRight = new(34 * step, 7), LegLeft = new(-34 * step, 7),
                ArmRight = new(74 - 40 * paw, 12), ArmLeft = new(74 + 40 * paw, 12), HandRight = new(26 * paw), HandLeft = new(-26 * paw), Tail = new(10, -34 * step, 0), Ears = 20,
            };
        });
        // A dinosaur stamps: knees high, tiny arms, and all its weight on every foot.
        Walk("Dinosaur-Walking", "IsDinosaur", .9f, HumanExpression.Unhappy, t =>
        {
            // right and left are the two halves of one swing, so no more than one knee is high.
            // The sixth power makes thud a short blow: a bounce of .9 gives .53, one of .5 just
            // .016.
            float step = Swing(t), right = MathF.Max(0, Swing(t, 1, .05f)), left = MathF.Max(0, -Swing(t, 1, .05f)), thud = MathF.Pow(Bounce(t + .5f, 2), 6);
            return new()
            {
                Crouch = .14f * thud, Hips = new(6, 0, 11 * step), Torso = new(5 + 6 * thud, 0, -16 * step), Head = new(-14 + 9 * thud, 0, 7 * step), LegRight = new(66 * right - 12 * left, 10), LegLeft = new(66 * left - 12 * right, 10),
                Arms = new(78 + 14 * thud, -6), Hands = new(34), Tail = new(0, -26 * step, 0), Ears = 14 * thud,
            };
        });
        // A fairy goes on tiptoe, and her wings beat.
        Walk("Fairy-Walking", "IsFairyPrincess", .7f, HumanExpression.Happy, t =>
        {
            float step = Swing(t), beat = Swing(t, 2);
            return new()
            {
                Crouch = -.10f, Lift = .10f * Bounce(t, 2), Hips = new(-3, -8 * step, 5 * step), Torso = new(-5, 9 * step, -5 * step), Head = new(-5, 0, 11 * Swing(t, 1, .1f)), LegRight = new(19 * step, -2), LegLeft = new(-19 * step, -2), Arms = new(-6, 86 + 34 * beat), Tail = new(14, -14 * step, 0), Ears = 6 * beat,
            };
        });
    }

    /// <summary>
    /// One breath fills one run of t, so its pace depends on the length of the clip that calls. The
    /// head takes back the 2 that the torso adds, which keeps the face quiet while the chest moves.
    /// </summary>
    private static Pose Sleep(float t)
    {
        float breath = Swing(t);
        return OnBack with { Torso = new(3 + 2 * breath, 0, 0), Head = new(18 - 2 * breath, 0, 12), Arms = new(8 + 2 * breath, 12) };
    }

    /// <summary>
    /// One arm stroke for each run of t: the arms go from 84 and -12 to 66 and 62, and the body
    /// rises from .04 to .09 with them. The legs kick twice in that time.
    /// </summary>
    private static Pose Swim(float t)
    {
        float stroke = Bounce(t);
        return new()
        {
            Hips = new(8, 0, 3 * Swing(t)), Torso = new(6, 0, 0), Head = new(-13, 0, 3 * Swing(t)), Arms = new(84 - 18 * stroke, -12 + 74 * stroke), LegRight = new(20 * Swing(t, 2), 6), LegLeft = new(-20 * Swing(t, 2), 6), Lift = .04f + .05f * stroke,
        };
    }

    /// <summary>
    /// Joins WalkSpeed and the painted face into one condition, for the tiger "WalkSpeed IsTiger",
    /// and ties the pace to WalkSpeed. pose gets only t, and because the clip loops it must give
    /// the same pose at 0 and at 1.
    /// </summary>
    private static void Walk(string name, string painted, float seconds, Vector3 face, Func<float, Pose> pose) =>
        Keep(new(name, seconds, (_, t) => pose(t), null, $"WalkSpeed {painted}", loops: true) { SpeedBy = "WalkSpeed", Rank = 1, Face = face });
}
