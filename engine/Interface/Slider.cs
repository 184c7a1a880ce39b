/*
 * Turns a finger's place along the rectangle into a number from least to most. Presses and drags
 * go through Follow into the Value setter, which clamps, redraws knob and fill, and then tells
 * OnChanged.
 */
namespace Diorama;

/// <summary>A value between two ends, set by sliding a knob.</summary>
public sealed class Slider : InterfacePart
{
    private float value;

    /// <summary>Travels along the slider's own width.</summary>
    public RectTransform? knob;

    /// <summary>Covers the way from the start to the knob.</summary>
    public RectTransform? fill;

    public float least, most = 1;

    public event Action<float>? OnChanged;

    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, least, most);
            // A finger dragged on past an end keeps giving the same clamped value, and listeners
            // hear nothing.
            if (this.value == value) return;
            this.value = value;
            Show();
            OnChanged?.Invoke(value);
        }
    }

    protected internal override void Awake() => Show();
    protected internal override void OnPointerDown(Finger finger) => Follow(finger);
    protected internal override void OnBeginDrag(Finger finger) => Follow(finger);
    protected internal override void OnDrag(Finger finger) => Follow(finger);

    private void Follow(Finger finger)
    {
        // With ends 0 and 10 and a width of 200, a finger 50 from the left edge gives 2.5.
        if (Rect.FromScreen(finger.Position, out var own)) Value = least + (own.X - Rect.Area.Low.X) / Rect.Size.X * (most - least);
    }

    private void Show()
    {
        // Equal ends would divide zero by zero, so the knob then stays at the start.
        float part = most == least ? 0 : (value - least) / (most - least);
        if (knob != null)
        {
            knob.AnchorMin = knob.AnchorMax = new(part, .5f);
            knob.AnchoredPosition = Vector2.Zero;
        }
        fill?.Cover(Vector2.Zero, new(part, 1));
    }
}
