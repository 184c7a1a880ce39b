/*
 * Describes two movements as functions from the time t to a pose, each being Stand with some parts
 * changed. Envelopes such as kick, air and on scale the swings and bounces, so that a movement
 * grows out of the resting pose and sinks back into it.
 */
using static Mabbo.Beat;

namespace Mabbo.ZindlesStagePlay;

/// <summary>What actors do for joy.</summary>
internal sealed class StageClips : FigureClips
{
    protected override void Write()
    {
        Act("Winter-Jig", "Dance", 2.4f, t =>
        {
            // Kicks to both sides, then once round with everything in the air.
            float kick = Stay(t, .02f, .08f, .56f, .62f), side = Swing(t, 4) * kick, hop = Bounce(t, 8) * kick, turn = Rise(t, .58f, .86f), air = Throw(t, .60f, .84f);
            // The sign of side picks the leg: at .5 the right one lifts by 23 and the left by 0,
            // at -.5 the reverse. A full turn of 360 ends facing as it began.
            return Stand with
            {
                Spin = 360 * turn, Lift = .12f * hop + .50f * air, Crouch = .10f * (1 - hop) * kick + .18f * Stay(t, .54f, .58f, .60f, .64f), Hips = new(0, 10 * side, 0), Torso = new(-4 * kick, -16 * side, -8 * side), Head = new(-5 * kick, 0, 9 * side),
                ArmRight = new(14 * kick, 9 + 70 * kick + 26 * side + 40 * air), ArmLeft = new(14 * kick, 9 + 70 * kick - 26 * side + 40 * air), LegRight = new(46 * MathF.Max(0, side), 5 + 8 * air), LegLeft = new(46 * MathF.Max(0, -side), 5 + 8 * air),
                Ears = 12 * hop + 14 * air, Tail = new(0, -24 * side, 0),
            };
        }, HumanExpression.Laughing);

        Everywhere(Act("Laughing-HoldingBalloon", "LaughHoldingBalloon", 2, t =>
        {
            // The belly shakes; the hand with the string stays up.
            float on = Stay(t, .04f, .16f, .80f, 1), shake = Bounce(t, 8) * on;
            // Both arms rise alike, whichever hand has the string. With on at 1, each shake tips
            // the torso from -8 to -1, before the sway.
            return Stand with
            {
                Crouch = .07f * shake, Torso = new(-8 * on + 7 * shake, 0, 3 * Swing(t, 2) * on), Head = new(-10 * on + 6 * shake, 0, 6 * Swing(t, 2, .1f) * on), ArmLeft = new(26 * on, 14 + 6 * shake), ArmRight = new(26 * on, 14 + 6 * shake),
                Ears = 9 * shake, Tail = new(0, 16 * Swing(t, 4) * on, 0),
            };
        }, HumanExpression.Laughing));
    }
}
