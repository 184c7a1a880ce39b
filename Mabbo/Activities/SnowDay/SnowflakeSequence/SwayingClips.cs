using static Mabbo.Beat;

namespace Mabbo.SnowDay;

/// <summary>What friends do while a row of snowflakes plays its tune.</summary>
internal sealed class SwayingClips : FigureClips
{
    protected override void Write() => Act("Sway-Along", "SwayAlong", 4.5f, t =>
    {
        // From one foot to the other, with the head a little behind.
        float on = Stay(t, .03f, .12f, .88f, 1), sway = Swing(t, 3) * on;
        return Stand with
        {
            Hips = new(0, 0, 6 * sway), Torso = new(-3 * on, 0, 7 * sway), Head = new(-9 * on, 0, 11 * Swing(t, 3, .07f) * on), Crouch = .07f * Bounce(t, 6) * on,
            ArmRight = new(16 * on, 9 + 30 * on + 22 * sway), ArmLeft = new(16 * on, 9 + 30 * on - 22 * sway), Ears = 8 * Bounce(t, 6) * on, Tail = new(0, -20 * sway, 0),
        };
    }, HumanExpression.Happy);
}

/// <summary>Sways along with a tune.</summary>
public class SwayAlongState(ITottleState nextState) : AbstractClipState(new("Sway-Along", "SwayAlong") { EndsIdling = true }, nextState, doOnComplete: null, doAlways: null);
