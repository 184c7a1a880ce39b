/*
 * Turns a tap into the event Mabbo_Tap, unless the finger is dragging something.
 */
namespace Mabbo;

/// <summary>Sounds when it is tapped.</summary>
public class MabboTapEventSound : MabboEventSounds
{
    public const string TapEventId = "Mabbo_Tap";

    protected override void OnPointerClick(Finger finger)
    {
        if (!finger.IsDragging) Receive(TapEventId);
    }
}
