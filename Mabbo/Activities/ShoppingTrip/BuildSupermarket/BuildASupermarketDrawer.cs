namespace Mabbo.ShoppingTrip;

/// <summary>A tap pulls the drawer out, and it slides shut again.</summary>
public class BuildASupermarketDrawer : Component
{
    private const float seconds = .7f, elasticity = .5f;
    private static readonly Vector3 way = new(0, 0, .6f);

    /// <summary>What slides out.</summary>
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
        Sounds.Play(SFX.sho_brick_drawer_open, Transform);
        isAnimating = true;
        pivot.PunchPosition(way, seconds, vibrato: 1, elasticity).OnComplete(() => isAnimating = false);
    }
}
