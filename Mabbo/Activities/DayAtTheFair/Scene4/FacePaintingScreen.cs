namespace Mabbo.DayAtTheFair;

/// <summary>
/// Lies over the portrait: a finger paints strokes on the face, a tap makes a blot. Each design keeps its own painting until the panel closes.
/// </summary>
public class FacePaintingScreen : AbstractTouchable
{
    private const int atTap = 5;
    private const float perStud = 20, tapSoundTime = .5f, giggleTime = 1.2f;
    /// <summary>Drops fly before the panel, so many studs from the eye.</summary>
    private const float nearEye = 8;

    public int splatRadius = 40, splatMinThickness = 10, splatCount = 7;
    public FacePaintingColourPalette colourPalette;
    /// <summary>Its radius in dots of the painting.</summary>
    public int brushWidth = 46;
    public ParticleSystem splatParticles;
    /// <summary>In the child's hand while it paints; its tip is full of paint.</summary>
    public Renderer brush;
    /// <summary>Shows who one is being painted as.</summary>
    public Image iconImage;
    /// <summary>In dots.</summary>
    public int textureDimensions = 512;

    private readonly Dictionary<FacePaintStyle, Task<FacePaintingPainter>> painters = [];
    private FacePaintingPainter? activePainter;
    private FacePaintConfiguration configuration = FacePaintConfiguration.Default;
    private int invitations;

    /// <summary>Whose face it is.</summary>
    public FacePaintingPortrait? Portrait { get; set; }
    /// <summary>As far as it is done.</summary>
    public Picture? Painting => activePainter?.Texture;

    protected override bool GivesWay => false;

    protected override void Awake()
    {
        base.Awake();
        IsLongPressable = IsSwipeable = false;
        splatParticles.RateOverDistance = 0;
        brush.Transform.Active = false;
    }

    /// <summary>Clean faces for all designs are made while the child paints the first one.</summary>
    public void Prepare(IEnumerable<FacePaintConfiguration> designs)
    {
        foreach (var design in designs)
            if (!painters.ContainsKey(design.style)) painters[design.style] = Task.Run(() => InitializePainter(design));
    }

    public void SetImageForPainting(FacePaintConfiguration design, bool doesTurn = false)
    {
        configuration = design;
        iconImage.Picture = design.icon;
        colourPalette.SetPalette(design.palette, OnColorChanged);
        Prepare([design]);
        activePainter = painters[design.style].Result;
        Portrait?.Show(activePainter.Texture, doesTurn);
    }

    private FacePaintingPainter InitializePainter(FacePaintConfiguration design)
    {
        var clean = TexturePainter.Read(design.paintingMask);
        var fur = TexturePainter.Read(FacePaints.LightFur);
        // The mask itself is not seen, but the light fur around the mouth is there before any paint.
        for (int i = 0; i < clean.Length; i++) clean[i] = fur[i].A > 0 ? fur[i] : clean[i] with { A = 0 };
        var painter = new FacePaintingPainter(new Picture(textureDimensions, textureDimensions) { Name = $"face painted as {design.style}" }, clean);
        painter.Cover(design.outline, design.superImposedDetail);
        return painter;
    }

    /// <summary>The finished face of the design that is shown. The next turn begins with clean faces.</summary>
    public Picture GetFinalOutputTexture(FacePaintStyle style)
    {
        activePainter!.Cover(configuration.superImposedDetail);
        painters.Clear();
        return activePainter.Texture;
    }

    public void InviteToPlay()
    {
        activePainter?.SetBrushPosition(new(textureDimensions / 2f));
        Follow(((RectTransform)Transform).ScreenMiddle);
        splatParticles.Emit(atTap);
        // The same six notes all the time would be a nuisance.
        if (invitations++ % 3 == 0) colourPalette.InviteToPlay();
    }

    protected override void HandleTouchBegin(Finger finger)
    {
        activePainter?.SetBrushPosition(ScreenToTexturePoint(finger.Position));
        splatParticles.RateOverDistance = 0;
        brush.Transform.Active = true;
        Follow(finger.Position);
    }

    protected override void HandleTouchEnd(Finger finger) => brush.Transform.Active = false;

    protected override void HandleDragBegin(Finger finger)
    {
        if (!Sounds.IsPlaying(SFX.daf_facepainting_loop)) Sounds.Play(SFX.daf_facepainting_loop, Transform);
        Portrait?.Giggle(giggleTime);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        Follow(finger.Position);
        splatParticles.RateOverDistance = perStud;
        activePainter?.TryApplyBrush(ScreenToTexturePoint(finger.Position), colourPalette.ActiveBrushColor, brushWidth);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        splatParticles.RateOverDistance = 0;
        Sounds.Stop(SFX.daf_facepainting_loop, Transform);
    }

    protected override void HandleTap()
    {
        if (!Sounds.IsPlaying(SFX.daf_facepainting_loop)) StartRoutine(Brush());
        activePainter?.Splat(brushWidth, colourPalette.ActiveBrushColor, splatRadius, splatMinThickness, splatCount);
        splatParticles.Emit(atTap);
        Portrait?.Giggle(giggleTime);
    }

    private IEnumerator Brush()
    {
        Sounds.Play(SFX.daf_facepainting_loop, Transform);
        yield return Wait.Seconds(tapSoundTime);
        Sounds.Stop(SFX.daf_facepainting_loop, Transform);
    }

    protected override void OnDisable()
    {
        Sounds.Stop(SFX.daf_facepainting_loop, Transform);
        splatParticles.RateOverDistance = 0;
        brush.Transform.Active = false;
    }

    private void OnColorChanged(Colour colour) => splatParticles.StartColour = brush.Colour = colour;

    private Vector2 ScreenToTexturePoint(Vector2 screenPoint) => (Portrait?.PointUnder(screenPoint) ?? default) * textureDimensions;

    private void Follow(Vector2 screenPoint)
    {
        var place = Camera.Main.RayThrough(screenPoint).At(nearEye);
        splatParticles.Transform.Position = place;
        brush.Transform.SetPlace(place, Camera.Main.Transform.Rotation);
    }
}
