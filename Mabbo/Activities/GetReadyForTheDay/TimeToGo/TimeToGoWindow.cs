using Mabbo.Audio;

namespace Mabbo.GetReadyForTheDay;

/// <summary>A place from which one sees only the face of whoever stands there.</summary>
public class TimeToGoWindowAttachPoint : AttachPoint;

/// <summary>The window of the house opens for whoever is put behind it. Shut before his nose, it opens again: peekaboo!</summary>
public class TimeToGoWindow : TappableWindowOrDoor
{
    /// <summary>Its place is the hinges.</summary>
    public static readonly Template<TimeToGoWindow> Template = new("Window", (window, parts) =>
    {
        window.swingingTransform = parts.Add(Buildings.HouseSash());
        // Flat against the wall: people stand before it.
        window.OpenRotation = new(0, -172, 0);
        // What swings away gives room for fingers.
        window.swingingTransform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(.85f, 0, 0), new(1.7f, 1.3f, .3f), true));
        window.attachPoint = parts.Add<TimeToGoWindowAttachPoint>("Behind the window", Buildings.BehindHouseWindow - Buildings.HouseHinges - new Vector3(0, .36f, 0));
        (window.openSFX, window.closeSFX) = (Sound(SFX.emb_brick_window_open), Sound(SFX.emb_brick_window_close));

        AudioPlayer Sound(string id) => parts.With<AudioPlayer>(player => player.oneshotSFX = id);
    });

    public AttachPoint attachPoint;

    protected override void Start()
    {
        attachPoint.OnItemAttached += HandleItemAttached;
        attachPoint.OnItemDetached += HandleItemDetached;
        OnFullyClose += HandleFullyClosed;
    }

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        doAutoClose = false;
        Open();
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        doAutoClose = true;
        Close();
    }

    private void HandleFullyClosed(TappableWindowOrDoor window)
    {
        if (attachPoint.Attached is not MabboTottle somebody) return;
        Open();
        somebody.Laugh();
    }
}
