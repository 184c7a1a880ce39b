namespace Diorama;

/// <summary>Something that gives under the finger: a cap that sinks into its rim.</summary>
public abstract class Pressable : InterfacePart
{
    private bool isUsable = true, isHeld;
    private Picture? restPicture;
    private float unavailableAlpha = .45f;

    /// <summary>What shows whether it is pressed; the image on its own thing if none is named.</summary>
    public Image? face;

    /// <summary>What the face shows while it is pressed; without one it becomes a little darker.</summary>
    public Picture? pressedPicture;

    /// <summary>What sinks with the cap, such as a text on it.</summary>
    public RectTransform? sign;

    /// <summary>How far the sign sinks.</summary>
    public float sink = 8;

    /// <summary>If not, it is dimmed and answers no finger.</summary>
    public bool IsUsable { get => isUsable; set { if (isUsable == value) return; isUsable = value; ShowState(); } }

    /// <summary>How much of it is left while it cannot be used.</summary>
    public float UnavailableAlpha { get => unavailableAlpha; set { unavailableAlpha = value; ShowState(); } }

    public bool IsPressed { get; private set; }

    /// <summary>Usable itself, and so is every group that it belongs to.</summary>
    public bool IsAvailable
    {
        get
        {
            if (!isUsable) return false;
            for (var above = Transform; above != null; above = above.Parent)
                if (above.Get<Group>() is { IsUsable: false }) return false;
            return true;
        }
    }

    protected Image? Face => face ??= Get<Image>() ?? InChildren<Image>(withInactive: true);

    protected internal override void OnEnable() => ShowState();

    protected internal override void OnDisable()
    {
        isHeld = false;
        SetPressed(false);
    }

    protected internal override void OnPointerDown(Finger finger)
    {
        isHeld = true;
        SetPressed(IsAvailable);
    }

    protected internal override void OnPointerUp(Finger finger)
    {
        isHeld = false;
        SetPressed(false);
    }

    // A finger that slides off lets the cap come up, and back on it sinks again.
    protected internal override void OnPointerEnter(Finger finger) => SetPressed(isHeld && IsAvailable);
    protected internal override void OnPointerExit(Finger finger) => SetPressed(false);

    protected internal override void OnPointerClick(Finger finger)
    {
        if (IsAvailable) Press();
    }

    /// <summary>Does what a tap does.</summary>
    public abstract void Press();

    private void SetPressed(bool value)
    {
        if (IsPressed == value) return;
        IsPressed = value;
        if (Face != null)
        {
            if (value) restPicture = Face.Picture;
            if (pressedPicture != null) Face.Picture = value ? pressedPicture : restPicture;
        }
        if (sign.Exists()) sign.AnchoredPosition += new Vector2(0, value ? -sink : sink);
        ShowState();
    }

    private void ShowState()
    {
        if (Face == null) return;
        float light = IsPressed && pressedPicture == null ? .85f : 1;
        Face.Colour = new(light, light, light, isUsable ? 1 : unavailableAlpha);
    }
}
