/*
 * Writes the two jumps of a whackamole tottle. Both ask for IsPoppingUp, and IsVisible decides
 * which of them fits. The poses only bend the body, for its rise and fall come from the spring in
 * the tottle's Update.
 */
using static Mabbo.Beat;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>Up with both arms, like a jack in the box, and down with the hands before the forehead.</summary>
internal sealed class WhackamoleClips : FigureClips
{
    protected override void Write()
    {
        Act("WhackamolePopup", "Jump", .8f, t =>
        {
            // The sway is multiplied by up, so it fades as the arms come down.
            float up = Stay(t, 0, .18f, .62f, .98f), wave = Swing(t, 3) * up;
            return Stand with { Torso = new(-6 * up, 0, 5 * wave), Head = new(-7 * up, 0, -6 * wave), Arms = new(10 * up, 9 + 112 * up + 10 * wave), Ears = -12 * Stay(t, 0, .1f, .2f, .5f), Tail = new(0, 14 * wave, 0) };
        }, HumanExpression.Laughing, when: "IsPoppingUp IsVisible", rank: 3);
        Act("WhackamoleHide", "Jump", .6f, t =>
        {
            float duck = Stay(t, 0, .2f, .7f, 1);
            return Stand with { Torso = new(16 * duck, 0, 0), Head = new(20 * duck, 0, 0), Arms = new(30 * duck, 9 + 100 * duck), Touches = new() { Brow = duck }, Ears = 26 * duck };
        }, FaceAtlas.Squint, when: "IsPoppingUp !IsVisible", rank: 3);
    }
}
