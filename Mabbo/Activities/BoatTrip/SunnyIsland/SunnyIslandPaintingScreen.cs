namespace Mabbo.BoatTrip;

/// <summary>Lies over one picture in the panel: a finger rubs sunscreen on it, a tap makes a blot.</summary>
public class SunnyIslandPaintingScreen : AbstractTouchable
{
    private static readonly Model blob = new("Blob of sunscreen", kit => kit.Paint(0xFFFFFF, .7f).At(0, 0, 0).Ball(.5f, 3));
    public static readonly Template<ParticleSystem> Blobs = new("Blobs of sunscreen", (blobs, _) =>
    {
        blobs.Transform.Layer = Layers.OverInterface;
        (blobs.Mesh, blobs.RateOverTime, blobs.RateOverDistance) = (blob.Mesh, 0, 0);
        blobs.Size = (.08f, .2f);
        blobs.Speed = (.5f, 1.6f);
        blobs.Angle = 70;
        blobs.Gravity = 4;
        blobs.Lifetime = (.5f, .8f);
    });

    private const int atTap = 5;
    private const float perStud = 20;
    private static readonly Vector3 nod = new(.1f, .1f, 0);
    /// <summary>Blobs fly before the panel, so many studs from the eye.</summary>
    private const float nearEye = 8;

    /// <summary>Black where there is fur.</summary>
    public Picture mask;
    public int splatRadius = 40, splatMinThickness = 10, splatCount = 7;
    public Colour brushColour = Colour.Hex(0xFFFEFA, .80f);
    /// <summary>Its radius in dots of the picture.</summary>
    public int brushWidth = 40;
    /// <summary>The same sunscreen is seen there, too.</summary>
    public Image? mirror;
    /// <summary>Has its mirror on this picture: whoever rubs there rubs both.</summary>
    public SunnyIslandPaintingScreen? mirrored;
    /// <summary>Follows the finger.</summary>
    public ParticleSystem splatParticles;

    private SunnyIslandSunscreenPainter? painter;
    private Pixel[] pixMask = [];
    private RectTransform imageRect = null!;
    private bool hasRubbed;

    protected override void Awake()
    {
        base.Awake();
        IsLongPressable = false;
        imageRect = (RectTransform)Transform;
        var texture = new Picture(mask.Width, mask.Height) { Name = $"sunscreen on {Name}" };
        painter = new(texture, Colour.White.Fade(0));
        Get<Image>()!.Picture = texture;
        if (mirror != null) (mirror.Picture, mirror.Enabled) = (texture, true);
        pixMask = TexturePainter.Read(mask);
        ResetTexture();
        splatParticles.RateOverDistance = 0;
    }

    /// <summary>All that is rubbed on now.</summary>
    public Picture Painted => Get<Image>()!.Picture!;

    protected override bool GivesWay => false;

    public void ResetTexture() => painter?.SetTexture(pixMask);
    public float GetPercentCovered(float from = 0, float to = 1) => painter?.GetPercentCovered(from, to) ?? 0;
    public void Prompt()
    {
        Follow(imageRect.ScreenMiddle);
        splatParticles.Emit(atTap);
        // Where it is white already nobody sees them: the whole portrait nods.
        Transform.Parent!.PunchScale(nod, seconds: .7f);
    }

    /// <summary>In dots of the picture, from its lower left corner.</summary>
    public Vector2 ScreenToImagePoint(Vector2 screenPoint)
    {
        SeenAt.FromScreen(screenPoint, out var own);
        return (own + SeenAt.Size * SeenAt.Pivot) * DotSize;
    }

    private RectTransform SeenAt => Transform.IsActive || mirror == null ? imageRect : mirror.Rect;
    /// <summary>So many dots of the picture are one unit where it is seen.</summary>
    private float DotSize => mask.Width / SeenAt.Size.X;
    private int BrushWidth => (int)(brushWidth * DotSize);

    protected override void HandleTouchBegin(Finger finger)
    {
        Touch(finger.Position);
        hasRubbed = false;
        splatParticles.RateOverDistance = 0;
        Follow(finger.Position);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        Follow(finger.Position);
        splatParticles.RateOverDistance = IsOnPicture(finger.Position) ? perStud : 0;
        hasRubbed |= Rub(finger.Position);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        splatParticles.RateOverDistance = 0;
        if (!hasRubbed) Prompt();
    }

    protected override void HandleTap()
    {
        // Whoever misses the fur is shown where it is.
        if (!Splat()) Prompt();
        else if (IsOnPicture(Camera.Main.WorldToScreen(splatParticles.Transform.Position).XY())) splatParticles.Emit(atTap);
    }

    private void Touch(Vector2 screenPoint)
    {
        painter?.SetBrushPosition(ScreenToImagePoint(screenPoint));
        mirrored?.Touch(screenPoint);
    }

    /// <summary>Says whether there is more sunscreen now.</summary>
    private bool Rub(Vector2 screenPoint) =>
        painter?.TryApplyBrush(ScreenToImagePoint(screenPoint), brushColour, BrushWidth) == true | mirrored?.Rub(screenPoint) == true;

    private bool Splat() =>
        painter?.Splat(BrushWidth, brushColour, splatRadius, splatMinThickness, splatCount) == true | mirrored?.Splat() == true;

    /// <summary>Fingers may rub far beside it, but nothing splashes on the beach behind.</summary>
    private bool IsOnPicture(Vector2 screenPoint) => imageRect.FromScreen(screenPoint, out var own) && imageRect.Area.Contains(own);

    private void Follow(Vector2 screenPoint) => splatParticles.Transform.Position = Camera.Main.RayThrough(screenPoint).At(nearEye);
}
