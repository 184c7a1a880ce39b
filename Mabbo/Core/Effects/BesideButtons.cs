using Mabbo.UI;

namespace Mabbo.Effects;

/// <summary>
/// Small scenery that answers a finger. Where an arrow or the way home would lie over its middle, on a screen of this shape, it stands
/// beside the button instead.
/// </summary>
public sealed class BesideButtons : Component
{
    private const float corner = Style.EDGE + Style.BIG + 24;
    /// <summary>What stood side by side under a button stands side by side next to it.</summary>
    private const float spread = .4f;

    // While a scene wakes, the main camera looks at it from its own place.
    protected override void Awake()
    {
        var camera = Camera.Main;
        var middle = camera.WorldToScreen(Transform.ToWorld(BoxCollider.LookOf(Transform).Middle));
        bool isLow = middle.Y < corner, isHigh = middle.Y > Screen.Height - corner;
        float fromRight = Screen.Width - middle.X, x = middle.X;
        if ((isLow || isHigh) && middle.X >= 0 && middle.X < corner) x = corner + middle.X * spread;
        else if (isLow && fromRight >= 0 && fromRight < corner) x = Screen.Width - corner - fromRight * spread;
        if (x != middle.X) Transform.Position += camera.ScreenToWorld(middle with { X = x }) - camera.ScreenToWorld(middle);
    }
}
