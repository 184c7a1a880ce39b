namespace Mabbo.ZindlesStagePlay;

/// <summary>A world that changes how figures answer a tap, as long as it is shown.</summary>
public interface ISpecialStagePlayElement
{
    void ApplyTapTottleBehaviour(IEnumerable<BuildComponentTottle> characters);
    void RemoveTapTottleBehaviour(IEnumerable<BuildComponentTottle> characters);
}

/// <summary>In the cold one has to move: now and then a tapped figure dances.</summary>
public class StagePlayWinterElement : StagePlayStageElement, ISpecialStagePlayElement
{
    public virtual void ApplyTapTottleBehaviour(IEnumerable<BuildComponentTottle> characters)
    {
        foreach (var character in characters) character.Transform.Add<StagePlayWinterTottleTapAction>();
    }

    public virtual void RemoveTapTottleBehaviour(IEnumerable<BuildComponentTottle> characters)
    {
        foreach (var character in characters) character.Get<StagePlayWinterTottleTapAction>()?.Destroy();
    }
}

/// <summary>Something that a figure does at a tap before it laughs or waves.</summary>
public abstract class AbstractStagePlayTottleTapBehaviour : Component
{
    protected StagePlayTottle? tottle;

    protected override bool MovesItsThing => false;

    protected override void Start()
    {
        tottle = Get<StagePlayTottle>();
        tottle?.OnTap += HandleTottleTap;
    }

    protected override void OnDestroy() => tottle?.OnTap -= HandleTottleTap;

    private void HandleTottleTap(ITouchable touchable)
    {
        if (touchable is StagePlayTottle tapped) PerformTapAction(tapped);
    }

    protected abstract void PerformTapAction(StagePlayTottle tapped);
}

public class StagePlayWinterTottleTapAction : AbstractStagePlayTottleTapBehaviour
{
    private const float chance = .3f;

    protected override void PerformTapAction(StagePlayTottle tapped)
    {
        if (!tapped.IsHoldingProp && !tapped.IsInAir && !tapped.IsSitting && Dice.Value <= chance) tapped.Dance();
    }
}
