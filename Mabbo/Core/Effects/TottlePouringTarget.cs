namespace Mabbo.Effects;

/// <summary>Who is watered gets a fright, and runs away from more.</summary>
public class TottlePouringTarget : PouringTarget
{
    /// <summary>Hangs at the head of a figure that has a <see cref="TottleFleeHandler"/>.</summary>
    public static readonly Template<TottlePouringTarget> Template = new("Gets wet", (target, parts) =>
    {
        target.targetOffset = 3.5f;
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.9f, true));
    });

    private const float freakPause = 3;

    private MabboTottle tottle = null!;
    private TottleFleeHandler fleeHandler = null!;
    private bool isFreakAvilable = true;

    protected override void Start() => (tottle, fleeHandler) = (Transform.InParents<MabboTottle>()!, Transform.InParents<TottleFleeHandler>()!);

    // Hidden during the pause, it can be frightened again when it returns.
    protected override void OnEnable() => isFreakAvilable = true;

    public override void HandleHitByWater(Transform waterOrigin)
    {
        if (tottle.CurrentState is FleeState or FreakingState) return;
        if (tottle.IsIdle && isFreakAvilable)
        {
            tottle.Freak();
            isFreakAvilable = false;
            StartRoutine(Utils.DoAfter(freakPause, () => isFreakAvilable = true));
        }
        else fleeHandler.FleeTarget(waterOrigin);
        TellHitByWater(waterOrigin);
    }
}
