namespace Mabbo.Cooking;

/// <summary>Has another size on screens of a certain shape, also when the window changes.</summary>
public class ScaleForAspectRatioComponent : Component
{
    /// <param name="AspectRatio">Width by height; a tenth more or less makes no difference.</param>
    public readonly record struct ScaleSettings(float AspectRatio, Vector3 Scale);

    public ScaleSettings[] scaleSettings = [];

    private Vector3 ownScale;
    private float seen;

    protected override void Start() => ownScale = Transform.LocalScale;

    protected override void Update()
    {
        if (Screen.Aspect == seen) return;
        seen = Screen.Aspect;
        Transform.LocalScale = ownScale;
        foreach (var setting in scaleSettings)
        {
            if (MathF.Round(setting.AspectRatio, 1) != MathF.Round(seen, 1)) continue;
            Transform.LocalScale = setting.Scale;
            return;
        }
    }
}
