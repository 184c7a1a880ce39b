/*
 * Ties the two places before the height chart to its marker and its tap play object. Attaching
 * starts the marker and makes the chart unavailable for tap play; detaching undoes both. If the
 * base class refuses, neither is touched.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>In front of the height chart, for people.</summary>
public class HeightChartAttachPoint : AttachPoint
{
    public Transform parentForAttachedItem;
    public HeightChartMarker marker;
    public LetsTakeALookTapPlayObject heightChartTapPlay;

    public Transform ParentForAttachedItem => parentForAttachedItem;
    public override Transform Seat => parentForAttachedItem;

    public override bool Attach(IAttachable item)
    {
        if (!base.Attach(item)) return false;
        // Without a thing the marker uses the whole chart as its range.
        marker.Initialize();
        heightChartTapPlay.IsAvailable = false;
        return true;
    }

    public override bool Detach(IAttachable item)
    {
        if (!base.Detach(item)) return false;
        marker.Clear();
        heightChartTapPlay.IsAvailable = true;
        return true;
    }
}

/// <summary>The same for things.</summary>
public class HeightChartAlternateParentAttachPoint : AlternateParentPropAttachPoint
{
    public LetsTakeALookTapPlayObject tapPlayObject;
    public HeightChartMarker marker;

    public override bool Attach(IAttachable item)
    {
        if (!base.Attach(item)) return false;
        // Comes after the base call because the marker works out its range from the thing's top at
        // once. What is not measurable becomes null and gets the whole chart.
        marker.Initialize(item as IMeasurable);
        tapPlayObject.IsAvailable = false;
        return true;
    }

    public override bool Detach(IAttachable item)
    {
        if (!base.Detach(item)) return false;
        marker.Clear();
        tapPlayObject.IsAvailable = true;
        return true;
    }
}
