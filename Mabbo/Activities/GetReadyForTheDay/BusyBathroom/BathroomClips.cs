using static Mabbo.Beat;

namespace Mabbo.GetReadyForTheDay;

/// <summary>What one does before a toilet.</summary>
internal sealed class BathroomClips : FigureClips
{
    // Knees together, from one foot to the other, and a pleading look at the child.
    protected override void Write() => Act("Needing-Toilet", "NeedToilet", 3.4f, t =>
    {
        float on = Stay(t, 0, .08f, .90f, 1), hop = Swing(t, 7) * on, squeeze = Stay(t, .42f, .50f, .64f, .72f);
        return Stand with
        {
            Crouch = (.10f + .07f * Bounce(t, 14) + .14f * squeeze) * on, Hips = new(7 * on, 7 * hop, 5 * hop), Torso = new(10 * on + 6 * squeeze, -9 * hop, -4 * hop), Head = new(-15 * on + 5 * squeeze, 3 * hop, 8 * Swing(t, 2) * on),
            Arms = new(4 + 34 * on, 9 - 21 * on), Touches = new() { Front = .35f * on },
            LegRight = new(7 * hop, -7 * on), LegLeft = new(-7 * hop, -7 * on), Tail = new(0, 24 * Swing(t, 7, .1f) * on, 0), Ears = 10 * on + 8 * squeeze,
        };
    }, HumanExpression.Confused, needs: Limbs.Arms, then: (.42f, HumanExpression.Shocked));
}
