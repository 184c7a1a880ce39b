/*
 * Turns a tile's distance from the middle, counted in tiles, into its place, angle and drawing
 * height. Depth and angle slide within one tile of the middle and stay fixed beyond it.
 */
using Mabbo.Commercial;

namespace Mabbo.UI;

/// <summary>One tile in the middle, near and straight; the others to both sides, further away and turned towards it.</summary>
public sealed class CoverFlowLayout : CollectionViewLayout
{
    public float sideGaps = 1;
    public float centralGap = 1;
    public float sideDepth = -1.5f;
    public float centralDepth = -2;
    public float sideAngles;
    public bool doWrap;
    public float dragOffsetMultiplier = 1;

    public override bool IsWrapped => doWrap;

    public void SetCentralGap(float gap) => centralGap = gap;
    public void SetDragOffset(float multiplier) => dragOffsetMultiplier = multiplier;
    public void SetWrap(bool wraps) => doWrap = wraps;

    public override Vector3 EulerAngle(float indexOffset, int cellIndex) => new(0, Math.Clamp(indexOffset, -1, 1) * sideAngles, 0);

    /// <summary>
    /// With the defaults, offset .5 gives x = .5 and z = -1.75, while offset 2 gives x = 3 and z =
    /// -1.5. The formulas meet at 1 only if centralGap * dragOffsetMultiplier equals sideGaps +
    /// centralGap.
    /// </summary>
    public override Vector3 Position(float indexOffset, int cellIndex) => MathF.Abs(indexOffset) >= 1
        ? new(sideGaps * indexOffset + Sign(indexOffset) * centralGap, 0, sideDepth)
        : new(indexOffset * centralGap * dragOffsetMultiplier, 0, centralDepth - MathF.Abs(indexOffset) * (centralDepth - sideDepth));

    public override Vector3 Scale(float indexOffset, int cellIndex) => Vector3.One;

    protected override void PostLayout(IReadOnlyList<IAPProductData> data, List<AbstractCoverFlowCell> cells, bool dragging)
    {
        // With maxCells at 5, offsets 0, .5 and 1 give heights 5, 4 and 3.
        foreach (var cell in cells) cell.LieAt(maxCells - (int)MathF.Round(MathF.Abs(cell.FlowIndexOffset) * 2));
    }
}
