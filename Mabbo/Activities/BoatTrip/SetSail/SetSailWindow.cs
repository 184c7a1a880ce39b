/*
 * Swings the cabin window about its hinge, with one tween sequence at a time. Opening and closing
 * go through Turn, a tap goes through WobbleWindow, and both call Begin first, which ends whatever
 * is still moving. isOpen tells which resting angle a wobble starts from and returns to.
 */
namespace Mabbo.BoatTrip;

/// <summary>The cabin's window: open for as long as there is something to pack. A tap shakes it.</summary>
public class SetSailWindow : AbstractTappable, IResetable
{
    public static readonly Template<SetSailWindow> Template = new("Boat window", (window, parts) =>
    {
        window.windowPivot = parts.Spot("Hinge");
        parts.Add(TripBoat.Window, under: window.windowPivot);
        (window.openRotation, window.wobbleRotation) = (new(0, 128, 0), new(0, 16, 0));
        parts.TouchBox(TripBoat.Aboard(.66f, 0, -.2f), new(.8f, 1.6f, 1.6f));
    });

    /// <summary>
    /// Degrees about the upright axis, opposite in sign to the opening turn: a tapped closed window
    /// goes from 0 to -24 and bounces back.
    /// </summary>
    private const float ajar = -24;

    /// <summary>Its hinge.</summary>
    public Transform windowPivot;
    public Vector3 openRotation, closedRotation, wobbleRotation;

    private Sequence? windowSequence;
    private bool isOpen;
    private Remembered? atFirst;

    public bool IsOpen => isOpen;

    protected override void Awake()
    {
        base.Awake();
        windowPivot.LocalEulerAngles = closedRotation;
    }

    public void OpenWindow() => Turn(openRotation, 1.2f, Ease.OutBack, SFX.emb_brick_window_open, opens: true);
    public void CloseWindow() => Turn(closedRotation, .8f, Ease.OutBounce, SFX.emb_brick_window_close, opens: false);

    protected override void HandleTap() => WobbleWindow();

    public void WobbleWindow()
    {
        Begin(SFX.bot_notyet);
        // A wobble that was cut short leaves the hinge at some angle in between; starting from the
        // resting angle keeps repeated taps from adding up.
        windowPivot.LocalEulerAngles = isOpen ? openRotation : closedRotation;
        if (isOpen) windowSequence!.Append(windowPivot.PunchRotation(wobbleRotation, .8f, vibrato: 6, elasticity: .5f));
        else
            windowSequence!.Append(windowPivot.LocalRotateTo(closedRotation + new Vector3(0, ajar, 0), .12f))
                .Append(windowPivot.LocalRotateTo(closedRotation, .4f, Ease.OutBounce));
    }

    public void SetResetElement()
    {
        StopAllRoutines();
        atFirst = new(Transform);
    }

    public void ResetElement() => atFirst?.Restore();

    private void Turn(Vector3 to, float seconds, Ease ease, string sound, bool opens)
    {
        // The end of an earlier turn makes it touchable, so that one ends first.
        Begin(sound);
        IsTappable = false;
        // isOpen changes only when the turn runs to its end, so a turn broken off keeps the old
        // value. OnKill gives the taps back in that case too.
        windowSequence!.Append(windowPivot.LocalRotateTo(to, seconds, ease)).OnComplete(() => isOpen = opens).OnKill(() => IsTappable = true);
    }

    private void Begin(string sound)
    {
        windowSequence?.Kill();
        Tween.KillAll(windowPivot);
        // A killed sequence is not used again; callers append to this new one straight after.
        windowSequence = new(this);
        Sounds.Play(sound, windowPivot);
    }
}
