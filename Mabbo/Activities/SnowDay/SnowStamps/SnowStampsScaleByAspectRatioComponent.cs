namespace Mabbo.SnowDay;

public enum AspectRatios { None, Small, Normal, Wide, ExtraWide }

/// <summary>How large something is on a screen of this shape.</summary>
public sealed record ScaleSettings(AspectRatios AspectRatio, Vector3 Scale);

/// <summary>Makes its thing as large as the shape of the screen asks for.</summary>
public class SnowStampsScaleByAspectRatioComponent : Component
{
    private const float extraWide = 2.75f, wide = 1.86f, normal = 1.6f;

    public ScaleSettings[] scaleSettings = [];

    protected override void Start() => Transform.LocalScale = GetScale(Screen.Aspect);

    public Vector3 GetScale(float aspect)
    {
        var category = aspect > extraWide ? AspectRatios.ExtraWide : aspect > wide ? AspectRatios.Wide : aspect > normal ? AspectRatios.Normal
            : AspectRatios.Small;
        return scaleSettings.FirstOrDefault(setting => setting.AspectRatio == category)?.Scale ?? Vector3.One;
    }
}
