namespace Mabbo.Effects;

/// <summary>Lets the picture of a surface run along, such as water under a boat.</summary>
public class TextureScroller : Component
{
    public string textureName = "_MainTex";
    /// <summary>Widths of the picture in a second.</summary>
    public Vector2 scrollSpeed;

    private Renderer surface = null!;
    private string offsetName = "";
    private Vector2 currentOffset;

    protected override void Awake() => (surface, offsetName) = (Get<Renderer>()!, $"{textureName}_Offset");

    public void SetScrollSpeed(Vector2 speed) => scrollSpeed = speed;

    protected override void Update()
    {
        currentOffset += scrollSpeed * Time.StepSeconds;
        currentOffset = new(Utils.Loop(currentOffset.X, 1), Utils.Loop(currentOffset.Y, 1));
        surface.Set(offsetName, currentOffset);
    }
}
