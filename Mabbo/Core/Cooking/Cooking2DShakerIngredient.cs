namespace Mabbo.Cooking;

/// <summary>Flour, cinnamon, milk: it tips and pours for as long as the child holds it over the bowl.</summary>
public class Cooking2DShakerIngredient : Cooking2DIngredient
{
    private const float tiltSeconds = .15f;

    /// <summary>What falls out.</summary>
    public ParticleSystem shakerParticles;
    /// <summary>How far it tips, in degrees.</summary>
    public Vector3 shakingDragRotation;
    /// <summary>It pours by itself, as it is added.</summary>
    public Action? onIngredientAnimationEvent;
    public Action? onShakingStart;
    public Action? onShakingStop;

    private BoxCollider? aboveBowlArea;
    private bool isShaking;
    private Routine? tilting;

    /// <summary>Over the bowl it shakes, and does not sit down.</summary>
    protected override IReadOnlyList<AttachPoint> PlacesForFinger => isShaking ? [] : base.PlacesForFinger;

    protected override void OnEnable()
    {
        OnDragUpdate += HandleOnDragUpdate;
        OnDragEnd += HandleOnDragEnd;
    }

    protected override void OnDisable()
    {
        OnDragUpdate -= HandleOnDragUpdate;
        OnDragEnd -= HandleOnDragEnd;
    }

    public void SetAboveBowlPoint(BoxCollider area) => aboveBowlArea = area;

    public void StartParticles()
    {
        audioPlayer?.PlayAudio2D();
        ReachBowl();
        shakerParticles.Play();
    }

    /// <summary>What falls out vanishes in the bowl, not above it.</summary>
    private void ReachBowl()
    {
        const float least = .1f;
        if (aboveBowlArea == null) return;
        float way = MathF.Max(least, shakerParticles.Transform.Position.Y - aboveBowlArea.Bounds.Least.Y);
        shakerParticles.Lifetime = MathF.Sqrt(2 * way / shakerParticles.Gravity);
    }

    public void StopParticles()
    {
        audioPlayer?.StopAudio2D();
        shakerParticles.Stop();
    }

    public void IngredientPourEvent() => onIngredientAnimationEvent?.Invoke();

    private void HandleOnDragUpdate(ITouchable item, Finger finger)
    {
        if (aboveBowlArea != null && aboveBowlArea.Bounds.Contains(Transform.Position) != isShaking) Shake(!isShaking);
        if (isShaking) ReachBowl();
    }

    private void HandleOnDragEnd(ITouchable item, Finger finger)
    {
        if (isShaking) Shake(false);
    }

    private void Shake(bool starts)
    {
        isShaking = starts;
        var (from, to) = starts ? (dragRotation, shakingDragRotation) : (shakingDragRotation, dragRotation);
        StartRoutine(ref tilting, Utils.DoActionForDuration(tiltSeconds, t => DragRotation = Motion.Euler(Vector3.Lerp(from, to, t)), () =>
        {
            // What is being added by now pours by itself.
            if (starts) StartParticles();
            else if (IsTouchable) StopParticles();
            (starts ? onShakingStart : onShakingStop)?.Invoke();
        }));
    }
}
