namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>
/// Water washes the mud off and is a joy. Whoever is clean gets a fright, and runs away from more; with something in his hands he stays and
/// laughs, so that a slow child can still hand him the can.
/// </summary>
public class GrowOffTottlePouringTarget : PouringTarget
{
    /// <summary>Hangs at the head of a figure.</summary>
    public static readonly Template<GrowOffTottlePouringTarget> Template = new("Gets wet", (target, parts) =>
    {
        target.targetOffset = 3.5f;
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.9f, true));
    });

    private const float pause = 3;

    private GrowOffTottle tottle = null!;
    private TottleFleeHandler fleeHandler = null!;
    private bool isFreakAvailable = true, isCleaningMudAvailable = true;

    protected override void Start() => (tottle, fleeHandler) = (Transform.InParents<GrowOffTottle>()!, Transform.InParents<TottleFleeHandler>()!);

    // Hidden during the pause, it can be frightened again when it returns.
    protected override void OnEnable() => isFreakAvailable = isCleaningMudAvailable = true;

    public override void HandleHitByWater(Transform waterOrigin)
    {
        if (!isCleaningMudAvailable) return;
        if (tottle.IsMuddy)
        {
            isCleaningMudAvailable = false;
            StartRoutine(Utils.DoAfter(pause, () => isCleaningMudAvailable = true));
            tottle.WhenIdle(() => tottle.Cheer());
            tottle.HideMudOnWatering();
        }
        else if (tottle.CurrentState is FleeState or FreakingState) return;
        else if (tottle.IsHoldingProp)
        {
            if (tottle.IsIdle) tottle.Laugh();
        }
        else if (tottle.IsIdle && isFreakAvailable)
        {
            tottle.Freak();
            isFreakAvailable = false;
            StartRoutine(Utils.DoAfter(pause, () => isFreakAvailable = true));
        }
        else fleeHandler.FleeTarget(waterOrigin);
        TellHitByWater(waterOrigin);
    }
}
