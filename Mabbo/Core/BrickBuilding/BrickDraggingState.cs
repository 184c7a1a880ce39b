namespace Mabbo.Tottle.States;

/// <summary>Carried high, it hangs before floors and walls: the child sees whom it has in its hand. Only a free place draws it in among them.</summary>
public class BrickDraggingState : DraggingState
{
    private const float nearer = BuildingBrick.DEPTH + .4f, rise = 1.5f;

    protected override void UpdateInAir()
    {
        base.UpdateInAir();
        var eye = Camera.Main.Transform.Position;
        // It comes nearer as it rises: a leap would be taken for a flick.
        float height = dragPosition.Y - tottle.GroundLevel - tottle.DragHangHeight;
        dragPosition += (eye - dragPosition) * (nearer * Math.Clamp(height / rise, 0, 1) / (dragPosition.Z - eye.Z));
    }

    protected override void HandleDragEnd(Finger? touchData)
    {
        // It falls among the bricks again.
        var onScreen = Camera.Main.WorldToScreen(dragPosition).XY();
        GeometryClasses.TryGetPlaneAndRayIntersectionPoint(tottle.DraggingPlane, Camera.Main.RayThrough(onScreen), ref dragPosition);
        base.HandleDragEnd(touchData);
    }
}
