namespace Diorama;

/// <summary>Something that gives under the finger: a cap that sinks into its rim.</summary>
public abstract class Pressable : InterfacePart
{
    private const float pressedLight = .85f, spring = .07f, springSeconds = .3f;

    private bool isHeld;
    private Picture? restPicture;
    private Colour restColour;

    /// <summary>What shows whether it is pressed; the image on its own thing if none is named.</summary>
    public Image? face;

    /// <summary>What the face shows while it is pressed; without one it becomes a little darker.</summary>
    public Picture? pressedPicture;

    /// <summary>What sinks with the cap, such as a text on it.</summary>
    public RectTransform? sign;

    /// <summary>How far the sign sinks.</summary>
    public float sink = 8;

    /// <summary>If not, it is dimmed and answers no finger.</summary>
    public bool IsUsable { get; set; } = true;

    /// <summary>How much is left of it, and of all on it, while it cannot be used.</summary>
    public float unavailableAlpha = .45f;

    public bool IsPressed { get; private set; }

    /// <summary>A finger has tapped it, whatever that changes.</summary>
    public event Action? OnTapped;

    /// <summary>Usable itself, and so is every group that it belongs to.</summary>
    public bool IsAvailable
    {
        get
        {
            if (!IsUsable) return false;
            for (var above = Transform; above != null; above = above.Parent)
                if (above.Get<Group>() is { IsUsable: false }) return false;
            return true;
        }
    }

    protected Image? Face => face ??= Get<Image>() ?? InChildren<Image>(withInactive: true);

    protected internal override void OnDisable() => Release();

    protected internal override void OnPointerDown(Finger finger)
    {
        isHeld = true;
        SetPressed(IsAvailable);
    }

    protected internal override void OnPointerUp(Finger finger) => Release();

    // A finger that slides off lets the cap come up, and back on it sinks again.
    protected internal override void OnPointerEnter(Finger finger) => SetPressed(isHeld && IsAvailable);
    protected internal override void OnPointerExit(Finger finger) => SetPressed(false);

    protected internal override void OnPointerClick(Finger finger)
    {
        if (!IsAvailable) return;
        OnTapped?.Invoke();
        Press();
    }

    /// <summary>Does what a tap does.</summary>
    public abstract void Press();

    /// <summary>Lets it give way without a finger of its own, for whoever leads touches to it.</summary>
    public void ShowPressed(bool value) => SetPressed(value && IsAvailable);

    private void Release()
    {
        isHeld = false;
        SetPressed(false);
    }

    private void SetPressed(bool value)
    {
        if (IsPressed == value) return;
        IsPressed = value;
        if (!value && Transform.IsActive) this.BlendPunchScale(new(spring), springSeconds, vibrato: 6, elasticity: .5f).Unscaled();
        if (sign.Exists()) sign.AnchoredPosition += new Vector2(0, value ? -sink : sink);
        if (Face is not { } cap) return;
        if (value) (restPicture, restColour) = (cap.Picture, cap.Colour);
        if (pressedPicture != null) cap.Picture = value ? pressedPicture : restPicture;
        else cap.Colour = value ? Colour.Mix(Colour.Black.Fade(restColour.A), restColour, pressedLight) : restColour;
    }
}
