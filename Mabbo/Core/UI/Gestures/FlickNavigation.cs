/*
 * Derives the whole row from the x of the first panel: PlacePanels sets all panels from it, and
 * Update turns it back into a panel number and reports a change of the nearest. A finger drags the
 * row directly; its release, like arrows and dots, leads to MoveBy, whose Move routine glides to a
 * whole panel and ends in HandleSettled. A touch or a newer Move raises moveBoxesID, which stops
 * an older Move. Start works out the spacing that all of this relies on.
 */
namespace Mabbo.UI;

/// <summary>Large panels side by side, of which one is in the middle: dragged, flicked, tapped or stepped through with arrows and dots.</summary>
public class FlickNavigation : InterfacePart
{
    private const float slowest = 200, flickSpeed = 1000, tapSpeed = 2000, arrowSpeed = 1500, settleSeconds = .5f;

    /// <summary>The visible area.</summary>
    public RectTransform wraperRect;

    /// <summary>From left to right. The first one is moved, the others follow it.</summary>
    public List<RectTransform> panels = [];

    /// <summary>How much of a neighbour is hidden on the squarest and on the widest screens.</summary>
    public float peekAmountMin = .2f, peekAmountMax = .6f;

    /// <summary>Units that a finger must travel before its touch is no tap any more.</summary>
    public float minFlickDistance = 20;

    public RectTransform? breadCrumbsPanel;
    public ITemplate<Toggle>? breadCrumbTemplate;
    public Button? leftArrow, rightArrow;
    public int initTargetPos;
    public int defaultCanvasHeight = 1536;
    public float matchCanvasScale = 1;
    public Canvas? canvas;

    /// <summary>Another panel is nearest to the middle.</summary>
    public event Action<int>? onFocusChange;
    public event Action<int>? onPanelsSettle;

    private readonly List<Toggle> breadCrumbs = [];
    /// <summary>
    /// floatPointingAt counts in panels: 1.5 is half-way between the second and the third.
    /// canvasScale turns screen distances into canvas units.
    /// </summary>
    private float floatPointingAt, spacing = 1, canvasScale = 1;
    /// <summary>
    /// The -1 matches no panel, so the first Update reports a focus change.
    /// </summary>
    private int currentTargetPos, lastIndex = -1, moveBoxesID;
    private SpeedTracker? tracker;
    private Vector2 initInputPos;
    private float initFirstBoxCanvasPos, fingerTravelled;
    private bool tapCancelled;
    private RectTransform? draggedBox;
    private Finger? dragging;

    private int Nearest => Math.Clamp((int)MathF.Round(floatPointingAt), 0, Math.Max(0, panels.Count - 1));

    /// <summary>
    /// A touch whose release was missed while disabled would otherwise block new ones.
    /// </summary>
    protected override void OnEnable() => dragging = null;

    protected override void Start()
    {
        if (panels.Count == 0) return;
        canvas ??= InParents<Canvas>();
        float size = 1;
        if (canvas != null)
        {
            canvasScale = canvas.ReferenceHeight / Screen.Height;
            size = matchCanvasScale * (canvas.ReferenceHeight / defaultCanvasHeight - 1) + 1;
        }
        foreach (var panel in panels) panel.LocalScale = new(size);
        // An aspect of 1.33 or less gives the smaller peek, 2 or more the larger.
        float peek = Motion.Lerp(peekAmountMin, peekAmountMax, Math.Clamp((Screen.Aspect - 1.33f) / .67f, 0, 1));
        // With an area of 1000 and panels of 800, a distance of 900 would put a neighbour just out
        // of view. A peek of .2 takes off 160, so at 740 a strip of 160 shows.
        spacing = (wraperRect.Width + size * panels[0].Width) * .5f - peek * size * panels[0].Width;

        MakeBreadCrumbs();
        SetFocus(initTargetPos);
        Wire(leftArrow, -1);
        Wire(rightArrow, 1);

        void Wire(Button? arrow, int step)
        {
            // Drops all earlier listeners of the arrow, so that one click makes one step.
            arrow?.ForgetListeners();
            arrow?.OnClick += () => NavigateToSide(step);
        }
    }

    protected override void Update()
    {
        if (panels.Count == 0) return;
        // The row moves left to show later panels, hence the sign: at a spacing of 740, an x of
        // -1480 means panel 2.
        floatPointingAt = -panels[0].AnchoredPosition.X / spacing;
        if (Nearest == lastIndex) return;
        lastIndex = Nearest;
        HandleFocusChanged(lastIndex);
    }

    public void SetFocus(int index)
    {
        if (panels.Count == 0) return;
        index = Math.Clamp(index, 0, panels.Count - 1);
        currentTargetPos = index;
        floatPointingAt = index;
        PlacePanels(-spacing * index);
        HandleSettled(index);
    }

    private void HandleFocusChanged(int index)
    {
        if (index < breadCrumbs.Count) breadCrumbs[index].IsOn = true;
        // While panels move, arrows only appear; they go when a movement has settled.
        Show(leftArrow, index != 0);
        Show(rightArrow, index + 1 != panels.Count);
        onFocusChange?.Invoke(index);

        static void Show(Button? arrow, bool leadsOn)
        {
            if (arrow == null) return;
            if (leadsOn) arrow.Transform.Active = true;
            arrow.IsUsable = leadsOn;
        }
    }

    private void HandleSettled(int index)
    {
        if (leftArrow != null) leftArrow.Transform.Active = index != 0;
        if (rightArrow != null) rightArrow.Transform.Active = index != panels.Count - 1;
        onPanelsSettle?.Invoke(index);
    }

    protected override void OnPointerDown(Finger finger)
    {
        // Only one finger leads at a time, and only if it lies on this object itself.
        if (dragging != null || panels.Count == 0 || finger.Over != Transform) return;
        dragging = finger;
        // Stops a movement under way, so that the finger can hold the row.
        moveBoxesID++;
        initInputPos = finger.Position;
        initFirstBoxCanvasPos = panels[0].AnchoredPosition.X;
        fingerTravelled = 0;
        tapCancelled = false;
        (tracker ??= new(this)).Begin(finger.Position.X * canvasScale);
        draggedBox = panels[Nearest].Contains(finger.Position) ? panels[Nearest] : null;
        draggedBox?.Get<FlickMenuPanel>()?.BoxFingerDown(finger.Position);
    }

    protected override void OnDrag(Finger finger)
    {
        if (finger != dragging) return;
        tracker!.Follow(finger.Position.X * canvasScale);
        var way = (finger.Position - initInputPos) * canvasScale;
        // Keeps the farthest distance, so a finger that goes out and returns is no tap.
        fingerTravelled = MathF.Max(fingerTravelled, way.Length());
        if (fingerTravelled > minFlickDistance && !tapCancelled && draggedBox != null)
        {
            tapCancelled = true;
            draggedBox.Get<FlickMenuPanel>()?.BoxFingerUp(finger.Position);
        }
        // With three panels 740 apart the last place is -1480; a drag to -1680 shows as -1580.
        float x = initFirstBoxCanvasPos + way.X, last = -spacing * (panels.Count - 1);
        // Beyond the ends the row follows half as far.
        if (x < last) x = last + (x - last) * .5f;
        else if (x > 0) x *= .5f;
        PlacePanels(x);
    }

    protected override void OnPointerUp(Finger finger)
    {
        if (finger != dragging) return;
        dragging = null;
        // A rightward flick has a positive speed and leads to the previous panel. A slow release
        // settles on the nearest, and a flick never glides slower than flickSpeed.
        float speed = tracker!.End(finger.Position.X * canvasScale);
        if (fingerTravelled < minFlickDistance) HandleTapAt(finger.Position);
        else if (MathF.Abs(speed) < slowest) MoveBy(0, 0);
        else if (speed > 0) MoveBy(-1, MathF.Max(speed, flickSpeed));
        else MoveBy(1, MathF.Min(speed, -flickSpeed));
        draggedBox?.Get<FlickMenuPanel>()?.BoxFingerUp(finger.Position);
    }

    private void HandleTapAt(Vector2 point)
    {
        int tapped = panels.FindIndex(panel => panel.Contains(point));
        // A tap on a neighbour only brings the row one step towards it; its buttons get taps once
        // it is nearest.
        if (tapped >= 0 && tapped != Nearest) MoveBy(Nearest < tapped ? 1 : -1, tapSpeed);
        else
        {
            if (tapped >= 0) panels[tapped].Get<FlickMenuPanel>()?.BoxTapped(point);
            MoveBy(0, 0);
        }
    }

    /// <summary>Steps from the panel that was last aimed at, so that quick taps on an arrow add up.</summary>
    public void NavigateToSide(int step)
    {
        // Jumps to the last target first, cutting short any glide towards it.
        PlacePanels(-spacing * currentTargetPos);
        floatPointingAt = currentTargetPos;
        MoveBy(step, arrowSpeed);
    }

    private void MoveBy(int shift, float speed)
    {
        if (Transform.IsActive) StartRoutine(Move(shift, speed));
    }

    private IEnumerator Move(int shift, float speed)
    {
        int id = ++moveBoxesID;
        floatPointingAt = -panels[0].AnchoredPosition.X / spacing;
        // From 1.3, a step right gives 2 and a step left gives 1: between panels, a step ends at
        // the next whole one in its direction. Other shifts are rounded.
        int target = shift switch
        {
            1 => (int)MathF.Floor(floatPointingAt + 1),
            -1 => (int)MathF.Ceiling(floatPointingAt - 1),
            _ => (int)MathF.Round(floatPointingAt + shift),
        };
        currentTargetPos = target = Math.Clamp(target, 0, panels.Count - 1);
        float start = panels[0].AnchoredPosition.X, end = -spacing * target;
        // Steps take distance over speed, so 740 units at 1500 last about half a second; settling
        // has a fixed time.
        float duration = shift == 0 ? settleSeconds : MathF.Abs(end - start) / MathF.Abs(speed == 0 ? 100 : speed);
        for (float elapsed = Time.StepSeconds; elapsed < duration; elapsed += Time.StepSeconds)
        {
            // A newer movement, or a finger, has taken over.
            if (id != moveBoxesID) yield break;
            float u = elapsed / duration;
            // Slows towards the end: at half the time, three quarters of the way is done.
            PlacePanels(start + (end - start) * Math.Clamp(u * (2 - u), 0, 1));
            yield return null;
        }
        if (id != moveBoxesID) yield break;
        // The loop ends before the full duration is placed, so the exact end is set here.
        PlacePanels(end);
        HandleSettled(target);
    }

    private void PlacePanels(float x)
    {
        var first = new Vector2(x, panels[0].AnchoredPosition.Y);
        for (int i = 0; i < panels.Count; i++) panels[i].AnchoredPosition = first + new Vector2(spacing * i, 0);
    }

    private void MakeBreadCrumbs()
    {
        if (breadCrumbTemplate == null || breadCrumbsPanel == null) return;
        foreach (var old in breadCrumbs) old.Transform.Destroy();
        breadCrumbs.Clear();
        for (int i = 0; i < panels.Count; i++)
        {
            // Each handler needs its own copy, since the loop variable is shared and would end at
            // the panel count.
            int index = i;
            var crumb = Create(breadCrumbTemplate, under: breadCrumbsPanel);
            crumb.Group = breadCrumbsPanel.Get<ToggleGroup>();
            // The shift is worked out at the tap, from the panel then nearest.
            crumb.OnTapped += () => MoveBy(index - Nearest, tapSpeed);
            breadCrumbs.Add(crumb);
        }
    }
}
