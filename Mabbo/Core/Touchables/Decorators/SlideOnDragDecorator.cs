namespace Mabbo.Touchables.Decorators;

/// <summary>Slides with the finger along one edge of the screen, between two bounds: a slider, a sliding door.</summary>
public class SlideOnDragDecorator : DraggingStrategyDecorator
{
    /// <summary>Parts of the screen, 0 to 1.</summary>
    public float viewPortUpperBound = 1;
    public float viewPortLowerBound;
    /// <summary>Up and down; else from side to side.</summary>
    public bool isVertical = true;

    private Vector2 previousPosition;
    private float worldUpperBound, worldLowerBound;
    private float sliderScreenZ;

    /// <summary>Where it stands between its bounds: 0 to 1; 0 before the first drag.</summary>
    public float Value => worldUpperBound == worldLowerBound ? 0 :
        Math.Clamp((Along(Transform.Position) - worldLowerBound) / (worldUpperBound - worldLowerBound), 0, 1);

    public override void Begin(Finger finger)
    {
        var camera = Camera.Main;
        sliderScreenZ = camera.WorldToScreen(Transform.Position).Z;
        float depth = Transform.Position.Z - camera.Transform.Position.Z;
        worldUpperBound = Along(camera.ViewportToWorld(new(viewPortUpperBound, viewPortUpperBound, depth)));
        worldLowerBound = Along(camera.ViewportToWorld(new(viewPortLowerBound, viewPortLowerBound, depth)));
        previousPosition = finger.Position;
        base.Begin(finger);
    }

    /// <summary>Moves first, so that the strategy reads the new value.</summary>
    public override void Execute(Finger finger)
    {
        var camera = Camera.Main;
        float way = Along(camera.ScreenToWorld(finger.Position, sliderScreenZ)) - Along(camera.ScreenToWorld(previousPosition, sliderScreenZ));
        float place = Math.Clamp(Along(Transform.Position) + way, worldLowerBound, worldUpperBound);
        Transform.Position = isVertical ? Transform.Position with { Y = place } : Transform.Position with { X = place };
        previousPosition = finger.Position;
        base.Execute(finger);
    }

    private float Along(Vector3 point) => isVertical ? point.Y : point.X;
}
