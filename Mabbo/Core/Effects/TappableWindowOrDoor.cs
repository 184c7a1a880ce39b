using Mabbo.Audio;

namespace Mabbo.Effects;

/// <summary>Swings open when it is tapped, and closes again by itself.</summary>
public class TappableWindowOrDoor : AbstractTappable
{
    /// <summary>Turned less than this, a tap opens it; else it closes it.</summary>
    private const float halfOpen = 45;
    private const float secondsPerDegree = .01f, shortestSwing = .35f, longestSwing = 5;

    /// <summary>How the hinged part is turned when it is open.</summary>
    public Vector3 OpenRotation;
    public Transform swingingTransform;
    public bool doAutoClose = true;
    /// <summary>How long it stays open.</summary>
    public float autoCloseTime = 5;
    public AudioPlayer openSFX, closeSFX;

    private Vector3 closeRotation;
    private bool isOpen;
    private Routine? autoClose;

    /// <summary>A swing begins.</summary>
    public event Action<TappableWindowOrDoor>? OnOpen, OnClose;
    /// <summary>It has swung all the way.</summary>
    public event Action<TappableWindowOrDoor>? OnFullyOpen, OnFullyClose;

    protected override void Awake()
    {
        base.Awake();
        closeRotation = swingingTransform.LocalEulerAngles;
    }

    protected override void HandleTap()
    {
        if (Motion.Angle(swingingTransform.LocalRotation, Motion.Euler(closeRotation)) < halfOpen) Open();
        else Close();
    }

    public virtual void Open()
    {
        if (isOpen) return;
        isOpen = true;
        StopCurrentSwing();
        OnOpen?.Invoke(this);
        openSFX.PlayAudio3D();
        Swing(OpenRotation, Ease.OutBack, () =>
        {
            if (doAutoClose) StartRoutine(ref autoClose, Utils.DoAfter(autoCloseTime, CloseByItself));
            OnFullyOpen?.Invoke(this);
        });
    }

    public virtual void Close()
    {
        if (!isOpen) return;
        isOpen = false;
        StopCurrentSwing();
        OnClose?.Invoke(this);
        closeSFX.PlayAudio3D();
        Swing(closeRotation, Ease.OutBounce, () => OnFullyClose?.Invoke(this));
    }

    private void CloseByItself()
    {
        // Since it has opened, somebody may have come who wants to get through.
        if (doAutoClose) Close();
    }

    protected virtual float GetDuration(Quaternion start, Quaternion end) =>
        Math.Clamp(Motion.Angle(start, end) * secondsPerDegree, shortestSwing, longestSwing);

    /// <summary>What would have followed its end does not happen.</summary>
    protected virtual void StopCurrentSwing()
    {
        autoClose?.Stop();
        Tween.KillAll(swingingTransform);
    }

    private void Swing(Vector3 to, Ease ease, Action then) =>
        swingingTransform.LocalRotateTo(to, GetDuration(swingingTransform.LocalRotation, Motion.Euler(to)), ease).OnComplete(then);
}
