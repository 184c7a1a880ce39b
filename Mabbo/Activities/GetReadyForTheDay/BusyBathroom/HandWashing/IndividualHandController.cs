namespace Mabbo.GetReadyForTheDay;

/// <summary>One of the large hands. A finger can pull it a little way.</summary>
public class IndividualHandController : AbstractTouchable
{
    private const float eagerness = 22;

    /// <summary>How far it can be pulled.</summary>
    public Vector2 clampBoundaries = new(50, 100);
    public ParticleSystem sparkleParticleSystem;
    /// <summary>What moves with the hand's gestures.</summary>
    public Transform palm;
    public Renderer skin, sleeve;

    private Vector2 originalPosition, dragOffset;
    private Finger? activeEventData;
    private Vector3 gesture;
    private float roll;

    public event Action<Finger?>? OnTapWithEventData;

    /// <summary>How far a finger has moved it from where it began.</summary>
    public float PulledToTheRight => Rect.AnchoredPosition.X - originalPosition.X;

    private RectTransform Rect => (RectTransform)Transform;

    protected override void Awake()
    {
        base.Awake();
        IsLongPressable = false;
        originalPosition = Rect.AnchoredPosition;
    }

    protected override void OnEnable() => Rect.AnchoredPosition = originalPosition;

    /// <summary>Where a gesture wants the hand, and how it leans towards the other one; it swings there.</summary>
    public void Gesture(Vector3 place, float lean) => (gesture, roll) = (place, lean);

    protected override void Update()
    {
        float share = 1 - MathF.Exp(-eagerness * Time.StepSeconds);
        palm.LocalPosition = Vector3.Lerp(palm.LocalPosition, gesture, share);
        palm.LocalRotation = Quaternion.Slerp(palm.LocalRotation, Motion.Euler(0, 0, roll), share);
    }

    public void PlaySparkles()
    {
        this.PlayFlat(SFX.rfd_sparkles_clean_01);
        sparkleParticleSystem.Play();
    }

    public void StopSparkles() => sparkleParticleSystem.Stop();

    public void ClampDragPosition(Finger eventData)
    {
        if (Rect.FromSheet(eventData) is { } point)
            Rect.AnchoredPosition = Vector2.Clamp(point + dragOffset, originalPosition - clampBoundaries, originalPosition + clampBoundaries);
    }

    protected override void HandleTouchBegin(Finger finger) => activeEventData ??= finger;

    protected override void HandleTouchEnd(Finger finger)
    {
        if (activeEventData == finger) activeEventData = null;
    }

    protected override void HandleDragBegin(Finger finger)
    {
        if (Rect.FromSheet(finger) is { } point) dragOffset = Rect.AnchoredPosition - point;
    }

    protected override void HandleDragUpdate(Finger finger) => ClampDragPosition(finger);
    protected override void HandleTap() => OnTapWithEventData?.Invoke(activeEventData);
}
