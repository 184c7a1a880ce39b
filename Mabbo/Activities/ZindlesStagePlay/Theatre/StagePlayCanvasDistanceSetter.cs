namespace Mabbo.ZindlesStagePlay;

/// <summary>Holds a part of the interface before the camera, a little further away on squarer screens.</summary>
public class StagePlayCanvasDistanceSetter : Component
{
    private const float widest = 2.3f;

    /// <summary>On the widest screens and on the squarest.</summary>
    public Vector2 distanceRange = new(8.5f, 10);

    private Canvas canvas;

    protected override void Awake()
    {
        canvas = Get<Canvas>()!;
        float squareness = Easing.Quadratic.In(Math.Clamp(widest - Screen.Aspect, 0, 1));
        (canvas.Distance, canvas.Camera) = (Motion.Lerp(distanceRange.X, distanceRange.Y, squareness), Camera.Main);
    }
}
