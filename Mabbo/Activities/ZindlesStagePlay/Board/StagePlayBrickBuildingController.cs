namespace Mabbo.ZindlesStagePlay;

/// <summary>The boards on which the child puts up its play. What stands there from the beginning counts as taken out of the chest.</summary>
public partial class StagePlayBrickBuildingController : BrickBuildingController
{
    /// <param name="StartingBuildComponent">Stands on the stage already.</param>
    /// <param name="StartingStagePlayUIElement">Where it would lie in the chest.</param>
    public sealed record StartingElementCollection(Transform StartingBuildComponent, StagePlayUIElement StartingStagePlayUIElement);

    private const float upright = .98f;

    public List<StartingElementCollection> startingElementCollection = [];

    protected override void Start()
    {
        base.Start();
        StartRoutine(Utils.DoNextFrame(() =>
        {
            foreach (var (item, place) in startingElementCollection) place.OverrideItemSpawned(item);
        }));
    }

    /// <summary>
    /// What can be worn also fits on feet; a bowl fits below a mixer, food into an oven, and a figure onto a mixer or behind a door, however those stand.
    /// </summary>
    public override void SetComponentAttachPoints(BuildComponent buildComponent)
    {
        base.SetComponentAttachPoints(buildComponent);
        if (buildComponent.Get<IAttachPointCollection>() is not { } places) return;
        if (buildComponent.TryGetComponent<StagePlayBrickBuildingWearableProp>(out var wearable)) places.AddAttachPoints(GetPropWearablePoints(wearable));
        var looseMixers = LooseBricks.Select(brick => brick.Get<StagePlayTappableMixer>()).OfType<StagePlayTappableMixer>();
        if (buildComponent.TryGetComponent<StagePlayBowl>(out _)) places.AddAttachPoints(looseMixers.Select(mixer => mixer.bowlAttachPoint));
        places.AddAttachPoints(LooseBricks.Select(brick => brick.Get<StagePlayTappableOven>()?.attachPoint).OfType<AttachPoint>()
            .Where(oven => oven.CanAttach(buildComponent.Attachable)));
        if (buildComponent is not BuildComponentTottle) return;
        places.AddAttachPoints(looseMixers.SelectMany(mixer => mixer.tottleAttachPoints));
        places.AddAttachPoints(LooseBricks.Where(brick => brick.Transform.Up.Y > upright).Select(brick => brick.Get<StagePlayTappableDoor>()?.attachPoint)
            .OfType<AttachPoint>());
    }

    /// <summary>Toys leap aside by themselves: see <see cref="StagePlayPassingThrough"/>.</summary>
    public override void MakeRoomFor(BuildComponent built) { }
    public override bool IsStuck(BuildComponent brick) => false;

    /// <summary>Where the figures on the stage could wear it.</summary>
    public IEnumerable<PropWearablePoint> GetPropWearablePoints(StagePlayBrickBuildingWearableProp prop) =>
        [.. AnchoredBricks.Concat(LooseBricks).Where(brick => brick.BaseTypeID == BuildComponent.BaseType.Tottle).Select(brick => brick.Get<StagePlayTottle>())
            .OfType<StagePlayTottle>()
            .SelectMany(figure => figure.PropWearablePointVariations).Where(variation => variation.PropTypeID == prop.PropTypeID)
            .SelectMany(variation => variation.PropWearablePoints)];
}
