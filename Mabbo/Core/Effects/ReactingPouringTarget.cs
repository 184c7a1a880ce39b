namespace Mabbo.Effects;

/// <summary>Who is watered laughs or gets a fright, and stays where he is.</summary>
public abstract class ReactingPouringTarget : PouringTarget
{
    private const float pause = 3;

    protected MabboTottle tottle = null!;
    private bool isReactionAvailable = true;

    /// <summary>Hangs at the head of a figure.</summary>
    protected static Template<T> Of<T>() where T : ReactingPouringTarget, new() => new("Gets wet", (target, parts) =>
    {
        target.targetOffset = 3.5f;
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.9f, true));
    });

    protected override void Start() => tottle = Transform.InParents<MabboTottle>()!;

    // Hidden during the pause, he can react again when he returns.
    protected override void OnEnable() => isReactionAvailable = true;

    public override void HandleHitByWater(Transform waterOrigin)
    {
        if (tottle.CurrentState is LaughingState or FreakingState) return;
        if (tottle.IsIdle && isReactionAvailable)
        {
            React();
            if (Dice.Value < .5f) tottle.Laugh();
            else tottle.Freak();
            isReactionAvailable = false;
            StartRoutine(Utils.DoAfter(pause, () => isReactionAvailable = true));
        }
        TellHitByWater(waterOrigin);
    }

    /// <summary>What he does first.</summary>
    protected virtual void React() { }
}

public class NonFleeTottlePouringTarget : ReactingPouringTarget
{
    public static readonly Template<NonFleeTottlePouringTarget> Template = Of<NonFleeTottlePouringTarget>();
}
