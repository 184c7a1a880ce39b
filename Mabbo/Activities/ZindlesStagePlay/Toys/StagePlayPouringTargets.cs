namespace Mabbo.ZindlesStagePlay;

/// <summary>A toy that can be watered.</summary>
public class StagePlayPouringTarget : PouringTarget
{
    public override void HandleHitByWater(Transform waterOrigin) => TellHitByWater(waterOrigin);
}

/// <summary>An actor that is watered laughs or gets a fright, and then needs a while to dry.</summary>
public class StagePlayTottlePouringTarget : PouringTarget
{
    private const float reactionPause = 3;

    private MabboTottle tottle;
    private bool isReactionAvilable = true;

    protected override void Start() => tottle = Transform.InParents<MabboTottle>()!;
    protected override void OnEnable() => isReactionAvilable = true;

    public override void HandleHitByWater(Transform waterOrigin)
    {
        if (tottle.CurrentState is LaughingState or FreakingState) return;
        if (tottle.IsIdle && isReactionAvilable)
        {
            if (Dice.Value < .5f) tottle.Laugh();
            else tottle.Freak();
            isReactionAvilable = false;
            StartRoutine(Utils.DoAfter(reactionPause, () => isReactionAvilable = true));
        }
        TellHitByWater(waterOrigin);
    }
}
