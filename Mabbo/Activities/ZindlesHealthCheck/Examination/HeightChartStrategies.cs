/*
 * Turns touches on the height chart into moves of its marker. Both strategies ask the group who is
 * attached, pass that height to the marker and call HandleMeasured when it reports a match. A tap
 * can match at each step, a drag only when the finger lets go.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>A finger slides the marker along the chart.</summary>
public class HeightChartDraggingStrategy : AbstractDraggingStrategy
{
    public AttachPointGroup attachPointGroup;
    public HeightChartMarker marker;

    private IMeasurable? measurable;
    /// <summary>
    /// The last height found under the finger, kept between calls.
    /// </summary>
    private float touchY;

    public override void Begin(Finger finger)
    {
        // Looked up once, so the whole drag measures the same one.
        measurable = attachPointGroup.Measured;
        Audio_ZindlesHealthCheck.PlaySoundOnTransform(SFX.zuk_height_user_drags_measure, Transform);
    }

    public override void Execute(Finger finger)
    {
        // The result is dropped here: sliding past the right height does not count yet.
        if (measurable != null) marker.MoveToHeight(HeightUnder(finger), measurable.Height);
    }

    public override void End(Finger finger)
    {
        if (measurable == null) return;
        if (marker.MoveToHeight(HeightUnder(finger), measurable.Height))
        {
            Audio_ZindlesHealthCheck.PlaySoundOnTransform(SFX.zuk_height_target_height, Transform);
            measurable.HandleMeasured();
        }
        Audio_ZindlesHealthCheck.StopSoundOnTransform(SFX.zuk_height_user_drags_measure, Transform);
        measurable = null;
    }

    private float HeightUnder(Finger finger)
    {
        // Begins with the last height, which stays if the finger gives no new point.
        var place = Transform.Position with { Y = touchY };
        finger.TryGetPointOn(GeometryClasses.PlaneFacingViewer(Transform.Position), ref place);
        return touchY = place.Y;
    }
}

/// <summary>A tap moves the marker one step.</summary>
public class HeightChartTappingStrategy : AbstractTappingStrategy
{
    public AttachPointGroup attachPointGroup;
    public HeightChartMarker marker;

    public override void Execute()
    {
        // With nobody there the marker does not step. A teddy of height .4 is measured at the
        // first tap, which goes from 1/5 to 2/5.
        if (attachPointGroup.Measured is { } measurable && marker.MoveToHeight(measurable.Height)) measurable.HandleMeasured();
    }
}

internal static class HeightChartWords
{
    extension(AttachPointGroup chart)
    {
        /// <summary>What stands at the chart.</summary>
        public IMeasurable? Measured => chart.GroupAttachPoints.Select(point => point.Attached).OfType<IMeasurable>().FirstOrDefault();
    }
}
