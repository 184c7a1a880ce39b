/*
 * Turns touches on the snow into marks. A drag creates one trail, adds points to it while the
 * finger moves and reports it at the end; a tap leaves a small print and reports it at once, both
 * through OnDecalAdded. PrepareDrawingSurface resets the state and makes the surface touchable.
 */
namespace Mabbo.SnowDay;

/// <summary>Fresh snow: a finger that slides draws a trail into it, a tap leaves a small mark and a puff.</summary>
public class SnowStampsDrawOnSurface : AbstractTouchable
{
    public PressedSnow snow;
    public ITemplate<SnowStampsDrawingDecal> lineTemplate;
    public ITemplate<SnowStampsDecal> tapTemplate;
    /// <summary>How far the finger must go for a new point of its trail.</summary>
    public float newPointThreshold = 2;
    public ParticleSystem tapEffect;
    /// <summary>Snow that flies up beside the finger.</summary>
    public ParticleSystem dragUpdateParticleEffect;
    public Camera stickerGameCamera;
    public string drawingSoundGroup = SFX.sno_snow_finger_draw_loop;

    private const int mostTilt = 15;

    private Finger? activeEventData;
    private SnowStampsDrawingDecal? currentLine;

    public event Action<ISnowStampsDecal>? OnDecalAdded;

    public bool IsDrawing { get; private set; }

    public void PrepareDrawingSurface()
    {
        currentLine = null;
        IsDrawing = false;
        IsTouchable = true;
    }

    public void DisableDrawingSurface() => IsTouchable = false;

    public Vector3 GetPointerWorldPosition(Finger finger)
    {
        // The plane below goes through this same position, which is also the start value that the
        // ref argument needs.
        var point = Transform.Position;
        GeometryClasses.TryGetPlaneAndRayIntersectionPoint(GeometryClasses.PlaneFacingViewer(Transform.Position),
            stickerGameCamera.RayThrough(finger.Position), ref point);
        return point;
    }

    /// <summary>
    /// The first finger counts until it lifts; a later one does not replace it.
    /// </summary>
    protected override void HandleTouchBegin(Finger finger) => activeEventData ??= finger;

    protected override void HandleTouchEnd(Finger finger)
    {
        if (activeEventData == finger) activeEventData = null;
    }

    protected override void HandleDragBegin(Finger finger)
    {
        if (currentLine != null) return;
        IsDrawing = true;
        Sounds.Play(drawingSoundGroup);
        var point = GetPointerWorldPosition(finger);
        // The snow must be set before the trail awakes, for SnowMark.Awake adds the mark to it at
        // once.
        currentLine = Create(lineTemplate, under: Transform, before: made => made.snow = snow);
        // This first point makes LastPoint valid for the updates that follow.
        currentLine.Add(point);
        dragUpdateParticleEffect.Play();
        dragUpdateParticleEffect.Transform.Position = point;
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        if (currentLine == null) return;
        var point = GetPointerWorldPosition(finger);
        // A move of exactly the threshold is still skipped.
        if (Vector3.Distance(point, currentLine.LastPoint) <= newPointThreshold) return;
        currentLine.Add(point);
        dragUpdateParticleEffect.Transform.Position = point;
    }

    protected override void HandleDragEnd(Finger finger)
    {
        // Stopped before the check, so that effect and sound end even if PrepareDrawingSurface has
        // dropped the line meanwhile.
        dragUpdateParticleEffect.Stop();
        Sounds.Stop(drawingSoundGroup);
        if (currentLine is not { } line) return;
        // Cleared before the event, so that listeners already find IsDrawing false.
        currentLine = null;
        IsDrawing = false;
        OnDecalAdded?.Invoke(line);
    }

    protected override void HandleTap()
    {
        // The finger comes from HandleTouchBegin, so a tap leaves a mark only if it is handled
        // before HandleTouchEnd clears it.
        if (activeEventData is not { } finger) return;
        var point = GetPointerWorldPosition(finger);
        tapEffect.Transform.Position = point;
        tapEffect.Play();
        Sounds.Play(SFX.sno_snow_puff);
        var mark = Create(tapTemplate, under: Transform, at: point, before: made =>
        {
            made.snow = snow;
            // Set before Awake, which presses the print with this turn.
            made.Transform.LocalEulerAngles = new(0, 0, Dice.Range(-mostTilt, mostTilt));
        });
        OnDecalAdded?.Invoke(mark);
    }
}
