using static Mabbo.Beat;

namespace Mabbo.CampingAdventure;

/// <summary>What one does for fun in a camp.</summary>
internal sealed class CampClips : FigureClips
{
    /// <summary>When the thing that is thrown leaves the hand, and when it is back: parts of the whole clip.</summary>
    public const float LETS_GO = .22f, CATCHES = .74f;

    protected override void Write()
    {
        Stance("Camp-Dance", "Dance", 2, t =>
        {
            // Stamps to one side and the other; the arms row through the air.
            float side = Swing(t, 2), beat = Bounce(t, 4);
            return Stand with
            {
                Lift = .10f * beat, Crouch = .09f * (1 - beat), Hips = new(0, 12 * side, 5 * side), Torso = new(4 * beat, -18 * side, -7 * side), Head = new(5 * beat - 4, 0, 10 * Swing(t, 2, .06f)), Right = .13f * side,
                ArmRight = new(74 + 30 * side, 16 + 12 * beat), ArmLeft = new(74 - 30 * side, 16 + 12 * beat), LegRight = new(34 * MathF.Max(0, side), 8), LegLeft = new(34 * MathF.Max(0, -side), 8), Tail = new(0, -24 * side, 0), Ears = 10 * beat,
            };
        }, HumanExpression.Laughing, rank: 1);

        Act("Toss-And-Catch", "TossAndCatch", 1.5f, t =>
        {
            float down = Stay(t, 0, .12f, .14f, LETS_GO), up = Stay(t, .16f, .28f, .56f, CATCHES), give = Throw(t, CATCHES - .04f, 1);
            return Stand with
            {
                Crouch = .16f * down + .10f * give, Lift = .16f * Throw(t, LETS_GO - .04f, .42f), Torso = new(10 * down - 9 * up + 6 * give, 0, 0), Head = new(6 * down - 24 * up, 0, 5 * Settle(t, CATCHES)),
                Arms = new(52 - 18 * down + 74 * up, 2 + 10 * up), Ears = 12 * up - 8 * give, Tail = new(0, 18 * Swing(t, 4) * up, 0),
            };
        }, HumanExpression.Happy, needs: Limbs.Arms, then: (CATCHES, HumanExpression.Laughing));
    }
}
