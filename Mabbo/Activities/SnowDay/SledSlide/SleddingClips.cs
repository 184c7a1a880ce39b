/*
 * Writes the movements of a rider as functions from the time t, running from 0 to 1, to a pose. On
 * makes the clips that need the riding condition and passes each pose through Ride, which seats
 * the figure and turns it to the child; the idle clip does the same by itself. Act is called
 * directly for the clips in which the figure stands. Most poses are blended by a weight from Stay,
 * so that they grow out of the resting pose and sink back into it.
 */
using static Mabbo.Beat;

namespace Mabbo.SnowDay;

/// <summary>How one rides a sled: legs ahead, hat in the wind, arms up at every jump.</summary>
internal sealed class SleddingClips : FigureClips
{
    /// <summary>
    /// SledAndSlideTottle switches this name on when the ride starts and off when the friend leaves
    /// the seat.
    /// </summary>
    private const string riding = "IsSledding";

    protected override void Write()
    {
        // It loops, so every Swing here has a whole count and the end meets the beginning. Counts
        // such as 1.5 occur only in clips that fade out by a weight.
        Keep(new("Sledding-Idling", 1.6f, (_, t) => Ride(Stand with
        {
            Torso = new(-6 + 2 * Swing(t), 0, 3 * Swing(t, 1, .2f)), Head = new(2, 6 * Swing(t), 3 * Swing(t, 1, .35f)), Arms = new(52 + 4 * Swing(t, 2), 14), Ears = 12 + 6 * Swing(t, 4), Tail = new(-16, 8 * Swing(t, 2), 0),
        }), null, riding, loops: true) { Face = HumanExpression.Happy, Rank = 1 });

        On("Celebration", "Celebrate", 1.5f, t =>
        {
            float on = Stay(t, .02f, .18f, .80f, 1), pump = Bounce(t, 4) * on;
            // The head leans against the torso, 6 against 7, and a little later, so it stays
            // nearly upright while the body rocks.
            return Stand with { Lift = .5f * pump, Torso = new(-8 * on, 0, 7 * Swing(t, 2) * on), Head = new(-8 * on, 0, -6 * Swing(t, 2, .1f) * on), Arms = new(30 - 16 * on, 14 + 94 * on + 16 * pump), Ears = 18 * on };
        }, HumanExpression.Laughing);
        On("Laughing", "Laugh", 1.5f, t =>
        {
            float on = Stay(t, .04f, .2f, .80f, 1), shake = Bounce(t, 7) * on;
            return Stand with { Torso = new(-10 * on + 8 * shake, 0, 3 * Swing(t, 2) * on), Head = new(-12 * on + 4 * shake, 0, 7 * Swing(t, 1.5f) * on), Arms = new(48, 14 - 26 * on), Ears = 12 + 8 * shake };
        }, HumanExpression.Laughing);
        On("SlowCelebration", "SlowCelebration", 2.4f, t =>
        {
            // Arms out like wings: so fast!
            float on = Stay(t, .03f, .16f, .80f, 1);
            // The last term has opposite signs for the two arms: when the right one is at 108, the
            // left is at 84, and they tilt like one pair of wings.
            return Stand with { Torso = new(-18 * on, 0, 6 * Swing(t, 1.5f) * on), Head = new(-10 * on, 0, 6 * Swing(t, 1.5f, .1f) * on), ArmRight = new(10, 14 + 82 * on + 12 * Swing(t, 1.5f) * on), ArmLeft = new(10, 14 + 82 * on - 12 * Swing(t, 1.5f) * on), Ears = 34 * on + 5 * Swing(t, 12) * on, Tail = new(-34 * on, 9 * Swing(t, 9) * on, 34 * on) };
        }, HumanExpression.Laughing);
        On("Backwards", "Backwards", 2, t =>
        {
            // The look fades from .60 on, and the face changes from shock to laughter at .62, just
            // as the head begins to turn back.
            float look = Stay(t, .05f, .25f, .60f, .85f);
            // Over the other shoulder: there the child is now.
            return Stand with { Torso = new(-4, -46 * look, 0), Head = new(0, -70 * look, 5 * Swing(t, 2) * look), Arms = new(52 - 20 * look, 14 + 50 * look), Ears = 20 * look };
        }, HumanExpression.Shocked, then: (.62f, HumanExpression.Laughing));
        On("Spin", "Spin", 1.6f, t =>
        {
            // Three rounds. Cosine for the lean ahead and sine for the lean aside make the torso
            // circle; the head follows one radian later, which looks limp and giddy.
            float on = Stay(t, 0, .12f, .75f, 1), round = t * 3 * MathF.Tau;
            return Stand with { Torso = new(8 * on * MathF.Cos(round), 0, 11 * on * MathF.Sin(round)), Head = new(10 * on * MathF.Cos(round - 1), 0, 14 * on * MathF.Sin(round - 1)), ArmRight = new(40, 14 + 50 * on), ArmLeft = new(40, 14 + 50 * on), Ears = 18 * on };
        }, HumanExpression.Dizzy);
        On("Jump", "Jump", 1.8f, t =>
        {
            // The two weights overlap a little, from .86 to .9, so the lean back in the air passes
            // straight into the bend of the landing.
            float air = Stay(t, .12f, .34f, .78f, .9f), land = Stay(t, .86f, .91f, .94f, 1);
            return Stand with { Lift = 1.6f * Throw(t, .18f, .9f), Torso = new(14 * land - 10 * air, 0, 0), Head = new(-10 * air + 10 * land, 0, 4 * Swing(t, 2) * air), Arms = new(24, 14 + 116 * air), Ears = 26 * land - 12 * air, Tail = new(-20 * air, 0, 0) };
        }, HumanExpression.Laughing);
        On("LargeJump", "LargeJump", 1.8f, t =>
        {
            float air = Stay(t, .12f, .30f, .78f, .9f), land = Stay(t, .86f, .91f, .94f, 1);
            // Ride leaves .18 of the lift: 3.4 becomes about .61 here, against .29 for the 1.6 of
            // the small jump.
            return Stand with { Lift = 3.4f * Throw(t, .16f, .9f), Torso = new(14 * land - 14 * air, 0, 10 * Swing(t, 1) * air), Head = new(-14 * air, 0, 0), Arms = new(10, 14 + 126 * air + 14 * Swing(t, 5) * air), Ears = 30 * land - 14 * air, Tail = new(-30 * air, 0, 0) };
        }, HumanExpression.Laughing);
        On("Impact", "Impact", 1.5f, t =>
        {
            // The shaking starts at .34, while the blow is still fading until .5, so the figure
            // never comes to rest between them.
            float hit = Stay(t, 0, .06f, .25f, .5f), shake = Swing(t, 8) * Stay(t, .34f, .44f, .8f, 1);
            return Stand with { Torso = new(-24 * hit, 6 * shake, 0), Head = new(14 * hit, 24 * shake, 6 * shake), Arms = new(60 + 30 * hit, 14 - 10 * hit), Ears = 40 * hit + 10 * shake };
        }, FaceAtlas.Squint, then: (.45f, HumanExpression.Laughing));

        // On the bars one stands, like somebody on a wave.
        Act("Sledding-JumpOn", "JumpOn", 1.4f, t =>
        {
            float on = Stay(t, 0, .2f, .9f, 1), sway = Swing(t, 2) * on;
            // This pose does not pass through Ride, so its lift of .3 counts in full. The arms
            // sway against each other to keep the balance.
            return Stand with { Crouch = .22f * on, Lift = .3f * Throw(t, 0, .2f), Torso = new(10 * on, 0, 9 * sway), Head = new(-6, 0, -8 * sway), ArmRight = new(8, 9 + 78 * on + 22 * sway), ArmLeft = new(8, 9 + 78 * on - 22 * sway), Legs = new(0, 12 * on), Ears = 22 * on, Tail = new(0, 20 * sway, 0) };
        }, HumanExpression.Happy, rank: 1);
        // Seated again and therefore made by On. The torso bends from .66 on, shortly before the
        // throw ends at .7, and so meets the landing.
        On("JumpOff", "JumpOff", .7f, t => Stand with { Lift = 1.6f * Throw(t, 0, .7f), Arms = new(30, 14 + 96 * Stay(t, 0, .25f, .6f, 1)), Torso = new(8 * Stay(t, .66f, .74f, .8f, 1), 0, 0) }, HumanExpression.Laughing);

        On("FinalJumpHop", "FinalJumpHop", 2.3f, t =>
        {
            float air = Stay(t, .05f, .2f, .8f, .95f);
            // Two throws in a row: the second and higher one begins at .42, the moment the first
            // one ends.
            return Stand with { Lift = 3.2f * Throw(t, .05f, .42f) + 4 * Throw(t, .42f, .95f), Torso = new(-12 * air, 0, 9 * Swing(t, 1.5f) * air), Head = new(-10 * air, 0, 0), Arms = new(14, 14 + 122 * air + 12 * Swing(t, 6) * air), Ears = 20 * air };
        }, HumanExpression.Laughing);
        On("FinalJumpCrouch", "FinalJumpCrouch", 2.3f, t =>
        {
            // The crouch fades between .34 and .46 while the opening grows from .38 on, so the
            // torso swings from 30 ahead to 16 back in one movement.
            float low = Stay(t, 0, .16f, .34f, .46f), open = Stay(t, .38f, .5f, .84f, 1);
            return Stand with { Lift = 3 * Throw(t, .38f, .95f), Torso = new(30 * low - 16 * open, 0, 0), Head = new(14 * low - 12 * open, 0, 0), Arms = new(60 - 50 * open, 14 + 112 * open), Ears = 34 * low };
        }, HumanExpression.Happy, then: (.4f, HumanExpression.Laughing));
        On("FinalJumpSpin", "FinalJumpSpin", 2.3f, t =>
        {
            float air = Stay(t, .03f, .16f, .84f, 1);
            // The one final jump without a lift of its own: the figure stays at seat height and
            // only leans and spreads its arms.
            return Stand with { Torso = new(-10 * air, 0, 12 * Swing(t, 1) * air), Head = new(-8 * air, 0, -8 * Swing(t, 1) * air), Arms = new(20, 14 + 76 * air), Ears = 36 * air, Tail = new(-34 * air, 9 * Swing(t, 9) * air, 34 * air) };
        }, HumanExpression.Laughing);

        // Not tied to riding, because the friend plays it on the ground, when leaving the seat has
        // already switched that condition off.
        Act("Sledding-Snowman", "Snowman", 2.2f, t =>
        {
            float on = Stay(t, .03f, .12f, .9f, 1), wobble = Swing(t, 2) * on;
            return Stand with { Hips = new(0, 0, 6 * wobble), Head = new(0, 16 * Swing(t, 1) * on, 0), Arms = new(4, 9 + 60 * on), Ears = 20 * on };
        }, HumanExpression.Shocked, rank: 1);
        Act("Sledding-ShakeOffSnowman", "ShakeOffSnowman", 1.7f, t =>
        {
            float on = Stay(t, .04f, .16f, .62f, .8f), shake = Swing(t, 11) * on;
            // The turn grows from hips to head, 14, 22 and 26 degrees. The weight is gone at .8,
            // so the figure stands still, laughing since .7, for the rest of the clip.
            return Stand with { Crouch = .16f * on, Hips = new(0, 14 * shake, 0), Torso = new(12 * on, 22 * shake, 0), Head = new(8 * on, 26 * shake, 8 * shake), Arms = new(20 * on, 9 + 42 * on), Ears = 26 * on + 14 * shake, Tail = new(0, 30 * shake, 0) };
        }, FaceAtlas.Squint, rank: 1, then: (.7f, HumanExpression.Laughing));
    }

    /// <summary>
    /// Bound to the riding condition, so a trigger such as Celebrate leads to these clips only on
    /// the sled.
    /// </summary>
    private static void On(string name, string trigger, float seconds, Func<float, Pose> pose, Vector3 face, (float, Vector3)? then = null) =>
        Act($"Sledding-{name}", trigger, seconds, t => Ride(pose(t)), face, riding, rank: 1, then: then);

    /// <summary>The sled goes aside; its rider shares the fun with the child.</summary>
    private static Pose Ride(Pose pose) => Sit(pose) with { Torso = pose.Torso + new Bend(0, 12), Head = pose.Head + new Bend(0, 26), Lift = pose.Lift * .18f };
}
