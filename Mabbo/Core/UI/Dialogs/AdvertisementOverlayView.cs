/*
 * SetCompleteAction starts everything: Display waits for displayTime, runs the action while the
 * screen is still covered, and Leave destroys the view half a second later. With the default time
 * the cover stays for about one and a half seconds; without that call it does not go away by
 * itself.
 */
namespace Mabbo.UI;

/// <summary>Covers the screen for a moment, then lets something happen, then goes.</summary>
public sealed class AdvertisementOverlayView : InterfacePart
{
    public static readonly Template<AdvertisementOverlayView> Template = new("AdvertisementOverlayView", (_, parts) =>
    {
        parts.Sheet();
        var label = parts.Thing.Write("", Style.TITLE, Style.Light, isBold: true);
        label.Rect.Pin(Side.Middle, 0, 0, 1000, 200);
        label.Reads(ScriptTerms.CrossPromo.advertisement_label);
    });

    public float displayTime = 1;

    private readonly object blockerDelay = Wait.Seconds(.5f);

    public void SetCompleteAction(Action? onComplete) => StartRoutine(Display(onComplete));

    private IEnumerator Display(Action? onComplete)
    {
        yield return Wait.Seconds(displayTime);
        Log.Guard(() => onComplete?.Invoke(), this);
        StartRoutine(Leave());
    }

    private IEnumerator Leave()
    {
        yield return blockerDelay;
        Transform.Destroy();
    }
}
