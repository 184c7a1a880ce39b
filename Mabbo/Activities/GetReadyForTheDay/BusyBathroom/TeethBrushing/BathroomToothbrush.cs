namespace Mabbo.GetReadyForTheDay;

/// <summary>Scrubs as long as a finger moves it, and for a moment after a tap.</summary>
public class BathroomToothbrush : AbstractTouchable
{
    private const float tapSeconds = 1.4f, glideSeconds = .5f, headLength = 130;
    /// <summary>So far above and below the middle of the mouth the bristles point straight to the teeth.</summary>
    private const float turned = 60;
    private static readonly int scrubbing = Animator.Id("IsScrubbing");

    /// <summary>How far it can be moved from the middle of the mouth.</summary>
    public Vector2 clampBoundaries = new(50, 100);
    public Animator brushingAnimation;
    public ParticleSystem foamToothBrushParticleSystem;
    public BathroomController bathroomController;
    /// <summary>What wiggles when it wants to be taken.</summary>
    public Transform toothBrushGroup;
    public Transform bristles;
    public List<BathroomTeethDirt> dirt = [];

    private Vector2 basePosition, dragOffset;
    private Quaternion bristlesUp;
    private Finger? activeEventData;
    private Routine? handleTapRoutine;
    private Tween? wiggleSequence, glide;

    public bool IsBrushing { get; private set; }

    private RectTransform Rect => (RectTransform)Transform;

    protected override void Awake()
    {
        base.Awake();
        IsLongPressable = false;
        basePosition = Rect.AnchoredPosition;
        bristlesUp = bristles.LocalRotation;
    }

    /// <summary>Between the rows it rolls over: the lower teeth are brushed from above.</summary>
    protected override void Update() =>
        bristles.LocalRotation = bristlesUp * Motion.Euler(90 * (1 - Math.Clamp(Rect.AnchoredPosition.Y / turned, -1, 1)), 0, 0);

    protected override void OnDisable()
    {
        glide?.Kill();
        StopBrushing();
        Rect.AnchoredPosition = basePosition;
    }

    protected override void HandleDragBegin(Finger finger)
    {
        bathroomController.ResetTimeout();
        if (Rect.FromSheet(finger) is not { } point) return;
        glide?.Kill();
        handleTapRoutine?.Stop();
        StartBrushing();
        dragOffset = Rect.AnchoredPosition - point;
    }

    protected override void HandleDragUpdate(Finger finger) => ClampDragPosition(finger);
    protected override void HandleDragEnd(Finger finger) => Rest();

    protected override void HandleTouchBegin(Finger finger) => activeEventData ??= finger;

    protected override void HandleTouchEnd(Finger finger)
    {
        if (activeEventData == finger) activeEventData = null;
    }

    protected override void HandleTap()
    {
        // The handle lies before other teeth, and whoever taps there means those.
        if (activeEventData != null && Rect.FromSheet(activeEventData) is { } point && point.X > Rect.AnchoredPosition.X + headLength && point == Clamp(point))
            MoveToothbrush(activeEventData);
        else Scrub();
    }

    private void Scrub()
    {
        bathroomController.ResetTimeout();
        StartBrushing();
        StartRoutine(ref handleTapRoutine, Utils.DoAfter(tapSeconds, Rest));
    }

    /// <summary>Where it has nothing to clean it would only hang before nose and eyes: it goes back where it lay.</summary>
    private void Rest()
    {
        StopBrushing();
        if (!dirt.Exists(corner => corner.IsInReach)) glide = Rect.AnchoredMoveTo(basePosition, glideSeconds);
    }

    public void ClampDragPosition(Finger eventData)
    {
        if (Rect.FromSheet(eventData) is { } point) Rect.AnchoredPosition = Clamp(point + dragOffset);
    }

    /// <summary>Goes where the child has tapped, and scrubs there.</summary>
    public void MoveToothbrush(Finger? eventData)
    {
        bathroomController.ResetTimeout();
        // Clean teeth can still be tapped when it has been put away.
        if (eventData == null || IsDragging || !Transform.IsActive || Rect.FromSheet(eventData) is not { } point) return;
        glide?.Kill();
        glide = Rect.AnchoredMoveTo(Clamp(point), glideSeconds).OnComplete(Scrub);
    }

    public void FinishBrushing()
    {
        bathroomController.ResetTimeout();
        StopBrushing();
    }

    /// <param name="goal">Where it goes first.</param>
    public void Prompt(BathroomTeethDirt? goal = null)
    {
        if (IsBrushing) return;
        glide?.Kill();
        if (goal == null) Wiggle();
        else glide = Rect.AnchoredMoveTo(Clamp(((RectTransform)goal.Transform).AnchoredPosition), glideSeconds).OnComplete(Wiggle);
    }

    public void Wiggle()
    {
        this.PlayFlat(SFX.emb_prompt);
        wiggleSequence?.Kill();
        (toothBrushGroup.LocalRotation, toothBrushGroup.LocalScale) = (Quaternion.Identity, Vector3.One);
        wiggleSequence = CloseUp.Wiggle(toothBrushGroup);
    }

    private Vector2 Clamp(Vector2 place) => Vector2.Clamp(place, -clampBoundaries, clampBoundaries);

    private void StartBrushing()
    {
        IsBrushing = true;
        foamToothBrushParticleSystem.Play();
        brushingAnimation.Set(scrubbing, true);
        if (!Sounds.IsPlaying(SFX.rfd_bathroom_teeth_brushing_loop)) this.PlayFlat(SFX.rfd_bathroom_teeth_brushing_loop);
    }

    private void StopBrushing()
    {
        IsBrushing = false;
        handleTapRoutine?.Stop();
        foamToothBrushParticleSystem.Stop();
        brushingAnimation.Set(scrubbing, false);
        Sounds.Stop(SFX.rfd_bathroom_teeth_brushing_loop);
    }
}
