/*
 * Writes the one clip Single-Jump, whose pose is worked out afresh from t by blending three
 * curves.
 */
using static Mabbo.Beat;

namespace Mabbo.ZindlesHealthCheck;

internal sealed class WhatsInsideClips : FigureClips
{
    // Goes down, springs up with both arms, and lands softly.
    protected override void Write() => Act("Single-Jump", "Single-Jump", .9f, t =>
    {
        // The curves overlap on purpose: the crouch fades until .34 while the leap starts at .24,
        // and the landing sets in at .70, before the leap ends at .74.
        float down = Stay(t, 0, .16f, .2f, .34f), up = Throw(t, .24f, .74f), land = Stay(t, .70f, .80f, .84f, 1);
        return Stand with
        {
            Lift = 1.1f * up, Crouch = .22f * down + .18f * land, Torso = new(10 * down - 6 * up + 8 * land, 0, 0), Head = new(-8 * up, 0, 0), Arms = new(-20 * down, 12 + 120 * up), Ears = 26 * up - 10 * land, Tail = new(0, 18 * up, 0),
        };
    }, HumanExpression.Laughing, needs: Limbs.Arms);
}
