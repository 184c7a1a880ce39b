namespace Mabbo.KitchenFun;

/// <summary>Stays before a point of the screen, and follows it softly when the camera moves.</summary>
public class ScreenPositionComponent : Component
{
    /// <summary>How far before the camera.</summary>
    public float zDepth = 3;
    /// <summary>From the middle of the screen, in points.</summary>
    public Vector2 offset;
    public float moveSpeed = 10;

    protected override void Update()
    {
        // The camera shows another scene.
        if (!this.IsShown) return;
        var targetPosition = Camera.Main.ScreenToWorld(new Vector2(Screen.Width, Screen.Height) / 2 + offset, zDepth);
        Transform.Position = Vector3.Lerp(Transform.Position, targetPosition, Math.Clamp(Time.StepSeconds * moveSpeed, 0, 1));
    }
}
