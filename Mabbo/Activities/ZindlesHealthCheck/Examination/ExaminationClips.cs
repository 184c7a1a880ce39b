using static Mabbo.Beat;

namespace Mabbo.ZindlesHealthCheck;

internal sealed class ExaminationClips : FigureClips
{
    protected override void Write()
    {
        Act("Lose-Balance", "LoseBalance", 2.4f, t =>
        {
            // The plate wobbles: arms turn like mills, one leg goes up, and then it stands.
            float on = Stay(t, .02f, .14f, .62f, .84f), sway = Swing(t, 3) * on;
            return Stand with
            {
                Crouch = .08f * on + .10f * Stay(t, .80f, .86f, .88f, .98f), Hips = new(0, 0, 7 * sway), Torso = new(7 * Swing(t, 2.2f) * on, 0, -13 * sway), Head = new(0, 0, 8 * sway),
                ArmRight = new(16 * on, 9 + (70 + 52 * Swing(t, 5)) * on), ArmLeft = new(16 * on, 9 + (70 - 52 * Swing(t, 5)) * on),
                LegRight = new(0, 20 * MathF.Max(0, sway)), LegLeft = new(0, 20 * MathF.Max(0, -sway)), Tail = new(0, -30 * sway, 0), Ears = 12 * sway,
            };
        }, HumanExpression.Shocked, then: (.7f, HumanExpression.Laughing));
        Stance("Examining", "IsExamining", 2, t =>
        {
            // Bends closer with every beat, the free hand on the back.
            float beat = MathF.Pow(Bounce(t, 2), 3);
            return Stand with { Crouch = .05f * beat, Hips = new(4 + 4 * beat, 0, 0), Torso = new(5 + 5 * beat, 4, 0), Head = new(3 - 4 * beat, 10, 6 + 4 * beat), ArmRight = new(112 - 4 * beat, -2), ArmLeft = new(-52, -18), Ears = -9 * beat, Tail = new(0, 10 * Swing(t), 0) };
        }, HumanExpression.Happy, needs: Limbs.RightArm, rank: 1);
    }
}

/// <summary>The scales wobble under whoever steps on them.</summary>
public class LoseBalanceState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Lose-Balance", "LoseBalance", LooksAround: false) { EndsIdling = true }, nextState, doOnComplete, doAlways);
