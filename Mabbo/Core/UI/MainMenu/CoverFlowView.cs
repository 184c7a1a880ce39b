using Mabbo.Commercial;

namespace Mabbo.UI;

public enum CoverFlowDragState { None, Starting, Dragging }

/// <summary>Leafing through the playsets: the row follows the finger and settles on a tile; a tap brings a tile to the middle or opens it.</summary>
public sealed class CoverFlowView : Component
{
    public int inputDragLayer;
    public Camera inputCamera;
    public ITemplate<AbstractCoverFlowCell> coverFlowCellPrefab;
    public CollectionViewLayout layout;
    public bool isTappable = true;
    public bool isDraggable = true;
    public float dragSpeed = 3;
    public float minDragAmount = .1f;
    public float maxDragAmount = .1f;
    public List<IAPProductData> data = [];

    private const float dragReach = 10;

    private readonly List<AbstractCoverFlowCell> cells = [];
    private CoverFlowDragState dragState;
    private Vector2 prevScreenPos, totalDrag;
    private Finger? touch;
    private bool isDirty = true;

    public event Action? OnDragStart;
    /// <summary>How far the finger moved, in screen widths; positive to the left.</summary>
    public event Action<float>? OnDragUpdate;
    public event Action? OnDragEnd;

    public IReadOnlyList<IAPProductData> Data => data;

    protected override void Awake() => layout.RegisterCell(coverFlowCellPrefab, HandleCellTap);

    /// <summary>The order stays as it was written; the next layout is instant.</summary>
    public void UpdateProductDataOrder()
    {
        isDirty = true;
        layout.PerformInstantLayout = true;
    }

    // The tiles have heard of a release before this runs, so that the end of a short flick is no tap.
    protected override void Update()
    {
        if (isDraggable) ProcessTouch();
        // Tiles go on catching up with a finger that rests.
        bool isFollowing = dragState == CoverFlowDragState.Dragging || layout.Lean != 0;
        if (!isDirty && !layout.RequiresRelayout && !isFollowing) return;
        layout.Layout(data, cells, isFollowing);
        isDirty = false;
    }

    private void ProcessTouch()
    {
        var first = Finger.All.Count > 0 ? Finger.All[0] : null;
        if (touch != null && first != touch)
        {
            touch = null;
            if (dragState != CoverFlowDragState.None) StopDrag();
        }
        if (first == null) return;
        if (touch == null)
        {
            touch = first;
            StartDrag(first.Position);
        }
        else if (dragState != CoverFlowDragState.None && first.Position != prevScreenPos) UpdateDrag(first.Position);
    }

    private void StartDrag(Vector2 point)
    {
        // Under a gate or a question the row stays where it is.
        if (touch!.Over is RectTransform || !PhysicsWorld.RayCast(inputCamera.RayThrough(point), out _, dragReach, inputDragLayer)) return;
        dragState = CoverFlowDragState.Starting;
        prevScreenPos = point;
        totalDrag = Vector2.Zero;
    }

    private void UpdateDrag(Vector2 point)
    {
        var way = (prevScreenPos - point) / Screen.Size;
        way = Vector2.Clamp(way, new(-maxDragAmount), new(maxDragAmount));
        prevScreenPos = point;
        if (dragState == CoverFlowDragState.Starting)
        {
            totalDrag += Vector2.Abs(way);
            layout.Lean += way.X * dragSpeed;
            if (totalDrag.X < minDragAmount && totalDrag.Y < minDragAmount) return;
            OnDragStart?.Invoke();
            dragState = CoverFlowDragState.Dragging;
        }
        layout.CurrentIndex = Wrap(layout.CurrentIndex + way.X * dragSpeed);
        isDirty = true;
        OnDragUpdate?.Invoke(way.X);
    }

    private void StopDrag()
    {
        dragState = CoverFlowDragState.None;
        totalDrag = prevScreenPos = Vector2.Zero;
        layout.Lean = 0;
        isDirty = true;
        if (data.Count == 0) return;
        float index = MathF.Round(layout.CurrentIndex, MidpointRounding.ToEven);
        layout.SetCurrentIndex(layout.IsWrapped ? Wrap(index) : Math.Clamp(index, 0, data.Count - 1), notify: true);
        OnDragEnd?.Invoke();
    }

    private void HandleCellTap(ITouchable sender)
    {
        if (!isTappable || dragState == CoverFlowDragState.Dragging || sender is not AbstractCoverFlowCell cell) return;
        if (layout.CurrentIndex == cell.Index)
        {
            cell.HandleActiveTap();
            return;
        }
        StopDrag();
        layout.SetCurrentIndex(cell.Index, notify: true);
        isDirty = true;
    }

    private float Wrap(float index)
    {
        if (!layout.IsWrapped) return index;
        return index < 0 ? index + data.Count : index >= data.Count ? index - data.Count : index;
    }
}
