/*
 * Answers a tap with a sound and a quarter-second punch inwards; exitButtonSound must be set
 * beforehand.
 */
using Mabbo.Audio;

namespace Mabbo.Cooking;

/// <summary>Closes the cooking table.</summary>
public class Cooking2DExitButton : AbstractTappable
{
    public AudioPlayer exitButtonSound;

    protected override void HandleTap()
    {
        exitButtonSound.PlayAudio2D();
        this.PunchScale(new(-.1f), seconds: .25f);
    }
}
