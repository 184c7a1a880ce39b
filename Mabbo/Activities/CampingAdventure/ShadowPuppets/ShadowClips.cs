using static Mabbo.Beat;

namespace Mabbo.CampingAdventure;

/// <summary>How the family puzzles over a shadow.</summary>
internal sealed class ShadowClips : FigureClips
{
    protected override void Write() => Sitting(Act("Confused", "Confused", 2.2f, t =>
    {
        // One hand goes to the cheek, and the head tilts to one side and then to the other.
        float on = Stay(t, .06f, .22f, .78f, 1), other = Rise(t, .46f, .6f);
        return Stand with
        {
            Torso = new(5 * on, 0, 4 * on), Head = new(-4 * on, 0, on * (14 - 28 * other)), ArmRight = new(4 + 96 * on, 9), TouchRight = new() { Cheek = on }, Ears = -8 * on,
        };
    }, HumanExpression.Confused, then: (.5f, HumanExpression.Curious)));
}
