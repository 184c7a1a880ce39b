namespace Mabbo.DayAtTheFair;

/// <summary>Bobs on the water until a hook or a finger takes it, and again as soon as it is back.</summary>
public class HookAFlowerFishingItem : BaseProp
{
    private static readonly int isFloating = Animator.Id("IsFloating");

    /// <summary>Where it hangs below the hook.</summary>
    public Vector3 hookPositionOffset;
    public Animator animator;

    private Routine? startFloatingRoutine;

    public Vector3 HookPositionOffset => hookPositionOffset;

    protected override void Awake()
    {
        base.Awake();
        OnReturnedToOriginalPosition += HandleOnReturnedToOriginalPosition;
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        StopFloatingAnimation();
    }

    public void StartFloatingAnimationWithDelay(float seconds) =>
        StartRoutine(ref startFloatingRoutine, Utils.DoAfter(seconds, () => animator.Set(isFloating, true)));

    public void StopFloatingAnimation() => animator.Set(isFloating, false);

    private void HandleOnReturnedToOriginalPosition(IAttachable item)
    {
        if (originalPoint is HookAFlowerWaterAttachPoint && Transform.IsActive) animator.Set(isFloating, true);
    }
}
