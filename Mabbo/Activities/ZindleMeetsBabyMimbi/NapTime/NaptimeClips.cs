/*
 * Writes the movements for the nap as functions that turn the time t within a clip into a pose.
 * Write registers each clip with its trigger or condition, its length and its faces; Sitting and
 * Holding derive variants of a clip for a figure on a seat or with something in its hands. Yawn is
 * laid over whatever pose it is given, and Lean is shared by lying still and yawning while lying.
 */
using static Mabbo.Beat;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>How one becomes sleepy, sleeps on a seat, and is woken too early.</summary>
internal sealed class NaptimeClips : FigureClips
{
    protected override void Write()
    {
        // Whoever has the radio in his hands falls asleep with it on his lap.
        var yawning = Act("Yawning", "Yawn", 2.6f, t => Yawn(t, Stand), FaceAtlas.Yawn, then: (.56f, FaceAtlas.Asleep));
        Sitting(yawning);
        Sitting(Holding(yawning));
        // Time runs at .7 for the pose beneath the yawn, so a breath takes 2.8 / .7 = 4 seconds,
        // close to the 4.2 of the Lying clip.
        Holding(Act("Lying-Yawning", "Yawn", 2.8f, t => Yawn(t, Lean(t * .7f)), FaceAtlas.Yawn, "IsLying", rank: 1, then: (.56f, FaceAtlas.Asleep), atEnds: FaceAtlas.Asleep));

        Act("Sitting-Babbling", "Babble", 2.4f, t =>
        {
            float on = Stay(t, .03f, .14f, .84f, 1);
            // Every movement is multiplied by on. At 0 torso and head are straight and the arms
            // rest at 20 and 14, so the clip joins the sitting pose without a jerk.
            return Sit(Stand) with
            {
                Torso = new(-3 * on, 7 * Swing(t, 2) * on, 5 * Swing(t, 3) * on), Head = new(-5 * on + 5 * Bounce(t, 6) * on, 0, 9 * Swing(t, 2, .06f) * on),
                ArmRight = new(20 + 50 * Bounce(t, 5) * on, 14 + 22 * on), ArmLeft = new(20 + 50 * Bounce(t + .1f, 5) * on, 14 + 22 * on), Ears = 8 * Bounce(t, 6) * on,
            };
        }, HumanExpression.Happy, then: (.6f, HumanExpression.Laughing));

        Act("Sitting-Crying", "Crying", 3, t =>
        {
            // Fists rub the eyes, the shoulders sob, and the feet stamp now and then.
            float on = Stay(t, .02f, .1f, .86f, 1), sob = Bounce(t, 8) * on, rub = Swing(t, 8) * on, wail = Stay(t, .40f, .46f, .58f, .64f);
            // The fists rub in opposite directions, hence + and - 40. While it wails, the head
            // goes back, the hands let go of the eyes to .3 of their touch, and the feet stamp in
            // turn, one with Bounce and the other with 1 - Bounce.
            return Sit(Stand) with
            {
                Torso = new(4 * on + 6 * sob - 12 * wail, 0, 4 * Swing(t, 4) * on), Head = new(6 * on + 6 * sob - 26 * wail, 0, 7 * Swing(t, 4, .05f) * on), ArmRight = new(4 + 80 * on + 40 * rub, 12 + 16 * on), ArmLeft = new(4 + 80 * on - 40 * rub, 12 + 16 * on), Touches = new() { Eye = .86f * on * (1 - .7f * wail) },
                LegRight = new(sittingLegs + 16 * Bounce(t, 12) * wail, 11), LegLeft = new(sittingLegs + 16 * (1 - Bounce(t, 12)) * wail, 11), Ears = 26 * on,
            };
        }, HumanExpression.Crying);

        // The eyes fall shut, and open once more.
        Holding(Keep(new("Lying", 4.2f, (_, t) => Lean(t), when: "IsLying", loops: true) { Face = HumanExpression.Smiling, Then = (.4f, FaceAtlas.Asleep), Rank = 3 }));

        Holding(Stance("Sitting-Sleeping", "IsSleeping IsNapping", 3.6f, t =>
        {
            float breath = Swing(t);
            // What the breath adds to the torso it takes from the head: -14 + 2.5 and 20 - 2.5
            // always add up to 6, so the head stays calm while the chest moves.
            return Sit(Stand) with { Hips = new(-10), Torso = new(-14 + 2.5f * breath, 0, 5), Head = new(20 - 2.5f * breath, 0, 24 + breath), Arms = new(30 + 2 * breath, -8), Ears = 9 + 2 * breath, Tail = new(0, 30, 16), Legs = new(sittingLegs + 7, 14) };
        }, FaceAtlas.Asleep, rank: 4));

        Act("Excited-Waiting", "ExcitedWaiting", 3.2f, t =>
        {
            // Four jumps, each with both feet and all his weight.
            const int jumps = 4;
            // beat runs from 0 to 1 in each jump: at t = .375 it is 1.5 % 1 = .5, the middle of
            // the flight. land has two parts, the crouch after touching down at the end of a beat
            // and the one before taking off at the start of the next.
            float on = Stay(t, .01f, .06f, .92f, 1), beat = t * jumps % 1, air = Throw(beat, .22f, .78f) * on, land = Stay(beat, .74f, .82f, .86f, 1) + Stay(beat, 0, .1f, .14f, .24f);
            return Stand with
            {
                Lift = 1.15f * air, Crouch = .28f * land * on, Torso = new(12 * land * on - 6 * air, 0, 0), Head = new(4 * land * on - 8 * air, 0, 5 * Swing(t, jumps / 2f) * on),
                Arms = new(14 + 24 * air, 12 + 74 * air), Legs = new(0, 10 * air), Ears = 18 * land * on - 10 * air, Tail = new(-14 * air, 0, 0),
            };
        }, HumanExpression.Laughing);
    }

    private static Pose Lean(float t)
    {
        float breath = Swing(t);
        return Sit(Stand) with { Hips = new(-14), Torso = new(-18 + 2 * breath, 0, 3), Head = new(14 - 3 * breath, 0, 20 + 2 * breath), Arms = new(26 + 2 * breath, -2), Ears = 10, Tail = new(0, 30, 16), Legs = new(sittingLegs + 10, 14) };
    }

    /// <summary>Stretches, one hand half before the mouth, shudders, and sinks down again.</summary>
    private static Pose Yawn(float t, Pose pose)
    {
        // The sinking begins at .56, while the stretch is still fading until .74, so one flows
        // into the other. The faces passed to the yawning clips change to sleep at the same .56;
        // move these numbers together.
        float draw = Stay(t, .03f, .26f, .5f, .74f), sink = Stay(t, .56f, .74f, .84f, 1), shudder = Swing(t, 22) * Stay(t, .50f, .56f, .62f, .72f);
        // Hips, torso and head fade out of the given pose and back into it: hips at -14 are at -7
        // when draw is .5. The arms are set outright, whatever the pose had.
        return pose with
        {
            // Whoever leans back already has no further to go.
            Hips = pose.Hips * (1 - draw), Torso = pose.Torso * (1 - draw) + new Bend(-12 * draw + 5 * sink, 4 * shudder, 4 * Swing(t, 2) * draw), Head = pose.Head * (1 - .7f * draw) + new Bend(-15 * draw + 13 * sink, 5 * shudder, 5 * draw),
            ArmRight = new(4 + 78 * draw, 9 + 22 * draw), TouchRight = new() { Mouth = .62f * draw }, ArmLeft = new(8, 12 + 104 * draw), Ears = 20 * draw,
        };
    }
}
