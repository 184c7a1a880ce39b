namespace Mabbo.ShoppingTrip;

/// <summary>A tap swings the freezer's door up, and it falls shut again.</summary>
public class BuildASupermarketFreeze : Component
{
    private const float seconds = .7f, elasticity = .5f, closeDelay = .5f;
    private static readonly Vector3 turn = new(-90, 0, 0);

    /// <summary>The hinge of the door.</summary>
    public Transform pivot;

    private BaseProp baseProp;
    private bool isAnimating;

    protected override void Awake()
    {
        baseProp = Get<BaseProp>()!;
        baseProp.OnTap += HandleTap;
    }

    protected override void OnDestroy() => baseProp.OnTap -= HandleTap;

    private void HandleTap(ITouchable touchable)
    {
        if (isAnimating) return;
        Sounds.Play(SFX.emb_door_open, Transform);
        Tweens.After(closeDelay, () => Sounds.Play(SFX.emb_door_close, Transform), this);
        isAnimating = true;
        pivot.PunchRotation(turn, seconds, vibrato: 1, elasticity).OnComplete(() => isAnimating = false);
    }
}
