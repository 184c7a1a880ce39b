using static Mabbo.Beat;

namespace Mabbo.KitchenFun;

/// <summary>Washing up, and being proud of it.</summary>
internal sealed class DishClips : FigureClips
{
    protected override void Write()
    {
        // Both arms deep in the foam, round and round, with the whole body.
        Act("Washing", "Wash", 3.2f, t =>
        {
            float on = Stay(t, 0, .1f, .9f, 1), round = Swing(t, 6) * on, over = Swing(t, 6, .25f) * on;
            return Stand with
            {
                Crouch = .05f * Bounce(t, 12) * on, Hips = new(6 * on, 4 * round, 0), Torso = new(17 * on + 4 * over, 8 * round, -4 * round), Head = new(-17 * on + 4 * over, -5 * round, 7 * Swing(t, 3) * on),
                ArmRight = new(4 + 66 * on + 20 * over, 9 - 14 * on - 13 * round), ArmLeft = new(4 + 66 * on - 20 * over, 9 - 14 * on + 13 * round), Tail = new(0, 26 * Swing(t, 6, .1f) * on, 0), Ears = 8 * Bounce(t, 12) * on,
            };
        }, HumanExpression.Laughing, needs: Limbs.Arms);

        // The tower leans away at arm's length, so that one sees the face behind it.
        Stance("Standing-Stack", "IsHoldingStack", 3, t => Stand with
        {
            Hips = new(0, 0, 3 * Swing(t)), Torso = new(-3, 0, -5 * Swing(t, 1, .1f)), Head = new(-5, 0, 5 * Swing(t, 1, .2f)),
            HandRight = new(-12, 0), Touches = new() { Offer = 1 }, Tail = new(6, -16 * Swing(t, 1, .1f), 0), Ears = 5 * Swing(t, 2),
        }, HumanExpression.Curious, Limbs.Arms, rank: 1);

        // Holds it out, a little turn to both sides, and a bounce of joy; the face stays in view above it.
        Act("ShowingOff", "ShowOff", 2.6f, t =>
        {
            float up = Stay(t, .02f, .2f, .84f, 1), side = Swing(t, 2) * up;
            return Hold(Stand) with
            {
                Lift = .16f * Throw(t, .16f, .32f), Hips = new(0, 0, 3 * side), Torso = new(-8 * up, 10 * side, 4 * side), Head = new(-10 * up, -6 * side, 6 * side),
                Touches = new() { Front = .8f * (1 - up), Offer = up }, Tail = new(0, 24 * Swing(t, 5) * up, 0), Ears = -8 * up,
            };
        }, HumanExpression.Happy, needs: Limbs.Arms);
    }
}
