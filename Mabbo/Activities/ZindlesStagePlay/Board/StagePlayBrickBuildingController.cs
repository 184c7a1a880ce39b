namespace Mabbo.ZindlesStagePlay;

/// <summary>The boards on which the child puts up its play. What stands there from the beginning counts as taken out of the chest.</summary>
public class StagePlayBrickBuildingController : BrickBuildingController
{
    /// <param name="StartingBuildComponent">Stands on the stage already.</param>
    /// <param name="StartingStagePlayUIElement">Where it would lie in the chest.</param>
    public sealed record StartingElementCollection(Transform StartingBuildComponent, StagePlayUIElement StartingStagePlayUIElement);

    public List<StartingElementCollection> startingElementCollection = [];

    protected override void Start()
    {
        base.Start();
        StartRoutine(Utils.DoNextFrame(() =>
        {
            foreach (var (item, place) in startingElementCollection) place.OverrideItemSpawned(item);
        }));
    }

    /// <summary>What can be worn also fits on feet, and a bowl below a mixer, however that stands.</summary>
    public override void SetComponentAttachPoints(BuildComponent buildComponent)
    {
        base.SetComponentAttachPoints(buildComponent);
        if (buildComponent.TryGetComponent<StagePlayBrickBuildingWearableProp>(out var wearable))
            buildComponent.Get<IAttachPointCollection>()?.AddAttachPoints(GetPropWearablePoints(wearable));
        if (buildComponent.TryGetComponent<StagePlayBowl>(out _))
            buildComponent.Get<IAttachPointCollection>()?.AddAttachPoints(LooseBricks.Select(brick => brick.Get<StagePlayTappableMixer>()?.bowlAttachPoint)
                .OfType<AttachPoint>());
    }

    /// <summary>Where the figures on the stage could wear it.</summary>
    public IEnumerable<PropWearablePoint> GetPropWearablePoints(StagePlayBrickBuildingWearableProp prop) =>
        [.. AnchoredBricks.Concat(LooseBricks).Where(brick => brick.BaseTypeID == BuildComponent.BaseType.Tottle).Select(brick => brick.Get<StagePlayTottle>())
            .OfType<StagePlayTottle>()
            .SelectMany(figure => figure.PropWearablePointVariations).Where(variation => variation.PropTypeID == prop.PropTypeID)
            .SelectMany(variation => variation.PropWearablePoints)];
}
