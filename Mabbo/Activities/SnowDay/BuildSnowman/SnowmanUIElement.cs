namespace Mabbo.SnowDay;

/// <summary>
/// A piece of the snowman in the cloud. Tapped, it flies onto the top of what stands there: taps alone build a snowman too. When he has
/// his hat on, it lands beside him.
/// </summary>
public class SnowmanUIElement : BrickBuildingUIElement
{
    private const float studsPerHeight = 10;

    // In the ring the scene stands far from the others.
    protected override Func<Vector3, float> WayToStuds =>
        place => MathF.Abs(place.X - brickBuildingController.Transform.Position.X) - studsPerHeight * place.Y;
}
