namespace Mabbo.UI;

/// <summary>Becomes the largest rectangle of a given shape that fits on the screen.</summary>
public class MaintainSizeForAspectRatio : InterfacePart
{
    public Vector2 targetResolution = new(1920, 1080);

    protected override void Start()
    {
        float scale = Rect.Canvas?.ScaleFactor ?? 1;
        float times = Screen.Aspect > targetResolution.X / targetResolution.Y ? Screen.Height / (scale * targetResolution.Y)
            : Screen.Width / (scale * targetResolution.X);
        Rect.Size = targetResolution * times;
    }
}

/// <summary>As high as its content, but never higher than the screen.</summary>
public class UIMaxSize : InterfacePart
{
    public Canvas canvasScaler;
    public float padding = 40;
    public RectTransform contentRect;

    protected override void Start()
    {
        foreach (var layout in canvasScaler.AllInChildren<Diorama.Layout>()) layout.Rebuild();
        Rect.Height = MathF.Min(contentRect.Height, canvasScaler.ReferenceHeight - 2 * padding);
    }
}

/// <summary>Arranges some layouts once more, when all around them stands.</summary>
public class LayoutForceRebuilder : Component
{
    public List<RectTransform> layoutRoots = [];

    private bool isDone;

    protected override void LateUpdate()
    {
        if (isDone) return;
        isDone = true;
        foreach (var root in layoutRoots)
            foreach (var layout in root.AllInChildren<Diorama.Layout>()) layout.Rebuild();
    }
}
