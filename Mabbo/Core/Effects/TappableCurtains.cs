/*
 * Swaps between two pairs of transforms, hanging and gathered, and covers the change of look with
 * a change of width. A tap goes through ToggleCurtains, which stops the running animation,
 * switches the sounds, builds the new sequence and then announces the state. Closing relies on the
 * narrow hanging width that opening or Start leaves behind.
 */
using Mabbo.Audio;

namespace Mabbo.Effects;

/// <summary>Two curtains that a tap draws open or shut. Each has two looks: hanging, and gathered at its side.</summary>
public class TappableCurtains : AbstractTappable
{
    private const float drawTime = .25f, gathered = .25f, stretched = 1.25f;
    private const float swayTime = 1, swayDegrees = 8;

    public bool isOpenOnStart;
    public Transform curtainL_closed, curtainR_closed, curtainL_open, curtainR_open;
    public AudioPlayer curtainOpenSFX, curtainsCloseSFX;

    private Sequence? drawing;

    public event Action? OnCurtainsTapped;
    /// <summary>Tells the new state as soon as they begin to move.</summary>
    public event Action<bool>? OnCurtainsChanged;

    public bool IsOpen { get; private set; }

    /// <summary>
    /// The closed look is not set up here, so the scene must already show it. Starting open also
    /// narrows the hidden hanging pair, from which the first closing widens.
    /// </summary>
    protected override void Start()
    {
        if (!isOpenOnStart) return;
        Show(curtainL_open, curtainL_closed);
        Show(curtainR_open, curtainR_closed);
        SetWidth(curtainL_closed, gathered);
        SetWidth(curtainR_closed, gathered);
        IsOpen = true;
    }

    protected override void HandleTap()
    {
        OnCurtainsTapped?.Invoke();
        ToggleCurtains(!IsOpen);
    }

    public virtual void ToggleCurtains(bool isOpen)
    {
        // Otherwise the completion of an interrupted draw could still swap the looks under the new
        // one.
        drawing?.Kill();
        foreach (var curtain in new[] { curtainL_closed, curtainR_closed, curtainL_open, curtainR_open }) Tween.KillAll(curtain);
        var (starts, ends) = isOpen ? (curtainOpenSFX, curtainsCloseSFX) : (curtainsCloseSFX, curtainOpenSFX);
        ends.StopAudio3D();
        starts.PlayAudio3D();
        if (isOpen) OpenCurtains();
        else CloseCurtains();
        // Set while the movement has only begun, so a tap in mid-draw reverses it.
        IsOpen = isOpen;
        OnCurtainsChanged?.Invoke(isOpen);
    }

    protected virtual void OpenCurtains() => drawing = new Sequence(this)
        .Append(Widen(curtainL_closed, gathered, Ease.InQuad, () => ShowGathered(curtainL_open, curtainL_closed)))
        .Join(Widen(curtainR_closed, gathered, Ease.InQuad, () => ShowGathered(curtainR_open, curtainR_closed)))
        .Append(Sway(curtainR_open, swayDegrees))
        .Join(Sway(curtainL_open, -swayDegrees));

    protected virtual void CloseCurtains()
    {
        // A closing cut short may have left the gathered pair stretched, up to 1.25.
        SetWidth(curtainL_open, 1);
        SetWidth(curtainR_open, 1);
        // The gathered look stretches for .25 s, then the hanging one takes over at a quarter
        // width and spreads to 1 in another .25 s.
        drawing = new Sequence(this)
            .Append(Widen(curtainL_open, stretched, Ease.Linear, () => Show(curtainL_closed, curtainL_open)))
            .Join(Widen(curtainR_open, stretched, Ease.Linear, () => Show(curtainR_closed, curtainR_open)))
            .Append(Widen(curtainL_closed, 1, Ease.OutQuad))
            .Join(Widen(curtainR_closed, 1, Ease.OutQuad));
    }

    private static Tween Widen(Transform curtain, float width, Ease ease, Action? then = null)
    {
        var tween = curtain.ScaleTo(Axis.X, width, drawTime, ease);
        return then == null ? tween : tween.OnComplete(then);
    }

    private static Tween Sway(Transform curtain, float degrees) =>
        curtain.PunchRotation(curtain.LocalEulerAngles with { Z = degrees }, swayTime, vibrato: 3, elasticity: .25f).With(Ease.Linear);

    /// <summary>
    /// An interrupted closing can leave a stretch and an interrupted sway a tilt, so both are
    /// cleared before the gathered look shows.
    /// </summary>
    private static void ShowGathered(Transform open, Transform closed)
    {
        SetWidth(open, 1);
        open.LocalEulerAngles = Vector3.Zero;
        Show(open, closed);
    }

    private static void Show(Transform shown, Transform hidden) => (shown.Active, hidden.Active) = (true, false);
    private static void SetWidth(Transform curtain, float width) => curtain.LocalScale = curtain.LocalScale with { X = width };
}
