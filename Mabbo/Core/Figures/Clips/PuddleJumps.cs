using static Mabbo.Beat;

namespace Mabbo.Clips;

/// <summary>Jumps on the spot in a puddle: a hop, a leap, and the great one that sends mud everywhere.</summary>
internal sealed class PuddleJumps : FigureClips
{
    protected override void Write()
    {
        Act("Jump-Puddle-Small", "Jump", .9f, t =>
        {
            // Two quick stamps, left and right.
            float first = Throw(t, .12f, .42f), second = Throw(t, .50f, .80f), land = Stay(t, .38f, .43f, .46f, .54f) + Stay(t, .76f, .82f, .86f, 1);
            return Stand with
            {
                Lift = .34f * (first + second), Crouch = .20f * land + .16f * Stay(t, 0, .07f, .09f, .15f), Torso = new(9 * land, 0, 5 * (first - second)), Head = new(4 * land - 3, 0, -5 * (first - second)),
                Arms = new(8 + 10 * land, 22 + 40 * (first + second)), LegRight = new(26 * first, 4), LegLeft = new(26 * second, 4), Ears = 14 * land,
            };
        }, HumanExpression.Happy, when: "IsInPuddle SmallJump");

        // The mud arrives on the screen .8 s after its beginning, that of the great jump after 1.5 s: the boots land before, so that one sees it fly up.
        Act("Jump-Puddle-Medium", "Jump", 1.15f, t =>
        {
            float ready = Stay(t, 0, .10f, .13f, .20f), air = Throw(t, .16f, .56f), land = Stay(t, .54f, .61f, .66f, .92f);
            return Stand with
            {
                Lift = 1.5f * air, Crouch = .30f * ready + .28f * land, Torso = new(14 * ready - 6 * air + 12 * land, 0, 2 * Settle(t, .58f)), Head = new(5 * ready - 9 * air + 5 * land, 0, 3 * Settle(t, .58f)),
                Arms = new(-30 * ready + 12 * air + 10 * land, 12 + 96 * Stay(t, .13f, .28f, .46f, .86f)), Legs = new(30 * air, 10 * air), Ears = 20 * land - 10 * air, Tail = new(-14 * air, 0, 0),
            };
        }, HumanExpression.Laughing, when: "IsInPuddle");
        Act("Jump-Puddle-Large", "Jump", 2.0f, t =>
        {
            // One, two, and with a swing of both arms: up, a star in the air, feet first.
            float swing = Stay(t, 0, .07f, .09f, .15f) + Stay(t, .13f, .20f, .23f, .30f), air = Throw(t, .26f, .64f), star = Stay(t, .30f, .39f, .49f, .60f), land = Stay(t, .63f, .67f, .71f, .90f);
            return Stand with
            {
                Lift = 3.3f * air, Crouch = .34f * swing + .34f * land, Spin = 360 * Rise(t, .30f, .60f), Torso = new(18 * swing - 8 * star + 16 * land, 0, 3 * Settle(t, .66f)), Head = new(6 * swing - 12 * star + 6 * land, 0, 4 * Settle(t, .66f)),
                Arms = new(-44 * swing + 14 * air + 12 * land, 10 + 112 * Stay(t, .24f, .34f, .58f, .86f)), Legs = new(8 * air, 34 * star), Ears = 26 * land - 16 * air, Tail = new(-22 * air, 0, 0),
            };
        }, HumanExpression.Laughing, when: "IsInPuddle LargeJump");
    }
}
