namespace Mabbo.SnowDay;

/// <summary>A print in the snow: what a stamp or a finger tip leaves behind.</summary>
public class SnowStampsDecal : Component, ISnowStampsDecal
{
    public static Template<SnowStampsDecal> Of(SnowPrint print) => new("Print in the snow", (decal, parts) =>
    {
        decal.sprite = parts.With<SpriteRenderer>();
        (decal.sprite.Sprite, decal.sprite.Material) = (new(print.Picture, dotsPerUnit: SnowPrint.DOTS_PER_STUD), SnowPrint.Material);
        decal.sprite.Set("_MainTex", print.Picture);
    });

    private const float fadeSeconds = 1;

    public SpriteRenderer sprite;
    public Colour fadeColor = Colour.White.Fade(0);

    /// <summary>The latest print lies on top.</summary>
    protected override void Awake() => sprite.Order = (int)Time.Step;

    public void Remove() => sprite.ColourTo(fadeColor, fadeSeconds).OnComplete(Transform.Destroy);
}
