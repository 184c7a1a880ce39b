using static Mabbo.Beat;

namespace Mabbo.BoatTrip;

/// <summary>What one only does at the beach.</summary>
internal sealed class BeachClips : FigureClips
{
    protected override void Write() => Act("Sitting_Relieved", "Relieved", 2.6f, t =>
    {
        // Hot! A paw wipes across the forehead and shakes off the drops; then the shade comes, and with a long breath everything sinks.
        float wipe = Stay(t, .04f, .14f, .27f, .32f), along = Rise(t, .15f, .28f), shake = Swing(t, 16) * Stay(t, .29f, .33f, .39f, .44f), out_ = Stay(t, .27f, .32f, .40f, .48f), breath = Stay(t, .40f, .54f, .60f, .84f), sink = Stay(t, .60f, .78f, .90f, 1);
        return Sit(Stand) with
        {
            Torso = new(5 * wipe - 13 * breath + 7 * sink, 0, 3 * wipe), Head = new(7 * wipe - 15 * breath + 6 * sink, 0, -8 * wipe + 5 * Swing(t, 2) * wipe + 5 * sink),
            ArmRight = new(4 + 100 * wipe + 50 * out_ + 20 * shake, 9 + 14 * wipe + 66 * out_ + 14 * shake), TouchRight = new() { Brow = wipe, Cheek = .7f * wipe * along }, ArmLeft = new(4 - 12 * breath, 9 + 20 * breath), Ears = 16 * wipe - 8 * breath + 10 * sink,
        };
    }, HumanExpression.Disappointed, then: (.42f, HumanExpression.Happy));
}
