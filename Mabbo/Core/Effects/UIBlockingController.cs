namespace Mabbo.Effects;

/// <summary>Knows which pictures of the interface hide a part of the scene.</summary>
[Order(-100)]
public class UIBlockingController : Component
{
    private const float rim = 30;

    public List<Image> uiElements = [];

    private static UIBlockingController? instance;

    /// <summary>There is one at most.</summary>
    public static UIBlockingController? Instance => instance.Exists() ? instance : null;

    protected override void Awake()
    {
        if (Instance != null)
        {
            Transform.Destroy();
            return;
        }
        instance = this;
    }

    protected override void OnDestroy()
    {
        if (instance == this) instance = null;
    }

    public bool IsObjectBlocked(Transform blockedObject) => IsBlocked(Camera.Main.WorldToScreen(blockedObject.Position).XY());

    /// <summary>Also close beside a button, where most of a thing is hidden.</summary>
    /// <param name="point">Of the screen.</param>
    public bool IsBlocked(Vector2 point)
    {
        foreach (var element in uiElements)
            if (element.Exists() && element.Transform.IsActive && element.Rect.FromScreen(point, out var own) && element.Rect.Area.Grow(rim).Contains(own))
                return true;
        return false;
    }
}
