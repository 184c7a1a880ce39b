/*
 * Holds both halves of the disgust at a smelly find: DisgustedState names the clip, and
 * SeashellClips writes its poses. The two strings must be the same in both.
 */
using static Mabbo.Beat;

namespace Mabbo.BoatTrip;

public static class SeashellIslandTottleStates
{
    /// <summary>Phew, a sock!</summary>
    public class DisgustedState(ITottleState nextState)
        : AbstractClipState(new("Disgusting", "ShowDisgust", LooksAround: false) { EndsIdling = true }, nextState, null, null);
}

internal sealed class SeashellClips : FigureClips
{
    protected override void Write() => Everywhere(Act("Disgusting", "ShowDisgust", 2.2f, t =>
    {
        // It sniffs; then a paw covers the nose, the head turns away, and the other paw fans.
        float sniff = Stay(t, .02f, .12f, .18f, .26f), away = Stay(t, .20f, .32f, .82f, 1), fan = Swing(t, 7) * away;
        // The sniff fades while the turn is already rising, so the movements blend. Fan is
        // multiplied by away, so the left paw only waves while the head is averted; at away 1 the
        // right arm stands at 4 + 104 = 108.
        return Stand with
        {
            Torso = new(9 * sniff - 12 * away, 12 * away, 0), Head = new(10 * sniff - 4 * away, 22 * away, 5 * Swing(t, 5) * away), Crouch = .06f * away,
            ArmRight = new(4 + 104 * away, 9 - 6 * away), TouchRight = new() { Mouth = away }, ArmLeft = new(4 + 70 * away + 8 * fan, 9 + 18 * away + 16 * fan),
            Ears = 24 * away, Tail = new(0, 16 * Swing(t, 4) * away, 0),
        };
    }, FaceAtlas.Squint, then: (.74f, HumanExpression.Confused)));
}
