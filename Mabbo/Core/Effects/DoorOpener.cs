namespace Mabbo.Effects;

/// <summary>
/// A door or window on a brick: swings open with a bounce, and closes again by itself, but not in anybody's face. Whoever is shut in by a
/// finger soon peeps out again.
/// </summary>
public class DoorOpener : AbstractTappable
{
    private const float duration = .8f, autoCloseTime = 5, hiding = 2.5f;

    /// <summary>The hinge.</summary>
    public Transform pivot;
    public Vector3 openRotation, closedRotation;
    /// <summary>Whoever stands here looks out.</summary>
    public AttachPoint? lookout;
    public string windowOpen = SFX.emb_brick_window_open, windowClose = SFX.emb_brick_window_close;

    private Tween? openingSequence;
    private Routine? nextSwing;

    /// <summary>It has swung all the way.</summary>
    public event Action? OnOpen, OnClose;

    /// <summary>Changes as a swing begins.</summary>
    public bool IsOpen { get; private set; }

    private bool IsOccupied => lookout?.Attached != null;

    protected override void HandleTap() => Toggle();

    public void Toggle()
    {
        if (IsOpen) Close();
        else Open();
    }

    private IEnumerator PeepOut()
    {
        yield return Wait.Seconds(hiding);
        if (IsOccupied) Open();
    }

    public void Open()
    {
        if (IsOpen && !IsDragging) return;
        IsOpen = true;
        Sounds.Play(windowOpen, Transform);
        StartRoutine(ref nextSwing, CloseSoon());
        Swing(openRotation, () => OnOpen?.Invoke());
    }

    private IEnumerator CloseSoon()
    {
        yield return Wait.Seconds(autoCloseTime);
        yield return Wait.While(() => IsOccupied);
        Close();
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Sounds.Play(windowClose, Transform);
        StartRoutine(ref nextSwing, PeepOut());
        Swing(closedRotation, () => OnClose?.Invoke());
    }

    private void Swing(Vector3 to, Action then)
    {
        openingSequence?.Kill();
        openingSequence = pivot.LocalRotateTo(to, duration, Ease.OutBounce).OnComplete(then);
    }
}
