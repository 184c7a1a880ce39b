using static Mabbo.Beat;

namespace Mabbo.BoatTrip;

/// <summary>What one only does at the beach.</summary>
internal sealed class BeachClips : FigureClips
{
    protected override void Write() => Act("Sitting_Relieved", "Relieved", 2.6f, t =>
    {
        // Hot! A paw wipes the forehead; then the shade comes, and with a long breath everything sinks.
        float wipe = Stay(t, .04f, .16f, .30f, .42f), breath = Stay(t, .40f, .54f, .60f, .84f), sink = Stay(t, .60f, .78f, .90f, 1);
        return Sit(Stand) with
        {
            Torso = new(5 * wipe - 13 * breath + 7 * sink, 0, 3 * wipe), Head = new(7 * wipe - 15 * breath + 6 * sink, 0, -8 * wipe + 5 * Swing(t, 2) * wipe + 5 * sink),
            ArmRight = new(4 + 128 * wipe, 9 + 14 * wipe), ArmLeft = new(4 - 12 * breath, 9 + 20 * breath), Ears = 16 * wipe - 8 * breath + 10 * sink,
        };
    }, HumanExpression.Disappointed, then: (.42f, HumanExpression.Happy));
}
