namespace Mabbo.GetReadyForTheDay;

/// <summary>Drag it to a hand or tap it, and it flies between the hands and rubs them dry by itself.</summary>
public class BathroomTowel : AbstractTouchable
{
    private const float flightSeconds = .5f;
    private static readonly int rub = Animator.Id("IsRubbing");

    /// <summary>The towel rubbing.</summary>
    public Animator towelUseAnimation;
    /// <summary>Where it flies: between the hands.</summary>
    public Transform destinationTransform;

    private Tween? movingTowelSequence;
    private Vector3 basePosition;

    /// <summary>The child has taken it.</summary>
    public event Action? OnDryingStarted;

    public bool IsTowelDryingHands { get; private set; }
    public bool IsIdle => !IsTowelDryingHands && !IsDragging && movingTowelSequence is not { IsDone: false };

    protected override void Awake()
    {
        base.Awake();
        IsLongPressable = false;
    }

    protected override void OnEnable()
    {
        IsTouchable = true;
        Transform.LocalScale = Vector3.One;
        IsTowelDryingHands = false;
        basePosition = Transform.LocalPosition;
    }

    protected override void OnDisable()
    {
        towelUseAnimation.Set(rub, false);
        movingTowelSequence?.Kill();
        Transform.LocalPosition = basePosition;
    }

    protected override void HandleDragBegin(Finger finger) => Take();

    protected override void HandleDragUpdate(Finger finger)
    {
        if (((RectTransform)Transform).FromSheet(finger) is { } point) Transform.LocalPosition = new(point, 0);
    }

    protected override void HandleTap()
    {
        Take();
        FlyBetweenHands();
    }

    // Nothing else on the sheet has a collider but the hands.
    protected override void HandleTriggerEnter(Collider other)
    {
        if (IsTouchable) FlyBetweenHands();
    }

    public void TowelDryingAnimation()
    {
        IsTowelDryingHands = true;
        this.PlayFlat(SFX.rfd_bathroom_towel_dry_oneshot);
        towelUseAnimation.Set(rub, true);
    }

    /// <summary>Only from there it reaches both.</summary>
    private void FlyBetweenHands()
    {
        IsTouchable = false;
        movingTowelSequence?.Kill();
        movingTowelSequence = this.MoveTo(destinationTransform.Position, flightSeconds).OnComplete(TowelDryingAnimation);
    }

    private void Take()
    {
        OnDryingStarted?.Invoke();
        this.PlayFlat(SFX.rfd_bathroom_towel_oneshot);
    }
}
