namespace Mabbo.Effects;

/// <summary>A door or window on a brick: swings open with a bounce, and closes again by itself.</summary>
public class DoorOpener : AbstractTappable
{
    private const float duration = .8f, autoCloseTime = 5;

    /// <summary>The hinge.</summary>
    public Transform pivot;
    public Vector3 openRotation, closedRotation;
    public string windowOpen = SFX.emb_brick_window_open, windowClose = SFX.emb_brick_window_close;

    private Tween? openingSequence;
    private Routine? autoClose;

    /// <summary>It has swung all the way.</summary>
    public event Action? OnOpen, OnClose;

    /// <summary>Changes as a swing begins.</summary>
    public bool IsOpen { get; private set; }

    protected override void HandleTap() => Toggle();

    public void Toggle()
    {
        if (IsOpen) Close();
        else Open();
    }

    public void Open()
    {
        if (IsOpen && !IsDragging) return;
        IsOpen = true;
        Sounds.Play(windowOpen, Transform);
        StartRoutine(ref autoClose, Utils.DoAfter(autoCloseTime, Close));
        Swing(openRotation, () => OnOpen?.Invoke());
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Sounds.Play(windowClose, Transform);
        StopRoutine(ref autoClose);
        Swing(closedRotation, () => OnClose?.Invoke());
    }

    private void Swing(Vector3 to, Action then)
    {
        openingSequence?.Kill();
        openingSequence = pivot.LocalRotateTo(to, duration, Ease.OutBounce).OnComplete(then);
    }
}
