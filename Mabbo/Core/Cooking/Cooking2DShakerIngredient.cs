namespace Mabbo.Cooking;

/// <summary>Flour, cinnamon, milk: it tips and pours for as long as the child holds it over the bowl.</summary>
public class Cooking2DShakerIngredient : Cooking2DIngredient
{
    /// <summary>How its picture hangs while it pours by itself: in degrees, and seen from the place above the bowl.</summary>
    public const float POURING_TURN = -118;
    public static readonly Vector3 POURING_PLACE = new(-.17f, .2f, 0);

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

    /// <summary>It tips on its way, or stays tipped: upright it would drop into the bowl and throw out what is in it.</summary>
    public override bool HopToBowl(Transform point, float height, float duration, Action? onComplete)
    {
        sprite.LocalMoveTo(POURING_PLACE, duration);
        sprite.LocalRotateTo(new Vector3(0, 0, POURING_TURN), duration);
        return base.HopToBowl(point, height, duration, onComplete);
    }

    public override void LieAtHome()
    {
        Tween.KillAll(sprite);
        (sprite.Transform.LocalPosition, sprite.Transform.LocalRotation) = (default, Quaternion.Identity);
        base.LieAtHome();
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
