using Mabbo.Commercial;

namespace Mabbo.UI;

/// <summary>Shows a window of a long list: takes tiles for it from the pool and moves each to where its distance from the middle calls for.</summary>
public abstract class CollectionViewLayout : Component
{
    private const float animationTime = .5f;
    /// <summary>How quickly a tile catches up with the finger.</summary>
    private const float dragAnimationTime = .1f;

    public int maxCells = 5;
    public CoverFlowCellPool pool;

    public readonly List<AbstractCoverFlowCell> cells = [];
    private string idInUse = "";
    private float currentIndex;

    /// <summary>An index has been settled on.</summary>
    public event Action<float>? OnCurrentIndexSet;

    public Action<ITouchable>? OnButtonTap { get; set; }

    /// <summary>The place in the list that is in the middle; between two while dragging.</summary>
    public float CurrentIndex
    {
        get => currentIndex;
        set
        {
            currentIndex = value;
            RequiresRelayout = true;
        }
    }

    public bool RequiresRelayout { get; set; }

    /// <summary>How far the row has followed a finger before that counts as leafing: tiles are shown so much further on.</summary>
    public float Lean { get; set; }

    /// <summary>The next layout puts every tile in its place at once.</summary>
    public bool PerformInstantLayout { get; set; }

    public virtual int TotalCellsNeeded => maxCells;
    public virtual bool IsWrapped => false;

    public virtual void Layout(IReadOnlyList<IAPProductData> data, List<AbstractCoverFlowCell> cells, bool dragging)
    {
        PrepareCells(data, cells);
        PreLayout(data, cells, dragging);
        int half = data.Count / 2;
        foreach (var cell in cells)
        {
            float offset = cell.Index - CurrentIndex;
            if (IsWrapped && offset > half) offset -= data.Count;
            else if (IsWrapped && offset < -half) offset += data.Count;

            // A tile that passes round the end of the list never slides across the screen.
            bool snaps = PerformInstantLayout || cell.ShouldSnap || (IsWrapped && MathF.Abs(cell.FlowIndexOffset - offset) > half);
            cell.FlowIndexOffset = offset;
            MoveCell(cell, snaps, dragging);
        }
        PostLayout(data, cells, dragging);
        RequiresRelayout = PerformInstantLayout = false;
    }

    public abstract Vector3 EulerAngle(float indexOffset, int cellIndex);
    public abstract Vector3 Position(float indexOffset, int cellIndex);
    public abstract Vector3 Scale(float indexOffset, int cellIndex);
    public virtual float Alpha(float indexOffset, int cellIndex) => 1;

    protected virtual void PreLayout(IReadOnlyList<IAPProductData> data, List<AbstractCoverFlowCell> cells, bool dragging) { }
    protected virtual void PostLayout(IReadOnlyList<IAPProductData> data, List<AbstractCoverFlowCell> cells, bool dragging) { }

    public void SetCurrentIndex(float index, bool notify)
    {
        CurrentIndex = index;
        if (notify) OnCurrentIndexSet?.Invoke(index);
    }

    public void SetMaxCells(int count) => maxCells = count;

    public void RegisterCell(ITemplate<AbstractCoverFlowCell> template, Action<ITouchable> onTap)
    {
        idInUse = template.Sample.ID;
        pool.Register(idInUse, template);
        OnButtonTap = onTap;
    }

    public void DispatchCellTap(ITouchable touchable) => OnButtonTap?.Invoke(touchable);

    protected static int Sign(float x) => MathF.Sign(x);

    private void MoveCell(AbstractCoverFlowCell cell, bool snaps, bool dragging)
    {
        var thing = cell.Transform;
        float offset = cell.FlowIndexOffset - Lean;
        Vector3 position = Position(offset, cell.Index), angles = EulerAngle(offset, cell.Index), scale = Scale(offset, cell.Index);
        if (snaps || dragging) Tween.KillAll(thing);
        if (snaps)
        {
            thing.LocalPosition = position;
            thing.LocalEulerAngles = angles;
            thing.LocalScale = scale;
            return;
        }
        if (dragging)
        {
            // The finger gives it a new place in each step: a tween that began anew each time would never get going.
            float part = MathF.Min(1, 3 * Time.StepSeconds / dragAnimationTime);
            thing.LocalPosition = Vector3.Lerp(thing.LocalPosition, position, part);
            thing.LocalRotation = Quaternion.Slerp(thing.LocalRotation, Motion.Euler(angles), part);
            thing.LocalScale = Vector3.Lerp(thing.LocalScale, scale, part);
            return;
        }
        if (!thing.LocalPosition.IsSame(position)) thing.LocalMoveTo(position, animationTime);
        if (Motion.Angle(thing.LocalRotation, Motion.Euler(angles)) > .001f) thing.LocalRotateTo(angles, animationTime);
        if (!thing.LocalScale.IsSame(scale)) thing.ScaleTo(scale, animationTime);
    }

    /// <summary>Gives back the tiles that have left the window and fetches those that have come into it.</summary>
    private void PrepareCells(IReadOnlyList<IAPProductData> data, List<AbstractCoverFlowCell> cells)
    {
        foreach (var cell in cells) cell.ShouldSnap = false;
        int count = data.Count;
        if (count == 0) return;
        var (first, last) = Window(count);
        int start = Wrap(first, count), end = Wrap(last, count);
        for (int i = cells.Count - 1; i >= 0; i--)
        {
            int index = cells[i].Index;
            bool isOutside = start < end ? index < start || index > end : start > end && index > end && index < start;
            if (!isOutside) continue;
            cells[i].OnTap -= DispatchCellTap;
            cells[i].SetActive(false, null);
            cells.RemoveAt(i);
        }
        for (int i = first; i <= last; i++)
        {
            int index = Wrap(i, count);
            if (cells.Find(cell => cell.Index == index) is { } shown)
            {
                if (shown.Data == null) shown.SetData(data[index]);
                continue;
            }
            var cell = pool.CreateCell(idInUse, Transform);
            cell.Transform.LocalPosition = Vector3.Zero;
            cell.Index = index;
            cell.ShouldSnap = true;
            cell.SetData(data[index]);
            cell.OnTap += DispatchCellTap;
            cells.Add(cell);
        }
    }

    private (int First, int Last) Window(int count)
    {
        int half = Math.Min(TotalCellsNeeded, count) / 2, middle = (int)MathF.Round(CurrentIndex, MidpointRounding.ToEven);
        int first = middle - half, last = middle + half;
        if (IsWrapped) return (first, last);
        if (first < 0 && count > TotalCellsNeeded) return (0, Math.Min(TotalCellsNeeded, count));
        if (last >= count || first < 0) return (Math.Max(count - 1 - maxCells, 0), count - 1);
        return (first, last);
    }

    private static int Wrap(int index, int count) => index < 0 ? index + count : index >= count ? index - count : index;
}
