using static Mabbo.Beat;

namespace Mabbo.KitchenFun;

/// <summary>Giving and having a ride in the wheelbarrow.</summary>
internal sealed class RideClips : FigureClips
{
    private const float seconds = 2.4f;

    protected override void Write()
    {
        // Rocks the barrow to and fro and round its wheel, and whatever is in it comes along.
        Act("Give-Ride", "GiveRide", seconds, t =>
        {
            float on = Stay(t, 0, .12f, .82f, 1), swing = Swing(t, 4) * on, shove = Swing(t, 4, .12f) * on;
            return Stand with
            {
                Ahead = .22f * shove, Spin = 5 * swing, Crouch = .12f * Bounce(t, 8) * on, Hips = new(0, 0, 3 * swing), Torso = new(6 * shove, 0, -5 * swing),
                Head = new(-4 * on, 0, 8 * swing), Touches = new() { Bar = 1 }, Legs = new(0, 6 * on), Tail = new(0, -22 * swing, 0), Ears = 8 * Bounce(t, 8) * on,
            };
        }, HumanExpression.Laughing, "IsHoldingWheelbarrow", Limbs.Arms);

        Act("Get-Ride", "GetRide", seconds, t =>
        {
            // Thrown from side to side with both arms up, and forward, where no ear covers the driver's laugh.
            float on = Stay(t, .02f, .16f, .80f, 1), swing = Swing(t, 4, .1f) * on;
            return Sit(Stand with
            {
                Lift = .5f * Bounce(t, 8) * on, Torso = new(9 * on, 0, 12 * swing), Head = new(-7 * on, 0, -15 * swing),
                Arms = new(20, 9 + 108 * on + 12 * swing), Tail = new(0, 20 * swing, 0), Ears = 16 * Bounce(t, 8) * on,
            });
        }, HumanExpression.Laughing, "IsInsideWheelbarrow");

        // Holds on to the rim while it rolls.
        Stance("Riding", "IsInsideWheelbarrow IsSitting", 1.1f, t => Sit(Stand with
        {
            Lift = .12f * Bounce(t, 2), Torso = new(-5, 0, 3 * Swing(t)), Head = new(2, 0, -4 * Swing(t, 1, .1f)), Arms = new(26, 34 + 4 * Swing(t, 2)), Tail = new(0, 8 * Swing(t), 0), Ears = 5 * Bounce(t, 2),
        }), HumanExpression.Happy);
    }
}
