/*
 * Keeps a row of cards snapped to the middle of its window while it is dragged, moved by steps or
 * laid out anew. All ways of moving end in Place, which shifts the row and tells each card how
 * near the middle it is. Focus works out where the row must lie for a card and jumps or slides
 * there. LateUpdate snaps again after the row has changed, unless a finger holds it or a slide is
 * running.
 */
namespace Quillamar.AnnouncementsUI;

/// <summary>A row of equally wide cards, one of which is always in the middle of its window.</summary>
public sealed class ScrollableList : Component
{
    private const float moveSeconds = .1f, least = .001f;

    public RectTransform viewport;
    /// <summary>The row; it begins at its own left edge, which holds on to the window's.</summary>
    public RectTransform content;

    private bool isAnimating, isDirty, isSettling = true;
    private (Vector2 Place, Vector2 Size) lastContentRect;
    private Routine? moving;

    /// <summary>Which card is in the middle, with the way to the next one as a fraction; -1 if there is none.</summary>
    public float Position
    {
        get
        {
            if (content.Children.Count == 0) return -1;
            float width = ((RectTransform)content.Children[0]).Width;
            // Counts on cards without gaps. With a window of 300, cards of 100 and the row at 0
            // this is (150 - 0 - 50) / 100 = 1: the second card is in the middle.
            return Math.Clamp((viewport.Width / 2 - content.AnchoredPosition.X - width / 2) / width, 0, content.Children.Count - 1);
        }
    }

    protected override void Start() => isDirty = true;

    /// <summary>
    /// A slide that is cut off here would not reach its own reset, and the flag would block
    /// dragging and Move.
    /// </summary>
    protected override void OnDisable() => isAnimating = false;

    protected override void LateUpdate()
    {
        var now = (content.AnchoredPosition, content.Size);
        if (now != lastContentRect) isDirty = true;
        lastContentRect = now;
        // The first pass only takes note of the row's place and size; snapping begins with the
        // next.
        if (isSettling) isSettling = false;
        else if (isDirty && !isAnimating && !IsHeld)
        {
            isDirty = false;
            MoveCurrentToFocus(immediate: true);
            // Taken again after the snap, or the row's own move would count as a change in the
            // next step.
            lastContentRect = (content.AnchoredPosition, content.Size);
        }
    }

    public void Focus(int index, bool immediate)
    {
        var card = (RectTransform)content.Children[index];
        // The card's middle is measured from the row's left edge. In a window of 300 the third
        // card of 100 has it at 250, so the row goes to 150 - 250 = -100.
        float target = viewport.Width / 2 - (card.LocalPosition.X + card.Area.Middle.X - content.Area.Low.X);
        moving?.Stop();
        isAnimating = false;
        if (immediate) Place(target);
        else moving = StartRoutine(Slide(target));
    }

    /// <summary>A number of cards to the right, or to the left.</summary>
    public void Move(int steps)
    {
        int index = Nearest(Position) + steps;
        if (!isAnimating && index >= 0 && index < content.Children.Count) Focus(index, immediate: false);
    }

    public void MoveCurrentToFocus(bool immediate)
    {
        // An empty row has position -1 and is left alone, since Focus would find no card.
        if (Position is >= 0 and var position) Focus(Nearest(position), immediate);
    }

    private bool IsHeld { get; set; }

    protected override void OnBeginDrag(Finger finger) => IsHeld = true;

    protected override void OnDrag(Finger finger)
    {
        if (isAnimating || content.Children.Count < 2) return;
        float before = Position, moved = finger.Moved.X / (content.Canvas?.ScaleFactor ?? 1);
        if (moved == 0) return;
        Place(content.AnchoredPosition.X + moved);
        float next = moved < 0 ? MathF.Ceiling(before) : MathF.Floor(before);
        // Past halfway the row slides on by itself: dragged left from 1.6 it goes to 2, but from
        // 1.3 it still follows the finger. At a whole number the distance is 0, so a drag can
        // begin.
        if (MathF.Abs(next - before) is > least and < .5f) Focus((int)next, immediate: false);
    }

    protected override void OnEndDrag(Finger finger)
    {
        IsHeld = false;
        if (content.Children.Count > 1) MoveCurrentToFocus(immediate: false);
    }

    private static int Nearest(float position) => (int)MathF.Round(position, MidpointRounding.ToEven);

    private IEnumerator Slide(float target)
    {
        isAnimating = true;
        float from = content.AnchoredPosition.X;
        for (float elapsed = 0; elapsed < moveSeconds; elapsed += Time.StepSeconds)
        {
            Place(Motion.Lerp(from, target, elapsed / moveSeconds));
            yield return Wait.Tick;
        }
        isAnimating = false;
        // The last step of the loop falls short of the end, so the exact target is set here.
        Place(target);
    }

    private void Place(float x)
    {
        content.AnchoredPosition = content.AnchoredPosition with { X = x };
        float position = Position;
        for (int i = 0; i < content.Children.Count; i++)
        {
            // 1 in the middle, 0 from one card's width away: at position 1.25 the second card gets
            // .75 and the third .25. Values within least of either end become exactly 1 or 0.
            float near = 1 - MathF.Min(MathF.Abs(i - position), 1);
            content.Children[i].Get<IScrollableListElement>()?.FocusUpdate(near > 1 - least ? 1 : near < least ? 0 : near);
        }
    }
}
