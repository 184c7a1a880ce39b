/*
 * Draws two aids over the screen: a mark under each finger, and coloured strips outside the safe
 * area. InputVisualizer compares this frame's fingers with those of the last, and takes marks from
 * a pool or returns them as fingers come and go. SafeScreenRectOverlay works apart from it and
 * lays out its four strips again when its size or settings change.
 */
using Quillamar.DebugWindow.UI;

namespace Quillamar.DebugWindow;

/// <summary>Draws a mark under every finger. It belongs to a canvas of its own.</summary>
public sealed class InputVisualizer : InterfacePart
{
    public ITemplate<TouchIndicator> touchIndicatorTemplate = TouchIndicator.Template;

    private readonly Dictionary<int, TouchIndicator> activeIndicators = [];
    /// <summary>
    /// After each LateUpdate this holds the same ids as activeIndicators; the next frame relies on
    /// that to find the fingers that left.
    /// </summary>
    private readonly HashSet<int> lastFrameFingerIds = [];
    private readonly Stack<TouchIndicator> touchIndicatorPool = new();

    [ShowInDebugWindow] public bool IsEnabled { get; set; } = true;

    /// <summary>For fingers that come from now on.</summary>
    [ShowInDebugWindow] public bool IsTouchInfoVisible { get; set; }

    protected override void LateUpdate()
    {
        // Striking out the fingers still present leaves the lifted ones. With 1 and 2 last frame
        // and 2 and 3 now, 1 gives its mark back, 2 keeps its own and 3 takes one below. When
        // disabled nothing is struck out, so every mark goes back.
        if (IsEnabled)
            foreach (var finger in Finger.All) lastFrameFingerIds.Remove(finger.Id);
        foreach (int id in lastFrameFingerIds) Return(id);
        lastFrameFingerIds.Clear();
        if (!IsEnabled) return;

        // Undoes the canvas scaling: at a scale of 1.5 a finger at x 300 belongs at 200.
        float scale = Rect.Canvas?.ScaleFactor ?? 1;
        foreach (var finger in Finger.All)
        {
            lastFrameFingerIds.Add(finger.Id);
            if (!activeIndicators.TryGetValue(finger.Id, out var mark)) activeIndicators[finger.Id] = mark = Take();
            mark.Rect.AnchoredPosition = finger.Position / scale;
            mark.SetIndexLabel(finger.Id.ToString());
            mark.SetPhaseLabel(finger.HasJustCome ? "Began" : finger.Moved != Vector2.Zero ? "Moved" : "Stationary");
        }
    }

    private TouchIndicator Take()
    {
        var mark = touchIndicatorPool.TryPop(out var resting) ? resting : Create(touchIndicatorTemplate, under: Transform);
        // A pooled mark still has the label setting of its last use, so it is set on each take.
        mark.SetIsLabelVisible(IsTouchInfoVisible);
        mark.SetEnabled(true);
        return mark;
    }

    private void Return(int fingerId)
    {
        if (!activeIndicators.Remove(fingerId, out var mark))
        {
            Log.Error($"Invalid state, attempting to remove indicator for non-active finger id {fingerId}");
            return;
        }
        mark.SetEnabled(false);
        touchIndicatorPool.Push(mark);
    }
}

public sealed class TouchIndicator : InterfacePart
{
    public static readonly Template<TouchIndicator> Template = new("Touch", (mark, parts) =>
    {
        var spot = parts.With<Image>(image => (image.Colour, image.CatchesFingers) = (Colour.Hex(0xFFC52B, .6f), false));
        spot.Rect.Pin(Side.LowerLeft, default, new(70));
        // Puts the centre of the mark, not its corner, on the finger.
        spot.Rect.Pivot = Side.Middle;
        (mark.indexLabel, mark.phaseLabel) = (parts.Thing.Line(TextSide.Centre, 30), parts.Thing.Line(TextSide.Centre, 22));
        mark.phaseLabel.Rect.Pin(Side.Lower, new(0, -34), new(160, 34));
    });

    public Text indexLabel, phaseLabel;

    public void SetIndexLabel(string text) => indexLabel.Content = text;
    public void SetPhaseLabel(string text) => phaseLabel.Content = text;
    public void SetIsLabelVisible(bool visible) => indexLabel.Enabled = phaseLabel.Enabled = visible;
    public void SetEnabled(bool enabled) => Transform.Active = enabled;
}

/// <summary>Paints over what lies outside the safe area.</summary>
public sealed class SafeScreenRectOverlay : InterfacePart
{
    public RectTransform leftTransform, rightTransform, topTransform, bottomTransform;
    public Image[] borderImages = [];
    /// <summary>
    /// Writing this or isEnabled directly does not redraw by itself; use the properties or call
    /// UpdateBorder.
    /// </summary>
    public Colour borderColor = Colour.Hex(0xE34934, .5f);
    public bool isEnabled = true;

    private Vector2 size;

    [ShowInDebugWindow] public bool IsEnabled { get => isEnabled; set { isEnabled = value; UpdateBorder(); } }
    [ShowInDebugWindow] public Colour BorderColour { get => borderColor; set { borderColor = value; UpdateBorder(); } }

    protected override void OnEnable() => UpdateBorder();

    protected override void Update()
    {
        // UpdateBorder stores the size it worked with, so this runs it once per change and not
        // every frame.
        if (Rect.Size != size) UpdateBorder();
    }

    public void UpdateBorder()
    {
        size = Rect.Size;
        // Turns the safe area into fractions of the screen. On a 1000 by 2000 screen with a safe
        // area from (0, 100) to (1000, 1900), low is (0, .05) and high is (1, .95). With anchors
        // from 0 to 1 the top strip then covers heights .95 to 1.
        Vector2 low = SafeZone.Area.Low / Screen.Size, high = SafeZone.Area.High / Screen.Size, from = Rect.AnchorMin, to = Rect.AnchorMax;
        leftTransform.Cover(from, new(low.X, to.Y));
        rightTransform.Cover(new(high.X, from.Y), to);
        // Top and bottom stop at the side strips, because overlapping half-transparent corners
        // would look darker.
        topTransform.Cover(new(low.X, high.Y), new(high.X, to.Y));
        bottomTransform.Cover(new(low.X, from.Y), new(high.X, low.Y));
        foreach (var image in borderImages) (image.Colour, image.Transform.Active) = (borderColor, isEnabled);
    }
}
